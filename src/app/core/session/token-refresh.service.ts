import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivationStart, Router } from '@angular/router';
import { AccountsStorageService } from '@app/core/session/accounts/accounts-storage.service';
import { CopiedTabsService } from '@app/core/session/accounts/copied-tabs.service';
import { StoredAccount, accountId } from '@app/core/session/accounts/stored-account';
import { Endpoint } from '@app/core/endpoint/endpoint';
import { EventBusService } from '@app/core/events/event-bus.service';
import { AccountActions, selectCurrentUserId } from '@app/core/store';
import { Store } from '@ngrx/store';
import { Observable, defer, filter, firstValueFrom, map } from 'rxjs';
import { isSignInPage } from './is-sign-in-page';
import { OAuthTokens, TOKEN_PATH, postTokenGrant } from './oauth';
import { TokenStore } from './token-store';
import { UserNotices } from './user-notices';

/** Renews the tokens of the signed-in accounts. */
@Injectable({ providedIn: 'root' })
export class TokenRefreshService {
  private readonly http = inject(HttpClient);
  private readonly accounts = inject(AccountsStorageService);
  private readonly endpoint = inject(Endpoint);
  private readonly bus = inject(EventBusService);
  private readonly notices = inject(UserNotices);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly tokens = inject(TokenStore);
  private readonly copiedTabs = inject(CopiedTabsService);
  /** The refresh tokens that their servers no longer take. */
  private readonly refused = new Set<string>();
  private running: Promise<string> | undefined;
  private isUnauthorised = false;
  /** The navigation that the open page has let go: until then its unsaved work may hold it back. */
  private readonly released = toSignal(
    this.router.events.pipe(
      filter(event => event instanceof ActivationStart),
      map(() => this.router.currentNavigation()?.id),
    ),
  );

  /** Renews the current account's token; everyone who asks while this runs shares its outcome. */
  refreshToken(companyId: string, username: string, notify: boolean): Observable<string> {
    return defer(
      () =>
        (this.running ??= this.renewCurrent(companyId, username, notify).finally(
          () => (this.running = undefined),
        )),
    );
  }

  /** Ends when no renewal of the current account runs, whatever became of it. */
  async settled(): Promise<void> {
    await this.running?.catch(() => undefined);
  }

  /**
   * Asks the account's server for new tokens and stores them. Of several tabs only one asks; the
   * others take over what it has stored.
   */
  renew(id: string, knownToken: string | undefined, changes: Partial<StoredAccount> = {}) {
    return withLock(`marlune-tokens-${id}`, async () => {
      // Unlike a mere look, a change sees what another tab has just stored.
      const account = (await this.accounts.updateAccount(id, {})) ?? missing();
      if (account.accessToken !== knownToken) {
        return account;
      }
      const tokens = await this.fetchTokens(account).catch(async (failure: unknown) => {
        const newer = isRefused(failure) && (await this.copiedTabs.findNewer(account));
        return newer ? this.fetchTokens(newer) : Promise.reject(failure as Error);
      });
      const renewed = {
        accessToken: tokens.access_token,
        refreshToken: tokens.refresh_token,
        // Later than those before, also after the device's clock was set back.
        issuedAt: Math.max(Date.now(), (account.issuedAt ?? 0) + 1),
        ...changes,
      };
      const updated = (await this.accounts.updateAccount(id, renewed)) ?? missing();
      this.copiedTabs.share(updated);
      return updated;
    });
  }

  /** Forgets an account that its server refuses, but not one that somebody has signed in to anew meanwhile. */
  forget(id: string): Promise<void> {
    return this.accounts.removeAccount(id, ({ refreshToken }) => this.refused.has(refreshToken));
  }

