/*
 * Turns websocket events about alerts into the events that the reducer handles. The account filter
 * has to come before the mapping, because the mapped events no longer say whose alert it was.
 */
import { Injectable, inject } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { map } from 'rxjs';
import { ofCurrentAccount } from '../../events/of-current-account';
import * as EmergencyAlertActions from './emergency-alert.actions';

/** Only the current account's alerts wait for the user. */
@Injectable()
export class EmergencyAlertEffects {
  private readonly actions$ = inject(Actions);

  readonly wsAddPendingAlert$ = createEffect(() =>
    this.actions$.pipe(
      ofType(EmergencyAlertActions.wsAddPendingAlert),
      ofCurrentAccount(),
      map(({ alert }) => EmergencyAlertActions.addPendingAlert({ alert })),
    ),
  );

  /**
   * The websocket event calls it `alertId`; the reducer removes by `id`.
   */
  readonly wsRemovePendingAlert$ = createEffect(() =>
    this.actions$.pipe(
      ofType(EmergencyAlertActions.wsRemovePendingAlert),
      ofCurrentAccount(),
      map(({ alertId }) => EmergencyAlertActions.removePendingAlert({ id: alertId })),
    ),
  );
}
