/*
 * Drives the engagement, learning time and streams reports in a browser and holds what they show
 * against a second source: a figure read earlier, the exported rows, the seed data or the request
 * that was sent. The helpers read the totals of a card and turn durations into minutes, so that
 * shown text and exported numbers can be compared. Some tests get a signed-in page from `enter`,
 * which also allows two people side by side; others sign in on the `page` fixture because they
 * need listeners or options of their own. Expected errors are announced with `allowError` before
 * the step that provokes them.
 */
import type { Locator, Page } from '@playwright/test';
import { harbourpine } from '../platform/seed/harbourpine';
import { download } from './download';
import { card } from './reports.support';
import { PHONE, button, expect, expectAccessible, notice, signIn, test } from './support';

const ENGAGEMENT = '/reports/engagement';
const LEARNING_TIME = '/reports/learning-time-tracker';

/**
 * A locator is looked up anew at each use, so a constant made from this follows the card when its
 * figures are redrawn.
 */
const totals = (within: Locator) => within.locator('trelva-report-metric-card .value');
/**
 * A missing cell becomes NaN and spoils the whole sum, so a column that isn't there fails the
 * comparison instead of counting as zero.
 */
const sum = (cells: (string | undefined)[]) => cells.reduce((all, cell) => all + Number(cell), 0);
/**
 * Takes the first two groups of digits as hours and minutes, whatever text stands around them:
 * "Shops: 2h 5m" gives 2 * 60 + 5 = 125. A single number counts as hours, and a text without
 * digits throws.
 */
const minutesIn = (text: string) => {
  const [hours = 0, minutes = 0] = text.match(/\d+/g)!.map(Number);
  return hours * 60 + minutes;
};
/**
 * Compares the path alone, so the query may vary, and the address of the report page itself
 * doesn't match.
 */
const isFigures = (url: string) => new URL(url).pathname === '/rest/reports/engagement';

/**
 * Expects an open engagement report. The order of the names decides the order of the columns in
 * the comparison.
 */
async function compare(page: Page, ...names: string[]) {
  await button(page, 'Compare').click();
  for (const [index, name] of names.entries()) {
    // The fields are numbered from one, while `entries()` counts from zero.
    await page.getByRole('combobox', { name: `Target audience ${index + 1}` }).fill(name);
    await page.getByRole('option', { name }).click();
  }
  await button(page, 'Apply').click();
}

/** A zone in which it is about noon: a period ends with the day on which its page was opened. */
const hoursPastNoon = new Date().getUTCHours() - 12;
// The signs of the Etc zones are reversed: Etc/GMT+3 is three hours behind UTC. At 15:00 UTC the
// difference is 3 and the zone shows 12:00; at 09:00 UTC it is -3, and Etc/GMT-3 shows 12:00 too.
// A negative number brings its own sign, so only the plus has to be added.
test.use({ timezoneId: `Etc/GMT${hoursPastNoon < 0 ? '' : '+'}${hoursPastNoon}` });

test('engagement counts what was just written, and its export agrees day by day', async ({
  enter,
  company,
}) => {
  const page = await enter('elena.marti', ENGAGEMENT);
  const activity = card(page, 'User activity');
  // Has to be read before the messages are written. `textContent` refuses a locator with several
  // matches, so the card must open on a tab with a single total.
  const before = Number(await totals(activity).textContent());
  await company.write('jonas.keller', 603, 'One', 'Two');
  await activity.getByRole('tab', { name: 'News' }).click();
  // The three totals prove that the tab has changed, so the single total awaited next belongs to a
  // chat tab that was drawn again.
  await expect(totals(activity)).toHaveCount(3);
  await activity.getByRole('tab', { name: 'Chat' }).click();
  await expect(totals(activity)).toHaveText([`${before + 2}`]);
  await expect(activity.getByRole('rowheader')).toHaveCount(31);
  await expectAccessible(page);

  // The second click must not open a second dialog: the locator below would then match two
  // elements, and the steps on it would fail.
  await button(page, 'Export').dblclick();
  const dialog = page.getByRole('dialog');
  await expectAccessible(page);
  const { name, rows } = await download(page, () => button(dialog, 'Export').click());
  await expect(dialog).toBeHidden();
  const [header = [], ...days] = rows;
  // Looks a column up by its title, so the order of the columns may change. An unknown title gives
  // index -1 and thus a list of undefined, which matches no figures.
  const column = (title: string) => days.map(day => day[header.indexOf(title)]);
  expect([name, header.length, days.length]).toEqual(['engagement-report.xlsx', 10, 31]);
  // The card still shows its Chat tab here. The lists are compared in order, so the file must run
  // through the days in the same direction as the table.
  expect(column('Chat messages')).toEqual(
    (await activity.locator('tbody td').allTextContents()).map(text => text.trim()),
  );
  expect(sum(column('Learning time (minutes)'))).toBe(
    minutesIn(await totals(card(page, 'Learning time spent')).innerText()),
  );
});

