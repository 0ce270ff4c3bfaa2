/*
 * Drives the app in a browser and checks what a server pushes to it: unread marks in the menu,
 * notifications, alerts, and the notice that stands while the line is lost. A test sends messages
 * with `push`, disturbs the line with `socket` and `fail`, and then waits for what the page shows.
 * Where notifications matter, `recordNotifications` has to run before the first page load, as it
 * swaps the browser's `Notification` for a recording class. That class leaves its newest instance
 * on the window that raised it, where `clickLatestNotification` picks it up.
 */
import type { BrowserContext, Page, WebSocket } from '@playwright/test';
import { expect, expectAccessible, signIn, storeAccounts, test, TestCompany } from './support';

/** An entry of the menu while something in its area is unread. */
const unread = (page: Page, area: string) =>
  page.getByRole('navigation').getByRole('link', { name: new RegExp(`^${area}.*unread$`, 'i') });

/**
 * Beginnings of message types: 'CHAT' becomes 'CHAT_READ', for instance. The first test sends one
 * for each entry, so that no area is left to keep the account marked as unread.
 */
const AREAS = ['NEWS', 'CHAT', 'QUIZZES', 'VIDEO_REVIEW', 'STREAMS', 'LEARNERS_TAB'];

test('an account of a second company stays live in the background', async ({ page, company }) => {
  // The part after `--` is taken over from the test's own company, so `harbourpine--desktop` would
  // give `bergblick--desktop`.
  const other = new TestCompany(`bergblick--${company.id.split('--')[1]}`);
  await signIn(page, other, 'lea.odermatt', '/account/my-profile/language');
  // The later sign-in becomes the open account and leaves the first in the background. In the
  // other order the list entry below would not be the background one.
  await signIn(page, company, 'jonas.keller', '/account/my-profile/language');
  await page.getByRole('button', { name: /account/i }).click();
  const second = page.getByRole('listitem').filter({ hasText: 'Lea Odermatt' });
  // The mark has to be seen before it is cleared. Otherwise the check after the push could pass
  // without the push having done anything.
  await expect(second).toContainText(/unread/i);
  await other.push('lea.odermatt', ...AREAS.map(area => ({ messageType: `${area}_READ` })));
  await expect(second).not.toContainText(/unread/i);
  await other.push('lea.odermatt', { messageType: 'STREAMS_UNREAD' });
  await expect(second).toContainText(/unread/i);
});

test('a closed or broken socket comes back by itself, and repeats nothing', async ({ page, company }) => {
  const shown = await recordNotifications(page.context());
  const sockets: WebSocket[] = [];
  // Listens before the sign-in, because sockets opened earlier are not reported. Closed sockets
  // stay in the list, which the two counts at the end rely on.
  page.on('websocket', socket => sockets.push(socket));
  await signIn(page, company, 'jonas.keller', '/account/my-profile/language');
  for (const how of ['close', 'break'] as const) {
    await company.socket(how);
    // A message sent while no socket is open may reach nobody, so each attempt pushes again. The
    // short timeout of 500 ms ends a failed attempt quickly and lets the next push follow.
    await expect(async () => {
      await company.push('jonas.keller', { messageType: 'VIDEO_REVIEW_UNREAD' });
      await expect(unread(page, 'Coaching')).toBeVisible({ timeout: 500 });
    }).toPass();
    // Clears the mark again, or the second round would pass on the mark left by the first.
    await company.push('jonas.keller', { messageType: 'VIDEO_REVIEW_READ' });
    await expect(unread(page, 'Coaching')).toBeHidden();
  }
  // One socket from the sign-in and at least one after each of the two interruptions make three.
  expect(sockets.length).toBeGreaterThan(2);
  // Of all those sockets one may still be open. A leftover beside it would deliver messages twice.
  expect(sockets.filter(socket => !socket.isClosed())).toHaveLength(1);
  // Two different texts show both order and repetition: a doubled delivery would give 'Once',
  // 'Once', 'Twice' and fail the comparison.
  await company.push('jonas.keller', chatMessage('Once'), chatMessage('Twice'));
  await expect.poll(() => shown).toEqual(['Once', 'Twice']);
});

