/*
 * Measures how fast the contents of a module show, for the first page and for those loaded after
 * it. The test answers the requests for contents itself, and the clock starts with that answer.
 * The order matters: opening the tab leaves page 0 loaded, and the further pages continue from
 * there.
 */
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
    // Page 2 starts at 40 and brings Recipes 41 to 60.
    const start = PAGE_SIZE * Number(new URL(route.request().url()).searchParams.get('page'));
    return route.fulfill({ json: CONTENTS.slice(start, start + PAGE_SIZE) });
  });
  await signIn(page, company, 'jonas.keller', '/learn/modules/903/about');
  await slowDown(page);
  const tab = (name: string) => page.getByRole('tab', { name }).click();
  /** Until the card at this place of a page shows. */
  const timeToCard = async (number: number, place: number, action: () => Promise<void>) => {
    const shown = {
      selector: CARD,
      text: `Recipe ${PAGE_SIZE * number + place}`,
      afterAnswer: `/content?page=${number}`,
    };
    const time = await timeToShow(page, shown, action);
    // Waits for the whole page, so its remaining cards don't burden the next round.
    await expect(page.locator(CARD)).toHaveCount(PAGE_SIZE * (number + 1));
    return time;
  };
  const opening = (place: number) =>
    median(5, async () => {
      await tab('About');
      // The cards of the last round must be gone, or they would count as shown before the click.
      await expect(page.locator(CARD)).toHaveCount(0);
      return timeToCard(0, place, () => tab('Content'));
    });

  figure('learn: a module of 200 contents fills the screen, after the answer', await opening(5), 150);
  figure('learn: the 20th card, far below the screen, after the answer', await opening(PAGE_SIZE), 300);
  // Rounds 0 to 8 load pages 1 to 9, which uses up the 200 contents.
  const further = await median(9, round =>
    timeToCard(round + 1, 5, () => page.getByText('Load more').click()),
  );
  figure('learn: each further page fills the screen, after the answer', further, 300);
});
