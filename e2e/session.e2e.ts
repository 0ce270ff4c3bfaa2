/*
 * Drives the client through the life of a session: renewal, sign-out, an end set by the server, a
 * switch of account, damaged storage and a server that is down. A typical test signs in or stores
 * accounts, lets the company object disturb the server, and then compares what the page shows with
 * what the browser has stored. Tabs opened from the same browser context share localStorage, but
 * each has a sessionStorage of its own, and many of the tests with two tabs rest on that
 * difference. Waits for a response, a load or a new tab are set up before the step that causes
 * them, because Playwright does not report events that have already passed.
 */
import type { Page } from '@playwright/test';
import type { StoredAccount } from '../src/app/core/session/accounts/stored-account';
import { downloaded } from './download';
import { ARTICLE, liveLayer } from './frames.support';
import {
  TestCompany,
  expect,
  expectAccessible,
  link,
  signIn,
  storeAccounts,
  submitSignIn,
  test,
} from './support';

/**
 * The same key serves localStorage and, in the test of the copied tab, sessionStorage. It is
 * handed to page.evaluate as an argument because a function that runs in the browser cannot see
 * the constants of this module.
 */
const ACCOUNTS = 'marlune-accounts';
const LANGUAGE_PAGE = '/account/my-profile/language';

const accountMenu = (page: Page) => page.getByRole('button', { name: /^Account of/ });
/**
 * Patterns fix the start of the name and leave its end open, since an entry may carry more than
 * its title, such as the word about unread items that Coaching gets further down.
 */
const menuLink = (page: Page, name: RegExp) => page.getByRole('navigation').getByRole('link', { name });
/**
 * Without exact, getByLabel would also accept longer labels that merely contain the word.
 */
const passwordField = (page: Page) => page.getByLabel('Password', { exact: true });
/**
 * The assertion retries until the name matches, so it also serves as the wait for a client that
 * has finished signing in.
 */
const expectAccount = (page: Page, name: string) =>
  expect(accountMenu(page)).toHaveAccessibleName(`Account of ${name}`);

/** The companies whose accounts outlive the page, the current one first. */
const storedAccounts = (page: Page) =>
  page.evaluate(
    key =>
      (JSON.parse(localStorage.getItem(key) ?? '[]') as { companyId: string }[]).map(
        ({ companyId }) => companyId,
      ),
    ACCOUNTS,
  );

/** How often the tabs of this browser have asked for new tokens. */
function countRenewals(page: Page): () => number {
  let renewals = 0;
  // Listening on the context instead of the page catches the requests of its other tabs too. A
  // request without a body has null as its post data and adds 0.
  page.context().on('request', request => {
    renewals += request.postData()?.includes('grant_type=refresh_token') ? 1 : 0;
  });
  // A function is returned because the number goes on growing: the caller reads it once the tabs
  // have settled.
  return () => renewals;
}

// An init script runs before the page's own scripts and again after a reload, so the client finds
// the browser online from its first line on.
test.beforeEach(async ({ page }) => {
  // Machines that run tests may have no network but their own.
  await page.addInitScript(() => Object.defineProperty(navigator, 'onLine', { get: () => true }));
});

test('two tabs whose token has expired renew it once and go on', async ({
  page,
  company,
  watch,
  allowError,
}) => {
  allowError(/401/);
  await signIn(page, company, 'jonas.keller', LANGUAGE_PAGE);
  // The reload drops what the sign-in left in memory, so both tabs start from what the browser has
  // kept.
  await page.reload();
  await page.waitForURL(LANGUAGE_PAGE);
  await expectAccount(page, 'Jonas Keller');
  const other = watch(await page.context().newPage());
  await other.goto(LANGUAGE_PAGE);
  await expectAccount(other, 'Jonas Keller');

  // Counting starts after both tabs have signed in, so that requests made on the way there do not
  // spoil the expected 1.
  const renewals = countRenewals(page);
  await company.expire();
  // Both clicks go out together, so that both tabs meet the expired token at about the same time.
  // One after the other, the second could simply find the token that the first had renewed.
  await Promise.all([page, other].map(tab => menuLink(tab, /^News/).click()));
  for (const tab of [page, other]) {
    await expect(tab.getByRole('article').first()).toBeVisible();
  }
  // Read after both tabs show an article, when neither is still waiting for a token. A count of 2
  // would mean that each tab had renewed for itself.
  expect(renewals()).toBe(1);
});

