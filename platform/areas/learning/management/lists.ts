import { matches, type Query } from '../../../core/query';

type Columns<Row> = Record<string, (row: Row) => string | number | undefined>;

/** The wanted page of the rows in which each filter of the query finds its text, sorted by the wanted column. */
export function listed<Row>(query: Query, rows: Row[], filters: Columns<Row>, columns: Columns<Row>): Row[] {
  const column = columns[query.text('sortField')] ?? Object.values(columns)[0]!;
  const direction = query.text('order') === 'DESC' ? -1 : 1;
  const text = (row: Row) => String(column(row) ?? '');
  const found = rows.filter(row =>
    Object.entries(filters).every(([key, field]) => matches(query.text(key), String(field(row) ?? ''))),
  );
  return query.page(found.sort((a, b) => direction * text(a).localeCompare(text(b), 'en', { numeric: true })));
}

/** The wanted page of what a picker's text finds, by title. */
export function suggested<Row extends { title: string }>(query: Query, rows: Iterable<Row>, codeOf: (row: Row) => string | undefined): Row[] {
  const found = [...rows].filter(row => matches(query.text('filter'), row.title, codeOf(row)));
  return query.page(found.sort((a, b) => a.title.localeCompare(b.title)));
}
