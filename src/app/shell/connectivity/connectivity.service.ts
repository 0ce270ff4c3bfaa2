import { Injectable, inject } from '@angular/core';
import { ngAuthenticationService } from '@app/core/session/ng-authentication.service';
import { EventBusService } from '@app/core/events/event-bus.service';
import { selectAreAllSocketsOnline, selectCurrentUserId } from '@app/core/store';
import {
  SnackBarNotificationResult,
  SnackBarNotificationService,
} from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { Store } from '@ngrx/store';
import { Observable, filter } from 'rxjs';

/** Says that the connection is lost, until every account is back. */
@Injectable({ providedIn: 'root' })
export class ConnectivityService {
  private readonly authentication = inject(ngAuthenticationService);
  private readonly bus = inject(EventBusService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly store = inject(Store);
  private readonly currentUserId = this.store.selectSignal(selectCurrentUserId);
  private readonly areAllOnline = this.store.selectSignal(selectAreAllSocketsOnline);
  private notice?: Observable<SnackBarNotificationResult>;

  /** Called once, when somebody has signed in. */
  init(): void {
    this.bus
      .on('connection-lost')
      .pipe(filter(() => this.currentUserId() !== undefined))
      .subscribe(() => this.showNotice());
    this.store
      .select(selectAreAllSocketsOnline)
      .pipe(filter(areOnline => areOnline))
      .subscribe(() => this.notice && this.notices.removeSnackBarNotification(this.notice));
  }

  private showNotice(): void {
    this.notice = this.notices.addSnackBarNotification(
      { message: 'offline_error_alert', action: 'refresh_now' },
      'action',
      true,
    );
    this.notice.subscribe(({ dismissedByAction }) => {
      if (dismissedByAction) {
        // Still offline: the notice comes back by itself.
        this.authentication.relogin(true).catch((error: unknown) => console.warn(error));
      } else {
        void this.comeBack();
      }
    });
  }

  /** After another notice has taken the place, and unless the user has closed this one. */
  private async comeBack(): Promise<void> {
    await Promise.resolve();
    if (!this.notices.isFree) {
      await this.notices.whenFree();
      if (!this.areAllOnline()) {
        this.showNotice();
      }
    }
  }
}
