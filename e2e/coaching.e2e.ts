/*
 * Plays coaching requests through the browser from both sides: one session sends a request,
 * another rates or forwards it, and the first reads the outcome. The request form is filled by a
 * helper that stops just before sending, so that a test can make the sending fail and then repeat
 * it. Steps within a test build on each other, since one account acts on what the other has just
 * saved. The last test leaves the requests and edits the list of rating criteria as an
 * administrator.
 */
import type { Page } from '@playwright/test';
import { PHONE, SERVER_ERROR, button, expect, expectAccessible, notice, signIn, test } from './support';

const cards = (page: Page) => page.locator('trelva-coaching-list-card');

/**
 * Leaves the form complete but unsent, and expects a page that shows the link to it. The
 * reviewer's name serves both as the search text and as the name of the row to click, so it has to
 * be spelled as displayed.
 */
async function fillRequest(page: Page, title: string, reviewer: string): Promise<void> {
  await page.getByRole('link', { name: 'Make a request' }).click();
  await page.locator('input[type=file]').first().setInputFiles('platform/seed/pictures/pour.webm');
  await page.getByRole('textbox', { name: 'Title' }).fill(title);
  await page.getByRole('textbox', { name: 'Description' }).fill('Too fast?');
  // Unticking the collective box first leaves Technique as the one criterion chosen here. The
  // rating form later shows two radio groups for it: the overall impression and Technique.
  await page.getByRole('checkbox', { name: 'Select all' }).uncheck();
  await page.getByRole('checkbox', { name: 'Technique' }).check();
  // Everything except the reviewer is filled in by now, so the disabled button shows that a target
  // is required.
  await expect(button(page, 'Send')).toBeDisabled();
  await page.getByRole('button', { name: 'Please select a target' }).click();
  const dialog = page.getByRole('dialog');
  await dialog.getByText('Users', { exact: true }).click();
  await dialog.getByRole('combobox').fill(reviewer);
  await dialog.getByRole('row', { name: reviewer }).click();
  await dialog.locator('mat-dialog-actions button').last().click();
}

test('a request goes to a colleague, who rates it by keyboard, and its author reads the rating', async ({
  enter,
  company,
  allowError,
}) => {
  allowError(/503/);
  const [jonas, luca] = await Promise.all([
    enter('jonas.keller', '/coaching/reviews'),
    enter('luca.bianchi'),
  ]);
  await fillRequest(jonas, 'Morning pour', 'Luca Bianchi');
  await expectAccessible(jonas);
  // One failure is ordered, so the first press of Send meets the 503 and the second press gets
  // through with the same form contents.
  await company.fail({ path: '/rest/reviews', verb: 'POST', status: 503, times: 1 });
  await button(jonas, 'Send').click();
  await expect(notice(jonas, SERVER_ERROR)).toBeVisible();
  await expect(jonas.getByRole('textbox', { name: 'Title' })).toHaveValue('Morning pour');
  await button(jonas, 'Send').click();
  await expect(cards(jonas).first()).toContainText(/Morning pour.*Luca Bianchi.*Waiting for review/);
  // Send was pressed twice; a single card proves that the failed attempt left no request behind.
  await expect(cards(jonas).filter({ hasText: 'Morning pour' })).toHaveCount(1);

  await expect(luca.getByRole('link', { name: /^Coaching.*unread$/i })).toBeVisible();
  await luca.goto('/notification');
  await luca.getByText('Morning pour').click();
  const video = luca.locator('video');
  // 4 is HAVE_ENOUGH_DATA. The jump to second 4 waits for it, so that the player has something to
  // seek in.
  await expect(video).toHaveJSProperty('readyState', 4);
  await video.evaluate((player: HTMLVideoElement) => (player.currentTime = 4));
  // currentTime already reports the requested position while the jump is under way, so the end of
  // seeking is awaited before the position is compared.
  await expect(video).toHaveJSProperty('seeking', false);
  await expect(video).toHaveJSProperty('currentTime', 4);
  const stars = luca.getByRole('radiogroup');
  await expect(stars).toHaveCount(2);
  await stars.first().getByRole('radio').first().focus();
  // Focus starts on the first star of the overall impression. Three arrows move it from 1 to 4,
  // Tab goes on to the Technique group, Space picks its first star, and the last Tab reaches the
  // comment field that the typing below relies on. Jonas therefore reads 4 of 5 and 1 of 5.
  for (const key of ['ArrowRight', 'ArrowRight', 'ArrowRight', 'Tab', 'Space', 'Tab']) {
    await luca.keyboard.press(key);
  }
  await luca.keyboard.type('A little slower.');
  await expectAccessible(luca);
  await button(luca, 'Submit').click();
  await expect(luca.getByRole('heading', { name: 'How would you rate these?' })).toBeFocused();

  await cards(jonas).first().click();
  await expect(jonas.locator('trelva-coaching-rating-form')).toMatchAriaSnapshot(`
    - heading "Overall impression"
    - img "4 of 5 stars"
    - heading "Technique"
    - img "1 of 5 stars"
    - paragraph: A little slower.
  `);
  await expect(cards(jonas).first().getByRole('img', { name: '4 of 5 stars' })).toBeVisible();
  // Once rated, the request offers its author no Delete; the phone test below deletes one that is
  // still open.
  await expect(button(jonas, 'Delete')).toBeHidden();
});

