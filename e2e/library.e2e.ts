/*
 * Tests how authors fill the content library: by uploading archives, by writing contents step by
 * step, and by changing several at a time. Archives are built in memory or taken from a download
 * of the application itself, which lets an export be fed straight back in. Failures are arranged
 * through the company fixture before the step they are meant to hit, and are healed or released
 * afterwards. The outcome is mostly read from the library's table, where new contents appear at
 * the top, and in places from a learner's page or from a form that is opened again.
 */
import type { Page } from '@playwright/test';
import { readFileSync } from 'node:fs';
import { unzip, zip } from '../platform/files/archives';
import { savedFile } from './download';
import { liveLayer } from './frames.support';
import { SCREENS, SERVER_ERROR, expect, expectAccessible, notice, signIn, test } from './support';

const LIBRARY = '/management/learners/content-library';

/**
 * A dialog's button can bear the same name as one on the page behind it. The dialog comes later in
 * the document, so the last match is the one to press: "Add option" first opens a dialog and then
 * confirms it.
 */
const pressLast = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).last().click();
const rows = (page: Page) => page.locator('tbody tr');

async function choose(page: Page, menu: string, entry: string) {
  await pressLast(page, menu);
  await page.getByRole('menuitem', { name: entry, exact: true }).click();
}

async function upload(page: Page, entry: string, buffer: Buffer) {
  // The wait must begin before the menu entry is clicked, since the click itself opens the file
  // chooser.
  const chooser = page.waitForEvent('filechooser');
  await choose(page, 'Upload', entry);
  await (await chooser).setFiles({ name: 'package.zip', mimeType: 'application/zip', buffer });
  // A locator is resolved on each use, so the value returned by a first upload also finds the
  // dialogs of later ones.
  return page.getByRole('dialog');
}

async function writeDetails(page: Page, title: string) {
  await page.getByLabel('Content title').fill(title);
  await page.getByRole('textbox', { name: 'About content' }).fill('What it is about.');
}

test('an HTML package becomes a content that a learner plays, and a broken one says what it lacks', async ({
  enter,
}) => {
  const page = await enter('elena.marti', LIBRARY);
  await expect(rows(page)).toHaveCount(20);
  await expectAccessible(page);

  // A valid archive without any HTML page, followed by bytes that are no archive at all: the two
  // get different messages.
  const dialog = await upload(page, 'HTML (.zip)', zip({ 'notes.txt': 'No page' }));
  await expect(dialog.getByRole('cell')).toHaveText('Invalid index HTML file');
  await pressLast(page, 'Close');
  await upload(page, 'HTML (.zip)', Buffer.from('no archive'));
  await expect(dialog.getByRole('cell')).toHaveText('Invalid zip file');
  await pressLast(page, 'Close');

  // The page may lie in a folder of the archive. Its title element becomes the title of the
  // content.
  await upload(
    page,
    'HTML (.zip)',
    zip({ 'tea/index.html': '<title>Tea at a glance</title><p>Steep it.</p>' }),
  );
  await expect(dialog).toContainText('Content uploaded successfully');
  await pressLast(page, 'Done');
  // The s flag lets the dots match line breaks, which may stand between the texts of the cells.
  await expect(rows(page).first()).toHaveText(/Tea at a glance.*Not linked.*Elena Marti.*Draft/s);
  await choose(page, 'Actions for Tea at a glance', 'Publish');
  // The menu entry only opens a question; this press answers it.
  await pressLast(page, 'Publish');
  await expect(rows(page).first()).toContainText('Published');

  // The link to the editor carries the content's id behind "appId=". An address that ends in
  // "appId=57" yields "57", which then goes into the learner's address.
  const editor = await rows(page).first().getByRole('link').first().getAttribute('href');
  await page.goto('/management/learners/modules/editor/906');
  await page.getByPlaceholder('Search and select a content to link').fill('Tea at');
  await page.getByRole('option', { name: 'Tea at a glance' }).click();
  // Waits until the content stands in the module's list before the learner opens it through that
  // module.
  await expect(page.getByRole('listitem').filter({ hasText: 'Tea at a glance' })).toBeVisible();
  const learner = await enter('jonas.keller', `/learn/906/content/${editor?.split('appId=')[1]}/play`);
  await expect(liveLayer(learner)).toContainText('Steep it.');
});

