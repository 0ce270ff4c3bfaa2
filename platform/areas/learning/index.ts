import type { Area } from '../../core/area';
import { learnerRoutes } from './learner';

export const learning: Area = { routes: [...learnerRoutes] };
