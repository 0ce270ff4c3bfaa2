/*
 * Declares the endpoints that read notifications and change their read state. A single
 * notification is addressed by its id in the path, whereas marking all as read and updating the
 * red dot take no arguments.
 */
import { GET, POST, paging } from '../core/operation';
import { NotificationDTO } from '../model/notification-dto';

const notification = (notificationId: number) => ({ path: { notificationId } });

export const notificationCenterOperations = {
  getNotificationsListUsingGET: GET<NotificationDTO[]>()(
    '/rest/notifications',
    (filter?: 'ALL' | 'UNREAD') => ({ query: { filter } }),
    paging,
  ),
  getNotificationUsingGET: GET<NotificationDTO>()('/rest/notifications/{notificationId}', notification),
  markAllAsReadUsingPOST: POST()('/rest/notifications/mark-all-read'),
  markNotificationAsReadUsingPOST: POST()('/rest/notifications/{notificationId}/mark-as-read', notification),
  updateNotificationCenterStateUsingPOST: POST()('/rest/notifications/update-red-dot-state'),
};
