import { Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, ActivatedRouteSnapshot, ParamMap } from '@angular/router';
import { combineLatest, map } from 'rxjs';

/** What a resolver of the page's route has loaded, now and after each change of the address. */
export function routeData<Value>(key: string): Signal<Value> {
  return dataOf(inject(ActivatedRoute), key);
}

/** What was resolved for this page, or for the nearest page around it. */
export function nearestRouteData<Value>(key: string): Signal<Value> {
  const own = inject(ActivatedRoute);
  const holder = [...own.pathFromRoot].reverse().find(route => key in route.snapshot.data) ?? own;
  return dataOf(holder, key);
}

function dataOf<Value>(route: ActivatedRoute, key: string): Signal<Value> {
  return toSignal(route.data.pipe(map(data => data[key] as Value)), { requireSync: true });
}

/** An id in the address, from the nearest route that names it; 0, which no record has, when there is none. */
export function routeId(route: ActivatedRouteSnapshot, name = 'id'): number {
  return idIn(
    route.pathFromRoot.map(({ paramMap }) => paramMap),
    name,
  );
}

/** From the last of these, the nearest, that names it. */
function idIn(params: ParamMap[], name: string): number {
  return Number.parseInt(params.findLast(one => one.has(name))?.get(name) ?? '', 10) || 0;
}

/** An id in this page's address, as it changes. */
export function idInAddress(name = 'id'): Signal<number> {
  const changes = combineLatest(inject(ActivatedRoute).pathFromRoot.map(({ paramMap }) => paramMap));
  // Not from the snapshots: where only a route above has changed, the page's own is the former one still.
  return toSignal(changes.pipe(map(all => idIn(all, name))), { requireSync: true });
}

/** A query parameter; empty when the address has none. */
export function queryParameter(name: string): Signal<string> {
  const { queryParamMap } = inject(ActivatedRoute);
  return toSignal(queryParamMap.pipe(map(query => query.get(name) ?? '')), { requireSync: true });
}
