import type { Area } from '../../core/area';
import { contentPerformanceRoutes } from './content-performance';
import { engagementRoutes } from './engagement';
import { learningProgressRoutes } from './learning-progress';
import { learningTimeRoutes } from './learning-time';
import { streamRoutes } from './streams';
import { targetRoutes } from './targets';

export const reports: Area = {
  routes: [
    ...targetRoutes,
    ...learningProgressRoutes,
    ...contentPerformanceRoutes,
    ...engagementRoutes,
    ...learningTimeRoutes,
    ...streamRoutes,
  ],
  control: {
    /** Small teams are no longer reported on; no screen switches this. */
    restrictReporting: ({ enterprise }) => void (enterprise.restrictedReporting = true),
  },
};
