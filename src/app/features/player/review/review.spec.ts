/*
 * Opens the container against a fake server and checks what the learner sees: the answers, the
 * ends of the level list, a failed load and an empty content. The tests share two levels, one
 * played and one not, and a helper that opens the page with them.
 */
import { QuizLevelsPlayedContainerComponent } from './quiz-levels-played-container.component';
import { FakeServer } from '@testing/fake-server';
import { attachment, multiple, playDetails, single } from '@testing/learning';
import { Page, openPage } from '@testing/page';

/**
 * The items stand in the order 8, 2, 1 but the answers in the order 1, 8, and item 2 has no
 * answer. A view that followed the answers instead of the items would fail the first test.
 */
const FIRST = {
  lot: { lotId: 21, title: 'Beans', totalFiles: 1, itemList: [multiple(8), attachment(2), single(1)] },
  responseLot: {
    collectedTotalPoints: 0,
    responseItemList: [
      { itemId: 1, answerIndex: 0, wasCorrect: false },
      { itemId: 8, answerIndexes: [0], wasCorrect: false },
    ],
  },
};
/**
 * Without a responseLot the level counts as unplayed.
 */
const UNPLAYED = { lot: { lotId: 22, title: 'Milk', totalFiles: 0, itemList: [single(5)] } };

function open(lotListIds: number[], prepare?: (server: FakeServer) => void) {
  const server = new FakeServer()
    .on('/quiz_details', () => playDetails({ app: { ...playDetails().app, lotListIds } }))
    .on('/lot/21/details', () => FIRST)
    .on('/lot/22/details', () => UNPLAYED);
  // Runs before the page opens, so that a route can fail from the first load on.
  prepare?.(server);
  const inputs = { appId: 9, isBackEnabled: true, isQuizDetails: true };
  return openPage(QuizLevelsPlayedContainerComponent, { server, inputs });
}

/**
 * Opens the item at the given place and reads its options as text, ticked state and the label of
 * the mark after it. The label is undefined where no element follows the option.
 */
async function marksOf(page: Page, place: number): Promise<unknown[]> {
  const item = page.host.querySelectorAll('trelva-level-answer')[place]!;
  item.querySelector('button')!.click();
  await page.settle();
  return [...item.querySelectorAll('mat-radio-button, mat-checkbox')].map(option => [
    option.textContent.trim(),
    option.querySelector('input')!.checked,
    option.nextElementSibling?.getAttribute('aria-label'),
  ]);
}

it('shows the items in the order of play, and judges each option', async () => {
  const page = await open([21, 22]);
  await page.press(/^Beans/);
  expect(page.texts('h3')).toEqual(['Question 1', 'The bar', 'Question 2']);
  // With several answers allowed, an option left unticked is judged too: Heat is wrong because it
  // should have been ticked.
  expect(await marksOf(page, 0)).toEqual([
    ['Oxygen', true, 'correct'],
    ['Darkness', false, 'correct'],
    ['Heat', false, 'wrong'],
  ]);
  expect(await marksOf(page, 2)).toEqual([
    ['Robusta', true, 'wrong'],
    ['Arabica', false, 'item_4opt_correct_answer'],
    ['Liberica', false, undefined],
  ]);
});

it('stops at both ends, and gives no answers of an unplayed level away', async () => {
  const page = await open([21, 22]);
  await page.press(/^Beans/);
  // The first level is open, so this click must change nothing. The later click on next, made at
  // the last level, must not leave that level either.
  page.button('previous')!.click();
  await page.press('next');
  page.button('next')!.click();
  await page.settle();
  expect(page.text('trelva-quiz-level-played')).toBe('level_not_played_yet');
});

it('says when one level can’t be loaded, offers the way back and tries again', async () => {
  const page = await open([21, 22], server => server.fail('/lot/22/details'));
  expect([page.text('[role=alert]'), !!page.button('back')]).toEqual(['loading_failed', true]);
  page.server.heal('/lot/22/details');
  await page.press('try_again');
  expect(page.texts('trelva-quiz-level-played-card .title')).toEqual(['Beans', 'Milk']);
});

it('shows a content without levels', async () => {
  // Covers the load without any level request: the heading still has to come from the content.
  const page = await open([]);
  expect([page.text('h2'), !!page.button('back')]).toEqual(['Coffee', true]);
});
