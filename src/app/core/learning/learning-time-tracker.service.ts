import { DOCUMENT, Injectable, Injector, inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { selectIsLearningTimeTrackerEnabled } from '@app/core/store';
import { Store } from '@ngrx/store';
import {
  EMPTY,
  Observable,
  Subscription,
  catchError,
  concat,
  filter,
  fromEvent,
  merge,
  repeat,
  switchMap,
  take,
  timer,
} from 'rxjs';

const PAUSE = 900_000;
const ACTIVITY = ['touchstart', 'touchend', 'touchmove', 'keydown', 'keyup', 'mousemove', 'click'];

/** Tells the server, at most once in a quarter of an hour, that the user is learning. */
@Injectable({ providedIn: 'root' })
export class LearningTimeTrackerService {
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);

  private readonly visits = this.router.events.pipe(filter(event => event instanceof NavigationEnd));
  private tracking?: Subscription;

  init(): void {
    this.tracking ??= this.store
      .select(selectIsLearningTimeTrackerEnabled)
      .pipe(switchMap(isEnabled => (isEnabled ? this.track() : EMPTY)))
      .subscribe();
    // That page reloads the client for another account. It comes with the first download and this doesn't.
    this.tracking.add(
      this.visits
        .pipe(filter(({ url }) => url.startsWith('/auth/refresh')))
        .subscribe(() => this.unsubscribe()),
    );
  }

  unsubscribe(): void {
    this.tracking?.unsubscribe();
  }

  isTrackable(url: string | undefined): boolean {
    return /\/(game|coaching|learn)/.test(url ?? '');
  }

  /** The first stamp takes a visit; after a pause any sign of life will do. */
  private track(): Observable<unknown> {
    const activity = ACTIVITY.map(type => fromEvent(this.document, type, { passive: true }));
    return concat(this.stampAt(this.visits), this.stampAt(merge(this.visits, ...activity)).pipe(repeat()));
  }

  /** Sends one stamp at the first of these events on a tracked page, and ends after the pause. */
  private stampAt(events: Observable<unknown>): Observable<unknown> {
    const stamp = events.pipe(
      filter(() => this.isTrackable(this.router.url)),
      take(1),
      switchMap(() => import('./send-time-stamp')),
      switchMap(({ sendTimeStamp }) => sendTimeStamp(this.injector)),
      // Nobody waits for it, and the next one may get through.
      catchError(() => EMPTY),
    );
    return concat(stamp, timer(PAUSE));
  }
}
