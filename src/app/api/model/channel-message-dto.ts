import { MessageDTO } from './message-dto';
import { UserProfileDTO } from './user-profile-dto';

/** A message that a chat channel keeps. */
export interface ChannelMessageDTO extends MessageDTO {
  messageId: number;
  channelId: number;
  message: string;
  timestamp: string;
  user: UserProfileDTO;
  repliedMessage?: ChannelMessageDTO;
}
