/*
 * Runs the chat state as a whole: actions, socket messages and scripted server answers go in, and
 * the tests read the outcome through the selectors. `setUp` opens channel 1, loads the channels
 * and hands out the helpers; a test then changes what the server answers, lets something happen,
 * waits for it to settle and compares ids. Where the order of events matters, `hold` keeps an
 * answer back so that the socket can speak between a request and its answer. The expected ids
 * follow from the page sizes, 50 for messages and 20 for channels.
 */
import { HttpRequest } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ChatSocketService } from '@app/core/chat/chat-socket.service';
import { PendingChatMessage } from '@app/core/chat/pending-chat-message';
import { AccountUser } from '@app/core/events/bus-event';
import { draftsKey } from '@app/core/session/accounts/stored-account';
import { AccountActions, GlobalSearchActions } from '@app/core/store';
import { Actions, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import { EmptyPage, setUpClient } from '@testing/client';
import { settle } from '@testing/harnesses';
import {
  ChatChannelActions,
  ChatMessageActions,
  ChatPendingMessageActions,
  provideChatState,
  selectChannelProfile,
  selectChannelSearchState,
  selectChannelsState,
  selectFoundChannels,
  selectMessagesFailed,
  selectMessagesLoading,
  selectVisibleChannelMessages,
  selectVisibleChannels,
} from '.';
import { ANN, BOB, channel, message, profile, range, serverWith } from '../channels/channels.harness';

const ACCOUNT = { userId: 1, companyId: 'acme' };

/** Channel 1 is open. The server holds its messages from 1 to `history.latest`. */
async function setUp(latest = 3) {
  // An object rather than a number, so that a test can raise `latest` later and `pageOf` sees it
  // with the next request.
  const history = { latest };
  // Pages count back from the newest message. With `latest` at 120, page 0 is 71 to 120, page 1 is
  // 21 to 70 and page 2 is 1 to 20. A request without a `page` gets page 0, as `Number(null)` is
  // 0.
  const pageOf = ({ params }: HttpRequest<unknown>) => {
    const newest = history.latest - 50 * Number(params.get('page'));
    return range(Math.max(1, newest - 49), newest).map(id => message(id));
  };
  const server = serverWith([channel(1), channel(2), channel(3)])
    .on('/channel/1/details_with_history', request => ({
      details: profile(channel(1)),
      history: pageOf(request),
    }))
    .on('/channel/1/history', pageOf);
  const { store, socket } = setUpClient({
    server,
    routes: [{ path: 'messages/:channelId', component: EmptyPage, providers: [provideChatState()] }],
  });
  const router = TestBed.inject(Router);
  // All actions go out in one go, with no pause between them; only then does it wait.
  const dispatch = (...actions: Action[]) => (actions.forEach(action => store.dispatch(action)), settle());
  const goTo = (address: string) => router.navigateByUrl(address).then(settle);
  // A signal from `selectSignal` is computed when it is read, so it may be created here although
  // the slice "chat" comes only with the route below.
  const channels = store.selectSignal(selectVisibleChannels);
  const messages = store.selectSignal(selectVisibleChannelMessages);
  // The route provides the chat state, so it has to be opened before the first chat action, or no
  // reducer or effect would be there to take it.
  await goTo('/messages/1');
  await dispatch(ChatChannelActions.loadChannels());
  return {
    ...{ server, store, socket, router, history, dispatch, goTo, channels, messages },
    channelIds: () => channels().map(({ channelId }) => channelId),
    messageIds: () => messages().map(({ messageId }) => messageId),
    reconnect: () =>
      dispatch(AccountActions.setUserSocketOffline(ACCOUNT), AccountActions.setUserSocketOnline(ACCOUNT)),
  };
}

describe('the list of channels', () => {
  it('moves a channel up with its new message, unread unless it is open or the message is one’s own', async () => {
    const { socket, channels } = await setUp();
    // Channel 1 is open and 202 is the user's own, so both count as read; 203 comes from somebody
    // else in a closed channel and does not.
    socket.receive(message(201, 1));
    socket.receive(message(202, 2, { user: ANN }));
    socket.receive(message(203, 3));
    // Meant for an account of another company: channel 1 has to keep 201 as its last message and
    // its place at the end.
    socket.receive(message(204, 1), { ...ACCOUNT, companyId: 'other' } as AccountUser);
    expect(channels().map(({ lastMessage, read }) => [lastMessage?.messageId, read])).toEqual([
      [203, false],
      [202, true],
      [201, true],
    ]);

    // A read mark counts only if it is the user's own: BOB's leaves the channel unread, ANN's
    // marks it as read. Neither becomes the last message that the list shows.
    socket.receive(message(205, 3, { messageType: 'SYSTEM_READ', user: BOB }));
    expect(channels()[0]?.read).toBe(false);
    socket.receive(message(206, 3, { messageType: 'SYSTEM_READ', user: ANN }));
    expect(channels()[0]?.read).toBe(true);
  });

  it('fetches each unknown channel that gets a message, but adds none to a search', async () => {
    const { server, socket, dispatch, channelIds } = await setUp();
    // Channels 7 to 9 are in no list yet, so their data can come only from this request. The
    // newest message is in 8, hence 8 before 7 below.
    [7, 8, 9].forEach(id =>
      server.on(`/channel/${id}/get`, () => channel(id, { lastMessage: message(200 + id, id) })),
    );
    socket.receive(message(207, 7));
    socket.receive(message(208, 8));
    await settle();
    expect(channelIds()).toEqual([8, 7, 1, 2, 3]);

    server.on('searchString=ch', () => [channel(3), channel(1)]);
    await dispatch(ChatChannelActions.searchChannels({ search: 'ch' }));
    // Whether channel 9 would match 'ch' is for the server to say, so the hits stay as they were,
    // in the server's order: 3 before 1.
    socket.receive(message(209, 9));
    await settle();
    expect(channelIds()).toEqual([3, 1]);
  });

  it.each([
    ['an older', 50, undefined],
    ['the last', 98, true],
  ])('shows a deletion only if it concerns the last message: %s', async (_, messageId, deleted) => {
    // The last message of channel 2 is 98. A deletion of 50 must neither replace it nor mark it as
    // deleted, and in both cases the channel stays second in the list.
    const { socket, channels } = await setUp();
    socket.receive(message(messageId, 2, { messageType: 'MESSAGE_DELETED', deleted: true }));
    const { lastMessage } = channels()[1]!;
    expect([lastMessage?.messageId, lastMessage?.deleted]).toEqual([98, deleted]);
  });

  it.each([
    ['the open channel', 1, ANN, [2, 3], '/messages'],
    ['another channel', 2, ANN, [1, 3], '/messages/1'],
    ['somebody else', 1, BOB, [1, 2, 3], '/messages/1'],
  ])('follows a leaving: %s', async (_, channelId, user, ids, address) => {
    const { socket, router, channelIds } = await setUp();
    // Only the user's own leaving removes a channel, and the address changes only if that channel
    // was the open one. With BOB leaving, list and address stay.
    socket.receive(message(200, channelId, { messageType: 'SYSTEM_LEAVE', user }));
    await settle();
    expect([channelIds(), router.url]).toEqual([ids, address]);
  });

  it('has more while its last page was full, whatever messages have added since', async () => {
    const { server, store, socket, dispatch, channelIds } = await setUp();
    const state = store.selectSignal(selectChannelsState);
    server
      .on('page=0&pageSize=20', () => range(1, 20).map(id => channel(id)))
      .on('/21/get', () => channel(21));
    await dispatch(ChatChannelActions.changeChannelsType({ channelType: 'ALL' }));
    // Now 21 channels are held although the page brought 20. `hasMore` has to go by the full page,
    // not by the number of channels held.
    socket.receive(message(79, 21));
    await settle();
    expect(state().hasMore).toBe(true);

    // After the failure the same page has to be asked for again: had the count moved on to page 2,
    // channel 22 would be missing below.
    server.fail('page=1');
    await dispatch(ChatChannelActions.nextChannelPage());
    expect(state()).toMatchObject({ isLoading: false, failedPage: 'next' });
    // Channel 21 is known from the socket already and must appear once. Two channels are fewer
    // than 20, so this page is the last.
    server.on('page=1', () => [channel(21), channel(22)]);
    await dispatch(ChatChannelActions.nextChannelPage());
    expect([channelIds(), state().hasMore]).toEqual([range(1, 22), false]);
  });

  it('drops a page that answers an earlier query', async () => {
    const { server, dispatch, channelIds } = await setUp();
    // Both arrays fill as matching requests arrive, so their first entry can be read only after
    // the dispatches below.
    const [late, search] = [server.hold('page=1'), server.hold('searchString=x&channelType=ALL')];
    server.on('channelType=TEAM', () => [channel(2)]);
    await dispatch(ChatChannelActions.nextChannelPage());
    await dispatch(ChatChannelActions.searchChannels({ search: 'x' }));
    await dispatch(ChatChannelActions.changeChannelsType({ channelType: 'TEAM' }));
    // By now the list shows the team chats. Neither the next page of the first list nor the hits
    // for 'x' belong there, so 8 and 9 must not show up.
    late[0]!.answer([channel(8)]);
    search[0]!.answer([channel(9)]);
    await settle();
    expect(channelIds()).toEqual([2]);
  });

  it('catches up after a break in the line, and keeps what came since', async () => {
    const { server, socket, reconnect, channelIds } = await setUp();
    // Holds back the list that the reconnect asks for, while the request for the single channel 8
    // is answered at once.
    const held = server.on('/channel/8/get', () => channel(8)).hold('/search/channels');
    await reconnect();
    socket.receive(message(200, 8));
    await settle();
    // Channels 2 and 3 are missing from the new list and go. Channel 8 is missing too but came
    // over the socket after the request, so it stays.
    held[0]!.answer([channel(9, { lastMessage: message(300, 9) }), channel(1)]);
    await settle();
    expect(channelIds()).toEqual([9, 1, 8]);
  });

  it.each([
    ['all chats', ChatChannelActions.loadChannels(), [3, 1, 8]],
    ['the hits of a search', ChatChannelActions.searchChannels({ search: 'ch' }), [1, 3]],
    ['the team chats', ChatChannelActions.changeChannelsType({ channelType: 'TEAM' }), [3, 1]],
  ])('keeps what the socket tells while the server lists %s', async (_, load, ids) => {
    const { server, socket, dispatch, channels, channelIds } = await setUp();
    const held = server.on('/channel/8/get', () => channel(8)).hold('/search/channels');
    await dispatch(load);
    // The first counts as read already, but the server's list is older than that.
    socket.receive(message(200, 1, { messageType: 'SYSTEM_READ', user: ANN }));
    // These three meet a list that was requested earlier: 2 has been left, 3 has a newer message,
    // and 8 is unknown. Channel 8 may join only the list of all chats, since nobody can tell here
    // whether it fits a search or a type.
    socket.receive(message(201, 2, { messageType: 'SYSTEM_LEAVE', user: ANN }));
    socket.receive(message(203, 3));
    socket.receive(message(208, 8));
    await settle();
    // The answer is out of date: it calls 1 unread, still has 2, and knows nothing of 203. What
    // the socket told in the meantime has to win on all three points.
    held[0]!.answer([channel(1, { read: false }), channel(2), channel(3)]);
    await settle();

    expect(channelIds()).toEqual(ids);
    const [first, third] = [1, 3].map(id => channels().find(({ channelId }) => channelId === id));
    expect([first?.read, third?.read, third?.lastMessage?.messageId]).toEqual([true, false, 203]);
  });

  it('skips none after a channel was left', async () => {
    const { server, socket, dispatch, channelIds } = await setUp();
    const all = range(1, 21).map(id => channel(id));
    server.on('/search/channels', ({ params }) => {
      const start = 20 * Number(params.get('page'));
      return all.slice(start, start + 20);
    });
    await dispatch(ChatChannelActions.changeChannelsType({ channelType: 'ALL' }));
    // Removes channel 5 on the server, so 21 slides from the start of page 1 to the end of page 0.
    // Page 1 is now empty: 21 is found only if page 0 is asked for again, and its 19 known
    // channels must not appear twice.
    all.splice(4, 1);
    socket.receive(message(200, 5, { messageType: 'SYSTEM_LEAVE', user: ANN }));
    await dispatch(ChatChannelActions.nextChannelPage());
    expect(channelIds()).toEqual([1, 2, 3, 4, ...range(6, 21)]);
  });

  it('marks the channels with hits too, also those that it has not loaded', async () => {
    const { store, socket, dispatch } = await setUp();
    const found = store.selectSignal(selectFoundChannels);
    // Channel 40 is in none of the loaded lists. The read mark can reach it only if the search
    // result has put it among the stored channels, from which `selectFoundChannels` reads.
    const searchResult = { channels: [channel(40, { read: false })], items: [], allHighlightedTerms: [] };
    await dispatch(GlobalSearchActions.performGlobalSearchSuccess({ searchResult }));
    socket.receive(message(200, 40, { messageType: 'SYSTEM_READ', user: ANN }));
    expect(found()).toMatchObject([{ channelId: 40, read: true }]);
  });
});

describe('the history', () => {
  const older = ChatMessageActions.nextMessages();

  it.each([
    ['keeps the older pages after a short break', 130, range(21, 130)],
    ['starts anew after a break of more than a page', 190, range(141, 190)],
  ])('%s, and pages on without a gap', async (_, latest, shown) => {
    // 71 to 120 are loaded at first, and the older page adds 21 to 70. After the break the newest
    // page is 81 to 130, which overlaps, or 141 to 190, which leaves 121 to 140 missing; then the
    // older messages have to go, or the gap would stay hidden.
    const { socket, history, dispatch, reconnect, messageIds } = await setUp(120);
    await dispatch(older);
    history.latest = latest;
    const reloaded = reconnect();
    // The newest message comes by socket too, before the reload has settled. It must show once,
    // and finding it in the reloaded page must not pass for an overlap with the older ones.
    socket.receive(message(latest));
    await reloaded;
    expect(messageIds()).toEqual(shown);

    await dispatch(older);
    // With 110 messages held up to 130, the next page is page 2 with 1 to 30. After the new start
    // it is page 1 with 91 to 140.
    expect(messageIds()).toEqual(range(latest === 130 ? 1 : 91, latest));
  });

  it('passes over pages that new messages have filled with known ones', async () => {
    const { socket, history, dispatch, messageIds } = await setUp(120);
    // Now 71 to 230 are held. Counted from 230, page 1 is 131 to 180 and page 2 is 81 to 130,
    // nothing new in either; page 3 with 31 to 80 is the first that brings older messages, and one
    // action has to get there.
    range(121, 230).forEach(id => socket.receive(message(id)));
    history.latest = 230;
    await dispatch(older);
    expect(messageIds()).toEqual(range(31, 230));
  });

  it('keeps the older pages through a step within the channel', async () => {
    const { dispatch, goTo, messageIds } = await setUp(120);
    await dispatch(older);
    // The address changes but the channel does not, so the history must not be loaded anew; that
    // would leave only 71 to 120.
    await goTo('/messages/1?step');
    expect(messageIds()).toEqual(range(21, 120));
  });

  it('takes neither profile nor page of the channel before for the open one’s', async () => {
    const { server, store, dispatch, goTo } = await setUp(120);
    // '/1/history' does not match the request for details and history, whose path has
    // 'details_with_history' after the id. So the two holds catch one request each.
    const [late, opened] = [server.hold('/1/history'), server.hold('/2/details_with_history')];
    await dispatch(older);
    await goTo('/messages/2');
    // A late page of channel 1. It must not end the loading of channel 2, whose own answer is
    // still held, and the old profile must not pass for that of channel 2.
    late[0]!.answer([message(70)]);
    await settle();
    expect(store.selectSignal(selectChannelProfile)()).toBeUndefined();
    expect(store.selectSignal(selectMessagesLoading)()).toBe(true);

    opened[0]!.answer({ details: profile(channel(2)), history: [] });
    await settle();
    await dispatch(older);
    // Paging starts afresh with the new channel: even after an empty history exactly one request
    // goes out, for page 1.
    expect(server.asked('/2/history')).toEqual([expect.stringContaining('page=1&pageSize=50')]);
  });

  it('goes on to the first page that holds more than read marks', async () => {
    const { server, goTo, dispatch, messageIds } = await setUp();
    // Read marks are held but not shown, so a page of nothing else would look like an empty chat.
    // Opening the channel has to go on through page 1, also all marks, to page 2; the next step
    // then asks for page 3.
    const marks = range(101, 150).map(id => message(id, 2, { messageType: 'SYSTEM_READ' }));
    server
      .on('/2/details_with_history', () => ({ details: profile(channel(2)), history: marks }))
      .on('/2/history?page=1', () => marks)
      .on('/2/history?page=2', () => range(51, 100).map(id => message(id, 2)))
      .on('/2/history?page=3', () => [message(50, 2)]);
    await goTo('/messages/2');
    expect(messageIds()).toEqual(range(51, 100));
    await dispatch(older);
    expect(messageIds()).toEqual(range(50, 100));
  });

  it('asks again for the page that failed', async () => {
    const { server, store, dispatch, messageIds } = await setUp(60);
    const state = () => [selectMessagesLoading, selectMessagesFailed].map(flag => store.selectSignal(flag)());
    // Page 0 with 11 to 60 is in already; the failure hits page 1 with 1 to 10. The retry has to
    // fetch just that page and clear the failure.
    server.fail('/1/history');
    await dispatch(older);
    expect(state()).toEqual([false, true]);
    server.heal('/1/history');
    await dispatch(ChatMessageActions.retryMessages());
    expect([state(), messageIds()]).toEqual([[false, false], range(1, 60)]);
  });

  it('takes votes and deletions only for the messages that it holds', async () => {
    const { socket, messages, messageIds } = await setUp(60);
    // 11 to 60 are held. The vote on 2 and the deletion of 3 concern messages further back, and
    // adding them would tear a hole into the history; 59 and 60 are held and take the changes.
    for (const id of [2, 59]) {
      socket.receive(message(id, 1, { pollResponse: true, attachedAppId: 7 }));
      socket.receive(message(id + 1, 1, { messageType: 'MESSAGE_DELETED', deleted: true }));
    }
    expect(messageIds()).toEqual(range(11, 60));
    expect(messages().slice(-2)).toMatchObject([{ attachedAppId: 7 }, { deleted: true }]);
  });

  it('shows the first hit in the channel that is opened next, and ends the search in one without', async () => {
    const { store, dispatch, goTo } = await setUp();
    const hits = [message(3, 1), message(12, 2), message(11, 2)];
    const search = store.selectSignal(selectChannelSearchState);
    // The active hit, 3, lies in channel 1. Opening channel 2 has to make its first hit, 12, the
    // active one, otherwise the index would be -1. Channel 3 has no hit, so the query is emptied
    // too.
    await dispatch(
      GlobalSearchActions.setChatResults({ messages: hits, chatActiveMessageId: 3, chatQuery: 'te' }),
    );
    await goTo('/messages/2');
    expect(search()).toEqual({ messages: hits.slice(1), activeMessagesIndex: 0, query: 'te' });
    await goTo('/messages/3');
    expect(search()).toEqual({ messages: [], activeMessagesIndex: -1, query: '' });
  });
});

describe('an own message', () => {
  afterEach(() => void vi.useRealTimers());

  async function send() {
    const client = await setUp(1);
    // Has to stand before the sending, or the three seconds would run on the real clock. Only
    // these two functions are replaced, so promises settle as usual.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const chat = TestBed.inject(ChatSocketService);
    chat.sendTextMessage({ channelId: 1, message: 'Hi' }).subscribe();
    const last = () => client.messages().at(-1) as PendingChatMessage;
    // The echo has a number from the server as its id; `clientUuid` alone ties it to the pending
    // message.
    return { ...client, chat, last, echo: message(2, 1, { user: ANN, clientUuid: last().clientUuid }) };
  }

  it('fails after three seconds, goes again under the same id, and gives way to its echo', async () => {
    const { chat, socket, last, echo, messageIds } = await send();
    vi.advanceTimersByTime(2999);
    // While the message is still pending, sending again must do nothing, hence one entry in
    // `socket.sent`. One millisecond later, at 3000, it fails.
    chat.resendPendingMessage(last());
    expect([last().status, socket.sent.length]).toEqual(['PENDING', 1]);
    vi.advanceTimersByTime(1);
    expect(last().status).toBe('FAILED');

    chat.resendPendingMessage(last());
    // The second sending equals the first, client id included, so that an echo of either fits the
    // same message. It also starts a new term of three seconds.
    expect([last().status, socket.sent[1]]).toEqual(['PENDING', socket.sent[0]]);
    vi.advanceTimersByTime(3000);
    expect(last().status).toBe('FAILED');
    // The echo replaces the message even after it has failed: 2 stands once, with no failed copy
    // beside it.
    socket.receive(echo);
    expect(messageIds()).toEqual([1, 2]);
  });

  it('of the page before stands as failed once the history lacks it', async () => {
    // As a pending message is stored: the client uuid takes the place of the numeric `messageId`.
    const unconfirmed = ['arrived', 'lost'].map((clientUuid, index) => ({
      ...message(20 + index, 2, { user: ANN, clientUuid }),
      messageId: clientUuid,
      status: 'PENDING',
    }));
    const drafts = { 'unconfirmed chat messages': unconfirmed };
    // Stored before `setUp`, so that the client finds the messages when it starts.
    sessionStorage.setItem(draftsKey('acme-ann'), JSON.stringify(drafts));
    onTestFinished(() => sessionStorage.clear());
    const { server, socket, messages, messageIds, goTo } = await setUp();
    server.on('/2/details_with_history', () => ({
      details: profile(channel(2)),
      history: [message(10, 2, { clientUuid: 'arrived' })],
    }));
    await goTo('/messages/2');
    // The history has the uuid 'arrived' under id 10, so the stored copy goes. 'lost' is not in it
    // and turns to failed; nothing is sent again without the user.
    expect(messageIds()).toEqual([10, 'lost']);
    expect([messages().at(-1), socket.sent]).toMatchObject([{ status: 'FAILED' }, []]);

    // It was still on its way when the page was loaded anew.
    socket.receive(message(30, 2, { user: ANN, clientUuid: 'lost' }));
    expect(messageIds()).toEqual([10, 30]);
  });

  it('shows once and never fails when the history has it although the echo was lost', async () => {
    const { server, echo, reconnect, messageIds } = await send();
    // The list alone would not show a timer that still runs, since failing a message that is
    // already gone changes nothing in the state. So the action itself is watched: the timer has to
    // be stopped along with the removal.
    const failed = vi.fn();
    TestBed.inject(Actions)
      .pipe(ofType(ChatPendingMessageActions.effectUpdatePendingMessageStatusToFailed))
      .subscribe(failed);
    server.on('details_with_history', () => ({ details: profile(channel(1)), history: [message(1), echo] }));
    await reconnect();
    vi.advanceTimersByTime(3000);
    expect(messageIds()).toEqual([1, 2]);
    expect(failed).not.toHaveBeenCalled();
  });
});
