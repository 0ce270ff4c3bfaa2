/*
 * Joins the chat state in the store, the search form and the chat socket into one column of
 * channels. Typed text, a chosen kind and scrolling to the end become store actions; the loaded
 * rows come back through selectors, wrapped as the pages that the child list reads. While there is
 * a global chat query, a second, fixed set of pages takes their place and the form is emptied and
 * disabled. Apart from loading, an effect marks the open channel as read once the socket is
 * online.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ChatSocketService } from '@app/core/chat/chat-socket.service';
import {
  selectAllChannelsMuted,
  selectCurrentUserId,
  selectGlobalSearchChatQuery,
  selectIsCurrentAccountSocketOnline,
} from '@app/core/store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { onOpenedAnew } from '@app/core/util/open-anew';
import { LoadingFailedComponent } from '@app/shared/feedback/loading-failed.component';
import { OutdatedDirective } from '@app/shared/lists/outdated.directive';
import { Store } from '@ngrx/store';
import { Subject, debounceTime, distinctUntilChanged, filter, map, skip, startWith } from 'rxjs';
import {
  ChatChannelActions,
  selectChannelsState,
  selectCurrentChannelId,
  selectFoundChannels,
  selectVisibleChannels,
} from '../state';
import { ChatChannelsSearchComponent, createSearchForm } from './chat-channels-search.component';
import { ChatChannelsUnmuteComponent } from './chat-channels-unmute.component';
import { ChannelPages, ChatChannelsListComponent } from './list/chat-channels-list.component';

/** The column of channels. While a hit of the global search is open, it shows the channels with hits. */
@Component({
  selector: 'trelva-chat-channels-container',
  imports: [
    ChatChannelsListComponent,
    ChatChannelsSearchComponent,
    ChatChannelsUnmuteComponent,
    LoadingFailedComponent,
    OutdatedDirective,
  ],
  template: `
    <trelva-chat-channels-search [isDisabled]="showsHits()" [searchForm]="searchForm" />
    @if (areAllMuted()) {
      <trelva-chat-channels-unmute [userId]="userId()" />
    }
    @let hasRows = channels().items().length > 0;
    @if (hasFirstPageFailed()) {
      <trelva-loading-failed [isAboveContent]="hasRows" (retry)="reload()" />
    }
    @if (!hasFirstPageFailed() || hasRows) {
      <trelva-chat-channels-list
        [activeChannelId]="channelId()"
        [channels]="channels()"
        [currentUserId]="userId()"
        [isSearched]="isSearched()"
        [trelvaOutdated]="isOutdated()"
        (changeReadStatus)="changeReadStatus($event.channelId, $event.isRead)"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      min-width: 0;
    }

    trelva-loading-failed:not(.above-content) {
      padding: 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatChannelsContainerComponent {
  private readonly store = inject(Store);
  private readonly socket = inject(ChatSocketService);

  protected readonly state = this.store.selectSignal(selectChannelsState);
  private readonly chatQuery = this.store.selectSignal(selectGlobalSearchChatQuery);
  private readonly isOnline = this.store.selectSignal(selectIsCurrentAccountSocketOnline);
  private readonly scrolledToEnd = new Subject<void>();

  protected readonly userId = this.store.selectSignal(selectCurrentUserId);
  protected readonly channelId = this.store.selectSignal(selectCurrentChannelId);
  protected readonly areAllMuted = this.store.selectSignal(selectAllChannelsMuted);
  protected readonly searchForm = createSearchForm();
  protected readonly showsHits = computed(() => !!this.chatQuery());
  protected readonly isSearched = computed(() => !!this.state().currentSearch);
  /**
   * A failed 'first' page brings up the retry bar of this template; a failed 'next' page goes to
   * the list through own.hasFailed.
   */
  protected readonly hasFirstPageFailed = computed(
    () => !this.showsHits() && this.state().failedPage === 'first',
  );
  protected readonly isOutdated = computed(() => !this.showsHits() && this.state().isOutdated);
  private readonly own: ChannelPages = {
    items: this.store.selectSignal(selectVisibleChannels),
    hasMore: computed(() => this.state().hasMore),
    isLoading: computed(() => this.state().isLoading),
    hasFailed: computed(() => this.state().failedPage === 'next'),
    // After a failed page this is a retry and goes out at once. Otherwise it passes through the
    // debounced stream in the constructor, which also checks hasMore and isLoading.
    loadMore: () => (this.own.hasFailed() ? this.loadNextPage() : this.scrolledToEnd.next()),
  };
  /** They have all come with the search. */
  private readonly found: ChannelPages = {
    items: this.store.selectSignal(selectFoundChannels),
    hasMore: signal(false),
    isLoading: signal(false),
    hasFailed: signal(false),
    loadMore: () => undefined,
  };
  protected readonly channels = computed(() => (this.showsHits() ? this.found : this.own));

  constructor() {
    const { search, type } = this.searchForm.controls;
    // startWith stands after debounceTime, so the empty text is there at once for
    // distinctUntilChanged to compare with, and skip(1) keeps it from being dispatched. Typing
    // "ab" and deleting it before the pause is over sends nothing; with a pause in between, "ab"
    // and then the empty text are sent.
    search.valueChanges
      .pipe(
        debounceTime(APP_CONSTANTS.debounceInMs),
        map(text => text ?? ''),
        startWith(''),
        distinctUntilChanged(),
        skip(1),
        takeUntilDestroyed(),
      )
      .subscribe(text => this.store.dispatch(ChatChannelActions.searchChannels({ search: text })));
    // Has no distinctUntilChanged, unlike the search: setting the same kind again has to load the
    // list again.
    type.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.reload());
    // The filter comes after the pause, so it judges by the state of that moment and drops the
    // request if a page is loading by then.
    this.scrolledToEnd
      .pipe(
        debounceTime(APP_CONSTANTS.debounceInMs),
        filter(() => this.own.hasMore() && !this.own.isLoading()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.loadNextPage());

    effect(() => {
      const showsHits = this.showsHits();
      untracked(() => this.switchForm(showsHits));
    });
    // The counter gives the effect below something that changes when the same channel is opened
    // again, as channelId alone would keep its value.
    const openings = signal(0);
    onOpenedAnew(() => openings.update(count => count + 1));
    // A conversation that is opened by its address shows before the socket is there to take the mark.
    effect(() => {
      const channelId = this.channelId();
      // The open channel may have been marked as unread before it was pressed.
      openings();
      // isOnline is tracked as well, so the open channel is marked again when a lost connection is
      // back.
      if (channelId !== null && this.isOnline()) {
        untracked(() => this.socket.markChannelRead(channelId));
      }
    });
  }

  protected reload(): void {
    // Reads the control, not the group's value: when valueChanges of the control fires, the group
    // has not yet taken over the new kind.
    this.store.dispatch(
      ChatChannelActions.changeChannelsType({ channelType: this.searchForm.controls.type.value }),
    );
  }

  protected changeReadStatus(channelId: number, isRead: boolean): void {
    if (isRead) {
      this.socket.markChannelRead(channelId);
    } else {
      // The open channel can be marked as unread too: the effect above does not watch the read
      // status and so does not undo it.
      this.socket.markChannelUnread(channelId);
    }
  }

  private loadNextPage(): void {
    this.store.dispatch(ChatChannelActions.nextChannelPage());
  }

  /** Enabled again, the form announces its values, and so loads the list anew. */
  private switchForm(isInert: boolean): void {
    if (isInert) {
      // Silent, since an event from the type control would reload the own list while the hits are
      // showing.
      this.searchForm.reset({ search: '', type: 'ALL' }, { emitEvent: false });
      this.searchForm.disable({ emitEvent: false });
    } else if (this.searchForm.disabled) {
      // The check on disabled matters at the first run of the effect: enable() emits even on an
      // enabled form and would cause an extra reload.
      this.searchForm.enable();
    }
  }
}
