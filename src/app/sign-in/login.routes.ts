import { inject } from '@angular/core';
import { CanActivateFn, Router, Routes } from '@angular/router';
import { isInsideClient } from '@app/core/session/redirect-handler.service';
import { TokenStore } from '@app/core/session/token-store';
import { splitTask } from '@app/core/util/next-task';
import { LoginPageComponent } from './login-page/login-page.component';

/** What a user owes is asked for right after the sign-in; a reload signs in again first. */
const afterSignIn: CanActivateFn = ({ queryParams }) =>
  !!inject(TokenStore).current || inject(Router).createUrlTree(['/login'], { queryParams });

/** The frame around the page comes first, in a task of its own: the first page of a visit keeps slow devices busy. */
const unhurried: CanActivateFn = () => splitTask().then(() => true);

/** Whoever comes back here goes on with the account of this tab, whoever another tab has signed in since. */
const unlessSignedIn: CanActivateFn = ({ queryParams: { redirect } }) =>
  !inject(TokenStore).current || inject(Router).parseUrl(isInsideClient(redirect) ? redirect : '/home');

/** The sign-in page, and the pages that may stand between it and the client. */
export const loginRoutes: Routes = [
  { path: '', canActivate: [unlessSignedIn, unhurried], component: LoginPageComponent },
  {
    path: 'change-password',
    canActivate: [afterSignIn],
    loadComponent: () =>
      import('./initial-password/change-initial-password-page.component').then(
        m => m.ChangeInitialPasswordPageComponent,
      ),
  },
  {
    path: 'terms-of-use',
    canActivate: [afterSignIn],
    loadComponent: () => import('./terms-of-use-page.component').then(m => m.TermsOfUsePageComponent),
  },
];
