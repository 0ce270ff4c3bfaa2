import { Location } from '@angular/common';
import { WritableSignal, effect, inject, signal } from '@angular/core';
import { Router } from '@angular/router';

/**
 * A value that belongs to the page's entry in the browser's history: "back" finds it again, while a link opens
 * the page afresh. It has to be one that browsers can copy, so no class of ours. Call it where `inject()` works.
 */
export function keptInHistory<Value>(name: string, initial: Value): WritableSignal<Value> {
  const location = inject(Location);
  const { currentNavigation } = inject(Router);
  const entry = () => (location.getState() ?? {}) as Record<string, unknown>;
  const value = signal(name in entry() ? (entry()[name] as Value) : initial);
  effect(() => {
    const latest = value();
    // While another page is on its way, the current entry may already be that one's.
    if (!currentNavigation() && (latest !== initial || name in entry())) {
      location.replaceState(location.path(true), '', { ...entry(), [name]: latest });
    }
  });
  return value;
}
