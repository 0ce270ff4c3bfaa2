import type { Area } from '../../core/area';
import { learnerRoutes } from './learner';
import { libraryRoutes } from './library';
import { playRoutes } from './play';

export const learning: Area = { routes: [...learnerRoutes, ...libraryRoutes, ...playRoutes] };
