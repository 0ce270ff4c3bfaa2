/*
 * Shows the company's users in a sorted, filtered and paged table and starts their export and
 * import. The values of searchForm feed the query of users, whose load asks the server for one
 * page at a time. Export takes the status from the same form and lets a dialog pick the target,
 * while import is handed a callback that reloads the table. The company's settings, read from the
 * store, decide on two of the columns.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { RouterLink } from '@angular/router';
import { AccountStatus, Role, UserProfileDTO } from '@app/api/model/user-profile-dto';
import { UsersApiService } from '@app/api/users/users-api.service';
import { selectCurrentEnterprise, selectCurrentUserId } from '@app/core/store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { objectAddress } from '@app/core/util/object-address';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { WaitingDialogService } from '@app/shared/feedback/loading-spinner-dialog/waiting-dialog.service';
import { formControl } from '@app/shared/forms/field/form-control';
import { SearchBoxComponent } from '@app/shared/forms/search-box/search-box.component';
import { HeaderActionsComponent } from '@app/shared/layout/header-actions.component';
import { FilterOption, SelectFilterComponent } from '@app/shared/lists/table-page/select-filter.component';
import { TablePage } from '@app/shared/lists/table-page/table-page';
import { TablePageComponent } from '@app/shared/lists/table-page/table-page.component';
import { TableRowsDirective } from '@app/shared/lists/table-page/table-rows.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { runUserImport } from '../import/run-user-import';
import { UserActionMenuComponent } from '../ui/user-action-menu.component';

/**
 * The empty value stands for no limit by status; it is the one exportUsers has to replace.
 */
const STATUSES: FilterOption<AccountStatus | ''>[] = [
  { value: '', text: 'all_users' },
  { value: 'ACTIVE', text: 'active_users' },
  { value: 'SUSPENDED', text: 'suspended' },
];
/**
 * Roles other than these two have no option of their own and are asked for under the empty value.
 */
const ROLES: FilterOption<Role | ''>[] = [
  { value: '', text: 'all_users' },
  { value: 'ROLE_USER', text: 'regular_users' },
  { value: 'ROLE_GUEST_USER', text: 'guest_users' },
];

/** All users of the company; every task that concerns one of them begins here. */
@Component({
  selector: 'trelva-users-list',
  imports: [
    AvatarComponent,
    HeaderActionsComponent,
    MatButton,
    MatSortHeader,
    MatTableModule,
    RouterLink,
    SearchBoxComponent,
    SelectFilterComponent,
    SvgIconComponent,
    TablePageComponent,
    TableRowsDirective,
    TranslatePipe,
    UserActionMenuComponent,
  ],
  templateUrl: './users-list.component.html',
  styleUrl: './users-list.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UsersListComponent {
  private readonly usersApi = inject(UsersApiService);
  private readonly dialogs = inject(DialogService);
  private readonly waiting = inject(WaitingDialogService);
  private readonly store = inject(Store);

  private readonly enterprise = this.store.selectSignal(selectCurrentEnterprise);
  protected readonly currentUserId = this.store.selectSignal(selectCurrentUserId);
  protected readonly statuses = STATUSES;
  protected readonly roles = ROLES;
  /** The time keeps browsers from serving an older template. */
  protected readonly userExcelTemplatePath = `assets/templates/user-template.xlsx?${Date.now()}`;
  /**
   * Worked out once, when the component is created, so a later change of the company's settings
   * doesn't alter it. With neither setting on, avatar, firstname, lastname, email, status and
   * actions remain, in that order.
   */
  protected readonly columns = [
    ...['avatar', 'firstname', 'lastname', 'email'],
    ...(this.enterprise().externalManagedUsersAndTeams ? ['managed'] : []),
    'status',
    ...(this.enterprise().guestUserEnabled ? ['roles'] : []),
    'actions',
  ];

  /**
   * Starts with the active users and no limit by role. It must stand above users, which takes it
   * as its filters.
   */
  protected readonly searchForm = new FormGroup({
    filter: formControl(''),
    status: formControl<AccountStatus | ''>('ACTIVE'),
    roles: formControl<Role | ''>(''),
  });
  protected readonly users = new TablePage({
    sort: { active: 'lastname', direction: 'asc' },
    filters: this.searchForm,
    // An empty status still goes out as accountStatus=, while an empty role becomes undefined and
    // is left out of the address. All statuses with guests alone thus ask for
    // accountStatus=&userRoles=ROLE_GUEST_USER.
    load: ({ page, sort, query: { filter, status, roles } }) =>
      this.usersApi.named.getListUsersSearchSimpleUsingGET({
        accountStatus: [status],
        userRoles: roles ? [roles] : undefined,
        filter,
        sortField: sort.active,
        order: sort.direction,
        excludeAnonymousUsers: false,
        page,
        pageSize: APP_CONSTANTS.pageSize,
        managed: true,
      }),
    // Rows are told apart by userId, as two people can share a name.
    key: user => user.userId,
  });

  protected profileOf({ userId }: UserProfileDTO): string {
    // User 5, for example, gets /profile/5.
    return objectAddress('person', userId);
  }

  protected async exportUsers(): Promise<void> {
    // The list of all users exports the active ones.
    const status = this.searchForm.value.status || 'ACTIVE';
    // The dialog's code is loaded when an export starts, not together with the list. If it closes
    // without a target, nothing is requested.
    const target = await this.dialogs.open(
      () =>
        import('@app/shared/pickers/share-target/share-target-dialog.component').then(
          m => m.ShareTargetDialogComponent,
        ),
      {
        data: {
          exportUsers: true,
          areSuspended: status === 'SUSPENDED',
          sharingWithEnterprise: true,
          showUsersTab: false,
        },
      },
    );
    if (target) {
      // A target without teams leaves this undefined, which is passed on as it is and not turned
      // into an empty list.
      const teamIds = target.teams?.map(({ teamId }) => teamId);
      const request = this.usersApi.exportUsersUsingGET(teamIds, status);
      // The request is handed over together with the file name and title, so this method neither
      // handles the answer nor waits for it.
      this.waiting.export({ request, fileName: 'user-export.xlsx', title: 'export_users' });
    }
  }

  /**
   * The reload goes in as a callback, so the import needs to know nothing of the table, its
   * filters or its page.
   */
  protected importUsers(): Promise<void> {
    return runUserImport(this.dialogs, () => this.users.reload());
  }
}
