/*
 * Declares the steps of a chat message that is still being sent: added as pending, tied to a
 * timeout, then failed, set to pending again or removed. The message's text id links these steps.
 */
import { createAction, props } from '@ngrx/store';
import { PendingChatMessage } from '../../chat/pending-chat-message';

const withMessageId = props<{ messageId: string }>();

export const addNewMessageAsPending = createAction(
  '[Chat message container] add new message with pending status',
  props<{ message: PendingChatMessage }>(),
);
export const updatePendingMessageStatusToPending = createAction(
  '[Chat message container] update pending message status to pending',
  withMessageId,
);
export const deletePendingMessageAndTimeout = createAction(
  '[Chat message container] delete pending message and timeout',
  withMessageId,
);
/**
 * Holds two ids: messageId names the message, and the number names its timeout, which can't be
 * cancelled without it.
 */
export const effectSavePendingMessageTimeoutId = createAction(
  '[Chat pending message effect] save pending message timeout id',
  props<{ messageId: string; id: number }>(),
);
export const effectUpdatePendingMessageStatusToFailed = createAction(
  '[Chat pending message effect] update pending message status to failed',
  withMessageId,
);
export const effectRemovePendingMessageAndTimeout = createAction(
  '[Chat pending message effect] remove pending chat message and timeout',
  withMessageId,
);
