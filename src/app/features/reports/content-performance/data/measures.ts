/*
 * Derives from a content's type and flags which figures are recorded.
 */
import { LearningContentPerformanceDetailsDTO } from '@app/api/model/learning-content-performance-details-dto';

/** What a content records beside that it was completed. */
export type Measures = Record<'time' | 'points' | 'result' | 'answers', boolean>;

export function measuresOf({
  contentType,
  isLesson,
  isTest,
}: LearningContentPerformanceDetailsDTO): Measures {
  // A TRELVA lesson has time alone; a TASKBASE test has time, points and result, but no answers.
  const answers = contentType === 'TRELVA' && !isLesson;
  const points = answers || contentType === 'TASKBASE';
  return { time: contentType !== 'MANUAL_TASK', points, result: points && isTest, answers };
}
