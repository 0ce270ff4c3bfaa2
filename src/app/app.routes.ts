/*
 * Defines the top level of the router. Areas for signed-in users are built by `area`, which asks
 * the guard before the route matches and loads the code on first opening; signing in and error
 * pages stay outside the guard. The router takes the first match, so the two redirects have to
 * stay at the end.
 */
import { EnvironmentInjector, inject } from '@angular/core';
import { Route, Routes } from '@angular/router';
import { authRoutes } from '@app/sign-in/auth.routes';
import { loginRoutes } from '@app/sign-in/login.routes';
import { authGuard } from '@app/core/session/auth.guard';
import { DEVELOPMENT_ROUTES } from '@environment';

type LoadArea = () => Promise<Routes>;

/** An area for signed-in users; its code is loaded when it is first opened. */
const area = (path: string, loadArea: LoadArea): Route => ({
  path,
  canMatch: [authGuard],
  // The router keeps the loaded routes, so this runs again for the same area only if an earlier
  // attempt failed.
  loadChildren: async () => {
    // Taken before the `await`, because the injection context ends there and `inject()` would
    // throw afterwards.
    const injector = inject(EnvironmentInjector);
    // Both downloads run side by side, so the wait is that of the slower one. If either fails, the
    // area does not open.
    const [routes, { provideForAreas }] = await Promise.all([
      loadArea(),
      import('@app/shared/layout/area-providers'),
    ]);
    // Comes before the routes are returned, so that the providers are in place when the router
    // creates the area's first component.
    provideForAreas(injector);
    return routes;
  },
});

/**
 * The contacts area is spread into a new object to give it an outlet: it matches only in
 * `header-side`, beside whatever page the main outlet shows.
 */
export const ROOT_ROUTES: Routes = [
  area('messages', () => import('@app/features/chat/chat.routes').then(m => m.chatRoutes)),
  area('management', () =>
    import('@app/features/management/management.routes').then(m => m.managementRoutes),
  ),
  area('reports', () => import('@app/features/reports/reports.routes').then(m => m.reportsRoutes)),
  area('profile', () => import('@app/features/people/profile/profile.routes').then(m => m.profileRoutes)),
  area('coaching', () => import('@app/features/coaching/coaching.routes').then(m => m.coachingRoutes)),
  area('teamProfile', () =>
    import('@app/features/people/team-profile/team-profile.routes').then(m => m.teamProfileRoutes),
  ),
  area('admin', () =>
    import('@app/features/management/frame/admin-page.component').then(m => [
      { path: '', component: m.AdminPageComponent },
    ]),
  ),
  area('game', () => import('@app/features/learn/quiz-overview/quiz.routes').then(m => m.quizRoutes)),
  area('home', () => import('@app/features/news/news.routes').then(m => m.newsRoutes)),
  area('account', () => import('@app/features/people/account/account.routes').then(m => m.accountRoutes)),
  area('search', () => import('@app/features/search/search.routes').then(m => m.searchRoutes)),
  area('streams', () => import('@app/features/streams/streams.routes').then(m => m.streamsRoutes)),
  area('learn', () => import('@app/features/learn/learn.routes').then(m => m.learnRoutes)),
  area('notification', () =>
    import('@app/features/notifications/notifications.routes').then(m => m.notificationsRoutes),
  ),
  area('ravlex', () => import('@app/features/management/ravlex/ravlex.routes').then(m => m.ravlexRoutes)),
  {
    ...area('contacts', () =>
      import('@app/features/chat/contacts/contacts.routes').then(m => m.contactsRoutes),
    ),
    outlet: 'header-side',
  },
  {
    path: 'lisoma-login',
    data: { queryParamName: 'jwtToken', loginType: 'LisomaJWTLogin', isAllowedToLoginOnError: false },
    // Has no guard, as the visitor is not signed in yet. Both token sign-ins load the same routes
    // and differ only in path and `data`: this one names the parameter `jwtToken`, the next one
    // `jwt`.
    loadChildren: () => import('@app/sign-in/jwt-login.routes').then(m => m.jwtLoginRoutes),
  },
  {
    path: 'jwt-login',
    data: { queryParamName: 'jwt', loginType: 'JWTLogin', isAllowedToLoginOnError: true },
    loadChildren: () => import('@app/sign-in/jwt-login.routes').then(m => m.jwtLoginRoutes),
  },
  // Every visit begins with these: their code comes with the first download.
  { path: 'auth', children: authRoutes },
  { path: 'login', children: loginRoutes },
  {
    path: 'error',
    // Without a guard, an error can also be shown to somebody who is not signed in.
    loadChildren: () => import('@app/shared/feedback/error/error.routes').then(m => m.errorRoutes),
  },
  ...DEVELOPMENT_ROUTES,
  { path: '', pathMatch: 'full', redirectTo: '/auth/redirect' },
  { path: '**', redirectTo: '/auth/redirect' },
];
