import { Type, inject } from '@angular/core';
import { CanMatchFn, Route, Router, Routes } from '@angular/router';
import { UserService } from '@app/core/session/user/user.service';
import { ReportsPageComponent } from './frame/reports-page.component';

const page = (path: string, loadComponent: () => Promise<Type<unknown>>): Route => ({ path, loadComponent });
const subArea = (path: string, loadChildren: () => Promise<Routes>): Route => ({ path, loadChildren });

const notHereYet = () => import('@app/shell/not-here-yet/not-here-yet.page').then(m => m.NotHereYetPage);

/** The company's switches only decide what the menu offers: every address opens for whoever reads reports. */
const readsReports: CanMatchFn = () => {
  const { allowedToManageReports, allowedToManageReportsTeams } = inject(UserService).currentUserPermissions;
  return !!(allowedToManageReports || allowedToManageReportsTeams) || inject(Router).parseUrl('/home');
};

export const reportsRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'recent-user-activity' },
  {
    path: '',
    component: ReportsPageComponent,
    canMatch: [readsReports],
    children: [
      page('engagement', () =>
        import('./engagement/pages/engagement-report-page.component').then(
          m => m.EngagementReportPageComponent,
        ),
      ),
      page('learning-time-tracker', () =>
        import('./learning-time/learning-time-tracker-management-page.component').then(
          m => m.LearningTimeTrackerManagementPageComponent,
        ),
      ),
      page('streams', () =>
        import('./streams/streams-reporting-page.component').then(m => m.StreamsReportingPageComponent),
      ),

      // Learning
      subArea('learning-progress', () =>
        import('./learning-progress/learning-progress.routes').then(m => m.learningProgressRoutes),
      ),
      subArea('content-performance', () =>
        import('./content-performance/content-performance.routes').then(m => m.contentPerformanceRoutes),
      ),

      // The older reports: people and news
      page('recent-user-activity', notHereYet),
      page('detailed-user-activity', notHereYet),
      page('news-visibility', notHereYet),
      page('news-popularity', notHereYet),
      page('ratings', notHereYet),
      page('reviews', notHereYet),
      page('wordcloud', notHereYet),

      // The older reports: quizzes
      page('quiz-activity', notHereYet),
      page('quiz-duration', notHereYet),
      page('quiz-popularity', notHereYet),
      page('quiz-usage', notHereYet),
      page('knowledge-analysis', notHereYet),
      page('quiz-performance', notHereYet),
    ],
  },
];
