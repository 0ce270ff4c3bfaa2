/*
 * Maps the addresses below the teams section to their pages. The list and the chats are imported
 * directly with the frame, while the forms and the hierarchy are loaded on demand. Resolvers put
 * the data for a page under a key that the page reads by the same name.
 */
import { Route, Routes } from '@angular/router';
import { TextKey } from '@app/core/language/text-key';
import { UnsavedChangesGuard } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { TeamPrivateProfileResolver } from '@app/shared/people/team-private-profile.resolver';
import { TeamChatDetailsResolver, TeamHierarchyResolver } from './data/teams.resolvers';
import { TeamsChatsPageComponent } from './pages/teams-chats-page.component';
import { TeamsListContainerComponent } from './pages/teams-list-container.component';
import { TeamsPageComponent } from './pages/teams-page.component';

/**
 * Serves both creating and editing. The guard works because the component implements PageWithForm.
 */
const teamForm = (title: TextKey): Route => ({
  loadComponent: () => import('./pages/teams-create-form.component').then(m => m.TeamsCreateFormComponent),
  canDeactivate: [UnsavedChangesGuard],
  data: mobileHeader(title),
});

/**
 * The same pattern for chats, with a form component of its own.
 */
const chatForm = (title: TextKey): Route => ({
  loadComponent: () =>
    import('./pages/teams-chats-create-form.component').then(m => m.TeamsChatsCreateFormComponent),
  canDeactivate: [UnsavedChangesGuard],
  data: mobileHeader(title),
});

/**
 * The redirect needs pathMatch full, as an empty path is otherwise a prefix of every address. The
 * second empty path adds no segment and only wraps its children in the frame. The edit routes add
 * a resolver to the shared form route; the create routes have none.
 */
export const teamsRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'list' },
  {
    path: '',
    component: TeamsPageComponent,
    children: [
      { path: 'list', component: TeamsListContainerComponent, data: mobileHeader('teams') },
      { path: 'list/create', ...teamForm('create_team') },
      {
        path: 'list/edit/:teamId',
        ...teamForm('edit_team'),
        resolve: { teamDetails: TeamPrivateProfileResolver },
      },
      {
        path: 'hierarchy',
        // The key teamHierarchy is the one that the component passes to routeData.
        loadComponent: () =>
          import('./pages/teams-hierarchy-container.component').then(m => m.TeamsHierarchyContainerComponent),
        resolve: { teamHierarchy: TeamHierarchyResolver },
        data: mobileHeader('team_hierarchy'),
      },
      { path: 'chats', component: TeamsChatsPageComponent, data: mobileHeader('team_chats') },
      { path: 'chats/create', ...chatForm('Create_team_chat') },
      {
        path: 'chats/edit/:channelId',
        ...chatForm('Edit_team_chat'),
        resolve: { teamChatDetails: TeamChatDetailsResolver },
      },
    ],
  },
];
