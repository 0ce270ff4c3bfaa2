/*
 * Plays through the news feed in real browser pages with Playwright, at times with two signed-in
 * people, so that what one does can be checked on the other's screen. The helpers find a card by
 * its title and a button by its name within that card; being locators, they are looked up afresh
 * at each use. The feed renders only the cards near the window, so a post further down has to be
 * scrolled to before it can be read or clicked. A server failure is set up before the action that
 * should meet it, and usually healed before the retry.
 */
import type { Page } from '@playwright/test';
import { PHONE, SERVER_ERROR, expect, expectAccessible, notice, signIn, test } from './support';

const HOURS = 'New opening hours from 4 January';
const BLEND = 'The winter blend is here';
const THANKS = 'Thank you for a record December';
const LIST = '/rest/news/list';

const posts = (page: Page) => page.locator('trelva-news-post-card');
/**
 * The title has to match exactly: a loose match for "Older post 4" would also find "Older post
 * 40", and a click on two cards fails in Playwright.
 */
const post = (page: Page, title: string) =>
  posts(page).filter({ has: page.getByRole('heading', { name: title, exact: true }) });
/**
 * The exact name keeps "Like" apart from "42 Likes" and "Comment" from "8 Comments", which are
 * buttons of the same card.
 */
const action = (page: Page, title: string, name: string) =>
  post(page, title).getByRole('button', { name, exact: true });

/**
 * Moves the scrolling area by a number of its own visible heights, fractions included: 0.5 on an
 * area 800 pixels high moves it by 400. With 0 nothing moves, but the wait below still takes
 * place.
 */
const scroll = (page: Page, pages: number) =>
  page.getByRole('main').evaluate(async (area, count) => {
    area.scrollBy(0, count * area.clientHeight);
    // The first callback runs before the next frame is painted, the second one a frame later, so
    // the page has had a frame to react to the new position before the caller counts cards.
    await new Promise(resolve => requestAnimationFrame(() => requestAnimationFrame(resolve)));
  }, pages);

/** Scrolls on until the post is there: the feed holds only what is near the window. */
async function find(page: Page, title: string) {
  // count() does not wait, so the whole block is repeated, 50 ms apart, until the card is there.
  // It searches downwards only: a post above the present position is not found unless the test
  // goes back to the top first.
  await expect(async () => {
    // Half a window at a time leaves an overlap, so no card is jumped over. Once the card is there
    // the step is 0, and the line below checks that it is still there two frames later.
    await scroll(page, (await post(page, title).count()) ? 0 : 0.5);
    expect(await post(page, title).count()).toBe(1);
  }).toPass({ intervals: [50] });
  await post(page, title).scrollIntoViewIfNeeded();
}

async function choose(page: Page, title: string, entry: string) {
  // The button belongs to the card, but the menu entry is looked up on the whole page, so only one
  // such menu may be open at a time.
  await action(page, title, 'More actions').click();
  await page.getByRole('menuitem', { name: entry }).click();
}

/**
 * Gives the titles rendered at this moment, in page order and without waiting. Callers first wait
 * for a certain post, or poll.
 */
const titles = (page: Page) => posts(page).locator('h2').allTextContents();

test('shows others at once what a reader does with a post', async ({ enter }) => {
  const [reader, author] = [await enter('jonas.keller'), await enter('nina.baumann')];
  await expectAccessible(reader, 'main');
  // The reader's own like is among the 42, as the pressed button shows. Taking it back must
  // therefore give 42 - 1 = 41 on the author's page, which is not reloaded in between.
  await expect(action(author, HOURS, '42 Likes')).toBeVisible();
  await expect(action(reader, HOURS, 'Like')).toHaveAttribute('aria-pressed', 'true');
  await action(reader, HOURS, 'Like').click();
  await expect(action(reader, HOURS, 'Like')).toHaveAttribute('aria-pressed', 'false');
  await action(reader, HOURS, 'Mark as read').click();
  await expect(post(reader, HOURS).getByRole('img', { name: 'You have confirmed' })).toBeVisible();
  await expect(post(reader, HOURS)).toContainText('Pinned · Enterprise news');
  await expect(action(author, HOURS, '41 Likes')).toBeVisible();

  await action(reader, HOURS, 'Follow').click();
  await expect(action(reader, HOURS, 'Unfollow')).toBeVisible();

  await action(author, HOURS, '119/317 Read').click();
  const readers = author.getByRole('dialog', { name: '119 of 317 have read this post' });
  // The list starts with 20 of the 119 names.
  await expect(readers.getByRole('link')).toHaveCount(20);
  await readers.getByRole('radio', { name: 'Pending' }).click();
  await expect(readers.getByRole('link', { name: 'Elena Marti' })).toBeVisible();
  await expectAccessible(author, '.cdk-overlay-container');
});

