/*
 * Replays short histories of reading, leaving and joining through `readByAllUntil` and compares
 * the result with the minute of one event. The table gives the members named by the profile, the
 * events in order, and the expected minute, or undefined while somebody's mark is missing.
 */
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { readByAllUntil } from './read-by-all';

const TYPES = { read: 'SYSTEM_READ', left: 'SYSTEM_LEAVE', joined: 'SYSTEM_JOIN' } as const;

describe('readByAllUntil', () => {
  // Each event is "user did", one a minute from 10:00 on.
  it.each<[string, number[], string, number | undefined]>([
    ['a mark is missing', [1, 2], '1 read', undefined],
    ['the earliest of the latest marks counts', [1, 2], '2 read, 1 read, 2 read', 1],
    ['who has left holds nobody back', [1, 2], '3 read, 3 left, 1 read, 2 read', 2],
    ['who has left stands in for nobody', [1, 2], '3 read, 3 left, 1 read', undefined],
    ['the profile still names who has just left', [1, 2, 3], '1 read, 2 read, 3 left', 0],
    ['who has joined since stands in for nobody', [1, 2], '3 joined, 1 read, 3 read', undefined],
    ['who has joined since has to read, too', [1, 2], '3 joined, 1 read, 2 read, 3 read', 1],
    ['who came back has to read again', [1, 2], '2 read, 2 left, 2 joined, 1 read', undefined],
  ])('%s', (_, members, events, minute) => {
    // The position of an event is its minute, so "2 read, 1 read, 2 read" puts the marks at 1 and
    // 2, and the earlier one, 1, counts. The single digit leaves room for ten events.
    const history = events.split(', ').map((event, index) => {
      const [userId, did] = event.split(' ') as [string, keyof typeof TYPES];
      return {
        messageType: TYPES[did],
        user: { userId: Number(userId) },
        timestamp: `2026-03-02T10:0${index}:00`,
      };
    });
    const users = members.map(userId => ({ userId }) as UserProfileDTO);

    // Months count from zero in `Date.UTC`, so 2 is March. The timestamps carry no zone and have
    // to be taken as UTC.
    expect(readByAllUntil(history, { users, userCount: users.length })).toBe(
      minute === undefined ? undefined : Date.UTC(2026, 2, 2, 10, minute),
    );
  });
});
