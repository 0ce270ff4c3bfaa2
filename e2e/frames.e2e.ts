import type { Locator, Page } from '@playwright/test';
import { readFileSync } from 'node:fs';
import { readTable } from '../platform/files/spreadsheets';
import { ARTICLE, contentOf, followLink, liveLayer } from './frames.support';
import {
  PHONE,
  SCREENS,
  SERVER_ERROR,
  button,
  expect,
  expectAccessible,
  notice,
  press,
  signIn,
  test,
} from './support';

const LEARNER = 'jonas.keller';
const ANNOTATIONS = '/rest/learning/content/1102/annotations';
const REFRAIN = 'Taste it before you trust it.';

const paragraph = (page: Page, text: string) => liveLayer(page).locator('p', { hasText: text });
const marks = (within: Locator, kind = 'highlighted') => within.locator(`.annotation__${kind}`);
const counter = (page: Page) => page.locator('trelva-content-toolbar').getByRole('status');
const drawer = (page: Page) => page.locator('trelva-drawer');

const options = (page: Page) => page.locator('trelva-annotate-options').getByRole('button');

/** Selects words of a paragraph, across whatever markup they have, and waits for the menu. */
async function select(page: Page, within: Locator, words: string): Promise<void> {
  await expect(options(page)).toHaveCount(0);
  await within.scrollIntoViewIfNeeded();
  await selectText(within, words);
  await expect(button(page, 'Highlight')).toBeVisible();
}

async function selectText(within: Locator, words: string): Promise<void> {
  await within.evaluate((element, text) => {
    const start = element.textContent.indexOf(text);
    const pointAt = (offset: number): [Node, number] => {
      const walker = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
      let rest = offset;
      while ((walker.nextNode() as Text).length < rest) {
        rest -= (walker.currentNode as Text).length;
      }
      return [walker.currentNode, rest];
    };
    element.dispatchEvent(new Event('selectstart', { bubbles: true }));
    getSelection()!.setBaseAndExtent(...pointAt(start), ...pointAt(start + text.length));
  }, words);
}

async function writeNote(page: Page, text: string, action = 'Add note'): Promise<void> {
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('textbox').fill(text);
  await expectAccessible(page);
  await dialog.getByRole('button', { name: action }).click();
  await expect(dialog).toBeHidden();
}

async function expectBeside(marker: Locator, text: Locator): Promise<void> {
  const distance = async () => Math.abs((await marker.boundingBox())!.y - (await text.boundingBox())!.y);
  await expect.poll(distance).toBeLessThan(8);
}

/** The browser's "back" skips them, and with them all of the client's; that of the tests doesn't. */
function forbidEntriesWithoutPress(): void {
  let isPressed = true;
  const { pushState } = History.prototype;
  window.addEventListener('popstate', () => (isPressed = false), { capture: true });
  window.addEventListener('pointerdown', () => (isPressed = true), { capture: true });
  History.prototype.pushState = function (...entry) {
    if (!isPressed) {
      console.error('An entry that no press has made');
    }
    pushState.apply(this, entry);
  };
}

