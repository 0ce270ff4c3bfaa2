/*
 * Drives the reports on recent activity, quiz activity, news popularity and chat words through a
 * browser, and compares what they show with people, posts and messages whose numbers are known. A
 * test adds the data it needs through company, signs in through enter, narrows the report by its
 * filters and then reads it. Legend, pie, cards and exported files present the same figures, so a
 * number in one can be worked out from another.
 */
import type { Page } from '@playwright/test';
import { drawnIn } from './canvas';
import { download } from './download';
import { card, chooseAudience, chooseInFilter, exported } from './reports.support';
import {
  PHONE,
  SERVER_ERROR,
  button,
  expect,
  expectAccessible,
  notice,
  press,
  signIn,
  test,
} from './support';

/**
 * In hours, the unit of hoursSinceSignIn.
 */
const DAY = 24;
const counts = (page: Page) => page.locator('.legend .count');
const names = (page: Page, title: string) => card(page, title).getByRole('link');

/**
 * Leaves the list as the click on the option left it. Where several options can be chosen it stays
 * open, and the caller has to press Escape.
 */
async function select(page: Page, label: string, option: string) {
  await page.getByRole('combobox', { name: label }).click();
  await page.getByRole('option', { name: option }).click();
}

/** Clicks the pie at a share of its way round from twelve o'clock. */
async function clickPie(page: Page, share: number) {
  const canvas = page.locator('#ageChart');
  // The white between its slices.
  await drawnIn(canvas, '#fff');
  const { width, height } = (await canvas.boundingBox())!;
  // The angle runs clockwise from the top, hence sine for x and a subtracted cosine for y. A share
  // of 2/8 gives a quarter turn, a point straight to the right of the centre; 5.5/8 gives 247.5
  // degrees, to the left and a little below.
  const [angle, reach] = [2 * Math.PI * share, height / 5];
  await canvas.click({
    position: { x: width / 2 + reach * Math.sin(angle), y: height / 2 - reach * Math.cos(angle) },
  });
}

// Words are counted by the server's days.
test.use({ timezoneId: 'UTC' });

test('recent activity sorts a team by age, lists a slice that is clicked, and is exported', async ({
  enter,
  company,
}) => {
  // An hour to either side of each bound.
  const team = {
    Ada: DAY - 1,
    Bo: DAY + 1,
    Cy: 7 * DAY - 1,
    Di: 7 * DAY + 1,
    Ed: 90 * DAY - 1,
    Flo: 90 * DAY + 1,
    Gil: undefined,
    Hal: undefined,
  };
  // Gil and Hal have no hours at all, which is what puts them among those who never logged in.
  for (const [name, hoursSinceSignIn] of Object.entries(team)) {
    await company.control('hire', { name, team: 'Summer pop-up', hoursSinceSignIn });
  }
  const page = await enter('elena.marti');
  await page.getByRole('link', { name: 'Reports' }).click();

  // The company has more people than a list holds.
  await press(page, 'Never logged in 2');
  await expect(names(page, 'Never logged in')).toHaveText(['Gil', 'Hal']);
  await expect(card(page, 'Never logged in')).toContainText('2/326 Users');

  await chooseAudience(page, 'Summer pop-up', 'Team');
  // In the order of the legend: Ada; Bo and Cy; Di; Ed; Flo; Gil and Hal. The total of 8 is what
  // the shares below are divided by.
  await expect(counts(page)).toHaveText(['1', '2', '1', '1', '1', '2']);
  await expect(card(page, 'Never logged in')).toContainText('2/8 Users');
  // Ada takes the first eighth and Bo and Cy the next two, so 2/8 is the middle of their slice.
  // Flo lies between 5/8 and 6/8, hence 5.5.
  await clickPie(page, 2 / 8);
  await expect(names(page, 'between one day and one week ago')).toHaveText(['Bo', 'Cy']);
  await clickPie(page, 5.5 / 8);
  await expect(names(page, 'more than three months ago')).toHaveText(['Flo']);
  await expectAccessible(page);

  // The keyboard goes from the filter straight to the legend.
  await button(page, 'Target audience: Summer pop-up').focus();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expect(names(page, 'in the past 24 hours')).toHaveText(['Ada']);

  // The chosen team outlasts the reload: the files below still hold its eight people alone.
  await page.reload();
  // The click is handed over as a function, so that download can run it itself. The exact name
  // keeps an item from being taken for a longer one that contains it.
  const exportFromMenu = async (name: string) => {
    await press(page, 'Export');
    return download(page, () => page.getByRole('menuitem', { name, exact: true }).click());
  };
  const list = await exportFromMenu('In CSV format');
  // The three bytes are the UTF-8 byte order mark, by which spreadsheet programs recognise the
  // encoding.
  expect([list.name, list.data.subarray(0, 3).toString('hex')]).toEqual(['user_activities.csv', 'efbbbf']);
  // Those who never logged in come first, then the others from the latest sign-in to the oldest.
  expect(list.rows.map(([name]) => name)).toEqual([
    'User',
    'Gil',
    'Hal',
    'Ada',
    'Bo',
    'Cy',
    'Di',
    'Ed',
    'Flo',
  ]);
  expect(await exportFromMenu('On team level in XLSX format')).toMatchObject({
    name: 'user_activities.xlsx',
    rows: [
      [
        'Team',
        'Users',
        '< 24 h',
        '24 h - 7 days',
        '7 - 30 days',
        '30 days - 3 months',
        '> 3 months',
        'Never logged in',
      ],
      ['Summer pop-up', '8', '1', '2', '1', '1', '1', '2'],
    ],
  });
});

