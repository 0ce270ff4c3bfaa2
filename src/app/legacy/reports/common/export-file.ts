import { saveFile } from '@app/shared/files/file/save-file';
import { LegacyRequestSettings } from '../../api/legacy-client';

export type ExportFormat = 'xlsx' | 'csv';

/** The last argument of an export operation. */
export const AS_FILE: LegacyRequestSettings = { responseType: 'blob' };

export const upperCase = (format: ExportFormat) => format.toUpperCase() as Uppercase<ExportFormat>;

/** Saves the answer to a request that was made `AS_FILE`. */
export async function saveExport(answer: Promise<unknown>, fileName: string): Promise<void> {
  saveFile((await answer) as Blob, fileName);
}
