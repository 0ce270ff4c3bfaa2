import { Injectable } from '@angular/core';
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
  current: CurrentAccount | undefined;

  setTokens({ access_token, refresh_token }: OAuthTokens): void {
    if (this.current) {
      this.current = { ...this.current, access_token, refresh_token };
    }
  }

  /** The account whose token belongs on a request to this address: never that of another server. */
  accountFor(url: string): CurrentAccount | undefined {
    return this.current && url.startsWith(`${this.current.server}/`) ? this.current : undefined;
  }
}
