/*
 * Gives effects and components their views of the streams state. Lists are read through the entity
 * adapters, flags as single values, and the post of the current address is found by joining the
 * route's postId with the posts held.
 */
import { selectRouteParams } from '@app/core/store';
import { createFeatureSelector, createSelector } from '@ngrx/store';
import { StreamPostCommentsState, commentsAdapter } from './stream-post-comments.reducer';
import { StreamPostsState, postsAdapter } from './stream-posts.reducer';

export interface StreamsState {
  posts: StreamPostsState;
  comments: StreamPostCommentsState;
}

/**
 * The key must be the one that provideState registers in the routes, or these selectors find no
 * state.
 */
export const selectStreamsState = createFeatureSelector<StreamsState>('streams');

export const selectStreamPostsState = createSelector(selectStreamsState, ({ posts }) => posts);
export const selectStreamPostsPage = createSelector(selectStreamPostsState, ({ page }) => page);
export const selectStreamPostsLoading = createSelector(selectStreamPostsState, ({ isLoading }) => isLoading);
export const selectStreamPostsHasMore = createSelector(selectStreamPostsState, ({ hasMore }) => hasMore);
export const selectStreamPostsFailed = createSelector(selectStreamPostsState, ({ hasFailed }) => hasFailed);
export const { selectAll: selectAllStreamPosts, selectEntities: selectStreamPostEntities } =
  postsAdapter.getSelectors(createSelector(selectStreamPostsState, ({ posts }) => posts));

/**
 * Route parameters are text, so '42' becomes 42. Without a postId the result is undefined rather
 * than NaN.
 */
export const selectRoutePostId = createSelector(selectRouteParams, ({ postId }) =>
  postId === undefined ? undefined : parseInt(String(postId), 10),
);
/**
 * Undefined also while the post of the address is not among those held.
 */
export const selectRouteStreamPost = createSelector(
  selectStreamPostEntities,
  selectRoutePostId,
  (posts, postId) => (postId === undefined ? undefined : posts[postId]),
);

export const selectAllStreamPostComments = createSelector(
  createSelector(selectStreamsState, ({ comments }) => comments.comments),
  commentsAdapter.selectAll,
);
/**
 * Every call makes a new selector with a memory of its own. A caller should keep the one it gets,
 * as a fresh one filters again and returns a new array.
 */
export const selectStreamPostComments = (postId: number) =>
  createSelector(selectAllStreamPostComments, comments =>
    comments.filter(({ streamPostId }) => streamPostId === postId),
  );
export const selectCommentPages = createSelector(selectStreamsState, ({ comments }) => comments.pages);
