/*
 * Keeps an inbox of notifications for each person of a company and serves it through the
 * notification center routes. An inbox is built on first access from news posts, open coaching
 * reviews and seeds; later entries arrive through `notify`. The list and the unread counter both
 * read through `openOnes`, so they agree on what is hidden. Whatever changes an inbox ends in
 * `tell`, which sends that person fresh counters.
 */
import type { NotificationDTO, NotificationType } from '../../../src/app/api/model/notification-dto';
import { notificationCenterOperations } from '../../../src/app/api/notification-center/notification-center.operations';
import { answer, type Area } from '../../core/area';
import type { Call } from '../../core/call';
import { stateOf, timeAgo, type Company, type Person } from '../../core/company';
import type { Frame } from '../../core/live';
import { refuse } from '../../core/refusal';
import { coachingOf } from '../coaching/state';
import { feedOf, isVisibleTo, postsOf } from '../news/posts';
import { hasStreams } from '../streams/records';
import { streamsOf } from '../streams/state';
import { notificationSeeds } from './seed';
import { NOTIFICATION_TITLES } from './titles';

interface Inbox {
  /**
   * Newest first. It may hold entries that `openOnes` hides.
   */
  notifications: NotificationDTO[];
  /** Something came in since the list was last opened. */
  hasRedDot: boolean;
}

/**
 * Keyed by `userId`. A person has an entry only after `inbox` was called for them, which `recount`
 * relies on.
 */
const inboxesOf = stateOf(() => new Map<number, Inbox>());

export const notifications: Area = {
  routes: answer(notificationCenterOperations, {
    getNotificationsListUsingGET: ({ company, me, query }) => {
      const isUnreadOnly = query.text('filter') === 'UNREAD';
      // Filtered before paging, so that pages are cut from the matching entries alone.
      return query.page(openOnes(company, me).filter(one => !isUnreadOnly || !one.read));
    },
    getNotificationUsingGET: found,
    // `found` returns the stored object itself, so setting `read` on it changes the inbox.
    markNotificationAsReadUsingPOST: call => {
      found(call).read = true;
      tell(call.company, call.me);
    },
    markAllAsReadUsingPOST: ({ company, me }) => {
      // Marks hidden entries too, so one that becomes visible again does not come back as unread.
      inbox(company, me).notifications.forEach(one => (one.read = true));
      tell(company, me);
    },
    updateNotificationCenterStateUsingPOST: ({ company, me }) => {
      // Clears the dot alone; entries stay unread and keep their count.
      inbox(company, me).hasRedDot = false;
      tell(company, me);
    },
  }),
  greet: (company, person) => [counters(company, person)],
};

/** Puts a notification about what `cause` did into the inboxes of these people. */
export function notify(
  company: Company,
  userIds: Iterable<number>,
  type: NotificationType,
  cause: Person,
  body: string,
  objectId: number,
  parentObjectId?: number,
): void {
  for (const userId of userIds) {
    const person = company.person(userId);
    // The filter below drops an older entry only if both are `NEW_NEWS_POST` for the same post.
    // Other types may repeat for one object, such as several comments on a post.
    const own = inbox(company, person);
    // An inbox that is opened only now has the new post already.
    own.notifications = own.notifications.filter(
      one => one.type !== 'NEW_NEWS_POST' || one.type !== type || one.objectId !== objectId,
    );
    // Added at the front, which keeps the order that `firstNotifications` set up; nothing sorts
    // the list later.
    own.notifications.unshift(
      notification(person, { notificationId: company.newId(), type, cause, body, objectId, parentObjectId }),
    );
    own.hasRedDot = true;
    tell(company, person);
  }
}

/** Tells these people what is unread now, after something that they were notified of came or went. */
export function recount(company: Company, userIds: Iterable<number>): void {
  for (const userId of userIds) {
    // People without an inbox are skipped, since `tell` would build one for them.
    if (inboxesOf(company).has(userId)) {
      tell(company, company.person(userId));
    }
  }
}

function tell(company: Company, person: Person): void {
  company.live.send(person.userId, counters(company, person));
}

/**
 * The dot also needs an unread entry that is visible. If the last unread entry is about a post
 * that gets deleted, the dot goes out although the stored `hasRedDot` is still true.
 */
function counters(company: Company, person: Person): Frame {
  const unread = openOnes(company, person).filter(one => !one.read);
  return {
    messageType: 'NOTIFICATION',
    hasBellRedDot: inbox(company, person).hasRedDot && unread.length > 0,
    numberOfUnreadNotifications: unread.length,
  };
}

