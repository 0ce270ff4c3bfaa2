/*
 * Joins the three chat reducers into one slice, registers it together with its effects, and passes
 * on the actions, selectors and message helpers, so that other code can import them from one
 * place.
 */
import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { combineReducers, provideState } from '@ngrx/store';
import { ChatChannelsEffects } from './chat-channels.effects';
import { chatChannelsReducer } from './chat-channels.reducer';
import { ChatMessagesEffects } from './chat-messages.effects';
import { chatMessagesReducer } from './chat-messages.reducer';
import { ChatPendingMessagesEffects } from './chat-pending-messages.effects';
import { chatPendingMessagesReducer } from './chat-pending-messages.reducer';
import type { ChatState } from './chat.selectors';

export * as ChatChannelActions from '@app/core/store/chat/chat-channel.actions';
export * as ChatMessageActions from '@app/core/store/chat/chat-message.actions';
export * as ChatPendingMessageActions from '@app/core/store/chat/chat-pending-message.actions';
export * from './chat.selectors';
export { withoutQuoteOf } from './deletion';
export { oldestFirst, timeOf } from './message-order';
export { isNoneOfOurs } from './none-of-ours';
export type { ChatMessage } from '@app/core/chat/pending-chat-message';

/**
 * Each action reaches all three parts, which is how a loaded page of history can also clear
 * pending messages. The keys are those by which the selectors read.
 */
const chatReducer = combineReducers<ChatState>({
  channels: chatChannelsReducer,
  messages: chatMessagesReducer,
  pendingMessages: chatPendingMessagesReducer,
});

/** The slice "chat" and its effects. They stay for the rest of the page once the chat was opened. */
export function provideChatState(): EnvironmentProviders {
  // 'chat' has to match the name in `createFeatureSelector`. Environment providers fit a route,
  // but not a component.
  return makeEnvironmentProviders([
    provideState('chat', chatReducer),
    provideEffects(ChatChannelsEffects, ChatMessagesEffects, ChatPendingMessagesEffects),
  ]);
}
