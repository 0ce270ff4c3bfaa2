/*
 * Turns a notification into the address of the page it is about. A table keyed by notification
 * type holds small functions that pick ids out of the notification and hand them to objectAddress.
 * The exported function looks up the type and runs what it finds, or gives undefined when there is
 * no entry.
 */
import { NotificationDTO, NotificationType } from '@app/api/model/notification-dto';
import { objectAddress } from '@app/core/util/object-address';

type Target = (notification: NotificationDTO) => string;

const event: Target = ({ objectId }) => objectAddress('event', objectId);
const streamPost: Target = ({ objectId, parentObjectId }) =>
  objectAddress('streamPost', objectId, parentObjectId);
const commentedPost: Target = ({ parentObjectId }) => objectAddress('post', parentObjectId);

/**
 * Partial lets a type go without an entry, so a new member of NotificationType compiles without a
 * target and yields undefined.
 */
const TARGETS: Partial<Record<NotificationType, Target>> = {
  NEW_LEARNING_CONTENT: ({ objectId, parentObjectId }) => objectAddress('content', objectId, parentObjectId),
  NEW_LEARNING_SECTION_COMING_UP: ({ objectId, parentObjectId }) =>
    objectAddress('section', objectId, parentObjectId),
  NEW_LEARNING_COURSE: ({ objectId }) => objectAddress('course', objectId),
  NEW_LEARNING_MODULE: ({ objectId }) => objectAddress('module', objectId),
  NEW_LEARNING_EVENT_COMING_UP: event,
  NEW_LEARNING_EVENT_STARTED: event,
  NEW_COACHING_REQUEST: ({ objectId, parentObjectId }) =>
    objectAddress('reviewRequest', objectId, parentObjectId),
  NEW_COACHING_REQUEST_FEEDBACK: ({ objectId, parentObjectId }) =>
    objectAddress('review', objectId, parentObjectId),
  NEW_STREAM_POST: streamPost,
  NEW_STREAM_POST_COMMENT: streamPost,
  NEW_SURVEY: ({ objectId }) => objectAddress('survey', objectId),
  NEW_SURVEY_RESPONSE: () => '/management/surveys',
  NEW_NEWS_POST: ({ objectId }) => objectAddress('post', objectId),
  NEW_NEWS_POST_COMMENT: commentedPost,
  NEW_NEWS_POST_COMMENT_FOLLOW: commentedPost,
};

/** The page that a notification is about; alerts, high scores and kinds unknown here have none. */
export function notificationTarget(notification: NotificationDTO): string | undefined {
  // A plain lookup would also find what objects inherit: a type of 'toString' would yield a
  // function to call. Object.hasOwn admits the table's own keys only.
  return Object.hasOwn(TARGETS, notification.type) ? TARGETS[notification.type]?.(notification) : undefined;
}
