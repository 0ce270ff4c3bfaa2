import type { Page } from '@playwright/test';
import { download } from './download';
import { type Within, press } from './support';

export const card = (page: Page, name: string) => page.getByRole('region', { name });

/** Searches in the menu of a filter and chooses a hit. A menu with one kind of entries has no `type`. */
export async function chooseInFilter(page: Page, filter: string, name: string, type?: string): Promise<void> {
  await page.getByRole('button', { name: new RegExp(`^${filter}: `) }).click();
  const menu = page.getByRole('dialog');
  if (type) {
    await menu.getByRole('radio', { name: type }).click();
  }
  await menu.getByRole('searchbox').fill(name);
  // A course, module or content has its code before its name.
  await menu.getByRole('button', { name: new RegExp(`(^|–\\s)${name}$`) }).click();
}

export const chooseAudience = (page: Page, name: string, type?: 'Team' | 'User') =>
  chooseInFilter(page, 'Target audience', name, type);

/** The file behind a button of the export bar. */
export const exported = (within: Within, format: 'xlsx' | 'csv') =>
  download('page' in within ? within.page() : within, () =>
    press(within, `Export the data in ${format} format`),
  );
