import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import { ChatMessage } from '@app/core/chat/pending-chat-message';

/** The answer with its quote deleted, if it quotes the deleted message; else the same answer. */
export function withoutQuoteOf<Answer extends ChatMessage>(
  deleted: ChannelMessageDTO,
  answer: Answer,
): Answer {
  const quoted = answer.repliedMessage;
  return quoted && quoted.messageId === deleted.messageId
    ? { ...answer, repliedMessage: { ...quoted, deleted: true, deletedBy: deleted.deletedBy } }
    : answer;
}
