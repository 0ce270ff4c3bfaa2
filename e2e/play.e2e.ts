/*
 * Plays learning contents in the browser as a learner does, from the catalogue to results and
 * their review, and checks the points, dialogs and addresses on the way. The first group of tests
 * runs once for each entry of SCREENS; those after it fix a screen of their own or use the default
 * one. A test signs in at an address, answers through the helpers of play.support and reads its
 * score from the region "You". Failures are ordered from the company fixture before the step that
 * should meet them.
 */
import type { Page } from '@playwright/test';
import { answer, answerAll } from './play.support';
import { PHONE, SCREENS, button, expect, expectAccessible, notice, press, signIn, test } from './support';

const NEWCOMER = 'jonas.keller';

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const start = (page: Page, name = 'Start') => page.getByRole('link', { name, exact: true }).click();
/**
 * Yields the values in the learner's own column of a result, in page order. At the end of a level
 * that is percentage, medal, a dash or number, and score last, so the order of the expected lists
 * matters and last() gives the score.
 */
const ownAttempt = (page: Page) =>
  page.getByRole('region', { name: 'You', exact: true }).getByRole('definition');

for (const [screen, options] of SCREENS) {
  test.describe(screen, () => {
    test.use(options);

    test('from the catalogue through every kind of step to the result and its review', async ({
      page,
      company,
    }) => {
      await signIn(page, company, NEWCOMER, '/learn/modules?sortBy=TITLE_A_Z');
      await heading(page, 'Espresso fundamentals').getByRole('link').click();
      await heading(page, 'At the machine').click();
      await page.getByRole('link', { name: 'Dialling in the grinder' }).click();
      await expect(page).toHaveURL(/content\/913$/);
      await start(page);

      await expect(heading(page, 'The recipe card')).toBeVisible();
      // The card has to be opened before the level goes on: Next is hidden until then, and is
      // pressed only after the dialog was opened and left.
      await expect(button(page, 'Next')).toBeHidden();
      await expectAccessible(page);
      await press(page, 'Open');
      await page.getByRole('dialog').getByRole('button', { name: 'Back' }).click();
      await press(page, 'Next');

      await answer(page, '18 g');
      await expect(page.getByText('18 g in, 40 g out, in 28 seconds.')).toBeVisible();
      await expectAccessible(page);
      await press(page, 'Next');
      await expect(heading(page, 'A good shot')).toBeVisible();
      await press(page, 'Next');
      // One wrong option spoils the whole question: "The cup" is ticked in place of "The yield",
      // and the verdict is Wrong although "The dose" is ticked too. The review further down relies
      // on exactly this choice.
      await answer(page, 'The dose', 'The cup');
      await expect(page.locator('trelva-answer-verdict')).toHaveText('Wrong');
      await expectAccessible(page);
      await press(page, 'Next');

      // 10 points and a bonus of 5 for the first question, none of 20 for the second.
      await expect(heading(page, 'End of level 1/2')).toBeVisible();
      // 15 of 35 is 42.86 percent, shown as 43%.
      await expect(ownAttempt(page)).toHaveText(['43%', '-', '15/35']);
      await press(page, 'Next Level');

      // The lookahead refuses 00 as the seconds, so "00:00:00" does not match while "00:00:07"
      // does. The step thus waits until the real length of the recording is known.
      await expect(page.getByText(/Duration: 00:00:(?!00)/)).toBeVisible();
      // play() returns a promise that evaluate waits for, so a video that can't be played fails
      // the test here.
      await page.locator('video').evaluate(video => (video as HTMLVideoElement).play());
      await expectAccessible(page);
      await press(page, 'Next');
      await expect(page.locator('trelva-quiz-audio')).toContainText(/Duration: 00:00:(?!00)/);
      await press(page, 'Play');
      await expectAccessible(page);
      await press(page, 'Next');
      await answerAll(page, 'Grind finer');
      await expect(heading(page, 'End of level 2/2')).toBeVisible();
      // The second click lands on "Finish".
      await button(page, 'Next').dblclick({ delay: 50 });

      // And 10 in the second level: 25 of 45.
      await expect(heading(page, 'Results')).toBeVisible();
      // 25 of 45 is 55.6 percent, shown as 56%. The third value is only checked to be a whole
      // number.
      await expect(ownAttempt(page)).toHaveText(['56%', 'Bronze', /^\d+$/, '25/45']);
      await expectAccessible(page);
      await press(page, 'Review answers');
      await expect(heading(page, 'Levels played')).toBeVisible();
      await expectAccessible(page);
      // The level is found by its points as well, 10 and the bonus of 5, so the review has to
      // agree with the score at the end of the level.
      await page.getByRole('button', { name: /The recipe Points: 15/ }).click();
      await heading(page, 'Question 2').click();
      await expect(page.getByLabel('The cup')).toBeChecked();
      await expect(page.getByLabel('The yield')).not.toBeChecked();
      await expectAccessible(page);
      // One step back for the opened level and one for the list of levels, to reach the result
      // with its Finish button.
      await press(page, 'Back');
      await press(page, 'Back');

      await press(page, 'Finish');
      await press(page, 'Next content');
      await expect(page).toHaveURL(/\/learn\/901\/content\/1103$/);
    });

    test('a test is failed, then passed, and unlocks a content', async ({ page, company }) => {
      await signIn(page, company, NEWCOMER, '/learn/901/content/1103/play');
      // Three questions are worth 30 points, which "28 seconds", "under-extracted" and "Before
      // every shot" earn in the tests further down. Here only the first of these is given, which
      // is not enough. The second run adds "under-extracted" and passes, with the last answer
      // still not the full one.
      await answerAll(page, '28 seconds', 'just right', 'Once a day');
      await expect(heading(page, "You Didn't Pass")).toBeVisible();
      await expectAccessible(page);
      await press(page, 'Next');
      await expect(page.getByRole('dialog', { name: 'Oh no!' })).toContainText('The morning rush');
      // The dialog has to go before Repeat, on the page behind it, can be pressed.
      await page.keyboard.press('Escape');

      await press(page, 'Repeat');
      await answerAll(page, '28 seconds', 'under-extracted', 'Once a day');
      await expect(heading(page, 'You Passed!')).toBeVisible();
      await press(page, 'Next');
      const unlocked = page.getByRole('dialog', { name: /Well done!/ });
      await expect(unlocked).toBeVisible();
      await expectAccessible(page);
      await unlocked.getByRole('button', { name: /The morning rush/ }).click();
      await expect(page).toHaveURL(/content\/1104$/);
      await start(page);
      await expect(page.locator('video')).toBeVisible();
    });

    test('a lesson is left after a level and continued', async ({ page, company }) => {
      await signIn(page, company, NEWCOMER, '/learn/901/content/911/play');
      await expect(heading(page, 'Your place of work')).toBeVisible();
      await expectAccessible(page);
      // Two quick clicks must not skip anything: wherever the second one lands, the lesson still
      // has to offer "Mark as completed" and then go on to the next heading.
      await button(page, 'Next').dblclick({ delay: 50 });
      await press(page, 'Mark as completed');
      await expect(heading(page, 'Keep it cold, keep it dated')).toBeVisible();
      await press(page, 'Close');
      await press(page, 'Exit');

      // The link reads Continue instead of Start once a level is stored, and leads to the level
      // that was left, not to the first page.
      await start(page, 'Continue');
      await expect(heading(page, 'Keep it cold, keep it dated')).toBeVisible();
      await press(page, 'Mark as completed');
      await expect(page.getByRole('link', { name: 'Repeat' })).toBeVisible();
      await expect(page.locator('nav [aria-current="true"]')).toContainText('Completed');
    });

    test('a quiz is played against a chosen colleague', async ({ page, company }) => {
      await signIn(page, company, NEWCOMER, '/learn/901/content/912');
      await press(page, 'Play against an opponent');
      await page.getByRole('menuitem', { name: 'Choose opponent' }).click();
      // Only rows with points are taken, because the score of the opponent is compared below. Name
      // and points are read before the click, while the list is still there.
      const best = page.getByRole('dialog').getByRole('row', { name: /pt\./ }).first();
      const name = await best.locator('.avatar__primaryText').innerText();
      // parseInt stops at the first character that is no digit, so "20 pt." becomes 20.
      const points = parseInt(await best.getByText(/pt\./).innerText());
      await best.click();
      await expectAccessible(page);
      await press(page, 'OK');
      await expect(page.locator('trelva-quiz-multiple-intro-page')).toContainText(name);
      await expectAccessible(page);

      // The inner array is one question with three options to tick, the plain string one with a
      // single option.
      await answerAll(page, 'Arabica', ['Oxygen', 'Light', 'Heat']);
      // The last question is answered without answerAll, which would press Next at once and leave
      // the header with both scores before it could be read.
      await answer(page, 'In the fridge');
      await expect(page.locator('trelva-quiz-header-sub')).toContainText('Jonas Keller: 20 points');
      await expect(page.locator('trelva-quiz-header-sub')).toContainText(`${name}: ${points} points`);
      await expectAccessible(page);
      await press(page, 'Next');
      await expect(page.getByRole('dialog')).toContainText('Coffee trivia');
      await page.keyboard.press('Escape');
      await expect(page.getByRole('region', { name })).toContainText(`${points}/30`);
      await expectAccessible(page);
      await press(page, 'Start a conversation');
      await expect(page).toHaveURL(/\/messages\/\d+/);
    });

    test('answers outlast a submission that fails', async ({ page, company, allowError }) => {
      allowError(/503/);
      await signIn(page, company, NEWCOMER, '/learn/901/content/1103/play');
      // Only one submission is refused, so "Send again" gets through. The score of 30/30 then
      // proves that the answers were kept and none had to be given again.
      await company.fail({ path: '/rest/apps/1103/lot', status: 503, times: 1 });
      await answerAll(page, '28 seconds', 'under-extracted', 'Before every shot');
      await expect(page.getByRole('alert')).toContainText('This level could not be saved');
      await expectAccessible(page);
      await press(page, 'Send again');
      await press(page, 'Next');
      await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
      await expect(ownAttempt(page).last()).toHaveText('30/30');
    });

    test('answers that did arrive are not sent twice', async ({ page, company, allowError }) => {
      allowError(/ERR_/);
      await signIn(page, company, NEWCOMER, '/learn/901/content/1103/play');
      // Here the server receives the answers and only its reply is lost, so the client can't tell
      // this from a failure. Sending again must lead to the notice and the stored attempt instead
      // of a second one.
      await company.fail({ path: '/rest/apps/1103/lot', drop: 'answer', times: 1 });
      await answerAll(page, '28 seconds', 'under-extracted', 'Before every shot');
      await press(page, 'Send again');
      await expect(page).toHaveURL(/content\/1103$/);
      await expect(notice(page, 'already been saved')).toBeVisible();
      await expect(heading(page, 'Best attempt')).toBeVisible();
    });
  });
}