test('a silent line is noticed, announced and replaced', async ({ page, company, allowError }) => {
  allowError(/503|relogin/);
  const notice = page.getByRole('button', { name: 'REFRESH NOW' });
  // Has to come before the sign-in, so that the timers the page starts while loading follow the
  // test's clock.
  await page.clock.install();
  await signIn(page, company, 'jonas.keller', '/account/my-profile/language');
  // While this address answers 503, a click on the notice leads to a failed attempt, and the
  // notice has to stay.
  await company.fail({ path: '/rest/oauth2/token', status: 503 });
  await company.socket('silence');
  // A jump fires a due timer at most once. Two jumps, 20 and then 10 seconds, let a timer that was
  // started during the first come due in the second.
  await page.clock.fastForward(20_000);
  await page.clock.fastForward(10_000);
  await expect(notice).toBeVisible();
  // The wait begins before the click, so a quick answer cannot slip past it.
  const attempt = page.waitForResponse(/token/);
  await notice.click();
  await attempt;
  await expect(notice).toBeVisible();
  await company.heal();
  // Nobody clicks this time: once the server has recovered, the page has to get back by its own
  // timers.
  await page.clock.fastForward(20_000);
  await expect(notice).toBeHidden();
  // A hidden notice alone does not show that the new line carries anything; a message that arrives
  // does.
  await company.push('jonas.keller', { messageType: 'VIDEO_REVIEW_UNREAD' });
  await expect(unread(page, 'Coaching')).toBeVisible();
});

test('a browser without a network says so until everything is back', async ({
  page,
  company,
  allowError,
}) => {
  allowError(/ERR_INTERNET_DISCONNECTED|version information|relogin|CLOSING or CLOSED/);
  const notice = page.getByRole('button', { name: 'REFRESH NOW' });
  await signIn(page, company, 'jonas.keller', '/account/my-profile/language');
  // The last parts load while nothing else is to do, the bell among them.
  await expect(page.getByRole('button', { name: /^Notifications/ })).toBeVisible();
  // Waits for an idle moment, in which late parts start to load, and then for their requests to
  // end. A part still missing when the network goes could not be fetched any more.
  await page.evaluate(() => new Promise(resolve => requestIdleCallback(resolve)));
  await page.waitForLoadState('networkidle');
  await page.clock.install();
  await page.context().setOffline(true);
  // A machine without a network of its own tells the page nothing new.
  await page.evaluate(() => window.dispatchEvent(new Event('offline')));
  // A short gap is not announced: after 5 seconds the notice is still hidden, after 5 + 10 = 15 it
  // has to stand. `runFor` fires every timer on the way, where `fastForward` would skip
  // repetitions.
  await page.clock.runFor(5000);
  await expect(notice).toBeHidden();
  await page.clock.runFor(10_000);
  await expect(notice).toBeVisible();
  // Without a network there is no response to wait for, so the failure of the request marks the
  // end of the attempt.
  const attempt = page.waitForEvent('requestfailed');
  await notice.click();
  await attempt;
  await expect(notice).toBeVisible();
  await page.context().setOffline(false);
  await page.evaluate(() => window.dispatchEvent(new Event('online')));
  await page.clock.runFor(16_000);
  await expect(notice).toBeHidden();
});

test('a company that is down in the background disturbs nobody', async ({ page, company, allowError }) => {
  allowError(/Failed to load|WebSocket/);
  const second = new TestCompany(`${company.id}-2`);
  await storeAccounts(page, [company, second], 'jonas.keller');
  await page.goto('/login?redirect=/account/my-profile/language');
  await expect(unread(page, 'News')).toBeVisible();
  await page.getByRole('button', { name: /account/i }).click();
  await expect(page.getByText('Switch Account')).toBeVisible();
  await page.keyboard.press('Escape');

  const attempts: string[] = [];
  page.on('requestfailed', request => attempts.push(request.url()));
  await second.fail({ drop: 'request' });
  await second.socket('break');
  // More than one failed token request means that the app has tried again at least once. Only then
  // does a missing snack bar tell anything.
  await expect.poll(() => attempts.filter(url => url.endsWith('/token')).length).toBeGreaterThan(1);
  await expect(page.locator('trelva-snack-bar-notification')).toBeHidden();
});

