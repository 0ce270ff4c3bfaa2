import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import { ChatChannelProfileDTO } from '@app/api/model/chat-channel-profile-dto';
import * as ChatMessageActions from '@app/core/store/chat/chat-message.actions';
import { EntityState, createEntityAdapter } from '@ngrx/entity';
import { createReducer, on } from '@ngrx/store';
import { withoutQuoteOf } from './deletion';
import { isReadMark, oldestFirst } from './message-order';

export interface ChatMessagesState {
  /** Of all channels, oldest first. */
  messages: EntityState<ChannelMessageDTO>;
  channelProfile?: ChatChannelProfileDTO;
  /** The last one loaded of the open channel. */
  page: number;
  /** The channel whose pages up to `page` are known to be here without a gap. */
  pagedChannelId?: number;
  isLoading: boolean;
  failedPage?: 'first' | 'next';
}

const adapter = createEntityAdapter<ChannelMessageDTO>({
  selectId: ({ messageId }) => messageId,
  sortComparer: oldestFirst,
});

const initialState: ChatMessagesState = { messages: adapter.getInitialState(), page: 0, isLoading: false };

const LOADING = { isLoading: true, failedPage: undefined };

/**
 * What is kept from before the latest page stays only if that page joins up with it. Otherwise messages
 * may be missing in between, and paging brings back both.
 */
function withLatestPage(
  state: ChatMessagesState,
  { messages, profile }: { messages: ChannelMessageDTO[]; profile: ChatChannelProfileDTO },
): ChatMessagesState {
  const { channelId } = profile.channel;
  const oldest = messages.filter(message => !isReadMark(message)).sort(oldestFirst)[0];
  const joinsUp =
    state.pagedChannelId === channelId && (!oldest || oldest.messageId in state.messages.entities);
  const kept =
    joinsUp || !oldest
      ? state.messages
      : adapter.removeMany(
          message =>
            message.channelId === channelId && !isReadMark(message) && oldestFirst(message, oldest) < 0,
          state.messages,
        );
  return {
    messages: adapter.upsertMany(messages, kept),
    channelProfile: profile,
    page: joinsUp ? state.page : 0,
    pagedChannelId: channelId,
    isLoading: false,
  };
}

function updated(state: ChatMessagesState, message: ChannelMessageDTO): ChatMessagesState {
  return {
    ...state,
    messages: adapter.updateOne({ id: message.messageId, changes: message }, state.messages),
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
    messages: adapter.upsertMany(messages, state.messages),
    page,
    isLoading: false,
  })),
  on(ChatMessageActions.nextMessagesFailure, (state): ChatMessagesState => ({
    ...state,
    isLoading: false,
    failedPage: 'next',
  })),
  // A vote brings its poll's message again, which may lie in a page that isn't loaded.
  on(ChatMessageActions.effectAppendMessage, (state, { message }): ChatMessagesState =>
    message.pollResponse
      ? updated(state, message)
      : { ...state, messages: adapter.upsertOne(message, state.messages) },
  ),
  on(ChatMessageActions.effectDeleteMessage, (state, { message }) =>
    updated(
      { ...state, messages: adapter.map(one => withoutQuoteOf(message, one), state.messages) },
      message,
    ),
  ),
  on(ChatMessageActions.updateChatProfileTitleAndLogo, (state, { channel }): ChatMessagesState =>
    state.channelProfile?.channel.channelId === channel.channelId
      ? { ...state, channelProfile: { ...state.channelProfile, channel } }
      : state,
  ),
);
