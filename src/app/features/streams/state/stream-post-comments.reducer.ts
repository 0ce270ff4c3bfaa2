/*
 * Holds the comments of stream posts and how far their loading has come for each post. The changes
 * themselves are made by the shared comments adapter, and the cases here only choose its function
 * and arguments. After a load the effects send updateCommentsLoaded right behind
 * loadCommentsSuccess, and that second action marks the page without a state.
 */
import { StreamPostCommentDTO } from '@app/api/model/stream-post-comment-dto';
import { CommentsState, createCommentsAdapter } from '@app/shared/posts/news-comments/comments-state';
import { createReducer, on } from '@ngrx/store';
import * as CommentsActions from './stream-post-comments.actions';

/** `isProcessing` while a like of it is under way. */
export type StreamPostComment = StreamPostCommentDTO & { isProcessing: boolean };

export type StreamPostCommentsState = CommentsState<StreamPostComment>;

/**
 * Exported because the selectors must read the comments through the same adapter that stores them.
 */
export const commentsAdapter = createCommentsAdapter<StreamPostComment>();
const { initialState, add, change, forgetPost, markPage, remove, setMany } = commentsAdapter;

/**
 * A like sets isProcessing first, then likesInfo, and clears the mark last. Since
 * updateCommentLike leaves the mark alone, processedCommentLike has to follow in every outcome, or
 * the comment stays marked.
 */
export const streamPostCommentsReducer = createReducer(
  initialState,
  on(CommentsActions.resetCommentsList, (state, { streamPostId }) => forgetPost(state, streamPostId)),
  on(CommentsActions.loadComments, (state, { streamPostId }) => markPage(state, streamPostId, 'loading')),
  on(CommentsActions.loadCommentsSuccess, (state, { comments }) => setMany(state, comments)),
  on(CommentsActions.loadCommentsFailure, (state, { parentId }) => markPage(state, parentId, 'failed')),
  on(CommentsActions.updateCommentsLoaded, (state, { parentId }) => markPage(state, parentId)),
  on(CommentsActions.updateNewComment, (state, { comment }) => add(state, comment)),
  on(CommentsActions.editComment, (state, { commentId, message }) => change(state, commentId, { message })),
  on(CommentsActions.updateDeletedComment, (state, { commentId }) => remove(state, commentId)),
  on(CommentsActions.processingCommentLike, (state, { commentId }) =>
    change(state, commentId, { isProcessing: true }),
  ),
  on(CommentsActions.updateCommentLike, (state, { commentId, likesInfo }) =>
    change(state, commentId, { likesInfo }),
  ),
  on(CommentsActions.processedCommentLike, (state, { commentId }) =>
    change(state, commentId, { isProcessing: false }),
  ),
);
