/*
 * Lets people read, write, change, delete and like the comments on a stream post. Comments live in
 * the post's own list, oldest first, and each handler finds post and comment anew from the ids in
 * the call. A new comment is stored first and then told to the post's author. toComment() shapes
 * the answers that carry a comment.
 */
import type { StreamPostCommentDTO } from '../../../src/app/api/model/stream-post-comment-dto';
import { streamsOperations } from '../../../src/app/api/streams/streams.operations';
import { answer } from '../../core/area';
import { can, type Call } from '../../core/call';
import { timeAgo } from '../../core/company';
import { card } from '../../core/profiles';
import { refuse } from '../../core/refusal';
import { likers, textOf } from '../news/comments';
import { notify } from '../notifications';
import { likesInfo, needsFollowing, postIn, setLike } from './records';
import type { StreamComment, StreamPost } from './state';

export const comments = answer(streamsOperations, {
  /** Page 0 holds the newest comments. */
  getStreamPostCommentsUsingGET: call =>
    call.query.page([...postIn(call).comments].reverse(), 5).map(comment => toComment(call, comment)),
  createStreamPostCommentUsingPOST: call => {
    // Only followers may comment, and only on a post that is out: a scheduleTime means that it is
    // still planned.
    needsFollowing(call);
    const post = postIn(call);
    if (post.commentsDisabled || post.scheduleTime) {
      refuse(403);
    }
    const comment = {
      id: call.company.newId(),
      authorId: call.me.userId,
      message: textOf(call),
      timestamp: timeAgo(),
      likes: new Map<number, string>(),
    };
    // Added at the end, which the list for readers relies on: it reverses a copy to get the newest
    // first, since reverse() on the list itself would turn the stored order round.
    post.comments.push(comment);
    tellAuthor(call, post);
    return toComment(call, comment);
  },
  updateStreamPostCommentUsingPOST: call => {
    const comment = commentIn(call);
    // Only the author may change the text; the right to manage streams doesn't help here, though
    // it does for deleting. A refusal comes before the assignment, so the old text stays.
    comment.message = comment.authorId === call.me.userId ? textOf(call) : refuse(403);
    return toComment(call, comment);
  },
  deleteStreamPostCommentUsingDELETE: call => {
    const [post, comment] = [postIn(call), commentIn(call)];
    if (comment.authorId !== call.me.userId && !can(call.me, 'manage:streams')) {
      refuse(403);
    }
    post.comments = post.comments.filter(one => one !== comment);
  },
  likeStreamPostCommentUsingPOST: call => like(call, true),
  unlikeStreamPostCommentUsingPOST: call => like(call, false),
  getStreamPostCommentsLikesUsersUsingGET: call => likers(call, commentIn(call).likes),
});

/**
 * Searches only the post named in the call, so the id of a comment on another post gives 404.
 */
function commentIn(call: Call): StreamComment {
  return postIn(call).comments.find(({ id }) => id === call.id('streamPostCommentId')) ?? refuse(404);
}

/**
 * The post id is taken from the call, so this works only for routes that have streamPostId in
 * them.
 */
function toComment(
  call: Call,
  { id, authorId, message, timestamp, likes }: StreamComment,
): StreamPostCommentDTO {
  return {
    id,
    streamPostId: call.id('streamPostId'),
    message,
    author: card(call.company.person(authorId)),
    // Without a zone: it is UTC.
    createdOn: timestamp.replace('Z', ''),
    likesInfo: likesInfo(likes, call.me),
  };
}

function like(call: Call, isLiked: boolean) {
  needsFollowing(call);
  // The likes are the comment's own Map, so setLike changes the stored comment, and the info
  // returned afterwards already includes the change.
  const { id, likes } = commentIn(call);
  setLike(likes, call.me, isLiked);
  return { id, likesInfo: likesInfo(likes, call.me) };
}

function tellAuthor({ company, me }: Call, { id, streamId, authorId, title }: StreamPost): void {
  // Nobody is told about their own comment.
  if (authorId === me.userId) {
    return;
  }
  // Muting stops only the live message. The notification below is made in either case.
  if (!company.person(authorId).streamNotificationsMuted) {
    company.live.send(authorId, {
      messageType: 'STREAM_POST_COMMENT',
      streamId,
      streamPostTitle: title,
      streamPostCommentAuthor: card(me),
      showNotification: true,
    });
  }
  notify(company, [authorId], 'NEW_STREAM_POST_COMMENT', me, title, id, streamId);
}
