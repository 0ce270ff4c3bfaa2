/*
 * These browser tests drive user management through its pages: creating, importing, exporting,
 * changing and deleting people, resetting passwords, giving rights, and the refusals a regular
 * user meets. Most tests get a signed-in page from `enter`, narrow the table to one person with
 * `find`, and open that person's menu with `choose`. What the server mailed is read from
 * `company.outbox()`. Steps inside a test build on one another: a person created or imported in
 * one step is searched for in a later one, so their order matters.
 */
import type { Page, Route } from '@playwright/test';
import { download } from './download';
import { csv, xlsx } from '../platform/files/spreadsheets';
import { PHONE, button, chooseFromMenu, expect, expectAccessible, notice, signIn, test } from './support';
import { chooseImportFile } from './users.support';

const USERS = '/management/users';

/**
 * Waits until a single row is left, so the caller gets a settled table. The text must match
 * exactly one person; none or several fails the count. The returned locator is evaluated anew at
 * each use and follows whatever rows the table shows later.
 */
async function find(page: Page, name: string) {
  await page.getByRole('searchbox', { name: 'Search' }).fill(name);
  await expect(page.locator('tbody tr')).toHaveCount(1);
  return page.locator('tbody tr');
}

/**
 * Playwright refuses to click a locator that matches several elements, so the row must hold just
 * one button. The entry is looked up on the whole page, not inside the row.
 */
async function choose(page: Page, name: string, entry: string) {
  await (await find(page, name)).getByRole('button').click();
  await page.getByRole('menuitem', { name: entry }).click();
}

test('pressing the open "Manage" again keeps what was searched for', async ({
  enter,
  company,
  allowError,
}) => {
  allowError(/503/);
  const page = await enter('elena.marti', USERS);
  const row = await find(page, 'elena.marti');
  // Set up after the first search, which would otherwise use up the one failure. The menu click
  // then meets the 503, and "Try again" gets a real answer.
  await company.fail({ path: '/rest/users/search', status: 503, times: 1 });
  await page.locator('trelva-main-menu').getByRole('link', { name: 'Manage' }).click();
  await button(page, 'Try again').click();
  // `row` was made before the failure but queries the page again here, so it checks the reloaded
  // table.
  await expect(row).toHaveCount(1);
  await expect(page.getByRole('searchbox', { name: 'Search' })).toHaveValue('elena.marti');
});

test('a new user signs in with the mailed password, and the audit log tells who created them', async ({
  page,
  company,
  enter,
  allowError,
}) => {
  allowError(/400.*users\/create/);
  const admin = await enter('elena.marti', USERS);
  // Twenty rows are only part of the list: the export test counts 318 users.
  await expect(admin.locator('tbody tr')).toHaveCount(20);
  await expectAccessible(admin);
  await admin.getByRole('link', { name: 'Create user' }).click();
  await admin.getByLabel('First name').fill('Mia');
  await admin.getByLabel('Last name').fill('Zumstein');
  await admin.getByRole('textbox', { name: 'Email' }).fill('mia@harbourandpine.example');
  // This username is already taken, so the first Create is refused with a 400. The other fields
  // keep their entries, and only the username is filled in again.
  await admin.getByLabel('Username').fill('jonas.keller');
  await expectAccessible(admin);
  await button(admin, 'Create').click();
  await expect(admin.getByText('The username is already in use')).toBeVisible();
  await expect(admin.getByLabel('Username')).toBeFocused();
  await admin.getByLabel('Username').fill('mia');
  await button(admin, 'Create').click();
  // Searching by last name also shows that two presses of Create made one person, since `find`
  // accepts one row only.
  await expect(await find(admin, 'Zumstein')).toContainText('mia@harbourandpine.example');

  const [mail] = await company.outbox();
  expect(mail?.to).toBe('mia@harbourandpine.example');
  // Mia signs in on `page`, because the administrator's page is still needed for the audit log
  // below.
  await page.goto('/login');
  await page.getByLabel('Company ID', { exact: true }).fill(company.id);
  await page.getByLabel('Username or e-mail').fill('mia');
  // Takes whatever follows the last space as the password: "Your password: k7" would give "k7".
  // The mail must therefore end with the password, with nothing after it.
  await page.getByLabel('Password', { exact: true }).fill(mail!.text.split(' ').at(-1)!);
  await button(page, 'Login').click();
  await expect(page).toHaveURL(/change-password/);

  await admin.getByRole('link', { name: 'Audit logs' }).click();
  await admin.getByRole('searchbox', { name: 'Object' }).fill('Zumstein');
  // An array of one pattern also demands that the table has exactly one row.
  await expect(admin.locator('tbody tr')).toHaveText([/Elena Marti.*Created.*User.*Mia Zumstein/]);
  await expectAccessible(admin);
  await admin.locator('tbody tr').getByRole('link').first().click();
  await expect(admin.getByLabel('Object:')).toHaveValue(/"username": "mia"/);
});

