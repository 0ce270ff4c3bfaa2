/*
 * Builds courses, modules and events through their forms as an administrator, then checks them in
 * the lists and, for a published module, through accounts inside and outside the team it was meant
 * for. The first test is one long chain in which each step uses records made earlier; the tests
 * for events and batch changes run once for each screen configured in the support code. The later
 * tests guard the forms and lists themselves: codes already in use, suggestions, column widths,
 * unsaved changes, a sign-in that expires during editing, and an account with fewer rights.
 */
import type { Locator, Page } from '@playwright/test';
import {
  SCREENS,
  button,
  chooseFromMenu,
  confirm,
  expect,
  expectAccessible,
  link,
  signIn,
  test,
} from './support';

const ADMIN = 'elena.marti';
const AREA = '/management/learners';

const row = (page: Page, text: string) => page.getByRole('row').filter({ hasText: text });
const section = (page: Page, name: string) => page.getByRole('region', { name, exact: true });
const contentsIn = (page: Page, name: string) => section(page, name).getByRole('listitem');

/**
 * Typing narrows the suggestions, and the matching one is clicked. The field is sought within the
 * given part, but the options in the whole page, so it also works where the suggestions are drawn
 * outside that part.
 */
async function choose(within: Page | Locator, field: string, text: string): Promise<void> {
  const input = within.getByPlaceholder(field, { exact: true });
  await input.fill(text);
  await input.page().getByRole('option', { name: text }).click();
}

/**
 * Adds a section, opens it by its name and links the contents one by one. Each must show up at the
 * end of the list before the next is searched for, so the final order is that of the arguments.
 */
async function addSection(page: Page, name: string, ...contents: string[]): Promise<void> {
  await button(page, 'Add section').click();
  await page.getByLabel('Section title').fill(name);
  await confirm(page, 'Save');
  await button(page, name).click();
  for (const title of contents) {
    await choose(section(page, name), 'Search and select a content to link', title);
    await expect(contentsIn(page, name).last()).toContainText(title);
  }
}

async function drag(page: Page, name: string, onto: Locator): Promise<void> {
  // Hovering scrolls the handle into view and puts the pointer on it. Both boxes are measured
  // afterwards, because their coordinates are relative to the viewport and a later scroll would
  // make them wrong.
  await button(page, `Move ${name} with the arrow keys`).hover();
  const from = (await button(page, `Move ${name} with the arrow keys`).boundingBox())!;
  const to = (await onto.boundingBox())!;
  await page.mouse.down();
  // Moves straight down or up at the handle's own x. A third of the way into the target lies in
  // its upper half, which asks for the place before it: a target at y 300 with a height of 60 is
  // met at 320. The 12 steps produce the movements in between that a drag needs in order to be
  // noticed.
  await page.mouse.move(from.x + from.width / 2, to.y + to.height / 3, { steps: 12 });
  await page.mouse.up();
}

