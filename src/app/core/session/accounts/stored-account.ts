/** One signed-in account as it outlives the page. */
export interface StoredAccount {
  /** Company id and user name, joined by "-". */
  id: string;
  accessToken: string;
  refreshToken: string;
  /** Local time in milliseconds; the account with the latest is the current one after a reload. */
  lastLogin: number;
  /** The account ends with the browser tab. */
  isSession: boolean;
  companyId: string;
  username: string;
  sessionType?: string;
  /** For people, who may not know the company by its id. */
  companyName?: string;
  /** When the tokens were issued, in local time: later ones replace earlier ones. */
  issuedAt?: number;
}

/** Names the record of an account. */
export const accountId = (companyId: string, username: string): string => `${companyId}-${username}`;

/** Where a tab keeps what an account is writing. */
export const draftsKey = (id: string): string => `marlune-drafts ${id}`;

/** Drops what anybody else was writing in this tab. */
export function keepDraftsOf(ids: readonly string[]): void {
  const kept = ids.map(draftsKey);
  Object.keys(sessionStorage)
    .filter(key => key.startsWith(draftsKey('')) && !kept.includes(key))
    .forEach(key => sessionStorage.removeItem(key));
}
