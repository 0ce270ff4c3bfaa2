import type { Page } from '@playwright/test';
import { readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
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

/** The scripts and styles of a page in compressed bytes, without the set of all icons, which its content asks for. */
export async function downloaded(page: Page): Promise<number> {
  const names = await page.evaluate(() =>
    performance
      .getEntriesByType('resource')
      .map(({ name }) => new URL(name).pathname)
      .filter(name => /\.(js|css)$/.test(name)),
  );
  return names
    .map(name => readFileSync(`dist${name}`))
    .filter(file => file.toString().split('<svg').length < 100)
    .reduce((sum, file) => sum + gzipSync(file).length, 0);
}
