import type { Area } from '../../core/area';
import { learnerRoutes } from './learner';
import { playRoutes } from './play';

export const learning: Area = { routes: [...learnerRoutes, ...playRoutes] };
