import { EnvironmentInjector, Injectable, InjectionToken, inject } from '@angular/core';
import { LoginDetails } from '@app/api/model/login-details';
import { AccountsStorageService } from './accounts/accounts-storage.service';
import { LoginFailure } from './login-failure';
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

  /** Fails with a `LoginFailure`. */
  load(): Promise<ngAuthenticationService> {
    this.loading ??= this.loadSession().then(
      start => (this.authentication = start(this.root)),
      (failure: unknown) => {
        console.error(failure);
        this.loading = undefined;
        throw new LoginFailure(undefined, 'login_error_server');
      },
    );
    return this.loading;
  }

  /** Loads the session ahead of `restore`, if that will need it. */
  async prepare(): Promise<ngAuthenticationService | undefined> {
    const accounts = await this.accounts.getAccounts();
    return accounts.length ? this.load() : undefined;
  }

  /** Signs the account of the last visit in again; yields nothing when there is none. */
  async restore(): Promise<LoginDetails | undefined> {
    return (await this.prepare())?.init();
  }
}
