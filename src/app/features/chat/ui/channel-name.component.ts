/*
 * Writes out a channel's name, or the translated 'chat' when the name is missing or empty, and
 * adds the translated 'you' in brackets for the type CHAT_SELF.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { TranslatePipe } from '@ngx-translate/core';

/** A channel's name; the chat with oneself is marked. */
@Component({
  selector: 'trelva-channel-name',
  imports: [TranslatePipe],
  template: `
    {{ channel() && (channel()?.channelName || ('chat' | translate)) }}
    @if (channel()?.channelType === 'CHAT_SELF') {
      ({{ 'you' | translate }})
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChannelNameComponent {
  /**
   * Without a channel nothing is written, not even the fallback.
   */
  readonly channel = input<ChatChannelDTO>();
}
