/*
 * Bundles what a comment list needs for one post into a `CommentThread`. Reading goes through the
 * store: `load` dispatches an action, and the comments come back through a selector. Writing goes
 * to the API first, and the server's answer is then dispatched, so the list changes after the
 * server has replied. The service is a singleton shared by all threads, so every call carries the
 * ids of its stream and post.
 */
import { Injectable, computed, inject } from '@angular/core';
import { StreamPostCommentDTO } from '@app/api/model/stream-post-comment-dto';
import { StreamsApiService } from '@app/api/streams/streams-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { DraftsService } from '@app/shared/forms/drafts.service';
import { createFromField } from '@app/shared/posts/news-comments/create-from-field';
import { CommentThread, orGone } from '@app/shared/posts/news-comments/post-comment';
import { Store } from '@ngrx/store';
import { finalize, tap } from 'rxjs';
import {
  StreamPostCommentsActions as CommentsActions,
  selectCommentPages,
  selectStreamPostComments,
} from '../state';
import { StreamPostService } from './stream-post.service';

/** What the comments under a post of a stream read from the store and send to the server. */
@Injectable({ providedIn: 'root' })
export class StreamCommentsService {
  private readonly api = inject(StreamsApiService);
  private readonly store = inject(Store);
  private readonly rowActions = inject(RowActionService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly drafts = inject(DraftsService);
  private readonly posts = inject(StreamPostService);

  /**
   * One instance for the whole service; the thread's `field` is passed with each call to tell
   * whose comment is being created.
   */
  private readonly creationOf = createFromField<
    Pick<StreamPostCommentDTO, 'message'>,
    StreamPostCommentDTO
  >();
  /**
   * Loading states keyed by post id. A post without an entry reads as undefined.
   */
  private readonly pages = this.store.selectSignal(selectCommentPages);

  /**
   * Calls `computed` and `selectSignal` anew each time, so keep the returned thread instead of
   * calling this from a template.
   */
  threadOf(streamId: number, streamPostId: number): CommentThread {
    const load = (page: number) =>
      this.store.dispatch(CommentsActions.loadComments({ streamId, streamPostId, page }));
    // Also the key of the draft, so the post id in it keeps the unsent text of one post out of
    // another.
    const name = `comment on stream post ${streamPostId}`;
    const field = this.drafts.textField(name);
    return {
      name,
      comments: this.store.selectSignal(selectStreamPostComments(streamPostId)),
      loadingState: computed(() => this.pages()[streamPostId]),
      field,
      // The reset comes before the first page is requested, so comments left from an earlier visit
      // don't mix with the new ones.
      open: () => {
        this.store.dispatch(CommentsActions.resetCommentsList({ streamPostId }));
        load(0);
      },
      load,
      add: message => this.add(streamId, streamPostId, field, message),
      // Nothing reaches the store until the caller subscribes. The message that is stored is the
      // one in the server's answer, not the text that was sent. If the comment turns out to be
      // gone, it leaves the list and the user gets a notice.
      edit: ({ commentId, message: text }) =>
        this.api.updateStreamPostCommentUsingPOST(streamId, streamPostId, commentId, { message: text }).pipe(
          tap(({ message }) => this.store.dispatch(CommentsActions.editComment({ commentId, message }))),
          orGone(() => {
            this.remove(streamId, streamPostId, commentId);
            this.notices.warning('comment_gone');
          }),
        ),
      delete: commentId => this.delete(streamId, streamPostId, commentId),
      toggleLike: (commentId, isLiked) => this.toggleLike(streamId, streamPostId, commentId, isLiked),
      showLikers: (commentId, likesCount) =>
        this.posts.showLikers({
          details: { id: streamPostId, likesCount, stream: { id: streamId } },
          commentId,
        }),
    };
  }

  private add(streamId: number, postId: number, field: CommentThread['field'], message: string) {
    // `find` and `origin` give the helper a way to look through the first page of comments by
    // author and time of creation, and `update` a way to change a comment that already exists
    // there.
    return this.creationOf(field, {
      send: comment => this.api.createStreamPostCommentUsingPOST(streamId, postId, comment),
      find: () => this.api.getStreamPostCommentsUsingGET(streamId, postId, 0, APP_CONSTANTS.pageSize),
      origin: ({ author, createdOn }) => ({ by: author.userId, at: createdOn }),
      update: ({ id }, comment) => this.api.updateStreamPostCommentUsingPOST(streamId, postId, id, comment),
    })
      .save({ message })
      .pipe(tap(comment => this.store.dispatch(CommentsActions.addNewComment({ streamId, comment }))));
  }

  private delete(streamId: number, streamPostId: number, commentId: number): void {
    // Used for both outcomes: a successful delete, and a comment that had already gone. Either way
    // it has to leave the list.
    const remove = () => this.remove(streamId, streamPostId, commentId);
    this.rowActions
      .run({
        once: `delete stream comment ${commentId}`,
        request: () =>
          this.api.deleteStreamPostCommentUsingDELETE(streamId, streamPostId, commentId).pipe(orGone(remove)),
      })
      .subscribe(remove);
  }

  private remove(streamId: number, streamPostId: number, commentId: number): void {
    this.store.dispatch(CommentsActions.deleteComment({ commentId, streamPostId, streamId }));
  }

  private toggleLike(streamId: number, postId: number, commentId: number, isLiked: boolean): void {
    // Dispatched before the request, so the comment counts as busy from the click on. The
    // `finalize` below ends that on success, on failure and when the run completes without a
    // value; a `tap` on the value would miss the last two.
    this.store.dispatch(CommentsActions.processingCommentLike({ commentId }));
    this.rowActions
      .run({
        once: `like stream comment ${commentId}`,
        // `isLiked` is the state before the click, so true sends the unlike request.
        request: () =>
          (isLiked
            ? this.api.unlikeStreamPostCommentUsingPOST(streamId, postId, commentId)
            : this.api.likeStreamPostCommentUsingPOST(streamId, postId, commentId)
          ).pipe(orGone(() => this.remove(streamId, postId, commentId))),
      })
      .pipe(finalize(() => this.store.dispatch(CommentsActions.processedCommentLike({ commentId }))))
      .subscribe(({ likesInfo }) =>
        this.store.dispatch(CommentsActions.updateCommentLike({ commentId, likesInfo })),
      );
  }
}
