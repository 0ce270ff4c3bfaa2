import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRouteSnapshot, NavigationEnd, NavigationSkipped, Router, UrlTree } from '@angular/router';

/** Travels with the way to a page that may be open already, and is then to load what it shows anew. */
export const ANEW = Symbol('anew');

/** For what tells of news on a page. What is being typed there stays. */
export function openAnew(router: Router, address: string | UrlTree, replaceUrl = false): Promise<boolean> {
  return router.navigateByUrl(address, { onSameUrlNavigation: 'reload', info: ANEW, replaceUrl });
}

export const isOpenedAnew = (router: Router) => router.currentNavigation()?.extras.info === ANEW;

/** It was `openAnew`, not a press on the entry of the open page in a menu. */
export const isToldOfNews = (router: Router) =>
  isOpenedAnew(router) && router.currentNavigation()?.extras.onSameUrlNavigation === 'reload';

/** The page's own address, whatever is open beside it. Empty where there is no page, as in a dialog. */
export const pathOf = ({ pathFromRoot }: ActivatedRouteSnapshot) =>
  pathFromRoot.flatMap(({ url }) => url.map(String)).join('/');

/** For the route of a page that gets its record from a resolver: `runGuardsAndResolvers: whenOpenedAnew`. */
export const whenOpenedAnew = (from: ActivatedRouteSnapshot, to: ActivatedRouteSnapshot): boolean =>
  pathOf(from) !== pathOf(to) || isOpenedAnew(inject(Router));

/** For a page or a part of one that loads by itself. Call it where `inject()` works. */
export function onOpenedAnew(load: () => void): void {
  const router = inject(Router);
  // What this navigation brings to the screen loads without being told.
  const first = router.currentNavigation()?.id;
  router.events.pipe(takeUntilDestroyed()).subscribe(event => {
    const hasArrived = event instanceof NavigationEnd || event instanceof NavigationSkipped;
    if (hasArrived && event.id !== first && isOpenedAnew(router)) {
      load();
    }
  });
}
