import { Directive, ElementRef, afterRenderEffect, effect, inject, input, untracked } from '@angular/core';
import { Observable } from 'rxjs';

/** Time for what holds the element to appear. */
const FOCUS_DELAY_MS = 100;

/** Takes the focus whenever its condition becomes true. */
@Directive({ selector: '[trelvaFocusWhen]' })
export class FocusWhenDirective {
  readonly trelvaFocusWhen = input.required<boolean>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    effect(onCleanup => {
      if (this.trelvaFocusWhen()) {
        const timer = setTimeout(() => host.focus(), FOCUS_DELAY_MS);
        onCleanup(() => clearTimeout(timer));
      }
    });
  }
}

/** Focuses the first field inside it, or else itself: when it appears, and on each of the given events. */
@Directive({ selector: '[trelvaAutoFocus]' })
export class AutoFocusDirective {
  readonly trelvaAutoFocus = input<Observable<unknown> | ''>('');

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const focus = () => (host.querySelector<HTMLElement>('input, textarea') ?? host).focus();
    afterRenderEffect(onCleanup => {
      const events = this.trelvaAutoFocus();
      untracked(focus);
      const listening = events ? events.subscribe(focus) : undefined;
      onCleanup(() => listening?.unsubscribe());
    });
  }
}
