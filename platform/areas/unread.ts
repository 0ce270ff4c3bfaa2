import type { Area } from '../core/area';
import { stateOf, type Company } from '../core/company';

/** The areas of the menu that show a dot while something in them is unread. */
const MARKERS = ['NEWS', 'CHAT', 'QUIZZES', 'VIDEO_REVIEW', 'STREAMS', 'LEARNERS_TAB'] as const;
export type Marker = (typeof MARKERS)[number];

const unreadOf = stateOf(() => new Map<number, Set<Marker>>());

export function markUnread(company: Company, userIds: Iterable<number>, marker: Marker): void {
  const people = [...userIds];
  const unread = unreadOf(company);
  people.forEach(userId => unread.set(userId, (unread.get(userId) ?? new Set()).add(marker)));
  company.live.send(people, { messageType: `${marker}_UNREAD` });
}

export function markRead(company: Company, userId: number, marker: Marker): void {
  unreadOf(company).get(userId)?.delete(marker);
  company.live.send(userId, { messageType: `${marker}_READ` });
}

export const unread: Area = {
  routes: [],
  greet: (company, { userId }) =>
    [...(unreadOf(company).get(userId) ?? [])].map(marker => ({ messageType: `${marker}_UNREAD` })),
  hear: Object.fromEntries(
    MARKERS.map(marker => [`${marker}_READ`, (company, { userId }) => markRead(company, userId, marker)]),
  ),
};
