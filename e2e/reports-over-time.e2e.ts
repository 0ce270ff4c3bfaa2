/*
 * Checks the charts over time for reviews, ratings, user activities and news against events placed
 * close to midnight, where the reader's time zone decides the day, week or month they belong to. A
 * test sets the browser's zone, adds its events, chooses a range and reads the table that
 * accompanies the chart. The length of the range decides whether its rows are months, weeks or
 * days, unless a test picks the size itself. The helpers change the filters of the open page, so
 * their effects add up from call to call.
 */
import type { Page } from '@playwright/test';
import { chooseAudience, exported } from './reports.support';
import { PHONE, type TestCompany, button, expect, expectAccessible, signIn, test } from './support';

/** The figures of the chart, row by row, as a screen reader gets them. */
async function expectFigures(page: Page, rows: string[]) {
  // Runs inside the browser and so can use nothing from outside its own body. It reads once
  // without waiting; the poll repeats it until the rows match, as the chart may still be loading.
  const read = (found: Element[]) =>
    found.map(row => [...row.children].map(cell => cell.textContent.trim()).join(' | '));
  await expect.poll(() => page.locator('trelva-time-chart tbody tr').evaluateAll(read)).toEqual(rows);
}
/**
 * Counts from 1 and skips the title of the row, which is no td: place 1 in "October | 2 | 3" is
 * the 2.
 */
const column = (page: Page, place: number) =>
  page.locator(`trelva-time-chart tbody td:nth-of-type(${place})`);

/**
 * Between the two fills the new start stands beside the old end, so a caller has to wait for the
 * figures it expects instead of reading them at once.
 */
async function setRange(page: Page, start: string, end: string) {
  await page.getByLabel('Start date').fill(start);
  await page.getByLabel('End date').fill(end);
}

/**
 * Clicking an option switches it over, so this also removes what is already shown: ticking two of
 * the four rating criteria leaves the other two. Escape closes the list, which stays open for
 * several choices.
 */
async function tick(page: Page, ...names: string[]) {
  await page.getByRole('main').getByRole('combobox').first().click();
  for (const name of names) {
    await page.getByRole('option', { name }).click();
  }
  await page.keyboard.press('Escape');
}

async function bin(page: Page, mode: string) {
  await page.getByRole('button', { name: /values:/ }).click();
  await page.getByRole('menuitemradio', { name: mode }).click();
}

