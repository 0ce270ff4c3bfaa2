/*
 * Drives the course report against a fake server and checks both what the page shows and which
 * queries it sends. Each test opens the page anew with a server of its own, so recorded queries
 * don't leak from one test to the next. The first group covers tabs, audiences and failures; the
 * second covers the export dialog, from its query to the socket message that leads to the
 * download.
 */
import { FakeServer } from '@testing/fake-server';
import { FIRST_PAGE, openReport } from '@testing/reports';
import { learningProgressRoutes } from '../learning-progress.routes';

/**
 * The rate is a fraction: 0.125 is 12.5 percent and shows as 13%, which covers the rounding too.
 */
const COURSE = {
  courseTitle: 'Onboarding',
  courseCompletionRate: 0.125,
  modulesShared: 8,
  completedModules: 3,
};
/**
 * Queries are compared whole, so these constants list the empty searches as well; one parameter
 * too many or too few fails a test.
 */
const TABLE = { ...FIRST_PAGE, onlyReports: 'true', completionRateFilterType: 'ALL' };
const MODULES = { ...TABLE, moduleId: '', moduleTitle: '', sortField: 'MODULE_ID' };
const USERS = { ...TABLE, userName: '', sortField: 'USERNAME' };
const PERCENTAGE = 'enter_a_value_zero_to_hundred';

/**
 * The question mark sets the request for the course itself apart from those for its modules, users
 * and export.
 */
const newServer = () =>
  new FakeServer()
    .on('/courses/7?', () => COURSE)
    .on('/7/modules', () => [{ moduleId: 9, moduleCode: 'M', moduleTitle: 'Milk', completionRate: 0.5 }])
    .on('/7/users', () => [{ userProfile: { userId: 5, screenName: 'Bob' }, completionRate: 1 }])
    .on('/7/export', () => ({}));

const open = (server = newServer()) =>
  openReport('/course/7', {
    routes: learningProgressRoutes,
    server,
    user: { permissions: { allowedToManageReportsTeams: true } },
  });

