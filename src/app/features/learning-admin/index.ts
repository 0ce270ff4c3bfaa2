export { learningAdminRoutes } from './learning-admin.routes';
