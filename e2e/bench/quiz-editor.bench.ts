/*
 * Times clicks in a quiz editor that holds 20 levels of 20 items. Each step goes through measure,
 * which reports two figures for one action: the time until the wanted element shows, and the sum
 * of the tasks the page ran meanwhile. The steps are one session in which each starts from the
 * page the last one left, so they can't be reordered freely.
 */
import type { Locator } from '@playwright/test';
import { expect, signIn, test } from '../support';
import { figure, sum, tasksDuring, timeToShow } from './measure';

const EDITOR = '/management/learners/content-library/edit?mode=edit&type=TRELVA&appId=1126';

test('20 levels of 20 items answer every click', async ({ page, company }) => {
  await company.control('levels', { appId: 1126, levels: 20, items: 20 });
  await signIn(page, company, 'elena.marti', EDITOR);
  // 20 times 20 rows. Until all 400 are there, loading would be counted as part of the first step.
  await expect(page.locator('trelva-level-item')).toHaveCount(400);

  /** The control is found first: looking for it among so many rows is work for the page too. */
  async function measure(
    what: string,
    shown: Parameters<typeof timeToShow>[1],
    control: Locator,
    key?: string,
  ) {
    // A key goes to the element with the focus and a mouse press to where the pointer stands, so
    // either has to be in place before the clock starts.
    await (key ? control.focus() : control.hover());
    const act = () => (key ? page.keyboard.press(key) : page.mouse.down().then(() => page.mouse.up()));
    // tasksDuring gives back only the tasks, so the time leaves the inner function through this
    // variable.
    let time = NaN;
    const tasks = await tasksDuring(page, async () => (time = await timeToShow(page, shown, act)));
    figure(`quiz editor: ${what}`, time, 100);
    figure(`quiz editor: ${what}, the page's own work`, sum(tasks), 100);
  }
  // Counted from zero, this is the tenth level. That is why its second item is "Question 10.2",
  // which comes first once the first item has moved down.
  const level = page.locator('trelva-level').nth(9);
  const dialog = page.locator('mat-dialog-container');
  const button = (text: string, within = page.locator('body')) =>
    within.locator('button:visible', { hasText: text }).first();
  const step = (name: string) => ({ selector: `.step-page[aria-label="${name}"]:not([hidden])` });

  await measure('the levels open', step('Content'), page.locator('trelva-step-indicator button').nth(1));
  await measure('an item opens', { selector: 'trelva-item-4opt' }, level.locator('.heading').first());
  await measure('its dialog opens', { selector: 'trelva-game-item-question' }, button('Edit item', level));
  await dialog.locator('input').first().fill('Changed');
  await measure(
    'a saved item shows',
    { selector: '.name', text: 'Changed', afterAnswer: '/item/' },
    button('Save changes', dialog),
  );
  await expect(dialog).toBeHidden();
  await measure(
    'an item moves',
    { selector: 'trelva-level-item:first-child .name', text: 'Question 10.2' },
    level.locator('trelva-reorder-handle button').first(),
    'ArrowDown',
  );
  // The 20 levels and the copy make 21; the step after this one waits for number 22.
  await measure(
    'a copied level shows',
    { selector: 'trelva-level:nth-of-type(21)', afterAnswer: '/item/create' },
    button('Duplicate level', level),
  );
  await measure('a level is added', { selector: 'trelva-level:nth-of-type(22)' }, button('Add level'));
  await measure(
    'the kinds of items are offered',
    { selector: 'trelva-game-item-type-choose' },
    button('Add item', level),
  );
  await page.keyboard.press('Escape');
  await measure('the settings open', step('Advanced settings'), button('Advanced settings'));
});
