/*
 * Writes learning contents in the editor as an administrator, saves them and opens them again to
 * compare what the server kept with what was typed. The helpers find fields, groups and rows by
 * their accessible names or elements and carry the steps that the tests share, such as adding an
 * item or choosing a file. The first group runs on each entry of SCREENS, while the tests after it
 * let the server fail or lose its reply at chosen steps. Several buttons are clicked twice on
 * purpose, and later checks of names and counts show whether something was made twice.
 */
import type { Locator, Page } from '@playwright/test';
import {
  SCREENS,
  SERVER_ERROR,
  button,
  chooseFromMenu,
  expect,
  expectAccessible,
  notice,
  press,
  signIn,
  test,
  type Within,
} from './support';

const ADMIN = 'elena.marti';
const LIBRARY = '/management/learners/content-library';
const DRAFT = 1126;
const PICTURE = 'platform/seed/pictures/beans.jpg';
const VIDEO = 'platform/seed/pictures/pour.webm';

/**
 * Matches the whole label, with or without the star of a required field: "Question" finds
 * "Question*" but not "Bonus question points". The name goes into the pattern unescaped, so a
 * character with a meaning in regular expressions would be read as such. The second locator keeps
 * visible inputs and text areas only.
 */
const field = (part: Within, name: string) =>
  part.getByLabel(new RegExp(`^\\s*${name}\\*?\\s*$`)).and(part.locator('input:visible, textarea:visible'));
const group = (part: Within, name: string) => part.getByRole('group', { name, exact: true });
const rows = (level: Locator) => level.locator('trelva-level-item .name');
const dialog = (page: Page) => page.getByRole('dialog');
const expectStep = (page: Page, name: string) =>
  expect(page.getByRole('region', { name, exact: true })).toBeVisible();
const expectFailure = (page: Page, text = SERVER_ERROR) => expect(notice(page)).toContainText(text);

async function fill(part: Within, values: Record<string, string>): Promise<void> {
  for (const [name, value] of Object.entries(values)) {
    await field(part, name).fill(value);
  }
}

/**
 * The wait is set up before the click, because the event could otherwise pass unnoticed, and it is
 * awaited only afterwards, since without the click it would never come. The first button of the
 * group has to be the one that opens the chooser.
 */
async function choose(page: Page, within: Locator, file: string): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await within.getByRole('button').first().click();
  await (await chooser).setFiles(file);
}

async function writeDetails(page: Page, title: string): Promise<void> {
  await fill(page, { 'Content title': title });
  // The description is an editable element and no input or textarea, so field() can't find it.
  await page.locator('[contenteditable=true]').fill('All about it.');
}

/**
 * Opens the form for a new item and checks that it can't be saved while empty. The returned
 * locator is looked up anew at each use, so it means whichever dialog is open at that time.
 */
async function addItem(page: Page, level: Locator, type: string): Promise<Locator> {
  await press(level, 'Add item');
  await page.getByRole('radio', { name: type }).check();
  await press(dialog(page), 'Next');
  await expect(button(page, 'Save changes')).toBeDisabled();
  return dialog(page);
}

/**
 * The second click must not save the item again; the exact lists of rows in the tests would show a
 * duplicate. The hidden dialog is the sign that saving is over.
 */
async function saveItem(page: Page): Promise<void> {
  await button(page, 'Save changes').dblclick();
  await expect(dialog(page)).toBeHidden();
}

/**
 * Leaves the editor for the library and comes back, so that what follows is read from the server
 * and not from the state of the page. The exact title must belong to one content only, as a click
 * on two matches fails. It ends at the step Content, past the details.
 */
async function finishAndOpenAgain(page: Page, title: string): Promise<void> {
  await press(page, 'Done');
  await page.getByRole('link', { name: title, exact: true }).click();
  await press(page, 'Save & next');
  await expectStep(page, 'Content');
}

