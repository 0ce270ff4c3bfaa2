import { ChangeDetectionStrategy, Component, effect, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { StreamCategoriesApiService } from '@app/api/stream-categories/stream-categories-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { onOpenedAnew } from '@app/core/util/open-anew';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { BreadcrumbsComponent } from '@app/shared/layout/breadcrumbs.component';
import { CategoryCardComponent } from '@app/shared/layout/category-card.component';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { OutdatedDirective } from '@app/shared/lists/outdated.directive';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { ALL_STREAMS, DISCOVER_TAB, SUBSCRIBED_TAB, injectCategoryTab } from '../data/category-tab';

const TOP = 'parent';

/** One level of the tree of categories. */
@Component({
  selector: 'trelva-streams-category-list',
  imports: [
    BreadcrumbsComponent,
    CategoryCardComponent,
    EmptyViewComponent,
    OutdatedDirective,
    PagedListEndComponent,
    TranslatePipe,
  ],
  template: `
    @if (categories.items()[0]; as first) {
      <trelva-breadcrumbs
        [mainTitle]="tab.title"
        [mainUrlSegment]="tab.address + '/parent'"
        [parents]="first.parents ?? []"
        [subUrlSegment]="tab.address"
      />
    }
    @for (category of categories.items(); track category.categoryId) {
      <trelva-category-card
        [containsSubCategory]="!!category.hasChildCategories"
        [id]="category.categoryId"
        [logoUrl]="category.logo?.tiny ?? category.logo?.url"
        [trelvaOutdated]="categories.isOutdated()"
        [title]="category.categoryId === allStreams ? (tab.allStreamsTitle | translate) : category.title"
        [urlSegment]="tab.address"
      />
    }
    <trelva-paged-list-end [list]="categories" />
    @if (categories.isEmpty() && isLastResort()) {
      <trelva-empty-view
        icon="illus-paper-loupe--xlgst.svg"
        caption="empty_stream_subscribed"
        buttonText="discover_now"
        (buttonClick)="discover()"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 8px;
    }

    trelva-breadcrumbs {
      position: sticky;
      inset-block-start: var(--tabs-height);
      z-index: 2;
      padding-block: 10px;
      background: var(--mat-sys-background);
    }
  `,
  hostDirectives: [KeepFocusDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamsCategoryListComponent {
  private readonly api = inject(StreamCategoriesApiService);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly parentId = toSignal(this.route.params.pipe(map(({ parentId }) => String(parentId))), {
    requireSync: true,
  });
  /** Counts how often the tab was pressed while it was open. */
  private readonly openings = signal(0);

  protected readonly tab = injectCategoryTab();
  protected readonly allStreams = ALL_STREAMS;
  protected readonly categories = new PagedList({
    query: () => ({ parentId: this.parentId(), opening: this.openings() }),
    load: (page, { parentId }) =>
      parentId === TOP
        ? this.api.getRootStreamCategoriesUsingGET(page, APP_CONSTANTS.pageSize, this.tab.isSubscribedTab)
        : this.api.getChildStreamCategoriesUsingGET(
            parseInt(parentId, 10),
            page,
            APP_CONSTANTS.pageSize,
            this.tab.isSubscribedTab,
          ),
    key: category => category.categoryId,
  });

  constructor() {
    onOpenedAnew(() => this.openings.update(count => count + 1));
    // A level that offers no choice is passed over.
    effect(() => {
      // Whoever is on the way to another page gets there.
      const categories = this.router.currentNavigation() ? undefined : this.categories.results();
      if (categories?.length === 0 && !this.isLastResort()) {
        void this.router.navigate([SUBSCRIBED_TAB.address, TOP], { replaceUrl: true });
      } else if (categories?.length === 1 && categories[0]?.categoryId === ALL_STREAMS) {
        void this.router.navigate(['all'], { relativeTo: this.route, replaceUrl: true });
      }
    });
  }

  /** Every other level that is empty leads here. */
  protected isLastResort(): boolean {
    return this.tab.isSubscribedTab && this.parentId() === TOP;
  }

  protected discover(): void {
    void this.router.navigateByUrl(DISCOVER_TAB.address);
  }
}
