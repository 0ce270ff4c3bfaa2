/*
 * Checks what a person sees when the server's answers have gaps, when a connection breaks and when
 * the client's code files have gone. The first two tests let the company's server give a prepared
 * answer or drop the connection, then look at the page or count the mails sent. The tests after a
 * release answer 404 for the chunk files in the browser instead. There the order matters: whatever
 * the page needs at first must have arrived before the files are taken away, and only then comes
 * the push, click or keystroke under test.
 */
import type { Page } from '@playwright/test';
import { expect, expectAccessible, signIn, storeAccounts, test } from './support';

const refresh = (page: Page) => page.getByRole('button', { name: 'REFRESH NOW' });
/**
 * Matches the chunks but not the main file. The same value serves to set the route and to remove
 * it again.
 */
const FILES = '**/chunk-*.js';
/** As a release does with the files of the one before. */
const takeFilesAway = (page: Page) => page.route(FILES, route => route.fulfill({ status: 404 }));
const CHANGED_TERMS = { messageType: 'TERMS_OF_USE_CHANGED', enterprise: {} };
const ALERT = { messageType: 'EMERGENCY_ALERT', id: 7, message: 'Fire in the roastery', canMarkAsRead: true };

/** Until what loads while nothing else is to do has arrived. */
async function expectNothingLoading(page: Page): Promise<void> {
  // The first poll counts from zero and so returns all files so far; it takes a later one to reach
  // 0. With 40, 43 and 43 files the polls return 40, 3 and 0.
  let known = 0;
  const countNewFiles = async () => {
    const before = known;
    known = await page.evaluate(async () => {
      // Lets work that was put off until the browser is idle start first, so that its files are
      // counted.
      await new Promise(resolve => requestIdleCallback(resolve));
      return performance.getEntriesByType('resource').length;
    });
    return known - before;
  };
  await expect.poll(countNewFiles, { intervals: [1000] }).toBe(0);
}

test('an answer with gaps still shows, and one of the wrong shape can be asked for again', async ({
  page,
  company,
}) => {
  const answer = async (path: string, body: Record<string, unknown>) => {
    await company.heal();
    await company.fail({ path, verb: 'GET', status: 200, body });
  };
  const FEED = '/rest/news/list_web_client';
  const bare = { messageId: 1, title: 'Only a title', timestamp: new Date().toISOString(), target: null };
  // An object where a list belongs: the whole answer is unusable, so the page has to offer another
  // try.
  await answer(FEED, { news: {} });
  await signIn(page, company, 'jonas.keller');
  const again = page.getByRole('button', { name: 'Try again' });
  await expect(again).toBeVisible();
  // Must be in place before the click that asks again. The list itself is right this time, but one
  // entry is null and another has no time; neither may keep its neighbours from showing.
  await answer(FEED, { news: [bare, null, { messageId: 2, title: 'Not even a time' }], ravlexSurveys: null });
  await again.click();
  await expect(page.getByRole('article')).toContainText(['Only a title', 'Not even a time']);

  await answer('/rest/search', {
    items: [{ kind: 'MESSAGE', message: { messageId: 1, channelId: 3, message: 'Soup at noon' } }],
  });
  await page.goto('/search?searchString=soup');
  await expect(page.getByText('Soup at noon')).toBeVisible();
});

test('a line that breaks loses a request or only its answer, and no browser repeats it', async ({
  page,
  company,
  allowError,
}) => {
  allowError(/ERR_/);
  await page.goto('/login');
  const askForMail = () =>
    page.evaluate(async server => {
      const request = fetch(`${server}/rest/users/forgotPassword`, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify({ username: 'jonas.keller' }),
      });
      // fetch resolves as soon as the headers are there, so the body is read too: a line that
      // breaks before or during the answer ends as 'broken', while any complete answer, even an
      // error, counts as 'answered'.
      return request
        .then(answer => answer.text())
        .then(
          () => 'answered',
          () => 'broken',
        );
    }, `http://${company.id}.localhost:3000`);

  // Only over a line that has served before would a browser try again.
  expect(await askForMail()).toBe('answered');
  // The mails add up over the test. The first call sent one; a lost request adds none, so 1
  // remains; a lost answer comes after the work was done, so there are 2. A repeat by the browser
  // would show as one more.
  for (const [drop, mails] of [
    ['request', 1],
    ['answer', 2],
  ] as const) {
    await company.fail({ path: '/rest/users', drop, times: 1 });
    expect(await askForMail(), drop).toBe('broken');
    expect(await company.outbox(), drop).toHaveLength(mails);
  }
});

test.describe('after a release', () => {
  test.beforeEach(({ allowError }) => allowError(/404|dynamically imported|NG0750/));

  test('an open tab still shows an alert and changed terms', async ({ page, company }) => {
    await signIn(page, company, 'jonas.keller', '/account/my-profile/language');
    await expect(page.getByRole('button', { name: /^Notifications/ })).toBeVisible();
    // Has to come before the files go: the code of both dialogs must be here already, or the page
    // could only offer the reload.
    await expectNothingLoading(page);
    await takeFilesAway(page);
    await company.push('jonas.keller', ALERT, CHANGED_TERMS);
    await expect(page.getByText(ALERT.message)).toBeVisible();
    await expect(page.getByText('has changed its terms')).toBeVisible();
  });

  // The message type is part of the title, so each frame here needs a different one.
  for (const frame of [ALERT, CHANGED_TERMS]) {
    test(`${frame.messageType} offers the reload where its dialog was not loaded yet`, async ({
      page,
      company,
    }) => {
      // The callback is never called, so nothing loads ahead in idle time and the dialog's code is
      // still missing when the frame arrives. For the same reason expectNothingLoading would never
      // finish here.
      await page.addInitScript(() => Object.assign(window, { requestIdleCallback: () => 0 }));
      await signIn(page, company, 'jonas.keller', '/account/my-profile/language');
      await expect(page.getByRole('link', { name: /^News.*unread/i })).toBeVisible();
      await expect(page.getByRole('button', { name: /^Notifications/ })).toBeVisible();
      // Proves that the offer seen at the end comes from the pushed frame.
      await expect(refresh(page)).toBeHidden();
      await takeFilesAway(page);
      await company.push('jonas.keller', frame);
      await expect(refresh(page)).toBeVisible();
    });
  }

  test('a deferred block offers the reload', async ({ page, company }) => {
    await storeAccounts(page, [company], 'jonas.keller');
    await page.goto('/home');
    await expect(page.getByRole('article').first()).toBeVisible();
    await expectNothingLoading(page);
    await takeFilesAway(page);
    await page.getByRole('button', { name: 'Filter', exact: true }).click();
    await expect(refresh(page)).toBeVisible();
  });

  test('a sign-in page that was left open offers the reload', async ({ page }) => {
    const companyId = page.getByLabel('Company ID', { exact: true });
    await page.goto('/login');
    await expect(companyId).toBeFocused();
    await takeFilesAway(page);
    await companyId.fill('h');
    await expect(refresh(page)).toBeFocused();
    await expectAccessible(page);
    // The reload needs the real files again; with the route still set, the chunks would go on
    // answering 404.
    await page.unroute(FILES);
    await refresh(page).click();
    // The typed letter is gone, which shows that the page was really loaded anew.
    await expect(companyId).toHaveValue('');
  });
});
