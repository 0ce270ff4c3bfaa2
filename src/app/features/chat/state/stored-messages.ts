import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import { insertInOrder } from './message-order';

/**
 * Oldest first, each `messageId` once. A plain list, as copying a table of thousands for every message
 * that arrives would cost many times as much.
 */
export type StoredMessages = readonly ChannelMessageDTO[];

export const holds = (stored: StoredMessages, { messageId }: ChannelMessageDTO): boolean =>
  stored.some(one => one.messageId === messageId);

/** A message that is known keeps the fields that the new one lacks. */
export function upsert(stored: StoredMessages, messages: readonly ChannelMessageDTO[]): StoredMessages {
  const all = [...stored];
  for (const message of messages) {
    const place = all.findLastIndex(({ messageId }) => messageId === message.messageId);
    insertInOrder(all, place < 0 ? message : { ...all.splice(place, 1)[0], ...message });
  }
  return all;
}

/** Changes nothing when the message isn't there. */
export const update = (stored: StoredMessages, message: ChannelMessageDTO): StoredMessages =>
  holds(stored, message) ? upsert(stored, [message]) : stored;
