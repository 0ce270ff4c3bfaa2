/*
 * End-to-end checks of the ways into the client: the form, an initial password, terms of use,
 * password resets and links that carry a token. They drive the pages through roles and labels,
 * while the company fixture supplies accounts, mints tokens, injects request failures and exposes
 * the messages it sent. The tests share no variables. What they have in common is the setup hook,
 * which runs before each one, and the helpers that fill the form. Order matters inside a test:
 * failures are armed just before the request they should hit, and messages are read after the page
 * has confirmed sending.
 */
import type { Page } from '@playwright/test';
import {
  PHONE,
  SERVER_ERROR,
  button,
  expect,
  expectAccessible,
  link,
  notice,
  signIn,
  test,
  type TestCompany,
} from './support';

/**
 * Exact matching is needed because labels otherwise match as substrings, ignoring case. "Company
 * ID" would also find the checkbox "Remember company ID and username", and "Password" would find
 * "New password".
 */
const field = (page: Page, label: string) => page.getByLabel(label, { exact: true });

/**
 * Leaves the password empty, since the reset starts from the company and the username alone. The
 * username is fixed, so tests that call this must sign in as the same user afterwards.
 */
async function openReset(page: Page, company: string): Promise<void> {
  await page.goto('/login');
  await field(page, 'Company ID').fill(company);
  await field(page, 'Username or e-mail').fill('jonas.keller');
  await button(page, 'Reset password').click();
}

/**
 * Password has to be filled last: filling a field focuses it, and Enter goes to whatever has the
 * focus. The function returns without waiting for an answer, so callers must wait for the
 * resulting address or message themselves.
 */
async function submit(page: Page, company: string, username: string, password: string): Promise<void> {
  await field(page, 'Company ID').fill(company);
  await field(page, 'Username or e-mail').fill(username);
  await field(page, 'Password').fill(password);
  await page.keyboard.press('Enter');
}

/** The link in the latest mail, as an address of this client. */
async function linkFromMail(company: TestCompany): Promise<string> {
  // The outbox is read once, without retrying. On an empty one the first property access throws,
  // so callers wait until the page says that the mail was sent.
  const [mail] = await company.outbox();
  // Takes everything from the first "http" to the end of the text, so the link must be the last
  // thing in the mail. Without a link, indexOf gives -1, the slice is a single character and the
  // URL constructor throws.
  const { pathname, search } = new URL(mail!.text.slice(mail!.text.indexOf('http')));
  // Dropping the origin lets page.goto resolve the path against the base address of the test run,
  // wherever the mail itself points.
  return pathname + search;
}

test.beforeEach(async ({ page, allowError }) => {
  // Applies to all the tests here; those that provoke further errors add their own patterns.
  allowError(/favicon/);
  // Machines that run tests may have no network but their own.
  await page.addInitScript(() =>
    Object.defineProperty(navigator, 'onLine', { get: () => !localStorage.getItem('offline') }),
  );
});

