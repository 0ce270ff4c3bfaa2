/*
 * Shows the feed from the store and decides when it is loaded, filtered, refreshed or replaced.
 * The store holds the posts, while the filter in use lives in `NewsFilterService`, so it outlasts
 * this page and can be taken up again on return. Methods that load set that filter first and
 * dispatch afterwards. News from others ends in an offer to reload, and accepting it drops the
 * filter and starts from the first page.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { MessageDTO } from '@app/api/model/message-dto';
import { EventBusService } from '@app/core/events/event-bus.service';
import {
  selectCanPostNews,
  selectCurrentUserInfo,
  selectIsAutomaticTranslationsEnabled,
  selectIsGuestUser,
  selectIsGuestUserNewsInteractionAllowed,
  selectIsRavlexEnabled,
  selectMostUsedTags,
  selectNewsPermissions,
} from '@app/core/store';
import { ofCurrentAccount } from '@app/core/events/of-current-account';
import { socketBack } from '@app/core/events/socket-back';
import { isToldOfNews, onOpenedAnew } from '@app/core/util/open-anew';
import { UserService } from '@app/core/session/user/user.service';
import { NewsCreatePostButtonComponent } from '@app/shared/posts/news-create-post-button.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { LoadingFailedComponent } from '@app/shared/feedback/loading-failed.component';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import {
  SnackBarNotificationResult,
  SnackBarNotificationService,
} from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { ScheduledCountComponent } from '@app/shared/posts/scheduled-count.component';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, filter, merge, switchMap } from 'rxjs';
import { NO_FILTER, NewsFilter } from '../data/news-filter';
import { NewsFilterService } from '../data/news-filter.service';
import {
  NewsActions,
  selectHasNewsFailed,
  selectIsFilterEnabled,
  selectIsFilterLoading,
  selectIsNewsLoading,
  selectIsNewsOutdated,
  selectNewsfeed,
} from '../state';
import { NewsEmptyContainerComponent } from '../ui/news-empty-container.component';
import { NewsFilterContainerComponent } from '../ui/filter/news-filter-container.component';
import { NewsListComponent } from '../ui/news-list.component';

/** The feed at "/home". */
@Component({
  selector: 'trelva-news-page',
  imports: [
    LoadingFailedComponent,
    LoadingSpinnerComponent,
    NewsCreatePostButtonComponent,
    NewsEmptyContainerComponent,
    NewsFilterContainerComponent,
    NewsListComponent,
    ScheduledCountComponent,
    TranslatePipe,
  ],
  templateUrl: './news-page.component.html',
  styleUrl: './news-page.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsPageComponent {
  private readonly store = inject(Store);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly router = inject(Router);
  private readonly bus = inject(EventBusService);
  private readonly users = inject(UserService);
  private readonly dialogs = inject(DialogService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly filters = inject(NewsFilterService);

  protected readonly feed = this.store.selectSignal(selectNewsfeed);
  protected readonly isLoading = this.store.selectSignal(selectIsNewsLoading);
  protected readonly hasFailed = this.store.selectSignal(selectHasNewsFailed);
  protected readonly isOutdated = this.store.selectSignal(selectIsNewsOutdated);
  protected readonly isFilterEnabled = this.store.selectSignal(selectIsFilterEnabled);
  protected readonly isFilterLoading = this.store.selectSignal(selectIsFilterLoading);
  protected readonly user = this.store.selectSignal(selectCurrentUserInfo);
  protected readonly permissions = this.store.selectSignal(selectNewsPermissions);
  protected readonly canPost = this.store.selectSignal(selectCanPostNews);
  protected readonly isGuest = this.store.selectSignal(selectIsGuestUser);
  protected readonly isGuestInteractionAllowed = this.store.selectSignal(
    selectIsGuestUserNewsInteractionAllowed,
  );
  protected readonly isTranslationEnabled = this.store.selectSignal(selectIsAutomaticTranslationsEnabled);
  protected readonly isRavlexEnabled = this.store.selectSignal(selectIsRavlexEnabled);
  protected readonly popularTags = this.store.selectSignal(selectMostUsedTags);
  private readonly isLarge = isLargeScreen();

  protected readonly tagSelected = signal('');
  /**
   * The latest notice that offers a reload, kept so that `loadAnew` can withdraw it.
   */
  private offer?: Observable<SnackBarNotificationResult>;

  constructor() {
    // The router knows the current navigation only while it runs, so this has to be read during
    // construction. 'popstate' stands for the browser's back and forward buttons. With posts still
    // in the store, the feed and its tag are taken up as they were left; in any other case the
    // filter is cleared and the first page loaded.
    const isBack = this.router.currentNavigation()?.trigger === 'popstate';
    if (isBack && this.feed().news.length) {
      this.tagSelected.set(this.filters.current.tag);
      this.store.dispatch(NewsActions.returnToNewsfeed());
    } else {
      this.filters.current = NO_FILTER;
      this.store.dispatch(NewsActions.loadNewsfeed());
    }
    socketBack()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.store.dispatch(NewsActions.refreshNews({})));
    this.offerReload();
    // Opening the page anew has two meanings: whoever comes because of news gets the whole feed
    // without a filter, anyone else keeps the filter.
    onOpenedAnew(() => (isToldOfNews(this.router) ? this.reload() : this.loadAnew()));
  }

  protected handleFilters(newsFilterData: NewsFilter, isFilterEnabled: boolean): void {
    // Stored before the dispatches, because `loadMore` and `loadAnew` take the filter from here
    // and not from the store.
    this.filters.current = newsFilterData;
    this.tagSelected.set(newsFilterData.tag);
    this.store.dispatch(NewsActions.updateNewsfeedWithFilter({ isFilterEnabled }));
    this.store.dispatch(NewsActions.loadNewsfeedWithFilter({ newsFilterData }));
  }

  /** Also tries again what failed. */
  protected loadMore(isFilterEnabled: boolean): void {
    if (isFilterEnabled) {
      this.store.dispatch(NewsActions.loadNewsfeedWithFilter({ newsFilterData: this.filters.current }));
    } else {
      // An empty feed has no page to follow, so after a failed first load this asks for the first
      // page again. With a filter, the same action serves both cases.
      this.store.dispatch(this.feed().news.length ? NewsActions.nextNewsPage() : NewsActions.loadNewsfeed());
    }
  }

  protected loadFirstPage(): void {
    this.store.dispatch(NewsActions.loadNewsfeed());
  }

  protected resetFilter(resetTagOnly: boolean): void {
    this.filters.triggerReset(resetTagOnly);
  }

  /** The pages of the management are made for large screens. */
  protected openAcknowledgementDialog(_kind: 'news', route: string): void {
    if (this.isLarge()) {
      void this.router.navigateByUrl(route);
      return;
    }
    void this.dialogs.open(
      () =>
        import('@app/shared/dialogs/acknowledgement-dialog.component').then(
          m => m.AcknowledgementDialogComponent,
        ),
      { data: { title: 'not_supported', message: 'edit_scheduled_not_supported', buttonText: 'okay' } },
    );
  }

  /** What others post, change or delete is offered, not pushed into what is being read. */
  private offerReload(): void {
    // What the user did in person isn't offered. Without that check, publishing a post would bring
    // up a notice about it.
    const announced$ = merge(
      this.bus.on('NEWS_ATTACHMENTS'),
      this.bus.on('NEWS_UPDATED'),
      this.bus.on('NEWS_DELETED'),
    ).pipe(
      ofCurrentAccount(),
      filter(({ payload }) => !this.users.isCurrentUserById(causeOf(payload))),
    );
    // Posts that the store finds by itself lead to the same offer as those announced by event.
    // With `switchMap` only the latest notice is listened to, so a series of announcements can't
    // cause several reloads. A notice that closes without its button being pressed is filtered out
    // and changes nothing.
    merge(announced$, inject(Actions).pipe(ofType(NewsActions.newPostsFound)))
      .pipe(
        switchMap(() => {
          const offer = this.notices.addSnackBarNotification(
            { message: 'newsfeed_updated_text', action: 'newsfeed_updated_action' },
            'action',
          );
          this.offer = offer;
          return offer;
        }),
        filter(({ dismissedByAction }) => dismissedByAction),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.reload());
  }

  /** Whoever presses the open page in the menu keeps the filter, and the comments that are open. */
  private loadAnew(): void {
    this.host.closest('.page-area')?.scrollTo({ top: 0 });
    // The feed is about to be loaded again, so the offer to do so has become pointless.
    if (this.offer) {
      this.notices.removeSnackBarNotification(this.offer);
    }
    if (this.isFilterEnabled()) {
      this.handleFilters(this.filters.current, true);
    } else {
      this.loadFirstPage();
    }
  }

  private reload(): void {
    // Clears the filter in three places: the service, the selected tag and, through the reset
    // signal, whoever listens to the service. The state is reset before the load is dispatched, so
    // the reset can't undo what the load sets.
    this.filters.current = NO_FILTER;
    this.tagSelected.set('');
    this.resetFilter(true);
    this.store.dispatch(NewsActions.resetNewsState());
    this.store.dispatch(NewsActions.loadNewsfeed());
  }
}

/** Who posted, changed or deleted. */
function causeOf({ messageType, deletedBy, user }: MessageDTO): number | undefined {
  // For a deletion the one who counts is `deletedBy`, as `user` needn't be the person who deleted.
  // The two shapes name the id differently: `{ userId: 2 }` and `{ id: 2 }` both give 2. Without a
  // person the result is undefined.
  const cause = messageType === 'NEWS_DELETED' ? deletedBy : user;
  return cause && ('userId' in cause ? cause.userId : cause.id);
}
