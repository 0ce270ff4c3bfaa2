import { Injectable, inject } from '@angular/core';
import { PendingMessagesStore } from '@app/core/chat/pending-messages.store';
import { wsRemovePendingMessage } from '@app/core/store/chat/chat-channel.actions';
import { wsAppendMessage } from '@app/core/store/chat/chat-message.actions';
import * as ChatPendingMessageActions from '@app/core/store/chat/chat-pending-message.actions';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { map, mergeMap, tap } from 'rxjs';
import { ChatEvents } from './chat-events';
import { selectPendingTimeouts } from './chat.selectors';

/** An own message is pending until the server echoes it, and failed when that takes too long. */
@Injectable()
export class ChatPendingMessagesEffects {
  private readonly actions$ = inject(Actions);
  private readonly storedFrames = inject(PendingMessagesStore);
  private readonly store = inject(Store);
  private readonly events = new ChatEvents();
  private readonly timeouts = this.store.selectSignal(selectPendingTimeouts);

  readonly setTimeoutForPendingMessage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChatPendingMessageActions.addNewMessageAsPending),
      map(({ message }) => this.startTimer(message.messageId)),
    ),
  );

  readonly updatePendingMessageStatusToPending$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChatPendingMessageActions.updatePendingMessageStatusToPending),
      map(({ messageId }) => this.startTimer(messageId)),
    ),
  );

  readonly removePendingMessage$ = createEffect(() =>
    this.events.received(wsAppendMessage).pipe(
      mergeMap(({ message }) => this.timeouts().filter(({ messageId }) => messageId === message.clientUuid)),
      tap(({ id }) => clearTimeout(id)),
      map(({ messageId }) => ChatPendingMessageActions.effectRemovePendingMessageAndTimeout({ messageId })),
    ),
  );

  readonly websocketRemovePendingMessage$ = createEffect(
    () =>
      this.events
        .received(wsRemovePendingMessage)
        .pipe(tap(({ message }) => this.storedFrames.remove(message))),
    { dispatch: false },
  );

  private startTimer(messageId: string): Action {
    const timer = setTimeout(() => {
      // The echo may have been lost, and the message come with the history.
      if (this.timeouts().some(timeout => timeout.messageId === messageId)) {
        this.store.dispatch(
          ChatPendingMessageActions.effectUpdatePendingMessageStatusToFailed({ messageId }),
        );
      }
    }, APP_CONSTANTS.chatPendingMessageTimeoutMs);
    return ChatPendingMessageActions.effectSavePendingMessageTimeoutId({ messageId, id: Number(timer) });
  }
}
