import { Injectable, inject } from '@angular/core';
import { TokenStore } from '@app/core/session/token-store';
import { EventBusService } from '@app/core/events/event-bus.service';
import { isInMobileShell } from '@app/core/mobile/platform';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { StoredAccount } from './stored-account';
import { TabTurn } from './tab-turn';

type Change = (accounts: StoredAccount[]) => StoredAccount[];

/** Keeps the signed-in accounts with their tokens. The newest sign-in stands first: the current account. */
@Injectable({ providedIn: 'root' })
export class AccountsStorageService {
  readonly accountsKey = 'marlune-accounts';
  private readonly bus = inject(EventBusService);
  private readonly tokens = inject(TokenStore);
  private readonly secureStorage = inject(ShellPluginsService).getSecureStorage();
  /** Changes run one after another, so that none overwrites what the one before has written. */
  private lastChange: Promise<unknown> = Promise.resolve();
  private readonly turn = new TabTurn(this.accountsKey);
  private isFollowingTabs = false;

  /** Takes over the tokens that other tabs renew, and hands the account of this one on to those opened from it. */
  init(): void {
    if (isInMobileShell() || this.isFollowingTabs) {
      return;
    }
    this.isFollowingTabs = true;
    window.addEventListener('storage', event => {
      if (event.key === this.accountsKey && event.storageArea === localStorage) {
        this.followChange(parseAccounts(event.oldValue), parseAccounts(event.newValue));
      }
    });
    for (const type of ['focus', 'pointerdown']) {
      window.addEventListener(type, () => void this.markUse(), { capture: true, passive: true });
    }
  }

  sortAccountsByLastLogin(accounts?: StoredAccount[]): StoredAccount[] {
    return (accounts ?? []).sort((a, b) => b.lastLogin - a.lastLogin);
  }

  async getAccounts(): Promise<StoredAccount[]> {
    await this.lastChange;
    if (!isInMobileShell()) {
      return this.readBrowser();
    }
    return this.readShell('get accounts').catch(() => []);
  }

  async getAccountById(id: string): Promise<StoredAccount | undefined> {
    return (await this.getAccounts()).find(account => account.id === id);
  }

  /** Replaces the account's record, or adds it. */
  saveAccount(account: StoredAccount): Promise<void> {
    return this.change('save account', accounts => [
      ...accounts.filter(({ id }) => id !== account.id),
      account,
    ]);
  }

  /**
   * Changes some fields of a record, and answers it with what other tabs have stored; a record that is gone stays
   * gone.
   */
  async updateAccount(
    id: string,
    changes: Partial<Omit<StoredAccount, 'id'>>,
  ): Promise<StoredAccount | undefined> {
    let updated: StoredAccount | undefined;
    await this.change('save account', accounts =>
      accounts.map(account => (account.id === id ? (updated = { ...account, ...changes }) : account)),
    );
    return updated;
  }

  /** Removes the account's record, if it is the one that is meant. */
  removeAccount(id: string, isMeant: (account: StoredAccount) => boolean = () => true): Promise<void> {
    return this.change('remove account', accounts =>
      accounts.filter(account => account.id !== id || !isMeant(account)),
    );
  }

  /** Goes on with the tokens that another tab has renewed. */
  useTokens({ id, companyId, username, accessToken, refreshToken }: StoredAccount): void {
    // Each tab has a current account of its own.
    if (this.tokens.current?.id === id) {
      this.tokens.setTokens({ access_token: accessToken, refresh_token: refreshToken });
    }
    this.bus.emit({ type: 'TOKEN_REFRESHED', payload: { companyId, username, accessToken } });
  }

  /** A new tab begins with the latest account: that has to be the one on screen when its link was clicked. */
  private async markUse(): Promise<void> {
    const [latest] = this.readBrowser();
    const id = this.tokens.current?.id;
    if (id && latest && latest.id !== id) {
      await this.updateAccount(id, { lastLogin: Math.max(Date.now(), latest.lastLogin + 1) });
    }
  }

  private followChange(before: StoredAccount[], after: StoredAccount[]): void {
    for (const account of after) {
      const known = before.find(({ id }) => id === account.id);
      if (known && known.accessToken !== account.accessToken) {
        this.useTokens(account);
      }
    }
  }

  private change(purpose: string, change: Change): Promise<void> {
    const run = async () => {
      if (isInMobileShell()) {
        // A failed read ends here: writing now would drop the accounts that were not read.
        const accounts = await this.readShell(purpose);
        await this.secureStorage.set(this.accountsKey, this.serialise(change(accounts)));
        return;
      }
      await this.turn.run(() => {
        const accounts = change(this.readBrowser());
        this.writeBrowser(
          sessionStorage,
          accounts.filter(account => account.isSession),
        );
        return this.writeBrowser(
          localStorage,
          accounts.filter(account => !account.isSession),
        );
      });
    };
    const result = this.lastChange.then(run);
    this.lastChange = result.catch(() => undefined);
    return result;
  }

  private readBrowser(): StoredAccount[] {
    const accounts = [sessionStorage, localStorage].flatMap(storage =>
      parseAccounts(storage.getItem(this.accountsKey)),
    );
    const known = new Set<string>();
    return this.sortAccountsByLastLogin(accounts.filter(({ id }) => !known.has(id) && known.add(id)));
  }

  /** Tells whether the list has changed: every write reaches the other tabs as an event. */
  private writeBrowser(storage: Storage, accounts: StoredAccount[]): boolean {
    const text = this.serialise(accounts);
    const isNew = text !== (storage.getItem(this.accountsKey) ?? '[]');
    if (isNew) {
      storage.setItem(this.accountsKey, text);
    }
    return isNew;
  }

  private async readShell(purpose: string): Promise<StoredAccount[]> {
    try {
      return this.sortAccountsByLastLogin(parseAccounts(await this.secureStorage.get(this.accountsKey)));
    } catch (error) {
      console.error(`Secure storage: Failed to get item on ${purpose}`, error);
      throw error;
    }
  }

  private serialise(accounts: StoredAccount[]): string {
    return JSON.stringify(this.sortAccountsByLastLogin(accounts));
  }
}

/** The readable records of a stored list; damaged ones are left out. */
function parseAccounts(text: string | null): StoredAccount[] {
  try {
    const list: unknown = JSON.parse(text ?? '[]');
    return Array.isArray(list) ? list.filter(isAccount) : [];
  } catch (error) {
    console.error('The stored accounts are not readable.', error);
    return [];
  }
}

function isAccount(value: unknown): value is StoredAccount {
  const account = value as Partial<StoredAccount> | null;
  return (
    typeof account?.id === 'string' &&
    typeof account.companyId === 'string' &&
    typeof account.username === 'string' &&
    typeof account.refreshToken === 'string' &&
    typeof account.lastLogin === 'number'
  );
}
