/*
 * Finds streams and posts for a caller, refuses what that caller may not have, and turns the
 * stored objects into the DTOs that go to the client. The lookups build on one another: postIn
 * goes through streamIn, and that through allStreams, so the 403 for people without streams comes
 * before a 404 for an unknown id. The converters take the caller too, because the subscribed flag,
 * the own like and the number of planned posts depend on who asks.
 */
import type { MediaDTO } from '../../../src/app/api/model/media-dto';
import type { StreamCategoryDTO } from '../../../src/app/api/model/stream-category-dto';
import type { StreamDTO } from '../../../src/app/api/model/stream-dto';
import type { StreamPostDTO } from '../../../src/app/api/model/stream-post-dto';
import type { Call } from '../../core/call';
import { timeAgo, type Company, type Person } from '../../core/company';
import { card } from '../../core/profiles';
import { refuse } from '../../core/refusal';
import { record } from '../media';
import { categoriesOf, streamsOf, type Category, type Stream, type StreamPost } from './state';

/** Guests have no streams, nor has a company that switched them off. */
export const hasStreams = (company: Company, person: Person): boolean =>
  !!company.enterprise.streamsEnabled && person.role !== 'ROLE_GUEST_USER';

export function allStreams({ company, me }: Call): Stream[] {
  return hasStreams(company, me) ? [...streamsOf(company).values()] : refuse(403);
}

export const followedStreams = (call: Call): Stream[] =>
  allStreams(call).filter(({ subscriberIds }) => subscriberIds.has(call.me.userId));

export const streamIn = (call: Call): Stream =>
  allStreams(call).find(({ id }) => id === call.id('streamId')) ?? refuse(404);

/** A planned post is there for its author only. */
export function postIn(call: Call): StreamPost {
  const stream = streamIn(call);
  // Somebody else's planned post isn't in the list, so it gives the same 404 as an id that doesn't
  // exist.
  return (
    [...stream.posts, ...plannedBy(call.me, stream)].find(({ id }) => id === call.id('streamPostId')) ??
    refuse(404)
  );
}

/** Only those who follow a stream write and react in it. */
export function needsFollowing(call: Call): void {
  if (!streamIn(call).subscriberIds.has(call.me.userId)) {
    refuse(403);
  }
}

export const plannedBy = ({ userId }: Person, { planned }: Stream): StreamPost[] =>
  planned.filter(({ authorId }) => authorId === userId);

/**
 * Sorting works in place, so the copy keeps the stream's own list as it is. Timestamps are
 * compared as text, which needs one common format.
 */
export const latestFirst = (posts: StreamPost[]): StreamPost[] =>
  [...posts].sort((a, b) => b.timestamp.localeCompare(a.timestamp));

/**
 * Just the UUID of what the client sent is used; the picture itself is what record returns.
 */
export const sentPicture = (company: Company, picture?: MediaDTO): MediaDTO | undefined =>
  picture && record(company, picture.mediaUUID);

/**
 * A repeated like keeps its first timestamp, and taking back a like that isn't there changes
 * nothing.
 */
export function setLike(likes: Map<number, string>, { userId }: Person, isLiked: boolean): void {
  if (!isLiked) {
    likes.delete(userId);
  } else if (!likes.has(userId)) {
    likes.set(userId, timeAgo());
  }
}

export const likesInfo = (likes: Map<number, string>, { userId }: Person) => ({
  likesCount: likes.size,
  userLikeTimestamp: likes.get(userId),
});

/** From the top of the tree downwards. */
export function ancestorsOf(company: Company, { parentId }: Category): Category[] {
  // Recursion puts the parent's own ancestors first: 'Espresso and milk' gives 'Coffee', 'At the
  // bar'. A missing or unknown parent ends it, so parents must not form a circle.
  const parent = parentId === undefined ? undefined : categoriesOf(company).get(parentId);
  return parent ? [...ancestorsOf(company, parent), parent] : [];
}

/**
 * An undefined id gives the categories at the top.
 */
export const childrenOf = (company: Company, id: number | undefined): Category[] =>
  [...categoriesOf(company).values()]
    .filter(({ parentId }) => parentId === id)
    .sort((a, b) => a.title.localeCompare(b.title));

export function toCategory(company: Company, category: Category): StreamCategoryDTO {
  return {
    ...category,
    parents: ancestorsOf(company, category).map(({ categoryId: id, title }) => ({ id, title })),
    hasChildCategories: childrenOf(company, category.categoryId).length > 0,
  };
}

export function toStream({ company, me }: Call, stream: Stream): StreamDTO {
  const { id, title, description, logo, coverImage, createdAt, subscriberIds } = stream;
  return {
    id,
    title,
    description,
    logo,
    coverImage,
    createdAt,
    categories: stream.categoryIds.flatMap(categoryId => categoriesOf(company).get(categoryId) ?? []),
    author: card(company.person(stream.authorId)),
    numberOfSubscribers: subscriberIds.size,
    subscribed: subscriberIds.has(me.userId),
    scheduledStreamPosts: plannedBy(me, stream).length,
  };
}

export function toPost({ company, me }: Call, post: StreamPost): StreamPostDTO {
  // Likes and comments are taken out of the rest, so that counts and the caller's own like go out
  // instead of the people behind them.
  const { streamId, authorId, likes, comments, ...shown } = post;
  const { title, subscriberIds } = streamsOf(company).get(streamId) ?? refuse(404);
  return {
    ...shown,
    ...likesInfo(likes, me),
    stream: { id: streamId, title, subscribed: subscriberIds.has(me.userId) },
    author: card(company.person(authorId)),
    commentsCount: comments.length,
  };
}
