/*
 * Reads the CSV sheets of an unpacked package and gathers everything wrong with them in one list.
 * rows checks a sheet as a whole and gives back a reader for each filled row; the reader's methods
 * then check single cells as the importer asks for them. Both add to the same errors, so the
 * outcome can be judged only after the last cell has been read.
 */
import type { ImportErrorRow } from '../../../../src/app/api/model/message-dto';
import type { Upload } from '../../../core/call';
import { readTable } from '../../../files/spreadsheets';
import { mimeOf } from '../../../files/types';

export type Files = Map<string, Buffer>;

/** One row of a sheet. What is wrong with a cell is noted in its package, and reading goes on. */
export interface SheetRow<Column extends string> {
  text(column: Column): string;
  /**
   * Gives an empty text after noting the error, so callers must not take the result as proof of a
   * value.
   */
  required(column: Column, error?: string): string;
  number(column: Column): number | undefined;
  /** The package's file that the cell names. */
  file(column: Column): Upload | undefined;
  /**
   * Gives undefined, so that it can stand in place of the value that was refused.
   */
  refuse(column: Column, error: string): undefined;
}

/** A package of CSV files, each with its column titles in the first row, and of the files that they name. */
export class SheetPackage {
  readonly errors: ImportErrorRow[] = [];

  constructor(private readonly files: Files) {}

  async rows<Column extends string>(
    filename: string,
    columns: readonly Column[],
  ): Promise<SheetRow<Column>[]> {
    const file = this.files.get(filename);
    // A file that can't be parsed counts as one without titles and is noted as a missing header,
    // not thrown.
    const [titles, ...rows] = file ? await readTable(file).catch(() => []) : [];
    if (!titles) {
      this.errors.push({ filename, error: file ? 'ERROR_MISSING_HEADER' : 'ERROR_MISSING_FILE' });
      return [];
    }
    // All missing columns are noted at once, and then no row is read, since each would only repeat
    // the error.
    const missing = columns.filter(column => !titles.includes(column));
    this.errors.push(...missing.map(column => ({ filename, row: 1, column, error: 'ERROR_MISSING_HEADER' })));
    // Titles take row 1, so the cells at index 0 are reported as row 2. Blank rows are left out
    // but still counted, which keeps the numbers true to the sheet.
    return missing.length
      ? []
      : rows.flatMap((cells, index) =>
          cells.some(Boolean)
            ? [this.row<Column>(filename, index + 2, column => cells[titles.indexOf(column)] ?? '')]
            : [],
        );
  }

  private row<Column extends string>(
    filename: string,
    row: number,
    text: (column: Column) => string,
  ): SheetRow<Column> {
    const refuse = (column: Column, error: string) => void this.errors.push({ filename, row, column, error });
    return {
      text,
      refuse,
      required: (column, error = 'ERROR_MISSING_MANDATORY_VALUE') =>
        text(column) || (refuse(column, error) ?? ''),
      number: column => {
        const value = text(column) ? Number(text(column)) : undefined;
        // A text that is no number gives NaN, which fails the comparison and is refused just like
        // -1. Zero passes.
        return value === undefined || value >= 0 ? value : refuse(column, 'ERROR_INVALID_VALUE');
      },
      file: column => {
        const [path, data] = [text(column), this.files.get(text(column))];
        // An empty cell is no error here; a path that the package lacks is.
        if (!data) {
          return path ? refuse(column, 'ERROR_INVALID_FILE_LINK') : undefined;
        }
        return { name: path.split('/').at(-1)!, mime: mimeOf(path), data };
      },
    };
  }
}