test('filters the feed, and says so when nothing is left', async ({ enter, company, allowError }) => {
  const page = await enter('elena.marti');
  await action(page, BLEND, 'Roastery').click();
  await expect(post(page, HOURS)).toBeHidden();
  await expect(page.getByRole('button', { name: 'Tags: Roastery' })).toBeVisible();
  await find(page, 'Roast plan, week 49');
  // Only the first three are compared, since more cards may follow. They have to be rendered
  // together, so the search above must not have scrolled far.
  expect((await titles(page)).slice(0, 3)).toEqual([BLEND, 'Roast plan, week 50', 'Roast plan, week 49']);

  await page.getByRole('button', { name: 'Filter', exact: true }).click();
  await page.getByRole('button', { name: 'Attachments' }).click();
  await page.getByRole('checkbox', { name: 'Excel' }).check();
  await expectAccessible(page, '.cdk-overlay-container');
  // Closes the overlay with the file types and leaves the filter itself open, where "Apply" is
  // clicked next.
  await page.keyboard.press('Escape');
  await expectAccessible(page, 'trelva-news-filter-container');
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(page.getByText('No results found')).toBeVisible();

  allowError(/500/);
  // Set before the reset, because it is the reset that asks for the list again.
  await company.fail({ path: LIST, status: 500 });
  await page.getByRole('button', { name: 'Reset filters' }).click();
  await expect(notice(page)).toContainText(SERVER_ERROR);
  await company.heal();
  await page.getByRole('button', { name: 'Try again' }).click();
  // The tag filter had hidden this post, so seeing it proves that the retry loads the feed without
  // filters.
  await expect(post(page, HOURS)).toBeVisible();
});

test('replaces the pinned post, and says so when that fails', async ({ enter, company, allowError }) => {
  const page = await enter('elena.marti');
  await find(page, THANKS);
  // Used twice, with the server failing and then working, so both outcomes come from the same
  // clicks. "OK" answers the question whether the post pinned so far may be replaced.
  const pinInstead = async () => {
    await choose(page, THANKS, 'Pin to Top');
    await page.getByRole('dialog', { name: 'Pin to Top' }).getByRole('button', { name: 'OK' }).click();
  };
  allowError(/500/);
  // Only POST fails; the feed can still be read while the pinning goes wrong.
  await company.fail({ path: '/rest/news/messages', verb: 'POST', status: 500 });
  await pinInstead();
  await expect(notice(page)).toContainText('The post could not be pinned');
  await expect(post(page, THANKS)).not.toContainText('Pinned');

  await company.heal();
  await pinInstead();
  await expect(notice(page)).toContainText('The post is pinned');
  await expect(post(page, THANKS)).toContainText('Pinned · Enterprise news');

  // The search for the other post has moved the feed down. The two posts needed now are near its
  // top and may not be rendered until it is back there.
  await page.getByRole('main').evaluate(area => area.scrollTo(0, 0));
  await expect(post(page, HOURS)).not.toContainText('Pinned');
  // Here the dialog asks for a day and is closed with "Save". The post is then pinned as team
  // news, while the one before was pinned as enterprise news.
  await choose(page, BLEND, 'Pin to Top');
  await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click();
  await expect(notice(page)).toContainText('The post is pinned until that day');
  await expect(post(page, BLEND)).toContainText('Pinned · Team news');
});

