/*
 * Marks the build as production and gives it no development routes.
 */
import type { Routes } from '@angular/router';

export const environment = { production: true };

export const DEVELOPMENT_ROUTES: Routes = [];
