import { courseRoutes } from './courses';
import { eventRoutes } from './events';
import { lockRoutes } from './locks';
import { moduleRoutes } from './modules';
import { structureRoutes } from './structure';

/** How courses, modules and events are built. */
export const managementRoutes = [
  ...courseRoutes,
  ...moduleRoutes,
  ...structureRoutes,
  ...lockRoutes,
  ...eventRoutes,
];
