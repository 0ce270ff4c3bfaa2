/*
 * Picks one of two sentences by comparing the id of whoever deleted the message with the reader's
 * own. The name is needed only in the second, where an absent one becomes an empty string.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** What stands in the place of a deleted message. */
@Component({
  selector: 'trelva-chat-message-deleted',
  imports: [TranslatePipe],
  template: `
    @if (deletedBy()?.id === currentUserId()) {
      {{ 'you_deleted_this_message' | translate }}
    } @else {
      {{ 'username_deleted_this_message' | translate: { username: deletedBy()?.name ?? '' } }}
    }
  `,
  styles: ':host { overflow-wrap: anywhere; color: var(--mat-sys-on-surface-variant); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatMessageDeletedComponent {
  readonly deletedBy = input<{ id: number; name: string }>();
  readonly currentUserId = input<number>();
}
