import { MediaDTO } from './media-dto';
import { UserProfileDTO } from './user-profile-dto';

export interface StreamPostDTO {
  id: number;
  stream: { id: number; title: string; subscribed: boolean };
  author: UserProfileDTO;
  title: string;
  /** HTML. */
  message: string;
  logo?: MediaDTO;
  mediaAttachments: MediaDTO[];
  timestamp: string;
  /** The planned publication. */
  scheduleTime?: string;
  likesCount: number;
  /** Present exactly while the signed-in user likes the post. */
  userLikeTimestamp?: string;
  commentsCount: number;
  commentsDisabled: boolean;
}
