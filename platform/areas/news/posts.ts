/*
 * Holds the posts of each company and the rules on who sees and who changes them. The map behind
 * postsOf starts with the seeds and is the one store: requests change its Post objects in place.
 * Whether a post is public, planned or deleted is not stored as a state but follows from
 * scheduleTimestamp and deletedOn, which feedOf and isVisibleTo read anew each time. toNews turns
 * a post into what one viewer receives, with counts worked out on the spot.
 */
import type { MediaDTO } from '../../../src/app/api/model/media-dto';
import type { NewsDTO } from '../../../src/app/api/model/news-dto';
import type { SharedTarget } from '../../../src/app/api/model/shared-target';
import { can } from '../../core/call';
import { stateOf, timeAgo, type Company, type Person } from '../../core/company';
import { card } from '../../core/profiles';
import { refuse } from '../../core/refusal';
import { DAY } from '../../core/time';
import { seedMedia } from '../media';
import { newsSeeds } from './seed';

/**
 * Added to deletedOn to give deletedFinal: a post deleted on 1 March shows 31 March.
 */
const TIME_IN_ARCHIVE = 30 * DAY;

/**
 * Public only while both scheduleTimestamp and deletedOn are unset. Both can be set at once, when
 * a planned post is deleted.
 */
export interface Post {
  messageId: number;
  authorId: number;
  title: string;
  message: string;
  tags: string[];
  icon?: MediaDTO;
  attachedMedia: MediaDTO[];
  /** Whom it is shared with; none: the whole company. */
  teamIds: number[];
  /**
   * The feed is sorted by comparing these as text, so all posts need the same format, with the
   * largest unit first.
   */
  timestamp: string;
  /** Set until the post is published. */
  scheduleTimestamp?: string;
  pinned: boolean;
  /**
   * End of the pin; none means no end. It has no effect while pinned is false.
   */
  pinnedDate?: string;
  markAsReadEnabled: boolean;
  /**
   * toNews also reports comments as disabled when the company has them switched off, whatever
   * stands here.
   */
  commentsDisabled: boolean;
  /** Who likes it, and since when. */
  likes: Map<number, string>;
  /**
   * May hold the author or people who no longer receive the post; toNews leaves them out of its
   * counts.
   */
  readers: Set<number>;
  /**
   * Who follows the comments, the author from the start.
   */
  followers: Set<number>;
  comments: Comment[];
  /** Title and text in other languages. */
  translations: Record<string, [title: string, message: string]>;
  /**
   * Marks the post as archived. It stays in the map, so code that walks postsOf has to filter on
   * this itself.
   */
  deletedOn?: string;
  deletedById?: number;
}

export interface Comment {
  messageId: number;
  authorId: number;
  message: string;
  timestamp: string;
  likes: Map<number, string>;
}

/** Every post of the company by its id, the planned and the deleted ones included. */
export const postsOf = stateOf(company => new Map(seedPosts(company).map(post => [post.messageId, post])));

/**
 * Checks only that the post exists. Whether the caller may see it has to be asked separately with
 * isVisibleTo.
 */
export function postOf(company: Company, messageId: number): Post {
  return postsOf(company).get(messageId) ?? refuse(404);
}

/**
 * The given fields come last and win over the defaults, even when their value is undefined, so an
 * optional field has to be left out to keep its default. Maps and sets are made anew in each call,
 * so no two posts share their likes or readers.
 */
export function newPost(fields: Partial<Post> & Pick<Post, 'messageId' | 'authorId' | 'title'>): Post {
  return {
    message: '',
    tags: [],
    attachedMedia: [],
    teamIds: [],
    timestamp: timeAgo(),
    pinned: false,
    markAsReadEnabled: false,
    commentsDisabled: false,
    likes: new Map(),
    readers: new Set(),
    followers: new Set([fields.authorId]),
    comments: [],
    translations: {},
    ...fields,
  };
}

/** Who gets the post. */
export function recipientsOf(company: Company, post: Post): Set<number> {
  // toNews removes the author from this set and watchersOf adds them, so each call has to yield a
  // set of its own.
  return company.audience(post.teamIds);
}

