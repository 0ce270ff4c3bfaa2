import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { NewsCommentDTO } from '@app/api/model/news-comment-dto';
import { StreamPostCommentDTO } from '@app/api/model/stream-post-comment-dto';

/** A comment of a news or a stream post; `isProcessing` while a like of it is under way. */
export type PostComment = (NewsCommentDTO | StreamPostCommentDTO) & { isProcessing?: boolean };

/** The comments under a post. */
@Component({
  selector: 'trelva-news-comments-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsCommentsListComponent {
  readonly commentList = input.required<readonly PostComment[]>();
  readonly currentUserId = input<number>();
  /** How many comments the post has; the list may hold fewer. */
  readonly totalComments = input(0);
  readonly parentId = input.required<number>();
  readonly hasDeletePermissions = input(false);
  /** Set under a stream post. */
  readonly streamId = input<number>();
  /** How the request for the next page stands. */
  readonly loadingState = input<'loading' | 'failed'>();

  /**
   * The page to load. It is the number of full pages in the list: after an added or deleted comment the
   * answer overlaps with the list, and none is missing.
   */
  readonly loadPrevious = output<number>();
  readonly deleteComment = output<number>();
  readonly likeComment = output<{ parentId: number; commentId: number; isCommentLiked: boolean }>();
  /** `messageId` is the comment's. */
  readonly showLikeListDialog = output<{ parentId: number; messageId: number; likesCount: number }>();
}
