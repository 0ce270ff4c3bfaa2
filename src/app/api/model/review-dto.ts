import { MediaDTO } from './media-dto';
import { ReviewRatingCriteriaDTO } from './review-rating-criteria-dto';
import { UserProfileDTO } from './user-profile-dto';

/** A request for feedback on a file. */
export interface ReviewDTO {
  id: number;
  title: string;
  description: string;
  media: MediaDTO;
  /** Reviewers may share the file. */
  shareable: boolean;
  ratingCriteria: Pick<ReviewRatingCriteriaDTO, 'id' | 'title' | 'description' | 'sortIndex'>[];
  requestTime: string;
  author: UserProfileDTO;
}

/** A review as its author sends it. */
export interface NewReview extends Omit<ReviewDTO, 'id' | 'requestTime' | 'author'> {
  teamIds: number[];
  userIds: number[];
}