test('a right that is given and taken shows in the menu after the next sign-in', async ({ enter }) => {
  const admin = await enter('elena.marti', USERS);
  // The click flips the checkbox, whatever its state, so the first call gives the right and the
  // second takes it away. Waiting for the list's address makes sure the save is through before
  // Jonas signs in again on the page that is returned.
  const toggleAlerts = async () => {
    await choose(admin, 'jonas.keller', 'Edit permissions');
    await admin.getByRole('checkbox', { name: 'Alerts' }).click();
    await expectAccessible(admin);
    await button(admin, 'Save').click();
    await expect(admin).toHaveURL(USERS);
    return enter('jonas.keller');
  };

  const withRight = await toggleAlerts();
  await withRight.getByRole('link', { name: 'Manage' }).click();
  await expect(withRight.getByRole('navigation', { name: 'Manage' }).getByRole('link')).toHaveText([
    'Alerts',
  ]);
  await expect(withRight).toHaveURL('/management/alerts');

  const without = await toggleAlerts();
  // The News link is awaited first, because a count of zero for "Manage" would also pass on a page
  // that has not drawn its menu yet.
  await expect(without.getByRole('link', { name: 'News' })).toBeVisible();
  await expect(without.getByRole('link', { name: 'Manage' })).toHaveCount(0);
});

test('bad rows stop an import; the corrected template is previewed and then imported', async ({
  enter,
  company,
}) => {
  const page = await enter('elena.marti', USERS);
  const dialog = page.getByRole('dialog');
  // The header is row 1 and Mia row 2, so both problems belong to row 3: Leo has no last name, and
  // his address is already in use. The byte order mark and the semicolons have to be coped with as
  // well.
  const bad =
    '\uFEFFusername;firstName;lastName;email\nmia;Mia;Zumstein;mia@x.example\nleo;Leo;;jonas.keller@harbourandpine.example\n';
  // The capital extension and the general MIME type that `chooseImportFile` sends must not keep
  // the file from being read.
  await chooseImportFile(page, 'STAFF.CSV', Buffer.from(bad));
  await button(page, 'Proceed').click();
  await expect(dialog.getByRole('row')).toHaveText([
    /Problem/,
    /3.*lastName.*Value missing/,
    /3.*email.*Email already exists/,
  ]);
  await expectAccessible(page, '[role=dialog]');
  await button(page, 'Cancel').click();

  const template = await download(page, () => page.getByRole('link', { name: 'Download template' }).click());
  const header = [...template.rows[0]!, 'shoeSize'];
  // Values are looked up by header name, so the row follows the template's own column order.
  // `shoeSize` has no entry here and yields undefined.
  const mia: Record<string, string> = {
    username: 'mia',
    firstName: 'Mia',
    lastName: 'Zumstein',
    email: 'mia@x.example',
    password: 'top-secret-1',
    teamNames: 'Head office',
  };
  await chooseImportFile(page, 'staff.xlsx', await xlsx([header, header.map(name => mia[name])]));
  await button(page, 'Proceed').click();
  // An unknown column is reported but, unlike the bad rows above, can be passed with "Continue".
  await expect(dialog.getByRole('row')).toHaveText([/Problem/, /shoeSize.*Unknown header field/]);
  await button(page, 'Continue').click();
  await expect(dialog.getByRole('row').last()).toHaveText(/New.*mia.*Zumstein.*••••••••.*Head office/);
  // The preview alone must mail nobody; the one mail is expected only after the import has run.
  expect(await company.outbox()).toEqual([]);

  await dialog.getByRole('button', { name: 'Import' }).click();
  await expect(notice(page)).toContainText('Users successfully imported.');
  await expect(await find(page, 'Zumstein')).toContainText('mia@x.example');
  expect(await company.outbox()).toMatchObject([{ to: 'mia@x.example' }]);
});

