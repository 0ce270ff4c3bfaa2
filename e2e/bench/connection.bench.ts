/*
 * Measures how long a burst of 1,000 chat messages blocks a page that holds twenty accounts, each
 * with a company of its own. The burst starts after twenty sockets have opened, and goes to the
 * first company.
 */
import { TestCompany, expect, storeAccounts, test } from '../support';
import { figure, tasksDuring } from './measure';

test('a burst of messages, with twenty accounts', async ({ page, company }) => {
  const companies = Array.from({ length: 20 }, (_, index) => new TestCompany(`${company.id}-${index}`));
  await storeAccounts(page, companies, 'jonas.keller');
  let sockets = 0;
  // Must listen before the page opens, or early sockets would be missed.
  page.on('websocket', () => sockets++);
  await page.goto('/login?redirect=/account/my-profile/language');
  await expect.poll(() => sockets).toBe(20);

  const burst = Array.from({ length: 1000 }, (_, index) => ({
    messageType: 'CHAT',
    messageId: 100_000 + index,
    channelId: 1,
    channelType: 'CHAT_P2P',
    message: `Message ${index}`,
    user: { userId: 1, screenName: 'Elena Marti' },
    showNotification: true,
  }));
  const tasks = await tasksDuring(page, async () => {
    // The last message is of another kind. The unread mark it leads to is what ends the trace.
    await companies[0]!.push('jonas.keller', ...burst, { messageType: 'VIDEO_REVIEW_UNREAD' });
    await expect(page.getByRole('link', { name: /^Coaching.*unread$/i })).toBeVisible();
  });
  figure('connection: longest task among 1,000 messages', Math.max(...tasks), 50);
});
