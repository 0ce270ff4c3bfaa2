/*
 * Maps the learner's addresses to pages, with the data each page needs resolved before it opens.
 * Results arrive in the route data under the keys used here, such as details, and the pages read
 * them by those names. Order matters, since the router takes the first route that fits: fixed
 * paths stand before parameters, and full-match redirects before the routes with children on the
 * same path. Many pages are imported on demand, while the module pages come with this file.
 */
import { ActivatedRouteSnapshot, Routes } from '@angular/router';
import { whenOpenedAnew } from '@app/core/util/open-anew';
import {
  ModuleSidebarResolver,
  PlayDetailsResolver,
  QuizDetailsResolver,
  QuizPlayExitGuard,
  UnsentAnswersGuard,
  loadModuleOutlinePage,
  loadQuizPlayPage,
  roleplayRoutes,
} from '@app/features/player';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { ModuleListComponent } from './catalogue/module-list.component';
import {
  CourseDetailsResolver,
  EventDetailsResolver,
  ModuleDetailsResolver,
  ModuleMobileHeaderResolver,
  ModulePerformanceResolver,
  ModuleSectionsResolver,
} from './data/learn.resolvers';
import { drawerRoutes } from './drawers/drawers.routes';
import { ModuleAboutComponent } from './module/pages/module-about.component';
import { ModuleContentComponent } from './module/pages/module-content.component';
import { ModuleOverviewComponent } from './module/pages/module-overview.component';
import { ModulePageContainerComponent } from './module/pages/module-page-container.component';

const details = { details: QuizDetailsResolver };
/**
 * For play and versus, which share one page but not their exit guard.
 */
const playDetails = { details: PlayDetailsResolver };
/**
 * Stored under the key mobileHeader, as the title depends on the module and can't be written as
 * fixed data.
 */
const moduleTitle = { mobileHeader: ModuleMobileHeaderResolver };
const playHeader = mobileHeader('quiz', { allowToToggleDrawer: true });
/**
 * Looks at the child of the module route, because that route itself stays the same when the tab
 * changes. Going from content to overview loads the details again; going from overview to content
 * doesn't by this rule.
 */
const isOverview = ({ firstChild }: ActivatedRouteSnapshot) => firstChild?.routeConfig?.path === 'overview';

/** The pages of one content, beside the outline of its module. */
const contentRoutes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    // Imported at the first visit, which keeps the page out of the code that loads with the
    // routes.
    loadComponent: () =>
      import('./content/pages/content-details.component').then(m => m.ContentDetailsComponent),
    resolve: details,
    runGuardsAndResolvers: whenOpenedAnew,
    data: mobileHeader('content_details', { allowToBack: true, allowToToggleDrawer: true }),
  },
  {
    path: 'play',
    loadComponent: loadQuizPlayPage,
    resolve: playDetails,
    data: playHeader,
    canDeactivate: [QuizPlayExitGuard],
    runGuardsAndResolvers: 'paramsOrQueryParamsChange',
    children: drawerRoutes,
  },
  {
    path: 'versus/:opponentId',
    loadComponent: loadQuizPlayPage,
    resolve: playDetails,
    data: playHeader,
    canDeactivate: [UnsentAnswersGuard],
  },
  {
    path: 'review-answers',
    // Gets the same details as the content page, by the same resolver.
    loadComponent: () =>
      import('./content/pages/quiz-levels-played-page.component').then(m => m.QuizLevelsPlayedPageComponent),
    resolve: details,
    data: mobileHeader('quiz_review_answers', {}),
  },
  ...roleplayRoutes,
];

/**
 * The events routes rely on falling through: /events alone redirects to upcoming, /events/past
 * fits a child, and /events/4 fits no child, so the router goes on to events/:eventId. Were that
 * route first, it would take 'upcoming' for an id. Likewise 7/content redirects to
 * modules/7/content, while 7/content/9 has a segment left, fails the full match and opens the
 * content beside its outline.
 */
export const learnRoutes: Routes = [
  {
    path: 'modules',
    component: ModuleListComponent,
    data: mobileHeader('learn', { allowToSearch: true, allowToSeeNotifications: true }),
  },
  {
    path: 'modules/:moduleId',
    component: ModulePageContainerComponent,
    resolve: { details: ModuleDetailsResolver },
    // The overview shows the progress, which a task ticked off on the content tab has changed.
    runGuardsAndResolvers: (from, to) => whenOpenedAnew(from, to) || (isOverview(to) && !isOverview(from)),
    children: [
      {
        path: 'overview',
        component: ModuleOverviewComponent,
        resolve: { ...moduleTitle, performance: ModulePerformanceResolver },
        runGuardsAndResolvers: whenOpenedAnew,
      },
      {
        path: 'content',
        component: ModuleContentComponent,
        resolve: { ...moduleTitle, sections: ModuleSectionsResolver },
        runGuardsAndResolvers: whenOpenedAnew,
      },
      { path: 'about', component: ModuleAboutComponent, resolve: moduleTitle },
      { path: '', pathMatch: 'full', redirectTo: 'content' },
    ],
  },
  {
    path: 'courses/:courseId',
    // The component is imported on demand, but the resolver is part of this file's own imports.
    loadComponent: () => import('./catalogue/course-details.component').then(m => m.CourseDetailsComponent),
    resolve: { details: CourseDetailsResolver },
    runGuardsAndResolvers: whenOpenedAnew,
    data: mobileHeader('course_details'),
  },
  { path: ':moduleId/content', pathMatch: 'full', redirectTo: 'modules/:moduleId/content' },
  {
    path: ':moduleId/content',
    loadComponent: loadModuleOutlinePage,
    resolve: { sidebar: ModuleSidebarResolver },
    children: [{ path: ':contentId', children: contentRoutes }],
  },
  { path: 'events', pathMatch: 'full', redirectTo: 'events/upcoming' },
  {
    path: 'events',
    // The frame around both lists; it stays when the child route changes from one to the other.
    loadComponent: () =>
      import('./events/pages/event-container.component').then(m => m.EventContainerComponent),
    children: [
      {
        path: 'upcoming',
        // The path is also the value of a toggle in the menu above the list.
        loadComponent: () =>
          import('./events/pages/event-lists.component').then(m => m.EventUpcomingPageContainerComponent),
        data: mobileHeader('all_events'),
      },
      {
        path: 'past',
        loadComponent: () =>
          import('./events/pages/event-lists.component').then(m => m.EventPastPageContainerComponent),
        data: mobileHeader('all_events'),
      },
    ],
  },
  {
    path: 'events/:eventId',
    // Outside the container, so the details page shows without the switch between the lists.
    loadComponent: () =>
      import('./events/pages/event-details-page.component').then(m => m.EventDetailsPageComponent),
    resolve: { details: EventDetailsResolver },
    runGuardsAndResolvers: whenOpenedAnew,
    data: mobileHeader('event_details'),
  },
  { path: '', pathMatch: 'full', redirectTo: 'modules' },
];
