/*
 * Turns a message into a preview line by trying cases in order: a deleted message, then text or
 * attachments with the sender's name in front. A message with none of these leaves the line empty.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import { TranslatePipe } from '@ngx-translate/core';

/** A channel's last message in one line. */
@Component({
  selector: 'trelva-chat-channels-list-item-message',
  imports: [TranslatePipe],
  template: `
    @let last = lastMessage();
    @let text = last.message?.trim();
    @if (last.deleted) {
      @if (last.deletedBy?.id === currentUserId()) {
        {{ 'you_deleted_this_message' | translate }}
      } @else {
        {{ 'username_deleted_this_message' | translate: { username: last.deletedBy?.name } }}
      }
    } @else if (text || last.attachedApp || last.attachedMedia?.length) {
      {{ last.user?.userId === currentUserId() ? ('you' | translate) : last.user?.screenName
      }}{{ ':' | translate }} {{ text }}
      @if (!text && last.attachedApp) {
        {{ 'poll_attachment_notification' | translate }}
      }
      @if (!text && last.attachedMedia?.length) {
        {{ 'file_attachment_notification' | translate }}
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatChannelsListItemMessageComponent {
  /**
   * Partial, so the template allows for missing fields. Text is trimmed first: a message of blanks
   * with a file shows the file notice, while "Hi" with a file shows just "Hi".
   */
  readonly lastMessage = input.required<Partial<ChannelMessageDTO>>();
  /**
   * Decides between "you" and a name, for the sender as well as for whoever deleted the message.
   */
  readonly currentUserId = input<number>();
}
