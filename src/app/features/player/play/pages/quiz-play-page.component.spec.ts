/*
 * Plays a quiz, lesson or roleplay through its page against a fake server, and checks what the
 * learner sees, which address is reached and what was sent. `open` builds the replies and routes
 * from a `Case`; a test then presses buttons by key or option text and swaps server replies
 * between steps. A swapped reply has to be in place before the step that asks for it. Much of the
 * suite concerns a level whose saving is uncertain: sent, perhaps saved, but never confirmed.
 * Timers and spies are shared by the tests and are put back after each one.
 */
import { TestBed } from '@angular/core/testing';
import { GuardsCheckStart } from '@angular/router';
import { Store } from '@ngrx/store';
import { filter, firstValueFrom } from 'rxjs';
import { ItemPublicDTO } from '@app/api/model/item-public-dto';
import { LTI_FORM_FIELDS } from '@app/api/model/lti-form-fields';
import { LotResponseResultDTO } from '@app/api/model/lot-response-result-dto';
import { QuizPlayDetailsDTO } from '@app/api/model/quiz-play-details-dto';
import { AccountActions } from '@app/core/store';
import {
  ModuleSidebarResolver,
  PlayDetailsResolver,
  QuizDetailsResolver,
} from '../../data/content.resolvers';
import { QuizPlayExitGuard, UnsentAnswersGuard } from '../data/quiz-play-exit.guard';
import { FakeServer, Refusal } from '@testing/fake-server';
import { EmptyPage } from '@testing/client';
import { attachment, multiple, playDetails, single } from '@testing/learning';
import { Page, openPage } from '@testing/page';
import { loadQuizPlayPage } from '../../index';

const PLAY = '/learn/5/content/9/play';
const DETAILS = '/learn/5/content/9';
const UNLOCKED = { id: 11, title: 'Trivia', quizType: 'QUIZ', isBonusContent: false, isLocked: false };

/**
 * What a test changes about the default play. `details`, `logic` and `result` are laid over the
 * default replies, while `prepare` can replace or break a reply altogether.
 */
interface Case {
  details?: Partial<QuizPlayDetailsDTO>;
  items?: ItemPublicDTO[];
  logic?: object;
  result?: Partial<LotResponseResultDTO> | object;
  address?: string;
  prepare?: (server: FakeServer) => void;
}

/**
 * Opens content 9 of module 5 with one level, lot 21, that holds a single question unless `items`
 * says otherwise. The returned page carries the server, so a test can change replies later.
 */
function open({ details, items = [single(1)], logic, result, address = PLAY, prepare }: Case = {}) {
  const lot = {
    lotId: 21,
    gameId: 9,
    title: 'Beans',
    sequence: 1,
    itemList: items,
    rolePlayChatChannelId: 77,
  };
  // The spreads in these replies are shallow. A `result` with its own `responseLot` replaces the
  // default one whole, so `lotId` and `sequence` have to be repeated where a test needs them.
  const server = new FakeServer()
    .on('/quiz_details', () => playDetails(details))
    .on('/sidebar', () => ({ sections: [], content: [{ appId: 9 }, { appId: 10 }] }))
    .on('GET /rest/apps/9/play', () => ({
      lot,
      opponentResponseLot: { responseLotId: 3, responseItemList: [] },
      ...logic,
    }))
    .on('/respond', () => ({
      isPlayable: true,
      playStatus: 'REPEAT',
      responseLot: { lotId: 21, sequence: 1 },
      ...result,
    }))
    .on('/terminate', () => null);
  // Runs after the default replies are registered and before the page opens, so that a failure set
  // here already meets the first request. Changes made through `page.server` come too late for
  // that.
  prepare?.(server);
  // Shared by the plain play and the play against a colleague. With this setting the details are
  // resolved again when the parameters change, not on every navigation that keeps the route.
  const play = {
    loadComponent: loadQuizPlayPage,
    resolve: { details: PlayDetailsResolver },
    canDeactivate: [QuizPlayExitGuard],
    runGuardsAndResolvers: 'paramsOrQueryParamsChange' as const,
  };
  // The later key wins in the spread, so a play against a colleague is guarded by
  // `UnsentAnswersGuard` alone and not by `QuizPlayExitGuard` as well.
  const children = [
    { path: ':contentId/play', ...play },
    { path: ':contentId/versus/:opponentId', ...play, canDeactivate: [UnsentAnswersGuard] },
    { path: ':contentId', component: EmptyPage, resolve: { details: QuizDetailsResolver } },
  ];
  // The same children hang below a path with a module and below one without. Under `loose` there
  // is neither a `moduleId` nor a sidebar, which the test about leaving without a module relies
  // on.
  const routes = [
    { path: 'learn/:moduleId/content', resolve: { sidebar: ModuleSidebarResolver }, children },
    { path: 'loose', children },
  ];
  return openPage(address, { routes, server, enterprise: { chatEnabled: true } });
}

/**
 * Presses the options in the given order and then submits, one press after the other. The question
 * has to be on screen already, and the way on to the next one is left to the caller.
 */
async function answer(page: Page, ...options: string[]): Promise<void> {
  for (const name of [...options, 'submit_answer']) {
    await page.press(name);
  }
}

/**
 * The first "next" leaves the start of the level, the second leaves the answered question. As that
 * is the last one in the default level, the second press also sends the answers.
 */