test('asks before it replaces the pinned post, also on the page of a post that was opened by its address', async ({
  enter,
}) => {
  const page = await enter('elena.marti', '/home/3004');
  await choose(page, THANKS, 'Pin to Top');
  await page.getByRole('dialog', { name: 'Pin to Top' }).getByRole('button', { name: 'OK' }).click();
  await expect(post(page, THANKS)).toContainText('Pinned · Enterprise news');
  // The page was opened by its address, so the feed is first loaded here and must already show the
  // old post as no longer pinned.
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(post(page, HOURS)).not.toContainText('Pinned');
});

test('goes on below the last post while new ones arrive', async ({ enter, company }) => {
  // Posts added without a second argument appear as "Older post 1" and so on; with true they
  // appear as "New post" at the upper end.
  await company.addPosts(40);
  const page = await enter('jonas.keller');
  // The first part of the feed must be loaded before the five new posts arrive. Otherwise they
  // would simply belong to that first answer, and nothing would move.
  await expect(post(page, HOURS)).toBeVisible();
  await company.addPosts(5, true);
  // Collects titles by their position in the whole feed. No single moment shows all of them, so
  // the map is filled round by round; a position seen again is overwritten with its latest title.
  const places = new Map<string | null, string>();
  await expect(async () => {
    const rows = await page
      .getByRole('article')
      .evaluateAll(articles =>
        articles.map(row => [row.ariaPosInSet, row.querySelector('h2')?.textContent ?? ''] as const),
      );
    rows.forEach(([place, title]) => places.set(place, title));
    // Less than a full window, so that successive views overlap and no card is passed unseen.
    await scroll(page, 0.8);
    expect([...places.values()]).toContain('Older post 40');
  }).toPass({ intervals: [50] });
  // Finds posts loaded twice. If the new ones shifted the next part, a title would come back at a
  // second position, say 50 positions with only 45 different titles.
  expect(new Set(places.values()).size).toBe(places.size);
  // Finds posts left out: all 40 must have been seen on the way down.
  expect([...places.values()].filter(title => title.startsWith('Older post'))).toHaveLength(40);
});

test('keeps what a reader writes while the feed changes', async ({ enter, company }) => {
  const [reader, author] = [await enter('luca.bianchi'), await enter('elena.marti')];
  await action(reader, BLEND, 'Comment').click();
  const field = post(reader, BLEND).getByRole('textbox');
  // Ends with a space and leaves the focus in the field, where the typing goes on further down.
  await field.pressSequentially('Smells ');
  await action(author, BLEND, 'Like').click();
  // The new count reaches the very card in which the reader is writing, so that card is updated
  // while its field is in use.
  await expect(action(reader, BLEND, '15 Likes')).toBeVisible();
  await choose(author, HOURS, 'Delete');
  await author.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await expect(notice(reader)).toContainText('There is something new in the feed');
  // Types to whatever has the focus instead of addressing the field. If an update had moved the
  // focus or replaced the field, "great" would be missing from "Smells great".
  await reader.keyboard.type('great');
  await expect(field).toHaveValue('Smells great');

  await company.addPosts(1, true);
  await notice(reader).getByRole('button', { name: 'Refresh now' }).click();
  // In view, not just present: refreshing also has to bring the reader to the upper end of the
  // feed.
  await expect(post(reader, 'New post 1')).toBeInViewport();
  await expect(post(reader, HOURS)).toHaveCount(0);
  await expect(post(author, HOURS)).toHaveCount(0);
});

test('opens a post by its address, and leads on when it is gone', async ({ enter, allowError }) => {
  const page = await enter('elena.marti', '/home/3001');
  // Nobody has clicked "Comment" here: on its own page a post shows its comments from the start, 5
  // of 8 at first.
  await expect(post(page, HOURS).getByText('5/8')).toBeVisible();
  await expectAccessible(page, 'main');
  await choose(page, HOURS, 'Delete');
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await page.waitForURL('/home');
  await expect(post(page, BLEND)).toBeVisible();
  await expect(post(page, HOURS)).toHaveCount(0);

  allowError(/404/);
  // A post deleted a moment ago, a number without a post and something that is no number must all
  // end at the same address.
  for (const gone of ['3001', '999999', 'nonsense']) {
    await page.goto(`/home/${gone}`);
    await page.waitForURL('/error/unavailable');
  }
  await page.goto('/home/3002');
  // The browser's previous entry is the error page from the loop, yet the button has to lead to
  // the feed.
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await page.waitForURL('/home');
});

