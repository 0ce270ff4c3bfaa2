/*
 * Opens the two reports by age on a fake server with fake charts, and checks what is asked of the
 * server and what the user gets to see. Each test starts from `open`, which adds readers for the
 * legend, the users' card and the pie's labels to the page. The clock and the time zone are set
 * before each test, so that bounds and days come out alike on every machine.
 */
import { FakeCharts } from '@testing/charts';
import { FakeServer } from '@testing/fake-server';
import { openReport } from '@testing/reports';
import { reportPages as routes } from '../reports.routes';

/**
 * The 600 milliseconds bring the rounding of the bounds to light: one day before is 1711877400.6
 * seconds, which is sent as 1711877401.
 */
const NOW = '2024-04-01T09:30:00.600Z';
/** 1, 7, 30 and 90 days before, to the nearest second. */
const BOUNDS = '1711877401,1711359001,1709371801,1704187801';
/**
 * 23:50 in UTC is 08:50 on 29 March in Tokyo, so the day in the table shows whether local time is
 * used.
 */
const ANN = { userId: 1, screenName: 'Ann', lastActivityDateTime: '2024-03-28T23:50:00.000+0000' };
const BOB = { userId: 5, screenName: 'Bob' };
const NO_DATA = 'No data to show with these filtering settings.';

async function open(address: string, server: FakeServer) {
  const charts = new FakeCharts();
  server
    .on('/teams/search/simple', () => [{ teamId: 3, name: 'Bakery' }])
    .on('/users/search/simple', () => []);
  // Gives the text its two placeholders, so that the card's count reads as "2/8".
  const texts = { 'X out of Y Users': '{{count}}/{{total}}' };
  const page = await openReport(address, { routes, server, texts, providers: [charts.provider] });
  return {
    ...page,
    legend: () => page.texts('.legend button'),
    /** The users' card: its title, its count and its cells. */
    users: () => page.texts('trelva-report-section + * :is(h2, header p, td)'),
    chooseBakery: async () => {
      await page.press(/^target_audience/);
      await page.screen.press('team');
      await page.screen.press('Bakery');
    },
    /** What is written on each slice that has anything. */
    labels: (kind: 'share' | 'count') => {
      const { config, datasets } = charts.drawn.get('ageChart')!;
      const { display, formatter } = config.options!.plugins!.datalabels!.labels![kind] as {
        display: (context: object) => unknown;
        formatter: (value: unknown, context: object) => string;
      };
      // Runs the chart's own callbacks in place of a drawing. `display` may also answer 'auto',
      // which counts as shown here. The width of 600 lies above the 560 from which counts carry
      // their word.
      return datasets[0]!.data.flatMap((value, dataIndex) =>
        display({ dataIndex }) ? formatter(value, { dataIndex, chart: { width: 600 } }) : [],
      );
    },
  };
}

beforeEach(() => {
  // Ann's last activity was the next day there.
  vi.stubEnv('TZ', 'Asia/Tokyo');
  // Fixes `Date.now` alone; timers run on, so the page can still settle.
  vi.spyOn(Date, 'now').mockReturnValue(Date.parse(NOW));
});
afterEach(() => {
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
  // What one test leaves in the storage would otherwise be there for the next.
  localStorage.clear();
});

