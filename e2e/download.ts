import type { Page } from '@playwright/test';
import { readFileSync } from 'node:fs';
import { readTable } from '../platform/files/spreadsheets';

/** The file that an action makes the browser save. */
export async function savedFile(page: Page, start: () => Promise<void>) {
  const [file] = await Promise.all([page.waitForEvent('download'), start()]);
  return { name: file.suggestedFilename(), data: readFileSync(await file.path()) };
}

/** The same for a spreadsheet, read back. */
export async function download(page: Page, start: () => Promise<void>) {
  const file = await savedFile(page, start);
  return { ...file, rows: await readTable(file.data) };
}
