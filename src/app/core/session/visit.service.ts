import { Injectable } from '@angular/core';

const KEY = 'marlune-visit';
const TAB_ACCOUNT_KEY = 'marlune-tab-account';
const LAUNCHED_KEY = 'marlune-launched-account';

interface Kept {
  accounts: string[];
  chosenAccount?: string;
}

/**
 * Whose password was given during this visit. Adding or changing an account loads the page anew, but begins
 * no other visit: nobody is asked twice for what they have just typed.
 */
@Injectable({ providedIn: 'root' })
export class VisitService {
  private readonly kept = takeKept();
  private readonly accounts = new Set(this.kept.accounts);

  /**
   * The id of the account that the user has switched to. It may want its password: until somebody has entered, the tab
   * still works as the one before.
   */
  chosenAccount = this.kept.chosenAccount;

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
    const kept: Kept = { accounts: [...this.accounts], chosenAccount: this.chosenAccount };
    sessionStorage.setItem(KEY, JSON.stringify(kept));
  }
}

/** Only the page that follows gets it; a reload by the user is another visit. */
function takeKept(): Partial<Kept> {
  const kept = sessionStorage.getItem(KEY);
  sessionStorage.removeItem(KEY);
  return kept ? (JSON.parse(kept) as Partial<Kept>) : {};
}