describe('the report on a course', () => {
  it('shows its figures, modules and users, for everybody and for a team', async () => {
    const page = await open();
    expect([page.text('h1'), ...page.figures(), ...page.texts('dd')]).toEqual([
      'Onboarding',
      '13%',
      'users_completed_all_modules_in_course',
      '8',
      '3',
    ]);
    expect((await page.table()).rows()).toEqual([['M', 'Milk', '50%']]);
    // The users' table isn't created before its tab is chosen, so nothing has been asked for it
    // yet.
    expect(page.queries('/7/users')).toEqual([]);
    // This search has to be gone after the change of audience: MODULES expects an empty
    // moduleTitle below.
    await page.type('title', 'Mi');
    await page.press('users');
    expect((await page.table()).rows()).toEqual([['Bob', '100%']]);

    await page.chooseAudience('Bakery');
    // The card was made anew for the team, so it is back on its first tab.
    expect(page.text('[role=tab][aria-selected=true]')).toBe('modules');
    await page.press('users');
    // The latest query counts, as all three addresses were already asked before the team was
    // chosen.
    expect(['/courses/7?', '/7/modules', '/7/users'].map(path => page.queries(path).at(-1))).toEqual(
      [{ onlyReports: 'true' }, MODULES, USERS].map(query => ({ ...query, teamId: '3' })),
    );
  });

  it('has no users for one user', async () => {
    const page = await open();
    await page.chooseAudience('Bob');
    expect(page.figures()[1]).toBe('modules_completed_by_this_user');
    expect(page.texts('[role=tab]')).toEqual(['modules']);
    expect(page.queries('/7/modules').at(-1)).toEqual({ ...MODULES, userId: '5' });
  });

  it('keeps the search of a tab that was left, but not its filter', async () => {
    const page = await open();
    await page.press('users');
    await page.type('name', 'Bo');
    await page.filterRate('completion_rate', 'Less_than', '50');
    // Leaving the tab destroys the users' table. On return a new one resets the rate filter, while
    // the name stays in the report's form: the query has userName Bo and the filter type ALL.
    await page.press('modules');
    await page.press('users');
    expect(page.queries('/7/users').at(-1)).toEqual({ ...USERS, userName: 'Bo' });
  });

  it('waits for the latest audience, and shows no earlier figures when that fails', async () => {
    const page = await open();
    // From here on the answers wait: held[0] belongs to the team, held[1] to Bob.
    const held = page.server.hold('/courses/7?');
    await page.chooseAudience('Bakery');
    await page.chooseAudience('Bob');
    // The team's answer arrives after Bob was chosen, so it must be dropped: there are still no
    // figures, and the spinner stays.
    held[0]!.answer(COURSE);
    await page.settle();
    expect([page.figures(), page.texts('trelva-loading-spinner').length]).toEqual([[], 1]);

    held[1]!.fail();
    await page.settle();
    expect(page.figures()).toEqual([]);
    page.server.heal('/courses/7?');
    // The retry is for Bob, as the caption for one user shows.
    await page.press('try_again');
    expect(page.figures()).toEqual(['13%', 'modules_completed_by_this_user']);
  });

  it('goes on with everybody when the chosen team is deleted', async () => {
    const page = await open();
    await page.chooseAudience('Bakery');
    // The team vanishes from the list, and requests with its id now get a 404. Opening the users'
    // tab sends the next such request, which is how the page finds out.
    page.server.on('/targets/teams', () => []).fail('teamId=3', 404);
    await page.press('users');
    await page.expectNotice('report_audience_gone');
    expect(page.button('target_audience: all_enrolled_users')).toBeDefined();
    expect(page.figures()).toContain('13%');
  });

  it('offers nothing to export of a course that is gone', async () => {
    // No answer is registered for the course, so the page has no report to show or export.
    const page = await open(new FakeServer());
    expect(page.text()).toContain('page_not_available_caption');
    expect(page.button('export')).toBeUndefined();
  });

  describe('its export', () => {
    // The message that tells of a finished export; courseId says which course the file is about.
    const finished = (courseId: number) =>
      ({
        messageType: 'COURSE_COMPLETION_RATE_REPORT_EXPORT_FINISHED',
        status: 'SUCCESSFUL',
        url: '/f',
        courseId,
      }) as const;

    it("starts from the page's filters, and saves the file of this course under its title", async () => {
      const page = await open();
      await page.press('users');
      await page.filterRate('completion_rate', 'Less_than', '40');
      const dialog = await page.openExport();
      await dialog.press('export');
      expect(page.queries('/7/export')).toEqual([
        {
          moduleCompletionRateFilterType: 'ALL',
          userCompletionRateFilterType: 'LESS_THAN',
          userCompletionRateFilterValue: '40',
          onlyReports: 'true',
        },
      ]);

      // A finished export of course 8 must not start a download here, since this dialog waits for
      // course 7.
      page.socket.receive(finished(8));
      expect(page.download).not.toHaveBeenCalled();
      page.socket.receive(finished(7));
      expect(page.download.mock.calls).toEqual([['/f', 'Onboarding.xlsx']]);
      // The dialog may close a little later than the download starts, so this polls instead of
      // checking once.
      await vi.waitFor(() => expect(dialog.isOpen()).toBe(false));
    });

    it('takes only whole percentages, and asks anew for each comparison', async () => {
      const page = await open();
      const dialog = await page.openExport();
      // Whether the export button is enabled, and how many errors are on screen.
      const state = () => [dialog.button('export')?.matches(':enabled'), dialog.texts('mat-error').length];
      expect(dialog.field(PERCENTAGE)?.disabled).toBe(true);
      await page.select('modules_completion_rate', 'Equal_to');
      // A missing percentage blocks the export, but shows no error before something is typed.
      expect(state()).toEqual([false, 0]);
      // Object.entries puts whole-number keys first, in ascending order, so the texts are typed as
      // 0, 100, 101, -1, 12.5. Both bounds are themselves valid.
      for (const [text, isValid] of Object.entries({
        '101': false,
        '-1': false,
        '12.5': false,
        '0': true,
        '100': true,
      })) {
        await dialog.type(PERCENTAGE, text);
        expect(state(), text).toEqual([isValid, isValid ? 0 : 1]);
      }
      await dialog.type(PERCENTAGE, '30');
      // Another comparison empties the field: the 30 isn't carried over, and the export is blocked
      // again without an error.
      await page.select('modules_completion_rate', 'Less_than');
      expect([dialog.field(PERCENTAGE)?.value, ...state()]).toEqual(['', false, 0]);
    });

    it("is not held up by the users' filter once one user hides it", async () => {
      const page = await open();
      const dialog = await page.openExport();
      // Equal_to without a percentage makes the users' form invalid, which would disable the
      // button if that form still counted.
      await page.select('users_completion_rate', 'Equal_to');
      await page.chooseAudience('Bob', dialog);
      await dialog.press('export');
      expect(page.queries('/7/export')).toEqual([
        { userId: '5', moduleCompletionRateFilterType: 'ALL', onlyReports: 'true' },
      ]);
      // The audience was changed in the dialog alone, so the page behind it hasn't loaded its
      // figures again.
      expect(page.queries('/courses/7?')).toHaveLength(1);
    });
  });
});
