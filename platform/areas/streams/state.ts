/*
 * Keeps a company's categories and streams, with posts, comments, likes and subscribers inside the
 * streams. categoriesOf and streamsOf build maps by id out of the seed; History does the larger
 * part, choosing a stream's followers first, then its older posts, then the reactions. Its random
 * numbers start from a constant, so the result depends on the order of the draws: one draw more or
 * less changes what is drawn after it.
 */
import type { MediaDTO } from '../../../src/app/api/model/media-dto';
import { stateOf, timeAgo, type Company } from '../../core/company';
import { randomNumbers } from '../../seed/people';
import { seedMedia } from '../media';
import { streamSeeds, type PostSeed, type StreamSeed } from './seed';

export interface Category {
  categoryId: number;
  title: string;
  logo?: MediaDTO;
  parentId?: number;
}

export interface Stream {
  id: number;
  title: string;
  description: string;
  logo?: MediaDTO;
  coverImage?: MediaDTO;
  categoryIds: number[];
  authorId: number;
  createdAt: string;
  subscriberIds: Set<number>;
  /** Those that are out. */
  posts: StreamPost[];
  /** Those that wait for their `scheduleTime`. */
  planned: StreamPost[];
}

export interface StreamPost {
  id: number;
  streamId: number;
  authorId: number;
  title: string;
  message: string;
  logo?: MediaDTO;
  mediaAttachments: MediaDTO[];
  timestamp: string;
  /**
   * At seeding, having this is what sorts a post into `planned`.
   */
  scheduleTime?: string;
  commentsDisabled: boolean;
  /** Who likes it, and since when. */
  likes: Map<number, string>;
  /** The oldest first. */
  comments: StreamComment[];
}

export interface StreamComment {
  id: number;
  authorId: number;
  message: string;
  timestamp: string;
  likes: Map<number, string>;
}

const FIRST_CATEGORY_ID = 801;
const FIRST_STREAM_ID = 940;
const FIRST_POST_ID = 9501;
const HISTORY_HOURS = 150 * 24;

export const categoriesOf = stateOf(company => {
  const seeds = streamSeeds(company).categories;
  // 'At the bar' is second and gets 802, with 801 as its parent. Two categories with one title
  // would share an id, and the later would replace the earlier in the map.
  const idOf = (wanted: string) => FIRST_CATEGORY_ID + seeds.findIndex(([title]) => title === wanted);
  return new Map<number, Category>(
    seeds.map(([title, parent]) => [
      idOf(title),
      { categoryId: idOf(title), title, parentId: parent ? idOf(parent) : undefined },
    ]),
  );
});

/** A company's streams, and who did what in them over the last months; the same at every start. */
export const streamsOf = stateOf(company => {
  const history = new History(company);
  return new Map(history.streams().map(stream => [stream.id, stream]));
});

/**
 * The given fields come last and win over the defaults, even where one is explicitly undefined.
 */
export function newPost(
  fields: Partial<StreamPost> & Pick<StreamPost, 'id' | 'streamId' | 'authorId' | 'title'>,
): StreamPost {
  return {
    message: '',
    mediaAttachments: [],
    timestamp: timeAgo(),
    commentsDisabled: false,
    likes: new Map(),
    comments: [],
    ...fields,
  };
}

/** Makes a company's seed into its streams. */
class History {
  private readonly random = randomNumbers(FIRST_STREAM_ID);
  private readonly seed;
  private nextPostId = FIRST_POST_ID;

  constructor(private readonly company: Company) {
    this.seed = streamSeeds(company);
  }

