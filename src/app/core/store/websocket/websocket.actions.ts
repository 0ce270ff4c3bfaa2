/** Messages of the socket for slices of later loaded areas; their reducers and effects import them from here. */
import { createAction, props } from '@ngrx/store';
import { ReceivedMessage } from '../../events/bus-event';
import { AccountIds } from '../accounts/account.actions';

// News
export const wsLikeOrUnlikeNews = createAction(
  '[Websocket] like or unlike news',
  props<AccountIds & { messageId: number; userLikeTimestamp?: Date; likesCount: number }>(),
);
/**
 * No type in these messages ends in "success", so when a reducer throws on one, the fault is
 * reported and the state kept, but no failure action follows.
 */
export const wsToggleFollowNews = createAction(
  '[Websocket] toggle follow news',
  props<AccountIds & { messageId: number; followingComments: boolean }>(),
);
/**
 * Carries both counts as absolute numbers, so a reducer can set them without knowing the earlier
 * ones.
 */
export const wsReadNews = createAction(
  '[Websocket] read news',
  props<AccountIds & { senderId?: number; messageId: number; readCount: number; unreadCount: number }>(),
);

// Chat
export const newMessageForChannel = createAction(
  '[Websocket] incoming message for channel',
  props<{ message: ReceivedMessage }>(),
);
/**
 * The type text differs from the constant's name; look for the text in the devtools.
 */
export const updateChannelReadStatus = createAction(
  '[Websocket] new message or create new channel',
  props<{ message: ReceivedMessage }>(),
);
export const wsAppendMessage = createAction(
  '[Websocket] incoming append chat message',
  props<{ message: ReceivedMessage }>(),
);
/**
 * Has the same payload as its neighbours for appending and for pending messages; the type alone
 * tells them apart.
 */
export const wsDeleteMessage = createAction(
  '[Websocket] incoming delete chat message',
  props<{ message: ReceivedMessage }>(),
);
export const wsRemovePendingMessage = createAction(
  '[Websocket] remove pending message',
  props<{ message: ReceivedMessage }>(),
);
/**
 * One action for both directions: `read` tells which.
 */
export const wsSystemReadOrUnread = createAction(
  '[Websocket] system read or unread',
  props<{ message: ReceivedMessage; read: boolean }>(),
);
/**
 * Names the channel by its id, without a message. `senderId` may be absent, so a reader has to
 * cope with undefined.
 */
export const wsLeaveChannel = createAction(
  '[Websocket] leave channel',
  props<AccountIds & { channelId: number; senderId?: number }>(),
);

// Notification centre
export const wsUnreadNotification = createAction(
  '[Websocket] Notification center',
  props<
    AccountIds & { showBellRedDot: boolean; hasUnreadNotification: boolean; unreadNotificationsCount: number }
  >(),
);
