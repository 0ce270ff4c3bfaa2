/*
 * Turns the two lists of the server's preview into rows of one shape, so that new and changed
 * users can stand in the same table. Passwords are masked on the way, and the columns of
 * permissions are reduced to one flag per row.
 */
import { UserImportInsertRowDTO, UserImportUpdateRowDTO } from '@app/api/model/user-import-preview-dto';

export interface PreviewValue {
  value?: string;
  isUpdated?: boolean;
  isRemoved?: boolean;
}

export interface UserPreviewRow {
  type: 'new' | 'updated';
  rowNumber: number;
  /** By the server's name of the column. */
  values: Partial<Record<string, PreviewValue>>;
  isPermissionUpdated: boolean;
}

/** The same for every password, so that not even its length shows. */
const MASK = '••••••••';

/**
 * An empty password stays empty, so the mask also tells that there is one.
 */
const shown = (columnName: string, value?: string) => (columnName === 'password' && value ? MASK : value);

/**
 * Rights are known by how their column's name begins: `post:news` counts, `username` doesn't.
 */
const hasPermissionColumn = (cells: { columnName: string }[]) =>
  cells.some(({ columnName }) => /^(manage|post)/.test(columnName));

export function mapInsertRows(rows: UserImportInsertRowDTO[] = []): UserPreviewRow[] {
  return rows.map(({ rowNumber, values }) => ({
    type: 'new',
    rowNumber,
    values: Object.fromEntries(
      values.map(({ columnName, value }) => [columnName, { value: shown(columnName, value) }]),
    ),
    isPermissionUpdated: hasPermissionColumn(values),
  }));
}

export function mapUpdateRows(rows: UserImportUpdateRowDTO[] = []): UserPreviewRow[] {
  return rows.map(({ rowNumber, emailAddress: email, title, screenName, firstName, lastName, updates }) => {
    const values: UserPreviewRow['values'] = Object.fromEntries(
      Object.entries({ email, title, screenName, firstName, lastName }).map(([name, value]) => [
        name,
        { value },
      ]),
    );
    // Comes after the current values, so that an update replaces the plain cell: title Baker with
    // an update to Cook ends as Cook, marked as updated.
    for (const { columnName, oldValue, newValue } of updates) {
      values[columnName] = {
        value: shown(columnName, newValue),
        isUpdated: !!oldValue && !!newValue,
        isRemoved: !!oldValue && newValue === '',
      };
    }
    return { type: 'updated', rowNumber, values, isPermissionUpdated: hasPermissionColumn(updates) };
  });
}
