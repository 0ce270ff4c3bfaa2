import { ContentType } from './app-public-dto';

export interface LearningContentPerformanceDTO {
  id: number;
  /** The company's own id of the content. */
  learningContentId?: string;
  learningContentTitle: string;
  quizContentType: ContentType;
  numberOfModules: number;
  sharedUsers: number;
  /** From 0 to 1. */
  completionRate: number;
}
