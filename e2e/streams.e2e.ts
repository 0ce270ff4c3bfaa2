/*
 * Follows streams from discovery to administration: subscribing, posting, commenting, scheduling,
 * building categories and returning to a place in the feed. The tests work mostly on the seeded
 * stream 940 and often let a request fail once, to show that the same button succeeds on the
 * second try with the input intact. Where two people are involved, each has a page of their own,
 * and the frames on their sockets tell when news has arrived. Absence is checked after something
 * else has become visible, because an empty page would pass too.
 */
import type { Locator, Page } from '@playwright/test';
import { PHONE, SERVER_ERROR, button, expect, expectAccessible, notice, signIn, test } from './support';

/**
 * Resolved against the directory the tests are started from. The file name matters as well, since
 * the posted image is later found by it.
 */
const PICTURE = 'platform/seed/pictures/lake.small.jpg';
const BREWING = '/streams/subscribed/category/parent/details/940';

const linkWith = (within: Page | Locator, name: string) => within.getByRole('link', { name });
/**
 * Matches the text anywhere in a card, ignoring case, so a title must not occur inside another
 * post on the same page.
 */
const post = (page: Page, title: string) => page.locator('trelva-stream-post', { hasText: title });
/**
 * The forms for posts, categories and streams share this placeholder, so one helper serves all
 * three.
 */
const title = (page: Page) => page.getByPlaceholder('Write your title here');

/** Fills with the types of what arrives on the sockets that the page opens from now on. */
function messageTypes(page: Page): string[] {
  // Handed out empty and filled later, so callers have to poll it instead of reading it once.
  const types: string[] = [];
  // Sockets that are already open are not seen, so this must be attached before the page connects.
  // A frame without a type adds an empty string, which keeps one entry per frame.
  page.on('websocket', socket =>
    socket.on('framereceived', ({ payload }) =>
      types.push(/"messageType":"(\w+)"/.exec(String(payload))?.[1] ?? ''),
    ),
  );
  return types;
}

test('somebody who follows nothing discovers a stream, follows it and reads it in the feed', async ({
  page,
  company,
  allowError,
}) => {
  allowError(/503/);
  await signIn(page, company, 'hannah.vogel', '/streams/activity');
  await expect(page.getByText('You haven’t subscribed to any stream yet.')).toBeVisible();
  await expectAccessible(page);

  await linkWith(page, 'Discover').click();
  await linkWith(page, 'Coffee').click();
  // Fails the first load of the category opened next, so the page must offer a retry, which then
  // gets through.
  await company.fail({ path: '/rest/streams/categories/802', status: 503, times: 1 });
  await linkWith(page, 'At the bar').click();
  await button(page, 'Try again').click();
  await linkWith(page, 'Filter').click();
  // All of a card leads to its stream.
  await page.getByRole('article', { name: 'Brewing notes' }).click({ position: { x: 200, y: 95 } });
  await expect(post(page, 'Brewing at altitude')).toBeVisible();
  // Posts can be read before subscribing but not liked. The check for zero would also pass on an
  // empty page, so it comes after the post is visible.
  await expect(button(page, 'Like')).toHaveCount(0);

  await company.fail({ path: '/rest/streams/940/subscribe', status: 503, times: 1 });
  await button(page, 'Subscribe').click();
  await expect(notice(page)).toContainText(SERVER_ERROR);
  await button(page, 'Subscribe').click();
  // Subscribing moves the reader from the discovery address to that of a subscribed stream.
  await page.waitForURL(BREWING);
  await linkWith(page, 'Activity').click();
  await expect(post(page, 'Brewing at altitude')).toContainText('Posted in: Brewing notes');
  await expectAccessible(page);
});

