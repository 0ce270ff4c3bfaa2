/*
 * Describes one entry of the audit trail and lists the actions and object types it can name. As in
 * the content model, a constant with the interface's name holds the lists, and the types of
 * `action` and `objectType` are derived from them. These types are checked at compile time only.
 */
import { EnumValue, enumOf } from './enum-of';
import { MediaDTO } from './media-dto';

/** Who did what to which object. */
export interface AuditTrailEntry {
  id: number;
  timestamp: string;
  /** JSON text; its `id`, if any, is the acting user's. */
  actor?: string;
  /**
   * Required, unlike `actor` and `actorAvatar`, so a display can rely on it when those are absent.
   */
  actorShort: string;
  actorAvatar?: MediaDTO;
  /**
   * Independent of `objectType`: the compiler accepts any pairing, for example `LOGIN` with
   * `NEWS`.
   */
  action: EnumValue<typeof AuditTrailEntry.ActionEnum>;
  objectType: EnumValue<typeof AuditTrailEntry.ObjectTypeEnum>;
  object: string;
  objectShort: string;
  context?: string;
}

/**
 * A value missing from these lists is missing from the derived types too, so comparing an entry
 * with it does not compile. Several names differ by little, such as `MAGIC_LINK`,
 * `MAGIC_LINK_TOKEN` and `MAGIC_LINK_JWT`, and are separate values.
 */
export const AuditTrailEntry = {
  ActionEnum: enumOf(
    'CREATED',
    'UPDATED',
    'DELETED',
    'MANUAL_IMPORT',
    'AUTOMATIC_IMPORT',
    'USERNAME_CHANGED',
    'USERS_ADDED',
    'USERS_REMOVED',
    'TEAMS_ADDED',
    'TEAMS_REMOVED',
    'STATUS_CHANGED',
    'MANUAL_EXPORT',
    'COMPLETED',
    'RESET',
    'ERROR',
    'USER_CREATED',
    'TEAM_CREATED',
    'TEAM_CHAT_CREATED',
    'PRODUCT_PUBLISHED',
    'PAYMENT_COMPLETE',
    'ORDER_PROCESSED',
    'RESTORED',
    'UNPINNED',
    'PINNED',
    'PUBLISHED',
    'CLOSED',
    'RESOLVED',
    'LOGIN',
    'LOGOUT',
    'GRANTED',
    'REVOKED',
    'EXPIRED',
    'SUBSCRIBED',
    'UNSUBSCRIBED',
    'LIKE_ADDED',
    'LIKE_REMOVED',
    'COMMENT_ADDED',
    'COMMENT_REMOVED',
    'COMMENT_UPDATED',
    'COMMENT_LIKE_ADDED',
    'COMMENT_LIKE_REMOVED',
    'LINKED',
    'UNLINKED',
    'DISABLED_USERS',
    'SEARCH',
    'INVALIDATE',
    'GET_USER',
    'ASSIGN',
    'SAVE',
    'LOGIN_ATTEMPT',
    'LOGIN_SUCCESS',
    'AUTOMATIC_USER_DELETION_NOTIFIED',
    'AUTOMATIC_USER_DELETION_SUSPENDED',
    'AUTOMATIC_USER_DELETION_DELETED',
    'FEEDBACK',
  ),
  ObjectTypeEnum: enumOf(
    'USER',
    'TEAM',
    'TEAM_CHAT',
    'LEARNING_CONTENT',
    'WOOCOMMERCE',
    'NEWS',
    'STREAMS',
    'STREAM_POSTS',
    'STREAM_CATEGORIES',
    'ENTERPRISE',
    'WELCOME_EMAIL',
    'SURVEYS',
    'ALERTS',
    'MAGIC_LINK',
    'OAUTH2',
    'SCIM',
    'SAML',
    'OIDC',
    'MAGIC_LINK_TOKEN',
    'LISOMA_JWT',
    'MAGIC_LINK_JWT',
    'JWT',
    'VIDEO_CHAT',
    'PERMISSIONS',
    'XAPI_STATEMENT',
    'UNLOCK_CONDITION',
    'MAIL',
    'ROLE_PLAY_CHATBOT',
  ),
};
