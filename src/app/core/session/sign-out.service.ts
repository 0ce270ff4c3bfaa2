import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Endpoint } from '@app/core/endpoint/endpoint';
import { EventBusService } from '@app/core/events/event-bus.service';
import { PendingWork } from '@app/core/events/pending-work';
import { AccountActions, selectConnectedAccounts } from '@app/core/store';
import { WebsocketService, socketKey } from '@app/core/websocket/websocket.service';
import { Store } from '@ngrx/store';
import { Observable, firstValueFrom, from, fromEvent, switchMap } from 'rxjs';
import { AccountsStorageService } from './accounts/accounts-storage.service';
import { PrefillUserInfoService } from './accounts/prefill-user-info.service';
import { StoredAccount, accountId, draftsKey } from './accounts/stored-account';
import { postLogout } from './oauth';
import { TokenStore } from './token-store';
import { UserNotices } from './user-notices';

/** Holds an account's id for a moment, which the other tabs hear. An account that was only refused keeps its drafts. */
const SIGNED_OUT_KEY = 'marlune-signed-out';

/** Signs an account out, in all tabs. */
@Injectable({ providedIn: 'root' })
export class SignOutService {
  private readonly http = inject(HttpClient);
  private readonly accounts = inject(AccountsStorageService);
  private readonly endpoint = inject(Endpoint);
  private readonly bus = inject(EventBusService);
  private readonly notices = inject(UserNotices);
  private readonly prefill = inject(PrefillUserInfoService);
  private readonly router = inject(Router);
  private readonly websocket = inject(WebsocketService);
  private readonly store = inject(Store);
  private readonly tokens = inject(TokenStore);
  private readonly work = inject(PendingWork);
  private readonly ending = new Set<string>();
  private readonly connected = this.store.selectSignal(selectConnectedAccounts);

  constructor() {
    fromEvent<StorageEvent>(window, 'storage')
      .pipe(takeUntilDestroyed())
      .subscribe(({ key, newValue: id }) => {
        if (key === SIGNED_OUT_KEY && id) {
          // A copied tab has a record of its own where accounts end with the tab. The common record is gone; one
          // that is there again comes from a new sign-in.
          void this.accounts.removeAccount(id, ({ isSession }) => isSession).then(() => this.leave(id));
        }
      });
  }

  /** Nothing changes unless the account's server ends the session. */
  async signOut(companyId: string, username: string): Promise<void> {
    const id = accountId(companyId, username);
    const account = await this.accounts.getAccountById(id);
    if (this.ending.has(id)) {
      return;
    }
    // Without a record, another tab has ended the session already.
    if (account) {
      this.ending.add(id);
      try {
        await firstValueFrom(this.work.track('action', this.endSession(account)));
      } catch (failure) {
        console.error(failure);
        if (this.tokens.isOwnerHere()) {
          this.notices.showError('server_error');
        } else {
          // An added account that can't be taken back is not to go on with the page of the one before.
          await this.router.navigateByUrl('/auth/refresh');
        }
        return;
      } finally {
        this.ending.delete(id);
      }
      await this.prefill.removeUserInfo(account);
    }
    await this.accounts.removeAccount(id);
    localStorage.setItem(SIGNED_OUT_KEY, id);
    localStorage.removeItem(SIGNED_OUT_KEY);
    await this.leave(id);
  }

  private endSession({ companyId, accessToken }: StoredAccount): Observable<unknown> {
    return from(this.endpoint.resolveEndpoint(companyId, false, true)).pipe(
      switchMap(server => postLogout(this.http, server, accessToken)),
    );
  }

  private async leave(id: string): Promise<void> {
    sessionStorage.removeItem(draftsKey(id));
    this.bus.emit({ type: 'signed-out', payload: { id } });
    const account = this.connected().find(({ companyId, username }) => accountId(companyId, username) === id);
    if (account) {
      const { userId, companyId, username } = account;
      this.websocket.disconnect(socketKey(companyId, username));
      this.store.dispatch(AccountActions.removeAccount({ userId, companyId }));
    }
    if (this.tokens.current?.id === id) {
      await this.router.navigateByUrl('/auth/refresh');
    }
  }
}