for (const [screen, options] of SCREENS) {
  test.describe(screen, () => {
    test.use(options);

    /** A large screen opens the mode's drawer too. */
    async function enterMode(page: Page, name: string, entry: string): Promise<void> {
      await press(page, screen === 'phone' ? 'More actions' : name);
      if (screen === 'phone') {
        await page.getByRole('menuitem', { name: entry }).click();
      }
    }

    test('a highlight, a note and a bookmark are in their places on the next visit', async ({
      page,
      company,
    }) => {
      await signIn(page, company, LEARNER, ARTICLE);
      const [first, second] = [paragraph(page, REFRAIN).first(), paragraph(page, REFRAIN).last()];
      const [hillside, roastery] = [paragraph(page, 'Arabica grows'), paragraph(page, 'smells of peas')];
      const marker = contentOf(page).locator('.bookmark');

      await select(page, second, 'trust it');
      await expectAccessible(page);
      await press(page, 'Highlight');
      await select(page, hillside, 'grows dense and rich');
      await press(page, 'Add note');
      await writeNote(page, 'Ask about altitude');
      await select(page, roastery, 'Green coffee');
      await press(page, 'Bookmark');
      await expectBeside(marker, roastery);

      await page.reload();
      await expect(marks(second)).toHaveText('trust it');
      await expect(marks(first)).toHaveCount(0);
      await expect(marks(hillside, 'commented')).toHaveText(['grows ', 'dense and ', 'rich']);
      await expectBeside(marker, roastery);

      await marks(hillside, 'commented').first().click();
      await expect(page.getByRole('dialog').getByRole('textbox')).toHaveText('Ask about altitude');
      await writeNote(page, 'Ask Marta', 'Update');
      await page.getByRole('link', { name: 'Notebook' }).click();
      await expect(drawer(page).getByRole('listitem')).toHaveText([/dense and rich\s*Ask Marta/, /trust it/]);
      await expectBeside(marker, roastery);
      await expectAccessible(page);
      await (
        screen === 'phone' ? button(page, 'Back') : drawer(page).getByRole('button', { name: 'Close' })
      ).click();

      await expect(page.getByRole('link', { name: 'Notebook' })).toBeFocused();
      await enterMode(page, 'View bookmarks', 'Bookmark');
      await expect(counter(page)).toHaveText('1/1');
      await expect(roastery).toBeInViewport();
      if (screen === 'phone') {
        await press(page, 'Bookmarks list');
      }
      await expect(drawer(page).getByRole('listitem')).toHaveText(['Green coffee']);
      await expectAccessible(page);
      await press(page, 'Delete bookmark');
      await expect(drawer(page)).toContainText('No bookmarks yet.');
      await expect(marker).toHaveCount(0);
    });

    test('a search is stepped through and left', async ({ page, company }) => {
      await signIn(page, company, LEARNER, ARTICLE);
      const active = contentOf(page).locator('.mark--active');
      await enterMode(page, 'Search in content', 'Search');
      await expect(page.getByRole('searchbox', { name: 'Search in content' })).toBeFocused();
      await page.keyboard.type('taste it');
      await expect(counter(page)).toHaveText('1/2');
      await expect(button(page, 'Previous')).toBeDisabled();
      await press(page, 'Next');
      await expect(counter(page)).toHaveText('2/2');
      await expect(contentOf(page).locator('mark').last()).toHaveClass('mark--active');
      await expect(active).toBeInViewport();

      if (screen === 'phone') {
        await press(page, 'Search results list');
      }
      await expect(drawer(page)).toContainText('2 matches');
      await expectAccessible(page);
      await drawer(page).getByRole('listitem').first().click();
      if (screen === 'phone') {
        await press(page, 'Back');
      }
      await expect(counter(page)).toHaveText('1/2');
      await expect(active).toBeInViewport();

      await press(page, 'Exit search');
      await expect(liveLayer(page)).toBeVisible();
      await expect(contentOf(page).locator('mark')).toHaveCount(0);
      await expect(drawer(page)).toHaveCount(0);
      await expect(page).toHaveURL(ARTICLE);
    });
  });
}

