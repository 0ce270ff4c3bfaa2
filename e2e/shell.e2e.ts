/*
 * Checks the frame around the pages: main menu, header, account menu, lists that keep their state,
 * feedback, release notes and the offer of a new version. Most tests enter as a user, act through
 * roles and names as assistive technology sees them, and wait for visible results. Where timing
 * matters, the company object slows the server down or makes it fail, and heal() ends that before
 * the outcome is checked. The account helpers build on each other: one company is prepared for a
 * second account, the menu is opened, and the name on its button tells when a change is complete.
 */
import type { Locator, Page } from '@playwright/test';
import {
  PHONE,
  SERVER_ERROR,
  TestCompany,
  chooseFromMenu,
  expect,
  expectAccessible,
  notice,
  press,
  signIn,
  test,
} from './support';

/**
 * The name is English, so this helper finds nothing for a user with another language. The test
 * with the German menu has its own locator for that reason.
 */
const menu = (page: Page) => page.getByRole('navigation', { name: 'Main menu' });
/**
 * Compared with an array, the entries must agree in number and order, so an entry too many fails
 * as well as a missing one.
 */
const entries = (page: Page) => menu(page).getByRole('listitem');
const accountMenu = (page: Page) => page.getByRole('button', { name: /^Account of/ });

/** A change of the account loads the client anew and signs every account in again. */
const expectAccount = (page: Page, name: string) =>
  expect(accountMenu(page)).toHaveAccessibleName(`Account of ${name}`, { timeout: 20_000 });

/** The accounts in their menu, the current one first. */
async function openAccounts(page: Page) {
  // Opened by key, so that every test that uses the menu also proves that it works without a
  // mouse. The wait for Log Out makes sure that the content is there before a caller looks for its
  // own button.
  await accountMenu(page).press('Enter');
  const dialog = page.getByRole('dialog');
  await expect(dialog.getByRole('button', { name: 'Log Out' })).toBeVisible();
  return dialog;
}

/** Where Nina Baumann has an account, who has read the release note. */
async function anotherCompany(page: Page): Promise<TestCompany> {
  // The random number in base 36 loses its leading "0." and gives up to eight characters, for
  // example 0.k3f9x2ab1 becomes k3f9x2ab. Each call thus gets a company of its own, untouched by
  // earlier runs.
  const other = new TestCompany(`harbourpine--${Math.random().toString(36).slice(2, 10)}`);
  // Must run while the page is already on the client's address, since localStorage belongs to the
  // origin. Without this record the release note would open over the page at the first sign-in.
  await page.evaluate(
    account => localStorage.setItem(account, JSON.stringify({ releaseNoteDate: '2024-08-12' })),
    `${other.id}-nina.baumann`,
  );
  return other;
}

test('frames every page, for all eyes and hands', async ({ enter }) => {
  const page = await enter('elena.marti');
  await expect(entries(page)).toHaveText([
    /News/,
    /Streams/,
    /Chat/,
    /Learn/,
    /Coaching/,
    /Reports/,
    /Manage/,
  ]);
  await expect(menu(page).getByRole('link', { name: 'News' })).toHaveAttribute('aria-current', 'page');
  await expectAccessible(page, 'trelva-main-menu');
  await expectAccessible(page, 'trelva-header');

  await page.getByRole('button', { name: 'Skip to content' }).press('Enter');
  await expect(page.getByRole('main')).toBeFocused();

  // The list opens as a dialog over the page: the address stays /home, and Escape gives the focus
  // back to the button that opened it.
  const contacts = page.getByRole('button', { name: 'Contact list' });
  await contacts.press('Enter');
  await expect(page.getByRole('dialog', { name: 'Contact list' })).toBeFocused();
  expect(new URL(page.url()).pathname).toBe('/home');
  await page.keyboard.press('Escape');
  await expect(contacts).toBeFocused();

  await openAccounts(page);
  // Overlays of the CDK hang in a container of their own beside the client's elements, so a check
  // of the header would miss them.
  await expectAccessible(page, '.cdk-overlay-container');
  await page.keyboard.press('Escape');
  await expect(accountMenu(page)).toBeFocused();
});

