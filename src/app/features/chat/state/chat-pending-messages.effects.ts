/*
 * Follows own messages from sending to echo, with a timer for each that is pending, and brings
 * unconfirmed ones back after the page was loaded anew. The timers run outside the store, which
 * holds their ids, so that the echo can stop them. Restored messages wait in `fromPageBefore`
 * until the history of their channel shows whether they arrived.
 */
import { Injectable, inject } from '@angular/core';
import { PendingChatMessage } from '@app/core/chat/pending-chat-message';
import { loadMessagesSuccess, wsAppendMessage } from '@app/core/store/chat/chat-message.actions';
import * as ChatPendingMessageActions from '@app/core/store/chat/chat-pending-message.actions';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { DraftsService } from '@app/shared/forms/drafts.service';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { filter, map, mergeMap } from 'rxjs';
import { ChatEvents } from './chat-events';
import { selectPendingMessagesState } from './chat.selectors';

/** An own message is pending until the server echoes it, and failed when that takes too long. */
@Injectable()
export class ChatPendingMessagesEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly events = new ChatEvents();
  private readonly state = this.store.selectSignal(selectPendingMessagesState);
  /** Whether they have arrived shows when their channel is opened. */
  private fromPageBefore: PendingChatMessage[] =
    inject(DraftsService).keep('unconfirmed chat messages', () => [
      ...this.fromPageBefore,
      ...Object.values(this.state().messages.entities).flatMap(message => message ?? []),
    ]) ?? [];

  /**
   * Restored messages come through the same action as 'FAILED' and get no timer, as nothing is on
   * its way for them.
   */
  readonly setTimeoutForPendingMessage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChatPendingMessageActions.addNewMessageAsPending),
      filter(({ message }) => message.status === 'PENDING'),
      map(({ message }) => this.startTimer(message.messageId)),
    ),
  );

  readonly updatePendingMessageStatusToPending$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChatPendingMessageActions.updatePendingMessageStatusToPending),
      map(({ messageId }) => this.startTimer(messageId)),
    ),
  );

  /** Only their writer sends them again. */
  readonly restoreFailedMessages$ = createEffect(() =>
    this.actions$.pipe(
      ofType(loadMessagesSuccess),
      mergeMap(({ messages, profile: { channel } }) => {
        // They are taken out of the waiting list before the comparison, so opening the channel
        // again doesn't add them twice. Those whose `clientUuid` is in the loaded history have
        // arrived and are dropped; the others return as failed.
        const restored = this.fromPageBefore.filter(({ channelId }) => channelId === channel.channelId);
        this.fromPageBefore = this.fromPageBefore.filter(message => !restored.includes(message));
        return restored.filter(({ clientUuid }) => !messages.some(one => one.clientUuid === clientUuid));
      }),
      map(message =>
        ChatPendingMessageActions.addNewMessageAsPending({ message: { ...message, status: 'FAILED' } }),
      ),
    ),
  );

  readonly removePendingMessage$ = createEffect(() =>
    this.events.received(wsAppendMessage).pipe(
      map(({ message }) => message.clientUuid ?? ''),
      filter(messageId => messageId in this.state().messages.entities),
      map(messageId => {
        // The echo's `clientUuid` is the pending message's `messageId`. The timer is stopped
        // before the action goes out that removes its id; without an id, clearTimeout does
        // nothing.
        clearTimeout(this.state().timeouts.entities[messageId]?.id);
        return ChatPendingMessageActions.effectRemovePendingMessageAndTimeout({ messageId });
      }),
    ),
  );

  /**
   * The timer starts with the call, but the returned action must be dispatched too: when the time
   * is up, a message without an entry in `timeouts` is taken as settled and isn't marked as
   * failed.
   */
  private startTimer(messageId: string): Action {
    const timer = setTimeout(() => {
      // The echo may have been lost, and the message come with the history.
      if (messageId in this.state().timeouts.entities) {
        this.store.dispatch(
          ChatPendingMessageActions.effectUpdatePendingMessageStatusToFailed({ messageId }),
        );
      }
    }, APP_CONSTANTS.chatPendingMessageTimeoutMs);
    return ChatPendingMessageActions.effectSavePendingMessageTimeoutId({ messageId, id: Number(timer) });
  }
}
