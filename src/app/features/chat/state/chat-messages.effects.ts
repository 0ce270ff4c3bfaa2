/*
 * Loads the history of the open channel and passes on messages that the socket adds or deletes.
 * Navigation, a reconnect and a retry don't fetch anything themselves: they dispatch actions that
 * meet in `loadMessages$`, where one switchMap decides between the latest page and an older one.
 * Both ways end in `pagesUntil`, which may fetch several pages for one action, so the success
 * actions name the page that was reached last.
 */
import { Injectable, inject } from '@angular/core';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import * as ChatChannelActions from '@app/core/store/chat/chat-channel.actions';
import * as ChatMessageActions from '@app/core/store/chat/chat-message.actions';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { routerNavigatedAction } from '@ngrx/router-store';
import { Action, Store } from '@ngrx/store';
import { EMPTY, Observable, catchError, filter, map, of, pairwise, startWith, switchMap } from 'rxjs';
import { ChatEvents } from './chat-events';
import { selectMessagesState } from './chat.selectors';
import { isReadMark } from './message-order';
import { isNoneOfOurs } from './none-of-ours';
import { holds } from './stored-messages';

const { chatMessagesSize } = APP_CONSTANTS;

@Injectable()
export class ChatMessagesEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(ChatApiService);
  private readonly events = new ChatEvents();
  private readonly state = inject(Store).selectSignal(selectMessagesState);

  /** A step within the channel, as to its side panel, must not take the older pages from the reader. */
  readonly channelIdChange$ = createEffect(() =>
    this.actions$.pipe(
      ofType(routerNavigatedAction),
      map(() => this.events.openChannelId()),
      startWith(null),
      pairwise(),
      filter(([, id]) => id !== null),
      map(([before, id]) =>
        id === before ? ChatMessageActions.refreshMessages() : ChatMessageActions.loadMessages(),
      ),
    ),
  );

  /**
   * With no channel open there is nothing to catch up on; opening one loads its latest page
   * anyway.
   */
  readonly reloadMessagesOnReconnect$ = createEffect(() =>
    this.events.reconnected$.pipe(
      filter(() => this.events.openChannelId() !== null),
      map(() => ChatMessageActions.reloadMessagesOnReconnect()),
    ),
  );

  /**
   * `failedPage` still tells which request failed, since the reducer clears it only with the load
   * that follows. A failed older page is asked for again without starting over.
   */
  readonly retryMessages$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChatMessageActions.retryMessages),
      map(() =>
        this.state().failedPage === 'next'
          ? ChatMessageActions.nextMessages()
          : ChatMessageActions.loadMessages(),
      ),
    ),
  );

  /** One request at a time: the page of another channel, or of the history before a break, is dropped. */
  readonly loadMessages$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        ChatMessageActions.loadMessages,
        ChatMessageActions.refreshMessages,
        ChatMessageActions.reloadMessagesOnReconnect,
        ChatMessageActions.nextMessages,
      ),
      switchMap(({ type }) => {
        // The actions carry no channel, so the open one is read when they arrive. If there is
        // none, EMPTY still takes the place of a running request and so ends it.
        const channelId = this.events.openChannelId();
        if (channelId === null) {
          return EMPTY;
        }
        // An older page may join only a history known to be without a gap. While the first load is
        // running or after it failed, `pagedChannelId` is undefined, and `nextMessages` fetches
        // the latest page instead. Otherwise a `page` of 2 leads to page 3.
        const { pagedChannelId, page } = this.state();
        return type === ChatMessageActions.nextMessages.type && pagedChannelId === channelId
          ? this.olderPage(channelId, page + 1)
          : this.latestPage(channelId);
      }),
    ),
  );

  readonly websocketAppendMessage$ = createEffect(() =>
    this.events.received(ChatMessageActions.wsAppendMessage).pipe(
      filter(({ message }) => message.messageId != null),
      map(({ message }) => ChatMessageActions.effectAppendMessage({ message })),
    ),
  );

  readonly websocketDeleteMessage$ = createEffect(() =>
    this.events
      .received(ChatMessageActions.wsDeleteMessage)
      .pipe(map(({ message }) => ChatMessageActions.effectDeleteMessage({ message }))),
  );

  /**
   * An answer for another channel counts as a failure. An error that `isNoneOfOurs` recognises
   * leads to `leaveChannel`, which takes the channel off the list and the reader out of it.
   */
  private latestPage(channelId: number): Observable<Action> {
    return this.api.detailsWithHistoryUsingGET(channelId, 0, chatMessagesSize).pipe(
      switchMap(({ history, details: profile }) =>
        profile.channel.channelId === channelId
          ? this.pagesUntil(message => !isReadMark(message), channelId, 0, history).pipe(
              map(pages => ChatMessageActions.loadMessagesSuccess({ ...pages, profile })),
            )
          : of(ChatMessageActions.loadMessagesFailure()),
      ),
      catchError((error: unknown) =>
        of(
          isNoneOfOurs(error)
            ? ChatChannelActions.leaveChannel({ channelId })
            : ChatMessageActions.loadMessagesFailure(),
        ),
      ),
    );
  }

  /** New messages push the ones at hand into later pages. */
  private olderPage(channelId: number, page: number): Observable<Action> {
    // With pages of 20, 20 new messages turn the old page 0 into page 1. Asking for page 1 then
    // brings nothing new, so page 2 is fetched too, and `nextMessagesSuccess` reports page 2.
    const isNew = (message: ChannelMessageDTO) =>
      !isReadMark(message) && !holds(this.state().messages, message);
    // If a request fails midway, the pages fetched before it in this run are dropped as well.
    // `page` in the store hasn't moved, so a retry begins at the same place.
    return this.api.channelHistoryUsingGET(channelId, page, chatMessagesSize).pipe(
      switchMap(answer => this.pagesUntil(isNew, channelId, page, answer)),
      map(pages => ChatMessageActions.nextMessagesSuccess(pages)),
      catchError(() => of(ChatMessageActions.nextMessagesFailure())),
    );
  }

  /** Goes on to older pages until one shows something: that of a large group may hold read marks alone. */
  private pagesUntil(
    isShown: (message: ChannelMessageDTO) => boolean,
    channelId: number,
    page: number,
    answer: ChannelMessageDTO[],
  ): Observable<{ messages: ChannelMessageDTO[]; page: number }> {
    const messages = answer.filter(Boolean);
    // The history ends with a page that isn't full or that holds the channel's creation. This also
    // ends the recursion when nothing can be shown: with pages of 20, 12 read marks stop it, 20
    // read marks go on.
    const isLast =
      messages.length < chatMessagesSize ||
      messages.some(({ messageType }) => messageType === 'SYSTEM_CREATE');
    // The page number of the deepest call wins, while the messages of all pages passed on the way
    // are kept, read marks included.
    return isLast || messages.some(isShown)
      ? of({ messages, page })
      : this.api.channelHistoryUsingGET(channelId, page + 1, chatMessagesSize).pipe(
          switchMap(older => this.pagesUntil(isShown, channelId, page + 1, older)),
          map(older => ({ ...older, messages: [...messages, ...older.messages] })),
        );
  }
}
