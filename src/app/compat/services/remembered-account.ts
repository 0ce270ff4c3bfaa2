/** The key under which a login cache keeps its accounts. */
export const USERS_KEY = 'users';

export interface RememberedAccount {
  companyId?: string;
  username?: string;
  /** Milliseconds since 1970. */
  lastLogin?: number;
  automaticLogin?: boolean;
}

/** All of an account that may be written to the browser's storage: never its credentials. */
export function toRememberedAccount(account: RememberedAccount): RememberedAccount {
  const { companyId, username, lastLogin, automaticLogin } = account;
  return { companyId, username, lastLogin, automaticLogin };
}

export const isSameAccount = (one: RememberedAccount, other: RememberedAccount): boolean =>
  one.username === other.username && one.companyId === other.companyId;
