/*
 * Draws the foot of a paged list from the state of that list. A failure is checked first: the
 * button then replaces the spinner, and with it the observer, so scrolling alone doesn't repeat a
 * failed request. When nothing has failed, is loading or is left to load, no element is rendered,
 * and `:host:empty` removes the padding too.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatButtonModule } from '@angular/material/button';
import { MatProgressSpinnerModule } from '@angular/material/progress-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { IntersectionObserverDirective } from '../intersection-observer/intersection-observer.directive';
import { PagedList } from './paged-list';

/**
 * Stands below the items of a paged list: loads more when it scrolls into view, shows that loading is
 * under way, and offers to try again after a failure.
 */
@Component({
  selector: 'trelva-paged-list-end',
  imports: [IntersectionObserverDirective, MatButtonModule, MatProgressSpinnerModule, TranslatePipe],
  template: `
    @if (list().hasFailed()) {
      <p role="alert">{{ 'loading_failed' | translate }}</p>
      <button matButton="outlined" type="button" (click)="list().loadMore()">
        {{ 'try_again' | translate }}
      </button>
    } @else if (list().isLoading() || list().hasMore()) {
      <mat-spinner
        diameter="32"
        [attr.aria-label]="'loading' | translate"
        [trelvaIntersectionObserver]="list().items()"
        (onIntersection)="list().loadMore()"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: 12px;
      padding: 24px;
    }

    :host:empty {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PagedListEndComponent {
  /**
   * Only the members that the template uses are asked for, so a host can pass any object that has
   * them. The type of the items is left open because they are merely handed to the observer
   * directive.
   */
  readonly list =
    input.required<Pick<PagedList<unknown>, 'hasFailed' | 'hasMore' | 'isLoading' | 'items' | 'loadMore'>>();
}
