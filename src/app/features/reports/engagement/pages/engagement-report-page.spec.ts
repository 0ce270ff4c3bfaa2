/*
 * Runs the engagement page against a fake server, fake charts and a fake socket, and checks what
 * the user sees and what the server is asked. The figures are computed from the request itself, so
 * a number on screen tells which team, metric and calculation it came from. Helpers open the page
 * and choose audiences, and a test then holds, fails or heals single addresses to control the
 * order of answers. The nested group for exports sends messages through the socket and spies on
 * the download.
 */
import { HttpRequest } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { MatAutocompleteHarness } from '@angular/material/autocomplete/testing';
import { MatSelectHarness } from '@angular/material/select/testing';
import { MessageDTO } from '@app/api/model/message-dto';
import { AccountUser } from '@app/core/events/bus-event';
import { FileService } from '@app/shared/files/file/file.service';
import { FakeCharts } from '@testing/charts';
import { FakeServer } from '@testing/fake-server';
import { ViewHarness } from '@testing/harnesses';
import { Page, openPage } from '@testing/page';
import { EngagementReportPageComponent } from './engagement-report-page.component';

/**
 * The question mark keeps this pattern from also matching the address of the export.
 */
const FIGURES = '/rest/reports/engagement?';
const EXPORT = '/rest/reports/engagement/export';
const [BLUE, ORANGE, GREEN] = ['#2497F2', '#FF7B16', '#95D459'];
/**
 * A metric that isn't listed counts 10. The time is in minutes with a fraction, which shows that
 * 125.9 is cut to 2 hours 5 minutes and not rounded up.
 */
const BASES: Record<string, number> = { LEARNING_TIME_SPENT: 125.9, NEWS_COMMENTED: 20, NEWS_LIKED: 30 };

/**
 * An address without a query gives empty parameters.
 */
const queryOf = (address = '') => new URLSearchParams(address.split('?')[1]);

/** A team's figures are its id higher than everybody's; an average is a quarter. */
function figures({ urlWithParams }: HttpRequest<unknown>) {
  const query = queryOf(urlWithParams);
  const series = query.getAll('metrics').map(metric => {
    // Without a team the parameter is null, which `Number` turns into 0. The team with id 3 gets
    // 10 + 3 = 13 for an unlisted metric, and everybody's average is 10 / 4 = 2.5.
    const sum = (BASES[metric] ?? 10) + Number(query.get('teamId'));
    const total = query.get('calculationMode') === 'AVERAGE' ? sum / 4 : sum;
    return [metric, { total, dataPoints: [{ timestamp: '2024-03-01', value: total }] }];
  });
  return { data: Object.fromEntries(series) };
}

async function open(permissions: object = { allowedToManageReports: true }) {
  const charts = new FakeCharts();
  const server = new FakeServer()
    .on(FIGURES, figures)
    .on(EXPORT, () => ({}))
    .on('/rest/teams/search/simple', () => [{ teamId: 3, name: 'Bakery' }]);
  const page = await openPage(EngagementReportPageComponent, {
    server,
    user: { permissions },
    texts: { user_activity_chart_title: '{{aggregation}} {{granularity}} {{activity}}' },
    providers: [charts.provider],
  });
  // Looks the card up anew on each call, so a test reads the present page and not an element from
  // before a change.
  const card = (name: string) => new ViewHarness(page.host.querySelector(`trelva-${name}-card`)!);
  const totals = (name: string) => card(name).texts('trelva-report-metric-card .value');
  return { page, server, charts, card, totals };
}

async function chooseBakery(page: Page) {
  await page.press('target_audience: all_users');
  // The choices open outside the page's own element, hence the search in the whole body.
  await new ViewHarness(document.body).press(/Bakery/);
}

/**
 * The names go to the fields by position. The dialog is returned without being applied, so a test
 * can also look at a choice that is refused.
 */
async function chooseAudiences(page: Page, ...names: RegExp[]) {
  await page.press('compare');
  const dialog = await page.dialog();
  for (const [place, field] of (await page.loader.getAllHarnesses(MatAutocompleteHarness)).entries()) {
    await field.selectOption({ text: names[place] });
  }
  return dialog;
}

