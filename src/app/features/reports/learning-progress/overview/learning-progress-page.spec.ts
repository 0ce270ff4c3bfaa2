import { FakeServer } from '@testing/fake-server';
import { FIRST_PAGE, openReport } from '@testing/reports';
import { learningProgressRoutes } from '../learning-progress.routes';

const COURSES = Array.from({ length: 20 }, (_, index) => ({
  ...{ courseId: index + 1, courseCode: `C-${index + 1}`, courseTitle: `Course ${index + 1}` },
  ...{ numberOfModules: 2, enrolledUsers: 30, completionRate: [0.285, 0.004][index] },
}));
const MODULE = {
  moduleId: 9,
  moduleCode: 'M',
  moduleTitle: 'Milk',
  courseTitle: 'Bar',
  enrolledUsers: 4,
  completionRate: 1,
};
const FIRST = {
  ...FIRST_PAGE,
  courseId: '',
  courseTitle: '',
  completionRateFilterType: 'ALL',
  sortField: 'COURSE_ID',
};

const open = () =>
  openReport('/', {
    routes: learningProgressRoutes,
    server: new FakeServer().on('/courses?', () => COURSES).on('/modules?', () => [MODULE]),
    texts: { less_than_value: '< {{value}}' },
  });

describe('the overview of learning progress', () => {
  it('lists the courses with rounded rates, each leading to its report', async () => {
    const page = await open();
    const table = await page.table();
    expect(page.queries('/courses?')).toEqual([FIRST]);
    expect(table.rows()[0]).toEqual(['C-1', 'Course 1', '2', '30', '29%']);
    expect(table.column('completion_rate').slice(1, 3)).toEqual(['0%', '']);
    expect(page.button('Course 2')?.getAttribute('href')).toBe('/reports/learning-progress/course/2');
  });

  it('goes back to the first page with each order, search and filter', async () => {
    const page = await open();
    await page.press('next_page');
    await page.press('id');
    expect(page.queries('/courses?').slice(1)).toEqual([
      { ...FIRST, page: '1' },
      { ...FIRST, order: 'DESC' },
    ]);

    await page.press('next_page');
    await page.type('title', 'bar');
    await page.filterRate('completion_rate', 'Less_than', '50');
    await page.expectQuery('/courses?', {
      ...{ ...FIRST, order: 'DESC', courseTitle: 'bar' },
      ...{ completionRateFilterType: 'LESS_THAN', completionRateFilterValue: '50' },
    });
    expect(page.button('completion_rate: < 50')).toBeDefined();
  });

  it('skips no page after a failure', async () => {
    const page = await open();
    page.server.fail('/courses?');
    await page.press('next_page');
    expect((await page.table()).rows()).toHaveLength(20);
    await page.press('next_page');
    expect(page.queries('/courses?').map(query => query['page'])).toEqual(['0', '1', '1']);
  });

  it('switches to the modules, and forgets what was searched among the courses', async () => {
    const page = await open();
    await page.type('id', 'C-1');
    await page.press('modules');
    expect((await page.table()).rows()).toEqual([['M', 'Milk', 'Bar', '4', '100%']]);
    expect(page.button('Milk')?.getAttribute('href')).toBe('/reports/learning-progress/module/9');
    await page.type('course', 'Bar');
    await page.expectQuery('/modules?', {
      ...{ ...FIRST_PAGE, moduleId: '', moduleTitle: '', courseTitle: 'Bar' },
      ...{ completionRateFilterType: 'ALL', sortField: 'MODULE_ID' },
    });

    await page.press('courses');
    expect(page.queries('/courses?').at(-1)).toEqual(FIRST);
  });
});
