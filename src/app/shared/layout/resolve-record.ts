import { inject } from '@angular/core';
import { ActivatedRouteSnapshot, RedirectCommand, ResolveFn, Router } from '@angular/router';
import { isOpenedAnew } from '@app/core/util/open-anew';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { EMPTY, Observable, catchError, of } from 'rxjs';

/**
 * Loads a record before its page opens; `load` may use `inject()`. When it fails, the page before
 * stays with a notice. A page that was opened by its address has none before it and is "unavailable".
 */
export function resolveRecord<Value>(
  load: (route: ActivatedRouteSnapshot) => Observable<Value>,
): ResolveFn<Value> {
  return route => {
    const router = inject(Router);
    const notices = inject(SnackBarNotificationService);
    return load(route).pipe(
      catchError((error: unknown) => {
        if (!router.navigated || isSigningIn(router)) {
          return of(new RedirectCommand(router.parseUrl('/error/unavailable'), { replaceUrl: true }));
        }
        notices.failure(error);
        return EMPTY;
      }),
    );
  };
}

/** For the record without which a page makes no sense: when it fails, the page is "unavailable". */
export function resolveOrUnavailable<Value>(
  load: (route: ActivatedRouteSnapshot) => Observable<Value>,
): ResolveFn<Value> {
  return route => {
    const router = inject(Router);
    const notices = inject(SnackBarNotificationService);
    return load(route).pipe(
      catchError((error: unknown) => {
        if (isOpenedAnew(router)) {
          notices.failure(error); // What is shown is still there.
          return EMPTY;
        }
        return of(new RedirectCommand(router.parseUrl('/error/unavailable')));
      }),
    );
  };
}

/** An address that is opened while signed out is reached from the sign-in page, where nobody can stay. */
const isSigningIn = (router: Router) => /^\/(login|auth|jwt-login|lisoma-login)\b/.test(router.url);
