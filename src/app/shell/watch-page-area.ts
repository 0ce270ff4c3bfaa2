import { CdkScrollable, ScrollDispatcher } from '@angular/cdk/scrolling';
import { DOCUMENT, ElementRef, inject } from '@angular/core';
import { fromEvent } from 'rxjs';

/**
 * Lets open menus and tooltips follow the page while it scrolls. What `cdkScrollable` does, without its
 * code in the root component and so in the first download.
 */
export function watchPageArea(): void {
  const area = inject(DOCUMENT).getElementById('content');
  if (area) {
    const scrollable: Pick<CdkScrollable, 'elementScrolled' | 'getElementRef'> = {
      elementScrolled: () => fromEvent(area, 'scroll'),
      getElementRef: () => new ElementRef(area),
    };
    inject(ScrollDispatcher).register(scrollable as CdkScrollable);
  }
}