test('a post with a picture reaches a follower, whose comment reaches its author', async ({
  page,
  company,
  enter,
  allowError,
}) => {
  allowError(/503/);
  const reader = await enter('jonas.keller');
  const [authorHears, readerHears] = [messageTypes(page), messageTypes(reader)];
  // The reader's page was already running when the listener was attached; reloading makes it open
  // its sockets again, now within hearing.
  await reader.reload();
  await signIn(page, company, 'luca.bianchi', BREWING);
  await linkWith(page, 'Create a post').click();
  await title(page).fill('Lake water brews');
  await page.locator('trelva-upload-attachment input').setInputFiles(PICTURE);
  // Limited to POST so that loading the posts neither fails nor uses up the single failure.
  await company.fail({ verb: 'POST', path: '/rest/streams/940/posts', status: 503, times: 1 });
  await button(page, 'Post').click();
  await expect(notice(page)).toContainText(SERVER_ERROR);
  await button(page, 'Post').click();
  await expect(post(page, 'Lake water brews').getByRole('img', { name: 'lake.small.jpg' })).toBeVisible();

  // The message proves that the news was pushed to the reader, before the notifications are opened
  // to look for it.
  await expect.poll(() => readerHears).toContain('STREAM_POST');
  await reader.goto('/notification/all');
  await reader.getByRole('main').getByText('Lake water brews').click();
  const card = post(reader, 'Lake water brews');
  await button(card, 'Like').click();
  await card.getByRole('textbox').fill('Too soft for me');
  // The like was sent before the comment was typed. Waiting for its count shows that updating the
  // card does not wipe the unsent text, which is posted next.
  await expect(button(card, '1 Like')).toBeVisible();
  // Comments go to the same path as posts, so the same rule catches them.
  await company.fail({ verb: 'POST', path: '/rest/streams/940/posts', status: 503, times: 1 });
  await button(card, 'Post').click();
  await expect(notice(reader)).toContainText(SERVER_ERROR);
  await button(card, 'Post').click();
  await expect(card.locator('trelva-news-comment')).toContainText('Too soft for me');

  await expect.poll(() => authorHears).toContain('STREAM_POST_COMMENT');
  await page.reload();
  await button(post(page, 'Lake water brews'), '1 Comment').click();
  // With an array the locator may match several comments, of which one has to contain the text; a
  // plain string would demand a single match.
  await expect(page.locator('trelva-news-comment')).toContainText(['Too soft for me']);
  await button(post(page, 'Lake water brews'), '1 Like').click();
  await expect(page.getByRole('dialog')).toContainText('Jonas Keller');
});

test('a scheduled post waits in its list, is changed there, and appears when its time comes', async ({
  page,
  company,
  allowError,
}) => {
  allowError(/503/);
  await signIn(page, company, 'jonas.keller', BREWING);
  await linkWith(page, 'Create a post').click();
  await title(page).fill('Tasting soon');
  await page.getByRole('switch', { name: /Schedule/ }).click();
  // The first of January reads the same with day or month first, and two years on it is in the
  // future whenever the test runs.
  await page.getByRole('textbox', { name: 'Date' }).fill(`1/1/${new Date().getFullYear() + 2}`);
  await button(page, 'Post').click();
  await expect(notice(page)).toContainText('Post has been scheduled successfully.');
  // The visible post shows that the stream has loaded, so the missing one below is really held
  // back.
  await expect(post(page, 'Brewing at altitude')).toBeVisible();
  await expect(post(page, 'Tasting soon')).toHaveCount(0);

  await company.fail({ path: '/rest/streams/posts/scheduled', status: 503, times: 1 });
  await button(page, '1 post').click();
  await button(page, 'Try again').click();
  await linkWith(page.getByRole('row', { name: 'Tasting soon' }), 'Edit').click();
  await title(page).fill('Tasting on Friday');
  await button(page, 'Update').click();
  await page.waitForURL(BREWING);

  await linkWith(page, 'Activity').click();
  // The feed is shown once before the post is due, so the later visit has to bring in something
  // new instead of repeating what it had.
  await expect(post(page, 'Brewing at altitude')).toBeVisible();
  // Makes the scheduled post due at once, since its date is more than a year away.
  await company.control('streamPostsDue');
  await linkWith(page.locator('trelva-main-menu'), 'Streams').click();
  await expect(post(page, 'Tasting on Friday')).toBeVisible();
});

test('a manager builds a category and a stream, which a user then finds', async ({
  page,
  company,
  enter,
  allowError,
}) => {
  allowError(/503/);
  // A locator is looked up anew at each use, so this one serves both dialogs of the test.
  const dialog = page.getByRole('dialog');
  await signIn(page, company, 'elena.marti', '/management/streams-categories');
  await linkWith(page, 'Create category').click();
  await title(page).fill('Recycling');
  await button(page, 'Select category').click();
  await dialog.getByRole('radio', { name: 'Sustainability' }).check();
  await expectAccessible(page);
  await button(dialog, 'Select').click();
  await expect(page.locator('mat-chip')).toHaveText('Sustainability');
  await button(page, 'Create').click();
  await expect(page.getByRole('row', { name: 'Recycling Sustainability' })).toBeVisible();

  await page.goto('/management/streams');
  await linkWith(page, 'Create stream').click();
  await title(page).fill('Coffee grounds');
  await page.locator('.tiptap').fill('A second life for what is left.');
  await page.locator('trelva-upload-cover-component input').setInputFiles(PICTURE);
  await button(page, 'OK').click();
  await button(page, 'Select categories').click();
  // In this dialog the parent category is a button that leads to its children, while in the
  // category form it was a radio button to choose.
  await button(dialog, 'Sustainability').click();
  await dialog.getByRole('checkbox', { name: 'Recycling' }).check();
  await button(dialog, 'Select').click();
  await expect(page.locator('mat-chip')).toHaveText('Recycling');
  await expectAccessible(page);
  await company.fail({ verb: 'POST', path: '/rest/streams', status: 503, times: 1 });
  await button(page, 'Create stream').click();
  await expect(notice(page)).toContainText(SERVER_ERROR);
  await button(page, 'Create stream').click();
  await expect(page.getByRole('row', { name: 'Coffee grounds' })).toContainText('Recycling');

  const user = await enter('jonas.keller', '/streams/discover/category/parent');
  await linkWith(user, 'Sustainability').click();
  await linkWith(user, 'Recycling').click();
  await linkWith(user, 'View stream').click();
  // Uses the dimensions of the image file, not of its box on the page, so it tells how the cover
  // was cropped. Until the image has loaded this is 0 / 0, or NaN, hence the polling.
  const shape = () =>
    user
      .locator('trelva-streams-details > article > img')
      .evaluate((cover: HTMLImageElement) => cover.naturalWidth / cover.naturalHeight);
  // 16 / 7 is about 2.286, and one digit of precision allows a difference below 0.05, so a ratio
  // of 2.30 passes and 2.35 does not.
  await expect.poll(shape).toBeCloseTo(16 / 7, 1);
});

