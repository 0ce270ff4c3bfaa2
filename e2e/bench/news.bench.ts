import { expect, signIn, test } from '../support';
import { figure, lateFrames, slowDown } from './measure';

test('the feed scrolls', async ({ page, company }) => {
  await company.addPosts(200);
  await signIn(page, company, 'jonas.keller');
  await expect(page.locator('trelva-news-post-card').first()).toBeVisible();
  await page.waitForLoadState('networkidle');
  await slowDown(page);

  const feed = page.getByRole('main');
  const late = await lateFrames(feed);
  expect(await feed.evaluate(({ scrollTop }) => scrollTop)).toBeGreaterThan(15_000);
  figure('news: late frames, scrolling the feed by 60 px', late, 10, '%');
});
