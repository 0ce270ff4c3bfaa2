/*
 * Checks the learning reports against what learners do, against the exported workbooks and against
 * the rights of the person who looks. Small helpers read the table, wait for its requests and
 * collect names over its pages, and the tests compare these results with the rows of an export.
 * Tests that need two people at once call enter() for each and keep both pages open side by side.
 * Since much of the reading takes a single snapshot of the table, a wait for the right rows has to
 * come before it.
 */
import type { Page } from '@playwright/test';
import { download } from './download';
import { answerAll } from './play.support';
import { chooseInFilter } from './reports.support';
import { PHONE, button, expect, expectAccessible, signIn, test } from './support';

const MANAGER = 'elena.marti';
const PROGRESS = '/reports/learning-progress';
const CONTENTS = '/reports/content-performance';

const figures = (page: Page) => page.locator('trelva-report-metric-card .value');
const rows = (page: Page) => page.locator('trelva-report-table tbody tr');
/**
 * Gives the cells of every row that contains the text, so nth() and last() count across rows if
 * more than one matches.
 */
const cells = (page: Page, text: string) => rows(page).filter({ hasText: text }).getByRole('cell');
/**
 * The exact match keeps a name from also finding links that merely contain it.
 */
const open = (page: Page, name: string) => page.getByRole('link', { name, exact: true }).click();

/** Does something, and waits until the table shows the answer to the request that holds `query`. */
async function loading(page: Page, query: string, act: () => Promise<void>): Promise<void> {
  // Listening starts before act(), because a fast answer could otherwise pass unnoticed. The query
  // is compared as plain text, so its parameters must stand in the order the address has them.
  const answered = page.waitForResponse(
    answer => answer.url().includes(query) && answer.request().method() === 'GET',
  );
  await act();
  // An answer counts as received once its headers are in; finished() waits for the body too. The
  // table's busy mark then tells that the rows were drawn.
  await (await answered).finished();
  await expect(page.locator('trelva-report-table [aria-busy=false]')).toBeVisible();
}

/** The names on all pages of a table of users. */
async function allNames(page: Page): Promise<string[]> {
  // allInnerTexts() doesn't wait and would return an empty list for a table that is still loading.
  // An empty table therefore fails here.
  await expect(rows(page).first()).toBeVisible();
  const names: string[] = [];
  // Pages are numbered from 0 in the requests, so the first press of "Next page" asks for page=1.
  // With three pages, the loop requests page=1 and page=2 and returns on the third, where the
  // button is disabled. The table is left on its last page.
  for (let next = 1; ; next++) {
    names.push(...(await rows(page).locator('td:first-child').allInnerTexts()).map(name => name.trim()));
    if (await button(page, 'Next page').isDisabled()) {
      return names;
    }
    await loading(page, `page=${next}`, () => button(page, 'Next page').click());
  }
}

async function narrowTo(page: Page, type: 'Team' | 'User', name: string): Promise<void> {
  await chooseInFilter(page, 'Target audience', name, type);
  await expect(button(page, `Target audience: ${name}`)).toBeFocused();
}

async function exportReport(page: Page) {
  await button(page, 'Export').click();
  await expect(page.getByRole('dialog')).toBeVisible();
  await expectAccessible(page);
  // Looked up inside the dialog, as the page behind it has an "Export" button as well.
  const file = await download(page, () => button(page.getByRole('dialog'), 'Export').click());
  await expect(page.getByRole('dialog')).toBeHidden();
  // In an exported row, the first column holds the kind of entry and the third its name. The order
  // of the rows is kept.
  const namesOf = (type: string) => file.rows.filter(row => row[0] === type).map(row => row[2]);
  return { ...file, namesOf };
}

