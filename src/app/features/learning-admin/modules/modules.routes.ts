/*
 * Maps the addresses of the module area to pages that are loaded only when visited. Editing and
 * the structure editor resolve their module first; creating does not, and the form takes the
 * absence of a module as a new one.
 */
import { Routes } from '@angular/router';
import { UnsavedChangesGuard } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { ManagementModuleDetailResolver } from '../learning-admin.resolvers';

/**
 * The form reads its module from the route's data under this same key, so the two have to change
 * together.
 */
const resolve = { module: ManagementModuleDetailResolver };
const canDeactivate = [UnsavedChangesGuard];
/**
 * Shared by creating and editing, which differ only in whether a module is resolved.
 */
const loadForm = () => import('./pages/module-create-form.component').then(m => m.ModuleCreateFormComponent);

export const modulesRoutes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    data: mobileHeader('modules'),
    loadComponent: () => import('./pages/modules-page.component').then(m => m.ModulesPageComponent),
  },
  { path: 'create', data: mobileHeader('create_module'), canDeactivate, loadComponent: loadForm },
  {
    path: 'edit/:moduleId',
    data: mobileHeader('edit_module'),
    resolve,
    canDeactivate,
    loadComponent: loadForm,
  },
  {
    path: 'editor/:moduleId',
    data: mobileHeader('module_structure'),
    resolve,
    canDeactivate,
    loadComponent: () => import('./structure/module-editor.component').then(m => m.ModuleEditorComponent),
  },
];