test('a course is built, shared with one team and published, and only that team gets to play it', async ({
  enter,
}) => {
  // Triples the time limit, as this test goes through the whole chain from an empty course to a
  // learner's answer.
  test.slow();
  const page = await enter(ADMIN, `${AREA}/courses`);
  await link(page, 'Create').click();
  await page.getByLabel('Course title').fill('Spring start');
  await page.getByLabel('Provider').fill('Academy');
  // Sharing is set on the course. The module created below is merely linked to that course and
  // gets no sharing of its own here, yet the team's member can open it and the outsider cannot see
  // it.
  await page.getByRole('group', { name: 'Share with:' }).getByRole('button').click();
  await page.getByRole('radio', { name: 'One or multiple teams and users' }).check();
  await page.getByRole('dialog').getByText('Barista trainers').click();
  await confirm(page, 'Apply');
  await expectAccessible(page);
  await button(page, 'Create').click();
  await expect(row(page, 'Spring start')).toBeVisible();
  await expectAccessible(page);

  await link(page, 'Modules').click();
  await expect(page.getByRole('table', { name: 'Modules' })).toBeVisible();
  await link(page, 'Create').click();
  await page.getByLabel('Module title').fill('A new season');
  await choose(page, 'Search and select a course', 'Spring start');
  await button(page, 'Create').click();
  await expect(row(page, 'A new season')).toContainText('Unpublished');
  await expectAccessible(page);
  await link(page, 'A new season').click();

  // The sections are created in the wrong order on purpose, so that the keyboard has something to
  // move.
  await addSection(page, 'Later', 'Planning a fair rota');
  await addSection(page, 'First', 'Allergens at the counter', 'The spring menu');
  await button(page, 'Move First with the arrow keys').press('ArrowUp');
  await expect(page.locator('trelva-module-section-header h2')).toHaveText(['First', 'Later']);
  await expect(button(page, 'Move First with the arrow keys')).toBeFocused();
  // The contents were linked with the allergens first. Dropping the spring menu on the upper part
  // of that entry swaps the two, which puts the content to be completed before the one it unlocks.
  await drag(page, 'The spring menu', contentsIn(page, 'First').first());
  await expect(contentsIn(page, 'First')).toContainText(['The spring menu', 'Allergens']);

  await button(page, 'Condition to unlock: Allergens at the counter').click();
  // While a condition is being edited, the rest of the editor is held back.
  await expect(button(page, 'Add section')).toBeDisabled();
  await page.getByRole('combobox', { name: 'Condition to unlock' }).click();
  await page.getByRole('option', { name: 'Upon completing a content' }).click();
  await choose(page, 'Search and select a content', 'The spring menu');
  await expectAccessible(page);
  await button(page, 'Update').click();
  await expect(contentsIn(page, 'First').last().getByRole('img', { name: 'Locked' })).toBeVisible();
  // The allergens now wait for the spring menu, so the spring menu can't be taken out of the
  // module.
  await expect(button(page, 'Unlink: The spring menu')).toBeDisabled();

  // Publishing happens twice: first for the chosen content through the batch menu, then for the
  // module with its own button.
  await page.getByRole('checkbox', { name: 'The spring menu' }).check();
  await chooseFromMenu(button(page, 'Batch edit'), 'Publish');
  await confirm(page, 'Publish');
  await expect(contentsIn(page, 'First').first()).toContainText('Published');
  await expectAccessible(page);
  await button(page, 'Publish').click();
  await confirm(page, 'Publish');
  await expect(page.getByText('This module is not published yet.')).toBeHidden();
  const moduleId = page.url().split('/').at(-1)!;

  const member = await enter('hannah.vogel', `/learn/modules/${moduleId}/content`);
  await member.getByRole('heading', { name: 'First', exact: true }).waitFor();
  // The array checks the order of the cards but tolerates further ones, such as those of the other
  // section. The s flag lets the lock's label stand on a later line than the title.
  await expect(member.locator('trelva-learners-card')).toContainText([
    /The spring menu/,
    /Allergens.*Locked/s,
  ]);
  await member.getByRole('link', { name: 'The spring menu' }).click();
  await link(member, 'Start').click();
  await member.getByLabel('Tonic and ice', { exact: true }).check();
  await button(member, 'Submit answer').click();
  await button(member, 'Next').click();
  await expect(member.getByText('Allergens at the counter').last()).toBeVisible();
  // Completing the spring menu fulfils the condition set above, so the allergens are announced as
  // unlocked.
  await expect(member.getByText('You’ve now unlocked…')).toBeVisible();

  const other = await enter('sofia.ferreira', '/learn/modules');
  // Waiting for a module this user does have shows that the list has loaded; on an empty page the
  // check for hidden text would pass at once.
  await expect(other.getByRole('heading', { name: 'Food hygiene' })).toBeVisible();
  await expect(other.getByText('A new season')).toBeHidden();
});

