/*
 * Holds a global search and the part of it that the chat works with. A new search keeps the old
 * results in place until the answer overwrites them, so the list does not go blank while loading.
 * The chat's fields change separately from the results, and cancelling resets both.
 */
import { createReducer, on } from '@ngrx/store';
import { GlobalSearchResult } from '@app/api/model/global-search-result';
import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import * as GlobalSearchActions from './global-search.actions';

export interface GlobalSearchState extends GlobalSearchResult {
  isLoading: boolean;
  hasFailed: boolean;
  /** What was last searched for, and what the results answer. */
  searchString?: string;
  /**
   * Lags behind `searchString` while a search runs: after an answered 'soup', searching for
   * 'salad' leaves 'soup' here until success. The success event does not name its text, so it must
   * belong to the latest search.
   */
  answeredSearchString?: string;
  /** The hits that the chat steps through, the one it shows, and the text searched for. */
  messages: ChannelMessageDTO[];
  /**
   * Set directly by the events for the previous and next hit; whoever dispatches them works out
   * the id, as the reducer does not check it against `messages`.
   */
  chatActiveMessageId?: number;
  chatQuery?: string;
}

export const initialState: GlobalSearchState = {
  allHighlightedTerms: [],
  messages: [],
  channels: [],
  items: [],
  isLoading: false,
  hasFailed: false,
};

export const globalSearchReducer = createReducer(
  initialState,
  on(GlobalSearchActions.performGlobalSearch, (state, { searchString }): GlobalSearchState => ({
    ...state,
    searchString,
    isLoading: true,
    hasFailed: false,
  })),
  on(GlobalSearchActions.performGlobalSearchSuccess, (state, { searchResult }): GlobalSearchState => ({
    ...state,
    ...searchResult,
    answeredSearchString: state.searchString,
    isLoading: false,
  })),
  on(GlobalSearchActions.performGlobalSearchFailure, (state): GlobalSearchState => ({
    ...state,
    isLoading: false,
    hasFailed: true,
  })),
  on(GlobalSearchActions.cancelGlobalSearch, () => initialState),
  on(
    GlobalSearchActions.setChatResults,
    (state, { messages, chatActiveMessageId, chatQuery }): GlobalSearchState => ({
      ...state,
      messages,
      chatActiveMessageId,
      chatQuery,
    }),
  ),
  on(
    GlobalSearchActions.setActiveMessageIdFromChatChannels,
    GlobalSearchActions.setPreviousActiveMessageId,
    GlobalSearchActions.setNextActiveMessageId,
    (state, { messageId }): GlobalSearchState => ({ ...state, chatActiveMessageId: messageId }),
  ),
  on(GlobalSearchActions.resetFromChat, (state): GlobalSearchState => ({
    ...state,
    messages: [],
    chatActiveMessageId: undefined,
    chatQuery: '',
  })),
);
