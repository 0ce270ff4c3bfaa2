/*
 * Loads stream posts, a page at a time or one alone, and reports the result as a success or
 * failure action. The number of the page comes from the state, not from the action, so whoever
 * asks need not know it. The two effects do not cancel each other, but a reset ends the requests
 * of both.
 */
import { Injectable, inject } from '@angular/core';
import { StreamsApiService } from '@app/api/streams/streams-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, map, of, switchMap, takeUntil } from 'rxjs';
import * as StreamPostsActions from './stream-posts.actions';
import { selectStreamPostsPage } from './streams.selectors';

@Injectable()
export class StreamPostsEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(StreamsApiService);
  private readonly page = inject(Store).selectSignal(selectStreamPostsPage);

  /** An answer that comes after this belongs to a list that is closed. */
  private readonly reset$ = this.actions$.pipe(ofType(StreamPostsActions.resetStreamPosts));

  /**
   * A newer request drops the older one, so two answers to the same page cannot both raise the
   * page number. The number rises only on success: after a failure the same action asks for the
   * same page again.
   */
  readonly loadPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(StreamPostsActions.nextStreamsPostsForActivity, StreamPostsActions.nextSubscribedStreamPosts),
      switchMap(action =>
        ('streamId' in action
          ? this.api.getStreamPostsUsingGET(action.streamId, this.page(), APP_CONSTANTS.pageSize)
          : this.api.getSubscribedStreamPostsUsingGET(this.page(), APP_CONSTANTS.pageSize)
        ).pipe(
          map(posts => StreamPostsActions.nextStreamPostsSuccess({ posts })),
          catchError(() => of(StreamPostsActions.nextStreamPostsFailure())),
          takeUntil(this.reset$),
        ),
      ),
    ),
  );

  /**
   * When another post is asked for before the first has come, only the later one reaches the
   * state.
   */
  readonly loadDetails$ = createEffect(() =>
    this.actions$.pipe(
      ofType(StreamPostsActions.loadStreamPostDetails),
      switchMap(({ streamId, streamPostId }) =>
        this.api.getStreamPostUsingGET(streamId, streamPostId).pipe(
          map(streamPost => StreamPostsActions.loadStreamPostDetailsSuccess({ streamPost })),
          catchError(() => of(StreamPostsActions.loadStreamPostDetailsFailure())),
          takeUntil(this.reset$),
        ),
      ),
    ),
  );
}