/**
 * Three ways in: a public post for its author and its audience, any post for those who may change
 * it, and a deleted one for whoever manages the company. An author who may no longer post
 * therefore still sees their public posts, but not their planned ones.
 */
export function isVisibleTo(company: Company, post: Post, person: Person): boolean {
  const isPublic = !post.deletedOn && !post.scheduleTimestamp;
  return (
    (isPublic && (post.authorId === person.userId || company.reaches(person.userId, post.teamIds))) ||
    mayManage(person, post) ||
    (!!post.deletedOn && can(person, 'manage:enterprise'))
  );
}

/** News managers change every post, authors their own as long as they may post. */
export function mayManage(person: Person, post: Post): boolean {
  // Looks at rights only, not at the state of the post: deleted posts pass too, so callers exclude
  // them where needed.
  return (
    can(person, 'manage:news') ||
    (post.authorId === person.userId && can(person, 'post:news', 'post:news_teams'))
  );
}

/** What one person sees: the pinned posts first, then the latest. */
export function feedOf(company: Company, person: Person): Post[] {
  // Authors find their own posts here even when they are outside the teams addressed. The right to
  // manage is not considered, so this can be narrower than isVisibleTo. Pins are compared first:
  // if only b is pinned, 1 - 0 puts b ahead. Equal pins give 0, and the newer timestamp decides.
  // The filters make a new array, so the sort leaves the map alone.
  return [...postsOf(company).values()]
    .filter(post => !post.deletedOn && !post.scheduleTimestamp)
    .filter(post => post.authorId === person.userId || company.reaches(person.userId, post.teamIds))
    .sort((a, b) => Number(isPinned(b)) - Number(isPinned(a)) || b.timestamp.localeCompare(a.timestamp));
}

/** The tags that the feed offers first. */
export function mostUsedTags(company: Company, person: Person): string[] {
  // Filled in feed order, and the sort is stable, so among tags used equally often the one that
  // appears first in the feed comes first. At most six are returned.
  const counts = new Map<string, number>();
  feedOf(company, person)
    .flatMap(({ tags }) => tags)
    .forEach(tag => counts.set(tag, (counts.get(tag) ?? 0) + 1));
  return [...counts.keys()].sort((a, b) => counts.get(b)! - counts.get(a)!).slice(0, 6);
}

/**
 * A pin runs out without a timer: pinned stays true, but once pinnedDate is past the post takes
 * its place by date again. The dates are compared as text.
 */
function isPinned({ pinned, pinnedDate }: Post): boolean {
  return pinned && (!pinnedDate || pinnedDate > timeAgo());
}

/**
 * The viewer decides markedAsRead, userLikeTimestamp and followingComments; the rest is the same
 * for everybody. This does not check whether the viewer may see the post.
 */
export function toNews(company: Company, post: Post, viewer: Person): NewsDTO {
  const recipients = recipientsOf(company, post);
  // The author counts neither as read nor as unread. With an audience of 1 to 4, author 1 and
  // readers 1 and 2, readCount is 1 and unreadCount 2.
  recipients.delete(post.authorId);
  const readCount = [...post.readers].filter(userId => recipients.has(userId)).length;
  return {
    messageId: post.messageId,
    messageType: 'NEWS_ATTACHMENTS',
    title: post.title,
    message: post.message,
    tags: post.tags,
    icon: post.icon,
    attachedMedia: post.attachedMedia,
    target: targetOf(company, post),
    user: card(company.person(post.authorId)),
    timestamp: post.timestamp,
    scheduleTimestamp: post.scheduleTimestamp,
    pinned: isPinned(post),
    pinnedDate: post.pinnedDate,
    markAsReadEnabled: post.markAsReadEnabled,
    markedAsRead: post.readers.has(viewer.userId),
    readCount,
    unreadCount: recipients.size - readCount,
    likesCount: post.likes.size,
    userLikeTimestamp: post.likes.get(viewer.userId),
    commentsCount: post.comments.length,
    commentsDisabled: post.commentsDisabled || !company.enterprise.newscomments,
    followingComments: post.followers.has(viewer.userId),
    deletedOn: post.deletedOn,
    deletedFinal: post.deletedOn && new Date(Date.parse(post.deletedOn) + TIME_IN_ARCHIVE).toISOString(),
    deletedBy: post.deletedById === undefined ? undefined : card(company.person(post.deletedById)),
  };
}