test('a finished test that can’t be sent outlasts a reload, and its result leads to the content', async ({
  page,
  company,
  allowError,
}) => {
  allowError(/503/);
  await signIn(page, company, 'elena.marti', '/learn/907/content/1124/play');
  // Two failures cover the first submission and "Send again". The answers then have to survive the
  // reload, after which the third submission succeeds and the result appears.
  await company.fail({ path: '/rest/apps/1124/lot', status: 503, times: 2 });
  await answerAll(page, ['A name', 'An e-mail address'], 'politely decline', 'hand it to your lead');
  await press(page, 'Send again');
  await expect(page.getByRole('alert')).toContainText('This level could not be saved');
  await page.reload();
  await expect(heading(page, 'You Passed!')).toBeVisible();
  // Once the result has been stored, the address of the player has nothing left to send, and a
  // reload leads to the page of the content with the best attempt.
  await page.reload();
  await expect(page).toHaveURL('/learn/907/content/1124');
  await expect(heading(page, 'Best attempt')).toBeVisible();
});

test('a new version that is loaded in the middle of a level goes on there, a reload begins anew', async ({
  page,
  company,
}) => {
  // The clock has to be replaced before the client loads, or timers it had already started would
  // run on real time and runFor would not move them.
  await page.clock.install();
  await signIn(page, company, NEWCOMER, '/learn/901/content/1103/play');
  await answerAll(page, '28 seconds');
  // Set only after signing in, so that the client has begun with the real version and meets
  // another one when it looks again.
  await page.route('**/build-version.txt', route => route.fulfill({ body: 'M65.Final' }));
  await page.clock.runFor(61_000);
  // Meanwhile the time for the second question has run out.
  await press(page, 'REFRESH NOW');
  // The first question was answered and the second ran out, so the third is where the level goes
  // on. The plain reload after it keeps no such place and begins at 1/3.
  await expect(page.getByText('Question 3/3')).toBeVisible();
  await page.reload();
  await expect(page.getByText('Question 1/3')).toBeVisible();
});

