/*
 * Runs the four reports over time as whole pages, against a fake server and fake charts, from the
 * address to the lines drawn. `open` returns the page with helpers that read the recorded figure
 * requests, the lines and the tooltips. What the reports share, such as range, bins, failures and
 * export, is tested on the review counts; the choice of audience is followed across pages, and the
 * other reports add what is their own. Zone, date and local storage are set afresh before each
 * test.
 */
import { HttpRequest } from '@angular/common/http';
import { TestKey } from '@angular/cdk/testing';
import { TestBed } from '@angular/core/testing';
import { MatDatepickerToggleHarness } from '@angular/material/datepicker/testing';
import { MatSelectHarness } from '@angular/material/select/testing';
import { TranslateService } from '@ngx-translate/core';
import type { ChartOptions } from 'chart.js';
import { ChipsInputHarness } from '@app/shared/forms/chips-input/chips-input.harness';
import { FakeCharts } from '@testing/charts';
import { FakeServer, Refusal } from '@testing/fake-server';
import { ViewHarness } from '@testing/harnesses';
import { PageSetUp, openPage } from '@testing/page';
import { Settings } from '@app/core/session/settings/settings.service';
import { reportPages } from '../../reports.routes';

/**
 * The question mark has to follow the name directly, so an address that goes on after it is not
 * counted as a request for figures.
 */
const FIGURES = /_over_time\?|detailed_activities\?/;
/**
 * In the order of `AVAILABLE_COLORS`, so that a test can tell a line's place by its colour.
 */
const [BLUE, GREEN, OLIVE, RED, GREY] = ['#2F9ABD', '#2BB02B', '#B0B036', '#C7314D', '#8F8F8F'];
const TEAM_MANAGER = { user: { permissions: { allowedToManageReportsTeams: true } } };
const BAKERY = { teamId: 3, name: 'Bakery' };

/**
 * A list arrives as one string with commas, such as `-1,0,7`.
 */
const queryOf = ({ urlWithParams }: HttpRequest<unknown>) =>
  Object.fromEntries(new URLSearchParams(urlWithParams.split('?')[1]));
const points = (value: number) => [{ timestamp: '2024-03-01', value }];
/** Each series holds one point: its key where that is a number, else its place. */
const series = (name: string, parameter: string) => (request: HttpRequest<unknown>) => {
  const keys = queryOf(request)[parameter]!.split(',');
  // For the tag ids `-1,0,7` the values are -1, 1 and 7: the key 0 is falsy and gives way to its
  // place. Metrics are words, so they get 0, 1, 2 and so on.
  return { [name]: Object.fromEntries(keys.map((key, place) => [key, points(Number(key) || place)])) };
};

/**
 * Made anew for each page, as tests change its answers. One review series has its time as text and
 * the other as a number, so both forms are read. The criteria have falling sort indexes, which
 * makes their order on the page differ from that in the answer.
 */
const newServer = () =>
  new FakeServer()
    .on('detailed_activities?', series('detailedUserActivityOverTime', 'metrics'))
    .on('visibility_over_time?', series('newsVisibilityOverTime', 'tagIds'))
    .on('criteria_over_time?', series('ratingsCriteriaOverTime', 'criteriaIds'))
    .on('review_counts_over_time?', () => ({
      videosSubmitted: points(2.6),
      reviewsReceived: [{ timestamp: +new Date(2024, 2, 1), value: 7 }],
    }))
    .on('/news/tags', () => [7, 8].map(id => ({ id, name: `Tag ${id}` })))
    .on('/reviews/criteria', () => [1, 2, 3, 4, 5, 6].map(id => ({ id, title: `C${id}`, sortIndex: -id })))
    .on('/teams/search/simple', () => [BAKERY, { teamId: 4, name: 'Mill' }])
    .on('/users/search/simple', () => [{ userId: 5, screenName: 'Bob', email: 'bob@acme.example' }]);

