import { ContentStatus, ContentType } from './app-public-dto';
import { PlaySuccess } from './lot-response-result-dto';

/** A content's figures for an audience or for one user; all rates from 0 to 1. */
export interface LearningContentPerformanceDetailsDTO {
  title: string;
  contentType: ContentType;
  isBonusContent: boolean;
  status: ContentStatus;
  isTest: boolean;
  isLesson: boolean;
  isCompleted?: boolean;
  isPassed?: PlaySuccess;
  userCompletionRate?: number;
  userPassingRate?: number;
  minRequiredPoints?: number;
  maxPoints?: number;
}