test('signing out takes the other tabs and their drafts along', async ({ page, company, watch }) => {
  await signIn(page, company, 'luca.bianchi', LANGUAGE_PAGE);
  const other = watch(await page.context().newPage());
  await other.goto('/home/create');
  await other.getByLabel('Title').fill('Half a thought');
  // A record of somebody else's drafts lies in the same tab, to show that signing out clears by
  // account and not by the common part of the key.
  await other.evaluate(() => sessionStorage.setItem('marlune-drafts of-another-account', '{}'));

  await accountMenu(page).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Log Out' }).click();
  await expect(passwordField(page)).toBeVisible();
  // Nothing is clicked in this tab: it has to learn of the sign-out from the first one. It must
  // also clear its drafts itself, as no other tab can reach its sessionStorage.
  await expect(passwordField(other)).toBeVisible();
  const drafts = await other.evaluate(() =>
    Object.keys(sessionStorage).filter(key => key.includes('drafts')),
  );
  expect(drafts).toEqual(['marlune-drafts of-another-account']);
});

test('an account that its server ends gives way to the next one', async ({ page, company, allowError }) => {
  allowError(/40[01]|HttpErrorResponse/);
  const other = new TestCompany(`${company.id}-2`);
  await storeAccounts(page, [company, other], 'jonas.keller');
  await page.goto(LANGUAGE_PAGE);
  await expectAccount(page, 'Jonas Keller');
  // The order of the list is the order of succession: the first entry is the current account, the
  // second takes over when that one is gone.
  expect(await storedAccounts(page)).toEqual([company.id, other.id]);

  // With true the session cannot be renewed quietly, as it is after the plain expire() of the
  // first test: the page has to ask for a new sign-in.
  await company.expire('jonas.keller', true);
  await menuLink(page, /^News/).click();
  const notice = page.getByRole('dialog').filter({ hasText: 'Please sign in again to continue.' });
  await expect(notice).toHaveCount(1);
  await expectAccessible(page);
  // Escape must not close the notice, for its button is still needed two steps later.
  await page.keyboard.press('Escape');
  const reloaded = page.waitForEvent('load');
  await notice.getByRole('button', { name: 'OK' }).click();
  await reloaded;
  // The user has the same name at both companies, so the name alone does not prove the change. The
  // stored ids on the next line do.
  await expectAccount(page, 'Jonas Keller');
  expect(await storedAccounts(page)).toEqual([other.id]);
});

test('a picture gives way to the word that the session has ended', async ({ page, company, allowError }) => {
  allowError(/40[01]|HttpErrorResponse|HTTP Authentication failed/);
  await signIn(page, company, 'elena.marti', '/messages/603');
  await page.getByRole('main').locator('a[data-gallery]').first().click();
  await expect(page.locator('trelva-media-gallery img').first()).toBeVisible();
  await company.expire('elena.marti', true);
  // The test clicks nothing after the session has ended. It closes the socket instead, while the
  // picture still lies over the page.
  await company.socket('close', 'elena.marti');
  const notice = page.getByRole('dialog').filter({ hasText: 'Please sign in again to continue.' });
  // Playwright clicks a button only when nothing covers it, so this step also shows that the
  // gallery is out of the way.
  await notice.getByRole('button', { name: 'OK' }).click();
  await expect(passwordField(page)).toBeVisible();
});

