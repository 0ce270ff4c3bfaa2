/*
 * Opens the pages for finding streams through their real routes, against a fake server that holds
 * a small tree of categories. The tests press what a user would press, then compare what is shown,
 * the address and the requests that were sent. Every test starts from the same answers and
 * replaces those it needs to differ.
 */
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { stream } from '@testing/streams';
import { streamsRoutes } from '../streams.routes';

/**
 * The entry for all streams has the id -1. Its card shows the text discover_all_streams, not the
 * title that the server sends.
 */
const ALL = { categoryId: -1, title: 'All' };
/**
 * Has children, so pressing it opens a further level, whereas Filter below it leads to streams.
 */
const coffee = { categoryId: 3, title: 'Coffee', hasChildCategories: true };
const filter = { categoryId: 4, title: 'Filter', parents: [{ id: 3, title: 'Coffee' }] };

describe('finding streams', () => {
  let server: FakeServer;
  // Reads the server when it is called, so it gets the one that was made for the running test.
  const open = (address: string) =>
    openPage(address, { server, routes: [{ path: 'streams', children: streamsRoutes }] });

  beforeEach(() => {
    server = new FakeServer()
      .on('/categories/children', () => [ALL, coffee])
      .on('/categories/3/children', () => [filter])
      .on('/streams?sortOrder', () => [stream(7, { categories: [filter] })]);
  });

  // Goes from the top level over Coffee to Filter. The breadcrumbs name the level that is open,
  // and the link to stream 7 holds category 3, the parent, not category 4, whose streams are
  // listed.
  it('walks down the tree to the streams of a category, and sorts them', async () => {
    const page = await open('/streams/discover/category');
    expect(page.texts('trelva-category-card .title')).toEqual(['discover_all_streams', 'Coffee']);
    await page.press(/Coffee/);
    expect(page.texts('trelva-breadcrumbs a')).toEqual(['discover_streams', 'Coffee']);
    await page.press(/Filter/);
    await vi.waitFor(() => expect(page.text('h2')).toBe('Filter'));
    expect(page.button('view_stream')?.getAttribute('href')).toBe('/streams/discover/category/3/details/7');

    await page.press(/newest_first/);
    await page.press('A_Z');
    // The new order starts again at page 0, so the list doesn't mix pages of two orders.
    expect(server.asked('/categories/4/streams').map(address => address.split('?')[1])).toEqual([
      'sortOrder=NEWEST_FIRST&filterStreams=NONE&page=0&pageSize=20',
      'sortOrder=A_TO_Z&filterStreams=NONE&page=0&pageSize=20',
    ]);
  });

  // The first press leaves category 3 for the top level. The second finds the tab already open,
  // and has to load its level again without a change of address.
  it('shows what is new when the open tab is pressed again, with one request', async () => {
    const page = await open('/streams/discover/category/3');
    await page.press('discover');
    expect(server.asked('/categories/children')).toHaveLength(1);
    server.on('/categories/children', () => [ALL, coffee, { categoryId: 5, title: 'Tea' }]);
    await page.press('discover');
    expect(page.texts('trelva-category-card .title')).toEqual(['discover_all_streams', 'Coffee', 'Tea']);
    // One request for each press: two for the top level, and still one for category 3, which was
    // left.
    expect(server.asked('/categories/children')).toHaveLength(2);
    expect(server.asked('/categories/3/children')).toHaveLength(1);
  });

  // A level with nothing but the entry for all streams leads straight to these, and an empty level
  // leads to the followed streams.
  it.each([
    { level: [ALL], address: '/streams/discover/category/parent/all', shows: 'Stream 7' },
    { level: [], address: '/streams/subscribed/category/parent', shows: 'empty_stream_subscribed' },
  ])('passes over a level without a choice, to $address', async ({ level, address, shows }) => {
    server.on('/categories/children', () => level);
    const page = await open('/streams/discover/category');
    await vi.waitFor(() => expect(page.text()).toContain(shows));
    // A page that was passed over must not be offered as the way back, so there is no button for
    // it.
    expect([page.address(), page.button('back')]).toEqual([address, undefined]);
  });

  // An empty level is passed over, so a failure that counted as empty would lead the user away. It
  // has to stay on the page and offer another try.
  it('doesn’t take a level that failed for an empty one', async () => {
    server.fail('/categories/3/children');
    const page = await open('/streams/discover/category/3');
    server.heal('/categories/3/children');
    await page.press('try_again');
    expect(page.texts('trelva-category-card .title')).toEqual(['Filter']);
  });

  // Leaving succeeds and following again fails. The second press proves that the card is still
  // there after the first, and the address that the failure didn't lead away.
  it('keeps a stream that was left among the followed ones, to be followed again', async () => {
    server.on('POST /7/unsubscribe', () => stream(7, { subscribed: false })).fail('POST /7/subscribe');
    const page = await open('/streams/subscribed/category/parent/-1');
    expect(server.asked('/categories/-1/streams')[0]).toContain('filterStreams=SUBSCRIBED_STREAMS');
    expect(page.text('h2')).toBe('all_subscribed_streams');
    await page.press('unsubscribe');
    await (await page.dialog()).press('unsubscribe');
    await page.press('subscribe');
    await page.expectNotice('server_error');
    expect(page.address()).toBe('/streams/subscribed/category/parent/-1');
  });
});
