/*
 * Handles the comments below a news post, and the likes on them. Each request first goes through
 * `open` or `openComment`, which answer 404 unless the caller may see the post; only then are the
 * rights to write, edit or delete checked, with 403. Comments live in the post's own array, oldest
 * first, so the handlers change it in place. Replies are built by `toComment` for the person who
 * asks. A new comment is also announced, live and as a notification, to those who follow the post.
 */
import type { NewsCommentDTO } from '../../../src/app/api/model/news-comment-dto';
import { newsOperations } from '../../../src/app/api/news/news.operations';
import { answer } from '../../core/area';
import type { Call } from '../../core/call';
import { timeAgo, type Company, type Person } from '../../core/company';
import { card, summary } from '../../core/profiles';
import { refuse } from '../../core/refusal';
import { notify } from '../notifications';
import { isVisibleTo, mayManage, postOf, type Comment, type Post } from './posts';

export const comments = answer(newsOperations, {
  /** Page 0 holds the newest comments. */
  listCommentsUsingGET: call => {
    const { post } = open(call);
    // Copied first, because `reverse` would otherwise turn the post's own array around at each
    // request.
    const newestFirst = [...post.comments].reverse();
    return call.query.page(newestFirst, 5).map(comment => toComment(call.company, post, comment, call.me));
  },
  createCommentUsingPOST: call => {
    const { company, me } = call;
    const { post } = open(call);
    if (post.deletedOn) {
      refuse(404);
    }
    const { newscomments, allowGuestUserNewsInteraction } = company.enterprise;
    // Guests need the company's permission and a post that is addressed to teams; on a post
    // without teams they can't comment.
    const isGuestAllowed = allowGuestUserNewsInteraction && post.teamIds.length > 0;
    if (post.commentsDisabled || !newscomments || (me.role === 'ROLE_GUEST_USER' && !isGuestAllowed)) {
      refuse(403);
    }
    // `textOf` refuses an empty message here, before anything is pushed or announced.
    const comment: Comment = {
      messageId: company.newId(),
      authorId: me.userId,
      message: textOf(call),
      timestamp: timeAgo(),
      likes: new Map(),
    };
    post.comments.push(comment);
    announce(company, post, me);
    return toComment(company, post, comment, me);
  },
  updateCommentUsingPOST: call => {
    const { post, comment } = openComment(call);
    // Stricter than deleting: whoever manages the post may remove a comment, but only its author
    // may reword it. The timestamp stays that of the first writing.
    if (comment.authorId !== call.me.userId) {
      refuse(403);
    }
    comment.message = textOf(call);
    return toComment(call.company, post, comment, call.me);
  },
  deleteCommentUsingPOST: call => {
    const { post, comment } = openComment(call);
    if (comment.authorId !== call.me.userId && !mayManage(call.me, post)) {
      refuse(403);
    }
    // `openComment` returned the very object from this array, so `indexOf` finds it. The reply
    // still describes the removed comment.
    post.comments.splice(post.comments.indexOf(comment), 1);
    return toComment(call.company, post, comment, call.me);
  },
  addNewsCommentLikeUsingPOST: call => {
    const { post, comment } = openComment(call);
    // Keyed by person, so a second like doesn't count twice; it only renews the time.
    comment.likes.set(call.me.userId, timeAgo());
    return toComment(call.company, post, comment, call.me);
  },
  removeNewsCommentLikeUsingPOST: call => {
    const { post, comment } = openComment(call);
    comment.likes.delete(call.me.userId);
    return toComment(call.company, post, comment, call.me);
  },
  getNewsCommentLikesUsingGET: call => likers(call, openComment(call).comment.likes),
});

/** One page of the people who like something, the latest first. */
export function likers({ company, query }: Call, likes: Map<number, string>) {
  // A Map keeps the order in which its keys were first added, so the reversed keys start with the
  // latest.
  const people = [...likes.keys()].reverse();
  return query.page(people).map(userId => ({ user: card(company.person(userId)) }));
}

/**
 * A post that the caller may not see answers 404 rather than 403, which would confirm that it
 * exists.
 */
function open({ company, me, id }: Call): { post: Post } {
  const post = postOf(company, id('messageId'));
  return isVisibleTo(company, post, me) ? { post } : refuse(404);
}

/**
 * Searches only within the given post, so the id of a comment elsewhere is refused too.
 */
function openComment(call: Call): { post: Post; comment: Comment } {
  const { post } = open(call);
  const comment = post.comments.find(({ messageId }) => messageId === call.id('commentId'));
  return comment ? { post, comment } : refuse(404);
}

/**
 * Trimming comes first, so a message of nothing but spaces becomes empty and is refused with 400.
 */
export function textOf({ body }: Call): string {
  return body<NewsCommentDTO>().message?.trim() || refuse(400);
}

/**
 * The viewer matters for the last field alone: it holds the time of their own like, and is
 * undefined without one.
 */
function toComment(company: Company, post: Post, comment: Comment, viewer: Person): NewsCommentDTO {
  const { messageId, authorId, message, timestamp, likes } = comment;
  return {
    messageId,
    parentId: post.messageId,
    message,
    // The times of comments travel without a zone: they are UTC.
    timestamp: timestamp.replace('Z', ''),
    user: card(company.person(authorId)),
    likesCount: likes.size,
    userLikeTimestamp: likes.get(viewer.userId),
  };
}

/** The post's author and whoever follows its comments learn of a new one. */
function announce(company: Company, post: Post, author: Person): void {
  // Leaves out the commenter, and followers whom the post's teams don't reach.
  const followers = [...post.followers].filter(
    userId => userId !== author.userId && company.reaches(userId, post.teamIds),
  );
  company.live.send(followers, {
    messageType: 'SYSTEM_NEWS_COMMENT',
    messageId: post.messageId,
    newsTitle: post.title,
    newsAuthor: summary(company.person(post.authorId)),
    user: card(author),
  });
  // Splits the followers in two, as the post's author gets a notification of another type than the
  // rest. The author is told only while among the followers.
  const [authors, others] = [true, false].map(isAuthor =>
    followers.filter(userId => (userId === post.authorId) === isAuthor),
  ) as [number[], number[]];
  notify(company, authors, 'NEW_NEWS_POST_COMMENT', author, post.title, post.messageId, post.messageId);
  notify(company, others, 'NEW_NEWS_POST_COMMENT_FOLLOW', author, post.title, post.messageId, post.messageId);
}
