import { MediaDTO } from './media-dto';
import { MessageType } from './message-dto';
import { SharedTarget } from './shared-target';
import { UserProfileDTO } from './user-profile-dto';

export interface NewsDTO {
  messageId: number;
  messageType: MessageType;
  title: string;
  /** HTML. */
  message: string;
  tags: string[];
  icon?: MediaDTO;
  attachedMedia: MediaDTO[];
  target: SharedTarget;
  user: UserProfileDTO;
  timestamp: string;
  scheduleTimestamp?: string;
  pinned: boolean;
  /** The day on which a time-limited pin ends. */
  pinnedDate?: string;
  markAsReadEnabled: boolean;
  markedAsRead: boolean;
  readCount: number;
  unreadCount: number;
  likesCount: number;
  /** Present exactly while the signed-in user likes the post. */
  userLikeTimestamp?: Date | string;
  commentsCount: number;
  commentsDisabled: boolean;
  followingComments: boolean;
  deletedOn?: string;
  deletedBy?: UserProfileDTO;
  /** When it is removed for good. */
  deletedFinal?: string;
}
