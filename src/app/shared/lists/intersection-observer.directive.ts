import {
  DestroyRef,
  Directive,
  ElementRef,
  Injector,
  afterNextRender,
  afterRenderEffect,
  inject,
  input,
  output,
} from '@angular/core';

/**
 * Tells when its element scrolls into view, for the end marker of a list.
 *
 *     <div [trelvaIntersectionObserver]="items()" (onIntersection)="loadMore()"></div>
 */
@Directive({ selector: '[trelvaIntersectionObserver]' })
export class IntersectionObserverDirective {
  /**
   * Whenever this changes, the element is looked at again: after a short page it may still be in view,
   * which the browser does not report a second time.
   */
  readonly lookAgain = input<unknown>(undefined, { alias: 'trelvaIntersectionObserver' });

  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- the name that the templates use
  readonly onIntersection = output();

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const injector = inject(Injector);
    let look = 0;
    const observer = new IntersectionObserver(entries => {
      if (entries.some(entry => entry.isIntersecting)) {
        const seenIn = look;
        // What has arrived since may be about to push the element out of view.
        afterNextRender(() => seenIn === look && this.onIntersection.emit(), { injector });
      }
    });
    afterRenderEffect(() => {
      this.lookAgain();
      look++;
      observer.unobserve(element);
      observer.observe(element);
    });
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }
}