// Covers the empty form, refused credentials, an unknown company and a lost connection, then signs
// in on the same page to show that none of these leaves the form stuck.
test('a failed sign-in says why and can be tried again', async ({ page, company, allowError }) => {
  allowError(/Failed to load resource|nowhere/);
  await page.goto('/login');
  await button(page, 'Login').click();
  await expect(page.getByText('Company ID is required')).toBeVisible();
  await expect(page.getByText('Username is required')).toBeVisible();
  await expect(page.getByText('Password is required')).toBeVisible();
  // After a failed validation the focus belongs on the first invalid field, which is the company
  // because all three are empty.
  await expect(field(page, 'Company ID')).toBeFocused();
  await expectAccessible(page);

  const alert = page.getByRole('alert');
  // Two wrong passwords in a row show that the alert returns after it was closed. The third case
  // has the right password, so only the state of the account can refuse it. The last names a
  // company that does not exist, which the client reports as a connection problem.
  for (const [companyId, username, password, message] of [
    [company.id, 'elena.marti', 'wrong', 'Invalid username/password'],
    [company.id, 'elena.marti', 'wrong again', 'Invalid username/password'],
    [company.id, 'clara.hoffmann', company.password, 'Your account is disabled'],
    ['nowhere', 'elena.marti', 'espresso', 'There was a problem with the connection, please try again'],
  ] as const) {
    await submit(page, companyId, username, password);
    await expect(alert).toHaveText(message);
    await expect(field(page, 'Company ID')).toHaveValue(companyId);
    await expect(field(page, 'Username or e-mail')).toHaveValue(username);
    // Company and username survive a refusal, but the password is cleared and focused so that it
    // can be typed again at once.
    await expect(field(page, 'Password')).toHaveValue('');
    await expect(field(page, 'Password')).toBeFocused();
    // The alert must be gone before the next round. The first two cases expect the same text, so
    // one left open would satisfy the second check before the new answer came.
    await alert.getByRole('button').click();
    await expect(alert).toBeHidden();
  }

  // Both halves are needed: the dropped request makes the sign-in fail, and the flag makes
  // navigator.onLine false, which selects the offline text instead of the general connection
  // message. The getter reads storage at each access, so no reload is required.
  await company.fail({ path: '/rest/oauth2/token', drop: 'request' });
  await page.evaluate(() => localStorage.setItem('offline', 'true'));
  await submit(page, company.id, 'elena.marti', company.password);
  await expect(alert).toHaveText('You’re offline. Please check your connection and try again.');

  await company.heal();
  // Surrounding spaces and upper case must not matter, so " Elena.Marti " signs in as elena.marti.
  // The test leaves the offline flag set, so the client has to send the request even while onLine
  // reports false.
  await submit(page, ` ${company.id.toUpperCase()} `, ' Elena.Marti ', company.password);
  await page.waitForURL('/home');
});

test('the page is a small download', async ({ page }) => {
  await page.goto('/login');
  // The focus shows that the form has been rendered, so the scripts it needs have arrived before
  // their sizes are added up.
  await expect(field(page, 'Company ID')).toBeFocused();
  const bytes = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => /\.(js|css)$/.test(name))
      .reduce((sum, { transferSize }) => sum + transferSize, 0),
  );
  // The lower bound keeps the check from passing on nothing: files from the cache count as 0, and
  // so would a pattern that no longer matches the file names. The sum is in bytes as transferred,
  // after any compression.
  expect(bytes).toBeGreaterThan(50_000);
  expect(bytes).toBeLessThanOrEqual(150_000);
});

test('whoever is outside the service area is told so', async ({ page, company, allowError }) => {
  allowError(/451/);
  await page.goto('/login');
  // Armed after the page has loaded, so that the sign-in itself meets the 451. The client then
  // shows a page with its own title instead of an alert over the form.
  await company.fail({ path: '/rest/oauth2/token', status: 451 });
  await submit(page, company.id, 'elena.marti', company.password);
  await expect(page).toHaveTitle('Access Restricted');
  await expect(page.getByText('You are currently outside the service area')).toBeVisible();
});

test('an initial password is replaced before the client opens', async ({ page, company, allowError }) => {
  allowError(/503/);
  // The second question mark is part of the redirect value, which therefore reads
  // /streams/activity?sort=new. An ampersand in it would end the value early.
  await page.goto('/login?redirect=/streams/activity?sort=new');
  await submit(page, company.id, 'priya.nair', company.password);
  await expect(field(page, 'Current password')).toBeDisabled();
  await field(page, 'New password').fill('short');
  await expect(page.getByText('Too short')).toBeVisible();
  await expect(button(page, 'Change password')).toBeDisabled();
  await expectAccessible(page);

  await field(page, 'New password').fill('Flat white, 2 sugars');
  await expect(page.getByText('Strong')).toBeVisible();
  // The sign-in above uses this path too, so arming it earlier would spend the single failure
  // there. Now Enter meets the 503, and the click that follows succeeds with the same input.
  await company.fail({ path: '/rest/oauth2/token', status: 503, times: 1 });
  await page.keyboard.press('Enter');
  await expect(notice(page)).toContainText(SERVER_ERROR);
  await button(page, 'Change password').click();
  await expect(notice(page)).toContainText('Your password has been changed.');
  await page.waitForURL('/streams/activity?sort=new');

  await page.reload();
  await page.waitForURL('/streams/activity?sort=new');
  // The initial password was carried from the sign-in to the change form, so this makes sure that
  // it stayed behind in neither the history entry nor local storage.
  expect(await page.evaluate(() => JSON.stringify([history.state, { ...localStorage }]))).not.toContain(
    company.password,
  );
});

