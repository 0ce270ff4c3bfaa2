import { parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';

/** One without a time says nothing about the place of others. */
interface PlacedPost {
  id: number;
  timestamp?: string;
}

const timeOf = ({ timestamp = '' }: PlacedPost) => parseUtcTimestamp(timestamp).getTime();

/**
 * The ids of a feed with its next page. New posts push those that are shown already into it; when there are more than
 * a page of them, some come along, and stand above what is older.
 */
export function addPage(shown: readonly PlacedPost[], page: readonly PlacedPost[]): number[] {
  const times = new Map(shown.map(post => [post.id, timeOf(post)]));
  const ids = [...times.keys()];
  for (const post of page.filter(({ id }) => !times.has(id))) {
    const time = timeOf(post);
    const older = ids.findIndex(id => (times.get(id) ?? NaN) < time);
    ids.splice(older < 0 ? ids.length : older, 0, post.id);
  }
  return ids;
}