for (const [screen, options] of SCREENS) {
  test.describe(screen, () => {
    test.use(options);

    test('a quiz is written, found again as it was saved, and played', async ({ page, company, enter }) => {
      // Triples the time limit, from the 120 seconds of the configuration to 360.
      test.slow();
      await signIn(page, company, ADMIN, `${LIBRARY}/create?mode=create&type=TRELVA`);
      await writeDetails(page, 'Milk');
      // A second content called "Milk" from the second click would come to light in
      // finishAndOpenAgain, where the link has to be the only one.
      await button(page, 'Save & next').dblclick();
      await press(page, 'Add level');
      const level = group(page, '1. Level 1');

      let item = await addItem(page, level, 'Single choice');
      await fill(item, { Question: 'How hot?', 'Correct Answer': '62 °C', 'Incorrect Answer 1': '90 °C' });
      await choose(page, group(item, 'Item media'), PICTURE);
      await expect(group(item, 'Item media').locator('img')).toBeVisible();
      await item.getByText('Advanced').click();
      await item.getByRole('checkbox', { name: 'Bonus question' }).check();
      await fill(item, {
        'Bonus question points': '5',
        'Explanation in case the user answered wrong': 'It scalds.',
      });
      // Escape on a filled form asks first. "No" must close just that question, so exactly one
      // dialog, the form with its input, is left.
      await page.keyboard.press('Escape');
      await press(page, 'No');
      await expect(dialog(page)).toHaveCount(1);
      await expectAccessible(page);
      await saveItem(page);

      item = await addItem(page, level, 'Multiple choice');
      // Answer 3 stays empty but is ticked as correct below. It has to be dropped on saving
      // without shifting the ticks: the list read later is Oat ticked, Water not, Cow ticked.
      await fill(item, {
        Question: 'Which foam?',
        'Answer 1': 'Oat',
        'Answer 2': 'Water',
        'Answer 4': 'Cow',
      });
      for (const number of [1, 3, 4]) {
        await item.getByRole('checkbox', { name: `Correct Answer: Answer ${number}` }).check();
      }
      await saveItem(page);

      item = await addItem(page, level, 'Document / Video / Audio');
      await fill(item, { Title: 'The beans' });
      await choose(page, group(item, 'Document / Video / Audio'), PICTURE);
      await expectAccessible(page);
      await saveItem(page);
      await expect(rows(level)).toHaveText(['How hot?', 'Which foam?', 'The beans']);

      // The last item is moved up by keyboard, from third to second to first place. The focus has
      // to travel along with the item, or the second ArrowUp would move a different one.
      const grips = level.locator('trelva-reorder-handle button');
      await grips.nth(2).focus();
      await page.keyboard.press('ArrowUp');
      await expect(grips.nth(1)).toBeFocused();
      await page.keyboard.press('ArrowUp');
      await expect(rows(level)).toHaveText(['The beans', 'How hot?', 'Which foam?']);
      // Drags the third item, "Which foam?", onto the second place, measured before the drag
      // begins. The movement is split into 8 steps so that the list gets several pointer events on
      // the way, as from a hand.
      const target = (await grips.nth(1).boundingBox())!;
      await grips.nth(2).hover();
      await page.mouse.down();
      await page.mouse.move(target.x + 20, target.y + 10, { steps: 8 });
      await page.mouse.up();
      const written = ['The beans', 'Which foam?', 'How hot?'];
      await expect(rows(level)).toHaveText(written);

      await press(level, 'Duplicate level');
      // The copy has the same title as its source, so only the number in front tells the two
      // apart. After the rename the name of the group is different, which is why a new locator is
      // made.
      await press(group(page, '2. Level 1'), 'Rename level');
      await page.getByPlaceholder('Title', { exact: true }).fill('Once more');
      await page.keyboard.press('Enter');
      const copy = group(page, '2. Once more');
      await expect(button(copy, 'Rename level')).toBeFocused();
      // The first row of the copy is "The beans". Deleting it leaves the other two in their order,
      // which is the slice(1) expected after the reload from the server, while the source level
      // keeps all three.
      await rows(copy).first().click();
      await press(copy, 'Delete item');
      await press(dialog(page), 'Delete');
      await expect(dialog(page)).toBeHidden();
      await expectAccessible(page);

      await press(page, 'Save & next');
      await fill(page, { 'Next Level': 'Onward' });
      await page.getByLabel('Learners play against an opponent').uncheck();
      await expectAccessible(page);
      await finishAndOpenAgain(page, 'Milk');

      await expect(rows(level)).toHaveText(written);
      await expect(rows(copy)).toHaveText(written.slice(1));
      await rows(level).nth(1).click();
      await expect(level.locator('.answer')).toHaveText([/✓\s*Oat/, 'Water', /✓\s*Cow/]);
      // The second row of the copy is "How hot?". Its picture, bonus and explanation were entered
      // before the level was duplicated, so they must have come along. The 10 points and 30
      // seconds were not typed in here; they are what the editor gives an item by itself.
      await rows(copy).nth(1).click();
      await expect(copy.locator('trelva-media-preview img')).toBeVisible();
      await expect(copy.locator('dl')).toContainText(
        /Points\s*10\s*Duration\s*30\s*Bonus\s*5\s*Explanation\s*It scalds/,
      );
      await press(page, 'Save & next');
      await expect(field(page, 'Next Level')).toHaveValue('Onward');
      await expect(page.getByLabel('Learners play against an opponent')).not.toBeChecked();
      await press(page, 'Done');

      await press(page, 'Actions for Milk');
      // The action is either an entry of the menu or a button of its own, and or() takes the one
      // that is there.
      await page.getByRole('menuitem', { name: 'Publish' }).or(button(page, 'Publish')).click();
      await press(page.getByRole('dialog').last(), 'Publish');
      await expect(page.getByRole('row', { name: /Milk/ }).first()).toContainText('Published');

      // Links the content to a module, as the learner's address needs both numbers, and takes the
      // number of the content from the reply.
      const { appId } = (await company.control('link', { title: 'Milk', moduleId: 903 })) as {
        appId: number;
      };
      const learner = await enter('jonas.keller', `/learn/903/content/${appId}/play`);
      await expect(learner.getByRole('heading', { name: 'The beans' })).toBeVisible();
      await press(learner, 'Next');
      // The answers follow the order after the drag, with "Which foam?" before "How hot?". All are
      // right, which gives 35: 10 points and a bonus of 5 for "How hot?", and the other 20 for
      // "Which foam?".
      for (const answers of [['Oat', 'Cow'], ['62 °C']]) {
        for (const answer of answers) {
          await learner.getByLabel(answer, { exact: true }).check();
        }
        await press(learner, 'Submit answer');
        await expect(learner.locator('trelva-answer-verdict')).toBeVisible();
        await press(learner, 'Next');
      }
      await expect(learner.getByRole('heading', { name: 'End of level 1/2' })).toBeVisible();
      await expect(learner.getByText('35/35')).toBeVisible();
    });

    test('a scenario video', async ({ page, company, allowError }) => {
      allowError(/415|503/);
      await signIn(page, company, ADMIN, `${LIBRARY}/create?mode=create&type=SBL`);
      await writeDetails(page, 'A spilt cup');
      await press(page, 'Save & next');
      await press(page, 'Add answer');
      await fill(page, {
        Question: 'What now?',
        'Correct Answer': 'Wipe',
        'Incorrect Answer 1': 'Run',
        'Incorrect Answer 2': 'Sing',
      });
      const videos = group(page, 'Video*');
      // The index is the place of the group. Before each file, with none to three chosen, saving
      // has to be impossible. The picture in the first place is wrong on purpose and is refused
      // only once it is sent.
      for (const [place, file] of [PICTURE, VIDEO, VIDEO, VIDEO].entries()) {
        await expect(button(page, 'Save & next')).toBeDisabled();
        await choose(page, videos.nth(place), file);
      }
      await expectAccessible(page);
      await press(page, 'Save & next');
      await expectFailure(page, 'Uploaded video is not a valid format');

      await press(page, 'Remove: beans.jpg');
      // Only the refused file is replaced; the other three videos must still be in place. The next
      // attempt fails with 503 and the one after it succeeds, and at the end there are exactly
      // four videos.
      await choose(page, videos.first(), VIDEO);
      await company.fail({ path: '/rest/apps/sbl', verb: 'POST', status: 503, times: 1 });
      await press(page, 'Save & next');
      await expectFailure(page);
      await press(page, 'Save & next');
      await finishAndOpenAgain(page, 'A spilt cup');
      await expect(field(page, 'Incorrect Answer 2')).toHaveValue('Sing');
      await expect(button(page, 'Remove: pour.webm')).toHaveCount(4);
    });
  });
}

