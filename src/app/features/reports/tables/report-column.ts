import { FormControl } from '@angular/forms';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { TextKey } from '@app/core/language/text-key';
import { FilterOption } from '@app/shared/lists/table-page/select-filter.component';
import { PercentageFilterForm } from '../filters/percentage-filter';

export type ReportCell =
  | { as: 'text'; text?: string | number }
  | { as: 'label'; key?: string }
  | { as: 'link'; text: string; address: (string | number)[] }
  | { as: 'user'; user: UserProfileDTO }
  | { as: 'tag'; key: TextKey; tone?: 'success' | 'error' }
  | { as: 'rate' | 'bar' | 'score'; rate?: number };

type ColumnFilter =
  | { by: 'text'; control: FormControl<string> }
  | {
      by: 'choice';
      control: FormControl<string>;
      options: readonly FilterOption<string>[];
      isTitleCase?: boolean;
    }
  | { by: 'percentage'; control: PercentageFilterForm };

export interface ReportColumn<Row> {
  /** What the server sorts by. */
  id: string;
  header: TextKey;
  /** Stands before the header. */
  unit?: string;
  cell: (row: Row) => ReportCell;
  /** Stands under the header. */
  filter?: ColumnFilter;
  isUnsorted?: boolean;
  /** Numbers end on one edge; a bar has a third of the table, and its header is only read out. */
  look?: 'code' | 'title' | 'number' | 'bar';
}

export const createSearch = () => new FormControl('', { nonNullable: true });

/** The code that managers know a course, module or content by. */
export function codeColumn<Row>(
  id: string,
  code: (row: Row) => string | undefined,
  control: FormControl<string>,
): ReportColumn<Row> {
  return {
    id,
    header: 'id',
    look: 'code',
    cell: row => ({ as: 'text', text: code(row) }),
    filter: { by: 'text', control },
  };
}

/** A title that leads to its report, at an address below "/reports". */
export function titleColumn<Row>(
  id: string,
  link: (row: Row) => [title: string, ...address: (string | number)[]],
  control: FormControl<string>,
): ReportColumn<Row> {
  return {
    id,
    header: 'title',
    look: 'title',
    cell: row => {
      const [text, ...address] = link(row);
      return { as: 'link', text, address: ['/reports', ...address] };
    },
    filter: { by: 'text', control },
  };
}

export function userColumn(control: FormControl<string>): ReportColumn<{ userProfile: UserProfileDTO }> {
  return {
    id: 'USERNAME',
    header: 'name',
    look: 'title',
    cell: ({ userProfile }) => ({ as: 'user', user: userProfile }),
    filter: { by: 'text', control },
  };
}

export function countColumn<Row>(
  id: string,
  header: TextKey,
  count: (row: Row) => number,
): ReportColumn<Row> {
  return { id, header, look: 'number', cell: row => ({ as: 'text', text: count(row) }) };
}

export function rateColumn<Row>(
  id: string,
  rate: (row: Row) => number,
  control: PercentageFilterForm,
  header: TextKey = 'completion_rate',
): ReportColumn<Row> {
  return {
    id,
    header,
    look: 'number',
    cell: row => ({ as: 'rate', rate: rate(row) }),
    filter: { by: 'percentage', control },
  };
}

/** A rate twice: as a bar, then as a percentage. */
export function progressColumns<Row>(...column: Parameters<typeof rateColumn<Row>>): ReportColumn<Row>[] {
  const [id, rate] = column;
  return [
    {
      id: `${id}_BAR`,
      header: 'progress_title',
      look: 'bar',
      isUnsorted: true,
      cell: row => ({ as: 'bar', rate: rate(row) }),
    },
    rateColumn(...column),
  ];
}
