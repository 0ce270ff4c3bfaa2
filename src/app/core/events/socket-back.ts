import { inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter } from 'rxjs';
import { AccountActions, selectCurrentAccount } from '../store';
import { ofCurrentAccount } from './of-current-account';

/** The current account's socket is open again: what came during the break has been missed. */
export function socketBack() {
  const account = inject(Store).selectSignal(selectCurrentAccount);
  return inject(Actions).pipe(
    ofType(AccountActions.setUserSocketOnline),
    ofCurrentAccount(),
    filter(() => !!account()?.isSocketReconnect),
  );
}
