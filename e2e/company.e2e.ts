/*
 * Drives the management pages as an administrator and checks changes where they take effect: on a
 * second account's page, in an exported file, in the outgoing mail or in the audit log. Small
 * helpers find a table row by its text, press a dialog's button and pick from a row's menu.
 * Reading the audit log navigates away from the page under test, so it is the last thing done with
 * that page. The final tests look from other sides: a regular user who is refused, and a phone in
 * a company with an additional menu.
 */
import type { Page } from '@playwright/test';
import { readFileSync } from 'node:fs';
import { unzip } from '../platform/files/archives';
import { pdf } from '../platform/files/documents';
import { csv } from '../platform/files/spreadsheets';
import { download } from './download';
import { PHONE, button, chooseFromMenu, expect, expectAccessible, notice, test } from './support';

/**
 * Matches part of a row's text regardless of case, so the text has to be distinctive within its
 * table.
 */
const row = (page: Page, text: string) => page.locator('tbody tr').filter({ hasText: text });
/**
 * The exact name keeps "Agree" from matching a label such as "Disagree", and the last match wins
 * if several dialogs are open. The click's promise is returned, so the call can also be handed
 * over as the action that starts a download.
 */
const answer = (page: Page, name: string) =>
  page.getByRole('dialog').getByRole('button', { name, exact: true }).last().click();

const choose = (page: Page, text: string, entry: string) =>
  chooseFromMenu(row(page, text).getByRole('button', { name: 'Actions for' }), entry);

/**
 * Picks the first radio by position, not by label, and so relies on the choice for everybody being
 * listed first.
 */
async function addressEverybody(page: Page) {
  await page.getByRole('combobox', { name: 'Share' }).click();
  await page.getByRole('radio').first().click();
}

/**
 * The n-th pattern is compared with the n-th row, newest first. Older entries below are ignored,
 * but an unexpected entry in between shifts the rows and fails the check.
 */
async function expectAudited(page: Page, ...latestFirst: RegExp[]) {
  await page.getByRole('link', { name: 'Audit logs' }).click();
  for (const [index, entry] of latestFirst.entries()) {
    await expect(page.locator('tbody tr').nth(index)).toHaveText(entry);
  }
}

test('new terms are asked of a second account at once, and it wears the new colour after a reload', async ({
  enter,
}) => {
  const [admin, other] = await Promise.all([
    enter('elena.marti', '/management/enterprise'),
    enter('jonas.keller'),
  ]);
  // The second account's page has to be up before the terms change, so that the question reaches a
  // page that is already open.
  await expect(other.locator('trelva-news-post-card').first()).toBeVisible();
  // Listening starts together with the click; a download that began before the listener existed
  // would go unnoticed.
  const [template] = await Promise.all([
    admin.waitForEvent('download'),
    admin.getByRole('link', { name: 'Download template' }).click(),
  ]);
  // A Word document is a ZIP archive with its text in word/document.xml, so finding the phrase
  // there shows that a real document came down.
  expect(
    unzip(readFileSync(await template.path()))
      .get('word/document.xml')
      ?.toString(),
  ).toContain('Terms of use');
  await admin.getByLabel('Pick a colour').fill('#7a1f4d');
  await admin
    .locator('[accept=".pdf"]')
    .setInputFiles({ name: 'Terms 2027.pdf', mimeType: 'application/pdf', buffer: pdf('Terms 2027') });
  await expectAccessible(admin);
  await button(admin, 'Update').click();
  await answer(admin, 'Confirm');
  await expect(notice(admin)).toContainText('Enterprise information updated');

  // The question turns up without a reload of this page. The new colour is looked for only after
  // the reload below.
  const question = other.getByRole('dialog').filter({ hasText: 'has changed its terms' });
  await question.getByRole('button', { name: 'Agree', exact: true }).click();
  await expect(question).toBeHidden();
  await other.reload();
  await expect(other.locator('html')).toHaveCSS('--base-color', '#7a1f4d');

  // The administrator is asked as well, and answers before following the link to the audit log.
  await answer(admin, 'Agree');
  await expectAudited(admin, /Elena Marti.*Updated.*Enterprise/);
});

