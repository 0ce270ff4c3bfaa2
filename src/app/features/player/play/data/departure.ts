import { Injectable, inject } from '@angular/core';
import {
  Event,
  NavigationCancel,
  NavigationCancellationCode,
  NavigationEnd,
  NavigationError,
  NavigationSkipped,
  Router,
  RouterStateSnapshot,
} from '@angular/router';
import { filter, take } from 'rxjs';

/** The client is about to begin anew, signed out or as somebody else: nothing holds that back. */
export const isReload = (next: RouterStateSnapshot) => next.url.startsWith('/auth/refresh');

const GOES_ON = [NavigationCancellationCode.Redirect, NavigationCancellationCode.SupersededByNewNavigation];

const hasSettled = (event: Event) =>
  event instanceof NavigationCancel
    ? !GOES_ON.some(code => code === event.code)
    : event instanceof NavigationEnd ||
      event instanceof NavigationError ||
      event instanceof NavigationSkipped;

/**
 * Leaving a page can take several navigations: a second click starts another, and so does a target that can't
 * be loaded. The learner is asked once for all of them, and the server is told once.
 */
@Injectable({ providedIn: 'root' })
export class Departure {
  private readonly router = inject(Router);
  private decision?: Promise<boolean>;

  decide(mayLeave: () => Promise<boolean>): Promise<boolean> {
    if (!this.decision) {
      this.decision = mayLeave();
      this.router.events.pipe(filter(hasSettled), take(1)).subscribe(() => (this.decision = undefined));
    }
    return this.decision;
  }
}
