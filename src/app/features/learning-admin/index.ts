export { learningAdminRoutes } from './learning-admin.routes';
export { StatusTagComponent } from './status/status-tag.component';
