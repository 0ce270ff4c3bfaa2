/*
 * Searches posts, files and contacts in a browser and follows the way into a hit and back. Much of
 * it rests on the browser history: the chosen kind of hit and the opened file are steps of their
 * own, which "back" has to undo one by one or together. Further tests hold back scripts, replace a
 * PDF or let the server fail, to see what the page does in between. The locators at the top are
 * functions of the page, so they serve all the tests.
 */
import type { Page } from '@playwright/test';
import { drawnIn } from './canvas';
import { PHONE, expect, expectAccessible, signIn, test } from './support';

const field = (page: Page) => page.getByRole('searchbox', { name: 'Search' });
const tab = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });
const headings = (page: Page) => page.getByRole('main').getByRole('heading', { level: 2 });

test('finds a post, narrows the hits and comes back to them', async ({ enter }) => {
  const page = await enter('elena.marti');
  await page.getByRole('link', { name: 'Search' }).click();
  await expect(field(page)).toBeFocused();
  await expect(page.getByText('Please enter at least 3 characters')).toBeVisible();
  await expectAccessible(page, 'main');

  await page.keyboard.type('winter');
  await expect(headings(page).first()).toHaveText(/^News \(\d+\)$/);
  await expect(page).toHaveURL(/\?searchString=winter$/);
  await expectAccessible(page, 'main');

  await tab(page, 'Files').click();
  await expect(headings(page)).toHaveText([/^Files/]);
  await page.getByRole('button', { name: 'Winter blend recipe.pdf', exact: true }).press('Enter');
  // The text layer belongs to pdf.js and shows that the file was really rendered, not just that a
  // dialog opened.
  await expect(page.getByRole('dialog').locator('.textLayer')).not.toHaveCount(0);
  await page.goBack();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(tab(page, 'Files')).toBeChecked();

  // Closed while it draws, it leaves no error behind.
  await page.getByRole('button', { name: 'Winter blend recipe.pdf', exact: true }).press('Enter');
  // Waits only until the wrapper is attached, not visible, to catch the viewer as early as
  // possible in its drawing.
  await page.getByRole('dialog').locator('.canvasWrapper').first().waitFor({ state: 'attached' });
  await page.goBack();
  await expect(page.getByRole('dialog')).toBeHidden();

  await page.getByRole('button', { name: 'Winter blend recipe.pdf', exact: true }).press('Enter');
  const back = page.getByRole('dialog').getByRole('button', { name: 'Back' });
  // The click and the navigation it causes are awaited together, or the next "back" could start
  // before the viewer's own step has been undone.
  await Promise.all([page.waitForEvent('framenavigated'), back.click()]);
  await page.goBack();
  // One step back from the files leads to all hits. Had the button added an entry instead of going
  // back, this step would end elsewhere.
  await expect(tab(page, 'All')).toBeChecked();

  await page.goForward();
  await page.getByRole('button', { name: 'Winter blend recipe.pdf', exact: true }).press('Enter');
  await expect(back).toBeVisible();
  // Jumps over the opened file and the choice of files at once, so the viewer must close although
  // the step isn't its own alone.
  await page.evaluate(() => history.go(-2));
  await expect(tab(page, 'All')).toBeChecked();
  await expect(back).toBeHidden();

  const main = page.getByRole('main');
  await main.evaluate(area => area.scrollTo(0, 300));
  await page.getByRole('link', { name: 'The winter blend is here' }).press('Enter');
  await expect(page).toHaveURL(/\/home\/\d+$/);
  await expect(main.getByRole('heading', { name: 'The winter blend is here' })).toBeVisible();
  await page.goBack();
  // The search runs once more, without taking the hits away.
  const answer = page.waitForResponse(/rest\/search/);
  // Polls, because the position can be restored only after the hits are drawn again.
  await expect.poll(() => main.evaluate(({ scrollTop }) => scrollTop)).toBe(300);
  await answer;
  // Checked once, without polling: the fresh hits must not move the list, not even for a moment
  // that a retry would hide.
  expect(await main.evaluate(({ scrollTop }) => scrollTop)).toBe(300);
});

// Each row names the page before, the link or tab that leads on from it, and the file to open
// there.
for (const [name, before, way, file] of [
  ['picture', '/messages/602', 'a[href="/messages/603"]', 'main a[data-gallery]'],
  ['PDF', '/search?searchString=winter', 'text="Files"', 'text="Winter blend recipe.pdf"'],
] as const) {
  test(`opens no ${name} over the page before, when its code comes after "back"`, async ({ enter }) => {
    const page = await enter('elena.marti', before);
    await page.locator(way).first().click();
    await expect(page.locator(file).first()).toBeVisible();
    const codes: string[] = [];
    // The executor of a promise runs at once, so `arrive` is set before anything calls it; the
    // exclamation mark tells the compiler so.
    let arrive!: () => void;
    const arrival = new Promise<void>(resolve => (arrive = resolve));
    // Holds scripts requested from here on until `arrive` is called, while those loaded earlier
    // stay usable.
    await page.route(/\.js$/, async route => {
      codes.push(route.request().url());
      await arrival;
      await route.continue();
    });
    await page.locator(file).first().click();
    // At least one held script proves that the viewer's code wasn't there yet; otherwise the test
    // would show nothing.
    await expect.poll(() => codes.length).toBeGreaterThan(0);
    await page.goBack();
    await expect(page).toHaveURL(before);
    arrive();
    // Importing the same addresses waits until those modules have loaded. Without this, the
    // missing dialog could simply be one that hasn't had time to open.
    await page.evaluate(urls => Promise.all(urls.map(url => import(url))).then(() => undefined), codes);
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });
}

