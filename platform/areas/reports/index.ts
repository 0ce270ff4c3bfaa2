/*
 * Gathers the routes of the separate reports into one area, next to controls that change the data
 * behind them. What addActivities and addRatedReview write is the same company state that the
 * over-time charts read, so it shows in the next request.
 */
import type { Area } from '../../core/area';
import { byAgeRoutes, hire } from './by-age';
import { contentPerformanceRoutes } from './content-performance';
import { engagementRoutes } from './engagement';
import { learningProgressRoutes } from './learning-progress';
import { learningTimeRoutes } from './learning-time';
import { newsPopularityRoutes } from './news-popularity';
import { addActivities, addRatedReview, overTimeRoutes } from './over-time';
import { quizAnswerRoutes } from './quiz-answers';
import { quizPerformanceRoutes } from './quiz-performance';
import { streamRoutes } from './streams';
import { targetRoutes } from './targets';
import { wordCountRoutes } from './word-counts';

/**
 * The void in restrictReporting discards the value of the assignment, so that the control returns
 * nothing. No control here sets the flag back.
 */
export const reports: Area = {
  routes: [
    ...targetRoutes,
    ...byAgeRoutes,
    ...overTimeRoutes,
    ...newsPopularityRoutes,
    ...wordCountRoutes,
    ...learningProgressRoutes,
    ...contentPerformanceRoutes,
    ...engagementRoutes,
    ...learningTimeRoutes,
    ...streamRoutes,
    ...quizAnswerRoutes,
    ...quizPerformanceRoutes,
  ],
  control: {
    addActivities,
    addRatedReview,
    hire,
    /** Small teams are no longer reported on; no screen switches this. */
    restrictReporting: ({ enterprise }) => void (enterprise.restrictedReporting = true),
  },
};
