/*
 * Maps the alerts area to its list and to one form that serves both new alerts and copies.
 */
import { Routes } from '@angular/router';
import { UnsavedChangesGuard } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { AlertResolver } from '../data/management.resolvers';
import { AlertsCreateFormComponent } from './pages/alerts-create-form.component';
import { AlertsPageComponent } from './pages/alerts-page.component';

/**
 * Shared by "create" and "duplicate/:id". The latter adds a resolver, whose alert the form finds
 * under the key "alert".
 */
const form = {
  canDeactivate: [UnsavedChangesGuard],
  data: mobileHeader('alerts_create'),
  component: AlertsCreateFormComponent,
};

export const alertsRoutes: Routes = [
  { path: '', pathMatch: 'full', data: mobileHeader('alerts'), component: AlertsPageComponent },
  { path: 'create', ...form },
  { path: 'duplicate/:id', resolve: { alert: AlertResolver }, ...form },
];
