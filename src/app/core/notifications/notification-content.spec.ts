/*
 * Checks `writeNotification` as a pure function, with no Angular and no browser. The first table
 * pairs messages with the title, body and address they produce; the second lists messages that
 * produce nothing. Both go through `write`, which adds the receiving account, so a row only states
 * what matters for its case. Texts are compared as translation keys with their parameters, which
 * shows the chosen key as well as the values handed to it.
 */
import { MessageDTO } from '@app/api/model/message-dto';
import { writeNotification } from './notification-content';

/**
 * Ben is the usual sender and Ann the receiver, so a row with Ann's id 7 as the sender is about
 * her own message.
 */
const ben = { userId: 8, screenName: 'Ben' };
const ann = { userId: 7, screenName: 'Ann', companyId: 'acme' };
/** Texts show as their key and parameters. */
const translate = (key: string, params?: object) =>
  params ? `${key} ${Object.values(params).filter(value => typeof value !== 'object')}` : key;

/**
 * `account` overrides fields of Ann, for example `allChannelsMuted`. Passing undefined, as rows
 * without a third entry do, falls back to `{}`.
 */
const write = (message: MessageDTO, account = {}, isCurrentAccount = true) => {
  const content = writeNotification(
    { ...message, receivedForUser: { ...ann, ...account } },
    isCurrentAccount,
    translate,
  );
  // Nothing written stays undefined instead of becoming a list, which the second table relies on.
  return content && [content.title, content.body, content.goTo];
};

/**
 * The spaces around the text are deliberate: the expected `Soup?` shows that it is trimmed.
 */
const chat: MessageDTO = {
  messageType: 'CHAT',
  channelId: 3,
  channelTitle: 'Lunch',
  user: ben,
  message: ' Soup? ',
  showNotification: true,
};
/**
 * The ids differ so that their order shows: rating 4 of review 5 has to end in `/5/4`.
 */
const review = { id: 4, reviewer: { id: 8, name: 'Ben' }, review: { id: 5, title: 'Pitch' } };

describe('writeNotification', () => {
  // Where the whole message serves as parameters, its plain values appear in order, as in
  // `USER_ADDED_TO_TEAM,2`. The receiving account is an object, so `translate` leaves it out.
  it.each<[MessageDTO, string[]]>([
    [
      { messageType: 'USER_ADDED_TO_TEAM', teamId: 2 },
      ['added_to_a_team', 'added_to_a_team_body USER_ADDED_TO_TEAM,2', '/teamProfile/2'],
    ],
    [
      { messageType: 'TEAM_DELETED', userId: 7 },
      ['team_deleted', 'team_deleted_body TEAM_DELETED,7', '/profile/7'],
    ],
    [
      { messageType: 'NEW_REVIEW_REQUEST', reviewRating: review, receiver: ann, sender: ben },
      ['new_review_request', 'new_review_request_body Pitch', '/coaching/received-requests/5/4'],
    ],
    [
      { messageType: 'REVIEW_REQUEST_COMPLETED', reviewRating: review, receiver: ann, sender: ben },
      ['review_request_completed', 'review_request_completed_body Ben,Pitch', '/coaching/reviews/5/4'],
    ],
    [{ messageType: 'SURVEY_AVAILABLE', id: 6 }, ['new_survey_available', '', '/home/survey/6']],
    [
      {
        messageType: 'SYSTEM_NEWS_COMMENT',
        messageId: 9,
        user: ben,
        newsTitle: 'Hi',
        newsAuthor: { id: 7, name: '' },
      },
      ['news_comment_received (Ann)', 'news_comment_received_body Ben,Hi', '/home/9'],
    ],
    [
      {
        messageType: 'SYSTEM_NEWS_COMMENT',
        messageId: 9,
        user: ben,
        newsTitle: 'Hi',
        newsAuthor: { id: 8, name: '' },
      },
      ['news_comment_received (Ann)', 'news_comment_follower_body Ben,Hi', '/home/9'],
    ],
    [
      { messageType: 'NEWS_ATTACHMENTS', user: ben, title: 'Hi', showNotification: true },
      ['news_received (Ann)', 'news_received_body', '/home'],
    ],
    [
      {
        messageType: 'NEWS_ATTACHMENTS',
        user: ben,
        title: 'Hi',
        showNotification: true,
        showTitleInNotifications: true,
      },
      ['news_received (Ann)', 'news_received_body_with_title Ben,Hi', '/home'],
    ],
    [
      { messageType: 'STREAM_POST', streamId: 3, streamPostAuthor: ben, streamPostTitle: 'Hi' },
      [
        'stream_post_notification_header Ben',
        'stream_post_notification_body Ben,Hi',
        '/streams/subscribed/category/parent/details/3',
      ],
    ],
    [chat, ['Ben', 'message_received_direct_notification', '/messages/3']],
    [
      { ...chat, channelType: 'CHAT_GROUP' },
      ['Ben', 'message_received_group_notification Lunch', '/messages/3'],
    ],
    [{ ...chat, showMessageInNotifications: true }, ['Ben', 'Soup?', '/messages/3']],
    [
      { ...chat, showMessageInNotifications: true, channelType: 'CHAT_GROUP' },
      ['message_received_from_to_notification Ben,Lunch', 'Soup?', '/messages/3'],
    ],
    [{ ...chat, message: ' ' }, ['Ben', '', '/messages/3']],
    [
      { ...chat, message: '', attachedMedia: [{ mediaUUID: '1', mime: 'audio/mpeg' }] },
      ['Ben', 'voice_message_notification Ben', '/messages/3'],
    ],
    [
      { ...chat, message: undefined, attachedMedia: [{ mediaUUID: '1', mime: 'image/png' }] },
      ['Ben', 'file_attachment_notification', '/messages/3'],
    ],
  ])('writes %o', (message, expected) => {
    expect(write(message)).toEqual(expected);
  });

  // The chat rows each change one thing about a message, or its account, that would otherwise be
  // shown. `SYSTEM_JOIN` differs: it passes the check of who wants it, but has no writer.
  it.each<[string, MessageDTO, object?]>([
    ['an own message', { ...chat, user: ann }],
    ['a message of a muted channel', { ...chat, channelMuted: true }],
    ['a vote in a poll', { ...chat, pollResponse: true }],
    ['a message that asks for none', { ...chat, showNotification: false }],
    ['a message while all channels are muted', chat, { allChannelsMuted: true }],
    ['a member who joins', { ...chat, messageType: 'SYSTEM_JOIN' }],
    ['own news', { messageType: 'NEWS_ATTACHMENTS', user: ann, showNotification: true }],
    ['a review of somebody else', { messageType: 'NEW_REVIEW_REQUEST', reviewRating: review, receiver: ben }],
  ])('writes nothing for %s', (_, message, account) => {
    expect(write(message, account)).toBeUndefined();
  });
});
