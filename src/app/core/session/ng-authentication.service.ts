import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { LoginDetails } from '@app/api/model/login-details';
import { AccountStorageService } from '@app/core/session/accounts/account-storage.service';
import { accountsOfTabs, announceAccount } from '@app/core/session/accounts/accounts-of-tabs';
import { AccountsStorageService } from '@app/core/session/accounts/accounts-storage.service';
import { CopiedTabsService } from '@app/core/session/accounts/copied-tabs.service';
import { PrefillUserInfoService } from '@app/core/session/accounts/prefill-user-info.service';
import { StoredAccount, accountId, keepDraftsOf } from '@app/core/session/accounts/stored-account';
import { pushToDataLayer } from '@app/core/start/data-layer';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { Endpoint, normaliseCompanyId } from '@app/core/endpoint/endpoint';
import { spread, stripUserTeams } from '@app/core/util/helpers';
import {
  AccountActions,
  CurrentEnterpriseActions,
  CurrentUserActions,
  selectCurrentUser,
  selectCurrentUserId,
} from '@app/core/store';
import { WebsocketService, socketKey } from '@app/core/websocket/websocket.service';
import { Store } from '@ngrx/store';
import { Observable, defer, firstValueFrom, map } from 'rxjs';
import { LoginFailure } from './login-failure';
import { OAuthTokens, fetchLoginDetails, postLogout, postTokenGrant } from './oauth';
import { ReloginService } from './relogin.service';
import { SessionLoader } from './session-loader';
import { SignOutService } from './sign-out.service';
import { TokenRefreshService, isOutOfReach, isRefused } from './token-refresh.service';
import { TokenStore } from './token-store';
import { UserNotices } from './user-notices';
import { VisitService } from './visit.service';

export interface LoginRequest {
  companyId: string;
  username: string;
  password: string;
  /** Absent where the sign-in form has no such choice. */
  rememberUser?: boolean;
}

/** How a visit begins. */
export type Restored = {
  /** The company of the account that was meant, when its server is down. */
  outOfReach?: string;
  /** Whose account it is, if it was chosen on the page before. */
  chosen?: Pick<StoredAccount, 'companyId' | 'username'>;
} & (
  | { outcome: 'entered'; details: LoginDetails; sessionType?: string }
  | { outcome: 'needs the password' | 'nobody' }
);

/** An account whose server has accepted it. */
interface AcceptedAccount {
  companyId: string;
  server: string;
  tokens: OAuthTokens;
  details: LoginDetails;
  sessionType?: string;
}

/** How long a background account whose server is out of reach waits for the next attempt. */
const BACKGROUND_RETRY_MS = 60_000;

/** The type of a session that a learning platform has begun. */
const LAUNCH = 'LTI';

/** Signs accounts in and out and keeps their tokens fresh. */
@Injectable({ providedIn: 'root' })
export class ngAuthenticationService {
  private readonly http = inject(HttpClient);
  private readonly loader = inject(SessionLoader);
  private readonly storage = inject(AccountStorageService);
  private readonly accounts = inject(AccountsStorageService);
  private readonly copiedTabs = inject(CopiedTabsService);
  private readonly endpoint = inject(Endpoint);
  private readonly notices = inject(UserNotices);
  private readonly prefill = inject(PrefillUserInfoService);
  private readonly reloginService = inject(ReloginService);
  private readonly router = inject(Router);
  private readonly signOut = inject(SignOutService);
  private readonly websocket = inject(WebsocketService);
  private readonly store = inject(Store);
  private readonly tokenRefresh = inject(TokenRefreshService);
  private readonly tokens = inject(TokenStore);
  private readonly visit = inject(VisitService);
  private readonly currentUser = this.store.selectSignal(selectCurrentUser);
  private hasCheckedReleaseNote = false;

