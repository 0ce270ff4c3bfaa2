/*
 * Turns one websocket message into a list of routes, each an event for the bus or an action for
 * the store, and carries none of them out itself. The groups are tried in a fixed order: unread
 * markers, forwarded types, channel messages, and last the switch for single actions. The first
 * group that knows the type decides alone, so a type entered in two tables follows the earlier
 * one. A type that no group knows yields an empty list. Nothing is remembered between calls, and
 * the order of the list is the order in which the caller has to work through it.
 */
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { MessageDTO, MessageType } from '@app/api/model/message-dto';
import { Action } from '@ngrx/store';
import { BusEvent, BusEventType, FORWARDED_MESSAGE_TYPES, ReceivedMessage } from '../events/bus-event';
import {
  AccountActions,
  AccountIds,
  EmergencyAlertActions,
  MuteChannelsActions,
  PendingAlert,
  WebsocketActions,
} from '../store';
import { parseUtcTimestamp } from '../util/parse-utc-timestamp';

/** Where a message goes: to the bus, to the store, or to both in this order. */
type Route = { emit: BusEvent } | { dispatch: Action };

const TYPE = MessageDTO.MessageTypeEnum;

/**
 * One lookup by message type finds the action creator. A creator gets nothing but the two account
 * ids, so a marker tells that an area has something unread or read, not which message it was.
 */
const UNREAD_MARKERS: Partial<Record<MessageType, (account: AccountIds) => Action>> = {
  NEWS_UNREAD: AccountActions.wsUnreadNews,
  NEWS_READ: AccountActions.wsNewsRead,
  CHAT_UNREAD: AccountActions.wsUnreadChat,
  CHAT_READ: AccountActions.wsChatRead,
  QUIZZES_UNREAD: AccountActions.wsUnreadLearningContent,
  QUIZZES_READ: AccountActions.wsLearningContentRead,
  VIDEO_REVIEW_UNREAD: AccountActions.wsUnreadCoachingContent,
  VIDEO_REVIEW_READ: AccountActions.wsCoachingContentRead,
  STREAMS_UNREAD: AccountActions.wsUnreadStreamPost,
  STREAMS_READ: AccountActions.wsStreamPostRead,
  LEARNERS_TAB_UNREAD: AccountActions.wsUnreadLearnersTab,
  LEARNERS_TAB_READ: AccountActions.wsLearnersTabRead,
};

/** The messages of a channel, and the event under which a roleplay conversation gets each. */
const CHAT_MESSAGES = new Map<MessageType, BusEventType | undefined>([
  [TYPE.CHAT, 'add-chatbot-message'],
  [TYPE.SYSTEM_READ, 'add-chatbot-message'],
  [TYPE.ROLEPLAY_INFORMATION_MESSAGE, 'add-chatbot-message'],
  [TYPE.ROLEPLAY_SCENARIO_MESSAGE, 'add-chatbot-message'],
  [TYPE.ROLEPLAY_EVALUATION_MESSAGE, 'add-chatbot-message'],
  [TYPE.ROLEPLAY_SESSION_END, 'chatbot-session-end'],
  [TYPE.ROLEPLAY_ERROR_MESSAGE, 'chatbot-error'],
  [TYPE.SYSTEM_TYPING, 'chatbot-typing'],
  [TYPE.SYSTEM_STOP_TYPING, 'chatbot-typing'],
  [TYPE.SYSTEM_CREATE, undefined],
  [TYPE.SYSTEM_JOIN, undefined],
  [TYPE.SYSTEM_LEAVE, undefined],
  [TYPE.SYSTEM_NEW_CHANNEL_OWNER, undefined],
  [TYPE.SYSTEM_NEW_CHANNEL_ADMIN, undefined],
  [TYPE.MESSAGE_DELETED, undefined],
  [TYPE.SYSTEM_VIDEO_RECORDING_URL, undefined],
]);