test('an import that runs while its answers are lost doesn’t count as failed', async ({
  enter,
  company,
  allowError,
}) => {
  allowError(/ERR_CONTENT_LENGTH_MISMATCH|WebSocket/);
  const page = await enter('elena.marti', LIBRARY);
  // Both ways of learning the outcome are cut off before the upload starts: the socket is refused,
  // and the answer to the request is dropped. The import itself still runs, as the new row at the
  // end shows.
  await company.socket('refuse');
  await company.fail({ path: '/rest/apps/game/html', drop: 'answer', times: 1 });
  const dialog = await upload(page, 'HTML (.zip)', zip({ 'index.html': '<title>Tea</title>' }));
  await expect(dialog).toContainText('the outcome of the import may have been missed');
  await company.heal();
  await pressLast(page, 'Close');
  await expect(rows(page).first()).toContainText('Tea');
});

test('an upload goes on when its page is left, and tells there how it ended', async ({ enter, company }) => {
  const page = await enter('elena.marti', '/management/alerts');
  // The library is entered through a link, so that goBack() later leads to the alerts.
  await page.getByRole('link', { name: 'Content library' }).click();
  await expect(rows(page)).toHaveCount(20);
  // Holds the request for up to a minute, which leaves time to change the page while the upload is
  // pending. release() ends the delay early, so the test doesn't sit it out.
  await company.fail({ path: '/rest/apps/game/html', delay: 60_000, times: 1 });
  const dialog = await upload(page, 'HTML (.zip)', zip({ 'index.html': '<title>Tea</title>' }));
  await expect(dialog).toContainText('Please do not close this');
  await page.goBack();
  await expect(page).toHaveURL('/management/alerts');
  await company.release();
  // The dialog is now read on the alerts page: it has outlived the page on which the upload was
  // started.
  await expect(dialog).toContainText('Content uploaded successfully');
  await pressLast(page, 'Done');
  await expect(dialog).toBeHidden();
});

test('the template is imported once, and an export comes back as a content', async ({ enter }) => {
  const page = await enter('elena.marti', LIBRARY);
  const template = await savedFile(page, () => page.getByRole('link', { name: 'Download template' }).click());
  const dialog = await upload(page, 'Learning content (.zip)', template.data);
  await pressLast(page, 'Done');
  await expect(rows(page).filter({ hasText: 'EXAMPLE-' })).toHaveCount(3);

  const exported = await savedFile(page, () => choose(page, 'Actions for Example quiz', 'Export'));
  expect(exported.name).toBe('Example quiz.zip');
  expect(unzip(exported.data).get('items.csv')?.toString()).toContain('Which of these are colours?');
  // The quiz that was exported is still in the library, so its ID is taken and the import is
  // refused.
  await upload(page, 'Learning content (.zip)', exported.data);
  await expect(dialog.getByRole('cell')).toHaveText(['contents.csv', '2', 'ID', 'ERROR_EXISTING_CONTENT_ID']);
  await expectAccessible(page, '[role=dialog]');
  await pressLast(page, 'Close');

  await choose(page, 'Actions for Example quiz', 'Delete');
  await dialog.getByRole('checkbox').check();
  await pressLast(page, 'Delete');
  // One of the three examples is gone, which frees its ID. The very same archive is accepted now,
  // and the content returns with that ID.
  await expect(rows(page).filter({ hasText: 'EXAMPLE-' })).toHaveCount(2);
  await upload(page, 'Learning content (.zip)', exported.data);
  await pressLast(page, 'Done');
  await expect(rows(page).first()).toHaveText(/EXAMPLE-1.*Example quiz/);
});

test('the template of a course is imported with its modules', async ({ enter }) => {
  const page = await enter('elena.marti', '/management/learners/courses');
  const template = await savedFile(page, () => page.getByRole('link', { name: 'Download template' }).click());
  // The file goes straight into the input, without a chooser. The download offers its bytes as
  // "data", while Playwright wants "buffer" and a type beside the name.
  await page
    .locator('[type=file]')
    .setInputFiles({ ...template, mimeType: 'application/zip', buffer: template.data });
  await pressLast(page, 'Done');
  await expect(rows(page).first()).toContainText('Example course');
  await page.getByRole('link', { name: 'Modules', exact: true }).click();
  await expect(rows(page).filter({ hasText: 'EXAMPLE-' })).toHaveCount(2);
});