test('the way back leads to the last post of a page, too', async ({ page, company }) => {
  await company.control('streamPosts', { streamId: 940, count: 50 });
  await signIn(page, company, 'jonas.keller', BREWING);
  const feed = page.getByRole('main');
  const last = page.locator('article[aria-posinset="20"]');
  const place = async () => Math.round((await last.boundingBox())?.y ?? 0);
  // Keeps scrolling until post 24 exists, which means that the page after post 20 has been loaded.
  // The short timeout and the zero interval make each failed look lead straight to another scroll.
  await expect(async () => {
    await feed.evaluate(area => (area.scrollTop += 1500));
    await expect(page.locator('article[aria-posinset="24"]')).toBeAttached({ timeout: 300 });
  }).toPass({ intervals: [0] });
  await last.evaluate(post => post.scrollIntoView());
  await feed.evaluate(area => (area.scrollTop -= 40));
  // Measured after the last scroll, because the return is compared with exactly this position.
  const before = await place();
  await last.locator('.name a').click();
  await page.waitForURL(/\/profile\//);
  // Until the next page is there, the list ends too soon for that place.
  let showNext!: () => void;
  const isShown = new Promise<void>(resolve => (showNext = resolve));
  // Holds back the second page, as numbering starts at 0, until showNext is called. The word
  // boundary keeps page=10 and the like from matching.
  await page.route(/posts\?.*page=1\b/, route => isShown.then(() => route.continue()));
  await page.goBack();
  // The post must be in view with only the first page present. Its exact height is checked after
  // the release, when the list is long enough to scroll that far.
  await expect(last).toBeInViewport();
  showNext();
  await expect.poll(place).toBe(before);
});

test('the server refuses the administration to who lacks its rights', async ({
  page,
  company,
  allowError,
}) => {
  allowError(/403/);
  // The form opens for this user as well; the refusal comes only when the server receives the
  // request.
  await signIn(page, company, 'nina.baumann', '/management/streams-categories/create');
  await title(page).fill('Mine');
  await button(page, 'Create').click();
  await expect(notice(page)).toContainText(SERVER_ERROR);

  await page.goto('/management/streams/edit/940');
  // Registered before the click so that a quick answer is not missed. The method is checked
  // because loading the stream may use the same address.
  const answer = page.waitForResponse(
    response => response.request().method() === 'POST' && response.url().endsWith('/940'),
  );
  await button(page, 'Update').click();
  expect((await answer).status()).toBe(403);
});

test.describe('on a phone', () => {
  test.use(PHONE);

  test('the way back from a profile ends where the reader was in the feed', async ({ page, company }) => {
    await company.control('streamPosts', { streamId: 940, count: 5 });
    await signIn(page, company, 'jonas.keller', '/streams/activity');
    const feed = page.getByRole('main');
    // With five posts this text fits one card; with fifty, "Older post 50" would contain it too.
    const last = post(page, 'Older post 5');
    // The main area scrolls, not the window, and more posts may load on the way, so it scrolls
    // again until the card is in view.
    await expect(async () => {
      await feed.evaluate(area => (area.scrollTop += 1500));
      await expect(last).toBeInViewport({ timeout: 300 });
    }).toPass({ intervals: [0] });
    await last.locator('.name a').click();
    await page.waitForURL(/\/profile\//);
    await page.goBack();
    await expect(last).toBeInViewport();
  });
});