async function playOneQuestion(page: Page): Promise<void> {
  await page.press('next');
  await answer(page, 'Arabica');
  await page.press('next');
}

/**
 * Waits until the dialog has closed and the page has settled, so that the checks that follow see
 * what the pressed button led to. The title is checked first, which keeps a wrong dialog from
 * being answered.
 */
async function pressInDialog(page: Page, title: string, button: string): Promise<void> {
  const dialog = await page.dialog();
  expect(dialog.title()).toBe(title);
  await dialog.press(button);
  await vi.waitFor(() => expect(dialog.isOpen()).toBe(false));
  await page.settle();
}

/**
 * Polls the address, because many navigations here are started by the page itself or without being
 * awaited. It needs to be awaited by the caller, or the test would end before the check.
 */
const arrivesAt = (page: Page, address: string) => vi.waitFor(() => expect(page.address()).toBe(address));
const lesson: Case = { details: { quizType: 'LESSON' }, items: [attachment(1)] };
const launchUrl = 'https://contents.trelva.example/index.html';
/**
 * `details` replaces that of `lesson` as a whole, which is why `quizType` is given again.
 */
const framed: Case = { ...lesson, details: { quizType: 'LESSON', contentType: 'XAPI', launchUrl } };

// Runs after a failed test too. Several tests fake the clock halfway through, and a failure there
// would otherwise hand stopped timers to the next test.
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

