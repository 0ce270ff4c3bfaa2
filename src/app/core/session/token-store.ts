import { Injectable, signal } from '@angular/core';
import type { OAuthTokens } from './oauth';

/** The account that this tab works as. */
export interface CurrentAccount extends OAuthTokens {
  /** Names its stored record. */
  id: string;
  companyId: string;
  username: string;
  server: string;
}

/** Holds the current account's tokens, in memory only. */
@Injectable({ providedIn: 'root' })
export class TokenStore {
  private readonly account = signal<CurrentAccount | undefined>(undefined);
  private firstId?: string;

  /** The record of the account that the page was loaded for. Whoever signs in later gets a page by the next reload. */
  get owner(): string | undefined {
    return this.firstId;
  }

  /** Nothing while nobody is signed in. */
  get current(): CurrentAccount | undefined {
    return this.account();
  }

  set current(account: CurrentAccount | undefined) {
    this.firstId ??= account?.id;
    this.account.set(account);
  }

  /** Not between the sign-in of an added account and the reload: what the page still wants is not for that one. */
  isOwnerHere(): boolean {
    return this.current?.id === this.owner;
  }

  setTokens({ access_token, refresh_token }: OAuthTokens): void {
    this.account.update(account => account && { ...account, access_token, refresh_token });
  }

  /** The account whose token belongs on a request to this address: never that of another server. */
  accountFor(url: string): CurrentAccount | undefined {
    return this.current && url.startsWith(`${this.current.server}/`) ? this.current : undefined;
  }
}
