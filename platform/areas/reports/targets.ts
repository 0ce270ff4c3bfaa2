/*
 * Answers which teams and which people a module, course or learning content reaches, for the
 * searches in reports. Each `enrolled` function turns an id into a set of learners, and
 * `teamsWith` and `usersWith` wrap such a function into a route that filters by name, sorts and
 * pages.
 */
import { reportingOperations } from '../../../src/app/api/reporting/reporting.operations';
import { answer } from '../../core/area';
import type { Call } from '../../core/call';
import type { Company } from '../../core/company';
import { card, teamProfile } from '../../core/profiles';
import { matches } from '../../core/query';
import { refuse } from '../../core/refusal';
import type { Module } from '../learning/model';
import { learnersOf } from '../learning/reach';
import { learningOf } from '../learning/state';
import { isTeamManager, offeredTeams, reportedPeople } from './audience';

type Enrolled = (company: Company, id: number) => Set<number>;

/**
 * The union of the learners of all modules that pass the test. Someone who has two of them appears
 * once, and no matching module gives an empty set.
 */
export function enrolledIn(company: Company, isMeant: (module: Module) => boolean): Set<number> {
  const learning = learningOf(company);
  const modules = [...learning.modules.values()].filter(isMeant);
  return new Set(modules.flatMap(module => [...learnersOf(company, learning, module)]));
}

/** The active people who have a module, a module of a course, or a module with a content. */
export const enrolled = {
  // The id is checked first, since an unknown one would otherwise look like a module that nobody
  // has.
  module: (company, id) =>
    learningOf(company).modules.has(id) ? enrolledIn(company, module => module.id === id) : refuse(404),
  course: (company, id) =>
    learningOf(company).courses.has(id)
      ? enrolledIn(company, ({ courseId }) => courseId === id)
      : refuse(404),
  // A content may hang on the module itself or on one of its sections; either is enough.
  content: (company, id) =>
    learningOf(company).contents.has(id)
      ? enrolledIn(company, module => [module, ...module.sections].some(one => one.contentIds.includes(id)))
      : refuse(404),
} satisfies Record<string, Enrolled>;

/**
 * A team is found as soon as one person in its audience is a learner. `idName` is the name of the
 * request's id parameter.
 */
const teamsWith = (learnersIn: Enrolled, idName: string) => (call: Call) => {
  const { company, query } = call;
  const offered = offeredTeams(call, isTeamManager(call));
  const learners = learnersIn(company, call.id(idName));
  const found = offered
    .filter(({ name }) => matches(query.text('filter'), name))
    .filter(({ teamId }) => [...company.audience([teamId])].some(userId => learners.has(userId)))
    .sort((a, b) => a.name.localeCompare(b.name));
  return query.page(found).map(team => teamProfile(company, team));
};

/**
 * Only learners among the reported people are listed, so the result can be smaller than the set
 * from `learnersIn`.
 */
const usersWith = (learnersIn: Enrolled, idName: string) => (call: Call) => {
  const { company, query } = call;
  const reported = reportedPeople(call);
  const found = [...learnersIn(company, call.id(idName))]
    .filter(userId => reported.has(userId))
    .map(userId => company.person(userId))
    .filter(({ screenName }) => matches(query.text('filter'), screenName))
    .sort((a, b) => a.screenName.localeCompare(b.screenName));
  return query.page(found).map(card);
};

export const targetRoutes = answer(reportingOperations, {
  searchModuleTargetTeamsUsingGET: teamsWith(enrolled.module, 'moduleId'),
  searchModuleTargetUsersUsingGET: usersWith(enrolled.module, 'moduleId'),
  searchCourseTargetTeamsUsingGET: teamsWith(enrolled.course, 'courseId'),
  searchCourseTargetUsersUsingGET: usersWith(enrolled.course, 'courseId'),
  searchLearningContentTargetTeamsUsingGET: teamsWith(enrolled.content, 'learningContentId'),
  searchLearningContentTargetUsersUsingGET: usersWith(enrolled.content, 'learningContentId'),
});
