import { Injectable, inject, untracked } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { ActivatedRoute, PRIMARY_OUTLET, Router } from '@angular/router';
import {
  BehaviorSubject,
  Observable,
  Subject,
  combineLatest,
  defer,
  distinctUntilChanged,
  filter,
  finalize,
  map,
  of,
  switchMap,
  take,
  takeUntil,
  timer,
} from 'rxjs';

/** How long a click may seem lost. */
const SHOWN_AFTER_MS = 300;

interface Work {
  /** How many run that show nothing of their own. */
  action: number;
  /** How many run that their form shows. */
  save: number;
  /** How many answers are to replace what is on screen until then. */
  load: number;
  /** The navigation that waits for an answer of the user. */
  asking?: number;
}

/** What the user has started and waits for. The shell has one sign for all of it, so that no page needs its own. */
@Injectable({ providedIn: 'root' })
export class PendingWork {
  private readonly router = inject(Router);
  private readonly navigation = this.router.currentNavigation;
  private readonly abandoned = new Subject<ActivatedRoute>();
  private readonly work = new BehaviorSubject<Work>({ action: 0, save: 0, load: 0 });

  /** Yields true once something runs for so long that it needs a sign. */
  readonly isNoticeable = combineLatest([this.work, toObservable(this.navigation)]).pipe(
    map(
      ([{ action, load, asking }, navigation]) =>
        action + load > 0 || (!!navigation && navigation.id !== asking),
    ),
    distinctUntilChanged(),
    switchMap(isRunning => (isRunning ? timer(SHOWN_AFTER_MS).pipe(map(() => true)) : of(false))),
  );

  track<Answer>(kind: 'action' | 'save' | 'load', request: Observable<Answer>): Observable<Answer> {
    const count = (change: number) => this.change({ [kind]: this.work.value[kind] + change });
    return defer(() => {
      const page = pageIn(this.router.routerState.root);
      const isAbandoned = this.abandoned.pipe(filter(left => kind === 'save' && left === page));
      count(1);
      return request.pipe(
        takeUntil(isAbandoned),
        finalize(() => count(-1)),
      );
    });
  }

  /** Whoever leaves a page that still saves was told that this is lost: what wasn't sent yet is not to follow. */
  abandonSaves(): void {
    this.abandoned.next(pageIn(this.router.routerState.root));
  }

  /** A question that comes up on the way to another page: that one then waits for the user. */
  ask<Answer>(answer: Observable<Answer>): Observable<Answer> {
    this.change({ asking: untracked(this.navigation)?.id });
    return answer.pipe(finalize(() => this.change({ asking: undefined })));
  }

  /** Yields once nothing is under way that was sent to the server. */
  ended(): Observable<unknown> {
    return this.work.pipe(
      filter(({ action, save }) => !action && !save),
      take(1),
    );
  }

  private change(work: Partial<Work>): void {
    this.work.next({ ...this.work.value, ...work });
  }
}

/** The page itself: what opens and closes beside it, such as the contacts, leaves its route as it is. */
function pageIn(route: ActivatedRoute): ActivatedRoute {
  const child = route.children.find(({ outlet }) => outlet === PRIMARY_OUTLET);
  return child ? pageIn(child) : route;
}
