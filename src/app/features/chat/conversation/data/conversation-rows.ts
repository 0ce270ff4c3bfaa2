import { MessageType } from '@app/api/model/message-dto';
import { parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';
import { ChatMessage } from '../../state';

export interface ConversationRow {
  /** An own message keeps it when its echo comes, and so its row: no picture loads twice, no sound stops. */
  key: ChatMessage['messageId'];
  message: ChatMessage;
  kind: 'message' | 'roleplay' | 'system';
  /** It is the first of its local day. */
  startsDay: boolean;
}

/** Rows that are drawn, and taken away again, together. */
export interface RowBlock {
  key: ChatMessage['messageId'];
  rows: ConversationRow[];
}

const BLOCK_SIZE = 6;

const KINDS: Partial<Record<MessageType, ConversationRow['kind']>> = {
  CHAT: 'message',
  MESSAGE_DELETED: 'message',
  SYSTEM_LEAVE: 'system',
  SYSTEM_JOIN: 'system',
  SYSTEM_CREATE: 'system',
  SYSTEM_NEW_CHANNEL_OWNER: 'system',
  SYSTEM_NEW_CHANNEL_ADMIN: 'system',
  SYSTEM_VIDEO_RECORDING_URL: 'system',
  ROLEPLAY_INFORMATION_MESSAGE: 'roleplay',
  ROLEPLAY_SCENARIO_MESSAGE: 'roleplay',
  ROLEPLAY_EVALUATION_MESSAGE: 'roleplay',
  ROLEPLAY_ERROR_MESSAGE: 'roleplay',
  ROLEPLAY_SESSION_END: 'system',
};

/** The blocks are made anew for every message that arrives, so each day is worked out only once. */
const days = new WeakMap<ChatMessage, string>();

/** A row for each message that shows. Blocks begin where they did `before`, whatever came above or below. */
export function rowBlocks(messages: readonly ChatMessage[], before: readonly RowBlock[] = []): RowBlock[] {
  const beginnings = new Set(before.map(({ key }) => key));
  const blocks: RowBlock[] = [];
  let lastDay: string | undefined;
  for (const message of messages) {
    const kind = KINDS[message.messageType];
    if (kind) {
      const day = dayOf(message);
      const key = message.clientUuid || message.messageId;
      const row = { key, message, kind, startsDay: day !== lastDay };
      const block = blocks.at(-1);
      if (block && block.rows.length < BLOCK_SIZE && !beginnings.has(key)) {
        block.rows.push(row);
      } else {
        blocks.push({ key, rows: [row] });
      }
      lastDay = day;
    }
  }
  return blocks;
}

function dayOf(message: ChatMessage): string {
  let day = days.get(message);
  if (!day) {
    day = parseUtcTimestamp(message.timestamp).toDateString();
    days.set(message, day);
  }
  return day;
}

/** Every history begins with the channel's creation. */
export function reachesBeginning(messages: readonly ChatMessage[]): boolean {
  return messages.some(({ messageType }) => messageType === 'SYSTEM_CREATE');
}
