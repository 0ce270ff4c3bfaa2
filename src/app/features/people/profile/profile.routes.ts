/*
 * Maps a person's id to their profile, with the teams as a child page inside it.
 */
import { Routes } from '@angular/router';
import { whenOpenedAnew } from '@app/core/util/open-anew';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { UserProfileResolver, UserProfileTeamsResolver } from './data/profile.resolvers';
import { AccountProfileTeamListComponent } from './pages/account-profile-team-list.component';
import { ProfileContainerComponent } from './pages/profile-container.component';

/**
 * The keys under `resolve` are a contract: the pages read `user` and `teams` by name, and the
 * teams resolver reads `user` from the parent route.
 */
export const profileRoutes: Routes = [
  {
    path: ':id',
    component: ProfileContainerComponent,
    resolve: { user: UserProfileResolver },
    runGuardsAndResolvers: whenOpenedAnew,
    data: mobileHeader('user_profile'),
    children: [
      {
        path: 'teams',
        component: AccountProfileTeamListComponent,
        resolve: { teams: UserProfileTeamsResolver },
        data: mobileHeader('teams'),
      },
    ],
  },
];