describe('a level', () => {
  it('records answers by their place in the item, however the options are shuffled', async () => {
    // A fixed random number makes the shuffled order repeatable. Robusta is then shown third but
    // is recorded below as `answerIndex` 0, its place in the item's own list.
    vi.spyOn(Math, 'random').mockReturnValue(0);
    const page = await open({ items: [single(1), attachment(2), multiple(3)] });
    await page.press('next');
    expect(page.texts('mat-radio-button')).toEqual(['Liberica', 'Arabica', 'Robusta']);
    expect(page.button('submit_answer')).toBeUndefined();
    await answer(page, 'Robusta');
    await page.press('next');
    await page.press('next');
    // The second press on Darkness takes that choice back. Heat and Oxygen remain, which gives the
    // places 0 and 2 in `answerIndexes`.
    await answer(page, 'Heat', 'Darkness', 'Oxygen', 'Darkness');
    await page.press('next');

    expect(page.server.asked('/respond')).toEqual([
      expect.stringContaining('/rest/apps/9/lot/21/respond?moduleId=5'),
    ]);
    // Fields that are not listed are ignored by `toMatchObject`, but the number and order of the
    // records count. The 15 points are points plus bonus, earned because the chosen set is exactly
    // the right one.
    expect(page.server.sent('/respond')).toMatchObject([
      {
        ...{ lotId: 21, userId: 1, sequence: 1, opponentResponseLotId: 3 },
        responseItemList: [
          { itemId: 1, answerIndex: 0, wasCorrect: false },
          { itemId: 2, itemType: 'ITEM_ATTACHMENT' },
          { itemId: 3, answerIndexes: [0, 2], collectedTotalPoints: 15 },
        ],
      },
    ]);
    expect(page.text('h2')).toBe('quiz_result');
  });

  it('doesn’t count a choice that was not submitted in time', async () => {
    // `setTimeout` stays real, so only the countdown and the measured time stand still until the
    // test moves them.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
    const page = await open({ items: [single(1, { duration: 20 }), single(2)] });
    await page.press('next');
    await page.press('Arabica');
    // Exactly the 20 seconds the question allows, while Arabica is ticked but not submitted.
    vi.advanceTimersByTime(20_000);
    vi.useRealTimers();
    await pressInDialog(page, 'quiz_timeout_title', 'OK');
    expect(page.text('[role=timer]')).toBe('time_left 00:00:00');
    // Arabica would have been right. It is unticked, shown as the right answer and judged wrong,
    // so running out of time discards a pending choice.
    expect([page.field('Arabica')?.checked, page.text('.right'), page.text('.verdict')]).toEqual([
      false,
      'Arabica',
      'wrong',
    ]);

    await page.press('next');
    expect(page.text('[role=timer]')).toBeUndefined();
    await answer(page, 'Arabica');
    await page.press('next');
    // Without a choice `checkAnswer` writes -1 in both fields. An answered single choice would
    // have an empty `answerIndexes` instead. The second question has no time limit, and its answer
    // counts as usual.
    expect(page.server.sent('/respond')).toMatchObject([
      { responseItemList: [{ answerIndex: -1, answerIndexes: [-1], duration: 20 }, { wasCorrect: true }] },
    ]);
  });

  // A wrong answer is explained in any case, a right one when the content asks for it. Robusta
  // without the flag is therefore explained, and Arabica without it is not.
  it.each([
    ['Robusta', false, true],
    ['Arabica', false, false],
    ['Arabica', true, true],
  ])(
    'answered with %s (always explained: %s) is explained: %s',
    async (option, alwaysShowExplanation, isExplained) => {
      const page = await open({
        details: { alwaysShowExplanation },
        items: [single(1, { explanationAfterSubmit: 'It likes the cold.' })],
      });
      await page.press('next');
      expect(page.text()).not.toContain('It likes the cold.');
      await answer(page, option);
      expect(page.text()?.includes('It likes the cold.')).toBe(isExplained);
    },
  );

  // A failed request and a successful reply without a `lot` have to end in the same offer to try
  // again.
  it.each([
    ['fails to load', (server: FakeServer) => server.fail('GET /rest/apps/9/play')],
    ['is missing in the answer', (server: FakeServer) => server.on('GET /rest/apps/9/play', () => ({}))],
  ])('that %s is asked for again', async (_, prepare) => {
    const page = await open({ prepare });
    // Takes the place of the broken reply, including the failure set in the first row, before the
    // button asks again.
    page.server.on('GET /rest/apps/9/play', () => ({ lot: { lotId: 21, title: 'Beans' } }));
    await page.press('try_again');
    expect(page.text('h2')).toBe('Beans');
  });

  it('of a lesson that fails to be sent is not given up without a question', async () => {
    // A lesson sends its visit on "mark_as_completed". Once that has failed there is something to
    // lose, so closing asks with the text about unsent answers.
    const page = await open({ ...lesson, prepare: server => server.fail('/respond') });
    await page.press('mark_as_completed');
    await page.press('close');
    expect((await page.dialog()).text('p')).toBe('exit_quiz_unsent_answers');
    await pressInDialog(page, 'exit_quiz', 'not_now');

    page.server.heal('/respond');
    await page.press('send_again');
    await arrivesAt(page, DETAILS);
    // The repeated request has to equal the first one in full, including the duration. Time spent
    // on the failure must not be added to the visit.
    const [first, second] = page.server.sent('/respond');
    expect(second).toEqual(first);
  });

  it('that is answered with nothing can be sent again, and holds a reload back until then', async () => {
    const page = await open({ prepare: server => server.on('/respond', () => null) });
    await playOneQuestion(page);
    // A successful reply with an empty body doesn't prove that anything was saved, so the page
    // still holds the reload back. A reply with a `responseLot` releases it.
    expect(page.mayReload()).toBe(false);
    page.server.on('/respond', () => ({ responseLot: { lotId: 21, sequence: 1 } }));
    await page.press('send_again');
    expect([page.text('h2'), page.mayReload()]).toEqual(['quiz_result', true]);
  });

  // Matches the default level by lot 21 and its question by item 1, so that the content's last
  // attempt shows the very answers that were sent.
  const answered = { lot: { lotId: 21 }, responseLot: { responseItemList: [{ itemId: 1 }] } };
  it.each([
    ['a counted play', { playCount: 1 }],
    ['its answers', { lastAttemptLevels: [answered] }],
  ])('is not sent twice when the content shows %s', async (_, changes) => {
    // Status 0 means that no response arrived. The answers may or may not have been saved, so
    // "send_again" has to look at the content before it sends anything.
    const page = await open({ prepare: server => server.fail('/respond', 0) });
    await playOneQuestion(page);
    // Set after the play, because the page loads the same details when it opens. A content that
    // already counted a play there would be a different starting point.
    page.server.on('/quiz_details', () => playDetails(changes as Partial<QuizPlayDetailsDTO>));
    await page.press('send_again');
    await page.expectNotice('answers_already_saved');
    await arrivesAt(page, DETAILS);
    expect([page.server.asked('/respond').length, page.hasDialog()]).toEqual([1, false]);
  });

  // The first row still gets details, marked as expired, and leads back to the content. In the
  // second the details themselves answer 404, so the way out is the module's overview.
  it.each([
    ['has expired', 'bonus_content_ended', DETAILS, 200],
    ['was withdrawn', 'content_withdrawn', '/learn/modules/5/overview', 404],
  ])(
    'of a content that %s is given up: that is said, and leads out without a question',
    async (_, message, address, status) => {
      const page = await open({ prepare: server => server.fail('/respond', 403) });
      await playOneQuestion(page);
      page.server.on('/quiz_details', () => {
        if (status === 404) {
          throw new Refusal(status);
        }
        return playDetails({ isBonusContent: true, bonusContentExpired: true });
      });
      await page.press('send_again');
      // Sending again is pointless now, so the button is gone and a reload is no longer held back.
      expect([page.text('[role=alert]'), page.button('send_again'), page.mayReload()]).toEqual([
        message,
        undefined,
        true,
      ]);
      // Even ending the play fails here. This must not bring up a question, as there are no
      // answers left that could be saved.
      page.server.fail('/terminate', 404);
      await page.press('exit');
      await arrivesAt(page, address);
      expect([page.hasDialog(), page.server.asked('/respond').length]).toEqual([false, 1]);
    },
  );

  it('that nobody answers is not sent a second time beside the first, and counts when its answer comes late', async () => {
    const page = await open(lesson);
    // Keeps the requests open and collects them, so that the test decides when and how each is
    // answered.
    const held = page.server.hold('/respond');
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
    page.button('mark_as_completed')!.click();
    // After 30 seconds without an answer the page offers to send again, but the first request
    // stays open and its answer can still arrive.
    await vi.advanceTimersByTimeAsync(30_000);
    vi.useRealTimers();
    await page.settle();
    await page.press('send_again');
    // Pressing the button has sent nothing new: one request is still open, and the button is gone
    // while the page looks for its result.
    expect([held.length, page.button('send_again')]).toEqual([1, undefined]);
    held[0]!.answer({ isPlayable: true, playStatus: 'REPEAT', responseLot: {} });
    await arrivesAt(page, DETAILS);
    expect(page.hasDialog()).toBe(false);
  });

  // A first request may still be at work on the server after a minute, even if a gateway has
  // answered 504 in its place. Only the row with 300 seconds expects a second request.
  it.each([
    ['after a minute', 60_000, undefined, 1],
    ['when a gateway has given up', 60_000, 504, 1],
    ['after all that time', 300_000, undefined, 2],
  ])('without an answer, %s, is sent so many times', async (_, waited, status, times) => {
    const page = await open(lesson);
    const submissions = page.server.hold('/respond');
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
    page.button('mark_as_completed')!.click();
    await vi.advanceTimersByTimeAsync(waited);
    if (status) {
      submissions[0]!.fail(status);
    }
    await vi.advanceTimersByTimeAsync(1000);
    page.button('send_again')!.click();
    await vi.advanceTimersByTimeAsync(1000);
    expect(submissions).toHaveLength(times);

    // The content shows the saved play only after "send_again" was pressed, so it takes a later
    // look to find it.
    page.server.on('/quiz_details', () => playDetails({ playCount: 1 }));
    await vi.advanceTimersByTimeAsync(30_000);
    vi.useRealTimers();
    await page.settle();
    // With one request the counted play proves that it was saved, and the page leaves for the
    // content. With two, the second is still open and the page waits for its answer.
    expect([page.address(), submissions.length]).toEqual([times === 1 ? DETAILS : PLAY, times]);
  });

  it('that is sent a second time shows its result, whoever still looked for the first', async () => {
    const page = await open(lesson);
    const submissions = page.server.hold('/respond');
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
    page.button('mark_as_completed')!.click();
    await vi.advanceTimersByTimeAsync(31_000);
    page.button('send_again')!.click();
    await vi.advanceTimersByTimeAsync(1000);
    // The press at 31 seconds started a search for the first request. Its failure a second later
    // makes sending again possible, and the next press sends the second request.
    submissions[0]!.fail(500);
    await vi.advanceTimersByTimeAsync(1000);
    page.button('send_again')!.click();
    await vi.advanceTimersByTimeAsync(1000);

    // Now the search begun for the first request could find a counted play. It must not lead away
    // from the page, because the second request is open and its result is still to be shown.
    page.server.on('/quiz_details', () => playDetails({ playCount: 1 }));
    await vi.advanceTimersByTimeAsync(20_000);
    vi.useRealTimers();
    await page.settle();
    expect([page.address(), submissions.length]).toEqual([PLAY, 2]);
  });

  it('whose late result has come is not taken for lost when looking for it fails', async () => {
    const page = await open();
    const submissions = page.server.hold('/respond');
    await page.press('next');
    await answer(page, 'Arabica');
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
    page.button('next')!.click();
    await vi.advanceTimersByTimeAsync(30_000);
    vi.useRealTimers();
    await page.settle();
    // Held only from here on, since opening the page needs the details itself.
    const looks = page.server.hold('/quiz_details');
    await page.press('send_again');
    submissions[0]!.answer({ playStatus: 'REPEAT', responseLot: { lotId: 21, sequence: 1 } });
    await vi.waitFor(() => expect(page.text('h2')).toBe('quiz_result'));
    // The search fails after the late result is on screen. A failure that comes this late must not
    // bring back "send_again" or hide the result.
    looks[0]!.fail();
    await page.settle();
    expect([page.text('h2'), page.button('send_again')]).toEqual(['quiz_result', undefined]);
  });

  it('that was being saved when its page was left for a new sign-in is looked for, not sent beside it', async () => {
    const page = await open();
    const submissions = page.server.hold('/respond');
    await playOneQuestion(page);
    // Stands for the loss of the session. The way to the refresh page is taken without a question,
    // although a request is still open.
    TestBed.inject(Store).dispatch(AccountActions.removeAccount({ userId: 1, companyId: 'acme' }));
    await page.goTo('/auth/refresh');
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
    void page.router.navigateByUrl(PLAY);
    await vi.advanceTimersByTimeAsync(1000);
    // Changed a second after the return, so that the first details still show no play. The page
    // has to keep looking instead of sending the level beside the open request.
    page.server.on('/quiz_details', () => playDetails({ playCount: 1 }));
    await vi.advanceTimersByTimeAsync(10_000);
    vi.useRealTimers();
    await arrivesAt(page, DETAILS);
    expect(submissions).toHaveLength(1);
  });

  // In the first row one question is still open, in the second the level was complete and had
  // already failed to be sent.
  it.each([
    ['in the middle', 1],
    ['at its end', 2],
  ])('that a lost session interrupts %s goes on after the next sign-in', async (_, answered) => {
    const page = await open({ items: [single(1), single(2)], prepare: server => server.fail('/respond') });
    const answerQuestions = async (count: number) => {
      for (let index = 0; index < count; index++) {
        await answer(page, 'Arabica');
        await page.press('next');
      }
    };
    await page.press('next');
    await answerQuestions(answered);
    TestBed.inject(Store).dispatch(AccountActions.removeAccount({ userId: 1, companyId: 'acme' }));
    await page.goTo('/auth/refresh');
    page.server.heal('/respond');
    // Counts the requests sent before the interruption, so that the check below sees the new ones
    // alone.
    const attempts = page.server.sent('/respond').length;

    await page.goTo(PLAY);
    // One question is left in the first row and none in the second, where the return alone has to
    // send the level. "next" isn't pressed first: the play goes on where it stopped.
    await answerQuestions(2 - answered);
    expect(page.text('h2')).toBe('quiz_result');
    expect(page.server.sent('/respond').slice(attempts)).toMatchObject([
      { responseItemList: [{ itemId: 1 }, { itemId: 2 }] },
    ]);
  });

  // A counted play means the content is done, and no level is loaded again. With a count of 0 the
  // play is loaded a second time and brings another level.
  it.each([
    ['the last one, leads to the content', 1, DETAILS, 1],
    ['an earlier one, goes on with the next', 0, PLAY, 2],
  ])('that was saved without an answer and, as %s after a reload', async (_, playCount, address, asked) => {
    const page = await open({ prepare: server => server.fail('/respond', 0) });
    await playOneQuestion(page);
    TestBed.inject(Store).dispatch(AccountActions.removeAccount({ userId: 1, companyId: 'acme' }));
    await page.goTo('/auth/refresh');
    // The server now offers lot 20 while the kept answers belong to lot 21. They must not be sent
    // for the new level, so `/respond` stays at one request.
    page.server
      .on('/quiz_details', () => playDetails({ playCount }))
      .on('GET /rest/apps/9/play', () => ({ lot: { lotId: 20, title: 'Leaves', itemList: [single(7)] } }));
    void page.router.navigateByUrl(PLAY);
    // The address of the second row is the same before and after loading, so the number of
    // requests is what shows that the page got this far.
    await vi.waitFor(() => expect(page.server.asked('GET /rest/apps/9/play')).toHaveLength(asked));
    await arrivesAt(page, address);
    await page.settle();
    expect([page.address(), page.text('h2'), page.server.asked('/respond').length]).toEqual([
      address,
      asked === 1 ? undefined : 'Leaves',
      1,
    ]);
  });

  // Whether a reload is held back follows from the way of leaving: a started quiz asks, a lesson
  // doesn't, and a play against a colleague asks about unsent answers alone.
  it.each<[string, Case, boolean]>([
    ['a quiz', { items: [single(1), single(2)] }, false],
    ['a lesson', lesson, true],
    ['a play against a colleague', { address: `${DETAILS}/versus/2` }, true],
  ])('of %s holds a reload back where "close" would ask', async (_, circumstances, isFree) => {
    const page = await open(circumstances);
    expect(page.mayReload()).toBe(true);
    // A lesson with one attachment has no "next" to press, so it is checked twice in the same
    // state.
    if (page.button('next')) {
      await page.press('next');
    }
    expect(page.mayReload()).toBe(isFree);
  });

  it('that is saved while the learner is asked about leaving answers that question', async () => {
    const page = await open();
    const held = page.server.hold('/respond');
    await playOneQuestion(page);
    await page.press('close');
    const dialog = await page.dialog();
    expect(dialog.text('p')).toBe('exit_quiz_unsent_answers');
    // The answer arrives while the dialog is open. The question has become pointless, so the
    // dialog closes without a press and the page leaves.
    held[0]!.answer({ isPlayable: true, playStatus: 'REPEAT', responseLot: {} });
    await arrivesAt(page, DETAILS);
    expect(dialog.isOpen()).toBe(false);
  });

  it('that is submitted after the learner has left leads nowhere', async () => {
    const page = await open(lesson);
    const held = page.server.hold('/respond');
    await page.press('mark_as_completed');
    // Not awaited, because the navigation stays pending until the dialog is answered. Awaiting it
    // here would block the test.
    void page.router.navigateByUrl('/home');
    await pressInDialog(page, 'exit_quiz', 'exit');
    await arrivesAt(page, '/home');
    held[0]!.answer({ isPlayable: true, playStatus: 'REPEAT', responseLot: {} });
    // Gives a wrong navigation the time to happen before the address is checked.
    await page.settle();
    expect(page.address()).toBe('/home');
  });
});

