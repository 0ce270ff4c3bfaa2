/*
 * Builds the form-encoded OAuth requests of a sign-in and checks what comes back before a caller
 * sees it. A grant goes in and tokens come out; the access token then serves to read who has
 * signed in, and later to log out. No session state is kept here: callers pass the server and the
 * token each time, and a request goes out only on subscription.
 */
import { HttpClient, HttpHeaders } from '@angular/common/http';
import { withoutNulls } from '@app/api/core/without-nulls';
import { LoginDetails } from '@app/api/model/login-details';
import { ANSWER_WITHIN_MS } from '@app/core/endpoint/time.service';
import { settings } from '@app/core/start/settings';
import { Observable, map } from 'rxjs';

export interface OAuthTokens {
  access_token: string;
  refresh_token: string;
}

export type OAuthGrant =
  | { grant_type: 'password'; username: string; password: string }
  | { grant_type: 'refresh_token'; refresh_token: string };

const { clientId: client_id, clientSecret: client_secret, scope } = settings.oauth;

export const TOKEN_PATH = '/rest/oauth2/token';

/** Asks a company's server for tokens: for the current account as for those in the background. */
export function postTokenGrant(http: HttpClient, server: string, grant: OAuthGrant): Observable<OAuthTokens> {
  const { grant_type, ...credentials } = grant;
  return postForm<OAuthTokens | null>(http, `${server}${TOKEN_PATH}`, {
    client_id,
    client_secret,
    grant_type,
    scope,
    ...credentials,
  }).pipe(
    map(tokens => {
      // Stored in place of the real ones, this would end the account.
      if (!tokens?.access_token) {
        throw new Error('The token answer holds no token.');
      }
      return tokens;
    }),
  );
}

export function postLogout(http: HttpClient, server: string, accessToken: string): Observable<unknown> {
  return postForm(http, `${server}/rest/oauth2/logout-session`, {
    token: accessToken,
    client_id,
    client_secret,
  });
}

/** Who has signed in, with company and permissions. */
export function fetchLoginDetails(
  http: HttpClient,
  server: string,
  accessToken: string,
): Observable<LoginDetails> {
  const headers = new HttpHeaders({ ...FORM, Authorization: `Bearer ${accessToken}` });
  const options = { headers, timeout: ANSWER_WITHIN_MS };
  return http.get<Record<string, LoginDetails> | null>(`${server}/rest/connect/userinfo`, options).pipe(
    map(claims => {
      const details = withoutNulls(claims?.[settings.loginInfoKey]);
      // User and company must both be there, or the caller gets an error; missing permissions only
      // become an empty object.
      if (!details?.user || !details.enterprise) {
        throw new Error('The userinfo answer holds no login details.');
      }
      return { ...details, userPermissions: details.userPermissions ?? {} };
    }),
  );
}

/**
 * Read only inside functions that run once the module has loaded, so it may stand below its first
 * use.
 */
const FORM = { 'Content-Type': 'application/x-www-form-urlencoded' };

function postForm<Answer>(http: HttpClient, url: string, fields: Record<string, string>): Observable<Answer> {
  const options = { headers: FORM, timeout: ANSWER_WITHIN_MS };
  // Encoding keeps a value within its field: the password `a&b` goes out as `password=a%26b`. Sent
  // raw, it would end at the `&`.
  return http.post<Answer>(url, new URLSearchParams(fields).toString(), options);
}
