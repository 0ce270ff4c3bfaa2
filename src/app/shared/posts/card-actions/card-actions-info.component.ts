/*
 * Shows up to three counters as buttons and emits an event when one is pressed. Each has its own
 * condition: likes need a count, comments a count and a flag, confirmations the flag alone.
 * Numbers and rights come from the parent, which also opens whatever a press leads to.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TranslateMsgfmtDirective } from '@app/shared/text/translate-msgfmt/translate-msgfmt.directive';

/** The counters of a post: likes, comments and, for those who may see them, confirmations. */
@Component({
  selector: 'trelva-card-actions-info',
  imports: [TranslateMsgfmtDirective, TranslatePipe],
  template: `
    @if (likesCount()) {
      <button
        type="button"
        trelvaTranslateMsgfmt
        [disabled]="!isLikesCountClickable()"
        [translateParams]="{ likesCount: likesCount() }"
        (click)="likesList.emit()"
      >
        likes_count
      </button>
    }
    @if (showCommentsCount() && commentsCount()) {
      <button
        type="button"
        trelvaTranslateMsgfmt
        [translateParams]="{ commentsCount: commentsCount() }"
        (click)="commentNews.emit()"
      >
        comments_count
      </button>
    }
    @if (isShowReadCount()) {
      <button type="button" (click)="readList.emit()">
        {{
          'news_read_count'
            | translate: { readCount: readCount(), totalCount: (readCount() ?? 0) + (unreadCount() ?? 0) }
        }}
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-small);
    }

    button {
      position: relative;
      padding: 0;
      border: 0;
      background: none;
      color: inherit;
      font: inherit;

      &:enabled {
        cursor: pointer;
      }

      &:enabled:hover {
        text-decoration: underline;
      }
    }

    // Seen, but no part of the button's name nor of its line.
    button + button {
      margin-inline-start: 13px;

      &::before {
        content: '·';
        content: '·' / '';
        position: absolute;
        inset-inline-start: -8px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardActionsInfoComponent {
  /**
   * Undefined and 0 both hide the button, so a count that isn't known yet looks like none.
   */
  readonly likesCount = input<number>();
  readonly commentsCount = input<number>();
  readonly readCount = input<number>();
  /**
   * Used only for the total: 3 read and 5 unread give a `totalCount` of 8. A missing count adds 0.
   */
  readonly unreadCount = input<number>();
  /**
   * When false the count still shows, but its button is disabled and `likesList` doesn't fire.
   */
  readonly isLikesCountClickable = input(false, { transform: booleanAttribute });
  /**
   * Not enough by itself: with 0 comments the button stays away even when this is true.
   */
  readonly showCommentsCount = input(false, { transform: booleanAttribute });
  /**
   * Decides alone, without a look at the counts, so a post that nobody has confirmed yet still
   * shows 0 of its total.
   */
  readonly isShowReadCount = input(false, { transform: booleanAttribute });

  readonly likesList = output();
  readonly commentNews = output();
  readonly readList = output();
}
