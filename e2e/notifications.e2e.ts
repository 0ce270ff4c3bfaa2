/*
 * Checks the notifications from both ends: one person comments on a post, and the other's bell,
 * menu and notification page have to follow without a reload. The bell carries the unread state in
 * its accessible name, and an unread row is known by its "More actions" button, which goes away
 * once the row is read. The tests cover the menu, the separate page, keyboard use, server failures
 * and the phone layout, where the bell is a link. Counts are read only after a row or message has
 * been waited for, because counting itself does not wait.
 */
import type { Page } from '@playwright/test';
import { PHONE, SERVER_ERROR, expect, expectAccessible, notice, signIn, test } from './support';

/**
 * Matches the start of the name only, so the same locator finds the bell as "Notifications" and as
 * "Notifications, Unread".
 */
const bell = (page: Page) => page.getByRole('button', { name: /^Notifications/ });
const menu = (page: Page) => page.getByRole('dialog', { name: 'Notifications' });
/** The post on which Nina Baumann, its author, hears of comments. */
const POST = 'New opening hours from 4 January';

/**
 * Opens the comments, writes one and waits until it is shown on the writer's own page. It begins
 * with a click on "Comment", so it is meant for a post whose comments are still closed; a second
 * comment goes straight to the open field.
 */
async function comment(page: Page, text: string) {
  const post = page.getByRole('article').filter({ hasText: POST });
  await post.getByRole('button', { name: 'Comment', exact: true }).click();
  const own = post.locator('trelva-news-post-comments');
  await own.getByRole('textbox').fill(text);
  await own.getByRole('button', { name: 'Post' }).click();
  await expect(post.getByText(text)).toBeVisible();
}

test('tells at once what others do, and leads there', async ({ enter }) => {
  const nina = await enter('nina.baumann');
  await expect(bell(nina)).toHaveAccessibleName('Notifications, Unread');
  await bell(nina).click();
  await expect(menu(nina).getByRole('listitem').first()).toBeVisible();
  await nina.keyboard.press('Escape');
  // The server has heard that she looked.
  await expect(bell(nina)).toHaveAccessibleName('Notifications');

  const elena = await enter('elena.marti');
  await comment(elena, 'Until when on Sundays?');
  await expect(bell(nina)).toHaveAccessibleName('Notifications, Unread');
  await bell(nina).click();
  // The name is matched in part, so the link is found with "Unread" before it and also later, once
  // it has been read.
  const news = menu(nina).getByRole('link', { name: `Elena Marti commented on your post: ${POST}` });
  await expect(news).toHaveAccessibleName(/^Unread/);
  await news.click();
  await expect(menu(nina)).toBeHidden();
  await expect(nina).toHaveURL(/\/home\/\d+$/);
  await expect(nina.getByRole('heading', { name: POST })).toBeVisible();

  await bell(nina).click();
  await expect(news).not.toHaveAccessibleName(/^Unread/);
  await nina.keyboard.press('Escape');

  // The page is open already: it loads what is new, and leaves what is being typed.
  const answer = nina.locator('trelva-news-post-comments').getByRole('textbox');
  // The comments may or may not be open after following the link, and a click could close open
  // ones. isVisible() answers at once, without waiting.
  if (!(await answer.isVisible())) {
    await nina.getByRole('button', { name: 'Comment', exact: true }).click();
  }
  await answer.fill('Until one');
  const other = elena.locator('trelva-news-post-comments');
  await other.getByRole('textbox').fill('And on Mondays?');
  await other.getByRole('button', { name: 'Post' }).click();
  await expect(bell(nina)).toHaveAccessibleName('Notifications, Unread');
  await bell(nina).click();
  // Two comments on the same post can give two links of this name, and a click needs exactly one.
  await news.first().click();
  await expect(nina.getByText('And on Mondays?')).toBeVisible();
  // The link leads to the page that is already open. It must fetch the new comment without
  // building the field anew, which would lose the draft.
  await expect(answer).toHaveValue('Until one');

  // Another post replaces this one, with its own comments.
  await bell(nina).click();
  await menu(nina).getByRole('link', { name: 'Thank you for a record December' }).click();
  await expect(nina.getByText('So proud of all of you.')).toBeVisible();
});

test('works with the keyboard alone, and leaves the menu open for the next mark', async ({ enter }) => {
  const page = await enter('elena.marti');
  await bell(page).press('Enter');
  const rows = menu(page).getByRole('listitem');
  const unread = rows.filter({ has: page.getByRole('button', { name: 'More actions' }) });
  await expect(rows.first()).toBeVisible();
  await expectAccessible(page, '.cdk-overlay-container');
  const before = await unread.count();
  // With at least two unread, one is left after the first is marked, so the steps that follow
  // still have something to work on.
  expect(before).toBeGreaterThan(1);

  await unread.first().getByRole('button', { name: 'More actions' }).press('Enter');
  await page.getByRole('menuitem', { name: 'Mark as read' }).press('Enter');
  await expect(unread).toHaveCount(before - 1);
  // The button that had the focus is gone with the mark. The focus has to land on a row, or a
  // keyboard user would be thrown out of the list.
  await expect(rows.first().getByRole('link')).toBeFocused();

  // The arrow key moves the choice from "All" to "Unread". With 3 unread at the start and one
  // marked, 2 rows remain.
  await menu(page).getByRole('radio', { name: 'All' }).press('ArrowRight');
  await expect(rows).toHaveCount(before - 1);
  await menu(page).getByRole('button', { name: 'Mark all as read' }).press('Enter');
  await expect(unread).toHaveCount(0);
  await page.keyboard.press('Escape');
  // Closing the menu gives the focus back to the button that opened it.
  await expect(bell(page)).toBeFocused();

  await bell(page).press('Enter');
  await expect(rows.first()).toBeVisible();
  await menu(page).getByRole('radio', { name: 'Unread' }).click();
  await expect(menu(page).getByText('You’ve read all your notifications.')).toBeVisible();
});

