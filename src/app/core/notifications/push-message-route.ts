import { MessageType } from '@app/api/model/message-dto';

/** What a push notification carries: fields of the message that caused it. */
export type PushMessageData = Partial<Record<string, unknown>> & { messageType?: string };

/** The address behind each type of push notification; ":" marks a field of its data. */
const ROUTES: Partial<Record<MessageType, string>> = {
  CHAT: 'messages/:channelId',
  SYSTEM_VIDEO_RECORDING_URL: 'messages/:channelId',
  NEW_REVIEW_REQUEST: 'coaching/received-requests/:reviewId/:reviewRatingId',
  SYSTEM_NEW_QUIZ: 'learn/:moduleId/content/:quizId',
  USER_ADDED_TO_TEAM: 'teamProfile/:teamId',
  USER_REMOVED_FROM_TEAM: 'account/my-profile',
  NEWS_ATTACHMENTS: 'home/:messageId',
  SYSTEM_NEWS_COMMENT: 'home/:messageId',
  SURVEY_AVAILABLE: 'home',
  STREAM_POST: 'streams/subscribed/category/parent/details/:streamId',
  STREAM_POST_COMMENT: 'streams/subscribed/category/parent/details/:streamId',
};

/** Where a tapped push notification leads, by way of the sign-in; nowhere for other types. */
export function pushMessageRoute(data: PushMessageData): string | undefined {
  const { messageType = '' } = data;
  const route = Object.hasOwn(ROUTES, messageType) ? ROUTES[messageType as MessageType] : undefined;
  // Encoded once as part of that page's address, and once as part of this one.
  const encode = (id: unknown) => encodeURIComponent(encodeURIComponent(String(id ?? '')));
  return route && `/login?redirect=/${route.replace(/:(\w+)/g, (_, field: string) => encode(data[field]))}`;
}
