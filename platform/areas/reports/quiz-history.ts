import type { Call } from '../../core/call';
import type { Company } from '../../core/company';
import { refuse } from '../../core/refusal';
import { isPublished } from '../learning/contents';
import type { Attempt, Content, Module } from '../learning/model';
import { linkedContents } from '../learning/progress';
import { learningOf } from '../learning/state';

/** The contents that can be played or once could, the newest first. Reports call them all quizzes. */
export function playedQuizzes(company: Company): Content[] {
  return [...learningOf(company).contents.values()]
    .filter(content => isPublished(content) || content.status === 'CANCELLED')
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt) || b.appId - a.appId);
}

/** Whether a module is the query's, or one of its course's. Both are named by title and code, not by id. */
export function isAskedModule({ company, query }: Call, module: Module): boolean {
  const isNamed = (kind: string, { title, code }: { title?: string; code?: string } = {}) =>
    [title, ''].includes(query.text(`${kind}Title`)) && [code, ''].includes(query.text(`${kind}Id`));
  return (
    isNamed('module', module) && isNamed('course', learningOf(company).courses.get(module.courseId ?? 0))
  );
}

/** The quizzes that a request is about: all, or those of its `quizId`, course or module. */
export function askedQuizzes(call: Call): Content[] {
  const { company, query } = call;
  const learning = learningOf(company);
  const quizId = query.number('quizId');
  if (quizId !== undefined && !learning.contents.has(quizId)) {
    refuse(404);
  }
  const isNarrowed = ['courseTitle', 'courseId', 'moduleTitle', 'moduleId'].some(key => query.text(key));
  const within = [...learning.modules.values()]
    .filter(module => isAskedModule(call, module))
    .flatMap(module => linkedContents(learning, module));
  return playedQuizzes(company)
    .filter(({ appId }) => quizId === undefined || appId === quizId)
    .filter(content => !isNarrowed || within.includes(content));
}

/** All attempts of some people at some quizzes, those of a moment ago too. */
export function attemptsAt(company: Company, quizzes: Content[], people: Set<number>): Attempt[] {
  const { attempts } = learningOf(company);
  return quizzes
    .flatMap(({ appId }) => [...(attempts.get(appId)?.values() ?? [])].flat())
    .filter(({ userId }) => people.has(userId));
}

/** By person, for those who have: when they last completed one of the request's quizzes, in milliseconds. */
export function lastCompletions(call: Call, people: Set<number>): Map<number, number> {
  const times = new Map<number, number>();
  for (const { userId, finishedAt } of attemptsAt(call.company, askedQuizzes(call), people)) {
    if (finishedAt) {
      times.set(userId, Math.max(times.get(userId) ?? 0, Date.parse(finishedAt)));
    }
  }
  return times;
}
