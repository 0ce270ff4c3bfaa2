/*
 * Derives from the store what the news pages read. The selectors narrow the `newsfeed` slice to
 * its news or comments part, then to single fields, and the exported ones combine these into the
 * feed, one post, one survey or the list of comments. Posts are kept apart from their order:
 * entities hold the posts by id, and a separate list of ids says which of them the feed shows and
 * in what sequence. The details selectors take their id from the route instead, so they also find
 * a post that the current list leaves out.
 */
import { selectRouteParams } from '@app/core/store';
import { createFeatureSelector, createSelector } from '@ngrx/store';
import { NewsCommentsState, commentsAdapter } from './news-comments.reducer';
import { NewsState, alertsAdapter, newsAdapter, ravlexSurveysAdapter, surveysAdapter } from './news.reducer';

export interface NewsfeedState {
  comments: NewsCommentsState;
  news: NewsState;
}

export const selectNewsfeedState = createFeatureSelector<NewsfeedState>('newsfeed');
export const selectNewsState = createSelector(selectNewsfeedState, state => state.news);
export const selectCommentsState = createSelector(selectNewsfeedState, state => state.comments);

/**
 * Each call creates a selector of its own with its own memory. Whatever is built on it is computed
 * anew only when that one field changes, not at every change of the news state.
 */
const selectField = <Field extends keyof NewsState>(field: Field) =>
  createSelector(selectNewsState, state => state[field]);

export const selectCurrentNewsIds = selectField('currentNewsIds');
export const selectNewsPage = selectField('page');
export const selectPinnedEnterpriseNewsId = selectField('pinnedEnterpriseNewsId');
export const selectIsNewsLoading = selectField('isLoading');
export const selectHasNewsFailed = selectField('hasFailed');
export const selectIsNewsOutdated = selectField('isOutdated');
export const selectIsFilterEnabled = selectField('isFilterEnabled');
export const selectIsFilterLoading = selectField('isFilterLoading');

export const selectNewsEntities = createSelector(
  selectField('news'),
  newsAdapter.getSelectors().selectEntities,
);
/**
 * The order comes from the ids, not from the adapter. An id without an entity is skipped: ids 3,
 * 2, 1 with no entity for 2 give the posts 3 and 1.
 */
const selectCurrentNews = createSelector(selectNewsEntities, selectCurrentNewsIds, (news, ids) =>
  ids.map(id => news[id]).filter(post => !!post),
);
const selectAlerts = createSelector(selectField('emergencyAlerts'), alertsAdapter.getSelectors().selectAll);
const selectSurveys = createSelector(selectField('pendingSurveys'), surveysAdapter.getSelectors().selectAll);
const selectRavlexSurveys = createSelector(
  selectField('ravlexSurveys'),
  ravlexSurveysAdapter.getSelectors().selectAll,
);

/** All that the feed's page shows. */
export const selectNewsfeed = createSelector(
  selectCurrentNews,
  selectAlerts,
  selectSurveys,
  selectRavlexSurveys,
  selectField('scheduledNewsCount'),
  selectField('hasMore'),
  selectPinnedEnterpriseNewsId,
  (
    news,
    emergencyAlerts,
    pendingSurveys,
    ravlexSurveys,
    scheduledNewsCount,
    hasMore,
    pinnedEnterpriseNewsId,
  ) => ({
    news,
    emergencyAlerts,
    pendingSurveys,
    ravlexSurveys,
    scheduledNewsCount,
    hasMore,
    pinnedEnterpriseNewsId,
  }),
);

/** The number at the start of the address's `id`. */
export const selectRouteNewsId = createSelector(selectRouteParams, ({ id }) =>
  id === undefined ? undefined : Number.parseInt(id, 10),
);
/**
 * An `id` that doesn't start with a number is parsed to NaN, not to undefined. It passes the check
 * here and finds no entity, so the result is undefined all the same.
 */
export const selectNewsDetails = createSelector(selectNewsEntities, selectRouteNewsId, (news, id) =>
  id === undefined ? undefined : news[id],
);

export const selectRavlexSurveyEntities = createSelector(
  selectField('ravlexSurveys'),
  ravlexSurveysAdapter.getSelectors().selectEntities,
);
export const selectRavlexSurvey = createSelector(
  selectRavlexSurveyEntities,
  selectRouteNewsId,
  (surveys, id) => (id === undefined ? undefined : surveys[id]),
);

/**
 * The inner selector cuts off `pages` first, so a change of the pages alone doesn't build the list
 * again.
 */
export const selectAllComments = createSelector(
  createSelector(selectCommentsState, state => state.comments),
  commentsAdapter.selectAll,
);
export const selectCommentPages = createSelector(selectCommentsState, state => state.pages);
