import { ContentStatus } from './app-public-dto';

export interface QuizBatchStatusUpdateDTO {
  quizIds: number[];
  newStatus: ContentStatus;
  /** Only with the status "SCHEDULED". */
  startTimestamp?: Date | string;
}
