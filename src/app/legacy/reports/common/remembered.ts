import { WritableSignal, effect, inject, signal } from '@angular/core';
import { Settings } from '../../services/settings.service';

/** A filter's value that the next visit begins with. Call it where `inject()` works. */
export function remembered<Value>(key: string, atFirst: Value): WritableSignal<Value> {
  const settings = inject(Settings);
  const value = signal(settings.get<Value>(key) ?? atFirst);
  effect(() => settings.put(key, value()));
  return value;
}
