/*
 * Walks through the learner's pages in a browser: modules, courses, contents, tasks and events.
 * The tests inside the loop are registered once for each entry of SCREENS, so their steps must
 * hold on every screen listed there; the two after the loop run once. A test signs a user in at a
 * start address, finds its way by visible names and roles, and compares counts, addresses and
 * percentages that are fixed by the company's data. Several of them end with presses of "Back", so
 * the order of the visits before matters.
 */
import type { Page } from '@playwright/test';
import {
  SCREENS,
  SERVER_ERROR,
  button,
  expect,
  expectAccessible,
  link,
  notice,
  signIn,
  test,
} from './support';

const card = (page: Page, title: string) => page.locator('trelva-learners-card', { hasText: title });
/**
 * Narrowed to the visible button, because click() fails when its locator matches more than one
 * element.
 */
const back = (page: Page) => button(page, 'Back').filter({ visible: true }).click();

for (const [screen, options] of SCREENS) {
  test.describe(screen, () => {
    test.use(options);

    test('a learner finds a module through its course, looks at its tabs and goes back', async ({
      page,
      company,
    }) => {
      await signIn(page, company, 'elena.marti', '/learn/modules');
      const cards = page.locator('trelva-module-card');
      await expect(cards).toHaveCount(20);
      await expectAccessible(page);
      await cards.last().scrollIntoViewIfNeeded();
      // evaluate() scrolls at once, without the checks for a visible and stable element that
      // Playwright's own scrolling makes. Reaching the end of the list brings its next page: 20 +
      // 3 = 23 cards.
      await page.locator('trelva-paged-list-end').evaluate(end => end.scrollIntoView());
      await expect(cards).toHaveCount(23);

      await card(page, 'Espresso fundamentals').getByRole('link', { name: 'Barista level 1' }).click();
      await expect(page.getByText('Harbour & Pine Academy')).toBeVisible();
      await expect(page.getByRole('main').getByRole('listitem')).toHaveCount(3);
      await expectAccessible(page);
      await page.getByRole('link', { name: /Espresso fundamentals/ }).click();
      // The section in which she is behind.
      await expect(page.locator('trelva-module-content-card h3')).toHaveText(['Dialling in the grinder']);
      await expectAccessible(page);

      await page.getByRole('tab', { name: 'Overview' }).click();
      // Four of seven contents, and half of a fifth.
      await expect(page.locator('.card.status')).toContainText('64%');
      await expect(page.locator('.duration')).toContainText('(~6 weeks)');
      await expectAccessible(page);
      await page.locator('trelva-timeline').getByRole('button', { name: 'Your first days' }).click();
      // The entry in the timeline moves the focus to the section's own button. That name is
      // matched by its beginning, so further text in the button does no harm.
      await expect(page.getByRole('button', { name: /^Your first days/ })).toBeFocused();
      await page.getByRole('heading', { name: 'Know your coffee' }).click();
      await link(page, 'From cherry to cup').click();
      await expect(page).toHaveURL(/content\/1102$/);
      await page.goBack();
      // No section is clicked again after the return, so the links show only if the sections are
      // still open.
      await expect(link(page, 'From cherry to cup')).toBeVisible();
      await expect(link(page, 'Welcome and food safety')).toBeVisible();
      await page.getByRole('tab', { name: 'About' }).click();
      await expect(page.getByRole('link', { name: /Hannah Vogel/ })).toBeVisible();
      await expectAccessible(page);

      // Two presses lead over the course to the list: the tabs and the content visited in between
      // are no stops of their own.
      await back(page);
      await expect(page).toHaveURL('/learn/courses/921');
      await back(page);
      await expect(page).toHaveURL('/learn/modules');
    });

    test('"Back" finds a list’s further pages and a module’s open sections again', async ({
      page,
      company,
    }) => {
      await signIn(page, company, 'elena.marti', '/learn/modules');
      const cards = page.locator('trelva-module-card');
      await expect(cards).toHaveCount(20);
      await page.locator('trelva-paged-list-end').evaluate(end => end.scrollIntoView());
      await expect(cards).toHaveCount(23);
      await cards.last().getByRole('link').first().click();
      await expect(page).toHaveURL(/modules\/\d+/);
      await back(page);
      // The locator is resolved anew after the return, so this looks at the list as it was
      // rebuilt, scroll position included.
      await expect(cards.last()).toBeInViewport();

      await page.goto('/learn/modules/901/content');
      const contents = page.locator('trelva-module-content-card h3');
      await expect(contents).toHaveCount(1);
      // One card from the start and two from the section opened here make the 3 that must still be
      // there after "Back".
      await page.locator('trelva-expansion-panel-header').last().click();
      await expect(contents).toHaveCount(3);
      await page.locator('trelva-module-content-card').last().getByRole('link').first().click();
      await expect(page).toHaveURL(/content\/\d+$/);
      await back(page);
      await expect(contents).toHaveCount(3);
    });

    test('a task that is ticked off unlocks a lesson and shows in the overview', async ({
      page,
      company,
    }) => {
      await signIn(page, company, 'jonas.keller', '/learn/modules/903/content');
      const lesson = card(page, 'Pouring a heart');
      await expect(lesson).toContainText('Locked');
      // Worked by key, since the button gives way to "Reset progress" and the focus has to move on
      // to that one instead of getting lost.
      await button(page, 'Complete').press('Enter');
      await expect(button(page, 'Reset progress')).toBeFocused();
      await expect(lesson).not.toContainText('Locked');
      await page.getByRole('tab', { name: 'Overview' }).click();
      await expect(page.locator('.card.status')).toContainText('33%');

      await page.getByRole('tab', { name: 'Content' }).click();
      // The reset locks the lesson again, which is why the click on its card leads to the
      // explanation of how to unlock it. From there the task is completed a second time.
      await button(page, 'Reset progress').click();
      await expect(notice(page, 'Your progress has been reset.')).toBeVisible();
      // The whole card is the link.
      await lesson.click({ position: { x: 40, y: 40 } });
      await expect(page.getByRole('heading', { name: 'How to unlock?' })).toBeVisible();
      await expectAccessible(page);
      await page.locator('trelva-unlockable-content-details-card').click();
      await button(page, 'Complete').click();
      await expect(page.getByRole('dialog')).toContainText('Pouring a heart');
    });

    test('an event is joined, after a failure too', async ({ page, company, context, allowError }) => {
      allowError(/503/);
      await signIn(page, company, 'jonas.keller', '/learn/modules');
      await link(page, 'See all events').click();
      await page.getByRole('radio', { name: 'Past' }).click();
      await expect(link(page, 'Kick-off for new baristas')).toBeVisible();
      await expectAccessible(page);
      await page.getByRole('radio', { name: 'Upcoming' }).click();
      await link(page, 'Live tasting with Luca').click();
      await expect(page.getByText('Lerzenstrasse 12')).toBeVisible();
      await expectAccessible(page);

      // The failure stays in force until heal(), so the first press has to come before that call
      // and the second one after it.
      await company.fail({ path: '/rest/learning/user/modules/events/931/video-chat', status: 503 });
      await button(page, 'Join now').click();
      await expect(notice(page, SERVER_ERROR)).toBeVisible();
      await company.heal();
      // The wait for the new page starts together with the click; started afterwards, it could
      // miss a page that opens quickly.
      const [meeting] = await Promise.all([context.waitForEvent('page'), button(page, 'Join now').click()]);
      await expect(meeting.getByRole('heading')).toHaveText('Live tasting with Luca');
      // With a null opener, the meeting's page has no handle on the page it was opened from.
      expect(await meeting.evaluate(() => window.opener)).toBeNull();

      // "Past" was chosen before "Upcoming", yet the second press already reaches the modules:
      // switching between the two adds no stop.
      await back(page);
      await expect(page).toHaveURL('/learn/events/upcoming');
      await back(page);
      await expect(page).toHaveURL('/learn/modules');
    });
  });
}

test('what is not shared with a learner is unavailable', async ({ page, company, allowError }) => {
  allowError(/404/);
  await signIn(page, company, 'jonas.keller');
  // For shop leads: a module, its course and its event. Then a module that is switched off.
  for (const address of ['modules/908/about', 'courses/923', 'events/936', 'modules/909/about']) {
    await page.goto(`/learn/${address}`);
    await expect(page).toHaveURL('/error/unavailable');
  }
});

test('opening the catalogue counts as learning time', async ({ page, company }) => {
  // Not awaited yet: listening has to start before the sign-in, as the answer may arrive while the
  // page is still loading.
  const stamp = page.waitForResponse(response => response.url().endsWith('/rest/apps/track'));
  await signIn(page, company, 'jonas.keller', '/learn/modules');
  expect((await stamp).ok()).toBe(true);
});
