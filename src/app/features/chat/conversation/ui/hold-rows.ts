import { ChangeDetectorRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { map, of, race, skip, startWith, switchMap, take, timer } from 'rxjs';
import { ChatMessageActions, selectChannelMessagesWithPending, selectCurrentChannelId } from '../../state';
import { reachesBeginning } from '../data/conversation-rows';

/** Up to so many milliseconds, a click seems to be answered at once. */
const LONGEST_HOLD = 100;

/**
 * Leaves the messages of the channel before on the screen for the moment that the next ones usually take to
 * come, so that no empty list flashes in between. Call it in the list's constructor.
 */
export function holdRowsBetweenChannels(): void {
  const view = inject(ChangeDetectorRef);
  const store = inject(Store);
  const stored = store.selectSignal(selectChannelMessagesWithPending);
  const isAtHand = () => stored().length >= APP_CONSTANTS.chatMessagesSize || reachesBeginning(stored());
  const answer$ = inject(Actions).pipe(
    ofType(ChatMessageActions.loadMessagesSuccess, ChatMessageActions.loadMessagesFailure),
  );
  const hold$ = race(answer$, timer(LONGEST_HOLD)).pipe(
    take(1),
    map(() => false),
    startWith(true),
  );

  store
    .select(selectCurrentChannelId)
    .pipe(
      skip(1),
      switchMap(() => (isAtHand() ? of(false) : hold$)),
      takeUntilDestroyed(),
    )
    .subscribe(isHeld => (isHeld ? view.detach() : view.reattach()));
}
