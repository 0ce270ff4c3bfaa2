import { inject } from '@angular/core';
import { CanMatchFn, RedirectCommand, Router } from '@angular/router';
import { keptOf } from './kept-values';
import { SessionLoader } from './session-loader';

/**
 * Lets signed-in users pass who have nothing left to do on the sign-in pages. It stands before the area's
 * code is even loaded, which needs a session.
 */
export const authGuard: CanMatchFn = () => {
  const router = inject(Router);
  const page = inject(SessionLoader).authentication?.enterClient() ?? '/login';
  if (page === 'client') {
    return true;
  }
  const navigation = router.currentNavigation();
  const redirect = navigation?.extractedUrl.toString();
  return new RedirectCommand(router.createUrlTree([page], { queryParams: { redirect } }), {
    replaceUrl: true,
    state: keptOf(navigation?.extras.state),
  });
};
