/*
 * Counts the words in the messages of chosen team chats, written by reported people within a
 * period, and returns the most frequent ones.
 */
import { wordCountOperations } from '../../../src/app/api/reporting/word-counts.operations';
import { answer } from '../../core/area';
import { refuse } from '../../core/refusal';
import { channelsOf } from '../chat/channels';
import { reportedPeople } from './audience';

const MOST_WORDS = 100;
/**
 * At least three characters, with a letter at both ends. Apostrophes and hyphens count only inside
 * a word, so "follow-up" is one word and a closing quote is left off.
 */
const WORD = /\p{L}[\p{L}’'-]+\p{L}/gu;
/** They stand in every talk, and say nothing about it. */
const FILLERS = new Set(
  (
    'the and for are was were you your our that this with has who can all not but from its let’s ' +
    'der die das und ist ein eine den dem mit für von auf bei'
  ).split(' '),
);

export const wordCountRoutes = answer(wordCountOperations, {
  /** Only of team chats: what people write to each other is no report's business. Days are those of UTC. */
  getWordCountsUsingGET: call => {
    const { company, query } = call;
    const people = reportedPeople(call);
    const unwanted = query.joined('customFilterWords').map(word => word.toLowerCase());
    // Days in the form year-month-day sort as text just as they do in time. Both ends belong to
    // the period.
    const isInPeriod = (day: string) => day >= query.text('startDate') && day <= query.text('endDate');
    // One unknown channel, or one without teams, refuses the whole request instead of being
    // skipped.
    const words = query
      .joined('channelIds')
      .map(channelId => channelsOf(company).get(Number(channelId)) ?? refuse(404))
      .flatMap(({ teamIds, messages }) => (teamIds.length ? messages : refuse(403)))
      .filter(({ messageType, deletedById }) => messageType === 'CHAT' && !deletedById)
      .filter(({ authorId, timestamp }) => people.has(authorId) && isInPeriod(timestamp.slice(0, 10)))
      .flatMap(({ message }) => message.toLowerCase().match(WORD) ?? [])
      .filter(word => !FILLERS.has(word) && !unwanted.includes(word));

    const counts = new Map<string, number>();
    words.forEach(word => counts.set(word, (counts.get(word) ?? 0) + 1));
    // Equal counts are ordered by the word, so the cut at the limit does not depend on the order
    // of the messages.
    return [...counts]
      .map(([word, count]) => ({ word, count }))
      .sort((a, b) => b.count - a.count || a.word.localeCompare(b.word))
      .slice(0, MOST_WORDS);
  },
});
