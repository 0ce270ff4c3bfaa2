/*
 * Turns sort and next-page actions into requests for one page of reviews, and the answers into
 * success or failure actions. NgRx runs the reducer before the effects, so the page number read
 * from the store already reflects the triggering action. Requests that a newer action has made
 * obsolete are dropped without any answer.
 */
import { Injectable, inject } from '@angular/core';
import { ReviewRatingDTO } from '@app/api/model/review-rating-dto';
import { ReviewsApiService } from '@app/api/reviews/reviews-api.service';
import { ReviewSortOrder } from '@app/api/reviews/reviews.operations';
import { PendingWork } from '@app/core/events/pending-work';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, ActionCreator, Store } from '@ngrx/store';
import { Observable, catchError, map, merge, of, switchMap, takeUntil } from 'rxjs';
import { CoachingActions } from './coaching.actions';
import { selectCoachingPage } from './coaching.selectors';

type Trigger = ActionCreator<
  string,
  (props: { sortBy: ReviewSortOrder }) => Action & { sortBy: ReviewSortOrder }
>;
type Success = (props: { reviews: ReviewRatingDTO[] }) => Action;
type ListOperation = 'listReviewsUsingGET' | 'listPendingReviewsToRateUsingGET';

@Injectable()
export class CoachingEffects {
  private readonly actions$ = inject(Actions);
  private readonly reviewsService = inject(ReviewsApiService);
  private readonly work = inject(PendingWork);
  private readonly page = inject(Store).selectSignal(selectCoachingPage);

  /** Whatever is still on its way then belongs to another list or order. */
  private readonly listStarted$ = this.actions$.pipe(
    ofType(CoachingActions.sentListSort, CoachingActions.receivedListSort),
  );
  /** A deletion also shifts the server's pages, so that the next one would skip a request. */
  private readonly pagesShifted$ = merge(
    this.listStarted$,
    this.actions$.pipe(ofType(CoachingActions.reviewRatingDeleted)),
  );

  /**
   * The fields above must be initialised first: createEffect calls its source function at once,
   * and load reads them.
   */
  readonly sortReviewsSentList$ = this.load(
    CoachingActions.sentListSort,
    'listReviewsUsingGET',
    CoachingActions.sentListSortSuccess,
  );
  /**
   * Ends on a deletion too. No success or failure follows then, so the reducer resets isLoading
   * itself when it handles the deletion.
   */
  readonly nextReviewsSentPage$ = this.load(
    CoachingActions.sentListNextPage,
    'listReviewsUsingGET',
    CoachingActions.sentListNextPageSuccess,
    this.pagesShifted$,
  );
  readonly sortReviewsReceivedList$ = this.load(
    CoachingActions.receivedListSort,
    'listPendingReviewsToRateUsingGET',
    CoachingActions.receivedListSortSuccess,
  );
  readonly nextReviewsReceivedPage$ = this.load(
    CoachingActions.receivedListNextPage,
    'listPendingReviewsToRateUsingGET',
    CoachingActions.receivedListNextPageSuccess,
    this.pagesShifted$,
  );

  /**
   * Builds one effect. Errors are caught inside switchMap, so a failed request ends alone and the
   * effect keeps listening for the next trigger.
   */
  private load(
    trigger: Trigger,
    operation: ListOperation,
    success: Success,
    outdated$: Observable<unknown> = this.listStarted$,
  ) {
    return createEffect(() =>
      this.actions$.pipe(
        ofType(trigger),
        switchMap(({ sortBy }) => {
          // Is 0 after a sort, because the reducer has just reset it. Once that first page is
          // stored it is 1, which the next-page trigger then asks for.
          const page = this.page();
          const request = this.reviewsService[operation](page, APP_CONSTANTS.pageSize, sortBy);
          // The cards stay until the first page of the new order is there.
          return (page ? request : this.work.track('load', request)).pipe(
            map(reviews => success({ reviews })),
            catchError(() => of(CoachingActions.listFailure())),
            takeUntil(outdated$),
          );
        }),
      ),
    );
  }
}