describe('an attachment', () => {
  // `more` comes last and can replace the address or the type as well as add to them.
  const medium = (id: number, mime: string, more = {}) =>
    attachment(id, {
      attachment: { mediaUUID: 'm', url: `https://media.example/${id}`, name: 'Notes', mime, ...more },
    });
  // Sends the event a started medium would send, so nothing has to be played for real.
  const start = async (page: Page, selector: string) => {
    page.host.querySelector(selector)!.dispatchEvent(new Event('play'));
    await page.settle();
  };

  it('has to be started, each for itself', async () => {
    const page = await open({ ...lesson, items: [medium(1, 'video/mp4'), medium(2, 'video/mp4')] });
    expect(page.button('next')).toBeUndefined();
    await start(page, 'video');
    await page.press('next');
    // The second video has to be started too: having started the first doesn't carry over,
    // although both are of the same type.
    expect(page.button('mark_as_completed')).toBeUndefined();
    await start(page, 'video');
    expect(page.button('mark_as_completed')).toBeDefined();
  });

  it('need not be started by who has played the content before', async () => {
    const page = await open({
      details: { quizType: 'LESSON', hasBeenPlayedAtLeastOnce: true },
      items: [medium(1, 'video/mp4')],
    });
    expect(page.button('mark_as_completed')).toBeDefined();
  });

  it('that no player takes is passed by downloading it', async () => {
    const page = await open({ ...lesson, items: [medium(1, 'text/csv')] });
    // The download is never answered. Asking for the file is enough to pass, whether or not it
    // arrives.
    page.server.hold('media.example');
    expect([page.button('open'), page.button('mark_as_completed')]).toEqual([undefined, undefined]);
    await page.press('tooltip_download_file');
    expect(page.server.asked('media.example')).toHaveLength(1);
    expect(page.button('mark_as_completed')).toBeDefined();
  });

  // The media address is no video link of either portal. The player is shown without a second one
  // beside it, and a link to the address is offered in its place.
  it.each([
    ['YOUTUBE', 'trelva-youtube-player'],
    ['VIMEO', 'trelva-vimeo-player'],
  ])('on %s shows only that player, and a link to no video can be passed', async (mediaLocation, player) => {
    const page = await open({ ...lesson, items: [medium(1, 'video/mp4', { mediaLocation })] });
    expect([...page.host.querySelectorAll('trelva-quiz-attachment > *')].map(one => one.localName)).toEqual([
      ...[player, 'p', 'a'],
    ]);
    expect(page.button('watch_on_portal')?.getAttribute('href')).toBe('https://media.example/1');
    expect(page.button('mark_as_completed')).toBeDefined();
  });

  // An image can be passed from the start, while video and audio wait to be started. After the
  // error all three can be passed and are offered as a file.
  it.each([
    ['video/quicktime', false],
    ['audio/mpeg', false],
    ['image/heic', true],
  ])('of %s that can’t be shown is passed, and offered as a file', async (mime, isFree) => {
    const page = await open({ ...lesson, items: [medium(1, mime)] });
    expect([!!page.button('mark_as_completed'), !!page.button('tooltip_download_file')]).toEqual([
      isFree,
      false,
    ]);
    page.host.querySelector('video, audio, trelva-quiz-image img')!.dispatchEvent(new Event('error'));
    await page.settle();
    expect([!!page.button('mark_as_completed'), !!page.button('tooltip_download_file')]).toEqual([
      true,
      true,
    ]);
  });

  it.each([
    ['a YouTube video', 'watch_on_portal', { mediaLocation: 'YOUTUBE', url: 'https://youtu.be/dQw4w9WgXcQ' }],
    ['a Vimeo video', 'watch_on_portal', { mediaLocation: 'VIMEO', url: 'https://vimeo.com/123456789' }],
    ['an audio', 'tooltip_download_file', { mime: 'audio/mpeg' }],
  ])('that never arrives is passed: %s', async (_, offer, more) => {
    // Faked before the page opens, because the 10 seconds begin to run when the attachment is
    // shown.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const page = await open({ ...lesson, items: [medium(1, 'video/mp4', more)] });
    expect([page.button(offer), page.button('mark_as_completed')]).toEqual([undefined, undefined]);
    await vi.advanceTimersByTimeAsync(10_000);
    vi.useRealTimers();
    await page.settle();
    expect([!!page.button(offer), !!page.button('mark_as_completed')]).toEqual([true, true]);
  });

  it('that Vimeo no longer shows is passed at once', async () => {
    const video = { mediaLocation: 'VIMEO', url: 'https://vimeo.com/123456789' };
    const page = await open({ ...lesson, items: [medium(1, 'video/mp4', video)] });
    const frame = page.host.querySelector('iframe')!;
    frame.dispatchEvent(new Event('load'));
    // The message is sent anew with every attempt, as one that arrives before the player listens
    // would be lost. Its origin and source are those of the embedded frame.
    await vi.waitFor(async () => {
      const data = { event: 'error', data: { method: 'ready', name: 'NotFoundError' } };
      const [origin, source] = ['https://player.vimeo.com', frame.contentWindow];
      window.dispatchEvent(new MessageEvent('message', { origin, source, data }));
      await page.settle();
      expect(page.button('mark_as_completed')).toBeDefined();
    });
  });
});

