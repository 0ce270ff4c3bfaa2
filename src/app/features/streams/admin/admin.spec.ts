/*
 * Opens the administration pages through their own routes against a fake server, then checks what
 * is shown and which requests were sent. The server is rebuilt before each test with a stream, a
 * category list and a category tree, so changes made by one test do not reach the next. A test
 * that needs other answers changes the server before it opens the page.
 */
import { FakeServer } from '@testing/fake-server';
import { PageSetUp, openPage } from '@testing/page';
import { stream } from '@testing/streams';
import { categoryEditRoutes, categoryRoutes, streamRoutes } from './admin.routes';

const node = (
  categoryId: number,
  title: string,
  childCategories: object[] = [],
  containsStreams = false,
) => ({ categoryId, title, childCategories, containsStreams });
/**
 * The one category here that contains streams, which rules it out as a parent in the test of the
 * parent dialog.
 */
const filter = node(4, 'Filter', [], true);
const shops = node(5, 'Shops');
/**
 * Coffee holds Bar and Filter, and Bar holds Espresso. The ends of the tree are therefore
 * Espresso, Filter and Shops.
 */
const TREE = [node(1, 'Coffee', [node(2, 'Bar', [node(3, 'Espresso')]), filter]), shops];
/**
 * Bar as the list and the single read return it: without children, but with the id of its parent
 * and a list in which to find that parent's title.
 */
const bar = { categoryId: 2, title: 'Bar', parentId: 1, parents: [{ id: 1, title: 'Coffee' }] };
const routes = [
  { path: 'management/streams', children: streamRoutes },
  { path: 'management/streams-categories', children: categoryRoutes },
  { path: 'management/stream-categories', children: categoryEditRoutes },
];

let server: FakeServer;
/**
 * The set-up is spread last, so a test can replace the server or the routes as well as add a user.
 */
const open = (path: string, setUp?: PageSetUp) =>
  openPage(`/management/${path}`, { server, routes, ...setUp });

beforeEach(() => {
  server = new FakeServer()
    .on('GET /rest/streams?', () => [
      stream(7, { categories: ['A', 'B', 'C', 'D'].map((title, categoryId) => ({ categoryId, title })) }),
    ])
    .on('/rest/streams/7', () =>
      stream(7, {
        logo: { mediaUUID: 'logo' },
        coverImage: { mediaUUID: 'cover', url: '/cover.jpg' },
        categories: [shops] as never,
      }),
    )
    .on('GET /categories?', () => [bar, { ...bar, categoryId: 9, title: 'Orphan', parentId: 8 }])
    .on('/categories/2', () => bar)
    .on('/categories/hierarchy', () => TREE);
});

describe('the administration of streams', () => {
  it.each([true, false])('offers to create one to who may: %s', async allowedToCreateStreams => {
    const page = await open('streams', {
      user: { permissions: { allowedToManageStreams: true, allowedToCreateStreams } },
    });
    expect(!!page.button('create_stream')).toBe(allowedToCreateStreams);
  });

  it('goes on filtering after a load that failed', async () => {
    server.fail('GET /rest/streams?');
    const page = await open('streams');
    // The first load has already failed by now. Healing the server before typing leaves the change
    // of filter to bring the rows, which fails if the error has ended the table's loading for
    // good.
    server.heal('GET /rest/streams?');
    await page.type('search_by_category', 'Cof');
    const table = await page.table();
    // Four categories are shown as three names and a count of the rest.
    await vi.waitFor(() => expect(table.texts('td.mat-column-CATEGORIES')).toEqual(['A, B, C, +1']));
    expect(server.asked('/rest/streams?').at(-1)).toContain(
      '?title=&creator=&category=Cof&order=ASC&sortField=TITLE&filterStreams=NONE&onlyOwnStream=false&page=0&pageSize=20',
    );
  });

  it.each([
    ['streams', 'Stream 7', '/rest/streams/7', '/rest/streams?'],
    ['streams-categories', 'Bar', '/categories/2', '/categories?'],
  ])('deletes from %s only once the box is ticked', async (path, row, deleted, list) => {
    const page = await open(path);
    await (await page.table()).row(row).press('delete');
    const question = await page.dialog();
    expect(question.button('delete')?.matches(':disabled')).toBe(true);
    await question.press('category_delete_confirm');
    await question.press('delete');
    // One DELETE and two list requests: the first load of the page and the reload after the
    // deletion.
    await vi.waitFor(() =>
      expect([server.asked(`DELETE ${deleted}`).length, server.asked(list).length]).toEqual([1, 2]),
    );
  });

  it('sends stored pictures as they are, and only categories at the ends of the tree', async () => {
    const page = await open('streams/edit/7');
    await page.press('game_select_categories');
    const dialog = await page.dialog();
    await dialog.press('Coffee');
    // Coffee is open but Bar is not, so Espresso is out of sight. Bar itself gets no checkbox
    // because it has a category below it.
    expect(dialog.texts('mat-checkbox')).toEqual(['Filter', 'Shops']);
    await dialog.press('Filter');
    // The stream came with Shops already selected, so this press clears it and leaves Filter
    // alone.
    await dialog.press('Shops');
    await dialog.press('select');
    await vi.waitFor(() => expect(page.texts('mat-chip')).toEqual(['Filter']));
    await page.press('update');
    // Stored pictures go back as their UUIDs; the cover's url was needed for display and is not
    // sent.
    expect(server.sent('POST /rest/streams/7')).toEqual([
      {
        title: 'Stream 7',
        description: '<p>About</p>',
        logo: { mediaUUID: 'logo' },
        coverImage: { mediaUUID: 'cover' },
        categories: [filter],
      },
    ]);
  });

  it('keeps its cover when another file is refused, and leaves out what was removed', async () => {
    const page = await open('streams/edit/7');
    const input = page.host.querySelector('trelva-upload-cover-component input')!;
    // The browser accepts nothing but a FileList for this property, so an own property holding a
    // plain array shadows it. The change event then has to be dispatched by hand.
    Object.defineProperty(input, 'files', { value: [new File(['x'], 'cover.gif')] });
    input.dispatchEvent(new Event('change'));
    await page.expectNotice('invalid_file_format');
    await page.press('remove');
    await page.press('remove: Shops');
    await page.press('update');
    expect(server.sent('POST /rest/streams/7')).toEqual([
      { title: 'Stream 7', description: '<p>About</p>', logo: { mediaUUID: 'logo' } },
    ]);
  });
});

