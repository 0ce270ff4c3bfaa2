import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, TemplateRef, computed, inject, input } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { MatIconButton } from '@angular/material/button';
import { MatMenuModule } from '@angular/material/menu';
import { RouterLink } from '@angular/router';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { UsersApiService } from '@app/api/users/users-api.service';
import { selectCurrentEnterprise, selectCurrentUser } from '@app/core/store';
import { RowAction, RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject } from 'rxjs';

/** What can be done to one user of the list. */
@Component({
  selector: 'trelva-user-action-menu',
  imports: [
    AsyncPipe,
    MatIconButton,
    MatMenuModule,
    NgxDatePipe,
    RouterLink,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './user-action-menu.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserActionMenuComponent {
  private readonly usersApi = inject(UsersApiService);
  private readonly rowActions = inject(RowActionService);
  private readonly store = inject(Store);
  /** An action may end when its row is no longer there to tell. */
  private readonly changes = new Subject<void>();

  readonly user = input.required<UserProfileDTO>();

  readonly changed = outputFromObservable(this.changes);

  private readonly me = this.store.selectSignal(selectCurrentUser);
  protected readonly enterprise = this.store.selectSignal(selectCurrentEnterprise);
  protected readonly isGuest = computed(() => this.user().role === 'ROLE_GUEST_USER');
  protected readonly isActive = computed(() => this.user().accountStatus === 'ACTIVE');
  protected readonly may = computed(() => {
    const { userId, role, accountStatus, external } = this.user();
    const { allowedToManageUsers: edit, allowedToManagePermissions: editPermissions } = this.me().permissions;
    const remove = edit && userId !== this.me().userId;
    return {
      edit,
      editPermissions,
      remove,
      // Any other role would be lost by the change.
      changeRole: edit && this.enterprise().guestUserEnabled && (role === 'ROLE_USER' || this.isGuest()),
      takeOver: external && this.enterprise().externalManagedUsersAndTeams,
      changeStatus: remove && (this.isActive() || accountStatus === 'SUSPENDED'),
    };
  });

  protected changeRole(): void {
    const { userId } = this.user();
    const [role, title, message] = this.isGuest()
      ? (['ROLE_USER', 'change_to_regular_user', 'guest_to_regular_user_confirmation_message'] as const)
      : (['ROLE_GUEST_USER', 'change_to_guest_user', 'regular_to_guest_user_confirmation_message'] as const);
    this.run({
      confirm: { title, message, primaryButtonText: 'proceed' },
      request: () => this.usersApi.changeRoleUsingPOST(userId, { role }),
    });
  }

  protected manageManually(): void {
    const { userId, screenName: name } = this.user();
    this.run({
      confirm: {
        title: 'manage_manually',
        message: 'manage_manually_message',
        messageParams: { name },
        primaryButtonText: 'proceed',
      },
      request: () => this.usersApi.manuallyManagedUsingPOST(userId),
    });
  }

  protected changeAccountStatus(messageTemplate: TemplateRef<unknown>): void {
    const { userId } = this.user();
    const accountStatus = this.isActive() ? 'SUSPENDED' : 'ACTIVE';
    this.run({
      ...(this.isActive()
        ? { confirmDeletion: { title: 'disable_user', messageTemplate, primaryButtonText: 'disable' } }
        : {
            confirm: {
              title: 'enable_user',
              messageTemplate,
              primaryButtonText: 'enable',
              secondaryButtonText: 'not_now',
            },
          }),
      request: () => this.usersApi.editUserPrivateProfileUsingPOST(userId, { userId, accountStatus }, true),
      success: 'user_account_update_successfully',
    });
  }

  protected deleteUser(messageTemplate: TemplateRef<unknown>): void {
    const { userId } = this.user();
    this.run({
      confirmDeletion: { title: 'delete_user', messageTemplate, showCheckbox: true },
      request: () => this.usersApi.deleteUserUsingPOST(userId),
      success: 'delete_user_success',
    });
  }

  private run(action: RowAction<unknown>): void {
    this.rowActions.run(action).subscribe(() => this.changes.next());
  }
}
