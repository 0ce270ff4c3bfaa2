/*
 * Keeps a dialog open for whichever pending alert is first in the store. When another alert
 * becomes first, or none is left, the subscription to the former dialog ends and its teardown
 * closes it. Reading an alert and withdrawing it thus both work through the store. The dialog and
 * its card are loaded on demand, and a failed load is reported and tried again after a delay.
 */
import { ErrorHandler, Injectable, Type, computed, inject } from '@angular/core';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { PendingAlert, selectFirstPendingAlert, selectIsGuestUser } from '@app/core/store';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { EMPTY, Observable, Subject, defer, distinctUntilChanged, retry, switchMap, tap } from 'rxjs';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import type { PendingAlertDialogData } from './news-pending-alert-dialog.component';
import { LOAD_PENDING_ALERT_CARD } from './pending-alert-card';

/** Shows the alerts that the current user has yet to read, one after another. */
@Injectable({ providedIn: 'root' })
export class EmergencyAlertService {
  private readonly dialogs = inject(DialogService);
  private readonly errors = inject(ErrorHandler);
  private readonly loadCard = inject(LOAD_PENDING_ALERT_CARD, { optional: true });
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private readonly firstAlert = this.store.selectSignal(selectFirstPendingAlert);
  private readonly isGuestUser = this.store.selectSignal(selectIsGuestUser);

  /** Called once, when somebody has signed in. */
  init(): void {
    // Compares ids and not objects: an alert 1 that arrives with a new text leaves its dialog
    // open, while a change from 1 to 2 closes it and opens the next. With no alert left, the
    // switch to `EMPTY` closes the last one.
    this.store
      .select(selectFirstPendingAlert)
      .pipe(
        distinctUntilChanged((before, now) => before?.id === now?.id),
        // An alert must not get lost because its dialog could not be loaded.
        switchMap(alert =>
          alert ? this.showDialog(alert).pipe(retry({ delay: APP_CONSTANTS.reloginTimeoutMs })) : EMPTY,
        ),
      )
      .subscribe();
  }

  /**
   * Fetches the code before an alert needs it and drops the result, as a module that has been
   * imported is not fetched again. A failure goes to the caller, since nothing is retried here.
   */
  async loadAhead(): Promise<void> {
    if (this.loadCard) {
      await this.loadDialog(this.loadCard);
    }
  }

  /** The dialog is open for as long as somebody listens. */
  private showDialog(alert: PendingAlert): Observable<never> {
    const { loadCard } = this;
    // An empty stream completes without an error, so the retry in `init` does not start.
    if (!loadCard) {
      return EMPTY;
    }
    // `defer` calls `loadDialog` anew for each subscription. A promise made once would hand the
    // same failure to every retry.
    return defer(() => this.loadDialog(loadCard)).pipe(
      tap({ error: (error: unknown) => this.errors.handleError(error) }),
      switchMap(
        ({ component, card }) =>
          new Observable<never>(() => {
            const data: PendingAlertDialogData = {
              // The same alert may arrive again with another text.
              alert: computed(() => {
                // Once another alert is first, this falls back to the text it was opened with, so
                // that a closing dialog does not flash the next alert.
                const first = this.firstAlert();
                return first?.id === alert.id ? first : alert;
              }),
              isAuthor: false,
              isGuestUser: this.isGuestUser(),
              card,
            };
            const until = new Subject<void>();
            void this.dialogs.open(component, {
              data,
              until,
              ariaLabel: this.translate.instant('alert_header') as string,
            });
            // The observable never completes by itself, so this runs when `init` moves on to
            // another alert, and tells the dialog to close.
            return () => until.next();
          }),
      ),
    );
  }

  private async loadDialog(loadCard: () => Promise<Type<unknown>>) {
    const [{ NewsPendingAlertDialogComponent: component }, card] = await Promise.all([
      import('./news-pending-alert-dialog.component'),
      loadCard(),
    ]);
    return { component, card };
  }
}
