/*
 * Shows who likes a post or a comment by giving `LikersComponent` the count and a function that
 * loads a page. The paging is left to that component; the choice of endpoint is made here from the
 * dialog's data.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NewsApiService } from '@app/api/news/news-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { LikersComponent } from '@app/shared/posts/likers.component';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';

export interface NewsLikersDialogData {
  /** The post's. */
  messageId: number;
  /** Only for the likes of a comment. */
  commentId?: number;
  /**
   * Passed on as given by the opener, apart from the pages that are loaded.
   */
  likesCount: number;
  contentType: 'NEWS_LIKES' | 'COMMENT_LIKES';
}

/** Who likes a post or a comment. */
@Component({
  selector: 'trelva-news-likers-dialog',
  imports: [LikersComponent],
  template: '<trelva-likers [likesCount]="data.likesCount" [loadPage]="loadPage" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsLikersDialogComponent extends BaseDialog<NewsLikersDialogData> {
  private readonly api = inject(NewsApiService);

  /**
   * An arrow function, since it is handed over as a value and a plain method would lose `this`
   * when called from there.
   */
  protected readonly loadPage = (page: number) => {
    const { messageId, commentId, contentType } = this.data;
    // Without a `commentId` the likes of the post are loaded, even for 'COMMENT_LIKES'.
    return contentType === 'COMMENT_LIKES' && commentId !== undefined
      ? this.api.getNewsCommentLikesUsingGET(messageId, commentId, page, APP_CONSTANTS.pageSize)
      : this.api.getNewsLikesUsingGET(messageId, page, APP_CONSTANTS.pageSize);
  };
}
