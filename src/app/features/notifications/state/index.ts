export * as NotificationCenterActions from './notification-center.actions';
export * from './notification-center.selectors';
export type { FilterReadStatus } from './notification-center.actions';
export { NotificationCenterEffects } from './notification-center.effects';
export { notificationCenterReducer } from './notification-center.reducer';