test.describe('phone', () => {
  test.use(PHONE);

  test('the browser’s "back" closes what covers an article, and asks about a half-written note', async ({
    page,
    company,
  }) => {
    await page.addInitScript(forbidEntriesWithoutPress);
    await signIn(page, company, LEARNER, ARTICLE);
    const visits: string[] = [];
    page.on('request', request => /terminate|respond/.test(request.url()) && visits.push(request.url()));
    await page.getByRole('link', { name: 'Notebook' }).click();
    await expect(drawer(page)).toBeVisible();
    await page.goBack();
    await expect(page.getByRole('link', { name: 'Notebook' })).toBeFocused();

    await press(page, 'More actions');
    await page.getByRole('menuitem', { name: 'Search' }).click();
    await page.getByRole('searchbox').fill('taste it');
    await expect(counter(page)).toHaveText('1/2');
    await press(page, 'Search results list');
    await expect(drawer(page)).toContainText('2 matches');
    await page.goBack();
    await expect(drawer(page)).toHaveCount(0);
    await press(page, 'Close');
    await expect(page.getByRole('dialog')).toBeVisible();
    await page.goBack();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(counter(page)).toHaveText('1/2');
    await page.goBack();
    await expect(page.getByRole('searchbox')).toHaveCount(0);

    const outline = page.getByRole('navigation', { name: 'Module structure' });
    await press(page, 'Open menu');
    await expect(outline).toBeVisible();
    await page.goBack();
    await expect(outline).toBeHidden();

    await select(page, paragraph(page, 'Coffee begins'), 'a fruit');
    await press(page, 'Add note');
    const note = page.getByRole('dialog').getByRole('textbox');
    await note.fill('Half');
    await page.goBack();
    await expect(button(page, 'No')).toBeVisible();
    await page.goBack();
    await press(page, 'No');
    await expect(page.getByRole('dialog')).toHaveCount(1);
    await expect(note).toHaveText('Half');
    await page.goBack();
    await press(page, 'Yes');
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(page).toHaveURL(ARTICLE);
    expect(visits).toEqual([]);

    await press(page, 'Open menu');
    await outline.getByRole('button', { name: /^Beans, roasts/ }).click();
    await expect(page).toHaveURL(/content\/912$/);
    expect(visits).toHaveLength(2);
  });

  test('"back" and "forward" lead on after a reload, another page or several steps at once', async ({
    page,
    company,
  }) => {
    const outline = page.getByRole('navigation', { name: 'Module structure' });
    await signIn(page, company, LEARNER, '/learn/901/content/1102');
    await press(page, 'Open menu');
    await page.getByRole('link', { name: /^Streams/ }).click();
    await expect(page).toHaveURL(/streams/);
    await page.goBack();
    await expect(page).toHaveURL(/content\/1102$/);
    await page.goForward();
    await expect(page).toHaveURL(/streams/);
    await page.goBack();

    await page.getByRole('link', { name: 'Start', exact: true }).click();
    await press(page, 'More actions');
    await page.getByRole('menuitem', { name: 'Search' }).click();
    await page.getByRole('searchbox').fill('taste it');
    await press(page, 'Search results list');
    await expect(drawer(page)).toContainText('2 matches');
    await page.evaluate(() => history.go(-2));
    await expect(page.getByRole('searchbox')).toHaveCount(0);
    await expect(drawer(page)).toHaveCount(0);

    await press(page, 'Open menu');
    await expect(outline).toBeVisible();
    await page.reload();
    await expect(paragraph(page, 'Coffee begins')).toBeVisible();
    await page.goBack();
    await expect(page).toHaveURL(/content\/1102$/);

    await page.getByRole('link', { name: 'Repeat', exact: true }).click();
    await press(page, 'More actions');
    await page.getByRole('menuitem', { name: 'Search' }).click();
    await page.getByRole('searchbox').fill('taste it');
    await expect(counter(page)).toHaveText('1/2');
    await followLink(contentOf(page));
    await press(page, 'Open menu');
    await outline.getByRole('button', { name: /^Beans, roasts/ }).click();
    await expect(page).toHaveURL(/content\/912$/);
    await page.goBack();
    await expect(page).toHaveURL(/content\/1102$/);

    await page.getByRole('link', { name: 'Repeat', exact: true }).click();
    await press(page, 'More actions');
    await page.getByRole('menuitem', { name: 'Search' }).click();
    await press(page, 'Open menu');
    await expect(outline).toBeVisible();
    // Both stand beside the article there.
    await page.setViewportSize({ width: 1440, height: 900 });
    await expect.poll(() => page.evaluate(() => 'cover' in history.state)).toBe(false);
  });
});

test('an article of which only the frame arrived says so, and counts only once it has shown', async ({
  page,
  company,
  allowError,
}) => {
  allowError(/ERR_FAILED|503/);
  await signIn(page, company, LEARNER, '/learn/901/content/1102');
  await page.route('**/index.html', route => route.abort());
  const start = page.getByRole('link', { name: 'Start', exact: true });
  const exit = async () => {
    await press(page, 'Close');
    await press(page, 'Exit');
  };
  await start.click();
  await expect(page.getByText('This could not be loaded.')).toBeVisible();
  await exit();
  await start.click();
  await expect(page.getByText('This could not be loaded.')).toBeVisible();
  await page.unroute('**/index.html');
  // What its server says in place of the article is none.
  const answer = { status: 503, contentType: 'text/html', body: '<p>Out of order</p>' };
  await page.route('**/index.html', route => route.fulfill(answer), { times: 2 });
  await press(page, 'Try again');
  await page.route('**/index.html', route => route.abort(), { times: 1 });
  await press(page, 'Try again');
  await expect(page.getByText('This could not be loaded.')).toBeVisible();
  await exit();
  await page.unroute('**/index.html');
  // The host page sees that only its frame's request was lost, and makes it once more.
  await page.route('**/index.html', route => route.abort(), { times: 1 });
  await start.click();
  await expect(paragraph(page, 'Coffee begins')).toBeVisible();
  await exit();
  await expect(page.getByRole('link', { name: 'Repeat', exact: true })).toBeVisible();
});

