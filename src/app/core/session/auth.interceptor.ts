import { HttpContextToken, HttpErrorResponse, HttpInterceptorFn } from '@angular/common/http';
import { Injector, inject } from '@angular/core';
import { NEVER, catchError, from, of, switchMap, throwError } from 'rxjs';
import { SessionLoader } from './session-loader';
import { TokenStore } from './token-store';

/** What the server answers to anybody: its time, and everything by which users sign in. */
const WITHOUT_TOKEN = [
  /\/time$/,
  /\/(lisoma)?jwtlogin$/i,
  /\/jwtMagicLinkLogin/,
  /\/magicTokenLogin/,
  /\/userinfo/,
  /\/oauth2/,
];

/** What an account that was just added settles on the page of the one before. */
const OF_ADDED_ACCOUNT = [
  /\/users\/(changePassword|acceptTermsOfUse)$/,
  /\/password\/check$/,
  /\/notification\/(un)?subscribe$/,
];

/** Marks a request that takes the account's token whatever its path, also in place of one of its own. */
export const ALWAYS_WITH_TOKEN = new HttpContextToken(() => false);

/**
 * Puts the current account's token on requests to its own server, and on no other. When the server
 * refuses the token, the request is repeated once with a new one.
 */
export const authInterceptor: HttpInterceptorFn = (request, next) => {
  const tokens = inject(TokenStore);
  const injector = inject(Injector);
  const account = tokens.accountFor(request.url);
  const needsNone =
    request.headers.has('Authorization') || WITHOUT_TOKEN.some(pattern => pattern.test(request.url));
  if (!account || (needsNone && !request.context.get(ALWAYS_WITH_TOKEN))) {
    return next(request);
  }
  if (
    !tokens.isOwnerHere() &&
    request.url.includes('/rest/') &&
    !OF_ADDED_ACCOUNT.some(pattern => pattern.test(request.url))
  ) {
    // The same numbers name other records there. The reload that follows ends the wait.
    return NEVER;
  }

  const send = (token: string) => next(request.clone({ setHeaders: { Authorization: `Bearer ${token}` } }));

  return send(account.access_token).pipe(
    catchError((failure: unknown) => {
      if (!(failure instanceof HttpErrorResponse) || failure.status !== 401) {
        return throwError(() => failure);
      }
      // A slow request may come back after the token was renewed for others.
      const current = tokens.accountFor(request.url);
      const isRenewed = current?.id === account.id && current.access_token !== account.access_token;
      const newToken = isRenewed
        ? of(current.access_token)
        : from(injector.get(SessionLoader).load()).pipe(
            switchMap(session => session.refreshToken(account.companyId, account.username, true)),
          );
      return newToken.pipe(switchMap(send));
    }),
  );
};
