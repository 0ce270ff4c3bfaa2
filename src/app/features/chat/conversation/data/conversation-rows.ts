import { MessageType } from '@app/api/model/message-dto';
import { parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';
import { ChatMessage } from '../../state';

export interface ConversationRow {
  key: string | number;
  kind: 'day' | 'message' | 'roleplay' | 'system';
  /** For a day, its first message. */
  message: ChatMessage;
}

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

/** The rows are made anew for every message that arrives; those of known messages stay the same objects. */
const known = new WeakMap<ChatMessage, { row: ConversationRow; day: ConversationRow }>();

/** A row for each message that shows, and one before the first of each local day. */
export function conversationRows(messages: readonly ChatMessage[]): ConversationRow[] {
  const rows: ConversationRow[] = [];
  const days = new Set<ConversationRow['key']>();
  for (const message of messages) {
    const kind = KINDS[message.messageType];
    if (kind) {
      const { row, day } = known.get(message) ?? remember(message, kind);
      if (!days.has(day.key)) {
        days.add(day.key);
        rows.push(day);
      }
      rows.push(row);
    }
  }
  return rows;
}

function remember(message: ChatMessage, kind: ConversationRow['kind']) {
  const day: ConversationRow = {
    key: parseUtcTimestamp(message.timestamp).toDateString(),
    kind: 'day',
    message,
  };
  const rows = { row: { key: message.messageId, kind, message }, day };
  known.set(message, rows);
  return rows;
}

/** Every history begins with the channel's creation. */
export function reachesBeginning(messages: readonly ChatMessage[]): boolean {
  return messages.some(({ messageType }) => messageType === 'SYSTEM_CREATE');
}
