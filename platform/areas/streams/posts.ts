/*
 * Handles the life of stream posts: written, planned, published, changed, liked and deleted. A
 * stream keeps two lists, and a post moves from "planned" to "posts" when publish() runs. Even a
 * post without a time starts in "planned" and goes through publishWhenDue(), so there is one way
 * out for all, and followers are told there. Clocks are never cancelled; when one runs, it checks
 * whether its post still waits for that very time.
 */
import type { StreamPostDTO } from '../../../src/app/api/model/stream-post-dto';
import { streamsOperations } from '../../../src/app/api/streams/streams.operations';
import { answer } from '../../core/area';
import { can, type Call } from '../../core/call';
import { timeAgo, type Company } from '../../core/company';
import { card } from '../../core/profiles';
import { refuse } from '../../core/refusal';
import { audit } from '../audit/trail';
import { record } from '../media';
import { likers } from '../news/comments';
import { notify, recount } from '../notifications';
import { markUnread } from '../unread';
import {
  allStreams,
  followedStreams,
  latestFirst,
  likesInfo,
  needsFollowing,
  plannedBy,
  postIn,
  sentPicture,
  setLike,
  streamIn,
  toPost,
} from './records';
import { newPost, streamsOf, type Stream, type StreamPost } from './state';

/**
 * A title of 90 characters passes and one of 91 is refused.
 */
const LONGEST_TITLE = 90;

export const posts = answer(streamsOperations, {
  getSubscribedStreamPostsUsingGET: call => page(call, followedStreams(call)),
  getStreamPostsUsingGET: call => page(call, [streamIn(call)]),
  getScheduledStreamPostsUsingGET: call => {
    const direction = call.query.text('order') === 'DESC' ? -1 : 1;
    // Times are compared as moments, not as text, since they may be written in different zones:
    // 10:00+02:00 comes before 09:00Z.
    const planned = allStreams(call)
      .flatMap(stream => plannedBy(call.me, stream))
      .sort((a, b) => direction * (Date.parse(a.scheduleTime!) - Date.parse(b.scheduleTime!)));
    return call.query.page(planned, planned.length).map(post => toPost(call, post));
  },
  getStreamPostUsingGET: call => toPost(call, postIn(call)),

  createStreamPostUsingPOST: call => {
    needsFollowing(call);
    const stream = streamIn(call);
    const { commentsDisabled } = call.body<StreamPostDTO>();
    const post = newPost({
      id: call.company.newId(),
      streamId: stream.id,
      authorId: call.me.userId,
      commentsDisabled: !!commentsDisabled,
      ...sent(call),
    });
    // The post has to be in "planned" before the clock is set, because a clock publishes only what
    // it finds there.
    stream.planned.push(post);
    publishWhenDue(call.company, stream, post);
  },
  updateStreamPostUsingPOST: call => {
    const [stream, post] = [streamIn(call), postIn(call)];
    // Only the author may change a post; managers may only delete it.
    if (post.authorId !== call.me.userId) {
      refuse(403);
    }
    // Read before the new values go in. For a published post, any time sent along is wiped, so it
    // can't become planned again.
    const isPlanned = stream.planned.includes(post);
    Object.assign(post, sent(call), !isPlanned && { scheduleTime: undefined });
    if (isPlanned) {
      // Sets another clock beside the old one. With a new time the old clock finds a mismatch;
      // with the same time, whichever runs first publishes and the other finds nothing to do. If
      // the time was taken away, the post goes out now.
      publishWhenDue(call.company, stream, post);
    }
  },
  deleteStreamPostUsingDELETE: call => {
    const [stream, post] = [streamIn(call), postIn(call)];
    if (post.authorId !== call.me.userId && !can(call.me, 'manage:streams')) {
      refuse(403);
    }
    // The post is in one of the two lists, and filtering both saves asking which. A waiting clock
    // then no longer finds it in "planned".
    stream.posts = stream.posts.filter(one => one !== post);
    stream.planned = stream.planned.filter(one => one !== post);
    recount(call.company, stream.subscriberIds);
    audit(call, 'DELETED', 'STREAM_POSTS', post.title, { streamId: stream.id });
  },

  likeStreamPostUsingPOST: call => like(call, true),
  unlikeStreamPostUsingPOST: call => like(call, false),
  getStreamPostLikesUsersUsingGET: call => likers(call, postIn(call).likes),
});