/**
 * Teams that no longer exist are dropped, but the choice of the whole company rests on teamIds. A
 * post whose teams are all gone thus shows an empty list of teams and not the company. If one of
 * two teams is left, it is shown as a single team.
 */
function targetOf(company: Company, { teamIds }: Post): SharedTarget {
  const { enterpriseId, name } = company.enterprise;
  const teams = teamIds.map(id => company.teams.get(id)).filter(team => !!team);
  const named = teams.map(({ teamId, name }) => ({ teamId, name }));
  return !teamIds.length
    ? { enterprise: { enterpriseId, name } }
    : named.length === 1
      ? { team: named[0] }
      : { teams: named };
}

/** Posts below all others, as many as a test needs for a long feed, or above them. */
export function addPosts(company: Company, count: number, areNew = false): void {
  const authors = [...company.people.keys()];
  // Authors take turns: with three people the fourth post is by the first again. Older posts start
  // 10,000 hours back, over a year, and each is an hour older than the one before; new ones get
  // the present time.
  for (let place = 0; place < count; place++) {
    const post = newPost({
      messageId: company.newId(),
      authorId: authors[place % authors.length]!,
      title: `${areNew ? 'New' : 'Older'} post ${place + 1}`,
      message: '<p>Something that happened in one of the shops.</p>',
      timestamp: timeAgo(areNew ? 0 : 10_000 + place),
    });
    // Stored directly and not through publish, so nobody gets a live message, an unread mark or a
    // notification.
    postsOf(company).set(post.messageId, post);
  }
}

/**
 * Turns seeds, which name people, teams and files, into posts with ids. Ids come from the
 * position: the post at index 2 is 3003, and its comments start at 40200, which leaves room for
 * 100 comments before the next post's range.
 */
function seedPosts(company: Company): Post[] {
  const idOf = (name: string) => company.personCalled(name).userId;
  return newsSeeds(company).map((seed, index) => {
    const authorId = idOf(seed.by);
    const teamIds = (seed.to ?? []).map(name => company.teamCalled(name).teamId);
    const readers = [...company.audience(teamIds)].filter(userId => userId !== authorId);
    // Takes every other reader, up to count. From a, b, c, d and e, a count of 2 gives a and c,
    // and with a skip of 1 b and d. At most about half the audience is returned, so a seed's
    // numbers are upper limits. Likes skip by the post's index, so that different people like
    // neighbouring posts.
    const some = (count = 0, skip = 0) =>
      readers.filter((_, place) => (place + skip) % 2 === 0).slice(0, count);
    const { title, message, tags, pinned, markAsReadEnabled, commentsDisabled, translations } = seed;
    // Negative hours lie ahead: -36 gives a time a day and a half from now, which then also serves
    // as the planned time below.
    const timestamp = timeAgo(seed.hoursAgo);
    // Optional parts are spread in only when present, since an undefined value would replace the
    // default of newPost. Plain text is wrapped in a paragraph, while text that starts with a tag
    // is taken as it is.
    return newPost({
      messageId: 3001 + index,
      authorId,
      title,
      message: message.startsWith('<') ? message : `<p>${message}</p>`,
      tags,
      ...(pinned && { pinned }),
      ...(markAsReadEnabled && { markAsReadEnabled }),
      ...(commentsDisabled && { commentsDisabled }),
      ...(translations && { translations }),
      ...(seed.deleted && { deletedById: idOf(seed.deleted[0]), deletedOn: timeAgo(seed.deleted[1]) }),
      teamIds,
      timestamp,
      scheduleTimestamp: seed.hoursAgo < 0 ? timestamp : undefined,
      attachedMedia: (seed.files ?? []).map(name => seedMedia(company, name)),
      likes: new Map(some(seed.likes, index).map(userId => [userId, timestamp])),
      readers: new Set(some(seed.readers, 1)),
      comments: (seed.comments ?? []).map(([name, message, hoursAgo], place) => ({
        messageId: 40_000 + index * 100 + place,
        authorId: idOf(name),
        message,
        timestamp: timeAgo(hoursAgo),
        likes: new Map(),
      })),
    });
  });
}
