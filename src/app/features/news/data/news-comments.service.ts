/*
 * Builds the thread of one post: signals that read its comments from the store, and functions that
 * send changes to the server. Results come back through the store, where the computed signals pick
 * them up, so the functions never touch a list themselves. Editing, deleting and liking share
 * `remove` for a comment that turns out to be gone.
 */
import { Injectable, computed, inject } from '@angular/core';
import { NewsCommentDTO } from '@app/api/model/news-comment-dto';
import { NewsApiService } from '@app/api/news/news-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { DraftsService } from '@app/shared/forms/drafts.service';
import { createFromField } from '@app/shared/posts/news-comments/create-from-field';
import { CommentThread, orGone } from '@app/shared/posts/news-comments/post-comment';
import { Store } from '@ngrx/store';
import { finalize, tap } from 'rxjs';
import { NewsCommentsActions, selectAllComments, selectCommentPages } from '../state';
import { NewsPostService } from './news-post.service';

/** What the comments under a news post read from the store and send to the server. */
@Injectable({ providedIn: 'root' })
export class NewsCommentsService {
  private readonly api = inject(NewsApiService);
  private readonly store = inject(Store);
  private readonly rowActions = inject(RowActionService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly drafts = inject(DraftsService);
  private readonly posts = inject(NewsPostService);

  /**
   * One for the whole service; `add` passes the field of its own thread with each call.
   */
  private readonly creationOf = createFromField<Pick<NewsCommentDTO, 'message'>, NewsCommentDTO>();
  private readonly allComments = this.store.selectSignal(selectAllComments);
  private readonly pages = this.store.selectSignal(selectCommentPages);

  threadOf(postId: number): CommentThread {
    const name = `comment on post ${postId}`;
    const field = this.drafts.textField(name);
    // Each call makes new computed signals over the same two store signals, so a caller should
    // keep the thread instead of asking for it again on each render.
    return {
      name,
      comments: computed(() => this.allComments().filter(({ parentId }) => parentId === postId)),
      loadingState: computed(() => this.pages()[postId]),
      field,
      // The reset goes first: dispatched after the load, it would hit a list that is already being
      // loaded.
      open: () => {
        this.store.dispatch(NewsCommentsActions.resetCommentsList({ parentNewsId: postId }));
        this.load(postId, 0);
      },
      load: page => this.load(postId, page),
      add: message => this.add(postId, field, message),
      edit: ({ commentId, message }) => this.edit(postId, commentId, message),
      delete: commentId => this.delete(postId, commentId),
      toggleLike: (commentId, isLiked) => this.toggleLike(postId, commentId, isLiked),
      showLikers: (commentId, likesCount) =>
        this.posts.showLikers({ messageId: postId, commentId, likesCount, contentType: 'COMMENT_LIKES' }),
    };
  }

  private load(parentNewsId: number, page: number): void {
    this.store.dispatch(NewsCommentsActions.loadComments({ parentNewsId, page }));
  }

  /**
   * Nothing reaches the store unless the caller subscribes. The action carries the comment that
   * the save emits, not the typed text. `find` asks for page 0 alone, so it sees one page of
   * comments at most.
   */
  private add(postId: number, field: CommentThread['field'], message: string) {
    return this.creationOf(field, {
      send: comment => this.api.createCommentUsingPOST(postId, comment),
      find: () => this.api.listCommentsUsingGET(postId, 0, APP_CONSTANTS.pageSize),
      origin: ({ user, timestamp }) => ({ by: user.userId, at: timestamp }),
      update: ({ messageId }, comment) => this.api.updateCommentUsingPOST(postId, messageId, comment),
    })
      .save({ message })
      .pipe(tap(comment => this.store.dispatch(NewsCommentsActions.commentAdded({ comment }))));
  }

  /**
   * The store takes the message from the server's answer, which may differ from what was typed. If
   * the comment is gone, it leaves the store too and the reader is warned.
   */
  private edit(postId: number, commentId: number, text: string) {
    return this.api.updateCommentUsingPOST(postId, commentId, { message: text }).pipe(
      tap(({ message }) => this.store.dispatch(NewsCommentsActions.commentEdited({ commentId, message }))),
      orGone(() => {
        this.remove(postId, commentId);
        this.notices.warning('comment_gone');
      }),
    );
  }

  private delete(parentNewsId: number, commentId: number): void {
    // Serves both endings: the deletion worked, or the comment was gone already. Either way it
    // leaves the store.
    const remove = () => this.remove(parentNewsId, commentId);
    this.rowActions
      .run({
        once: `delete news comment ${commentId}`,
        request: () => this.api.deleteCommentUsingPOST(parentNewsId, commentId).pipe(orGone(remove)),
      })
      .subscribe(remove);
  }

  private remove(parentNewsId: number, commentId: number): void {
    this.store.dispatch(NewsCommentsActions.commentDeleted({ parentNewsId, commentId }));
  }

  /**
   * `isLiked` is the state before the click, so true takes the like away and false adds one.
   */
  private toggleLike(postId: number, commentId: number, isLiked: boolean): void {
    this.store.dispatch(NewsCommentsActions.processingCommentLike({ commentId }));
    // `finalize` runs after success, failure or a run that ends without a value, so the mark set
    // above is lifted in each case. In `subscribe` alone, a failed request would leave the comment
    // marked as processing.
    this.rowActions
      .run({
        once: `like news comment ${commentId}`,
        request: () =>
          (isLiked
            ? this.api.removeNewsCommentLikeUsingPOST(postId, commentId)
            : this.api.addNewsCommentLikeUsingPOST(postId, commentId)
          ).pipe(orGone(() => this.remove(postId, commentId))),
      })
      .pipe(finalize(() => this.store.dispatch(NewsCommentsActions.processedCommentLike({ commentId }))))
      .subscribe(({ likesCount, userLikeTimestamp }) =>
        this.store.dispatch(
          NewsCommentsActions.updateCommentLike({ commentId, likesCount, userLikeTimestamp }),
        ),
      );
  }
}
