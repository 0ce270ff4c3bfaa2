import { chatOperations } from '../../../src/app/api/chat/chat.operations';
import { contactsOperations } from '../../../src/app/api/contacts/contacts.operations';
import type { EditChatChannelDTO } from '../../../src/app/api/model/edit-chat-channel-dto';
import type { MessageType } from '../../../src/app/api/model/message-dto';
import type { NewChatChannelDTO } from '../../../src/app/api/model/new-chat-channel-dto';
import { answer, FileAnswer, type Area } from '../../core/area';
import type { Call } from '../../core/call';
import { timeAgo, type Company, type Person } from '../../core/company';
import type { Frame } from '../../core/live';
import { card } from '../../core/profiles';
import { refuse } from '../../core/refusal';
import { fileOf, record, upload } from '../media';
import { markUnread } from '../unread';
import { findPeople } from '../users/search';
import {
  channelsOf,
  mediaOf,
  membersOf,
  newChannel,
  ownChannel,
  ownChannels,
  toChannel,
  toMessage,
  toProfile,
  type Channel,
  type Message,
} from './channels';

const PAGE_OF_MESSAGES = 50;

export const chat: Area = {
  routes: [
    ...answer(contactsOperations, {
      listContactsUsingGET: call => ({
        items: call.query.page(findPeople(call)).map(person => ({ contact: card(person) })),
      }),
    }),
    ...answer(chatOperations, {
      listChannelsUsingGET: call => listed(call),
      listChannels2UsingGET: call => listed(call),
      getChannelUsingGET: call => toChannel(call.company, ownChannel(call), call.me),
      channelProfileUsingGET: call => toProfile(call.company, ownChannel(call), call.me),
      channelHistoryUsingGET: history,
      detailsWithHistoryUsingGET: call => ({
        details: toProfile(call.company, ownChannel(call), call.me),
        history: history(call),
      }),
      messageContextUsingGET: context,

      createNewChannelUsingPOST: create,
      editChannelUsingPOST: call => {
        const channel = administered(call);
        const { title, logoDTO, teamIds } = call.body<EditChatChannelDTO>();
        Object.assign(channel, { title: title ?? channel.title, teamIds: teamIds ?? channel.teamIds });
        channel.logo = logoDTO && record(call.company, logoDTO.mediaUUID);
        return toChannel(call.company, channel, call.me);
      },
      deleteChannelUsingPOST: call => void channelsOf(call.company).delete(administered(call).channelId),
      addParticipantsUsingPOST: call => changeMembers(call, 'add'),
      addParticipants2UsingPOST: call => changeMembers(call, 'add'),
      removeParticipantsUsingPOST: call => changeMembers(call, 'delete'),
      addChannelAdminsUsingPOST: call => changeAdmins(call, 'add'),
      removeChannelAdminsUsingPOST: call => changeAdmins(call, 'delete'),
      channelLeaveUsingPOST: call => {
        const channel = ownChannel(call);
        say(call.company, channel, call.me, 'SYSTEM_LEAVE');
        channel.userIds.delete(call.me.userId);
      },
      muteChannelUsingPOST: call => mute(call, true),
      unmuteChannelUsingPOST: call => mute(call, false),

      deleteMessageUsingPOST: call => {
        const channel = ownChannel(call);
        const message = found(call, channel);
        if (message.authorId !== call.me.userId && !channel.adminIds.has(call.me.userId)) {
          refuse(403);
        }
        message.deletedById = call.me.userId;
        tellMembers(call.company, channel, {
          ...toMessage(call.company, channel, message),
          messageType: 'MESSAGE_DELETED',
        });
      },
      uploadMediaToChannelUsingPOST: call => ownChannel(call) && upload(call),
      listMediaOnChannelUsingGET: call => call.query.page(mediaOf(ownChannel(call))),
      getMediaFromChannelUsingGET: call => {
        ownChannel(call);
        const { data, mime, name } = fileOf(call.company, call.text('mediaUUID'));
        return new FileAnswer(data, mime, name);
      },
    }),
  ],

  hear: {
    CHAT: (company, person, frame) => {
      const channel = heard(company, person, frame);
      const text = typeof frame['message'] === 'string' ? frame['message'] : '';
      const attached = (frame['attachedMedia'] ?? []) as { mediaUUID: string }[];
      if (channel && (text.trim() || attached.length)) {
        say(company, channel, person, 'CHAT', {
          message: text,
          attachedMedia: attached.map(({ mediaUUID }) => record(company, mediaUUID)),
          clientUuid: frame['clientUuid'] as string,
          repliedMessageId: frame['repliedMessageId'] as number,
        });
      }
    },
    SYSTEM_READ: (company, person, frame) => {
      heard(company, person, frame)?.unreadBy.delete(person.userId);
      relay(company, person, frame);
    },
    SYSTEM_UNREAD: (company, person, frame) => {
      heard(company, person, frame)?.unreadBy.add(person.userId);
      company.live.send(person.userId, { ...frame, user: card(person) });
    },
    SYSTEM_TYPING: relay,
    SYSTEM_STOP_TYPING: relay,
  },
};

/** The channel that a frame names, when its sender belongs there. */
function heard(company: Company, { userId }: Person, frame: Frame): Channel | undefined {
  const channel = channelsOf(company).get(Number(frame['channelId']));
  return channel && membersOf(company, channel).has(userId) ? channel : undefined;
}

