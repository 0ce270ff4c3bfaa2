import type { Routes } from '@angular/router';

export const environment = { production: false };

/** Pages that only those who build the client see. */
export const DEVELOPMENT_ROUTES: Routes = [
  { path: 'showcase', loadChildren: () => import('@app/shared/showcase/showcase.routes') },
];
