/*
 * Maps the account paths to pages that are loaded on demand, each with the data for its mobile
 * header.
 */
import { Routes } from '@angular/router';
import type { MobileHeaderData } from '@app/core/store';

const header = (mobileHeader: MobileHeaderData) => ({ mobileHeader });

export const accountRoutes: Routes = [
  {
    path: 'manage',
    data: header({ title: 'manage_account', allowToBack: true }),
    loadComponent: () => import('./account-manage-page.component').then(m => m.AccountManagePageComponent),
  },
  {
    path: '**',
    data: header({ title: 'account', allowToSearch: true, allowToManageAccount: true }),
    // The wildcard takes whatever is left, so a new path has to go before it.
    loadComponent: () => import('@app/shell/not-here-yet/not-here-yet.page').then(m => m.NotHereYetPage),
  },
];