test('an alert reaches everybody, is counted when it is read, and is resolved', async ({ enter }) => {
  const [admin, reader] = await Promise.all([
    enter('elena.marti', '/management/alerts'),
    enter('jonas.keller'),
  ]);
  await admin.getByRole('link', { name: 'Create alert' }).click();
  await admin.getByLabel('Alert message').fill('Gas leak, leave the building');
  await addressEverybody(admin);
  await expectAccessible(admin);
  await button(admin, 'Post').click();
  await expect(row(admin, 'Gas leak')).toContainText('Sent');

  await expect(reader.getByRole('dialog')).toContainText('Gas leak');
  await answer(reader, 'Mark as read');
  await expect(reader.getByRole('dialog')).toBeHidden();
  await choose(admin, 'Gas leak', 'Mark as resolved');
  // One reader is counted, whatever the number of recipients. The space before the 1 keeps 11 or
  // 21 from matching, and the s flag lets the dots run across line breaks in the row.
  await expect(row(admin, 'Gas leak')).toHaveText(/ 1 \/ \d+.*Resolved/s);
  await expectAccessible(admin);
  // The two entries must be neighbours: the reader's confirmation in between leaves no entry of
  // its own.
  await expectAudited(admin, /Resolved.*Alerts.*Gas leak/, /Created.*Alerts.*Gas leak/);
});

test('a survey is written, published, answered, changed and exported', async ({ enter }) => {
  const admin = await enter('elena.marti', '/management/surveys');
  await admin.getByRole('link', { name: 'Create survey' }).click();
  await admin.getByLabel('Title').fill('Café 2027');
  await addressEverybody(admin);
  await button(admin, 'Add question').click();
  // The typing below goes to whatever has the focus, so the new question must have it first.
  await expect(admin.getByRole('textbox', { name: 'Question' })).toBeFocused();
  await admin.keyboard.type('Why?');
  await button(admin, 'Add question').click();
  const second = admin.getByRole('group', { name: 'Question 2' });
  await second.getByRole('textbox', { name: 'Question' }).fill('Which beans?');
  await second.getByRole('combobox').click();
  await admin.getByRole('option', { name: 'Single choice' }).click();
  await admin.getByRole('textbox', { name: 'Answer 1' }).fill('Kenya');
  await button(admin, 'Add option').click();
  await admin.getByRole('textbox', { name: 'Answer 2' }).fill('Peru');
  // Moves the second question above the first by keyboard. From here on "Which beans?" comes
  // before "Why?", which is also the order of the exported columns.
  await second.getByRole('button').first().press('ArrowUp');
  await expect(admin.getByRole('textbox', { name: 'Question' }).first()).toHaveValue('Which beans?');
  await expectAccessible(admin);
  await button(admin, 'Create survey').click();
  await choose(admin, 'Café', 'Preview');
  await button(admin, 'Publish').click();
  await expect(row(admin, 'Café')).toContainText('Published');

  const reader = await enter('jonas.keller');
  await reader
    .locator('trelva-news-survey-post-card')
    .filter({ hasText: 'Café' })
    .getByRole('link', { name: 'Fill out survey' })
    .click();
  await reader.getByRole('radio', { name: 'Peru' }).check();
  await reader.getByRole('textbox').fill('Sweeter');
  await button(reader, 'Submit').click();
  await expect(reader).toHaveURL('/home');

  // The survey is changed after an answer has come in; the export must still contain that answer.
  await choose(admin, 'Café', 'Edit');
  await admin.getByLabel('Description').fill('Two questions.');
  await button(admin, 'Save survey').click();
  const file = await download(admin, () =>
    row(admin, 'Café').getByRole('button', { name: 'Export' }).click(),
  );
  // In the file name the é and the space each turn into an underscore: "Café 2027" becomes
  // "Caf__2027". Inside the file the text is kept as written.
  expect([file.name, file.rows]).toEqual([
    'Caf__2027.xlsx',
    [
      ['', 'Which beans?', 'Why?'],
      ['Jonas Keller', 'Peru', 'Sweeter'],
    ],
  ]);
  await expectAccessible(admin);
  // Neither the preview nor Jonas's answer may appear here: export, change, publication and
  // creation follow each other without a gap.
  await expectAudited(admin, /Manual Export.*Café/, /Updated.*Café/, /Published.*Café/, /Created.*Café/);
});

