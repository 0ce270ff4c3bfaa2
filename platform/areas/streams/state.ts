import type { MediaDTO } from '../../../src/app/api/model/media-dto';
import { perCompany, stateOf, timeAgo } from '../../core/company';
import { randomNumbers } from '../../seed/people';
import { seedMedia } from '../media';

export interface Stream {
  id: number;
  title: string;
  logo?: MediaDTO;
  subscriberIds: Set<number>;
  posts: StreamPost[];
}

export interface StreamPost {
  authorId: number;
  timestamp: string;
  /** Who likes it, and since when. */
  likes: Map<number, string>;
  comments: { authorId: number; timestamp: string }[];
}

const FIRST_ID = 940;
const HISTORY_HOURS = 150 * 24;

const streamSeeds = perCompany<[title: string, posts: number, picture?: string][]>({
  harbourpine: [
    ['Brewing notes', 34, 'espresso.jpg'],
    ['From the roastery', 26, 'beans.jpg'],
    ['Latte art', 41, 'counter.jpg'],
    ['Weekend outings', 18, 'lake.jpg'],
    ['Ideas for the shops', 22],
    ['Swap and sell', 0],
  ],
  bergblick: [
    ['Pflegewissen', 14],
    ['Ausflüge', 9, 'forest.jpg'],
  ],
});

/** A company's streams, and who did what in them over the last months; the same at every start. */
export const streamsOf = stateOf(company => {
  const random = randomNumbers(FIRST_ID);
  const streams = streamSeeds(company).map(([title, count, picture], index): Stream => {
    const subscribers = [...company.audience([])].filter(() => random() < 0.1 + count / 100);
    const anybody = () => subscribers[Math.floor(random() * subscribers.length)]!;
    const posts = Array.from({ length: count }, (): StreamPost => {
      const age = random() * HISTORY_HOURS;
      const reactions = (most: number) =>
        Array.from({ length: Math.floor(random() * most) }, () => ({
          authorId: anybody(),
          timestamp: timeAgo(age - random() * Math.min(age, 72)),
        }));
      const likes = new Map(reactions(14).map(({ authorId, timestamp }) => [authorId, timestamp]));
      return { authorId: anybody(), timestamp: timeAgo(age), likes, comments: reactions(5) };
    });
    const logo = picture ? seedMedia(company, picture) : undefined;
    return { id: FIRST_ID + index, title, logo, subscriberIds: new Set(subscribers), posts };
  });
  return new Map(streams.map(stream => [stream.id, stream]));
});
