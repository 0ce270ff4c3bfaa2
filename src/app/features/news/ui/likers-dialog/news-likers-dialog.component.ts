/*
 * Shows a paged list of the people who like a post or a comment, under a title with their number.
 * The dialog's data decides which endpoint is asked. `PagedList` calls `load` with a page number,
 * each like is reduced to its user, and the template hands the same list to the user list and to
 * the component at its end.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { NewsApiService } from '@app/api/news/news-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { formatMessage } from '@app/shared/text/translate-msgfmt/format-message';
import { NewsUserListComponent } from '@app/shared/people/news-user-list.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';

export interface NewsLikersDialogData {
  /** The post's. */
  messageId: number;
  /** Only for the likes of a comment. */
  commentId?: number;
  /**
   * Used for the title only. It comes from the opener and isn't compared with the number of users
   * loaded.
   */
  likesCount: number;
  /**
   * 'COMMENT_LIKES' takes effect only together with a `commentId`.
   */
  contentType: 'NEWS_LIKES' | 'COMMENT_LIKES';
}

/** Who likes a post or a comment. */
@Component({
  selector: 'trelva-news-likers-dialog',
  imports: [
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    NewsUserListComponent,
    PagedListEndComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title [text]="title" />
    <mat-dialog-content>
      <trelva-news-user-list [userList]="likers.items()" />
      <trelva-paged-list-end [list]="likers" />
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton mat-dialog-close>{{ 'close' | translate }}</button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsLikersDialogComponent extends BaseDialog<NewsLikersDialogData> {
  private readonly api = inject(NewsApiService);

  /**
   * Has to stand above `title`, whose initialiser already uses it.
   */
  private readonly translate = inject(TranslateService);

  /**
   * Worked out once when the dialog is created, so a later change of language doesn't reach it.
   * The translated text is a message pattern, and `formatMessage` puts the count into it by the
   * rules of the current language.
   */
  protected readonly title = formatMessage(
    this.translate.instant('likes_count'),
    this.translate.getCurrentLang(),
    { likesCount: this.data.likesCount },
  );
  protected readonly likers = new PagedList({
    // A like wraps its user; the list keeps the users alone, as that is what the template shows.
    load: page => this.load(page).pipe(map(likes => likes.map(({ user }) => user))),
    key: user => user.userId,
  });

  /**
   * Asks for the likes of the post unless both the type and the id point to a comment.
   * 'COMMENT_LIKES' without an id therefore also gets the post's likes.
   */
  private load(page: number) {
    const { messageId, commentId, contentType } = this.data;
    // Compared with undefined rather than tested for truth, so an id of 0 would still count as a
    // comment.
    return contentType === 'COMMENT_LIKES' && commentId !== undefined
      ? this.api.getNewsCommentLikesUsingGET(messageId, commentId, page, APP_CONSTANTS.pageSize)
      : this.api.getNewsLikesUsingGET(messageId, page, APP_CONSTANTS.pageSize);
  }
}
