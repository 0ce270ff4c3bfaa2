/*
 * Answers the requests about news: reading the feed, managing and planning posts, pinning, likes,
 * follows and read marks. A handler that acts on a single post finds it through a lookup that also
 * checks rights: visible, then own, then pinnable, each stricter than the one before, while the
 * archive has its own lookup in deleted. The handlers change the Post object itself, which postsOf
 * shares between all requests, so a change counts from the next line on. Changes to a post's
 * content or state are written to the audit trail, and live messages then tell the people
 * concerned. New and planned posts reach their readers through publishWhenDue and publish.
 */
import type { MessageDTO } from '../../../src/app/api/model/message-dto';
import type { NewsMessageDTO } from '../../../src/app/api/model/news-message-dto';
import { newsOperations } from '../../../src/app/api/news/news.operations';
import { answer, type Area } from '../../core/area';
import { can, type Call } from '../../core/call';
import { timeAgo, type Company, type Person } from '../../core/company';
import { card } from '../../core/profiles';
import { refuse } from '../../core/refusal';
import { pendingAlerts } from '../alerts';
import { audit, type Deed } from '../audit/trail';
import { record } from '../media';
import { notify, recount } from '../notifications';
import { addOnSurveys } from '../survey-add-on';
import { pendingSurveys } from '../surveys';
import { markUnread } from '../unread';
import { comments, likers } from './comments';
import { filtered, sorted } from './filter';
import {
  addPosts,
  feedOf,
  isVisibleTo,
  mayManage,
  newPost,
  postOf,
  postsOf,
  recipientsOf,
  toNews,
  type Post,
} from './posts';

/**
 * Counted on the title as sent, spaces included: 90 characters pass, 91 are refused with 400.
 */
const LONGEST_TITLE = 90;

export const news: Area = {
  control: {
    /** Puts so many more posts below or above those of the feed. */
    posts: (company, { count, areNew }: { count: number; areNew?: boolean }) =>
      addPosts(company, count, areNew),
  },
  routes: [
    ...comments,
    ...answer(newsOperations, {
      // The scheduled count asks managed, which filters and does not refuse, so somebody without
      // the right to post gets 0 here and still receives the feed.
      listNewsForUserWithWebclientDataUsingGET: call => ({
        news: page(call, feedOf(call.company, call.me)),
        emergencyAlerts: pendingAlerts(call.company, call.me),
        pendingSurveys: pendingSurveys(call.company, call.me),
        ravlexSurveys: addOnSurveys(call.company),
        scheduledNewsCount: managed(call).filter(post => post.scheduleTimestamp).length,
      }),
      listNewsForUserUsingGET: call => page(call, feedOf(call.company, call.me)),
      pushUserNewsUsingPOST: call => page(call, feedOf(call.company, call.me)),
      // Counts after the filter but before paging, so the number covers the whole result and not
      // one page of it.
      countNewsForUserUsingGET: call => filtered(call, feedOf(call.company, call.me)).length,
      listManagedNewsUsingGET: call => {
        // Without this check a person who manages nothing would get an empty list instead of a
        // refusal.
        call.needs('manage:news', 'post:news_teams', 'post:news');
        return page(call, managed(call), true);
      },
      countManagedNewsUsingGET: call => filtered(call, managed(call)).length,
      listDeletedManagedNewsUsingGET: call => page(call, deleted(call), true),
      getDetailsUsingGET: call => toNews(call.company, visible(call), call.me),
      getTranslatedNewsUsingGET: call => {
        const post = visible(call);
        // Translations are keyed by two letters, so 'pt-BR' looks up 'pt'. Without a preference it
        // is 'en', and a language that the post lacks falls back to the original title and text.
        const language = (call.me.properties.preferredLanguage ?? 'en').slice(0, 2);
        const [title, message] = post.translations[language] ?? [post.title, post.message];
        return { ...toNews(call.company, post, call.me), title, message };
      },
      getNewsLikesUsingGET: call => likers(call, visible(call).likes),
      getReadsUsingGET1: call => {
        const post = own(call);
        // Any value but 'PENDING', a missing one included, asks for those who have read the post.
        // With recipients 1, 2 and 3, author 1 and reader 2, 'PENDING' gives 3 and everything else
        // gives 2. The author is left out, as in the counts of toNews.
        const wanted = call.query.text('readStatus') !== 'PENDING';
        const people = [...recipientsOf(call.company, post)].filter(
          userId => userId !== post.authorId && post.readers.has(userId) === wanted,
        );
        return call.query.page(people).map(userId => ({ user: card(call.company.person(userId)) }));
      },
      proposeTagsUsingGET: ({ company, me, query }) => {
        // An empty prefix keeps every tag of the feed. Case is ignored for the match only: 'Shops'
        // and 'shops' stay two tags, and the plain sort puts capitals before small letters.
        const prefix = query.text('prefix').trim().toLowerCase();
        const tags = new Set(feedOf(company, me).flatMap(post => post.tags));
        return [...tags].filter(tag => tag.toLowerCase().startsWith(prefix)).sort();
      },

      createNewsUsingPOST: call => {
        const { company, me } = call;
        // sent checks rights and content while the fields are gathered, so a refused request
        // stores nothing, though its id is used up.
        const post = newPost({ messageId: company.newId(), authorId: me.userId, ...sent(call) });
        postsOf(company).set(post.messageId, post);
        publishWhenDue(company, audited(call, 'CREATED', post));
        // Built after publishing, so that the answer already carries the new timestamp and no
        // schedule for a post that went out at once.
        return toNews(company, post, me);
      },
      updateNewsUsingPOST: call => {
        const { company, me } = call;
        const post = own(call);
        // Has to be read before the assignment below, which overwrites the planned time.
        const wasPlanned = !!post.scheduleTimestamp;
        // sent returns only what an author writes, so likes, readers, followers and comments
        // survive an update. A field left out of the request is reset to its default, not kept.
        Object.assign(post, { scheduleTimestamp: undefined }, sent(call));
        audited(call, 'UPDATED', post);
        // A post that nobody has received yet is planned again, or published now if the new
        // version has no time. One that is already out only gets an update message, without new
        // unread marks.
        if (wasPlanned) {
          publishWhenDue(company, post);
        } else {
          tellAll(company, post, 'NEWS_UPDATED', me);
        }
        return toNews(company, post, me);
      },
      // Publishing early clears the planned time, by which the timer from publishWhenDue later
      // sees that it has nothing left to do.
      publishScheduledNewsUsingPOST: call => publish(call.company, audited(call, 'PUBLISHED', own(call))),
      deleteNewsUsingPOST: call => {
        const { company, me } = call;
        const post = own(call);
        // The post stays in the map and is only marked, which is what lets it be restored. It
        // loses its pin for good but keeps its planned time.
        Object.assign(post, { deletedOn: timeAgo(), deletedById: me.userId, pinned: false });
        audited(call, 'DELETED', post);
        // Readers have never seen a planned post, so its removal is not announced and leaves their
        // counters as they are.
        if (!post.scheduleTimestamp) {
          tellAll(company, post, 'NEWS_DELETED', me);
          recount(company, watchersOf(company, post));
        }
        return toNews(company, post, me);
      },
      undeleteManagedNewsUsingPOST: call => {
        // Searches the archive alone, so the id of a post that is not deleted gives 404 as well.
        const post = deleted(call).find(({ messageId }) => messageId === call.id('messageId')) ?? refuse(404);
        Object.assign(post, { deletedOn: undefined, deletedById: undefined });
        audited(call, 'RESTORED', post);
        // The earlier timer may have run while the post was deleted and skipped it, so a new one
        // is needed. Should both still be waiting, the first clears the planned time and the
        // second then does nothing.
        if (post.scheduleTimestamp) {
          publishWhenDue(call.company, post);
        } else {
          tellAll(call.company, post, 'NEWS_UPDATED', call.me);
        }
      },

      pinNewsUsingPOST: call => {
        const post = audited(call, 'PINNED', pinnable(call));
        post.pinned = true;
        // Without an end the post stays pinned until somebody unpins it; otherwise isPinned
        // compares this date at each reading.
        post.pinnedDate = call.body<{ pinningEnd: string }>().pinningEnd;
        return toNews(call.company, post, call.me);
      },
      unpinNewsUsingPOST: call => {
        const post = audited(call, 'UNPINNED', pinnable(call));
        post.pinned = false;
        post.pinnedDate = undefined;
        return toNews(call.company, post, call.me);
      },

      addNewsLikeUsingPOST: call => like(call, true),
      removeNewsLikeUsingPOST: call => like(call, false),
      followCommentsUsingPOST: call => follow(call, true),
      unfollowCommentsUsingPOST: call => follow(call, false),
      markAsReadUsingPOST: call => {
        const { company, me } = call;
        const post = visible(call);
        // A set, so marking twice changes nothing. It must come before toNews, or the counts sent
        // below would miss this reader.
        post.readers.add(me.userId);
        const { readCount, unreadCount } = toNews(company, post, me);
        company.live.send(watchersOf(company, post), {
          messageType: 'SYSTEM_NEWS_READ_CHANGED',
          messageId: post.messageId,
          user: card(me),
          readCount,
          unreadCount,
        });
      },
    }),
  ],
};

/**
 * Filters first, then pages, and converts only the posts that paging hands back. Managed lists are
 * put in order by sorted, while the feed arrives in the order of feedOf and keeps it.
 */
const page = (call: Call, posts: Post[], isManaged = false) => {
  const found = filtered(call, posts);
  return call.query
    .page(isManaged ? sorted(call, found) : found)
    .map(post => toNews(call.company, post, call.me));
};

/** The published and planned posts that this person may change. */
function managed({ company, me }: Call): Post[] {
  return [...postsOf(company).values()].filter(post => !post.deletedOn && mayManage(me, post));
}

/** The archive belongs to whoever manages the company. */
function deleted({ company, needs }: Call): Post[] {
  needs('manage:enterprise');
  return [...postsOf(company).values()].filter(post => post.deletedOn);
}

/**
 * Hands the post back so that a call can be wrapped around a lookup. The trail gets the title of
 * this moment: after an update that is the new one.
 */
function audited(call: Call, action: Deed['action'], post: Post): Post {
  audit(call, action, 'NEWS', post.title, { messageId: post.messageId });
  return post;
}

/**
 * A post that is hidden from this person gives the same 404 as one that does not exist, so the
 * answer does not tell them apart.
 */
function visible({ company, me, id }: Call): Post {
  const post = postOf(company, id('messageId'));
  return isVisibleTo(company, post, me) ? post : refuse(404);
}

/**
 * For changes. Managers can still see deleted posts through visible, so these are turned away here
 * with 404 and have to be restored first. A post that the person sees but may not change gives
 * 403.
 */
function own(call: Call): Post {
  const post = visible(call);
  if (post.deletedOn) {
    refuse(404);
  }
  return mayManage(call.me, post) ? post : refuse(403);
}

/**
 * A post without teams goes to the whole company, so being its author is not enough to pin it. For
 * a team post the check in own suffices.
 */
function pinnable(call: Call): Post {
  const post = own(call);
  if (!post.teamIds.length) {
    call.needs('manage:news');
  }
  return post;
}

/** The fields of a post as its author sends it, once they may share it with these people. */
function sent(call: Call): Partial<Post> & Pick<Post, 'title'> {
  const { company, me } = call;
  const body = call.body<NewsMessageDTO>();
  const { title = '', message = '', tags = [], teamIds = [], enterpriseIds = [], scheduleTimestamp } = body;
  call.needs('manage:news', 'post:news_teams', 'post:news');
  // Each team is asked about singly, so one foreign team among three makes this false. The length
  // check matters because every is true for an empty list, which would let a post to the whole
  // company pass as one for the author's teams.
  const isOwnTeams = teamIds.length > 0 && teamIds.every(id => company.reaches(me.userId, [id]));
  if (!can(me, 'manage:news', 'post:news_teams') && !isOwnTeams) {
    refuse(403);
  }
  // enterpriseIds only proves that a target was chosen and is not stored. With no teams and one
  // enterprise the post keeps an empty teamIds, which stands for the whole company; if both are
  // sent, the teams decide.
  if (!title.trim() || title.length > LONGEST_TITLE || (!teamIds.length && !enterpriseIds.length)) {
    refuse(400);
  }
  return {
    title,
    message,
    tags,
    teamIds,
    scheduleTimestamp,
    icon: body.iconDTO && record(company, body.iconDTO.mediaUUID),
    attachedMedia: (body.attachedMediaDTO ?? []).map(({ mediaUUID }) => record(company, mediaUUID)),
    commentsDisabled: !!body.commentsDisabled,
    markAsReadEnabled: !!body.markAsReadEnabled,
  };
}

/**
 * Also takes posts that were planned before. An earlier timer is not cancelled but made void by
 * the comparison inside it.
 */
function publishWhenDue(company: Company, post: Post): void {
  // Kept as it is now, for the timer to compare with later. If a post moves from 10:00 to 12:00,
  // the first timer finds 12:00 where it expects 10:00 and stops, and the second one publishes.
  const due = post.scheduleTimestamp;
  if (!due) {
    publish(company, post);
    return;
  }
  company.live.send(post.authorId, { messageType: 'SYSTEM_SCHEDULED_NEWS_COUNT_CHANGED' });
  company.at(due, () => {
    // Unless it was published, planned anew or deleted since.
    if (post.scheduleTimestamp === due && !post.deletedOn) {
      publish(company, post);
    }
  });
}

function publish(company: Company, post: Post): void {
  const author = company.person(post.authorId);
  // As long as this is set, feedOf and isVisibleTo hide the post from ordinary readers, so it is
  // cleared before anybody is told.
  post.scheduleTimestamp = undefined;
  // The moment of publishing replaces that of writing, so a post planned days ago appears as new
  // in the feed.
  post.timestamp = timeAgo();
  tellAll(company, post, 'NEWS_ATTACHMENTS', author);
  // The author gets the live message above like everybody else, but neither an unread mark nor a
  // notification for their own post.
  const readers = [...recipientsOf(company, post)].filter(userId => userId !== author.userId);
  markUnread(company, readers, 'NEWS');
  notify(company, readers, 'NEW_NEWS_POST', author, post.title, post.messageId);
}

/** Everybody on whose screen the post may be. */
function watchersOf(company: Company, post: Post): Set<number> {
  return recipientsOf(company, post).add(post.authorId);
}

/**
 * The cause is whoever acted, which may be a manager instead of the author. The last spread adds
 * deletedBy for deletions; for other types it spreads false, which adds nothing.
 */
function tellAll(company: Company, post: Post, messageType: MessageDTO['messageType'], cause: Person): void {
  const { userId, screenName: name } = cause;
  company.live.send(watchersOf(company, post), {
    messageType,
    messageId: post.messageId,
    title: post.title,
    user: card(cause),
    showNotification: true,
    showTitleInNotifications: true,
    ...(messageType === 'NEWS_DELETED' && { deletedBy: { userId, id: userId, name } }),
  });
}

function like(call: Call, isLiked: boolean): void {
  const { company, me } = call;
  const post = visible(call);
  if (isLiked) {
    // A second like keeps the date of the first.
    post.likes.set(me.userId, post.likes.get(me.userId) ?? timeAgo());
  } else {
    post.likes.delete(me.userId);
  }
  // Sent one by one because userLikeTimestamp differs: each person gets their own date, or
  // undefined if they do not like the post, next to the shared count.
  for (const userId of watchersOf(company, post)) {
    company.live.send(userId, {
      messageType: 'SYSTEM_NEWS_LIKE_CHANGED',
      messageId: post.messageId,
      likesCount: post.likes.size,
      userLikeTimestamp: post.likes.get(userId),
    });
  }
}

function follow(call: Call, followingComments: boolean): void {
  const { company, me } = call;
  // Looked up before the role is checked, so a guest gets 404 for a hidden post and 403 for a
  // visible one.
  const { followers, messageId } = visible(call);
  if (me.role === 'ROLE_GUEST_USER') {
    refuse(403);
  }
  followers[followingComments ? 'add' : 'delete'](me.userId);
  // Goes to this person alone, since following changes nothing for others.
  company.live.send(me.userId, {
    messageType: followingComments ? 'SYSTEM_NEWS_COMMENT_FOLLOW' : 'SYSTEM_NEWS_COMMENT_UNFOLLOW',
    messageId,
    followingComments,
  });
}
