/*
 * Describes one notification together with the kinds there are. The type of `type` is derived from
 * the constant at the end, so a new kind is entered there and the type follows.
 */
import { EnumValue } from './enum-of';
import { MediaDTO } from './media-dto';

export interface NotificationDTO {
  notificationId: number;
  type: NotificationType;
  title: string;
  body?: string;
  timestamp: string;
  read: boolean;
  /** What the notification is about. */
  objectId: number;
  /** What contains that object, for the kinds whose address needs both. */
  parentObjectId?: number;
  /**
   * Picture and initials are both optional, so a reader must cope with an object that holds
   * neither.
   */
  icon?: { icon?: MediaDTO; initials?: string };
}

export type NotificationType = EnumValue<typeof NotificationDTO.TypeEnum>;

/**
 * The keys lack the NEW_ prefix of their values: SURVEY holds 'NEW_SURVEY'. `as const` keeps the
 * values as literal types; without it they would widen to string and `type` would no longer be
 * limited to these kinds.
 */
export const NotificationDTO = {
  TypeEnum: {
    LEARNING_CONTENT: 'NEW_LEARNING_CONTENT',
    LEARNING_COURSE: 'NEW_LEARNING_COURSE',
    LEARNING_MODULE: 'NEW_LEARNING_MODULE',
    LEARNING_EVENT_COMING_UP: 'NEW_LEARNING_EVENT_COMING_UP',
    LEARNING_EVENT_STARTED: 'NEW_LEARNING_EVENT_STARTED',
    COACHING_REQUEST: 'NEW_COACHING_REQUEST',
    COACHING_REQUEST_FEEDBACK: 'NEW_COACHING_REQUEST_FEEDBACK',
    NEWS_POST: 'NEW_NEWS_POST',
    NEWS_POST_COMMENT: 'NEW_NEWS_POST_COMMENT',
    SURVEY: 'NEW_SURVEY',
    SURVEY_RESPONSE: 'NEW_SURVEY_RESPONSE',
    ALERT: 'NEW_ALERT',
    STREAM_POST: 'NEW_STREAM_POST',
    STREAM_POST_COMMENT: 'NEW_STREAM_POST_COMMENT',
    LEARNING_SECTION_COMING_UP: 'NEW_LEARNING_SECTION_COMING_UP',
    LEADERBOARD_HIGH_SCORE: 'NEW_LEADERBOARD_HIGH_SCORE',
    NEWS_POST_COMMENT_FOLLOW: 'NEW_NEWS_POST_COMMENT_FOLLOW',
  },
} as const;
