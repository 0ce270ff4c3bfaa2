import { ChannelType } from './chat-channel-dto';
import { ChatPoll } from './chat-poll';
import { EnumValue, enumOf } from './enum-of';
import { MediaDTO } from './media-dto';
import { TeamSummaryDTO } from './team-summary-dto';
import { UserProfileDTO } from './user-profile-dto';
import { UserSummaryDTO } from './user-summary-dto';

/** A message of the WebSocket. Which fields it carries depends on its `messageType`. */
export interface MessageDTO {
  messageType: MessageType;
  /** The chat or alert text; for a video recording its address. */
  message?: string;
  /** The sender. */
  user?: Pick<UserProfileDTO, 'userId'> & Partial<UserProfileDTO>;
  timestamp?: string;

  messageId?: number;
  clientUuid?: string;
  channelId?: number;
  channelType?: ChannelType;
  channelTitle?: string;
  channelMuted?: boolean;
  muted?: boolean;
  attachedMedia?: MediaDTO[];
  attachedAppId?: number;
  attachedApp?: ChatPoll;
  /** Set on the message that announces a vote. */
  pollResponse?: boolean;
  repliedMessageId?: number;
  deleted?: boolean;
  deletedBy?: { id: number; name: string };
  /** The spoken form of a roleplay message. */
  speech?: MediaDTO;
  /** The learner wants the chatbot's answer spoken. */
  automaticVoiceMode?: boolean;
  /** Seconds that a roleplay session took. */
  duration?: number;

  title?: string;
  newsTitle?: string;
  newsAuthor?: UserSummaryDTO;
  likesCount?: number;
  userLikeTimestamp?: string;
  followingComments?: boolean;
  readCount?: number;
  unreadCount?: number;

  /** The alert or survey. */
  id?: number;
  author?: UserProfileDTO;
  category?: unknown;
  enterprise?: { id?: number; name?: string; termsOfUse?: MediaDTO };
  severity?: string;
  recipientCount?: number;
  canMarkAsRead?: boolean;
  markedAsRead?: boolean;
  locations?: { name: string }[];
  teams?: TeamSummaryDTO[];
  sentTime?: string;

  userId?: number;
  teamId?: number;
  teamName?: string;

  sender?: { userId: number };
  receiver?: { userId: number };
  reviewRating?: { id: number; reviewer: UserSummaryDTO; review: { id: number; title: string } };

  streamId?: number;
  streamPostTitle?: string;
  streamPostAuthor?: UserProfileDTO;
  streamPostCommentAuthor?: UserProfileDTO;

  hasBellRedDot?: boolean;
  numberOfUnreadNotifications?: number;

  /** How an import, an export or an alert stands. */
  status?: string;
  errors?: ImportErrorRow[];
  /** Where a finished export lies. */
  url?: string;
  courseId?: number;
  moduleId?: number;
  learningContentId?: number;

  /** What browser notifications may show. */
  showNotification?: boolean;
  showTitleInNotifications?: boolean;
  showMessageInNotifications?: boolean;
}

/** What is wrong with an imported package. */
export interface ImportErrorRow {
  filename: string;
  row?: number;
  column?: number | string;
  /** A code like "ERROR_MISSING_FILE". */
  error: string;
  errorMessage?: string;
}

export type MessageType = EnumValue<typeof MessageDTO.MessageTypeEnum>;

export const MessageDTO = {
  MessageTypeEnum: enumOf(
    'CHAT',
    'NEWS_ATTACHMENTS',
    'NEWS_UPDATED',
    'NEWS_DELETED',
    'NEWS_COMMENT',
    'NEWS_PINNED',
    'NEWS_UNPINNED',
    'FEEDBACK',
    'PING',
    'PONG',
    'SYSTEM_READY',
    'SYSTEM_READ',
    'SYSTEM_UNREAD',
    'SYSTEM_CREATE',
    'SYSTEM_TYPING',
    'SYSTEM_STOP_TYPING',
    'SYSTEM_LEAVE',
    'SYSTEM_JOIN',
    'SYSTEM_NEW_CHANNEL_OWNER',
    'SYSTEM_NEW_CHANNEL_ADMIN',
    'SYSTEM_NEW_QUIZ',
    'SYSTEM_NEWS_LIKE_CHANGED',
    'SYSTEM_NEWS_READ_CHANGED',
    'SYSTEM_SCHEDULED_NEWS_COUNT_CHANGED',
    'SYSTEM_NEWS_COMMENT',
    'SYSTEM_NEWS_COMMENT_FOLLOW',
    'SYSTEM_NEWS_COMMENT_UNFOLLOW',
    'SYSTEM_VIDEO_RECORDING_URL',
    'CHAT_READ',
    'NEWS_READ',
    'QUIZZES_READ',
    'VIDEO_REVIEW_READ',
    'STREAMS_READ',
    'LEARNERS_TAB_READ',
    'CHAT_UNREAD',
    'NEWS_UNREAD',
    'QUIZZES_UNREAD',
    'VIDEO_REVIEW_UNREAD',
    'STREAMS_UNREAD',
    'LEARNERS_TAB_UNREAD',
    'EMERGENCY_ALERT',
    'USER_ADDED_TO_TEAM',
    'USER_REMOVED_FROM_TEAM',
    'TEAM_DELETED',
    'MESSAGE_DELETED',
    'USER_REMOVED_FROM_CHANNEL',
    'TEAM_ADDED_TO_CHANNEL',
    'TEAM_REMOVED_FROM_CHANNEL',
    'NEW_REVIEW_REQUEST',
    'REVIEW_REQUEST_COMPLETED',
    'TERMS_OF_USE_CHANGED',
    'SURVEY_AVAILABLE',
    'SURVEY_CLOSED',
    'MUTE_ALL_CHANNELS',
    'MUTE_CHANNEL',
    'PERMISSION_CHANGED',
    'XAPI_QUIZ_IMPORT_FINISHED',
    'HTML_QUIZ_IMPORT_FINISHED',
    'LEARNING_CONTENT_IMPORT_FINISHED',
    'STREAM_POST',
    'STREAM_POST_UPDATED',
    'STREAM_POST_DELETED',
    'STREAM_POST_COMMENT',
    'LEARNING_COURSE_IMPORT_FINISHED',
    'NOTIFICATION',
    'ROLEPLAY_SESSION_END',
    'ROLEPLAY_INFORMATION_MESSAGE',
    'ROLEPLAY_SCENARIO_MESSAGE',
    'ROLEPLAY_EVALUATION_MESSAGE',
    // The server spells this one so.
    'ROLEPLAY_EVALUATON_SUMMARY_MESSAGE',
    'ROLEPLAY_ERROR_MESSAGE',
    'MODULE_COMPLETION_RATE_REPORT_EXPORT_FINISHED',
    'COURSE_COMPLETION_RATE_REPORT_EXPORT_FINISHED',
    'ENGAGEMENT_REPORT_EXPORT_FINISHED',
    'LEARNING_CONTENT_PERFORMANCE_REPORT_EXPORT_FINISHED',
  ),
};