  /**
   * Signs the account in that was chosen on the page before, else this tab's, else the latest. When its server is out
   * of reach, the next one takes its place. Fails with a `LoginFailure`.
   */
  async init(): Promise<Restored> {
    const accounts = await this.accounts.getAccounts();
    const { chosenAccount, tabAccount } = this.visit;
    const rankOf = ({ id }: StoredAccount) => [tabAccount, chosenAccount].lastIndexOf(id);
    accounts.sort((a, b) => rankOf(b) - rankOf(a));
    const failures: LoginFailure[] = [];
    for (const [index, account] of accounts.entries()) {
      try {
        const others = [...accounts.slice(index + 1), ...accounts.slice(0, index)];
        const restored = await this.restore(account, others);
        const { id, companyId, username } = account;
        const chosen = id === chosenAccount ? { companyId, username } : undefined;
        return { ...restored, outOfReach: failures[0]?.company, chosen };
      } catch (failure) {
        failures.push(explainRestore(failure, account));
        if (!isOutOfReach(failure)) {
          throw failures.at(-1);
        }
      }
    }
    const [first] = accounts;
    if (first) {
      // The form asks for the account that was meant.
      await this.prefill.isUserExistInStorage(first);
      throw failures[0];
    }
    return { outcome: 'nobody' };
  }

  /** Fails with a `LoginFailure`; until the server has accepted the password, nothing changes. */
  async loginWithPassword(request: LoginRequest): Promise<LoginDetails> {
    const companyId = normaliseCompanyId(request.companyId);
    const username = request.username.toLowerCase();
    const { password, rememberUser } = request;
    try {
      const server = await this.endpoint.resolveEndpoint(companyId, false, true);
      const tokens = await firstValueFrom(
        postTokenGrant(this.http, server, { grant_type: 'password', username, password }),
      );
      const details = await firstValueFrom(fetchLoginDetails(this.http, server, tokens.access_token));
      await this.enterAnew({ companyId, server, tokens, details });
      if (rememberUser !== undefined) {
        this.remember(companyId, username, details, rememberUser);
        void this.connectOtherAccounts(companyId, details);
      }
      return details;
    } catch (failure) {
      throw this.handleLoginError(failure);
    }
  }

  /** The added account becomes the current one; the caller reloads the page, which brings back the others. */
  addAccount(request: LoginRequest): Promise<LoginDetails> {
    return this.loginWithPassword(request);
  }

  /**
   * Completes a sign-in by link, for which the company's server has issued these tokens. Yields nothing when
   * somebody else is signed in and wants to stay: such a link may come from anybody.
   */
  async proceedAppLoginForTokenFlow(
    linkedCompanyId: string,
    tokens: OAuthTokens,
    sessionType?: string,
  ): Promise<LoginDetails | undefined> {
    const companyId = normaliseCompanyId(linkedCompanyId);
    const server = await this.endpoint.resolveEndpoint(companyId, false);
    const details = await firstValueFrom(fetchLoginDetails(this.http, server, tokens.access_token));
    const { user, enterprise } = details;
    const [latest] = await this.accounts.getAccounts();
    // A new tab knows nothing of accounts that end with theirs.
    const signedIn = latest ? [latest.id] : await accountsOfTabs();
    const isSomebodyElse = !!signedIn.length && !signedIn.includes(accountId(companyId, user.username));
    if (isSomebodyElse && !(await this.notices.confirmOtherAccount(user.screenName, enterprise.name))) {
      postLogout(this.http, server, tokens.access_token).subscribe({ error: console.warn });
      return undefined;
    }
    await this.enterAnew({ companyId, server, tokens, details, sessionType });
    void this.connectOtherAccounts(companyId, details);
    return details;
  }

  /** Signs accounts in beside the current one, one after another, so that their unread markers stay live. */
  async connectBackgroundAccounts(accounts: StoredAccount[]): Promise<void> {
    for (const account of accounts) {
      try {
        await this.connectBackgroundAccount(account);
      } catch (failure) {
        console.error(failure);
        if (isRefused(failure)) {
          await this.tokenRefresh.forget(account.id);
        } else {
          setTimeout(() => void this.connectAgain(account.id), spread(BACKGROUND_RETRY_MS));
        }
      }
    }
  }

