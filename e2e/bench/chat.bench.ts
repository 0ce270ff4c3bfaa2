/*
 * Measures a chat under load: how soon typing, sending and switching show, how long a flood of
 * messages blocks the page, and whether older messages push away the one being read. The first
 * test fills the company with data, loads the channels and the conversation at full speed and
 * slows the processor after that, so the preparation isn't slowed too. Its measurements share one
 * page and run in order: the long conversation must stay open until the last one leaves it.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../support';
import { figure, median, slowDown, tasksDuring, timeToShow } from './measure';

const CHANNEL = 'trelva-chat-channels-list-item';
const MESSAGE = 'trelva-chat-message';
const NEWEST = `${MESSAGE}:last-child`;
const LONG_CHAT = 611;

test.setTimeout(300_000);

/** Scrolls through the list of channels until all are loaded, and back. */
async function loadAllChannels(page: Page): Promise<void> {
  const scroller = page.locator('trelva-chat-channels-list cdk-virtual-scroll-viewport');
  // Each attempt scrolls to the end again, which asks for more channels, until the list is higher
  // than 500 * 70 = 35,000 pixels.
  await expect(async () => {
    await scroller.evaluate(list => list.scrollTo(0, list.scrollHeight));
    expect(await scroller.evaluate(list => list.scrollHeight)).toBeGreaterThan(500 * 70);
  }).toPass({ intervals: [50] });
  await scroller.evaluate(list => list.scrollTo(0, 0));
}

/** Scrolls up through the conversation until that many messages have been on the screen. */
async function readBack(page: Page, count: number): Promise<void> {
  await page.getByRole('region', { name: 'Messages' }).evaluate(
    async (list, [selector, count]) => {
      const seen = new Set<string>();
      while (seen.size < count) {
        // The list starts at its newest message with a scroll position of 0, and goes below zero
        // on the way up.
        list.scrollTop -= list.clientHeight;
        // Asks for older messages when less than one screen is left above. With a height of 5,000
        // and a screen of 600, that is at -3,900: 1,100 is less than 1,200.
        if (list.scrollHeight + list.scrollTop < 2 * list.clientHeight) {
          list.querySelector('button')!.click();
        }
        // The first callback still runs before its frame is drawn; by the second one, the
        // scrolling has taken effect.
        await new Promise(requestAnimationFrame);
        await new Promise(requestAnimationFrame);
        // A set of ids counts a message once, however many rounds it stays, and still counts it
        // after the list has removed it.
        list.querySelectorAll(selector).forEach(({ id }) => seen.add(id));
      }
    },
    [MESSAGE, count] as const,
  );
}

test('500 channels and 1,000 messages', async ({ enter, company }) => {
  await company.addGroups('elena.marti', 500);
  await company.write('jonas.keller', 603, 'The other conversation');
  await company.write('jonas.keller', LONG_CHAT, 'The long conversation');
  const page = await enter('elena.marti', `/messages/${LONG_CHAT}`);
  await loadAllChannels(page);
  await readBack(page, 1000);
  const field = page.getByRole('textbox', { name: 'Write a message' });
  await slowDown(page);

  const key = await median(9, async () => {
    await field.fill('');
    // The button must be gone before the clock is set, or it would count as shown at once.
    await expect(page.locator('.send-button')).toBeHidden();
    return timeToShow(page, { selector: '.send-button:not([hidden])' }, () => page.keyboard.press('k'));
  });
  figure('chat: the first key of a message shows', key, 30);

  const sent = await median(5, async round => {
    const text = `Measured ${round}`;
    await field.fill(text);
    const time = await timeToShow(page, { selector: NEWEST, text }, () => page.keyboard.press('Enter'));
    // Lets the sending finish, so it doesn't run into the next round.
    await expect(page.locator(`${NEWEST} [aria-label=Sent]`)).toBeVisible();
    return time;
  });
  figure('chat: a sent message shows', sent, 100);

  const tasks = await tasksDuring(page, async () => {
    const start = Date.now();
    for (let number = 0; number < 300; number++) {
      // Each message has its own due time from the start, so delays don't add up. Number 50 is due
      // at 500 ms; if the loop gets there at 520, it goes out at once.
      await new Promise(resolve => setTimeout(resolve, start + number * 10 - Date.now()));
      await company.write('jonas.keller', LONG_CHAT, `Incoming ${number}`);
    }
    // Keeps the trace running until the last message has been drawn into the conversation.
    await page.waitForFunction(
      selector => document.querySelector(selector)?.textContent.includes('Incoming 299'),
      NEWEST,
    );
  });
  figure('chat: longest task, 100 messages a second', Math.max(...tasks), 100);

  const other = await timeToShow(
    page,
    { selector: MESSAGE, text: 'The other conversation', afterAnswer: '/603/details_with_history' },
    () => page.locator(CHANNEL, { hasText: 'Winter menu launch' }).click(),
  );
  figure('chat: another conversation shows, after the answer', other, 100);
});

test('the message being read stays', async ({ enter, company }) => {
  const page = await enter('elena.marti', `/messages/${LONG_CHAT}`);
  await company.fail({ path: '/media/', delay: 1000 });
  await slowDown(page);
  const read = page.locator(MESSAGE).first();
  await read.waitFor();

  const drift = await read.evaluate(async message => {
    message.scrollIntoView({ block: 'center' });
    await new Promise(resolve => setTimeout(resolve, 500));
    const { top } = message.getBoundingClientRect();
    const list = message.closest('[role=region]')!;
    const older = list.querySelector('button')!;
    const fourPages = 4 * list.scrollHeight;
    let farthest = 0;
    // Asks for older messages in each frame until the list is four times as high, then watches 120
    // more frames, in which delayed pictures can still arrive.
    for (let rest = 120; rest > 0; rest -= Number(list.scrollHeight >= fourPages)) {
      if (rest === 120) {
        older.click();
      }
      await new Promise(requestAnimationFrame);
      // Keeps the largest distance, so a jump that is corrected a frame later counts too.
      farthest = Math.max(farthest, Math.abs(message.getBoundingClientRect().top - top));
    }
    return farthest;
  });
  figure('chat: the message being read moves while older ones load', drift, 1, 'px');
});
