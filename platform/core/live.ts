import type { WebSocket } from 'ws';

/** A frame of the socket: one JSON record with its type. */
export interface Frame {
  messageType: string;
  [field: string]: unknown;
}

/** The open sockets of one company's people. */
export class Live {
  /** While set, the line looks open but carries nothing in either direction. */
  isSilent = false;
  /** While set, no new socket is accepted. */
  isRefusing = false;
  private readonly sockets = new Map<number, Set<WebSocket>>();

  add(userId: number, socket: WebSocket): void {
    const own = this.sockets.get(userId) ?? new Set();
    this.sockets.set(userId, own.add(socket));
    socket.on('close', () => own.delete(socket));
  }

  isOnline(userId: number): boolean {
    return !!this.sockets.get(userId)?.size;
  }

  send(to: number | Iterable<number>, frame: Frame): void {
    const text = JSON.stringify(frame);
    for (const userId of typeof to === 'number' ? [to] : new Set(to)) {
      this.sendText(userId, text);
    }
  }

  sendText(userId: number, text: string): void {
    if (!this.isSilent) {
      this.sockets.get(userId)?.forEach(socket => socket.send(text));
    }
  }

  /** Ends sockets: politely, or as a broken line does. */
  close(userId?: number, isBroken = false): void {
    const ending = userId === undefined ? [...this.sockets.values()] : [this.sockets.get(userId) ?? []];
    for (const socket of ending.flatMap(own => [...own])) {
      if (isBroken) {
        socket.terminate();
      } else {
        socket.close(1000);
      }
    }
  }
}
