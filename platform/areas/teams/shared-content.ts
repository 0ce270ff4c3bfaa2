/*
 * Answers which learning courses and modules are shared with one team. Both requests go through
 * sharedWithTeam, which checks the right, finds the team, filters by audience and pages; the
 * results are then cut down to id, code and title.
 */
import { teamSharedContentOperations } from '../../../src/app/api/team-shared-content/team-shared-content.operations';
import { answer } from '../../core/area';
import type { Call } from '../../core/call';
import type { Audience } from '../learning/model';
import { learningOf } from '../learning/state';

export const sharedContent = answer(teamSharedContentOperations, {
  getLearningCoursesSharedWithTeamUsingGET: call =>
    sharedWithTeam(call, learningOf(call.company).courses).map(named),
  getLearningModulesSharedWithTeamUsingGET: call => {
    const { courses, modules } = learningOf(call.company);
    return sharedWithTeam(call, modules).map(module => {
      // A module may stand alone or name a course that isn't in the map; courseDTO is undefined in
      // both cases.
      const course = module.courseId === undefined ? undefined : courses.get(module.courseId);
      return { ...named(module), status: module.status, courseDTO: course && named(course) };
    });
  },
});

const named = ({ id, code, title }: { id: number; code?: string; title: string }) => ({ id, code, title });

/** What names the team itself, not what reaches it through the company or a team above it. */
function sharedWithTeam<Item extends { audience: Audience }>(call: Call, items: Map<number, Item>): Item[] {
  call.needs('manage:apps');
  // Looking the team up first makes the id go through the company before it is compared with
  // audiences.
  const { teamId } = call.company.team(call.id('teamId'));
  return call.query.page(
    [...items.values()].filter(({ audience }) => audience.teamIds.includes(teamId)),
    items.size,
  );
}
