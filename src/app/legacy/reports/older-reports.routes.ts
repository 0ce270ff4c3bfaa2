/*
 * Lists the routes of the older reports, each of which loads its page component only when it is
 * first opened. The paths are relative to the parent route that takes in this list. They are
 * distinct single segments, so their order does not affect which one matches, and the groups are
 * there for the reader alone.
 */
import { Type } from '@angular/core';
import { Route, Routes } from '@angular/router';

/**
 * Takes a loading function and not a file name, because the bundler can split off a page only
 * where it sees import() with a literal path. The function must resolve to the component class
 * itself, hence the then() that picks it from the module.
 */
const page = (path: string, loadComponent: () => Promise<Type<unknown>>): Route => ({ path, loadComponent });

/** They open inside the frame of all reports, which also decides who may read them. */
export const olderReportsRoutes: Routes = [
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
