/*
 * Shows a title with the number of likes, a list of users that grows page by page, and a button to
 * close. The opener supplies both the count and the function that fetches a page, so the same
 * dialog serves whatever can be liked. Pages pass through a `PagedList`, which feeds the user list
 * and the end marker below it.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { NewsUserListComponent } from '@app/shared/people/news-user-list.component';
import { formatMessage } from '@app/shared/text/translate-msgfmt/format-message';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Observable, map } from 'rxjs';

/** All there is in a dialog that shows who likes a post or a comment. */
@Component({
  selector: 'trelva-likers',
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
    <trelva-dialog-title [text]="title()" />
    <mat-dialog-content>
      <trelva-news-user-list [userList]="likers.items()" />
      <trelva-paged-list-end [list]="likers" />
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton mat-dialog-close>{{ 'close' | translate }}</button>
    </mat-dialog-actions>
  `,
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LikersComponent {
  private readonly translate = inject(TranslateService);

  /**
   * Used for the title only. It comes from the opener and isn't counted from the users loaded so
   * far.
   */
  readonly likesCount = input.required<number>();
  readonly loadPage = input.required<(page: number) => Observable<{ user: UserProfileDTO }[]>>();

  /**
   * The message is fetched raw, without parameters, and `formatMessage` then fills in the count.
   * Being computed, it first runs when the template reads it, after the required input has been
   * set.
   */
  protected readonly title = computed(() =>
    formatMessage(this.translate.instant('likes_count'), this.translate.getCurrentLang(), {
      likesCount: this.likesCount(),
    }),
  );
  /**
   * `loadPage` is read inside the function, on each load. Read directly in this initializer it
   * would throw, as required inputs have no value yet.
   */
  protected readonly likers = new PagedList({
    // Each like is unwrapped to its user, so that the items and the key below deal with users.
    load: page => this.loadPage()(page).pipe(map(likes => likes.map(({ user }) => user))),
    key: user => user.userId,
  });
}
