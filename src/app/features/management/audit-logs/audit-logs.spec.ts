/*
 * Runs the audit log's real routes against a fake server and checks the rows shown, the entry
 * opened and, above all, the queries sent. `open` starts the page and adds `queries`, with which
 * the tests compare what the list has asked for.
 */
import { MatSelectHarness } from '@angular/material/select/testing';
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { auditLogsRoutes } from './audit-logs.routes';

/**
 * The index becomes the id, 0 to 4. Only the first actor holds a user id; the others are JSON
 * without an id, plain text, JSON null and no actor at all.
 */
const ENTRIES = ['{"id":7}', '{"type":"SYSTEM"}', 'a job', 'null', undefined].map((actor, id) => ({
  ...{ id, actor, actorShort: 'Bob', timestamp: '2024-03-01T10:00:00', objectShort: 'staff.csv' },
  ...{ action: 'MANUAL_IMPORT', objectType: 'USER', object: '{"imported":3}' },
}));

async function open(entries: object[] = ENTRIES) {
  const page = await openPage('/audit-logs', {
    routes: [{ path: 'audit-logs', children: auditLogsRoutes }],
    server: new FakeServer().on('/audit-trail?', () => entries).on('/audit-trail/0', () => ENTRIES[0]),
    texts: { manual_import: 'Manual import' },
  });
  // One object per list request, so comparing the array also checks how many requests were made.
  const queries = () =>
    page.server
      .asked('/audit-trail?')
      .map(address => Object.fromEntries(new URLSearchParams(address.split('?')[1])));
  return { ...page, queries };
}

describe('the audit log', () => {
  // The query of untouched filters: dates, action and type are left out, and numbers are texts
  // because they come from the address.
  const FIRST = {
    id: '',
    actor: '',
    object: '',
    sortField: 'DATE',
    order: 'DESC',
    page: '0',
    pageSize: '20',
  };

  afterEach(() => vi.useRealTimers());

  it('lists the others beside an entry that names no action or type', async () => {
    const page = await open([{ id: 9 }, ENTRIES[0]!]);
    expect((await page.table()).column('action')).toEqual(['', 'Manual Import']);
  });

  it('lists the latest entries, links the actors who are users, and opens an entry', async () => {
    const page = await open();
    expect(page.queries()).toEqual([FIRST]);
    expect((await page.table()).column('action')[0]).toBe('Manual Import');
    expect(
      [...page.host.querySelectorAll('trelva-audit-actor a')].map(link => link.getAttribute('href')),
    ).toEqual(['/profile/7']);

    // The first entry has the id 0, and the server answers its details under `/audit-trail/0`.
    await page.press('0');
    expect(['object:', 'actor:', 'context_optional'].map(label => page.field(label)?.value)).toEqual([
      '{"imported":3}',
      '{"id":7}',
      '',
    ]);
  });

  it('filters by whole local days and by what is chosen', async () => {
    const page = await open();
    await (await page.loader.getHarness(MatSelectHarness)).clickOptions({ text: 'Manual Import' });
    await page.type('start_date', '3/1/2024');
    await page.type('end_date', '3/2/2024');
    // Earlier choices may have sent requests of their own, so only the latest one counts. Both
    // limits are built from local dates, which keeps the test independent of the time zone.
    await vi.waitFor(
      () =>
        expect(page.queries().at(-1)).toEqual({
          ...FIRST,
          action: 'MANUAL_IMPORT',
          startDate: new Date(2024, 2, 1).toISOString(),
          endDate: new Date(2024, 2, 2, 23, 59, 59, 999).toISOString(),
        }),
      3000,
    );
  });

  // A period without an end is merely incomplete and shows no error; the other rows are reversed,
  // in the future and unreadable.
  it.each([
    ['3/1/2024', '', ''],
    ['3/2/2024', '3/1/2024', 'end_date_cannot_be_before_start_date'],
    ['3/1/2024', '3/1/2999', 'date_cannot_be_in_the_future'],
    ['soon', '3/1/2024', 'invalid_date'],
  ])('asks nothing for the period from "%s" to "%s"', async (start, end, error) => {
    const page = await open();
    // Faked only once the page is open, and without `setTimeout`, which goes on running in real
    // time.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
    await page.type('start_date', start);
    await page.type('end_date', end);
    // Gives a delayed request the time to go out; otherwise the test could pass just by looking
    // too early.
    vi.advanceTimersByTime(1000);
    await page.settle();
    expect([page.text('.errors'), page.queries()]).toEqual([error, [FIRST]]);
  });
});
