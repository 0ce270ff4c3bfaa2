/*
 * Drives the course list and the course form through their routes against a fake server, and
 * checks the requests sent and the texts shown. A test opens a page, acts on it through the
 * helpers it gets back, and then reads the server's record. Several tests change the server's
 * answers while the page stands open, so the place of such a call among the steps is part of what
 * is tested.
 */
import { FakeServer } from '@testing/fake-server';
import { PageSetUp, openPage } from '@testing/page';
import { coursesRoutes } from './courses.routes';

const LIST = 'GET /management/course?';
const COURSES = [
  { id: 1, title: 'Barista', modulesCount: 3, targets: { sharedWithEnterprise: true } },
  { id: 2, title: 'Safety', modulesCount: 1 },
  { id: 3, title: 'Empty', modulesCount: 0 },
];

/**
 * The set-up is spread last, so a test that brings its own server replaces the default one with
 * all its answers, the list included.
 */
function open(address = '', setUp: PageSetUp = {}) {
  const server = new FakeServer()
    .on('POST /course', () => ({}))
    .on('DELETE /course', () => ({}))
    .on(LIST, () => COURSES);
  const routes = [{ path: 'management/learners/courses', children: coursesRoutes }];
  return openPage(`/management/learners/courses${address}`, { routes, server, ...setUp });
}

describe('the courses page', () => {
  it('begins with the newest, and filters by the day of the user’s calendar', async () => {
    const { server, table, type } = await open();
    expect((await table()).column('modules_count')).toEqual([
      'multiple_modules_count_label',
      'single_module_count_label',
      '-',
    ]);
    await type('filter_date', '2024-03-07');
    await type('id', 'B-1');

    // The part of the query that typing in the filters leaves unchanged: newest first, first page,
    // twenty rows.
    const rest = 'sortField=CREATION_DATE&order=DESC&page=0&pageSize=20';
    const queries = () => server.asked(LIST).map(address => address.split('?')[1]);
    // Looks at the last query, because how many requests the two typed filters cause isn't laid
    // down. The limit of 3000 ms leaves room beyond the usual wait for the request to go out.
    await vi.waitFor(
      () => expect(queries().at(-1)).toBe(`courseId=B-1&title=&creator=&creationDate=2024-03-07&${rest}`),
      3000,
    );
    expect(queries()[0]).toBe(`courseId=&title=&creator=&creationDate=&${rest}`);
  });

  // Each row holds the menu entry, the button that confirms, the expected request and how often
  // the list has been loaded by the end. Publishing leaves it at the first load; deleting loads it
  // again, which makes 2.
  it.each([
    ['publish_all_modules', 'publish', 'POST /course/2/moduleStatus/ACTIVE', 1],
    ['delete', 'delete', 'DELETE /course/2', 2],
  ])('asks before %s', async (entry, answer, request, loads) => {
    const { server, table, press, dialog, settle } = await open();
    await (await table()).row('Safety').press('actions_for');
    await press(entry);
    const question = await dialog();
    // The question is open but unanswered here, so a request sent too early would be caught.
    expect(server.asked(request)).toEqual([]);
    await question.press(answer);
    await vi.waitFor(() => expect(server.asked(request)).toHaveLength(1));
    // A missing second load can be told only once the page has come to rest; counting earlier
    // would pass for publishing even if a reload were still to come.
    await settle();
    expect(server.asked(LIST)).toHaveLength(loads);
  });

  it('doesn’t take a failed load of a course’s modules for none', async () => {
    const { server, table, dialog } = await open();
    // Has to come before the press, since opening the dialog is what asks for the modules.
    server.fail('/2/modules');
    await (await table()).row('Safety').press('single_module_count_label');
    const modules = await dialog();
    expect(modules.text()).not.toContain('no_modules_linked');

    server.on('/2/modules', () => [{ id: 7, code: 'HYG', title: 'Hygiene', status: 'INACTIVE' }]);
    await modules.press('try_again');
    expect(modules.texts('td')).toEqual(['HYG – Hygiene', 'unpublished']);
    expect(modules.button(/Hygiene/)?.getAttribute('href')).toBe('/management/learners/modules/editor/7');
  });
});