test("names the header's buttons to mouse and keyboard", async ({ enter }) => {
  const page = await enter('jonas.keller');
  const search = page.getByRole('banner').getByRole('link', { name: 'Search' });
  const tooltip = page.locator('mat-tooltip-component');
  // The exact number makes a change noticeable: a further header button with a tooltip, or one
  // that has lost it, fails here.
  await expect(page.getByRole('banner').locator('.mat-mdc-tooltip-trigger')).toHaveCount(3);
  await search.hover();
  await expect(tooltip).toHaveText('Search');
  // The first tooltip must be gone before the keyboard's turn, or the locator could still find the
  // text of the search link.
  await page.mouse.move(700, 700);
  await expect(tooltip).toHaveCount(0);
  // Focus moves backwards from the search link to the button before it, whose tooltip must appear
  // without any pointer.
  await search.press('Shift+Tab');
  await expect(tooltip).toHaveText('Notifications');
});

test('comes back to where the user was reading', async ({ enter }) => {
  const page = await enter('elena.marti');
  const main = page.getByRole('main');
  // The scrolling area is the main element and not the window. Rounding evens out the fractions
  // that scrollTop can have.
  const position = () => main.evaluate(({ scrollTop }) => Math.round(scrollTop));
  // scrollTo goes no further than the content allows. While the posts are still loading, 700 could
  // be out of reach and the area would stop short of it.
  await expect.poll(() => main.evaluate(({ scrollHeight }) => scrollHeight)).toBeGreaterThan(2000);
  await main.evaluate(area => area.scrollTo(0, 700));
  await menu(page).getByRole('link', { name: 'Coaching' }).click();
  await expect.poll(position).toBe(0);
  // Going back restores 700, while the menu link to the same page further down counts as a new
  // visit and starts at 0.
  await page.goBack();
  await expect.poll(position).toBe(700);
  await menu(page).getByRole('link', { name: 'Coaching' }).click();
  await menu(page).getByRole('link', { name: 'News' }).click();
  await expect.poll(position).toBe(0);
});

const edit = (row: Locator) => row.getByRole('link', { name: /^Edit/ });
const title = (row: Locator) => row.getByRole('link').first();
/**
 * For each list: a search text, the link of a row that opens its form, and the button that leads
 * back from there. Some forms return through Save or Update although nothing was changed.
 */
const LISTS: { list: string; text: string; form: (row: Locator) => Locator; leave: string }[] = [
  { list: '/management/users', text: 'a', form: title, leave: 'Back' },
  { list: '/management/teams/chats', text: 'a', form: edit, leave: 'Discard' },
  { list: '/management/learners/content-library', text: 'e', form: edit, leave: 'Back' },
  { list: '/management/learners/courses', text: 'e', form: title, leave: 'Discard' },
  { list: '/management/learners/modules', text: 'e', form: title, leave: 'Back' },
  { list: '/management/learners/events', text: 'e', form: title, leave: 'Save' },
  { list: '/management/streams', text: 'e', form: edit, leave: 'Update' },
  { list: '/management/streams-categories', text: 'e', form: edit, leave: 'Discard' },
];