/** Chat messages that stand in the conversation. */
const APPENDED_MESSAGES: readonly MessageType[] = [
  TYPE.CHAT,
  TYPE.SYSTEM_JOIN,
  TYPE.SYSTEM_LEAVE,
  TYPE.SYSTEM_NEW_CHANNEL_OWNER,
  TYPE.SYSTEM_NEW_CHANNEL_ADMIN,
  TYPE.SYSTEM_READ,
  TYPE.SYSTEM_VIDEO_RECORDING_URL,
];

/**
 * Decides where a message goes. It is not asked whether the message concerns the current account:
 * every message names the account that received it, and listeners choose by `ofCurrentAccount()`.
 */
export function routeMessage(message: ReceivedMessage): Route[] {
  const { messageType, receivedForUser } = message;
  // Just the two ids are copied, because this object is spread into actions below and the user's
  // other fields, such as allChannelsMuted, have no place there.
  const account: AccountIds = { userId: receivedForUser.userId, companyId: receivedForUser.companyId };

  const marker = UNREAD_MARKERS[messageType];
  if (marker) {
    return [{ dispatch: marker(account) }];
  }
  // The cast widens the list to plain strings, so that includes() accepts any message type. The
  // event then takes the message type as its own name.
  if ((FORWARDED_MESSAGE_TYPES as readonly string[]).includes(messageType)) {
    return [{ emit: { type: messageType, payload: message } as BusEvent }];
  }
  // This has to be has() and not get(): SYSTEM_CREATE, for one, is in the map with undefined as
  // its value, and get() could not tell it from a type that is absent.
  if (CHAT_MESSAGES.has(messageType)) {
    // The same CHAT reaches both bus and store in an ordinary channel, but the bus alone in a
    // roleplay.
    return message.channelType === ChatChannelDTO.ChannelTypeEnum.ROLEPLAY_CHAT
      ? roleplayRoutes(message)
      : chatRoutes(message, account);
  }
  const action = actionFor(message, account);
  return action ? [{ dispatch: action }] : [];
}

function actionFor(message: ReceivedMessage, account: AccountIds): Action | undefined {
  // The defaults replace undefined only, so the actions below carry a number even when the server
  // left an id out.
  const { messageId = 0, channelId = 0 } = message;
  switch (message.messageType) {
    case TYPE.SYSTEM_UNREAD:
      return WebsocketActions.wsSystemReadOrUnread({ message, read: false });
    case TYPE.NOTIFICATION: {
      // The count decides hasUnreadNotification, while the red dot has a flag of its own: 3 unread
      // without hasBellRedDot gives true, 3 and no dot.
      const unreadNotificationsCount = message.numberOfUnreadNotifications ?? 0;
      return WebsocketActions.wsUnreadNotification({
        ...account,
        showBellRedDot: !!message.hasBellRedDot,
        hasUnreadNotification: unreadNotificationsCount > 0,
        unreadNotificationsCount,
      });
    }
    case TYPE.SYSTEM_NEWS_LIKE_CHANGED:
      return WebsocketActions.wsLikeOrUnlikeNews({
        ...account,
        messageId,
        userLikeTimestamp: readTime(message.userLikeTimestamp),
        likesCount: message.likesCount ?? 0,
      });
    case TYPE.SYSTEM_NEWS_COMMENT_FOLLOW:
    // Both types share one path, because the flag in the message, not its type, tells the new
    // state.
    case TYPE.SYSTEM_NEWS_COMMENT_UNFOLLOW:
      return WebsocketActions.wsToggleFollowNews({
        ...account,
        messageId,
        followingComments: !!message.followingComments,
      });
    case TYPE.SYSTEM_NEWS_READ_CHANGED:
      return WebsocketActions.wsReadNews({
        ...account,
        senderId: message.user?.userId,
        messageId,
        readCount: message.readCount ?? 0,
        unreadCount: message.unreadCount ?? 0,
      });
    case TYPE.EMERGENCY_ALERT:
      return alertAction(message, account);
    case TYPE.MUTE_CHANNEL:
      return MuteChannelsActions.wsMuteChannel({ ...account, muted: !!message.muted, channelId });
    case TYPE.MUTE_ALL_CHANNELS:
      return MuteChannelsActions.muteChannelsForUser({ ...account, isMuted: !!message.muted });
    default:
      return undefined;
  }
}

