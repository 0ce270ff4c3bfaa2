import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import { insertInOrder } from './message-order';

type Messages = readonly ChannelMessageDTO[];

/**
 * By channel id, oldest first, each `messageId` once. Plain lists, as copying a table of thousands for every
 * message that arrives would cost many times as much; and no channel pays for the length of another.
 */
export type StoredMessages = Readonly<Partial<Record<number, Messages>>>;

const NONE: Messages = [];

export const ofChannel = (stored: StoredMessages, channelId: number | null): Messages =>
  (channelId !== null && stored[channelId]) || NONE;

export const changeChannel = (
  stored: StoredMessages,
  channelId: number,
  change: (messages: Messages) => Messages,
): StoredMessages => ({ ...stored, [channelId]: change(ofChannel(stored, channelId)) });

export const holds = (stored: StoredMessages, { channelId, messageId }: ChannelMessageDTO): boolean =>
  ofChannel(stored, channelId).some(one => one.messageId === messageId);

/** A message that is known keeps the fields that the new one lacks. */
export function upsert(stored: StoredMessages, messages: Messages): StoredMessages {
  return [...new Set(messages.map(({ channelId }) => channelId))].reduce((all, channelId) => {
    const arriving = messages.filter(message => message.channelId === channelId);
    return changeChannel(all, channelId, known => merge(known, arriving));
  }, stored);
}

/** Changes nothing when the message isn't there. */
export const update = (stored: StoredMessages, message: ChannelMessageDTO): StoredMessages =>
  holds(stored, message) ? upsert(stored, [message]) : stored;

function merge(stored: Messages, messages: Messages): Messages {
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
