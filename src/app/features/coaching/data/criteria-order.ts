import { RatingScoreDTO, ReviewRatingDTO } from '@app/api/model/review-rating-dto';

export type Criterion = RatingScoreDTO['ratingCriteria'];

const byPlace = (a: Criterion, b: Criterion) => (a.sortIndex ?? 0) - (b.sortIndex ?? 0);

/** A copy with its criteria and scores in the company's order, the overall one first. */
export function inCriteriaOrder(request: ReviewRatingDTO): ReviewRatingDTO {
  return {
    ...request,
    ratingScores: request.ratingScores.toSorted((a, b) => byPlace(a.ratingCriteria, b.ratingCriteria)),
    review: { ...request.review, ratingCriteria: request.review.ratingCriteria.toSorted(byPlace) },
  };
}
