import { Signal, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectCurrentAccount } from '../store';
import { TokenStore } from './token-store';

/**
 * Whether the account that the page was loaded for is still the current one. Not after a lost session, nor once another
 * account was added, which comes first from then on. Call it where `inject()` works.
 */
export function isOwnerHere(): Signal<boolean> {
  const account = inject(Store).selectSignal(selectCurrentAccount);
  const tokens = inject(TokenStore);
  return computed(() => !!account() && tokens.isOwnerHere());
}
