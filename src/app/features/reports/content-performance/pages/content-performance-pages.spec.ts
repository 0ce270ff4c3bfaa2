/*
 * Runs the list and the detail report through their real routes against a fake server, and checks
 * both what is shown and which queries were sent. `open` prepares the report on content 7; its two
 * arguments change the content's details and the averages of its users. The expected queries are
 * built up from the constants below, so a new query parameter is usually added there once.
 * Headers, tags and buttons are mostly found by their translation keys.
 */
import { FakeServer } from '@testing/fake-server';
import { FIRST_PAGE, openReport } from '@testing/reports';
import { contentPerformanceRoutes as routes } from '../content-performance.routes';

/**
 * 0.285 has to appear as 29%. In floating point 0.285 * 100 is slightly less than 28.5, so a plain
 * Math.round of it would give 28.
 */
const TEST = {
  ...{ title: 'Espresso', contentType: 'TRELVA', status: 'PLAY', isTest: true },
  ...{ userCompletionRate: 0.5, userPassingRate: 0.285 },
};
/**
 * The zeros and the false are deliberate cases: they must read 0/30, 0% and failed, and not turn
 * into dashes as missing values do.
 */
const BOB = {
  ...{ userProfile: { userId: 5, screenName: 'Bob' }, completed: true, learningTimeSpent: 3725 },
  ...{ achievedPoints: 0, totalPoints: 30, testPassed: false, correctAnswerRate: 0 },
};
/**
 * Together with Bob they make 20 rows. They carry no time, result or rate, which covers the cells
 * for missing values.
 */
const NEWCOMERS = Array.from({ length: 19 }, (_, index) => ({
  userProfile: { userId: 10 + index, screenName: 'Eve' },
  completed: false,
  achievedPoints: null,
}));
/**
 * Strings, because the values are compared as they stand in the query.
 */
const LIMITS = { excludeSmallTeams: 'true', onlyReports: 'false' };
/**
 * What the users' request carries while no filter is set: the empty search is sent, but completion
 * and test result are left out.
 */
const USERS = {
  ...FIRST_PAGE,
  ...LIMITS,
  userName: '',
  correctAnswerRateFilterType: 'ALL',
  sortField: 'USERNAME',
};

function open(content: object = {}, averages: object = {}) {
  // The second question has no rate, so that its dash can be checked.
  const questions = [{ questionTitle: 'Dose?', correctResponseRate: 0.125 }, { questionTitle: 'Time?' }];
  const server = new FakeServer()
    .on('/content/7?', () => ({ ...TEST, ...content }))
    .on('/7/users', () => ({ learningContentPerformanceUserDetails: [BOB, ...NEWCOMERS], ...averages }))
    .on('/7/questions', () => ({
      averageCorrectResponseRate: 0.6,
      learningContentPerformanceLevel: [
        { levelTitle: 'Basics', learningContentPerformanceLevelQuestion: questions },
      ],
    }))
    .on('/7/export', () => ({}));
  // The restricted reporting switched on here goes with the 'true' for `excludeSmallTeams` in
  // LIMITS.
  return openReport('/7', { routes, server, enterprise: { restrictedReporting: true }, texts: {} });
}

