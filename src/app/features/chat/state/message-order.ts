import { ChatMessage } from '@app/core/chat/pending-chat-message';
import { parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';

/** A page of messages is compared with all that are kept; reading each time once keeps that cheap. */
const times = new WeakMap<ChatMessage, number>();

/** In milliseconds; 0 without a message or a readable time. */
export function timeOf(message: ChatMessage | undefined): number {
  if (!message) {
    return 0;
  }
  let time = times.get(message);
  if (time === undefined) {
    time = parseUtcTimestamp(message.timestamp).getTime() || 0;
    times.set(message, time);
  }
  return time;
}

/** Messages of the same moment stand in the order in which the server numbered them. */
export const oldestFirst = (one: ChatMessage, other: ChatMessage): number =>
  timeOf(one) - timeOf(other) || Number(one.messageId) - Number(other.messageId) || 0;

/** It halves the list: a page of an old conversation belongs before thousands of other messages. */
export function insertInOrder<Message extends ChatMessage>(messages: Message[], message: Message): void {
  let [from, to] = [0, messages.length];
  while (from < to) {
    const middle = (from + to) >> 1;
    [from, to] = oldestFirst(messages[middle] as Message, message) <= 0 ? [middle + 1, to] : [from, middle];
  }
  messages.splice(from, 0, message);
}

export const isReadMark = ({ messageType }: ChatMessage): boolean => messageType === 'SYSTEM_READ';