test('an import that another overtook runs only when forced, and reports the rows it left out', async ({
  enter,
}) => {
  const [slow, fast] = [await enter('elena.marti', USERS), await enter('elena.marti', USERS)];
  const preview = async (page: Page, ...usernames: string[]) => {
    const rows = usernames.map(name => [name, name, 'Zumstein', `${name.slice(0, 3)}@x.example`]);
    await chooseImportFile(page, 'staff.csv', csv([['username', 'firstName', 'lastName', 'email'], ...rows]));
    await button(page, 'Proceed').click();
    await expect(page.getByText('Summary')).toBeVisible();
    return page.getByRole('dialog').getByRole('button', { name: 'Import' });
  };
  // The slow preview must be finished before the fast import runs. In the opposite order the
  // preview itself could already see that Leo's address is taken.
  const importSlowly = await preview(slow, 'mia', 'leo');
  await (await preview(fast, 'leonie')).click();
  await expect(notice(fast)).toContainText('Users successfully imported.');

  // The first press only brings up the warning; the second press of the same button forces the
  // import. Mia in row 2 goes in, and Leo in row 3 is reported.
  await importSlowly.click();
  await expect(slow.getByText('Another user ran an import in the meantime.')).toBeVisible();
  await importSlowly.click();
  await expect(slow.getByText('all others have been imported')).toBeVisible();
  await expect(slow.getByRole('dialog').getByRole('row')).toHaveText([
    /Problem/,
    /3.*Email already exists.*leo@x.example/,
  ]);
});

test('the way back closes the preview of an import, but not while that runs', async ({ enter }) => {
  const page = await enter('elena.marti', '/management/alerts');
  // Whether `act` is given decides what is expected: without it, going back closes the dialog, and
  // with it, the dialog stays. The address returns to the alerts in both cases, so opening the
  // preview must not add a history entry of its own.
  const previewAnd = async (act?: () => Promise<void>) => {
    await page.getByRole('link', { name: 'Users', exact: true }).click();
    await chooseImportFile(page, 'staff.csv', Buffer.from('username,title\njonas.keller,Boss'));
    await button(page, 'Proceed').click();
    await expect(page.getByText('Summary')).toBeVisible();
    await act?.();
    await page.goBack();
    await expect(page.getByRole('dialog')).toHaveCount(act ? 1 : 0);
    await expect(page).toHaveURL('/management/alerts');
  };
  await previewAnd();

  const held: Route[] = [];
  // The handler keeps the request without answering it, which leaves the import running for as
  // long as the test needs.
  await page.route('**/users/import?*', route => void held.push(route));
  await previewAnd(async () => {
    await page.getByRole('dialog').getByRole('button', { name: 'Import' }).click();
    // Going back before the request has been caught would test a preview and not a running import.
    await expect.poll(() => held.length).toBe(1);
  });
  // Answering only now shows that the dialog outlived the way back and still reports the row that
  // failed.
  await held[0]!.fulfill({ json: [{ status: 'SUCCESS' }, { rowNumber: 3, status: 'EXISTING_EMAIL' }] });
  await expect(page.getByRole('dialog')).toContainText('Email already exists');
});

test('an export holds every active user, and importing it changes nothing', async ({ enter }) => {
  const page = await enter('elena.marti', USERS);
  await button(page, 'Export').click();
  await page.getByRole('dialog').getByRole('radio').first().check();
  const { name, data, rows } = await download(page, () =>
    page.getByRole('dialog').getByRole('button', { name: 'Export' }).click(),
  );
  // One header row and 318 users. The first radio button is the choice that yields an xlsx file.
  expect([name, rows.length]).toEqual(['user-export.xlsx', 1 + 318]);

  await chooseImportFile(page, name, data);
  await button(page, 'Proceed').click();
  await expect(page.getByText('No changes found')).toBeVisible();
});

