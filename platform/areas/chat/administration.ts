/*
 * Answers the calls that create, change, mute, leave and delete chat channels. Changes by an
 * administrator first pass through administered, while a member's own leaving and muting pass
 * through ownChannel. The channels live in the map from channelsOf and are changed in place. Most
 * changes of membership then go out through say, which takes the channel, the person and the kind
 * of message. Whether a channel has teamIds decides much here, because a team chat takes its
 * members from its teams and refuses changes to single people.
 */
import { chatOperations } from '../../../src/app/api/chat/chat.operations';
import type { ChatChannelBatchDeleteDTO } from '../../../src/app/api/model/chat-channel-batch-delete-dto';
import type { EditChatChannelDTO } from '../../../src/app/api/model/edit-chat-channel-dto';
import type { NewChatChannelDTO } from '../../../src/app/api/model/new-chat-channel-dto';
import { answer } from '../../core/area';
import type { Call } from '../../core/call';
import type { Company, Person } from '../../core/company';
import { matches } from '../../core/query';
import { refuse } from '../../core/refusal';
import { audit } from '../audit/trail';
import { record } from '../media';
import {
  channelsOf,
  managesTeamChats,
  mayAdminister,
  membersOf,
  nameOf,
  newChannel,
  ownChannel,
  toChannel,
  toProfile,
  type Channel,
} from './channels';
import { say, tellMembers } from './socket';

/** Making, changing and leaving channels. */
export const channelRoutes = answer(chatOperations, {
  // An administrator may see the profile without taking part. For everybody else ownChannel
  // decides, with 404 for an unknown channel and 403 for one they are not in.
  channelProfileUsingGET: call => {
    const channel = channelsOf(call.company).get(call.id('channelId'));
    return toProfile(
      call.company,
      channel && mayAdminister(channel, call.me) ? channel : ownChannel(call),
      call.me,
    );
  },
  listManagedChannelsUsingGET: ({ company, me, query }) => {
    const name = (channel: Channel) => nameOf(company, channel, me);
    const direction = query.text('order') === 'CHANNEL_TITLE_Z_TO_A' ? -1 : 1;
    // The refusal stands inside the spread, so it comes before any channel is read. Channels
    // without teams are left out even for an administrator, and the filter and the order both use
    // the name as this viewer sees it.
    const found = [...(managesTeamChats(me) ? channelsOf(company).values() : refuse(403))]
      .filter(channel => channel.teamIds.length && matches(query.text('filter'), name(channel)))
      .sort((one, other) => direction * name(one).localeCompare(name(other)));
    return query.page(found).map(channel => toChannel(company, channel, me));
  },
  createNewChannelUsingPOST: call => toChannel(call.company, create(call), call.me),
  editChannelUsingPOST: call => {
    const channel = administered(call);
    // A title that is left out keeps the old one. An empty one replaces it, and nameOf then falls
    // back to the names of teams or people.
    const { title = channel.title, logoDTO, teamIds } = call.body<EditChatChannelDTO>();
    if (teamIds?.length) {
      // A channel of people cannot become a team chat, and an empty list changes nothing, so a
      // team chat keeps at least one team id. Being among adminIds is not enough here, since
      // teamsFor asks for the right to manage team chats. This runs before title and logo are set,
      // so a refusal leaves both as they were.
      channel.teamIds = channel.teamIds.length ? teamsFor(call, teamIds) : refuse(400);
    }
    channel.title = title;
    channel.logo = logoDTO?.mediaUUID ? record(call.company, logoDTO.mediaUUID) : undefined;
    return toChannel(call.company, channel, call.me);
  },
  deleteChannelUsingPOST: call => dissolve(call.company, administered(call)),
  // All channels are checked before the first is dissolved, so one unknown or forbidden id leaves
  // every channel in place.
  batchDeleteChannelsUsingPOST: call =>
    (call.body<ChatChannelBatchDeleteDTO>().channelIds ?? [])
      .map(channelId => administered(call, channelId))
      .forEach(channel => dissolve(call.company, channel)),

  addParticipantsUsingPOST: addMembers,
  addParticipants2UsingPOST: addMembers,
  removeParticipantsUsingPOST: call =>
    changePeople(call, 'members', (channel, person) => leave(call.company, channel, person)),
  addChannelAdminsUsingPOST: call =>
    changePeople(call, 'administrators', (channel, person) => {
      // Only a member can become an administrator. In a team chat that means a member of one of
      // its teams.
      channel.adminIds.add(membersOf(call.company, channel).has(person.userId) ? person.userId : refuse(400));
      say(call.company, channel, person, 'SYSTEM_NEW_CHANNEL_ADMIN');
    }),
  removeChannelAdminsUsingPOST: call =>
    changePeople(call, 'administrators', (channel, { userId }) => channel.adminIds.delete(userId)),
  channelLeaveUsingPOST: call => leave(call.company, ownChannel(call), call.me),
  muteChannelUsingPOST: call => mute(call, true),
  unmuteChannelUsingPOST: call => mute(call, false),
});

