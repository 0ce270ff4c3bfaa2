/** The routes of the pages on which managers keep the streams and their categories. */
export const loadAdministration = () => import('./admin/admin.routes');