// Makes two tests from one body: the key completes the title, the value decides whether the
// browser's own scroll anchoring stays on.
for (const [browser, keepsPlace] of Object.entries({
  'keeps the place': true,
  'leaves that to the page': false,
})) {
  test(`leads back to the same place of a feed that has grown, in a browser that ${browser}`, async ({
    enter,
    company,
  }) => {
    await company.addPosts(60);
    const page = await enter('jonas.keller');
    if (!keepsPlace) {
      // Both steps are needed to stand in for a browser without scroll anchoring: the style
      // switches it off, and the replaced function makes a script that asks for the feature hear
      // "no". A reload would undo both, so the test moves on by link and history only.
      await page.addStyleTag({ content: 'main { overflow-anchor: none }' });
      await page.evaluate(() => (CSS.supports = () => false));
    }
    const title = 'Older post 30';
    // Its comments are closed again on the way back.
    await action(page, HOURS, 'Comment').click();
    await expect(post(page, HOURS).getByText('5/8')).toBeVisible();
    await find(page, title);
    // Rounded, because positions can be fractions of a pixel. A card without a box counts as 0.
    const place = async () => Math.round((await post(page, title).boundingBox())?.y ?? 0);
    // The size of the whole feed as the cards announce it, not the number of cards rendered.
    const size = async () => Number(await page.getByRole('article').first().getAttribute('aria-setsize'));
    const [before, sizeBefore] = [await place(), await size()];
    await post(page, title).getByRole('link').first().click();
    await expect(post(page, title)).toBeHidden();
    await company.addPosts(30, true);
    await page.goBack();
    // Waits until the feed has grown. Without this, the next line could pass on the old feed,
    // before the 30 posts above the card had a chance to push it down.
    await expect.poll(size).toBeGreaterThan(sizeBefore);
    await expect.poll(place).toBe(before);
    // The wheel acts on what lies under the pointer, so the pointer has to be over the scrolling
    // area first.
    await page.getByRole('main').hover();
    await page.mouse.wheel(0, -100_000);
    // The second card, because the first place belongs to the pinned post.
    await expect(posts(page).nth(1)).toContainText('New post');
  });
}

test('offers what was posted while the line was down', async ({ enter, company }) => {
  const page = await enter('jonas.keller');
  await expect(page.getByRole('article').first()).toBeVisible();
  await company.socket('close');
  // Added after the socket is closed, so the old connection cannot announce it; the page has to
  // notice by itself that it missed something.
  await company.addPosts(1, true);
  await notice(page, 'There is something new in the feed')
    .getByRole('button', { name: 'Refresh now' })
    .click();
  await expect(post(page, 'New post 1')).toBeVisible();
});

test('tries again what failed', async ({ enter, company, allowError }) => {
  allowError(/500/);
  await company.addPosts(20);
  // Starts away from the news, so that the first request for the list is the one that fails.
  const page = await enter('jonas.keller', '/account/my-profile/language');
  await company.fail({ path: LIST, status: 500 });
  await page.getByRole('navigation').getByRole('link', { name: 'News' }).click();
  await expect(page.getByText('This could not be loaded.')).toBeVisible();
  await expectAccessible(page, 'main');
  await company.heal();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(post(page, HOURS)).toBeVisible();

  // A wider path than that of the list: both the like and the loading of further posts have to
  // fail now.
  await company.fail({ path: '/rest/news', status: 500 });
  await action(page, HOURS, 'Like').click();
  await expect(notice(page)).toContainText(SERVER_ERROR);
  await page.getByRole('main').evaluate(area => area.scrollTo(0, area.scrollHeight));
  await expect(page.getByText('This could not be loaded.')).toBeVisible();
  await company.heal();
  await page.getByRole('button', { name: 'Try again' }).click();
  await find(page, 'Older post 20');

  const menu = page.locator('trelva-main-menu');
  await menu.getByRole('link', { name: 'Coaching' }).click();
  await page.waitForURL('/coaching/**');
  // Added while the feed is left. Coming back, the page has to show the posts it had together with
  // the error, and the new post only after the retry.
  await company.addPosts(1, true);
  await company.fail({ path: LIST, status: 500 });
  await menu.getByRole('link', { name: 'News' }).click();
  await expect(page.getByText('This could not be loaded.')).toBeInViewport();
  await expect(post(page, HOURS)).toBeVisible();
  await company.heal();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(post(page, 'New post 1')).toBeVisible();
  await expect(page.getByText('This could not be loaded.')).toBeHidden();
});

