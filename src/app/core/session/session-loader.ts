import { EnvironmentInjector, ErrorHandler, Injectable, InjectionToken, inject, signal } from '@angular/core';
import { Route } from '@angular/router';
import type { SignInAhead } from '@app/core/start/preload-page';
import { AccountsStorageService } from './accounts/accounts-storage.service';
import { LoginFailure } from './login-failure';
import type { Restored, ngAuthenticationService } from './ng-authentication.service';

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
  private readonly errors = inject(ErrorHandler);
  private readonly root = inject(EnvironmentInjector);
  private readonly loadSession = inject(LOAD_SESSION);
  private loading: Promise<ngAuthenticationService> | undefined;
  private page: SignInAhead | undefined;

  /** There as soon as anybody has tried to sign in. */
  authentication: ngAuthenticationService | undefined;

  /** Somebody is about to sign in, or has done so. */
  readonly isWanted = signal(false);

  /** Fails with a `LoginFailure`. */
  load(): Promise<ngAuthenticationService> {
    this.isWanted.set(true);
    this.loading ??= this.loadSession().then(
      start => (this.authentication = start(this.root)),
      (failure: unknown) => {
        this.errors.handleError(failure);
        this.loading = undefined;
        throw new LoginFailure(undefined, 'login_error_server');
      },
    );
    return this.loading;
  }

  /** Takes the page that the sign-in will open. */
  async leadTo(page?: Route): Promise<void> {
    this.page = page?.data?.['signInAhead'] as SignInAhead | undefined;
    await this.load();
    await this.page?.rehearse(this.root);
  }

  /** The server has given this token, but hasn't told yet whose it is. */
  askAhead(server: string, token: string): void {
    this.page?.ask(this.root, server, token);
  }

  /** Whether `restore` will have somebody to sign in. */
  async hasAccounts(): Promise<boolean> {
    return !!(await this.accounts.getAccounts()).length;
  }

  /** Signs the account of the last visit in again. Fails with a `LoginFailure`. */
  async restore(): Promise<Restored> {
    return (await this.hasAccounts()) ? (await this.load()).init() : { outcome: 'nobody' };
  }
}
