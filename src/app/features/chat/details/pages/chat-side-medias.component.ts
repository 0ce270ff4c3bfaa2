/*
 * Stacks an optional header above a router outlet that fills the remaining height. The header
 * appears only while the panel stands beside the conversation, and its exit opens the details
 * page.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { PanelHeaderComponent } from '../../ui/panel-header.component';
import { SidePanel } from '../side-panel';

/** The frame around a channel's files and its polls. */
@Component({
  selector: 'trelva-chat-side-medias',
  imports: [PanelHeaderComponent, RouterOutlet],
  template: `
    @if (panel.isBeside()) {
      <trelva-panel-header exit="back" text="files" (exited)="panel.open('details')" />
    }
    <div><router-outlet /></div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100%;
    }

    div {
      flex: 1;
      min-height: 0;
      padding-block-start: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatSideMediasComponent {
  /**
   * Built in a field initializer because SidePanel calls inject() itself, which needs an injection
   * context.
   */
  protected readonly panel = new SidePanel();
}
