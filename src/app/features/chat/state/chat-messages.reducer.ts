import { ChatChannelProfileDTO } from '@app/api/model/chat-channel-profile-dto';
import * as ChatMessageActions from '@app/core/store/chat/chat-message.actions';
import { createReducer, on } from '@ngrx/store';
import { withoutQuoteOf } from './deletion';
import { isReadMark, oldestFirst } from './message-order';
import { StoredMessages, changeChannel, holds, update, upsert } from './stored-messages';

export interface ChatMessagesState {
  messages: StoredMessages;
  channelProfile?: ChatChannelProfileDTO;
  /** The last one loaded of the open channel. */
  page: number;
  /** The channel whose pages up to `page` are known to be here without a gap. */
  pagedChannelId?: number;
  isLoading: boolean;
  failedPage?: 'first' | 'next';
}

const initialState: ChatMessagesState = { messages: {}, page: 0, isLoading: false };

const LOADING = { isLoading: true, failedPage: undefined };

/**
 * What is kept from before the latest page stays only if that page joins up with it. Otherwise messages
 * may be missing in between, and paging brings back both.
 */
function withLatestPage(
  state: ChatMessagesState,
  { messages, page, profile }: ReturnType<typeof ChatMessageActions.loadMessagesSuccess>,
): ChatMessagesState {
  const { channelId } = profile.channel;
  const oldest = messages.filter(message => !isReadMark(message)).sort(oldestFirst)[0];
  const joinsUp = state.pagedChannelId === channelId && (!oldest || holds(state.messages, oldest));
  const kept =
    joinsUp || !oldest
      ? state.messages
      : changeChannel(state.messages, channelId, stored =>
          stored.filter(message => isReadMark(message) || oldestFirst(message, oldest) >= 0),
        );
  return {
    messages: upsert(kept, messages),
    channelProfile: profile,
    page: joinsUp ? Math.max(state.page, page) : page,
    pagedChannelId: channelId,
    isLoading: false,
  };
}

export const chatMessagesReducer = createReducer(
  initialState,
  on(ChatMessageActions.loadMessages, (state): ChatMessagesState => ({
    ...state,
    ...LOADING,
    page: 0,
    pagedChannelId: undefined,
  })),
  on(ChatMessageActions.loadMessagesSuccess, withLatestPage),
  on(ChatMessageActions.loadMessagesFailure, (state): ChatMessagesState => ({
    ...state,
    isLoading: false,
    failedPage: 'first',
    pagedChannelId: undefined,
  })),
  on(ChatMessageActions.nextMessages, (state): ChatMessagesState => ({ ...state, ...LOADING })),
  on(ChatMessageActions.nextMessagesSuccess, (state, { messages, page }): ChatMessagesState => ({
    ...state,
    messages: upsert(state.messages, messages),
    page,
    isLoading: false,
  })),
  on(ChatMessageActions.nextMessagesFailure, (state): ChatMessagesState => ({
    ...state,
    isLoading: false,
    failedPage: 'next',
  })),
  // A vote brings its poll's message again, which may lie in a page that isn't loaded.
  on(ChatMessageActions.effectAppendMessage, (state, { message }): ChatMessagesState => ({
    ...state,
    messages: message.pollResponse ? update(state.messages, message) : upsert(state.messages, [message]),
  })),
  on(ChatMessageActions.effectDeleteMessage, (state, { message }): ChatMessagesState => ({
    ...state,
    messages: update(
      changeChannel(state.messages, message.channelId, all => all.map(one => withoutQuoteOf(message, one))),
      message,
    ),
  })),
  on(ChatMessageActions.updateChatProfileTitleAndLogo, (state, { channel }): ChatMessagesState =>
    state.channelProfile?.channel.channelId === channel.channelId
      ? { ...state, channelProfile: { ...state.channelProfile, channel } }
      : state,
  ),
);