  /** Yields the new access token; everyone who asks while a refresh runs shares its outcome. */
  refreshToken(companyId: string, username: string, notify: boolean): Observable<string> {
    return this.tokenRefresh.refreshToken(companyId, username, notify);
  }

  /** Renews the tokens of all accounts after a lost connection. */
  relogin(notifyOffline = false): Promise<void> {
    return this.reloginService.relogin(notifyOffline);
  }

  /** Makes a stored account the current one; the page reloads. */
  async switchAccount(companyId: string, username: string): Promise<void> {
    // Its new tokens would be lost with the page.
    await this.tokenRefresh.settled();
    this.visit.chosenAccount = accountId(companyId, username);
    if (!(await this.router.navigateByUrl('/auth/refresh'))) {
      // Whoever stays for unsaved changes is not to be somebody else after the next reload.
      this.visit.chosenAccount = undefined;
    }
  }

  /** Signs the account out at its server and forgets it; the page reloads. */
  logout(_userId: number | undefined, username: string, companyId: string): Promise<void> {
    return this.signOut.signOut(companyId, username);
  }

  /** Renews the current account's tokens after its password was changed. */
  reloginWithNewPassword(
    password: string,
  ): Observable<Pick<StoredAccount, 'accessToken' | 'refreshToken'> | undefined> {
    return defer(async () => {
      const { companyId = '', username = '' } = this.currentUser();
      const server = await this.endpoint.resolveEndpoint(companyId, false, true);
      const tokens = await firstValueFrom(
        postTokenGrant(this.http, server, { grant_type: 'password', username, password }),
      );
      this.tokens.setTokens(tokens);
      const stored = { accessToken: tokens.access_token, refreshToken: tokens.refresh_token };
      const id = accountId(companyId, username);
      const account = await this.accounts.updateAccount(id, { ...stored, issuedAt: Date.now() });
      if (account) {
        this.copiedTabs.share(account);
      }
      return account && stored;
    });
  }

  hasUserLoggedIn(): Observable<boolean> {
    return this.store.select(selectCurrentUserId).pipe(map(userId => userId !== undefined));
  }

  /** Where a user may go who opens a page of the client: there, or first to one of the sign-in pages. */
  enterClient(): 'client' | '/login' | '/login/change-password' | '/login/terms-of-use' {
    const { userId, sessionType, initialPassword, showTermsOfUse } = this.currentUser();
    if (userId === undefined) {
      return '/login';
    }
    if (sessionType === LAUNCH) {
      // A learning platform shows the client in its own frame, without header and menu.
      document.body.classList.add('lti-mode-components--hidden');
      return 'client';
    }
    if (initialPassword) {
      return '/login/change-password';
    }
    if (showTermsOfUse) {
      return '/login/terms-of-use';
    }
    void this.openReleaseNoteDialog();
    return 'client';
  }

  getUserAccessToken(): string | undefined {
    return this.tokens.current?.access_token;
  }

  /** Shows the note of this release to the current account, once. */
  async openReleaseNoteDialog(): Promise<void> {
    const { showReleaseNote, releaseDate } = APP_CONSTANTS.releaseNoteInfo;
    const { companyId, username } = this.currentUser();
    if (!showReleaseNote || this.hasCheckedReleaseNote || !companyId || !username) {
      return;
    }
    this.hasCheckedReleaseNote = true;
    const account = { companyId, username };
    const data = await firstValueFrom(this.storage.getAccountData(account));
    if (data?.releaseNoteDate !== releaseDate) {
      this.storage.setAccountData(account, { releaseNoteDate: releaseDate });
      this.notices.showReleaseNote();
    }
  }

