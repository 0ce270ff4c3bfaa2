/*
 * Keeps a separate list of messages around the active search hit and lets it grow to both sides. A
 * change of hit empties the list and loads its surroundings; `load` then asks for the page before
 * the first or after the last message, and `take` merges the answer and decides whether more can
 * follow. Requests share one `LatestRequest`, which also supplies the loading and failure states.
 * Deletions and appended messages from the store's actions only alter messages that are already in
 * the list.
 */
import { computed, effect, inject, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import { selectChatSearchResults } from '@app/core/store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { LatestRequest } from '@app/shared/lists/paged-list/latest-request';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { ChatMessageActions, withoutQuoteOf } from '../../state';
import { reachesBeginning } from './conversation-rows';

export type ContextDirection = 'both' | 'previous' | 'after';

/** The messages around the search hit that the chat shows. Make it where `inject()` works. */
export class SearchContext {
  private readonly chatApi = inject(ChatApiService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly results = inject(Store).selectSignal(selectChatSearchResults);
  private readonly request = new LatestRequest();

  readonly isActive = computed(() => !!this.results().query);
  /**
   * Undefined without a query, and also when the active id is not among the results; in both cases
   * `load('both')` sends nothing.
   */
  readonly hit = computed(() => {
    const { messages, activeMessageId, query } = this.results();
    return query ? messages.find(({ messageId }) => messageId === activeMessageId) : undefined;
  });
  readonly messages = signal<readonly ChannelMessageDTO[]>([]);
  readonly hasPrevious = signal(false);
  readonly hasNext = signal(false);
  readonly isLoading = this.request.isLoading;
  /** Later pages keep their button, which tries again. */
  readonly hasFailed = computed(() => this.request.hasFailed() && !this.messages().length);

  constructor() {
    effect(() => {
      // Read only to make the effect depend on it. The reload is untracked because `load` reads
      // `messages` for its defaults, and each page that arrives would otherwise start the reload
      // again.
      this.hit();
      untracked(() => this.reload());
    });
    // New messages stay out, but deletions and votes show in those at hand.
    inject(Actions)
      .pipe(
        ofType(ChatMessageActions.effectDeleteMessage, ChatMessageActions.effectAppendMessage),
        takeUntilDestroyed(),
      )
      .subscribe(({ message }) => this.update(message));
  }

  reload(): void {
    this.request.abandon();
    this.messages.set([]);
    this.hasPrevious.set(false);
    this.hasNext.set(false);
    this.load('both');
  }

  /**
   * The start defaults to the hit or to the outermost message on the side that grows. `take`
   * passes its own when a page has added nothing to that edge.
   */
  load(
    direction: ContextDirection,
    from = { both: this.hit(), previous: this.messages()[0], after: this.messages().at(-1) }[direction],
  ): void {
    if (from) {
      const size = APP_CONSTANTS.chatMessagesSize;
      // Only a failed further page raises a notice; a failed first page leaves the list empty,
      // which `hasFailed` reports instead.
      this.request.run(
        () => this.chatApi.messageContextUsingGET(from.channelId, from.messageId, direction, 0, size),
        answer => this.take(direction, answer),
        () => direction !== 'both' && this.notices.error('server_error'),
      );
    }
  }

  private take(direction: ContextDirection, answer: readonly ChannelMessageDTO[]): void {
    const isFull = answer.length >= APP_CONSTANTS.chatMessagesSize;
    if (direction !== 'after') {
      // Going back ends at the creation of the channel, not at a short page, while going forward
      // ends at a page that is not full.
      this.hasPrevious.set(!reachesBeginning(answer));
    }
    if (direction !== 'previous') {
      this.hasNext.set(isFull);
    }
    const shown = this.messages();
    // An answer can repeat the message it was asked from, so ids already in the list are left out.
    const ids = new Set(shown.map(({ messageId }) => messageId));
    const added = answer.filter(
      ({ messageId, messageType }) => messageType !== 'SYSTEM_READ' && !ids.has(messageId),
    );
    // Older pages come newest first: 76, 75, 74 asked from 76 becomes 74, 75 in front of 76.
    this.messages.set(direction === 'previous' ? [...added.reverse(), ...shown] : [...shown, ...added]);
    // The edge of the list has not moved, so asking from it again would bring the same page. The
    // search goes on from the last message of the answer, and stops at a page that is not full.
    if (!added.length && isFull) {
      // Nothing but read marks.
      this.load(direction, answer.at(-1));
    }
  }

  private update(changed: ChannelMessageDTO): void {
    if (changed.deleted) {
      this.messages.update(all => all.map(one => withoutQuoteOf(changed, one)));
    }
    // Looked up after the quotes were taken out, because that step may replace objects and the row
    // is found again by identity below.
    const known = this.messages().find(({ messageId }) => messageId === changed.messageId);
    if (known) {
      this.messages.update(all => all.map(one => (one === known ? { ...known, ...changed } : one)));
    }
  }
}
