/*
 * Declares the news endpoints as a table from which `restClient` builds the base class of the news
 * service. Each entry fixes the HTTP verb, the result type and a path template, followed by small
 * builder functions that take arguments and return the parts of the request they fill, such as
 * path, query or body. Builders used by several entries stand above the table, so that related
 * endpoints agree on names and argument order. Where a list is paged, `paging` comes last.
 */
import { GET, POST, dateTime, paging } from '../core/operation';
import { NewsCommentDTO } from '../model/news-comment-dto';
import { NewsDTO } from '../model/news-dto';
import { NewsFilterDTO } from '../model/news-filter-dto';
import { NewsMessageDTO } from '../model/news-message-dto';
import { NewsWebclientDataDTO } from '../model/news-webclient-data-dto';
import { UserProfileDTO } from '../model/user-profile-dto';

/**
 * The key has to match the `{messageId}` placeholder of the path templates: message 7 turns
 * `/rest/news/messages/{messageId}/like` into `/rest/news/messages/7/like`.
 */
const post = (messageId: number) => ({ path: { messageId } });
/**
 * Stands beside `post` in each entry that uses it, because those paths name the message as well as
 * the comment.
 */
const comment = (commentId: number) => ({ path: { commentId } });
const postBody = (newsMessageDTO: NewsMessageDTO) => ({ body: { newsMessageDTO } });
/**
 * `Pick` narrows the argument to the text, so callers need no complete comment to create or edit
 * one.
 */
const commentBody = (newsCommentDTO: Pick<NewsCommentDTO, 'message'>) => ({ body: { newsCommentDTO } });
/**
 * Takes thirteen optional positional arguments: to set a late one such as `authorName`, pass
 * undefined for those before it. The count and list entries share this builder, so equal arguments
 * describe the same selection in both. The two dates go through `dateTime`, while the other values
 * are handed on as they are.
 */
const filter = (
  teamIds?: number[],
  attachmentTypes?: NewsFilterDTO['attachmentTypes'],
  since?: Date | string,
  before?: Date | string,
  tag?: string,
  enterpriseId?: number,
  authorId?: number,
  sortField?: NewsFilterDTO['sortField'],
  order?: NewsFilterDTO['order'],
  pinnedStatus?: NewsFilterDTO['pinnedStatus'],
  newsStatus?: NewsFilterDTO['newsStatus'],
  followingStatus?: NewsFilterDTO['followingStatus'],
  authorName?: string,
) => ({
  query: {
    teamIds,
    attachmentTypes,
    since: dateTime(since),
    before: dateTime(before),
    tag,
    enterpriseId,
    authorId,
    sortField,
    order,
    pinnedStatus,
    newsStatus,
    followingStatus,
    authorName,
  },
});

/**
 * Deleting, pinning or unpinning a post is typed to return a `NewsDTO`, and liking a comment
 * returns the comment. Liking, publishing or undeleting a post names no result type, so a caller
 * that needs the new state has to load it.
 */
export const newsOperations = {
  addNewsCommentLikeUsingPOST: POST<NewsCommentDTO>()(
    '/rest/news/messages/{messageId}/comments/{commentId}/like',
    post,
    comment,
  ),
  addNewsLikeUsingPOST: POST()('/rest/news/messages/{messageId}/like', post),
  countManagedNewsUsingGET: GET<number>()('/rest/news/managed/count', filter),
  countNewsForUserUsingGET: GET<number>()('/rest/news/count', filter),
  createCommentUsingPOST: POST<NewsCommentDTO>()(
    '/rest/news/messages/{messageId}/comments/create',
    post,
    commentBody,
  ),
  createNewsUsingPOST: POST<NewsDTO>()('/rest/news/messages/create', postBody),
  deleteCommentUsingPOST: POST<NewsCommentDTO>()(
    '/rest/news/messages/{messageId}/comments/{commentId}/delete',
    post,
    comment,
  ),
  deleteNewsUsingPOST: POST<NewsDTO>()('/rest/news/messages/{messageId}/delete', post),
  followCommentsUsingPOST: POST()('/rest/news/messages/{messageId}/comments/follow', post),
  getDetailsUsingGET: GET<NewsDTO>()('/rest/news/messages/{messageId}/details', post),
  getNewsCommentLikesUsingGET: GET<{ user: UserProfileDTO }[]>()(
    '/rest/news/messages/{messageId}/comments/{commentId}/likes',
    post,
    comment,
    paging,
  ),
  getNewsLikesUsingGET: GET<{ user: UserProfileDTO }[]>()(
    '/rest/news/messages/{messageId}/likes',
    post,
    paging,
  ),
  getReadsUsingGET1: GET<{ user: UserProfileDTO }[]>()(
    '/rest/news/messages/{messageId}/reads',
    post,
    (readStatus?: string) => ({ query: { readStatus } }),
    paging,
  ),
  getTranslatedNewsUsingGET: GET<NewsDTO>()('/rest/news/messages/{messageId}/translated', post),
  listCommentsUsingGET: GET<NewsCommentDTO[]>()('/rest/news/messages/{messageId}/comments', post, paging),
  listDeletedManagedNewsUsingGET: GET<NewsDTO[]>()('/rest/news/managed/list_deleted', filter, paging),
  listManagedNewsUsingGET: GET<NewsDTO[]>()('/rest/news/managed/list', filter, paging),
  listNewsForUserUsingGET: GET<NewsDTO[]>()('/rest/news/list', filter, paging),
  listNewsForUserWithWebclientDataUsingGET: GET<NewsWebclientDataDTO>()(
    '/rest/news/list_web_client',
    filter,
    paging,
  ),
  markAsReadUsingPOST: POST()('/rest/news/messages/{messageId}/markasread', post),
  pinNewsUsingPOST: POST<NewsDTO>()(
    '/rest/news/messages/{messageId}/pin',
    post,
    (pin?: { pinningEnd: Date | string }) => ({ optionalBody: { pin } }),
  ),
  proposeTagsUsingGET: GET<string[]>()('/rest/news/tags', (prefix: string) => ({
    required: { prefix },
    query: { prefix },
  })),
  publishScheduledNewsUsingPOST: POST()('/rest/news/messages/{messageId}/publish', post),
  pushUserNewsUsingPOST: POST<NewsDTO[]>()(
    '/rest/news/get',
    (newsFilterDTO: NewsFilterDTO) => ({ body: { newsFilterDTO } }),
    paging,
  ),
  removeNewsCommentLikeUsingPOST: POST<NewsCommentDTO>()(
    '/rest/news/messages/{messageId}/comments/{commentId}/unlike',
    post,
    comment,
  ),
  removeNewsLikeUsingPOST: POST()('/rest/news/messages/{messageId}/unlike', post),
  undeleteManagedNewsUsingPOST: POST()('/rest/news/messages/{messageId}/managed/undelete', post),
  unfollowCommentsUsingPOST: POST()('/rest/news/messages/{messageId}/comments/unfollow', post),
  unpinNewsUsingPOST: POST<NewsDTO>()('/rest/news/messages/{messageId}/unpin', post),
  updateCommentUsingPOST: POST<NewsCommentDTO>()(
    '/rest/news/messages/{messageId}/comments/{commentId}/edit',
    post,
    comment,
    commentBody,
  ),
  updateNewsUsingPOST: POST<NewsDTO>()('/rest/news/messages/{messageId}/edit', post, postBody),
};
