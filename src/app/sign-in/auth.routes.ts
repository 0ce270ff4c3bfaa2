/*
 * Maps addresses to what handles them. `refresh` and `redirect` bring their components with this
 * code, while the other pages are fetched when first visited; `logout` has no page and leads on to
 * `/home`.
 */
import { Routes } from '@angular/router';
import { RedirectRouteComponent } from './redirect-route.component';
import { RefreshRouteComponent } from './refresh-route.component';
import type { JwtLoginData } from './token-login/jwt-login-page.component';

/** The addresses that lead into and out of a signed-in state. */
export const authRoutes: Routes = [
  { path: 'logout', redirectTo: '/home' },
  {
    path: 'reset-password',
    loadComponent: () =>
      import('./reset-password/reset-password-page.component').then(m => m.ResetPasswordPageComponent),
  },
  { path: 'refresh', component: RefreshRouteComponent },
  { path: 'redirect', component: RedirectRouteComponent },
  {
    path: 'first-login',
    data: {
      queryParamName: 'jwt',
      loginType: 'JWTMagicLinkLogin',
      isAllowedToLoginOnError: true,
    } satisfies JwtLoginData,
    // The loaded route has an empty path and so inherits the `data` above, which tells its page
    // where the token is and what kind of login it is for.
    loadChildren: () => import('./jwt-login.routes').then(m => m.jwtLoginRoutes),
  },
  {
    path: 'hi',
    loadComponent: () =>
      import('./token-login/magic-token-login-route.component').then(m => m.MagicTokenLoginRouteComponent),
  },
];