describe('after the last level', () => {
  it.each([
    ['next_content', '/learn/5/content/10'],
    ['exit', DETAILS],
  ])('"%s" ends the play without another question and opens %s', async (button, address) => {
    const page = await open();
    await playOneQuestion(page);
    await page.press('finish');
    await pressInDialog(page, 'continue_to_the_next_content', button);
    await arrivesAt(page, address);
    expect(page.server.asked('/terminate?moduleId=5')).toHaveLength(1);
  });

  it('a test tells its verdict first, and only then what stays locked', async () => {
    const details = playDetails();
    const page = await open({
      details: { app: { ...details.app, isTest: true } },
      result: {
        playSuccess: 'FINISHED',
        playStatus: 'DONE',
        unlockedLearningContent: [{ ...UNLOCKED, isLocked: true }],
      },
    });
    await playOneQuestion(page);
    // The dialog about locked content is not open yet. It appears after "next", so it can't cover
    // the verdict.
    expect([page.text('h2'), page.hasDialog()]).toEqual(['quiz_result_didnt_pass', false]);
    await page.press('next');
    await pressInDialog(page, 'oh_no', 'close');
    expect([page.address(), page.text('h2'), page.button('repeat')]).toEqual([
      PLAY,
      'quiz_result',
      undefined,
    ]);
  });

  it('the next content is not offered while it is locked', async () => {
    // Content 10 follows content 9 in the sidebar and is the one that would be offered. As it is
    // reported locked, "finish" leads to the content without a second dialog.
    const page = await open({
      result: { unlockedLearningContent: [{ ...UNLOCKED, id: 10, isLocked: true }] },
    });
    await playOneQuestion(page);
    expect((await page.dialog()).button('next_content')).toBeUndefined();
    await pressInDialog(page, 'oh_no', 'close');
    await page.press('finish');
    await arrivesAt(page, DETAILS);
  });

  it('a lesson leaves by itself and tells what it has unlocked', async () => {
    const locked = { ...UNLOCKED, id: 12, title: 'Exam', isLocked: true };
    const page = await open({ ...lesson, result: { unlockedLearningContent: [locked, UNLOCKED] } });
    await page.press('mark_as_completed');
    await arrivesAt(page, DETAILS);
    const dialog = await page.dialog();
    // What was unlocked comes first and what stays locked follows, although the reply lists them
    // the other way round.
    expect(dialog.texts('p, .title')).toEqual([
      'you_have_now_unlocked',
      'Trivia',
      'did_not_meet_requirement_to_unlock_content_sub',
      'Exam',
    ]);
    await dialog.press(/Trivia/);
    await arrivesAt(page, '/learn/5/content/11');
  });

  it('a chat with the opponent that can’t be started is reported', async () => {
    const app = { ...playDetails().app, playAgainstOpponent: true };
    const page = await open({
      address: `${DETAILS}/versus/2`,
      details: { app, playAgainstOpponent: true },
      logic: { opponent: { userId: 2, screenName: 'Ben' } },
      prepare: server => server.fail('/channel/create'),
    });
    // The opponent's id comes from the address and has to reach the server when the play is
    // loaded.
    expect(page.server.asked('/play?opponentId=2&moduleId=5')).toHaveLength(1);
    await playOneQuestion(page);
    await page.press('start_a_conversation');
    await page.expectNotice('server_error');
    expect(page.server.sent('/channel/create')).toEqual([{ users: [2, 1] }]);
  });
});

