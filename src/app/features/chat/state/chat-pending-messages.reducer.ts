/*
 * Holds the messages that the user has sent but the server has not confirmed yet, and the timer id
 * of each, in two entity maps under the same `messageId`. A message enters as pending, its timer
 * follows by a separate action, and both leave together when the message is removed or a loaded
 * page of history contains it. A status change touches only the message, not its timer.
 */
import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import { PendingChatMessage, PendingMessageStatus } from '@app/core/chat/pending-chat-message';
import * as ChatMessageActions from '@app/core/store/chat/chat-message.actions';
import * as ChatPendingMessageActions from '@app/core/store/chat/chat-pending-message.actions';
import { EntityState, createEntityAdapter } from '@ngrx/entity';
import { createReducer, on } from '@ngrx/store';
import { withoutQuoteOf } from './deletion';

/** The timer after which a message counts as failed. */
export interface PendingMessageTimeout {
  messageId: string;
  id: number;
}

export interface ChatPendingMessagesState {
  /** In the order in which they were sent. */
  messages: EntityState<PendingChatMessage>;
  timeouts: EntityState<PendingMessageTimeout>;
}

const selectId = ({ messageId }: { messageId: string }) => messageId;
/**
 * Without a `sortComparer` the adapter keeps its ids in the order in which they were added.
 */
const messages = createEntityAdapter<PendingChatMessage>({ selectId });
const timeouts = createEntityAdapter<PendingMessageTimeout>({ selectId });

const initialState: ChatPendingMessagesState = {
  messages: messages.getInitialState(),
  timeouts: timeouts.getInitialState(),
};

/**
 * `removeMany` passes over ids that are not held, so the uuids of a whole page may come in.
 */
function without(state: ChatPendingMessagesState, ids: string[]): ChatPendingMessagesState {
  return {
    messages: messages.removeMany(ids, state.messages),
    timeouts: timeouts.removeMany(ids, state.timeouts),
  };
}

/**
 * Messages without a `clientUuid` add nothing, as `flatMap` flattens the empty array away: 'a',
 * undefined, 'b' give ['a', 'b']. The uuids serve as ids for `without` because a pending message
 * carries its client uuid as `messageId`.
 */
const uuidsOf = (history: ChannelMessageDTO[]) => history.flatMap(({ clientUuid }) => clientUuid ?? []);

/**
 * `updateOne` passes over an id that is not held, so a status that comes after the removal cannot
 * bring the message back.
 */
const becomes =
  (status: PendingMessageStatus) =>
  (state: ChatPendingMessagesState, { messageId }: { messageId: string }): ChatPendingMessagesState => ({
    ...state,
    messages: messages.updateOne({ id: messageId, changes: { status } }, state.messages),
  });

export const chatPendingMessagesReducer = createReducer(
  initialState,
  on(ChatPendingMessageActions.addNewMessageAsPending, (state, { message }): ChatPendingMessagesState => ({
    ...state,
    messages: messages.addOne(message, state.messages),
  })),
  on(
    ChatPendingMessageActions.effectSavePendingMessageTimeoutId,
    (state, { messageId, id }): ChatPendingMessagesState => ({
      ...state,
      timeouts: timeouts.setOne({ messageId, id }, state.timeouts),
    }),
  ),
  on(
    ChatPendingMessageActions.effectRemovePendingMessageAndTimeout,
    ChatPendingMessageActions.deletePendingMessageAndTimeout,
    (state, { messageId }) => without(state, [messageId]),
  ),
  // The line broke between a message and its echo: the history shows that it arrived.
  on(ChatMessageActions.loadMessagesSuccess, ChatMessageActions.nextMessagesSuccess, (state, page) =>
    without(state, uuidsOf(page.messages)),
  ),
  on(ChatMessageActions.effectDeleteMessage, (state, { message }): ChatPendingMessagesState => ({
    ...state,
    messages: messages.map(answer => withoutQuoteOf(message, answer), state.messages),
  })),
  on(ChatPendingMessageActions.effectUpdatePendingMessageStatusToFailed, becomes('FAILED')),
  on(ChatPendingMessageActions.updatePendingMessageStatusToPending, becomes('PENDING')),
);
