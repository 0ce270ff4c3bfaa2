/*
 * Lets a controller outside the client calls fill chats by username. One action writes texts into
 * an existing channel, the other creates groups, and an unknown user or channel ends either with
 * 404.
 */
import type { ControlActions } from '../../core/area';
import { refuse } from '../../core/refusal';
import { channelsOf, newChannel } from './channels';
import { say } from './socket';

export const chatControl: ControlActions = {
  /** Somebody writes these texts into a channel, without a client of their own. */
  write: (
    company,
    { username, channelId, texts }: { username: string; channelId: number; texts: string[] },
  ) => {
    const author = company.personNamed(username) ?? refuse(404);
    const channel = channelsOf(company).get(channelId) ?? refuse(404);
    texts.forEach(message => say(company, channel, author, 'CHAT', { message }));
  },

  /** Somebody has this many groups more. */
  groups: (company, { username, count }: { username: string; count: number }) => {
    const owner = company.personNamed(username) ?? refuse(404);
    for (let number = 1; number <= count; number++) {
      // The type is left to the default, CHAT_GROUP. The owner is the only member and is not
      // entered as an administrator.
      const channel = newChannel(company.newId(), {
        title: `Group ${number}`,
        userIds: new Set([owner.userId]),
      });
      channelsOf(company).set(channel.channelId, channel);
      say(company, channel, owner, 'SYSTEM_CREATE');
    }
  },
};
