import { Injectable, inject } from '@angular/core';
import { Endpoint } from '@app/core/endpoint/endpoint';
import { UserService } from '@app/core/session/user/user.service';
import { CurrentEnterpriseActions, CurrentUserActions, selectCurrentEnterprise } from '@app/core/store';
import { buildUrl, stripUserTeams } from '@app/core/util/helpers';
import { Store } from '@ngrx/store';
import { GameRest } from '@app/core/rest/game-rest';
import { ReportRest } from './report-rest';
import { chatOperations } from './rest/chat-operations';
import { enterpriseOperations } from './rest/enterprise-operations';
import { Session } from './rest/gateway-api.service';
import { newsOperations } from './rest/news-operations';
import { peopleOperations } from './rest/people-operations';

const allOperations = () => ({
  ...inject(GameRest),
  ...inject(ReportRest),
  ...chatOperations(),
  ...newsOperations(),
  ...peopleOperations(),
  ...enterpriseOperations(),
});

const Operations = class {
  constructor() {
    Object.assign(this, allOperations());
  }
} as new () => ReturnType<typeof allOperations>;

/**
 * The whole gateway of the older layer, and the session as the store holds it. The quiz editor injects only
 * its own share (`GameRest`), so that it doesn't download the others.
 */
@Injectable({ providedIn: 'root' })
export class Rest extends Operations {
  private readonly endpoint = inject(Endpoint);
  private readonly store = inject(Store);
  private readonly userService = inject(UserService);
  private readonly storedEnterprise = this.store.selectSignal(selectCurrentEnterprise);

  readonly buildUrl = buildUrl;

  get loggedin(): boolean {
    return this.userService.currentUser.userId !== undefined;
  }

  get enterprise() {
    return this.loggedin ? this.storedEnterprise() : null;
  }

  readonly getEnterprise = () => this.enterprise;
  readonly getUser = () => (this.loggedin ? this.userService.currentUser : null);
  readonly getUserPermissions = () => (this.loggedin ? this.userService.currentUserPermissions : null);

  /** Replaces user, permissions and enterprise. What the sign-in itself has settled stays. */
  setData({ user, userPermissions: permissions, enterprise }: Session): void {
    const { companyId, initialPassword, showTermsOfUse, sessionType } = this.userService.currentUser;
    const settled = { companyId, initialPassword, showTermsOfUse, sessionType };
    const userProfile = { ...stripUserTeams(user), permissions, ...settled };
    this.store.dispatch(CurrentUserActions.setCurrentUserData({ userProfile }));
    this.replaceEnterprise(enterprise);
  }

  clearData(): void {
    this.store.dispatch(CurrentUserActions.setCurrentUserData({ userProfile: { permissions: {} } }));
    this.replaceEnterprise({ name: '' });
  }

  logout(): void {
    this.clearData();
    this.endpoint.clear();
  }

  /** The store merges what it is given, so each field of the former enterprise is taken back by name. */
  private replaceEnterprise(next: Partial<Session['enterprise']>): void {
    const blank = Object.fromEntries(Object.keys(this.storedEnterprise()).map(field => [field, undefined]));
    this.store.dispatch(
      CurrentEnterpriseActions.setCurrentEnterpriseData({ enterprise: { ...blank, ...next } }),
    );
  }
}
