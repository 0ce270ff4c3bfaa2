/*
 * Declares the actions of the chat's channel list: loading, searching, filtering, paging, leaving,
 * read status and drafts. Requests and their results are separate actions, so the list can react
 * to the start, the success and the failure of a request. The channel actions of the websocket are
 * passed on from here, so that chat code finds them in the same place.
 */
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { createAction, props } from '@ngrx/store';

export {
  newMessageForChannel,
  updateChannelReadStatus,
  wsLeaveChannel,
  wsRemovePendingMessage,
  wsSystemReadOrUnread,
} from '../websocket/websocket.actions';

export type ChannelFilter = 'ALL' | 'SINGLE_AND_GROUP' | 'TEAM';

/**
 * props only describes the payload's type and holds no data, so several actions can share one
 * result.
 */
const withChannels = props<{ channels: ChatChannelDTO[] }>();
const withChannel = props<{ channel: ChatChannelDTO }>();
const withChannelId = props<{ channelId: number }>();

export const loadChannels = createAction('[Chat channels guard] load channels');
export const loadChannelsSuccess = createAction('[Chat Search API] load channels success', withChannels);
export const searchChannels = createAction(
  '[Chat channels list] current search change',
  props<{ search: string }>(),
);
/**
 * Has the same payload as the first load but a type of its own, so that a reducer can tell found
 * channels from loaded ones.
 */
export const searchChannelsSuccess = createAction('[Chat Search API] search success', withChannels);
export const changeChannelsType = createAction(
  '[Chat channels list] change channels type',
  props<{ channelType: ChannelFilter }>(),
);
export const changeChannelsTypeSuccess = createAction(
  '[Chat Search API] change channels type success',
  withChannels,
);
export const firstChannelPageFailure = createAction('[Chat Search API] first channel page failure');
/**
 * Carries neither page number nor search text; whoever handles it must take them from elsewhere,
 * such as the state.
 */
export const nextChannelPage = createAction('[Chat channels list] next channel page');
export const nextChannelPageSuccess = createAction(
  '[Chat Search API] next channel page success',
  withChannels,
);
export const nextChannelPageFailure = createAction('[Chat Search API] next channel page failure');
/**
 * The number of pages comes along because the length of the list alone doesn't tell it.
 */
export const reloadChannelsOnReconnectSuccess = createAction(
  '[Chat Search API] reload channels on reconnect success',
  props<{ channels: ChatChannelDTO[]; pages: number }>(),
);
/** Those with hits of the global search: the chat keeps them with its own. */
export const channelsFound = createAction('[Global Search] channels found', withChannels);

export const newMessageForChannelSuccess = createAction(
  '[Chat API/Effects] get channel info for incoming message',
  withChannel,
);
export const updateChannelTitleAndLogo = createAction(
  '[Chat channel list] update channel title and logo',
  withChannel,
);
export const leaveOneToOneChannel = createAction(
  '[Chat Side Details] leave one to one channel',
  withChannelId,
);
/**
 * Differs from the action above only in its type text. The store tells actions apart by that text,
 * so no two may share it.
 */
export const leaveChannel = createAction('[Chat Effects] leave channel', withChannelId);
export const markChannelAsRead = createAction('[Chat effects] mark channel as read', withChannelId);
export const markChannelAsUnread = createAction('[Chat effects] mark channel as unread', withChannelId);

/**
 * Drafts belong to a channel, so the id goes with the text; removing a draft needs the id alone.
 */
export const updateDraftMessage = createAction(
  '[Chat Message] update draft message',
  props<{ channelId: number; draftMessage: string }>(),
);
export const removeDraftMessage = createAction('[Chat Message] remove draft message', withChannelId);