test('a deleted post is looked at and restored, and a planned one is changed and published', async ({
  enter,
}) => {
  const admin = await enter('elena.marti', '/management/news-post-archive');
  await row(admin, 'Parking').getByRole('link', { name: 'Preview' }).click();
  await expect(admin.getByLabel('Title')).toBeDisabled();
  // The last part of the preview's address identifies the post, so an address ending in /57 would
  // give /home/57. It is read before Close leads away from that address, and used at the end to
  // open the restored post as a reader.
  const restored = `/home/${admin.url().split('/').at(-1)}`;
  await button(admin, 'Close').click();
  await expect(row(admin, 'Parking')).toBeVisible();
  await expectAccessible(admin);
  await row(admin, 'Parking').getByRole('button', { name: 'Restore' }).click();
  await answer(admin, 'Restore');
  await expect(row(admin, 'Parking')).toBeHidden();

  await admin.getByRole('link', { name: 'Scheduled news' }).click();
  await row(admin, 'Salary').getByRole('link', { name: 'Edit' }).click();
  await admin.getByLabel('Title').fill('Salaries are out');
  await button(admin, 'Save').click();
  await choose(admin, 'Salaries are out', 'Publish now');
  await answer(admin, 'Publish');
  // Publishing takes the post out of the list of planned ones; the reader then finds it under its
  // changed title.
  await expect(row(admin, 'Salaries')).toBeHidden();
  await expectAccessible(admin);
  await expectAudited(admin, /Published.*News.*Salaries/, /Updated.*News/, /Restored.*News.*Parking/);

  const reader = await enter('jonas.keller');
  await expect(reader.getByText('Salaries are out')).toBeVisible();
  await reader.goto(restored);
  await expect(reader.getByText('Parking at the roastery')).toBeVisible();
});

test('a welcome message waits for its schedule, and goes out in the company’s own words', async ({
  enter,
  company,
}) => {
  const admin = await enter('elena.marti', '/management/welcome-message');
  // Single quotes keep ${user} as literal text for the field. The name is filled in when the mail
  // is written, as the last check shows.
  await admin.getByRole('textbox', { name: 'Salutation' }).fill('Grüezi ${user}');
  await button(admin, 'Update').click();
  await button(admin, 'Immediately').click();
  await admin.getByRole('radio', { name: 'On a specified date' }).check();
  // A date this far ahead cannot fall due during the run, so nothing is sent until the schedule is
  // changed back.
  await admin.getByPlaceholder('Select a date').fill('3/1/2099');
  await expectAccessible(admin);
  await answer(admin, 'Proceed');
  await answer(admin, 'Confirm');
  await expect(admin.getByRole('button', { name: '2099' })).toBeVisible();

  await admin.goto('/management/users/create');
  await admin.getByLabel('First name').fill('Mia');
  await admin.getByLabel('Last name').fill('Zumstein');
  await admin.getByRole('textbox', { name: 'Email' }).fill('mia@harbourandpine.example');
  await admin.getByLabel('Username').fill('mia');
  await button(admin, 'Create').click();
  await admin.waitForURL('/management/users');
  // The new user has an email address, yet no mail has gone out: the message is waiting for its
  // date.
  expect(await company.outbox()).toEqual([]);

  await admin.getByRole('link', { name: 'Welcome message', exact: true }).click();
  await button(admin, 'Preview user(s)').click();
  await expect(admin.getByRole('dialog').getByRole('link')).toHaveText(['Mia Zumstein']);
  const file = await download(admin, () => answer(admin, 'Export'));
  expect([file.name, file.rows.length]).toEqual(['pending-users-export.xls', 2]);
  // The button that opens the schedule is labelled with the current setting: "Immediately" at
  // first, the date now.
  await admin.getByRole('button', { name: '2099' }).click();
  await admin.getByRole('radio', { name: /^Immediately/ }).check();
  await answer(admin, 'Proceed');
  await answer(admin, 'Send now');
  await expect(button(admin, 'Preview user(s)')).toBeHidden();
  await expectAccessible(admin);
  // One object in the array also means exactly one mail. Without the s flag a dot stops at a line
  // break, so the greeting, the company's name and the password must stand on three consecutive
  // lines.
  expect(await company.outbox()).toMatchObject([
    { text: expect.stringMatching(/Grüezi Mia Zumstein\n.*Harbour & Pine.*\n.*password/) },
  ]);
});

