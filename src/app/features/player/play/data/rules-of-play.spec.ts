/*
 * Pins down the rules of a play without rendering a page: which steps a level has and where it
 * leads, how answers are scored, how options are shuffled, how time runs out, and how a level
 * moves on. The parts are called directly with items from the testing helpers. Only the last test
 * joins them, feeding scored answers and built steps into a LevelPlay.
 */
import { ContentType } from '@app/api/model/app-public-dto';
import { ItemPublicDTO } from '@app/api/model/item-public-dto';
import { PlayStatus } from '@app/api/model/lot-response-result-dto';
import { QuizType } from '@app/api/model/quiz-play-details';
import { Countdown } from './countdown';
import { LevelPlay } from './level-play';
import { randomPermutation } from './option-order';
import {
  InternalQuizType,
  actionAfterSubmission,
  buildQuizSteps,
  getInternalQuizType,
} from './play-sequence';
import { checkAnswer, getDurationInSeconds, recordVisit } from './scoring';
import { attachment, multiple, playDetails, single } from '@testing/learning';

describe('the steps of a level', () => {
  const details = { launchUrl: 'https://content.example/own', app: { launchUrl: '' } };
  const items = [single(1), attachment(2), multiple(3)];

  // The content type decides before the quiz type: HTML stays one framed page even as a LESSON,
  // and SBL has no START page even as a TEST. A framed content has no END page either.
  it.each<[ContentType, QuizType, string]>([
    ['TRELVA', 'QUIZ', 'START SCQ ATTACHMENT MCQ END'],
    ['TRELVA', 'TEST', 'START SCQ ATTACHMENT MCQ END'],
    ['TRELVA', 'LESSON', 'SCQ ATTACHMENT MCQ END'],
    ['SBL', 'TEST', 'SCQ ATTACHMENT MCQ END'],
    ['HTML', 'LESSON', 'IFRAME'],
    ['TASKBASE', 'QUIZ', 'IFRAME'],
  ])('%s %s: %s', (contentType, quizType, pages) => {
    const steps = buildQuizSteps(details, getInternalQuizType(contentType, quizType), items);
    expect(steps.map(step => step.pageType).join(' ')).toBe(pages);
  });

  it('counts only questions, but matches the opponent’s answers to all items', () => {
    const theirs = [recordVisit(single(1), 2, 11), recordVisit(attachment(2), 2, 22)];
    // The slice drops the END page, which has no question index. Opponent's answers are matched by
    // position among all items, so the attachment takes the second one (22) and the third item,
    // with two answers given, gets undefined.
    const steps = buildQuizSteps(details, 'LESSON', items, theirs).slice(0, -1);
    expect(
      steps.map(step => [
        step.currentQuestionIndex,
        step.totalQuestionCount,
        step.opponentResponse?.duration,
      ]),
    ).toEqual([
      [0, 2, 11],
      [-1, 2, 22],
      [1, 2, undefined],
    ]);
  });

  // An address named by the app wins over the content's own. The step exists even though the list
  // of items is empty.
  it.each([
    ['', 'https://content.example/own'],
    ['https://content.example/app', 'https://content.example/app'],
  ])('launches a framed content whose app names "%s" at %s', (launchUrl, expected) => {
    const [step] = buildQuizSteps({ ...details, app: { launchUrl } }, 'IFRAME', []);
    expect(step?.externalContentLaunchUrl).toBe(expected);
  });

  // BASIC stays on its results even if another level is playable. When there is no next level to
  // play, LESSON leaves the content, while SBL shows its results.
  it.each<[InternalQuizType, boolean, PlayStatus, string | undefined]>([
    ['BASIC', true, 'CONTINUE', undefined],
    ['LESSON', true, 'CONTINUE', 'LEVEL'],
    ['LESSON', false, 'CONTINUE', 'EXIT'],
    ['LESSON', true, 'REPEAT', 'EXIT'],
    ['SBL', true, 'CONTINUE', 'LEVEL'],
    ['SBL', true, 'REPEAT', undefined],
  ])('a submitted level of %s (playable: %s, %s) leads to %s', (scheme, isPlayable, playStatus, action) => {
    expect(actionAfterSubmission(scheme, { isPlayable, playStatus })).toBe(action);
  });
});

