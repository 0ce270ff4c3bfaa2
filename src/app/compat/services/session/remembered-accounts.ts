import { inject } from '@angular/core';
import { LoginDetails } from '@app/api/model/login-details';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { RememberedAccount, isSameAccount, toRememberedAccount } from '../remembered-account';
import { CacheService, SessionStorageCache } from './login-caches';

export interface Account extends RememberedAccount, Partial<UserProfileDTO> {
  companyId: string;
  username: string;
  active?: boolean;
}

/** As it may stand in a cache: earlier versions named the company differently. */
type Entry = RememberedAccount & { active?: boolean; enterprise_name?: string };

const toAccount = (entry: Entry): Account => ({
  ...toRememberedAccount(entry),
  companyId: entry.companyId ?? entry.enterprise_name ?? '',
  username: entry.username ?? '',
  active: entry.active,
});

/** The accounts of both login caches, and the one that was used last. Make it where `inject()` works. */
export class RememberedAccounts {
  private readonly lasting = inject(CacheService);
  private readonly passing = inject(SessionStorageCache);

  users = [this.lasting, this.passing].flatMap(cache => cache.getUsers() ?? []).map(toAccount);
  user: Account = this.users.find(({ active }) => active) ??
    [...this.users].sort((a, b) => (b.lastLogin ?? 0) - (a.lastLogin ?? 0))[0] ?? {
      username: '',
      companyId: '',
      active: true,
      lastLogin: 0,
    };

  /** Takes it out of `users`; true when it was there. */
  removeAccount(account: RememberedAccount): boolean {
    const count = this.users.length;
    this.users = this.users.filter(other => !isSameAccount(other, account));
    return this.users.length < count;
  }

  /** Makes it the `user`, whether it is remembered or not. */
  protected turnTo(account: RememberedAccount): void {
    this.user.active = false;
    this.user = this.users.find(other => isSameAccount(other, account)) ?? toAccount(account);
    this.user.active = true;
  }

  /** Makes the account that has just signed in the `user`. */
  protected remember(
    companyId: string,
    { user, enterprise }: Pick<LoginDetails, 'user' | 'enterprise'>,
  ): void {
    const { userId, enterpriseId, username, screenName, email, properties, allChannelsMuted } = user;
    const profile = { userId, enterpriseId, username, screenName, email, properties, allChannelsMuted };
    const { automaticLogin, useSessionStorage } = enterprise;
    this.user.active = false;
    this.user = { ...profile, companyId, automaticLogin, active: true, lastLogin: Date.now() };
    const place = this.users.findIndex(other => isSameAccount(other, this.user));
    this.users[place < 0 ? this.users.length : place] = this.user;
    (useSessionStorage ? this.passing : this.lasting).addUser(this.user);
  }
}
