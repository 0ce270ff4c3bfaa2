import { MessageDTO } from '@app/api/model/message-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';

/** A signed-in account's user, with the company under which the client knows the account. */
export type AccountUser = UserProfileDTO & { companyId: string };

/** A message of the socket and the account that received it, which need not be the current one. */
export type ReceivedMessage = MessageDTO & { receivedForUser: AccountUser };

/** Messages that go to the bus under their own type, tagged with the receiving account. */
export const FORWARDED_MESSAGE_TYPES = [
  'NEWS_ATTACHMENTS',
  'NEWS_UPDATED',
  'NEWS_DELETED',
  'SURVEY_AVAILABLE',
  'SYSTEM_NEWS_COMMENT',
  'XAPI_QUIZ_IMPORT_FINISHED',
  'HTML_QUIZ_IMPORT_FINISHED',
  'LEARNING_CONTENT_IMPORT_FINISHED',
  'LEARNING_COURSE_IMPORT_FINISHED',
  'MODULE_COMPLETION_RATE_REPORT_EXPORT_FINISHED',
  'COURSE_COMPLETION_RATE_REPORT_EXPORT_FINISHED',
  'ENGAGEMENT_REPORT_EXPORT_FINISHED',
  'LEARNING_CONTENT_PERFORMANCE_REPORT_EXPORT_FINISHED',
  'NEW_REVIEW_REQUEST',
  'REVIEW_REQUEST_COMPLETED',
  'STREAM_POST',
  'STREAM_POST_COMMENT',
  'TERMS_OF_USE_CHANGED',
  'USER_ADDED_TO_TEAM',
  'USER_REMOVED_FROM_TEAM',
  'TEAM_DELETED',
] as const;

export type ForwardedMessageType = (typeof FORWARDED_MESSAGE_TYPES)[number];

type MessagePayloads = Record<ForwardedMessageType, ReceivedMessage>;

/** What the services of the older layer tell each other. */
interface LegacyPayloads {
  'login-started': undefined;
  relogin: undefined;
  logout: undefined;
  /** The listener that knows the company adds its id to the record. */
  'profile-updated': UserProfileDTO & { companyId?: string };
  markNotificationUnread: { section: UnreadSection; user: AccountUser };
  markNotificationRead: { section: UnreadSection; user: AccountUser };
  /** The post's id. */
  'news-deleted': number;

  'team-members-changed': undefined;
  'team-deleted': undefined;
  'channel-mute-changed': { channelId: number; muted: boolean };
  'all-channels-mute-changed': { receivedForUser: AccountUser; muted: boolean; mutedChannels?: number[] };
  'new-channel': { channel: { channelId: number } };
  'new-channel-switch': { channel: { channelId: number } };
  /** The channel's id. */
  'remove-channel': number;
  'message-received': MessageDTO;
  'readMarks-update': { channelId: number; highest: number };
}

export type UnreadSection = 'NEWS' | 'CHAT' | 'QUIZZES' | 'LEARNERS_TAB' | 'VIDEO_REVIEW' | 'STREAMS';

/** What each event of the bus carries. */
export interface BusEventPayloads extends MessagePayloads, LegacyPayloads {
  TOKEN_REFRESHED: { companyId: string; username: string; accessToken: string };
  /** The account with this id was signed out, in this tab or another. */
  'signed-out': { id: string };
  'ws-connection-lost': undefined;
  /** Without a payload, the browser has no network. */
  'connection-lost': { companyId: string; username: string } | undefined;
  'connection-established': { companyId: string; username: string };

  /** The user has taken the client's own offer to load the page anew, which happens at once. */
  'reload-accepted': undefined;

  /** A language code such as "de-CH". */
  LANGUAGE_SET: string;
  LANGUAGE_SET_OLD: string;
  /** Whom the sign-in form shows when nobody is remembered. */
  'check-remember-me': { companyId: string; username: string } | undefined;
  /** The company's colour as its settings hold it; null takes it back. */
  'set-theme-color': { baseColor: string | null };

  // The buttons of the mobile header
  sort: undefined;
  toggle_drawer: undefined;
  mark_all_as_read: undefined;
  delete: undefined;
  reset: undefined;

  REFRESH_SIDENAV_CONTENT: undefined;
  REFRESH_ANNOTATION_SIDENAV_CONTENT: undefined;
  REFRESH_BOOKMARK_SIDENAV_CONTENT: undefined;
  IFRAME_IS_LOADED: undefined;

  /** Every message of a chat channel. */
  MessageDTO: ReceivedMessage;
  'add-chatbot-message': ReceivedMessage;
  'chatbot-typing': ReceivedMessage;
  'chatbot-session-end': ReceivedMessage;
  'chatbot-error': ReceivedMessage;
}

export type BusEventType = keyof BusEventPayloads;

export type BusEventOf<Type extends BusEventType> = undefined extends BusEventPayloads[Type]
  ? { type: Type; payload?: BusEventPayloads[Type] }
  : { type: Type; payload: BusEventPayloads[Type] };

export type BusEvent = { [Type in BusEventType]: BusEventOf<Type> }[BusEventType];
