import type { Page } from '@playwright/test';
import { expect } from './support';

/** Opens the import from the list of users and gives it a file. */
export async function chooseImportFile(page: Page, name: string, buffer: Buffer): Promise<void> {
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.getByRole('button', { name: 'Import' }).click();
  await page
    .locator('[role=dialog] [type=file]')
    .setInputFiles({ name, mimeType: 'application/octet-stream', buffer });
}