/** Eight by eight green pixels in JPEG 2000, as scanners write them. */
const SCAN = Buffer.from(
  '/0//UQAvAAAAAAAIAAAACAAAAAAAAAAAAAAACAAAAAgAAAAAAAAAAAADBwEBBwEBBwEB/1IADAAAAAEAAAQEAAH/XAAEQED/ZAAlAAFDcmVhdGVk' +
    'IGJ5IE9wZW5KUEVHIHZlcnNpb24gMi41LjT/kAAKAAAAAAAnAAH/k9+AKBFQVKNvx9QKFABco2/H1AwRUFSv/3//2Q==',
  'base64',
).toString('latin1');
/**
 * Draws the image over a square of 400 by 400 units, then switches to blue and sets one sign at
 * 300 points. The two colours tell later which of the two was drawn.
 */
const PAGE = 'q 400 0 0 400 0 400 cm /Scan Do Q 0 0 1 rg BT /Signs 300 Tf 50 50 Td (n) Tj ET';
/**
 * The lengths are computed from the strings. That works because each character here stands for one
 * byte, the scan having been read as latin1. The font is only named, not embedded.
 */
const SCANNED = `%PDF-1.5
1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj
2 0 obj<</Type/Pages/Kids[3 0 R]/Count 1>>endobj
3 0 obj<</Type/Page/Parent 2 0 R/MediaBox[0 0 400 800]/Contents 4 0 R
/Resources<</XObject<</Scan 5 0 R>>/Font<</Signs 6 0 R>>>>>>endobj
4 0 obj<</Length ${PAGE.length}>>stream\n${PAGE}\nendstream endobj
5 0 obj<</Type/XObject/Subtype/Image/Width 8/Height 8/Filter/JPXDecode/Length ${SCAN.length}>>stream
${SCAN}\nendstream endobj
6 0 obj<</Type/Font/Subtype/Type1/BaseFont/ZapfDingbats>>endobj
trailer<</Root 1 0 R>>`;

test('shows a scanned document, and the signs of a font that it doesn’t hold', async ({ enter }) => {
  const page = await enter('elena.marti', '/search?searchString=winter');
  // Answers with the document built above in place of the stored one. Encoding as latin1 turns
  // each character back into one byte; UTF-8 would use two for those above 127 and damage the
  // image. The header lets the page read the file from another origin.
  await page.route(/recipe\.pdf$/, route =>
    route.fulfill({
      headers: { 'Access-Control-Allow-Origin': '*' },
      contentType: 'application/pdf',
      body: Buffer.from(SCANNED, 'latin1'),
    }),
  );
  await tab(page, 'Files').click();
  // The font isn't in the document, so the viewer has to fetch one. The wait must begin before the
  // file is opened.
  const font = page.waitForResponse(/Dingbats/);
  await page.getByRole('button', { name: 'Winter blend recipe.pdf', exact: true }).press('Enter');
  expect((await font).ok()).toBe(true);
  const canvas = page.getByRole('dialog').locator('.page canvas').first();
  await drawnIn(canvas, 'rgb(0 160 80)');
  // Blue is set only for the sign, so finding it proves that the fetched font was used for
  // drawing.
  await drawnIn(canvas, 'rgb(0 0 255)');

  await page.setViewportSize(PHONE.viewport);
  const area = page.locator('#viewerContainer');
  // The viewer adapts some time after the window has shrunk, so the overflow is polled until
  // nothing sticks out sideways.
  await expect.poll(() => area.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);
});

test('searches on when the server fails in the middle', async ({ enter, company, allowError }) => {
  allowError(/503 .*rest\/search/);
  const page = await enter('elena.marti', '/search?searchString=roast');
  // The first search must have succeeded, so that the failure hits a page which already shows
  // hits.
  await expect(headings(page).first()).toBeVisible();
  await company.fail({ path: '/rest/search', status: 503 });
  await field(page).fill('winter');
  await expect(page.getByRole('alert')).toContainText('This could not be loaded.');
  await expectAccessible(page, 'main');
  await company.heal();
  // The word isn't typed again: the button has to repeat the search that failed, not the one for
  // "roast".
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('link', { name: 'The winter blend is here' })).toBeVisible();
});

test.describe('on a phone', () => {
  test.use(PHONE);

  test('finds colleagues and starts a chat', async ({ page, company }) => {
    await signIn(page, company, 'elena.marti');
    await page.getByRole('link', { name: 'Search' }).click();
    await field(page).fill('luca');
    await tab(page, 'Contacts').tap();
    await expect(headings(page)).toHaveText([/^Contacts/]);
    // A ratio of 1 asks for the whole tab to be in view, not cut off at the edge of the row.
    await expect(tab(page, 'Contacts')).toBeInViewport({ ratio: 1 });
    // Content that sticks out sideways would raise this number above the 390 pixels.
    expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(390);
    await expectAccessible(page, 'main');
    await page.getByRole('button', { name: 'Start a chat: Luca Bianchi' }).tap();
    await expect(page).toHaveURL(/\/messages\/\d+$/);
  });
});
