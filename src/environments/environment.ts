import { inject } from '@angular/core';
import type { Routes } from '@angular/router';
import { SessionLoader } from '@app/core/session/session-loader';

export const environment = { production: false };

/** Pages that only those who build the client see. */
export const DEVELOPMENT_ROUTES: Routes = [
  {
    path: 'showcase',
    // The controls are those of the client behind the sign-in.
    canMatch: [() => inject(SessionLoader).load().then(Boolean)],
    loadChildren: () => import('@app/shared/showcase/showcase.routes'),
  },
];