test('a start asks for the feed once, and again only when that has failed', async ({
  page,
  company,
  allowError,
}) => {
  allowError(/401/);
  await signIn(page, company, 'jonas.keller');
  // Counting starts only after the feed is shown, so that requests made while signing in are left
  // out.
  await expect(post(page, HOURS)).toBeVisible();
  let requests = 0;
  page.on('request', request => {
    // Adds 1 for a GET of the list and 0 for anything else.
    requests += Number(request.method() === 'GET' && request.url().includes(LIST));
  });
  await page.reload();
  await expect(post(page, HOURS)).toBeVisible();
  expect(requests).toBe(1);

  // Only the first request is refused. The counter runs on: 1 from the reload before, 1 refused
  // and 1 repeated make 3.
  await company.fail({ path: LIST, verb: 'GET', status: 401, times: 1 });
  await page.reload();
  await expect(post(page, HOURS)).toBeVisible();
  expect(requests).toBe(3);
});

test('holds only what is near the window, and stands still while pictures load', async ({
  enter,
  company,
}) => {
  await company.addPosts(500);
  // Holds the pictures back for 1.5 seconds, so that they arrive while shifts are being recorded.
  await company.fail({ path: '/media', delay: 1500 });
  const page = await enter('jonas.keller');
  await expect(post(page, HOURS)).toBeVisible();
  const shifts = page.evaluate(async () => {
    const moved: string[] = [];
    // Tells whether a node lies within the news list. Text nodes have no closest(), hence the
    // optional call; shifts elsewhere on the page are ignored.
    const isMedia = (node?: Node | null) => (node as Element | null)?.closest?.('trelva-news-list');
    new PerformanceObserver(list =>
      (list.getEntries() as (PerformanceEntry & { sources: { node?: Node }[] })[]).forEach(({ sources }) =>
        sources.filter(({ node }) => isMedia(node)).forEach(({ node }) => moved.push(String(node?.nodeName))),
      ),
    ).observe({ type: 'layout-shift', buffered: false });
    // Outlasts the delay of the pictures by 2.5 seconds. The names of the moved nodes are
    // returned, so a failure shows what has shifted.
    await new Promise(resolve => setTimeout(resolve, 4000));
    return moved;
  });
  expect(await shifts).toEqual([]);
  await company.heal();
  await find(page, 'Older post 100');
  // More than 500 posts exist, but far fewer may be in the page at once, even after a long way
  // down.
  expect(await posts(page).count()).toBeLessThan(20);
});

test('closes a picture by "back", and leaves the history as it was', async ({ enter }) => {
  // Begins on another page of the client, so that there is an entry before the feed to return to
  // at the end.
  const page = await enter('elena.marti', '/notification/all');
  await page.getByRole('link', { name: /^News/ }).first().click();
  await expect(post(page, HOURS)).toBeVisible();
  await find(page, BLEND);
  const picture = post(page, BLEND).locator('a[data-gallery]').first();
  const gallery = page.locator('trelva-media-gallery dialog');
  // The code of the gallery is still on its way at the second click.
  await picture.dblclick();
  await expect(gallery).toBeVisible();
  // One step back must be enough. If the double click had added two entries, the gallery would
  // still be open after it.
  await page.goBack();
  await expect(gallery).toBeHidden();
  await expect(page).toHaveURL('/home');
  await expect(picture).toBeInViewport();

  await picture.click();
  await expect(gallery).toBeVisible();
  // The wait is set up together with the key press, since closing moves through the history and
  // the event could otherwise pass unnoticed.
  await Promise.all([page.waitForEvent('framenavigated'), page.keyboard.press('Escape')]);
  await page.reload();
  await expect(post(page, HOURS)).toBeVisible();
  await page.goForward();
  // Going forward reaches the entry the picture has left behind, and the page must step off it by
  // itself. If it stayed there, the single step back below would end at the feed and not at the
  // notifications.
  await expect.poll(() => page.evaluate(() => 'cover' in history.state)).toBe(false);
  await page.goBack();
  await expect(page).toHaveURL(/notification/);
});

