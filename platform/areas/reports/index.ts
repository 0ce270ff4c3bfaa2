import type { Area } from '../../core/area';
import { engagementRoutes } from './engagement';
import { learningTimeRoutes } from './learning-time';
import { streamRoutes } from './streams';
import { targetRoutes } from './targets';

export const reports: Area = {
  routes: [...targetRoutes, ...engagementRoutes, ...learningTimeRoutes, ...streamRoutes],
};
