import { EmergencyAlertDTO } from '@app/api/model/emergency-alert-dto';
import { NewsDTO } from '@app/api/model/news-dto';
import { NewsWebclientDataDTO } from '@app/api/model/news-webclient-data-dto';
import { PendingSurveyDTO } from '@app/api/model/pending-survey-dto';
import { RavlexSurveyDTO } from '@app/api/model/ravlex-survey-dto';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { addPage } from '@app/shared/posts/add-page';
import { EntityState, createEntityAdapter } from '@ngrx/entity';
import { createReducer, on } from '@ngrx/store';
import * as NewsActions from './news.actions';

export interface NewsState {
  /** Every post received so far; `currentNewsIds` says which are shown, and in which order. */
  news: EntityState<NewsDTO>;
  currentNewsIds: number[];
  emergencyAlerts: EntityState<EmergencyAlertDTO>;
  pendingSurveys: EntityState<PendingSurveyDTO>;
  ravlexSurveys: EntityState<RavlexSurveyDTO>;
  scheduledNewsCount: number;
  /** The shown posts that were pinned when they were loaded: they stand above the others. */
  pinnedNewsIds: number[];
  /** The next page to ask for. */
  page: number;
  hasMore: boolean;
  isLoading: boolean;
  /** The next page, or the first one of an empty feed, didn't arrive. */
  hasFailed: boolean;
  /** A new first page didn't arrive: the posts are those of an earlier one. */
  isOutdated: boolean;
  isFilterEnabled: boolean;
  /** A filtered list is being built anew. */
  isFilterLoading: boolean;
  /** The one post that is pinned for the whole company. */
  pinnedEnterpriseNewsId?: number;
}

export const newsAdapter = createEntityAdapter<NewsDTO>({ selectId: news => news.messageId });
export const alertsAdapter = createEntityAdapter<EmergencyAlertDTO>();
export const surveysAdapter = createEntityAdapter<PendingSurveyDTO>();
export const ravlexSurveysAdapter = createEntityAdapter<RavlexSurveyDTO>();

const initialState: NewsState = {
  news: newsAdapter.getInitialState(),
  currentNewsIds: [],
  pinnedNewsIds: [],
  emergencyAlerts: alertsAdapter.getInitialState(),
  pendingSurveys: surveysAdapter.getInitialState(),
  ravlexSurveys: ravlexSurveysAdapter.getInitialState(),
  scheduledNewsCount: 0,
  page: 0,
  hasMore: true,
  isLoading: true,
  hasFailed: false,
  isOutdated: false,
  isFilterEnabled: false,
  isFilterLoading: false,
};

/** What says something by its absence: a post without it has none, whatever it had before. */
const NONE = {
  deletedOn: undefined,
  icon: undefined,
  pinnedDate: undefined,
  scheduleTimestamp: undefined,
  userLikeTimestamp: undefined,
} satisfies Partial<NewsDTO>;

/** What the socket keeps up to date. */
const marksOf = ({
  userLikeTimestamp,
  likesCount,
  followingComments,
  markedAsRead,
  readCount,
  unreadCount,
}: NewsDTO): Partial<NewsDTO> => ({
  userLikeTimestamp,
  likesCount,
  followingComments,
  markedAsRead,
  readCount,
  unreadCount,
});

const merge = (state: NewsState, news: NewsDTO[]) =>
  newsAdapter.upsertMany(
    news.map(post => ({ ...NONE, ...post })),
    state.news,
  );

const idsOf = (news: NewsDTO[]) => news.map(({ messageId }) => messageId);

const pinnedIdsOf = (news: NewsDTO[]) => [...new Set(idsOf(news.filter(({ pinned }) => pinned)))];

/** A filter that was chosen while the feed was loading has a list of its own. */
const isFiltered = ({ isFilterEnabled, isFilterLoading }: NewsState) => isFilterEnabled || isFilterLoading;

/** Full pages only; the last one may be empty. */
const mayHaveMore = (news: NewsDTO[]) => !!news.length && news.length % APP_CONSTANTS.pageSize === 0;

/**
 * On the server the posts after a deleted or unpinned one have moved up, one of them into a page that is loaded already:
 * that page is the next again. The reader may still see the post that has left its place.
 */
