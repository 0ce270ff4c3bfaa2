import { NewsDTO } from '@app/api/model/news-dto';
import { NewsPermissions } from './news-permissions';

export interface NewsReader {
  userId?: number;
  permissions: NewsPermissions;
  isGuest: boolean;
  /** The company lets guests like and comment the posts of their teams. */
  isGuestInteractionAllowed: boolean;
}

/** What this reader may do with this post, as its card takes it. */
export function rightsOn(
  post: NewsDTO,
  { userId, permissions, isGuest, isGuestInteractionAllowed }: NewsReader,
) {
  const { allowedToManageNews, allowedToPostNews, allowedToPostNewsTeams } = permissions;
  const isAuthor = post.user.userId === userId;
  return {
    isAuthor,
    isManageAllowed: allowedToManageNews || (isAuthor && (allowedToPostNews || allowedToPostNewsTeams)),
    isGuestUserAllowedToCommentAndSeeLikes: isGuest && isGuestInteractionAllowed && !post.target.enterprise,
  };
}
