import { Injectable, computed, inject } from '@angular/core';
import { Router } from '@angular/router';

/** The drawer beside the page: it is open while a route stands in the outlet "header-side". */
@Injectable({ providedIn: 'root' })
export class HeaderSide {
  readonly #router = inject(Router);

  readonly isOpen = computed(
    () => !!this.#router.lastSuccessfulNavigation()?.finalUrl?.root.children['header-side'],
  );

  toggle(route: string): void {
    this.#open(this.isOpen() ? null : [route]);
  }

  close(): void {
    this.#open(null);
  }

  #open(route: string[] | null): void {
    // The page stays as it is, and the one in the address bar.
    void this.#router.navigate([{ outlets: { 'header-side': route } }], {
      queryParamsHandling: 'preserve',
      skipLocationChange: true,
    });
  }
}
