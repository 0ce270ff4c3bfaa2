import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { enterCover, forgetCovers, step } from '@app/core/util/covers';
import { filter } from 'rxjs';

/** Of what closes together, each waits for the one before: browsers take two steps at once for the same. */
let latestStep = Promise.resolve();

/**
 * The entry in the history of what covers the whole window: "back" closes that alone, and however it is closed, it
 * takes its entry away with it. Make it where `inject()` works.
 */
export class HistoryEntry {
  private exists = false;

  /** `close` is told when that happens because another page opens. */
  constructor(private readonly close: (isPageLeft: boolean) => void) {
    const router = inject(Router);
    router.events
      .pipe(
        filter(event => event instanceof NavigationStart),
        // Something may open or close beside the page.
        filter(() => this.exists && !router.currentNavigation()?.extras.skipLocationChange),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        forgetCovers();
        this.leave(true);
      });
  }

  enter(): void {
    this.exists = true;
    enterCover(isPageLeft => this.exists && this.leave(isPageLeft));
  }

  /** What it belongs to doesn't close at this "back". */
  stay(): void {
    this.exists = true;
  }

  /** What it belongs to is closed. */
  remove(): void {
    // The browser's own "back" may have come just before, and be on its way still: a second step would leave the page.
    setTimeout(() => {
      if (this.exists) {
        this.exists = false;
        latestStep = latestStep.then(() => step('back'));
      }
    });
  }

  private leave(isPageLeft: boolean): boolean {
    this.exists = false;
    this.close(isPageLeft);
    return this.exists;
  }
}
