import { Location } from '@angular/common';
import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { step } from '@app/core/util/covers';

/** Goes back to the page before, or to `fallback` when this one was opened by its address. */
export function injectGoBack(): (fallback: string) => void {
  const location = inject(Location);
  const router = inject(Router);
  return fallback => {
    // The router numbers the entries that it adds to the history. Signing in on the way takes none.
    const state = location.getState() as { ɵrouterPageId?: number } | null;
    if (state?.ɵrouterPageId) {
      void step('back', location);
    } else {
      void router.navigateByUrl(fallback, { replaceUrl: true });
    }
  };
}

/** The address from which this page was opened. After a reload it is unknown, although "back" still leads there. */
export function addressBefore(): string | undefined {
  const navigation = inject(Router).currentNavigation();
  // What takes the place of the page before, as after signing in, doesn't lead back to it.
  return navigation?.extras.replaceUrl ? undefined : navigation?.previousNavigation?.finalUrl?.toString();
}
