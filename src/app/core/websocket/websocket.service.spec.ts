/*
 * Runs the websocket service against a fake socket class, with the test playing the server. The
 * setup puts that class in place of the global WebSocket, fakes the timers and the store, and
 * records what passes over the bus, so that a test reads its results from frames sent, events
 * emitted and action types dispatched. Timers move only when a test advances them, whereas
 * received frames need a real turn of the event loop, for which a test awaits nextTurn(). The list
 * of opened sockets is static and has to be emptied before each test.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MessageDTO } from '@app/api/model/message-dto';
import { Store } from '@ngrx/store';
import { Endpoint } from '../endpoint/endpoint';
import { BusEvent, BusEventType } from '../events/bus-event';
import { EventBusService } from '../events/event-bus.service';
import { TokenStore } from '../session/token-store';
import { WebsocketService, socketKey } from './websocket.service';

/** A socket whose server is the test. */
class FakeSocket {
  static readonly CONNECTING = 0;
  static readonly OPEN = 1;
  /**
   * In order of opening. The service does not hand out its sockets, so this list is how a test
   * gets hold of them.
   */
  static readonly opened: FakeSocket[] = [];
  readyState = FakeSocket.CONNECTING;
  readonly sent: unknown[] = [];
  /**
   * The service sets the handlers to null when it closes a socket for good, hence the optional
   * calls below.
   */
  onopen?: (() => void) | null;
  onmessage?: ((event: { data: string }) => void) | null;
  onerror?: ((event: Event) => void) | null;
  onclose?: ((event: { code: number }) => void) | null;

  constructor(
    readonly url: string,
    readonly protocols: string[],
  ) {
    FakeSocket.opened.push(this);
  }

  send(frame: string): void {
    this.sent.push(JSON.parse(frame));
  }

  close(): void {
    // The state is now CLOSING, and onclose is not called: that happens when the test calls end(),
    // as on a line whose far end stays silent.
    this.readyState = 2;
  }

  accept(): this {
    this.readyState = FakeSocket.OPEN;
    this.onopen?.();
    return this;
  }

  receive(frame: unknown): void {
    // A string goes through as it is, which lets a test send broken JSON.
    this.onmessage?.({ data: typeof frame === 'string' ? frame : JSON.stringify(frame) });
  }

  end(code = 1000): void {
    this.readyState = 3;
    this.onclose?.({ code });
  }

  fail(): void {
    // The error comes before the close, as in a browser. The service needs this order, because
    // handleClose() looks at the noted error to choose between a reconnect and a loss.
    this.onerror?.(new Event('error'));
    this.end(1006);
  }
}

/** Frames are read in a turn of their own. */
const nextTurn = () =>
  new Promise<void>(resolve => {
    // A MessageChannel gives a new task without a timer, so this resolves even while setTimeout is
    // faked.
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      // An open port could keep the test process running.
      port1.close();
      resolve();
    };
    port2.postMessage(undefined);
  });

const user = { userId: 7, screenName: 'Ann' };