for (const { list, text, form, leave } of LISTS) {
  test(`finds ${list} again as it was left`, async ({ enter }) => {
    const page = await enter('elena.marti', list);
    const main = page.getByRole('main');
    const rows = main.locator('tbody tr');
    const search = main.getByRole('searchbox').first();
    await expect(rows.first()).toBeVisible();
    await main.getByRole('columnheader').getByRole('button').first().click();
    // The lists need not agree on the name of their search parameter, so any parameter with
    // exactly this value will do. The wait is set up before the text is typed, or a quick answer
    // could be missed.
    const found = page.waitForResponse(response =>
      [...new URL(response.url()).searchParams.values()].includes(text),
    );
    await search.fill(text);
    await found;
    // The answer has arrived, but the rows may not be drawn yet. Without this wait the next lines
    // could read the old ones.
    await expect(main.locator('[aria-busy=true]')).toHaveCount(0);
    const next = main.getByRole('button', { name: 'Next page' });
    // isEnabled answers at once and does not retry, so the list must be at rest by now. A result
    // that fits on one page skips this step and is tested without paging.
    if (await next.isEnabled()) {
      await next.click();
      await expect(main.getByRole('button', { name: 'Previous page' })).toBeEnabled();
    }
    // The last row lies far down, which usually gives a scroll position other than 0 to come back
    // to.
    const row = form(rows.last());
    await row.scrollIntoViewIfNeeded();
    // The order is taken from the text of the column header that is marked as sorted, so a sort
    // that is lost or has moved to another column changes the state.
    const state = async () => ({
      rows: await rows.allTextContents(),
      search: await search.inputValue(),
      order: await main.locator('[aria-sort]:not([aria-sort=none])').allTextContents(),
      position: await main.evaluate(({ scrollTop }) => Math.round(scrollTop)),
    });
    const before = await state();

    await row.click();
    // The list must be gone before the form is left. Otherwise the comparison could succeed on
    // rows that had never been away.
    await expect(rows).toHaveCount(0);
    await main.getByRole('button', { name: leave, exact: true }).first().click();
    await expect.poll(state).toEqual(before);
    await page.reload();
    // A reload must bring back rows, search and order. The scroll position may differ, so any
    // number is accepted.
    await expect.poll(state).toEqual({ ...before, position: expect.any(Number) });
  });
}

test('finds the sections of a module open again', async ({ enter }) => {
  const page = await enter('elena.marti', '/management/learners/modules/editor/901');
  const content = page.locator('trelva-module-section-item .link').first();
  // Looks for a closed section, so the test cannot pass on one that was open from the start. After
  // going back nothing is clicked: the content must be visible by itself.
  await page.locator('trelva-module-section-header').first().getByRole('button', { expanded: false }).click();
  await content.click();
  await expect(page).toHaveURL(/content-library/);
  await page.goBack();
  await expect(content).toBeVisible();
});

test.describe('on a phone', () => {
  test.use(PHONE);

  test('has the areas in a bar at the bottom', async ({ page, company }) => {
    await signIn(page, company, 'elena.marti');
    // Reports and Manage are not in the bar even for this user, and Account takes the last place.
    await expect(entries(page)).toHaveText([/News/, /Streams/, /Chat/, /Learn/, /Coaching/, /Account/]);
    const bar = await menu(page).boundingBox();
    // The lower edge is top plus height: a bar 64 high that starts at 780 ends at 844. A menu that
    // is not drawn has null for its box and fails too.
    expect(bar && Math.round(bar.y + bar.height)).toBe(844);
    await expectAccessible(page, 'trelva-main-menu');

    // High contrast leaves no colour but its own.
    await page.emulateMedia({ forcedColors: 'active' });
    const ground = await menu(page).evaluate(element => getComputedStyle(element).backgroundColor);
    // In forced colours the browser replaces the page's own, so the current entry must still stand
    // out from the ground of the menu by its background.
    await expect(menu(page).locator('[aria-current]')).not.toHaveCSS('background-color', ground);
  });

  test('signs out on the page of the accounts', async ({ page, company }) => {
    await signIn(page, company, 'elena.marti');
    await menu(page).getByRole('link', { name: 'Account' }).click();
    await page.getByRole('link', { name: 'Manage accounts' }).click();
    await expectAccessible(page);
    await page.getByRole('button', { name: 'Log Out' }).click();
    await expect(page).toHaveURL('/login');
    await expect(page.getByLabel('Password', { exact: true })).toBeVisible();
  });
});

