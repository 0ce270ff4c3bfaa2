/*
 * Lists the notifications that each company's inboxes start with, besides those derived from posts
 * and reviews. Ages are relative, and become timestamps when an inbox is first built.
 */
import type { NotificationType } from '../../../src/app/api/model/notification-dto';
import { perCompany } from '../../core/company';

/** What came in from areas that keep their own records. */
interface NotificationSeed {
  /**
   * Looked up with `personCalled`, so it must name somebody of the same company.
   */
  by: string;
  type: NotificationType;
  body: string;
  objectId: number;
  /**
   * For a stream post this is the stream: the entry with 9501 and 940 shows only while stream 940
   * holds post 9501.
   */
  parentObjectId?: number;
  /**
   * Decides the initial read mark too: 28 starts unread, 48 starts read.
   */
  hoursAgo: number;
}

const harbourpine: NotificationSeed[] = [
  {
    by: 'Hannah Vogel',
    type: 'NEW_LEARNING_MODULE',
    body: 'Espresso fundamentals',
    objectId: 901,
    hoursAgo: 5,
  },
  {
    by: 'Hannah Vogel',
    type: 'NEW_LEARNING_CONTENT',
    body: 'Dialling in the grinder',
    objectId: 913,
    parentObjectId: 901,
    hoursAgo: 8,
  },
  {
    by: 'Luca Bianchi',
    type: 'NEW_STREAM_POST',
    body: 'Brewing at altitude',
    objectId: 9501,
    parentObjectId: 940,
    hoursAgo: 12,
  },
  {
    by: 'Luca Bianchi',
    type: 'NEW_LEARNING_EVENT_COMING_UP',
    body: 'Live tasting with Luca',
    objectId: 931,
    hoursAgo: 28,
  },
  { by: 'Hannah Vogel', type: 'NEW_LEARNING_COURSE', body: 'Barista level 1', objectId: 921, hoursAgo: 90 },
  {
    by: 'Amélie Laurent',
    type: 'NEW_LEADERBOARD_HIGH_SCORE',
    body: 'Milk and more',
    objectId: 914,
    hoursAgo: 120,
  },
];

const bergblick: NotificationSeed[] = [
  {
    by: 'Beat Zgraggen',
    type: 'NEW_LEARNING_MODULE',
    body: 'Sicher mobilisieren',
    objectId: 902,
    hoursAgo: 20,
  },
  {
    by: 'Beat Zgraggen',
    type: 'NEW_LEARNING_EVENT_COMING_UP',
    body: 'Brandschutzübung',
    objectId: 932,
    hoursAgo: 48,
  },
];

export const notificationSeeds = perCompany({ harbourpine, bergblick });
