/*
 * Follows quiz answers into the reports on duration, knowledge, popularity, usage and performance,
 * with one user whose results are known in full. Where fresh answers are needed, takeDataTest
 * plays a quiz in the browser first, and a manager then opens the reports narrowed to that user.
 * Charts are painted on a canvas, so they are checked by finding a colour in it and by the table
 * of figures beside it. Filters carry over from one report to the next, which makes the order of
 * steps within a test matter.
 */
import type { Locator, Page } from '@playwright/test';
import { drawnIn } from './canvas';
import { answerAll } from './play.support';
import { chooseAudience, chooseInFilter, exported } from './reports.support';
import { PHONE, type Within, button, expect, expectAccessible, press, signIn, test } from './support';

// Jonas has read "Allergens at the counter", passed the "Yearly hygiene test" (4 of 4) and finished "Burns,
// cuts and fire" (3 of 3). Of the course SAFE only "Customer data and you" is still before him.

const MANAGER = 'elena.marti';
/**
 * Their numbers of answers, 3, 3 and 4, are what the filters and rankings below are worked out
 * from.
 */
const [DATA, BURNS, HYGIENE] = ['Customer data and you', 'Burns, cuts and fire', 'Yearly hygiene test'];
/** Nina leads neither it nor a team above it. */
const HEAD_OFFICE = 203;
const MINIMUM = 'Minimum № of answers:';

const ranking = (page: Page) => page.locator('trelva-quiz-ranking');
const opened = (page: Page) => page.locator('trelva-opened-quiz');
/**
 * Leaves out the titles of the rows, which are th cells.
 */
const figures = (within: Locator) => within.locator('trelva-chart-table tbody td');

const chooseJonas = (page: Page) => chooseAudience(page, 'Jonas Keller', 'User');

/** Without the row of titles. */
async function exportedRows(within: Within, format: 'xlsx' | 'csv') {
  // Takes a part of the page as well as the whole, since several parts of a report have an export
  // of their own.
  const { name, rows } = await exported(within, format);
  return { name, rows: rows.slice(1) };
}

/** Right, wrong, right; in 6, 15 and 24 of the 30 seconds. */
async function takeDataTest(enter: (username: string, address: string) => Promise<Page>): Promise<void> {
  const page = await enter('jonas.keller', '/learn/907/content/1124/play');
  // Replaces the measured durations, which would differ from run to run, by 6 + 9 × index. A
  // request without a body passes unchanged. It has to be in place before the first answer is
  // given.
  await page.route('**/respond*', route => {
    const sent = route.request().postDataJSON() as { responseItemList: { duration: number }[] } | null;
    sent?.responseItemList.forEach((answer, index) => (answer.duration = 6 + 9 * index));
    return route.continue(sent ? { postData: sent } : {});
  });
  await answerAll(page, ['A name', 'An e-mail address'], 'tell them', 'hand it to your lead');
  // Waits for the result, so that the caller doesn't open a report while the answers are still on
  // their way.
  await expect(page.getByRole('heading', { name: 'You Passed!' })).toBeVisible();
}

/** The only bar of that colour lies on the track of its row, and fills this share of it. */
async function expectBar(row: Locator, color: string, share: number): Promise<void> {
  // All rows of a list share one canvas, so the search climbs from the row to the list and looks
  // there. A second bar of the same colour would widen what is found.
  const bar = await drawnIn(row.locator('xpath=ancestor::trelva-bar-list//canvas'), color);
  const track = (await row.locator('.track').boundingBox())!;
  // How far the left, top and right edges are off. With a track of 300 pixels and a share of 2/3,
  // the right edge belongs 200 pixels from the start of the track.
  const misses = [bar.left - track.x, bar.top - track.y, bar.right - track.x - share * track.width];
  expect(Math.max(...misses.map(Math.abs)), `pixels off: ${misses}`).toBeLessThan(2.5);
}

