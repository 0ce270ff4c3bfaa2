/*
 * Drives the alerts pages through their real routes, with a fake server answering in place of the
 * backend. The tests press, type and read as a user would, then compare what the server was asked
 * or sent. The first group covers the list with its sorting, menus and dialogs; the second covers
 * the form, its copies and the question about unsaved changes.
 */
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { alertsRoutes } from './alerts.routes';

/**
 * The ids are the positions, so Bakery has 0 and Shop has 3. Four teams are one more than the list
 * shows by name.
 */
const TEAMS = ['Bakery', 'Bar', 'Office', 'Shop'].map((name, id) => ({ id, name }));
/**
 * One alert for each status that the menu treats differently. Those without teams went to the
 * whole enterprise and show its name instead.
 */
const ALERTS = [
  { id: 1, message: 'Storm', status: 'SENDING', teams: [] },
  { id: 2, message: 'Fire', status: 'SENT', teams: TEAMS },
  { id: 3, message: 'Flood', status: 'RESOLVED', teams: [] },
].map(alert => ({
  ...alert,
  sentTime: '2024-03-01T10:00:00',
  readCount: 0,
  recipientCount: 25,
  enterprise: { name: 'Acme' },
}));

/**
 * The two single alerts are there for the duplicate route, whose resolver loads the original by
 * its id.
 */
function open(address = '') {
  const server = new FakeServer()
    .on('/alerts?', () => ALERTS)
    .on('GET /alerts/2', () => ALERTS[1])
    .on('GET /alerts/3', () => ALERTS[2])
    .on('/reads', () => ({ users: [] }))
    .on('POST /alerts/', () => ({}));
  return openPage(`/management/alerts${address}`, {
    routes: [{ path: 'management/alerts', children: alertsRoutes }],
    server,
  });
}

describe('the list of alerts', () => {
  it('begins with the newest, and asks for each order and filter', async () => {
    const page = await open();
    // The slice leaves out the date in front and the actions at the end. An alert still being sent
    // reads "SENT" as well, and the fourth team is folded into "+1".
    expect((await page.table()).rows().map(cells => cells.slice(1, 5))).toEqual([
      ['Storm', '0 / 25', 'Acme', 'SENT'],
      ['Fire', '0 / 25', 'Bakery, Bar, Office, +1', 'SENT'],
      ['Flood', '0 / 25', 'Acme', 'resolved'],
    ]);
    // What phones have in place of the headers.
    expect(page.button('alerts_date_sent, sorted_newest_first')).toBeDefined();
    // The list starts with the date ascending, so one press turns it to the oldest first. The
    // message is a new column: its first press sorts from A to Z, the second from Z to A.
    for (const header of ['alerts_date_sent', 'alert_message', 'alert_message']) {
      await page.press(header);
    }
    await page.type('search', 'fi');
    // One request for opening, three for the headers and one for the search make five.
    await vi.waitFor(() => expect(page.server.asked('/alerts?')).toHaveLength(5), 3000);
    expect(page.server.asked('/alerts?').map(address => address.split('pageSize=20&')[1])).toEqual([
      'filterString=&status=&sortColumn=SENT_TIME_NEWEST_FIRST',
      'filterString=&status=&sortColumn=SENT_TIME_OLDEST_FIRST',
      'filterString=&status=&sortColumn=MESSAGE_A_TO_Z',
      'filterString=&status=&sortColumn=MESSAGE_Z_TO_A',
      'filterString=fi&status=&sortColumn=MESSAGE_Z_TO_A',
    ]);
  });

  it.each([
    ['Storm', ['duplicate']],
    ['Fire', ['duplicate', 'alerts_mark_as_resolved', 'delete']],
    ['Flood', ['duplicate', 'delete']],
  ])('offers for "%s" what its status allows', async (message, entries) => {
    const page = await open();
    await (await page.table()).row(message).press('actions_for');
    // Keeps the names for which the page has a button, in the order of this fixed list and not of
    // the menu.
    expect(['duplicate', 'alerts_mark_as_resolved', 'delete'].filter(page.button)).toEqual(entries);
  });

  it.each([
    ['Fire', 'delete_sent_alert_confirmation', '/2/delete'],
    ['Flood', 'delete_alert_confirmation', '/3/delete'],
  ])('deletes "%s" after asking, and loads again', async (message, question, address) => {
    const page = await open();
    await (await page.table()).row(message).press('actions_for');
    await page.press('delete');
    const dialog = await page.dialog();
    // Nothing may have been posted while the question is still open.
    expect([dialog.text('p'), page.server.asked('POST /')]).toEqual([question, []]);
    await dialog.press('delete');
    // The first listing came with the page, the second follows the deletion.
    await vi.waitFor(() => expect(page.server.asked('/alerts?')).toHaveLength(2));
    expect(page.server.asked(address)).toHaveLength(1);
  });

  it('shows who has read an alert, and all of its teams', async () => {
    const page = await open();
    const row = (await page.table()).row('Fire');
    await row.press('0 / 25');
    const readers = await page.dialog();
    expect(readers.text()).toContain('emergency_alert_read_confirmed_no_data');
    expect(page.server.asked('/alerts/2/reads?filter=READ')).toHaveLength(1);
    await readers.press('close');
    await row.press(/Bakery/);
    // Shop is the team hidden behind "+1" in the list, so finding it proves that the dialog shows
    // the full set.
    expect((await page.dialog()).button('Shop')?.getAttribute('href')).toBe('/teamProfile/3');
  });
});

describe('the form of an alert', () => {
  // A copy carries the message and the teams but no id of the original. An empty list of teams
  // stands for the whole enterprise.
  it.each([
    [2, { message: 'Fire', teams: TEAMS }],
    [3, { message: 'Flood', teams: [] }],
  ])('sends the copy of alert %i to the same people', async (id, sent) => {
    const page = await open(`/duplicate/${id}`);
    expect(page.text('h1')).toBe('alerts_create (duplicate)');
    await page.press('alerts_post');
    expect([page.server.sent('/create'), page.address()]).toEqual([[sent], '/management/alerts']);
  });

  it('needs somebody to send it to', async () => {
    const page = await open('/create');
    await page.type(/alert_message/, 'Fire');
    // The message is filled in, so the missing audience is what keeps the button disabled.
    expect(page.button('alerts_post')).toHaveProperty('disabled', true);
  });

  it('does not take a look into the audience for a change', async () => {
    const page = await open('/duplicate/3');
    // Opens the choice of audience and leaves it by a click on the backdrop, without choosing
    // anything. Leaving the form afterwards must then bring up no question about unsaved changes.
    page.field(/news_share/)?.click();
    await page.settle();
    document.querySelector<HTMLElement>('.cdk-overlay-backdrop')!.click();
    await page.press('discard');
    expect([page.hasDialog(), page.address()]).toEqual([false, '/management/alerts']);
  });
});
