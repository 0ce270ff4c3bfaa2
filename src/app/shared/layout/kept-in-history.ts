import { Location } from '@angular/common';
import { WritableSignal, effect, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { keptOf } from '@app/core/session/kept-values';
import { TokenStore } from '@app/core/session/token-store';

/**
 * A value that belongs to the page's entry in the browser's history: "back" and a reload find it again, while a
 * link opens the page afresh. It has to be one that browsers can copy, so no class of ours. Call it where
 * `inject()` works.
 */
export function keptInHistory<Value>(name: string, initial: Value): WritableSignal<Value> {
  const location = inject(Location);
  const { currentNavigation } = inject(Router);
  // Whoever signs in here later begins afresh.
  const key = `${inject(TokenStore).current?.id} ${name}`;
  const kept = () => keptOf(location.getState()).kept ?? {};
  const value = signal(key in kept() ? (kept()[key] as Value) : initial);
  effect(() => {
    const latest = value();
    // While another page is on its way, the current entry may already be that one's.
    if (!currentNavigation() && (latest !== initial || key in kept())) {
      const state = { ...(location.getState() as object | null), kept: { ...kept(), [key]: latest } };
      location.replaceState(location.path(true), '', state);
    }
  });
  return value;
}
