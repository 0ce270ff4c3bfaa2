import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';

/** The answer with its quote deleted, if it quotes the deleted message; else the same answer. */
export function withoutQuoteOf(deleted: ChannelMessageDTO, answer: ChannelMessageDTO): ChannelMessageDTO {
  const quoted = answer.repliedMessage;
  return quoted && quoted.messageId === deleted.messageId
    ? { ...answer, repliedMessage: { ...quoted, deleted: true, deletedBy: deleted.deletedBy } }
    : answer;
}
