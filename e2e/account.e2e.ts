/*
 * Drives the account pages in a browser as several users, and checks that what they enter is kept,
 * shown to others and within reach. The tests sign in at an address, change something through
 * labels and roles as a person would, then look again after a reload, in a colleague's page or
 * after going back. Locators are resolved anew at each use, so one that is declared early still
 * works after a reload or a deletion. The steps in a test build on each other and can't be
 * reordered freely.
 */
import type { Locator, Page } from '@playwright/test';
import { PHONE, button, expect, expectAccessible, notice, signIn, test } from './support';

/**
 * Looks inside the main region, so a link of the same name in the navigation around it doesn't
 * make the locator ambiguous. A string matches any part of the name in any case; a regular
 * expression keeps to its own case.
 */
const linkInPage = (page: Page, name: string | RegExp) => page.getByRole('main').getByRole('link', { name });

test('a new picture, password and language are still there after a reload', async ({ page, company }) => {
  await signIn(page, company, 'jonas.keller', '/account/my-profile/edit');
  await page.locator('[type=file]').setInputFiles('platform/seed/pictures/lake.small.jpg');
  await page.getByLabel('Screen name').fill('Jonas K.');
  await page.getByLabel('Date of birth').fill('04/18/1997');
  await page.getByPlaceholder('You can enter multiple locations').fill('Gen');
  // The text typed before it is just a search: the place counts once its option is chosen.
  await page.getByRole('option', { name: 'Geneva' }).click();
  await expectAccessible(page);
  await page.getByRole('button', { name: 'Update profile' }).click();
  await expect(notice(page)).toContainText('Changes saved');
  const card = page.locator('trelva-person-card');
  // Read once, as a plain string, after the notice of success. The comparison after the reload
  // needs this fixed value, while the card itself is looked up again.
  const picture = (await card.locator('img').getAttribute('src'))!;

  await linkInPage(page, 'Change password').click();
  await page.getByLabel('Current password*').fill(company.password);
  await page.getByLabel('New password*').fill('Ristretto-2-go!');
  await page.getByRole('button', { name: 'Update password' }).click();
  await expect(notice(page)).toContainText('Your password has been changed.');

  await linkInPage(page, /Language/).click();
  await page.getByRole('button', { name: 'Deutsch' }).click();
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('Sprache');

  // Drops what the page held in memory, so what the card shows from here on was loaded again.
  await page.reload();
  // Typed as 04/18/1997 and now shown the German way, day first. As 18 can't be a month, a mix-up
  // of the two can't go unnoticed.
  await expect(card).toContainText('Geboren am 18.04.1997');
  await expect(card).toContainText('Jonas K.');
  await expect(card).toContainText('Geneva');
  await expect(card.locator('img')).toHaveAttribute('src', picture);

  await linkInPage(page, 'Passwort ändern').click();
  // The password set above is now the current one. The fields are found by id, as their labels
  // have changed with the language.
  await page.locator('#oldPassword').fill('Ristretto-2-go!');
  await page.locator('#newPassword').fill('Lungo-4-here!');
  // Enter submits nothing while the form's submit button is disabled, so the key has to wait for
  // it. It goes to the new password, which has the focus since it was filled.
  await expect(button(page, 'Passwort ändern')).toBeEnabled();
  await page.keyboard.press('Enter');
  await expect(notice(page)).toHaveClass(/success/);
});

test.describe('west of Greenwich', () => {
  test.use({ timezoneId: 'America/Los_Angeles' });

  test('a colleague sees who is out of office, until it is taken back', async ({ page, company, enter }) => {
    // Gives the calendar day in UTC, some days from now, whatever the zone of the browser. At
    // 03:00 UTC on May 10, day(-1, typed) is May 9 and day(4, typed) is May 14, while the clock in
    // Los Angeles still says 20:00 on May 9.
    const day = (offset: number, options: Intl.DateTimeFormatOptions) =>
      new Date(Date.now() + offset * 86_400_000).toLocaleDateString('en-US', { ...options, timeZone: 'UTC' });
    const typed = { year: 'numeric', month: '2-digit', day: '2-digit' } as const;
    await signIn(page, company, 'jonas.keller', '/account/my-profile/away');
    // Starting a day early keeps today inside the range in both zones, since Los Angeles is on the
    // same day as UTC or on the one before.
    await page.getByPlaceholder('Start date').fill(day(-1, typed));
    await page.getByPlaceholder('End date').fill(day(4, typed));
    await page.getByLabel('Away message').fill('Cycling to Nice');
    await page.getByRole('button', { name: 'Update status' }).click();
    await expect(notice(page)).toContainText('Changes saved');

    const colleague = await enter('luca.bianchi', '/profile/1004/teams');
    const absence = colleague.locator('trelva-profile-out-of-office');
    await expect(absence).toContainText('Cycling to Nice');
    // A date that is converted between zones on its way would show here as the day before or
    // after.
    await expect(absence).toContainText(day(4, { dateStyle: 'medium' }));
    await expectAccessible(colleague);

    await page.reload();
    await expect(page.getByPlaceholder('Start date')).toHaveValue(day(-1, typed));
    // Clearing changes the form; the absence is taken back with the update that follows.
    await page.getByRole('button', { name: 'Clear' }).click();
    await page.getByRole('button', { name: 'Update status' }).click();
    await expect(notice(page)).toContainText('Changes saved');
    await colleague.reload();
    // Waits for the card first. A count of 0 also holds on a page that is still empty, so the next
    // check would prove nothing by itself.
    await expect(colleague.locator('trelva-person-card')).toContainText('Jonas Keller');
    await expect(absence).toHaveCount(0);
  });
});