test('the keyboard keeps its place when a row is changed or deleted', async ({ enter }) => {
  const page = await enter('elena.marti', USERS);
  await choose(page, 'ivo.wyss', 'Change to guest user');
  await button(page, 'Proceed').click();
  await expect(page.locator('tbody tr')).toContainText('Guest');
  // The row is drawn with new content, yet focus has to return to its menu button.
  await expect(button(page, 'Actions for Ivo Wyss')).toBeFocused();

  await choose(page, 'ivo.wyss', 'Delete');
  await page.getByLabel('Understood, I want to delete').check();
  await button(page, 'Delete').click();
  await expect(page.getByText('No users match')).toBeVisible();
  // The deleted row took its button with it, so focus must land on some element inside the table
  // page and not drop to the document.
  await expect(page.locator('trelva-table-page :focus')).toHaveCount(1);
});

test('the server refuses a regular user who types these addresses', async ({ enter, allowError }) => {
  allowError(/403/);
  const page = await enter('jonas.keller', '/management');
  await expect(page.getByText('Nothing to manage')).toBeVisible();
  // Lists stay at their address and offer "Try again", while the single records below lead to the
  // error page. Waiting for the button first keeps the zero-row check from passing too early.
  for (const list of [USERS, '/management/audit-logs']) {
    await page.goto(list);
    await expect(button(page, 'Try again')).toBeVisible();
    await expect(page.locator('tbody tr')).toHaveCount(0);
  }
  for (const record of [`${USERS}/edit/1001`, `${USERS}/edit/permissions/1004`, '/management/audit-logs/1']) {
    await page.goto(record);
    await expect(page).toHaveURL('/error/unavailable');
  }
});

test('the test page has the server mail its samples, once for each click', async ({ enter, company }) => {
  const page = await enter('elena.marti', '/admin');
  await button(page, 'send emails to current user').dblclick();
  // Two clicks make six mails, so three for each click. The poll gives them time to arrive.
  await expect.poll(company.outbox).toHaveLength(6);
});

test.describe('on a phone', () => {
  test.use(PHONE);

  test('the menu shows the entry that a sign-in has led to', async ({ enter }) => {
    const page = await enter('elena.marti', '/management/surveys');
    // A ratio of 1 wants the whole link in view; being present but scrolled out of sight is not
    // enough.
    await expect(page.getByRole('link', { name: 'Surveys' })).toBeInViewport({ ratio: 1 });
  });

  test('a password is reset and sent by SMS', async ({ page, company }) => {
    await signIn(page, company, 'elena.marti', USERS);
    await choose(page, 'ivo.wyss', 'Reset Password');
    await page.getByRole('radio', { name: 'SMS' }).check();
    await button(page, 'Reset password').click();
    await expect(page).toHaveURL(USERS);
    // Text messages land in the same outbox as mails, with the phone number as `to`. The array
    // also requires that there is just one.
    expect(await company.outbox()).toMatchObject([{ to: expect.stringMatching(/^\+41 79/) }]);
  });

  test('a suspended person is found, and an import shows whom it would create', async ({ page, company }) => {
    await signIn(page, company, 'elena.marti', USERS);
    await page.getByRole('combobox', { name: 'Status' }).click();
    await page.getByRole('option', { name: 'Suspended' }).click();
    await expect(page.locator('tbody tr').first().getByText('Suspended')).toBeInViewport({ ratio: 1 });

    await chooseFromMenu(button(page, 'More actions'), 'Import');
    // On the phone the import is opened from "More actions", so the file is set here directly and
    // not through `chooseImportFile`.
    await page.locator('[role=dialog] [type=file]').setInputFiles({
      ...{ name: 'staff.csv', mimeType: 'text/csv' },
      buffer: csv([
        ['username', 'email', 'title', 'firstName', 'lastName'],
        ['mia', 'mia@x.example', 'Barista', 'Mia', 'Zumstein'],
      ]),
    });
    await button(page, 'Proceed').click();
    // The last name is the last column of the file and must be visible without scrolling.
    await expect(page.getByRole('cell', { name: 'Zumstein' })).toBeInViewport({ ratio: 1 });
    await expectAccessible(page, '[role=dialog]');
  });
});
