import { Injectable, inject } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { filter, map } from 'rxjs';
import { UserService } from '../../session/user/user.service';
import * as EmergencyAlertActions from './emergency-alert.actions';

/** Only the current account's alerts wait for the user. */
@Injectable()
export class EmergencyAlertEffects {
  private readonly actions$ = inject(Actions);
  private readonly users = inject(UserService);

  readonly wsAddPendingAlert$ = createEffect(() =>
    this.actions$.pipe(
      ofType(EmergencyAlertActions.wsAddPendingAlert),
      filter(account => this.users.isCurrentUser(account)),
      map(({ alert }) => EmergencyAlertActions.addPendingAlert({ alert })),
    ),
  );

  readonly wsRemovePendingAlert$ = createEffect(() =>
    this.actions$.pipe(
      ofType(EmergencyAlertActions.wsRemovePendingAlert),
      filter(account => this.users.isCurrentUser(account)),
      map(({ alertId }) => EmergencyAlertActions.removePendingAlert({ id: alertId })),
    ),
  );
}
