import { combineReducers } from '@ngrx/store';
import { streamPostCommentsReducer } from './stream-post-comments.reducer';
import { streamPostsReducer } from './stream-posts.reducer';
import type { StreamsState } from './streams.selectors';

export * as StreamPostCommentsActions from './stream-post-comments.actions';
export * as StreamPostsActions from './stream-posts.actions';
export * from './streams.selectors';
export { StreamPostCommentsEffects } from './stream-post-comments.effects';
export { StreamPostsEffects } from './stream-posts.effects';

/** The slice "streams". */
export const streamsReducer = combineReducers<StreamsState>({
  posts: streamPostsReducer,
  comments: streamPostCommentsReducer,
});
