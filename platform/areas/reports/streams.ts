/*
 * Counts subscribers, posts, likes and comments for each stream, as far as they come from reported
 * people, and returns the sorted page.
 */
import { reportingOperations } from '../../../src/app/api/reporting/reporting.operations';
import { answer } from '../../core/area';
import { streamsOf } from '../streams/state';
import { reportedPeople } from './audience';
import { sortedPage } from './sorting';

export const streamRoutes = answer(reportingOperations, {
  getStreamMetricsUsingGET: call => {
    const people = reportedPeople(call);
    // Counts entries, not distinct people: three posts by one reported author add 3.
    const count = (userIds: number[]) => userIds.filter(userId => people.has(userId)).length;
    // Streams without any reported activity stay in the list, with zeros.
    const rows = [...streamsOf(call.company).values()].map(({ id, title, logo, subscriberIds, posts }) => ({
      streamId: id,
      streamTitle: title,
      title,
      logo,
      numberOfSubscribers: count([...subscriberIds]),
      numberOfPosts: count(posts.map(({ authorId }) => authorId)),
      numberOfLikes: count(posts.flatMap(({ likes }) => [...likes.keys()])),
      numberOfComments: count(posts.flatMap(({ comments }) => comments.map(({ authorId }) => authorId))),
    }));
    // `sortedPage` falls back to the first entry, so the title has to stay on top.
    return sortedPage(call.query, rows, {
      TITLE: row => row.title,
      NUMBER_OF_SUBSCRIBERS: row => row.numberOfSubscribers,
      NUMBER_OF_POSTS: row => row.numberOfPosts,
      NUMBER_OF_LIKES: row => row.numberOfLikes,
      NUMBER_OF_COMMENTS: row => row.numberOfComments,
    });
  },
});
