import { matches, type Query } from '../../../core/query';
import { sortedPage } from '../../reports/sorting';

type Columns<Row> = Record<string, (row: Row) => string | number | undefined>;

/** The wanted page of the rows in which each filter of the query finds its text, sorted by the wanted column. */
export function listed<Row>(query: Query, rows: Row[], filters: Columns<Row>, columns: Columns<Row>): Row[] {
  const found = rows.filter(row =>
    Object.entries(filters).every(([key, field]) => matches(query.text(key), String(field(row) ?? ''))),
  );
  return sortedPage(query, found, columns);
}

/** The wanted page of what a picker's text finds, by title. */
export function suggested<Row extends { title: string }>(
  query: Query,
  rows: Iterable<Row>,
  codeOf: (row: Row) => string | undefined,
): Row[] {
  const found = [...rows].filter(row => matches(query.text('filter'), row.title, codeOf(row)));
  return query.page(found.sort((a, b) => a.title.localeCompare(b.title)));
}
