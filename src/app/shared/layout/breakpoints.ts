import { BreakpointObserver } from '@angular/cdk/layout';
import { Injectable, Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';

/** The two layouts: phones and narrow windows, and everything from 1194 px on. The style sheets use the same limit. */
export const BREAKPOINTS = { sm: '(max-width: 1193px)', lg: '(min-width: 1194px)' } as const;

/** One look at the window for all: a page holds hundreds of controls that follow it. */
@Injectable({ providedIn: 'root' })
class ScreenSize {
  readonly isLarge = toSignal(
    inject(BreakpointObserver)
      .observe(BREAKPOINTS.lg)
      .pipe(map(({ matches }) => matches)),
    { requireSync: true },
  );
}

/** Whether the window has the large layout now; to be called while a component or service is created. */
export function isLargeScreen(): Signal<boolean> {
  return inject(ScreenSize).isLarge;
}
