/*
 * Runs the page for conference seats against a fake server and checks what users read and which
 * requests go out. Each test opens a page of its own with fixed totals and twenty hosts, then
 * imports a file or removes a host. Imports have no answer unless a test registers or holds one,
 * which the failing cases rely on.
 */
import { FakeServer } from '@testing/fake-server';
import { Page, openPage } from '@testing/page';
import { VideoConferencePageComponent } from './video-conference-page.component';

const HOSTS = Array.from({ length: 20 }, (_, id) => ({ id, screenName: `Host ${id}` }));

function open() {
  return openPage(VideoConferencePageComponent, {
    server: new FakeServer()
      .on('/details', () => ({ totalHostLicense: 30, totalAssignedLicense: 24, totalUnassignedLicense: 6 }))
      .on('/get-users-with-license', () => HOSTS)
      .on('/remove-user', () => ({})),
  });
}

/**
 * A script can't put a plain array into a file input, so an own property hides the built-in one.
 * It can't be defined again with another value, so this works once for an input.
 */
function importFile({ host, dialog }: Page, name: string) {
  const input = host.querySelector('[type=file]')!;
  Object.defineProperty(input, 'files', { value: [new File(['username'], name)] });
  input.dispatchEvent(new Event('change'));
  return dialog();
}

const lastQuery = ({ server }: Page) => server.asked('/get-users-with-license').at(-1)?.split('?')[1];

describe('the seats for video conferences', () => {
  // One row that isn't 'SUCCESS' turns the whole import into an error. An empty answer and a
  // request without a handler (undefined) end in the same message.
  it.each([
    [['SUCCESS', 'SUCCESS'], 'data_submitted_successfully', 'done'],
    [['SUCCESS', 'INSUFFICIENT_LICENSES'], 'data_submitted_error', 'close'],
    [[], 'import_user_server_error', 'close'],
    [undefined, 'import_user_server_error', 'close'],
  ])('tell of an import that answers %j', async (statuses, message, button) => {
    const page = await open();
    if (statuses) {
      page.server.on('/import-users', () => statuses.map(status => ({ status })));
    }
    const dialog = await importFile(page, 'hosts.xlsx');
    expect([dialog.text('p'), dialog.text('mat-dialog-actions')]).toEqual([message, button]);
  });

  it('tell of an import that a click beside it or "back" would have hidden', async () => {
    const page = await open();
    // Held back, so that the click and the "back" below happen while the import is still running.
    const imports = page.server.hold('/import-users');
    const dialog = await importFile(page, 'hosts.xlsx');
    const clickBeside = () => document.querySelector<HTMLElement>('.cdk-overlay-backdrop')!.click();
    clickBeside();
    window.dispatchEvent(new PopStateEvent('popstate'));
    imports[0]!.answer([{ status: 'INSUFFICIENT_LICENSES' }]);
    await page.settle();
    expect(dialog.text('p')).toBe('data_submitted_error');
    clickBeside();
    await vi.waitFor(() => expect(page.hasDialog()).toBe(false));
  });

  it('load the totals and the first page of the same search after an import', async () => {
    const page = await open();
    expect(page.texts('dd')).toEqual(['30', '24', '6']);
    await page.type('search', 'ho');
    await vi.waitFor(() => expect(lastQuery(page)).toContain('filter=ho'), 3000);
    await page.press('next_page');
    // The extension is in capitals, yet the request must say format=csv. The import has no answer
    // here, so its dialog offers 'close', and the page must load again even so.
    await (await importFile(page, 'HOSTS.CSV')).press('close');
    await vi.waitFor(() => expect(page.server.asked('/details')).toHaveLength(2));
    expect(page.server.asked('/import-users?format=csv')).toHaveLength(1);
    // The search text stays while the page goes back from 1 to 0.
    expect(lastQuery(page)).toBe('filter=ho&sortField=LAST_NAME&order=ASC&page=0&pageSize=20');
  });

  it('are taken from their holder, also at the second attempt', async () => {
    const page = await open();
    const removals = page.server.hold('/remove-user');
    await page.press('Remove: Host 3');
    const dialog = await page.dialog();
    await dialog.press('Remove');
    expect(dialog.button('not_now')).toHaveProperty('disabled', true);
    removals[0]!.fail();
    await page.expectNotice('server_error');
    await dialog.press('Remove');
    removals[1]!.answer({});
    // One request came from opening the page and one from the successful removal; the failed
    // attempt must not add a third.
    await vi.waitFor(() => expect(page.server.asked('/details')).toHaveLength(2));
    expect(page.server.sent('/remove-user').at(-1)).toEqual({ userIds: [3] });
    expect(page.server.asked('/get-users-with-license')).toHaveLength(2);
  });
});
