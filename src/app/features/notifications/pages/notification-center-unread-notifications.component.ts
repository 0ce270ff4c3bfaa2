/*
 * Fixes the filter of the shared results component to UNREAD, so that this tab differs from the
 * other in that value alone.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { NotificationCenterResultsComponent } from '../ui/notification-center-results.component';

@Component({
  selector: 'trelva-notification-center-unread-notifications',
  imports: [NotificationCenterResultsComponent],
  template: '<trelva-notification-center-results filterReadStatus="UNREAD" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationCenterUnreadNotificationsComponent {}
