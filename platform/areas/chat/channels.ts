/*
 * Holds the chat channels of each company and turns them into what a client is shown. Other code
 * gets a channel from channelsOf or, with a check of membership, from ownChannel, and changes the
 * object in place. The functions whose names begin with "to" build answers from it for one viewer,
 * so name, read mark and rights can differ between two people looking at the same channel.
 * toProfile builds on toChannel, which builds on toMessage, which builds on toPoll. Membership is
 * asked of membersOf rather than read from userIds, because a team chat leaves that set empty.
 */
import type { ChannelMessageDTO } from '../../../src/app/api/model/channel-message-dto';
import type { ChannelType, ChatChannelDTO } from '../../../src/app/api/model/chat-channel-dto';
import type { ChatChannelProfileDTO } from '../../../src/app/api/model/chat-channel-profile-dto';
import type { ChatPoll } from '../../../src/app/api/model/chat-poll';
import type { MediaDTO } from '../../../src/app/api/model/media-dto';
import type { MessageType } from '../../../src/app/api/model/message-dto';
import type { UserProfileDTO } from '../../../src/app/api/model/user-profile-dto';
import { can, type Call } from '../../core/call';
import { stateOf, type Company, type Person, type Team } from '../../core/company';
import { card, teamProfile, teamSummary } from '../../core/profiles';
import { refuse } from '../../core/refusal';
import { seedChannels } from './seed';

/**
 * One conversation, whether between people, with oneself, in teams or in a roleplay. It is a team
 * chat exactly when teamIds is not empty, and the code tests that rather than the type.
 */
export interface Channel {
  channelId: number;
  type: ChannelType;
  title?: string;
  logo?: MediaDTO;
  /** The people of a talk or group; a team chat has its teams' members instead. */
  userIds: Set<number>;
  teamIds: number[];
  /**
   * May be empty. Whoever manages team chats can administer a team chat without standing here.
   */
  adminIds: Set<number>;
  /** Oldest first, with each member's latest read mark among them. */
  messages: Message[];
  /**
   * Ids of those who have something unread. Being absent from the set counts as read.
   */
  unreadBy: Set<number>;
  mutedBy: Set<number>;
  /** Also those that no message has announced yet; oldest first. */
  polls: Poll[];
  /** The partner of a roleplay, who has no account. */
  bot?: UserProfileDTO;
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
  /**
   * Set once the message is deleted. The message keeps its place and its text in the channel, and
   * toMessage blanks the text on the way out.
   */
  deletedById?: number;
  poll?: Poll;
  speech?: MediaDTO;
  /** Seconds, on the end of a roleplay. */
  duration?: number;
}

export interface Poll {
  appId: number;
  creatorId: number;
  question: string;
  options: string[];
  attachedMedia: MediaDTO[];
  timestamp: string;
  /**
   * The answerIndex counts from 0 into options. Each userId appears once at most, which the voting
   * code checks before it adds one.
   */
  votes: { userId: number; answerIndex: number; timestamp: string }[];
}

/**
 * Seeded channels are numbered from 601 in their order, so the third is 603. The key in the map
 * and the channelId must agree, since channels are looked up and deleted by it.
 */
export const channelsOf = stateOf(
  company =>
    new Map(seedChannels(company).map((fields, index) => [601 + index, newChannel(601 + index, fields)])),
);

/**
 * For a channel of people this is the channel's own set and not a copy, so a caller that changed
 * it would change the membership. For a team chat the set is worked out from the teams at each
 * call.
 */
export function membersOf(company: Company, channel: Channel): Set<number> {
  if (!channel.teamIds.length) {
    return channel.userIds;
  }
  // An audience of no team at all would be the whole company.
  const teamIds = teamsOf(company, channel).map(({ teamId }) => teamId);
  return teamIds.length ? company.audience(teamIds) : new Set();
}

/** The channels somebody takes part in, the latest talk first. */
export function ownChannels(company: Company, { userId }: Person): Channel[] {
  // Timestamps are compared as text. A channel without a chat or creation message gives an empty
  // string and lands at the end.
  const latest = (channel: Channel) => lastMessageOf(channel)?.timestamp ?? '';
  return [...channelsOf(company).values()]
    .filter(channel => channel.type !== 'ROLEPLAY_CHAT' && membersOf(company, channel).has(userId))
    .sort((a, b) => latest(b).localeCompare(latest(a)));
}

function lastMessageOf({ messages }: Channel): Message | undefined {
  // Joining, leaving and read marks are skipped, so they neither move a channel up the list nor
  // appear as its last message.
  return messages.findLast(({ messageType }) => messageType === 'CHAT' || messageType === 'SYSTEM_CREATE');
}

/** Who manages teams manages their chats, also without taking part. */
export function mayAdminister(channel: Channel, person: Person): boolean {
  return channel.adminIds.has(person.userId) || (channel.teamIds.length > 0 && managesTeamChats(person));
}

export const managesTeamChats = (person: Person) => !!person.isAdmin || can(person, 'manage:teams');

/**
 * The gate for whatever a member does in a channel: 404 if it does not exist, 403 if the caller is
 * not in it. Being an administrator does not help here.
 */
export function ownChannel(call: Call): Channel {
  const channel = channelsOf(call.company).get(call.id('channelId')) ?? refuse(404);
  return membersOf(call.company, channel).has(call.me.userId) ? channel : refuse(403);
}

/**
 * The fields come last and win over the defaults, even where one is explicitly undefined. The sets
 * and arrays among the defaults are new at each call, so no two channels share them.
 */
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
    polls: [],
    ...fields,
  };
}

/**
 * A title wins, and an empty one counts as none. Otherwise teams come first, then the people
 * without the viewer, so each side of a talk sees the other's name. Somebody alone in a channel
 * sees their own.
 */
export function nameOf(company: Company, channel: Channel, viewer: Person): string {
  const others = [...channel.userIds].filter(userId => userId !== viewer.userId);
  const names = others.map(userId => company.person(userId).screenName);
  const teams = teamsOf(company, channel).map(({ name }) => name);
  return channel.title || [...teams, ...names].join(', ') || viewer.screenName;
}

function teamsOf(company: Company, { teamIds }: Channel): Team[] {
  // An id whose team the company no longer has is dropped without an error.
  return teamIds.flatMap(id => company.teams.get(id) ?? []);
}

export function toChannel(company: Company, channel: Channel, viewer: Person): ChatChannelDTO {
  const { channelId, type, title, logo, userIds, teamIds } = channel;
  const last = lastMessageOf(channel);
  const channelName = nameOf(company, channel, viewer);
  const isGroup = type === 'CHAT_GROUP';
  // The viewer is left out of the avatars except in a talk with oneself, which would otherwise
  // have none. A team chat has no userIds and gets a single avatar with only the channel's name.
  const others = [...userIds].filter(userId => userId !== viewer.userId || type === 'CHAT_SELF');
  return {
    channelId,
    channelName,
    title,
    channelType: type,
    logo,
    avatars: others.length
      ? others.slice(0, 4).map(userId => avatarOf(company.person(userId)))
      : [{ name: channelName }],
    lastMessage: last && toMessage(company, channel, last, viewer.userId),
    read: !channel.unreadBy.has(viewer.userId),
    muted: channel.mutedBy.has(viewer.userId),
    allowedToEdit: isGroup && mayAdminister(channel, viewer),
    allowedToLeave: !teamIds.length,
    allowedToWrite: membersOf(company, channel).has(viewer.userId),
    teams: teamsOf(company, channel).map(teamSummary),
  };
}

function avatarOf(person: Person) {
  const { screenName: name, avatar, isOutOfOffice } = card(person);
  return { name, avatar, isOutOfOffice };
}

/**
 * Members are counted through membersOf, so a team chat counts the people of its teams. Another
 * member who no longer has an initial password is enough to make hasActiveMembers true; the viewer
 * does not count.
 */
export function toProfile(company: Company, channel: Channel, viewer: Person): ChatChannelProfileDTO {
  const members = [...membersOf(company, channel)].map(userId => company.person(userId));
  return {
    channel: toChannel(company, channel, viewer),
    users: members.map(card),
    teams: teamsOf(company, channel).map(team => teamProfile(company, team)),
    administratorIds: [...channel.adminIds],
    userCount: members.length,
    hasActiveMembers: members.some(
      ({ userId, hasInitialPassword }) => userId !== viewer.userId && !hasInitialPassword,
    ),
    mediaCount: mediaOf(channel).length,
  };
}

export function mediaOf({ messages }: Channel): MediaDTO[] {
  // The reversal puts the newest message's media first and also turns round the order within a
  // message. Media of deleted messages are left out, here and in the count of the profile.
  return messages.flatMap(({ attachedMedia, deletedById }) => (deletedById ? [] : attachedMedia)).reverse();
}

export function toMessage(
  company: Company,
  channel: Channel,
  message: Message,
  viewerId?: number,
): ChannelMessageDTO {
  // These fields are taken out because the answer carries them in another form. All others pass on
  // unchanged through the spread.
  const { authorId, deletedById, timestamp, repliedMessageId, poll, ...shown } = message;
  // The quoted message goes through toMessage too, so a deleted one is quoted blank. Its own
  // repliedMessageId is cleared first, which stops a chain of replies after one step.
  const replied = repliedMessageId
    ? channel.messages.findLast(one => one.messageId === repliedMessageId)
    : undefined;
  return {
    ...shown,
    // Chat times travel without a zone: they are UTC.
    timestamp: timestamp.replace('Z', ''),
    channelId: channel.channelId,
    channelType: channel.type,
    channelTitle: channel.title,
    user: authorId === channel.bot?.userId ? channel.bot : card(company.person(authorId)),
    repliedMessageId,
    repliedMessage:
      replied && toMessage(company, channel, { ...replied, repliedMessageId: undefined }, viewerId),
    attachedAppId: poll?.appId,
    attachedApp: poll && toPoll(company, channel, poll, viewerId),
    ...(deletedById !== undefined && {
      message: '',
      attachedMedia: [],
      attachedAppId: undefined,
      attachedApp: undefined,
      deleted: true,
      deletedBy: { id: deletedById, name: company.person(deletedById).screenName },
    }),
  };
}

export function toPoll(company: Company, channel: Channel, poll: Poll, viewerId?: number): ChatPoll {
  const { appId, question, options, attachedMedia, timestamp, creatorId, votes } = poll;
  // Without a viewerId no vote matches and responseItem stays undefined. The statistics are the
  // same for everybody: three options with votes for 0, 2 and 2 give 1, 0, 2.
  const own = votes.find(({ userId }) => userId === viewerId);
  return {
    appId,
    item: { itemId: appId, itemType: 'EMB_ITEM_4OPT', question, options },
    attachedMedia,
    responseItem: own && { answerIndex: own.answerIndex },
    statistics: {
      aggregateResponses: options.map((_, index) => votes.filter(vote => vote.answerIndex === index).length),
      answeredCount: votes.length,
      totalAnswerCount: membersOf(company, channel).size,
    },
    timestamp,
    creatorId,
    creatorScreenName: company.person(creatorId).screenName,
  };
}
