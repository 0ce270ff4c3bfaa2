import { FakeServer } from '@testing/fake-server';
import { FIRST_PAGE, openReport } from '@testing/reports';
import { learningProgressRoutes } from '../learning-progress.routes';

const FOAM = {
  learningContentId: 21,
  learningContentTitle: 'Foam',
  learningContentExternalId: 'F-1',
  learningContentCompletionRate: 0.4,
};
const SECTIONS = [1, 0.995, 0].map((sectionCompletionRate, index) => ({
  ...{ sectionId: index + 1, sectionTitle: `Week ${index + 1}`, sectionCompletionRate },
  learningContentProgress: index ? [] : [FOAM],
}));
const MODULE = { moduleTitle: 'Milk', moduleCompletionRate: 0.25 };
const EVERYBODY = { onlyReports: 'false' };
const USERS = {
  ...FIRST_PAGE,
  ...EVERYBODY,
  userName: '',
  completionRateFilterType: 'ALL',
  sortField: 'USERNAME',
};

async function open(whole: object = { learningSectionProgress: SECTIONS }) {
  const server = new FakeServer()
    .on('/modules/9?', ({ urlWithParams: url }) => ({
      ...MODULE,
      ...(url.includes('learningContentId')
        ? { learningContentProgress: [FOAM] }
        : url.includes('sectionId=44')
          ? {}
          : whole),
    }))
    .on('/9/users', () => [{ userProfile: { userId: 5, screenName: 'Bob' }, learningModuleProgress: 0.5 }])
    .on('/9/sections', () => [{ id: 44, title: 'Extras' }])
    .on('/9/content', () => [{ id: 21, title: 'Foam' }])
    .on('/9/export', () => ({}));
  const page = await openReport('/module/9', { routes: learningProgressRoutes, server });
  return {
    ...page,
    chip: () => page.text('.users .tag'),
    offeredTypes: () => page.screen.texts('trelva-filter-dropdown mat-button-toggle'),
  };
}

describe('the report on a module', () => {
  it('ticks only the sections that are complete, and says what it leaves out', async () => {
    const page = await open({
      learningSectionProgress: SECTIONS,
      containsBonusOrUnpublishedLearningContent: true,
    });
    const headers = [...page.host.querySelectorAll('trelva-expansion-panel-header')];
    expect(page.figures()).toEqual(['25%', 'users_completed_contents_in_module']);
    expect([page.texts('.rate'), page.texts('.mark')]).toEqual([
      ['100%', '100%', '0%'],
      ['completed', '', ''],
    ]);
    expect(headers.map(header => !!header.querySelector('trelva-progress-spinner'))).toEqual([
      false,
      true,
      false,
    ]);
    expect(page.text('trelva-info-panel')).toBe('module_contain_bonus_or_unpublished_content_message');
    expect([page.chip(), page.queries('/9/users')]).toEqual(['entire_module', [USERS]]);
  });

  it('narrows to a section and a content by their titles; the filter of the users stays, their search does not', async () => {
    const page = await open();
    await page.type('name', 'Bo');
    await page.filterRate('progress_title', 'Greater_than', '10');
    await page.press('Week 1');
    const filtered = { ...USERS, completionRateFilterType: 'GREATER_THAN', completionRateFilterValue: '10' };
    expect(page.queries('/9/users').at(-1)).toEqual({ ...filtered, sectionId: '1' });
    expect([page.chip(), page.texts('h3 > button')]).toEqual(['Week 1', ['Week 2', 'Week 3']]);

    await page.press('F-1 - Foam');
    expect([page.text('.line h3'), page.texts('trelva-report-panel'), page.chip()]).toEqual([
      'F-1 - Foam',
      [],
      'Foam',
    ]);
    await page.press(/^section_content_display/);
    expect(page.offeredTypes()).toEqual(['section', 'content']);
    await page.screen.press('close');

    await page.press('reset');
    expect(page.queries('/modules/9?')).toEqual([
      EVERYBODY,
      { ...EVERYBODY, sectionId: '1' },
      { ...EVERYBODY, learningContentId: '21' },
      EVERYBODY,
    ]);
  });

  it('names a chosen section that the answer hides, and returns to the whole module for another audience', async () => {
    const page = await open();
    await page.press(/^section_content_display/);
    await page.screen.press('Extras');
    expect(page.queries('/9/sections')).toEqual([{ filter: '', page: '0', pageSize: '20' }]);
    expect([page.chip(), page.text('.line')]).toEqual(['Extras', 'no_data_found']);

    await page.chooseAudience('Bakery');
    expect(page.queries('/modules/9?').slice(2)).toEqual([{ ...EVERYBODY, teamId: '3' }]);
    expect(page.queries('/9/users').at(-1)).toEqual({ ...USERS, teamId: '3' });

    await page.chooseAudience('Bob');
    expect([page.figures()[1], page.chip()]).toEqual(['contents_completed_by_user', undefined]);
  });

  it('shows a module without sections as one panel, and offers only its contents', async () => {
    const page = await open({ learningContentProgress: [FOAM] });
    expect([page.texts('trelva-report-panel h3'), page.texts('.rate')]).toEqual([['all_content'], ['25%']]);
    expect(page.button('all_content')).toBeUndefined();

    const dialog = await page.openExport();
    await dialog.press(/^section_content_display/);
    expect(page.offeredTypes()).toEqual([]);
    await page.screen.press('Foam');
    await dialog.press('export');
    expect(page.queries('/9/export')).toEqual([
      { ...EVERYBODY, learningContentId: '21', completionRateFilterType: 'ALL' },
    ]);
    expect(page.chip()).toBe('entire_module');

    page.socket.receive({
      messageType: 'MODULE_COMPLETION_RATE_REPORT_EXPORT_FINISHED',
      status: 'SUCCESSFUL',
      url: '/f',
      moduleId: 9,
    });
    expect(page.download.mock.calls).toEqual([['/f', 'Milk.xlsx']]);
  });

  it.each([
    ['filled in', '40', { completionRateFilterType: 'LESS_THAN', completionRateFilterValue: '40' }],
    ['left empty', '', { completionRateFilterType: 'ALL' }],
  ])('exports one user with the hidden section, and a hidden percentage %s', async (_, percentage, sent) => {
    const page = await open();
    await page.press('Week 2');
    const dialog = await page.openExport();
    await page.select('users_progress', 'Less_than');
    await dialog.type('enter_a_value_zero_to_hundred', percentage);
    expect(dialog.button('export')?.matches(':enabled')).toBe(percentage !== '');
    await page.chooseAudience('Bob', dialog);
    expect(dialog.text()).not.toContain('data_filtering');
    await dialog.press('export');
    expect(page.queries('/9/export')).toEqual([{ ...EVERYBODY, userId: '5', sectionId: '2', ...sent }]);
  });
});