test('an external tool, with a server that fails once at each step', async ({
  page,
  company,
  allowError,
}) => {
  allowError(/503/);
  // Lets one request fail and then repeats the step. The wait for the response is set up before
  // the press so that it can't be missed. The second press comes only when the button is no longer
  // busy, as it might otherwise have no effect.
  const pressTwice = async (name: string, path: string) => {
    await company.fail({ path, verb: 'POST', status: 503, times: 1 });
    const failed = page.waitForResponse(answer => answer.status() === 503);
    await press(page, name);
    await failed;
    await expectFailure(page);
    await expect(button(page, name)).not.toHaveClass(/busy/);
    await press(page, name);
  };
  await signIn(page, company, ADMIN, `${LIBRARY}/create?mode=create&type=LTI`);
  await writeDetails(page, 'Italian');
  await pressTwice('Save & next', '/rest/apps/game/');
  await page.waitForURL(/appId=/);
  // The number of the content is known only once it has been created and stands in the address, so
  // the failing path of the later steps is put together here.
  const content = `/rest/apps/${new URL(page.url()).searchParams.get('appId')}/`;

  const tool = {
    Name: 'School',
    'Consumer key': 'key',
    'Shared secret': 'hush',
    'Launch URL': 'HTTPS://school.example',
  };
  // The later property wins, so this fills in the same tool with a scheme that is refused. The
  // proper address then has its scheme in capitals, which must be accepted and come back just as
  // it was typed.
  await fill(page, { ...tool, 'Launch URL': 'ftp://school.example' });
  await expect(page.getByText('URL should start with')).toBeVisible();
  await expect(button(page, 'Save & next')).toBeDisabled();
  await fill(page, tool);
  await expectAccessible(page);
  await pressTwice('Save & next', content);
  await expect(page.getByText('This type of content has no advanced settings.')).toBeVisible();
  await pressTwice('Done', content);

  await page.getByRole('link', { name: 'Italian', exact: true }).click();
  await press(page, 'Save & next');
  for (const [name, value] of Object.entries(tool)) {
    await expect(field(page, name)).toHaveValue(value);
  }
});

