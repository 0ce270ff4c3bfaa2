/*
 * Drives the chat socket service through a test client: state comes in by store actions and
 * `socket.receive`, and results are read from `socket.sent` or the typing stream. Each case calls
 * `setUp` for itself. Its `setOnline` changes socket and store together, then lets the service's
 * delay run out, so that waiting frames have gone before the next step.
 */
import { TestBed } from '@angular/core/testing';
import { setUpClient } from '@testing/client';
import { settle } from '@testing/harnesses';
import { firstValueFrom } from 'rxjs';
import { AccountUser } from '../events/bus-event';
import { AccountActions } from '../store';
import { effectUpdatePendingMessageStatusToFailed } from '../store/chat/chat-pending-message.actions';
import { ChatSocketService, TypingEvent } from './chat-socket.service';
import { PendingMessagesStore } from './pending-messages.store';

const ANN = { userId: 1, companyId: 'acme' };
const USER = { enterpriseId: 9, userId: 1, screenName: 'Ann' };
const files = ['a.jpg', 'b.jpg'].map(name => new File(['x'], name));

function setUp() {
  const client = setUpClient({ user: { enterpriseId: 9 } });
  const setOnline = (isOnline: boolean) => {
    client.socket.isOpen = isOnline;
    client.store.dispatch(
      (isOnline ? AccountActions.setUserSocketOnline : AccountActions.setUserSocketOffline)(ANN),
    );
    // Matches the service's 200 ms debounce. Without this step, going offline and online again
    // would merge into one signal, and nothing would go out in between.
    vi.advanceTimersByTime(200);
  };
  return { ...client, setOnline, chat: TestBed.inject(ChatSocketService) };
}

describe('ChatSocketService', () => {
  // RxJS times `debounceTime` with `setInterval` and `Date`, so these are the ones to control;
  // `setTimeout` keeps running for real.
  beforeEach(() => void vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] }));
  afterEach(() => void vi.useRealTimers());

  it('sends after the last upload, with the files in the order in which they were attached', async () => {
    const { chat, server, socket } = setUp();
    const uploads = server.hold('/channel/5/media/upload');
    chat.sendTextMessage({ channelId: 5, message: 'Look', files }).subscribe();
    await settle();
    // Answers the second file first. `forkJoin` waits for both and keeps the order of its inputs,
    // so nothing may go out yet, and 'a' still leads afterwards.
    uploads[1]!.answer({ mediaUUID: 'b' });
    await settle();
    expect(socket.sent).toEqual([]);

    uploads[0]!.answer({ mediaUUID: 'a' });
    await settle();
    expect(socket.sent).toEqual([
      {
        user: USER,
        messageType: 'CHAT',
        message: 'Look',
        channelId: 5,
        attachedMedia: [{ mediaUUID: 'a' }, { mediaUUID: 'b' }],
        clientUuid: expect.stringMatching(/^[\da-f-]{36}$/),
      },
    ]);
  });

  it('sends nothing when an upload fails', async () => {
    const { chat, server, socket } = setUp();
    server.fail('/media/upload');
    await expect(firstValueFrom(chat.sendTextMessage({ channelId: 5, files }))).rejects.toMatchObject({
      status: 503,
    });
    expect(socket.sent).toEqual([]);
  });

  it('sends a stored frame once on each occasion, until it is echoed', () => {
    const { chat, socket, setOnline } = setUp();
    const stored = TestBed.inject(PendingMessagesStore);
    ['one', 'two'].forEach(clientUuid => stored.add({ messageType: 'CHAT', channelId: 5, clientUuid }));
    // This request and the online signal after it fall into one debounce window, so both frames go
    // once. The echo then removes 'one' from the store, which leaves 'two' for the second
    // reconnect.
    chat.sendStoredFrames();
    setOnline(true);
    socket.receive({ messageType: 'CHAT', channelId: 5, clientUuid: 'one' });
    setOnline(false);
    setOnline(true);
    expect(socket.sent.map(({ clientUuid }) => clientUuid)).toEqual(['one', 'two', 'two']);
  });

  it('announces a poll once when the socket that refused it is back', () => {
    const { chat, socket, setOnline } = setUp();
    setOnline(false);
    chat.sendAttachtedApp(5, 70);
    // The refused poll waits in the service's queue. The first `true` sends it and drops it from
    // there, so the second finds nothing left.
    [true, false, true].forEach(setOnline);
    expect(socket.sent).toEqual([
      { user: USER, messageType: 'CHAT', channelId: 5, message: '', attachedAppId: 70 },
    ]);
  });

  it('sends what was written while the socket was replaced, in order, except a message that has failed', () => {
    const { chat, store, socket, setOnline } = setUp();
    const write = (message: string) => chat.sendTextMessage({ channelId: 5, message }).subscribe();
    const messageId = 'a-b-c-d-e';
    // Only the first message, 'Hi', gets the known id, by which the failure below takes it out of
    // the queue.
    vi.spyOn(crypto, 'randomUUID').mockReturnValueOnce(messageId);
    setOnline(false);
    ['Hi', 'Are you there?', 'It is me'].forEach(write);
    store.dispatch(effectUpdatePendingMessageStatusToFailed({ messageId }));
    // Its opening is not known everywhere yet.
    socket.isOpen = true;
    // The store still says offline, but writing tries the whole queue in order: the two older
    // messages go before 'Hello?'. The online signal after it then finds the queue empty.
    write('Hello?');
    setOnline(true);
    expect(socket.sent.map(({ message }) => message)).toEqual(['Are you there?', 'It is me', 'Hello?']);
  });

  it('marks the chat as seen on returning to the page, if something is unread', () => {
    const { socket, store } = setUp();
    vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('visible');
    document.dispatchEvent(new Event('visibilitychange'));
    store.dispatch(AccountActions.wsUnreadChat(ANN));
    document.dispatchEvent(new Event('visibilitychange'));
    expect(socket.sent).toEqual([{ messageType: 'CHAT_READ', user: USER }]);
  });

  it('tells only of others who type in this channel of this account', () => {
    const { chat, socket } = setUp();
    const seen: TypingEvent[] = [];
    const bob = { userId: 2, screenName: 'Bob' };
    const typing = { messageType: 'SYSTEM_TYPING', channelId: 5, user: bob } as const;
    chat.incomingUserTypingEventsForChannelId(5).subscribe(event => seen.push(event));
    // Only this frame and the last one pass. Each in between differs from it in one respect:
    // channel, user, type or account.
    socket.receive(typing);
    socket.receive({ ...typing, channelId: 6 });
    socket.receive({ ...typing, user: USER });
    socket.receive({ ...typing, messageType: 'SYSTEM_READ' });
    socket.receive(typing, { ...ANN, companyId: 'other' } as AccountUser);
    socket.receive({ ...typing, messageType: 'SYSTEM_STOP_TYPING' });
    expect(seen).toEqual([
      { ...bob, isTyping: true },
      { ...bob, isTyping: false },
    ]);
  });
});
