/*
 * Puts together the chat area: its routes, what it hears from the socket and its control actions.
 * Channel and poll routes come from their own modules; listing, history, deletion, media and the
 * meeting link are answered here. Nearly all of these begin with ownChannel, which refuses before
 * anything is read or changed, and then shape the result with toChannel, toProfile or toMessage.
 */
import { chatOperations } from '../../../src/app/api/chat/chat.operations';
import { contactsOperations } from '../../../src/app/api/contacts/contacts.operations';
import { videoChatOperations } from '../../../src/app/api/video-chat/video-chat.operations';
import { answer, FileAnswer, plainText, route, type Area } from '../../core/area';
import type { Call } from '../../core/call';
import { card } from '../../core/profiles';
import { refuse } from '../../core/refusal';
import { fileOf, upload } from '../media';
import { findPeople } from '../users/search';
import { channelRoutes } from './administration';
import {
  mayAdminister,
  mediaOf,
  ownChannel,
  ownChannels,
  toChannel,
  toMessage,
  toProfile,
  type Channel,
  type Message,
} from './channels';
import { chatControl } from './control';
import { pollRoutes } from './polls';
import { hear, tellMembers } from './socket';

const PAGE_OF_MESSAGES = 50;

export const chat: Area = {
  routes: [
    ...channelRoutes,
    ...pollRoutes,
    ...answer(contactsOperations, {
      listContactsUsingGET: call => ({
        items: call.query.page(findPeople(call)).map(person => ({ contact: card(person) })),
      }),
    }),
    ...answer(chatOperations, {
      listChannelsUsingGET: listed,
      listChannels2UsingGET: listed,
      getChannelUsingGET: call => toChannel(call.company, ownChannel(call), call.me),
      channelHistoryUsingGET: history,
      detailsWithHistoryUsingGET: call => ({
        details: toProfile(call.company, ownChannel(call), call.me),
        history: history(call),
      }),
      messageContextUsingGET: context,
      deleteMessageUsingPOST: call => {
        const channel = ownChannel(call);
        const message = found(call, channel);
        // The author may delete their own message, and an administrator any message of the
        // channel.
        if (message.authorId !== call.me.userId && !mayAdminister(channel, call.me)) {
          refuse(403);
        }
        message.deletedById = call.me.userId;
        // The poll goes with its message and can no longer be opened, voted on or reported. A
        // message without a poll removes none, as no poll equals undefined.
        channel.polls = channel.polls.filter(poll => poll !== message.poll);
        tellMembers(call.company, channel, message, { messageType: 'MESSAGE_DELETED' });
      },

      // The channel is asked for only to refuse outsiders. It is an object and so truthy, and the
      // upload's result is what gets returned.
      uploadMediaToChannelUsingPOST: call => ownChannel(call) && upload(call),
      listMediaOnChannelUsingGET: call => call.query.page(mediaOf(ownChannel(call))),
      getMediaFromChannelUsingGET: download,
      getMediaFromEmbeddedAppUsingGET: download,
    }),
    ...answer(videoChatOperations, {
      joinChatMeetingUsingGET: call => {
        // With video chat switched off the answer is 403, before the channel is even looked up.
        const { channelId } = call.company.enterprise.videoChatEnabled ? ownChannel(call) : refuse(403);
        return plainText(`${call.company.origin}/meetings/${channelId}`);
      },
    }),
    route(
      'GET',
      '/meetings/:channelId',
      () => plainText('A real server holds the video meeting here.'),
      true,
    ),
  ],
  hear,
  control: chatControl,
};

function listed({ company, me, query }: Call) {
  return query.page(ownChannels(company, me)).map(channel => toChannel(company, channel, me));
}

function download(call: Call): FileAnswer {
  // Called for its refusal alone; the channel itself is not used.
  ownChannel(call);
  const { data, mime, name } = fileOf(call.company, call.text('mediaUUID'));
  return new FileAnswer(data, mime, name);
}

/** Page 0 holds the newest messages; each page is told from old to new. */
function history(call: Call) {
  const channel = ownChannel(call);
  // Copied first, because reverse works in place and would turn round the channel's own messages,
  // which must stay oldest first.
  const newestFirst = [...channel.messages].reverse();
  return call.query
    .page(newestFirst, PAGE_OF_MESSAGES)
    .map(message => toMessage(call.company, channel, message, call.me.userId));
}

function context(call: Call) {
  const channel = ownChannel(call);
  const { messages } = channel;
  // A missing message ends in 404 inside found, so the place is never -1.
  const place = messages.indexOf(found(call, channel));
  const size = call.query.number('pageSize') ?? PAGE_OF_MESSAGES;
  const start = (call.query.number('page') ?? 0) * size;
  const parts: Record<string, () => Message[]> = {
    // Walks back from the message, the nearest first. With place 10, size 3 and page 1 it gives
    // the messages at 6, 5 and 4.
    previous: () =>
      messages
        .slice(0, place)
        .reverse()
        .slice(start, start + size),
    // Walks forward, again without the message itself. The same numbers give those at 14, 15 and
    // 16.
    after: () => messages.slice(place + 1).slice(start, start + size),
    // The message stands inside this window and the page is ignored: place 100 and size 50 give 75
    // to 124. Near the beginning the start is held at 0, since slice would count a negative one
    // from the end.
    both: () => messages.slice(Math.max(0, place - size / 2), place + size / 2),
  };
  // A missing or unknown direction is treated as both.
  const part = parts[call.query.text('direction')] ?? parts['both']!;
  return part().map(message => toMessage(call.company, channel, message, call.me.userId));
}

function found(call: Call, { messages }: Channel): Message {
  return messages.find(({ messageId }) => messageId === call.id('messageId')) ?? refuse(404);
}
