/*
 * Sends what is done with an emergency alert to the server and tells the store once that has
 * worked. Both methods go through the row-action service under a name made of the action and the
 * alert's id, and dispatch only when that run emits.
 */
import { Injectable, inject } from '@angular/core';
import { EmergencyAlertsApiService } from '@app/api/emergency-alerts/emergency-alerts-api.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { Store } from '@ngrx/store';
import { Observable, tap } from 'rxjs';
import { NewsActions } from '../state';

/** What readers and authors do with an emergency alert. */
@Injectable({ providedIn: 'root' })
export class NewsAlertService {
  private readonly api = inject(EmergencyAlertsApiService);
  private readonly store = inject(Store);
  private readonly rowActions = inject(RowActionService);

  resolve(alertId: number): void {
    this.rowActions
      .run({ once: `resolve alert ${alertId}`, request: () => this.api.resolveAlertUsingPOST(alertId) })
      .subscribe(() => this.store.dispatch(NewsActions.alertResolved({ alertId })));
  }

  /** `readCount` is the number of readers before this one. */
  markAsRead(id: number, readCount: number): Observable<unknown> {
    // The dispatch is part of the returned stream, so the store learns of the reading only if the
    // caller subscribes. With a `readCount` of 4 the store is given 5.
    return this.rowActions
      .run({ once: `read alert ${id}`, request: () => this.api.markReadUsingPOST(id) })
      .pipe(
        tap(() => this.store.dispatch(NewsActions.updateAlertReadStatus({ id, readCount: readCount + 1 }))),
      );
  }
}
