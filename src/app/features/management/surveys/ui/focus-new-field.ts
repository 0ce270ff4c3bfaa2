import { ElementRef, Injector, afterNextRender, inject } from '@angular/core';

/** Takes the keyboard to a field that is about to appear: the one at this place among those that fit. */
export function injectFocusNewField(selector: string): (index: number) => void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const injector = inject(Injector);
  return index =>
    afterNextRender(() => host.querySelectorAll<HTMLElement>(selector)[index]?.focus(), { injector });
}
