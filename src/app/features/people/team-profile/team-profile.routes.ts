/*
 * Maps a team's id to its profile, with one child page per tab. The team is resolved before the
 * container appears, and the pages read the id from their parent route, so they have to stay
 * children of ':teamId'.
 */
import { Routes } from '@angular/router';
import { whenOpenedAnew } from '@app/core/util/open-anew';
import { TeamPrivateProfileResolver } from '@app/shared/people/team-private-profile.resolver';
import { TeamMembersComponent } from './pages/team-members.component';
import { TeamProfileContainerComponent } from './pages/team-profile-container.component';
import { TeamSubteamsComponent } from './pages/team-subteams.component';

export const teamProfileRoutes: Routes = [
  {
    path: ':teamId',
    component: TeamProfileContainerComponent,
    resolve: { team: TeamPrivateProfileResolver },
    runGuardsAndResolvers: whenOpenedAnew,
    children: [
      { path: '', component: TeamMembersComponent },
      { path: 'subteams', component: TeamSubteamsComponent },
      {
        path: 'hierarchy',
        // Imported on demand, so the tree's code is fetched when its tab is first opened.
        loadComponent: () => import('./pages/team-hierarchy.component').then(m => m.TeamHierarchyComponent),
      },
    ],
  },
];
