import { parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';
import { EntityState, createEntityAdapter } from '@ngrx/entity';
import { PostComment, readComment } from './post-comment';

export interface CommentsState<Comment> {
  /** The opened comments of all posts, the oldest first. */
  comments: EntityState<Comment>;
  /** Posts whose next page of comments is on its way, or didn't arrive. */
  pages: Readonly<Record<number, 'loading' | 'failed' | undefined>>;
}

export const timeOf = (comment: PostComment) => parseUtcTimestamp(readComment(comment).timestamp).getTime();

/** How a slice of the store keeps comments. Its reducer says which action makes which of these changes. */
export function createCommentsAdapter<Comment extends PostComment>() {
  type State = CommentsState<Comment>;
  const entities = createEntityAdapter<Comment>({
    selectId: (comment: Comment) => readComment(comment).commentId,
    sortComparer: (a, b) => timeOf(a) - timeOf(b),
  });
  const initialState: State = { comments: entities.getInitialState(), pages: {} };
  const markPage = (state: State, postId: number, page?: 'loading' | 'failed'): State => ({
    ...state,
    pages: { ...state.pages, [postId]: page },
  });

  return {
    initialState,
    selectAll: entities.getSelectors().selectAll,
    markPage,
    /** Whole records replace those held: a field that is gone, such as the time of a like, is gone here too. */
    setMany: (state: State, comments: Comment[]): State => ({
      ...state,
      comments: entities.setMany(comments, state.comments),
    }),
    add: (state: State, comment: Comment): State => ({
      ...state,
      comments: entities.setOne(comment, state.comments),
    }),
    change: (state: State, id: number, changes: Partial<Comment>): State => ({
      ...state,
      comments: entities.updateOne({ id, changes }, state.comments),
    }),
    remove: (state: State, id: number): State => ({
      ...state,
      comments: entities.removeOne(id, state.comments),
    }),
    forgetPost: (state: State, postId: number): State => ({
      ...markPage(state, postId),
      comments: entities.removeMany(comment => readComment(comment).parentId === postId, state.comments),
    }),
  };
}