test('opens the comments without a line, and loads them when it is back', async ({ enter, allowError }) => {
  // Other parts of the feed miss their code meanwhile, and say so.
  allowError(/ERR_INTERNET_DISCONNECTED|NG0750|version information/);
  const page = await enter('jonas.keller');
  await expect(post(page, HOURS)).toBeVisible();
  // Lets running requests finish, so that cutting the line hits only what the click asks for.
  await page.waitForLoadState('networkidle');
  await page.context().setOffline(true);
  await action(page, HOURS, 'Comment').click();
  await expect(action(page, HOURS, 'Try again')).toBeVisible();
  await page.context().setOffline(false);
  await action(page, HOURS, 'Try again').click();
  await expect(page.locator('trelva-news-comment')).toHaveCount(5);
});

test('shows guests only what they may do', async ({ enter }) => {
  const page = await enter('marc.dubois');
  // Has to come first: the checks for a count of 0 would also pass on a page that has not loaded
  // yet.
  await expect(action(page, HOURS, 'Like')).toBeVisible();
  await expect(action(page, HOURS, 'Follow')).toHaveCount(0);
  await expect(action(page, HOURS, '42 Likes')).toBeDisabled();
  await expect(action(page, HOURS, '8 Comments')).toHaveCount(0);
  await expect(action(page, HOURS, 'More actions')).toHaveCount(0);
  await expect(page.getByText('Create a post')).toHaveCount(0);
  await action(page, HOURS, 'Comment').click();
  // Guests may read comments. Waiting for them makes the missing text field below mean something.
  await expect(post(page, HOURS).getByText('5/8')).toBeVisible();
  await expect(post(page, HOURS).getByRole('textbox')).toHaveCount(0);
});

test.describe('on a phone', () => {
  test.use(PHONE);

  test('offers to download a picture under the finger, and filters in a sheet', async ({ page, company }) => {
    await signIn(page, company, 'elena.marti');
    await find(page, BLEND);
    const picture = post(page, BLEND).getByRole('link', { name: 'espresso.jpg' });
    await picture.scrollIntoViewIfNeeded();
    const touch = { pointerType: 'touch', isPrimary: true, bubbles: true, clientX: 100, clientY: 400 };
    // Only the press is sent, no release, so the finger stays down until the menu appears.
    await picture.dispatchEvent('pointerdown', touch);
    // Awaited only after the click; set up later, it could miss the download.
    const download = page.waitForEvent('download');
    await page.getByRole('menuitem', { name: 'Download file' }).click();
    expect((await download).suggestedFilename()).toBe('espresso.jpg');

    await page.getByRole('main').evaluate(area => area.scrollTo(0, 0));
    await page.getByRole('button', { name: 'Filter', exact: true }).click();
    await page.getByRole('button', { name: 'Shared with' }).click();
    const sheet = page.getByRole('dialog', { name: 'Shared with' });
    await sheet.getByRole('radio', { name: 'One or multiple teams' }).check();
    await sheet.getByText('Roastery team').click();
    const box = await sheet.boundingBox();
    // The sheet must start at the left edge, be 390 wide and end at 844: a top of 300 needs a
    // height of 544. Without a box the value is null, and the comparison fails.
    expect(box && [box.x, box.width, Math.round(box.y + box.height)]).toEqual([0, 390, 844]);
    await sheet.getByRole('button', { name: 'Close' }).click();
    await page.getByRole('button', { name: 'Apply' }).click();
    await expect(page.getByRole('button', { name: 'Shared with: Roastery team' })).toBeVisible();
    // Polled, because titles() reads just once and the filtered feed may take a moment.
    await expect.poll(() => titles(page)).not.toContain(HOURS);

    // Matches a single digit only: "3 posts" fits, "12 posts" does not.
    await page.getByRole('button', { name: /^\d posts$/ }).click();
    await expect(page.getByText('Scheduled posts can be managed on a computer.')).toBeVisible();
  });
});