test('a batch change does what it may and lists what the server refuses', async ({ enter, allowError }) => {
  const page = await enter('elena.marti', LIBRARY);
  await page.getByRole('searchbox', { name: 'ID' }).fill('SPR-');
  // A list of patterns demands that many rows in that order, so this also waits for the search to
  // take effect.
  await expect(rows(page)).toHaveText([/Scheduled/, /Draft/]);
  await rows(page)
    .last()
    .getByRole('button', { name: /^Actions/ })
    .click();
  await page.getByRole('menuitem', { name: 'Publish' }).click();
  await pressLast(page, 'Publish');
  await expect(rows(page)).toHaveText([/Scheduled/, /Published/]);

  await page.getByRole('checkbox', { name: 'Select all' }).check();
  await choose(page, 'Batch edit', 'Unpublish');
  // Both rows are selected and announced, but only the published one can be changed. The scheduled
  // one comes back in the dialog with its reason, while the notice reports the success of the
  // other.
  await expect(page.getByRole('dialog').getByRole('listitem')).toHaveCount(2);
  await pressLast(page, 'Unpublish');
  await expect(page.getByRole('dialog').getByRole('cell')).toHaveText([
    /^SPR-02/,
    'Scheduled content cannot be unpublished',
  ]);
  await expect(notice(page)).toContainText('Statuses have been successfully updated.');
  await page.keyboard.press('Escape');
  await expect(rows(page)).toHaveText([/Scheduled/, /Unpublished/]);

  // Allowed from here on, just before the learner's visit that causes the 403.
  allowError(/403.*management\/content/);
  const learner = await enter('jonas.keller', LIBRARY);
  await expect(learner.getByRole('alert').filter({ hasText: 'This could not be loaded.' })).toBeVisible();
});

for (const [screen, options] of SCREENS) {
  test.describe(screen, () => {
    test.use(options);

    test('a chatbot is written through all its steps, and is the same when opened again', async ({
      page,
      company,
      allowError,
    }) => {
      // Two errors are expected: the 400 for an ID that is already in use, and the broken transfer
      // of the answer that is dropped further down.
      allowError(/400.*game\/create|ERR_CONTENT_LENGTH_MISMATCH/);
      await signIn(page, company, 'elena.marti', LIBRARY);
      await choose(page, 'Create', 'Roleplay chatbot content');
      await writeDetails(page, 'A late delivery');
      await page.getByLabel('Content ID').fill('ESP-01');
      await expectAccessible(page);
      await pressLast(page, 'Save');
      await expect(page.getByText('This ID is being used by another content')).toBeVisible();
      await expect(page.getByLabel('Content ID')).toBeFocused();
      await page.getByLabel('Content ID').fill('GST-09');
      // The content is created, but its author isn't told. The next "Save" sends the same ID again
      // and has to lead to the saved content instead of the message that the ID is in use.
      await company.fail({ path: '/rest/apps/game/create', drop: 'answer', times: 1 });
      await pressLast(page, 'Save');
      await expect(notice(page)).toContainText(SERVER_ERROR);
      await pressLast(page, 'Save');
      await page.waitForURL(/appId=/);
      // After a reload, the value can't come from what was typed before; it has to come from the
      // server.
      await page.reload();
      await expect(page.getByLabel('Content ID')).toHaveValue('GST-09');
      await pressLast(page, 'Save');

      await page.getByLabel('AI bot name').fill('Mr Rossi');
      // In single quotes, ${mood} is plain text and no JavaScript substitution. The form reads it
      // as a placeholder that needs an option of that name.
      await page.getByRole('textbox', { name: /^Scenario/ }).fill('He is ${mood}.');
      await page.locator('trelva-upload-attachment [type=file]').setInputFiles({
        ...{ name: 'van.jpg', mimeType: 'image/jpeg' },
        buffer: readFileSync('platform/seed/pictures/lake.small.jpg'),
      });
      // This attempt is stopped, because "mood" isn't defined yet. Once the option exists, the
      // same button leads on to the next step.
      await pressLast(page, 'Save');
      await expect(page.getByText('Undefined placeholder found')).toBeInViewport();
      await pressLast(page, 'Add option');
      await page.getByRole('dialog').getByLabel('Name').fill('mood');
      await page.getByLabel('Select from a list of values').check();
      await page.getByRole('textbox', { name: 'Value 1' }).fill('cross');
      await page.getByLabel('Behaviour 1').fill('Short of patience.');
      await expectAccessible(page, '[role=dialog]');
      await pressLast(page, 'Add option');
      await expect(rows(page)).toHaveText([/mood.*cross.*User selection/]);
      await expectAccessible(page);
      await pressLast(page, 'Save');

      await expect(page.getByRole('heading', { name: 'Chatbot configuration' })).toBeInViewport();
      await page.getByRole('textbox', { name: /^Evaluation Prompt/ }).fill('Did they calm a ${mood} man?');
      await page.getByRole('textbox', { name: /^Chatbot voice/ }).fill('Onyx');
      // Declining to leave must keep what was typed in this step, which is completed right
      // afterwards.
      await pressLast(page, 'Discard');
      await page.getByRole('button', { name: /^Stay/ }).click();
      await pressLast(page, 'Complete');
      await expect(rows(page).first()).toHaveText(/GST-09/);

      await page.getByRole('link', { name: 'Edit: A late delivery' }).click();
      // The steps are passed through again without a change, to read back what was stored.
      await pressLast(page, 'Save');
      await expect(page.getByLabel('AI bot name')).toHaveValue('Mr Rossi');
      // This text was never typed in the test; it is what the form filled in by itself.
      await expect(page.getByRole('textbox', { name: /^Feedback/ })).toHaveValue(
        /^Thank you for using our chatbot/,
      );
      await expect(page.locator('trelva-upload-attachment')).toContainText('van.jpg');
      await pressLast(page, 'Save');
      // Typed as "Onyx" and kept in lower case.
      await expect(page.getByRole('textbox', { name: /^Chatbot voice/ })).toHaveValue('onyx');
    });
  });
}

