import { ChannelMessageDTO } from './channel-message-dto';
import { EnumValue, enumOf } from './enum-of';
import { MediaDTO } from './media-dto';
import { TeamSummaryDTO } from './team-summary-dto';

export interface ChatChannelDTO {
  channelId: number;
  channelName?: string;
  /** The title that its editors gave a group or team chat. */
  title?: string;
  channelType?: ChannelType;
  logo?: MediaDTO;
  avatars?: { name: string; avatar?: MediaDTO; isOutOfOffice?: boolean }[];
  lastMessage?: ChannelMessageDTO;
  read?: boolean;
  muted?: boolean;
  allowedToEdit?: boolean;
  allowedToLeave?: boolean;
  allowedToWrite?: boolean;
  /** Only in the list of managed team chats. */
  teams?: TeamSummaryDTO[];
}

export type ChannelType = EnumValue<typeof ChatChannelDTO.ChannelTypeEnum>;

export const ChatChannelDTO = {
  ChannelTypeEnum: enumOf('NEWS', 'FEEDBACK', 'CHAT_P2P', 'CHAT_GROUP', 'CHAT_SELF', 'ROLEPLAY_CHAT'),
};