test('quiz activity is narrowed to a quiz and a team, and exported', async ({ enter }) => {
  const page = await enter('elena.marti', '/reports/quiz-activity');
  await chooseInFilter(page, 'Learning content', 'Allergens at the counter');
  await chooseAudience(page, 'Barista trainers', 'Team');

  // Days ago: Elena 25, Jonas 40, Yara 80, Nils 97, Werner 100, Hannah 107, Anna 165; Aaron never.
  await expect(counts(page)).toHaveText(['0', '0', '1', '2', '4']);
  // This card is open before any slice has been clicked, even though its count is 0.
  await expect(card(page, 'between one day and one week ago')).toContainText('No data to show');
  // The pie has seven parts, since Aaron, who never took the quiz, has no slice. Elena fills the
  // first, Jonas and Yara the next two, with their middle at 2/7. Aaron still counts among the 8
  // users of the card.
  await clickPie(page, 2 / 7);
  await expect(names(page, 'between one and three months ago')).toHaveText(['Jonas Keller', 'Yara Frei']);
  await expect(card(page, 'between one and three months ago')).toContainText('2/8 Users');

  const { name, rows } = await exported(page, 'xlsx');
  // First names are enough to show the order, latest first, and that the file covers all slices,
  // not just the opened card.
  expect([name, rows.map(([user]) => user?.split(' ')[0]).join()]).toEqual([
    'quiz_activity.xlsx',
    'User,Elena,Jonas,Yara,Nils,Werner,Hannah,Anna',
  ]);
  await names(page, 'between one and three months ago').first().click();
  await expect(page).toHaveURL(/\/profile\/1004\b/);
});

test('a team manager begins with a team of their own, and is refused those of others', async ({
  enter,
  allowError,
}) => {
  const page = await enter('nina.baumann', '/reports/recent-user-activity');
  await expect(button(page, 'Target audience: Basel Rhine shop')).toBeVisible();
  await expect(card(page, 'between one day and one week ago')).toContainText('/13 Users');

  allowError(/403/);
  // The page goes on asking for its own team 207, and the number is swapped on the way out. The
  // refusal therefore has to come from the server, not from a filter that merely doesn't offer the
  // team.
  await page.route(/activitycount/, route =>
    route.continue({ url: route.request().url().replace('teamId=207', 'teamId=203') }),
  );
  await page.reload();
  await expect(page.getByRole('main')).toContainText(SERVER_ERROR);
  await expect(counts(page)).toHaveCount(0);
});

