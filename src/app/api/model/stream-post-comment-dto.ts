import { UserProfileDTO } from './user-profile-dto';

export interface StreamPostCommentDTO {
  id: number;
  streamPostId: number;
  message: string;
  author: UserProfileDTO;
  createdOn: string;
  /** The timestamp is present exactly while the signed-in user likes the comment. */
  likesInfo: { likesCount: number; userLikeTimestamp?: string };
}
