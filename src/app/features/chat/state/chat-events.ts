/*
 * Gives the chat's effects one view of the address, the open channel and the socket. The answers
 * come from store signals, so they hold for the moment of the call and should be asked for inside
 * the stream, not kept.
 */
import { inject } from '@angular/core';
import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import { ReceivedMessage } from '@app/core/events/bus-event';
import { ofCurrentAccount } from '@app/core/events/of-current-account';
import { socketBack } from '@app/core/events/socket-back';
import { selectRouterUrl } from '@app/core/store';
import { Actions } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { Observable, filter, map } from 'rxjs';
import { selectCurrentChannelId } from './chat.selectors';

/** What all of the chat's effects listen to and ask. Make it where `inject()` works. */
export class ChatEvents {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly address = this.store.selectSignal(selectRouterUrl);
  private readonly channelId = this.store.selectSignal(selectCurrentChannelId);

  readonly reconnected$ = socketBack();

  isChatOpen(): boolean {
    return !!this.address()?.startsWith('/messages');
  }

  /**
   * A channel may still be selected in the store while another part of the app is shown; it
   * doesn't count as open then.
   */
  openChannelId(): number | null {
    return this.isChatOpen() ? this.channelId() : null;
  }

  /** The socket's actions of this type, as far as they came for the current account. */
  received<Received extends Action & { message: ReceivedMessage }>(
    creator: Action & ((props: never) => Received),
  ): Observable<Omit<Received, 'message'> & { message: ChannelMessageDTO }> {
    // `receivedForUser` is taken off only after `ofCurrentAccount()`, so that the message reaches
    // the store without it.
    return this.actions$.pipe(
      filter((action): action is Received => action.type === creator.type),
      ofCurrentAccount(),
      map(({ message: { receivedForUser: _account, ...message }, ...rest }) => ({
        ...rest,
        message: message as ChannelMessageDTO,
      })),
    );
  }
}