describe('scoring', () => {
  const won = { wasCorrect: true, collectedPoints: 10, collectedBonusPoints: 5, collectedTotalPoints: 15 };
  // Holds no points at all: the strict comparison below would also reject keys that are present
  // but undefined.
  const lost = { wasCorrect: false };

  // Undefined means that time ran out, an empty list that nothing was ticked. The difference
  // counts where no option is right: ticking nothing wins, being late loses. A single choice is
  // reported in answerIndex, several in answerIndexes in ascending order, so [2, 0] becomes [0,
  // 2].
  it.each<[string, ItemPublicDTO, number[] | undefined, object]>([
    ['one, right', single(1), [1], { ...won, answerIndex: 1, answerIndexes: [] }],
    ['one, wrong', single(1), [0], { ...lost, answerIndex: 0, answerIndexes: [] }],
    ['one, too late', single(1), undefined, { ...lost, answerIndex: -1, answerIndexes: [-1] }],
    [
      'the second of two equal texts',
      single(1, { options: ['Yes', 'Yes'] }),
      [1],
      { ...won, answerIndex: 1, answerIndexes: [] },
    ],
    ['several, ticked backwards', multiple(1), [2, 0], { ...won, answerIndex: -1, answerIndexes: [0, 2] }],
    ['several, one missing', multiple(1), [0], { ...lost, answerIndex: -1, answerIndexes: [0] }],
    ['several, one too many', multiple(1), [0, 1, 2], { ...lost, answerIndex: -1, answerIndexes: [0, 1, 2] }],
    ['several, none ticked', multiple(1), [], { ...lost, answerIndex: -1, answerIndexes: [] }],
    [
      'none right, none ticked',
      multiple(1, { caPoses: [] }),
      [],
      { ...won, answerIndex: -1, answerIndexes: [] },
    ],
    [
      'none right, too late',
      multiple(1, { caPoses: [] }),
      undefined,
      { ...lost, answerIndex: -1, answerIndexes: [-1] },
    ],
  ])('%s', (_, item, chosen, expected) => {
    // The points that could be had are reported for wrong answers too.
    const always = {
      itemId: 1,
      userId: 7,
      itemType: item.itemType,
      sequence: 1,
      duration: 4,
      availableTotalPoints: 15,
    };
    expect(checkAnswer(item, 7, 4, chosen)).toStrictEqual({ ...always, ...expected });
  });

  it('gives nothing for a question of an unknown kind', () => {
    // The choice [0, 2] is right for this item as a multiple choice, so only the changed type can
    // make it wrong.
    const answer = checkAnswer(multiple(1, { itemType: 'EMB_ITEM_4OPT' }), 7, 4, [0, 2]);
    expect([answer.wasCorrect, answer.availableTotalPoints]).toEqual([false, undefined]);
  });

  it('rounds durations to whole seconds', () => {
    expect([400, 1499, 1500].map(end => getDurationInSeconds(0, end))).toEqual([0, 1, 2]);
  });
});

it('shuffles into every order there is, and into nothing else', () => {
  // Three numbers have 1 × 2 × 3 = 6 orders. The chance that 500 shuffles miss one of them is far
  // below one in a billion, so the test doesn't fail at random.
  const orders = new Set(Array.from({ length: 500 }, () => randomPermutation(3).join('')));
  expect([...orders].sort()).toEqual(['012', '021', '102', '120', '201', '210']);
});

describe('the countdown', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('runs out once, at zero', () => {
    const [countdown, timeOut] = [new Countdown(), vi.fn()];
    countdown.start(3, timeOut);
    vi.advanceTimersByTime(2999);
    // One millisecond before the end a second still shows. The 5000 ms after that go well past
    // zero, and the callback has still run just once.
    expect([countdown.remaining(), timeOut.mock.calls.length]).toEqual([1, 0]);
    vi.advanceTimersByTime(5000);
    expect([countdown.remaining(), timeOut.mock.calls.length]).toEqual([0, 1]);
  });

  it('keeps its value when it is stopped', () => {
    const [countdown, timeOut] = [new Countdown(), vi.fn()];
    countdown.start(3, timeOut);
    vi.advanceTimersByTime(1000);
    countdown.stop();
    vi.advanceTimersByTime(5000);
    expect([countdown.remaining(), timeOut.mock.calls.length]).toEqual([2, 0]);
  });

  it('gives no extra time to a tab that slept', () => {
    const countdown = new Countdown();
    countdown.start(30, vi.fn());
    // Moves the clock without firing timers, as when a tab sleeps. With the next second 21 of 30
    // seconds are gone, which leaves 9; counting ticks would leave 29.
    vi.setSystemTime(Date.now() + 20_000);
    vi.advanceTimersByTime(1000);
    expect(countdown.remaining()).toBe(9);
  });
});

it('a level takes one answer for each question and is never skipped through', () => {
  const itemList = [single(1), single(2)];
  const opponentResponseLot = {
    responseLotId: 9,
    responseItemList: itemList.map(item => checkAnswer(item, 2, 1, [1])),
  };
  // SBL has no START page, so the level opens on its first question.
  const steps = buildQuizSteps({ app: {} }, 'SBL', itemList, opponentResponseLot.responseItemList);
  const level = new LevelPlay(
    { lot: { lotId: 1, gameId: 1, title: '', sequence: 1, itemList }, opponentResponseLot },
    steps,
    7,
    playDetails(),
  );

  // Time runs out first, so the right answer that follows is ignored and -1 stays recorded. The
  // first step forward reaches item 2; the second does nothing, as that item has no answer yet.
  level.answer(undefined);
  level.answer([1]);
  level.proceedToNextStep();
  level.proceedToNextStep();

  expect(level.currentStep().questionData?.itemId).toBe(2);
  expect(level.toSubmission().responseItemList.map(answer => answer.answerIndex)).toEqual([-1]);
  // The opponent answered both items right, for 15 points each, but only the 15 of the question
  // that is already answered count so far.
  expect([level.userPoints(), level.opponentPoints()]).toEqual([0, 15]);
});
