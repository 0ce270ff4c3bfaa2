import type { Query } from '../../core/query';

type Columns<Row> = Record<string, (row: Row) => string | number | undefined>;

const alphabet = new Intl.Collator('en');

/** The wanted page of a report's rows, in the query's `sortField` and `order`. The first column is the default. */
export function sortedPage<Row>(query: Query, rows: Row[], columns: Columns<Row>): Row[] {
  const valueOf = columns[query.text('sortField')] ?? Object.values(columns)[0]!;
  const direction = query.text('order').toUpperCase() === 'DESC' ? -1 : 1;
  const compare = (a: string | number = '', b: string | number = '') =>
    typeof a === 'number' && typeof b === 'number' ? a - b : alphabet.compare(String(a), String(b));
  return query.page([...rows].sort((a, b) => direction * compare(valueOf(a), valueOf(b))));
}
