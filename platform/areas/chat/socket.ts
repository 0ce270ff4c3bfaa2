/*
 * Takes the chat frames that members send over the live connection and passes the outcome on to
 * the channel's members. Each handler is wrapped in a membership check. Typing is only relayed,
 * while messages and read marks are stored first and then sent to whoever is online. Storing goes
 * through one exported function, which also keeps the unread marks.
 */
import type { MessageType } from '../../../src/app/api/model/message-dto';
import type { Area } from '../../core/area';
import { timeAgo, type Company, type Person } from '../../core/company';
import type { Frame } from '../../core/live';
import { card } from '../../core/profiles';
import { record } from '../media';
import { markUnread } from '../unread';
import { channelsOf, membersOf, toMessage, type Channel, type Message } from './channels';

type Listener = (company: Company, channel: Channel, person: Person, frame: Frame) => void;

/** Only a member's frames reach a channel. */
const inChannel =
  (listen: Listener): NonNullable<Area['hear']>[string] =>
  (company, person, frame) => {
    // A missing id becomes NaN and finds no channel. Such frames, and those of people outside the
    // channel, are dropped without an answer.
    const channel = channelsOf(company).get(Number(frame['channelId']));
    if (channel && membersOf(company, channel).has(person.userId)) {
      listen(company, channel, person, frame);
    }
  };

/**
 * Nothing is stored, and the sender is among the receivers.
 */
const relay = inChannel((company, channel, person, { messageType }) =>
  company.live.send(membersOf(company, channel), mark(channel, person, messageType)),
);

export const hear: Area['hear'] = {
  CHAT: inChannel(write),
  SYSTEM_READ: inChannel((company, channel, person) => {
    // The person's earlier read marks go before the new one is added, so one per person remains
    // however often they open the chat.
    channel.unreadBy.delete(person.userId);
    channel.messages = channel.messages.filter(
      ({ messageType, authorId }) => messageType !== 'SYSTEM_READ' || authorId !== person.userId,
    );
    say(company, channel, person, 'SYSTEM_READ');
  }),
  SYSTEM_UNREAD: inChannel((company, channel, person) => {
    // Concerns only this person, so the other members hear nothing of it.
    channel.unreadBy.add(person.userId);
    company.live.send(person.userId, mark(channel, person, 'SYSTEM_UNREAD'));
  }),
  SYSTEM_TYPING: relay,
  SYSTEM_STOP_TYPING: relay,
};

function mark({ channelId, type }: Channel, person: Person, messageType: string): Frame {
  return { messageType, channelId, channelType: type, user: card(person), timestamp: timeAgo() };
}

function write(company: Company, channel: Channel, person: Person, frame: Frame): void {
  const sent = frame as Partial<Message> & { attachedAppId?: number };
  const { clientUuid, repliedMessageId, attachedMedia = [] } = sent;
  // A frame sent again with the same `clientUuid` is not stored twice. Its sender alone gets the
  // stored message once more, without the notification fields. Frames without that id never match.
  const known = channel.messages.findLast(one => clientUuid && one.clientUuid === clientUuid);
  if (known) {
    tellMembers(company, channel, known, {}, [person.userId]);
    return;
  }
  const message = typeof sent.message === 'string' ? sent.message : '';
  // The poll must already be in the channel and belong to the sender.
  const poll = channel.polls.find(one => one.appId === sent.attachedAppId && one.creatorId === person.userId);
  // Blank text alone is dropped. With a file, a poll or speech it passes.
  if (message.trim() || attachedMedia.length || poll || sent.speech) {
    say(company, channel, person, 'CHAT', {
      message,
      attachedMedia: attachedMedia.map(({ mediaUUID }) => record(company, mediaUUID)),
      clientUuid,
      repliedMessageId,
      poll,
      speech: sent.speech && record(company, sent.speech.mediaUUID),
    });
  }
}

/** Adds a message to the channel and tells its members. */
export function say(
  company: Company,
  channel: Channel,
  author: Pick<Person, 'userId'>,
  messageType: MessageType,
  fields: Partial<Message> = {},
): Message {
  // `fields` comes last and so replaces the defaults, such as the empty text.
  const message: Message = {
    messageId: company.newId(),
    messageType,
    authorId: author.userId,
    message: '',
    timestamp: timeAgo(),
    attachedMedia: [],
    ...fields,
  };
  channel.messages.push(message);
  tellMembers(company, channel, message, {
    showNotification: messageType !== 'SYSTEM_READ',
    showMessageInNotifications: company.enterprise.showMessageTextsInPushNotifications,
  });
  // Read marks do not make a channel unread again. Members who muted the channel still get it
  // marked.
  if (messageType === 'CHAT' && channel.type !== 'ROLEPLAY_CHAT') {
    const others = [...membersOf(company, channel)].filter(userId => userId !== author.userId);
    others.forEach(userId => channel.unreadBy.add(userId));
    markUnread(company, others, 'CHAT');
  }
  return message;
}

/** Each gets the message as they see it: with their own vote, and knowing whether they muted the channel. */
export function tellMembers(
  company: Company,
  channel: Channel,
  message: Message,
  fields: Partial<Frame> = {},
  userIds: Iterable<number> = membersOf(company, channel),
): void {
  // `fields` is spread last, so a caller can override what the message itself brings.
  for (const userId of [...userIds].filter(one => company.live.isOnline(one))) {
    company.live.send(userId, {
      ...toMessage(company, channel, message, userId),
      channelMuted: channel.mutedBy.has(userId),
      ...fields,
    });
  }
}
