import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import { MediaDTO } from '@app/api/model/media-dto';
import { MessageType } from '@app/api/model/message-dto';
import { ChatMessage, timeOf } from '../../state';
import { WindowedRow } from './row-window';

export interface ConversationRow extends WindowedRow {
  /** A day stands above its first message. */
  kind: 'day' | 'message' | 'roleplay' | 'system';
  message: ChatMessage;
}

/** In pixels, with one line of text. They decide how many rows the first picture holds. */
const HEIGHTS = { notice: 44, message: 86, quote: 48, picture: 188, file: 24, poll: 82, answer: 48 };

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

/** The list is put together anew for every message that arrives, so each is looked at only once. */
const known = new WeakMap<ChatMessage, { row: ConversationRow; day: string }>();

/** A row for each message that shows, and one for each local day. */
export function conversationRows(messages: readonly ChatMessage[]): ConversationRow[] {
  const rows: ConversationRow[] = [];
  let lastDay: string | undefined;
  for (const message of messages) {
    const kind = KINDS[message.messageType];
    if (kind) {
      const { row, day } = known.get(message) ?? lookAt(message, kind);
      if (day !== lastDay) {
        rows.push({ key: `day of ${row.key}`, kind: 'day', message, guessedHeight: HEIGHTS.notice });
      }
      rows.push(row);
      lastDay = day;
    }
  }
  return rows;
}

function lookAt(message: ChatMessage, kind: ConversationRow['kind']) {
  // An own message keeps its key when its echo comes, and so its row: no picture loads twice, no sound stops.
  const key = message.clientUuid || message.messageId;
  const guessedHeight = kind === 'system' ? HEIGHTS.notice : guessHeight(message);
  const found = { row: { key, kind, message, guessedHeight }, day: new Date(timeOf(message)).toDateString() };
  known.set(message, found);
  return found;
}

function guessHeight(message: ChatMessage): number {
  const { deleted, repliedMessage, attachedMedia, attachedApp } = message as Partial<ChannelMessageDTO>;
  const parts = [
    repliedMessage ? HEIGHTS.quote : 0,
    attachedApp ? HEIGHTS.poll + HEIGHTS.answer * (attachedApp.item?.options?.length ?? 0) : 0,
    ...(attachedMedia ?? []).map(
      ({ mime = '' }) => HEIGHTS[/^(image|video)/.test(mime) ? 'picture' : 'file'],
    ),
  ];
  return deleted ? HEIGHTS.message : parts.reduce((sum, part) => sum + part, HEIGHTS.message);
}

/** The lists of attachments in a row, from top to bottom. */
export function attachmentsShown({ kind, message }: ConversationRow): MediaDTO[][] {
  const { deleted, repliedMessage, attachedMedia, attachedApp } = message as Partial<ChannelMessageDTO>;
  const quoted = repliedMessage?.deleted ? undefined : repliedMessage?.attachedMedia;
  return kind === 'day' || deleted
    ? []
    : [quoted ?? [], attachedMedia ?? [], attachedApp?.attachedMedia ?? []];
}

/** Every history begins with the channel's creation. */
export function reachesBeginning(messages: readonly ChatMessage[]): boolean {
  return messages.some(({ messageType }) => messageType === 'SYSTEM_CREATE');
}
