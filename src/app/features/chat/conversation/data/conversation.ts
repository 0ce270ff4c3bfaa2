/*
 * Joins two sources of messages behind one set of signals: the live channel from the store, and
 * the surroundings of a search hit from `SearchContext`. While a search is active, `messages`,
 * `hasMore`, `isLoading` and `hasFailed` read from the search, and `loadOlder` and `retry` act on
 * it; otherwise they use the store. Apart from that choice, read marks and changes of members are
 * turned into the time up to which everybody has read. The constructor starts the side effects,
 * which follow the live channel even during a search: marking it read and announcing arrivals and
 * failures.
 */
import { LiveAnnouncer } from '@angular/cdk/a11y';
import { Injectable, computed, effect, inject, linkedSignal, untracked } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { ChatSocketService } from '@app/core/chat/chat-socket.service';
import { isPending } from '@app/core/chat/pending-chat-message';
import { selectCurrentUserId } from '@app/core/store';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { filter, throttleTime } from 'rxjs';
import {
  ChatMessage,
  ChatMessageActions,
  ChatPendingMessageActions,
  oldestFirst,
  selectChannelProfile,
  selectChannelReadMessages,
  selectCurrentChannelId,
  selectMessagesFailed,
  selectMessagesLoading,
  selectVisibleChannelMessages,
} from '../../state';
import { reachesBeginning } from './conversation-rows';
import { changesMembers, readByAllUntil } from './read-by-all';
import { SearchContext } from './search-context';

/** A screen reader cannot follow more than a message in this many milliseconds. */
const ANNOUNCING_PAUSE = 1000;

/** What the open channel shows, live or around a search hit, and what can be done with its messages. */
@Injectable()
export class Conversation {
  private readonly store = inject(Store);
  private readonly socket = inject(ChatSocketService);
  private readonly chatApi = inject(ChatApiService);
  private readonly rowActions = inject(RowActionService);
  private readonly announcer = inject(LiveAnnouncer);

  /** It stays the last one while the page closes. */
  readonly channelId = toSignal(this.store.select(selectCurrentChannelId).pipe(filter(id => id !== null)), {
    initialValue: 0,
  });
  readonly profile = this.store.selectSignal(selectChannelProfile);
  /**
   * Created in a field initializer because its constructor calls `inject()`, which throws outside
   * an injection context.
   */
  readonly search = new SearchContext();

  private readonly live = this.store.selectSignal(selectVisibleChannelMessages);
  private readonly readMarks = this.store.selectSignal(selectChannelReadMessages);
  private readonly isLiveLoading = this.store.selectSignal(selectMessagesLoading);
  private readonly hasLiveFailed = this.store.selectSignal(selectMessagesFailed);

  readonly messages = computed(() => (this.search.isActive() ? this.search.messages() : this.live()));
  /**
   * The live history has more to load until the creation of the channel is among its messages; the
   * number of loaded messages plays no part.
   */
  readonly hasMore = computed(() =>
    this.search.isActive() ? this.search.hasPrevious() : !reachesBeginning(this.live()),
  );
  readonly isLoading = computed(() =>
    this.search.isActive() ? this.search.isLoading() : this.isLiveLoading(),
  );
  readonly hasFailed = computed(() =>
    this.search.isActive() ? this.search.hasFailed() : this.hasLiveFailed(),
  );

  /**
   * Read marks and changes of members come from two lists, so they are merged and sorted:
   * `readByAllUntil` replays them in order, and a leave before a mark means something else than a
   * leave after it.
   */
  private readonly history = computed(() =>
    [...this.readMarks(), ...this.live().filter(changesMembers)].sort(oldestFirst),
  );
  /** A member who joins takes no double tick away. */
  readonly lastReadTimestamp = linkedSignal({
    // The profile is part of the source so that the computation can tell a change of history from
    // a change of profile.
    source: () => ({ profile: this.profile(), history: this.history() }),
    // When somebody joins who has read nothing, `readByAllUntil` gives undefined and the earlier
    // time stays. With a different profile object the earlier value belongs to other members, so
    // it falls back to 0 and no message counts as read by all.
    computation: ({ profile, history }, previous?: { source: { profile: unknown }; value: number }): number =>
      (profile && readByAllUntil(history, profile)) ??
      (previous && previous.source.profile === profile ? previous.value : 0),
  });

