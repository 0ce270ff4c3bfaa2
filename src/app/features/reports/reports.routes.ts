import { Type, inject } from '@angular/core';
import { CanMatchFn, Route, Router, Routes } from '@angular/router';
import { UserService } from '@app/core/session/user/user.service';
import { olderReportsRoutes } from '@app/legacy';
import { ReportsPageComponent } from './frame/reports-page.component';

const page = (path: string, loadComponent: () => Promise<Type<unknown>>): Route => ({ path, loadComponent });
const subArea = (path: string, loadChildren: () => Promise<Routes>): Route => ({ path, loadChildren });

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

      ...olderReportsRoutes,
    ],
  },
];
