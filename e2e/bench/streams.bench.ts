/*
 * Measures how smoothly a feed scrolls once 2,000 posts are loaded, and how many of their cards
 * are in the page afterwards. The posts are loaded and the page has settled before slowDown, so
 * only the scrolling is slowed.
 */
import { expect, signIn, test } from '../support';
import { figure, lateFrames, loadPosts, settled, slowDown } from './measure';

test('the feed of the streams scrolls with 2,000 posts', async ({ page, company }) => {
  // Triples the time limit of the test, since loading all the posts takes long.
  test.slow();
  await company.control('streamPosts', { streamId: 940, count: 2000 });
  await signIn(page, company, 'jonas.keller', '/streams/activity');
  const feed = page.getByRole('main');
  const rows = page.locator('trelva-windowed-list > article');
  await expect(rows.first()).toBeVisible();

  await loadPosts(feed, 2000);
  await settled(page);
  await slowDown(page);

  figure('streams: late frames, scrolling 2,000 posts by 60 px', await lateFrames(feed), 8, '%');
  figure('streams: cards on the page with 2,000 posts loaded', await rows.count(), 40, 'cards');
});
