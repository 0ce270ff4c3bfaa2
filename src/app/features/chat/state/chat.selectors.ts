/*
 * Derives what the chat shows from the slice "chat", the route and the global search. The open
 * channel comes from the address, not from the slice, and the selectors for its profile, messages
 * and hits filter by it, so data of the channel before drops out at once. Stored and pending
 * messages are merged into one list, which is then split into visible messages and read marks.
 */
import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { ChatMessage } from '@app/core/chat/pending-chat-message';
import { selectChatSearchResults, selectGlobalSearchChannels, selectRouteParams } from '@app/core/store';
import { Dictionary, EntityState } from '@ngrx/entity';
import { createFeatureSelector, createSelector, resultMemoize } from '@ngrx/store';
import type { ChatChannelsState } from './chat-channels.reducer';
import type { ChatMessagesState } from './chat-messages.reducer';
import type { ChatPendingMessagesState } from './chat-pending-messages.reducer';
import { insertInOrder, isReadMark } from './message-order';
import { ofChannel } from './stored-messages';

export interface ChatState {
  channels: ChatChannelsState;
  messages: ChatMessagesState;
  pendingMessages: ChatPendingMessagesState;
}

/** The hits of the global search in the open channel. */
export interface ChatSearchState {
  messages: ChannelMessageDTO[];
  /** -1 while the active hit lies in another channel. */
  activeMessagesIndex: number;
  query?: string;
}

/**
 * Follows the order of `ids`, which is the adapter's order; the cast holds because the adapter
 * keeps `ids` and `entities` in step.
 */
const all = <Entity>({ ids, entities }: EntityState<Entity>) => ids.map(id => entities[id] as Entity);

/** Answers with the list from before while its items are the same, so that other channels redraw nothing. */
function stable<Arguments extends unknown[], Item>(project: (...values: Arguments) => Item[]) {
  // Items are compared by identity. This works only while reducers hand back unchanged entities as
  // the same objects; a copy with equal content counts as a change.
  const isSame = (one: Item[], other: Item[]) =>
    one?.length === other.length && one.every((item, index) => item === other[index]);
  return resultMemoize(project, isSame).memoized as typeof project;
}

/**
 * The name has to be the one under which the slice is registered. Before that the result is
 * undefined, so the selectors built on it may be read only afterwards.
 */
export const selectChatState = createFeatureSelector<ChatState>('chat');
export const selectChannelsState = createSelector(selectChatState, chat => chat.channels);
export const selectMessagesState = createSelector(selectChatState, chat => chat.messages);
export const selectPendingMessagesState = createSelector(selectChatState, chat => chat.pendingMessages);

/**
 * Only digits count: '12' gives 12, while 'abc' gives null, as does a missing parameter, which the
 * test reads as the text 'undefined'.
 */
export const selectCurrentChannelId = createSelector(selectRouteParams, ({ channelId }) =>
  /^\d+$/.test(channelId) ? Number(channelId) : null,
);

// Channels
export const selectChannelsLoading = createSelector(selectChannelsState, state => state.isLoading);
export const selectChannelsLoaded = createSelector(selectChannelsState, state => state.isLoaded);
export const selectDrafts = createSelector(selectChannelsState, state => state.drafts);
export const selectChannelEntities = createSelector(selectChannelsState, state => state.channels.entities);
export const selectCurrentChannel = createSelector(
  selectChannelEntities,
  selectCurrentChannelId,
  (channels, id) => (id === null ? undefined : channels[id]),
);
/** Hits stand in the server's order, everything else by its latest message. */
export const selectVisibleChannels = createSelector(
  selectChannelsState,
  stable(({ channels, currentChannelIds, currentSearch }: ChatChannelsState) => {
    // With hits [3, 1] a search shows 3 before 1, and ids without a stored channel drop out.
    // Otherwise the adapter's order holds and the ids only say which channels belong to the list.
    const listed = new Set(currentChannelIds);
    return currentSearch
      ? currentChannelIds.flatMap(id => channels.entities[id] ?? [])
      : all(channels).filter(({ channelId }) => listed.has(channelId));
  }),
);
/** Those with hits of the global search. */
export const selectFoundChannels = createSelector(
  selectGlobalSearchChannels,
  selectChannelEntities,
  stable((found: ChatChannelDTO[], channels: Dictionary<ChatChannelDTO>) =>
    found.flatMap(({ channelId }) => channels[channelId] ?? []),
  ),
);

// Messages
export const selectMessagesLoading = createSelector(selectMessagesState, state => state.isLoading);
export const selectMessagesFailed = createSelector(selectMessagesState, state => !!state.failedPage);
/** None while the profile at hand is still that of the channel before. */
export const selectChannelProfile = createSelector(
  selectMessagesState,
  selectCurrentChannelId,
  ({ channelProfile }, id) => (channelProfile?.channel.channelId === id ? channelProfile : undefined),
);
export const selectChannelMessagesWithPending = createSelector(
  createSelector(selectMessagesState, selectCurrentChannelId, (state, id) => ofChannel(state.messages, id)),
  createSelector(selectPendingMessagesState, state => state.messages),
  selectCurrentChannelId,
  (stored, pending, id): ChatMessage[] => {
    // A copy, because `insertInOrder` changes the list that it is given, and this one belongs to
    // the state or to another selector's memo.
    const messages: ChatMessage[] = [...stored];
    // Number('lost') is NaN, so at equal times the comparison ends in 0 and the message goes
    // behind those of that moment. Pending messages of the same time thus keep the order in which
    // they were sent.
    for (const message of all(pending).filter(({ channelId }) => channelId === id)) {
      insertInOrder(messages, message);
    }
    return messages;
  },
);
export const selectVisibleChannelMessages = createSelector(
  selectChannelMessagesWithPending,
  stable((messages: ChatMessage[]) => messages.filter(message => !isReadMark(message))),
);
export const selectChannelReadMessages = createSelector(
  selectChannelMessagesWithPending,
  stable((messages: ChatMessage[]) => messages.filter(isReadMark)),
);
/**
 * With hits 3 in channel 1 and 12, 11 in channel 2, and 12 active, channel 2 gets [12, 11] and
 * index 0, channel 1 gets [3] and -1.
 */
export const selectChannelSearchState = createSelector(
  selectChatSearchResults,
  selectCurrentChannelId,
  ({ messages: hits, activeMessageId, query }, id): ChatSearchState => {
    const messages = hits.filter(({ channelId }) => channelId === id);
    const activeMessagesIndex = messages.findIndex(({ messageId }) => messageId === activeMessageId);
    return { messages, activeMessagesIndex, query };
  },
);
