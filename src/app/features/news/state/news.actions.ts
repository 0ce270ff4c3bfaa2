import { NewsDTO } from '@app/api/model/news-dto';
import { NewsWebclientDataDTO } from '@app/api/model/news-webclient-data-dto';
import { WebsocketActions } from '@app/core/store';
import { createAction, props } from '@ngrx/store';
import { NewsFilter } from '../data/news-filter';

// The feed
export const loadNewsfeed = createAction('[News page] load newsfeed');
/** The reader comes back to a feed that is still there: it stays as it is, and what is new joins it. */
export const returnToNewsfeed = createAction('[News page] return to newsfeed');
/** The first page, and what stands around the posts. */
export const loadNewsfeedSuccess = createAction(
  '[News List API] load newsfeed success',
  props<NewsWebclientDataDTO & { isReturn?: boolean }>(),
);
export const nextNewsPage = createAction('[News list] next news page');
export const nextNewsPageSuccess = createAction(
  '[News list API] next news page success',
  props<{ news: NewsDTO[] }>(),
);
/** Asking again asks for the same page. */
export const loadNewsfeedFailure = createAction('[News List API] load newsfeed failure');
export const nextNewsPageFailure = createAction('[News list API] next news page failure');
export const resetNewsState = createAction('[News] reset news state');

/** The socket was away: the posts on the screen, or this one, catch up on likes and confirmations. */
export const refreshNews = createAction('[News] refresh news', props<{ messageId?: number }>());
export const refreshNewsSuccess = createAction(
  '[News List API] refresh news success',
  props<{ news: NewsDTO[] }>(),
);
/** Among the refreshed posts are some that the feed doesn't show yet. */
export const newPostsFound = createAction('[News List API] new posts found');

// The filtered feed
export const updateNewsfeedWithFilter = createAction(
  '[News filter container] update newsfeed with filter',
  props<{ isFilterEnabled: boolean }>(),
);
export const loadNewsfeedWithFilter = createAction(
  '[News filter container] load newsfeed with filter',
  props<{ newsFilterData: NewsFilter }>(),
);
export const loadNewsfeedWithFilterSuccess = createAction(
  '[News List API] load newsfeed with filter success',
  props<{ news: NewsDTO[] }>(),
);
export const loadNewsfeedWithFilterFailure = createAction(
  '[News List API] load newsfeed with filter failure',
);

// One post
export const loadNewsDetails = createAction(
  '[News Details] load news details',
  props<{ messageId: number }>(),
);
export const loadNewsDetailsSuccess = createAction(
  '[News Details] load news details success',
  props<{ news: NewsDTO }>(),
);
export const loadNewsDetailsError = createAction('[News Details] load news details error');
/** The reader has left the post's page. */
export const leaveNewsDetails = createAction('[News Details] leave news details');
export const newsSaved = createAction('[News create post] save news', props<{ news: NewsDTO }>());
export const newsDeleted = createAction('[News options menu] delete news', props<{ messageId: number }>());
/** Somebody deleted a post that may be among those loaded. */
export const wsNewsDeleted = createAction(
  '[Websocket] news deleted',
  props<{ messageId: number; deletedOn: string }>(),
);

// Likes, follows and confirmations change when the server says so on the socket.
export const { wsLikeOrUnlikeNews, wsToggleFollowNews, wsReadNews } = WebsocketActions;
export const updateNewsLikeStatus = createAction(
  '[News post card] update like status and likes count',
  props<Pick<NewsDTO, 'messageId' | 'userLikeTimestamp' | 'likesCount'>>(),
);
export const updateFollowNewsStatus = createAction(
  '[News post card] update follow news status',
  props<Pick<NewsDTO, 'messageId' | 'followingComments'>>(),
);
export const updateNewsReadCount = createAction(
  '[News post card] update news read and unread count',
  props<Pick<NewsDTO, 'messageId' | 'readCount' | 'unreadCount'>>(),
);
export const updateNewsReadStatus = createAction(
  '[News post card] update news read count, unread count and marked as read status',
  props<Pick<NewsDTO, 'messageId' | 'readCount' | 'unreadCount' | 'markedAsRead'>>(),
);
export const updateNewsCommentsCount = createAction(
  '[News comments effect] update comments count',
  props<Pick<NewsDTO, 'messageId' | 'commentsCount'>>(),
);

// Pinning
export const updateNewsPinStatus = createAction(
  '[News options menu] update news pin status',
  props<Pick<NewsDTO, 'messageId' | 'pinned' | 'pinnedDate'>>(),
);
export const updateEnterpriseNewsPinStatus = createAction(
  '[News options menu] update enterprise news pin status',
  props<Pick<NewsDTO, 'messageId' | 'pinned' | 'pinnedDate'> & { pinnedEnterpriseNewsId?: number }>(),
);

// Alerts
export const alertResolved = createAction('[News alert post] resolve alert', props<{ alertId: number }>());
export const updateAlertReadStatus = createAction(
  '[News alert post] update alert read status',
  props<{ id: number; readCount: number }>(),
);