test.describe('reviews around midnight in Zurich', () => {
  test.use({ timezoneId: 'Europe/Zurich' });

  // The reviews are added anew before each test of this group; addReviews can stand below because
  // function declarations are hoisted.
  test.beforeEach(async ({ company }) => addReviews(company));

  async function addReviews(company: TestCompany) {
    // One entry is one submission, and each list of scores is one review of it, with a score for
    // each of the four criteria. The first entry thus counts as 1 submitted and 2 received.
    const reviews: [by: string, time: string, ...scores: number[][]][] = [
      // Sunday 23:30, the clocks having gone back, and Monday 00:30
      ['Jonas Keller', '2023-10-29T22:30Z', [2, 3, 4, 5], [5, 3, 4, 5]],
      ['Jonas Keller', '2023-10-29T23:30Z', [4, 4, 4, 4]],
      // New Year, 00:30
      ['Elena Marti', '2023-12-31T23:30Z', [1, 2, 3, 4]],
      // 1 April, 00:30, the clocks having gone forward
      ['Jonas Keller', '2024-03-31T22:30Z', [5, 5, 5, 5]],
    ];
    for (const [by, time, ...scores] of reviews) {
      await company.control('addRatedReview', { by, time, scores });
    }
  }

  test('are counted in whole months and weeks, for everybody and for a user who is remembered', async ({
    enter,
  }) => {
    const page = await enter('elena.marti', '/reports/reviews');
    // The ten days of May are no whole month and get no row. Months without reviews do get one,
    // with zeros.
    await setRange(page, '1.10.2023', '10.5.2024');
    await expectFigures(page, [
      'October | 2 | 3',
      'November | 0 | 0',
      'December | 0 | 0',
      'January | 1 | 1',
      'February | 0 | 0',
      'March | 0 | 0',
      'April | 1 | 1',
    ]);
    await expectAccessible(page);

    await chooseAudience(page, 'Jonas Keller');
    // Elena's submission of New Year is gone from January, which leaves Jonas's two in October and
    // one in April.
    await expect(column(page, 1)).toHaveText(['2', '0', '0', '0', '0', '0', '1']);
    await page.reload();
    await expect(button(page, 'Target audience: Jonas Keller')).toBeVisible();
    // October 20 is a Friday, so the rest of its week is left out. The hour between Sunday 23:30
    // and Monday 00:30 puts Jonas's two submissions into different weeks.
    await setRange(page, '20.10.2023', '5.11.2023');
    await expectFigures(page, [
      'Week of Monday, October 23, 2023 | 1 | 2',
      'Week of Monday, October 30, 2023 | 1 | 1',
    ]);
    expect(await exported(page, 'csv')).toMatchObject({
      name: 'review_counts_over_time.csv',
      rows: [
        ['Date', 'Submitted for review', 'Reviews received'],
        ['2023-10-23', '1', '2'],
        ['2023-10-30', '1', '1'],
      ],
    });
  });

  test('are averaged by criterion, and a team manager gets those of their teams', async ({ enter }) => {
    const page = await enter('elena.marti', '/reports/ratings');
    await setRange(page, '1.10.2023', '30.4.2024');
    // October averages three reviews: (2 + 5 + 4) / 3 is 3.7 for the first criterion and (3 + 3 +
    // 4) / 3 is 3.3 for the second. Unlike the counts, averages have no row for a month without
    // reviews.
    await expectFigures(page, [
      'October | 3.7 | 3.3 | 4 | 4.7',
      'January | 1 | 2 | 3 | 4',
      'April | 5 | 5 | 5 | 5',
    ]);
    // Takes these two away, so the rows below hold the first and the fourth criterion: on October
    // 29 (2 + 5) / 2 is 3.5, and 5.
    await tick(page, 'Technique', 'Cleanliness');
    await bin(page, 'daily');
    await expectFigures(page, [
      'Sunday, October 29, 2023 | 3.5 | 5',
      'Monday, October 30, 2023 | 4 | 4',
      'Monday, January 1, 2024 | 1 | 4',
      'Monday, April 1, 2024 | 5 | 5',
    ]);

    const nina = await enter('nina.baumann', '/reports/ratings');
    await expect(button(nina, 'Target audience: Basel Rhine shop')).toBeVisible();
    await chooseAudience(nina, 'Zurich station shop');
    await setRange(nina, '1.10.2023', '31.1.2024');
    // January is within the range but has no row, as Elena's review doesn't belong to this team.
    await expectFigures(nina, ['October | 3.7 | 3.3 | 4 | 4.7']);
    const { name, rows } = await exported(nina, 'xlsx');
    // The file rounds to two decimals where the chart shows one, and dates a month by its first
    // day.
    expect([name, ...rows.slice(0, 2)]).toEqual([
      'ratings_criteria_over_time.xlsx',
      ['Date', 'Overall impression', 'Technique', 'Cleanliness', 'Presentation'],
      ['2023-10-01', '3.67', '3.33', '4', '4.67'],
    ]);
  });
});

// Sunday 23:30 in Los Angeles, the clocks having gone back; Monday 00:30 in Tokyo; New Year there alone.
const ACTIVITIES = [
  { by: 'Jonas Keller', time: '2023-11-06T07:30Z', comments: 1, likes: 2, contents: 1 },
  { by: 'Elena Marti', time: '2023-11-12T15:30Z', comments: 4, likes: 1, contents: 2 },
  { by: 'Jonas Keller', time: '2023-12-31T15:30Z', comments: 2, likes: 1, contents: 0 },
];

