import { expect, signIn, test } from '../support';
import { figure, timeToShow } from './measure';

test('20 levels of 20 items answer every click', async ({ page, company }) => {
  await company.control('levels', { appId: 1126, levels: 20, items: 20 });
  await signIn(
    page,
    company,
    'elena.marti',
    '/management/learners/content-library/edit?mode=edit&type=TRELVA&appId=1126',
  );
  await expect(page.locator('trelva-level-item')).toHaveCount(400);

  const level = page.locator('trelva-level').nth(9);
  const dialog = page.locator('mat-dialog-container');
  // By CSS: looking for a role among so many rows would itself keep the page busy.
  const button = (text: string, within = page.locator('body')) =>
    within.locator('button:visible', { hasText: text }).first();
  const measure = async (
    what: string,
    shown: Parameters<typeof timeToShow>[1],
    action: () => Promise<unknown>,
  ) => figure(`quiz editor: ${what}`, await timeToShow(page, shown, action), 100);
  const step = (name: string) => ({ selector: `.step-page[aria-label="${name}"]:not([hidden])` });

  await measure('the levels open', step('Content'), () =>
    button('Content', page.locator('trelva-step-indicator li').nth(1)).click(),
  );
  await measure('an item opens', { selector: 'trelva-item-4opt' }, () =>
    level.locator('.heading').first().click(),
  );
  await measure('its dialog opens', { selector: 'trelva-game-item-question' }, () =>
    button('Edit item', level).click(),
  );
  await dialog.locator('input').first().fill('Changed');
  await measure('a saved item shows', { selector: '.name', text: 'Changed', afterAnswer: '/item/' }, () =>
    button('Save changes', dialog).click(),
  );
  await expect(dialog).toBeHidden();
  await measure(
    'an item moves',
    { selector: 'trelva-level-item:first-child .name', text: 'Question 10.2' },
    () => level.locator('trelva-reorder-handle button').first().press('ArrowDown'),
  );
  await measure(
    'a copied level shows',
    { selector: 'trelva-level:nth-of-type(21)', afterAnswer: '/item/create' },
    () => button('Duplicate level', level).click(),
  );
  await measure('a level is added', { selector: 'trelva-level:nth-of-type(22)' }, () =>
    button('Add level').click(),
  );
  await measure('the kinds of items are offered', { selector: 'trelva-game-item-type-choose' }, () =>
    button('Add item', level).click(),
  );
  await page.keyboard.press('Escape');
  await measure('the settings open', step('Advanced settings'), () => button('Advanced settings').click());
});
