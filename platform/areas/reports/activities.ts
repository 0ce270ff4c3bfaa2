/*
 * Turns the records of learning, chat, news and streams into flat lists of activities, one list
 * per kind, with times in epoch milliseconds. `ACTIVITIES` maps each kind to a function that reads
 * a company's records, and the small helpers before it convert single records. Consumers can thus
 * count or date activities without knowing where they come from.
 */
import type { EngagementMetric } from '../../../src/app/api/model/engagement-details-dto';
import type { Company } from '../../core/company';
import { channelsOf } from '../chat/channels';
import { minutesOf } from '../learning/learner';
import { learningOf } from '../learning/state';
import { postsOf } from '../news/posts';
import { streamsOf } from '../streams/state';

/**
 * `ACTIVITIES` must have an entry for each of these, so a metric added to the DTO does not compile
 * until it gets a source here.
 */
export type ActivityKind = Exclude<EngagementMetric, 'ENGAGEMENT_SCORE_ACHIEVED'>;

/** Something that somebody did. Learning time counts its minutes, all else counts 1. */
export interface Activity {
  userId: number;
  time: number;
  amount: number;
}

const done = (userId: number, timestamp: string): Activity => ({
  userId,
  time: Date.parse(timestamp),
  amount: 1,
});
const written = ({ authorId, timestamp }: { authorId: number; timestamp: string }) =>
  done(authorId, timestamp);
/**
 * `likes` maps a user id to the time of the like, so a person counts once per item.
 */
const liked = ({ likes }: { likes: Map<number, string> }) =>
  [...likes].map(([userId, time]) => done(userId, time));

/**
 * All three news kinds start from this list, so the comments and likes of scheduled or deleted
 * posts are left out too.
 */
export const news = (company: Company) =>
  [...postsOf(company).values()].filter(post => !post.scheduleTimestamp && !post.deletedOn);
const streamPosts = (company: Company) => [...streamsOf(company).values()].flatMap(({ posts }) => posts);

/** What the other areas hold, read anew each time: a report shows what was done a moment ago. */
export const ACTIVITIES: Record<ActivityKind, (company: Company) => Activity[]> = {
  // Stamps are valued one by one, so that each amount keeps its own time.
  LEARNING_TIME_SPENT: company =>
    [...learningOf(company).stamps].flatMap(([userId, stamps]) =>
      stamps.map(time => ({ userId, time, amount: minutesOf([time]) })),
    ),
  // A content counts once, however often it is repeated.
  LEARNING_CONTENTS_COMPLETED: company =>
    [...learningOf(company).attempts.values()].flatMap(byPerson =>
      [...byPerson].flatMap(([userId, attempts]) => {
        // Takes the first finished attempt in list order: for [unfinished, finished Monday,
        // finished Friday] the activity is dated Monday.
        const finishedAt = attempts.find(attempt => attempt.finishedAt)?.finishedAt;
        return finishedAt ? [done(userId, finishedAt)] : [];
      }),
    ),
  CHAT_MESSAGES_SENT: company =>
    [...channelsOf(company).values()]
      .filter(({ type }) => type !== 'ROLEPLAY_CHAT')
      .flatMap(({ messages }) => messages.filter(({ messageType }) => messageType === 'CHAT').map(written)),
  NEWS_CREATED: company => news(company).map(written),
  NEWS_COMMENTED: company => news(company).flatMap(({ comments }) => comments.map(written)),
  NEWS_LIKED: company => news(company).flatMap(liked),
  STREAM_POSTS_CREATED: company => streamPosts(company).map(written),
  STREAM_POSTS_COMMENTED: company => streamPosts(company).flatMap(({ comments }) => comments.map(written)),
  STREAM_POSTS_LIKED: company => streamPosts(company).flatMap(liked),
};
