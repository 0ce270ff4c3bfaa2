/*
 * Fetches data for the coaching routes before their pages open: a review request, the whole list
 * of criteria, or a single criterion.
 */
import { inject } from '@angular/core';
import { ReviewRatingCriteriaApiService } from '@app/api/review-rating-criteria/review-rating-criteria-api.service';
import { ReviewsApiService } from '@app/api/reviews/reviews-api.service';
import { resolveOrUnavailable, resolveRecord } from '@app/shared/layout/resolve-record';
import { routeId } from '@app/shared/layout/route-data';

export const ReviewDetailsResolver = resolveOrUnavailable(route =>
  inject(ReviewsApiService).getReviewRequestUsingGET(
    routeId(route, 'reviewId'),
    routeId(route, 'reviewRatingId'),
  ),
);

export const ReviewRatingCriteriasResolver = resolveRecord(() =>
  inject(ReviewRatingCriteriaApiService).getCriteriaUsingGET1(),
);

/**
 * Reads the id under routeId's default name, unlike the request above, which names both of its
 * ids.
 */
export const RatingCriteriaResolver = resolveRecord(route =>
  inject(ReviewRatingCriteriaApiService).getCriteriaUsingGET(routeId(route)),
);
