import { Injectable, inject } from '@angular/core';
import { NewsApiService } from '@app/api/news/news-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { EMPTY, catchError, concatMap, filter, map, mergeMap, of, takeUntil } from 'rxjs';
import * as NewsCommentsActions from './news-comments.actions';
import * as NewsActions from './news.actions';

@Injectable()
export class NewsCommentsEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(NewsApiService);

  /** Several posts load their comments side by side; who opens a post's comments anew starts over. */
  readonly loadComments$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NewsCommentsActions.loadComments),
      mergeMap(({ parentNewsId: parentId, page }) =>
        this.api.listCommentsUsingGET(parentId, page, APP_CONSTANTS.commentPageSize).pipe(
          mergeMap(answer => [
            NewsCommentsActions.loadCommentsSuccess({
              comments: answer.map(comment => ({ ...comment, isProcessing: false })),
            }),
            NewsCommentsActions.updateCommentsLoaded({ parentId }),
          ]),
          catchError(() => of(NewsCommentsActions.loadCommentsFailure({ parentId }))),
          takeUntil(
            this.actions$.pipe(
              ofType(NewsCommentsActions.resetCommentsList),
              filter(({ parentNewsId }) => parentNewsId === parentId),
            ),
          ),
        ),
      ),
    ),
  );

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

  /** The post's own number, because others comment too. One after the other: the last answer is the latest. */
  readonly updateCommentsCount$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NewsCommentsActions.commentAdded, NewsCommentsActions.commentDeleted),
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
}