test('answers every click on a slow server, once', async ({ enter, company }) => {
  const page = await enter('elena.marti', '/management/learners/courses');
  const sign = page.getByRole('progressbar', { name: 'Loading' });
  const course = page.locator('tbody tr').first();
  // Method and path are kept without the query, for example "GET /rest/x", which is what the
  // patterns below are tested against.
  const asked: string[] = [];
  page.on('request', request => asked.push(`${request.method()} ${new URL(request.url()).pathname}`));
  const sent = (what: RegExp) => asked.filter(one => what.test(one)).length;

  const link = course.getByRole('link').first();
  await expect(link).toBeVisible();
  // The long delay holds the answers back until heal(), so there is time to click again while the
  // first click is still being worked on.
  await company.fail({ path: '/rest/', delay: 60_000 });
  // Emptied in place because the listener goes on writing to this same array. From here on it
  // holds what the clicks have caused.
  asked.length = 0;
  await link.click();
  await expect(sign).toBeVisible();
  // The second click on the same link comes while the first still waits, and must not send the
  // request again.
  await link.click();
  await company.heal();
  await expect(page.getByRole('heading', { name: 'Edit course' })).toBeVisible();
  await expect(sign).toBeHidden();
  expect(sent(/GET .*course/)).toBe(1);
  await page.goBack();

  const askForDeletion = async () => {
    await chooseFromMenu(course.getByRole('button', { name: /^Actions for/ }), 'Delete');
  };
  // The first dialog is opened while the server is still quick. The delay begins just before the
  // deletion is confirmed.
  await askForDeletion();
  await company.fail({ path: '/rest/', delay: 60_000 });
  await press(page.getByRole('dialog'), 'Delete');
  await expect(sign).toBeVisible();
  // Asking again while the deletion is under way must open no dialog, so a second DELETE cannot be
  // sent.
  await askForDeletion();
  await expect(page.getByRole('dialog')).toBeHidden();
  await company.heal();
  // The count is taken after the sign has gone, when the deletion has been answered.
  await expect(sign).toBeHidden();
  expect(sent(/DELETE/)).toBe(1);

  await company.fail({ path: '/rest/', delay: 60_000 });
  await (await openAccounts(page)).getByRole('button', { name: 'Log Out' }).click();
  await expect(sign).toBeVisible();
  await company.heal();
  await expect(page).toHaveURL(/\/login/);
});

test('keeps the second half of a double click from what the first has brought', async ({ enter }) => {
  const page = await enter('elena.marti', '/management/learners/courses');
  const row = page.locator('tbody tr').first();
  const title = await row.getByRole('link').first().textContent();
  // The first click opens the menu. If the second were let through, it could close the menu again
  // or strike an entry, and the next line would not find Delete as expected.
  await row.getByRole('button', { name: /^Actions for/ }).dblclick({ delay: 40 });
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  const answer = page.getByRole('dialog').getByRole('button', { name: 'Delete' }).last();
  // So that the answer lies above a link of the page.
  const { x, y, width, height } = (await answer.boundingBox())!;
  // The link is moved under the button of the dialog. Once the first click has closed the dialog,
  // a second click that got through would hit the link and leave the page.
  await row
    .locator('a')
    .first()
    .evaluate(
      (link, box) =>
        Object.assign(link.style, {
          position: 'fixed',
          left: `${box.x}px`,
          top: `${box.y}px`,
          padding: '20px',
        }),
      { x, y: y - 10, width, height },
    );
  // The course must be gone and the address unchanged: the first click has counted, the second has
  // not.
  await answer.dblclick({ delay: 40 });
  await expect(page.getByRole('link', { name: title!, exact: true })).toBeHidden();
  await expect(page).toHaveURL('/management/learners/courses');
});

test.describe('of another company', () => {
  test.use({ companyName: 'bergblick' });

  test('speaks the user’s language and wears the company’s colour', async ({ page, company }) => {
    await signIn(page, company, 'karim.benali');
    const nav = page.getByRole('navigation', { name: 'Hauptmenü' });
    await expect(nav.getByRole('listitem')).toHaveText([/News/, /Chat/, /Lernen/, /Coaching/]);
    // The company's #8c3b4a, as dark as white text needs it.
    await expect(nav).toHaveCSS('background-color', 'oklch(0.34 0.08 10.739)');
    await expectAccessible(page, 'trelva-main-menu');
  });
});