async function open(address: string, { server = newServer(), ...setUp }: PageSetUp = {}) {
  const charts = new FakeCharts();
  const page = await openPage(address, {
    routes: reportPages,
    server,
    user: { permissions: { allowedToManageReports: true } },
    enterprise: { name: 'Acme' },
    texts: { 'Export the data in {} format': 'Export {{format}}' },
    providers: [charts.provider],
    ...setUp,
  });
  // Looks at the whole body, because open menus and lists are drawn in an overlay outside the
  // page's own element.
  const screen = new ViewHarness(document.body);
  const options = () => charts.drawn.get('time-chart')?.config.options as ChartOptions<'line'>;
  const chooser = () => page.loader.getHarness(MatSelectHarness);
  await page.settle();
  return {
    ...page,
    screen,
    chooser,
    options,
    asked: () => server.requests.filter(({ urlWithParams }) => FIGURES.test(urlWithParams)).map(queryOf),
    expectLines: (lines?: unknown[][]) => vi.waitFor(() => expect(charts.lines('time-chart')).toEqual(lines)),
    tick: async (text: string) => (await chooser()).clickOptions({ text }),
    audience: () => page.text('trelva-user-team-filter button'),
    // Opens the audience menu and presses the names in turn: `choose('team', 'Bakery')` goes to
    // the other tab and picks there. Without names the menu is left open.
    async choose(...presses: string[]) {
      await page.press(/^target_audience/);
      for (const name of presses) {
        await screen.press(name);
      }
    },
    // Calls the callbacks that the page gave to the chart, with a point on 1 March 2024, since no
    // real chart is there to hover over.
    tooltip(label: string, y: number) {
      const { title, label: text } = options().plugins!.tooltip!.callbacks as Record<
        string,
        (item: unknown) => string
      >;
      const point = { dataset: { label }, parsed: { x: +new Date(2024, 2, 1), y } };
      return [title!([point]), text!(point)];
    },
  };
}