/** Without those about posts that are gone, or closed to this person. */
function openOnes(company: Company, person: Person): NotificationDTO[] {
  // Without a parent, `objectId` itself is looked up as the post; with one, the parent is the post
  // or stream to check.
  return inbox(company, person).notifications.filter(({ type, objectId, parentObjectId = objectId }) => {
    // Here the parent is the stream and `objectId` a post in it. A stream that is not found hides
    // the entry as well.
    if (type.startsWith('NEW_STREAM_POST')) {
      return (
        hasStreams(company, person) &&
        !!streamsOf(company)
          .get(parentObjectId)
          ?.posts.some(({ id }) => id === objectId)
      );
    }
    // For types that are not about news `post` is false, which lets them through unchecked.
    const post = type.startsWith('NEW_NEWS_POST') && postsOf(company).get(parentObjectId);
    return !post || isVisibleTo(company, post, person);
  });
}

function found({ company, me, id }: Call): NotificationDTO {
  const wanted = id('notificationId');
  // Searches the caller's inbox alone, so somebody else's notification id gives 404. Entries that
  // `openOnes` hides can still be found.
  return inbox(company, me).notifications.find(one => one.notificationId === wanted) ?? refuse(404);
}

interface News {
  notificationId: number;
  type: NotificationType;
  cause: Person;
  body: string;
  objectId: number;
  parentObjectId?: number;
}

/**
 * The title is fixed in the reader's language when the entry is made; a later change of language
 * leaves it as it is.
 */
function notification(reader: Person, { cause, ...fields }: News): NotificationDTO {
  // Cuts a tag such as "de-CH" to "de". A language without titles falls back to English.
  const language = (reader.properties.preferredLanguage ?? 'en').slice(0, 2);
  const title = (NOTIFICATION_TITLES[language] ?? NOTIFICATION_TITLES['en']!)[fields.type];
  return {
    ...fields,
    title: title.replace('{name}', cause.screenName),
    timestamp: timeAgo(),
    read: false,
    icon: { icon: cause.avatar, initials: cause.firstName[0]! + cause.lastName[0]! },
  };
}

/**
 * The built inbox must be stored at once: a second build would draw new ids and lose the read
 * marks.
 */
function inbox(company: Company, person: Person): Inbox {
  const inboxes = inboxesOf(company);
  const known = inboxes.get(person.userId) ?? {
    notifications: firstNotifications(company, person),
    hasRedDot: true,
  };
  inboxes.set(person.userId, known);
  return known;
}

/**
 * Initial entries older than this many hours start as read.
 */
const READ_AFTER_HOURS = 30;

/** What came in before the server started: the posts of the feed, and the other areas' notifications. */
function firstNotifications(company: Company, person: Person): NotificationDTO[] {
  // Nobody is notified of their own posts. All three sources are brought to one shape here, so
  // that they can be merged.
  const ofPosts = feedOf(company, person)
    .filter(post => post.authorId !== person.userId)
    .map(post => ({
      type: 'NEW_NEWS_POST' as const,
      cause: company.person(post.authorId),
      body: post.title,
      objectId: post.messageId,
      parentObjectId: undefined,
      timestamp: post.timestamp,
    }));
  // Reviews that are written from now on come through `notify`.
  const ofReviews = coachingOf(company)
    .ratings.filter(
      ({ reviewerId, submitTime, review }) =>
        reviewerId === person.userId && !submitTime && review.requestTime < timeAgo(1),
    )
    .map(({ id, review }) => ({
      type: 'NEW_COACHING_REQUEST' as const,
      cause: company.person(review.authorId),
      body: review.title,
      objectId: id,
      parentObjectId: review.id,
      timestamp: review.requestTime,
    }));
  const ofOthers = notificationSeeds(company).map(({ by, hoursAgo, ...fields }) => ({
    ...fields,
    cause: company.personCalled(by),
    timestamp: timeAgo(hoursAgo),
  }));
  // Comparing timestamps as text needs them all in one format. The spread comes first so that
  // `timestamp` and `read` replace the defaults from `notification`.
  return [...ofPosts, ...ofReviews, ...ofOthers]
    .sort((a, b) => b.timestamp.localeCompare(a.timestamp))
    .map(({ timestamp, ...news }) => ({
      ...notification(person, { notificationId: company.newId(), ...news }),
      timestamp,
      read: timestamp < timeAgo(READ_AFTER_HOURS),
    }));
}