test('answers of a moment ago show in duration, knowledge and popularity, which share their filters', async ({
  enter,
}) => {
  await takeDataTest(enter);
  const page = await enter(MANAGER, '/reports/quiz-duration');
  await chooseJonas(page);
  await expect(ranking(page).getByRole('listitem')).toContainText([`${DATA} 50%`, BURNS, HYGIENE]);
  // 6, 15 and 24 seconds of 30, whose mean is the 50% in the ranking.
  await expect(opened(page).locator('.value')).toHaveText(['20%', '50%', '80%']);
  await expect(opened(page).locator('header p')).toHaveText([
    'Loyalty cards, orders and photos.',
    'Participants: 1',
  ]);
  await expectAccessible(page);
  const durations = await exportedRows(ranking(page), 'xlsx');
  expect([durations.name, durations.rows[0]]).toEqual(['quizzes_answers_duration.xlsx', [DATA, '3', '50']]);
  const answers = await exportedRows(opened(page), 'csv');
  expect(answers.name).toBe('quiz_answers.csv');
  // Past the first two columns come the answers, the right ones among them and the share of the
  // time used; the 0 marks the wrong second answer.
  expect(answers.rows.map(row => row.slice(2).join())).toEqual(['1,1,20', '1,0,50', '1,1,80']);

  // Only the hygiene test has as many as 4 answers; the other two have 3 each.
  await page.getByRole('spinbutton', { name: MINIMUM }).fill('4');
  await expect(ranking(page).getByRole('listitem')).toHaveText([new RegExp(HYGIENE)]);
  await button(page, 'Next level').click();
  await expect(opened(page).getByRole('heading', { level: 3 })).toHaveText('Cold (2 / 2)');

  await page.goto('/reports/knowledge-analysis');
  // The minimum set in the duration report is still in force here, and has to be lowered before
  // all three quizzes show again.
  await expect(page.getByRole('spinbutton', { name: MINIMUM })).toHaveValue('4');
  await expect(ranking(page).getByRole('listitem')).toHaveText([`${HYGIENE} 100%`]);
  await page.getByRole('spinbutton', { name: MINIMUM }).fill('1');
  await expect(ranking(page).getByRole('listitem')).toHaveCount(3);
  await chooseInFilter(page, 'Content', 'Data protection', 'Module');
  // Two right answers of three. The bar is measured against the exact 2/3, not the rounded 67%.
  await expect(ranking(page).getByRole('listitem')).toHaveText([`${DATA} 67%`]);
  await expectBar(ranking(page).getByRole('listitem'), 'hsl(120, 46.7%, 52.8%)', 2 / 3);
  await expect(opened(page).locator('button .rate')).toHaveText(['100%', '0%', '100%']);
  expect(await exportedRows(ranking(page), 'csv')).toEqual({
    name: 'quizzes_answers_count.csv',
    rows: [[DATA, '3', '2']],
  });

  await page.getByRole('button', { name: 'A caller asks' }).click();
  await expect(opened(page).locator('trelva-chart-table tbody tr')).toHaveText([/B\s*0/, /A\s*1/]);
  const pie = page.locator('#answerPieChart');
  // The last two digits of the colour are its opacity. The slice is found in its paler state, and
  // the pointer resting on it makes it opaque.
  const slice = await drawnIn(pie, '#5DA5DA99');
  await page.mouse.move(slice.x + 20, slice.y + 20);
  await drawnIn(pie, '#5DA5DA');
  await expectAccessible(page);

  await page.goto('/reports/quiz-popularity');
  await expect(page.getByRole('main').locator('trelva-bar-list li')).toHaveText([
    `${HYGIENE} 4`,
    `${DATA} 3`,
    `${BURNS} 3`,
  ]);
  expect((await exportedRows(page, 'xlsx')).rows.map(row => row[1])).toEqual(['4', '3', '3']);
  await expectAccessible(page);
});

