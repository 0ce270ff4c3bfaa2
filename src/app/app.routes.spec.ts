/*
 * Compares the application's routes with the addresses that the end-to-end journey visits. The
 * routes are loaded and copied into an outline in which each page is an empty component with a
 * number; the router then walks the addresses and the numbers it meets are collected. A number
 * never met is a page missing from the journey.
 */
import { EnvironmentInjector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRouteSnapshot, Router, Routes } from '@angular/router';
import { LateProviders } from '@app/core/start/late-providers';
import { DEVELOPMENT_ROUTES } from '@environment';
import { EmptyPage } from '@testing/client';
import { PAGES, PLAIN_PAGE, ROLES, SIGN_IN_PAGES, fillIn } from '../../e2e/every-page/pages';
import { ROOT_ROUTES } from './app.routes';

/** All routes as they match, without what they load, guard and show. Pages are named by their whole path. */
async function outline(routes: Routes, pages: string[], above = ''): Promise<Routes> {
  const outlined: Routes = [];
  for (const route of routes) {
    const { path, pathMatch, matcher, outlet, redirectTo, loadChildren } = route;
    // Below `/admin`, the path `edit` becomes `/admin/edit`, while an empty path keeps `/admin`.
    const name = path ? `${above}/${path}` : above;
    const injector = TestBed.inject(EnvironmentInjector);
    // The areas call `inject()` while loading, which throws outside an injection context.
    const below = route.children ?? (loadChildren && (await runInInjectionContext(injector, loadChildren)));
    const children = below && (await outline(below as Routes, pages, name));
    const isPage = !!(route.component ?? route.loadComponent);
    // `push` returns the new length, so one less is the index of the name just added: 0 for the
    // first page.
    const page = isPage && { component: EmptyPage, data: { page: pages.push(name) - 1 } };
    outlined.push({ path, pathMatch, matcher, outlet, redirectTo, children, ...page });
  }
  return outlined;
}

/**
 * Routes without a page yield undefined, which equals no index.
 */
const pagesOn = (route: ActivatedRouteSnapshot): unknown[] => [
  route.routeConfig?.data?.['page'],
  ...route.children.flatMap(pagesOn),
];

it('has no page that the journey through every page leaves out, and none is walked that is gone', async () => {
  TestBed.configureTestingModule({ providers: [{ provide: LateProviders, useValue: { add: vi.fn() } }] });
  const pages: string[] = [];
  const router = TestBed.inject(Router);
  // The catch-all would redirect a dead address instead of letting it fail.
  const routes = ROOT_ROUTES.filter(route => route.path !== '**' && !DEVELOPMENT_ROUTES.includes(route));
  router.resetConfig(await outline(routes, pages));

  const own: Record<string, unknown> = { ...ROLES.administrator, session: 1 };
  const walked = new Set<unknown>();
  for (const { address } of [{ address: PLAIN_PAGE }, ...PAGES, ...SIGN_IN_PAGES]) {
    // An address that leads nowhere fails here.
    await router.navigateByUrl(fillIn(address, own));
    pagesOn(router.routerState.snapshot.root).forEach(page => walked.add(page));
  }
  expect(pages.filter((_, page) => !walked.has(page))).toEqual([]);
});