describe('the list of contents', () => {
  it('names their types, leads to their reports, and sends a type only while one is chosen', async () => {
    // HOLOGRAM stands for a type that the labels do not know; its cell is expected to be empty.
    // The index serves as the id, so the third row links to `/2`.
    const rows = ['TRELVA', 'XAPI', 'HOLOGRAM'].map((quizContentType, id) => ({
      ...{ id, learningContentId: `E-${id}`, learningContentTitle: `Title ${id}`, quizContentType },
      ...{ numberOfModules: 1, sharedUsers: 8, completionRate: 0.5 },
    }));
    const page = await openReport('/', { routes, server: new FakeServer().on('/content?', () => rows) });
    const table = await page.table();
    expect(table.rows()[0]).toEqual(['E-0', 'Title 0', 'quiz', '1', '8', '50%']);
    expect(table.column('type')).toEqual(['quiz', 'xAPI', '']);
    expect(page.button('Title 2')?.getAttribute('href')).toBe('/reports/content-performance/2');

    const first = {
      ...FIRST_PAGE,
      learningContentId: '',
      learningContentTitle: '',
      completionRateFilterType: 'ALL',
      sortField: 'LEARNING_CONTENT_ID',
    };
    // Comparing the whole list also proves that opening the page sends one request and not two.
    expect(page.queries('/content?')).toEqual([first]);
    await page.select('type', 'manual_task');
    await page.expectQuery('/content?', { ...first, learningContentFilterType: 'MANUAL_TASK' });
  });
});

