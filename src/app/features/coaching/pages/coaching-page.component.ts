/*
 * Shows one of the two request lists, sent or received, with an outlet for the opened request. The
 * route's data decides which list it is, and the address decides the order. A change of order
 * starts the list over through the store, and the page reads items and loading state back from
 * there as signals. Further pages are asked for with the same order.
 */
import { CdkScrollable } from '@angular/cdk/scrolling';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Signal,
  computed,
  effect,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatButton } from '@angular/material/button';
import { ActivatedRoute, RouterLink, RouterOutlet } from '@angular/router';
import { ReviewSortOrder } from '@app/api/reviews/reviews.operations';
import { onOpenedAnew } from '@app/core/util/open-anew';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { LinkSwitchComponent, SwitchLink } from '@app/shared/layout/link-switch.component';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { SortByComponent } from '@app/shared/lists/sort-by/sort-by.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { distinctUntilChanged, map } from 'rxjs';
import { ListSource, sortOrderIn } from '../data/list-sources';
import {
  selectCoachingHasFailed,
  selectCoachingHasMore,
  selectCoachingIsLoading,
  selectCoachingIsSorting,
  selectCurrentReviews,
  selectSelectedReviewRatingId,
} from '../state';
import { CoachingListCardComponent } from '../ui/coaching-list-card.component';

/** The sent or the received requests, and beside them the one that is open. */
@Component({
  selector: 'trelva-coaching-page',
  imports: [
    CdkScrollable,
    CoachingListCardComponent,
    EmptyViewComponent,
    LinkSwitchComponent,
    MatButton,
    PagedListEndComponent,
    RouterLink,
    RouterOutlet,
    SortByComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './coaching-page.component.html',
  styleUrl: './coaching-page.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoachingPageComponent {
  private readonly store = inject(Store);
  private readonly route = inject(ActivatedRoute);

  private readonly cards = viewChild<ElementRef<HTMLElement>>('cards');
  private readonly details = viewChild<ElementRef<HTMLElement>>('details');

  /**
   * Taken from the snapshot once, so an instance stays with one list for its whole life.
   */
  protected readonly source = this.route.snapshot.data['source'] as ListSource;
  protected readonly lists: SwitchLink[] = [
    { text: 'my_requests', link: '../reviews' },
    { text: 'received_request', link: '../received-requests' },
  ];
  /**
   * Follows the address. It is written only by the subscription in the constructor, and both
   * startOver and loadMore read it.
   */
  protected readonly sortBy = signal<ReviewSortOrder>('DATE_DESC');
  protected readonly selectedId = this.store.selectSignal(selectSelectedReviewRatingId);
  protected readonly hasDetails = signal(false);
  protected readonly list = {
    items: this.store.selectSignal(selectCurrentReviews),
    isLoading: this.store.selectSignal(selectCoachingIsLoading),
    hasMore: this.store.selectSignal(selectCoachingHasMore),
    hasFailed: this.store.selectSignal(selectCoachingHasFailed),
    // The arrow function keeps this bound when the list object is handed on.
    loadMore: () => this.loadMore(),
  };
  /**
   * True only when nothing is left to wait for. Zero items during a load, after a failure or with
   * more pages to come don't count as empty.
   */
  protected readonly isEmpty = computed(() => {
    const { items, isLoading, hasMore, hasFailed } = this.list;
    return !items().length && !isLoading() && !hasMore() && !hasFailed();
  });

  constructor() {
    // queryParamMap emits at once on subscribing, so this also starts the first load. Comparing
    // after the mapping means that going from no sortBy to sortBy=DATE_DESC, the same order,
    // doesn't load again.
    this.route.queryParamMap
      .pipe(map(sortOrderIn), distinctUntilChanged(), takeUntilDestroyed())
      .subscribe(sortBy => {
        // Must come before startOver, which reads the signal for its action.
        this.sortBy.set(sortBy);
        this.startOver();
      });
    onOpenedAnew(() => this.startOver());
    toTopWith(this.store.selectSignal(selectCoachingIsSorting), this.cards);
    toTopWith(this.selectedId, this.details);
  }

  loadMore(): void {
    // Keeps repeated calls during a load from asking for another page.
    if (!this.list.isLoading()) {
      this.store.dispatch(this.source.nextPage({ sortBy: this.sortBy() }));
    }
  }

  private startOver(): void {
    this.store.dispatch(this.source.sort({ sortBy: this.sortBy() }));
  }
}

/**
 * Has to be called in an injection context, such as the constructor, because it creates an effect.
 */
function toTopWith(change: Signal<unknown>, area: Signal<ElementRef<HTMLElement> | undefined>): void {
  effect(() => {
    // The value isn't used; reading it makes the effect run again on a change. The area is a
    // dependency too, so the effect also runs when the element first appears.
    change();
    const element = area()?.nativeElement;
    if (element) {
      element.scrollTop = 0;
    }
  });
}
