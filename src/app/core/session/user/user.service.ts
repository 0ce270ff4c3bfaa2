import { Injectable, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { UserPermissions } from '@app/api/model/user-permissions';
import { CurrentUserState, selectCurrentUser, selectIsGuestUser } from '../../store';
import { isSameUser } from './is-same-user';

/** The current user for code that needs them at once; all of it comes from the store. */
@Injectable({ providedIn: 'root' })
export class UserService {
  private readonly store = inject(Store);
  private readonly user = this.store.selectSignal(selectCurrentUser);
  private readonly guest = this.store.selectSignal(selectIsGuestUser);

  get currentUser(): CurrentUserState {
    return this.user();
  }

  get currentUserPermissions(): UserPermissions {
    return this.user().permissions;
  }

  isCurrentUser(user: { userId?: number; companyId?: string }): boolean {
    return this.isCurrentUserById(user.userId) && isSameUser(this.user())(user);
  }

  isCurrentUserById(userId: number | undefined): boolean {
    return userId !== undefined && userId === this.user().userId;
  }

  isGuestUser(): boolean {
    return this.guest();
  }

  /** What a message of the client tells the server about its sender. */
  getUserForWebSocket() {
    const { userId, enterpriseId, screenName } = this.user();
    return { userId, enterpriseId, screenName };
  }
}
