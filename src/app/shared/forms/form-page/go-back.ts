import { Location } from '@angular/common';
import { inject } from '@angular/core';
import { Router } from '@angular/router';

/** Goes back to the page before, or to `fallback` when this one was opened by its address. */
export function injectGoBack(): (fallback: string) => void {
  const location = inject(Location);
  const router = inject(Router);
  return fallback => {
    // The router numbers the entries that it adds to the history. Signing in on the way takes none.
    const state = location.getState() as { ɵrouterPageId?: number } | null;
    if (state?.ɵrouterPageId) {
      location.back();
    } else {
      void router.navigateByUrl(fallback, { replaceUrl: true });
    }
  };
}