test('a manager keeps the company’s links', async ({ page, company }) => {
  await signIn(page, company, 'elena.marti', '/account/company-profile/external');
  await linkInPage(page, 'Add link').click();
  await page.locator('[type=file]').setInputFiles('platform/seed/pictures/lake.small.jpg');
  await page.getByLabel('URL').fill('www.lake.example');
  await page.getByRole('button', { name: 'Post link' }).click();

  // Means whichever card comes first at the time: the new link up to its deletion, and the one
  // that moves up after it.
  const first = page.locator('trelva-weblink-card').first();
  // The address was typed without a scheme; the card has to lead to https.
  await expect(first.locator('[target=_blank]')).toHaveAttribute('href', 'https://www.lake.example');
  await expect(first.locator('img')).toBeVisible();
  await first.getByRole('button', { name: 'Actions for' }).click();
  await page.getByRole('menuitem', { name: 'Delete link' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await expect(first).toContainText('Shift planner');
  // The keyboard goes on beside what is gone.
  await expect(first.locator(':focus')).toBeVisible();

  // Bringing the end of the list into view makes it load the rest.
  await page.locator('trelva-paged-list-end').scrollIntoViewIfNeeded();
  await expect(page.locator('trelva-weblink-card')).toHaveCount(22);
});

test.describe('enlarged to 200 %', () => {
  // A window of 1440 by 900 pixels, enlarged to 200 %, leaves half of each for the layout.
  test.use({ viewport: { width: 720, height: 450 } });

  for (const [first, address] of [
    ['Screen name', '/account/my-profile/edit'],
    // It scrolls beside a list.
    ['Title', '/coaching/reviews/create'],
  ] as const) {
    test(`the keyboard finds no field of ${address} behind its buttons`, async ({ page, company }) => {
      await signIn(page, company, 'jonas.keller', address);
      const topOf = async (part: Locator) => (await part.boundingBox())!.y;
      const buttons = page.locator('trelva-form-page footer');
      // A page that has just opened may yet return to its top.
      await page.getByRole('textbox', { name: first }).press('Tab');
      // Follows the focus from field to field. Once Tab leaves the fields it matches nothing,
      // which ends the loop below.
      const field = page.locator('trelva-form-page .fields :focus');
      let steps = 0;
      for (; await field.count(); steps++) {
        // At least 24 pixels of the field must lie above the buttons. With the buttons at 400, a
        // field at 370 passes (394), and one at 380 fails (404).
        expect((await topOf(field)) + 24, `after ${steps} steps`).toBeLessThan(await topOf(buttons));
        await page.keyboard.press('Tab');
      }
      // Without this, a focus that never reached the fields would end the loop at once and pass
      // unchecked.
      expect(steps).toBeGreaterThan(5);
    });
  }
});

test.describe('on a phone', () => {
  test.use(PHONE);

  test('each page of the account opens alone, fits and leads back', async ({ page, company }) => {
    // Triples the time limit, for the many pages visited in one go.
    test.slow();
    await signIn(page, company, 'elena.marti', '/account/my-profile');
    // Opens an entry of the menu, checks its page and goes back, so the next visit finds the menu
    // again. What a visit has to do on the page itself goes into `act`, which runs before the way
    // back.
    const visit = async (entry: string, shows: string, act?: () => Promise<void>) => {
      await linkInPage(page, entry).tap();
      await expect(page.locator('trelva-mobile-header')).toContainText(entry);
      await expect(page.locator('.content')).toContainText(shows);
      await expect(page.locator('trelva-account-toggle-menu')).toBeHidden();
      await expectAccessible(page);
      // The scroll width includes what sticks out: a part that reaches to 410 would give 410.
      expect(await page.getByRole('main').evaluate(main => main.scrollWidth)).toBe(390);
      await act?.();
      await page.getByRole('banner').getByRole('button', { name: 'Back' }).tap();
    };

    await visit('Teams', 'Roastery team');
    await visit('Learning time tracker', 'minute');
    await visit('Edit profile', 'Date of birth');
    await visit('Out of office', 'Away message');
    await visit('Change password', 'other devices');
    await visit('Language', 'Français');
    await visit('Notifications', 'Email reminders', () =>
      page.getByRole('switch', { name: 'Mute all chats' }).tap(),
    );
    // The second visit shows that the switch kept its state after the page was left.
    await visit('Notifications', 'Email reminders', () =>
      expect(page.getByRole('switch', { name: 'Mute all chats' })).toBeChecked(),
    );
    await visit('Feedback', 'Submit');

    // Not a visit, as there is no going back yet: the next entries are in the menu that this
    // opens, and their visits return to it.
    await linkInPage(page, 'Company profile').tap();
    await expect(page.getByRole('main')).toContainText('Build version');
    await visit('Contacts', 'Baumann');
    await visit('External links', 'Shift planner', async () => {
      await page.getByRole('banner').getByRole('button', { name: 'Sort' }).tap();
      await page.getByRole('menuitemradio', { name: 'Oldest first' }).tap();
      await expect(page.locator('trelva-weblink-card').first()).toContainText('Opening hours Basel');
    });

    await page.getByRole('link', { name: 'Manage accounts' }).tap();
    await expect(page.getByRole('main')).toContainText('Add Account');
  });
});
