import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import { EnumValue, enumOf } from '@app/api/model/enum-of';
import { MessageDTO } from '@app/api/model/message-dto';

/** A message as the client sends it; the server's echo repeats its `clientUuid`. */
export interface ChatFrame extends MessageDTO {
  channelId: number;
  clientUuid: string;
}

export const PendingMessageStatus = enumOf('PENDING', 'FAILED');
export type PendingMessageStatus = EnumValue<typeof PendingMessageStatus>;

/** An own message that the server has not echoed yet. */
export interface PendingChatMessage extends Omit<ChannelMessageDTO, 'messageId'> {
  /** Its `clientUuid`. */
  messageId: string;
  clientUuid: string;
  status: PendingMessageStatus;
}

/** What a conversation shows. */
export type ChatMessage = ChannelMessageDTO | PendingChatMessage;

export const isPending = (message: ChatMessage): message is PendingChatMessage =>
  typeof message.messageId === 'string';
