export { NotificationCenterEffects, notificationCenterReducer } from './state';