describe('leaving', () => {
  it('a quiz asks first', async () => {
    const page = await open();
    await page.press('close');
    await pressInDialog(page, 'exit_quiz', 'not_now');
    // Declining to leave must not end the play on the server. The single request counted at the
    // end therefore belongs to the second dialog.
    expect([page.address(), page.server.asked('/terminate')]).toEqual([PLAY, []]);
    await page.press('close');
    await pressInDialog(page, 'exit_quiz', 'exit');
    await arrivesAt(page, DETAILS);
    expect(page.server.asked('/terminate')).toHaveLength(1);
  });

  // Two ways past the question: the address of the session refresh, and a navigation that carries
  // `bypassQuizGuard` in its state. Neither ends the play.
  it.each([
    ['/auth/refresh?redirect=%2Fhome', {}],
    ['/home', { bypassQuizGuard: true }],
  ])('for %s with %o leaves the play alone', async (address, state) => {
    const page = await open();
    await page.router.navigateByUrl(address, { state });
    expect([page.address(), page.server.asked('/terminate')]).toEqual([address, []]);
  });

  it('a content that was locked asks nothing', async () => {
    // The play was refused, so none is running that would have to be ended or asked about.
    const page = await open({ prepare: server => server.fail('GET /rest/apps/9/play', 403) });
    await page.goTo('/home');
    expect([page.address(), page.server.asked('/terminate')]).toEqual(['/home', []]);
  });

  // Ending the play needs both a working server and a module. Where one is lacking, the learner is
  // told and can still leave.
  it.each<[string, Case]>([
    ['the server fails', { prepare: server => server.fail('/terminate') }],
    ['there is no module', { address: '/loose/9/play' }],
  ])('is possible when %s', async (_, circumstances) => {
    const page = await open({ ...lesson, ...circumstances });
    void page.router.navigateByUrl('/home');
    expect((await page.dialog()).text('p')).toBe('exit_quiz_failed');
    await pressInDialog(page, 'exit_quiz', 'exit_anyway');
    await arrivesAt(page, '/home');
  });

  it('a play against a colleague asks only where answers could not be sent', async () => {
    const address = `${DETAILS}/versus/2`;
    const page = await open({ address, prepare: server => server.fail('/respond') });
    await page.press('close');
    await arrivesAt(page, DETAILS);

    await page.goTo(address);
    await playOneQuestion(page);
    await page.press('close');
    await pressInDialog(page, 'exit_quiz', 'not_now');
    expect([page.address(), !!page.button('send_again')]).toEqual([address, true]);
  });

  it('for a page that can’t be loaded asks only once', async () => {
    const page = await open();
    // The way back to the content now fails and is turned towards the error page. That second
    // navigation must neither ask again nor end the play twice.
    page.server.fail('/quiz_details');
    await page.press('close');
    await pressInDialog(page, 'exit_quiz', 'exit');
    await arrivesAt(page, '/error/unavailable');
    expect(page.server.asked('/terminate')).toHaveLength(1);
  });

  it('a framed lesson twice at once counts as one visit', async () => {
    const page = await open(framed);
    const held = page.server.hold('/terminate');
    void page.router.navigateByUrl('/home');
    // The first navigation has to be waiting for the end of the play before the second one starts,
    // or the two would not overlap.
    await vi.waitFor(() => expect(held).toHaveLength(1));
    // Subscribed before the second navigation starts, because router events are not repeated for
    // late listeners.
    const reachesGuard = firstValueFrom(
      page.router.events.pipe(filter(event => event instanceof GuardsCheckStart)),
    );
    void page.router.navigateByUrl(DETAILS);
    await reachesGuard;
    held.forEach(request => request.answer(null));
    await arrivesAt(page, DETAILS);
    expect(page.server.asked('/respond')).toHaveLength(1);
  });

  it('a framed lesson records a visit once when nothing but the answer to it was lost', async () => {
    const page = await open({
      ...framed,
      prepare: server => server.fail('/respond', 0),
    });
    void page.router.navigateByUrl('/home');
    // The visit may have been saved although no response came, so the learner is asked. The next
    // attempt finds the counted play and leaves without sending the visit again.
    await pressInDialog(page, 'exit_quiz', 'stay');
    page.server.on('/quiz_details', () => playDetails({ playCount: 1 }));
    await page.goTo('/home');
    expect([page.address(), page.server.asked('/respond').length]).toEqual(['/home', 1]);
  });

  it('a framed lesson records the visit with its length', async () => {
    const page = await open({
      ...framed,
      result: { unlockedLearningContent: [UNLOCKED] },
    });
    // Taken before the clock is replaced. The time since the page opened is added to the 90
    // seconds, hence a range from 90 to below 100 instead of an exact value.
    const later = Date.now() + 90_000;
    vi.spyOn(Date, 'now').mockReturnValue(later);
    await page.goTo('/home');
    const duration = expect.toSatisfy(seconds => seconds >= 90 && seconds < 100);
    const visit = { itemId: 1, userId: 1, itemType: 'ITEM_ATTACHMENT', sequence: 1, duration };
    // `toEqual` also rules out extra fields: a visit carries no answer, verdict or points, just as
    // `recordVisit` returns it.
    expect(page.server.sent('/respond')).toEqual([
      {
        responseLotId: 3,
        opponentResponseLotId: 3,
        lotId: 21,
        userId: 1,
        sequence: 1,
        duration,
        responseItemList: [visit],
      },
    ]);
    expect([page.address(), (await page.dialog()).title()]).toEqual(['/home', 'well_done']);
  });

  const learningContentUUID = 'abc';
  // A frame showing another site hides its document, which reads as null. One that can still be
  // read at "about:blank" has loaded nothing. An article with a `learningContentUUID` that hasn't
  // shown doesn't count either, whatever its frame says.
  it.each([
    ['an article that shows while it still loads counts as a visit', 'HTML', {}, null, 1],
    ['an article that never showed counts for nothing', 'HTML', { learningContentUUID }, null, 0],
    ['a package whose site never answered counts for nothing', 'XAPI', {}, 'about:blank', 0],
    ['a tool whose site never answered counts for nothing', 'LTI', {}, 'about:blank', 0],
    ['a tool that has answered counts as a visit', 'LTI', {}, null, 1],
  ] as const)('%s', async (_, contentType, details, URL, visits) => {
    vi.spyOn(HTMLIFrameElement.prototype, 'contentDocument', 'get').mockReturnValue(
      URL && ({ URL } as Document),
    );
    // Keeps the launch form from being really submitted, which these tests don't need.
    vi.spyOn(HTMLFormElement.prototype, 'submit').mockReturnValue();
    const launch = Object.fromEntries(LTI_FORM_FIELDS.map(([, field]) => [field, 'signed']));
    const page = await open({
      ...framed,
      details: { ...framed.details, contentType, ...details },
      prepare: server => server.on('/lti/launch', () => launch),
    });
    await page.goTo('/home');
    // The play is ended once in each row. What differs is whether a visit is recorded along with
    // it.
    const asked = ['/terminate', '/respond'].map(address => page.server.asked(address).length);
    expect([page.address(), ...asked]).toEqual(['/home', 1, visits]);
  });

  it('a running roleplay offers the feedback first', async () => {
    const page = await open({
      details: { quizType: 'LESSON', contentType: 'ROLEPLAY_CHATBOT' },
      prepare: server => server.on('/end_session', () => null),
    });
    await page.press('close');
    await pressInDialog(page, 'exit_roleplay_session', 'get_feedback');
    expect(page.server.asked('/77/end_session?quizId=9&moduleId=5')).toHaveLength(1);
    // The session has ended and its feedback can't be asked for twice. Leaving now brings up the
    // ordinary question about the quiz.
    expect(page.button('get_feedback')?.getAttribute('aria-disabled')).toBe('true');
    void page.router.navigateByUrl('/home');
    await pressInDialog(page, 'exit_quiz', 'not_now');
    expect(page.address()).toBe(PLAY);
  });
});

it('a restarted roleplay asks for a new conversation without ending the play', async () => {
  const page = await open({ details: { contentType: 'ROLEPLAY_CHATBOT' } });
  await page.press('restart');
  await pressInDialog(page, 'restart_session', 'restart');
  // The new conversation comes from loading the play again, so a second request for it is expected
  // and none to end the first.
  await vi.waitFor(() => expect(page.server.asked('GET /rest/apps/9/play')).toHaveLength(2));
  expect(page.server.asked('/terminate')).toEqual([]);
});

it('a content that can’t be played again shows its own page, as after a reload of its result', async () => {
  const details = { playStatus: 'DONE', isPlayable: false, playCount: 1 } as const;
  const page = await open({ details });
  // The play itself is never asked for: the details alone decide that the learner is led to the
  // content's page.
  expect([page.address(), page.server.asked('GET /rest/apps/9/play')]).toEqual([DETAILS, []]);
});

it('a content that can’t be loaded is unavailable', async () => {
  const page = await open({ prepare: server => server.fail('/quiz_details') });
  expect(page.address()).toBe('/error/unavailable');
});
