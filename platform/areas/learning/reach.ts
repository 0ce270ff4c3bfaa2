import type { Company } from '../../core/company';
import type { Audience, Learning, LearningEvent, Module } from './model';
import { publishedContents } from './progress';

/** Teams may have been deleted since something was shared with them. */
const knownTeams = (company: Company, { teamIds }: Audience) => teamIds.filter(id => company.teams.has(id));

function isIn(company: Company, audience: Audience, userId: number): boolean {
  const teamIds = knownTeams(company, audience);
  return (
    audience.everybody ||
    audience.userIds.includes(userId) ||
    (teamIds.length > 0 && company.reaches(userId, teamIds))
  );
}

/** A module's own audience and that of its course. */
function audiencesOf(learning: Learning, { audience, courseId }: Module): Audience[] {
  const course = courseId === undefined ? undefined : learning.courses.get(courseId);
  return course ? [audience, course.audience] : [audience];
}

/** The active people with whom a module is shared, whether it is active or not. */
export function learnersOf(company: Company, learning: Learning, module: Module): Set<number> {
  const audiences = audiencesOf(learning, module);
  if (audiences.some(audience => audience.everybody)) {
    return company.audience([]);
  }
  const teamIds = audiences.flatMap(audience => knownTeams(company, audience));
  const userIds = audiences.flatMap(audience => audience.userIds);
  return teamIds.length || userIds.length ? company.audience(teamIds, userIds) : new Set();
}

export function hasModule(company: Company, learning: Learning, module: Module, userId: number): boolean {
  return module.status === 'ACTIVE' && audiencesOf(learning, module).some(one => isIn(company, one, userId));
}

export function modulesOf(company: Company, learning: Learning, userId: number): Module[] {
  return [...learning.modules.values()].filter(module => hasModule(company, learning, module, userId));
}

/** The first of a person's modules in which a content is published. */
export function moduleWith(company: Company, learning: Learning, contentId: number, userId: number) {
  return modulesOf(company, learning, userId).find(module =>
    publishedContents(learning, module).some(({ appId }) => appId === contentId),
  );
}

export function hasEvent(
  company: Company,
  learning: Learning,
  event: LearningEvent,
  userId: number,
): boolean {
  const module = learning.modules.get(event.moduleId);
  const isInvited = event.hostId === userId || isIn(company, event.audience, userId);
  return !!module && isInvited && hasModule(company, learning, module, userId);
}
