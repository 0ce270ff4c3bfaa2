import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Holds the address "/streams/manage". Streams are kept in the management. */
@Component({
  selector: 'trelva-streams-manage-container',
  template: '<p>streams-manage-container works!</p>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamsManageContainerComponent {}
