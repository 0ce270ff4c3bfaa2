/*
 * Joins the routes and control actions of the learning parts into the one `Area` that the server's
 * list of areas exports as `learning`.
 */
import type { Area } from '../../core/area';
import { frameControl, frameRoutes } from './frames';
import { learnerRoutes } from './learner';
import { libraryRoutes } from './library';
import { contentControl } from './library/control';
import { managementRoutes } from './management';
import { playRoutes } from './play';

export const learning: Area = {
  routes: [...learnerRoutes, ...libraryRoutes, ...managementRoutes, ...playRoutes, ...frameRoutes],
  control: { ...contentControl, ...frameControl },
};
