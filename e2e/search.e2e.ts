import type { Page } from '@playwright/test';
import { PHONE, expect, expectAccessible, signIn, test } from './support';

const field = (page: Page) => page.getByRole('searchbox', { name: 'Search' });
const tab = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });
const headings = (page: Page) => page.getByRole('main').getByRole('heading', { level: 2 });

test('finds a post, narrows the hits and comes back to them', async ({ enter }) => {
  const page = await enter('elena.marti');
  await page.getByRole('link', { name: 'Search' }).click();
  await expect(field(page)).toBeFocused();
  await expect(page.getByText('Please enter at least 3 characters')).toBeVisible();
  await expectAccessible(page, 'main');

  await page.keyboard.type('winter');
  await expect(headings(page).first()).toHaveText(/^News \(\d+\)$/);
  await expect(page).toHaveURL(/\?searchString=winter$/);
  await expectAccessible(page, 'main');

  await tab(page, 'Files').click();
  await expect(headings(page)).toHaveText([/^Files/]);
  await page.getByRole('button', { name: 'Winter blend recipe.pdf', exact: true }).press('Enter');
  await expect(page.getByRole('dialog').locator('.textLayer')).not.toHaveCount(0);
  await page.getByRole('dialog').getByRole('button', { name: 'Back' }).click();
  await page.goBack();
  await expect(tab(page, 'All')).toBeChecked();

  const main = page.getByRole('main');
  await main.evaluate(area => area.scrollTo(0, 300));
  await page.getByRole('link', { name: 'The winter blend is here' }).press('Enter');
  await expect(page).toHaveURL(/\/home\/\d+$/);
  await expect(main.getByRole('heading', { name: 'The winter blend is here' })).toBeVisible();
  await page.goBack();
  // The search runs once more, without taking the hits away.
  const answer = page.waitForResponse(/rest\/search/);
  await expect.poll(() => main.evaluate(({ scrollTop }) => scrollTop)).toBe(300);
  await answer;
  expect(await main.evaluate(({ scrollTop }) => scrollTop)).toBe(300);
});

test('searches on when the server fails in the middle', async ({ enter, company, allowError }) => {
  allowError(/503 .*rest\/search/);
  const page = await enter('elena.marti', '/search?searchString=roast');
  await expect(headings(page).first()).toBeVisible();
  await company.fail({ path: '/rest/search', status: 503 });
  await field(page).fill('winter');
  await expect(page.getByRole('alert')).toContainText('This could not be loaded.');
  await expectAccessible(page, 'main');
  await company.heal();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('link', { name: 'The winter blend is here' })).toBeVisible();
});

test.describe('on a phone', () => {
  test.use(PHONE);

  test('finds colleagues and starts a chat', async ({ page, company }) => {
    await signIn(page, company, 'elena.marti');
    await page.getByRole('link', { name: 'Search' }).click();
    await field(page).fill('luca');
    await tab(page, 'Contacts').tap();
    await expect(headings(page)).toHaveText([/^Contacts/]);
    await expect(tab(page, 'Contacts')).toBeInViewport({ ratio: 1 });
    expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(390);
    await expectAccessible(page, 'main');
    await page.getByRole('button', { name: 'Start a chat: Luca Bianchi' }).tap();
    await expect(page).toHaveURL(/\/messages\/\d+$/);
  });
});
