/*
 * Formats the given timestamp as a long date; the text reaches the template through the async
 * pipe, so the tag is empty until the first value arrives.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';

/** The day of the messages below. */
@Component({
  selector: 'trelva-chat-message-separator',
  imports: [AsyncPipe, NgxDatePipe],
  template: `<span class="tag">{{ timestamp() | ngxDate: 'longDate' | async }}</span>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatMessageSeparatorComponent {
  readonly timestamp = input.required<string>();
}
