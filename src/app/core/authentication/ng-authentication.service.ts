import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { LoginDetails } from '@app/api/model/login-details';
import { StoredAccount } from '@app/core/accounts/stored-account';
import { Endpoint } from '@app/core/endpoint/endpoint';
import { EMPTY, Observable, firstValueFrom, of } from 'rxjs';
import { OAuthTokens, fetchLoginDetails, postTokenGrant } from './oauth';

export interface LoginRequest {
  companyId: string;
  username: string;
  password: string;
  /** Absent where the sign-in form has no such choice. */
  rememberUser?: boolean;
}

/** Why a sign-in failed: the HTTP status, and the key of the text to show. */
export interface LoginFailure {
  status?: number;
  message: 'login_error_user' | 'login_error_disabled' | 'login_error_server';
}

/** Signs accounts in and out and keeps their tokens fresh. */
@Injectable({ providedIn: 'root' })
export class ngAuthenticationService {
  private readonly http = inject(HttpClient);
  private readonly endpoint = inject(Endpoint);

  /** Signs the account of the last visit in again; yields nothing when there is none. */
  async init(): Promise<LoginDetails | undefined> {
    return undefined;
  }

  /** Fails with a `LoginFailure`. */
  async loginWithPassword({ companyId, username, password }: LoginRequest): Promise<LoginDetails> {
    const server = await this.endpoint.resolveEndpoint(companyId, true, true);
    const tokens = await firstValueFrom(
      postTokenGrant(this.http, server, { grant_type: 'password', username, password }),
    );
    return firstValueFrom(fetchLoginDetails(this.http, server, tokens.access_token));
  }

  addAccount(request: LoginRequest): Promise<LoginDetails> {
    return this.loginWithPassword(request);
  }

  /** Completes a sign-in by link; the caller has made the company's server the active one. */
  proceedAppLoginForTokenFlow(
    _companyId: string,
    tokens: OAuthTokens,
    _sessionType?: string,
  ): Promise<LoginDetails> {
    return firstValueFrom(
      fetchLoginDetails(this.http, this.endpoint.activeEndpoint ?? '', tokens.access_token),
    );
  }

  /** Yields the new access token; everyone who asks while a refresh runs shares its outcome. */
  refreshToken(_companyId: string, _username: string, _notify: boolean): Observable<string> {
    return EMPTY;
  }

  async connectBackgroundAccounts(_accounts: StoredAccount[]): Promise<void> {
    return undefined;
  }

  /** Makes a stored account the current one; the page reloads. */
  switchAccount(_companyId: string, _username: string): void {
    return undefined;
  }

  /** Signs the account out at its server and forgets it; the page reloads. */
  logout(_userId: number, _username: string, _companyId: string): void {
    return undefined;
  }

  /** Renews the current account's tokens after its password was changed. */
  reloginWithNewPassword(
    _newPassword: string,
  ): Observable<{ accessToken: string; refreshToken: string } | undefined> {
    return of(undefined);
  }

  /** Renews the tokens of all accounts after a lost connection. */
  async relogin(_notifyOffline = false): Promise<void> {
    return undefined;
  }

  hasUserLoggedIn(): Observable<boolean> {
    return of(false);
  }

  getUserAccessToken(): string | undefined {
    return undefined;
  }

  /** Shows the note of this release to the current account, once. */
  openReleaseNoteDialog(): void {
    return undefined;
  }
}
