/*
 * Keeps the comments of all opened posts in one state, together with how far each post's loading
 * has come. The changes themselves are made by the functions of a shared adapter, and the reducer
 * picks the function and its arguments for each action. A load marks the post first, then stores
 * the comments and marks it again, or marks it as failed.
 */
import { NewsCommentDTO } from '@app/api/model/news-comment-dto';
import { CommentsState, createCommentsAdapter } from '@app/shared/posts/news-comments/comments-state';
import { createReducer, on } from '@ngrx/store';
import * as NewsCommentsActions from './news-comments.actions';

export interface NewsComment extends NewsCommentDTO {
  /** A like of it is under way. */
  isProcessing: boolean;
}

export type NewsCommentsState = CommentsState<NewsComment>;

export const commentsAdapter = createCommentsAdapter<NewsComment>();
/**
 * Taken off the adapter once and called as plain functions, so none of them may rely on "this".
 */
const { initialState, add, change, forgetPost, markPage, remove, setMany } = commentsAdapter;

/**
 * commentAdded and commentDeleted have no case here, since the effects turn them into
 * updateNewComment and updateDeletedComment. The like cases hand over just the fields they
 * concern, so new like values don't end the processing mark.
 */
export const newsCommentsReducer = createReducer(
  initialState,
  on(NewsCommentsActions.loadComments, (state, { parentNewsId }) => markPage(state, parentNewsId, 'loading')),
  on(NewsCommentsActions.loadCommentsSuccess, (state, { comments }) => setMany(state, comments)),
  on(NewsCommentsActions.updateCommentsLoaded, (state, { parentId }) => markPage(state, parentId)),
  on(NewsCommentsActions.loadCommentsFailure, (state, { parentId }) => markPage(state, parentId, 'failed')),
  on(NewsCommentsActions.resetCommentsList, (state, { parentNewsId }) => forgetPost(state, parentNewsId)),
  on(NewsCommentsActions.updateNewComment, (state, { comment }) => add(state, comment)),
  on(NewsCommentsActions.updateDeletedComment, (state, { commentId }) => remove(state, commentId)),
  on(NewsCommentsActions.commentEdited, (state, { commentId, message }) =>
    change(state, commentId, { message }),
  ),
  on(NewsCommentsActions.processingCommentLike, (state, { commentId }) =>
    change(state, commentId, { isProcessing: true }),
  ),
  on(NewsCommentsActions.processedCommentLike, (state, { commentId }) =>
    change(state, commentId, { isProcessing: false }),
  ),
  on(NewsCommentsActions.updateCommentLike, (state, { commentId, likesCount, userLikeTimestamp }) =>
    change(state, commentId, { likesCount, userLikeTimestamp }),
  ),
);
