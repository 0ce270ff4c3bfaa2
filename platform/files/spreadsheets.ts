import { parse } from 'csv-parse/sync';
import { readSheet } from 'read-excel-file/node';
import writeExcelFile from 'write-excel-file/node';
import { FileAnswer } from '../core/area';
import { refuse } from '../core/refusal';
import { XLSX } from './types';

export type Cell = string | number | boolean | null | undefined;

/** A spreadsheet with one sheet; numbers stay numbers. */
export function xlsx(rows: Cell[][]): Promise<Buffer> {
  return writeExcelFile(rows.map(row => row.map(cell => cell ?? null))).toBuffer();
}

/** Excel reads accents only after a byte-order mark, and runs a text that begins like a formula. */
export function csv(rows: Cell[][]): Buffer {
  const quoted = (text: string) => `"${text.replace(/^[=+\-@\t\r]/, "'$&").replaceAll('"', '""')}"`;
  const lines = rows.map(row => row.map(cell => (typeof cell === 'string' ? quoted(cell) : cell)).join(','));
  return Buffer.from(`\uFEFF${lines.join('\r\n')}\r\n`);
}

/** Rows as a download: CSV where the name ends so, else a spreadsheet. */
export async function tableAnswer(name: string, rows: Cell[][]): Promise<FileAnswer> {
  return name.endsWith('.csv')
    ? new FileAnswer(csv(rows), 'text/csv; charset=utf-8', name)
    : new FileAnswer(await xlsx(rows), XLSX, name);
}

/** The rows of a spreadsheet's first sheet or of a CSV file, as trimmed texts. What is neither is refused with 400. */
export async function readTable(file: Buffer): Promise<string[][]> {
  const isArchive = file.toString('latin1', 0, 4) === 'PK\x03\x04';
  try {
    const rows: unknown[][] = isArchive ? await readSheet(file) : readCsv(file);
    return rows.map(row => row.map(textOf));
  } catch {
    return refuse(400);
  }
}

/** Excel parts the columns by semicolons where the comma belongs to numbers; the first line tells. */
function readCsv(file: Buffer): string[][] {
  const [header = ''] = file.toString().split('\n', 1);
  const delimiter = header.split(';').length > header.split(',').length ? ';' : ',';
  return parse(file, { bom: true, delimiter, relax_column_count: true, skip_empty_lines: true });
}

function textOf(cell: unknown): string {
  return cell instanceof Date ? cell.toISOString().slice(0, 10) : String(cell ?? '').trim();
}
