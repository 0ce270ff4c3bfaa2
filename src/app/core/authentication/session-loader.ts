import { EnvironmentInjector, Injectable, InjectionToken, inject } from '@angular/core';
import { LoginDetails } from '@app/api/model/login-details';
import { AccountsStorageService } from '../accounts/accounts-storage.service';
import type { ngAuthenticationService } from './ng-authentication.service';

/** Loads `app.session.ts`; its function starts the session. */
export const LOAD_SESSION = new InjectionToken<
  () => Promise<(root: EnvironmentInjector) => ngAuthenticationService>
>('LOAD_SESSION');

/**
 * The door between the sign-in page and the rest of the client. The store, the sockets and
 * `ngAuthenticationService` itself are loaded by the first sign-in; after it they can be injected
 * like everything else.
 */
@Injectable({ providedIn: 'root' })
export class SessionLoader {
  private readonly accounts = inject(AccountsStorageService);
  private readonly root = inject(EnvironmentInjector);
  private readonly loadSession = inject(LOAD_SESSION);
  private loading: Promise<ngAuthenticationService> | undefined;

  /** There as soon as anybody has tried to sign in. */
  authentication: ngAuthenticationService | undefined;

  load(): Promise<ngAuthenticationService> {
    this.loading ??= this.loadSession().then(
      start => (this.authentication = start(this.root)),
      (failure: unknown) => {
        this.loading = undefined;
        throw failure;
      },
    );
    return this.loading;
  }

  /** Signs the account of the last visit in again; yields nothing, and loads nothing, when there is none. */
  async restore(): Promise<LoginDetails | undefined> {
    const accounts = await this.accounts.getAccounts();
    return accounts.length ? (await this.load()).init() : undefined;
  }
}