test('a session that ends on the way out of an article or into it costs neither the visit nor the way', async ({
  page,
  company,
  allowError,
}) => {
  allowError(/40[01]|HttpErrorResponse/);
  // A page still talks to the server once it stands there: the session must not end before that.
  const reportOfVisit = () => page.waitForResponse('**/rest/apps/track');
  // The sign-in comes as a function, so that the waits for the two answers stand before it starts.
  // Awaiting them at the end keeps a later expire() from striking requests that belong to the
  // opening of the article.
  const openArticle = async (signInThere: () => Promise<void>) => {
    const lastAnswers = Promise.all([reportOfVisit(), page.waitForResponse(/\/annotations\?/)]);
    await signInThere();
    await expect(page).toHaveURL(ARTICLE);
    await expect(liveLayer(page)).toBeVisible();
    await lastAnswers;
  };
  const signInAgain = () =>
    openArticle(async () => {
      await page.getByRole('dialog').getByRole('button', { name: 'OK' }).click();
      await submitSignIn(page, company, 'jonas.keller');
    });
  await openArticle(() => signIn(page, company, 'jonas.keller', ARTICLE));
  await company.expire('jonas.keller', true);
  await menuLink(page, /^News/).click();
  // The session ended on the way to News, yet the new sign-in is expected to lead back to the
  // article that was being left, so its visit is not lost.
  await signInAgain();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Exit' }).click();

  await expect(link(page, 'Repeat')).toBeVisible();
  await company.expire('jonas.keller', true);
  await link(page, 'Repeat').click();
  // The address is now that of the error page. The sign-in that follows must still find the
  // article, so the intended address has to be remembered apart from the one shown.
  await expect(page).toHaveURL('/error/unavailable');
  await signInAgain();
  // Waits for one more answer from the tracking address, which shows that leaving the article is
  // still reported after two sessions have ended.
  const visit = reportOfVisit();
  await page.goBack();
  await expect(link(page, 'Repeat')).toBeVisible();
  await visit;

  // The way to the chats waits for the server before their page opens.
  await company.expire('jonas.keller', true);
  await menuLink(page, /^Chat/).click();
  await page.getByRole('dialog').getByRole('button', { name: 'OK' }).click();
  await submitSignIn(page, company, 'jonas.keller');
  await expect(page).toHaveURL('/messages');
});

test('whoever has signed in anew in one tab is not signed out by the other', async ({
  page,
  company,
  watch,
  allowError,
}) => {
  allowError(/40[01]|HttpErrorResponse/);
  await signIn(page, company, 'jonas.keller', LANGUAGE_PAGE);
  const other = watch(await page.context().newPage());
  await other.goto(LANGUAGE_PAGE);
  await expectAccount(other, 'Jonas Keller');
  await company.expire('jonas.keller', true);
  const confirmation = (tab: Page) => tab.getByRole('dialog').getByRole('button', { name: 'OK' });
  // Both tabs show the notice before either is confirmed, so the second is left with one that is
  // out of date as soon as the first has signed in again.
  for (const tab of [page, other]) {
    await menuLink(tab, /^News/).click();
    await expect(confirmation(tab)).toBeVisible();
  }
  await confirmation(page).click();
  await expect(passwordField(page)).toBeVisible();
  await signIn(page, company, 'jonas.keller', LANGUAGE_PAGE);
  // The late confirmation must not throw away the new session: this tab goes to the home page with
  // the account instead of the password field.
  await confirmation(other).click();
  await other.waitForURL('/home');
  await expectAccount(other, 'Jonas Keller');
});

test('each tab stays with its account', async ({ page, company, watch }) => {
  const second = new TestCompany(`${company.id}-2`);
  await second.control('settings', { name: 'Second Roastery' });
  // The sign-in is done by hand from the login page. Going back further down must end at /home all
  // the same, still with the first company.
  await page.goto('/login');
  await page.getByLabel('Company ID', { exact: true }).fill(company.id);
  await page.getByLabel('Username or e-mail').fill('jonas.keller');
  await passwordField(page).fill(company.password);
  await page.keyboard.press('Enter');
  await page.getByRole('dialog', { name: 'Release notes' }).press('Escape');
  const other = watch(await page.context().newPage());
  // This writes a list with the second company in front into the localStorage that both tabs
  // share. The first tab must keep to its own account nevertheless.
  await storeAccounts(other, [second, company], 'jonas.keller');
  await other.goto(LANGUAGE_PAGE);
  const banner = (tab: Page) => tab.getByRole('banner');
  await expect(banner(other)).toContainText('Second Roastery');

  await page.goBack();
  await expect(page).toHaveURL('/home');
  await expect(banner(page)).toContainText('Harbour & Pine');
  for (const [tab, name] of [
    [page, 'Harbour & Pine'],
    [other, 'Second Roastery'],
  ] as const) {
    // A reload is the moment at which a tab could fall for the first entry of the shared list. The
    // banner tells the two apart, as the user name is the same in both.
    await tab.reload();
    await expect(banner(tab)).toContainText(name);
    const opened = page.context().waitForEvent('page');
    // The modifier opens the link in a new tab, which must take over the account of the tab it
    // came from and not that of the list.
    await menuLink(tab, /^News/).click({ modifiers: ['ControlOrMeta'] });
    await expect(banner(watch(await opened))).toContainText(name);
  }
});