test('twenty accounts each have their socket, and a burst of messages arrives to its end', async ({
  page,
  company,
}) => {
  const companies = Array.from({ length: 20 }, (_, index) => new TestCompany(`${company.id}-${index}`));
  await storeAccounts(page, companies, 'jonas.keller');
  const sockets: unknown[] = [];
  page.on('websocket', socket => sockets.push(socket));
  await page.goto('/login?redirect=/account/my-profile/language');
  // Exactly 20, one for each stored account: neither a missing socket nor a second one for the
  // same account passes.
  await expect.poll(() => sockets.length).toBe(20);

  const burst = Array.from({ length: 1000 }, (_, index) => chatMessage(`Message ${index}`));
  // The unread mark goes last in the same push, behind the thousand chat messages, so its
  // appearance tells that the burst has been worked through.
  await companies[0]!.push('jonas.keller', ...burst, { messageType: 'VIDEO_REVIEW_UNREAD' });
  await expect(unread(page, 'Coaching')).toBeVisible();
});

test('one message pops up once, however many tabs are open', async ({ page, company, watch }) => {
  const context = page.context();
  // Installed on the context and not on one page, so the tabs opened below report into the same
  // list.
  const shown = await recordNotifications(context);
  await signIn(page, company, 'jonas.keller', '/account/my-profile/language');
  for (const _ of [2, 3]) {
    const tab = watch(await context.newPage());
    await tab.goto('/login?redirect=/account/my-profile/language');
    // A tab counts as ready when its data is there. Pushing earlier could miss a tab that would
    // have raised a second notification.
    await expect(unread(tab, 'News')).toBeVisible();
  }
  await company.push('jonas.keller', chatMessage('Soup?'));
  await expect.poll(() => shown).toEqual(['Soup?']);
  // The second message also catches a late repetition of the first, which would stand between the
  // two texts.
  await company.push('jonas.keller', chatMessage('Or salad?'));
  await expect.poll(() => shown).toEqual(['Soup?', 'Or salad?']);
});

test('a notification of a post that is clicked in the open feed shows the post, and not below a dialog', async ({
  page,
  company,
}) => {
  const shown = await recordNotifications(page.context());
  await signIn(page, company, 'jonas.keller');
  await expect(page.getByRole('article').first()).toBeVisible();
  await company.addPosts(1, true);
  // The message names neither title nor number of the post, so the heading checked at the end has
  // to come from the server.
  await company.push('jonas.keller', {
    messageType: 'NEWS_ATTACHMENTS',
    user: { userId: 1, screenName: 'Elena Marti' },
    showNotification: true,
  });
  // The click below needs `window.latest`, which is set when the notification is constructed.
  await expect.poll(() => shown).toHaveLength(1);
  await page
    .getByRole('button', { name: /\d Likes$/ })
    .first()
    .click();
  await expect(page.getByRole('dialog')).toBeVisible();
  await clickLatestNotification(page);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // A post that is merely somewhere in the feed would count as visible; it has to be scrolled to.
  await expect(page.getByRole('heading', { name: 'New post 1' })).toBeInViewport();
});

test('a notification that is clicked above a PDF opens its chat, and "back" leads to where the PDF was', async ({
  page,
  company,
}) => {
  const shown = await recordNotifications(page.context());
  // The code of the chats is there already: the way to one takes no time.
  await signIn(page, company, 'elena.marti', '/messages/602');
  await page.getByRole('link', { name: 'Search' }).click();
  await expect(page).toHaveURL('/search');
  await page.getByRole('searchbox', { name: 'Search' }).fill('winter');
  const files = page.getByRole('radio', { name: 'Files', exact: true });
  await files.click();
  await page.getByRole('button', { name: 'Winter blend recipe.pdf', exact: true }).click();
  // The text layer fills once a page of the PDF is drawn, so the notification is clicked above a
  // document that is really open.
  await expect(page.getByRole('dialog').locator('.textLayer')).not.toHaveCount(0);
  await company.push('elena.marti', chatMessage('Soup?', 603));
  await expect.poll(() => shown).toHaveLength(1);

  await clickLatestNotification(page);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page).toHaveURL('/messages/603');
  await page.goBack();
  // Going back has to restore the search with its filter, not just its address.
  await expect(files).toBeChecked();
});

