/*
 * Shows who likes a post or a comment, page by page. The data given to the dialog says which of
 * the two it is, and the likers component receives a function with which it fetches the pages
 * itself.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { StreamsApiService } from '@app/api/streams/streams-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { LikersComponent } from '@app/shared/posts/likers.component';

export interface StreamPostLikersDialogData {
  /** The post; the count is the comment's where there is one. */
  details: { id: number; likesCount: number; stream: { id: number } };
  /**
   * Chooses the endpoint; details.id stays the post's id either way.
   */
  commentId?: number;
}

/** Who likes a post of a stream, or one of its comments. */
@Component({
  selector: 'trelva-stream-post-likers-dialog',
  imports: [LikersComponent],
  template: '<trelva-likers [likesCount]="data.details.likesCount" [loadPage]="loadPage" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamPostLikersDialogComponent extends BaseDialog<StreamPostLikersDialogData> {
  private readonly api = inject(StreamsApiService);

  /**
   * An arrow function, because it is handed to another component and `this` must still be the
   * dialog when it is called there.
   */
  protected readonly loadPage = (page: number) => {
    const {
      details: { id, stream },
      commentId,
    } = this.data;
    // Compared with undefined, so an id of 0 would still count as a comment.
    return commentId === undefined
      ? this.api.getStreamPostLikesUsersUsingGET(stream.id, id, page, APP_CONSTANTS.pageSize)
      : this.api.getStreamPostCommentsLikesUsersUsingGET(
          stream.id,
          id,
          commentId,
          page,
          APP_CONSTANTS.pageSize,
        );
  };
}