/** Only an alert that the user has yet to acknowledge becomes pending. */
function alertAction(message: ReceivedMessage, account: AccountIds): Action | undefined {
  // An alert goes by its id here, not by messageId as news do.
  const { id = 0 } = message;
  // Checked before the read state, so that a resolved alert is removed even if the user has read
  // it or could not acknowledge it.
  if (message.status === 'RESOLVED') {
    return EmergencyAlertActions.wsRemovePendingAlert({ ...account, alertId: id });
  }
  if (message.markedAsRead || !message.canMarkAsRead) {
    return undefined;
  }
  // The fields are picked one by one, which keeps the rest of the message, such as
  // receivedForUser, out of the alert.
  const alert: PendingAlert = {
    id,
    message: message.message ?? '',
    author: message.author,
    canMarkAsRead: message.canMarkAsRead,
    category: message.category,
    enterprise: message.enterprise,
    locations: message.locations,
    markedAsRead: message.markedAsRead,
    readCount: message.readCount,
    recipientCount: message.recipientCount,
    sentTime: readTime(message.sentTime),
    severity: message.severity,
    teams: message.teams,
  };
  return EmergencyAlertActions.wsAddPendingAlert({ ...account, alert });
}

/** The bus comes first: its listeners see a message before the store changes. */
function chatRoutes(message: ReceivedMessage, account: AccountIds): Route[] {
  const type = message.messageType;
  const isNew = type === TYPE.CHAT || type === TYPE.SYSTEM_CREATE;
  const isDeleted = type === TYPE.MESSAGE_DELETED;
  // Each entry is an action or a falsy value, and their order is the order of dispatch. A CHAT
  // without pollResponse gives four: remove the pending message, new message, read status, append.
  // MESSAGE_DELETED gives newMessageForChannel and then wsDeleteMessage. SYSTEM_TYPING gives none
  // and goes to the bus alone.
  const actions = [
    type === TYPE.CHAT && WebsocketActions.wsRemovePendingMessage({ message }),
    (isNew || isDeleted) && !message.pollResponse && WebsocketActions.newMessageForChannel({ message }),
    isNew && WebsocketActions.updateChannelReadStatus({ message }),
    isDeleted && WebsocketActions.wsDeleteMessage({ message }),
    type === TYPE.SYSTEM_READ && WebsocketActions.wsSystemReadOrUnread({ message, read: true }),
    APPENDED_MESSAGES.includes(type) && WebsocketActions.wsAppendMessage({ message }),
    type === TYPE.SYSTEM_LEAVE &&
      WebsocketActions.wsLeaveChannel({
        ...account,
        channelId: message.channelId ?? 0,
        senderId: message.user?.userId,
      }),
  ];
  return [
    { emit: { type: 'MessageDTO', payload: message } },
    ...actions.filter(action => !!action).map(dispatch => ({ dispatch })),
  ];
}

function roleplayRoutes(message: ReceivedMessage): Route[] {
  // Types without an event, such as SYSTEM_JOIN, are dropped in a roleplay. Typing and its end
  // share one event, so a listener has to read messageType in the payload to tell them apart.
  const type = CHAT_MESSAGES.get(message.messageType);
  return type ? [{ emit: { type, payload: message } as BusEvent }] : [];
}

/**
 * An empty text counts as no time, like a missing one, and does not reach the parser.
 */
const readTime = (text: string | undefined) => (text ? parseUtcTimestamp(text) : undefined);
