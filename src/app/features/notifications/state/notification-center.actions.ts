/*
 * Defines the messages between the notification pages, the effects and the reducer. A request
 * action makes an effect call the server, and the answer comes back as a success action. Counts
 * from the socket take another way: wsUnreadNotification is turned into updateUnreadNotification
 * for the current account.
 */
import { NotificationDTO } from '@app/api/model/notification-dto';
import { WebsocketActions } from '@app/core/store';
import { createAction, props } from '@ngrx/store';

/**
 * Sent to the server as the list's filter and, in lowercase, used as the path of a tab.
 */
export type FilterReadStatus = 'ALL' | 'UNREAD';

export const resetNotificationCenterState = createAction(
  '[Notification center] reset notification center state',
);

// The list
export const loadNotificationCenterList = createAction(
  '[Notification center list] load notification center list',
  props<{ filterReadStatus: FilterReadStatus }>(),
);
/**
 * Separate from the success of a next page, so that a fresh list can be told from a continuation.
 */
export const loadNotificationCenterListSuccess = createAction(
  '[Notification Center Service API] load notification center list success',
  props<{ notifications: NotificationDTO[] }>(),
);
/**
 * Carries no page number: the effect takes it from the store. A load that starts meanwhile cancels
 * the request.
 */
export const nextNotificationCenterList = createAction(
  '[Notification center list] next notification center list',
  props<{ filterReadStatus: FilterReadStatus }>(),
);
export const nextNotificationCenterListSuccess = createAction(
  '[Notification Center Service API] next notification center list success',
  props<{ notifications: NotificationDTO[] }>(),
);
/** The first or a next page didn't arrive; asking again asks for the same page. */
export const loadNotificationCenterListFailure = createAction(
  '[Notification Center Service API] load notification center list failure',
);

// What is unread, as the server last counted it
export const { wsUnreadNotification } = WebsocketActions;
export const updateUnreadNotification = createAction(
  '[Notification effect] update unread notification flag',
  props<{ hasUnreadNotification: boolean; unreadNotificationsCount: number; showBellRedDot: boolean }>(),
);
export const updateNotificationCenterBellRedDotSuccess = createAction(
  '[Notification Center Service API] Update Notification Center Bell Red Dot success',
);

// Reading
export const markAllNotificationRead = createAction('[Notification Center list] Mark all notification read');
/**
 * Can be followed at once by another load or next action, when a page was still on its way.
 */
export const markAllNotificationReadSuccess = createAction(
  '[Notification Center Service API] Mark all notification read success',
);
/**
 * Causes no request if the store already has the notification as read.
 */
export const markNotificationAsRead = createAction(
  '[Notification Center item] Mark a notification as read',
  props<{ notificationId: number }>(),
);
export const markNotificationAsReadSuccess = createAction(
  '[Notification Center Service API] Mark a notification as read success',
  props<{ notificationId: number }>(),
);