// The same three moments are expected in different places. 15:30 UTC on November 12 is Sunday
// morning in Los Angeles but already Monday in Tokyo, so its 4 comments move to the next week; the
// last moment moves from December to January in the same way.
for (const [timezoneId, months, weeks] of [
  [
    'America/Los_Angeles',
    ['November | 5 | 3 | 3', 'December | 2 | 1 | 0', 'January | 0 | 0 | 0'],
    ['1 | 2 | 1', '4 | 1 | 2', '0 | 0 | 0'],
  ],
  [
    'Asia/Tokyo',
    ['November | 5 | 3 | 3', 'December | 0 | 0 | 0', 'January | 2 | 1 | 0'],
    ['0 | 0 | 0', '1 | 2 | 1', '4 | 1 | 2'],
  ],
] as const) {
  test.describe(`in ${timezoneId}`, () => {
    test.use({ timezoneId });

    test('comments, likes and completed contents count on the reader’s days', async ({ enter, company }) => {
      for (const activities of ACTIVITIES) {
        await company.control('addActivities', activities);
      }
      const page = await enter('elena.marti', '/reports/detailed-user-activity');
      // Removes two of the five activities, which leaves comments, likes and contents as the three
      // columns.
      await tick(page, 'chat messages sent', 'news posts created');
      await setRange(page, '1.11.2023', '31.1.2024');
      // Copied because the constant lists are read-only and expectFigures takes a plain array.
      await expectFigures(page, [...months]);
      await setRange(page, '30.10.2023', '19.11.2023');
      await expectFigures(
        page,
        ['October 30', 'November 6', 'November 13'].map(
          (monday, week) => `Week of Monday, ${monday}, 2023 | ${weeks[week]}`,
        ),
      );
    });
  });
}

test.describe('the news of the last six days', () => {
  // Their ages are seeded in hours, so in this zone it is about noon.
  const hoursPastNoon = new Date().getUTCHours() - 12;
  // These zone names have their sign reversed: Etc/GMT+3 is three hours behind UTC. At 15:00 UTC
  // the difference is 3 and the zone makes it noon; at 04:00 it is -8, and Etc/GMT-8 makes it noon
  // as well.
  test.use({ timezoneId: `Etc/GMT${hoursPastNoon < 0 ? '' : '+'}${hoursPastNoon}` });
  // Moves the moment by the same hours as the zone, so that the UTC date cut from it is the
  // reader's date.
  const daysAgo = (days: number) =>
    new Date(Date.now() - (days * 24 + hoursPastNoon) * 3_600_000).toISOString().slice(0, 10);
  // One figure per day, from six days ago to yesterday.
  const POSTS = ['1', '0', '1', '1', '3', '3'];

  test('are among the activities, beside what was just written', async ({ enter, company }) => {
    const page = await enter('elena.marti', '/reports/detailed-user-activity');
    await setRange(page, daysAgo(6), daysAgo(1));
    await expect(column(page, 2)).toHaveText(POSTS);

    await chooseAudience(page, 'Zurich station shop');
    await tick(page, 'news posts created', 'news comments', 'news likes', 'Learning content completed');
    await setRange(page, daysAgo(0), daysAgo(0));
    await expect(column(page, 1)).toHaveCount(1);
    // Messages of today may exist already, so the file is compared with this number plus Jonas's
    // two. Waiting for the single row first keeps the old range from being read.
    const before = Number(await column(page, 1).textContent());
    await company.write('jonas.keller', 603, 'One', 'Two');
    await company.write('elena.marti', 603, 'Not of this team');
    expect(await exported(page, 'xlsx')).toMatchObject({
      name: 'detailed_user_activity.xlsx',
      rows: [
        ['Date', 'Chat messages'],
        [daysAgo(0), `${before + 2}`],
      ],
    });
  });

  test.describe('on a phone', () => {
    test.use(PHONE);

    test('are told apart by tag and by whom they reach', async ({ page, company }) => {
      await signIn(page, company, 'elena.marti', '/reports/news-visibility');
      await setRange(page, daysAgo(6), daysAgo(1));
      await expect(column(page, 1)).toHaveText(POSTS);
      await tick(page, 'Choose tags');
      await page.getByPlaceholder('Add up to 3 tags').fill('peo');
      await page.getByRole('option', { name: 'People' }).click();
      // The third column, after those for any tag and for no tag.
      await expect(column(page, 3)).toHaveText(['1', '0', '0', '0', '2', '0']);
      await expectAccessible(page);
      const { name, rows } = await exported(page, 'csv');
      // Row 0 holds the titles and row 1 the day six days ago, so row 5 is two days ago.
      expect([name, rows[0], rows[5]]).toEqual([
        'news_visibility_over_time.csv',
        ['Date', 'Any tag', 'No tag', 'People'],
        [daysAgo(2), '3', '0', '2'],
      ]);

      // The post for the roastery and the one for the shop leads alone don't reach him.
      await chooseAudience(page, 'Jonas Keller');
      // One post fewer than before on each of the last two days.
      await expect(column(page, 1)).toHaveText(['1', '0', '1', '1', '2', '2']);
    });
  });
});
