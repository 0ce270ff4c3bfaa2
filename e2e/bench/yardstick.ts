import { test } from '@playwright/test';
import { figure, median, slowDown } from './measure';

/** Plain script and layout, none of it the client's: what it takes says what this machine can do today. */
function work(): number {
  const start = performance.now();
  const numbers = Array.from({ length: 100_000 }, (_, index) => (index * 7919) % 100_003);
  numbers.sort((a, b) => a - b);
  const list = document.createElement('ul');
  for (let row = 0; row < 1000; row++) {
    const item = list.appendChild(document.createElement('li'));
    item.textContent = `Row ${numbers[row]} of a list whose text needs more than a single line`;
    item.style.cssText = 'display: flex; width: 200px; padding: 4px';
  }
  document.body.replaceChildren(list);
  list.getBoundingClientRect();
  return performance.now() - start;
}

test('yardstick', async ({ page }) => {
  await slowDown(page);
  await page.evaluate(work);
  figure('the yardstick, which is not the client', await median(15, () => page.evaluate(work)), 270);
});
