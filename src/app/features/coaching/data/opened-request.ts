import { computed, inject, linkedSignal } from '@angular/core';
import { ReviewRatingDTO } from '@app/api/model/review-rating-dto';
import { routeData } from '@app/shared/layout/route-data';
import { Store } from '@ngrx/store';
import { CoachingActions, selectSelectedReviewDetails } from '../state';
import { inCriteriaOrder } from './criteria-order';

/** The request of a details page: as it was loaded for the page, until it turns out to be rated. */
export class OpenedRequest {
  private readonly store = inject(Store);
  private readonly resolved = routeData<ReviewRatingDTO>('details');
  private readonly own = linkedSignal(() => inCriteriaOrder(this.resolved()));
  private readonly listed = this.store.selectSignal(selectSelectedReviewDetails);

  readonly value = computed(() => {
    const [own, listed] = [this.own(), this.listed()];
    return !own.submitTime && listed?.id === own.id && listed.submitTime ? listed : own;
  });

  constructor() {
    // Its card in the list may be older.
    this.store.dispatch(() => CoachingActions.reviewDetailsUpdated({ review: this.resolved() }));
  }

  /** Takes the answer to a rating, also when another request has been opened meanwhile. */
  update(review: ReviewRatingDTO): void {
    this.own.update(own => (own.id === review.id ? inCriteriaOrder(review) : own));
    this.store.dispatch(CoachingActions.reviewDetailsUpdated({ review }));
  }
}
