/*
 * Checks how a socket message becomes a list of steps, each of which either emits an event on the
 * bus or dispatches an action. `route` adds the receiving account to a message and returns the
 * full steps, while `steps` reduces them to their names for the tests that are about choice and
 * order. The later tests look at what the steps carry: account, converted fields and alerts.
 */
import { MessageDTO } from '@app/api/model/message-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { routeMessage } from './route-message';

/**
 * The receiver has a screen name and `account` has none: actions are expected to carry just the
 * two ids that name the account.
 */
const receivedForUser = { userId: 7, screenName: 'Ann', companyId: 'acme' };
const account = { userId: 7, companyId: 'acme' };
/**
 * Has another id than the receiver, so that a mix-up of the two would show as 7 instead of 8.
 */
const sender: UserProfileDTO = { userId: 8, screenName: 'Ben' };

const route = (message: MessageDTO) => routeMessage({ ...message, receivedForUser });
/** The events and actions in their order, "bus:" before those of the bus. */
const steps = (message: MessageDTO) =>
  route(message).map(step => ('emit' in step ? `bus:${step.emit.type}` : step.dispatch.type));

describe('routeMessage', () => {
  // The types are compared to the letter, and two of them end in a space. Trimming one here or in
  // the action alone breaks the match.
  it.each<[MessageDTO['messageType'], string]>([
    ['NEWS_UNREAD', '[Websocket] Unread news'],
    ['NEWS_READ', '[Websocket] News read'],
    ['CHAT_UNREAD', '[Websocket] Unread chat'],
    ['CHAT_READ', '[Websocket] Chat read'],
    ['QUIZZES_UNREAD', '[Websocket] Unread learning content'],
    ['QUIZZES_READ', '[Websocket] Learning content read'],
    ['VIDEO_REVIEW_UNREAD', '[Websocket] Unread coaching content '],
    ['VIDEO_REVIEW_READ', '[Websocket] Coaching content read'],
    ['STREAMS_UNREAD', '[Websocket] Unread stream post '],
    ['STREAMS_READ', '[Websocket] Stream post read'],
    ['LEARNERS_TAB_UNREAD', '[Websocket] Unread learners tab'],
    ['LEARNERS_TAB_READ', '[Websocket] Learners tab read'],
  ])('turns the marker %s into an action for its account', (messageType, type) => {
    // Exactly one step is expected, and nothing on the bus.
    expect(route({ messageType })).toEqual([{ dispatch: { type, ...account } }]);
  });

  // The order within each list counts as well, because arrays are compared by position. A vote in
  // a poll differs from a chat message by one step: it is not an incoming message for the channel.
  // In a roleplay channel, chatbot messages become bus events of their own and the general
  // "MessageDTO" is not sent, yet an unread marker there still becomes the usual action. Messages
  // that nothing handles, even of a type unknown to the client, give an empty list and no error.
  it.each<[string, MessageDTO, string[]]>([
    [
      'a chat message',
      { messageType: 'CHAT', channelType: 'CHAT_P2P' },
      [
        'bus:MessageDTO',
        '[Websocket] remove pending message',
        '[Websocket] incoming message for channel',
        '[Websocket] new message or create new channel',
        '[Websocket] incoming append chat message',
      ],
    ],
    [
      'a vote in a poll',
      { messageType: 'CHAT', pollResponse: true },
      [
        'bus:MessageDTO',
        '[Websocket] remove pending message',
        '[Websocket] new message or create new channel',
        '[Websocket] incoming append chat message',
      ],
    ],
    [
      'a deleted message',
      { messageType: 'MESSAGE_DELETED' },
      [
        'bus:MessageDTO',
        '[Websocket] incoming message for channel',
        '[Websocket] incoming delete chat message',
      ],
    ],
    [
      'a member who leaves',
      { messageType: 'SYSTEM_LEAVE' },
      ['bus:MessageDTO', '[Websocket] incoming append chat message', '[Websocket] leave channel'],
    ],
    [
      'a read channel',
      { messageType: 'SYSTEM_READ' },
      ['bus:MessageDTO', '[Websocket] system read or unread', '[Websocket] incoming append chat message'],
    ],
    ['somebody who types', { messageType: 'SYSTEM_TYPING' }, ['bus:MessageDTO']],
    [
      'an unread channel',
      { messageType: 'SYSTEM_UNREAD', channelType: 'ROLEPLAY_CHAT' },
      ['[Websocket] system read or unread'],
    ],
    ['the chatbot', { messageType: 'CHAT', channelType: 'ROLEPLAY_CHAT' }, ['bus:add-chatbot-message']],
    [
      'the chatbot typing',
      { messageType: 'SYSTEM_STOP_TYPING', channelType: 'ROLEPLAY_CHAT' },
      ['bus:chatbot-typing'],
    ],
    [
      'the end of a roleplay',
      { messageType: 'ROLEPLAY_SESSION_END', channelType: 'ROLEPLAY_CHAT' },
      ['bus:chatbot-session-end'],
    ],
    [
      'a failed roleplay',
      { messageType: 'ROLEPLAY_ERROR_MESSAGE', channelType: 'ROLEPLAY_CHAT' },
      ['bus:chatbot-error'],
    ],
    ['a member of a roleplay', { messageType: 'SYSTEM_JOIN', channelType: 'ROLEPLAY_CHAT' }, []],
    ['a type without a receiver', { messageType: 'STREAM_POST_UPDATED' }, []],
    ['an unknown type', { messageType: 'NEW_IN_2030' } as unknown as MessageDTO, []],
  ])('routes %s', (_, message, expected) => {
    // A failure shows the names of the steps, which is easier to read than whole payloads.
    expect(steps(message)).toEqual(expected);
  });

  it.each<MessageDTO['messageType']>(['SURVEY_AVAILABLE', 'ENGAGEMENT_REPORT_EXPORT_FINISHED'])(
    'forwards %s with the account that received it',
    messageType => {
      // Unlike the actions, the event carries the whole message, with the receiver and the screen
      // name in it.
      expect(route({ messageType, id: 3 })).toEqual([
        { emit: { type: messageType, payload: { messageType, id: 3, receivedForUser } } },
      ]);
    },
  );

  // Each row pairs a message with the fields its action must hold. The sender arrives as a record
  // and goes on as `senderId`, and a time without a zone is read as UTC. The red dot of the bell
  // is independent of the count: it shows here although 0 notifications are unread.
  it.each<[MessageDTO, object]>([
    [
      { messageType: 'NOTIFICATION', hasBellRedDot: true, numberOfUnreadNotifications: 0 },
      { showBellRedDot: true, hasUnreadNotification: false, unreadNotificationsCount: 0 },
    ],
    [
      {
        messageType: 'SYSTEM_NEWS_LIKE_CHANGED',
        messageId: 4,
        likesCount: 2,
        userLikeTimestamp: '2024-03-01 10:20:30',
      },
      { messageId: 4, likesCount: 2, userLikeTimestamp: new Date('2024-03-01T10:20:30Z') },
    ],
    [
      { messageType: 'SYSTEM_NEWS_LIKE_CHANGED', messageId: 4, likesCount: 1 },
      { messageId: 4, likesCount: 1, userLikeTimestamp: undefined },
    ],
    [
      { messageType: 'SYSTEM_NEWS_COMMENT_UNFOLLOW', messageId: 4, followingComments: false },
      { messageId: 4, followingComments: false },
    ],
    [
      { messageType: 'SYSTEM_NEWS_READ_CHANGED', messageId: 4, readCount: 5, unreadCount: 6, user: sender },
      { messageId: 4, readCount: 5, unreadCount: 6, senderId: 8 },
    ],
    [
      { messageType: 'SYSTEM_LEAVE', channelId: 9, user: sender },
      { channelId: 9, senderId: 8 },
    ],
    [
      { messageType: 'MUTE_CHANNEL', channelId: 9, muted: true },
      { channelId: 9, muted: true },
    ],
    [{ messageType: 'MUTE_ALL_CHANNELS', muted: true }, { isMuted: true }],
  ])('hands on what %o says', (message, expected) => {
    // Only the last step is examined, because a message can cause several: for "SYSTEM_LEAVE" the
    // action that leaves the channel comes after the one that appends the message. The type only
    // has to be some text here. `toEqual` treats an undefined field like an absent one, so the
    // like without a time passes either way.
    expect(route(message).at(-1)).toEqual({
      dispatch: { type: expect.any(String), ...account, ...expected },
    });
  });

  describe('with an emergency alert', () => {
    // Unread and open to acknowledgement, so the alert is pending as it stands; the tests below
    // change one condition or more.
    const alert: MessageDTO = {
      messageType: 'EMERGENCY_ALERT',
      id: 5,
      message: 'Leave the building',
      canMarkAsRead: true,
      markedAsRead: false,
      sentTime: '2024-03-01T10:20:30',
    };

    it('makes it pending while the user has to acknowledge it', () => {
      // `objectContaining` leaves room for further fields in the action and its alert, but there
      // must be exactly one step.
      expect(route(alert)).toEqual([
        {
          dispatch: expect.objectContaining({
            type: '[Websocket] add pending alert',
            ...account,
            alert: expect.objectContaining({
              id: 5,
              message: 'Leave the building',
              sentTime: new Date('2024-03-01T10:20:30Z'),
            }),
          }),
        },
      ]);
    });

    // Each change breaks one of the two conditions by itself, which shows that both are needed.
    it.each([{ markedAsRead: true }, { canMarkAsRead: false }])('drops it when %o', change => {
      expect(route({ ...alert, ...change })).toEqual([]);
    });

    // With `markedAsRead` set, an open alert would give no step at all. The status must therefore
    // be looked at before the flags, or a resolved alert would stay pending.
    it('withdraws a resolved one whatever its flags', () => {
      expect(route({ ...alert, status: 'RESOLVED', markedAsRead: true })).toEqual([
        { dispatch: { type: '[Websocket] remove pending alert', ...account, alertId: 5 } },
      ]);
    });
  });
});