test('seats are given by an import without wrong rows, and taken back', async ({ enter }) => {
  const admin = await enter('elena.marti', '/management/video-conferencing');
  // Builds a one-column CSV file with a heading and a line for each name. The upper-case file
  // extension has to be accepted too.
  const importNames = (...names: string[]) =>
    admin.locator('[type=file]').setInputFiles({
      name: 'hosts.CSV',
      mimeType: 'text/csv',
      buffer: csv([['username'], ...names.map(name => [name])]),
    });
  // The second and third figures add up to the first: 24 + 6 = 30. Granting one seat gives 25 + 5,
  // and removing it restores the start.
  await expect(admin.locator('dd')).toHaveText(['30', '24', '6']);
  await importNames('marc.dubois', 'nobody');
  // Row 0 is the heading. The unknown name comes directly below it, although it stood second in
  // the file, so the valid name is not listed ahead of it.
  await expect(admin.getByRole('dialog').getByRole('row').nth(1)).toContainText('nobody');
  await expectAccessible(admin);
  await answer(admin, 'Close');
  await importNames('marc.dubois');
  await answer(admin, 'Done');
  await expect(admin.locator('dd')).toHaveText(['30', '25', '5']);
  await button(admin, 'Remove: Marc Dubois').click();
  await answer(admin, 'Remove');
  await expect(admin.locator('dd')).toHaveText(['30', '24', '6']);
  await expectAccessible(admin);
  await expectAudited(admin, /Revoked.*Marc Dubois/, /Granted.*Marc Dubois/);
});

test('a regular user who types these addresses is refused by the server', async ({ enter, allowError }) => {
  allowError(/403/);
  // The form itself opens for a regular user; the refusal arrives when it is submitted.
  const page = await enter('jonas.keller', '/management/enterprise');
  await page.getByLabel('Website').fill('mine.example');
  await button(page, 'Update').click();
  await expect(notice(page)).toContainText('There was a problem');
  // These addresses keep their table page and offer another try in place of the rows, while the
  // ones in the next loop lead to the error page.
  for (const address of ['alerts', 'surveys', 'scheduled-news', 'news-post-archive', 'video-conferencing']) {
    await page.goto(`/management/${address}`);
    await expect(page.locator('trelva-table-page').getByRole('button', { name: 'Try again' })).toBeVisible();
  }
  for (const address of ['/management/welcome-message', '/management/surveys/edit/801', '/ravlex']) {
    await page.goto(address);
    await expect(page).toHaveURL('/error/unavailable');
  }
});

test.describe('on a phone of a company with the survey add-on', () => {
  test.use({ ...PHONE, companyName: 'bergblick' });

  test('its pages fill the screen below their menu, and the way back leads through them', async ({
    enter,
  }) => {
    const page = await enter('ruth.amstutz', '/ravlex');
    // The heading is looked up inside the frame anew at each use, so the same locator follows the
    // frame from page to page.
    const heading = page.frameLocator('iframe').getByRole('heading');
    await expect(heading).toHaveText('My assessments');
    await page.getByRole('link', { name: 'Support' }).click();
    await expect(heading).toHaveText('Support');
    // Without a visible frame there is no box, and the comparison with undefined fails as well.
    expect((await page.locator('iframe').boundingBox())?.height).toBeGreaterThan(600);
    // A single step back must return to the page shown before, so changing the frame's page may
    // not add a second history entry.
    await page.goBack();
    await expect(heading).toHaveText('My assessments');
  });
});