test('a copied tab goes on with the session of the first', async ({ page, company, watch, allowError }) => {
  allowError(/401/);
  await company.control('settings', { useSessionStorage: true });
  await signIn(page, company, 'jonas.keller', LANGUAGE_PAGE);
  // A tab opened by window.open starts with a copy of its opener's sessionStorage. The void keeps
  // evaluate from trying to hand the new window back as a result.
  const [copy] = await Promise.all([
    page.context().waitForEvent('page'),
    page.evaluate(address => void window.open(address), LANGUAGE_PAGE),
  ]);
  await expectAccount(watch(copy), 'Jonas Keller');
  const tokens = (tab: Page) =>
    tab.evaluate(key => {
      const [account] = JSON.parse(sessionStorage.getItem(key)!) as [StoredAccount];
      return account.refreshToken;
    }, ACCOUNTS);
  expect(await tokens(page)).toBe(await tokens(copy));

  await company.expire();
  // The copy renews its token first. The original tab still holds the old one in its own
  // sessionStorage, so equal tokens at the end mean that the renewed one has reached it by another
  // way.
  await menuLink(copy, /^News/).click();
  await expect(copy.getByRole('article').first()).toBeVisible();
  await menuLink(page, /^News/).click();
  await expect(page.getByRole('article').first()).toBeVisible();
  expect(await tokens(page)).toBe(await tokens(copy));
  // With this setting the accounts stay in sessionStorage, and nothing may have slipped into
  // localStorage.
  expect(await storedAccounts(page)).toEqual([]);
});

test('an account whose server is down gives way to the next one', async ({ page, company, allowError }) => {
  allowError(/Failed to load|^[\w$]+ .*chunk|WebSocket/);
  const second = new TestCompany(`${company.id}-2`);
  await second.control('settings', { name: 'Second Roastery' });
  await storeAccounts(page, [company, second], 'jonas.keller');
  await page.goto(LANGUAGE_PAGE);
  await accountMenu(page).click();
  const entry = page.getByRole('dialog').getByRole('button', { name: /Second Roastery/ });
  await expect(entry).toBeVisible();
  // The server fails only after the entry is visible, so that the menu itself is complete.
  // Requests and the socket are both cut off.
  await second.fail({ drop: 'request' });
  await second.socket('refuse');
  await entry.click();

  const notice = page.locator('trelva-snack-bar-notification');
  await expect(notice).toContainText(
    'Second Roastery can’t be reached at the moment. You’re now in your account at Harbour & Pine.',
  );
  await expectAccount(page, 'Jonas Keller');
  await expect(page).toHaveURL('/home');
  // A switch that fails changes neither the order of the accounts nor their number.
  expect(await storedAccounts(page)).toEqual([company.id, second.id]);
});

