import { LearningSectionDTO } from '@app/api/model/learning-section-dto';
import { LinkedContentDTO } from '@app/api/model/linked-content-dto';

/** Stands for the contents of a module without sections. */
export const ALL_CONTENT: LearningSectionDTO = { id: -1, title: 'all_content', sequence: 1 };

export type LearningCount = Pick<
  LearningSectionDTO,
  'publishedCount' | 'scheduledCount' | 'unpublishedCount' | 'draftedCount'
>;

/**
 * A content with another status is counted nowhere: two PLAY, one DRAFT and one other give 2, 0, 0
 * and 1.
 */
export function countByStatus(contents: LinkedContentDTO[]): LearningCount {
  const count = (wanted: LinkedContentDTO['status']) =>
    contents.filter(({ status }) => status === wanted).length;
  return {
    publishedCount: count('PLAY'),
    scheduledCount: count('SCHEDULED'),
    unpublishedCount: count('CANCELLED'),
    draftedCount: count('DRAFT'),
  };
}