/** Two people have one talk, however often somebody starts it. */
function create(call: Call): Channel {
  const { company, me } = call;
  const { title, logoDTO, users = [], teams = [] } = call.body<NewChatChannelDTO>();
  // A team chat keeps this set empty, because membersOf reads the teams instead. Otherwise the
  // caller is added, and the set drops anybody named twice.
  const userIds = new Set(teams.length ? [] : [...users, me.userId].map(id => company.person(id).userId));
  // Without title and teams, no users gives one id and CHAT_SELF, and one other user gives two ids
  // and CHAT_P2P. A title or a third person makes it a CHAT_GROUP.
  const isTalk = !title && !teams.length && userIds.size <= 2;
  const type = !isTalk ? 'CHAT_GROUP' : userIds.size === 1 ? 'CHAT_SELF' : 'CHAT_P2P';
  // Comparing the type as well keeps a talk with oneself from matching a talk with somebody else.
  // A talk that one of the two has left no longer holds both ids, so a new one begins.
  const known = [...channelsOf(company).values()].find(
    channel => isTalk && channel.type === type && [...userIds].every(userId => channel.userIds.has(userId)),
  );
  if (known) {
    return known;
  }
  const channel = newChannel(company.newId(), {
    title,
    type,
    logo: logoDTO?.mediaUUID ? record(company, logoDTO.mediaUUID) : undefined,
    userIds,
    teamIds: teams.length ? teamsFor(call, teams) : [],
    adminIds: new Set(isTalk ? [] : [me.userId]),
  });
  // This has to wait for the finished channel, since membersOf needs its teams or people.
  // Everybody but the creator starts with the channel unread.
  channel.unreadBy = new Set([...membersOf(company, channel)].filter(userId => userId !== me.userId));
  channelsOf(company).set(channel.channelId, channel);
  say(company, channel, me, 'SYSTEM_CREATE');
  if (teams.length) {
    audit(call, 'TEAM_CHAT_CREATED', 'TEAM_CHAT', nameOf(company, channel, me), { teamIds: teams });
  }
  return channel;
}

function teamsFor({ company, me }: Call, teamIds: number[]): number[] {
  return managesTeamChats(me) ? teamIds.map(id => company.team(id).teamId) : refuse(403);
}

/**
 * An unknown channel gives 404, one the caller may not administer 403. The id from the call is
 * read only when none is passed, which lets the batch deletion bring its own ids.
 */
function administered(call: Call, channelId = call.id('channelId')): Channel {
  const channel = channelsOf(call.company).get(channelId) ?? refuse(404);
  return mayAdminister(channel, call.me) ? channel : refuse(403);
}

/**
 * The list names both the field read from the body and the kind of change. Everybody is looked up
 * before the first change runs, and a missing list changes nobody and still returns the profile.
 */
function changePeople(
  call: Call,
  list: 'members' | 'administrators',
  change: (channel: Channel, person: Person) => unknown,
) {
  const channel = administered(call);
  const people = (call.body<Record<typeof list, number[]>>()[list] ?? []).map(id => call.company.person(id));
  people.forEach(person => change(channel, person));
  return toProfile(call.company, channel, call.me);
}

function addMembers(call: Call) {
  return changePeople(call, 'members', (channel, person) => {
    // Somebody who is already a member is passed over, so adding them again sends no second
    // message. A team chat is refused with 400 by ofPeople.
    if (!ofPeople(channel).userIds.has(person.userId)) {
      channel.userIds.add(person.userId);
      channel.unreadBy.add(person.userId);
      // For the newcomer the channel begins to exist.
      tellMembers(call.company, channel, channel.messages[0]!, {}, [person.userId]);
      say(call.company, channel, person, 'SYSTEM_JOIN');
    }
  });
}

/** A group that loses its last administrator passes to the member who has been there longest. */
function leave(company: Company, channel: Channel, person: Person): void {
  if (!ofPeople(channel).userIds.has(person.userId)) {
    return;
  }
  // The message goes out before the person is taken from the set, while membersOf still counts
  // them.
  say(company, channel, person, 'SYSTEM_LEAVE');
  channel.userIds.delete(person.userId);
  // A Set keeps the order of insertion, so its first id is the longest-standing member. With
  // members 3, 5 and 9 and 3 as the only administrator, 3 leaving makes 5 the administrator.
  const [heir] = channel.userIds;
  // The delete returns true only if the person was an administrator. A talk has none, so nobody
  // inherits it.
  if (channel.adminIds.delete(person.userId) && !channel.adminIds.size && heir !== undefined) {
    channel.adminIds.add(heir);
    say(company, channel, company.person(heir), 'SYSTEM_NEW_CHANNEL_OWNER');
  }
}

/** The members of a team chat come and go with its teams. */
function ofPeople(channel: Channel): Channel {
  return channel.teamIds.length ? refuse(400) : channel;
}

function dissolve(company: Company, channel: Channel): void {
  // Each member is told of their own leaving. This happens before the channel is removed from the
  // map.
  for (const userId of membersOf(company, channel)) {
    company.live.send(userId, {
      messageType: 'SYSTEM_LEAVE',
      channelId: channel.channelId,
      user: { userId },
    });
  }
  channelsOf(company).delete(channel.channelId);
}

function mute(call: Call, muted: boolean): void {
  const { channelId, mutedBy } = ownChannel(call);
  // Picks the Set's method by name. Muting twice changes nothing, and only the caller hears of it.
  mutedBy[muted ? 'add' : 'delete'](call.me.userId);
  call.company.live.send(call.me.userId, { messageType: 'MUTE_CHANNEL', channelId, muted });
}
