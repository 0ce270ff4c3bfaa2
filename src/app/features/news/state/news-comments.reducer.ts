import { NewsCommentDTO } from '@app/api/model/news-comment-dto';
import { parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';
import { EntityState, createEntityAdapter } from '@ngrx/entity';
import { createReducer, on } from '@ngrx/store';
import * as NewsCommentsActions from './news-comments.actions';

export interface NewsComment extends NewsCommentDTO {
  /** A like of it is under way. */
  isProcessing: boolean;
}

export interface NewsCommentsState {
  /** The opened comments of all posts, the oldest first. */
  comments: EntityState<NewsComment>;
  /** Posts whose next page of comments is on its way, or didn't arrive. */
  pages: Readonly<Record<number, 'loading' | 'failed' | undefined>>;
}

const timeOf = ({ timestamp }: NewsComment) => parseUtcTimestamp(timestamp).getTime();

export const commentsAdapter = createEntityAdapter<NewsComment>({
  selectId: comment => comment.messageId,
  sortComparer: (a, b) => timeOf(a) - timeOf(b),
});

const initialState: NewsCommentsState = { comments: commentsAdapter.getInitialState(), pages: {} };

const change = (state: NewsCommentsState, id: number, changes: Partial<NewsComment>): NewsCommentsState => ({
  ...state,
  comments: commentsAdapter.updateOne({ id, changes }, state.comments),
});

const withPage = (
  state: NewsCommentsState,
  parentId: number,
  page?: 'loading' | 'failed',
): NewsCommentsState => ({ ...state, pages: { ...state.pages, [parentId]: page } });

export const newsCommentsReducer = createReducer(
  initialState,
  on(NewsCommentsActions.loadComments, (state, { parentNewsId }) => withPage(state, parentNewsId, 'loading')),
  on(NewsCommentsActions.loadCommentsSuccess, (state, { comments }): NewsCommentsState => ({
    ...state,
    comments: commentsAdapter.upsertMany(
      // Without a time of its own like, the user doesn't like it any more.
      comments.map(comment => ({ ...comment, userLikeTimestamp: comment.userLikeTimestamp })),
      state.comments,
    ),
  })),
  on(NewsCommentsActions.updateCommentsLoaded, (state, { parentId }) => withPage(state, parentId)),
  on(NewsCommentsActions.loadCommentsFailure, (state, { parentId }) => withPage(state, parentId, 'failed')),
  on(NewsCommentsActions.resetCommentsList, (state, { parentNewsId }): NewsCommentsState => ({
    ...withPage(state, parentNewsId),
    comments: commentsAdapter.removeMany(({ parentId }) => parentId === parentNewsId, state.comments),
  })),
  on(NewsCommentsActions.updateNewComment, (state, { comment }): NewsCommentsState => ({
    ...state,
    comments: commentsAdapter.addOne(comment, state.comments),
  })),
  on(NewsCommentsActions.updateDeletedComment, (state, { commentId }): NewsCommentsState => ({
    ...state,
    comments: commentsAdapter.removeOne(commentId, state.comments),
  })),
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
