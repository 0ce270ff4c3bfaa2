import { Directive, ElementRef, afterEveryRender, inject, input } from '@angular/core';

/** Keeps an element scrolled to its end as its value changes, or with "children" as their number does. */
@Directive({ selector: '[trelvaShowTail]', host: { '(input)': 'follow()' } })
export class ShowTailDirective {
  private readonly host = inject<ElementRef<HTMLElement & { value?: string }>>(ElementRef).nativeElement;

  readonly trelvaShowTail = input<'children' | ''>('');

  private seen?: number | string;

  constructor() {
    afterEveryRender(() => this.follow());
  }

  protected follow(): void {
    const now = this.trelvaShowTail() ? this.host.childElementCount : this.host.value;
    if (now !== this.seen) {
      this.seen = now;
      this.host.scrollTop = this.host.scrollHeight;
    }
  }
}