test('a Taskbase content links a task from the second page of suggestions', async ({ enter }) => {
  const page = await enter('elena.marti', LIBRARY);
  await choose(page, 'Create', 'Taskbase content');
  await writeDetails(page, 'Letters');
  await pressLast(page, 'Save');
  await page.getByRole('radio', { name: 'Task', exact: true }).check();
  await page.getByPlaceholder('Search and link a task').click();
  await expect(page.getByRole('option')).toHaveCount(20);
  // The first 20 suggestions don't include the task that is wanted. Scrolling to the end of the
  // list fetches more, and the click below waits until the option is there.
  await page.getByRole('listbox').evaluate(list => list.scrollTo(0, list.scrollHeight));
  await page.getByRole('option', { name: 'Writing to guests: advanced' }).click();
  await pressLast(page, 'Save');
  await expect(page.getByLabel('Number of visible users/teams')).toHaveValue('5');
  await expectAccessible(page);
  await pressLast(page, 'Complete');

  await page.getByRole('link', { name: 'Letters', exact: true }).click();
  await pressLast(page, 'Save');
  await expect(page.locator('mat-chip-row')).toHaveText('Writing to guests: advanced');
});

test('two authors who have one content open keep what each of them has changed', async ({ enter }) => {
  const page = await enter('elena.marti', LIBRARY);
  await choose(page, 'Create', 'Taskbase content');
  await writeDetails(page, 'Letters');
  await pressLast(page, 'Save');
  // The radio button belongs to the next step, so its appearance shows that the save has gone
  // through. Leaving earlier could cut the request off.
  await page.getByRole('radio', { name: 'Task', exact: true }).waitFor();
  await page.goto(new URL(LIBRARY, page.url()).href);

  const colleague = await enter('elena.marti', LIBRARY);
  // Both forms must be loaded before either author saves, so that each starts from the same state.
  for (const author of [page, colleague]) {
    await author.getByRole('link', { name: 'Letters', exact: true }).click();
    await expect(author.getByLabel('Content title')).toHaveValue('Letters');
  }
  await colleague.getByRole('textbox', { name: 'About content' }).fill('How to begin and to end.');
  await pressLast(colleague, 'Save');
  await colleague.getByRole('radio', { name: 'Task', exact: true }).waitFor();
  // This form still holds the old description, "What it is about." If saving sent that along, it
  // would overwrite the colleague's text. The new title has to arrive without touching the
  // description.
  await page.getByLabel('Content title').fill('Good letters');
  await pressLast(page, 'Save');
  await page.getByRole('radio', { name: 'Task', exact: true }).waitFor();

  // The reload fetches the stored content, which must now hold the title from one author and the
  // description from the other.
  await colleague.reload();
  await expect(colleague.getByLabel('Content title')).toHaveValue('Good letters');
  await expect(colleague.getByRole('textbox', { name: 'About content' })).toHaveText(
    'How to begin and to end.',
  );
});
