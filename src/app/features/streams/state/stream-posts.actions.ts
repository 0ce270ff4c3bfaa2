/*
 * Defines the actions that join pages, effects and reducer for stream posts. A request sets the
 * loading flag in the reducer and starts a server call in the effects, and its success or failure
 * action brings the outcome back.
 */
import { StreamPostDTO } from '@app/api/model/stream-post-dto';
import { createAction, props } from '@ngrx/store';

export const nextStreamsPostsForActivity = createAction(
  '[Streams activity container] next streams posts for activity',
);
/**
 * The effect tells this from the activity action by the key streamId alone.
 */
export const nextSubscribedStreamPosts = createAction(
  '[Stream subscribed container] next streams posts for subscribed',
  props<{ streamId: number }>(),
);
export const nextStreamPostsSuccess = createAction(
  '[Stream posts API] next stream posts success',
  props<{ posts: StreamPostDTO[] }>(),
);
export const nextStreamPostsFailure = createAction('[Stream posts API] next stream posts failure');
/**
 * Empties the state and also ends the page and details requests under way.
 */
export const resetStreamPosts = createAction('[Stream post container] reset stream posts');

export const loadStreamPostDetails = createAction(
  '[Stream post details] load stream post details',
  props<{ streamId: number; streamPostId: number }>(),
);
export const loadStreamPostDetailsSuccess = createAction(
  '[Stream post details] load stream post details success',
  props<{ streamPost: StreamPostDTO }>(),
);
export const loadStreamPostDetailsFailure = createAction(
  '[Stream post details] load stream post details failure',
);

/**
 * A missing userLikeTimestamp is passed on as undefined and overwrites the stored one.
 */
export const updateStreamsPostsLikeStatus = createAction(
  '[Streams post item] update like status and likes count',
  props<{ postId: number; userLikeTimestamp?: string; likesCount: number }>(),
);
export const updateStreamPostCommentsCount = createAction(
  '[Stream post comment effect] update comment count',
  props<{ streamPostId: number; commentsCount: number }>(),
);
/**
 * Changes the held list only; StreamPostsEffects sends no request for it.
 */
export const deleteStreamPost = createAction(
  '[Stream activity item] delete the stream post',
  props<{ postId: number }>(),
);