describe('The recent user activity', () => {
  const [COUNTS, USERS] = ['/activitycount', '/users/activities?'];
  const platform = () =>
    new FakeServer()
      .on(COUNTS, () => ({ buckets: [1, 4, 0, 0, 1], usersCount: 8, usersWithNoActivityCount: 2 }))
      .on(USERS, () => ({ results: [ANN, BOB] }));

  it('draws six slices as shares of all users, and begins with those of the second', async () => {
    const page = await open('/recent-user-activity', platform());

    expect(page.queries(COUNTS)).toEqual([{ buckets: BOUNDS }]);
    expect(page.legend()).toEqual([
      '< 24 h 1',
      '24 h - 7 days 4',
      '7 - 30 days 0',
      '30 days - 3 months 0',
      '> 3 months 1',
      'never_logged_in 2',
    ]);
    // The whole is `usersCount`: 1 of 8 is 12.5 %, written as 13%, and the 2 without activity make
    // 25%. The two empty slices have no label, which leaves four of six.
    expect(page.labels('share')).toEqual(['13%', '50%', '13%', '25%']);
    expect(page.labels('count')).toEqual(['1 users', '4 users', '1 users', '2 users']);
    expect(page.users()).toEqual([
      'User activity between one day and one week ago',
      '2/8',
      ...['Ann', '2024-03-29', 'Bob', '—'],
    ]);
    expect(page.button('Bob')?.getAttribute('href')).toBe('/profile/5');
  });

  it('asks once for the users of each period, and anew for another audience', async () => {
    const page = await open('/recent-user-activity', platform());
    for (const name of [/^< 24 h/, /^24 h - 7/, /^> 3 months/]) {
      await page.press(name);
    }
    await page.chooseBakery();

    const at = (day: string) => `2024-${day}T09:30:00.600+0000`;
    // The press on the second slice adds no query, because its list is replayed. Another audience
    // builds new slices while the selection stays, so the oldest period is asked for again, now
    // with the team.
    expect(page.queries(USERS)).toEqual([
      { since: at('03-25'), to: at('03-31'), pageSize: '250' },
      // Who is active right now belongs to the newest.
      { since: at('03-31'), to: at('04-02'), pageSize: '250' },
      { to: at('01-02'), pageSize: '250' },
      { to: at('01-02'), pageSize: '250', teamId: '3' },
    ]);
  });

  // The search goes on until both of the 2 counted users are found: page 0 has only Ann, who has a
  // date, page 1 adds Bob and page 2 Cem. Ann comes twice but is kept once, by her id.
  it('lists only those without a date as never logged in, on whichever page the server has them', async () => {
    const server = platform()
      .on(USERS, () => ({ results: [ANN] }))
      .on('page=1', () => ({ results: [ANN, BOB] }))
      .on('page=2', () => ({ results: [{ userId: 6, screenName: 'Cem' }] }));
    const page = await open('/recent-user-activity', server);
    await page.press(/^never_logged_in/);

    // The first query is left out: it belongs to the second slice, which is open at the start.
    expect(page.queries(USERS).slice(1)).toEqual([
      { pageSize: '250' },
      { page: '1', pageSize: '250' },
      { page: '2', pageSize: '250' },
    ]);
    expect(page.users()).toEqual(['never_logged_in', '2/8', ...['Bob', '—'], ...['Cem', '—']]);
  });

  it('never shows the users of one period under the title of another', async () => {
    const page = await open('/recent-user-activity', platform());
    const held = page.server.hold(USERS);
    await page.press(/^7 - 30/);
    expect(page.users()).toEqual(['User activity between one week and one month ago']);

    await page.press(/^30 days/);
    // The answers come in the wrong order on purpose: the period that was left answers last, and
    // its Ann must not appear under the newer title.
    held[1]!.fail();
    held[0]!.answer({ results: [ANN] });
    await page.settle();
    expect(page.users()).toEqual(['User activity between one and three months ago']);
    expect(page.text()).toContain('server_error');

    // A failed list isn't replayed, so trying again sends a third request, which is `held[2]`.
    await page.press('try_again');
    held[2]!.answer({ results: [] });
    await page.settle();
    expect(page.text()).toContain(NO_DATA);
  });

  it.each<[string, (server: FakeServer) => unknown]>([
    ['fail', server => server.fail(COUNTS)],
    ['are not five', server => server.on(COUNTS, () => ({ buckets: [1, 2, 3, 4], usersCount: 10 }))],
  ])('takes the old figures away when the new ones %s', async (_, spoil) => {
    // Opened before the server is spoiled, so that there are old figures to take away. Without
    // figures no slice is selected, and the users' card empties with the legend.
    const page = await open('/recent-user-activity', platform());
    spoil(page.server);
    await page.chooseBakery();

    expect([page.legend(), page.users()]).toEqual([[], []]);
    expect(page.text()).toContain('server_error');
  });

  it('names the periods in the export by teams, and tells when it fails', async () => {
    const page = await open('/recent-user-activity', platform().fail('/export'));
    await page.press('export');
    await page.press('export_user_activity_recent_team_xlsx');

    await page.expectNotice('server_error');
    // The names are the legend's without their counts, joined by commas in the order of the
    // buckets.
    expect(page.queries('/export-by-teams')).toEqual([
      {
        format: 'XLSX',
        buckets: BOUNDS,
        bucketNames: '< 24 h,24 h - 7 days,7 - 30 days,30 days - 3 months,> 3 months',
      },
    ]);
  });
});

describe('The quiz activity', () => {
  const COUNTS = '/quizplaycount';
  // The buckets add up to 8 while `usersCount` is 20. There is no slice for "never" here, so
  // shares are of the 8: 3 of them are 37.5 %, written as 38%.
  const platform = (buckets = [1, 3, 0, 4, 0]) =>
    new FakeServer()
      .on(COUNTS, () => ({ buckets, usersCount: 20 }))
      .on('/quizplays?', () => ({ results: [{ ...BOB, lastPlayDateTime: '2024-03-29T08:00:00Z' }] }))
      .on('/quizzes/search', () => [{ id: 9, title: 'Hygiene' }]);

  it('draws shares of those who have completed anything, with a count beside the chosen slice only', async () => {
    const page = await open('/quiz-activity', platform());

    expect([page.labels('share'), page.labels('count')]).toEqual([['13%', '38%', '50%'], ['3 users']]);
    expect(page.users()).toEqual(['Plays between one day and one week ago', '1/20', 'Bob', '2024-03-29']);
  });

  // With a sum of 0 each share is set to 0 instead of being divided, and slices without users get
  // no label.
  it('keeps its legend when nobody has', async () => {
    const page = await open('/quiz-activity', platform([0, 0, 0, 0, 0]));
    expect([page.labels('share'), page.labels('count'), page.legend().length]).toEqual([[], [], 5]);
  });

  it('is narrowed to a quiz and widened again, and exported only for a team or user', async () => {
    const page = await open('/quiz-activity', platform());
    await page.press('quiz: All [All quizes selected]');
    await page.screen.press('Hygiene');
    expect(page.button(/^Export the data/)).toBeUndefined();
    await page.chooseBakery();
    await page.press(/^Export the data/);
    await page.press('quiz: Hygiene');
    await page.screen.press('Turn off filtering');

    expect(page.queries(COUNTS)).toEqual([
      { buckets: BOUNDS },
      { buckets: BOUNDS, quizId: '9' },
      { buckets: BOUNDS, quizId: '9', teamId: '3' },
      { buckets: BOUNDS, teamId: '3' },
    ]);
    // The export went out before the quiz filter was turned off, so it still carries both filters.
    expect(page.queries('/quizplays/export')).toEqual([{ format: 'XLSX', quizId: '9', teamId: '3' }]);
  });
});