function withoutGap(state: NewsState): NewsState {
  const { currentNewsIds, pinnedNewsIds, news, page } = state;
  const inPlace = currentNewsIds.filter(id => {
    const post = news.entities[id];
    return post && !post.deletedOn && (post.pinned || !pinnedNewsIds.includes(id));
  });
  return { ...state, page: Math.min(page, Math.floor(inPlace.length / APP_CONSTANTS.pageSize)) };
}

const change = (
  state: NewsState,
  { messageId: id, ...changes }: Partial<NewsDTO> & { messageId: number },
) => ({
  ...state,
  news: newsAdapter.updateOne({ id, changes }, state.news),
});

/** What stands around the posts comes with the first page only, and no filter concerns it. */
const aroundPosts = (
  state: NewsState,
  {
    news,
    emergencyAlerts = [],
    pendingSurveys = [],
    ravlexSurveys = [],
    scheduledNewsCount = 0,
  }: NewsWebclientDataDTO,
) => ({
  emergencyAlerts: alertsAdapter.setAll(emergencyAlerts, state.emergencyAlerts),
  pendingSurveys: surveysAdapter.setAll(pendingSurveys, state.pendingSurveys),
  ravlexSurveys: ravlexSurveysAdapter.setAll(ravlexSurveys, state.ravlexSurveys),
  scheduledNewsCount,
  pinnedEnterpriseNewsId: news.find(({ pinned, target }) => pinned && target.enterprise)?.messageId,
});

/** The list that begins with these pages. While they were loaded, a new post may have pushed others into two of them. */
const startList = (news: NewsDTO[]) => ({
  page: Math.max(1, Math.floor(news.length / APP_CONSTANTS.pageSize)),
  hasMore: mayHaveMore(news),
  currentNewsIds: [...new Set(idsOf(news))],
  pinnedNewsIds: pinnedIdsOf(news),
});

/**
 * The place of the last loaded post that the new first pages know, too: those after it follow below them, and what
 * stood above it and isn't in them was deleted. There is none when all below the pinned posts is new, or when a post
 * was pinned or unpinned: it has changed its place and says nothing about the others.
 */
export function findJoint(news: NewsDTO[], { currentNewsIds: loaded, pinnedNewsIds }: NewsState): number {
  const known = new Set(idsOf(news.filter(({ pinned }) => !pinned)));
  const pinnedBefore = pinnedNewsIds.filter(id => loaded.includes(id));
  return String(pinnedIdsOf(news)) === String(pinnedBefore) ? loaded.findLastIndex(id => known.has(id)) : -1;
}

/** The new first pages above the loaded posts. Without a joint the list starts over. */
function continueList(news: NewsDTO[], state: NewsState) {
  const joint = findJoint(news, state);
  if (joint < 0) {
    return startList(news);
  }
  const currentNewsIds = [...new Set([...idsOf(news), ...state.currentNewsIds.slice(joint + 1)])];
  return withoutGap({ ...state, currentNewsIds });
}

/** Where posts stand by their time. Those that were pinned stand above all, on as many pages as they fill. */
const placeOf = ({ messageId: id, timestamp }: NewsDTO) => ({ id, timestamp });
const placesOf = ({ currentNewsIds, pinnedNewsIds, news }: NewsState) =>
  currentNewsIds.map(id => ({
    id,
    timestamp: pinnedNewsIds.includes(id) ? undefined : news.entities[id]?.timestamp,
  }));

