import { Injectable, inject } from '@angular/core';
import { AccountsStorageService } from '@app/core/session/accounts/accounts-storage.service';
import { StoredAccount, accountId } from '@app/core/session/accounts/stored-account';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { EventBusService } from '@app/core/events/event-bus.service';
import { spread } from '@app/core/util/helpers';
import { AccountActions, ConnectedAccount, selectAccountsWithoutSocket } from '@app/core/store';
import { Store } from '@ngrx/store';
import {
  EMPTY,
  Observable,
  defer,
  exhaustMap,
  firstValueFrom,
  groupBy,
  merge,
  mergeMap,
  retry,
  switchMap,
  timeout,
  timer,
} from 'rxjs';
import { TokenRefreshService, isRefused } from './token-refresh.service';
import { TokenStore } from './token-store';

const FIRST_ATTEMPT_WITHIN_MS = 2000;
/** A socket that stays open this long is back. */
const STEADY_AFTER_MS = 2000;
/** New tokens that bring no socket back within this time were no help. */
const BACK_WITHIN_MS = 5000;

/** Signs accounts that have lost their socket in again, each by itself and without asking the user. */
@Injectable({ providedIn: 'root' })
export class ReloginService {
  private readonly accounts = inject(AccountsStorageService);
  private readonly bus = inject(EventBusService);
  private readonly store = inject(Store);
  private readonly tokenRefresh = inject(TokenRefreshService);
  private readonly tokens = inject(TokenStore);
  private readonly lost$ = this.store.select(selectAccountsWithoutSocket);
  private readonly lost = this.store.selectSignal(selectAccountsWithoutSocket);

  constructor() {
    merge(this.bus.on('connection-lost'), this.bus.on('ws-connection-lost'))
      .pipe(
        mergeMap(() => this.lost()),
        groupBy(idOf),
        mergeMap(losses => losses.pipe(exhaustMap(account => this.bringBack(account)))),
      )
      .subscribe();
  }

  /** Fails when an account could not be brought back; the others are signed in again all the same. */
  async relogin(notifyOffline = false): Promise<void> {
    const attempts = this.lost().map(async account => {
      try {
        await this.renew(account);
      } catch (failure) {
        if (notifyOffline && !isRefused(failure)) {
          this.announceLoss(account);
        }
        throw failure;
      }
    });
    await Promise.allSettled(attempts);
    await Promise.all(attempts);
  }

  async refreshBackgroundAccountToken({
    id,
    accessToken,
  }: Pick<StoredAccount, 'id'> & Partial<StoredAccount>): Promise<StoredAccount> {
    const account = await this.tokenRefresh.renew(id, accessToken);
    this.bus.emit({
      type: 'TOKEN_REFRESHED',
      payload: {
        companyId: account.companyId,
        username: account.username,
        accessToken: account.accessToken,
      },
    });
    return account;
  }

  private bringBack(account: ConnectedAccount): Observable<void> {
    const attempts = defer(() => this.renew(account)).pipe(
      retry({
        delay: (failure: unknown) => {
          if (isRefused(failure)) {
            return EMPTY; // The user has been told, and signs in again.
          }
          console.warn('relogin failed', failure);
          this.announceLoss(account);
          return timer(spread(APP_CONSTANTS.reloginTimeoutMs));
        },
      }),
    );
    // Soon, but not at once: all clients of this server have lost their sockets in the same moment.
    return timer(Math.random() * FIRST_ATTEMPT_WITHIN_MS).pipe(switchMap(() => attempts));
  }

  /** Ends when the account has its socket back. */
  private async renew(account: ConnectedAccount): Promise<void> {
    const { companyId, username } = account;
    const id = idOf(account);
    const isLost = (accounts: ConnectedAccount[]) => accounts.some(other => idOf(other) === id);
    if (!isLost(this.lost())) {
      return;
    }
    if (this.tokens.current?.id === id) {
      await firstValueFrom(this.tokenRefresh.refreshToken(companyId, username, true));
    } else {
      await this.renewInBackground(account);
    }
    const isBack = this.lost$.pipe(
      switchMap(accounts => (isLost(accounts) ? EMPTY : timer(STEADY_AFTER_MS))),
      timeout({ first: BACK_WITHIN_MS }),
    );
    await firstValueFrom(isBack);
  }

  /** A background account whose session has ended is forgotten. */
  private async renewInBackground(account: ConnectedAccount): Promise<void> {
    const id = idOf(account);
    const stored = await this.accounts.getAccountById(id);
    try {
      await this.refreshBackgroundAccountToken({ ...stored, id });
    } catch (failure) {
      if (!isRefused(failure)) {
        throw failure;
      }
      console.error(`The server refused the stored account of company ${account.companyId}.`);
      await this.tokenRefresh.forget(id);
      this.store.dispatch(AccountActions.removeAccount(account));
    }
  }

  private announceLoss({ companyId, username }: ConnectedAccount): void {
    this.bus.emit({ type: 'connection-lost', payload: { companyId, username } });
  }
}

const idOf = ({ companyId, username }: ConnectedAccount) => accountId(companyId, username);
