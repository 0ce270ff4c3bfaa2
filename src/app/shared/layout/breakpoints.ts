import { Injectable, Signal, inject, signal } from '@angular/core';

/** The two layouts: phones and narrow windows, and everything from 1194 px on. The style sheets use the same limit. */
export const BREAKPOINTS = { sm: '(max-width: 1193px)', lg: '(min-width: 1194px)' } as const;

/** One look at the window for all: a page holds hundreds of controls that follow it. */
@Injectable({ providedIn: 'root' })
export class ScreenSize {
  readonly isLarge = signal(false);

  constructor() {
    const large = matchMedia(BREAKPOINTS.lg);
    this.isLarge.set(large.matches);
    large.addEventListener('change', ({ matches }) => this.isLarge.set(matches));
  }
}

/** Whether the window has the large layout now; to be called while a component or service is created. */
export function isLargeScreen(): Signal<boolean> {
  return inject(ScreenSize).isLarge;
}
