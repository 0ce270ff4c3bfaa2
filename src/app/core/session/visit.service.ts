import { Injectable } from '@angular/core';

const KEY = 'marlune-visit';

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
