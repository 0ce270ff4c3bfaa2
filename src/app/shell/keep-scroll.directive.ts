import { Directive, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { RowHeights, RowPlace } from '@app/shared/lists/windowed-list/row-heights';
import { visitReturnedTo } from '@app/core/learning/learners-route-history.service';

interface Position {
  top: number;
  /** In a long list. */
  row?: RowPlace;
}

/** How long a page that is opened again may take to grow back to its old height. */
const GROWING_TIME_MS = 5000;

/**
 * Scrolls the area in which the router opens pages: a new page begins at its top, a page to which the user
 * returns stands where they left it.
 */
@Directive({ selector: '[trelvaKeepScroll]' })
export class KeepScrollDirective {
  readonly #area = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #router = inject(Router);
  /** Where each page of the browser history stood, by the navigation that opened it. */
  readonly #positions = new Map<number, Position>();
  readonly #rows = inject(RowHeights);
  #current?: { id: number; page: string };
  #returnsTo?: Position;
  #growing?: AbortController;

  constructor() {
    this.#router.events.pipe(takeUntilDestroyed()).subscribe(event => {
      if (event instanceof NavigationStart) {
        this.#leavePage(event);
      } else if (event instanceof NavigationEnd) {
        this.#enterPage(event);
      }
    });
  }

  #leavePage({ restoredState }: NavigationStart): void {
    if (this.#current) {
      const top = this.#area.scrollTop;
      this.#positions.set(this.#current.id, { top, row: top ? this.#rows.findPlace?.() : undefined });
    }
    const visit = visitReturnedTo(this.#router.currentNavigation(), restoredState);
    this.#returnsTo = visit === undefined ? undefined : this.#positions.get(visit);
  }

  #enterPage({ id, urlAfterRedirects }: NavigationEnd): void {
    if (this.#router.currentNavigation()?.extras.skipLocationChange) {
      return; // Something opened beside the page.
    }
    // A filter or another parameter in the address doesn't make another page.
    const page = urlAfterRedirects.split(/[?#]/, 1).join();
    const isNewPage = !!this.#current && page !== this.#current.page;
    this.#current = { id, page };
    if (this.#returnsTo !== undefined) {
      this.#scrollTo(this.#returnsTo);
    } else if (isNewPage) {
      this.#scrollTo({ top: 0 });
    }
  }

  /**
   * A page that still loads its content isn't high enough yet: it is scrolled again while it grows. A long list then
   * finds the very row.
   */
  #scrollTo({ top, row }: Position): void {
    this.#growing?.abort();
    this.#area.scrollTop = top;
    const page = this.#area.lastElementChild;
    if ((this.#area.scrollTop >= top && !row) || !page) {
      return;
    }
    const growing = (this.#growing = new AbortController());
    const observer = new ResizeObserver(() => {
      this.#area.scrollTop = top;
      if (this.#area.scrollTop >= top) {
        observer.disconnect();
      }
    });
    observer.observe(page);
    this.#rows.returnsTo = row && {
      ...row,
      scrollBy: distance => {
        observer.disconnect();
        this.#area.scrollTop += distance;
      },
    };
    const timeout = setTimeout(() => growing.abort(), GROWING_TIME_MS);
    growing.signal.addEventListener('abort', () => {
      clearTimeout(timeout);
      observer.disconnect();
      this.#rows.returnsTo = undefined;
    });
    // Whoever scrolls or types meanwhile has chosen another place.
    for (const input of ['wheel', 'touchmove', 'pointerdown', 'keydown']) {
      window.addEventListener(input, () => growing.abort(), { passive: true, signal: growing.signal });
    }
  }
}