  /**
   * Where the company wants the password at every visit (`automaticLogin` is off), the client only enters
   * during the same one. Whom a learning platform has sent may have none: that visit lasts as long as the tab.
   */
  private async restore(account: StoredAccount, others: StoredAccount[]): Promise<Restored> {
    const { companyId } = account;
    const isLaunched = this.visit.launchedAccount === account.id;
    const server = await this.endpoint.resolveEndpoint(companyId, false, true);
    void this.prefill.isUserExistInStorage(account);
    const renewal = this.restoreTokens(account);
    // From the start, so that a refused account's device is unregistered at its own server.
    const activation = this.endpoint.resolveEndpoint(companyId, true, true);
    activation.catch(() => undefined);
    const tokens = await renewal;
    // First what everything waits for.
    const answer = firstValueFrom(fetchLoginDetails(this.http, server, tokens.access_token));
    this.loader.askAhead(server, tokens.access_token);
    const details = await answer;
    if (!details.enterprise.automaticLogin && !isLaunched && !this.visit.has(account.id)) {
      return { outcome: 'needs the password' };
    }
    await activation;
    // Later than every other, also after the device's clock was set back.
    const lastLogin = Math.max(Date.now(), ...others.map(other => other.lastLogin + 1));
    const stored = await this.accounts.updateAccount(account.id, { ...describeCompany(details), lastLogin });
    // Another tab may have renewed the tokens meanwhile, or signed the account out.
    if (!stored) {
      return { outcome: 'nobody' };
    }
    const { sessionType: lastType } = stored;
    if (lastType === LAUNCH) {
      // Whom a learning platform has sent may know no password that they could change.
      details.initialPassword = false;
    }
    const accepted = { companyId, server, tokens: tokensOf(stored), details, sessionType: lastType };
    if (account.id !== accountId(companyId, details.user.username)) {
      // The user has another name by now.
      await this.save(accepted);
      await this.accounts.removeAccount(account.id);
    }
    // The record tells how the account last signed in, in whichever tab.
    const sessionType = isLaunched ? LAUNCH : lastType === LAUNCH ? undefined : lastType;
    this.enter({ ...accepted, sessionType });
    void this.connectBackgroundAccounts(others);
    return { outcome: 'entered', details, sessionType };
  }

  /** For an account that has just shown who it is, by password or link. */
  private async enterAnew(account: AcceptedAccount): Promise<void> {
    await this.endpoint.changeTo(account.companyId, account.server);
    const id = accountId(account.companyId, account.details.user.username);
    this.visit.add(id);
    // The page may load anew right after.
    await this.save(account);
    this.enter(account);
    // Drafts outlive a lost session for whoever signs in again, not under somebody else's hands.
    const signedIn = await this.accounts.getAccounts();
    keepDraftsOf([id, ...signedIn.map(other => other.id)]);
  }

  private async save({ companyId, tokens, details, sessionType }: AcceptedAccount): Promise<void> {
    const { username } = details.user;
    const now = Date.now();
    const account: StoredAccount = {
      id: accountId(companyId, username),
      accessToken: tokens.access_token,
      refreshToken: tokens.refresh_token,
      issuedAt: now,
      lastLogin: now,
      companyId,
      username,
      sessionType,
      ...describeCompany(details),
    };
    try {
      await this.accounts.saveAccount(account);
      this.copiedTabs.share(account);
    } catch (failure) {
      console.error(failure);
    }
  }

  /** The step in which every sign-in ends: from here on the client works as this account. */
  private enter(account: AcceptedAccount): void {
    const { companyId, server, tokens, details, sessionType } = account;
    const { user, enterprise, userPermissions, initialPassword, showTermsOfUse } = details;
    const { username } = user;
    const id = accountId(companyId, username);
    this.tokens.current = { id, companyId, username, server, ...tokens };
    this.visit.chosenAccount = undefined;
    this.visit.tabAccount = id;
    this.visit.launchedAccount = sessionType === LAUNCH ? id : null;
    announceAccount(id);
    this.store.dispatch(
      AccountActions.connectCurrentAccountSuccess({
        account: { username, companyId, token: '', ecdhSharedSecret: '' },
        ...describeAccount(details),
      }),
    );
    this.store.dispatch(
      CurrentUserActions.setCurrentUserData({
        userProfile: {
          ...stripUserTeams(user),
          permissions: userPermissions,
          companyId,
          initialPassword,
          showTermsOfUse,
          sessionType,
        },
      }),
    );
    this.store.dispatch(CurrentEnterpriseActions.setCurrentEnterpriseData({ enterprise }));
    this.websocket.connect(socketKey(companyId, username), server, tokens.access_token, user);
    pushToDataLayer(window, {
      event: 'webLogin',
      userId: `${user.userId}-${enterprise.aliasName}`,
      enterpriseAlias: enterprise.aliasName,
    });
  }

