import type { Route } from '../../../core/area';
import { contentRoutes } from './contents';
import { levelRoutes } from './levels';
import { packageRoutes } from './packages';
import { statusRoutes } from './statuses';
import { taskbaseRoutes } from './taskbase';

/** The content library, as administrators keep it. */
export const libraryRoutes: Route[] = [
  ...contentRoutes,
  ...levelRoutes,
  ...statusRoutes,
  ...packageRoutes,
  ...taskbaseRoutes,
];
