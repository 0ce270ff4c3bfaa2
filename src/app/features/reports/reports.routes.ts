/*
 * Maps the addresses of the reports area to pages that load on demand. A bare address is
 * redirected to one of the pages; from there `readsReports` decides whether `ReportsPageComponent`
 * opens, with the entry from `reportPages` inside it. The frame is imported directly and arrives
 * with these routes, while a page's code is fetched when it is needed. As the guard stands on the
 * parent, a new child needs none of its own.
 */
import { Type, inject } from '@angular/core';
import { CanMatchFn, Route, Router, Routes } from '@angular/router';
import { UserService } from '@app/core/session/user/user.service';
import { ReportsPageComponent } from './frame/reports-page.component';

/**
 * The `import()` sits inside a function, so it runs when the router needs the page and not when
 * this list is built.
 */
const page = (path: string, loadComponent: () => Promise<Type<unknown>>): Route => ({ path, loadComponent });
/**
 * Here the promise brings further routes, against which the router matches what follows `path` in
 * the address.
 */
const subArea = (path: string, loadChildren: () => Promise<Routes>): Route => ({ path, loadChildren });

/** The company's switches only decide what the menu offers: every address opens for whoever reads reports. */
const readsReports: CanMatchFn = () => {
  const { allowedToManageReports, allowedToManageReportsTeams } = inject(UserService).currentUserPermissions;
  // Either permission is enough. With neither, the guard answers with a `UrlTree`, which sends the
  // user to the home page; a plain `false` would only make the router try other routes.
  return !!(allowedToManageReports || allowedToManageReportsTeams) || inject(Router).parseUrl('/home');
};

/** They open inside the frame of all reports, which also decides who may read them. */
export const reportPages: Routes = [
  page('engagement', () =>
    import('./engagement/pages/engagement-report-page.component').then(m => m.EngagementReportPageComponent),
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

  // Over time
  page('detailed-user-activity', () =>
    import('./over-time/pages/detailed-user-activity-page.component').then(
      m => m.DetailedUserActivityPageComponent,
    ),
  ),
  page('news-visibility', () =>
    import('./over-time/pages/news-visibility-page.component').then(m => m.NewsVisibilityPageComponent),
  ),
  page('ratings', () => import('./over-time/pages/ratings-page.component').then(m => m.RatingsPageComponent)),
  page('reviews', () => import('./over-time/pages/reviews-page.component').then(m => m.ReviewsPageComponent)),

  // People, news and chats
  page('recent-user-activity', () =>
    import('./by-age/recent-user-activity-page.component').then(m => m.RecentUserActivityPageComponent),
  ),
  page('quiz-activity', () =>
    import('./by-age/quiz-activity-page.component').then(m => m.QuizActivityPageComponent),
  ),
  page('news-popularity', () =>
    import('./news-popularity/news-popularity-page.component').then(m => m.NewsPopularityPageComponent),
  ),
  page('wordcloud', () =>
    import('./word-cloud/word-cloud-page.component').then(m => m.WordCloudPageComponent),
  ),

  // Quizzes
  page('quiz-duration', () =>
    import('./ranked-bars/quiz-duration-page.component').then(m => m.QuizDurationPageComponent),
  ),
  page('quiz-popularity', () =>
    import('./ranked-bars/quiz-popularity-page.component').then(m => m.QuizPopularityPageComponent),
  ),
  page('quiz-usage', () =>
    import('./quiz-usage/quiz-usage-page.component').then(m => m.QuizUsagePageComponent),
  ),
  page('knowledge-analysis', () =>
    import('./ranked-bars/knowledge-analysis-page.component').then(m => m.KnowledgeAnalysisPageComponent),
  ),
  page('quiz-performance', () =>
    import('./quiz-performance/quiz-performance-page.component').then(m => m.QuizPerformancePageComponent),
  ),
];

/**
 * An empty path is a prefix of every address, so the redirect needs `pathMatch: 'full'` to catch
 * the bare one alone. It has no guard, but the address it leads to is then matched against the
 * second entry, which has one.
 */
export const reportsRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'recent-user-activity' },
  {
    path: '',
    component: ReportsPageComponent,
    canMatch: [readsReports],
    children: reportPages,
  },
];
