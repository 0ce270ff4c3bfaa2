import type { Page } from '@playwright/test';
import { expect, signIn, test } from '../support';
import { figure, median, slowDown, timeToShow } from './measure';

const CONTENTS = 200;
const ROUNDS = 3;

/** Lets the server's list grow to 200 contents, of which a page holds its share. */
async function enlarge(page: Page): Promise<void> {
  const many = (one: object, length = CONTENTS) =>
    Array.from({ length }, (_, index) => ({ ...one, appId: index + 1, title: `Recipe ${index + 1}` }));
  await page.route(/\/modules\/903\/(sidebar|content)/, async route => {
    const { protocol, port, pathname, search, host } = new URL(route.request().url());
    // Only browsers know the companies' host names.
    const response = await route.fetch({
      url: `${protocol}//localhost:${port}${pathname}${search}`,
      headers: { ...route.request().headers(), host },
    });
    const answer = await response.json();
    const json = Array.isArray(answer)
      ? many(answer[1], 20)
      : { ...answer, content: many(answer.content[1]) };
    await route.fulfill({ response, json });
  });
}

test('a module of 200 contents', async ({ page, company }) => {
  await signIn(page, company, 'jonas.keller', '/learn/modules/903/about');
  await enlarge(page);
  await slowDown(page);
  const tab = (name: string) => page.getByRole('tab', { name }).click();

  const list = await median(ROUNDS, async () => {
    await tab('About');
    await expect(page.locator('trelva-module-about')).toBeVisible();
    const shown = {
      selector: 'trelva-module-content-card',
      text: 'Recipe 20',
      afterAnswer: '/content?page=0',
    };
    return timeToShow(page, shown, () => tab('Content'));
  });
  figure('a module of 200 contents: its first 20 cards, after the answer', list, 300);

  const outline = await median(ROUNDS, async () => {
    await tab('Overview');
    const shown = {
      selector: 'trelva-module-sidenav-content-list',
      text: 'Recipe 1',
      afterAnswer: '/quiz_details',
    };
    const time = await timeToShow(page, shown, () => page.locator('trelva-play-next-link a').click());
    await page.getByRole('button', { name: 'Back' }).click();
    return time;
  });
  figure('a module of 200 contents: a content beside the whole outline, after the answer', outline, 300);
});
