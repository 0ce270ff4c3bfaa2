/*
 * Loads a review request, or the list of criteria, before a route opens. When the request can't be
 * loaded, the navigation ends on the error page instead.
 */
import { inject } from '@angular/core';
import { RedirectCommand, ResolveFn, Router } from '@angular/router';
import { ReviewRatingDTO } from '@app/api/model/review-rating-dto';
import { ReviewRatingCriteriaApiService } from '@app/api/review-rating-criteria/review-rating-criteria-api.service';
import { ReviewsApiService } from '@app/api/reviews/reviews-api.service';
import { resolveRecord } from '@app/shared/layout/resolve-record';
import { catchError, of } from 'rxjs';

export const ReviewDetailsResolver: ResolveFn<ReviewRatingDTO> = ({ params }) => {
  // Built before the call because inject() needs the injection context, which is gone by the time
  // catchError runs.
  const unavailable = new RedirectCommand(inject(Router).parseUrl('/error/unavailable'));
  // The failure becomes an ordinary value, so the router receives a redirect and not an error.
  return inject(ReviewsApiService)
    .getReviewRequestUsingGET(parseInt(params['reviewId'], 10), parseInt(params['reviewRatingId'], 10))
    .pipe(catchError(() => of(unavailable)));
};

export const ReviewRatingCriteriasResolver = resolveRecord(() =>
  inject(ReviewRatingCriteriaApiService).getCriteriaUsingGET1(),
);