export const newsReducer = createReducer(
  initialState,
  on(NewsActions.loadNewsfeed, (state): NewsState => ({
    ...state,
    isOutdated: false,
    // What a filter has left is no feed.
    currentNewsIds: isFiltered(state) ? [] : state.currentNewsIds,
  })),
  on(NewsActions.loadNewsfeed, NewsActions.nextNewsPage, (state): NewsState => ({
    ...state,
    isLoading: true,
    hasFailed: false,
    isFilterEnabled: false,
    isFilterLoading: false,
  })),
  on(NewsActions.returnToNewsfeed, (state): NewsState => ({ ...state, isLoading: false })),
  on(NewsActions.loadNewsfeedSuccess, (state, { isReturn, ...answer }): NewsState => {
    const news = merge(state, answer.news);
    const feed = { ...state, ...aroundPosts(state, answer), news, isOutdated: false };
    return isFiltered(state)
      ? feed
      : { ...feed, ...(isReturn ? continueList : startList)(answer.news, feed), isLoading: false };
  }),
  on(
    NewsActions.nextNewsPageSuccess,
    NewsActions.loadNewsfeedWithFilterSuccess,
    (state, { news }): NewsState => ({
      ...state,
      isLoading: false,
      isFilterLoading: false,
      news: merge(state, news),
      page: state.page + 1,
      hasMore: mayHaveMore(news),
      currentNewsIds: addPage(placesOf(state), news.map(placeOf)),
      pinnedNewsIds: [...new Set([...state.pinnedNewsIds, ...pinnedIdsOf(news)])],
    }),
  ),
  on(NewsActions.loadNewsfeedFailure, (state): NewsState => {
    const isOutdated = state.currentNewsIds.length > 0;
    return isFiltered(state) ? state : { ...state, isLoading: false, isOutdated, hasFailed: !isOutdated };
  }),
  on(NewsActions.nextNewsPageFailure, (state): NewsState => ({
    ...state,
    isLoading: false,
    hasFailed: true,
  })),
  on(NewsActions.resetNewsState, () => initialState),

  // A changed text waits for the reload, as everything does that others write.
  on(NewsActions.refreshNewsSuccess, (state, { news }): NewsState => ({
    ...state,
    news: newsAdapter.updateMany(
      news.map(post => ({ id: post.messageId, changes: marksOf(post) })),
      state.news,
    ),
  })),

  on(NewsActions.updateNewsfeedWithFilter, (state, { isFilterEnabled }): NewsState => ({
    ...state,
    page: 0,
    hasMore: true,
    currentNewsIds: [],
    pinnedNewsIds: [],
    isOutdated: false,
    isFilterEnabled,
    isFilterLoading: true,
  })),
  on(NewsActions.loadNewsfeedWithFilter, (state): NewsState => ({
    ...state,
    isLoading: true,
    hasFailed: false,
  })),
  on(NewsActions.loadNewsfeedWithFilterFailure, (state): NewsState => ({
    ...state,
    hasMore: false,
    isLoading: false,
    isFilterLoading: false,
    hasFailed: true,
  })),

  on(NewsActions.loadNewsDetails, (state): NewsState => ({ ...state, isLoading: true })),
  on(NewsActions.loadNewsDetailsSuccess, (state, { news }): NewsState => ({
    ...state,
    isLoading: false,
    news: merge(state, [news]),
  })),
  on(NewsActions.newsSaved, (state, { news }): NewsState => ({ ...state, news: merge(state, [news]) })),
  on(NewsActions.newsDeleted, (state, { messageId }): NewsState => {
    return withoutGap({
      ...state,
      news: newsAdapter.removeOne(messageId, state.news),
      currentNewsIds: state.currentNewsIds.filter(id => id !== messageId),
      pinnedEnterpriseNewsId:
        state.pinnedEnterpriseNewsId === messageId ? undefined : state.pinnedEnterpriseNewsId,
    });
  }),

  // It stays until the reader wants the new feed.
  on(NewsActions.wsNewsDeleted, (state, { messageId, deletedOn }) =>
    withoutGap(change(state, { messageId, deletedOn })),
  ),

  on(
    NewsActions.updateNewsLikeStatus,
    NewsActions.updateFollowNewsStatus,
    NewsActions.updateNewsReadCount,
    NewsActions.updateNewsReadStatus,
    NewsActions.updateNewsCommentsCount,
    (state, { type: _, ...changes }): NewsState => change(state, changes),
  ),
  on(NewsActions.updateNewsPinStatus, (state, { type: _, ...pin }) => withoutGap(change(state, pin))),
  on(
    NewsActions.updateEnterpriseNewsPinStatus,
    (state, { type: _, pinnedEnterpriseNewsId, ...pin }): NewsState => ({
      ...withoutGap(change(state, pin)),
      pinnedEnterpriseNewsId,
    }),
  ),

  on(NewsActions.alertResolved, (state, { alertId }): NewsState => ({
    ...state,
    emergencyAlerts: alertsAdapter.removeOne(alertId, state.emergencyAlerts),
  })),
  on(NewsActions.updateAlertReadStatus, (state, { id, readCount }): NewsState => ({
    ...state,
    emergencyAlerts: alertsAdapter.updateOne(
      { id, changes: { readCount, markedAsRead: true, canMarkAsRead: false } },
      state.emergencyAlerts,
    ),
  })),
);