  private async restoreTokens(account: StoredAccount): Promise<OAuthTokens> {
    const { id, companyId, username } = account;
    try {
      return tokensOf(await this.tokenRefresh.renew(id, account.accessToken));
    } catch (failure) {
      if (isRefused(failure)) {
        await this.tokenRefresh.forget(id);
        await this.prefill.removeUserInfo(account);
        void this.tokenRefresh.handleUnauthorisedUser(companyId, username);
      }
      throw failure;
    }
  }

  private async connectOtherAccounts(companyId: string, { user }: LoginDetails): Promise<void> {
    const id = accountId(companyId, user.username);
    const accounts = await this.accounts.getAccounts();
    await this.connectBackgroundAccounts(accounts.filter(account => account.id !== id));
  }

  /** With the record as it is now: an older one passes for renewed by another tab, however long ago that was. */
  private async connectAgain(id: string): Promise<void> {
    const account = await this.accounts.getAccountById(id);
    if (account && id !== this.tokens.current?.id) {
      await this.connectBackgroundAccounts([account]);
    }
  }

  private async connectBackgroundAccount(stored: StoredAccount): Promise<void> {
    const { id, companyId } = stored;
    const { accessToken } = await this.tokenRefresh.renew(id, stored.accessToken);
    const server = await this.endpoint.resolveEndpoint(companyId, false, true);
    const details = await firstValueFrom(fetchLoginDetails(this.http, server, accessToken));
    await this.accounts.updateAccount(id, describeCompany(details));
    this.store.dispatch(
      AccountActions.connectBackgroundAccountSuccess({
        account: { username: details.user.username, companyId, token: accessToken, ecdhSharedSecret: '' },
        ...describeAccount(details),
        endpoint: server,
      }),
    );
  }

  private remember(companyId: string, typedName: string, { user }: LoginDetails, remember: boolean): void {
    if (remember) {
      const isEmail = typedName === user.email?.toLowerCase();
      const info = isEmail ? { username: user.username, email: typedName } : { username: typedName };
      void this.prefill.storeUserInfo({ companyId, ...info }, true);
    } else {
      void this.prefill.isUserExistInStorage({ companyId, username: typedName });
    }
  }

  private handleLoginError(failure: unknown): LoginFailure {
    const { status, error } = failure instanceof HttpErrorResponse ? failure : {};
    const code = (error as { error?: unknown } | null | undefined)?.error;
    const message =
      code === 'access_denied'
        ? 'login_error_user'
        : code === 'user_disabled'
          ? 'login_error_disabled'
          : 'login_error_server';
    return new LoginFailure(status, message);
  }
}

/** What an account's record holds of its company. */
const describeCompany = ({ enterprise }: LoginDetails) => ({
  isSession: !!enterprise.useSessionStorage,
  companyName: enterprise.name,
});

/** Only whoever was refused is asked to sign in again. */
function explainRestore(failure: unknown, { companyId, companyName }: StoredAccount): LoginFailure {
  const { status } = failure instanceof HttpErrorResponse ? failure : {};
  const message = isRefused(failure)
    ? 'unauthorized_message'
    : isOutOfReach(failure)
      ? 'company_out_of_reach'
      : 'login_error_server';
  return new LoginFailure(status, message, companyName ?? companyId);
}

const tokensOf = ({ accessToken, refreshToken }: StoredAccount): OAuthTokens => ({
  access_token: accessToken,
  refresh_token: refreshToken,
});

function describeAccount({ user, enterprise }: LoginDetails) {
  return {
    user,
    enterpriseName: enterprise.name,
    enterpriseLogoUrl: enterprise.logo?.tiny ?? enterprise.logo?.url,
  };
}
