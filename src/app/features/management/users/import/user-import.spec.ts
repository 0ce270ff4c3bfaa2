/*
 * Checks the import of users on two levels: the mapping of a preview to rows as plain functions,
 * and the chain of dialogs as it runs from the list of users. For the second, `choose` opens the
 * list against a fake server, puts a file into the upload dialog and returns helpers that wait for
 * the next dialog and read the queries sent.
 */
import { UserImportPreviewDTO } from '@app/api/model/user-import-preview-dto';
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { UsersListComponent } from '../pages/users-list.component';
import { mapInsertRows, mapUpdateRows } from './preview-rows';

const inserts = [{ rowNumber: 2, values: [{ columnName: 'username', value: 'mia' }] }];
const IMPORT = '/rest/users/import?';

describe('the rows of a preview', () => {
  // Filling an empty field is not marked as an update, and emptying one counts as a removal.
  it.each([
    ['title', 'Baker', 'Cook', { value: 'Cook', isUpdated: true, isRemoved: false }],
    ['country', '', 'CH', { value: 'CH', isUpdated: false, isRemoved: false }],
    ['phoneNumber', '+41', '', { value: '', isUpdated: false, isRemoved: true }],
    ['password', '', 'secret', { value: '••••••••', isUpdated: false, isRemoved: false }],
  ])('show %s going from "%s" to "%s"', (columnName, oldValue, newValue, cell) => {
    const [row] = mapUpdateRows([
      { rowNumber: 2, title: 'Baker', emailAddress: 'a@b', updates: [{ columnName, oldValue, newValue }] },
    ]);
    // The address has no update, so its cell carries the value without flags. None of the columns
    // tried is a permission.
    expect([row?.values[columnName], row?.values['email'], row?.isPermissionUpdated]).toEqual([
      cell,
      { value: 'a@b' },
      false,
    ]);
  });

  it('hide the password of a new user and tell of their permissions', () => {
    const values = [
      { columnName: 'password', value: 'x' },
      { columnName: 'post:news', value: 'yes' },
    ];
    // One character goes in and eight dots come out, so the length is hidden too.
    expect(mapInsertRows([{ rowNumber: 2, values }])).toMatchObject([
      { values: { password: { value: '••••••••' } }, isPermissionUpdated: true },
    ]);
  });
});

describe('importing users', () => {
  async function choose(preview: Partial<UserImportPreviewDTO>, fileName = 'staff.xlsx') {
    const page = await openPage(UsersListComponent, {
      server: new FakeServer()
        .on('/users/search', () => [])
        .on('/enterprises/', () => ({ welcomeMailSchedule: '2031-05-04T12:00:00' }))
        .on('/preview_import', () => ({ importId: 7, ...preview })),
      enterprise: { enterpriseId: 5 },
    });
    await page.press('import');
    const upload = await page.dialog();
    const input = upload.host.querySelector('[type=file]')!;
    // A file input takes no plain array for its `files`, so the property is defined anew on the
    // element, and `change` has to be dispatched by hand.
    Object.defineProperty(input, 'files', { value: [new File(['username'], fileName)] });
    input.dispatchEvent(new Event('change'));

    /** Waits for the dialog that says this. */
    const next = (text: string) =>
      vi.waitFor(async () => {
        // Until the next dialog is there, this may find none or the one before. The failed
        // expectation makes `waitFor` try again, for up to three seconds.
        const dialog = await page.dialog();
        expect(dialog.text()).toContain(text);
        return dialog;
      }, 3000);
    const queries = (address: string) => page.server.asked(address).map(one => one.split('?')[1]);
    return { ...page, upload, next, queries };
  }

  it('asks for the preview as chosen, again after a failure, and stops at errors', async () => {
    // The same rows serve as errors and as warnings, beside a user to insert, so the test also
    // shows that errors go first.
    const errors = [{ status: 'MISSING_VALUE' as const }];
    const { upload, next, queries, server, expectNotice } = await choose(
      { inserts, errors, warnings: errors },
      'STAFF.CSV',
    );
    expect(upload.text()).toContain('welcome_email_hint_schedule_with_time');
    // The box is ticked at the start, so this press turns the message off.
    await upload.press('send_message_with_login_details_by:');
    await upload.press('user_import_sync_mode_add');
    server.fail('/preview_import');
    await upload.press('proceed');
    await expectNotice('server_error');
    server.heal('/preview_import');
    await upload.press('proceed');

    // With cancel as the only button, errors can't be passed over.
    expect((await next('user_import_preview_summary_errors')).texts('mat-dialog-actions button')).toEqual([
      'cancel',
    ]);
    // The second request, after the one that failed. It has no `welcomeNotificationMethod`, as the
    // method is undefined, and the format is found although the file's name is in capitals.
    expect(queries('/preview_import')[1]).toBe(
      'format=csv&sendMail=false&ignoreMailSchedule=false&synchronizationMode=ADD_ONLY',
    );
  });

  it('goes on past warnings, and offers no import that would change nothing', async () => {
    // Neither inserts nor updates are given, so the preview behind the warnings is empty.
    const { upload, next } = await choose({ warnings: [{ status: 'UNKNOWN_HEADER' }] });
    await upload.press('proceed');
    await (await next('user_import_preview_summary_warnings')).press('continue');
    expect((await next('no_changes_found')).button('import')).toBeUndefined();
  });

  it('forces an import only after saying that another came between, and tells what was left out', async () => {
    const { upload, next, queries, server, expectNotice } = await choose({ inserts });
    await upload.press('proceed');
    const preview = await next('user_import_result_summary');
    // Nothing is imported by this answer, so the same dialog stays and can be pressed again.
    server.on(IMPORT, () => [{ status: 'OPTIMISTIC_LOCKING' }]);
    await preview.press('import');
    expect(preview.text('[role=alert]')).toContain('user_import_optimistic_lock_message');

    // One row succeeds and one fails, so the notice and the dialog about problems both follow.
    server.on(IMPORT, () => [{ status: 'SUCCESS' }, { status: 'EXISTING_EMAIL' }]);
    await preview.press('import');
    await expectNotice('users_successfully_imported');
    expect((await next('user_import_summary_partly_imported')).text()).not.toContain(
      'user_import_preview_summary_errors',
    );
    // The two requests differ in `forceImport` alone. The id 7 is that of the faked preview.
    expect(queries(IMPORT)).toEqual(
      [false, true].map(
        force =>
          `format=excel&sendMail=true&welcomeNotificationMethod=EMAIL&ignoreMailSchedule=false&promptPasswordChange=true&forceImport=${force}&importId=7&synchronizationMode=FULL`,
      ),
    );
    // Once for opening the page and once more after the import.
    expect(server.asked('/users/search')).toHaveLength(2);
  });
});
