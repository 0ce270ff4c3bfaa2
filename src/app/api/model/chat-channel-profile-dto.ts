import { ChatChannelDTO } from './chat-channel-dto';
import { TeamProfileDTO } from './team-profile-dto';
import { UserProfileDTO } from './user-profile-dto';

export interface ChatChannelProfileDTO {
  channel: ChatChannelDTO;
  users: UserProfileDTO[];
  teams: TeamProfileDTO[];
  administratorIds: number[];
  userCount: number;
  /** False while no other member has ever signed in. */
  hasActiveMembers: boolean;
  mediaCount: number;
}
