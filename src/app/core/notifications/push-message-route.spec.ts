/*
 * Checks where a tap on a push notification leads, always through the sign-in page.
 */
import { PushMessageData, pushMessageRoute } from './push-message-route';

// `&` in an id becomes `%26` in the address and `%2526` within the redirect, so it can't start a
// parameter of its own. `toString` exists on every object, but only the table's own entries count.
it.each<[PushMessageData, string | undefined]>([
  [{ messageType: 'CHAT', channelId: 42 }, '/login?redirect=/messages/42'],
  [{ messageType: 'CHAT', channelId: '1&companyId=x' }, '/login?redirect=/messages/1%2526companyId%253Dx'],
  [{ messageType: 'CHAT' }, '/login?redirect=/messages/'],
  [
    { messageType: 'NEW_REVIEW_REQUEST', reviewId: 7, reviewRatingId: 9 },
    '/login?redirect=/coaching/received-requests/7/9',
  ],
  [{ messageType: 'SYSTEM_NEW_QUIZ', moduleId: 3, quizId: 11 }, '/login?redirect=/learn/3/content/11'],
  [{ messageType: 'SURVEY_AVAILABLE', messageId: 5 }, '/login?redirect=/home'],
  [{ messageType: 'NEWS_UPDATED', messageId: 5 }, undefined],
  [{ messageType: 'toString' }, undefined],
  [{}, undefined],
])('leads a tap on %o to %s', (data, route) => {
  expect(pushMessageRoute(data)).toBe(route);
});