for (const [screen, options] of SCREENS) {
  test.describe(screen, () => {
    // Tokyo is nine hours ahead of UTC, so 7:30 on 7 March is still 22:30 on 6 March there. A
    // mistake in the conversion would show in the list as a wrong time or even a wrong day.
    test.use({ ...options, timezoneId: 'Asia/Tokyo' });

    test('an event is created, shared and duplicated', async ({ page, company }) => {
      await signIn(page, company, ADMIN, `${AREA}/events`);
      await link(page, 'Create event').click();
      await page.getByLabel('Event title').fill('Annual cupping');
      await page.getByLabel('Event date').fill('2040-03-07');
      // Starts with an end at 6:30, an hour before the start at 7:30, to provoke the message.
      // Changing the hour to 9 then gives the range that the list shows.
      for (const [time, hours] of [
        ['Start time', '7'],
        ['End time', '6'],
      ] as const) {
        await page.getByRole('group', { name: time }).getByLabel('Hours').fill(hours);
        await page.getByRole('group', { name: time }).getByLabel('Minutes').fill('30');
      }
      await expect(page.getByText('End time cannot be before start time')).toBeVisible();
      await page.getByRole('group', { name: 'End time' }).getByLabel('Hours').fill('9');
      await choose(page, 'Search and select a module', 'Espresso fundamentals');
      await choose(page, 'Search and select a user', 'Luca Bianchi');
      await page.getByRole('radio', { name: 'Others' }).check();
      // Choosing "Others" makes the address of the meeting required, so the form can't be sent
      // until it is filled in.
      await expect(button(page, 'Create')).toBeDisabled();
      await page.getByLabel('Videoconferencing URL').fill('https://meet.example/cupping');
      await expectAccessible(page);
      await button(page, 'Create').click();
      // \s accepts whichever space the date formatting puts before AM, including a narrow no-break
      // one.
      await expect(row(page, 'Annual cupping')).toContainText(/Luca Bianchi\s*3\/7\/40 7:30\sAM-9:30\sAM/);

      await button(page, 'Manage sharing: Annual cupping').click();
      await expect(page.getByRole('radio', { name: 'Everyone in the module' })).toBeChecked();
      await page.getByRole('radio', { name: 'One or multiple teams' }).check();
      await page.getByRole('dialog').getByText('Barista trainers').click();
      await expectAccessible(page);
      await confirm(page, 'Apply');
      await expect(page.getByText('Target list has been successfully updated.').first()).toBeVisible();

      await chooseFromMenu(button(page, 'Actions for Annual cupping'), 'Duplicate');
      await expect(page.getByLabel('Event title')).toHaveValue('Annual cupping (copy)');
      await button(page, 'Create').click();
      // The text matches the event and its copy, so two rows are compared in order. The copy keeps
      // the times.
      await expect(row(page, 'Annual cupping')).toContainText([/7:30\sAM-9:30/, /\(copy\).*7:30\sAM-9:30/]);
    });

    test('a batch change in a module names what was refused', async ({ page, company }) => {
      await signIn(page, company, ADMIN, `${AREA}/modules/editor/903`);
      await expect(contentsIn(page, 'All content')).toHaveCount(5);
      await page.getByRole('checkbox', { name: 'All content' }).check();
      // On the phone the batch menu is nested in another menu, so it takes one more step to reach
      // the same entry.
      if (screen === 'phone') {
        await chooseFromMenu(button(page, 'More actions'), 'Batch edit');
        await page.getByRole('menuitem', { name: 'Unpublish' }).click();
      } else {
        await chooseFromMenu(button(page, 'Batch edit'), 'Unpublish');
      }
      // Looking within the dialog keeps this click away from a button of the same name in the page
      // behind it.
      await button(page.getByRole('dialog'), 'Unpublish').click();
      await expect(row(page, 'The spring menu')).toContainText('Draft content cannot be unpublished');
      await confirm(page, 'Close');
      // Five contents were chosen and the draft was refused, which leaves four. The refusal of one
      // doesn't stop the others.
      await expect(page.getByRole('img', { name: 'Unpublished: 4' })).toBeVisible();
      await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0);
    });
  });
}

for (const { kind, address, taken } of [
  { kind: 'course', address: 'courses/edit/921', taken: 'safe' },
  { kind: 'module', address: 'modules/edit/901', taken: 'MLK' },
]) {
  test(`a taken code shows at the field of a ${kind}`, async ({ enter, allowError }) => {
    allowError(/409/);
    const page = await enter(ADMIN, `${AREA}/${address}`);
    const code = page.getByLabel(`${kind} ID`);
    await code.fill(taken);
    await button(page, 'Save').click();
    // The message must be tied to the field as its description, so that a screen reader announces
    // it along with the focus that the next check expects.
    await expect(code).toHaveAccessibleDescription(new RegExp(`used by another ${kind},`));
    await expect(code).toBeFocused();
    // Saving stays blocked until the code is changed; another press with the same code would be
    // refused again.
    await expect(button(page, 'Save')).toBeDisabled();

    await code.fill('NEW-1');
    await button(page, 'Save').click();
    // The search finds NEW-1 by its beginning and regardless of case.
    await page.getByRole('searchbox', { name: 'ID' }).fill('new-');
    await expect(page.locator('tbody tr')).toContainText(['NEW-1']);
    // The check above tolerates further rows, so the count is needed to show that the search
    // removed the others.
    await expect(page.locator('tbody tr')).toHaveCount(1);
  });
}

