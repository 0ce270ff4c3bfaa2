import { StreamPostCommentDTO } from '@app/api/model/stream-post-comment-dto';
import { createAction, props } from '@ngrx/store';
import type { StreamPostComment } from './stream-post-comments.reducer';

export const loadComments = createAction(
  '[Stream post comment] load comments',
  props<{ streamId: number; streamPostId: number; page: number }>(),
);
export const loadCommentsSuccess = createAction(
  '[Stream post comment] load comments success',
  props<{ comments: StreamPostComment[] }>(),
);
export const loadCommentsFailure = createAction(
  '[Stream post comment] load comments failure',
  props<{ parentId: number }>(),
);
export const updateCommentsLoaded = createAction(
  '[Stream Comments List] update comments loaded status',
  props<{ parentId: number }>(),
);
export const resetCommentsList = createAction(
  '[Stream post comments List] reset current existing comments',
  props<{ streamPostId: number }>(),
);

export const addNewComment = createAction(
  '[Stream post comment] add new comment',
  props<{ streamId: number; comment: StreamPostCommentDTO }>(),
);
export const updateNewComment = createAction(
  '[Stream post comment effect] update new comment',
  props<{ comment: StreamPostComment }>(),
);
export const deleteComment = createAction(
  '[Stream post comment] delete comment',
  props<{ commentId: number; streamPostId: number; streamId: number }>(),
);
export const updateDeletedComment = createAction(
  '[Stream post comment effect] update deleted comment',
  props<{ commentId: number }>(),
);
export const editComment = createAction(
  '[Stream post comment] edit comment',
  props<{ commentId: number; message: string }>(),
);

export const processingCommentLike = createAction(
  '[Stream post comment] processing comment like',
  props<{ commentId: number }>(),
);
export const processedCommentLike = createAction(
  '[Stream post comment] processed comment like',
  props<{ commentId: number }>(),
);
export const updateCommentLike = createAction(
  '[Stream post comment] update comment like',
  props<{ commentId: number; likesInfo: StreamPostCommentDTO['likesInfo'] }>(),
);
