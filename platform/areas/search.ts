/*
 * Answers the global search and the search among a member's own chat channels. Chat hits are
 * gathered in the handler itself, because they also decide which channels the answer lists.
 * posts() collects the hits from news, streams, learning contents and files, and people come last.
 * Each kind has its own cap, and all hits end up in one list of items marked by kind.
 */
import type { GlobalSearchItem } from '../../src/app/api/model/global-search-result';
import { searchOperations } from '../../src/app/api/search/search.operations';
import { answer, type Area } from '../core/area';
import type { Call } from '../core/call';
import { card } from '../core/profiles';
import { matches } from '../core/query';
import { refuse } from '../core/refusal';
import { nameOf, ownChannels, toChannel, toMessage } from './chat/channels';
import { searchableContents } from './learning/learner';
import { feedOf } from './news/posts';
import { hasStreams, latestFirst } from './streams/records';
import { streamsOf } from './streams/state';
import { findPeople } from './users/search';

/** The most hits of one kind. */
const MOST = 20;

export const search: Area = {
  routes: answer(searchOperations, {
    searchUsingGET: call => {
      // A missing or empty term is refused with 400, while one of nothing but spaces passes that
      // check and gets an answer without hits.
      const wanted = (call.query.text('searchString') || refuse(400)).trim();
      if (!wanted) {
        return { allHighlightedTerms: [], channels: [], items: [] };
      }
      const { company, me } = call;
      const channels = company.enterprise.chatEnabled ? ownChannels(company, me) : [];
      // Hits come channel by channel, the last message first within each, and aren't merged by
      // time: 25 hits in the first channel fill all 20 places. The filter makes a new array, so
      // reverse() leaves the channel's own messages in order.
      const talks = channels.flatMap(channel =>
        channel.messages
          .filter(one => one.messageType === 'CHAT' && !one.deletedById && matches(wanted, one.message))
          .reverse()
          .map(message => ({ channel, message })),
      );
      const messages = talks.slice(0, MOST);
      return {
        allHighlightedTerms: [wanted],
        channels: [...new Set(messages.map(({ channel }) => channel))].map(one =>
          toChannel(company, one, me),
        ),
        items: [
          ...posts(call, wanted),
          ...messages.map(({ channel, message }) => ({
            kind: 'MESSAGE' as const,
            message: toMessage(company, channel, message),
          })),
          ...findPeople(call, wanted)
            .slice(0, MOST)
            .map(person => ({ kind: 'CONTACT' as const, contact: card(person) })),
        ],
      };
    },
    searchChannelsUsingGET: ({ company, me, query }) => {
      const [wanted, type] = [query.text('searchString'), query.text('channelType')];
      // TEAM keeps channels with at least one team, and a type other than TEAM or ALL keeps those
      // without: for TEAM and a channel without teams, true === false drops it.
      const found = ownChannels(company, me).filter(
        channel =>
          matches(wanted, nameOf(company, channel, me)) &&
          (!type || type === 'ALL' || (type === 'TEAM') === channel.teamIds.length > 0),
      );
      return query.page(found).map(channel => toChannel(company, channel, me));
    },
  }),
};

/** News, files, learning contents and stream posts. */
function posts({ company, me }: Call, wanted: string): GlobalSearchItem[] {
  const feed = feedOf(company, me);
  const streams = hasStreams(company, me) ? [...streamsOf(company).values()] : [];
  const kinds: GlobalSearchItem[][] = [
    feed
      .filter(({ title, message, tags }) => matches(wanted, title, withoutTags(message), ...tags))
      .map(({ messageId: id, title, message }) => ({ kind: 'NEWS', news: { id, title, message } })),
    latestFirst(streams.flatMap(stream => stream.posts))
      .filter(({ title, message }) => matches(wanted, title, withoutTags(message)))
      .map(({ id, title, message, streamId }) => ({
        kind: 'STREAM_POST',
        streamPost: { id, title, message, stream: { id: streamId } },
      })),
    searchableContents(company, me.userId)
      .filter(({ title, description }) => matches(wanted, title, description))
      .map(quiz => ({ kind: 'QUIZ', quiz })),
    feed
      .flatMap(({ title, attachedMedia }) => attachedMedia.map(media => ({ title, media })))
      .filter(({ media }) => matches(wanted, media.name))
      .map(({ title, media }) => ({
        kind: 'FILE',
        media,
        highlightTitle: highlighted(media.name ?? '', wanted),
        highlightDescription: title,
      })),
  ];
  // The cap holds for each kind by itself, so the four kinds give at most 80 items and many news
  // hits can't push out the files.
  return kinds.flatMap(hits => hits.slice(0, MOST));
}

/**
 * A tag turns into a space, not into nothing, so that the last word of one paragraph and the first
 * of the next don't run together.
 */
const withoutTags = (html: string) => html.replace(/<[^>]*>/g, ' ');

/** Puts the hit between <b> and </b>. */
function highlighted(text: string, wanted: string): string {
  // "menu" in "Winter Menu.pdf" starts at 7 and ends at 11, so just these four letters are
  // wrapped, in their own case. A text without the term comes back unchanged.
  const start = text.toLowerCase().indexOf(wanted.toLowerCase());
  const end = start + wanted.length;
  return start < 0 ? text : `${text.slice(0, start)}<b>${text.slice(start, end)}</b>${text.slice(end)}`;
}
