import { CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PagedListEndComponent } from './paged-list-end.component';

/** The end of a paged list with virtual rows. It stands inside the viewport, below the rows. */
@Component({
  selector: 'trelva-virtual-list-end',
  imports: [PagedListEndComponent],
  template: `
    @if (rendered().end >= rows()) {
      <trelva-paged-list-end [list]="list()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VirtualListEndComponent {
  private readonly viewport = inject(CdkVirtualScrollViewport);

  readonly list = input.required<ReturnType<PagedListEndComponent['list']>>();
  /** How many rows the viewport has. */
  readonly rows = input.required<number>();

  protected readonly rendered = toSignal(this.viewport.renderedRangeStream, {
    initialValue: this.viewport.getRenderedRange(),
  });
}
