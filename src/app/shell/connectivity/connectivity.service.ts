import { Injectable, inject } from '@angular/core';
import { ngAuthenticationService } from '@app/core/session/ng-authentication.service';
import { EventBusService } from '@app/core/events/event-bus.service';
import { selectCurrentUserInfo, selectIsCurrentAccountSocketOnline } from '@app/core/store';
import {
  SnackBarNotificationResult,
  SnackBarNotificationService,
} from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { Store } from '@ngrx/store';
import { Observable, filter } from 'rxjs';

/** Says that the connection is lost, until it is back. What happens to accounts in the background disturbs nobody. */
@Injectable({ providedIn: 'root' })
export class ConnectivityService {
  private readonly authentication = inject(ngAuthenticationService);
  private readonly bus = inject(EventBusService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly store = inject(Store);
  private readonly currentUser = this.store.selectSignal(selectCurrentUserInfo);
  private readonly isOnline = this.store.selectSignal(selectIsCurrentAccountSocketOnline);
  /** Kept after the user has closed it: one loss is told once. */
  private notice?: Observable<SnackBarNotificationResult>;

  /** Called once, when somebody has signed in. */
  init(): void {
    this.bus
      .on('connection-lost')
      .pipe(filter(({ payload }) => !this.notice && this.isCurrent(payload)))
      .subscribe(() => this.showNotice());
    this.store
      .select(selectIsCurrentAccountSocketOnline)
      .pipe(filter(isOnline => isOnline))
      .subscribe(() => this.forgetNotice());
  }

  /** Without an account, the browser has no network at all. */
  private isCurrent(account: { companyId: string; username: string } | undefined): boolean {
    const { userId, companyId, username } = this.currentUser();
    const isMeant = !account || (account.companyId === companyId && account.username === username);
    return userId !== undefined && isMeant;
  }

  private showNotice(): void {
    this.notice = this.notices.addSnackBarNotification(
      { message: 'offline_error_alert', action: 'refresh_now' },
      'action',
      true,
    );
    this.notice.subscribe(({ dismissedByAction }) => {
      if (dismissedByAction) {
        this.notice = undefined;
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
      if (this.notice && !this.isOnline()) {
        this.showNotice();
      }
    }
  }

  private forgetNotice(): void {
    const { notice } = this;
    this.notice = undefined;
    if (notice) {
      this.notices.removeSnackBarNotification(notice);
    }
  }
}