  /** Tells the user, once, that the account's server refuses it; then forgets the account and reloads. */
  async handleUnauthorisedUser(companyId: string, username: string): Promise<void> {
    if (this.isUnauthorised) {
      return;
    }
    this.isUnauthorised = true;
    // By the time the notice is closed, a page that could not open has given way to an error.
    const wantedPage = this.wantedPage();
    await this.notices.showUnauthorised();
    const userId = await firstValueFrom(this.store.select(selectCurrentUserId));
    this.store.dispatch(AccountActions.removeAccount({ userId, companyId }));
    this.store.dispatch(AccountActions.unsubscribePushNotification());
    const id = accountId(companyId, username);
    await this.forget(id);
    // Whoever signs in again goes on where they were; another account has nothing to do there.
    const accounts = await this.accounts.getAccounts();
    const isComingBack = !accounts.length || accounts.some(account => account.id === id);
    const queryParams = isComingBack ? { redirect: wantedPage } : undefined;
    // Contacts that stayed open beside it would ask for a sign-in of their own.
    const outlets = { primary: ['auth', 'refresh'], 'header-side': null };
    // Afterwards "back" is to lead neither to the same page again nor to the error that stands in its place.
    const replaceUrl = [wantedPage, '/error/unavailable'].includes(this.router.url);
    await this.router.navigate([{ outlets }], { queryParams, replaceUrl });
  }

  /** The one that is open or already on its way. The sign-in pages know it from whoever sent the user there. */
  private wantedPage(): string | undefined {
    const next = this.router.currentNavigation();
    const isLeaving = next && next.id === this.released();
    const page = this.router.parseUrl(isLeaving ? next.extractedUrl.toString() : this.router.url);
    delete page.root.children['header-side'];
    return isSignInPage(page) ? (page.queryParams['redirect'] as string | undefined) : page.toString();
  }

  private async fetchTokens({ companyId, refreshToken }: StoredAccount): Promise<OAuthTokens> {
    const server = await this.endpoint.resolveEndpoint(companyId, false, true);
    const grant = { grant_type: 'refresh_token', refresh_token: refreshToken } as const;
    try {
      const tokens = await firstValueFrom(postTokenGrant(this.http, server, grant));
      // A server need not replace the refresh token.
      return { ...tokens, refresh_token: tokens.refresh_token || refreshToken };
    } catch (failure) {
      if (isRefused(failure)) {
        this.refused.add(refreshToken);
      }
      throw failure;
    }
  }

  private async renewCurrent(companyId: string, username: string, notify: boolean): Promise<string> {
    const id = accountId(companyId, username);
    const knownToken = this.tokens.current?.id === id ? this.tokens.current.access_token : undefined;
    try {
      const { accessToken, refreshToken } = await this.renew(id, knownToken, { lastLogin: Date.now() });
      if (this.tokens.current?.id === id) {
        this.tokens.setTokens({ access_token: accessToken, refresh_token: refreshToken });
      }
      if (notify) {
        this.bus.emit({ type: 'TOKEN_REFRESHED', payload: { companyId, username, accessToken } });
      }
      return accessToken;
    } catch (failure) {
      if (isRefused(failure)) {
        void this.handleUnauthorisedUser(companyId, username);
      }
      throw failure;
    }
  }
}

/** Whether the server refused the account itself, and was not merely out of reach. */
export function isRefused(failure: unknown): boolean {
  return (
    failure instanceof HttpErrorResponse &&
    failure.status === 400 &&
    (!failure.url || failure.url.endsWith(TOKEN_PATH))
  );
}

/** Whether nobody has answered: neither the server nor, in its name, what stands before it. */
export function isOutOfReach(failure: unknown): boolean {
  return failure instanceof HttpErrorResponse && [0, 502, 503, 504].includes(failure.status);
}

function missing(): never {
  throw new HttpErrorResponse({ status: 400, statusText: 'Account record not found in storage.' });
}

/** Runs the work when no other tab runs work of this name. */
async function withLock<Result>(name: string, work: () => Promise<Result>): Promise<Result> {
  // Browsers offer locks only on secure pages.
  return 'locks' in navigator ? navigator.locks.request(name, work) : work();
}
