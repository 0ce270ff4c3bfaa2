/*
 * Manages streams and their followers, and joins the routes for streams, categories, posts and
 * comments into one area. Each route is wrapped so that the company's planned posts have their
 * clocks set before the first request is handled. The stream objects in the company's state are
 * shared with the other modules and changed in place. The two controls add old posts or make
 * planned ones due.
 */
import type { StreamDTO } from '../../../src/app/api/model/stream-dto';
import { streamsOperations } from '../../../src/app/api/streams/streams.operations';
import { answer, type Area } from '../../core/area';
import { can, type Call } from '../../core/call';
import { stateOf, timeAgo } from '../../core/company';
import { matches } from '../../core/query';
import { refuse } from '../../core/refusal';
import { audit } from '../audit/trail';
import { recount } from '../notifications';
import { sortedPage } from '../reports/sorting';
import { categories } from './categories';
import { comments } from './comments';
import { addPosts, makeDue, posts, publishWhenDue } from './posts';
import { allStreams, childrenOf, followedStreams, sentPicture, streamIn, toStream } from './records';
import { categoriesOf, streamsOf, type Stream } from './state';

/**
 * The most streams proposed to somebody who follows none.
 */
const POPULAR = 5;

/** Once for each company: the posts that it starts with as planned go out when their time comes. */
const setClocks = stateOf(company => {
  // publish() puts a new array in place of stream.planned, so this loop goes on over the old one
  // and misses no post, even if one goes out at once.
  streamsOf(company).forEach(stream => stream.planned.forEach(post => publishWhenDue(company, stream, post)));
  return true;
});

const own = answer(streamsOperations, {
  getStreamUsingGET: call => toStream(call, streamIn(call)),
  /** Popular streams are proposed only to somebody who follows none. */
  getSubscribedStreamsUsingGET: call => {
    const followed = followedStreams(call);
    // Asks for all followed streams, not for those on the requested page, so a page past the end
    // doesn't bring up proposals. The streams with the most followers come first.
    const popular = followed.length
      ? []
      : allStreams(call).sort((a, b) => b.subscriberIds.size - a.subscriberIds.size);
    return {
      subscribedStreams: call.query.page(followed).map(stream => toStream(call, stream)),
      popularStreams: popular.slice(0, POPULAR).map(stream => toStream(call, stream)),
    };
  },
  subscribeStreamUsingPOST: call => follow(call, 'add'),
  unsubscribeStreamUsingPOST: call => follow(call, 'delete'),

  getStreamsUsingGET: call => {
    const { query, me } = call;
    call.needs('manage:streams', 'create:streams');
    // Streams are converted before the text filters run, because they hold only ids of author and
    // categories, while the filters and the sorting need names and titles.
    const found = (
      query.text('filterStreams') === 'SUBSCRIBED_STREAMS' ? followedStreams(call) : allStreams(call)
    )
      .filter(({ authorId }) => !query.flag('onlyOwnStream') || authorId === me.userId)
      .map(stream => toStream(call, stream))
      .filter(
        ({ title, author, categories = [] }) =>
          matches(query.text('title'), title) &&
          matches(query.text('creator'), author.screenName) &&
          matches(query.text('category'), '', ...categories.map(category => category.title)),
      );
    return sortedPage(query, found, {
      TITLE: one => one.title,
      CREATOR: one => one.author.screenName,
      DATE: one => one.createdAt,
    });
  },
  createStreamUsingPOST: call => {
    const { company, me } = call;
    call.needs('create:streams');
    // The author follows the new stream from the start, which they need in order to post in it.
    // sent() runs before the stream is stored, so a refused body leaves nothing behind.
    const stream: Stream = {
      id: company.newId(),
      authorId: me.userId,
      createdAt: timeAgo(),
      subscriberIds: new Set([me.userId]),
      posts: [],
      planned: [],
      ...sent(call),
    };
    streamsOf(company).set(stream.id, stream);
    audit(call, 'CREATED', 'STREAMS', stream.title, { streamId: stream.id });
  },
  updateStreamUsingPOST: call => {
    // managed() runs first, so a missing right is reported before a bad body. The same object is
    // kept and filled anew, because followers and posts hang on it and waiting clocks refer to it.
    const { id, title } = Object.assign(managed(call), sent(call));
    audit(call, 'UPDATED', 'STREAMS', title, { streamId: id });
  },
  deleteStreamUsingDELETE: call => {
    const { id, title, subscriberIds } = managed(call);
    // Posts and comments go with the stream. Clocks still waiting for its planned posts find the
    // stream gone and do nothing. The recount comes after the removal so that it sees the new
    // state.
    streamsOf(call.company).delete(id);
    recount(call.company, subscriberIds);
    audit(call, 'DELETED', 'STREAMS', title, { streamId: id });
  },
});

export const streams: Area = {
  routes: [...own, ...categories, ...posts, ...comments].map(route => ({
    ...route,
    // setClocks has to give something truthy, which is why it returns true: otherwise the handler
    // after && would never run.
    handle: call => setClocks(call.company) && route.handle(call),
  })),
  control: { streamPosts: addPosts, streamPostsDue: makeDue },
};

function follow(call: Call, change: 'add' | 'delete'): StreamDTO {
  const stream = streamIn(call);
  // Followers are a Set, so following twice or leaving a stream one doesn't follow changes
  // nothing.
  stream.subscriberIds[change](call.me.userId);
  return toStream(call, stream);
}

/** Managers keep every stream, those who create streams their own. */
function managed(call: Call): Stream {
  // Having created a stream isn't enough: an author who has lost the right to create streams can't
  // change it any more, unless they manage all streams.
  const stream = streamIn(call);
  const isOwn = stream.authorId === call.me.userId && can(call.me, 'create:streams');
  return isOwn || can(call.me, 'manage:streams') ? stream : refuse(403);
}

function sent({ company, body }: Call) {
  const { title = '', description = '', logo, coverImage, categories: chosen = [] } = body<StreamDTO>();
  const categoryIds = chosen.map(({ categoryId }) => categoryId);
  // A stream may be placed only in a category that exists and has no sub-categories. This is the
  // other half of the rule that save() keeps for categories.
  const isLeaf = (id: number) => categoriesOf(company).has(id) && !childrenOf(company, id).length;
  // No category at all is accepted, since every() is true for an empty list. The title must have
  // more than spaces in it but is stored as sent.
  if (!title.trim() || !description || !categoryIds.every(isLeaf)) {
    refuse(400);
  }
  return {
    title,
    description,
    categoryIds,
    logo: sentPicture(company, logo),
    coverImage: sentPicture(company, coverImage),
  };
}
