/*
 * Maps the first part of an address to the area that answers it, and loads the code of an area
 * only when it is needed. The router takes the first entry that matches, so order counts: the
 * redirects to `/auth/redirect` stand last and catch the empty address and whatever nothing else
 * took.
 */
import { Route, Routes } from '@angular/router';
import { authGuard } from './authentication/auth.guard';
import { DEVELOPMENT_ROUTES } from '@environment';

/** An area that isn't built yet; each gives way to the real one: `loadChildren: () => import(…)`. */
const notHereYet: Route = {
  children: [
    {
      path: '**',
      // The wildcard catches any depth, so `/reports/a/b` shows the same page as `/reports`.
      loadComponent: () => import('./shell/not-here-yet/not-here-yet.page').then(m => m.NotHereYetPage),
    },
  ],
};

export const ROOT_ROUTES: Routes = [
  { path: 'messages', ...notHereYet },
  { path: 'management', ...notHereYet },
  { path: 'reports', ...notHereYet },
  { path: 'profile', ...notHereYet },
  { path: 'coaching', ...notHereYet },
  { path: 'teamProfile', ...notHereYet },
  { path: 'admin', ...notHereYet },
  { path: 'game', ...notHereYet },
  {
    path: 'home',
    canMatch: [authGuard],
    // `canMatch` is asked before this import runs, so whoever is sent to sign in doesn't download
    // the news first.
    loadChildren: () => import('@app/features/news/news.routes').then(m => m.newsRoutes),
  },
  { path: 'account', ...notHereYet },
  { path: 'search', ...notHereYet },
  { path: 'streams', ...notHereYet },
  { path: 'learn', ...notHereYet },
  { path: 'notification', ...notHereYet },
  { path: 'ravlex', ...notHereYet },
  { path: 'contacts', outlet: 'header-side', ...notHereYet },
  {
    path: 'lisoma-login',
    data: { queryParamName: 'jwtToken', loginType: 'LisomaJWTLogin', isAllowedToLoginOnError: false },
    // The same routes serve `jwt-login` below; the two differ only in their `data`, such as the
    // query parameter that carries the token.
    loadChildren: () => import('./auth/jwt-login.routes').then(m => m.jwtLoginRoutes),
  },
  {
    path: 'jwt-login',
    data: { queryParamName: 'jwt', loginType: 'JWTLogin', isAllowedToLoginOnError: true },
    loadChildren: () => import('./auth/jwt-login.routes').then(m => m.jwtLoginRoutes),
  },
  { path: 'auth', loadChildren: () => import('./auth/auth.routes').then(m => m.authRoutes) },
  { path: 'login', loadChildren: () => import('./auth/login.routes').then(m => m.loginRoutes) },
  { path: 'error', loadChildren: () => import('@app/shared/error/error.routes').then(m => m.errorRoutes) },
  ...DEVELOPMENT_ROUTES,
  { path: '', pathMatch: 'full', redirectTo: '/auth/redirect' },
  { path: '**', redirectTo: '/auth/redirect' },
];
