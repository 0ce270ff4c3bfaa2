/*
 * Events of a search in two stages. The first asks for results and takes in the answer or the
 * failure; the second hands the messages found to the chat, which moves through them and finally
 * drops them.
 */
import { createAction, props } from '@ngrx/store';
import { GlobalSearchResult } from '@app/api/model/global-search-result';
import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';

export const performGlobalSearch = createAction(
  '[Global Search] perform global search',
  props<{ searchString: string }>(),
);
export const performGlobalSearchSuccess = createAction(
  '[Search API] search success',
  props<{ searchResult: GlobalSearchResult }>(),
);
/**
 * Earlier results stay in the state; the failure only ends the loading and raises a flag.
 */
export const performGlobalSearchFailure = createAction('[Search API] search failure');
/**
 * Resets the whole search, the chat's part included.
 */
export const cancelGlobalSearch = createAction('[Global Search Header] cancel global search');

// A search that found messages goes on in the chat.
export const setChatResults = createAction(
  '[Global search results] view chat search result',
  props<{ messages: ChannelMessageDTO[]; chatActiveMessageId?: number; chatQuery?: string }>(),
);
export const setActiveMessageIdFromChatChannels = createAction(
  '[Chat channels] view chat search results for message',
  props<{ messageId: number }>(),
);
export const setPreviousActiveMessageId = createAction(
  '[Chat Message Search Header] previous active message Id',
  props<{ messageId: number }>(),
);
export const setNextActiveMessageId = createAction(
  '[Chat Message Search Header] next active message Id',
  props<{ messageId: number }>(),
);
/**
 * Clears the chat's messages, active id and query, while the results of the global search remain.
 */
export const resetFromChat = createAction('[Chat] reset search result');