test('news are ranked by likes and comments, paged, sorted and exported', async ({
  enter,
  company,
  allowError,
}) => {
  const page = await enter('elena.marti', '/reports/news-popularity');
  const rows = page.locator('tbody tr');
  await expect(rows.first()).toHaveText(/Thank you for a record December.*96/);
  await expectAccessible(page);

  allowError(/503/);
  // Fails a single request, so the same button works when pressed again. The 20 rows of the first
  // page and the 14 of the second make 34 posts.
  await company.fail({ path: '/rest/reports/news/popularity', status: 503, times: 1 });
  await press(page, 'Next page');
  await expect(notice(page, SERVER_ERROR)).toBeVisible();
  await press(page, 'Next page');
  await expect(rows).toHaveCount(14);
  await press(page, 'Previous page');
  await expect(rows).toHaveCount(20);

  // 8 comments by 7 of 318 people, and 2 by 2 of 29.
  await select(page, 'Select news post metric', 'Comments');
  await expect(rows.first()).toHaveText(/New opening hours.*8\s*$/);
  await select(page, 'Select metric type', 'who commented');
  await expect(rows.first()).toHaveText(/The winter blend is here.*6\.9%/);
  await expect(rows.nth(1)).toHaveText(/New opening hours.*2\.2%/);
  await press(page, 'News post title');
  await expect(rows.first()).toHaveText(/A postcard from Huila.*0%/);

  const file = await exported(page, 'csv');
  // The 35 rows are the titles and all 34 posts, not one page of them. The file keeps the ranking
  // by share although the table has just been sorted by title.
  expect([file.name, file.rows.length, file.rows[1]?.[0], file.rows[1]?.[2]]).toEqual([
    'news_popularity.csv',
    35,
    'The winter blend is here',
    '6.9',
  ]);
});

test('the word cloud counts the chosen chats, without the filtered words', async ({ enter, company }) => {
  // Before: "Who can help on Friday morning?", "I can take the Friday shift".
  await company.write('jonas.keller', 601, 'Friday: grinder, grinder, Friday!');
  const page = await enter('elena.marti', '/reports/wordcloud');
  const words = page.locator('trelva-word-cloud tbody tr');
  // Two messages with Friday once and one with it twice make 4, whatever the case or punctuation.
  // Words such as "who", "can" and "the" are left out, and equal counts stand in alphabetical
  // order.
  await expect(words).toHaveText(['friday4', 'grinder2', 'help1', 'morning1', 'shift1', 'take1']);
  const largest = page.locator('trelva-word-cloud text').first();
  await expect(largest).toHaveAttribute('font-size', '60');
  await expect(largest).toHaveAttribute('fill', '#00549e');
  await expectAccessible(page);

  // Typed key by key, which sends the key events that fill would leave out.
  await page.getByPlaceholder('Filter word cloud output').pressSequentially('Friday grinder help ');
  await expect(words).toHaveText([/morning/, /shift/, /take/]);
  // "Rota for December is online.", written 50 hours ago.
  await select(page, 'Select team chats', 'Shop leads');
  await page.keyboard.press('Escape');
  await expect(words).toHaveText([/december/, /morning/, /online/, /rota/, /shift/, /take/]);

  const start = page.getByLabel('Start date');
  // Yesterday began less than 48 hours ago, so a message 50 hours old falls before it at any time
  // of day.
  const yesterday = new Date(Date.now() - DAY * 3_600_000).toLocaleDateString('en-US', { timeZone: 'UTC' });
  await start.fill('1/1/2001');
  await expect(page.getByRole('main')).toContainText('Maximum time span is one year');
  await start.fill(yesterday);
  await expect(words).toHaveText([/morning/, /shift/, /take/]);
});

test.describe('on a phone', () => {
  test.use(PHONE);

  test('the reports fit the screen', async ({ page, company }) => {
    await signIn(page, company, 'elena.marti');
    for (const [address, figures] of [
      ['recent-user-activity', 'td.date'],
      ['news-popularity', '.track'],
      ['wordcloud', 'trelva-word-cloud text'],
    ] as const) {
      await page.goto(`/reports/${address}`);
      await expect(page.locator(figures).first()).toBeVisible();
      // Reads once without waiting, and the largest of no edges would be minus infinity, which
      // passes. The wait for a first visible figure rules that out.
      const edges = await page
        .locator(figures)
        .evaluateAll(all => all.map(one => one.getBoundingClientRect().right));
      expect(Math.max(...edges), address).toBeLessThan(PHONE.viewport.width - 16);
    }
  });
});
