/*
 * Opens the settings page with the profile already fetched, and has the guard consulted before the
 * user leaves.
 */
import { Routes } from '@angular/router';
import { UnsavedChangesGuard } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { EnterprisePublicProfileResolver } from '../data/management.resolvers';
import { ManageEnterprisePageComponent } from './manage-enterprise-page.component';

/**
 * The page reads its first record under the key `enterprise`, so both names belong together.
 */
export const enterpriseRoutes: Routes = [
  {
    path: '',
    data: mobileHeader('enterprise'),
    resolve: { enterprise: EnterprisePublicProfileResolver },
    canDeactivate: [UnsavedChangesGuard],
    component: ManageEnterprisePageComponent,
  },
];
