/*
 * Opens the real learn routes against a fake server and checks what the catalogue shows for
 * different addresses and answers. The server's answers are set before a page opens, and changed
 * afterwards where a retry is tested.
 */
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { learnRoutes } from '../learn.routes';

const open = (address: string, server: FakeServer) =>
  openPage(address, { routes: [{ path: 'learn', children: learnRoutes }], server });

describe('the catalogue', () => {
  // An unknown sortBy has to end up at the same order as none.
  it.each([
    ['', 'START_DATE_ASC'],
    ['?sortBy=TITLE_Z_A', 'TITLE_Z_A'],
    ['?sortBy=nonsense', 'START_DATE_ASC'],
  ])('at "%s" is sorted by %s', async (query, sorting) => {
    // The answer is tied to the expected sorting, so the title turns up only if the page asked for
    // that order.
    const server = new FakeServer().on(`/modules?sorting=${sorting}&`, () => [{ id: 5, title: 'Espresso' }]);
    const page = await open(`/learn/modules${query}`, server);
    expect(page.texts('h3')).toEqual(['Espresso']);
  });

  // Three events are cut to two, none gives a text, and undefined means no answer is set up, where
  // the section stays empty.
  it.each([
    [3, ['Event 0', 'Event 1']],
    [0, ['empty_upcoming_events']],
    [undefined, []],
  ])('of %s events shows %j', async (length, shown) => {
    const server = new FakeServer().on('/modules?', () => []);
    if (length !== undefined) {
      server.on('UPCOMING_EVENT', () =>
        Array.from({ length }, (_, id) => ({ id, title: `Event ${id}`, module: { id: 5 } })),
      );
    }
    const page = await open('/learn', server);
    expect(page.texts('.events :is(h3, .none)')).toEqual(shown);
    expect(page.text('trelva-empty-view')).toBe('empty_learn_modules');
  });

  it('shows a course without its modules until they can be loaded', async () => {
    const server = new FakeServer()
      .on('/course/2', () => ({ id: 2, title: 'Barista' }))
      .fail('/course/2/modules');
    const page = await open('/learn/courses/2', server);
    expect(page.texts('h2')).toEqual(['Barista']);
    // Replaces the failure before the retry. Progress 0.99 must not count as completed, so only
    // the first title has the tag's text attached.
    server.on('/course/2/modules', () => [1, 0.99].map((progress, id) => ({ id, title: 'Milk', progress })));
    await page.press('try_again');
    expect(page.texts('li .name')).toEqual(['Milkcompleted', 'Milk']);
  });
});
