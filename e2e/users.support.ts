import type { Page } from '@playwright/test';
import { expect } from './support';
import { readFileSync } from 'node:fs';

export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

export async function download(page: Page, start: () => Promise<void>) {
  const [file] = await Promise.all([page.waitForEvent('download'), start()]);
  return { name: file.suggestedFilename(), data: readFileSync(await file.path()) };
}

/** Opens the import from the list of users and gives it a file. */
export async function chooseImportFile(page: Page, name: string, buffer: Buffer): Promise<void> {
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.getByRole('button', { name: 'Import' }).click();
  await page
    .locator('[role=dialog] [type=file]')
    .setInputFiles({ name, mimeType: 'application/octet-stream', buffer });
}
