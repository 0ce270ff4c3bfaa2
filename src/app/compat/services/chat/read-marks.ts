import { ChannelHolder, ReadMarks, StoredMessage } from './channel-holder';

/** More than any channel has, so that nothing counts as read by all before the members are known. */
const UNKNOWN_USER_COUNT = 1_000_000;

export function readMarksOf(holder: ChannelHolder): ReadMarks {
  return (holder.readMarks ??= {
    channelId: holder.channel.channelId,
    highest: 0,
    userMarks: new Map(),
    userCount: holder.details?.userCount ?? UNKNOWN_USER_COUNT,
  });
}

export function enterReadMark({ userMarks }: ReadMarks, message: StoredMessage): void {
  const { messageType, user, unixTimestamp } = message;
  if (messageType === 'SYSTEM_READ' && user) {
    userMarks.set(user.userId, Math.max(userMarks.get(user.userId) ?? 0, unixTimestamp));
  }
}

/** Moves `highest` up to where all members have read; true when it moved. */
export function raiseHighest(marks: ReadMarks): boolean {
  const before = marks.highest;
  const latestFirst = [...marks.userMarks.values()].sort((a, b) => b - a);
  marks.highest = Math.max(before, latestFirst[marks.userCount - 1] ?? 0);
  return marks.highest !== before;
}
