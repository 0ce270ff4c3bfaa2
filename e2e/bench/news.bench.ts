/*
 * Measures the news feed: how smoothly it scrolls, how soon it answers a press, and whether its
 * posts stay in place while pictures load. The scrolling tests add posts and wait until the page
 * has settled, so that loading isn't mistaken for slow scrolling. One of them slows the processor;
 * those named "at full speed" don't.
 */
import { expect, signIn, test } from '../support';
import { figure, lateFrames, loadPosts, settled, slowDown, timeToShow } from './measure';

test('the feed scrolls', async ({ page, company }) => {
  await company.addPosts(200);
  await signIn(page, company, 'jonas.keller');
  await expect(page.locator('trelva-news-post-card').first()).toBeVisible();
  await settled(page);
  await slowDown(page);

  const feed = page.getByRole('main');
  const late = await lateFrames(feed);
  // The 300 frames of 60 pixels make 18,000. A feed that stopped early would have no late frames,
  // and its figure would mean nothing.
  expect(await feed.evaluate(({ scrollTop }) => scrollTop)).toBeGreaterThan(15_000);
  figure('news: late frames, scrolling the feed by 60 px', late, 8, '%');
});

test('the feed scrolls with 2,000 posts, at full speed', async ({ page, company }) => {
  await company.addPosts(2000);
  await signIn(page, company, 'jonas.keller');
  const feed = page.getByRole('main');
  const cards = page.locator('trelva-news-post-card');
  await expect(cards.first()).toBeVisible();
  // Leaves the feed in the middle, with loaded posts above and below.
  await loadPosts(feed, 2000);
  await settled(page);

  figure('news: late frames, scrolling 2,000 posts at full speed', await lateFrames(feed), 0, '%');
  // Counts the elements that exist, which shows whether the page holds far fewer cards than posts.
  figure('news: cards on the page with 2,000 posts loaded', await cards.count(), 40, 'cards');
});

test('the feed and a post answer the finger, at full speed', async ({ enter }) => {
  const page = await enter('jonas.keller', '/search');
  await settled(page);
  const card = 'trelva-news-post-card';
  // Changes the address without a reload. `pushState` fires no event itself, so the router is told
  // by hand. The function returned runs later, once `timeToShow` has set its clock.
  const open = (address: string) => () =>
    page.evaluate(to => {
      history.pushState(null, '', to);
      dispatchEvent(new PopStateEvent('popstate'));
    }, address);
  const press = (name: string) => () => page.getByRole('button', { name, exact: true }).first().click();
  const measure = async (what: string, ...how: [Parameters<typeof timeToShow>[1], () => Promise<void>]) => {
    figure(`news: ${what}`, await timeToShow(page, ...how), 100);
  };

  await measure(
    'an opened post, after the answer',
    { selector: card, afterAnswer: '/rest/news/messages/3001' },
    open('/home/3001'),
  );
  // Relies on the opened post being liked already: an unpressed button must not match before the
  // press.
  await measure(
    'a like is taken back',
    { selector: '.action[aria-pressed=false]', text: 'Like' },
    press('Like'),
  );
  await page.getByRole('textbox', { name: 'Write a comment' }).fill('Noted, thank you');
  await measure(
    'a comment shows',
    { selector: 'trelva-news-comment', text: 'Noted, thank you' },
    press('Post'),
  );
  await measure(
    'the first posts, after the answer',
    { selector: `trelva-news-list ${card}`, afterAnswer: '/rest/news/list' },
    open('/home'),
  );
});

test('the feed stands still while pictures load', async ({ enter, company }) => {
  // Holds the pictures back, so some are still missing when the positions are taken.
  await company.fail({ path: '/media', delay: 1500 });
  const page = await enter('jonas.keller');
  const feed = page.locator('trelva-news-list');
  await expect(feed.locator('img').first()).toBeAttached();
  const moved = await feed.evaluate(async list => {
    const cards = [...list.querySelectorAll('trelva-news-post-card')];
    const ends = () => cards.map(card => card.getBoundingClientRect().bottom);
    const loading = [...list.querySelectorAll('img')].filter(({ complete }) => !complete);
    // Has to come before the pictures are asked for, as it is what their effect is compared with.
    const before = ends();
    // Lazy pictures far below the screen wouldn't load by themselves, and the wait for them would
    // not end.
    loading.forEach(picture => (picture.loading = 'eager'));
    await Promise.all(loading.map(picture => picture.decode()));
    // Compares the lower edge of each card with its own earlier one: from 900 to 912 is a move of
    // 12, up or down alike.
    return { pictures: loading.length, pixels: ends().map((end, place) => Math.abs(end - before[place]!)) };
  });
  // With nothing left to load, no post could move, and the figure would be good for no reason.
  expect(moved.pictures).toBeGreaterThan(0);
  figure('news: posts move while their pictures load', Math.max(...moved.pixels), 1, 'px');
});
