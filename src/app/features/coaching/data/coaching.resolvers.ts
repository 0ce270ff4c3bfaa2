import { inject } from '@angular/core';
import { ReviewRatingCriteriaApiService } from '@app/api/review-rating-criteria/review-rating-criteria-api.service';
import { ReviewsApiService } from '@app/api/reviews/reviews-api.service';
import { resolveOrUnavailable, resolveRecord } from '@app/shared/layout/resolve-record';

export const ReviewDetailsResolver = resolveOrUnavailable(({ params }) =>
  inject(ReviewsApiService).getReviewRequestUsingGET(
    parseInt(params['reviewId'], 10),
    parseInt(params['reviewRatingId'], 10),
  ),
);

export const ReviewRatingCriteriasResolver = resolveRecord(() =>
  inject(ReviewRatingCriteriaApiService).getCriteriaUsingGET1(),
);
