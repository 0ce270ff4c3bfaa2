import type { Page } from '@playwright/test';
import { SHOWCASE } from './playwright.config';
import { expect, test } from './support';

const FRAME_MS = 1000 / 60;
const KEYSTROKE_MS = 50;

interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  args: { name?: string };
  /** Microseconds of work; unlike the clock, this leaves out what a task waits for on a busy machine. */
  tdur?: number;
}

/** How long each task of the page's main thread worked during an action, in milliseconds. */
async function tasksDuring(page: Page, action: () => Promise<unknown>): Promise<number[]> {
  const devtools = await page.context().newCDPSession(page);
  const events: TraceEvent[] = [];
  devtools.on('Tracing.dataCollected', ({ value }) => events.push(...(value as unknown as TraceEvent[])));
  const end = new Promise(resolve => devtools.once('Tracing.tracingComplete', resolve));
  await devtools.send('Tracing.start', { categories: 'toplevel' });
  await action();
  await devtools.send('Tracing.end');
  await end;
  const main = events.find(({ args }) => args.name === 'CrRendererMain');
  return events
    .filter(({ pid, tid }) => pid === main?.pid && tid === main.tid)
    .filter(({ name }) => name === 'ThreadControllerImpl::RunTask')
    .map(({ tdur = 0 }) => tdur / 1000);
}

const sum = (numbers: number[]) => numbers.reduce((all, number) => all + number, 0);

// The recorder of failed tests works in the page, too.
test.use({ trace: 'off' });

test.beforeEach(async ({ page }) => {
  test.slow();
  await page.goto(`${SHOWCASE}/showcase/audience`);
});

test('10,000 rows scroll without a dropped frame', async ({ page }) => {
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
  await scroll(1);

  // A busy machine can spoil one measurement, but not all.
  await expect(async () => {
    const tasks = await tasksDuring(page, () => scroll(120));
    expect(sum(tasks) / 120).toBeLessThan(FRAME_MS);
    expect(Math.max(...tasks)).toBeLessThan(FRAME_MS);
  }).toPass();
  expect(await rows.getByRole('row').last().getAttribute('aria-rowindex')).toMatch(/^2\d\d$/);
  expect(await rows.getByRole('row').count()).toBeLessThan(20);
});

test('a choice of people answers a key at once', async ({ page }) => {
  const picker = page.locator('trelva-select-multiple-users-container');
  const field = picker.getByRole('combobox');
  await field.fill('x');

  await expect(async () => {
    await field.fill('');
    await expect(picker.getByRole('row').first()).toContainText('Baumann');
    const tasks = await tasksDuring(page, async () => {
      await page.keyboard.type('k');
      await expect(picker.getByRole('row').first()).toContainText('Keller');
    });
    expect(tasks.length).toBeGreaterThan(0);
    expect(sum(tasks)).toBeLessThan(KEYSTROKE_MS);
  }).toPass();
});
