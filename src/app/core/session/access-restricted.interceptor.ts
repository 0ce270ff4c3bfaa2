import { DOCUMENT } from '@angular/common';
import { HttpErrorResponse, HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { tap } from 'rxjs';
import { TokenStore } from './token-store';

const UNAVAILABLE_FOR_LEGAL_REASONS = 451;

/**
 * Leaves the client when the current account's server doesn't serve the place that the user is in; before
 * anybody is signed in, that of any company.
 */
export const accessRestrictedInterceptor: HttpInterceptorFn = (request, next) => {
  const { location } = inject(DOCUMENT);
  const tokens = inject(TokenStore);
  return next(request).pipe(
    tap({
      error: (failure: unknown) => {
        const isRestricted =
          failure instanceof HttpErrorResponse && failure.status === UNAVAILABLE_FOR_LEGAL_REASONS;
        const isOwnServer = !tokens.current || !!tokens.accountFor(request.url);
        if (isRestricted && isOwnServer && request.url.includes('/rest/')) {
          location.assign('/access-restricted.html');
        }
      },
    }),
  );
};