test('open terms of use are accepted or end the sign-in', async ({ page, company }) => {
  await page.goto('/login');
  await submit(page, company.id, 'tomas.rojas', company.password);
  await expect(page.getByText('Harbour & Pine terms', { exact: false })).toBeVisible();
  await expectAccessible(page);
  await button(page, 'Disagree').click();
  await expect(field(page, 'Password')).toBeVisible();

  // Disagreeing recorded no consent, so the same user is asked again, this time with a target to
  // return to.
  await page.goto('/login?redirect=/learn');
  await submit(page, company.id, 'tomas.rojas', company.password);
  await page.waitForURL('/login/terms-of-use?redirect=%2Flearn');
  // Opening another address does not get around the terms: they appear again, and agreeing leads
  // to this newer target instead of /learn.
  await page.goto('/home');
  await button(page, 'Agree').click();
  await page.waitForURL('/home');
});

test('a forgotten password is replaced with the code from the phone', async ({
  page,
  company,
  allowError,
}) => {
  allowError(/resetPassword/);
  await openReset(page, company.id);

  const dialog = page.getByRole('dialog');
  await expect(dialog.locator('.mat-form-field-appearance-outline')).toHaveCount(2);
  // SMS must be chosen explicitly; the test of the mail link leaves the choice alone and receives
  // an e-mail.
  await dialog.getByLabel('SMS').check();
  await dialog.getByRole('button', { name: 'Send Code' }).click();
  // The next line types into whatever has the focus, so the code field must have it first.
  await expect(dialog.getByLabel('Verification Code')).toBeFocused();
  await page.keyboard.type('nonsense');
  await dialog.getByLabel('Password', { exact: true }).fill('Ristretto please');
  await dialog.getByRole('button', { name: 'Reset password' }).click();
  await expect(dialog.getByRole('alert')).toHaveText('This code is not valid any more.');
  await expectAccessible(page);

  const [message] = await company.outbox();
  // Takes the first run of digits in the message as the code. Only the code is filled in anew, so
  // the dialog must have kept the password through the refusal.
  await dialog.getByLabel('Verification Code').fill(/\d+/.exec(message!.text)![0]);
  await dialog.getByRole('button', { name: 'Reset password' }).click();
  await expect(dialog).toBeHidden();
  // Closing the dialog has to give the focus back to the button that opened it, for those who work
  // with the keyboard.
  await expect(button(page, 'Reset password')).toBeFocused();
  await submit(page, company.id, 'jonas.keller', 'Ristretto please');
  await page.waitForURL('/home');
});

test('a forgotten password is replaced through the link in the mail', async ({
  page,
  company,
  allowError,
}) => {
  allowError(/resetPassword/);
  await openReset(page, company.id);
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('button', { name: 'Send Code' }).click();
  await expect(dialog.getByText('We have sent you an e-mail.')).toBeVisible();

  const link = await linkFromMail(company);
  // Swaps just the token, up to the next ampersand, and keeps the other parameters, so the refusal
  // can only come from the token.
  await page.goto(link.replace(/token=[^&]*/, 'token=old'));
  await field(page, 'New password').fill('Ristretto please');
  await button(page, 'Reset password').click();
  await expect(notice(page)).toContainText('This link is no longer valid.');
  await page.getByRole('link', { name: 'Cancel' }).click();
  await page.waitForURL('/login');
  // Going back returns to the reset page, whose history entry must have lost its token by then.
  await page.goBack();
  expect(page.url()).not.toContain('token');

  // The real link still works after the attempt with a wrong token, so that attempt did not use it
  // up.
  await page.goto(link);
  await expectAccessible(page);
  await field(page, 'New password').fill('Ristretto please');
  await button(page, 'Reset password').click();
  await expect(page.getByText('Your password has been changed.')).toBeVisible();
  await submit(page, company.id, 'jonas.keller', 'Ristretto please');
  await page.waitForURL('/home');
});

