/*
 * Measures the start of the client: the time until the first post or the sign-in form shows, and
 * the size of the scripts and styles loaded for it. timeToOpen does the timing inside the page,
 * and median repeats it. The timed tests slow the page and its line down before the first opening,
 * so the download counts too.
 */
import type { Page } from '@playwright/test';
import { APP_CONSTANTS } from '../../src/app/core/util/constants';
import { downloaded } from '../download';
import { expect, signIn, storeAccounts, test } from '../support';
import { figure, median, settled, slowDown, sum } from './measure';

/** Loads an address anew; the milliseconds until the frame that shows this element. */
async function timeToOpen(page: Page, address: string, selector: string, isCold: boolean): Promise<number> {
  // This empties only the cache of the browser. Cookies and stored data stay, so a cold start is
  // still a signed-in one.
  if (isCold) {
    const devtools = await page.context().newCDPSession(page);
    await devtools.send('Network.clearBrowserCache');
  }
  // Returns as soon as the new document has begun, so the observers below are at work while it is
  // still loading. Waiting for the load event could miss the frame that is looked for.
  await page.goto(address, { waitUntil: 'commit' });
  const time = await page.evaluate(async wanted => {
    await new Promise<void>(laidOut => {
      // It reports once when it starts to observe and again at each change of size. An element
      // that is still without height therefore just waits for its next report.
      const sizes = new ResizeObserver(([entry]) => entry?.contentRect.height && laidOut());
      const changes = new MutationObserver(() => look());
      const look = () => {
        const element = document.querySelector(wanted);
        if (element) {
          changes.disconnect();
          sizes.observe(element);
        }
      };
      changes.observe(document, { childList: true, subtree: true });
      // The element may be there already, and then no change would tell of it.
      look();
    });
    // The first task after this frame: its paint is counted, what the page draws next is not.
    const { scheduler } = window as unknown as {
      scheduler: { postTask(task: () => void, options: object): Promise<void> };
    };
    await scheduler.postTask(() => undefined, { priority: 'user-blocking' });
    // The page's clock starts with the navigation, so the time for the request and the download is
    // included.
    return performance.now();
  }, selector);
  await settled(page);
  return time;
}

test('from a reload to the first post', async ({ page, company }) => {
  await storeAccounts(page, [company], 'jonas.keller');
  await slowDown(page, { line: true });
  const open = (isCold: boolean) => median(5, () => timeToOpen(page, '/home', 'article', isCold));
  figure('start: first post, cold cache', await open(true), 1950);
  // From the third visit on, the browser also keeps the compiled scripts.
  await open(false);
  figure('start: first post, warm cache', await open(false), 1750);
});

test('the sign-in page', async ({ page }) => {
  await slowDown(page, { line: true });
  // The page of the last round stays open. The long tasks and the sizes read below belong to that
  // one load, not to all five.
  const time = await median(5, () => timeToOpen(page, '/login', '#password', true));
  figure(
    'start: sign-in form, cold cache, without the fixed second',
    time - APP_CONSTANTS.autologinDelayMs,
    1000,
  );
  // "buffered" also brings the tasks that ran before this observer existed.
  const longTasks = await page.evaluate(() => {
    const observer = new PerformanceObserver(() => undefined);
    observer.observe({ type: 'longtask', buffered: true });
    return observer.takeRecords().map(({ duration }) => duration);
  });
  // Only what goes beyond 50 ms counts as blocking: a task of 120 ms adds 70.
  figure('start: blocking time of the sign-in page', sum(longTasks.map(duration => duration - 50)), 200);
  // transferSize is what came over the line, so compressed files count compressed. A file from the
  // cache would count as 0, which is why the load before this has to be a cold one.
  const bytes = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => /\.(js|css)$/.test(name))
      .map(({ transferSize }) => transferSize),
  );
  figure('start: scripts and styles of the sign-in page', sum(bytes) / 1000, 150, 'kB');
});

test('the shell before the first area', async ({ page, company }) => {
  // What loads while nothing else is to do holds nobody up.
  await page.addInitScript(() => Object.assign(window, { requestIdleCallback: () => 0 }));
  await signIn(page, company, 'jonas.keller', '/error/unavailable');
  await expect(page.getByRole('button', { name: /^Account of/ })).toBeVisible();
  await settled(page);
  figure('start: scripts and styles of the shell', (await downloaded(page)) / 1000, 250, 'kB');
});
