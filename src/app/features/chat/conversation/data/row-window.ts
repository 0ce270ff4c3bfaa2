export type RowKey = string | number;

export interface WindowedRow {
  key: RowKey;
  /** In pixels, until the row has been drawn. */
  guessedHeight: number;
}

/** Rows that are not drawn, and the room they take. */
export interface Gap<Row> {
  rows: readonly Row[];
  height: number;
}

export interface RowWindow<Row> {
  drawn: { row: Row; gapAbove?: Gap<Row> }[];
  gapBelow?: Gap<Row>;
}

/** Asked of each row, with the distances of its lower and upper edge from the end of the list. */
export type IsDrawn<Row> = (row: Row, lower: number, upper: number) => boolean;

/** Splits a list that hangs from its end into the rows to draw and the gaps between them. */
export function rowWindow<Row>(
  rows: readonly Row[],
  heightOf: (row: Row) => number,
  isDrawn: IsDrawn<Row>,
): RowWindow<Row> {
  const drawn: RowWindow<Row>['drawn'] = [];
  let upper = rows.reduce((sum, row) => sum + heightOf(row), 0);
  let gapStart = { index: 0, upper };
  const gapUntil = (index: number) =>
    index > gapStart.index
      ? { rows: rows.slice(gapStart.index, index), height: gapStart.upper - upper }
      : undefined;

  rows.forEach((row, index) => {
    const lower = upper - heightOf(row);
    if (isDrawn(row, lower, upper)) {
      drawn.push({ row, gapAbove: gapUntil(index) });
      gapStart = { index: index + 1, upper: lower };
    }
    upper = lower;
  });
  return { drawn, gapBelow: gapUntil(rows.length) };
}

/** Of the rows from the first key to the last; none when one of the two is gone. */
export function keysBetween(rows: readonly WindowedRow[], ends: readonly (RowKey | undefined)[]): RowKey[] {
  const [first = -1, last = -1] = ends.map(end => rows.findIndex(({ key }) => key === end));
  return first < 0 ? [] : rows.slice(first, last + 1).map(({ key }) => key);
}
