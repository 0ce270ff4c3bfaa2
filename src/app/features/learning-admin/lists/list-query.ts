import { APP_CONSTANTS } from '@app/core/util/constants';
import { TablePageRequest } from '@app/shared/lists/table-page/table-page';
import { format } from 'date-fns';

/** The order and the page as the server's learning lists take them. */
export const toPaging = ({ page, sort }: Omit<TablePageRequest<unknown>, 'query'>) => ({
  sortField: sort.active,
  order: sort.direction === 'asc' ? ('ASC' as const) : ('DESC' as const),
  page,
  pageSize: APP_CONSTANTS.pageSize,
});

/** The day in the user's calendar; empty for none. */
export const toDay = (date: Date | null) => (date ? format(date, 'yyyy-MM-dd') : '');
