/*
 * Keeps the chat's channel list in step with the server: it loads, searches and pages the list,
 * and turns socket events into actions that the reducer applies. Requests for the list go through
 * `answer`, which works in what was told meanwhile and gives way to a newer query, while socket
 * events are first narrowed to the current account. Search, filter and page are read from the
 * store and not from the action; this works because NgRx runs the reducers before the effects see
 * an action.
 */
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { SearchApiService } from '@app/api/search/search-api.service';
import { ofCurrentAccount } from '@app/core/events/of-current-account';
import { PendingWork } from '@app/core/events/pending-work';
import { UserService } from '@app/core/session/user/user.service';
import {
  GlobalSearchActions,
  MuteChannelsActions,
  selectGlobalSearchChannels,
  selectGlobalSearchState,
} from '@app/core/store';
import * as ChatChannelActions from '@app/core/store/chat/chat-channel.actions';
import { afterNavigation } from '@app/core/util/after-navigation';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import {
  EMPTY,
  Observable,
  catchError,
  concat,
  exhaustMap,
  filter,
  groupBy,
  map,
  mergeMap,
  of,
  reduce,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { withNews } from './channel-news';
import { ChatEvents } from './chat-events';
import { selectChannelsState, selectCurrentChannelId } from './chat.selectors';

/**
 * Plain action creators fit as they are. The reload after a break passes a function of its own,
 * since its action needs the number of pages too.
 */
type Success = (answer: { channels: ChatChannelDTO[] }) => Action;

@Injectable()
export class ChatChannelsEffects {
  private readonly actions$ = inject(Actions);
  private readonly chatApi = inject(ChatApiService);
  private readonly searchApi = inject(SearchApiService);
  private readonly router = inject(Router);
  private readonly users = inject(UserService);
  private readonly store = inject(Store);
  private readonly work = inject(PendingWork);
  private readonly events = new ChatEvents();
  private readonly state = this.store.selectSignal(selectChannelsState);
  private readonly globalSearch = this.store.selectSignal(selectGlobalSearchState);

  readonly loadChannels$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChatChannelActions.loadChannels),
      switchMap(() =>
        this.answer(this.searchApi.searchChannelsUsingGET(), ChatChannelActions.loadChannelsSuccess),
      ),
    ),
  );

  /**
   * The text in the action isn't read here: the reducer has put it into `currentSearch` by now,
   * and `page` takes it from there.
   */
  readonly searchChannel$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChatChannelActions.searchChannels),
      switchMap(() => this.answer(this.page(0), ChatChannelActions.searchChannelsSuccess)),
    ),
  );

  readonly changeChannelsType$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChatChannelActions.changeChannelsType),
      switchMap(() => this.answer(this.page(0), ChatChannelActions.changeChannelsTypeSuccess)),
    ),
  );

  /**
   * While a page is on its way, exhaustMap ignores further requests, so the same page isn't
   * fetched twice at once. A new search ends the inner stream through `takeUntil` in `answer`,
   * which frees this effect again. With a page size of 20, leaving one of 20 listed channels sets
   * `page` to -1, and page 0 is then asked for once more.
   */
  readonly loadNextPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChatChannelActions.nextChannelPage),
      exhaustMap(() =>
        this.answer(
          this.page(this.state().page + 1),
          ChatChannelActions.nextChannelPageSuccess,
          of(ChatChannelActions.nextChannelPageFailure()),
        ),
      ),
    ),
  );

  /** As far as the list was loaded: any of its channels may have been left or written in during the break. */
  readonly reloadChannelsOnReconnect$ = createEffect(() =>
    this.events.reconnected$.pipe(
      filter(() => this.events.isChatOpen()),
      switchMap(() => {
        // With a page size of 20, 45 listed channels ask for pages 0, 1 and 2. An empty list gives
        // 0, which `|| 1` turns into a request for the first page.
        const pages = Math.ceil(this.state().currentChannelIds.length / APP_CONSTANTS.pageSize) || 1;
        // The pages are fetched one after another and handed on as one list when the last is here,
        // because `withNews` takes a single answer. If one of them fails, nothing is dispatched
        // and the list stays as it was.
        return this.answer(
          concat(...Array.from({ length: pages }, (_, page) => this.page(page))).pipe(
            reduce((all, channels) => [...all, ...channels]),
          ),
          ({ channels }) => ChatChannelActions.reloadChannelsOnReconnectSuccess({ channels, pages }),
          EMPTY,
        );
      }),
    ),
  );

  /**
   * The reducer stores these records without adding their ids to `currentChannelIds`, so hits of
   * the global search don't slip into the list.
   */
  readonly channelsFound$ = createEffect(() =>
    this.store.select(selectGlobalSearchChannels).pipe(
      filter(channels => channels.length > 0),
      map(channels => ChatChannelActions.channelsFound({ channels })),
    ),
  );

  /**
   * Grouped by channel, so that a newer message replaces a lookup still running for the same
   * channel but leaves those for other channels alone. A single switchMap would lose the update of
   * one channel as soon as another was written in.
   */
  readonly newMessageForChannel$ = createEffect(() =>
    this.events.received(ChatChannelActions.newMessageForChannel).pipe(
      groupBy(({ message }) => message.channelId),
      mergeMap(ofOneChannel$ => ofOneChannel$.pipe(switchMap(({ message }) => this.channelAfter(message)))),
      map(channel => ChatChannelActions.newMessageForChannelSuccess({ channel })),
    ),
  );

  /** Another channel with hits of the global search shows its first one; a channel without any ends it. */
  readonly channelIdChangeUpdateGlobalSearch$ = createEffect(() =>
    this.store.select(selectCurrentChannelId).pipe(
      filter(id => id !== null && !!this.globalSearch().chatQuery),
      mergeMap(id => {
        const { messages, chatActiveMessageId } = this.globalSearch();
        const hits = messages.filter(({ channelId }) => channelId === id);
        // An active hit that lies in this channel stays active. With hits 4 and 7 here, an active
        // 7 is kept, while an active 12 from elsewhere gives way to 4.
        if (hits.some(({ messageId }) => messageId === chatActiveMessageId)) {
          return EMPTY;
        }
        return of(
          hits[0]
            ? GlobalSearchActions.setActiveMessageIdFromChatChannels({ messageId: hits[0].messageId })
            : GlobalSearchActions.resetFromChat(),
        );
      }),
    ),
  );

  /**
   * The open channel is being read and an own message is no news to its writer, so neither turns a
   * channel unread.
   */
  readonly updateChannelReadStatus$ = createEffect(() =>
    this.events.received(ChatChannelActions.updateChannelReadStatus).pipe(
      filter(
        ({ message }) =>
          this.events.isChatOpen() &&
          message.channelId !== this.events.openChannelId() &&
          !this.isOwn(message),
      ),
      map(({ message: { channelId } }) => ChatChannelActions.markChannelAsUnread({ channelId })),
    ),
  );

  /**
   * Other members' read marks come this way too; without the check for the sender they would
   * change the user's own.
   */
  readonly websocketUpdateChannelReadStatus$ = createEffect(() =>
    this.events.received(ChatChannelActions.wsSystemReadOrUnread).pipe(
      filter(({ message }) => this.events.isChatOpen() && this.isOwn(message)),
      map(({ message: { channelId }, read }) =>
        (read ? ChatChannelActions.markChannelAsRead : ChatChannelActions.markChannelAsUnread)({ channelId }),
      ),
    ),
  );

  readonly webSocketMuteChannel$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MuteChannelsActions.wsMuteChannel),
      ofCurrentAccount(),
      map(({ muted, channelId }) => MuteChannelsActions.muteCurrentChannel({ muted, channelId })),
    ),
  );

  /**
   * Another member's leaving must not take the channel from this user's list. For the user's own,
   * `leaveChannel` removes the record and, through the effect below, closes the channel if it is
   * open.
   */
  readonly webSocketLeaveChannel$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChatChannelActions.wsLeaveChannel),
      ofCurrentAccount(),
      filter(({ senderId }) => this.users.isCurrentUserById(senderId)),
      map(({ channelId }) => ChatChannelActions.leaveChannel({ channelId })),
    ),
  );

  /**
   * The open channel is compared after `afterNavigation()`, not at the time of the action.
   * `replaceUrl` keeps the channel just left out of the browser's history. Without `dispatch:
   * false` the leave action would be dispatched again, in an endless loop.
   */
  readonly leaveChannel$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ChatChannelActions.leaveChannel, ChatChannelActions.leaveOneToOneChannel),
        afterNavigation(),
        filter(({ channelId }) => channelId === this.events.openChannelId()),
        tap(() => void this.router.navigateByUrl('/messages', { replaceUrl: true })),
      ),
    { dispatch: false },
  );

  /**
   * Pages count from 0. Search and filter are those of the moment of the call, so requests made
   * together belong to the same query.
   */
  private page(page: number): Observable<ChatChannelDTO[]> {
    const { currentSearch, channelType } = this.state();
    return this.searchApi.searchChannelsUsingGET(currentSearch, channelType, page, APP_CONSTANTS.pageSize);
  }

  /** An answer that comes after the list has been asked for anew is dropped. */
  private answer(
    request$: Observable<ChatChannelDTO[]>,
    success: Success,
    failure$: Observable<Action> = of(ChatChannelActions.firstChannelPageFailure()),
  ): Observable<Action> {
    const { loadChannels, searchChannels, changeChannelsType } = ChatChannelActions;
    // Tracked only while the listed channels answer an earlier search or filter; a further page or
    // a plain reload goes untracked.
    const shown$ = this.state().isOutdated ? this.work.track('load', request$) : request$;
    // Channels missing from the answer go behind those it has. `takeUntil` stands after
    // `catchError`, so a failure that comes too late is dropped like a late answer.
    return withNews(shown$, this.actions$).pipe(
      map(({ channels, missing }) => success({ channels: [...channels, ...this.ifAllAreListed(missing)] })),
      catchError(() => failure$),
      takeUntil(this.actions$.pipe(ofType(loadChannels, searchChannels, changeChannelsType))),
    );
  }

  /** Whether a search or a tab has them, only the server knows. */
  private ifAllAreListed(ids: number[]): ChatChannelDTO[] {
    // The store's records fill in only for the full list, with no search and the filter 'ALL'. An
    // id without a record adds nothing.
    const { currentSearch, channelType, channels } = this.state();
    return currentSearch || channelType !== 'ALL' ? [] : ids.flatMap(id => channels.entities[id] ?? []);
  }

  /**
   * Gives the channel as it stands after the message, or nothing if the list needn't change. A
   * listed channel is answered from the store at once, another one is fetched.
   */
  private channelAfter(message: ChannelMessageDTO): Observable<ChatChannelDTO> {
    const { channels, currentChannelIds } = this.state();
    const listed = currentChannelIds.includes(message.channelId) && channels.entities[message.channelId];
    if (!listed) {
      // `withNews` takes an array, hence the wrapping. If the channel is left during the request,
      // its answer comes out empty and the channel doesn't return to the list. A failure is caught
      // in here, so the effect goes on with later messages.
      const request$ = this.chatApi.getChannelUsingGET(message.channelId).pipe(map(channel => [channel]));
      return withNews(request$, this.actions$).pipe(
        mergeMap(({ channels }) => channels),
        filter(channel => channel.channelId === message.channelId),
        catchError(() => EMPTY),
      );
    }
    // Deleting message 5 while 9 is the last changes neither the preview nor the order. Deleting 9
    // itself puts the deleted message in its place.
    const isOlderDeleted =
      message.messageType === 'MESSAGE_DELETED' && message.messageId !== listed.lastMessage?.messageId;
    return isOlderDeleted ? EMPTY : of({ ...listed, lastMessage: message });
  }

  private isOwn({ user }: ChannelMessageDTO): boolean {
    return this.users.isCurrentUserById(user?.userId);
  }
}
