import { Injectable } from '@angular/core';

const KEY = 'marlune-visit';
const TAB_ACCOUNT_KEY = 'marlune-tab-account';
const LAUNCHED_KEY = 'marlune-launched-account';

/**
 * Whose password was given during this visit. Adding or changing an account loads the page anew, but begins
 * no other visit: nobody is asked twice for what they have just typed.
 */
@Injectable({ providedIn: 'root' })
export class VisitService {
  private readonly accounts = new Set<unknown>(takeAccounts());

  add(accountId: string): void {
    this.accounts.add(accountId);
  }

  has(accountId: string): boolean {
    return this.accounts.has(accountId);
  }

  /** The id of the account that this tab works as, also after a reload: other tabs may work as others. */
  get tabAccount(): string | null {
    return sessionStorage.getItem(TAB_ACCOUNT_KEY);
  }

  set tabAccount(accountId: string | null) {
    sessionStorage.setItem(TAB_ACCOUNT_KEY, accountId ?? '');
  }

  /** The id of that account if a learning platform has launched it here. Other tabs show it with header and menu. */
  get launchedAccount(): string | null {
    return sessionStorage.getItem(LAUNCHED_KEY);
  }

  set launchedAccount(accountId: string | null) {
    sessionStorage.setItem(LAUNCHED_KEY, accountId ?? '');
  }

  /** Called right before the page loads anew. */
  goOn(): void {
    sessionStorage.setItem(KEY, JSON.stringify([...this.accounts]));
  }
}

/** Only the page that follows gets them; a reload by the user is another visit. */
function takeAccounts(): unknown[] {
  const accounts = sessionStorage.getItem(KEY);
  sessionStorage.removeItem(KEY);
  return accounts ? (JSON.parse(accounts) as unknown[]) : [];
}
