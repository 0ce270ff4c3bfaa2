/*
 * Narrows and orders lists of posts by the keys of a request. `filtered` keeps the given order and
 * drops what fails a key; `sorted` returns a new array ordered by one column. Neither changes the
 * list it receives, so both can work on a company's own posts.
 */
import type { MediaDTO } from '../../../src/app/api/model/media-dto';
import type { Call } from '../../core/call';
import { matches } from '../../core/query';
import type { Post } from './posts';

const OFFICE = 'application/vnd.';
const KINDS: Record<string, (mime: string) => boolean> = {
  ALL: () => true,
  IMAGE: mime => mime.startsWith('image/'),
  VIDEO: mime => mime.startsWith('video/'),
  PDF: mime => mime === 'application/pdf',
  // Covers the old type and the newer ones, such as
  // `application/vnd.openxmlformats-officedocument.wordprocessingml.document`, which contains
  // 'word'.
  WORD: mime => mime === 'application/msword' || (mime.startsWith(OFFICE) && mime.includes('word')),
  EXCEL: mime => mime.startsWith(OFFICE) && /excel|sheet/.test(mime),
  POWERPOINT: mime => mime.startsWith(OFFICE) && /powerpoint|presentation/.test(mime),
};

/** The posts that a request's filter keys let through, in their order. */
export function filtered({ company, me, query }: Call, posts: Post[]): Post[] {
  const teamIds = query.joined('teamIds').map(Number);
  const kinds = query.joined('attachmentTypes');
  const [since, before, tag, following] = ['since', 'before', 'tag', 'followingStatus'].map(key =>
    query.text(key),
  );
  const [authorName, pinned, status] = ['authorName', 'pinnedStatus', 'newsStatus'].map(key =>
    query.text(key),
  );
  const authorId = query.number('authorId');
  // An unknown kind matches nothing, and a file without a type matches only ALL.
  const isOfKind = ({ mime = '' }: MediaDTO) => kinds.some(kind => KINDS[kind]?.(mime));

  // A key that is absent lets each post pass, and a post must pass them all. `since` includes its
  // own moment and `before` doesn't, so adjoining periods share no post. Asking for teams drops
  // posts without teams, while `enterpriseId` keeps only those; its value isn't compared. Even the
  // kind ALL requires an attachment.
  return posts.filter(
    post =>
      (!teamIds.length || post.teamIds.some(id => teamIds.includes(id))) &&
      (query.number('enterpriseId') === undefined || !post.teamIds.length) &&
      (!kinds.length || post.attachedMedia.some(isOfKind)) &&
      (!since || post.timestamp >= since) &&
      (!before || post.timestamp < before) &&
      (!tag || post.tags.some(own => own.toLowerCase() === tag.toLowerCase())) &&
      (authorId === undefined || post.authorId === authorId) &&
      (!authorName || matches(authorName, company.person(post.authorId).screenName)) &&
      (!pinned || pinned === 'ALL' || post.pinned === (pinned === 'PINNED')) &&
      (!status || status === 'ALL' || !!post.scheduleTimestamp === (status === 'SCHEDULED')) &&
      (!following ||
        following === 'OFF' ||
        post.followers.has(me.userId) === (following === 'FOLLOWING_ONLY')),
  );
}

/** The lists of the management pages can be sorted by their columns. */
export function sorted({ company, query }: Call, posts: Post[]): Post[] {
  // Nobody, as in a post that wasn't deleted, sorts as an empty text.
  const nameOf = (userId?: number) => (userId === undefined ? '' : company.person(userId).screenName);
  const columns: Record<string, (post: Post) => string> = {
    author: post => nameOf(post.authorId),
    authorName: post => nameOf(post.authorId),
    title: post => post.title,
    scheduleTimestamp: post => post.scheduleTimestamp ?? '',
    timestamp: post => post.timestamp,
    deletedon: post => post.deletedOn ?? '',
    deletedfinal: post => post.deletedOn ?? '',
    deletedby: post => nameOf(post.deletedById),
  };
  // An unknown or missing field sorts by time, and any order but ASC descends, so a request
  // without either gets the newest first.
  const column = columns[query.text('sortField')] ?? (post => post.timestamp);
  const direction = query.text('order') === 'ASC' ? 1 : -1;
  // `sort` works in place, hence the copy. ISO times compare correctly as text.
  return [...posts].sort((a, b) => direction * column(a).localeCompare(column(b)));
}