/** Puts so many posts below all others of a stream, for a long feed. */
export function addPosts(company: Company, { streamId, count }: { streamId: number; count: number }): void {
  const stream = streamsOf(company).get(streamId) ?? refuse(404);
  const authors = [...stream.subscriberIds];
  // Followers take turns as authors: with three of them, places 0 to 3 go to the first, second,
  // third and first again. The growing offset makes each post older than the one before. The posts
  // go straight into the list, so nobody is notified.
  for (let place = 0; place < count; place++) {
    stream.posts.push(
      newPost({
        id: company.newId(),
        streamId,
        authorId: authors[place % authors.length]!,
        title: `Older post ${place + 1}`,
        message: '<p>Something that somebody wanted the others to know.</p>',
        timestamp: timeAgo(10_000 + place),
      }),
    );
  }
}

/** Brings the time of every planned post forward to now, for a test that can't wait for it. */
export function makeDue(company: Company): void {
  for (const stream of streamsOf(company).values()) {
    for (const post of stream.planned) {
      // Clocks set earlier compare with their own time, find this new one and do nothing. The loop
      // runs over the array it began with, so publishing in the middle of it skips no post.
      post.scheduleTime = timeAgo();
      publishWhenDue(company, stream, post);
    }
  }
}

/** Sets the clock for a planned post; one without a time goes out now. */
export function publishWhenDue(company: Company, stream: Stream, post: StreamPost): void {
  const due = post.scheduleTime;
  if (!due) {
    publish(company, stream, post);
    return;
  }
  // A post planned for 10:00 and then moved to 12:00 has two clocks. At 10:00 the post's time is
  // 12:00, so nothing happens; at 12:00 both agree, and it goes out.
  company.at(due, () => {
    // Unless it was published, planned anew or deleted since.
    if (post.scheduleTime === due && stream.planned.includes(post) && streamsOf(company).has(stream.id)) {
      publish(company, stream, post);
    }
  });
}

function publish(company: Company, stream: Stream, post: StreamPost): void {
  // Clearing the time marks the post as published, which opens it for comments and makes other
  // clocks for it idle. Its timestamp becomes the moment of publication, not that of writing.
  Object.assign(post, { scheduleTime: undefined, timestamp: timeAgo() });
  stream.planned = stream.planned.filter(one => one !== post);
  stream.posts.push(post);

  const author = company.person(post.authorId);
  // The author isn't told about their own post. Muted followers miss just the live message: they
  // stay among the readers, who get the unread mark and the notification.
  const readers = [...stream.subscriberIds].filter(
    userId => userId !== author.userId && company.reaches(userId, []),
  );
  company.live.send(
    readers.filter(userId => !company.person(userId).streamNotificationsMuted),
    {
      messageType: 'STREAM_POST',
      streamId: stream.id,
      streamPostTitle: post.title,
      streamPostAuthor: card(author),
      showNotification: true,
    },
  );
  markUnread(company, readers, 'STREAMS');
  notify(company, readers, 'NEW_STREAM_POST', author, post.title, post.id, stream.id);
}

/**
 * Joins the posts of all given streams and orders them before cutting out the page, so a page can
 * mix streams. Planned posts don't show up, as they are in another list.
 */
function page(call: Call, streams: Stream[]): StreamPostDTO[] {
  return call.query
    .page(latestFirst(streams.flatMap(stream => stream.posts)))
    .map(post => toPost(call, post));
}

function sent({ company, body }: Call) {
  const { title = '', message = '', logo, mediaAttachments = [], scheduleTime } = body<StreamPostDTO>();
  // A time is optional but must be readable as a date. One in the past is accepted, and so is an
  // empty message.
  if (
    !title.trim() ||
    title.length > LONGEST_TITLE ||
    (scheduleTime && Number.isNaN(Date.parse(scheduleTime)))
  ) {
    refuse(400);
  }
  return {
    title,
    message,
    scheduleTime,
    logo: sentPicture(company, logo),
    mediaAttachments: mediaAttachments.map(({ mediaUUID }) => record(company, mediaUUID)),
  };
}

function like(call: Call, isLiked: boolean) {
  // Taking a like back needs following too, just as giving one does.
  needsFollowing(call);
  const { likes } = postIn(call);
  setLike(likes, call.me, isLiked);
  return likesInfo(likes, call.me);
}
