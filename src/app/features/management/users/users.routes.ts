import { Routes } from '@angular/router';
import { UnsavedChangesGuard } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { EnterprisePublicProfileResolver } from '../data/management.resolvers';
import { PermissionPredicatesResolver, UserPrivateProfileResolver } from './data/users.resolvers';

const loadForm = () => import('./pages/users-create-form.component').then(m => m.UsersCreateFormComponent);

export const usersRoutes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    data: mobileHeader('users'),
    loadComponent: () => import('./pages/users-list.component').then(m => m.UsersListComponent),
  },
  {
    path: 'create',
    data: mobileHeader('create_user'),
    resolve: { enterprise: EnterprisePublicProfileResolver },
    canDeactivate: [UnsavedChangesGuard],
    loadComponent: loadForm,
  },
  {
    path: 'edit/:id',
    data: mobileHeader('edit_user'),
    resolve: { user: UserPrivateProfileResolver },
    canDeactivate: [UnsavedChangesGuard],
    loadComponent: loadForm,
  },
  {
    path: 'edit/permissions/:id',
    data: mobileHeader('give_permission'),
    resolve: { permissions: PermissionPredicatesResolver },
    canDeactivate: [UnsavedChangesGuard],
    loadComponent: () =>
      import('./pages/user-edit-permissions.component').then(m => m.UserEditPermissionsComponent),
  },
  {
    path: 'edit/username/:id',
    data: { ...mobileHeader('change_username'), isForm: true },
    resolve: { user: UserPrivateProfileResolver },
    loadComponent: () =>
      import('./pages/users-change-username.component').then(m => m.UsersChangeUsernameComponent),
  },
  {
    path: 'reset-password/:id',
    data: { ...mobileHeader('set_password'), isForm: true },
    loadComponent: () =>
      import('./pages/users-reset-password.component').then(m => m.UsersResetPasswordComponent),
  },
];
