import { Directive, ElementRef, inject } from '@angular/core';

/**
 * For buttons that appear where the one of the view before has been: the second half of a double click was meant
 * for that one, and doesn't reach them.
 */
@Directive({ selector: '[trelvaSingleClick]' })
export class SingleClickDirective {
  constructor() {
    inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.addEventListener(
      'click',
      click => click.detail === 2 && click.stopPropagation(),
      { capture: true },
    );
  }
}
