/*
 * Decides whether a message deserves a notification and writes its texts and target address. A
 * message first passes `isWanted`, which compares its people and flags with the receiving account;
 * then its type picks a writer from `CONTENTS`. Chat messages take a longer way, because their
 * texts depend on the kind of channel, the attachment and whether the text may be shown. Nothing
 * here keeps state or touches the browser: the translation comes in as a function, and the caller
 * shows the result.
 */
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { MessageType } from '@app/api/model/message-dto';
import { ReceivedMessage } from '../events/bus-event';
import { objectAddress } from '../util/object-address';

/** What a browser notification says, and the page that a click on it opens. */
export interface NotificationContent {
  title: string;
  body: string;
  /**
   * A path within the app, such as `/messages/3`.
   */
  goTo: string;
}

type Translate = (key: string, params?: object) => string;

type Write = (message: ReceivedMessage, translate: Translate) => NotificationContent;

/** The notification for a message; none where its type, its sender or a muted channel asks for none. */
export function writeNotification(
  message: ReceivedMessage,
  isCurrentAccount: boolean,
  translate: Translate,
): NotificationContent | undefined {
  // A type without a writer yields undefined here even if `isWanted` agrees, so a new type needs
  // an entry in `CONTENTS` to appear at all.
  return isWanted(message, isCurrentAccount)
    ? CONTENTS[message.messageType]?.(message, translate)
    : undefined;
}

function isWanted(message: ReceivedMessage, isCurrentAccount: boolean): boolean {
  const { userId, allChannelsMuted } = message.receivedForUser;
  // Types name the sender in different fields, so neither may be the receiver. A missing id is
  // undefined and doesn't match.
  const isFromOthers = message.userId !== userId && message.user?.userId !== userId;
  switch (message.messageType) {
    case 'NEW_REVIEW_REQUEST':
    case 'REVIEW_REQUEST_COMPLETED':
      // Only the account in use hears of reviews, and only as their receiver. A missing sender
      // counts as somebody else.
      return isCurrentAccount && message.receiver?.userId === userId && message.sender?.userId !== userId;
    case 'SYSTEM_NEWS_COMMENT':
      return isFromOthers;
    case 'NEWS_ATTACHMENTS':
      return isFromOthers && !!message.showNotification;
    case 'CHAT':
      return (
        isFromOthers &&
        !!message.showNotification &&
        !message.pollResponse &&
        !message.channelMuted &&
        !allChannelsMuted
      );
    // The sender isn't looked at here. `TEAM_DELETED` may carry the receiver's own id in `userId`,
    // which makes `isFromOthers` false, and still has to be shown.
    default:
      return true;
  }
}