test('a note’s change that arrived without an answer can be taken back', async ({
  page,
  company,
  allowError,
}) => {
  allowError(/ERR_CONTENT_LENGTH_MISMATCH/);
  await signIn(page, company, LEARNER, ARTICLE);
  const text = paragraph(page, 'Coffee begins');
  await select(page, text, 'a fruit');
  await press(page, 'Add note');
  await writeNote(page, 'A cherry');
  await marks(text, 'commented').click();
  const note = page.getByRole('dialog').getByRole('textbox');
  await note.fill('A berry');
  await company.fail({ path: ANNOTATIONS, verb: 'POST', drop: 'answer', times: 1 });
  await press(page, 'Update');
  await expect(notice(page, SERVER_ERROR)).toBeVisible();
  await writeNote(page, 'A cherry', 'Update');
  await marks(text, 'commented').click();
  await expect(note).toHaveText('A cherry');
});

test('overlapping marks lose nothing while the server fails', async ({ page, company, allowError }) => {
  allowError(/503/);
  await signIn(page, company, LEARNER, ARTICLE);
  const text = paragraph(page, 'Coffee begins');
  await select(page, text, 'begins as');
  await press(page, 'Highlight');

  await select(page, text, 'as a fruit');
  await company.fail({ path: ANNOTATIONS, verb: 'POST', status: 503, times: 1 });
  await press(page, 'Highlight');
  await expect(notice(page, SERVER_ERROR)).toBeVisible();
  await expect(marks(text)).toHaveText(['begins as']);

  await company.fail({ path: ANNOTATIONS, verb: 'DELETE', status: 503, times: 1 });
  await press(page, 'Highlight');
  await expect(marks(text)).toHaveText(['begins as', 'as', ' a fruit']);
  await page.reload();
  await expect(text.locator('.annotation--first')).toHaveCount(2);

  await select(page, text, 'Coffee begins as a');
  await press(page, 'Highlight');
  await expect(marks(text)).toHaveText(['Coffee ', 'begins ', 'as', ' a']);
  await page.reload();
  await expect(marks(text)).toHaveText(['Coffee begins as a']);
});

test('a paragraph chosen with the mouse gets a note, is exported and deleted in the notebook', async ({
  page,
  company,
}) => {
  await signIn(page, company, LEARNER, ARTICLE);
  const text = paragraph(page, REFRAIN).first();
  await page.getByRole('link', { name: 'Notebook' }).click();
  await expect(drawer(page)).toContainText('No annotations yet');
  await expect(button(page, 'Export notebook')).toBeDisabled();
  await text.click({ clickCount: 3, position: { x: 20, y: 10 } });
  await press(page, 'Highlight');
  await marks(text).click();
  await expect(button(page, 'Delete')).toBeVisible();
  await press(page, 'Add note');
  await page.getByRole('dialog').getByRole('textbox').fill('  ');
  await expect(page.getByRole('dialog').getByRole('button', { name: 'Add note' })).toBeDisabled();
  await writeNote(page, 'Every morning');
  await expect(marks(text, 'commented')).toHaveText(REFRAIN);

  const download = page.waitForEvent('download');
  await press(page, 'Export notebook');
  expect((await download).suggestedFilename()).toBe('annotations_note.xlsx');
  const [, ...rows] = await readTable(readFileSync(await (await download).path()));
  expect(rows.map(row => row.slice(0, 3))).toEqual([['NOTE', REFRAIN, 'Every morning']]);

  await drawer(page).getByRole('button', { name: 'More actions' }).click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await expect(drawer(page)).toContainText('No annotations yet');
  await expect(text.locator('.annotation')).toHaveCount(0);
});

test('a highlight that is deleted in the notebook takes its menu with it', async ({ page, company }) => {
  await signIn(page, company, LEARNER, ARTICLE);
  const text = paragraph(page, 'Coffee begins');
  await select(page, text, 'a fruit');
  await press(page, 'Highlight');
  await page.getByRole('link', { name: 'Notebook' }).click();
  await marks(text).click();
  await expect(button(page, 'Add note')).toBeVisible();
  await drawer(page).getByRole('button', { name: 'More actions' }).click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await expect(drawer(page)).toContainText('No annotations yet');
  await expect(options(page)).toHaveCount(0);
});

