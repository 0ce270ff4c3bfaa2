import { inject } from '@angular/core';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { BehaviorSubject, Observable, finalize, first } from 'rxjs';

/**
 * Sends the order of a list each time a row is moved: one request at a time, so that the last order is the
 * one that stays. When that one fails, a notice offers to load the list again.
 */
export class OrderSender {
  private readonly notices = inject(SnackBarNotificationService);
  private readonly isSending = new BehaviorSubject(false);
  private waiting?: Observable<unknown>;

  /** A list that is loaded before this has answered may come in an earlier order. */
  readonly sent$ = this.isSending.pipe(first(isSending => !isSending));

  constructor(private readonly reload: () => void) {}

  send(request: Observable<unknown>): void {
    this.waiting = request;
    if (!this.isSending.value) {
      this.sendWaiting();
    }
  }

  private sendWaiting(): void {
    const request = this.waiting;
    this.waiting = undefined;
    this.isSending.next(!!request);
    request
      ?.pipe(finalize(() => this.sendWaiting()))
      .subscribe({ error: () => this.waiting ?? this.offerReload() });
  }

  private offerReload(): void {
    this.notices
      .addSnackBarNotification({ message: 'update_order_error', action: 'refresh_now' }, 'action')
      .subscribe(({ dismissedByAction }) => dismissedByAction && this.reload());
  }
}