describe('WebsocketService', () => {
  let service: WebsocketService;
  let actions: string[];
  let events: BusEvent[];
  const handleError = vi.fn();
  const last = () => FakeSocket.opened.at(-1)!;
  const connect = (companyId = 'acme', token = 'token-1') => {
    // The user name is the same in all calls, so the company alone tells the sockets apart:
    // connect('birch') has the key birch___ann.
    service.connect(socketKey(companyId, 'ann'), `https://${companyId}.example`, token, user);
    return last();
  };
  const refresh = (companyId = 'acme') =>
    TestBed.inject(EventBusService).emit({
      type: 'TOKEN_REFRESHED',
      payload: { companyId, username: 'ann', accessToken: 'token-2' },
    });
  const countOf = (type: BusEventType) => events.filter(event => event.type === type).length;

  beforeEach(() => {
    // Only these four are faked; MessageChannel stays real, or nextTurn() would hang.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] });
    vi.stubGlobal('WebSocket', FakeSocket);
    // Takes the spread out of the reconnect pause: its factor 1 + 0 leaves exactly
    // wsReconnectTimeoutMs.
    vi.spyOn(Math, 'random').mockReturnValue(0);
    for (const method of ['debug', 'warn', 'error'] as const) {
      vi.spyOn(console, method).mockReturnValue(undefined);
    }
    FakeSocket.opened.length = 0;
    actions = [];
    TestBed.configureTestingModule({
      providers: [
        { provide: Store, useValue: { dispatch: ({ type }: { type: string }) => actions.push(type) } },
        {
          provide: Endpoint,
          useValue: { getWSEndpoint: (server: string) => `${server.replace('http', 'ws')}/ws` },
        },
        { provide: ErrorHandler, useValue: { handleError } },
      ],
    });
    const bus = TestBed.inject(EventBusService);
    events = [];
    // Bound before the spy takes its place, so that recorded events still reach the real bus.
    // Without that, TOKEN_REFRESHED would not get to the service.
    const emit = bus.emit.bind(bus);
    vi.spyOn(bus, 'emit').mockImplementation(event => {
      events.push(event);
      emit(event);
    });
    service = TestBed.inject(WebsocketService);
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
    handleError.mockReset();
  });

  it('opens a socket with the token as subprotocol and announces it', () => {
    const socket = connect().accept();

    // The fake endpoint replaces just the first "http" by "ws", which turns https into wss.
    expect(socket.url).toBe('wss://acme.example/ws');
    expect(socket.protocols).toEqual(['Bearer', 'token-1']);
    expect(socket.sent).toEqual([{ user: { userId: 7 }, messageType: 'SYSTEM_READY' }]);
    expect(events).toEqual([
      { type: 'connection-established', payload: { companyId: 'acme', username: 'ann' } },
    ]);
    expect(actions).toEqual(['[Websocket] ws connection online']);
  });

  it('counts its PINGs and takes any PONG as a sign of life', async () => {
    const socket = connect().accept();
    // The rounds end at 29,999 ms and 59,998 ms. The PINGs leave at 20,000 and 40,000 and would
    // time out at 30,000 and 50,000, so an ignored PONG would show as a loss by the end. The
    // answer 99 matches neither count.
    for (const count of [0, 1]) {
      vi.advanceTimersByTime(20_000);
      expect(socket.sent.at(-1)).toEqual({ messageType: 'PING', message: count });
      socket.receive({ messageType: 'PONG', message: 99 });
      await nextTurn();
      vi.advanceTimersByTime(10_000 - 1);
    }
    expect(countOf('ws-connection-lost')).toBe(0);
  });

  it('treats a silent line as lost, once, and replaces it when the token is fresh', () => {
    const silent = connect().accept();
    // 20 seconds until the PING, then 10 without a PONG.
    vi.advanceTimersByTime(30_000);

    expect(countOf('ws-connection-lost')).toBe(1);
    expect(actions.at(-1)).toBe('[Websocket] ws connection offline');
    // The socket still says OPEN, since a missed PONG does not close it; the noted error is what
    // makes send() refuse.
    expect(service.send({ messageType: 'CHAT' }, 'acme', 'ann')).toBe(false);

    // A late report from the socket already given up must not announce the loss again.
    silent.fail();
    expect(countOf('ws-connection-lost')).toBe(1);

    refresh();
    expect(last()).not.toBe(silent);
    expect(last().protocols).toEqual(['Bearer', 'token-2']);
  });

  it('gives up all sockets when the browser has no network, but none when one account is lost', () => {
    const bus = TestBed.inject(EventBusService);
    connect().accept();
    connect('birch').accept();
    // An event with a payload speaks of one account and is ignored here; without one it means the
    // whole network, and each open socket announces its own loss.
    bus.emit({ type: 'connection-lost', payload: { companyId: 'acme', username: 'ann' } });
    expect(countOf('ws-connection-lost')).toBe(0);
    bus.emit({ type: 'connection-lost' });
    expect(countOf('ws-connection-lost')).toBe(2);
  });

  it('gives up a socket that never opens', () => {
    connect();
    vi.advanceTimersByTime(30_000);
    expect(countOf('ws-connection-lost')).toBe(1);
    // The service has called close() on the first socket, so it no longer counts as connecting and
    // the new token may replace it.
    refresh();
    expect(last().accept().protocols).toEqual(['Bearer', 'token-2']);
    // Opening ended the wait for an answer. The PING sent at 20,000 ms would time out at 30,000,
    // one millisecond after this.
    vi.advanceTimersByTime(29_999);
    expect(countOf('ws-connection-lost')).toBe(1);
  });

  it('reconnects a second after the server closed the socket, counting PINGs anew', () => {
    const first = connect().accept();
    vi.advanceTimersByTime(20_000);
    first.receive({ messageType: 'PONG' });
    first.end();
    vi.advanceTimersByTime(999);
    expect(last()).toBe(first);
    vi.advanceTimersByTime(1);

    const second = last().accept();
    expect(second).not.toBe(first);
    expect(second.protocols).toEqual(['Bearer', 'token-1']);
    vi.advanceTimersByTime(20_000);
    expect(second.sent.at(-1)).toEqual({ messageType: 'PING', message: 0 });
    expect(countOf('ws-connection-lost')).toBe(0);
  });

  it('asks for a fresh token when the server closes every new socket without a word', () => {
    connect().accept().end();
    vi.advanceTimersByTime(1000);
    // The first socket was no reconnect, so its silent end led to another try. This one is a
    // reconnect that has received nothing, so its end counts as a loss and no third socket
    // follows.
    last().accept().end();
    vi.advanceTimersByTime(60_000);

    expect(FakeSocket.opened).toHaveLength(2);
    expect(countOf('ws-connection-lost')).toBe(1);
  });

  it('leaves a broken socket to the relogin', () => {
    connect().fail();
    vi.advanceTimersByTime(60_000);

    expect(countOf('ws-connection-lost')).toBe(1);
    expect(FakeSocket.opened).toHaveLength(1);
  });

  it('replaces a socket for a fresh token without announcing a loss', () => {
    const old = connect().accept();
    refresh();
    const successor = last().accept();
    // Forgets the actions of the replacement itself, so that only what the old socket might still
    // cause would show.
    actions.length = 0;
    old.fail();
    vi.advanceTimersByTime(20_000);

    expect(actions).toEqual([]);
    expect(successor.sent.at(-1)).toEqual({ messageType: 'PING', message: 0 });
    expect(FakeSocket.opened).toHaveLength(2);
    expect(countOf('ws-connection-lost')).toBe(0);
  });

  it('keeps a connecting socket, and opens none for an account without one', () => {
    const connecting = connect();
    // The socket has not been accepted yet, so the refresh leaves it with token-1.
    refresh();
    refresh('other');

    expect(FakeSocket.opened).toEqual([connecting]);
  });

  it('gives up the pause before a reconnect when the account is connected anew', () => {
    connect().accept().end();
    connect('acme', 'token-3').accept();
    // Long enough for the one-second pause to run out, had connect() not cleared its timer.
    vi.advanceTimersByTime(5000);

    expect(FakeSocket.opened).toHaveLength(2);
  });

  it('keeps accounts apart', async () => {
    const received = vi.fn();
    TestBed.inject(EventBusService).on('SURVEY_AVAILABLE').subscribe(received);
    connect('acme').accept();
    const second = connect('birch').accept();
    second.receive({ messageType: 'SURVEY_AVAILABLE' });
    await nextTurn();

    // The frame names no account; the company comes from the key of the socket it arrived on.
    expect(received.mock.calls[0]?.[0].payload.receivedForUser).toEqual({ ...user, companyId: 'birch' });
    expect(service.send({ messageType: 'NEWS_READ' }, 'birch', 'ann')).toBe(true);
    expect(second.sent.at(-1)).toEqual({ messageType: 'NEWS_READ' });
    expect(service.send({ messageType: 'NEWS_READ' }, 'cedar', 'ann')).toBe(false);
  });

  it('says nothing for an added account on the page of the one before', () => {
    const tokens = TestBed.inject(TokenStore);
    const account = { username: 'ann', server: '', access_token: '', refresh_token: '' };
    const added = connect('birch').accept();
    tokens.current = { ...account, id: 'acme-ann', companyId: 'acme' };
    tokens.current = { ...account, id: 'birch-ann', companyId: 'birch' };
    // The socket is open and has no error, so the refusal comes from isOwnerHere().
    expect(service.send({ messageType: 'CHAT' }, 'birch', 'ann')).toBe(false);
    expect(added.sent).toEqual([expect.objectContaining({ messageType: 'SYSTEM_READY' })]);
  });

  it('drops what it cannot read and goes on', async () => {
    const socket = connect().accept();
    actions.length = 0;
    // Broken JSON first, then valid JSON that is no message, then a message with a null in it. The
    // NEWS_UNREAD after them must still be routed.
    ['{"secret', 'null', '[]', '7', { messageType: 'CHAT', user: null }].forEach(frame =>
      socket.receive(frame),
    );
    socket.receive({ messageType: 'NEWS_UNREAD' });
    await nextTurn();

    expect(actions.at(-1)).toBe('[Websocket] Unread news');
    // A SyntaxError may quote the frame, so the service reports an error of its own instead.
    expect(String(handleError.mock.calls[0]?.[0])).not.toContain('secret');
  });

  it('knows at once when the user mutes all channels', async () => {
    const received = vi.fn();
    TestBed.inject(EventBusService).on('MessageDTO').subscribe(received);
    const socket = connect().accept();
    // Both frames wait in the same queue. The first changes the connection's user before the
    // second is routed, so the CHAT already carries the flag.
    socket.receive({ messageType: 'MUTE_ALL_CHANNELS', muted: true } satisfies MessageDTO);
    socket.receive({ messageType: 'CHAT' } satisfies MessageDTO);
    await nextTurn();

    expect(received.mock.calls[0]?.[0].payload.receivedForUser.allChannelsMuted).toBe(true);
  });
});
