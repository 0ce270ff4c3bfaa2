/*
 * Measures two parts of the kit on its showcase page, a grid of 10,000 rows and a choice of
 * people. Both count the work of the main thread instead of the time that passes.
 */
import { SHOWCASE } from '../playwright.config';
import { expect, test } from '../support';
import { FRAME_MS, figure, median, sum, tasksDuring } from './measure';

test.beforeEach(async ({ page }) => {
  await page.goto(`${SHOWCASE}/showcase/audience`);
});

test('10,000 rows scroll', async ({ page }) => {
  const rows = page
    .locator('trelva-state', { hasText: '10,000 users' })
    .getByRole('grid', { name: 'Search results' });
  const scroll = (frames: number) =>
    rows.evaluate(async (list, frames) => {
      list.scrollTop = 0;
      for (let frame = 0; frame < frames; frame++) {
        list.scrollTop += 100;
        await new Promise(requestAnimationFrame);
      }
    }, frames);
  // Scrolls one frame ahead, so what the first scrolling sets off stays out of the trace.
  await scroll(1);

  const tasks = await tasksDuring(page, () => scroll(120));
  // The 120 frames scroll 12,000 pixels. This is their average; a single long one shows in the
  // next figure.
  figure('kit: work a frame, scrolling 10,000 rows', sum(tasks) / 120, FRAME_MS);
  figure('kit: longest task, scrolling 10,000 rows', Math.max(...tasks), FRAME_MS);
});

test('a choice of people answers a key', async ({ page }) => {
  const picker = page.locator('trelva-select-multiple-users-container');
  const field = picker.getByRole('combobox');
  // Puts the field to use once, before anything is measured.
  await field.fill('x');

  const work = await median(5, async () => {
    await field.fill('');
    // Waits for the unfiltered list, so that "Keller" in first place can come from nothing but the
    // key.
    await expect(picker.getByRole('row').first()).toContainText('Baumann');
    const tasks = await tasksDuring(page, async () => {
      await page.keyboard.type('k');
      await expect(picker.getByRole('row').first()).toContainText('Keller');
    });
    return sum(tasks);
  });
  figure('kit: work for a key in the choice of people', work, 50);
});
