import type { ChannelMessageDTO } from '../../../src/app/api/model/channel-message-dto';
import type { ChannelType, ChatChannelDTO } from '../../../src/app/api/model/chat-channel-dto';
import type { ChatChannelProfileDTO } from '../../../src/app/api/model/chat-channel-profile-dto';
import type { MediaDTO } from '../../../src/app/api/model/media-dto';
import type { MessageType } from '../../../src/app/api/model/message-dto';
import type { Call } from '../../core/call';
import { stateOf, timeAgo, type Company, type Person } from '../../core/company';
import { card, teamProfile, teamSummary } from '../../core/profiles';
import { refuse } from '../../core/refusal';
import { chatSeeds } from './seed';

export interface Channel {
  channelId: number;
  type: ChannelType;
  title?: string;
  logo?: MediaDTO;
  /** The people of a talk or group; a team chat has its teams' members instead. */
  userIds: Set<number>;
  teamIds: number[];
  adminIds: Set<number>;
  /** Oldest first. */
  messages: Message[];
  unreadBy: Set<number>;
  mutedBy: Set<number>;
}

export interface Message {
  messageId: number;
  messageType: MessageType;
  authorId: number;
  message: string;
  timestamp: string;
  attachedMedia: MediaDTO[];
  clientUuid?: string;
  repliedMessageId?: number;
  deletedById?: number;
}

export const channelsOf = stateOf(
  company => new Map(seedChannels(company).map(channel => [channel.channelId, channel])),
);

export function membersOf(company: Company, channel: Channel): Set<number> {
  return channel.teamIds.length ? company.audience(channel.teamIds) : channel.userIds;
}

/** The channels somebody takes part in, the latest talk first. */
export function ownChannels(company: Company, { userId }: Person): Channel[] {
  const latest = ({ messages }: Channel) => messages.at(-1)?.timestamp ?? '';
  return [...channelsOf(company).values()]
    .filter(channel => membersOf(company, channel).has(userId))
    .sort((a, b) => latest(b).localeCompare(latest(a)));
}

export function ownChannel(call: Call): Channel {
  const channel = channelsOf(call.company).get(call.id('channelId')) ?? refuse(404);
  return membersOf(call.company, channel).has(call.me.userId) ? channel : refuse(403);
}

export function newChannel(channelId: number, fields: Partial<Channel>): Channel {
  return {
    channelId,
    type: 'CHAT_GROUP',
    userIds: new Set(),
    teamIds: [],
    adminIds: new Set(),
    messages: [],
    unreadBy: new Set(),
    mutedBy: new Set(),
    ...fields,
  };
}

export function nameOf(company: Company, channel: Channel, viewer: Person): string {
  const others = [...channel.userIds].filter(userId => userId !== viewer.userId);
  const names = others.map(userId => company.person(userId).screenName);
  return channel.title ?? (names.join(', ') || viewer.screenName);
}

export function toChannel(company: Company, channel: Channel, viewer: Person): ChatChannelDTO {
  const { channelId, type, title, logo, userIds, teamIds, messages, adminIds } = channel;
  const last = messages.at(-1);
  const isGroup = type === 'CHAT_GROUP';
  const others = [...userIds].filter(userId => userId !== viewer.userId || type === 'CHAT_SELF');
  return {
    channelId,
    channelName: nameOf(company, channel, viewer),
    title,
    channelType: type,
    logo,
    avatars: others.slice(0, 4).map(userId => {
      const { screenName: name, avatar, isOutOfOffice } = card(company.person(userId));
      return { name, avatar, isOutOfOffice };
    }),
    lastMessage: last && toMessage(company, channel, last),
    read: !channel.unreadBy.has(viewer.userId),
    muted: channel.mutedBy.has(viewer.userId),
    allowedToEdit: isGroup && adminIds.has(viewer.userId),
    allowedToLeave: isGroup && !teamIds.length,
    allowedToWrite: true,
    teams: teamIds.flatMap(id => company.teams.get(id) ?? []).map(teamSummary),
  };
}

export function toProfile(company: Company, channel: Channel, viewer: Person): ChatChannelProfileDTO {
  const members = [...membersOf(company, channel)].map(userId => company.person(userId));
  return {
    channel: toChannel(company, channel, viewer),
    users: members.map(card),
    teams: channel.teamIds.flatMap(id => company.teams.get(id) ?? []).map(team => teamProfile(company, team)),
    administratorIds: [...channel.adminIds],
    userCount: members.length,
    hasActiveMembers: members.some(
      ({ userId, hasInitialPassword }) => userId !== viewer.userId && !hasInitialPassword,
    ),
    mediaCount: mediaOf(channel).length,
  };
}

export function mediaOf({ messages }: Channel): MediaDTO[] {
  return messages.flatMap(({ attachedMedia }) => attachedMedia).reverse();
}

export function toMessage(company: Company, channel: Channel, message: Message): ChannelMessageDTO {
  const { authorId, deletedById, timestamp, repliedMessageId, ...shown } = message;
  const replied = channel.messages.find(one => one.messageId === repliedMessageId);
  return {
    ...shown,
    // Chat times travel without a zone: they are UTC.
    timestamp: timestamp.replace('Z', ''),
    channelId: channel.channelId,
    channelType: channel.type,
    channelTitle: channel.title,
    user: card(company.person(authorId)),
    repliedMessageId,
    repliedMessage: replied && toMessage(company, channel, replied),
    ...(deletedById !== undefined && {
      message: '',
      attachedMedia: [],
      deleted: true,
      deletedBy: { id: deletedById, name: company.person(deletedById).screenName },
    }),
  };
}

function seedChannels(company: Company): Channel[] {
  const idOf = (name: string) => company.personCalled(name).userId;
  return chatSeeds(company).map(({ title, teams = [], people = [], messages }, index) => {
    const userIds = people.map(idOf);
    const isTalk = !title && !teams.length;
    const members = teams.length
      ? company.audience(teams.map(name => company.teamCalled(name).teamId))
      : userIds;
    const [author = '', , latest = Infinity] = messages.at(-1) ?? [];
    return newChannel(601 + index, {
      // What was written within the last hour is still unread.
      unreadBy: new Set(latest < 1 ? [...members].filter(userId => userId !== idOf(author)) : []),
      title: title ?? teams[0],
      type: isTalk ? (userIds.length === 1 ? 'CHAT_SELF' : 'CHAT_P2P') : 'CHAT_GROUP',
      userIds: new Set(userIds),
      teamIds: teams.map(name => company.teamCalled(name).teamId),
      adminIds: new Set(isTalk ? [] : [idOf(messages[0]?.[0] ?? people[0]!)]),
      messages: messages.map(([by, message, hoursAgo], place) => ({
        messageId: 60_000 + index * 1000 + place,
        messageType: 'CHAT',
        authorId: idOf(by),
        message,
        timestamp: timeAgo(hoursAgo),
        attachedMedia: [],
      })),
    });
  });
}
