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
  const arriving = new Map(messages.map(message => [message.messageId, message]));
  const all: ChannelMessageDTO[] = [];
  for (const known of stored) {
    const message = arriving.get(known.messageId);
    if (message) {
      arriving.set(known.messageId, { ...known, ...message });
    } else {
      all.push(known);
    }
  }
  arriving.forEach(message => insertInOrder(all, message));
  return all;
}

/** Changes nothing when the message isn't there. */
export const update = (stored: StoredMessages, message: ChannelMessageDTO): StoredMessages =>
  holds(stored, message) ? upsert(stored, [message]) : stored;
