/*
 * Turns written-out chat seeds into channels with ids, times, polls and read states. Three sources
 * of seeds are joined into one list, and each seed then goes through the same builder, which looks
 * names up as ids and writes the creation entry, the lines and the read marks in that order. One
 * pair of counters runs through all channels, so the order of the seeds decides every id.
 */
import type { MessageType } from '../../../../src/app/api/model/message-dto';
import { timeAgo, type Company } from '../../../core/company';
import { seedFile } from '../../../seed/files';
import { seedMedia, store } from '../../media';
import type { Channel, Message, Poll } from '../channels';
import { busyTeamChats, chatSeeds, questionSeeds, type ChatSeed } from './talks';

/** The channels that a company starts with. Polls are numbered from 701, messages from 60001. */
export function seedChannels(company: Company): Partial<Channel>[] {
  // Both counters are raised before use and shared by reference, so no id repeats between
  // channels.
  const ids = { poll: 700, message: 60_000 };
  return [...chatSeeds(company), ...questions(company), ...busyTeamChats(company)].map(seed =>
    seedChannel(company, seed, ids),
  );
}

function questions(company: Company): ChatSeed[] {
  const { to, count, questions } = questionSeeds(company);
  // The last `count` people each ask one question, and the questions start over when they run out.
  // With five questions, the sixth person (index 5) asks the first again, 90 + 5 * 31 = 245 hours
  // ago.
  return company.seed.people.slice(-count).map(({ screenName }, index) => ({
    people: [screenName, to],
    messages: [[screenName, questions[index % questions.length]!, 90 + index * 31]],
  }));
}

function seedChannel(
  company: Company,
  seed: ChatSeed,
  ids: { poll: number; message: number },
): Partial<Channel> {
  // Seeds name people, channels need ids.
  const idOf = (name: string) => company.personCalled(name).userId;
  const { title, teams = [], people = [], mutedBy = [], messages: lines } = seed;
  const teamIds = teams.map(name => company.teamCalled(name).teamId);
  const userIds = people.map(idOf);
  const isTalk = !title && !teams.length;
  const entry = (messageType: MessageType, authorId: number, hoursAgo: number): Message => ({
    messageId: ++ids.message,
    messageType,
    authorId,
    message: '',
    timestamp: timeAgo(hoursAgo),
    attachedMedia: [],
  });
  // Each key of `options` is an answer and its value lists the voters, so a vote points at its
  // answer by the key's place.
  const pollOf = (
    { authorId, timestamp }: Message,
    question: string,
    options: Record<string, string[]>,
  ): Poll => ({
    appId: ++ids.poll,
    creatorId: authorId,
    question,
    options: Object.keys(options),
    attachedMedia: [],
    timestamp,
    votes: Object.values(options).flatMap((voters, answerIndex) =>
      voters.map(name => ({ userId: idOf(name), answerIndex, timestamp })),
    ),
  });

  // The first line decides who founded the chat and when, so a seed needs at least one line. The
  // 0.01 hours put the creation 36 seconds before it.
  const [founder, , firstAt] = lines[0]!;
  const creation = entry('SYSTEM_CREATE', idOf(founder), firstAt + 0.01);
  const written = lines.map(
    ([by, text, hoursAgo, { files = [], isVoice, repliesTo, isDeleted, poll } = {}]): Message => {
      // Called once per line and in order, which keeps the message ids consecutive after the
      // creation entry. The reply below counts on that: `repliesTo: 3` means the creation's id
      // plus 4.
      const message = entry('CHAT', idOf(by), hoursAgo);
      const media = isVoice ? [voiceMessage(company)] : files.map(name => seedMedia(company, name));
      return {
        ...message,
        message: poll ? '' : text,
        attachedMedia: media.map(file => ({ ...file, timestamp: message.timestamp })),
        repliedMessageId: repliesTo === undefined ? undefined : creation.messageId + 1 + repliesTo,
        deletedById: isDeleted ? message.authorId : undefined,
        poll: poll && pollOf(message, text, poll),
      };
    },
  );

  // What was written within the last hour is still unread.
  const [lastWriter, , lastAt] = lines.at(-1)!;
  const members = teams.length ? [...company.audience(teamIds)] : userIds;
  const unreadBy = new Set(lastAt < 1 ? members.filter(userId => userId !== idOf(lastWriter)) : []);
  // Whoever has nothing unread gets a read mark 36 seconds after the last message. The last writer
  // is among them even when the message is fresh.
  const readMarks = members
    .filter(id => !unreadBy.has(id))
    .map(id => entry('SYSTEM_READ', id, lastAt - 0.01));
  return {
    title: title ?? teams[0],
    type: isTalk ? (userIds.length === 1 ? 'CHAT_SELF' : 'CHAT_P2P') : 'CHAT_GROUP',
    logo: seed.logo ? seedMedia(company, seed.logo) : undefined,
    userIds: new Set(userIds),
    teamIds,
    adminIds: new Set(isTalk ? [] : [idOf(founder)]),
    messages: [creation, ...written, ...readMarks],
    polls: written.flatMap(({ poll }) => poll ?? []),
    unreadBy,
    mutedBy: new Set(mutedBy.map(idOf)),
  };
}

function voiceMessage(company: Company) {
  // Stored under another name than the seed file it is taken from.
  return store(company, { ...seedFile('Shot timer.wav').file, name: 'voice-message-1.wav' });
}