describe('the course form', () => {
  it('gives a new course the company’s logo and no audience, and needs a title that fits', async () => {
    const logo = { mediaUUID: 'logo-1', url: '/logo.png' };
    const { server, type, press, button, text, address } = await open('/create', { enterprise: { logo } });
    await type('enter_the_provider_name', 'Academy');
    // 91 characters are expected to be too many, and the button has to stay disabled although the
    // provider is filled in.
    await type('create_title_for_course', 'x'.repeat(91));
    expect(text('mat-error')).toContain('text_limit_error');
    expect(button('create')).toHaveProperty('disabled', true);

    await type('create_title_for_course', 'Tea');
    await press('create');
    // The logo goes out with its mediaUUID alone, without the url that the enterprise's logo
    // carries. Texts left untouched go out as empty strings, not as missing fields.
    expect(server.sent('POST /course')).toEqual([
      {
        logo: { mediaUUID: 'logo-1' },
        title: 'Tea',
        description: '',
        provider: 'Academy',
        code: '',
        targets: { sharedWithEnterprise: false, teams: [], users: [] },
      },
    ]);
    await vi.waitFor(() => expect(address()).toBe('/management/learners/courses'));
  });

  it('saves its changes on top of those of a colleague', async () => {
    const stored = {
      id: 7,
      title: 'Tea',
      provider: 'Academy',
      code: 'T',
      targets: { sharedWithEnterprise: true },
    };
    const server = new FakeServer().on('GET /course/7', () => stored).on('PUT /course/7', () => ({}));
    const { type, press } = await open('/edit/7', { server });
    const logo = { mediaUUID: 'new' };
    // Changed only after the form has opened with "Tea", "Academy" and "T", so this answer stands
    // for a colleague's save in between. The title is then typed here and wins over "Chai", while
    // the untouched provider and code must become "Inn" and "C". The audience, also untouched,
    // follows the colleague's empty targets.
    server.on('GET /course/7', () => ({
      ...stored,
      title: 'Chai',
      provider: 'Inn',
      code: 'C',
      logo,
      targets: {},
    }));
    await type('create_title_for_course', 'Green tea');
    await press('save');
    await vi.waitFor(() => expect(server.sent('PUT /course/7')).toHaveLength(1));
    expect(server.sent('PUT /course/7')).toEqual([
      {
        ...{ logo, title: 'Green tea', description: '', provider: 'Inn', code: 'C' },
        targets: { sharedWithEnterprise: false, teams: [], users: [] },
      },
    ]);
  });

  it('tells that the course was deleted while its form stood open, and keeps what was typed', async () => {
    const stored = { id: 7, title: 'Tea', provider: 'Academy', targets: {} };
    const server = new FakeServer().on('GET /course/7', () => stored);
    const { type, press, expectNotice, field } = await open('/edit/7', { server });
    // The form has already loaded its course, so it is a later read, at saving, that meets the
    // 404.
    server.fail('GET /course/7', 404);
    await type('create_title_for_course', 'Green tea');
    await press('save');
    await expectNotice('record_or_link_gone');
    expect(field('create_title_for_course')?.value).toBe('Green tea');
  });

  // Each row changes one trait of the course that the server lists after the failed try. With no
  // difference it counts as the user's own and is updated; an old creation date, another creator
  // or another provider each lead to a new course instead.
  it.each([
    ['updates what an unanswered try has left', {}, 'PUT /course/7'],
    ['leaves alone an older course', { creationDate: '2024-03-07T10:00:00' }, 'POST /course'],
    ['leaves alone that of a colleague', { creator: { userId: 2 } }, 'POST /course'],
    ['leaves alone another of one’s own', { provider: 'Inn' }, 'POST /course'],
  ])('%s of the same title', async (_, differences, request) => {
    const { server, type, press, notice } = await open('/create');
    // Status 0 is what Angular reports when no response arrives, so the page can't know whether
    // the course was created.
    server.fail('POST /course', 0).on('PUT /course', () => ({}));
    // A function, so that the creation date is that of the moment of asking. The differences come
    // last to override the matching values.
    const found = () => ({
      id: 7,
      title: 'Tea',
      provider: 'Academy',
      creator: { userId: 1 },
      creationDate: new Date().toISOString(),
      ...differences,
    });
    server.on(LIST, () => [found()]).on('GET /course/7', found);
    await type('enter_the_provider_name', 'Academy');
    await type('create_title_for_course', 'Tea');
    await press('create');
    await vi.waitFor(() => expect(notice()).toBe('server_error'));
    server.heal('POST /course');
    // The title changes between the tries while the listed course still bears "Tea". It can
    // therefore be recognised only by what the first try sent, not by what the form holds now.
    await type('create_title_for_course', 'Green tea');
    await press('create');
    // The first, failed try may be on record under the same address, so the last body sent is
    // compared, by its new title.
    await vi.waitFor(() => expect(server.sent(request).at(-1)).toMatchObject({ title: 'Green tea' }));
  });
});