test('two teams are compared with the figures that each has alone', async ({ enter }) => {
  const page = await enter('elena.marti', ENGAGEMENT);
  const time = totals(card(page, 'Learning time spent'));
  const alone = [];
  for (const team of ['Shops', 'Head office']) {
    await page.getByRole('button', { name: 'Target audience' }).click();
    await page.getByPlaceholder('Search and select a team').fill(team);
    await button(page, team).click();
    // The new name on the focused button shows that the choice has been taken over, before the
    // time is read.
    await expect(button(page, `Target audience: ${team}`)).toBeFocused();
    // Keeps the team in front of its time, because that is the text which the comparison shows for
    // each column later.
    alone.push(`${team}: ${(await time.innerText()).trim()}`);
  }
  // With equal times, a comparison that repeats one team's figures under both names would go
  // unnoticed.
  expect(new Set(alone.map(minutesIn)).size).toBe(2);

  await compare(page, 'Shops', 'Head office');
  await expect(time).toHaveText(alone);
  await expect(card(page, 'Engagement score').getByRole('columnheader')).toHaveText(['Shops', 'Head office']);
  await button(page, 'Remove').click();
  await expect(time).toHaveCount(1);
});

test('a team manager sees only their teams, whatever is asked for', async ({ enter, allowError }) => {
  const page = await enter('nina.baumann', LEARNING_TIME);
  const search = page.getByRole('main').getByRole('searchbox');
  await search.fill('Jonas Keller');
  // A hit comes first, so that the empty table after the next search means "not found" and not
  // "not loaded yet".
  await expect(page.locator('tbody tr')).toHaveText([/Jonas Keller/]);
  await search.fill('Marc Dubois');
  await expect(page.locator('tbody tr')).toHaveCount(0);

  await page.getByRole('link', { name: 'Engagement' }).click();
  const time = totals(card(page, 'Learning time spent'));
  const own = await time.innerText();
  await page.getByRole('button', { name: 'Target audience' }).click();
  await expect(page.getByRole('dialog').getByRole('searchbox')).toBeFocused();
  // Waiting for a team of their own makes sure that the list is filled; only then does the absence
  // of the head office say something.
  await expect(button(page, 'Basel Rhine shop')).toBeVisible();
  await expect(button(page, 'Head office')).toHaveCount(0);
  await expectAccessible(page);

  const elena = await enter('elena.marti', ENGAGEMENT);
  expect(minutesIn(await totals(card(elena, 'Learning time spent')).innerText())).toBeGreaterThan(
    minutesIn(own),
  );

  const HEAD_OFFICE = '203';
  allowError(/403/);
  // Swaps the team on the way to the server. The dialog offers only permitted teams, so this is
  // how the test reaches the check on the server itself.
  await page.route(
    url => isFigures(url.href),
    route =>
      route.continue({
        url: route
          .request()
          .url()
          .replace(/teamId=\d+/, `teamId=${HEAD_OFFICE}`),
      }),
  );
  // The wait starts before the click, or a quick answer could be missed. The rewriting leaves the
  // path as it is, so `isFigures` still recognises the request.
  const answer = page.waitForResponse(response => isFigures(response.url()));
  await button(page, 'Basel Rhine shop').click();
  expect((await answer).status()).toBe(403);
  // After the refusal, the figures shown before must be gone as well.
  await expect(time).toHaveCount(0);
});

test('restricted reporting offers no small team', async ({ enter, company }) => {
  // Enters afresh at each call, so the second count comes from a page opened after the setting was
  // changed. `count` doesn't wait, which is why a large team has to be visible first.
  const offered = async () => {
    const page = await enter('elena.marti', ENGAGEMENT);
    await page.getByRole('button', { name: 'Target audience' }).click();
    await expect(button(page, 'Head office')).toBeVisible();
    return button(page, 'Events').count();
  };
  expect(await offered()).toBe(1);
  await company.control('restrictReporting');
  expect(await offered()).toBe(0);
});

// One zone lies behind UTC and one ahead, as a day that takes a detour through UTC slips in one of
// them: midnight on 1 March in Tokyo is still 29 February, 15:00, in UTC.
for (const timezoneId of ['America/Los_Angeles', 'Asia/Tokyo']) {
  test.describe(timezoneId, () => {
    test.use({ timezoneId });

    test('the picked days are asked for and drawn', async ({ page, company }) => {
      await signIn(page, company, 'elena.marti', ENGAGEMENT);
      // Filling the start date may already send a request with the old end date. Only one with the
      // new end date is certain to carry both picked days.
      const asked = page.waitForRequest(request => request.url().includes('endDate=2024-03-03'));
      await page.getByLabel('Start date').fill('03/01/2024');
      await page.getByLabel('End date').fill('03/03/2024');

      const query = new URL((await asked).url()).searchParams;
      expect([query.get('startDate'), query.get('timeZone')]).toEqual(['2024-03-01', timezoneId]);
      await expect(card(page, 'Engagement score').getByRole('rowheader')).toHaveText([
        '1.3.2024',
        '2.3.2024',
        '3.3.2024',
      ]);
    });
  });
}

