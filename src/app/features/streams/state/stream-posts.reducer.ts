/*
 * Keeps the posts of the feature, the number of the next page and the flags for loading. A page
 * that arrives is merged with the posts held: setMany replaces those with the same id, while
 * addPage decides the order of the ids. A failure leaves posts and page number as they were, so
 * the request can be repeated.
 */
import { StreamPostDTO } from '@app/api/model/stream-post-dto';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { addPage } from '@app/shared/posts/add-page';
import { EntityState, createEntityAdapter } from '@ngrx/entity';
import { createReducer, on } from '@ngrx/store';
import * as StreamPostsActions from './stream-posts.actions';

export interface StreamPostsState {
  /** Of the list that is open, in its order, or the post that is shown alone. */
  posts: EntityState<StreamPostDTO>;
  /** The next one to ask for. */
  page: number;
  isLoading: boolean;
  /**
   * True while the last page came back full. With pages of 10, an answer of 10 keeps it true, and
   * one of 7 or 0 ends it. A list of exactly 20 therefore takes a third, empty answer to end.
   */
  hasMore: boolean;
  /**
   * Cleared by the next request, be it for a page or for a single post.
   */
  hasFailed: boolean;
}

const { pageSize } = APP_CONSTANTS;

export const postsAdapter = createEntityAdapter<StreamPostDTO>();
const { selectAll } = postsAdapter.getSelectors();

const initialState: StreamPostsState = {
  posts: postsAdapter.getInitialState(),
  page: 0,
  isLoading: false,
  hasMore: true,
  hasFailed: false,
};

/**
 * An id that is not held is ignored by updateOne, so a like or a recount that comes after its post
 * has gone does no harm to the list.
 */
const change = (state: StreamPostsState, id: number, changes: Partial<StreamPostDTO>): StreamPostsState => ({
  ...state,
  posts: postsAdapter.updateOne({ id, changes }, state.posts),
});

export const streamPostsReducer = createReducer(
  initialState,
  on(StreamPostsActions.resetStreamPosts, (): StreamPostsState => initialState),
  on(
    StreamPostsActions.nextStreamsPostsForActivity,
    StreamPostsActions.nextSubscribedStreamPosts,
    StreamPostsActions.loadStreamPostDetails,
    (state): StreamPostsState => ({ ...state, isLoading: true, hasFailed: false }),
  ),
  on(StreamPostsActions.nextStreamPostsSuccess, (state, { posts }): StreamPostsState => ({
    ...state,
    posts: {
      ...postsAdapter.setMany(posts, state.posts),
      ids: addPage(selectAll(state.posts), posts),
    },
    page: state.page + 1,
    isLoading: false,
    hasMore: posts.length > 0 && posts.length % pageSize === 0,
  })),
  on(StreamPostsActions.loadStreamPostDetailsSuccess, (state, { streamPost }): StreamPostsState => ({
    ...state,
    posts: postsAdapter.setOne(streamPost, state.posts),
    isLoading: false,
  })),
  on(
    StreamPostsActions.nextStreamPostsFailure,
    StreamPostsActions.loadStreamPostDetailsFailure,
    (state): StreamPostsState => ({ ...state, isLoading: false, hasFailed: true }),
  ),
  on(StreamPostsActions.updateStreamsPostsLikeStatus, (state, { postId, userLikeTimestamp, likesCount }) =>
    change(state, postId, { userLikeTimestamp, likesCount }),
  ),
  on(StreamPostsActions.updateStreamPostCommentsCount, (state, { streamPostId, commentsCount }) =>
    change(state, streamPostId, { commentsCount }),
  ),
  on(StreamPostsActions.deleteStreamPost, (state, { postId }): StreamPostsState => {
    // With pages of 10 and 20 posts held, page is 2. After a deletion 19 remain, and floor(19 /
    // 10) = 1 has page 1 loaded again, which brings the post that moved up. Math.min lets the
    // number only fall or stay.
    const posts = postsAdapter.removeOne(postId, state.posts);
    // On the server the following posts have moved up, one of them into a page that is loaded already.
    return { ...state, posts, page: Math.min(state.page, Math.floor(posts.ids.length / pageSize)) };
  }),
);
