/*
 * Turns comment actions into requests and into the follow-up actions that the reducers store.
 * Loading a page asks the API for comments and reports success or failure, while additions and
 * deletions are passed on without a request for the comment itself. Beside this, a separate effect
 * fetches the post's details to correct its comment count. Both the loading and the counting look
 * at the comments already in the store.
 */
import { Injectable, inject } from '@angular/core';
import { NewsApiService } from '@app/api/news/news-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { loadMissingComments } from '@app/shared/posts/news-comments/load-missing-comments';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { EMPTY, catchError, concatMap, filter, map, mergeMap, of, takeUntil } from 'rxjs';
import * as NewsCommentsActions from './news-comments.actions';
import * as NewsActions from './news.actions';
import { selectAllComments } from './newsfeed.selectors';

@Injectable()
export class NewsCommentsEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(NewsApiService);
  private readonly comments = inject(Store).selectSignal(selectAllComments);

  /** Several posts load their comments side by side; who opens a post's comments anew starts over. */
  readonly loadComments$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NewsCommentsActions.loadComments),
      mergeMap(({ parentNewsId: parentId, page }) => {
        // Taken before the request goes out, so the fallback count below covers what the store
        // held then: with 3 known comments and an empty answer, the post's count becomes 3.
        const known = this.knownOf(parentId);
        const load = (place: number) =>
          this.api.listCommentsUsingGET(parentId, place, APP_CONSTANTS.commentPageSize);
        // The success goes out before the loaded mark, so the comments are in the store by the
        // time the page is marked. The error is caught in this inner stream, so a failure ends one
        // post's load and the others go on. A reset of the same post ends the load with neither
        // success nor failure, and a late answer can't refill the list.
        return loadMissingComments(load, page, known).pipe(
          mergeMap(answer => [
            NewsCommentsActions.loadCommentsSuccess({
              comments: answer.map(comment => ({ ...comment, isProcessing: false })),
            }),
            NewsCommentsActions.updateCommentsLoaded({ parentId }),
            // Others have deleted those that the post still counts.
            ...(known.length && !answer.length
              ? [NewsActions.updateNewsCommentsCount({ messageId: parentId, commentsCount: known.length })]
              : []),
          ]),
          catchError(() => of(NewsCommentsActions.loadCommentsFailure({ parentId }))),
          takeUntil(
            this.actions$.pipe(
              ofType(NewsCommentsActions.resetCommentsList),
              filter(({ parentNewsId }) => parentNewsId === parentId),
            ),
          ),
        );
      }),
    ),
  );

  /**
   * The reducer has no case for commentAdded: the comment gets into the list through this second
   * action, with the flag that the DTO lacks.
   */
  readonly newCommentAdded$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NewsCommentsActions.commentAdded),
      map(({ comment }) =>
        NewsCommentsActions.updateNewComment({ comment: { ...comment, isProcessing: false } }),
      ),
    ),
  );

  readonly deleteComment$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NewsCommentsActions.commentDeleted),
      map(({ commentId }) => NewsCommentsActions.updateDeletedComment({ commentId })),
    ),
  );

  /**
   * The post's own number, because others comment too, also before the comments are opened. One after the other: the
   * last answer is the latest.
   */
  readonly updateCommentsCount$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        NewsCommentsActions.loadComments,
        NewsCommentsActions.commentAdded,
        NewsCommentsActions.commentDeleted,
      ),
      filter(action => !('page' in action && this.knownOf(action.parentNewsId).length)),
      concatMap(action =>
        this.api
          .getDetailsUsingGET('comment' in action ? action.comment.parentId : action.parentNewsId)
          .pipe(catchError(() => EMPTY)),
      ),
      map(({ messageId, commentsCount }) =>
        NewsActions.updateNewsCommentsCount({ messageId, commentsCount }),
      ),
    ),
  );

  /**
   * Reads the store at the moment of the call. With no known comment, loadComments also fetches
   * the post's count; with one or more, it doesn't.
   */
  private knownOf(postId: number) {
    return this.comments().filter(({ parentId }) => parentId === postId);
  }
}
