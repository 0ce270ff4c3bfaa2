import { Routes } from '@angular/router';

const notHereYet = () =>
  import('@app/shell/not-here-yet/not-here-yet.page').then(m => [
    { path: '**', component: m.NotHereYetPage },
  ]);

/** The pages below "/management/learners". They ask for no right: the server refuses whoever lacks it. */
export const learningAdminRoutes: Routes = [
  { path: 'courses', loadChildren: notHereYet },

  { path: 'modules', loadChildren: notHereYet },

  {
    path: 'content-library',
    loadChildren: () => import('./library/library.routes').then(m => m.libraryRoutes),
  },

  { path: 'events', loadChildren: notHereYet },
];