describe('the report on a content', () => {
  it('shows the rates and questions of a test, and loads its users only when they are wanted', async () => {
    const page = await open();
    expect(page.text('trelva-status-tag')).toBe('published');
    expect(page.figures()).toEqual([
      ...['50%', 'of_users_completed_this_content', '29%', 'of_users_passed_this_test'],
      ...['60%', 'average_correct_response_rate'],
    ]);
    // 0.125 is 12.5% and rounds up to 13%.
    expect((await page.table()).rows()).toEqual([
      ['Dose?', '13%'],
      ['Time?', '-'],
    ]);
    // The questions are in front at first, and the users' request must wait for its tab.
    expect(page.queries('/7/users')).toEqual([]);

    // Chosen before the tab is opened, so the first request for users has to carry the team
    // already.
    await page.chooseAudience('Bakery');
    await page.press('users');
    expect((await page.table()).rows().slice(0, 2)).toEqual([
      ['Bob', 'completed', '01:02:05', '0/30', 'failed', '0%'],
      ['Eve', 'not_completed', '00:00:00', '-', '-', '-'],
    ]);
    // Takes the last query of each path, as the details and the questions were already loaded once
    // before the team was chosen.
    expect(['/content/7?', '/7/questions', '/7/users'].map(path => page.queries(path).at(-1))).toEqual(
      [LIMITS, LIMITS, USERS].map(query => ({ ...query, teamId: '3' })),
    );
  });

  // Each row gives the type, the changes to TEST, the columns after name and completion, the
  // number of averages and the number of tabs. `{}` keeps `isTest: true`. The second tab appears
  // just where answers are recorded. A manual task expects no averages, although the averages
  // component itself always draws the time, so the page has to leave that component out.
  it.each([
    ['TRELVA', { isLesson: true }, ['time_spent'], 1, 1],
    ['TRELVA', {}, ['time_spent', 'points', 'pass_fail', '% correct'], 3, 2],
    ['TRELVA', { isTest: false }, ['time_spent', 'points', '% correct'], 3, 2],
    ['TASKBASE', {}, ['time_spent', 'points', 'pass_fail'], 2, 1],
    ['TASKBASE', { isTest: false }, ['time_spent', 'points'], 2, 1],
    ['MANUAL_TASK', {}, [], 0, 1],
    ['XAPI', {}, ['time_spent'], 1, 1],
  ])('shows what %s %o records', async (contentType, traits, columns, averages, tabs) => {
    const page = await open({ contentType, ...traits });
    await page.press('users');
    expect((await page.table()).headers()).toEqual(['name', 'completion', ...columns]);
    expect(page.texts('trelva-performance-averages .value')).toHaveLength(averages);
    expect(page.texts('[role=tab]')).toHaveLength(tabs);
  });

  // The cases sit on both sides of a minute: 45 stays in seconds, 90 is one and a half minutes and
  // reads '1 minute', and 3660 is 61 minutes. An average of 0 out of 30 points is a figure, while
  // missing values are dashes.
  it.each([
    [{}, ['-', '-', '-']],
    [
      { averageTimeSpent: 45, averagePoints: 0, totalPoints: 30, correctAnswerRate: 0 },
      ['45 seconds', '0/30', '0%'],
    ],
    [{ averageTimeSpent: 90 }, ['1 minute', '-', '-']],
    [{ averageTimeSpent: 3660 }, ['1 hour 1 minute', '-', '-']],
  ])('words the averages %o', async (averages, shown) => {
    const page = await open({}, averages);
    await page.press('users');
    expect(page.texts('trelva-performance-averages .value')).toEqual(shown);
  });

  // The result of a single user comes with the content's details, so it goes into the first
  // argument of `open`. Where nothing is completed, the pass result is a dash.
  it.each([
    [{ isCompleted: false }, ['not_started', '-']],
    [{ isCompleted: true, isPassed: 'PASSED' }, ['completed', 'Passed']],
    [{ isCompleted: true, isPassed: 'FAILED' }, ['completed', 'Failed']],
  ])('tells how one user did: %o', async (result, shown) => {
    const page = await open(result);
    await page.chooseAudience('Bob');
    expect(page.texts('.rates .value')).toEqual(shown);
  });

  // Follows one set of filters through a change of tab and then a change of audience, which must
  // have opposite effects.
  it('keeps filters, order and page of the users behind the questions, but not for another audience', async () => {
    const page = await open();
    await page.press('users');
    await page.select('completion', 'completed');
    await page.select('pass_fail', 'Failed');
    await page.filterRate('correct', 'Greater_than', '80');
    const filtered = {
      ...{ ...USERS, completionFilter: 'COMPLETED', testPassedFilter: 'FAILED' },
      ...{ correctAnswerRateFilterType: 'GREATER_THAN', correctAnswerRateFilterValue: '80' },
    };
    await page.expectQuery('/7/users', filtered);
    await page.press('points');
    await page.press('next_page');
    await page.press('questions');
    await page.press('users');
    // Pages count from 0, so the second page is '1'.
    const kept = { ...filtered, sortField: 'POINTS', page: '1' };
    // The first of the two comes from turning the page, the second from returning to the users.
    // Their being equal shows that the tab asks again on return, with filters, order and page
    // unchanged.
    expect(page.queries('/7/users').slice(-2)).toEqual([kept, kept]);
    expect(page.text('[aria-sort=ascending]')).toBe('points');

    await page.chooseAudience('Bob');
    await page.press('users');
    // Back to the plain USERS query: filters, order and page belonged to the former audience.
    expect(page.queries('/7/users').at(-1)).toEqual({ ...USERS, userId: '5' });
  });

  // In both outcomes the dialog closes. Success saves the file under the content's title, and
  // failure shows a notice and saves nothing.
  it.each([
    ['SUCCESSFUL', [['/f', 'Espresso.xlsx']], undefined],
    ['FAILED', [], 'server_error'],
  ])(
    "exports for the dialog's own audience, and waits until the job is %s",
    async (status, saved, notice) => {
      const page = await open();
      await page.chooseAudience('Bakery');
      const dialog = await page.openExport();
      await page.chooseAudience('Bob', dialog);
      await dialog.press('export');
      // Bob's id is expected without the team's, although the page itself still shows Bakery.
      await page.expectQuery('/7/export', { ...LIMITS, userId: '5' });
      const finished = {
        messageType: 'LEARNING_CONTENT_PERFORMANCE_REPORT_EXPORT_FINISHED',
        status,
        url: '/f',
      } as const;

      // The end of another content's export must not finish this one, so the dialog is still
      // waiting afterwards.
      page.socket.receive({ ...finished, learningContentId: 8 });
      await vi.waitFor(() => expect(page.screen.text()).toContain('preparing_for_download'));
      // The same message with this content's id ends the wait.
      page.socket.receive({ ...finished, learningContentId: 7 });
      await vi.waitFor(() => expect([page.hasDialog(), page.notice()]).toEqual([false, notice]));
      expect(page.download.mock.calls).toEqual(saved);
    },
  );
});