test('leaves an unfinished post with the account that wrote it, and asks before it signs that out', async ({
  enter,
  company,
  allowError,
}) => {
  allowError(/500|^[\w$]+ .*chunk/);
  const page = await enter('elena.marti', '/home/create');
  const title = page.getByRole('textbox', { name: 'Title' });
  await title.fill('Half a post');
  const other = await anotherCompany(page);
  // Adding an account asks no question here, because the post is kept for its author. Only signing
  // that account out brings up the question.
  await (await openAccounts(page)).getByRole('button', { name: 'Add Account' }).click();
  const dialog = page.getByRole('dialog', { name: 'Add another account' });
  await dialog.getByLabel('Company ID').fill(other.id);
  await dialog.getByLabel('Username').fill('nina.baumann');
  await dialog.getByLabel('Password', { exact: true }).fill(other.password);
  await page.keyboard.press('Enter');
  await expectAccount(page, 'Nina Baumann');
  await page.getByRole('link', { name: 'Create a post' }).click();
  // The second user must find an empty form, not the text of the first one.
  await expect(title).toHaveValue('');

  await (await openAccounts(page)).getByRole('button', { name: /Elena Marti/ }).click();
  await expectAccount(page, 'Elena Marti');
  await page.getByRole('link', { name: 'Create a post' }).click();
  await expect(title).toHaveValue('Half a post');

  const logOut = async () => (await openAccounts(page)).getByRole('button', { name: 'Log Out' }).click();
  await logOut();
  await press(page, 'Stay on this page');
  // Limited to one failure, so the last attempt to sign out succeeds without heal().
  await company.fail({ path: '/rest/oauth2', status: 500, times: 1 });
  await logOut();
  await press(page, 'Leave this page');
  await expect(notice(page)).toContainText(SERVER_ERROR);
  // Agreeing to leave is not enough to discard the post: it must still be there when the server
  // has refused the sign-out.
  await expect(title).toHaveValue('Half a post');
  await logOut();
  await press(page, 'Leave this page');
  await expectAccount(page, 'Nina Baumann');
});

test('adds an account, switches and signs out, all from the keyboard', async ({ enter, allowError }) => {
  allowError(/400 .*oauth2\/token/);
  const page = await enter('elena.marti', '/management/alerts/create');
  const other = await anotherCompany(page);
  await page.getByLabel('Alert message').fill('The lift is stuck');

  const accounts = await openAccounts(page);
  await accounts.getByRole('button', { name: 'Add Account' }).press('Enter');
  // An unfinished alert is asked about as soon as an account is added, unlike the unfinished post
  // in the test before.
  await page.getByRole('button', { name: 'Leave this page' }).press('Enter');
  const dialog = page.getByRole('dialog', { name: 'Add another account' });
  await expect(dialog.getByLabel('Company ID')).toBeFocused();
  // Typing goes to whatever has the focus, so these lines also fix the order of the fields:
  // company, user name, password.
  await page.keyboard.type(other.id);
  await page.keyboard.press('Tab');
  await page.keyboard.type('nina.baumann');
  await page.keyboard.press('Tab');
  await page.keyboard.type('wrong');
  await page.keyboard.press('Enter');
  await expect(dialog.getByRole('alert')).toContainText('Invalid username/password');
  await expect(dialog.getByLabel('Password', { exact: true })).toBeFocused();
  // Typed without clearing the field first. The wrong password must therefore have been removed or
  // selected, or both would be sent as one.
  await page.keyboard.type(other.password);
  await page.keyboard.press('Enter');

  await expectAccount(page, 'Nina Baumann');
  await (await openAccounts(page)).getByRole('button', { name: /Elena Marti/ }).press('Enter');
  await expectAccount(page, 'Elena Marti');

  await (await openAccounts(page)).getByRole('button', { name: 'Log Out' }).press('Enter');
  await expectAccount(page, 'Nina Baumann');
  // With a single account left there is nothing to switch to, and the heading must be absent.
  await expect((await openAccounts(page)).getByRole('heading', { name: 'Switch Account' })).toHaveCount(0);
});