test('learning time is exported for all of a team, also after a failure', async ({
  enter,
  company,
  allowError,
}) => {
  const page = await enter('elena.marti', ENGAGEMENT);
  await page.getByRole('link', { name: 'Learning time tracker' }).click();
  await expect(page).toHaveURL(LEARNING_TIME);
  await page.getByLabel('Start date').fill('01/01/2020');
  await page.getByRole('main').getByRole('searchbox').fill('elena.marti');
  await expect(page.locator('tbody tr')).toHaveText([/Elena/]);
  // The search has left one row, so the last cell of the table is Elena's learning time. It is
  // compared with her row in the export at the end.
  const minutes = minutesIn(await page.locator('tbody td').last().innerText());
  expect(minutes).toBeGreaterThan(0);
  await expectAccessible(page);

  await button(page, 'Export').click();
  const dialog = page.getByRole('dialog', { name: 'Export learning time' });
  // The dialog has dates of its own; without the same start the exported minutes would cover
  // another period than the table.
  await dialog.getByLabel('Start date').fill('01/01/2020');
  await expect(button(dialog, 'Export')).toBeDisabled();
  await dialog.getByRole('group', { name: 'Export from' }).getByRole('button').click();
  // The chooser opens on top of the export dialog, so two dialogs exist and the last one is meant.
  const chooser = page.getByRole('dialog').last();
  await chooser.getByRole('combobox').fill('Barista trainers');
  await chooser.getByRole('row', { name: 'Barista trainers' }).click();
  await button(chooser, 'Apply').click();

  allowError(/503/);
  await company.fail({ path: '/rest/man/apps/learningTime/export', status: 503 });
  await button(dialog, 'Export').click();
  await expect(notice(page)).toBeVisible();
  await company.heal();
  // The delay keeps the export pending while the dialog is closed and the page is left. The
  // download has to arrive all the same.
  await company.fail({ path: '/rest/man/apps/learningTime/export', delay: 60_000, times: 1 });
  const { name, rows } = await download(page, async () => {
    await button(dialog, 'Export').click();
    await expect(dialog).toContainText('Preparing for download');
    await page.keyboard.press('Escape');
    await page.goBack();
    await company.release();
  });
  await expect(dialog).toBeHidden();
  const { memberIds } = harbourpine().teams.find(team => team.name === 'Barista trainers')!;
  // One row for the header and one for each member. The number comes from the seed, so it follows
  // when the team changes there.
  expect([name, rows.length]).toEqual(['learning_time.xlsx', 1 + memberIds.size]);
  expect(rows.find(row => row.includes('Elena Marti'))?.at(-1)).toBe(`${minutes}`);
});

test('the streams report sorts on the server, and no chart code comes before the first chart', async ({
  page,
  company,
}) => {
  // Has to be filled from before the sign-in, or the scripts of the first page would be missing. A
  // body that can't be read counts as empty instead of failing the test.
  const scripts: Promise<string>[] = [];
  page.on(
    'response',
    response => response.url().endsWith('.js') && scripts.push(response.text().catch(() => '')),
  );
  // Looks for part of an error message of Chart.js, since minifying renames identifiers but leaves
  // such texts intact.
  const hasChartCode = async () =>
    (await Promise.all(scripts)).some(code => code.includes('Canvas is already in use'));

  await signIn(page, company, 'elena.marti', '/reports/streams');
  const posts = page.locator('td.mat-column-NUMBER_OF_POSTS');
  await expect(posts.first()).toBeVisible();
  await button(page, 'Posts').click();
  // The second click turns the order round, to the highest number first, which is what the check
  // below expects.
  await button(page, 'Posts').click();
  // Old rows can stay visible until the sorted ones arrive, so the whole check is repeated until
  // it holds.
  await expect(async () => {
    const counts = (await posts.allInnerTexts()).map(Number);
    expect(counts[0]).toBeGreaterThan(0);
    // Sorts a copy, because `sort` works in place and would otherwise make the list equal to
    // itself.
    expect(counts).toEqual([...counts].sort((a, b) => b - a));
  }).toPass();
  await expectAccessible(page);
  expect(await hasChartCode()).toBe(false);

  await page.getByRole('link', { name: 'Engagement' }).click();
  // The canvas gets its width when the chart is set up, so by then the chart code must have been
  // loaded.
  await expect(page.locator('#engagementScoreChart[width]')).toBeVisible();
  expect(await hasChartCode()).toBe(true);
});

test.describe('on a phone', () => {
  test.use(PHONE);

  test('a comparison fits the screen', async ({ page, company }) => {
    await signIn(page, company, 'elena.marti', ENGAGEMENT);
    await compare(page, 'All users', 'Geneva Plainpalais shop');
    await card(page, 'User activity').getByRole('tab', { name: 'Streams' }).click();
    await expect(totals(card(page, 'User activity'))).toHaveCount(6);
    // A difference of zero means that nothing in the main area sticks out sideways.
    expect(await page.getByRole('main').evaluate(main => main.scrollWidth - main.clientWidth)).toBe(0);
  });
});
