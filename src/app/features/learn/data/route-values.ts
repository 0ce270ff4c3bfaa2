import { Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { routeId } from '@app/features/player';
import { combineLatest, map } from 'rxjs';

/** What was resolved for this page, or for the nearest page around it. */
export function resolved<Value>(key: string): Signal<Value> {
  const own = inject(ActivatedRoute);
  const holder = [...own.pathFromRoot].reverse().find(route => key in route.snapshot.data) ?? own;
  return toSignal(holder.data.pipe(map(data => data[key] as Value)), { requireSync: true });
}

/** An id in this page's address. */
export function idInAddress(name: string): Signal<number> {
  const route = inject(ActivatedRoute);
  const changes = combineLatest(route.pathFromRoot.map(({ params }) => params));
  return toSignal(changes.pipe(map(() => routeId(route.snapshot, name) ?? 0)), { requireSync: true });
}

/** A query parameter; empty when the address has none. */
export function queryParameter(name: string): Signal<string> {
  const { queryParamMap } = inject(ActivatedRoute);
  return toSignal(queryParamMap.pipe(map(query => query.get(name) ?? '')), { requireSync: true });
}