test('levels show what the server has after each of its failures', async ({ page, company, allowError }) => {
  allowError(/503|ERR_EMPTY_RESPONSE/);
  const failOnce = (path: string) => company.fail({ path, verb: 'POST', status: 503, times: 1 });
  await company.control('levels', { appId: DRAFT, levels: 1, items: 2 });
  await signIn(page, company, ADMIN, `${LIBRARY}/edit?mode=edit&type=TRELVA&appId=${DRAFT}`);
  await press(page, 'Save & next');
  const level = group(page, '1. Level 1');

  await company.fail({ path: `/rest/apps/${DRAFT}/item`, status: 503, times: 2 });
  await level.locator('trelva-reorder-handle button').first().press('ArrowDown');
  await expect(level.getByRole('alert')).toContainText('The new order could not be saved');
  // The key press had put the second question first. As the server did not take the new order, the
  // list has to go back to the old one.
  await expect(rows(level)).toHaveText(['Question 1.1', 'Question 1.2']);

  // One of the two items can't be created in the copy. The level is there nevertheless, and shows
  // the one item that the server does have.
  await failOnce(`/rest/apps/${DRAFT}/item/create`);
  await press(level, 'Duplicate level');
  await expectFailure(page);
  const copy = group(page, '2. Level 1');
  await expect(rows(copy)).toHaveCount(1);

  await failOnce('/rest/man');
  await press(copy, 'Delete');
  await press(dialog(page), 'Delete');
  // The dialog stays open with the message, so the same button can be pressed again, this time
  // with success.
  await expect(dialog(page).getByRole('alert')).toContainText(SERVER_ERROR);
  await press(dialog(page), 'Delete');
  await expect(dialog(page)).toBeHidden();

  await press(page, 'Add level');
  const added = group(page, '2. Level 2');
  const item = await addItem(page, added, 'Document / Video / Audio');
  await fill(item, { Title: 'Watch', 'Vimeo link': ' https://vimeo.com/76979871 ' });
  // Saving passes through these three places in turn. Each is made to fail once, so every attempt
  // gets one step further and shows the message of the next one, until saveItem goes through on
  // the fourth. The form has to keep its input all the while.
  for (const [path, message] of [
    ['/rest/man', SERVER_ERROR],
    ['/rest/media', 'Media upload failed'],
    ['/rest/apps', 'Item creation failed'],
  ] as const) {
    await failOnce(path);
    await press(item, 'Save changes');
    await expect(item.getByRole('alert')).toContainText(message);
  }
  await saveItem(page);

  await page.reload();
  await press(page, 'Save & next');
  await expect(page.locator('trelva-level h3')).toHaveText(['Level 1', 'Level 2']);
  await rows(added).click();
  await press(added, 'Edit item');
  // The link was typed with a space at either end and comes back without them. As long as it is
  // filled in, the other kind of link is disabled.
  await expect(field(dialog(page), 'Vimeo link')).toHaveValue('https://vimeo.com/76979871');
  await expect(field(dialog(page), 'YouTube link')).toBeDisabled();
});

