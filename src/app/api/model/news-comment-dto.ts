import { UserProfileDTO } from './user-profile-dto';

export interface NewsCommentDTO {
  messageId: number;
  /** The post's `messageId`. */
  parentId: number;
  message: string;
  timestamp: string;
  user: UserProfileDTO;
  likesCount: number;
  /** Present exactly while the signed-in user likes the comment. */
  userLikeTimestamp?: string;
}
