import { ErrorHandler, Injectable, inject } from '@angular/core';
import { withoutNulls } from '@app/api/core/without-nulls';
import { MessageDTO } from '@app/api/model/message-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { Store } from '@ngrx/store';
import { filter } from 'rxjs';
import { APP_CONSTANTS } from '../util/constants';
import { Endpoint } from '../endpoint/endpoint';
import { ANSWER_WITHIN_MS } from '../endpoint/time.service';
import { AccountUser } from '../events/bus-event';
import { EventBusService } from '../events/event-bus.service';
import { TokenStore } from '../session/token-store';
import { AccountActions } from '../store';
import { MessageQueue } from './message-queue';
import { routeMessage } from './route-message';

const SEPARATOR = '___';

/** Names an account's socket. */
export const socketKey = (companyId: string, username: string) => `${companyId}${SEPARATOR}${username}`;

/** An account's latest socket. */
interface WebsocketConnection {
  readonly key: string;
  readonly endpoint: string;
  readonly accessToken: string;
  readonly ws: WebSocket;
  /** Names the account in every message that arrives here. */
  user: AccountUser;
  pingCount: number;
  ping?: ReturnType<typeof setInterval>;
  /** Runs while the socket waits to open, and while a PING waits for its PONG. */
  pingTimer?: ReturnType<typeof setTimeout>;
  reconnectTimer?: ReturnType<typeof setTimeout>;
  /** Why this socket is not to be used any more. */
  errorEvt?: Event;
  isClosed: boolean;
  /** The server has sent something. */
  isAnswered: boolean;
  /** Opened because the server had closed the one before. */
  isReconnect: boolean;
}

/**
 * Keeps one socket per signed-in account, the current one and those in the background, so that the
 * unread markers of all of them stay live.
 */
@Injectable({ providedIn: 'root' })
export class WebsocketService {
  private readonly bus = inject(EventBusService);
  private readonly store = inject(Store);
  private readonly servers = inject(Endpoint);
  private readonly errors = inject(ErrorHandler);
  private readonly tokens = inject(TokenStore);

  private readonly connections = new Map<string, WebsocketConnection>();
  private readonly frames = new MessageQueue<[frame: string, connection: WebsocketConnection]>(
    ([frame, connection]) => this.readFrame(frame, connection),
  );

  constructor() {
    this.bus.on('TOKEN_REFRESHED').subscribe(({ payload: { companyId, username, accessToken } }) => {
      const connection = this.connections.get(socketKey(companyId, username));
      // A socket that is still connecting keeps the token it was opened with.
      if (connection && connection.ws.readyState !== WebSocket.CONNECTING) {
        this.connect(connection.key, connection.endpoint, accessToken, connection.user);
      }
    });
    // The browser has lost its network, and with it all sockets, which may take long to notice.
    this.bus
      .on('connection-lost')
      .pipe(filter(({ payload }) => !payload))
      .subscribe(() =>
        [...this.connections.values()]
          .filter(({ ws }) => ws.readyState === WebSocket.OPEN)
          .forEach(connection => this.giveUp(connection, new Event('offline'))),
      );
  }

  /** Opens the account's socket at the server `endpoint`; an earlier one of the same key is closed. */
  connect(
    key: string,
    endpoint: string,
    accessToken: string,
    user: UserProfileDTO,
    isReconnect = false,
  ): void {
    this.disconnect(key);
    const [companyId = '', ...name] = key.split(SEPARATOR);
    const username = name.join(SEPARATOR);
    const connection: WebsocketConnection = {
      key,
      endpoint,
      accessToken,
      // The token travels as a subprotocol, because a browser lets no socket send headers.
      ws: new WebSocket(this.servers.getWSEndpoint(endpoint) ?? '', ['Bearer', accessToken]),
      user: { ...user, companyId },
      pingCount: 0,
      isClosed: false,
      isAnswered: false,
      isReconnect,
    };
    this.connections.set(key, connection);

    const { ws } = connection;
    connection.pingTimer = setTimeout(() => {
      connection.errorEvt ??= new Event('no answer');
      ws.close();
      this.handleClose(connection, 4004);
    }, ANSWER_WITHIN_MS);
    ws.onopen = () => {
      clearTimeout(connection.pingTimer);
      connection.pingTimer = undefined;
      this.systemReady(connection);
      this.bus.emit({ type: 'connection-established', payload: { companyId, username } });
      this.store.dispatch(AccountActions.setUserSocketOnline(accountOf(connection)));
      connection.ping = setInterval(() => this.ping(connection), APP_CONSTANTS.wsPingIntervalMs);
    };
    ws.onmessage = ({ data }: MessageEvent<string>) => {
      connection.isAnswered = true;
      this.frames.add([data, connection]);
    };
    ws.onerror = event => {
      console.warn(`${key} - Websocket error`, event);
      connection.errorEvt ??= event;
    };
    ws.onclose = ({ code }) => this.handleClose(connection, code);
  }

