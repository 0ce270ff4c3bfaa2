import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { LearningTimeTrackerManagementPageComponent } from './learning-time-tracker-management-page.component';

const LIST = '/rest/man/apps/learningTime?';

describe('the learning time report', () => {
  beforeEach(
    () =>
      void vi.useFakeTimers({
        now: new Date(2024, 2, 31, 23, 30),
        toFake: ['Date'],
        shouldAdvanceTime: true,
      }),
  );
  afterEach(() => void vi.useRealTimers());

  it('lists today by last name, and begins at the first page with another sort or period', async () => {
    const rows = Array.from({ length: 20 }, (_, index) => ({
      screenName: 'Ann Lee',
      firstName: 'Ann',
      lastName: 'Lee',
      email: 'ann@acme.example',
      totalMinutes: index * 75,
    }));
    const server = new FakeServer().on(LIST, () => rows);
    const page = await openPage(LearningTimeTrackerManagementPageComponent, { server });
    const table = await page.table();
    expect(table.rows()[1]?.slice(1)).toEqual([
      'Ann',
      'Lee',
      'Ann Lee',
      'ann@acme.example',
      '1 hour 15 minutes',
    ]);
    expect(table.column('active_learning_time')[0]).toBe('0 hours 0 minutes');

    await page.press(/next/);
    await page.press('last_name');
    await page.press(/next/);
    await page.type('start_date', '03/01/2024');
    await vi.waitFor(() => expect(server.asked(LIST)).toHaveLength(5));
    expect(server.asked(LIST).map(address => address.split('?')[1])).toEqual(
      [
        ['31', 'ASC', 0],
        ['31', 'ASC', 1],
        ['31', 'DESC', 0],
        ['31', 'DESC', 1],
        ['01', 'DESC', 0],
      ].map(
        ([day, order, number]) =>
          `filter=&from=2024-03-${day}&to=2024-03-31&sortField=lastname&order=${order}&page=${number}&pageSize=20`,
      ),
    );
  });
});