beforeEach(() => {
  // The chosen audience outlives a page in the storage and would reach the next test.
  localStorage.clear();
  vi.stubEnv('TZ', 'Asia/Tokyo');
  // It is one in the morning of 10 April in Tokyo but still the 9th in UTC, so a day worked out in
  // UTC would be one too early. The zone has to be set before, as this date is read in it. Timers
  // stay real, so delays and waiting go on as usual.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 3, 10, 1), shouldAdvanceTime: true });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

describe('the review counts, as any report over time', () => {
  const LINES = [
    ['videos_submitted', BLUE, 2.6],
    ['reviews_received', RED, 7],
  ];

  it('begin with six months up to yesterday, and follow the range with their bins and the language with their names', async () => {
    const page = await open('/reviews');
    await page.expectLines(LINES);
    // Six months before 10 April is 10 October, taken back to the first of its month. The end is
    // yesterday.
    expect(page.asked()).toEqual([
      { startDate: '2023-10-01', endDate: '2024-04-09', timeZone: 'Asia/Tokyo', binningMode: 'monthly' },
    ]);
    // Counts are rounded in the tooltip, though the line is drawn at 2.6.
    expect(page.tooltip('reviews', 2.6)).toEqual(['March:', '3 reviews']);

    const translate = TestBed.inject(TranslateService);
    // One name gets a text and the other has none, so the second line has to stay as it was. The
    // list of requests further down shows that a new language asks for no figures.
    translate.setTranslation('en', { videos_submitted: 'Vidéos' });
    translate.use('en');
    await page.expectLines([['Vidéos', BLUE, 2.6], LINES[1]!]);
    translate.use('en-US');

    await page.type('start_date', '20.3.2024');
    await page.type('start_date', '2024-04-01');
    // From 1 April to the 9th there are daily bins alone, and so no choice to show.
    expect(page.button(/^sum_up_values/)).toBeUndefined();
    // The longer range offers months again, but the mode stays at the daily bins it had come down
    // to. That is why pressing `daily` first adds no request, and `monthly` adds one.
    await page.type('start_date', '2023-04-10');
    for (const mode of ['daily', 'monthly']) {
      await page.press(/^sum_up_values/);
      await page.press(mode);
    }
    expect(page.asked().map(({ startDate, binningMode }) => `${startDate} ${binningMode}`)).toEqual([
      '2023-10-01 monthly',
      '2024-03-20 weekly',
      '2024-04-01 daily',
      '2023-04-10 daily',
      '2023-04-10 monthly',
    ]);
  });

  // Today is 10 April 2024 and the range ends on the 9th. A start on 9 April 2023 is one day too
  // early, while the 10th is accepted in the test above.
  it.each([
    ['end_date', '', 'invalid_date'],
    ['start_date', 'soon', 'invalid_date'],
    ['start_date', '2024-04-11', 'date_cannot_be_in_the_future'],
    ['end_date', '2023-09-30', 'end_date_cannot_be_before_start_date'],
    ['start_date', '2023-04-09', 'maximum_time_span_is_one_year'],
  ])('stay as they are with the %s "%s": %s', async (field, text, message) => {
    const page = await open('/reviews');
    await page.type(field, text);
    // The one request is that of the opening: a wrong date is reported and asks for nothing.
    expect([page.text('trelva-report-range [role=alert]'), page.asked().length]).toEqual([message, 1]);
    await page.expectLines(LINES);
  });

  it('find no fault between the two clicks in the calendar, but when it is left there', async () => {
    const page = await open('/reviews');
    const toggle = await page.loader.getHarness(MatDatepickerToggleHarness);
    await toggle.openCalendar();
    // The first click sets a start and leaves the range without an end. That counts as a mistake
    // once the calendar is closed.
    await (await toggle.getCalendar()).selectCell({ text: '5' });
    expect(page.text('trelva-report-range [role=alert]')).toBe('');
    await toggle.closeCalendar();
    await vi.waitFor(() => expect(page.text('trelva-report-range [role=alert]')).toBe('invalid_date'));
    expect(page.asked()).toHaveLength(1);
  });

  it('offer the new day in a tab that stood open over night', async () => {
    const page = await open('/reviews');
    await page.type('start_date', '2024-04-01');
    // The clock moves on after the page has been made, so the 11th can be picked only if the
    // latest day is worked out later than that.
    vi.setSystemTime(new Date(2024, 3, 11, 8));
    const toggle = await page.loader.getHarness(MatDatepickerToggleHarness);
    await toggle.openCalendar();
    const calendar = await toggle.getCalendar();
    await calendar.selectCell({ text: '5' });
    await calendar.selectCell({ text: '11' });
    expect(page.asked().at(-1)).toMatchObject({ startDate: '2024-04-05', endDate: '2024-04-11' });
  });

  it('show only the latest answer, and no old figures when it fails', async () => {
    const page = await open('/reviews');
    await page.expectLines(LINES);
    // Requests wait here until they are answered by hand: the first is for Bob, the second for the
    // team and the third for the new try.
    const held = page.server.hold('review_counts_over_time?');
    await page.choose('Bob');
    await page.choose('team', 'Bakery');
    // Bob's answer comes when the team has already been chosen, so it must not be drawn.
    held[0]!.answer({ videosSubmitted: points(1) });
    held[1]!.fail();
    await page.settle();
    await page.expectLines(undefined);
    expect(page.text('trelva-loading-failed p')).toBe('server_error');

    await page.press('try_again');
    // A series may be `null`, and so may the time of a point. Both lines keep their name and
    // colour but have no value, and the axis falls back to 0 to 1.
    held[2]!.answer({ videosSubmitted: null, reviewsReceived: [{ timestamp: null, value: 1 }] });
    await page.expectLines(LINES.map(line => line.slice(0, 2)));
    expect(page.options().scales!['y']).toMatchObject({ min: 0, max: 1 });
    expect(page.asked().map(({ userId, teamId }) => `${userId} ${teamId}`)).toEqual([
      'undefined undefined',
      '5 undefined',
      'undefined 3',
      'undefined 3',
    ]);
  });

  it('export only a user or team, and tell when that fails', async () => {
    const page = await open('/reviews');
    // The whole enterprise is chosen at first, and for that there is no export.
    expect(page.button('Export csv')).toBeUndefined();
    await page.choose('Bob');
    await page.press('Export csv');
    // The fake server has no answer set for the export, so the request fails.
    await page.expectNotice('record_or_link_gone');
    // The export has to cover what is on the screen: the query of the latest figures, with the
    // format added.
    expect(queryOf(page.server.requests.at(-1)!)).toEqual({ ...page.asked().at(-1), format: 'CSV' });
  });
});

describe('the audience of the older reports', () => {
  it('goes along to the next report, unless that is never about one user', async () => {
    const page = await open('/reviews', { enterprise: { name: 'Acme', restrictedReporting: true } });
    await page.choose('Bob');
    expect(page.server.asked('/users/search')[0]).toContain('excludeAnonymousUsers=true');
    // The chosen user is stored without the email address that the search had returned.
    expect(JSON.stringify({ ...localStorage })).not.toContain('bob@');
    await page.goTo('/ratings');
    await vi.waitFor(() =>
      expect(page.asked().at(-1)).toMatchObject({ criteriaIds: '1,2,3,4,5', userId: '5' }),
    );

    await page.goTo('/detailed-user-activity');
    // This report hides the tab for users, so a chosen user gives way to the whole enterprise.
    expect([page.audience(), page.asked().at(-1)!['userId']]).toEqual(['Acme', undefined]);
    await page.choose('Mill');
    // Turning the filter off is carried along as well: the next report shows neither Mill nor the
    // Bob of before.
    await page.choose('Turn off filtering');
    await page.goTo('/reviews');
    expect(page.audience()).toBe('Acme');
  });

  /** Opens the review counts with this left by an earlier visit. */
  async function comeBack(stored: unknown, setUp?: PageSetUp) {
    // Another report is opened first, so that the stored choice can be replaced before the review
    // counts read it.
    const page = await open('/ratings', setUp);
    TestBed.inject(Settings).put('filters.userOrTeam', stored);
    await page.goTo('/reviews');
    await page.settle();
    return page;
  }

  // None of these is a whole team with a number and a name. The text `4,3` would even read as two
  // ids in a query. In their place the manager gets the first team found, Bakery with the id 3.
  it.each([
    ['team'],
    [{ type: 'team', value: {} }],
    [{ type: 'team', value: 'Mill' }],
    [{ type: 'team', value: { teamId: '4,3', name: 'Mill' } }],
    [{ type: 'team', value: { teamId: 4 } }],
  ])('is chosen anew when the storage holds %j', async stored => {
    const page = await comeBack(stored, TEAM_MANAGER);
    expect([page.audience(), page.asked().at(-1)!['teamId']]).toEqual(['Bakery', '3']);
  });

  // The team search of the fake server does not return this team, as is the case for one that was
  // deleted or lost.
  const OVEN = { type: 'team', value: { teamId: 9, name: 'Oven' } };

  it.each<[string, object, number, PageSetUp, string]>([
    ['a deleted team', OVEN, 404, {}, 'Acme'],
    ['a deleted user', { type: 'user', value: { userId: 9, screenName: 'Bob' } }, 404, {}, 'Acme'],
    ['a team that the manager has lost', OVEN, 403, TEAM_MANAGER, 'Bakery'],
  ])('gives way when it is %s', async (_, stored, status, setUp, audience) => {
    const server = newServer().on('review_counts_over_time?', request => {
      // Matches `teamId=9` as well as `userId=9`. Requests for the audience that follows are
      // answered.
      if (request.urlWithParams.includes('Id=9')) {
        throw new Refusal(status);
      }
      return { videosSubmitted: points(1) };
    });
    const page = await comeBack(stored, { server, ...setUp });
    await page.expectNotice('report_audience_gone');
    await vi.waitFor(() => expect(page.texts('trelva-time-chart li')).toHaveLength(2));
    expect(page.audience()).toBe(audience);
  });

  it('gives way when somebody who was chosen here is deleted', async () => {
    const server = newServer();
    const page = await open('/reviews', { server });
    await page.choose();
    // The menu already lists Bob, so he can still be pressed after the server has stopped knowing
    // him.
    server.on('/users/search/simple', () => []).fail('userId=5', 404);
    await page.screen.press('Bob');
    await page.expectNotice('report_audience_gone');
    expect([page.audience(), page.asked().at(-1)!['userId']]).toEqual(['Acme', undefined]);
  });

  // Mill is still found by the team search, unlike Oven, so a refusal for it does not mean that
  // the team is lost. In both cases the stored choice has to remain for a later try.
  it.each<[string, object, number]>([
    ['the server is down', OVEN, 503],
    ['the refusal has another reason', { type: 'team', value: { teamId: 4, name: 'Mill' } }, 403],
  ])('stays when %s', async (_, stored, status) => {
    const page = await comeBack(stored, { server: newServer().fail('review_counts_over_time?', status) });
    expect([
      page.text('trelva-loading-failed p'),
      TestBed.inject(Settings).get('filters.userOrTeam'),
    ]).toEqual(['server_error', stored]);
  });

  it('is searched anew, without the text, on the other tab', async () => {
    const page = await open('/reviews');
    await page.choose();
    await page.screen.type('Filter by user', 'bo');
    await vi.waitFor(() => expect(page.server.asked('filter=bo')).toHaveLength(1));
    await page.screen.press('team');
    // Changing the tab searches once, with an empty filter: the `bo` typed for users is not taken
    // over.
    expect(page.server.asked('/teams/search')).toEqual([expect.stringContaining('filterTeamName=&')]);
    expect(page.screen.field('Filter by team')?.value).toBe('');
  });

  it.each(['/detailed-user-activity', '/news-visibility', '/ratings', '/reviews'])(
    'is the first team of a team manager, and %s asks for nothing before',
    async address => {
      const server = newServer();
      // Held before the page opens, because the first team is looked for at once.
      const teams = server.hold('/teams/search');
      const page = await open(address, { server, ...TEAM_MANAGER });
      await page.type('start_date', '2024-01-01');
      // Not even a new start date asks for figures while there is no audience, and there is
      // nothing to export either.
      expect([page.asked(), page.button('Export csv')]).toEqual([[], undefined]);

      teams[0]!.answer([BAKERY]);
      // The first request has both the team and the date that was typed in the meantime.
      await vi.waitFor(() => expect(page.asked()).toMatchObject([{ teamId: '3', startDate: '2024-01-01' }]));
      await page.choose();
      // The second search is the one from opening the menu.
      expect(queryOf(teams[1]!.request)['onlyReports']).toBe('true');
      expect(['user', 'Turn off filtering'].map(page.screen.button)).toEqual([undefined, undefined]);
    },
  );

  it('is looked for again after a failure, and is nobody for a manager without teams', async () => {
    const page = await open('/reviews', { server: newServer().fail('/teams/search'), ...TEAM_MANAGER });
    // The new try finds no team, so there is no audience to ask for, and the page says that there
    // is no data.
    page.server.on('/teams/search', () => []);
    await page.press('try_again');
    expect([page.text('trelva-report-state'), page.asked()]).toEqual([
      'No data to show with these filtering settings.',
      [],
    ]);
  });
});

describe('the detailed user activity', () => {
  it('drops a category without asking, and asks when it is ticked again', async () => {
    const page = await open('/detailed-user-activity');
    for (const name of ['chat_messages_sent', 'news_comments', 'news_likes', 'quizzes_played']) {
      await page.tick(name);
    }
    // The value 1 shows that the first answer is still in use: among the five metrics this one was
    // second. Asked for alone, it would be first and have 0.
    await page.expectLines([['news_posts_created', GREY, 1]]);
    expect([await (await page.chooser()).getValueText(), page.asked().length]).toEqual([
      'news_posts_created',
      1,
    ]);

    await page.tick('chat_messages_sent');
    // A category ticked again goes to the end of the list, in the request as in the legend.
    expect(page.asked()[1]!['metrics']).toBe('CREATED_NEWS_COUNT,SENT_MESSAGES_COUNT');
    expect(page.texts('trelva-time-chart li')).toEqual(['news_posts_created', 'chat_messages_sent']);

    await page.tick('chat_messages_sent');
    await page.tick('news_posts_created');
    // A new range would normally ask again, but with no category ticked it does not, so the count
    // stays at two.
    await page.type('start_date', '2024-01-01');
    await page.expectLines([]);
    expect([await (await page.chooser()).getValueText(), page.asked().length]).toEqual(['please_select', 2]);
  });
});

describe('the news visibility', () => {
  it('takes only suggested tags, and lines keep their names when one is dropped during a load', async () => {
    const page = await open('/news-visibility');
    await page.tick('choose_tags');
    expect(await (await page.chooser()).isOpen()).toBe(false);
    const tags = await page.loader.getHarness(ChipsInputHarness);
    // Text entered without choosing a suggestion makes no chip and asks for nothing.
    await tags.type('Tag 7', TestKey.ENTER);
    expect([await tags.getChips(), page.asked().length]).toEqual([[], 1]);
    // Tried until it succeeds, since suggestions come only after the typing has settled and the
    // server has answered.
    await vi.waitFor(() => tags.choose('Tag 7'));

    const held = page.server.hold('visibility_over_time?');
    await tags.type('T');
    await vi.waitFor(() => tags.choose('Tag 8'));
    // Dropping lines while the request is on its way sends no other. Its answer also has series
    // for the dropped tags, and those must not be drawn.
    await tags.remove('Tag 7');
    await page.tick('untagged_news');
    held[0]!.answer(series('newsVisibilityOverTime', 'tagIds')(held[0]!.request));
    // Tag 8 was fourth when it was asked for and is now second, so it is green, with its own name
    // and value.
    await page.expectLines([
      ['news_with_any_tag', BLUE, -1],
      ['Tag 8', GREEN, 8],
    ]);
    expect(page.asked().map(({ tagIds }) => tagIds)).toEqual(['-1,0', '-1,0,7', '-1,0,7,8']);
  });
});

describe('the ratings', () => {
  it('draw five criteria at most, from 1 to 5, in the colours of their places', async () => {
    // Without the criteria there are no lines, so no figures are asked for until the new try has
    // brought them.
    const page = await open('/ratings', { server: newServer().fail('/reviews/criteria') });
    expect([page.text('trelva-loading-failed p'), page.asked()]).toEqual(['server_error', []]);
    page.server.heal('/reviews/criteria');
    await page.press('try_again');

    await (await page.chooser()).open();
    expect(page.screen.texts('mat-option')).toEqual(['C6', 'C5', 'C4', 'C3', 'C2', 'C1']);
    // Five are ticked, so the sixth cannot be. Dropping C1 below makes room for it.
    expect(page.screen.texts('mat-option[aria-disabled=true]')).toEqual(['C6']);
    await page.tick('C1');
    await page.tick('C6');
    // C2 moves up to the first place and its colour. The values are the ids, 2 to 6, as the fake
    // server returns them.
    await page.expectLines(
      [BLUE, GREEN, OLIVE, RED, GREY].map((color, place) => [`C${place + 2}`, color, place + 2]),
    );
    expect(page.options().scales!['y']).toMatchObject({ min: 1, max: 5 });
    expect(page.tooltip('C2', 3.449)).toEqual(['March:', 'C2: 3.4']);
  });

  it('name their weeks in the language that comes after them', async () => {
    const page = await open('/ratings', { texts: { week_of: 'Week of' } });
    const expectWeek = (name: string) =>
      vi.waitFor(() => expect(page.texts('trelva-chart-table [scope=row]')).toEqual([name]));
    await page.type('start_date', '20.3.2024');
    // A start on 20 March brings weekly bins. The one point is of Friday, 1 March, whose week
    // began on Monday, 26 February.
    await expectWeek('Week of Monday, February 26, 2024');
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', { week_of: 'Semaine du' });
    translate.use('en');
    await expectWeek('Semaine du Monday, February 26, 2024');
  });
});