test('a learner completes a content, and the course, module and content reports each show it', async ({
  enter,
}) => {
  const page = await enter(MANAGER, `${PROGRESS}/course/922`);
  await narrowTo(page, 'User', 'Jonas Keller');
  await expect(figures(page)).toHaveText(['67%']);
  await expect(cells(page, 'Data protection').last()).toHaveText('0%');

  const learner = await enter('jonas.keller', '/learn/907/content/1124/play');
  // The second answer is a wrong one: the content is passed all the same, and its score further
  // down is 67%, not 100%.
  await answerAll(learner, ['A name', 'An e-mail address'], 'tell them', 'hand it to your lead');
  await expect(learner.getByRole('heading', { name: 'You Passed!' })).toBeVisible();

  // The page was not reloaded since it showed 67%. Choosing the user again is the step after which
  // the new figures are expected.
  await narrowTo(page, 'User', 'Jonas Keller');
  await expect(figures(page)).toHaveText(['100%']);
  await expect(page.getByRole('definition')).toHaveText(['3', '3']);
  await expectAccessible(page);

  await open(page, 'Data protection');
  await page.getByRole('searchbox', { name: 'Name' }).fill('Jonas Keller');
  await expect(cells(page, 'Jonas Keller').last()).toHaveText('100%');
  await expectAccessible(page);

  await open(page, 'Content performance');
  await page.getByRole('searchbox', { name: 'ID' }).fill('DAT');
  await expect(rows(page)).toHaveCount(1);
  await expectAccessible(page);
  await open(page, 'Customer data and you');
  await narrowTo(page, 'User', 'Jonas Keller');
  await expect(figures(page)).toHaveText(['Completed', 'Passed', '67%']);
  await page.getByRole('heading', { name: 'Data', exact: true }).click();
  await expect(page.locator('trelva-score')).toHaveText(['100%', '0%', '100%']);
  await page.getByRole('tab', { name: 'Users' }).click();
  // 20 of 30 points are 66.7%, shown as 67%. The third cell is matched by a pattern, as it isn't
  // the same in every run.
  await expect(cells(page, 'Jonas Keller')).toHaveText([
    'Jonas Keller',
    'Completed',
    /00:0/,
    '20/30',
    'passed',
    '67%',
  ]);
  await expectAccessible(page);
});

test('the exports of a course, a module and a content hold every filtered row', async ({ enter }) => {
  const page = await enter(MANAGER, PROGRESS);
  await open(page, 'Barista level 1');
  await page.getByRole('tab', { name: 'Users' }).click();
  await button(page, 'Completion rate: All').click();
  await page.getByRole('combobox', { name: 'Filter' }).click();
  await page.getByRole('option', { name: 'More than' }).click();
  await page.getByRole('spinbutton').fill('0');
  await loading(page, 'GREATER_THAN', () => button(page, 'Apply').click());
  // Without the exact match, "100%" would be found too, since it contains "0%".
  await expect(rows(page).getByRole('cell', { name: '0%', exact: true })).toHaveCount(0);
  const advanced = await allNames(page);
  const course = await exportReport(page);
  // A page holds 20 rows. Only with more names than that does the comparison show that the export
  // reaches beyond the visible page.
  expect(advanced.length).toBeGreaterThan(20);
  expect([course.name, course.namesOf('Module').length, course.namesOf('User')]).toEqual([
    'Barista level 1.xlsx',
    3,
    advanced,
  ]);

  await page.getByRole('tab', { name: 'Modules' }).click();
  await open(page, 'Espresso fundamentals');
  await narrowTo(page, 'Team', 'Roastery team');
  await page.getByRole('button', { name: 'Entire module' }).click();
  await loading(page, 'sectionId=9012&completionRate', () =>
    button(page.getByRole('dialog'), 'Know your coffee').click(),
  );
  // The menu's button was drawn anew, and the keyboard still stands right before it.
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: ': Know your coffee' })).toBeFocused();
  const roasters = await allNames(page);
  const module = await exportReport(page);
  expect(roasters.length).toBeGreaterThan(20);
  // The section's third content is a bonus.
  expect([module.name, module.namesOf('Content').length, module.namesOf('User')]).toEqual([
    'Espresso fundamentals.xlsx',
    2,
    roasters,
  ]);

  await open(page, 'Content performance');
  await page.getByRole('searchbox', { name: 'Title' }).fill('Espresso test');
  await expect(rows(page)).toHaveCount(1);
  // Takes the fifth and sixth cell. The wait for a single row above makes sure that they belong to
  // this content.
  const [, , , , shared, rate] = await rows(page).getByRole('cell').allInnerTexts();
  await open(page, 'Espresso test');
  const {
    name,
    rows: [, ...learners],
  } = await exportReport(page);
  const completed = learners.filter(row => row[1] === 'true').length;
  // The list's two figures are computed again from the export, whose header row was dropped: 2
  // completed of 3 learners would give 66.7, thus "67%".
  expect([name, `${learners.length}`, `${Math.round((100 * completed) / learners.length)}%`]).toEqual([
    'Espresso test.xlsx',
    shared?.trim(),
    rate?.trim(),
  ]);
});