const CONTENTS: Partial<Record<MessageType, Write>> = {
  USER_ADDED_TO_TEAM: (message, translate) => ({
    title: translate('added_to_a_team'),
    body: translate('added_to_a_team_body', message),
    goTo: objectAddress('team', message.teamId),
  }),
  USER_REMOVED_FROM_TEAM: (message, translate) => ({
    title: translate('removed_from_a_team'),
    body: translate('removed_from_a_team_body', message),
    goTo: objectAddress('person', message.userId),
  }),
  TEAM_DELETED: (message, translate) => ({
    title: translate('team_deleted'),
    body: translate('team_deleted_body', message),
    goTo: objectAddress('person', message.userId),
  }),
  // The rating's id goes first and the review's second, although the address has them the other
  // way round: 4 and 5 give `/coaching/received-requests/5/4`.
  NEW_REVIEW_REQUEST: ({ reviewRating }, translate) => ({
    title: translate('new_review_request'),
    body: translate('new_review_request_body', { title: reviewRating?.review.title }),
    goTo: objectAddress('reviewRequest', reviewRating?.id, reviewRating?.review.id),
  }),
  REVIEW_REQUEST_COMPLETED: ({ reviewRating }, translate) => ({
    title: translate('review_request_completed'),
    body: translate('review_request_completed_body', {
      reviewer: reviewRating?.reviewer.name,
      title: reviewRating?.review.title,
    }),
    goTo: objectAddress('review', reviewRating?.id, reviewRating?.review.id),
  }),
  SURVEY_AVAILABLE: ({ id }, translate) => ({
    title: translate('new_survey_available'),
    body: '',
    goTo: objectAddress('survey', id),
  }),
  // The author of the news reads a different text from those who merely follow it. Without a known
  // author, the follower's text is used.
  SYSTEM_NEWS_COMMENT: (message, translate) => ({
    title: withAccount(translate('news_comment_received'), message),
    body: translate(
      message.newsAuthor?.id === message.receivedForUser.userId
        ? 'news_comment_received_body'
        : 'news_comment_follower_body',
      { user: message.user?.screenName, title: message.newsTitle },
    ),
    goTo: objectAddress('post', message.messageId),
  }),
  // The news title is revealed only if the message allows it; otherwise the body is a general
  // sentence.
  NEWS_ATTACHMENTS: (message, translate) => ({
    title: withAccount(translate('news_received'), message),
    body: message.showTitleInNotifications
      ? translate('news_received_body_with_title', { sender: message.user?.screenName, title: message.title })
      : translate('news_received_body'),
    goTo: '/home',
  }),
  STREAM_POST: ({ streamId, streamPostAuthor, streamPostTitle }, translate) => ({
    title: translate('stream_post_notification_header', { author: streamPostAuthor?.screenName }),
    body: translate('stream_post_notification_body', {
      author: streamPostAuthor?.screenName,
      title: streamPostTitle,
    }),
    goTo: objectAddress('stream', streamId),
  }),
  STREAM_POST_COMMENT: (message, translate) => ({
    title: withAccount(translate('news_comment_received'), message),
    body: translate('stream_post_comment_notification_body', {
      author: message.streamPostCommentAuthor?.screenName,
      title: message.streamPostTitle,
    }),
    goTo: objectAddress('stream', message.streamId),
  }),
  // `writeChat` has several ways to end, so the address that they share is added here.
  CHAT: (message, translate) => ({
    ...writeChat(message, translate),
    goTo: objectAddress('channel', message.channelId),
  }),
};

/** With several accounts signed in, the title says whose news it is. */
const withAccount = (title: string, { receivedForUser }: ReceivedMessage) =>
  `${title} (${receivedForUser.screenName})`;

function writeChat(
  message: ReceivedMessage,
  translate: Translate,
): Pick<NotificationContent, 'title' | 'body'> {
  const sender = message.user?.screenName ?? '';
  // Text of nothing but spaces counts as none, so `' '` leads to the attachment.
  const text = message.message?.trim() ?? '';
  const isGroup = message.channelType === ChatChannelDTO.ChannelTypeEnum.CHAT_GROUP;
  // This comes before the question whether the text may be shown: the kind of an attachment is
  // named either way.
  if (!text) {
    return { title: sender, body: writeAttachment(message, sender, translate) };
  }
  if (message.showMessageInNotifications) {
    const target = message.channelTitle;
    // In a group the title needs both names, as the body is taken up by the text: Ben and Lunch.
    // In a direct chat the sender is enough.
    const title = isGroup ? translate('message_received_from_to_notification', { sender, target }) : sender;
    return { title, body: text };
  }
  // The text must stay hidden, so the body says only that a message came, and in a group also
  // where.
  return {
    title: sender,
    body: isGroup
      ? translate('message_received_group_notification', { channelTitle: message.channelTitle })
      : translate('message_received_direct_notification'),
  };
}

function writeAttachment(message: ReceivedMessage, sender: string, translate: Translate): string {
  // Only the first attachment decides: an image followed by a recording is announced as a file.
  const mime = message.attachedMedia?.[0]?.mime;
  // An attached app wins over any media that come with it.
  if (message.attachedApp) {
    return translate('poll_attachment_notification');
  }
  if (mime?.startsWith('audio/')) {
    return translate('voice_message_notification', { sender });
  }
  // With neither text nor attachment the body is empty, and the notification still appears with
  // the sender as its title.
  return mime ? translate('file_attachment_notification') : '';
}
