import { Badge } from './quiz-play-details';

/** One attempt of a learner at a content or at one of its levels. */
export interface QuizAttemptDTO {
  /** In percent. */
  ratingRounded: number;
  badge?: Badge;
  numberOfReachedPoints: number;
  availableTotalPoints: number;
  leaderboardEnabled: boolean;
  leaderBoardRank?: number;
}
