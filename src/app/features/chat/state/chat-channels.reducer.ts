import { notTaken } from '@app/core/store/not-taken';
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { MuteChannelsActions } from '@app/core/store';
import * as ChatChannelActions from '@app/core/store/chat/chat-channel.actions';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { EntityState, createEntityAdapter } from '@ngrx/entity';
import { createReducer, on } from '@ngrx/store';
import { timeOf } from './message-order';

export interface ChatChannelsState {
  /** Every channel seen so far, the one with the latest message first. */
  channels: EntityState<ChatChannelDTO>;
  /** Those that answer the current search and filter. */
  currentChannelIds: number[];
  currentSearch: string;
  channelType: ChatChannelActions.ChannelFilter;
  /** The last one that is here whole; -1 when not even the first is. */
  page: number;
  hasMore: boolean;
  isLoading: boolean;
  isLoaded: boolean;
  /** The channels listed answer an earlier search or filter. */
  isOutdated: boolean;
  failedPage?: 'first' | 'next';
  /** Unsent texts by channel id. Apart from the records, because an open channel need not be in the list. */
  drafts: Partial<Record<number, string>>;
}

const adapter = createEntityAdapter<ChatChannelDTO>({
  selectId: ({ channelId }) => channelId,
  sortComparer: (one, other) =>
    timeOf(other.lastMessage) - timeOf(one.lastMessage) || other.channelId - one.channelId,
});

const initialState: ChatChannelsState = {
  channels: adapter.getInitialState(),
  currentChannelIds: [],
  currentSearch: '',
  channelType: 'ALL',
  page: 0,
  hasMore: true,
  isLoading: false,
  isLoaded: false,
  isOutdated: false,
  drafts: {},
};

const { pageSize } = APP_CONSTANTS;
const LOADING = { isLoading: true, failedPage: undefined };

/** No further page may be added to the answer of the query before. */
function startOver(
  state: ChatChannelsState,
  { currentSearch = state.currentSearch, channelType = state.channelType }: Partial<ChatChannelsState>,
): ChatChannelsState {
  const isOutdated =
    state.isOutdated || currentSearch !== state.currentSearch || channelType !== state.channelType;
  return { ...state, ...LOADING, currentSearch, channelType, page: 0, hasMore: false, isOutdated };
}

/** The channels join the list behind those that are named; none stands there twice. */
function listed(state: ChatChannelsState, ids: number[], channels: ChatChannelDTO[]): ChatChannelsState {
  return {
    ...state,
    channels: adapter.upsertMany(channels, state.channels),
    currentChannelIds: [...new Set([...ids, ...channels.map(({ channelId }) => channelId)])],
  };
}

/** Takes the place of all that was listed. */
function listedAnew(state: ChatChannelsState, channels: ChatChannelDTO[], pages = 1): ChatChannelsState {
  return {
    ...listed(state, [], channels),
    page: pages - 1,
    hasMore: channels.length >= pages * pageSize,
    isLoading: false,
    isLoaded: true,
    isOutdated: false,
    failedPage: undefined,
  };
}

/** On the server the following channels have moved up, one of them into a page that is loaded already. */
function withoutChannel(state: ChatChannelsState, channelId: number): ChatChannelsState {
  const currentChannelIds = state.currentChannelIds.filter(id => id !== channelId);
  return {
    ...state,
    channels: adapter.removeOne(channelId, state.channels),
    currentChannelIds,
    page: Math.min(state.page, Math.floor(currentChannelIds.length / pageSize) - 1),
  };
}

function changed(state: ChatChannelsState, id: number, changes: Partial<ChatChannelDTO>): ChatChannelsState {
  return { ...state, channels: adapter.updateOne({ id, changes }, state.channels) };
}

const marks =
  (read: boolean) =>
  (state: ChatChannelsState, { channelId }: { channelId: number }): ChatChannelsState =>
    state.channels.entities[channelId]?.read === read ? state : changed(state, channelId, { read });

function withDraft(state: ChatChannelsState, channelId: number, text: string): ChatChannelsState {
  return { ...state, drafts: { ...state.drafts, [channelId]: text } };
}

export const chatChannelsReducer = createReducer(
  initialState,
  // A visit begins with all channels, whatever the one before was looking for.
  on(ChatChannelActions.loadChannels, state => startOver(state, { currentSearch: '', channelType: 'ALL' })),
  on(ChatChannelActions.searchChannels, (state, { search }) => startOver(state, { currentSearch: search })),
  on(ChatChannelActions.changeChannelsType, (state, { channelType }) => startOver(state, { channelType })),
  on(
    ChatChannelActions.loadChannelsSuccess,
    ChatChannelActions.searchChannelsSuccess,
    ChatChannelActions.changeChannelsTypeSuccess,
    (state, { channels }) => listedAnew(state, channels),
  ),
  on(ChatChannelActions.nextChannelPage, (state): ChatChannelsState => ({ ...state, ...LOADING })),
  on(ChatChannelActions.nextChannelPageSuccess, (state, { channels }): ChatChannelsState => ({
    ...listed(state, state.currentChannelIds, channels),
    page: state.page + 1,
    hasMore: channels.length >= pageSize,
    isLoading: false,
  })),
  on(ChatChannelActions.reloadChannelsOnReconnectSuccess, (state, { channels, pages }) =>
    listedAnew(state, channels, pages),
  ),
  on(ChatChannelActions.channelsFound, (state, { channels }): ChatChannelsState => ({
    ...state,
    channels: adapter.upsertMany(channels, state.channels),
  })),
  on(
    ChatChannelActions.firstChannelPageFailure,
    ...notTaken(
      ChatChannelActions.loadChannelsSuccess,
      ChatChannelActions.searchChannelsSuccess,
      ChatChannelActions.changeChannelsTypeSuccess,
    ),
    (state): ChatChannelsState => ({
      ...state,
      isLoading: false,
      failedPage: 'first',
    }),
  ),
  on(ChatChannelActions.nextChannelPageFailure, (state): ChatChannelsState => ({
    ...state,
    isLoading: false,
    failedPage: 'next',
  })),
  on(ChatChannelActions.newMessageForChannelSuccess, (state, { channel }): ChatChannelsState => ({
    ...state,
    channels: adapter.upsertOne(channel, state.channels),
    currentChannelIds: state.currentSearch
      ? state.currentChannelIds
      : [channel.channelId, ...state.currentChannelIds.filter(id => id !== channel.channelId)],
  })),
  on(ChatChannelActions.leaveChannel, ChatChannelActions.leaveOneToOneChannel, (state, { channelId }) =>
    withoutChannel(state, channelId),
  ),
  on(MuteChannelsActions.muteCurrentChannel, (state, { channelId, muted }) =>
    changed(state, channelId, { muted }),
  ),
  on(ChatChannelActions.updateChannelTitleAndLogo, (state, { channel }) =>
    changed(state, channel.channelId, channel),
  ),
  on(ChatChannelActions.markChannelAsRead, marks(true)),
  on(ChatChannelActions.markChannelAsUnread, marks(false)),
  on(ChatChannelActions.updateDraftMessage, (state, { channelId, draftMessage }) =>
    withDraft(state, channelId, draftMessage),
  ),
  on(ChatChannelActions.removeDraftMessage, (state, { channelId }) => withDraft(state, channelId, '')),
);