test.describe('on a phone held sideways', () => {
  // The viewport comes after the spread, since the later property wins and PHONE brings a viewport
  // too.
  test.use({ ...PHONE, viewport: { width: 844, height: 340 } });

  test('questions and conversations have room', async ({ page, company }) => {
    await signIn(page, company, NEWCOMER, '/learn/901/content/1103/play');
    await expect(heading(page, 'How long does a shot of the winter blend take?')).toBeInViewport({
      ratio: 1,
    });
    await expect(button(page, 'Next')).not.toBeInViewport();
    // Ticking the last option scrolls down to it in a window only 340 pixels high. The timer must
    // stay wholly visible all the same.
    await page.getByRole('radio').last().check();
    await expect(page.getByRole('timer')).toBeInViewport({ ratio: 1 });
    await page.goto('/learn/904/content/1109/play');
    await expect(page.getByRole('log').getByText('is cold')).toBeInViewport({ ratio: 1 });
    await expect(page.getByRole('textbox')).toBeInViewport({ ratio: 1 });
  });

  test('a frame has the room of the client’s own bars, until a drawer needs them', async ({
    page,
    company,
  }) => {
    await signIn(page, company, NEWCOMER, '/learn/901/content/1102/play');
    const notebook = page.getByRole('link', { name: 'Notebook' });
    await notebook.click();
    await press(page, 'Back');
    await expect(notebook).toBeVisible();
    await expect(button(page, 'Back')).toBeHidden();
    // More than 180 of the 340 pixels have to be left for the framed article.
    expect((await page.locator('#contentFrame').boundingBox())?.height).toBeGreaterThan(180);

    await page.setViewportSize(PHONE.viewport);
    await press(page, 'Open menu');
    await page.setViewportSize({ width: 844, height: 340 });
    // After the turn the button must still be there for a second press, and it may vanish only
    // then.
    await press(page, 'Open menu');
    await expect(button(page, 'Open menu')).toBeHidden();
    await press(page, 'Close');
    await press(page, 'Exit');
    await expect(button(page, 'Back')).toBeVisible();
  });
});

