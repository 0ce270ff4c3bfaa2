/*
 * Gives the views read access to the notification center's slice of the store. Selectors for
 * single fields are all built by one helper, while the list and the read mark of one notification
 * are derived from the entities and the ids kept beside them.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { NotificationCenterState } from './notification-center.reducer';

const selectNotificationCenterState = createFeatureSelector<NotificationCenterState>('notificationCenter');

/**
 * `Field` is inferred from the name passed, so each selector keeps the exact type of its field and
 * a misspelt name doesn't compile.
 */
const selectField = <Field extends keyof NotificationCenterState>(field: Field) =>
  createSelector(selectNotificationCenterState, state => state[field]);

export const selectFilterReadStatus = selectField('filterReadStatus');
export const selectNotificationCenterPage = selectField('page');
export const selectNotificationCenterIsLoading = selectField('isLoading');
export const selectNotificationCenterHasFailed = selectField('hasFailed');
export const selectNotificationCenterHasMore = selectField('hasMore');
export const selectHasUnreadNotification = selectField('hasUnreadNotification');
export const selectShowBellRedDot = selectField('showBellRedDot');
export const selectUnreadNotificationsCount = selectField('unreadNotificationsCount');
export const selectIsUnreadKnown = selectField('isUnreadKnown');

/**
 * The order is that of the ids, not of the entity map. An id without an entity yields undefined
 * and is left out.
 */
export const selectNotificationCenterNotifications = createSelector(
  selectField('notifications'),
  selectField('currentNotificationIds'),
  ({ entities }, ids) => ids.map(id => entities[id]).filter(notification => !!notification),
);

/**
 * Each call builds a new selector with a memo of its own. An id that isn't stored counts as
 * unread.
 */
export const selectIsNotificationRead = (notificationId: number) =>
  createSelector(selectField('notifications'), ({ entities }) => !!entities[notificationId]?.read);
