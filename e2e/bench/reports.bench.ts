/*
 * Times how soon the engagement report redraws two years by day for two audiences. The comparison
 * is set up once. Then each round changes the start date, which asks the server anew, and the
 * clock runs until a chart is drawn.
 */
import { expect, signIn, test } from '../support';
import { figure, median, timeToShow } from './measure';

/**
 * Gives month, day and year, as in 3/9/2024, for the day it is in Zurich, whatever the time zone
 * of the machine.
 */
const startOf = (daysAgo: number) =>
  new Date(Date.now() - daysAgo * 86_400_000).toLocaleDateString('en-US', { timeZone: 'Europe/Zurich' });

test('two years by day are compared', async ({ page, company }) => {
  await signIn(page, company, 'elena.marti', '/reports/engagement');
  await page.getByRole('button', { name: 'Compare' }).click();
  for (const [index, name] of ['Shops', 'Head office'].entries()) {
    await page.getByRole('combobox', { name: `Target audience ${index + 1}` }).fill(name);
    await page.getByRole('option', { name }).click();
  }
  await page.getByRole('button', { name: 'Apply' }).click();
  const days = page.locator('trelva-engagement-score-card tbody tr');
  await expect(days.first().locator('td')).toHaveCount(2);

  const time = await median(5, async round => {
    // The library sizes a canvas when it draws on it; those drawn before are marked.
    await page.locator('canvas').evaluateAll(all => all.forEach(canvas => canvas.classList.add('before')));
    const shown = {
      selector: '#chat-activity-chart[width]:not(.before)',
      afterAnswer: '/rest/reports/engagement?',
    };
    // The round moves the date by a day, so no round fills in the date that is already there.
    const took = await timeToShow(page, shown, () =>
      page.getByLabel('Start date').fill(startOf(730 + round)),
    );
    // The first and the last day both count: from 730 days ago until today there are 731 rows.
    await expect(days).toHaveCount(731 + round);
    return took;
  });
  figure('reports: three charts of two years by day, compared, after the answer', time, 200);
});
