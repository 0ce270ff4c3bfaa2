/*
 * Holds the state of the menu that opens from the bell: the chosen filter, the notifications from
 * the store and the action that marks them all as read. It loads nothing itself; that is the task
 * of the results component it imports.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { RouterLink } from '@angular/router';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { FilterReadStatus, NotificationCenterActions, selectNotificationCenterNotifications } from '../state';
import { NotificationCenterResultsComponent } from './notification-center-results.component';
import { ReadStatusSwitchComponent } from './read-status-switch.component';

/** What opens from the bell: the first page of the notifications. */
@Component({
  selector: 'trelva-notification-center-menu',
  imports: [
    MatButton,
    NotificationCenterResultsComponent,
    ReadStatusSwitchComponent,
    RouterLink,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './notification-center-menu.component.html',
  styleUrl: './notification-center-menu.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationCenterMenuComponent extends BaseDialog {
  private readonly store = inject(Store);

  /**
   * Kept here and not in the store, so each newly opened menu starts with all notifications.
   */
  protected readonly filterReadStatus = signal<FilterReadStatus>('ALL');
  protected readonly notifications = this.store.selectSignal(selectNotificationCenterNotifications);

  /**
   * Takes no ids and no filter. On success the reducer marks those that are listed at that time.
   */
  protected markAllNotificationRead(): void {
    this.store.dispatch(NotificationCenterActions.markAllNotificationRead());
  }
}
