/*
 * Maps the addresses below the management area to pages that are loaded on demand inside one
 * frame. Each topic() is a child of that frame, and the guard on the bare address picks the first
 * page on offer with the same managementEntries() that fills the menu. Menu and guard build their
 * addresses from the paths in that list, so each path there needs a matching topic here.
 */
import { inject } from '@angular/core';
import { Route, Router, Routes } from '@angular/router';
import { selectCurrentEnterprise, selectCurrentUserPermissions } from '@app/core/store';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { Store } from '@ngrx/store';
import { managementEntries } from './frame/management-entries';
import { ManagementPageComponent } from './frame/management-page.component';

/** The pages below one address; their code is loaded when the first of them is opened. */
const topic = (path: string, loadChildren: () => Promise<Routes>): Route => ({
  path,
  data: mobileHeader('Manage'),
  loadChildren,
});

/**
 * Serves the three topics about streams. As a function it starts the import only when one of them
 * is opened, and later calls get the module that is already loaded.
 */
const streamAdministration = () => import('@app/features/streams').then(m => m.loadAdministration());

/** Before the open page is left: when that is the first one, it keeps its filters. */
const openFirst = () => {
  // inject() works here because the router runs guards in an injection context. The guard has to
  // stay synchronous up to its last inject(), since after an await that context is gone.
  const store = inject(Store);
  const permissions = store.selectSignal(selectCurrentUserPermissions);
  const [first] = managementEntries(permissions(), store.selectSignal(selectCurrentEnterprise)());
  // A UrlTree makes the router go there instead: a user with only allowedToPostNews gets
  // /management/scheduled-news. Without any entry the guard returns true, so the frame opens with
  // no page in it and can show its empty view.
  return first ? inject(Router).parseUrl(`/management/${first.path}`) : true;
};

/**
 * The child with the empty path has no page and is there to run openFirst. Paths are compared by
 * whole segments, so 'streams' doesn't catch 'streams-categories', and the singular
 * 'stream-categories' needs a topic of its own.
 */
export const managementRoutes: Routes = [
  {
    path: '',
    component: ManagementPageComponent,
    data: mobileHeader('Manage'),
    children: [
      { path: '', pathMatch: 'full', canActivate: [openFirst], children: [] },

      // People
      topic('users', () => import('./users/users.routes').then(m => m.usersRoutes)),

      topic('teams', () => import('@app/features/people').then(m => m.loadTeamsRoutes())),

      topic('welcome-message', () =>
        import('./welcome-message/welcome-message.routes').then(m => m.welcomeMessageRoutes),
      ),

      // The company
      topic('enterprise', () => import('./enterprise/enterprise.routes').then(m => m.enterpriseRoutes)),

      topic('video-conferencing', () =>
        import('./video-conferencing/video-conferencing.routes').then(m => m.videoConferencingRoutes),
      ),

      topic('audit-logs', () => import('./audit-logs/audit-logs.routes').then(m => m.auditLogsRoutes)),

      // Communication
      topic('scheduled-news', () => import('./news/news.routes').then(m => m.scheduledNewsRoutes)),

      topic('news-post-archive', () => import('./news/news.routes').then(m => m.newsArchiveRoutes)),

      topic('alerts', () => import('./alerts/alerts.routes').then(m => m.alertsRoutes)),

      topic('surveys', () => import('./surveys/surveys.routes').then(m => m.surveysRoutes)),

      // Streams. A category is edited below the singular address.
      topic('streams', () => streamAdministration().then(m => m.streamRoutes)),
      topic('streams-categories', () => streamAdministration().then(m => m.categoryRoutes)),
      topic('stream-categories', () => streamAdministration().then(m => m.categoryEditRoutes)),

      // Learning
      topic('learners', () => import('@app/features/learning-admin').then(m => m.learningAdminRoutes)),

      topic('rating-criteria', () =>
        import('@app/features/coaching').then(m => m.loadRatingCriteriaRoutes()),
      ),
    ],
  },
];
