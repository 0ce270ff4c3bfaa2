/*
 * Opens the websocket of a background account once that account has connected, with the endpoint,
 * token and user that the action brings.
 */
import { Injectable, inject } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { tap } from 'rxjs';
import { WebsocketService, socketKey } from '../../websocket/websocket.service';
import * as AccountActions from './account.actions';

@Injectable()
export class AccountsEffects {
  private readonly actions$ = inject(Actions);
  private readonly websocket = inject(WebsocketService);

  /**
   * The stream still emits the incoming action, so dispatching its output would trigger this
   * effect again without end.
   */
  readonly connectWebsocket$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AccountActions.connectBackgroundAccountSuccess),
        tap(({ account: { companyId, username, token }, endpoint, user }) =>
          this.websocket.connect(socketKey(companyId, username), endpoint, token, user),
        ),
      ),
    { dispatch: false },
  );
}
