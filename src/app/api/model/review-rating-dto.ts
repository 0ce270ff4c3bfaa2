import { ReviewDTO } from './review-dto';
import { UserProfileDTO } from './user-profile-dto';

/** One reviewer's part of a review. */
export interface ReviewRatingDTO {
  id: number;
  review: ReviewDTO;
  reviewer: UserProfileDTO;
  /** Empty until it is submitted. */
  ratingScores: RatingScoreDTO[];
  comment?: string;
  submitTime?: string;
}

export interface RatingScoreDTO {
  ratingCriteria: ReviewDTO['ratingCriteria'][number];
  /** From 1 to 5. */
  score: number;
}
