import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { StreamDTO } from '@app/api/model/stream-dto';
import { StreamCategoriesApiService } from '@app/api/stream-categories/stream-categories-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { objectAddress } from '@app/core/util/object-address';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { injectGoBack } from '@app/shared/forms/form-page/go-back';
import { BackButtonComponent } from '@app/shared/layout/back-button.component';
import { OutdatedDirective } from '@app/shared/lists/outdated.directive';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { SortByComponent, SortOption } from '@app/shared/lists/sort-by/sort-by.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ALL_STREAMS, DISCOVER_TAB, injectCategoryTab } from '../data/category-tab';
import { injectMoveOn } from '../data/move-on';
import { StreamSubscriptionService, replaceStream } from '../data/stream-subscription.service';
import { StreamCardsComponent } from '../ui/stream-cards.component';

/** The streams of one category, or all of them. */
@Component({
  selector: 'trelva-streams-discover-content',
  imports: [
    BackButtonComponent,
    EmptyViewComponent,
    OutdatedDirective,
    PagedListEndComponent,
    SortByComponent,
    StreamCardsComponent,
    TranslatePipe,
  ],
  templateUrl: './streams-discover-content.component.html',
  styles: `
    header {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 8px;
      margin-block-end: 8px;
    }

    h2 {
      overflow-wrap: anywhere;
    }

    trelva-sort-by {
      flex: none;
      margin-inline-start: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamsDiscoverContentComponent {
  private readonly api = inject(StreamCategoriesApiService);
  private readonly route = inject(ActivatedRoute);
  private readonly subscriptions = inject(StreamSubscriptionService);
  private readonly router = inject(Router);
  private readonly moveOn = injectMoveOn();
  private readonly params = toSignal(this.route.paramMap, { requireSync: true });
  private readonly query = toSignal(this.route.queryParamMap, { requireSync: true });

  protected readonly tab = injectCategoryTab();
  protected readonly goBack = injectGoBack();
  /** Not where the user was led past a level that held nothing else than all streams. */
  protected readonly hasCategory = this.params().has('categoryId');
  private readonly categoryId = computed(() => Number(this.params().get('categoryId') ?? ALL_STREAMS));
  /** Only an address typed by hand has none that is. */
  protected readonly isCategoryValid = computed(() => !!this.categoryId());

  protected readonly sortingList: SortOption[] = [
    { displayText: 'newest_first', field: 'NEWEST_FIRST' },
    { displayText: 'A_Z', field: 'A_TO_Z' },
  ];
  protected readonly sortOrder = computed(() =>
    this.query().get('sortBy') === 'A_TO_Z' ? 'A_TO_Z' : 'NEWEST_FIRST',
  );

  protected readonly streams = new PagedList({
    query: () => ({ categoryId: this.categoryId(), sortOrder: this.sortOrder() }) as const,
    load: (page, query) =>
      this.api.named.getStreamsInCategoryUsingGET({
        ...query,
        filterStreams: this.tab.isSubscribedTab ? 'SUBSCRIBED_STREAMS' : 'NONE',
        page,
        pageSize: APP_CONSTANTS.pageSize,
      }),
    key: stream => stream.id,
  });
  protected readonly categoryTitle = computed(
    () =>
      this.streams.items()[0]?.categories?.find(({ categoryId }) => categoryId === this.categoryId())?.title,
  );

  protected follow(stream: StreamDTO): void {
    this.subscriptions.follow(stream).subscribe(() => void this.moveOn(objectAddress('stream', stream.id)));
  }

  /** The stream stays in the list, so that leaving it can be taken back. */
  protected leave(stream: StreamDTO): void {
    this.subscriptions
      .leave(stream)
      .subscribe(left => this.streams.edit(streams => replaceStream(streams, left)));
  }

  protected discover(): void {
    void this.router.navigateByUrl(DISCOVER_TAB.address);
  }
}
