/*
 * Defines the routes for managing streams and their categories: list pages, creation forms and
 * edit forms, with their components loaded on navigation. The forms all come from one helper and
 * so share the guard against unsaved changes and the resolved category hierarchy.
 */
import { ResolveData, Route, Routes } from '@angular/router';
import { TextKey } from '@app/core/language/text-key';
import { UnsavedChangesGuard } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import {
  StreamCategoryHierarchyResolver,
  StreamCategoryResolver,
  StreamResolver,
} from '../data/streams.resolvers';

const loadStreamForm = () => import('./pages/streams-create.component').then(m => m.StreamsCreateComponent);
const loadCategoryForm = () =>
  import('./pages/streams-category-create-form.component').then(m => m.StreamsCategoryCreateFormComponent);

/**
 * The keys under resolve are the names by which the form components read their route data, so both
 * sides must be renamed together. Without a record the component finds none and creates one.
 */
const form = (
  path: string,
  title: TextKey,
  loadComponent: Route['loadComponent'],
  record?: ResolveData,
): Route => ({
  path,
  data: mobileHeader(title),
  resolve: { ...record, streamCategoryHierarchy: StreamCategoryHierarchyResolver },
  canDeactivate: [UnsavedChangesGuard],
  loadComponent,
});

export const streamRoutes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    data: mobileHeader('streams'),
    loadComponent: () => import('./pages/streams-page.component').then(m => m.StreamsPageComponent),
  },
  form('create', 'create_stream', loadStreamForm),
  form('edit/:id', 'edit_stream', loadStreamForm, { stream: StreamResolver }),
];

export const categoryRoutes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    data: mobileHeader('stream_categories'),
    loadComponent: () =>
      import('./pages/streams-categories-page.component').then(m => m.StreamsCategoriesPageComponent),
  },
  form('create', 'create_category', loadCategoryForm),
];

/**
 * The spec mounts this under stream-categories, whereas the list and the creation form live under
 * streams-categories.
 */
export const categoryEditRoutes: Routes = [
  form('edit/:id', 'manage_categories_tooltip_edit', loadCategoryForm, { category: StreamCategoryResolver }),
];
