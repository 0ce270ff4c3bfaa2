/*
 * Measures how soon the player reacts to a click and how soon it draws an outline of 200 contents.
 * Both tests sign in and open their page first and call slowDown only afterwards, so the way there
 * is not part of the slowed run. The first test keeps the slower of two steps, the second the
 * median of three rounds.
 */
import { expect, signIn, test } from '../support';
import { figure, median, slowDown, timeToShow } from './measure';

test('the next step shows', async ({ page, company }) => {
  await signIn(page, company, 'jonas.keller', '/learn/901/content/1103/play');
  await slowDown(page);
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const verdicts: number[] = [];
  const steps: number[] = [];

  // Each pair is the option to choose and a text in the heading that comes after it. The second
  // question is reached only through the first, so the order counts.
  for (const [option, next] of [
    ['28 seconds', 'sour and thin'],
    ['just right', 'group head'],
  ] as const) {
    await page.getByLabel(option).check();
    verdicts.push(
      await timeToShow(page, { selector: 'trelva-answer-verdict' }, () => press('Submit answer')),
    );
    steps.push(await timeToShow(page, { selector: 'h2', text: next }, () => press('Next')));
  }
  figure('play: the verdict after the click, slower of two', Math.max(...verdicts), 75);
  figure('play: the next step after the click, slower of two', Math.max(...steps), 75);
});

test('the outline of 200 contents shows', async ({ page, company }) => {
  const content = Array.from({ length: 200 }, (_, index) => ({
    ...{ appId: 5000 + index, title: `Content ${index + 1}`, durationInSeconds: 300 },
    ...{ isBonusContent: false, playStatus: index % 2 ? 'START' : 'DONE' },
  }));
  // Set before any page is opened, so no request for the outline gets past it. The header lets the
  // browser accept the answer even from another origin.
  await page.route('**/sidebar', route =>
    route.fulfill({ headers: { 'Access-Control-Allow-Origin': '*' }, json: { sections: [], content } }),
  );
  await signIn(page, company, 'jonas.keller', '/learn/modules/903/content');
  await slowDown(page);

  const timeToRow = (number: number) =>
    median(3, async () => {
      const shown = { selector: 'nav li', text: `Content ${number}`, afterAnswer: '/quiz_details' };
      const took = await timeToShow(page, shown, () =>
        page.getByRole('link', { name: 'Milk and more' }).click(),
      );
      // Each round has to start from the list of modules. Without the wait, the next round could
      // find a row of the old outline and stop its clock at once.
      await page.goBack();
      await expect(page.getByText('Content 1', { exact: true })).toBeHidden();
      return took;
    });
  figure('play: a content and a screen of its outline of 200, after the answer', await timeToRow(16), 300);
  figure('play: the last row of that outline, far below the screen', await timeToRow(200), 300);
});
