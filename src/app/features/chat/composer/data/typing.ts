import { DestroyRef, Signal, effect, inject, untracked } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { ChatSocketService } from '@app/core/chat/chat-socket.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import {
  debounceTime,
  delay,
  distinctUntilChanged,
  groupBy,
  map,
  merge,
  mergeMap,
  of,
  scan,
  skip,
  startWith,
  switchMap,
} from 'rxjs';

/** Milliseconds after the last pause in typing until the others hear that it has stopped. */
const TYPING_LASTS = 5000;

/** Tells the others in the open channel while the user is typing. Call it where `inject()` works. */
export function announceTyping(text: FormControl<string>, channelId: Signal<number>): void {
  const socket = inject(ChatSocketService);
  let open: number | undefined;
  let isTyping = false;

  const tell = (starts: boolean) => {
    isTyping = starts;
    if (open !== undefined) {
      socket[starts ? 'sendStartTyping' : 'sendStopTyping'](open);
    }
  };

  effect(() => {
    const next = channelId();
    untracked(() => tell(false));
    open = next;
  });
  text.valueChanges
    .pipe(
      // Enabling the field counts as a change, but nobody has typed then.
      startWith(text.value),
      distinctUntilChanged(),
      skip(1),
      debounceTime(APP_CONSTANTS.debounceInMs),
      switchMap(value => (value ? merge(of(true), of(false).pipe(delay(TYPING_LASTS))) : of(false))),
      takeUntilDestroyed(),
    )
    .subscribe(tell);
  inject(DestroyRef).onDestroy(() => isTyping && tell(false));
}

/** The names of those who are typing in the open channel, in the order in which they began. */
export function typingUsers(channelId: Signal<number>): Signal<string[]> {
  const socket = inject(ChatSocketService);
  const namesIn = (id: number) =>
    socket.incomingUserTypingEventsForChannelId(id).pipe(
      groupBy(({ userId }) => userId),
      // Somebody who loses the connection never says that the typing has stopped.
      mergeMap(marks =>
        marks.pipe(
          switchMap(mark => merge(of(mark), of({ ...mark, isTyping: false }).pipe(delay(2 * TYPING_LASTS)))),
        ),
      ),
      scan((names, { userId, screenName, isTyping }) => {
        if (isTyping) {
          return names.set(userId, screenName ?? '');
        }
        names.delete(userId);
        return names;
      }, new Map<number, string>()),
      map(names => [...names.values()]),
      startWith([]),
    );
  return toSignal(toObservable(channelId).pipe(switchMap(namesIn)), { initialValue: [] });
}
