import { BreakpointObserver } from '@angular/cdk/layout';
import { Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';

/** The two layouts: phones and narrow windows, and everything from 1194 px on. The style sheets use the same limit. */
export const BREAKPOINTS = { sm: '(max-width: 1193px)', lg: '(min-width: 1194px)' } as const;

/** Whether the window has the large layout now; to be called while a component or service is created. */
export function isLargeScreen(): Signal<boolean> {
  const changes = inject(BreakpointObserver).observe(BREAKPOINTS.lg);
  return toSignal(changes.pipe(map(({ matches }) => matches)), { requireSync: true });
}