test('a suggestion that is being pressed doesn’t empty its field', async ({ enter }) => {
  const page = await enter(ADMIN, `${AREA}/modules/create`);
  const field = page.getByPlaceholder('Search and select a user');
  await field.fill('Luca');
  // The click is split into its parts to look at the moment between pressing and releasing, when
  // the field may lose the focus but must keep its text. The user is added on release.
  await page.getByRole('option', { name: 'Luca Bianchi' }).hover();
  await page.mouse.down();
  await expect(field).toHaveValue('Luca');
  await page.mouse.up();
  await expect(button(page, 'Remove: Luca Bianchi')).toBeVisible();
});

test('the lists show all their columns on a small laptop', async ({ enter }) => {
  const page = await enter(ADMIN, `${AREA}/courses`);
  await page.setViewportSize({ width: 1280, height: 800 });
  for (const name of ['Courses', 'Modules', 'Content library', 'Events']) {
    await link(page, name).click();
    const table = page.getByRole('table', { name });
    // The widths depend on what the cells contain, so they are measured once a row is there.
    await table.locator('tbody tr').first().waitFor();
    // The table's parent is the box that would scroll. A content of 1300 pixels in a box of 1230
    // would give 70 hidden ones; 0 means that nothing is cut off. The list's name is passed along
    // to tell which one failed.
    const hidden = await table.locator('..').evaluate(box => box.scrollWidth - box.clientWidth);
    expect(hidden, name).toBe(0);
  }
});

test('the forms ask before changes are lost', async ({ enter }) => {
  const page = await enter(ADMIN, `${AREA}/courses`);
  // The changes are functions, so each runs when its own form is open. The empty title for events
  // leaves the list unfiltered, and the first row with an actions menu is taken.
  for (const [list, record, change] of [
    ['Courses', 'Safe at work', () => page.getByLabel('Provider').fill('Somebody else')],
    ['Modules', 'Food hygiene', () => button(page, 'Remove: Nina Baumann').click()],
    ['Events', '', () => page.getByLabel('Venue name').fill('Elsewhere')],
  ] as const) {
    await link(page, list).click();
    await page.getByRole('table', { name: list }).getByRole('searchbox', { name: 'Title' }).fill(record);
    await page
      .getByRole('table', { name: list })
      .getByRole('button', { name: `Actions for ${record}` })
      .first()
      .click();
    await page.getByRole('menuitem', { name: 'Edit' }).click();
    await change();
    const question = page.waitForEvent('dialog');
    // Not awaited, because the reload is held up by the browser's question, and waiting here would
    // keep the next line from answering it. Dismissing the question stays on the page.
    void page.evaluate(() => location.reload());
    await (await question).dismiss();
    // Three ways out are tried in turn: reloading, Discard and a link. The first two are declined
    // and must leave the form open; the last is accepted and leads back to the list for the next
    // round.
    await button(page, 'Discard').click();
    await confirm(page, 'Stay on this page');
    await expect(page).toHaveURL(/edit/);
    await link(page, list).click();
    await confirm(page, 'Leave this page');
    await expect(page.getByRole('table', { name: list })).toBeVisible();
  }
});

test('a form waits with its changes for whoever has to sign in again', async ({
  page,
  company,
  allowError,
}) => {
  allowError(/status of 40[01]/);
  const event = `${AREA}/events/edit/931`;
  // Set up before signing in, so that the response can't slip by, and awaited before the session
  // expires, so that this request is over by then and it is Save that meets the expiry.
  const visit = page.waitForResponse('**/rest/apps/track');
  await signIn(page, company, ADMIN, event);
  await page.getByLabel('Event title').fill('Annual cupping');
  await page.getByLabel('Event date').fill('2040-03-07');
  await visit;
  await company.expire(ADMIN, true);
  await button(page, 'Save').click();
  await button(page, 'OK').click();
  await page.getByLabel('Password', { exact: true }).waitFor();
  // Signing in again leads back to the same event. The title typed before must still be there,
  // although it was never saved, and the date is checked in the list after saving.
  await signIn(page, company, ADMIN, event);
  await expect(page.getByLabel('Event title')).toHaveValue('Annual cupping');
  await button(page, 'Save').click();
  await expect(row(page, 'Annual cupping')).toContainText('3/7/40');
});

test('who only organises events gets their own, and no courses', async ({ enter, allowError }) => {
  allowError(/403/);
  const page = await enter('hannah.vogel', `${AREA}/events`);
  await expect(row(page, 'Hannah Vogel')).toHaveCount(2);
  // Both counts are needed: two rows carry her name, and there are no others, so nobody else's
  // events are listed.
  await expect(page.locator('tbody tr')).toHaveCount(2);
  await page.goto(`${AREA}/courses`);
  await expect(button(page, 'Try again')).toBeVisible();
});
