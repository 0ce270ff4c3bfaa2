import { DestroyRef, inject } from '@angular/core';
import { NavigationBehaviorOptions, Router } from '@angular/router';

/**
 * Leads from a page to the one that follows an action, unless the user has left while the server answered, or is on
 * the way to another page. Answers whether the page is still open afterwards.
 */
export function injectMoveOn(): (address: string, options?: NavigationBehaviorOptions) => Promise<boolean> {
  const router = inject(Router);
  const page = inject(DestroyRef);
  return async (address, options) => {
    if (!page.destroyed && !router.currentNavigation()) {
      await router.navigateByUrl(address, options);
    }
    return !page.destroyed;
  };
}