test('shows all of them on their page', async ({ enter, company }) => {
  await company.addPosts(50);
  const page = await enter('nina.baumann');
  await bell(page).click();
  await menu(page).getByRole('link', { name: 'See all notifications' }).click();
  const rows = page.getByRole('main').getByRole('listitem');
  // Index 19 is the twentieth row, so a first portion of 20 has arrived.
  await expect(rows.nth(19)).toBeVisible();
  await expect(bell(page)).toBeDisabled();
  await expectAccessible(page, 'main');
  // Each round goes to the present end, which moves down as further rows are loaded, until more
  // than 50 are there.
  await expect(async () => {
    await page.getByRole('main').evaluate(area => area.scrollTo(0, area.scrollHeight));
    expect(await rows.count()).toBeGreaterThan(50);
  }).toPass();

  await page.getByRole('radio', { name: 'Unread' }).click();
  await expect(page).toHaveURL('/notification/unread');
  // The list was scrolled to its end, so a first row in view shows that changing the filter goes
  // back to the top.
  await expect(rows.first()).toBeInViewport();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  // Changing the filter must not count as a step: "Back" leads to the feed and not to the list of
  // all notifications.
  await expect(page).toHaveURL('/home');
});

test('offers on their page what has come in since', async ({ enter }) => {
  const page = await enter('nina.baumann', '/notification/unread');
  // Otherwise the client asks for it as soon as something comes in.
  await page.context().grantPermissions(['notifications']);
  const rows = page.getByRole('main').getByRole('listitem');
  await expect(rows.first()).toBeVisible();
  const elena = await enter('elena.marti');
  await comment(elena, 'Until when on Sundays?');
  await expect(notice(page)).toContainText('You have new notifications.');
  await notice(page).getByRole('button', { name: 'Refresh now' }).click();
  await expect(rows.first()).toContainText('Elena Marti commented on your post');
  // Looks for rows without the button, that is, rows already read. None may turn up in the list of
  // unread ones after the refresh.
  await expect(rows.filter({ hasNot: page.getByRole('button', { name: 'More actions' }) })).toHaveCount(0);

  // It was opened by its address: no page of the client stands before it.
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(page).toHaveURL('/home');
});

test('goes on when the server fails in between', async ({ enter, company, allowError }) => {
  allowError(/503/);
  await company.addPosts(50);
  await company.fail({ path: '/rest/notifications', status: 503 });
  const page = await enter('jonas.keller');
  await bell(page).click();
  await expect(menu(page).getByRole('alert')).toHaveText('This could not be loaded.');
  await company.heal();
  await menu(page).getByRole('button', { name: 'Try again' }).click();
  // Not bound to the menu, so that the same locator also counts the rows on the notification page
  // later.
  const rows = page.getByRole('listitem').filter({ has: page.locator('time') });
  await expect(rows).toHaveCount(20);

  // Marking is a POST, so it fails while the list can still be read.
  await company.fail({ path: '/rest/notifications', verb: 'POST', status: 503 });
  await menu(page).getByRole('button', { name: 'Mark all as read' }).click();
  await expect(notice(page)).toContainText(SERVER_ERROR);
  // The failed mark must leave unread rows as they are: at least one still has its button.
  await expect(menu(page).getByRole('button', { name: 'More actions' })).not.toHaveCount(0);

  await menu(page).getByRole('link', { name: 'See all notifications' }).click();
  await expect(rows.nth(19)).toBeVisible();
  // Now reading fails too, but only after the first 20 rows are there, so the error concerns the
  // next portion.
  await company.fail({ path: '/rest/notifications', verb: 'GET', status: 503 });
  await page.getByRole('main').evaluate(area => area.scrollTo(0, area.scrollHeight));
  await expect(page.getByRole('main').getByRole('alert')).toBeVisible();
  // Counted once the error is shown, when the failed portion can no longer add rows.
  const loaded = await rows.count();
  await company.heal();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect.poll(() => rows.count()).toBeGreaterThan(loaded);
});

test('offers to load the client anew when a release has replaced the menu', async ({ enter, allowError }) => {
  allowError(/404|dynamically imported|NG0750/);
  const page = await enter('jonas.keller', '/error/unavailable');
  await expect(bell(page)).toBeVisible();
  // Set before the first click on the bell, because the code of the menu is fetched only then.
  // From here on such a file is answered with 404.
  await page.route('**/chunk-*.js', route => route.fulfill({ status: 404 }));
  await bell(page).click();
  await expect(notice(page).getByRole('button', { name: 'REFRESH NOW' })).toBeVisible();
});

test.describe('on a phone', () => {
  test.use(PHONE);

  test('has the notifications behind the bell of the bar', async ({ page, company }) => {
    await signIn(page, company, 'elena.marti');
    await page.getByRole('link', { name: 'Notifications, Unread' }).click();
    await expect(page).toHaveURL('/notification/all');
    const more = page.getByRole('button', { name: 'More actions' });
    // Makes sure there is something unread; otherwise the count of 0 after marking would prove
    // nothing.
    await expect(more).not.toHaveCount(0);
    await expectAccessible(page);
    await page.getByRole('button', { name: 'Mark all as read' }).click();
    await expect(more).toHaveCount(0);
    await page.getByRole('button', { name: 'Back' }).click();
    // The exact name rules out "Notifications, Unread", so the bar must have taken note of the
    // marking.
    await expect(page.getByRole('link', { name: 'Notifications', exact: true })).toBeVisible();
  });
});
