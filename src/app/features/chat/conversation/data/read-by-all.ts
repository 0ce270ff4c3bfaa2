import { ChatChannelProfileDTO } from '@app/api/model/chat-channel-profile-dto';
import { MessageDTO } from '@app/api/model/message-dto';
import { parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';

export const changesMembers = ({ messageType }: Pick<MessageDTO, 'messageType'>): boolean =>
  messageType === 'SYSTEM_JOIN' || messageType === 'SYSTEM_LEAVE';

/**
 * The time up to which every member has read, in milliseconds; nothing while the mark of one is missing.
 * `history` holds the read marks and the changes of members, in the order of time.
 */
export function readByAllUntil(
  history: readonly Pick<MessageDTO, 'messageType' | 'timestamp' | 'user'>[],
  { userCount, users }: Pick<ChatChannelProfileDTO, 'userCount' | 'users'>,
): number | undefined {
  const marks = new Map<number | undefined, string>();
  const named = new Set<number | undefined>(users.map(({ userId }) => userId));
  const gone = new Set<number | undefined>();
  const added = new Set<number | undefined>();
  for (const { messageType, user, timestamp = '' } of history) {
    if (messageType === 'SYSTEM_LEAVE') {
      marks.delete(user?.userId);
      gone.add(user?.userId);
      added.delete(user?.userId);
    } else if (messageType === 'SYSTEM_JOIN') {
      gone.delete(user?.userId);
      if (!named.has(user?.userId)) {
        added.add(user?.userId);
      }
    } else if (messageType === 'SYSTEM_READ') {
      marks.set(user?.userId, timestamp);
      gone.delete(user?.userId);
    }
  }
  // The profile still counts those who have left since it was loaded, and not yet those who have joined.
  const there = users.filter(({ userId }) => !gone.has(userId));
  const members = userCount - (users.length - there.length) + added.size;
  return marks.size && marks.size === members && there.every(({ userId }) => marks.has(userId))
    ? Math.min(...[...marks.values()].map(timestamp => parseUtcTimestamp(timestamp).getTime()))
    : undefined;
}
