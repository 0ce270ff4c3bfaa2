/*
 * Keeps, per company and person, the set of markers that are unread, and tells people live when it
 * changes. Other areas call markUnread; a marker is cleared through markRead, also when a client
 * sends the matching READ message. A greeting repeats what is still unread.
 */
import type { Area } from '../core/area';
import { stateOf, type Company } from '../core/company';

/** The areas of the menu that show a dot while something in them is unread. */
const MARKERS = ['NEWS', 'CHAT', 'QUIZZES', 'VIDEO_REVIEW', 'STREAMS', 'LEARNERS_TAB'] as const;
export type Marker = (typeof MARKERS)[number];

const unreadByPerson = stateOf(() => new Map<number, Set<Marker>>());

/** What somebody has not seen yet; at first some of everything. */
function unreadOf(company: Company, userId: number): Set<Marker> {
  const people = unreadByPerson(company);
  const unread = people.get(userId) ?? new Set<Marker>(['NEWS', 'CHAT', 'STREAMS']);
  // Storing the set matters: callers add to and delete from the returned object, and a fresh
  // default would be lost.
  people.set(userId, unread);
  return unread;
}

export function markUnread(company: Company, userIds: Iterable<number>, marker: Marker): void {
  // The iterable is used twice below, and a generator would be empty the second time.
  const people = [...userIds];
  people.forEach(userId => unreadOf(company, userId).add(marker));
  company.live.send(people, { messageType: `${marker}_UNREAD` });
}

export function markRead(company: Company, userId: number, marker: Marker): void {
  unreadOf(company, userId).delete(marker);
  company.live.send(userId, { messageType: `${marker}_READ` });
}

export const unread: Area = {
  routes: [],
  greet: (company, { userId }) =>
    [...unreadOf(company, userId)].map(marker => ({ messageType: `${marker}_UNREAD` })),
  hear: Object.fromEntries(
    MARKERS.map(marker => [`${marker}_READ`, (company, { userId }) => markRead(company, userId, marker)]),
  ),
};
