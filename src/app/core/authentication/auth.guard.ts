import { inject } from '@angular/core';
import { CanActivateFn, RedirectCommand, Router } from '@angular/router';
import { selectCurrentUser } from '@app/core/store';
import { Store } from '@ngrx/store';
import { ngAuthenticationService } from './ng-authentication.service';

/** Lets signed-in users pass who have nothing left to do on the sign-in pages. */
export const authGuard: CanActivateFn = (_route, { url }) => {
  const router = inject(Router);
  const user = inject(Store).selectSignal(selectCurrentUser)();
  const openFirst = (path: string) =>
    new RedirectCommand(router.createUrlTree([path], { queryParams: { redirect: url } }), {
      replaceUrl: true,
    });

  if (user.userId === undefined) {
    return openFirst('/login');
  }
  if (user.sessionType === 'LTI') {
    // A learning platform shows the client in its own frame, without header and menu.
    document.body.classList.add('lti-mode-components--hidden');
    return true;
  }
  if (user.initialPassword) {
    return openFirst('/login/change-password');
  }
  if (user.showTermsOfUse) {
    return openFirst('/login/terms-of-use');
  }
  void inject(ngAuthenticationService).openReleaseNoteDialog();
  return true;
};
