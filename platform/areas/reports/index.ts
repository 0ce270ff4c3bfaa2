import type { Area } from '../../core/area';
import { targetRoutes } from './targets';

export const reports: Area = { routes: [...targetRoutes] };
