import { saveFile } from '@app/shared/files/file/save-file';

export type ExportFormat = 'xlsx' | 'csv';

export const upperCase = (format: ExportFormat) => format.toUpperCase() as Uppercase<ExportFormat>;

/** Saves the file that an export answers with. */
export async function saveExport(answer: Promise<unknown>, fileName: string): Promise<void> {
  saveFile((await answer) as Blob, fileName);
}