  constructor() {
    // Compared by id, so a new object for the same newest message, as after a deletion or a vote,
    // does not mark the channel read again.
    const newest = computed(() => this.live().at(-1), { equal: (a, b) => a?.messageId === b?.messageId });
    effect(() => {
      const message = newest();
      // Only `newest` may trigger the effect; signals that the socket reads during the call would
      // otherwise become dependencies as well. An empty channel sends nothing.
      untracked(() => message && this.socket.markChannelRead(message.channelId));
    });
    this.announceNewMessages();
    this.announceFailures();
  }

  loadOlder(): void {
    if (this.search.isActive()) {
      this.search.load('previous');
    } else {
      this.store.dispatch(ChatMessageActions.nextMessages());
    }
  }

  retry(): void {
    if (this.search.isActive()) {
      this.search.reload();
    } else {
      this.store.dispatch(ChatMessageActions.retryMessages());
    }
  }

  /** The message changes when the server tells everybody of its deletion. */
  deleteMessage({ channelId, messageId }: ChatMessage): void {
    // Nothing is removed here, whether the request succeeds or fails.
    this.rowActions
      .run({
        once: `delete message ${messageId}`,
        confirmLoss: {
          title: 'delete_message',
          message: 'are_you_sure_want_to_delete_message_for_everyone',
          primaryButtonText: 'delete',
          secondaryButtonText: 'cancel',
        },
        // Passed as a function, so that the request is made only once the question has been
        // confirmed.
        request: () => this.chatApi.deleteMessageUsingPOST(channelId, Number(messageId)),
      })
      .subscribe();
  }

  resendPendingMessage(message: ChatMessage): void {
    // A message that the server has already confirmed is ignored, since sending it again would
    // post it twice.
    if (isPending(message)) {
      this.socket.resendPendingMessage(message);
    }
  }

  deletePendingMessage({ messageId }: ChatMessage): void {
    this.store.dispatch(
      ChatPendingMessageActions.deletePendingMessageAndTimeout({ messageId: String(messageId) }),
    );
  }

  /** Only what arrives is read out; a live region around the list would repeat every history that loads. */
  private announceNewMessages(): void {
    const currentUserId = this.store.selectSignal(selectCurrentUserId);
    // Own messages, votes and other channels are filtered out before the throttle, so that they
    // cannot use up its pause. Of messages at 0, 300 and 600 ms, the first is announced at once
    // and the third at 1000 ms; the second is dropped.
    inject(Actions)
      .pipe(
        ofType(ChatMessageActions.effectAppendMessage),
        filter(
          ({ message: { messageType, channelId, user, pollResponse } }) =>
            messageType === 'CHAT' &&
            !pollResponse &&
            channelId === this.channelId() &&
            user?.userId !== currentUserId(),
        ),
        throttleTime(ANNOUNCING_PAUSE, undefined, { leading: true, trailing: true }),
        takeUntilDestroyed(),
      )
      .subscribe(({ message: { user, message, attachedApp, attachedMedia } }) => {
        // An empty text has to fall through to the question of a poll or the name of the first
        // file, which `??` would not allow.
        const content = message || attachedApp?.item?.question || attachedMedia?.[0]?.name;
        void this.announcer.announce(`${user?.screenName}: ${content ?? ''}`);
      });
  }

  /** An alert in the row itself would sound again whenever scrolling draws it. */
  private announceFailures(): void {
    // Injected here and not in the callback, which runs later, outside the injection context of
    // the constructor.
    const texts = inject(TranslateService);
    inject(Actions)
      .pipe(ofType(ChatPendingMessageActions.effectUpdatePendingMessageStatusToFailed), takeUntilDestroyed())
      .subscribe(() => void this.announcer.announce(texts.instant('message_could_not_sent'), 'assertive'));
  }
}
