import { Signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { NewsCommentDTO } from '@app/api/model/news-comment-dto';
import { StreamPostCommentDTO } from '@app/api/model/stream-post-comment-dto';
import { isGone } from '@app/core/util/error-code';
import { EMPTY, Observable, catchError } from 'rxjs';

/** A comment of a news or a stream post; `isProcessing` while a like of it is under way. */
export type PostComment = (NewsCommentDTO | StreamPostCommentDTO) & { isProcessing?: boolean };

export interface CommentEdit {
  parentId: number;
  commentId: number;
  message: string;
}

/** Saves a changed text and brings it into the list. */
export type EditComment = (edit: CommentEdit) => Observable<unknown>;

/** The comments of one post: what the news and the streams each hand to `<trelva-comments-section>`. */
export interface CommentThread {
  /** Of the new comment, which is written and sent once at a time. */
  name: string;
  /** The oldest first. */
  comments: Signal<readonly PostComment[]>;
  loadingState: Signal<'loading' | 'failed' | undefined>;
  /** The new comment; from `DraftsService.textField`, so that it outlives its card. */
  field: FormControl<string>;
  /** Forgets what was loaded, and loads the latest comments. */
  open: () => void;
  load: (page: number) => void;
  /** Sends a comment and brings it into the list. The section tells of a failure. */
  add: (message: string) => Observable<unknown>;
  edit: EditComment;
  delete: (commentId: number) => void;
  toggleLike: (commentId: number, isLiked: boolean) => void;
  showLikers: (commentId: number, likesCount: number) => void;
}

/** Somebody else may have deleted the comment meanwhile: then it goes here too, and nothing has failed. */
export const orGone = <Answer>(remove: () => void) =>
  catchError<Answer, Observable<never>>((error: unknown) => {
    if (isGone(error)) {
      remove();
      return EMPTY;
    }
    throw error;
  });

/** What both kinds of comments have, under one name. */
export function readComment(comment: PostComment) {
  if ('streamPostId' in comment) {
    const { id, streamPostId, author, createdOn, likesInfo } = comment;
    return {
      draftName: `edit stream comment ${id}`,
      commentId: id,
      parentId: streamPostId,
      author,
      timestamp: createdOn,
      likesCount: likesInfo.likesCount,
      isCommentLiked: !!likesInfo.userLikeTimestamp,
    };
  }
  const { messageId, parentId, user, timestamp, likesCount, userLikeTimestamp } = comment;
  return {
    draftName: `edit comment ${messageId}`,
    commentId: messageId,
    parentId,
    author: user,
    timestamp,
    likesCount,
    isCommentLiked: !!userLikeTimestamp,
  };
}
