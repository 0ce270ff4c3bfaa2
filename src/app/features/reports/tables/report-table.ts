/*
 * Builds the `TablePage` behind a report table, turning its state into the query that the server
 * expects. Settled filter values and the page request reach `load` together, and a failure is
 * passed on after the surrounding report has been told of a refusal.
 */
import { inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { Observable, tap } from 'rxjs';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { settledValue } from '@app/shared/forms/field/settled-value';
import { isUnavailable } from '@app/shared/lists/loaded-record/loaded-record';
import { TablePage, TablePageRequest } from '@app/shared/lists/table-page/table-page';
import { WHEN_REFUSED } from '../common/report-state.component';

interface PageQuery {
  sortField: string;
  order: 'ASC' | 'DESC';
  page: number;
  pageSize: number;
}

export function toPageQuery({ page, sort }: TablePageRequest<unknown>): PageQuery {
  // Anything but 'desc' counts as ascending, including the empty direction that Material uses for
  // "unsorted".
  const order = sort.direction === 'desc' ? 'DESC' : 'ASC';
  return { sortField: sort.active, order, page, pageSize: APP_CONSTANTS.pageSize };
}

interface ReportTableOptions<Row, Filters extends FormGroup> {
  /** The column that it is sorted by at first, ascending. */
  sortField: string;
  filters: Filters;
  load: (filters: ReturnType<Filters['getRawValue']>, page: PageQuery) => Observable<Row[]>;
  /**
   * Has to differ between rows, as it is what identifies them.
   */
  key: (row: Row) => unknown;
  /** Nothing loads before this holds. */
  isWanted?: () => boolean;
}

/** The rows of a `<trelva-report-table>`, asked for as all reports do. Call it where `inject()` works. */
export function reportTable<Row, Filters extends FormGroup>({
  sortField,
  filters,
  load,
  key,
  isWanted = () => true,
}: ReportTableOptions<Row, Filters>): TablePage<Row, ReturnType<Filters['getRawValue']>> {
  const settled = settledValue(filters);
  // Optional, so that a table also works where nobody provides a handler.
  const whenRefused = inject(WHEN_REFUSED, { optional: true });
  return new TablePage({
    sort: { active: sortField, direction: 'asc' },
    query: () => (isWanted() ? settled() : undefined),
    // `tap` only looks at the error and doesn't catch it, so the `TablePage` still receives the
    // failure.
    load: request =>
      load(request.query, toPageQuery(request)).pipe(
        tap({ error: (failure: unknown) => isUnavailable(failure) && whenRefused?.() }),
      ),
    key,
  });
}