  streams(): Stream[] {
    const { company } = this;
    const { streams, keepers } = this.seed;
    const categories = [...categoriesOf(company).values()];
    // Posts aren't sorted by time here; latestFirst in records.ts does that. Each stream is 170
    // hours older than the one before, and the first was created 3600 hours ago, so no earlier
    // post is older than its stream.
    return streams.map((seed, index) => {
      const id = FIRST_STREAM_ID + index;
      // Followers have to be known first, because the authors of earlier posts and the people who
      // react are drawn from them.
      const followers = this.followersOf(seed);
      const posts = [...(seed.posts ?? []), ...this.earlierPosts(seed, followers)].map(post =>
        this.post(post, id, followers),
      );
      const picture = seed.picture ? seedMedia(company, seed.picture) : undefined;
      return {
        id,
        title: seed.title,
        description: `<p>${seed.about}</p>`,
        logo: picture,
        coverImage: picture,
        categoryIds: categories
          .filter(({ title }) => seed.categories.includes(title))
          .map(({ categoryId }) => categoryId),
        authorId: company.personCalled(keepers[index % keepers.length]!).userId,
        createdAt: timeAgo(HISTORY_HOURS + index * 170),
        subscriberIds: new Set(followers),
        posts: posts.filter(post => !post.scheduleTime),
        planned: posts.filter(post => post.scheduleTime),
      };
    });
  }

  private followersOf({ title, earlier = 0 }: StreamSeed): number[] {
    return [...this.company.audience([])].filter(userId => {
      // A list in the seed decides alone, also with a no: includes then gives false, which ??
      // doesn't replace, and no number is drawn.
      const { screenName, role } = this.company.person(userId);
      return (
        role !== 'ROLE_GUEST_USER' &&
        (this.seed.followers[screenName]?.includes(title) ?? this.random() < 0.1 + earlier / 100)
      );
    });
  }

  private earlierPosts({ earlier = 0 }: StreamSeed, followers: number[]): PostSeed[] {
    // Ages run from 36 hours up to 3600. A stream with earlier posts needs at least one follower
    // to write them.
    return Array.from({ length: earlier }, () => {
      const [title, message] = this.oneOf(this.seed.topics);
      return {
        by: this.company.person(this.oneOf(followers)).screenName,
        title,
        message,
        hoursAgo: 36 + this.random() * (HISTORY_HOURS - 36),
      };
    });
  }

  private post(seed: PostSeed, streamId: number, followers: number[]): StreamPost {
    const { company } = this;
    const { title, hoursAgo, files = [], commentsDisabled = false } = seed;
    // Comment ids build on it: post 9501 has 950100, 950101 and so on, which stays unique up to a
    // hundred comments a post.
    const id = this.nextPostId++;
    const author = company.personCalled(seed.by);
    // Spreads reactions over the time since the post, at most its first 72 hours, the oldest
    // first. Seven comments on a post from 12 hours ago are 10.5, 9 and so on down to 1.5 hours
    // old, so none lies in the future. A planned post gets none.
    const reactions = (count: number) =>
      Array.from({ length: hoursAgo < 0 ? 0 : Math.floor(count) }, (_, place) => ({
        authorId: this.oneOf(followers),
        timestamp: timeAgo(hoursAgo - ((place + 1) / (count + 1)) * Math.min(hoursAgo, 72)),
      }));
    // Likes are keyed by person, so somebody drawn twice likes once, and there can be fewer likes
    // than draws.
    return newPost({
      id,
      streamId,
      authorId: author.userId,
      title,
      message: `<p>${seed.message}</p>`,
      logo: author.avatar,
      mediaAttachments: files.map(name => seedMedia(company, name)),
      timestamp: timeAgo(hoursAgo),
      scheduleTime: hoursAgo < 0 ? timeAgo(hoursAgo) : undefined,
      commentsDisabled,
      likes: new Map(reactions(this.random() * 14).map(({ authorId, timestamp }) => [authorId, timestamp])),
      comments: reactions(seed.comments ?? this.random() * 5).map((reaction, place) => ({
        ...reaction,
        id: id * 100 + place,
        message: this.seed.remarks[(id + place) % this.seed.remarks.length]!,
        likes: new Map(),
      })),
    });
  }

  /**
   * Takes one draw. The list must not be empty, as the `!` hides the undefined that would come
   * out.
   */
  private oneOf<Item>(items: Item[]): Item {
    return items[Math.floor(this.random() * items.length)]!;
  }
}
