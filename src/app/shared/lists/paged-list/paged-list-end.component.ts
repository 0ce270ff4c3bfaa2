import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { IntersectionObserverDirective } from '../intersection-observer.directive';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { LoadingFailedComponent } from '@app/shared/feedback/loading-failed.component';
import { PagedList } from './paged-list';

/**
 * Stands below the items of a paged list: loads more when it scrolls into view, shows that loading is
 * under way, and offers to try again after a failure.
 */
@Component({
  selector: 'trelva-paged-list-end',
  imports: [IntersectionObserverDirective, LoadingFailedComponent, LoadingSpinnerComponent],
  template: `
    @if (list().hasFailed()) {
      <trelva-loading-failed [isBesideContent]="!!list().items().length" (retry)="list().loadMore()" />
    } @else if (isWaiting()) {
      <trelva-loading-spinner
        [hideText]="true"
        [isLoading]="list().isLoading()"
        [trelvaIntersectionObserver]="list().items()"
        (onIntersection)="list().loadMore()"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      padding: 24px;
    }

    :host:empty {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PagedListEndComponent {
  readonly list =
    input.required<Pick<PagedList<unknown>, 'hasFailed' | 'hasMore' | 'isLoading' | 'items' | 'loadMore'>>();
  /** For a list that scrolls by itself and asks for more: then only the first page is waited for here. */
  readonly isOutside = input(false, { transform: booleanAttribute });

  protected readonly isWaiting = computed(() => {
    const list = this.list();
    return this.isOutside() ? list.isLoading() && !list.items().length : list.isLoading() || list.hasMore();
  });
}
