import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { NewsCommentComponent } from './news-comment.component';
import { EditComment, PostComment, readComment } from './post-comment';

export type { PostComment } from './post-comment';

/** After a deletion the next comment slides under the pointer; a click so soon is not meant for it. */
const DOUBLE_CLICK_MS = 600;

/** The comments under a post, the oldest first; earlier ones come on demand. */
@Component({
  selector: 'trelva-news-comments-list',
  imports: [LoadingSpinnerComponent, NewsCommentComponent, TranslatePipe],
  templateUrl: './news-comments-list.component.html',
  styleUrl: './news-comments-list.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsCommentsListComponent {
  readonly commentList = input.required<readonly PostComment[]>();
  readonly currentUserId = input<number>();
  /** How many comments the post has; the list may hold fewer. */
  readonly totalComments = input(0);
  readonly hasDeletePermissions = input(false);
  /** How the request for the next page stands. */
  readonly loadingState = input<'loading' | 'failed'>();
  readonly editComment = input.required<EditComment>();

  /** The page to load. */
  readonly loadPrevious = output<number>();
  readonly deleteComment = output<number>();
  readonly likeComment = output<{ parentId: number; commentId: number; isCommentLiked: boolean }>();
  /** `messageId` is the comment's. */
  readonly showLikeListDialog = output<{ parentId: number; messageId: number; likesCount: number }>();

  protected readonly comments = computed(() =>
    this.commentList().map(comment => ({ ...comment, ...readComment(comment) })),
  );

  private lastDeletion = -Infinity;

  protected requestDeletion(commentId: number): void {
    if (performance.now() - this.lastDeletion > DOUBLE_CLICK_MS) {
      this.lastDeletion = performance.now();
      this.deleteComment.emit(commentId);
    }
  }

  /** After an added or deleted comment the answer overlaps with the list, and none is missing. */
  protected loadPreviousComments(): void {
    this.loadPrevious.emit(Math.floor(this.commentList().length / APP_CONSTANTS.commentPageSize));
  }
}
