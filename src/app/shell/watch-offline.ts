import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { EventBusService } from '@app/core/events/event-bus.service';
import { distinctUntilChanged, fromEvent, map, merge, switchMap, timer, EMPTY } from 'rxjs';

/** Announces a lost connection once the browser has been offline for a while: short gaps need no notice. */
export function watchOffline(): void {
  const events = inject(EventBusService);
  merge(fromEvent(window, 'online'), fromEvent(window, 'offline'))
    .pipe(
      map(({ type }) => type === 'online'),
      distinctUntilChanged(),
      switchMap(isOnline => (isOnline ? EMPTY : timer(APP_CONSTANTS.offlineDelay))),
      takeUntilDestroyed(),
    )
    .subscribe(() => events.emit({ type: 'connection-lost' }));
}
