import type { FileAnswer } from '../../core/area';
import type { Call } from '../../core/call';
import { refuse } from '../../core/refusal';
import { tableAnswer, type Cell } from '../../files/spreadsheets';

/** Rows as the file that the query's `format` asks for, in either letter case. */
export function exportFile({ query }: Call, rows: Cell[][]): Promise<FileAnswer> {
  const format = query.text('format').toLowerCase();
  return ['xlsx', 'csv'].includes(format) ? tableAnswer(`report.${format}`, rows) : refuse(400);
}
