import { MessageType } from '@app/api/model/message-dto';
import { objectAddress } from '../util/object-address';

/** What a push notification carries: fields of the message that caused it. */
export type PushMessageData = Partial<Record<string, unknown>> & { messageType?: string };

const ADDRESSES: Partial<Record<MessageType, (data: PushMessageData) => string>> = {
  CHAT: ({ channelId }) => objectAddress('channel', channelId),
  SYSTEM_VIDEO_RECORDING_URL: ({ channelId }) => objectAddress('channel', channelId),
  NEW_REVIEW_REQUEST: ({ reviewId, reviewRatingId }) =>
    objectAddress('reviewRequest', reviewRatingId, reviewId),
  SYSTEM_NEW_QUIZ: ({ moduleId, quizId }) => objectAddress('content', quizId, moduleId),
  USER_ADDED_TO_TEAM: ({ teamId }) => objectAddress('team', teamId),
  USER_REMOVED_FROM_TEAM: () => '/account/my-profile',
  NEWS_ATTACHMENTS: ({ messageId }) => objectAddress('post', messageId),
  SYSTEM_NEWS_COMMENT: ({ messageId }) => objectAddress('post', messageId),
  SURVEY_AVAILABLE: () => '/home',
  STREAM_POST: ({ streamId }) => objectAddress('stream', streamId),
  STREAM_POST_COMMENT: ({ streamId }) => objectAddress('stream', streamId),
};

/** Where a tapped push notification leads, by way of the sign-in; nowhere for other types. */
export function pushMessageRoute(data: PushMessageData): string | undefined {
  const { messageType = '' } = data;
  const address = Object.hasOwn(ADDRESSES, messageType)
    ? ADDRESSES[messageType as MessageType]?.(data)
    : undefined;
  // The address is now a part of another one: what is encoded in it has to be so once more.
  return address && `/login?redirect=${address.replaceAll('%', '%25')}`;
}