test('answers are counted by the hours of the chosen time zone, which outlasts a reload', async ({
  enter,
}) => {
  // Tokyo is nine hours ahead of UTC all year. The hour is taken before and after the quiz, as it
  // may turn while the quiz is being played.
  const tokyoHour = () => (new Date().getUTCHours() + 9) % 24;
  const hoursOfPlay = [tokyoHour()];
  await takeDataTest(enter);
  hoursOfPlay.push(tokyoHour());

  const page = await enter(MANAGER, '/reports/quiz-usage');
  await chooseJonas(page);
  await page.getByRole('button', { name: /^Timezone/ }).click();
  await page.getByRole('searchbox').fill('tok');
  await button(page, 'Asia/Tokyo').click();
  await expect(button(page, 'Timezone: Asia/Tokyo')).toBeVisible();
  await page.reload();
  await expect(button(page, 'Timezone: Asia/Tokyo')).toBeVisible();

  const main = page.getByRole('main');
  // Two figures, right and wrong, for each of the 24 hours.
  await expect(figures(main)).toHaveCount(48);
  const cells = (await figures(main).allTextContents()).map(Number);
  const [correct, wrong] = [0, 1].map(column => cells.filter((_, index) => index % 2 === column));
  // The right answers are 4 + 3 from the earlier quizzes and 2 from the one just taken, whose
  // second answer is the single wrong one.
  expect([correct, wrong].map(counts => counts!.reduce((sum, one) => sum + one))).toEqual([9, 1]);
  const hour = wrong!.indexOf(1);
  expect(hoursOfPlay).toContain(hour);
  await expectAccessible(page);

  const { name, rows } = await exportedRows(main, 'csv');
  expect(name).toBe('quizzes_usage.csv');
  // Hour, all answers, right answers. Earlier right answers may fall into the same hour, so the
  // expected numbers come from the table instead of being fixed at 3 and 2.
  expect(rows[hour]).toEqual([hour, correct![hour]! + 1, correct![hour]].map(String));
});

test('a click on a segment of the performance bars lists who or what is behind it', async ({ enter }) => {
  const page = await enter(MANAGER, '/reports/quiz-performance');
  // The cast is needed because map returns an array of unknown length, whose members could be
  // undefined.
  const [overview, details, table] = ['overview', 'details', 'details-table'].map(part =>
    page.locator(`trelva-performance-${part}`),
  ) as [Locator, Locator, Locator];
  const bars = page.locator('#performanceDetailsChart');
  // Above the legend, which has the same colours.
  const clickSegment = async (color: string) => {
    // Aims 4 pixels inside the top right corner of the area found.
    const { right, top } = await drawnIn(bars, color);
    await page.mouse.click(right - 4, top + 4);
  };

  await chooseJonas(page);
  await chooseInFilter(page, 'Content', 'Safe at work', 'Course');
  // Of the four contents of the course one is passed, two are read or finished and one is still
  // open: 25%, 50% and 25%.
  await expect(figures(overview)).toHaveText(['25%', '0%', '50%', '0%', '25%']);
  await expect(details.locator('tbody th')).toHaveText(['Allergens at the counter', BURNS, DATA, HYGIENE]);
  await clickSegment('#18D596');
  await expect(table.getByRole('heading')).toHaveText('Users who passed the test');
  await expect(table).toContainText(`Selected learning content: ${HYGIENE}`);
  await expect(table.getByRole('cell')).toHaveText(['Jonas Keller', /^\s*\w+ \d+, \d{4}\s*$/]);
  await expect(table.getByRole('heading')).toBeInViewport();
  await expectAccessible(page);
  expect(await exportedRows(table, 'csv')).toMatchObject({
    name: 'performance-activity-by-quiz.csv',
    rows: [expect.arrayContaining(['Jonas Keller'])],
  });
  expect((await exportedRows(overview, 'xlsx')).rows.map(row => row[1])).toEqual([
    '25',
    '0',
    '50',
    '0',
    '25',
  ]);

  await details.getByRole('combobox').click();
  await page.getByRole('option', { name: 'Performance by user' }).click();
  await expect(figures(details)).toHaveText(['1', '0', '2', '1', '0']);
  // Changing the view closes the list, so the next heading can only come from the click that
  // follows.
  await expect(table.getByRole('heading')).toBeHidden();
  await clickSegment('#18D596');
  await expect(table.getByRole('heading')).toHaveText('Tests passed by user');
  // The keyboard reaches what has a bar, and goes on at its list.
  await expect(details.getByRole('table').getByRole('button')).toHaveText(['1', '2', '1']);
  await button(details, '2').press('Enter');
  await expect(table.getByRole('region')).toBeFocused();
  await expect(table.locator('td:first-child')).toHaveText(['Allergens at the counter', BURNS]);
  // The last two columns stand in the other order than in the table above: 0, 1 in the file for 1,
  // 0 on the page.
  expect(await exportedRows(details, 'csv')).toEqual({
    name: 'performance-details-by-user.csv',
    rows: [['Jonas Keller', '1', '0', '2', '0', '1']],
  });
});

