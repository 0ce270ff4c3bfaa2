import { Directive, ElementRef, afterNextRender, inject } from '@angular/core';

/**
 * Takes the keyboard's place when it appears. One view of the player replaces another, and the button that
 * was pressed goes with it; a screen reader then goes on from here. An open dialog keeps the focus.
 */
@Directive({ selector: '[trelvaTakeFocus]', host: { tabindex: '-1', style: 'outline: none' } })
export class TakeFocusDirective {
  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => {
      if (!element.closest('[aria-hidden="true"], [inert]')) {
        element.focus();
      }
    });
  }
}
