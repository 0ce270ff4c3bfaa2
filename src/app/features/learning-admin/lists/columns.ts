import { Signal, computed } from '@angular/core';
import { isLargeScreen } from '@app/shared/layout/breakpoints';

/** A phone shows only the first columns without scrolling: there, those that tell a row come first. */
export function columnsOf(all: string[], firstOnPhones: string[]): Signal<string[]> {
  const isLarge = isLargeScreen();
  return computed(() => (isLarge() ? all : [...new Set([...firstOnPhones, ...all])]));
}