test('a team manager reads the quiz reports of their teams only', async ({ enter, allowError }) => {
  const page = await enter('nina.baumann', '/reports/quiz-popularity');
  // Her own teams work before the route is set up, so the failures below come from the swapped
  // team.
  await expect(page.locator('trelva-bar-list li').first()).toBeVisible();

  allowError(/403/);
  await page.route('**/reports/quizzes/**', route =>
    route.continue({
      url: route
        .request()
        .url()
        .replace(/teamId=\d+/, `teamId=${HEAD_OFFICE}`),
    }),
  );
  for (const report of ['quiz-duration', 'quiz-usage', 'knowledge-analysis', 'quiz-performance']) {
    await page.goto(`/reports/${report}`);
    // Waiting for the button first matters: before anything has loaded there is no canvas either,
    // and the next line would pass at once.
    await expect(button(page, 'Try again').first()).toBeVisible();
    await expect(page.locator('canvas')).toHaveCount(0);
  }
});

test.describe('on a phone', () => {
  test.use(PHONE);

  test('the bars stand below their titles, and no page is wider than the screen', async ({
    page,
    company,
  }) => {
    await signIn(page, company, MANAGER, '/reports/quiz-popularity');
    await chooseJonas(page);
    // Jonas hasn't taken the third quiz in this test, so two are left. The longest bar fills its
    // track, hence the share of 1.
    await expect(ranking(page).getByRole('listitem')).toHaveCount(2);
    await expectBar(ranking(page).getByRole('listitem').first(), '#4682b4', 1);

    for (const report of ['quiz-duration', 'quiz-usage', 'knowledge-analysis', 'quiz-performance']) {
      await page.goto(`/reports/${report}`);
      await expect(page.locator('canvas').first()).toBeVisible();
      // The scroll width includes content that runs over the edge. It is read once, after a canvas
      // has appeared.
      expect(await page.locator('.page').evaluate(one => one.scrollWidth), report).toBeLessThanOrEqual(390);
    }
  });

  test('what opens below ten bars comes into sight, and so does a failed page', async ({
    page,
    company,
    allowError,
  }) => {
    await signIn(page, company, MANAGER, '/reports/knowledge-analysis');
    await expect(opened(page).getByRole('heading', { level: 2 })).toBeVisible();
    // Visible means rendered, even below the fold; being in the viewport is the stricter check.
    // This shows that the tap, and nothing earlier, scrolls the quiz into sight.
    await expect(opened(page)).not.toBeInViewport();
    const second = ranking(page).getByRole('listitem').nth(1).getByRole('button');
    await second.tap();
    await expect(opened(page).getByRole('heading', { level: 2 })).toHaveText(await second.innerText());
    await expect(opened(page).getByRole('heading', { level: 2 })).toBeInViewport();

    await page.goto('/reports/quiz-performance');
    const table = page.locator('trelva-performance-details-table');
    await page.locator('trelva-chart-table').getByRole('button').first().press('Enter');
    await expect(table.getByRole('link').nth(5)).toBeInViewport();
    allowError(/500/);
    // Fails one request alone. The list stays at 1–20 and shows its alert, and the second press
    // gets the page that the first one missed.
    await company.fail({ path: '/rest/reports/quizzes', status: 500, times: 1 });
    await press(table, 'Next page');
    await expect(table.getByRole('alert')).toBeInViewport();
    await expect(table).toContainText('1–20');
    await press(table, 'Next page');
    await expect(table).toContainText('21–40');
    // The first link is in sight again, so the new page is shown from its beginning.
    await expect(table.getByRole('link').first()).toBeInViewport();
  });
});