test('a new content stays one content through reloads, the way back and lost answers', async ({
  page,
  company,
  allowError,
}) => {
  allowError(/ERR_CONTENT_LENGTH_MISMATCH/);
  await signIn(page, company, ADMIN, LIBRARY);
  await chooseFromMenu(button(page, 'Create'), 'Learning content');
  await writeDetails(page, 'Tea');
  await field(page, 'Content ID').fill('TEA');
  // The content is created but the reply is cut off, so the client reports an error. The second
  // press must go on with the content that exists already.
  await company.fail({ path: '/rest/apps/game/create', drop: 'answer', times: 1 });
  await press(page, 'Save & next');
  await expectFailure(page);
  await press(page, 'Save & next');
  await expectStep(page, 'Content');
  await page.waitForURL(/\/edit\?.*appId=/);
  // The address now carries the number of the content, which is what lets a reload find it again.
  await page.reload();
  await expect(field(page, 'Content title')).toHaveValue('Tea');

  await press(page, 'Save & next');
  await press(page, 'Add level');
  const level = group(page, '1. Level 1');
  const item = await addItem(page, level, 'Single choice');
  await fill(item, { Question: 'How long?', 'Correct Answer': '3 min', 'Incorrect Answer 1': '9 min' });
  // Going back with an unsaved item brings up a question. Staying has to leave the form as it was,
  // for the same item is saved below.
  await page.evaluate(() => history.back());
  await press(page, 'Stay on this page');
  for (const [path, message] of [
    ['/rest/man', SERVER_ERROR],
    ['/rest/apps', 'Item creation failed'],
  ] as const) {
    await company.fail({ path, verb: 'POST', drop: 'answer', times: 1 });
    await press(item, 'Save changes');
    await expect(item.getByRole('alert')).toContainText(message);
  }
  // The question is changed after attempts whose replies were lost. The list at the end must hold
  // a single item with the new wording, neither a second one nor the old text.
  await fill(item, { Question: 'How long, at most?' });
  await saveItem(page);
  await press(level, 'Rename level');
  // No Enter follows, so the name must be saved by leaving the field or the step; the reload shows
  // whether "Green" arrived.
  await page.getByPlaceholder('Title', { exact: true }).fill('Green');
  await press(page, 'Save & next');
  await expectStep(page, 'Advanced settings');

  await page.reload();
  await press(page, 'Save & next');
  await expect(page.locator('trelva-level h3')).toHaveText(['Green']);
  await expect(rows(group(page, '1. Green'))).toHaveText(['How long, at most?']);
});