test('contents are played below /game too, an article with its notebook', async ({ page, company }) => {
  await signIn(page, company, NEWCOMER, '/game/module/901/1102/play');
  await page.getByRole('link', { name: 'Notebook' }).click();
  const notebook = page.getByRole('region', { name: 'Notebook' });
  await notebook.getByRole('button', { name: 'Close' }).click();
  await expect(notebook).toBeHidden();
  await press(page, 'Close');
  await press(page, 'Exit');
  await expect(page.getByRole('link', { name: 'Repeat' })).toBeVisible();
  await press(page, 'Back');
  await expect(page).toHaveURL('/learn/modules');

  // In the middle of a quiz, Close opens a dialog whose own Exit button has to confirm it, and the
  // way out leads to the address below /learn.
  await page.goto('/game/module/901/912/play');
  await answer(page, 'Arabica');
  await press(page, 'Close');
  await page.getByRole('dialog').getByRole('button', { name: 'Exit' }).click();
  await expect(page).toHaveURL('/learn/901/content/912');
});

test('a quiz is played by keyboard alone', async ({ page, company }) => {
  await signIn(page, company, NEWCOMER, '/learn/901/content/912/play');
  // Tabs forward until the named button has the focus, at most six times, and presses Enter. If
  // the button is focused already, no Tab is sent. If it isn't reached, Enter goes to whatever has
  // the focus and the next expectation fails.
  const tabTo = async (name: string) => {
    for (
      let presses = 0;
      presses < 6 && !(await button(page, name).and(page.locator(':focus')).count());
      presses++
    ) {
      await page.keyboard.press('Tab');
    }
    await page.keyboard.press('Enter');
  };

  for (const question of [/high altitude/, /go stale/, /open bags/]) {
    // Each question has to take the focus to its heading, as the single Tab that follows counts on
    // the first option coming right after it.
    await expect(page.getByRole('heading', { name: question })).toBeFocused();
    await page.keyboard.press('Tab');
    await page.keyboard.press('Space');
    await expect(page.locator('input').first()).toBeChecked();
    // tabTo does not wait between its presses, so the button has to exist before it starts or the
    // six Tabs would be used up.
    await expect(button(page, 'Submit answer')).toBeVisible();
    await tabTo('Submit answer');
    await expect(page.locator(':focus')).toContainText(/Correct|Wrong/);
    await tabTo('Next');
  }
  await page.getByRole('dialog').press('Escape');
  await expect(heading(page, 'Results')).toBeFocused();
});
