/*
 * Fixes the filter of the shared results component to ALL, so that this tab differs from the
 * unread one in that value alone.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { NotificationCenterResultsComponent } from '../ui/notification-center-results.component';

@Component({
  selector: 'trelva-notification-center-all-notifications',
  imports: [NotificationCenterResultsComponent],
  template: '<trelva-notification-center-results filterReadStatus="ALL" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationCenterAllNotificationsComponent {}
