/*
 * Ranks news posts by the likes or comments they drew, as a page or as an export. Both handlers
 * use ranking, which reads the metric from the query and measures each post within the reported
 * people. The export keeps the order of ranking; the page may be sorted anew.
 */
import { reportingOperations } from '../../../src/app/api/reporting/reporting.operations';
import { answer } from '../../core/area';
import type { Call } from '../../core/call';
import { refuse } from '../../core/refusal';
import { recipientsOf, type Post } from '../news/posts';
import { news } from './activities';
import { reportedPeople } from './audience';
import { exportFile } from './export-file';
import { sortedPage } from './sorting';

/** Who reacted to a post, once for each reaction. */
const REACTIONS: Record<string, (post: Post) => number[]> = {
  // Likes are keyed by user, so a person appears once here, but once per comment below.
  LIKES: ({ likes }) => [...likes.keys()],
  COMMENTS: ({ comments }) => comments.map(({ authorId }) => authorId),
};

export const newsPopularityRoutes = answer(reportingOperations, {
  getNewsPopularityUsingGET: call => {
    const rows = ranking(call);
    // Without a sortField the page keeps the order of ranking.
    return call.query.text('sortField')
      ? sortedPage(call.query, rows, {
          value: row => row.value,
          title: row => row.title,
          timestamp: row => Date.parse(row.timestamp),
        })
      : call.query.page(rows);
  },
  exportNewsPopularityUsingGET: call =>
    exportFile(call, [
      ['Title', 'Date', call.query.text('metric')],
      ...ranking(call).map(({ title, timestamp, value }) => [title, timestamp, value]),
    ]),
});

/** The most popular first. A team manager learns only of what reached their teams, and of what those did. */
function ranking(call: Call) {
  const people = reportedPeople(call);
  // LIKES_PERCENT splits into LIKES and PERCENT. Text that does not fit leaves metric empty, which
  // has no entry in REACTIONS and is refused.
  const [, metric = '', type] = /^(\w+)_(COUNT|PERCENT)$/.exec(call.query.text('metric')) ?? [];
  const reactionsTo = REACTIONS[metric] ?? refuse(400);
  return news(call.company)
    .flatMap(post => {
      const targeted = [...recipientsOf(call.company, post)].filter(userId => people.has(userId));
      const reactions = reactionsTo(post).filter(userId => people.has(userId));
      // Counts people, not reactions: if one of 4 recipients writes 3 comments, the COUNT is 3 and
      // the PERCENT 25. Without recipients this is 0 / 0, but such a post is dropped below.
      const share = targeted.filter(userId => reactions.includes(userId)).length / targeted.length;
      const value = type === 'COUNT' ? reactions.length : Math.round(1000 * share) / 10;
      return targeted.length ? { title: post.title, timestamp: post.timestamp, value } : [];
    })
    .sort((a, b) => b.value - a.value || b.timestamp.localeCompare(a.timestamp));
}