test('links with a token sign in and leave no trace of it', async ({ browser, page, company, watch }) => {
  const query = (values: Record<string, string>) => `?${new URLSearchParams(values)}`;
  const launch = { aud: 'LTI', moduleId: '904', learningContentId: '1109' };
  const jwt = (kind: 'jwt' | 'lisoma' | 'first-login', username: string, claims = {}) =>
    company.loginToken(username, kind, claims);

  // The target depends on the account and the claims. Open terms and an initial password each lead
  // to their own step, but the launch claims take priya.nair straight to the content, with 904 and
  // 1109 ending up in the path.
  for (const [link, target] of [
    [`/jwt-login${query({ jwt: await jwt('jwt', 'jonas.keller') })}`, '/home'],
    [`/lisoma-login${query({ jwtToken: await jwt('lisoma', 'jonas.keller') })}`, '/home'],
    [`/jwt-login${query({ jwt: await jwt('jwt', 'tomas.rojas') })}`, '/login/terms-of-use'],
    [
      `/auth/hi${query({ companyId: company.id, token: await company.loginToken('priya.nair', 'magic') })}`,
      '/login/change-password',
    ],
    [`/jwt-login${query({ jwt: await jwt('jwt', 'priya.nair', launch) })}`, '/learn/904/content/1109/intro'],
  ] as const) {
    // A page opened from the browser gets a context of its own, so no visitor inherits the session
    // of the one before.
    const visitor = watch(await browser.newPage());
    await visitor.goto(link);
    await visitor.waitForURL(target);
    // A new page starts at about:blank. Landing there after one step back proves that the address
    // with the token was replaced in the history and not followed by a second entry.
    await visitor.goBack();
    expect(visitor.url()).toBe('about:blank');
    // This loads the page anew.
    await visitor.goForward();
    // Without this wait the address could match at once, before a late redirect has moved the page
    // elsewhere.
    await visitor.waitForLoadState('networkidle');
    await expect(visitor).toHaveURL(target);
    await visitor.context().close();
  }

  const pwd = company.password;
  // This token carries the initial password as a claim, so the form can show it as the current one
  // without anybody typing it.
  await page.goto(`/auth/first-login${query({ jwt: await jwt('first-login', 'priya.nair', { pwd }) })}`);
  await expect(field(page, 'Current password')).toHaveValue(pwd);
  await expect(field(page, 'Current password')).toBeDisabled();
});

test('a link that signs in as somebody else asks first', async ({ page, company, watch }) => {
  await signIn(page, company, 'jonas.keller');
  const jwt = await company.loginToken('luca.bianchi', 'jwt');
  // Filtering by the name keeps other dialogs, such as the release notes, from being taken for the
  // question.
  const question = (tab: Page) => tab.getByRole('dialog').filter({ hasText: 'as Luca Bianchi' });
  const open = async () => {
    const tab = watch(await page.context().newPage());
    await tab.goto(`/jwt-login?jwt=${jwt}`);
    await expectAccessible(tab);
    await expect(question(tab)).toContainText('Harbour & Pine');
    return tab;
  };

  // Declining comes first because it leaves Jonas signed in. After a switch, the second link would
  // match the current account and there would be nothing to ask.
  const declined = await open();
  await button(question(declined), 'Stay in my account').click();
  await declined.waitForURL('/home');
  await expect(declined.getByRole('button', { name: 'Account of Jonas Keller' })).toBeVisible();

  const accepted = await open();
  await button(question(accepted), 'Switch Account').click();
  await accepted.waitForURL('/home');
  // An open modal dialog can hide the rest of the page from queries by role, so it is closed
  // before the account button is looked up.
  await accepted.getByRole('dialog', { name: 'Release notes' }).press('Escape');
  await expect(accepted.getByRole('button', { name: 'Account of Luca Bianchi' })).toBeVisible();
});

