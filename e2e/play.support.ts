import type { Page } from '@playwright/test';
import { expect } from './support';

/** The first page of a level goes on by itself, so each answer waits for its options. */
export async function answer(page: Page, ...options: string[]): Promise<void> {
  for (const option of options) {
    await page.getByLabel(option, { exact: true }).check();
  }
  await page.getByRole('button', { name: 'Submit answer' }).click();
  await expect(page.locator('trelva-answer-verdict')).toBeVisible();
}

export async function answerAll(page: Page, ...answers: (string | string[])[]): Promise<void> {
  for (const options of answers) {
    await answer(page, ...[options].flat());
    await page.getByRole('button', { name: 'Next', exact: true }).click();
  }
}
