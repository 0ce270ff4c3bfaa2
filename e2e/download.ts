import type { Page } from '@playwright/test';
import { readFileSync } from 'node:fs';
import { readTable } from '../platform/files/spreadsheets';

/** The spreadsheet that an action makes the browser save, read back. */
export async function download(page: Page, start: () => Promise<void>) {
  const [file] = await Promise.all([page.waitForEvent('download'), start()]);
  const data = readFileSync(await file.path());
  return { name: file.suggestedFilename(), data, rows: await readTable(data) };
}
