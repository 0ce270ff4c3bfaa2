import { EnvironmentInjector, Injector, runInInjectionContext } from '@angular/core';
import { PRIMARY_OUTLET, Route, Router, Routes } from '@angular/router';

/** What a sign-in does for the page that it will open. Stands in the data of the page's route. */
export interface SignInAhead {
  /** Makes what the page shows first once out of sight, before anybody is signed in. */
  rehearse: (root: EnvironmentInjector) => Promise<void>;
  /** Asks for what the page shows first, before the account with this token becomes the current one. */
  ask: (root: EnvironmentInjector, server: string, token: string) => void;
}

/**
 * Loads the code of the page at an address, and makes nothing of it: no guard runs, nothing is asked. Yields its
 * route.
 */
export function preloadPage(injector: Injector, address: string): Promise<Route | undefined> {
  const run = <Loaded>(load?: () => Loaded) => load && runInInjectionContext(injector, load);

  const preload = async (routes: Routes, segments: string[]): Promise<Route | undefined> => {
    const route = routes.find(one => restBelow(one, segments));
    if (!route) {
      return undefined;
    }
    const below = async () => {
      const children = route.children ?? (await run(route.loadChildren));
      return Array.isArray(children) ? preload(children, restBelow(route, segments) ?? []) : undefined;
    };
    const [page] = await Promise.all([below(), run(route.loadComponent)]);
    return page ?? route;
  };

  const router = injector.get(Router);
  const segments = router.parseUrl(address).root.children[PRIMARY_OUTLET]?.segments ?? [];
  return preload(
    router.config,
    segments.map(({ path }) => path),
  );
}

/** What a route leaves of an address to its children; nothing when it doesn't fit. */
function restBelow(route: Route, segments: string[]): string[] | undefined {
  const parts = route.path ? route.path.split('/') : [];
  const rest = segments.slice(parts.length);
  const takesRest = route.pathMatch !== 'full' && !!(route.children ?? route.loadChildren);
  const fits =
    !route.outlet &&
    parts.every((part, index) => (part.startsWith(':') ? index < segments.length : part === segments[index]));
  return fits && (takesRest || !rest.length) ? rest : undefined;
}
