/*
 * Builds the people, channels, messages and profiles for the chat tests, and a fake server that
 * answers with them. The builders lean on each other: a channel gets its last message from the
 * message builder, and the server wraps each channel in a profile. Fields given by a test are
 * spread last and so win over the defaults.
 */
import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { ChatChannelProfileDTO } from '@app/api/model/chat-channel-profile-dto';
import { FakeServer } from '@testing/fake-server';

export const ANN = { userId: 1, screenName: 'Ann' };
export const BOB = { userId: 2, screenName: 'Bob' };
export const CLEO = { userId: 3, screenName: 'Cleo' };

/**
 * Both ends are included: range(3, 5) gives 3, 4, 5, and range(1, 0) gives an empty list.
 */
export const range = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => from + index);

/** By Bob; the higher its id, the later it was written. */
export const message = (
  messageId: number,
  channelId = 1,
  fields: Partial<ChannelMessageDTO> = {},
): ChannelMessageDTO => ({
  messageType: 'CHAT',
  messageId,
  channelId,
  message: `Text ${messageId}`,
  timestamp: new Date(Date.UTC(2024, 0, 1, 0, messageId)).toISOString().replace('Z', ''),
  user: BOB,
  ...fields,
});

/** A read group; the higher its id, the longer it has been quiet. */
export const channel = (channelId: number, fields: Partial<ChatChannelDTO> = {}): ChatChannelDTO => ({
  channelId,
  channelName: `Channel ${channelId}`,
  channelType: 'CHAT_GROUP',
  read: true,
  lastMessage: message(100 - channelId, channelId),
  ...fields,
});

/**
 * Ann is the administrator unless told otherwise. userCount is not derived from users, so a test
 * that changes one has to set the other as well.
 */
export const profile = (
  of: ChatChannelDTO,
  fields: Partial<ChatChannelProfileDTO> = {},
): ChatChannelProfileDTO => ({
  channel: of,
  users: [ANN, BOB],
  teams: [],
  administratorIds: [ANN.userId],
  userCount: 2,
  hasActiveMembers: true,
  mediaCount: 0,
  ...fields,
});

/** Lists these channels, each with an empty history. */
export function serverWith(
  channels: ChatChannelDTO[],
  details: Partial<ChatChannelProfileDTO> = {},
): FakeServer {
  const server = new FakeServer().on('/search/channels', () => channels);
  // Only the channels given here get detail and history answers; a test that brings in another one
  // later has to add them itself.
  for (const one of channels) {
    server
      .on(`/channel/${one.channelId}/details`, () => profile(one, details))
      .on(`/channel/${one.channelId}/details_with_history`, () => ({
        details: profile(one, details),
        history: [],
      }));
  }
  return server;
}
