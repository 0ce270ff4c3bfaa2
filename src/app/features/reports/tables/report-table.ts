import { FormGroup } from '@angular/forms';
import { Observable } from 'rxjs';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { settledValue } from '@app/shared/forms/field/settled-value';
import { TablePage } from '@app/shared/lists/table-page/table-page';

interface PageQuery {
  sortField: string;
  order: 'ASC' | 'DESC';
  page: number;
  pageSize: number;
}

interface ReportTableOptions<Row, Filters extends FormGroup> {
  /** The column that it is sorted by at first, ascending. */
  sortField: string;
  filters: Filters;
  load: (filters: ReturnType<Filters['getRawValue']>, page: PageQuery) => Observable<Row[]>;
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
  return new TablePage({
    sort: { active: sortField, direction: 'asc' },
    query: () => (isWanted() ? settled() : undefined),
    load: ({ page, sort, query }) =>
      load(query, {
        sortField: sort.active,
        order: sort.direction === 'desc' ? 'DESC' : 'ASC',
        page,
        pageSize: APP_CONSTANTS.pageSize,
      }),
    key,
  });
}
