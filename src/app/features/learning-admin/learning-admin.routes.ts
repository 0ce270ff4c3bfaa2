import { Routes } from '@angular/router';

/** The pages below "/management/learners". They ask for no right: the server refuses whoever lacks it. */
export const learningAdminRoutes: Routes = [
  { path: 'courses', loadChildren: () => import('./courses/courses.routes').then(m => m.coursesRoutes) },
  { path: 'modules', loadChildren: () => import('./modules/modules.routes').then(m => m.modulesRoutes) },
  {
    path: 'content-library',
    loadChildren: () => import('./library/library.routes').then(m => m.libraryRoutes),
  },
  { path: 'events', loadChildren: () => import('./events/events.routes').then(m => m.eventsRoutes) },
];
