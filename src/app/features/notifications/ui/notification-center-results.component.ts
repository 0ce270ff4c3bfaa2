/*
 * Asks the store for the notifications of a filter and shows them, with an empty view when there
 * are none and a list end that loads more. The input `filterReadStatus` drives it: each change
 * starts again from the first page. What is shown comes back through selectors, so all instances
 * share the one list in the store. The empty view waits until loading has ended without a failure.
 */
import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  output,
  untracked,
} from '@angular/core';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { Store } from '@ngrx/store';
import {
  FilterReadStatus,
  NotificationCenterActions,
  selectNotificationCenterHasFailed,
  selectNotificationCenterHasMore,
  selectNotificationCenterIsLoading,
  selectNotificationCenterNotifications,
} from '../state';
import { NotificationCenterListComponent } from './notification-center-list.component';

/** Loads and shows the notifications that are asked for, or says why there are none. */
@Component({
  selector: 'trelva-notification-center-results',
  imports: [EmptyViewComponent, NotificationCenterListComponent, PagedListEndComponent],
  template: `
    @if (notifications().length) {
      <trelva-notification-center-list
        [class]="isFirstPageOnly() ? '' : 'card compact'"
        [notificationsList]="notifications()"
        (opened)="opened.emit()"
      />
    } @else if (!isLoading() && !hasFailed()) {
      <trelva-empty-view
        icon="illus-bell--xl.svg"
        [caption]="isUnreadOnly() ? 'notification_unread_empty_state_desc' : 'notifications_empty_state_desc'"
        [paddingY]="isFirstPageOnly() ? '' : 'largest'"
        [captionTitle]="isUnreadOnly() ? undefined : 'notifications_empty_state_title'"
      />
    }
    <trelva-paged-list-end [list]="pages" />
  `,
  styles: `
    :host,
    trelva-notification-center-list {
      display: block;
    }

    trelva-empty-view:not(.spacious) {
      padding-block: 48px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationCenterResultsComponent {
  private readonly store = inject(Store);

  readonly filterReadStatus = input.required<FilterReadStatus>();
  /** Only the first page, for where the others are a link away. */
  readonly isFirstPageOnly = input(false, { transform: booleanAttribute });

  readonly opened = output();

  protected readonly notifications = this.store.selectSignal(selectNotificationCenterNotifications);
  protected readonly isLoading = this.store.selectSignal(selectNotificationCenterIsLoading);
  protected readonly hasFailed = this.store.selectSignal(selectNotificationCenterHasFailed);
  private readonly hasMore = this.store.selectSignal(selectNotificationCenterHasMore);

  protected readonly isUnreadOnly = computed(() => this.filterReadStatus() === 'UNREAD');
  /**
   * What the list end works with: signals, so it follows the store, and one callback. With
   * `isFirstPageOnly` it is told that nothing more follows, whatever the store says.
   */
  protected readonly pages = {
    items: this.notifications,
    hasMore: computed(() => !this.isFirstPageOnly() && this.hasMore()),
    hasFailed: this.hasFailed,
    isLoading: this.isLoading,
    loadMore: () => this.loadMore(),
  };

  constructor() {
    // Runs once at the start and then on each change of the filter, the only signal read outside
    // `untracked`. Signals read during the dispatch thus can't become dependencies and cause a
    // reload.
    effect(() => {
      const filterReadStatus = this.filterReadStatus();
      untracked(() => this.load(filterReadStatus));
    });
  }

  private load(filterReadStatus: FilterReadStatus): void {
    this.store.dispatch(NotificationCenterActions.loadNotificationCenterList({ filterReadStatus }));
  }

  /** Also tries again what failed. */
  private loadMore(): void {
    const filterReadStatus = this.filterReadStatus();
    // Nothing is asked for while a page is on its way, which keeps the same page from being
    // requested twice. A failure counts on its own, because with `isFirstPageOnly` `hasMore` is
    // false and the first page could otherwise not be tried again.
    if (this.isLoading() || !(this.pages.hasMore() || this.hasFailed())) {
      return;
    }
    // With rows on screen the next page is appended. After a failed further page that is the same
    // page again, as a failure leaves the page number alone.
    if (this.notifications().length) {
      this.store.dispatch(NotificationCenterActions.nextNotificationCenterList({ filterReadStatus }));
    } else {
      // Nothing is listed, for instance after the first page failed, so it starts from the
      // beginning.
      this.load(filterReadStatus);
    }
  }
}
