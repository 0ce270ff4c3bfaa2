import type { Call } from '../../core/call';
import type { Query } from '../../core/query';
import { sum } from '../learning/contents';
import type { Content, Learning } from '../learning/model';
import { attemptsOf } from '../learning/progress';
import { reportedPeople } from './audience';

/** As the client shows it: halves go up as the digits read. */
export const toPercent = (rate: number) => Math.round(Number((rate * 100).toPrecision(15)));

export const percentOf = (rate?: number) => (rate === undefined ? rate : toPercent(rate));

/** Nothing where there is nothing to average. */
export const averageOf = (numbers: number[]) => (numbers.length ? sum(numbers) / numbers.length : undefined);

/** From 0 to 1. */
export function shareOf<Item>(items: Item[], counts: (item: Item) => boolean): number {
  return averageOf(items.map(item => Number(counts(item)))) ?? 0;
}

export function hasCompleted(learning: Learning, { appId }: Content, userId: number): boolean {
  return attemptsOf(learning, appId, userId).some(({ finishedAt }) => finishedAt);
}

/** Those of some learners whom the caller asks about, and may. */
export function reportedAmong(call: Call): (learners: Set<number>) => number[] {
  const reported = reportedPeople(call);
  return learners => [...learners].filter(userId => reported.has(userId));
}

/** Whether a rate, as the percentage that is shown, passes the query's `…FilterType` and `…FilterValue`. */
export function passes(query: Query, filter: string, rate: number | undefined): boolean {
  const type = query.text(`${filter}FilterType`);
  const value = query.number(`${filter}FilterValue`);
  if (value === undefined || type === 'ALL') {
    return true;
  }
  const wanted = { LESS_THAN: -1, EQUAL_TO: 0, GREATER_THAN: 1 }[type];
  return rate !== undefined && Math.sign(toPercent(rate) - value) === wanted;
}