test('a mark across paragraphs quotes what was read, and finds its place again', async ({
  page,
  company,
}) => {
  const hidden = '<script>let beans = 1;</script><p hidden>Solution</p>';
  const body = `<p>Read this.</p><p>Read this   end</p>${hidden}<p>Start\n  here, not there</p>`;
  await company.control('article', { contentId: 1102, body });
  await signIn(page, company, LEARNER, ARTICLE);
  await select(page, liveLayer(page), 'this   endlet beans = 1;SolutionStart\n  here');
  await press(page, 'Highlight');
  const highlight = marks(liveLayer(page)).filter({ visible: true });
  await expect(highlight).toHaveText(['this end', 'Start here']);

  await page.reload();
  await expect(highlight).toHaveText(['this end', 'Start here']);
  await page.getByRole('link', { name: 'Notebook' }).click();
  await expect(drawer(page).getByRole('listitem')).toContainText('this end Start here');

  await select(page, liveLayer(page), 'not there');
  await selectText(liveLayer(page), '   ');
  await expect(options(page)).toHaveCount(0);
});

test('bookmarks that could not be loaded can be tried again', async ({ page, company, allowError }) => {
  allowError(/503/);
  await signIn(page, company, LEARNER, ARTICLE);
  await select(page, paragraph(page, 'Coffee begins'), 'a fruit');
  await press(page, 'Bookmark');
  await expect(contentOf(page).locator('.bookmark')).toBeVisible();
  await company.fail({ path: ANNOTATIONS, verb: 'GET', status: 503 });
  await page.reload();
  await expect(notice(page, 'Your notes and bookmarks could not be loaded.')).toBeVisible();
  await press(page, 'View bookmarks');
  await expect(drawer(page)).toContainText('This could not be loaded.');
  await company.heal();
  await press(drawer(page), 'Try again');
  await expect(drawer(page).getByRole('listitem')).toHaveText(['a fruit']);
  await expect(counter(page)).toHaveText('1/1');
});

test('the messages of a foreign window are ignored on both sides', async ({ page, company }) => {
  await signIn(page, company, LEARNER, ARTICLE);
  const text = paragraph(page, 'Coffee begins');
  await select(page, text, 'a fruit');
  await press(page, 'Highlight');
  // The content's own window has a trusted origin, but is neither the client nor the host page.
  await marks(text).evaluate(span => {
    const annotation = { id: Number(span.dataset['annotationId']) };
    parent.postMessage(JSON.stringify({ key: 'MARLUNE_TRIGGER_DELETE', annotation }), '*');
    top!.postMessage(JSON.stringify({ key: 'MARLUNE_ANNOTATION_SORT_BOOKMARKS', bookmarkIds: [1, 2] }), '*');
  });
  // A real exchange, which comes after them.
  await select(page, text, 'two seeds');
  await press(page, 'Highlight');
  await expect(marks(text)).toHaveText(['a fruit', 'two seeds']);
  await press(page, 'View bookmarks');
  await expect(counter(page)).toHaveText('0/0');
});

test('a search leaves the texts of drawings and formulas alone', async ({ page, company }) => {
  await signIn(page, company, LEARNER, ARTICLE);
  await press(page, 'Search in content');
  await expect(page.getByRole('searchbox', { name: 'Search in content' })).toBeFocused();
  await contentOf(page)
    .locator('body')
    .evaluate(body =>
      body.insertAdjacentHTML('beforeend', '<svg><text>taste it</text></svg><math><mi>taste it</mi></math>'),
    );
  await page.keyboard.type('taste it');
  await expect(counter(page)).toHaveText('1/2');
});

test('the narrator goes on where it was left', async ({ page, company }) => {
  await signIn(page, company, LEARNER, ARTICLE);
  const audio = page.locator('audio');
  await expect(audio).toHaveJSProperty('duration', 64);
  await page.getByRole('button', { name: /forward/i }).click();
  await press(page, 'View bookmarks');
  await expect(audio).toHaveCount(0);
  await press(page, 'Exit bookmarks');
  await expect(audio).toHaveJSProperty('currentTime', 30);
});

for (const [kind, contentId, shown] of [
  ['an xAPI package', 1110, 'With milk or without?'],
  ['an LTI tool, by a signed launch,', 1111, /Signed in as jonas/],
  ['an external task', 1112, /The bill is 13.40/],
] as const) {
  test(`${kind} plays in the frame`, async ({ page, company }) => {
    await signIn(page, company, LEARNER, `/learn/904/content/${contentId}/play`);
    await expect(page.frameLocator('iframe').getByText(shown)).toBeVisible();
    await expect(page.locator('trelva-content-toolbar')).toHaveCount(0);
  });
}
