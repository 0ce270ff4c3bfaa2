import type { PlayStatus, PlaySuccess } from '../../../src/app/api/model/lot-response-result-dto';
import type { Badge } from '../../../src/app/api/model/quiz-play-details';
import { isPublished, sum, totalPointsOf } from './contents';
import type { Attempt, Content, Learning, Module, PlayedLevel, Section } from './model';

/** Where one person stands in one content. */
export interface Standing {
  playStatus: PlayStatus;
  /** From 0 to 1; once finished, a repetition doesn't take it back. */
  progress: number;
  /** How many attempts are finished. */
  playCount: number;
  /** -1 for no limit. */
  availableRepetitions: number;
  /** The attempt that goes on with the next level. */
  open?: Attempt;
  /** The finished attempt with the most points, and what came of it. */
  best?: Attempt;
  playSuccess?: PlaySuccess;
  points: number;
}

const BADGES: [least: number, Badge][] = [
  [90, 'GOLD'],
  [75, 'SILVER'],
  [50, 'BRONZE'],
];

export function attemptsOf(learning: Learning, contentId: number, userId: number): Attempt[] {
  return learning.attempts.get(contentId)?.get(userId) ?? [];
}

export function addAttempt(learning: Learning, attempt: Attempt): Attempt {
  const { contentId, userId } = attempt;
  const byPerson = learning.attempts.get(contentId) ?? new Map<number, Attempt[]>();
  learning.attempts.set(
    contentId,
    byPerson.set(userId, [...attemptsOf(learning, contentId, userId), attempt]),
  );
  return attempt;
}

export function pointsIn(levels: PlayedLevel[]): number {
  return sum(levels.flatMap(({ answers }) => answers.map(answer => answer.collectedTotalPoints ?? 0)));
}

export function secondsIn(levels: PlayedLevel[]): number {
  return sum(levels.flatMap(({ answers }) => answers.map(({ duration }) => duration)));
}

/** In percent; where nothing can be earned, finishing is everything. */
export const ratingOf = (points: number, total: number) => (total ? Math.round((100 * points) / total) : 100);

export const badgeOf = (rating: number): Badge => BADGES.find(([least]) => rating >= least)?.[1] ?? 'NOTHING';

export function successOf({ isTest, minimumRequiredPoints }: Content, points: number): PlaySuccess {
  return !isTest ? 'FINISHED' : points >= (minimumRequiredPoints ?? 0) ? 'PASSED' : 'FAILED';
}

export function standingOf(learning: Learning, content: Content, userId: number): Standing {
  const attempts = attemptsOf(learning, content.appId, userId);
  const finished = attempts.filter(attempt => attempt.finishedAt);
  const last = attempts.at(-1);
  const open = last && !last.finishedAt && last.levels.length ? last : undefined;
  const [best] = [...finished].sort((a, b) => pointsIn(b.levels) - pointsIn(a.levels));
  const points = best ? pointsIn(best.levels) : 0;
  const limit = content.isRepetitionAllowed ? (content.maxRepetitions ?? Infinity) : 0;
  const left = Math.max(limit - Math.max(finished.length - 1, 0), 0);
  return {
    playStatus: open ? 'CONTINUE' : !best ? 'START' : left ? 'REPEAT' : 'DONE',
    progress: best ? 1 : open ? Math.min(open.levels.length / content.levels.length, 1) : 0,
    playCount: finished.length,
    availableRepetitions: left === Infinity ? -1 : left,
    open,
    best,
    playSuccess: best && successOf(content, points),
    points,
  };
}

export function isLocked(learning: Learning, { unlockCondition }: Content, userId: number): boolean {
  const key = unlockCondition && learning.contents.get(unlockCondition.learningContentId);
  if (!key) {
    return false;
  }
  const { best, points, playSuccess } = standingOf(learning, key, userId);
  return !{
    COMPLETED_PROGRESS: !!best,
    COMPLETED_POINTS: !!best && points >= (unlockCondition.minPoints ?? 0),
    TEST_PASSED: playSuccess === 'PASSED',
  }[unlockCondition.type];
}

/** All contents of a section or a module in their order, published or not. */
export function linkedContents(learning: Learning, holder: Module | Section): Content[] {
  const hasSections = 'sections' in holder && holder.sections.length > 0;
  const ids = hasSections ? holder.sections.flatMap(section => section.contentIds) : holder.contentIds;
  return ids.flatMap(id => learning.contents.get(id) ?? []);
}

/** What learners see of them. */
export function publishedContents(learning: Learning, holder: Module | Section): Content[] {
  return linkedContents(learning, holder).filter(isPublished);
}

/** What learners have to do of them: bonus contents don't count. */
export function requiredContents(learning: Learning, holder: Module | Section): Content[] {
  return publishedContents(learning, holder).filter(content => !content.isBonusContent);
}

/** How far a person is in a module or a section, from 0 to 1. */
export function progressIn(learning: Learning, holder: Module | Section, userId: number): number {
  const parts = requiredContents(learning, holder).map(one => standingOf(learning, one, userId).progress);
  return parts.length ? sum(parts) / parts.length : 0;
}

/** Its last day is over and something in it is still to do. */
export function isBehindSchedule(learning: Learning, section: Section, userId: number): boolean {
  return (
    !!section.endDate &&
    section.endDate < new Date().toISOString().slice(0, 10) &&
    requiredContents(learning, section).some(one => standingOf(learning, one, userId).progress < 1)
  );
}

/** The best result as lists show it; nothing before the first attempt is finished. */
export function scoreOf(content: Content, { best, points, playSuccess }: Standing) {
  const ratingRounded = ratingOf(points, totalPointsOf(content));
  return best && { ratingRounded, badge: badgeOf(ratingRounded), playSuccess };
}