test('such a link in a chat asks too where accounts end with the tab', async ({ page, company, watch }) => {
  // Has to precede the sign-in, which decides where the account is kept. Session storage belongs
  // to one tab, unlike the storage that tabs of a context share.
  await company.control('settings', { useSessionStorage: true });
  await signIn(page, company, 'luca.bianchi', '/messages/603');
  const address = `http://localhost:4300/jwt-login?jwt=${await company.loginToken('jonas.keller', 'jwt')}`;
  await company.write('jonas.keller', 603, `Have a look: ${address}`);
  // The wait starts before the click, since a tab that opens sooner would be missed. It is awaited
  // only after the click.
  const opened = page.context().waitForEvent('page');
  await link(page, address).click();
  const tab = watch(await opened);
  await button(tab.getByRole('dialog'), 'Stay in my account').click();
  await expect(tab.getByRole('button', { name: 'Account of Luca Bianchi' })).toBeVisible();

  // This one has no record of the account.
  const empty = watch(await page.context().newPage());
  await empty.goto(address);
  // The question appears here as well, so it does not depend on the tab knowing who is signed in.
  await expect(empty.getByRole('dialog')).toContainText('as Jonas Keller');
});

test('a link that does not work leads to the form where there is one', async ({
  page,
  allowError,
  company,
}) => {
  allowError(/401|HttpErrorResponse|^[\w$]+ .*chunk|login link/);
  // Shaped like a JWT with a readable payload, so the client can learn the company from it
  // although the server refuses the token.
  const refused = `a.${btoa(JSON.stringify({ company_id: company.id }))}.b`;
  const dialog = page.getByRole('dialog');

  await page.goto(`/jwt-login?jwt=${refused}`);
  await dialog.getByRole('button', { name: 'Login' }).click();
  await expect(field(page, 'Password')).toBeVisible();

  await page.goto(`/lisoma-login?jwtToken=${refused}`);
  // Exactly one button means that this route offers no way to the form for such a token, whereas
  // /jwt-login above does.
  await expect(dialog.getByRole('button')).toHaveCount(1);
  await dialog.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByRole('heading', { name: 'Login failed' })).toBeVisible();
  await expect(page).toHaveURL('/lisoma-login');
  await page.goBack();
  expect(page.url()).not.toContain(refused);

  // Nothing can be read from this token, not even a company, and here the same route does end at
  // the form.
  await page.goto('/lisoma-login?jwtToken=nonsense');
  await expect(field(page, 'Password')).toBeVisible();
});

test.describe('of a company that wants the password at every visit', () => {
  test.use({ companyName: 'bergblick' });

  test('the form comes back filled in', async ({ page, company }) => {
    await page.goto('/login');
    await page.getByLabel('Remember company ID and username').check();
    await submit(page, company.id, 'lea.odermatt', company.password);
    await page.waitForURL('/home');

    // For this company the session does not outlive a reload. Only the remembered names come back,
    // so the focus goes to the one field still empty.
    await page.reload();
    await expect(field(page, 'Password')).toBeFocused();
    await expect(field(page, 'Company ID')).toHaveValue(company.id);
    await expect(field(page, 'Username or e-mail')).toHaveValue('lea.odermatt');
    await page.keyboard.type(company.password);
    await page.keyboard.press('Enter');
    await page.waitForURL('/home');
  });
});

test.describe('on a phone', () => {
  test.use(PHONE);

  test('every language has room on the sign-in page', async ({ page }) => {
    await page.setViewportSize({ width: 360, height: 740 });
    await page.goto('/login');
    const languages = page.locator('trelva-language-dropdown select');
    for (const code of ['en-US', 'de-CH', 'fr', 'it', 'pt-BR', 'es-419']) {
      await languages.selectOption(code);
      // Waits for the switch to take effect; otherwise the widths of the previous language would
      // be measured.
      await expect(page.locator('html')).toHaveAttribute('lang', code);
      // Collects elements whose content is wider than their box. One pixel is allowed for
      // rounding: with a box of 100, content of 101 passes and 102 is reported. Inline elements
      // have a clientWidth of 0 and are skipped. The markup is returned so that a failure shows
      // which element was cut.
      const cut = await page
        .locator('trelva-auth-page *')
        .evaluateAll(all =>
          all
            .filter(one => one.scrollWidth > one.clientWidth + 1 && one.clientWidth)
            .map(one => one.outerHTML),
        );
      expect(cut, code).toEqual([]);
    }
    await expectAccessible(page);
  });
});