  disconnect(key: string): void {
    const connection = this.connections.get(key);
    if (connection) {
      this.connections.delete(key);
      this.close(connection);
    }
  }

  /** Whether the message was handed to the account's socket; nothing is queued or sent again. */
  send(message: MessageDTO, companyId: string, username: string): boolean {
    const key = socketKey(companyId, username);
    const connection = this.connections.get(key);
    const isOpen = connection?.ws.readyState === WebSocket.OPEN && !connection.errorEvt;
    // A page that waits for the reload to an added account has nothing to say in its name.
    if (!isOpen || !this.tokens.isOwnerHere()) {
      console.warn('WebSocket send: not connected', message);
      return false;
    }
    try {
      connection.ws.send(JSON.stringify(message));
      return true;
    } catch (error) {
      console.error('WebSocket send: error sending message', error, key);
      return false;
    }
  }

  /** Closes a socket for good: no new attempt, no loss announced. */
  private close(connection: WebsocketConnection): void {
    const { ws } = connection;
    // What the socket still reports must not touch its successor.
    ws.onopen = ws.onmessage = ws.onerror = ws.onclose = null;
    ws.close();
    if (!connection.isClosed) {
      this.store.dispatch(AccountActions.setUserSocketOffline(accountOf(connection)));
    }
    connection.errorEvt = new Event('shutdown');
    this.reset(connection);
  }

  private reset(connection: WebsocketConnection): void {
    clearInterval(connection.ping);
    clearTimeout(connection.pingTimer);
    clearTimeout(connection.reconnectTimer);
    connection.pingTimer = undefined;
    connection.pingCount = 0;
  }

  private handleClose(connection: WebsocketConnection, code: number): void {
    if (connection.isClosed) {
      return;
    }
    connection.isClosed = true;
    console.debug(`${connection.key} - Websocket closed with code ${code}`);
    this.store.dispatch(AccountActions.setUserSocketOffline(accountOf(connection)));
    this.reset(connection);
    // A server that closes every new socket without a word no longer takes this token.
    if (connection.errorEvt || (connection.isReconnect && !connection.isAnswered)) {
      this.bus.emit({ type: 'ws-connection-lost' });
      return;
    }
    const { key, endpoint, accessToken, user } = connection;
    // Spread, so that all clients don't come back in the same moment when a server restarts.
    const pause = APP_CONSTANTS.wsReconnectTimeoutMs * (1 + Math.random());
    connection.reconnectTimer = setTimeout(() => this.connect(key, endpoint, accessToken, user, true), pause);
  }

  private systemReady({ ws, user: { userId } }: WebsocketConnection): void {
    ws.send(JSON.stringify({ user: { userId }, messageType: MessageDTO.MessageTypeEnum.SYSTEM_READY }));
  }

  private ping(connection: WebsocketConnection): void {
    if (connection.pingTimer) {
      console.debug('Websocket: PING already in progress');
      return;
    }
    const count = connection.pingCount++;
    try {
      connection.ws.send(JSON.stringify({ messageType: MessageDTO.MessageTypeEnum.PING, message: count }));
      connection.pingTimer = setTimeout(
        () => this.pongTimeoutHandler(count, connection),
        APP_CONSTANTS.wsPongTimeoutMs,
      );
    } catch (error) {
      console.warn('PING send failed: ', error);
    }
  }

  /** A line that looks open but carries nothing. The relogin that follows replaces the socket. */
  private pongTimeoutHandler(count: number, connection: WebsocketConnection): void {
    console.warn(`PONG missed! ${count}`);
    this.giveUp(connection, new Event('PONG timeout'));
  }

  private giveUp(connection: WebsocketConnection, reason: Event): void {
    connection.errorEvt ??= reason;
    this.handleClose(connection, 4004);
  }

  private readFrame(frame: string, connection: WebsocketConnection): void {
    try {
      this.handleWSMessage(withoutNulls(JSON.parse(frame) as MessageDTO), connection);
    } catch (error) {
      console.warn('error parsing ws message:', frame, error);
      // The parser's own error quotes the frame, which may hold what people wrote to each other.
      this.errors.handleError(error instanceof SyntaxError ? new Error('Unreadable socket message') : error);
    }
  }

  private handleWSMessage(message: MessageDTO, connection: WebsocketConnection): void {
    if (message.messageType === MessageDTO.MessageTypeEnum.PONG) {
      clearTimeout(connection.pingTimer);
      connection.pingTimer = undefined;
      return;
    }
    if (message.messageType === MessageDTO.MessageTypeEnum.MUTE_ALL_CHANNELS) {
      connection.user = { ...connection.user, allChannelsMuted: message.muted };
    }
    for (const route of routeMessage({ ...message, receivedForUser: connection.user })) {
      if ('emit' in route) {
        this.bus.emit(route.emit);
      } else {
        this.store.dispatch(route.dispatch);
      }
    }
  }
}

const accountOf = ({ user: { userId, companyId } }: WebsocketConnection) => ({ userId, companyId });
