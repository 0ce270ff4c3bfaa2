/*
 * Takes the place of the network in tests, in both directions. Outgoing messages collect in
 * `sent`; incoming ones lose their nulls, get an account attached and are split by `routeMessage`
 * into bus events and store actions.
 */
import { Injectable, inject } from '@angular/core';
import { withoutNulls } from '@app/api/core/without-nulls';
import { MessageDTO } from '@app/api/model/message-dto';
import { AccountUser } from '@app/core/events/bus-event';
import { EventBusService } from '@app/core/events/event-bus.service';
import { selectCurrentUser } from '@app/core/store';
import { routeMessage } from '@app/core/websocket/route-message';
import { WebsocketService } from '@app/core/websocket/websocket.service';
import { Store } from '@ngrx/store';

/** Stands in for the sockets of all accounts; what it receives takes the way of a real message. */
@Injectable()
export class FakeSocket implements Pick<WebsocketService, 'connect' | 'disconnect' | 'send'> {
  private readonly bus = inject(EventBusService);
  private readonly store = inject(Store);
  private readonly currentUser = this.store.selectSignal(selectCurrentUser);

  /**
   * Neither mock touches `isOpen`: a test that wants a closed socket sets the flag itself.
   */
  readonly connect = vi.fn<WebsocketService['connect']>();
  readonly disconnect = vi.fn<WebsocketService['disconnect']>();
  readonly sent: MessageDTO[] = [];
  /** A closed socket takes no message. */
  isOpen = true;

  send(message: MessageDTO): boolean {
    if (this.isOpen) {
      this.sent.push(message);
    }
    return this.isOpen;
  }

  /**
   * The default account is read at each call, so it is whoever is current then; pass another to
   * address a different account.
   */
  receive(message: MessageDTO, receivedForUser = this.currentUser() as AccountUser): void {
    for (const route of routeMessage({ ...withoutNulls(message), receivedForUser })) {
      if ('emit' in route) {
        this.bus.emit(route.emit);
      } else {
        this.store.dispatch(route.dispatch);
      }
    }
  }
}
