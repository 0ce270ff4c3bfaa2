import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { MatButtonModule } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { IntersectionObserverDirective } from '../intersection-observer.directive';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { PagedList } from './paged-list';

/**
 * Stands below the items of a paged list: loads more when it scrolls into view, shows that loading is
 * under way, and offers to try again after a failure.
 */
@Component({
  selector: 'trelva-paged-list-end',
  imports: [
    IntersectionObserverDirective,
    MatButtonModule,
    LoadingSpinnerComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    @if (list().hasFailed()) {
      @if (!list().items().length) {
        <span class="sign"><trelva-svg-icon icon="error--medium" /></span>
      }
      <p role="alert">{{ 'loading_failed' | translate }}</p>
      <button matButton="outlined" type="button" (click)="list().loadMore()">
        {{ 'try_again' | translate }}
      </button>
    } @else if (isWaiting()) {
      <trelva-loading-spinner
        [hideText]="true"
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

    .sign {
      display: grid;
      place-items: center;
      width: 56px;
      height: 56px;
      border-radius: 50%;
      background: var(--mat-sys-error-container);
      color: var(--mat-sys-error);
    }

    .sign + p {
      font: var(--mat-sys-title-medium);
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
