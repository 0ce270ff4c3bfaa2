import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Endpoint, normaliseCompanyId } from '@app/core/endpoint/endpoint';
import { EventBusService } from '@app/core/events/event-bus.service';
import { PrefillUserInfoService } from '@app/core/session/accounts/prefill-user-info.service';
import { LoginFailure } from '@app/core/session/login-failure';
import { LoginRequest, ngAuthenticationService } from '@app/core/session/ng-authentication.service';
import { showStartLoader } from '@app/core/session/start-loader';
import { selectAccountByUser } from '@app/core/store';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { Language } from '../language.service';
import { Rest } from '../rest.service';
import { Session } from '../rest/gateway-api.service';
import { Settings } from '@app/core/session/settings/settings.service';
import { RememberedAccounts } from './remembered-accounts';

/** What a failed sign-in rejects with. `msg` is the key of a text, or a text. */
export interface LoginError {
  status?: number;
  msg: string;
}

/**
 * The older layer's way to the main sign-in, which does all the work. A password is only ever an
 * argument here, never a field.
 */
@Injectable({ providedIn: 'root' })
export class AuthenticationService extends RememberedAccounts {
  private readonly bus = inject(EventBusService);
  private readonly endpoint = inject(Endpoint);
  private readonly language = inject(Language);
  private readonly main = inject(ngAuthenticationService);
  private readonly prefill = inject(PrefillUserInfoService);
  private readonly rest = inject(Rest);
  private readonly router = inject(Router);
  private readonly settings = inject(Settings);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private isSigningIn = false;

  constructor() {
    super();
    // A switch of accounts leaves the caches as they were: a password must not go to the former one's server.
    const signedIn = this.rest.getUser();
    if (signedIn && this.users.length) {
      this.turnTo(signedIn);
    }
    this.bus.on('profile-updated').subscribe(({ payload: profile }) => {
      Object.assign(this.user, { email: profile.email, screenName: profile.screenName });
      profile.companyId = this.rest.getUser()?.companyId ?? this.user.companyId;
    });
  }

  setupUserAndEnterpriseInAJS(details: Session): void {
    this.rest.setData(details);
    this.settings.initialize(this.endpoint.activeEndpoint ?? '', details.user.username);
  }

  isLoggedIn(): boolean {
    return this.rest.loggedin;
  }

  /** Signs `user` in by password, or, `withToken`, the signed-in account again by its token. */
  async login(password = '', withToken = false, rememberUser?: boolean): Promise<void> {
    if (withToken) {
      const { companyId = '', username = '' } = this.rest.getUser() ?? {};
      await this.signIn(() => firstValueFrom(this.main.refreshToken(companyId, username, true)));
    } else {
      const { companyId, username } = this.user;
      await this.signIn(() => this.enter({ companyId, username, password, rememberUser }));
    }
  }

  /** Ends quietly when the account is no longer let in. */
  async relogin(): Promise<void> {
    if (this.isSigningIn) {
      throw new Error('login in progress');
    }
    this.bus.emit({ type: 'relogin' });
    await this.login(undefined, true).catch((failure: LoginError) => {
      if (failure.status !== 401 && failure.status !== 403) {
        throw failure;
      }
    });
  }

  async reloginWithNewPassword(password: string): Promise<void> {
    this.bus.emit({ type: 'relogin' });
    await this.signIn(() => firstValueFrom(this.main.reloginWithNewPassword(password)));
  }

  /** The current account is left only once the new one is accepted; then the page reloads. */
  async addAccount(account: LoginRequest) {
    showStartLoader(true);
    try {
      const details = await this.signIn(() => this.enter(account));
      this.bus.emit({ type: 'logout' });
      await this.router.navigateByUrl('/auth/refresh');
      return { details, userUpdated: false };
    } finally {
      showStartLoader(false);
    }
  }

  /** The page reloads, which empties all that the former account has left. */
  async switchAccount(userId: number, companyId: string): Promise<void> {
    const account = this.store.selectSignal(selectAccountByUser(userId, companyId))();
    try {
      await (account ? this.main.switchAccount(companyId, account.username) : Promise.reject());
    } catch {
      await this.router.navigateByUrl('/login', { replaceUrl: true });
    }
  }

  /** Yields the server that the account would sign in at. */
  async verifyLogin(account: LoginRequest): Promise<string> {
    try {
      this.checkCredentials(account);
      return await this.endpoint.resolveEndpoint(account.companyId, false, true);
    } catch (failure) {
      throw toLoginError(failure);
    }
  }

  private async signIn<Result>(attempt: () => Promise<Result>): Promise<Result> {
    this.isSigningIn = true;
    this.bus.emit({ type: 'login-started' });
    try {
      return await attempt();
    } catch (failure) {
      throw toLoginError(failure);
    } finally {
      this.isSigningIn = false;
    }
  }

  private async enter(request: LoginRequest) {
    this.checkCredentials(request);
    const rememberUser = request.rememberUser ?? (await this.prefill.isUserExistInStorage(request));
    const details = await this.main.loginWithPassword({ ...request, rememberUser });
    this.remember(normaliseCompanyId(request.companyId), details);
    this.setupUserAndEnterpriseInAJS(details);
    this.language.set(details.user.properties?.preferredLanguage);
    return details;
  }

  private checkCredentials({ companyId, password }: LoginRequest): void {
    if (!companyId || !password) {
      throw this.translate.instant(companyId ? 'login_error_user' : 'enterprise_not_specified');
    }
  }
}

/** Logs the outcome alone: a failed request may hold what was typed. */
function toLoginError(failure: unknown): LoginError {
  const error = typeof failure === 'string' ? { status: 500, msg: failure } : explain(failure);
  console.error('login() error', error);
  return error;
}

function explain(failure: unknown): LoginError {
  const { status } = (failure ?? {}) as { status?: number };
  const byStatus = status === 401 ? 'login_error_user' : status === 403 ? 'login_error_disabled' : undefined;
  return {
    status,
    msg: byStatus ?? (failure instanceof LoginFailure ? failure.message : 'login_error_server'),
  };
}