test('a team manager sees the learners of their teams only, whatever the client sends', async ({ enter }) => {
  const page = await enter('nina.baumann', PROGRESS);
  // Changes the parameter on its way out, so that the request asks for more than the page itself
  // would. The limits checked below then have to come from the server.
  await page.route(/onlyReports=true/, route =>
    route.continue({ url: route.request().url().replace('onlyReports=true', 'onlyReports=false') }),
  );
  const enrolled = Number(await cells(page, 'Safe at work').nth(3).innerText());
  const wholeCompany = cells(await enter(MANAGER, PROGRESS), 'Safe at work').nth(3);
  expect(enrolled).toBeLessThan(Number(await wholeCompany.innerText()));
  await open(page, 'Safe at work');
  await page.getByRole('button', { name: 'Target audience' }).click();
  await expect(button(page, 'Basel Rhine shop')).toBeVisible();
  await expect(button(page, 'Barista trainers')).toBeHidden();
  await page.keyboard.press('Escape');

  const names = (await exportReport(page)).namesOf('User');
  // The export must agree with the count in the list. One name from inside the manager's teams and
  // one from outside show that the right people were counted.
  expect(names).toHaveLength(enrolled);
  expect(['Jonas Keller', 'Marc Dubois'].map(name => names.includes(name))).toEqual([true, false]);
});

test.describe('on a phone', () => {
  test.use(PHONE);

  test('a report fits the screen, and leads back to its list', async ({ page, company }) => {
    await signIn(page, company, MANAGER, CONTENTS);
    await open(page, 'Espresso test');
    await page.getByRole('tab', { name: 'Users' }).click();
    await expect(rows(page)).toHaveCount(20);
    // Content wider than the screen would push scrollWidth above 390.
    expect(await page.locator('section.page').evaluate(({ scrollWidth }) => scrollWidth)).toBe(390);
    await page.getByRole('button', { name: 'Back' }).click();
    await expect(page).toHaveURL(new RegExp(`${CONTENTS}$`));
  });
});

test.describe('on a narrow desktop', () => {
  test.use({ companyName: 'bergblick', viewport: { width: 1200, height: 900 } });

  test('the reports on contents show all their columns', async ({ enter }) => {
    const page = await enter('ruth.amstutz');
    // Measures how many pixels of the table its container can't show: a content of 1250 in a
    // container of 1180 would give 70. It reads once without retrying, so the rows have to be
    // there before it is called.
    const hidden = () =>
      page.locator('trelva-report-table table').evaluate(table => {
        const { scrollWidth, clientWidth } = table.parentElement!;
        return scrollWidth - clientWidth;
      });
    await page.getByRole('link', { name: 'Berichte' }).click();
    await open(page, 'Ergebnisse der Inhalte');
    await expect(rows(page).first()).toBeVisible();
    expect(await hidden()).toBe(0);
    await open(page, 'Jahrestest Hygiene');
    await page.getByRole('tab', { name: 'Benutzer' }).click();
    await expect(rows(page).first()).toBeVisible();
    expect(await hidden()).toBe(0);
  });
});
