/*
 * Defines the messages by which comments under news posts are loaded and changed in the store. A
 * load begins with loadComments and ends with a success plus a loaded mark, or with a failure,
 * unless a reset of the same post cuts it off. An added or deleted comment is announced first, and
 * an effect answers with the update action that the reducer handles.
 */
import { NewsCommentDTO } from '@app/api/model/news-comment-dto';
import { createAction, props } from '@ngrx/store';
import type { NewsComment } from './news-comments.reducer';

export const loadComments = createAction(
  '[News comment] load comments',
  props<{ parentNewsId: number; page: number }>(),
);
/**
 * Names no post: each comment has its own parentId, and updateCommentsLoaded tells which post's
 * page is done, also when the list is empty.
 */
export const loadCommentsSuccess = createAction(
  '[News comment] load comments success',
  props<{ comments: NewsComment[] }>(),
);
export const loadCommentsFailure = createAction(
  '[News comment] load comments failure',
  props<{ parentId: number }>(),
);
export const updateCommentsLoaded = createAction(
  '[News Comments List] update comments loaded status',
  props<{ parentId: number }>(),
);
export const resetCommentsList = createAction(
  '[News Comments List] reset current existing comments',
  props<{ parentNewsId: number }>(),
);

export const commentAdded = createAction(
  '[News Comment Bar] new comment added',
  props<{ comment: NewsCommentDTO }>(),
);
export const updateNewComment = createAction(
  '[News comments effect] update new comment',
  props<{ comment: NewsComment }>(),
);
export const commentDeleted = createAction(
  '[News Comment] delete comment',
  props<{ parentNewsId: number; commentId: number }>(),
);
export const updateDeletedComment = createAction(
  '[News Comment effect] update comment deleted',
  props<{ commentId: number }>(),
);
export const commentEdited = createAction(
  '[News Comment] edit comment',
  props<{ commentId: number; message: string }>(),
);

/**
 * Sets isProcessing, which updateCommentLike leaves as it is: processedCommentLike has to follow,
 * or the comment stays marked.
 */
export const processingCommentLike = createAction(
  '[News comment] processing comment like',
  props<{ commentId: number }>(),
);
export const processedCommentLike = createAction(
  '[News comment] processed comment like',
  props<{ commentId: number }>(),
);
export const updateCommentLike = createAction(
  '[News Comment] update comment like',
  props<{ commentId: number } & Pick<NewsCommentDTO, 'likesCount' | 'userLikeTimestamp'>>(),
);
