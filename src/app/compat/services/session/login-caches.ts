/*
 * Keeps lists of remembered accounts in the browser's storage. LoginCache does the reading, adding
 * and removing, and each subclass supplies the NamedCache to work on: one over localStorage, one
 * over sessionStorage. Each change reads the stored list and writes a whole new one, so no copy is
 * held in memory.
 */
import { Injectable } from '@angular/core';
import { NamedCache } from '@app/core/session/settings/named-cache';
import { RememberedAccount, USERS_KEY, isSameAccount, toRememberedAccount } from '../remembered-account';

/** A list of remembered accounts, the newest first. */
abstract class LoginCache {
  protected abstract readonly logins: NamedCache;

  /**
   * Anything but a list yields undefined, and empty entries within a list are dropped.
   */
  getUsers(): RememberedAccount[] | undefined {
    const users = this.logins.get(USERS_KEY);
    return Array.isArray(users) ? users.filter(Boolean) : undefined;
  }

  /**
   * Any older entry of the same account is left out before the new one goes to the front, so an
   * account appears once.
   */
  addUser(account: RememberedAccount): void {
    this.logins.put(USERS_KEY, [toRememberedAccount(account), ...this.without(account)]);
  }

  removeUser(account: RememberedAccount): void {
    this.logins.put(USERS_KEY, this.without(account));
  }

  private without(account: RememberedAccount): RememberedAccount[] {
    return (this.getUsers() ?? []).filter(other => !isSameAccount(other, account));
  }
}

const lasting = (name: string) => new NamedCache(localStorage, name);

/** The caches that outlast the browser's session, and in one of them the remembered accounts. */
@Injectable({ providedIn: 'root' })
export class CacheService extends LoginCache {
  protected readonly logins = lasting('loginCache');

  readonly addToCache = (cache: string, key: string, value: unknown) => lasting(cache).put(key, value);
  readonly get = (cache: string, key: string) => lasting(cache).get(key);
  readonly remove = (cache: string, key: string) => lasting(cache).put(key, undefined);
  readonly clearCache = (cache: string) => lasting(cache).destroy();
  /**
   * Leaves an empty list behind and keeps the other keys of the cache, while SessionStorageCache
   * drops its whole cache.
   */
  readonly clearUsers = () => this.logins.put(USERS_KEY, []);
}

/** The accounts of companies whose sign-in ends with the tab. */
@Injectable({ providedIn: 'root' })
export class SessionStorageCache extends LoginCache {
  protected readonly logins = new NamedCache(sessionStorage, 'sessionLoginCache');

  readonly clearUsers = () => this.logins.destroy();
}
