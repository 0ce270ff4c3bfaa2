import { GET, POST, paging } from '../core/operation';
import { NewReview, ReviewDTO } from '../model/review-dto';
import { ReviewRatingDTO } from '../model/review-rating-dto';

export type ReviewSortOrder =
  'DATE_DESC' | 'TITLE_ASC' | 'TITLE_DESC' | 'USER_ASC' | 'USER_DESC' | 'RATING_DESC' | 'RATING_ASC';

const review = (reviewId: number) => ({ path: { reviewId } });
const rating = (reviewRatingId: number) => ({ path: { reviewRatingId } });
const sorting = (sortColumn?: ReviewSortOrder) => ({ query: { sortColumn } });
const language = (language?: string) => ({ query: { language } });

export const reviewsOperations = {
  createReviewUsingPOST: POST()(
    '/rest/reviews',
    (reviewDTO: NewReview) => ({ body: { reviewDTO } }),
    language,
  ),
  /** Deletes the request to all its reviewers. */
  deleteReviewUsingPOST: POST()('/rest/reviews/{reviewId}/delete', review, language),
  deleteReviewUsingPOST1: POST<ReviewRatingDTO>()(
    '/rest/reviews/{reviewId}/{reviewRatingId}/delete',
    review,
    rating,
    language,
  ),
  getReviewRequestUsingGET: GET<ReviewRatingDTO>()(
    '/rest/reviews/{reviewId}/{reviewRatingId}',
    review,
    rating,
    language,
  ),
  getReviewUsingGET: GET<ReviewDTO>()('/rest/reviews/{reviewId}', review, language),
  /** The requests that the signed-in user received, rated or not. */
  listPendingReviewsToRateUsingGET: GET<ReviewRatingDTO[]>()(
    '/rest/reviews/ratings',
    paging,
    sorting,
    language,
  ),
  /** The requests that the signed-in user sent, one entry for each reviewer. */
  listReviewsUsingGET: GET<ReviewRatingDTO[]>()('/rest/reviews', paging, sorting, language),
  rateReviewUsingPOST: POST<ReviewRatingDTO>()(
    '/rest/reviews/{reviewId}/{reviewRatingId}',
    review,
    rating,
    (reviewRatingDTO: Pick<ReviewRatingDTO, 'ratingScores' | 'comment'>) => ({ body: { reviewRatingDTO } }),
    language,
  ),
};