function relay(company: Company, person: Person, frame: Frame): void {
  const channel = heard(company, person, frame);
  if (channel) {
    tellMembers(company, channel, {
      ...frame,
      channelType: channel.type,
      user: card(person),
      timestamp: timeAgo(),
    });
  }
}

function tellMembers(company: Company, channel: Channel, frame: Frame): void {
  for (const userId of membersOf(company, channel)) {
    company.live.send(userId, { ...frame, channelMuted: channel.mutedBy.has(userId) });
  }
}

/** Adds a message to the channel and tells its members. */
function say(
  company: Company,
  channel: Channel,
  author: Person,
  messageType: MessageType,
  fields: Partial<Message> = {},
): void {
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
  tellMembers(company, channel, {
    ...toMessage(company, channel, message),
    showNotification: true,
    showMessageInNotifications: company.enterprise.showMessageTextsInPushNotifications,
  });
  if (messageType === 'CHAT') {
    const others = [...membersOf(company, channel)].filter(userId => userId !== author.userId);
    others.forEach(userId => channel.unreadBy.add(userId));
    markUnread(company, others, 'CHAT');
  }
}

const listed = ({ company, me, query }: Call) =>
  query.page(ownChannels(company, me)).map(channel => toChannel(company, channel, me));

/** Page 0 holds the newest messages; each page is told from old to new. */
function history(call: Call) {
  const channel = ownChannel(call);
  const newestFirst = [...channel.messages].reverse();
  return call.query
    .page(newestFirst, PAGE_OF_MESSAGES)
    .reverse()
    .map(message => toMessage(call.company, channel, message));
}

function context(call: Call) {
  const channel = ownChannel(call);
  const { messages } = channel;
  const place = messages.indexOf(found(call, channel));
  const size = call.query.number('pageSize') ?? PAGE_OF_MESSAGES;
  const start = (call.query.number('page') ?? 0) * size;
  const parts: Record<string, () => Message[]> = {
    previous: () =>
      messages
        .slice(0, place)
        .reverse()
        .slice(start, start + size),
    after: () => messages.slice(place + 1).slice(start, start + size),
    both: () => messages.slice(Math.max(0, place - size / 2), place + size / 2),
  };
  const part = parts[call.query.text('direction')] ?? parts['both']!;
  return part().map(message => toMessage(call.company, channel, message));
}

function found(call: Call, { messages }: Channel): Message {
  return messages.find(({ messageId }) => messageId === call.id('messageId')) ?? refuse(404);
}

/** Two people have one talk, however often somebody starts it. */
function create(call: Call) {
  const { company, me } = call;
  const { title, logoDTO, users = [], teams = [] } = call.body<NewChatChannelDTO>();
  const userIds = new Set(teams.length ? [] : [...users, me.userId]);
  userIds.forEach(userId => company.person(userId));
  const isTalk = !title && !teams.length && userIds.size <= 2;
  const known = [...channelsOf(company).values()].find(
    channel =>
      channel.type !== 'CHAT_GROUP' &&
      channel.userIds.size === userIds.size &&
      [...userIds].every(userId => channel.userIds.has(userId)),
  );
  if (isTalk && known) {
    return toChannel(company, known, me);
  }
  const channel = newChannel(company.newId(), {
    title,
    type: !isTalk ? 'CHAT_GROUP' : userIds.size === 1 ? 'CHAT_SELF' : 'CHAT_P2P',
    logo: logoDTO && record(company, logoDTO.mediaUUID),
    userIds,
    teamIds: teams,
    adminIds: new Set(isTalk ? [] : [me.userId]),
  });
  channelsOf(company).set(channel.channelId, channel);
  say(company, channel, me, 'SYSTEM_CREATE');
  return toChannel(company, channel, me);
}

function administered(call: Call): Channel {
  const channel = ownChannel(call);
  return channel.adminIds.has(call.me.userId) ? channel : refuse(403);
}

function changeMembers(call: Call, change: 'add' | 'delete') {
  const channel = administered(call);
  for (const userId of call.body<{ members: number[] }>().members ?? []) {
    const person = call.company.person(userId);
    if (change === 'add') {
      channel.userIds.add(userId);
      say(call.company, channel, person, 'SYSTEM_JOIN');
    } else {
      say(call.company, channel, person, 'SYSTEM_LEAVE');
      channel.userIds.delete(userId);
    }
  }
  return toProfile(call.company, channel, call.me);
}

function changeAdmins(call: Call, change: 'add' | 'delete') {
  const channel = administered(call);
  for (const userId of call.body<{ administrators: number[] }>().administrators ?? []) {
    channel.adminIds[change](userId);
    if (change === 'add') {
      say(call.company, channel, call.company.person(userId), 'SYSTEM_NEW_CHANNEL_ADMIN');
    }
  }
  return toProfile(call.company, channel, call.me);
}

function mute(call: Call, muted: boolean): void {
  const { channelId, mutedBy } = ownChannel(call);
  mutedBy[muted ? 'add' : 'delete'](call.me.userId);
  call.company.live.send(call.me.userId, { messageType: 'MUTE_CHANNEL', channelId, muted });
}
