/*
 * Reports how long ago people were last active or last completed a quiz, as counts by age, as
 * paged lists and as exports, and offers a search for quizzes. Each of these reports takes its
 * people from `reportedPeople`, which also checks the caller's rights, and then gets one time per
 * person from `lastActivities` or `lastCompletions`. `countByAge` spreads these times over
 * buckets, while `usersWithin` filters and orders them for lists and exports. Somebody who never
 * did anything is absent from the map of times.
 */
import { reportingOperations } from '../../../src/app/api/reporting/reporting.operations';
import { answer } from '../../core/area';
import type { Call } from '../../core/call';
import { timeAgo, type Company } from '../../core/company';
import { matches } from '../../core/query';
import { refuse } from '../../core/refusal';
import { statusOf } from '../learning/library/records';
import { addPerson } from '../users/accounts';
import { ACTIVITIES } from './activities';
import { isTeamManager, offeredTeams, reportedPeople } from './audience';
import { exportFile } from './export-file';
import { lastCompletions, playedQuizzes } from './quiz-history';

/** By person, for those who ever did: when they last did something, in milliseconds. */
type LastTimes = Map<number, number>;

export const byAgeRoutes = answer(reportingOperations, {
  getUserActivityCountByBucketUsingGET: call => activityCounts(call, reportedPeople(call)),
  getUserActivitiesByDateUsingGET: call => ({
    results: call.query
      .page(activeUsers(call))
      .map(({ time, ...user }) => ({ ...user, lastActivityDateTime: time })),
  }),
  exportUserActivitiesUsingGET: call => exportUsers(call, 'Last activity', activeUsers(call)),
  exportUserActivitiesByTeamUsingGET: call => {
    const { company, query } = call;
    const people = reportedPeople(call);
    const [teamId, userId] = [query.number('teamId'), query.number('userId')];
    // Undefined if neither is asked for, which keeps every offered team. Teams are compared by
    // identity further down.
    const asked = teamId ? company.teamTree(teamId) : userId ? company.teamsOf(userId) : undefined;
    // The company's setting takes the place of the query's `excludeSmallTeams`; only if it is
    // undefined does that flag apply.
    const rows = offeredTeams(call, isTeamManager(call), company.enterprise.restrictedReporting)
      .filter(team => asked?.includes(team) ?? true)
      .map(team => {
        // A team can have members outside the report, who must not count. Somebody in two teams
        // counts in both rows.
        const members = [...company.audience([team.teamId])].filter(member => people.has(member));
        const { usersCount, buckets, usersWithNoActivityCount } = activityCounts(call, new Set(members));
        return [team.name, usersCount, ...buckets, usersWithNoActivityCount];
      });
    // `countByAge` gives one count more than there are bounds, so the columns line up only if
    // `bucketNames` has one name more than `buckets` has bounds.
    return exportFile(call, [['Team', 'Users', ...query.joined('bucketNames'), 'Never logged in'], ...rows]);
  },

  getQuizPlayCountByBucketUsingGET: call => {
    const people = reportedPeople(call);
    // `usersCount` includes people who never completed a quiz, so it can exceed the sum of the
    // buckets.
    return { buckets: countByAge(call, lastCompletions(call, people)), usersCount: people.size };
  },
  getQuizPlaysByDateUsingGET: call => ({
    results: call.query.page(players(call)).map(({ time, ...user }) => ({ ...user, lastPlayDateTime: time })),
  }),
  exportQuizPlaysUsingGET: call => exportUsers(call, 'Last completion', players(call)),
  searchSimpleUsingGET: call => {
    const { company, query, needs } = call;
    needs('manage:reports', 'manage:reports_teams');
    // Without any status in the query, quizzes of every status are found.
    const states = query.joined('status');
    const found = playedQuizzes(company)
      .filter(quiz => !states.length || states.includes(statusOf(quiz)))
      .filter(({ title }) => matches(query.text('titleFilter'), title));
    return query.page(found).map(({ appId, title }) => ({ id: appId, title }));
  },
});