test('a company that asks for the password at every visit leaves the way back to the other one', async ({
  page,
  company,
}) => {
  const second = new TestCompany(`${company.id}-2`);
  await second.control('settings', { name: 'Second Roastery', automaticLogin: false });
  await storeAccounts(page, [company, second], 'jonas.keller');
  await page.goto(LANGUAGE_PAGE);
  const switchToSecond = async () => {
    await accountMenu(page).click();
    await page
      .getByRole('dialog')
      .getByRole('button', { name: /Second Roastery/ })
      .click();
    await expect(passwordField(page)).toBeFocused();
    await expect(page.getByLabel('Company ID', { exact: true })).toHaveValue(second.id);
    await expect(page.getByLabel('Username or e-mail')).toHaveValue('jonas.keller');
  };
  // Each round starts with another switch, which works only if the first company is signed in
  // again and the second is still on offer.
  for (const leave of [() => page.reload(), () => page.goBack()]) {
    await switchToSecond();
    await leave();
    await expect(page.getByRole('banner')).toContainText('Harbour & Pine');
    expect(await storedAccounts(page)).toEqual([company.id, second.id]);
  }
  await switchToSecond();
  // The password field already has the focus, so typing needs no click. The order of the accounts
  // changes only after this sign-in, not when the switch is begun.
  await page.keyboard.type(second.password);
  await page.keyboard.press('Enter');
  await expect(page.getByRole('banner')).toContainText('Second Roastery');
  expect(await storedAccounts(page)).toEqual([second.id, company.id]);
});

test('a server that is down costs nobody the account', async ({ page, company, allowError }) => {
  allowError(/503|HttpErrorResponse/);
  await signIn(page, company, 'jonas.keller', LANGUAGE_PAGE);
  await company.fail({ status: 503 });
  await page.reload();
  await expect(page.getByRole('alert')).toHaveText(
    'Harbour & Pine can’t be reached at the moment. Please try again later.',
  );
  await expect(passwordField(page)).toBeVisible();

  await company.heal();
  // No password is typed here: the account has outlived the failed visit, although that visit
  // ended at the password field.
  await page.reload();
  await page.waitForURL(LANGUAGE_PAGE);
  await expectAccount(page, 'Jonas Keller');
});