test('a half-written poll stays above the chat that a clicked notification opens', async ({
  page,
  company,
}) => {
  const shown = await recordNotifications(page.context());
  await signIn(page, company, 'elena.marti', '/messages/602');
  await page.getByRole('button', { name: 'Attach' }).click();
  await page.getByRole('menuitem', { name: 'Create poll' }).click();
  const question = page.getByLabel('Question');
  await question.fill('Which cups?');
  // A chat that is looked at raises none.
  await page.evaluate(() => Object.defineProperty(document, 'visibilityState', { value: 'hidden' }));
  await company.push('elena.marti', chatMessage('Soup?', 603));
  await expect.poll(() => shown).toHaveLength(1);

  await clickLatestNotification(page);
  await expect(page).toHaveURL('/messages/603');
  // It lies beneath the dialog.
  await expect(page.locator('trelva-chat-message-header')).toContainText('Winter menu launch');
  // Types without touching the field first. The words land at the end of the question only if
  // focus and caret have survived the change of chat.
  await page.keyboard.type(' Red ones');
  await expect(question).toHaveValue('Which cups? Red ones');
});

test('an emergency alert stands in the way until it is read or withdrawn', async ({ page, company }) => {
  const alert = {
    messageType: 'EMERGENCY_ALERT',
    id: 77,
    message: 'Smoke in the roastery: leave the building.',
    author: { userId: 1001, screenName: 'Elena Marti' },
    enterprise: { id: 11, name: 'Harbour & Pine' },
    teams: [],
    canMarkAsRead: true,
    markedAsRead: false,
    sentTime: '2026-03-01T10:20:30Z',
  };
  const dialog = page.getByRole('dialog');
  await signIn(page, company, 'jonas.keller', '/account/my-profile/language');
  await company.push('jonas.keller', alert);
  await expect(dialog).toContainText('leave the building');
  await expectAccessible(page);
  // The same id with another text has to change the open dialog. A second dialog beside it would
  // fail the next check, as the locator must match a single element.
  await company.push('jonas.keller', { ...alert, message: 'The fire is out. Stay outside.' });
  await expect(dialog).toContainText('Stay outside');
  // Escape closes ordinary dialogs, but not this one.
  await page.keyboard.press('Escape');
  await expect(dialog).toBeVisible();
  await company.push('jonas.keller', { ...alert, status: 'RESOLVED' });
  await expect(dialog).toBeHidden();
});

/** The texts of all notifications that the tabs of a browser raise. */
async function recordNotifications(context: BrowserContext): Promise<string[]> {
  const shown: string[] = [];
  // The function can be called from every page of the context and outlasts reloads, while the list
  // itself lives in the test.
  await context.exposeFunction('record', (text: string) => void shown.push(text));
  await context.addInitScript(() => {
    const { record } = window as unknown as { record: (text?: string) => void };
    class RecordedNotification {
      static readonly permission = 'granted';
      constructor(_: string, { body }: NotificationOptions) {
        record(body);
        // Each new notification takes the place of the one before, so only the newest can be
        // clicked.
        Object.assign(window, { latest: this });
      }
    }
    Object.assign(window, { Notification: RecordedNotification });
  });
  // Still empty here. Callers keep this very array and poll it while it fills.
  return shown;
}

/**
 * Calls the handler inside the page. A notification without a handler is left alone, and before
 * the first one this throws.
 */
const clickLatestNotification = (page: Page) =>
  page.evaluate(() => (window as unknown as { latest: Notification }).latest.onclick?.(new Event('click')));

/**
 * The random id makes two messages with equal text count as different ones. `channelId` matters
 * only to tests that open the chat afterwards.
 */
const chatMessage = (message: string, channelId = 1) => ({
  messageType: 'CHAT',
  messageId: Math.random(),
  channelId,
  channelType: 'CHAT_P2P',
  message,
  user: { userId: 1, screenName: 'Elena Marti' },
  showNotification: true,
  showMessageInNotifications: true,
});
