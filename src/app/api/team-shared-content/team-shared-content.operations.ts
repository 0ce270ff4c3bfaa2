import { GET, paging } from '../core/operation';
import { LearningCourseDTO } from '../model/learning-course-dto';
import { LearningModuleDTO } from '../model/learning-module-dto';

const team = (teamId: number) => ({ path: { teamId } });

export const teamSharedContentOperations = {
  getLearningCoursesSharedWithTeamUsingGET: GET<LearningCourseDTO[]>()(
    '/rest/teams/{teamId}/shared/courses',
    team,
    paging,
  ),
  getLearningModulesSharedWithTeamUsingGET: GET<LearningModuleDTO[]>()(
    '/rest/teams/{teamId}/shared/modules',
    team,
    paging,
  ),
};