test('a reviewer shares the file to a chat, where it arrives once, and to the news', async ({ enter }) => {
  const address = '/coaching/received-requests/2001/2101';
  const elena = await enter('elena.marti', address);
  await button(elena, 'Share file').click();
  await elena.getByRole('menuitem', { name: 'Share in a chat' }).click();
  await button(elena, 'Please select a target').click();
  await elena.getByRole('radio', { name: 'Users' }).click();
  await elena.getByPlaceholder('Search for a user').fill('Luca');
  // An array demands exactly these options, so any other user left over by the search would fail
  // here.
  await expect(elena.locator('.option')).toHaveText(['Luca Bianchi']);
  await expectAccessible(elena);
  await button(elena, 'Luca Bianchi').click();
  await button(elena, 'Send').click();
  // The chat's number is known only after sending. Luca is sent to the same path below, to see the
  // file from the receiving side.
  await elena.waitForURL(/\/messages\/\d+/);
  await expect(elena.getByRole('link', { name: 'Play pour.webm' })).toHaveCount(1);
  const luca = await enter('luca.bianchi', new URL(elena.url()).pathname);
  await expect(luca.getByRole('link', { name: 'Play pour.webm' })).toHaveCount(1);

  await elena.goBack();
  await button(elena, 'Share file').click();
  await elena.getByRole('menuitem', { name: 'Share in the news feed' }).click();
  await expect(elena.getByRole('textbox', { name: 'Title' })).toHaveValue(
    'My pour-over for the guest tasting',
  );
  await expect(elena.getByText('pour.webm')).toBeVisible();
});

test.describe('on a phone', () => {
  test.use(PHONE);

  test('the list loads on, and an open request is deleted for one reviewer only', async ({
    page,
    company,
  }) => {
    await signIn(page, company, 'jonas.keller', '/coaching/reviews');
    await expect(cards(page)).toHaveCount(20);
    await cards(page).filter({ hasText: 'Hannah Vogel' }).click();
    // On this screen an opened request takes the place of the list, so the cards have to disappear
    // before Delete is pressed.
    await expect(cards(page).first()).toBeHidden();
    await button(page, 'Delete').click();
    await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
    // The same request had gone to Hannah and to Elena as separate cards. One card must remain,
    // and it must be Elena's.
    await expect(cards(page).filter({ hasText: 'guest tasting' })).toHaveText([/Elena Marti/]);
    // A single scroll may come too early to load more, so scrolling and counting are repeated
    // together until the 20 cards have grown to 25.
    await expect(async () => {
      await cards(page).last().scrollIntoViewIfNeeded();
      await page.locator('.cards').evaluate(list => (list.scrollTop = list.scrollHeight));
      expect(await cards(page).count()).toBe(25);
    }).toPass();
  });
});

test('an administrator adds, translates, moves and deletes criteria', async ({ enter }) => {
  const page = await enter('elena.marti', '/management/rating-criteria/create');
  await page.getByRole('textbox', { name: 'Title' }).fill('Pace');
  await page.getByRole('checkbox', { name: 'Deutsch' }).check();
  // Ticking a language makes its title required: the English one alone is not enough to create the
  // criterion.
  await expect(button(page, 'Create')).toBeDisabled();
  await page.getByRole('region', { name: 'Deutsch' }).getByRole('textbox', { name: 'Title' }).fill('Tempo');
  await button(page, 'Create').click();

  const titles = page.locator('td.mat-column-criteria');
  await expect(titles).toHaveText(['Overall impression', 'Technique', 'Cleanliness', 'Presentation', 'Pace']);
  await expectAccessible(page);
  const pace = page.getByRole('row', { name: 'Pace' });
  await pace.getByRole('button', { name: 'Move up' }).focus();
  // The new criterion starts at index 4, and each Enter lifts it by one: 3, 2, 1. Waiting for each
  // place keeps a press from overtaking the move before it.
  for (const place of [3, 2, 1]) {
    await page.keyboard.press('Enter');
    await expect(titles.nth(place)).toHaveText('Pace');
  }
  // Directly below the overall impression the focus passes from Move up to Actions. The next Enter
  // depends on that, as it opens the menu without a click.
  await expect(pace.getByRole('button', { name: 'Actions' })).toBeFocused();

  await page.keyboard.press('Enter');
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await expect(titles).toHaveText(['Overall impression', 'Technique', 'Cleanliness', 'Presentation']);
});
