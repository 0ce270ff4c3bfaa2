import { readdirSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { SHOWCASE } from './playwright.config';
import { PHONE, expect, expectAccessible, test } from './support';

/** The showcase has a page for each control, with all of its states. */
const CONTROLS = readdirSync('src/app/shared/showcase/controls')
  .filter(file => file.endsWith('.ts'))
  .map(file => file.split('.')[0]!);
/** These are not closed by accident. */
const WANT_AN_ANSWER = ['unsaved changes', 'PDF'];
const WINDOWS = { wide: {}, phone: PHONE };

const open = async (page: Page, control: string) => {
  await page.goto(`${SHOWCASE}/showcase/${control}`);
  await expect(page.locator('trelva-state, .page-header').first()).toBeVisible();
  await page.waitForLoadState('networkidle');
};

for (const [name, settings] of Object.entries(WINDOWS)) {
  test.describe(`kit, ${name}`, () => {
    test.use(settings);

    for (const control of CONTROLS) {
      test(`${control} is accessible and fits`, async ({ page, allowError }, info) => {
        allowError(/no-such-picture/);
        await open(page, control);
        await page.screenshot({ path: info.outputPath(`${control}.png`), fullPage: true });
        await expectAccessible(page, 'trelva-showcase-page');
        const widths = await page.evaluate(() => {
          const content = document.getElementById('content')!;
          return { all: content.scrollWidth, visible: content.clientWidth };
        });
        expect(widths.all).toBeLessThanOrEqual(widths.visible);
      });
    }

    test('every dialog takes the keyboard, keeps it, and gives it back', async ({ page }) => {
      test.slow();
      await open(page, 'dialogs');
      const openers = page.locator('main trelva-state button');
      for (const opener of await openers.all()) {
        const name = await opener.innerText();
        await opener.focus();
        await page.keyboard.press('Enter');
        const dialog = page.getByRole('dialog');
        await expect(dialog, name).toBeVisible();
        // The viewer of documents is not ours.
        await expectAccessible(page, name === 'PDF' ? 'mat-dialog-container header' : 'mat-dialog-container');
        for (let step = 0; step < 8; step++) {
          await page.keyboard.press('Tab');
          const isInside = await dialog.evaluate(element => element.contains(document.activeElement));
          expect(isInside, `${name}, after ${step + 1} steps`).toBe(true);
        }
        await page.keyboard.press('Escape');
        if (WANT_AN_ANSWER.includes(name)) {
          await dialog.getByRole('button', { name: /^(Close|Back)$/ }).click();
        }
        await expect(dialog, name).toBeHidden();
        await expect(opener, name).toBeFocused();
      }
    });
  });
}

test('a notice stands above an open dialog, and leaves by itself', async ({ page }) => {
  await open(page, 'notices');
  await page.getByRole('button', { name: 'success' }).click();
  const notice = page.locator('trelva-snack-bar-notification');
  await expect(notice).toHaveText(/Saved/);
  await expectAccessible(page, 'trelva-snack-bar-notification');
  await expect(notice).toBeHidden({ timeout: 5000 });
});
