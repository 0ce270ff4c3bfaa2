/*
 * Frames the notification tabs and turns what the reader does there into store actions and
 * navigation. Marking everything as read can be asked for by a method here or by an event on the
 * bus. It also watches the unread count and, when it rises, shows a notice whose action loads the
 * list of the open tab again.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatButton } from '@angular/material/button';
import { ActivatedRoute, Router, RouterOutlet } from '@angular/router';
import { EventBusService } from '@app/core/events/event-bus.service';
import { injectGoBack } from '@app/shared/forms/form-page/go-back';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { BackButtonComponent } from '@app/shared/layout/back-button.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, map, pairwise, switchMap } from 'rxjs';
import {
  FilterReadStatus,
  NotificationCenterActions,
  selectFilterReadStatus,
  selectIsUnreadKnown,
  selectUnreadNotificationsCount,
} from '../state';
import { ReadStatusSwitchComponent } from '../ui/read-status-switch.component';

/** The frame of the pages at "/notification": what stands above the list, and the offer to load it anew. */
@Component({
  selector: 'trelva-notification-center-container',
  imports: [
    BackButtonComponent,
    MatButton,
    ReadStatusSwitchComponent,
    RouterOutlet,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './notification-center-container.component.html',
  styleUrl: './notification-center-container.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationCenterContainerComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly notices = inject(SnackBarNotificationService);

  protected readonly isLarge = isLargeScreen();
  protected readonly goBack = injectGoBack();
  /** The open tab has asked for its own list. */
  protected readonly filterReadStatus = this.store.selectSignal(selectFilterReadStatus);

  constructor() {
    inject(EventBusService)
      .on('mark_all_as_read')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.markAllNotificationRead());
    // Has to run during construction, because takeUntilDestroyed() without an argument needs an
    // injection context.
    this.offerReload();
  }

  protected markAllNotificationRead(): void {
    this.store.dispatch(NotificationCenterActions.markAllNotificationRead());
  }

  /** All tabs together are one step in the browser's history. */
  protected switchTab(filterReadStatus: FilterReadStatus): void {
    // The route is the frame's own, so "UNREAD" leads to its child "unread" whichever tab is open.
    void this.router.navigate([filterReadStatus.toLowerCase()], { relativeTo: this.route, replaceUrl: true });
  }

  /** What is new is offered, not pushed into what is being read. */
  private offerReload(): void {
    // The first known count only serves for comparison. With 3, 4, 2, 0, 2 the offer is made at 4
    // and at the last 2, as only these are higher than the count before. Waiting until the count
    // is known keeps an earlier placeholder out of the first pair. A newer offer replaces the one
    // being listened to. The filter is read when the action is pressed, so a tab switched in the
    // meantime is the one that reloads.
    this.store
      .select(selectIsUnreadKnown)
      .pipe(
        filter(isKnown => isKnown),
        switchMap(() => this.store.select(selectUnreadNotificationsCount)),
        pairwise(),
        filter(([before, now]) => now > before),
        switchMap(() =>
          this.notices.addSnackBarNotification(
            { message: 'notification_update_text', action: 'newsfeed_updated_action' },
            'action',
          ),
        ),
        filter(({ dismissedByAction }) => dismissedByAction),
        map(() => this.filterReadStatus()),
        takeUntilDestroyed(),
      )
      .subscribe(filterReadStatus =>
        this.store.dispatch(NotificationCenterActions.loadNotificationCenterList({ filterReadStatus })),
      );
  }
}