test('damaged records and frames do no harm to the others', async ({ page, company, allowError }) => {
  allowError(/not readable|Unreadable socket message|TypeError/);
  await signIn(page, company, 'jonas.keller', LANGUAGE_PAGE);
  // The first frame breaks off in the middle, while the others are valid JSON but no message with
  // a type. The proper message after them shows that the connection still works.
  await company.push('jonas.keller', '{"messageType":"CHAT', 'null', '"PONG"', '[]', '{}');
  await company.push('jonas.keller', { messageType: 'VIDEO_REVIEW_UNREAD' });
  await expect(menuLink(page, /^Coaching.*unread/i)).toBeVisible();

  await page.evaluate(
    ([key, ownData]) => {
      const accounts = JSON.parse(localStorage.getItem(key)!) as object[];
      const [account] = accounts;
      // The damaged entries stand before the good one, so taking the first will not do. The last
      // of them has a login far in the future, so taking the latest will not do either.
      const damaged = [null, 7, {}, { ...account, id: 'x', lastLogin: Date.now() * 2, refreshToken: null }];
      localStorage.setItem(key, JSON.stringify([...damaged, account]));
      localStorage.setItem(ownData, '{');
      localStorage.setItem('PREFILL_KEY', '{');
    },
    [ACCOUNTS, `${company.id}-jonas.keller`] as const,
  );
  await page.reload();
  // The note appears again because the user's own record, overwritten with a lone brace, can no
  // longer tell that it was read.
  await expect(page.getByRole('dialog', { name: 'Release notes' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expectAccount(page, 'Jonas Keller');

  // Now the list as a whole is unreadable and no account can be saved from it. The client falls
  // back to the login page without an error message.
  await page.evaluate(key => localStorage.setItem(key, '[{"id":'), ACCOUNTS);
  await page.reload();
  await expect(passwordField(page)).toBeVisible();
  await expect(page.getByRole('alert')).toBeHidden();
});

test('changed terms are asked for at once, and a changed colour is worn from the next visit on', async ({
  page,
  company,
  enter,
}) => {
  const terms = { mediaUUID: 'new', name: 'Terms 2026.pdf', url: '/terms.pdf' };
  const changed = { messageType: 'TERMS_OF_USE_CHANGED', enterprise: { termsOfUse: terms } };
  await signIn(page, company, 'jonas.keller', LANGUAGE_PAGE);
  const question = page.getByRole('dialog').filter({ hasText: 'has changed its terms' });
  // The same message is pushed twice and must lead to one question.
  await company.push('jonas.keller', changed, changed);
  await expect(question).toHaveCount(1);
  await expectAccessible(page);
  // Without exact, the name would also match Disagree, which contains the same letters.
  await question.getByRole('button', { name: 'Agree', exact: true }).click();
  await expect(question).toHaveCount(0);

  const ground = () =>
    page
      .getByRole('navigation', { name: 'Main menu' })
      .evaluate(menu => getComputedStyle(menu).backgroundColor);
  const before = await ground();
  const administrator = await enter('elena.marti', LANGUAGE_PAGE);
  // The function itself is sent to the browser as text, so it may use its argument and what the
  // browser offers, but nothing from this module.
  await administrator.evaluate(changeColour, [ACCOUNTS, `http://${company.id}.localhost:3000`] as const);
  await page.reload();
  await expectAccount(page, 'Jonas Keller');
  // Polled because the colour may arrive later than the account's name.
  await expect.poll(ground).not.toBe(before);

  await company.push('jonas.keller', changed);
  await question.getByRole('button', { name: 'Disagree' }).click();
  await expect(passwordField(page)).toBeVisible();
  expect(await storedAccounts(page)).toEqual([]);
});

test('an area whose files a release has taken away opens after a reload', async ({
  page,
  company,
  allowError,
}) => {
  allowError(/404|dynamically imported|NG0750/);
  const refresh = page.getByRole('button', { name: 'REFRESH NOW' });
  const takeFilesAway = () => page.route('**/chunk-*.js', route => route.fulfill({ status: 404 }));
  // Starting on the error page leaves the files of News to be fetched after they have been taken
  // away.
  await signIn(page, company, 'jonas.keller', '/error/unavailable');
  await expectAccount(page, 'Jonas Keller');
  await takeFilesAway();
  await menuLink(page, /^News/).click();
  await expect(refresh).toBeVisible();
  // The files come back before the reload, which would otherwise meet the same 404. The reload
  // then opens the area that was clicked, not the page the user stood on.
  await page.unroute('**/chunk-*.js');
  await refresh.click();
  await page.waitForURL('/home');
  await expectAccount(page, 'Jonas Keller');
});

test('the first pages stay light', async ({ page, company }) => {
  // What loads while nothing else is to do holds nobody up.
  await page.addInitScript(() => Object.assign(window, { requestIdleCallback: () => 0 }));
  await page.goto('/login');
  await expect(passwordField(page)).toBeVisible();
  // The sum is taken when the network has come to rest, as files still on their way would be
  // missing from it.
  await page.waitForLoadState('networkidle');
  expect(await downloaded(page), 'after `npm run build`').toBeLessThan(150_000);

  await signIn(page, company, 'jonas.keller', '/error/unavailable');
  await expectAccount(page, 'Jonas Keller');
  await page.waitForLoadState('networkidle');
  expect(await downloaded(page)).toBeLessThan(250_000);
});

/** The company's colour, as the settings page of an administrator changes it. */
async function changeColour([key, server]: readonly [string, string]): Promise<void> {
  const [{ accessToken }] = JSON.parse(localStorage.getItem(key)!) as [{ accessToken: string }];
  const headers = { Authorization: `Bearer ${accessToken}`, 'Content-Type': 'application/json' };
  const claims = await (await fetch(`${server}/rest/connect/userinfo`, { headers })).json();
  const [{ enterprise }] = Object.values(claims).filter(claim => typeof claim === 'object') as [
    { enterprise: { enterpriseId: number } },
  ];
  // The record goes back as it was read, with nothing but the colour replaced, so the other
  // settings keep their values.
  const body = JSON.stringify({ ...enterprise, baseColour: '#8c3b4a' });
  const address = `${server}/rest/enterprises/${enterprise.enterpriseId}/update`;
  const answer = await fetch(address, { method: 'POST', headers, body });
  // fetch does not reject on an error status. Throwing here fails the test at the cause instead of
  // later, at the colour that stays the same.
  if (!answer.ok) {
    throw new Error(`The colour was refused with status ${answer.status}.`);
  }
}
