import type { Page } from '@playwright/test';
import { downloaded } from './download';
import { TestCompany, expect, expectAccessible, signIn, storeAccounts, test } from './support';

const ACCOUNTS = 'marlune-accounts';

const accountMenu = (page: Page) => page.getByRole('button', { name: /^Account of/ });
const menuLink = (page: Page, name: RegExp) => page.getByRole('navigation').getByRole('link', { name });
const passwordField = (page: Page) => page.getByLabel('Password', { exact: true });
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
  page.context().on('request', request => {
    renewals += request.postData()?.includes('grant_type=refresh_token') ? 1 : 0;
  });
  return () => renewals;
}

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
  await signIn(page, company, 'jonas.keller', '/account/my-profile/language');
  await page.reload();
  await page.waitForURL('/account/my-profile/language');
  await expectAccount(page, 'Jonas Keller');
  const other = watch(await page.context().newPage());
  await other.goto('/account/my-profile/language');
  await expectAccount(other, 'Jonas Keller');

  const renewals = countRenewals(page);
  await company.expire();
  await Promise.all([page, other].map(tab => menuLink(tab, /^News/).click()));
  for (const tab of [page, other]) {
    await expect(tab.getByRole('article').first()).toBeVisible();
  }
  expect(renewals()).toBe(1);
});

test('signing out takes the other tabs and their drafts along', async ({ page, company, watch }) => {
  await signIn(page, company, 'luca.bianchi', '/account/my-profile/language');
  const other = watch(await page.context().newPage());
  await other.goto('/home/create');
  await other.getByLabel('Title').fill('Half a thought');
  await other.evaluate(() => sessionStorage.setItem('marlune-drafts of-another-account', '{}'));

  await accountMenu(page).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Log Out' }).click();
  await expect(passwordField(page)).toBeVisible();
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
  await page.goto('/account/my-profile/language');
  await expectAccount(page, 'Jonas Keller');
  expect(await storedAccounts(page)).toEqual([company.id, other.id]);

  await company.expire('jonas.keller', true);
  await menuLink(page, /^News/).click();
  const notice = page.getByRole('dialog').filter({ hasText: 'Please sign in again to continue.' });
  await expect(notice).toHaveCount(1);
  await expectAccessible(page);
  await page.keyboard.press('Escape');
  const reloaded = page.waitForEvent('load');
  await notice.getByRole('button', { name: 'OK' }).click();
  await reloaded;
  await expectAccount(page, 'Jonas Keller');
  expect(await storedAccounts(page)).toEqual([other.id]);
});

test('a server that is down costs nobody the account', async ({ page, company, allowError }) => {
  allowError(/503|HttpErrorResponse/);
  await signIn(page, company, 'jonas.keller', '/account/my-profile/language');
  await company.fail({ status: 503 });
  await page.reload();
  await expect(page.getByRole('alert')).toContainText('Please sign in again to continue.');
  await expect(passwordField(page)).toBeVisible();

  await company.heal();
  await page.reload();
  await page.waitForURL('/account/my-profile/language');
  await expectAccount(page, 'Jonas Keller');
});

test('damaged records and frames do no harm to the others', async ({ page, company, allowError }) => {
  allowError(/not readable|Unreadable socket message|TypeError/);
  await signIn(page, company, 'jonas.keller', '/account/my-profile/language');
  await company.push('jonas.keller', '{"messageType":"CHAT', 'null', '"PONG"', '[]', '{}');
  await company.push('jonas.keller', { messageType: 'VIDEO_REVIEW_UNREAD' });
  await expect(menuLink(page, /^Coaching.*unread/i)).toBeVisible();

  await page.evaluate(
    ([key, ownData]) => {
      const accounts = JSON.parse(localStorage.getItem(key)!) as object[];
      const [account] = accounts;
      const damaged = [null, 7, {}, { ...account, id: 'x', lastLogin: Date.now() * 2, refreshToken: null }];
      localStorage.setItem(key, JSON.stringify([...damaged, account]));
      localStorage.setItem(ownData, '{');
      localStorage.setItem('PREFILL_KEY', '{');
    },
    [ACCOUNTS, `${company.id}-jonas.keller`] as const,
  );
  await page.reload();
  await expect(page.getByRole('dialog', { name: 'Release notes' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expectAccount(page, 'Jonas Keller');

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
  await signIn(page, company, 'jonas.keller', '/account/my-profile/language');
  const question = page.getByRole('dialog').filter({ hasText: 'has changed its terms' });
  await company.push('jonas.keller', changed, changed);
  await expect(question).toHaveCount(1);
  await expectAccessible(page);
  await question.getByRole('button', { name: 'Agree', exact: true }).click();
  await expect(question).toHaveCount(0);

  const ground = () =>
    page
      .getByRole('navigation', { name: 'Main menu' })
      .evaluate(menu => getComputedStyle(menu).backgroundColor);
  const before = await ground();
  const administrator = await enter('elena.marti', '/account/my-profile/language');
  await administrator.evaluate(changeColour, [ACCOUNTS, `http://${company.id}.localhost:3000`] as const);
  await page.reload();
  await expectAccount(page, 'Jonas Keller');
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
  await signIn(page, company, 'jonas.keller', '/error/unavailable');
  await expectAccount(page, 'Jonas Keller');
  await takeFilesAway();
  await menuLink(page, /^News/).click();
  await expect(refresh).toBeVisible();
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
  const body = JSON.stringify({ ...enterprise, baseColour: '#8c3b4a' });
  const address = `${server}/rest/enterprises/${enterprise.enterpriseId}/update`;
  const answer = await fetch(address, { method: 'POST', headers, body });
  if (!answer.ok) {
    throw new Error(`The colour was refused with status ${answer.status}.`);
  }
}
