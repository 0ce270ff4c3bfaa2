import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { ChatChannelProfileDTO } from '@app/api/model/chat-channel-profile-dto';
import { createAction, props } from '@ngrx/store';

export { wsAppendMessage, wsDeleteMessage } from '../websocket/websocket.actions';

const withMessage = props<{ message: ChannelMessageDTO }>();

/** A channel was opened: its history starts anew with the latest page. */
export const loadMessages = createAction('[Chat messages] load messages');
/** These two fetch the latest page too, and keep the older ones that it joins up with. */
export const refreshMessages = createAction('[Chat messages] refresh messages');
export const reloadMessagesOnReconnect = createAction('[Chat messages] reload messages on reconnect');
export const loadMessagesSuccess = createAction(
  '[Chat messages] load messages success',
  props<{ messages: ChannelMessageDTO[]; page: number; profile: ChatChannelProfileDTO }>(),
);
export const loadMessagesFailure = createAction('[Chat messages] load messages failure');

export const nextMessages = createAction('[Chat messages] next messages page');
export const nextMessagesSuccess = createAction(
  '[Chat messages] next messages page success',
  props<{ messages: ChannelMessageDTO[]; page: number }>(),
);
export const nextMessagesFailure = createAction('[Chat messages] next messages page failure');
/** Asks again for the page that failed. */
export const retryMessages = createAction('[Chat message container] retry messages');

export const effectAppendMessage = createAction('[Chat message effect] append chat message', withMessage);
export const effectDeleteMessage = createAction('[Chat message effect] delete chat message', withMessage);
export const updateChatProfileTitleAndLogo = createAction(
  '[Chat message container] update chat profile title and logo',
  props<{ channel: ChatChannelDTO }>(),
);
