import { CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { Directive, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { debounceTime, fromEvent } from 'rxjs';

/** Lets a list with virtual rows measure itself again after the window was resized. */
@Directive({ selector: 'cdk-virtual-scroll-viewport[trelvaResizeCheckViewport]' })
export class ResizeCheckViewportDirective {
  constructor() {
    const viewport = inject(CdkVirtualScrollViewport);
    fromEvent(window, 'resize')
      .pipe(debounceTime(APP_CONSTANTS.debounceForResize), takeUntilDestroyed())
      .subscribe(() => viewport.checkViewportSize());
  }
}
