import { DOCUMENT } from '@angular/common';
import { HttpErrorResponse, HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { tap } from 'rxjs';

const UNAVAILABLE_FOR_LEGAL_REASONS = 451;

/** Leaves the client when a company's server doesn't serve the place that the user is in. */
export const accessRestrictedInterceptor: HttpInterceptorFn = (request, next) => {
  const { location } = inject(DOCUMENT);
  return next(request).pipe(
    tap({
      error: (failure: unknown) => {
        const isRestricted =
          failure instanceof HttpErrorResponse && failure.status === UNAVAILABLE_FOR_LEGAL_REASONS;
        if (isRestricted && request.url.includes('/rest/')) {
          location.assign('/access-restricted.html');
        }
      },
    }),
  );
};