test('takes feedback with a picture, and keeps it when sending fails', async ({
  enter,
  company,
  allowError,
}) => {
  allowError(/500/);
  const page = await enter('jonas.keller');
  const button = menu(page).getByRole('button', { name: 'Feedback' });
  await button.press('Enter');
  const dialog = page.getByRole('dialog', { name: 'Feedback' });
  await dialog.getByLabel('Message').fill('The rota is hard to find.');
  const chooser = page.waitForEvent('filechooser');
  await dialog.getByRole('button', { name: 'Browse files' }).click();
  // The path is relative to the directory in which the tests are started.
  await (await chooser).setFiles('platform/seed/pictures/forest.jpg');
  await expectAccessible(page, '.cdk-overlay-container');

  await company.fail({ path: '/rest/feedback/create', status: 500 });
  await dialog.getByRole('button', { name: 'Submit' }).click();
  await expect(notice(page)).toContainText('Sadly an error occurred');
  await expect(dialog.getByLabel('Message')).toHaveValue('The rota is hard to find.');

  await company.heal();
  // Nothing is filled in again: the dialog has stayed open with its message, and the second
  // attempt sends what the first could not.
  await dialog.getByRole('button', { name: 'Submit' }).click();
  await expect(notice(page)).toContainText('has been submitted');
  await expect(dialog).toBeHidden();
  await expect(button).toBeFocused();
});

test('shows the note of a release once', async ({ enter }) => {
  const page = await enter('luca.bianchi');
  // Removes the records that end in the user's name and thereby what is known about the note. The
  // list of accounts has another key, so the user stays signed in through the reload.
  await page.evaluate(() =>
    Object.keys(localStorage)
      .filter(key => key.endsWith('luca.bianchi'))
      .forEach(key => localStorage.removeItem(key)),
  );
  await page.reload();
  const note = page.getByRole('dialog', { name: 'Release notes' });
  await note.getByRole('button', { name: 'Italiano' }).click();
  await expect(note.getByText('Nella tua lingua')).toBeInViewport();
  await expectAccessible(page, '.cdk-overlay-container');
  await page.keyboard.press('Escape');
  await expect(note).toBeHidden();
  await page.reload();
  // A note that is not drawn yet counts as hidden too, so the menu must be there before its
  // absence means anything.
  await expect(menu(page)).toBeVisible();
  await expect(note).toBeHidden();
});

test('offers a newly published version', async ({ page, company }) => {
  // The clock is replaced before the client loads, so that its timers run on the false time from
  // the start.
  await page.clock.install();
  await signIn(page, company, 'jonas.keller');
  // The other version is served only after the sign-in, so the client has started before it
  // appears.
  await page.route('**/build-version.txt', route => route.fulfill({ body: 'M65.Final' }));
  // Lets 61 seconds pass at once and runs the timers due in them, enough for a check that comes
  // once a minute.
  await page.clock.runFor(61_000);
  const reloaded = page.waitForEvent('load');
  await page.getByRole('button', { name: 'REFRESH NOW' }).click();
  await reloaded;
});

test('offers the new page when a part of the old one is gone', async ({ enter, allowError }) => {
  allowError(/chunk-|NG0750/);
  const page = await enter('elena.marti');
  // Some parts load by themselves when nothing else is to do, and would be missed first.
  await page.reload();
  // The files must be blocked after the idle loading is done. Otherwise a part fetched in the
  // background could raise the notice before any button is pressed.
  await page.waitForLoadState('networkidle');
  await page.route('**/chunk-*.js', route => route.fulfill({ status: 404 }));
  // The notice is closed after each round, so the second one must come from the second button and
  // cannot be left over from the first.
  for (const name of ['Feedback', 'Filter']) {
    await page.getByRole('button', { name }).click();
    await expect(notice(page)).toContainText('A new version is available');
    await notice(page).getByRole('button', { name: 'Close' }).click();
    await expect(notice(page)).toBeHidden();
  }
});
