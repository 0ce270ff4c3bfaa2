/*
 * Turns comment actions into server calls, and the answers back into actions for the store.
 * Opening a post's comments loads a page of them and, while none of that post are held, also asks
 * for the post's count. A saved or deleted comment changes the list at once and then leads to the
 * same recount. Recounts run one after another, so an older answer cannot overwrite a newer one.
 */
import { Injectable, inject } from '@angular/core';
import { StreamsApiService } from '@app/api/streams/streams-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { loadMissingComments } from '@app/shared/posts/news-comments/load-missing-comments';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { EMPTY, catchError, concatMap, filter, map, merge, mergeMap, of, takeUntil } from 'rxjs';
import * as CommentsActions from './stream-post-comments.actions';
import { updateStreamPostCommentsCount } from './stream-posts.actions';
import { selectAllStreamPostComments } from './streams.selectors';

@Injectable()
export class StreamPostCommentsEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(StreamsApiService);
  private readonly comments = inject(Store).selectSignal(selectAllStreamPostComments);

  /**
   * Feeds both showSaved$ and recount$. Both actions carry a streamId, but the post's id lies
   * inside `comment` in the one and directly on the other, hence the checks for 'comment' below.
   */
  private readonly saved$ = this.actions$.pipe(
    ofType(CommentsActions.addNewComment, CommentsActions.deleteComment),
  );

  /** Several posts load their comments side by side. */
  readonly loadComments$ = createEffect(() =>
    this.actions$.pipe(
      ofType(CommentsActions.loadComments),
      mergeMap(({ streamId, streamPostId, page }) => {
        // Read before the request, so an empty answer is judged by what was held at its start.
        // With 3 held and nothing new, the post's count becomes 3. With none held the count is
        // left to recount$.
        const known = this.knownOf(streamPostId);
        const load = (place: number) =>
          this.api.getStreamPostCommentsUsingGET(
            streamId,
            streamPostId,
            place,
            APP_CONSTANTS.commentPageSize,
          );
        // The catchError belongs to this inner stream: a failed load of one post ends neither the
        // effect nor the loads of other posts.
        return loadMissingComments(load, page, known).pipe(
          map(answer => answer.map(comment => ({ ...comment, isProcessing: false }))),
          mergeMap(comments => [
            CommentsActions.loadCommentsSuccess({ comments }),
            CommentsActions.updateCommentsLoaded({ parentId: streamPostId }),
            // Others have deleted those that the post still counts.
            ...(known.length && !comments.length
              ? [updateStreamPostCommentsCount({ streamPostId, commentsCount: known.length })]
              : []),
          ]),
          catchError(() => of(CommentsActions.loadCommentsFailure({ parentId: streamPostId }))),
          takeUntil(this.reopened(streamPostId)),
        );
      }),
    ),
  );

  /** What the server has taken shows at once, whatever becomes of the count. */
  readonly showSaved$ = createEffect(() =>
    this.saved$.pipe(
      map(action =>
        'comment' in action
          ? CommentsActions.updateNewComment({ comment: { ...action.comment, isProcessing: false } })
          : CommentsActions.updateDeletedComment({ commentId: action.commentId }),
      ),
    ),
  );

  /** Others comment too, also before the comments are opened: only the server knows the count. */
  readonly recount$ = createEffect(() =>
    merge(
      this.saved$,
      this.actions$.pipe(
        ofType(CommentsActions.loadComments),
        filter(({ streamPostId }) => !this.knownOf(streamPostId).length),
      ),
    ).pipe(
      concatMap(action =>
        this.api
          .getStreamPostUsingGET(
            action.streamId,
            ('comment' in action ? action.comment : action).streamPostId,
          )
          .pipe(catchError(() => EMPTY)),
      ),
      map(({ id, commentsCount }) => updateStreamPostCommentsCount({ streamPostId: id, commentsCount })),
    ),
  );

  /**
   * Reads the signal at the moment of the call, so each action sees the comments held just then.
   */
  private knownOf(postId: number) {
    return this.comments().filter(({ streamPostId }) => streamPostId === postId);
  }

  /**
   * Emits when the list of this one post is reset. Without it a late answer would be written into
   * the state after the reset.
   */
  private reopened(postId: number) {
    return this.actions$.pipe(
      ofType(CommentsActions.resetCommentsList),
      filter(({ streamPostId }) => streamPostId === postId),
    );
  }
}
