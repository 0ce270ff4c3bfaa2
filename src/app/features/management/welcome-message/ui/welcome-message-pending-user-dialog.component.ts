/*
 * Pages through the users whose welcome message is still pending and shows them as a list of
 * people. The dialog's data is the enterprise id, which goes into each request for a page. One
 * PagedList serves the whole template: the user list draws its items, and the element at the end
 * receives the list itself. The export isn't requested here; the dialog just closes with true and
 * leaves the request to its opener.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { MatTooltip } from '@angular/material/tooltip';
import { EnterprisesApiService } from '@app/api/enterprises/enterprises-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { NewsUserListComponent } from '@app/shared/people/news-user-list.component';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';

/** Who still waits for their welcome message in the company with this id. Closes with true for an export. */
@Component({
  selector: 'trelva-welcome-message-pending-user-dialog',
  imports: [
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    MatTooltip,
    NewsUserListComponent,
    PagedListEndComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title text="welcome_messages_pending_message" />
    <mat-dialog-content>
      @if (receivers.isEmpty()) {
        <p>{{ 'no_data_found' | translate }}</p>
      }
      <trelva-news-user-list [userList]="receivers.items()" />
      <trelva-paged-list-end [list]="receivers" />
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton mat-dialog-close>{{ 'close' | translate }}</button>
      <button
        matButton="filled"
        [matTooltip]="'export_list_for_all_pending_users_to_excel' | translate"
        (click)="close(true)"
      >
        {{ 'export' | translate }}
      </button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WelcomeMessagePendingUserDialogComponent extends BaseDialog<number, true> {
  private readonly enterprisesApi = inject(EnterprisesApiService);

  protected readonly receivers = new PagedList({
    // The user list expects other names than the API delivers, so { id: 4, name: 'Mia' } becomes {
    // userId: 4, screenName: 'Mia' }. The remaining fields pass through unchanged.
    load: page =>
      this.enterprisesApi
        .getPendingWelcomeEmailsReceiversUsingGET(this.data, page, APP_CONSTANTS.pageSize)
        .pipe(
          map(users => users.map(({ id, name, ...user }) => ({ ...user, userId: id, screenName: name }))),
        ),
    // Works on the renamed users, so it has to read userId; id no longer exists at this point.
    key: user => user.userId,
  });
}
