import { LearningCourseDTO } from '@app/api/model/learning-course-dto';

type Listed = Pick<LearningCourseDTO, 'creator' | 'creationDate'>;

/** Where a course or module that was just created stands in its list. */
export const LATEST_FIRST = { sortField: 'CREATION_DATE', order: 'DESC' } as const;

export const originOf = ({ creator, creationDate }: Listed) => ({ by: creator?.userId, at: creationDate });