describe('the administration of categories', () => {
  it('names the parents that it knows', async () => {
    const table = await (await open('streams-categories')).table();
    // The slice skips the avatar and takes title and parent. Orphan has parentId 8 while its
    // parents list names just id 1, so no parent is found and the cell stays blank.
    expect(table.rows().map(cells => cells.slice(1, 3))).toEqual([
      ['Bar', 'Coffee'],
      ['Orphan', ''],
    ]);
    expect(table.row('Bar').button('edit')?.getAttribute('href')).toBe(
      '/management/stream-categories/edit/2',
    );
  });

  it('offers as a parent neither the category, nor one below it, nor one with streams', async () => {
    const page = await open('stream-categories/edit/2');
    await page.press('reselect_category');
    const dialog = await page.dialog();
    // Bar lies inside Coffee, so Coffee is opened first and the page settles before the next
    // click.
    for (const branch of ['Coffee', 'Bar']) {
      [...dialog.host.querySelectorAll('button')]
        .find(button => button.textContent.includes(branch))!
        .click();
      await page.settle();
    }
    // Categories that cannot be chosen are still listed, merely without a radio button.
    expect(dialog.text()).toMatch(/Espresso.*Filter/);
    const radios = [...dialog.host.querySelectorAll<HTMLInputElement>('[type=radio]')];
    // Bar is the category being edited, Espresso lies below it and Filter contains streams. That
    // leaves Coffee, the present parent, and Shops.
    expect(radios.map(radio => [radio.getAttribute('aria-label'), radio.checked])).toEqual([
      ['Coffee', true],
      ['Shops', false],
    ]);

    await dialog.press('Shops');
    await dialog.press('select');
    await vi.waitFor(() => expect(page.texts('mat-chip')).toEqual(['Shops']));
    await page.press('update');
    expect(server.sent('POST /categories/2')).toEqual([{ title: 'Bar', parentId: 5, parentCategory: shops }]);
  });

  it('makes a category one of the top when its parent is removed', async () => {
    const page = await open('stream-categories/edit/2');
    await page.press('remove: Coffee');
    await page.press('update');
    // Both halves of the parent are sent as explicit nulls, not left out of the body.
    expect(server.sent('POST /categories/2')).toEqual([
      { title: 'Bar', parentId: null, parentCategory: null },
    ]);
  });

  it.each(['streams/create', 'streams-categories/create'])(
    'has no categories to choose at %s while there are none',
    async path => {
      // Has to come before open, because the hierarchy is resolved during navigation.
      server.on('/categories/hierarchy', () => []);
      const page = await open(path);
      // The title field proves that the form was rendered, so missing chips cannot be put down to
      // a page that failed to load.
      expect([!!page.field('write_your_title_here'), page.text('trelva-category-chips')]).toEqual([
        true,
        undefined,
      ]);
    },
  );
});
