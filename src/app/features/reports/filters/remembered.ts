import { WritableSignal, effect, inject, signal } from '@angular/core';
import { Settings } from '@app/core/session/settings/settings.service';

/** A filter's value that the next visit begins with. Call it where `inject()` works. */
export function remembered<Value>(key: string, atFirst: Value): WritableSignal<Value> {
  const settings = inject(Settings);
  const stored = settings.get<Value>(key);
  const value = signal(typeof stored === typeof atFirst ? (stored as Value) : atFirst);
  effect(() => settings.put(key, value()));
  return value;
}
