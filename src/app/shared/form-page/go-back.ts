import { Location } from '@angular/common';
import { inject } from '@angular/core';
import { Router } from '@angular/router';

/** Goes back to the page before, or to `fallback` when this one was opened by its address. */
export function injectGoBack(): (fallback: string) => void {
  const location = inject(Location);
  const router = inject(Router);
  return fallback => {
    // The router numbers the pages it has shown since the client was opened.
    const state = location.getState() as { navigationId?: number } | null;
    if ((state?.navigationId ?? 1) > 1) {
      location.back();
    } else {
      void router.navigateByUrl(fallback, { replaceUrl: true });
    }
  };
}
