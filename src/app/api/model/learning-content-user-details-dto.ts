import { UserProfileDTO } from './user-profile-dto';

/** How users did in a content; times in seconds, rates from 0 to 1. */
export interface LearningContentUserDetailsDTO {
  learningContentPerformanceUserDetails: {
    userProfile: UserProfileDTO;
    completed: boolean;
    learningTimeSpent: number;
    achievedPoints: number;
    totalPoints: number;
    testPassed?: boolean;
    correctAnswerRate: number;
  }[];
  averageTimeSpent: number;
  averagePoints: number;
  totalPoints: number;
  correctAnswerRate: number;
}