/** For tests: somebody new joins a team, and has done nothing since but sign in, if that. */
export function hire(
  company: Company,
  { name, team, hoursSinceSignIn }: { name: string; team: string; hoursSinceSignIn?: number },
): void {
  // The areas make up their past when first asked, of those who are there then.
  Object.values(ACTIVITIES).forEach(of => of(company));
  const { userId } = addPerson(company, { screenName: name }, hoursSinceSignIn === undefined);
  company.teamCalled(team).memberIds.add(userId);
  // Without a sign-in no time is stored, so the person counts among the users with no activity.
  if (hoursSinceSignIn !== undefined) {
    company.signIns.latest.set(userId, Date.parse(timeAgo(hoursSinceSignIn)));
  }
}

/**
 * Merges the latest sign-ins with the activities of all kinds and keeps the greatest time per
 * person.
 */
function lastActivities({ company }: Call, people: Set<number>): LastTimes {
  const signIns = [...company.signIns.latest].map(([userId, time]) => ({ userId, time }));
  const times: LastTimes = new Map();
  for (const { userId, time } of [...signIns, ...Object.values(ACTIVITIES).flatMap(of => of(company))]) {
    // A time in the future would win the maximum and hide the real last activity.
    if (people.has(userId) && time <= Date.now()) {
      times.set(userId, Math.max(times.get(userId) ?? 0, time));
    }
  }
  return times;
}

/**
 * `times` holds nobody outside `people`, so the last difference cannot go below 0.
 */
function activityCounts(call: Call, people: Set<number>) {
  const times = lastActivities(call, people);
  return {
    buckets: countByAge(call, times),
    usersCount: people.size,
    usersWithNoActivityCount: people.size - times.size,
  };
}

/** One count more than the query has bounds, the newest first. A time on a bound belongs to the newer side. */
function countByAge({ query }: Call, times: LastTimes): number[] {
  // Bounds arrive in epoch seconds and must run from newest to oldest, as each one closes the
  // bucket after it. With 300,200 a time of 250000 ms falls between 200000 and 300000 and gives
  // [0, 1, 0]. A bound that is no number, or 0, is refused.
  const bounds = query.joined('buckets').map(seconds => 1000 * Number(seconds) || refuse(400));
  return [...bounds, -Infinity].map(
    (start, index) =>
      [...times.values()].filter(time => time >= start && time < (bounds[index - 1] ?? Infinity)).length,
  );
}

function activeUsers(call: Call) {
  const people = reportedPeople(call);
  // Passes all people, so that those without any activity can appear in the list.
  return usersWithin(call, people, lastActivities(call, people));
}

function players(call: Call) {
  const times = lastCompletions(call, reportedPeople(call));
  // Passes only the keys of `times`, so people without a completed quiz are not listed, unlike in
  // `activeUsers`.
  return usersWithin(call, times.keys(), times);
}

/** Those whose time lies in the query's period, the latest first. Without a period, those without a time lead. */
function usersWithin({ company, query }: Call, people: Iterable<number>, times: LastTimes) {
  // An empty text leaves that end open, whereas a date that cannot be parsed is refused. Both ends
  // are inclusive.
  const [since, to] = ['since', 'to'].map(key =>
    query.text(key) ? Date.parse(query.text(key)) || refuse(400) : undefined,
  );
  const isWithin = (time?: number) =>
    time === undefined ? !since && !to : time >= (since ?? 0) && time <= (to ?? Infinity);
  // Missing times rank highest and so come first; two of them tie and are ordered by name.
  const rank = (userId: number) => times.get(userId) ?? Number.MAX_SAFE_INTEGER;
  return [...people]
    .filter(userId => isWithin(times.get(userId)))
    .map(userId => ({ userId, screenName: company.person(userId).screenName }))
    .sort((a, b) => rank(b.userId) - rank(a.userId) || a.screenName.localeCompare(b.screenName))
    .map(user => ({
      ...user,
      time: times.has(user.userId) ? new Date(rank(user.userId)).toISOString() : undefined,
    }));
}

function exportUsers(call: Call, column: string, users: { screenName: string; time?: string }[]) {
  return exportFile(call, [['User', column], ...users.map(({ screenName, time }) => [screenName, time])]);
}
