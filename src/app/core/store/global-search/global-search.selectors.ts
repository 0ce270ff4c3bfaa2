/*
 * Splits the mixed list of search results by kind and gathers what the chat needs to show its
 * hits. The selectors by kind share one input, `items`, so they recompute when a new answer
 * arrives and not when the loading flag changes.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import { GlobalSearchItem, GlobalSearchKind } from '@app/api/model/global-search-result';
import type { GlobalSearchState } from './global-search.reducer';

export const selectGlobalSearchState = createFeatureSelector<GlobalSearchState>('globalSearch');

const selectField = <Field extends keyof GlobalSearchState>(field: Field) =>
  createSelector(selectGlobalSearchState, search => search[field]);

export const selectGlobalSearchItems = selectField('items');
export const selectGlobalSearchIsLoading = selectField('isLoading');
export const selectGlobalSearchChannels = selectField('channels');
export const selectGlobalSearchChatQuery = selectField('chatQuery');

/**
 * The type guard narrows the items to the chosen kind, so that callers can read fields such as
 * `message` without a cast. No match gives an empty array.
 */
const selectKind = <Kind extends GlobalSearchKind>(kind: Kind) =>
  createSelector(selectGlobalSearchItems, items =>
    items.filter((item): item is Extract<GlobalSearchItem, { kind: Kind }> => item.kind === kind),
  );

export const selectGlobalSearchNews = selectKind('NEWS');
export const selectGlobalSearchStreamPosts = selectKind('STREAM_POST');
export const selectGlobalSearchFiles = selectKind('FILE');
export const selectGlobalSearchContacts = selectKind('CONTACT');
export const selectGlobalSearchQuizzes = selectKind('QUIZ');
/**
 * A message knows only its `channelId`, so the channel is looked up among the channels of the same
 * answer; it is undefined if none matches.
 */
export const selectGlobalSearchMessages = createSelector(
  selectKind('MESSAGE'),
  selectGlobalSearchChannels,
  (items, channels) =>
    items.map(item => ({
      ...item,
      channel: channels.find(({ channelId }) => channelId === item.message.channelId),
    })),
);

export const selectChatSearchResults = createSelector(
  selectGlobalSearchState,
  ({ messages, channels, chatActiveMessageId, chatQuery }) => ({
    messages,
    channels,
    activeMessageId: chatActiveMessageId,
    query: chatQuery,
  }),
);
