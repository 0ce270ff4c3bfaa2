import { inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { MonoTypeOperatorFunction, delayWhen, filter } from 'rxjs';

/**
 * For what leads away from a page by itself: waits while a navigation is under way, so that whoever has chosen where
 * to go gets there. Ask afterwards whether the page is still open. Call it where `inject()` works.
 */
export function afterNavigation<Value>(): MonoTypeOperatorFunction<Value> {
  const { currentNavigation } = inject(Router);
  // The value that comes along may be older than a navigation that has just begun.
  const isOver$ = toObservable(currentNavigation).pipe(filter(() => !currentNavigation()));
  return delayWhen(() => isOver$);
}
