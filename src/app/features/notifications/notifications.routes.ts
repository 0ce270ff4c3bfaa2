/*
 * Maps the notification paths to pages that are loaded on demand: a frame and, inside it, a tab
 * for all notifications and one for the unread.
 */
import { Routes } from '@angular/router';
import type { MobileHeaderData } from '@app/core/store';

const data = {
  mobileHeader: {
    title: 'notifications',
    allowToBack: true,
    allowToMarkAsRead: true,
  } satisfies MobileHeaderData,
};

/**
 * The child paths must stay the lowercase forms of FilterReadStatus, since the container navigates
 * by them. The redirect needs the full match, or the empty path would also match "unread".
 */
export const notificationsRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'all' },
  {
    path: '',
    loadComponent: () =>
      import('./pages/notification-center-container.component').then(
        m => m.NotificationCenterContainerComponent,
      ),
    children: [
      {
        path: 'all',
        data,
        loadComponent: () =>
          import('./pages/notification-center-all-notifications.component').then(
            m => m.NotificationCenterAllNotificationsComponent,
          ),
      },
      {
        path: 'unread',
        data,
        loadComponent: () =>
          import('./pages/notification-center-unread-notifications.component').then(
            m => m.NotificationCenterUnreadNotificationsComponent,
          ),
      },
    ],
  },
];
