/*
 * Leads to the event list and to one form component that creates, edits and duplicates. The form
 * loads on demand and is left only through the guard for unsaved changes.
 */
import { Routes } from '@angular/router';
import { UnsavedChangesGuard } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { LearningEventDetailsResolver } from './data/learning-event-details.resolver';

/**
 * The router puts the event into the route data under this key. Creation has no resolver and so
 * opens without one.
 */
const resolve = { details: LearningEventDetailsResolver };
const form = {
  canDeactivate: [UnsavedChangesGuard],
  loadComponent: () => import('./pages/event-create-form.component').then(m => m.EventCreateFormComponent),
};

export const eventsRoutes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    data: mobileHeader('events'),
    loadComponent: () => import('./pages/event-list-page.component').then(m => m.EventListPageComponent),
  },
  { path: 'create', data: mobileHeader('create_event'), ...form },
  { path: 'edit/:eventId', data: mobileHeader('edit_event'), resolve, ...form },
  { path: 'duplicate/:eventId', data: mobileHeader('create_event'), resolve, ...form },
];
