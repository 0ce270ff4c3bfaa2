/*
 * Keeps the role play sessions of a company and reads their course from their chat channels.
 * `startSession` creates a channel and a session under one id; the other functions derive turns,
 * results and past sessions from the messages in that channel, so no separate progress has to be
 * kept in step.
 */
import type { PlayableLot } from '../../../src/app/api/model/playable-lot';
import type { RoleplayChatbotPastSession } from '../../../src/app/api/model/quiz-play-details-dto';
import type { RoleplayChatbotDTO } from '../../../src/app/api/model/roleplay-chatbot-dto';
import type { UserProfileDTO } from '../../../src/app/api/model/user-profile-dto';
import type { Call } from '../../core/call';
import { stateOf, timeAgo, type Company } from '../../core/company';
import { refuse } from '../../core/refusal';
import { channelsOf, newChannel, type Channel } from '../chat/channels';
import type { Content, Level } from '../learning/model';

export interface Session {
  /**
   * Together with `userId` this ties the session to a learner's play of one content, and
   * `pastSessions` selects by both.
   */
  contentId: number;
  userId: number;
  channel: Channel;
  bot: UserProfileDTO;
  script: Partial<RoleplayChatbotDTO>;
  /** What the learner chose, by the parameter's name. */
  values: Record<string, string>;
  /**
   * Text that `Date.parse` can read; the duration of the session is measured from it.
   */
  startTime: string;
}

export const roleplayOf = stateOf(() => ({ sessions: new Map<number, Session>(), isBroken: false }));

export function startSession({ company, me, body }: Call, content: Content, lot: Level): PlayableLot {
  // A content without a chatbot cannot be played this way, and is refused before any channel
  // exists.
  const script = content.roleplayChatbotDTO ?? refuse(400);
  const { parameterValues = [] } = body<{ parameterValues: { name: string; value: string }[] }>();
  const bot: UserProfileDTO = {
    userId: 0,
    screenName: script.botName ?? content.title,
    avatar: script.botAvatar,
    accountStatus: 'BOT',
  };
  // One id for channel and session, so an incoming chat frame leads to its session by its channel
  // id.
  const channelId = company.newId();
  const channel = newChannel(channelId, { type: 'ROLEPLAY_CHAT', userIds: new Set([me.userId]), bot });
  channelsOf(company).set(channelId, channel);
  roleplayOf(company).sessions.set(channelId, {
    ...{ contentId: content.appId, userId: me.userId, channel, bot, script },
    values: Object.fromEntries(parameterValues.map(({ name, value }) => [name, value])),
    startTime: timeAgo(),
  });
  // The lot carries the channel id, which tells the client where to chat. The opponent's part is
  // empty.
  return {
    lot: { ...lot, rolePlayChatChannelId: channelId },
    opponentResponseLot: { responseLotId: 0, responseItemList: [] },
  };
}

/**
 * Only chat messages by the learner count, not the partner's replies or the introduction.
 */
export const turnsOf = ({ channel, userId }: Session) =>
  channel.messages.filter(({ messageType, authorId }) => messageType === 'CHAT' && authorId === userId);

/**
 * The newest message of a type, or undefined. Callers also use it to ask whether a stage was
 * reached.
 */
export const messageOf = ({ channel }: Session, type: string) =>
  channel.messages.findLast(({ messageType }) => messageType === type);

/** The latest first. */
export function pastSessions(
  company: Company,
  contentId: number,
  userId: number,
): RoleplayChatbotPastSession[] {
  // The map keeps the order in which sessions were started, so reversing it is enough. A session
  // that was not ended is listed too, without duration or evaluation.
  return [...roleplayOf(company).sessions.values()]
    .filter(session => session.contentId === contentId && session.userId === userId)
    .reverse()
    .map(session => ({
      channelId: session.channel.channelId,
      startTime: session.startTime,
      duration: messageOf(session, 'ROLEPLAY_SESSION_END')?.duration,
      evaluationMessage: messageOf(session, 'ROLEPLAY_EVALUATION_MESSAGE')?.message,
      hasNoUserInteraction: !turnsOf(session).length,
    }));
}
