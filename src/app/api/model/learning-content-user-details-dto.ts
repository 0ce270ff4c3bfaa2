import { UserProfileDTO } from './user-profile-dto';

/** How users did in a content; times in seconds, rates from 0 to 1. What doesn't apply is absent. */
export interface LearningContentUserDetailsDTO {
  learningContentPerformanceUserDetails: UserPerformance[];
  averageTimeSpent?: number;
  averagePoints?: number;
  totalPoints?: number;
  /** The share of the users who answered every question right. */
  correctAnswerRate?: number;
}

export interface UserPerformance {
  userProfile: UserProfileDTO;
  completed: boolean;
  learningTimeSpent?: number;
  achievedPoints?: number;
  totalPoints?: number;
  testPassed?: boolean;
  correctAnswerRate?: number;
}
