import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, TemplateRef, computed, inject, input } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { UsersApiService } from '@app/api/users/users-api.service';
import { selectCurrentEnterprise, selectCurrentUser } from '@app/core/store';
import { MenuButtonComponent } from '@app/shared/dialogs/menu/menu-button.component';
import { MenuEntries } from '@app/shared/dialogs/menu/menu.service';
import { RowAction, RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { USERS_LIST } from '../data/user-route';

/** What can be done to one user of the list. */
@Component({
  selector: 'trelva-user-action-menu',
  imports: [AsyncPipe, MenuButtonComponent, NgxDatePipe, TranslatePipe],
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
  private readonly isGuest = computed(() => this.user().role === 'ROLE_GUEST_USER');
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

  protected menuOf(statusMessage: TemplateRef<unknown>, deleteMessage: TemplateRef<unknown>): MenuEntries {
    const may = this.may();
    const page = (path: string) => `${USERS_LIST}/${path}/${this.user().userId}`;
    return [
      may.edit && { text: 'edit_user', icon: 'edit--small', link: page('edit') },
      may.editPermissions && {
        text: 'give_permission',
        icon: 'permissions--small',
        link: page('edit/permissions'),
      },
      may.edit && { text: 'reset_password_title', icon: 'password--small', link: page('reset-password') },
      may.edit && { text: 'change_username', icon: 'username-change--small', link: page('edit/username') },
      may.changeRole && {
        text: this.isGuest() ? 'change_to_regular_user' : 'change_to_guest_user',
        icon: 'user-convert--small',
        run: () => this.changeRole(),
      },
      may.takeOver && { text: 'manage_manually', icon: 'unlocked--small', run: () => this.manageManually() },
      may.changeStatus && {
        text: this.isActive() ? 'disable_user' : 'enable_user',
        icon: this.isActive() ? 'user-disable--small' : 'user-enable--small',
        run: () => this.changeAccountStatus(statusMessage),
      },
      may.remove && {
        text: 'delete',
        icon: 'delete--small',
        isDanger: true,
        run: () => this.deleteUser(deleteMessage),
      },
    ];
  }

  private changeRole(): void {
    const { userId, screenName: name } = this.user();
    const [role, title, message] = this.isGuest()
      ? (['ROLE_USER', 'change_to_regular_user', 'guest_to_regular_user_confirmation_message'] as const)
      : (['ROLE_GUEST_USER', 'change_to_guest_user', 'regular_to_guest_user_confirmation_message'] as const);
    this.run({
      once: `change role of user ${userId}`,
      confirm: { title, message, messageParams: { name }, primaryButtonText: 'proceed' },
      request: () => this.usersApi.changeRoleUsingPOST(userId, { role }),
    });
  }

  private manageManually(): void {
    const { userId, screenName: name } = this.user();
    this.run({
      once: `manage user ${userId} manually`,
      confirm: {
        title: 'manage_manually',
        message: 'manage_manually_message',
        messageParams: { name },
        primaryButtonText: 'proceed',
      },
      request: () => this.usersApi.manuallyManagedUsingPOST(userId),
    });
  }

  private changeAccountStatus(messageTemplate: TemplateRef<unknown>): void {
    const { userId } = this.user();
    const accountStatus = this.isActive() ? 'SUSPENDED' : 'ACTIVE';
    this.run({
      once: `${accountStatus} user ${userId}`,
      ...(this.isActive()
        ? { confirmLoss: { title: 'disable_user', messageTemplate, primaryButtonText: 'disable' } }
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

  private deleteUser(messageTemplate: TemplateRef<unknown>): void {
    const { userId } = this.user();
    this.run({
      once: `delete user ${userId}`,
      confirmDeletion: { title: 'delete_user', messageTemplate, showCheckbox: true },
      request: () => this.usersApi.deleteUserUsingPOST(userId),
      success: 'delete_user_success',
    });
  }

  private run(action: RowAction<unknown>): void {
    this.rowActions.run(action).subscribe(() => this.changes.next());
  }
}
