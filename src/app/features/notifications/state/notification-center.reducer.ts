import { notTaken } from '@app/core/store/not-taken';
import { NotificationDTO } from '@app/api/model/notification-dto';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { EntityState, createEntityAdapter } from '@ngrx/entity';
import { createReducer, on } from '@ngrx/store';
import * as NotificationCenterActions from './notification-center.actions';

export interface NotificationCenterState {
  /** All that was received; the list shows those of `currentNotificationIds`, in the server's order. */
  notifications: EntityState<NotificationDTO>;
  currentNotificationIds: number[];
  filterReadStatus: NotificationCenterActions.FilterReadStatus;
  /** The next page to ask for. */
  page: number;
  hasMore: boolean;
  isLoading: boolean;
  /** The last page asked for didn't arrive. */
  hasFailed: boolean;
  hasUnreadNotification: boolean;
  unreadNotificationsCount: number;
  /** The server has told what is unread; before, the number above says nothing. */
  isUnreadKnown: boolean;
  /** Something came in since the user last looked. */
  showBellRedDot: boolean;
}

const notificationsAdapter = createEntityAdapter<NotificationDTO>({
  selectId: notification => notification.notificationId,
});

const initialState: NotificationCenterState = {
  notifications: notificationsAdapter.getInitialState(),
  currentNotificationIds: [],
  filterReadStatus: 'ALL',
  page: 0,
  hasMore: true,
  isLoading: false,
  hasFailed: false,
  hasUnreadNotification: false,
  unreadNotificationsCount: 0,
  isUnreadKnown: false,
  showBellRedDot: false,
};

const { pageSize } = APP_CONSTANTS;

function markRead(state: NotificationCenterState, ids: number[]): NotificationCenterState {
  const notifications = notificationsAdapter.updateMany(
    ids.map(id => ({ id, changes: { read: true } })),
    state.notifications,
  );
  if (state.filterReadStatus === 'ALL') {
    return { ...state, notifications };
  }
  // On the server the other unread ones have moved up, some of them into a page that is loaded already.
  const unread = state.currentNotificationIds.filter(id => !notifications.entities[id]?.read);
  return { ...state, notifications, page: Math.min(state.page, Math.floor(unread.length / pageSize)) };
}

export const notificationCenterReducer = createReducer(
  initialState,
  on(NotificationCenterActions.resetNotificationCenterState, () => initialState),
  on(
    NotificationCenterActions.loadNotificationCenterList,
    (state, { filterReadStatus }): NotificationCenterState => ({
      ...state,
      filterReadStatus,
      currentNotificationIds: [],
      page: 0,
      hasMore: true,
      isLoading: true,
      hasFailed: false,
    }),
  ),
  on(NotificationCenterActions.nextNotificationCenterList, (state): NotificationCenterState => ({
    ...state,
    isLoading: true,
    hasFailed: false,
  })),
  on(
    NotificationCenterActions.loadNotificationCenterListSuccess,
    NotificationCenterActions.nextNotificationCenterListSuccess,
    (state, { notifications }): NotificationCenterState => ({
      ...state,
      notifications: notificationsAdapter.upsertMany(notifications, state.notifications),
      // New ones push those that are shown already into the next page.
      currentNotificationIds: [
        ...new Set([...state.currentNotificationIds, ...notifications.map(one => one.notificationId)]),
      ],
      page: state.page + 1,
      // Full pages only; the last one may be empty.
      hasMore: !!notifications.length && notifications.length % pageSize === 0,
      isLoading: false,
    }),
  ),
  on(
    NotificationCenterActions.loadNotificationCenterListFailure,
    ...notTaken(NotificationCenterActions.nextNotificationCenterListSuccess),
    (state): NotificationCenterState => ({
      ...state,
      isLoading: false,
      hasFailed: true,
    }),
  ),
  on(
    NotificationCenterActions.updateUnreadNotification,
    (state, { type: _, ...unread }): NotificationCenterState => ({
      ...state,
      ...unread,
      isUnreadKnown: true,
    }),
  ),
  on(NotificationCenterActions.markAllNotificationReadSuccess, state =>
    markRead(state, state.currentNotificationIds),
  ),
  on(NotificationCenterActions.markNotificationAsReadSuccess, (state, { notificationId }) =>
    markRead(state, [notificationId]),
  ),
);
