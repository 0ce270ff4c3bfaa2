import { Injectable, inject } from '@angular/core';
import { AccountsStorageService } from '@app/core/session/accounts/accounts-storage.service';
import { StoredAccount, accountId } from '@app/core/session/accounts/stored-account';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { EventBusService } from '@app/core/events/event-bus.service';
import { spread } from '@app/core/util/helpers';
import {
  AccountActions,
  selectAreAllSocketsOnline,
  selectConnectedAccounts,
  selectCurrentUserInfo,
} from '@app/core/store';
import { Store } from '@ngrx/store';
import { EMPTY, firstValueFrom, switchMap, timer } from 'rxjs';
import { TokenRefreshService, isRefused } from './token-refresh.service';

const FIRST_ATTEMPT_WITHIN_MS = 2000;
/** Sockets that stay open this long are back. */
const STEADY_AFTER_MS = 2000;

/** Signs every account in again after the connection was lost, without asking the user. */
@Injectable({ providedIn: 'root' })
export class ReloginService {
  private readonly accounts = inject(AccountsStorageService);
  private readonly bus = inject(EventBusService);
  private readonly store = inject(Store);
  private readonly tokens = inject(TokenRefreshService);
  private readonly currentUser = this.store.selectSignal(selectCurrentUserInfo);
  private readonly connected = this.store.selectSignal(selectConnectedAccounts);

  private isRunning = false;
  /** The user waits for the outcome, perhaps of an attempt that ran already. */
  private isAskedFor = false;
  private nextAttempt: ReturnType<typeof setTimeout> | undefined;
  /** A socket failed while a relogin ran, which may have passed that account already. */
  private hasLostMore = false;
  /** How often new tokens were asked for since all sockets were last steady. */
  private attempts = 0;
  /** Accounts that came back since the loss; further attempts leave them alone. */
  private readonly renewed = new Set<string>();

  constructor() {
    this.bus.on('connection-lost').subscribe(() => this.attemptLater());
    this.bus.on('ws-connection-lost').subscribe(() => this.onSocketLost());
    this.store
      .select(selectAreAllSocketsOnline)
      .pipe(switchMap(areOnline => (areOnline ? timer(STEADY_AFTER_MS) : EMPTY)))
      .subscribe(() => (this.attempts = 0));
  }

  /** Fails when an account could not be reached; the others are signed in again all the same. */
  async relogin(notifyOffline = false): Promise<void> {
    this.isAskedFor ||= notifyOffline;
    if (this.isRunning) {
      console.debug('relogin in progress');
      return;
    }
    this.isRunning = true;
    this.hasLostMore = false;
    this.attempts++;
    try {
      await this.renewAll();
      this.renewed.clear();
      clearTimeout(this.nextAttempt);
      this.nextAttempt = undefined;
    } catch (failure) {
      if (this.isAskedFor && !isRefused(failure)) {
        this.bus.emit({ type: 'connection-lost' });
      }
      throw failure;
    } finally {
      this.isRunning = this.isAskedFor = false;
      if (this.hasLostMore && this.attempts > 1) {
        this.onSocketLostAgain();
      } else if (this.hasLostMore) {
        this.attemptLater();
      }
    }
  }

  async refreshBackgroundAccountToken({ id, accessToken }: StoredAccount): Promise<StoredAccount> {
    const account = await this.tokens.renew(id, accessToken);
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

  private onSocketLost(): void {
    this.renewed.clear();
    if (this.isRunning) {
      this.hasLostMore = true;
      return;
    }
    if (this.attempts) {
      this.onSocketLostAgain();
      return;
    }
    // Soon, but not at once: the other sockets fail in the same moment, and those of all other clients.
    this.attempt(Math.random() * FIRST_ATTEMPT_WITHIN_MS, failure => {
      console.error('First attempt relogin failed ', failure);
      this.bus.emit({ type: 'connection-lost' });
    });
  }

  /** New tokens didn't help: the user is told, and the accounts without a socket try again at the slow pace. */
  private onSocketLostAgain(): void {
    const online = this.connected().filter(({ isSocketOnline }) => isSocketOnline);
    if (online.length < this.connected().length) {
      online.forEach(account => this.renewed.add(idOf(account)));
      this.bus.emit({ type: 'connection-lost' });
    }
  }

  private attemptLater(): void {
    this.attempt(spread(APP_CONSTANTS.reloginTimeoutMs), failure => {
      console.error(failure);
      this.attemptLater();
    });
  }

  private attempt(delay: number, onFailure: (failure: unknown) => void): void {
    if (this.nextAttempt !== undefined || this.currentUser().userId === undefined) {
      return;
    }
    this.nextAttempt = setTimeout(() => {
      this.nextAttempt = undefined;
      // A refused account is over: the user has been told and signs in again.
      this.relogin().catch((failure: unknown) => isRefused(failure) || onFailure(failure));
    }, delay);
  }

  private async renewAll(): Promise<void> {
    const { companyId = '', username = '' } = this.currentUser();
    const currentId = accountId(companyId, username);
    if (!this.renewed.has(currentId)) {
      await firstValueFrom(this.tokens.refreshToken(companyId, username, true));
      this.renewed.add(currentId);
    }
    // An account that has never been connected has lost nothing, and tries again by itself.
    const ids = this.connected().map(idOf);
    const others = (await this.accounts.getAccounts()).filter(
      ({ id }) => id !== currentId && ids.includes(id),
    );
    const failures: unknown[] = [];
    for (const account of others.filter(({ id }) => !this.renewed.has(id))) {
      try {
        await this.refreshBackgroundAccountToken(account);
        this.renewed.add(account.id);
      } catch (failure) {
        if (isRefused(failure)) {
          await this.forget(account);
        } else {
          failures.push(failure);
        }
      }
    }
    if (failures.length) {
      throw failures[0];
    }
  }

  /** The server has ended this background account's session. */
  private async forget({ id, companyId }: StoredAccount): Promise<void> {
    console.error(`The server refused the stored account of company ${companyId}.`);
    await this.accounts.removeAccount(id);
    const connected = this.connected().find(account => idOf(account) === id);
    if (connected) {
      this.store.dispatch(AccountActions.removeAccount(connected));
    }
  }
}

const idOf = ({ companyId, username }: Pick<StoredAccount, 'companyId' | 'username'>) =>
  accountId(companyId, username);
