import { expect, signIn, test } from '../support';
import { figure, median, slowDown, timeToShow } from './measure';

const PAGE_SIZE = 20;
const CARD = 'trelva-module-content-card';

const CONTENTS = Array.from({ length: 200 }, (_, index) => ({
  ...{ appId: 5000 + index, title: `Recipe ${index + 1}`, description: '<p>Dose, yield and time.</p>' },
  ...{ contentType: 'TRELVA', durationInSeconds: 300, isPlayable: true, playAgainstOpponent: true },
  ...{ playStatus: 'REPEAT', progress: 1, ratingRounded: 80, badge: 'SILVER' },
}));

test('a module of 200 contents', async ({ page, company }) => {
  await page.route(/\/modules\/903\/content\?page=/, route => {
    const start = PAGE_SIZE * Number(new URL(route.request().url()).searchParams.get('page'));
    return route.fulfill({ json: CONTENTS.slice(start, start + PAGE_SIZE) });
  });
  await signIn(page, company, 'jonas.keller', '/learn/modules/903/about');
  await slowDown(page);
  const tab = (name: string) => page.getByRole('tab', { name }).click();
  const timeToPage = (number: number, action: () => Promise<void>) => {
    const text = `Recipe ${PAGE_SIZE * (number + 1)}`;
    return timeToShow(page, { selector: CARD, text, afterAnswer: `/content?page=${number}` }, action);
  };

  const first = await median(5, async () => {
    await tab('About');
    await expect(page.locator(CARD)).toHaveCount(0);
    return timeToPage(0, () => tab('Content'));
  });
  figure('learn: the first 20 of a module’s 200 contents, after the answer', first, 300);

  const further = await median(9, round => timeToPage(round + 1, () => page.getByText('Load more').click()));
  figure('learn: each further 20 of them, after the answer', further, 300);
});