describe('the engagement report', () => {
  // Only `Date` is faked, so real timers still run and waiting works as usual. Half past midnight
  // on 31 March matters: in zones an hour or more east of UTC, the UTC date is still 30 March, and
  // only local days give the expected end.
  beforeEach(
    () =>
      void vi.useFakeTimers({ now: new Date(2024, 2, 31, 0, 30), toFake: ['Date'], shouldAdvanceTime: true }),
  );
  afterEach(() => void vi.useRealTimers());

  it('begins with the last 30 days of everybody whom the user may report on', async () => {
    const { server, charts, totals } = await open({ allowedToManageReportsTeams: true });

    // A single request serves all three cards at first. Thirty days back from 31 March is 1 March,
    // and a user who may manage only the reports of teams sends `onlyReports=true`.
    expect(server.asked(FIGURES).map(address => decodeURIComponent(address.split('?')[1]!))).toEqual([
      `startDate=2024-03-01&endDate=2024-03-31&timeZone=${Intl.DateTimeFormat().resolvedOptions().timeZone}` +
        '&binningMode=DAILY&teamHierarchy=true&metrics=LEARNING_TIME_SPENT&metrics=CHAT_MESSAGES_SENT' +
        '&metrics=ENGAGEMENT_SCORE_ACHIEVED&calculationMode=TOTAL&onlyReports=true',
    ]);
    expect(charts.lines('engagementScoreChart')).toEqual([['score', BLUE, 10]]);
    expect(totals('learning-time-spent')).toEqual(['2 hours 5 minutes']);
    expect(totals('user-activity')).toEqual(['10']);
  });

  it('lets each card wait for its own answer or failure', async () => {
    const { page, server, charts, card, totals } = await open();
    // Both requests stay open, so they can be answered in the opposite order.
    const held = server.hold(FIGURES);
    await card('learning-time-spent').press('Average');
    await card('user-activity').press('news');
    expect(held.map(({ request }) => queryOf(request.urlWithParams).getAll('metrics').join())).toEqual([
      'LEARNING_TIME_SPENT',
      'NEWS_CREATED,NEWS_COMMENTED,NEWS_LIKED',
    ]);

    held[1]!.answer(figures(held[1]!.request));
    await page.settle();
    expect(charts.lines('news-activity-chart')).toEqual([
      ['posts_created', BLUE, 10],
      ['comments', ORANGE, 20],
      ['posts_liked', GREEN, 30],
    ]);
    // The card shows no total while its own request is open, not even the one from the overview.
    expect(totals('learning-time-spent')).toEqual([]);

    held[0]!.fail();
    server.heal(FIGURES);
    await card('learning-time-spent').press('try_again');
    // The repeated request is still for the average: 125.9 / 4 = 31.475 minutes.
    expect(totals('learning-time-spent')).toEqual(['0 hours 31 minutes']);
    expect(totals('user-activity')).toEqual(['10', '20', '30']);
  });

  it.each([
    ['alone', chooseBakery],
    [
      'in a comparison',
      async (page: Page) => (await chooseAudiences(page, /all_users/, /Bakery/)).press('apply'),
    ],
  ])('gives up a team that is deleted while it is shown %s', async (_, choose) => {
    const { page, server, card, totals } = await open();
    await choose(page);
    // The 13 is the team's 10 + 3. Joining the totals lets the check work for one audience as well
    // as for two.
    await vi.waitFor(() => expect(totals('user-activity').join()).toContain('13'));
    // From here on the team is gone from the search too, and the next press is what makes the page
    // ask for it and get the 404.
    server.on('/rest/teams/search/simple', () => []).fail('teamId=3', 404);
    await card('user-activity').press('Average');
    await page.expectNotice('report_audience_gone');
    // Shows 10 and not 2.5: along with the team, the card's choice of the average is given up.
    await vi.waitFor(() => expect(totals('user-activity')).toEqual(['10']));
    expect(page.button('target_audience: all_users')).toBeDefined();
  });

  it('starts the cards over with another interval', async () => {
    const { page, card, totals } = await open();
    await card('user-activity').press('Average');
    expect([card('user-activity').text('h3'), ...totals('user-activity')]).toEqual([
      'average daily chat_activity',
      '2.5',
    ]);

    await (await page.loader.getHarness(MatSelectHarness)).clickOptions({ text: 'Weekly' });
    // The heading goes back to the total because a card's own request doesn't outlast the filters
    // it was made with.
    await vi.waitFor(() => expect(page.texts('h3')).toContain('total weekly chat_activity'));
    expect(totals('user-activity')).toEqual(['10']);
  });

  it("never shows everybody's figures under a team's name", async () => {
    const { page, server, totals } = await open();
    server.fail(FIGURES);
    await chooseBakery(page);
    // Checked right after the choice and again once the failure is shown, as old figures could be
    // left standing at either moment.
    expect(page.texts('.value')).toEqual([]);

    await vi.waitFor(() => expect(page.button('try_again')).toBeDefined());
    expect(page.texts('.value')).toEqual([]);
    server.heal(FIGURES);
    await page.press('try_again');
    expect(totals('user-activity')).toEqual(['13']);
  });

  it('compares two audiences, one metric at a time, also when one lacks a series', async () => {
    const { page, server, charts, card, totals } = await open();
    await (await chooseAudiences(page, /all_users/, /Bakery/)).press('apply');
    await vi.waitFor(() =>
      expect(charts.lines('engagementScoreChart')).toEqual([
        ['all_users', BLUE, 10],
        ['Bakery', ORANGE, 13],
      ]),
    );
    expect(totals('learning-time-spent')).toEqual([
      'all_users: 2 hours 5 minutes',
      'Bakery: 2 hours 8 minutes',
    ]);

    // Each figures query carries `teamHierarchy`, so this replaces all their answers. Everybody's
    // answer now has no series at all, while the team's is complete.
    server.on('teamHierarchy', request =>
      request.urlWithParams.includes('teamId') ? figures(request) : { data: {} },
    );
    await card('user-activity').press('news');
    expect(card('user-activity').texts('[aria-pressed=true].details')).toEqual(['posts_created']);
    await card('user-activity').press('comments');
    // The audience without a series keeps its first place and the blue line, only without values.
    // The team has 20 + 3 = 23 comments.
    expect(charts.lines('news-activity-chart')).toEqual([
      ['all_users', BLUE],
      ['Bakery', ORANGE, 23],
    ]);

    server.heal('teamHierarchy');
    await page.press('Remove');
    await vi.waitFor(() => expect(charts.lines('engagementScoreChart')).toEqual([['score', BLUE, 10]]));
  });

  // Covers both kinds of audience, since everybody has no team id that could be compared.
  it.each([/all_users/, /Bakery/])('does not compare %s with itself', async name => {
    const dialog = await chooseAudiences((await open()).page, name, name);
    expect(dialog.text('[role=alert]')).toBe('select_different_options_error_message');
    expect(dialog.button('apply')).toHaveProperty('disabled', true);
  });

  // Today is 31 March and the period starts on 1 March, so 1 April is one day too late and 1
  // February lies before the start. The figures stay because only a valid form reaches the
  // service.
  it.each([
    ['soon', 'invalid_date'],
    ['03/31/202', 'invalid_date'],
    ['04/01/2024', 'date_cannot_be_in_the_future'],
    ['02/01/2024', 'end_date_cannot_be_before_start_date'],
  ])('says why it cannot end on %s, and keeps its figures', async (end, error) => {
    const { page, totals } = await open();
    await page.type('end_date', end);
    expect(page.texts('trelva-form-control-error')).toEqual([error]);
    expect(totals('user-activity')).toEqual(['10']);
  });

  it('accepts an end that was typed before its start', async () => {
    const { page } = await open();
    await page.type('end_date', '02/01/2024');
    // The end is wrong until the start moves before it. Its error has to go although the end
    // itself is not touched again.
    await page.type('start_date', '01/15/2024');
    expect(page.texts('trelva-form-control-error')).toEqual([]);
    await vi.waitFor(() => expect(page.server.asked('endDate=2024-02-01')).not.toEqual([]), 5000);
  });

  it('can end today in a tab that stood open over night', async () => {
    const { page } = await open();
    // The clock moves on to 1 April after the page was opened, so the latest day allowed must be
    // worked out at the time of the check.
    vi.setSystemTime(new Date(2024, 3, 1, 8));
    await page.type('end_date', '04/01/2024');
    expect(page.texts('trelva-form-control-error')).toEqual([]);
    await vi.waitFor(() => expect(page.server.asked('endDate=2024-04-01')).not.toEqual([]));
  });

  describe('export', () => {
    const finished = (status = 'SUCCESSFUL'): MessageDTO => ({
      messageType: 'ENGAGEMENT_REPORT_EXPORT_FINISHED',
      status,
      url: '/files/7',
    });
    // The spy replaces the download, so no file is fetched.
    const watchDownloads = () => vi.spyOn(TestBed.inject(FileService), 'download').mockReturnValue();

    // The first press opens the dialog from the page, the second starts the job inside it.
    async function startExport(page: Page) {
      await page.press('export');
      const dialog = await page.dialog();
      await dialog.press('export');
      return dialog;
    }

    it("asks for the page's audience by day, and saves the file announced to this account", async () => {
      const { page, server } = await open();
      const download = watchDownloads();
      // Arrives before this page has started a job and must not be saved, which the single
      // download at the end confirms.
      page.socket.receive(finished());
      await chooseBakery(page);
      const dialog = await startExport(page);

      const query = queryOf(server.asked(EXPORT)[0]);
      expect(['teamId', 'startDate', 'binningMode'].map(key => query.get(key))).toEqual([
        '3',
        '2024-03-01',
        'DAILY',
      ]);
      // The export covers all these metrics, whichever the cards are showing.
      expect(query.getAll('metrics').join(' ')).toBe(
        'LEARNING_TIME_SPENT CHAT_MESSAGES_SENT NEWS_CREATED NEWS_COMMENTED NEWS_LIKED ' +
          'STREAM_POSTS_CREATED STREAM_POSTS_COMMENTED STREAM_POSTS_LIKED LEARNING_CONTENTS_COMPLETED',
      );
      // The same message for another account: the dialog must go on waiting.
      page.socket.receive(finished(), { userId: 1, companyId: 'other' } as AccountUser);
      await page.settle();
      expect(dialog.text('[role=status]')).toBe('preparing_for_download');
      expect(download).not.toHaveBeenCalled();

      page.socket.receive(finished());
      await vi.waitFor(() => expect(dialog.isOpen()).toBe(false));
      expect(download.mock.calls).toEqual([['/files/7', 'engagement-report.xlsx']]);
    });

    it('leaves the file of another tab to that tab', async () => {
      const { page } = await open();
      const download = watchDownloads();
      await page.press('export');
      // The dialog is open but nothing was started from it, so the message can't be about its job.
      page.socket.receive(finished());
      await page.settle();
      expect([page.hasDialog(), download.mock.calls]).toEqual([true, []]);
    });

    it('starts one job by a double click', async () => {
      const { page, server } = await open();
      await page.press('export');
      const button = (await page.dialog()).button('export');
      // Both clicks happen without a pause, before the page could be drawn again with a disabled
      // button.
      button?.click();
      button?.click();
      await page.settle();
      expect(server.asked(EXPORT)).toHaveLength(1);
    });

    it.each(['04/01/2024', '02/01/2024'])("doesn't start with the page's wrong end, %s", async end => {
      const { page, server } = await open();
      await page.type('end_date', end);
      await page.press('export');
      const dialog = await page.dialog();
      // The dialog takes over the wrong end with its error, so the button is blocked before a
      // request is made.
      expect(dialog.texts('trelva-form-control-error')).toHaveLength(1);
      expect(dialog.button('export')).toHaveProperty('disabled', true);
      expect(server.asked(EXPORT)).toEqual([]);
    });

    it('saves the file after its dialog was closed, but not after the page was left', async () => {
      const { page } = await open();
      const download = watchDownloads();
      // Closing the dialog doesn't give up the job. Only the first of the two messages is saved,
      // since the page is gone before the second.
      await (await startExport(page)).press('cancel');
      page.socket.receive(finished());
      page.fixture.destroy();
      page.socket.receive(finished());
      expect(download).toHaveBeenCalledOnce();
    });

    it('ends the wait for a failed job after an export whose acknowledgement was lost', async () => {
      const { page, server } = await open();
      watchDownloads();
      const held = server.hold(EXPORT);
      await startExport(page);
      // The job reports its end before the request that started it fails, so that failure must not
      // leave a job behind that is still waited for. Otherwise the next FAILED message could be
      // counted for the old job and the second dialog would stay open.
      page.socket.receive(finished());
      held[0]!.fail();
      await vi.waitFor(() => expect(page.hasDialog()).toBe(false));

      await startExport(page);
      page.socket.receive(finished('FAILED'));
      await vi.waitFor(() => expect(page.hasDialog()).toBe(false));
    });

    it('saves both files when the first job was started without an answer', async () => {
      const { page, server } = await open();
      const download = watchDownloads();
      // Status 0 means that no answer came, so the job may be running all the same. Its file is
      // still expected, next to that of the second job.
      server.fail(EXPORT, 0);
      await startExport(page);
      await vi.waitFor(() => expect(page.hasDialog()).toBe(false));
      server.heal(EXPORT);
      await startExport(page);
      page.socket.receive({ ...finished(), url: '/files/6' });
      page.socket.receive(finished());
      expect(download.mock.calls.map(([url]) => url)).toEqual(['/files/6', '/files/7']);
    });

    it.each(['start', 'job'])('ends its wait when the %s fails', async failing => {
      const { page, server } = await open();
      const download = watchDownloads();
      // The start stays unanswered, so in the second case the job's failure arrives before the
      // start is confirmed.
      const held = server.hold(EXPORT);
      const dialog = await startExport(page);
      if (failing === 'start') {
        // Unlike status 0, a 500 is an answer: no job is expected after it, and a later message is
        // not for this page.
        held[0]!.fail(500);
      } else {
        page.socket.receive(finished('FAILED'));
      }
      await page.expectNotice('server_error');
      await vi.waitFor(() => expect(dialog.isOpen()).toBe(false));
      // Another tab's.
      page.socket.receive(finished());
      expect(download).not.toHaveBeenCalled();
    });
  });
});
