/*
 * Defines the addresses of the account area: a management page and two containers, one for the
 * user's own profile and one for the company, each with child pages. Resolvers fetch what some
 * pages need before they open, and the data of a route describes the header on a phone. Some pages
 * are bundled with the routes, others are loaded on the first visit.
 */
import { Route, Routes } from '@angular/router';
import { UnsavedChangesGuard } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { AccountProfileTeamListComponent } from '../profile/pages/account-profile-team-list.component';
import {
  AccountPrivateProfileResolver,
  AccountTeamsResolver,
  AccountWeblinkResolver,
} from './data/account.resolvers';
import { AccountEditNotificationComponent } from './pages/account-edit-notification.component';
import { AccountLanguageComponent } from './pages/account-language.component';
import { AccountManagePageComponent } from './pages/account-manage-page.component';
import { AccountMyCompanyContainerComponent } from './pages/account-my-company-container.component';
import { AccountMyProfileContainerComponent } from './pages/account-my-profile-container.component';

/**
 * Header data for the two containers; child pages with data of their own replace it.
 */
const TOP_LEVEL = mobileHeader('account', { allowToSearch: true, allowToManageAccount: true });

/**
 * Listed among the children of both containers, so the same page opens at my-profile/feedback and
 * at company-profile/feedback.
 */
const feedback: Route = {
  path: 'feedback',
  loadComponent: () => import('./pages/account-feedback.component').then(m => m.AccountFeedbackComponent),
  data: mobileHeader('feedback'),
};
/**
 * Serves both adding and editing a link. Only the edit route resolves a weblink, so the form has
 * to cope without one.
 */
const loadLinkForm = () => import('./pages/account-add-link.component').then(m => m.AccountAddLinkComponent);

/**
 * No child has an empty path, so my-profile itself is a valid address that shows the container
 * alone.
 */
const myProfile: Routes = [
  {
    path: 'edit',
    loadComponent: () =>
      import('./pages/profile-edit-user-details.component').then(m => m.ProfileEditUserDetailsComponent),
    resolve: { user: AccountPrivateProfileResolver },
    canDeactivate: [UnsavedChangesGuard],
    data: mobileHeader('edit_profile'),
  },
  {
    path: 'change-password',
    loadComponent: () =>
      import('./pages/account-change-password.component').then(m => m.AccountChangePasswordComponent),
    data: mobileHeader('change_password'),
  },
  { path: 'notifications', component: AccountEditNotificationComponent, data: mobileHeader('notifications') },
  { path: 'language', component: AccountLanguageComponent, data: mobileHeader('language') },
  {
    path: 'teams',
    component: AccountProfileTeamListComponent,
    resolve: { teams: AccountTeamsResolver },
    data: mobileHeader('teams'),
  },
  {
    path: 'away',
    loadComponent: () =>
      import('./pages/account-edit-out-of-office.component').then(m => m.AccountEditOutOfOfficeComponent),
    data: mobileHeader('out_of_office'),
  },
  {
    path: 'tracker',
    loadComponent: () =>
      import('./pages/account-learning-time-tracker.component').then(
        m => m.AccountLearningTimeTrackerComponent,
      ),
    data: mobileHeader('learning_time_tracker'),
  },
  feedback,
];

const companyProfile: Routes = [
  {
    path: 'external',
    data: mobileHeader('external_links', { allowToBack: true, allowToSort: true }),
    children: [
      {
        path: '',
        // This route has no data of its own. With its empty path it inherits that of 'external',
        // which is how the list gets its header with back and sort.
        loadComponent: () =>
          import('./pages/account-external-links.component').then(m => m.AccountExternalLinksComponent),
      },
      { path: 'add', loadComponent: loadLinkForm, data: mobileHeader('add_link') },
      {
        path: 'edit/:id',
        loadComponent: loadLinkForm,
        resolve: { weblink: AccountWeblinkResolver },
        data: { ...mobileHeader('edit_link'), isForm: true },
      },
    ],
  },
  {
    path: 'contacts',
    loadComponent: () => import('./pages/account-contacts.component').then(m => m.AccountContactsComponent),
    data: mobileHeader('contacts'),
  },
  feedback,
];

/**
 * An empty path is a prefix of every address, so pathMatch 'full' is what limits the redirect to
 * the bare account address.
 */
export const accountRoutes: Routes = [
  { path: 'manage', component: AccountManagePageComponent, data: mobileHeader('manage_account') },
  { path: 'my-profile', component: AccountMyProfileContainerComponent, data: TOP_LEVEL, children: myProfile },
  {
    path: 'company-profile',
    component: AccountMyCompanyContainerComponent,
    data: TOP_LEVEL,
    children: companyProfile,
  },
  { path: '', pathMatch: 'full', redirectTo: 'my-profile' },
];
