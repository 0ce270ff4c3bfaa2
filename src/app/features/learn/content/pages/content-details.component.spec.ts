/*
 * Runs the page of a single content through the real learn routes, with a fake server in place of
 * the backend. Most tests state how a content differs from the default play details, open the page
 * and read the buttons and blocks. Those that change progress also swap the server's answers
 * between opening the page and pressing a button, so the order of these steps is part of the test.
 */
import { TestBed } from '@angular/core/testing';
import { QuizPlayDetailsDTO } from '@app/api/model/quiz-play-details-dto';
import { AccountStorageService } from '@app/core/session/accounts/account-storage.service';
import { FakeServer } from '@testing/fake-server';
import { playDetails } from '@testing/learning';
import { openPage } from '@testing/page';
import { of, throwError } from 'rxjs';
import { learnRoutes } from '../../learn.routes';

type Changes = Partial<QuizPlayDetailsDTO>;

const PLAYED: Changes = { playStatus: 'REPEAT', playCount: 1, progress: 1 };
/**
 * Builds on the played state, so it is a finished lesson that can be repeated or reset.
 */
const LESSON: Changes = { ...PLAYED, quizType: 'LESSON' };
/**
 * Not yet completed by itself; spreading PLAYED after it gives the completed task.
 */
const TASK: Changes = { quizType: 'LESSON', contentType: 'MANUAL_TASK' };
const bestAttempt = {
  ratingRounded: 50,
  numberOfReachedPoints: 5,
  availableTotalPoints: 10,
  leaderboardEnabled: true,
};

/**
 * A new server is made per call unless the test brings its own, so recorded requests do not leak
 * between tests. The one text given lets the name show up in the challenge labels; other texts are
 * compared by their key.
 */
const open = (changes: Changes, server = new FakeServer()) =>
  openPage('/learn/5/content/9', {
    routes: [{ path: 'learn', children: learnRoutes }],
    server: server.on('/sidebar', () => ({})).on('/quiz_details', () => playDetails(changes)),
    texts: { play_against_name: 'Play {{name}}' },
  });

describe('a content’s page', () => {
  // Locked and expired contents offer no button. A finished lesson loses its reset once
  // availableRepetitions is set, and a manual task shows no block for its media.
  it.each<[Changes, string[], string[]]>([
    [{}, ['play_game'], []],
    [{ app: { ...playDetails().app, isLocked: true } }, [], []],
    [{ bonusContentExpired: true }, [], []],
    [{ playStatus: 'DONE', isPlayable: false }, [], ['quiz_best_attempt']],
    [{ quizType: 'TEST', minimumRequiredPoints: 10 }, ['play_game'], ['quiz_criteria_passing']],
    [LESSON, ['reset_progress', 'repeat'], []],
    [{ ...LESSON, availableRepetitions: 2 }, ['repeat'], []],
    [{ ...LESSON, contentType: 'TASKBASE' }, ['repeat'], ['quiz_best_attempt']],
    [{ includedMedia: [{ mime: 'video/mp4', name: 'Pour' }] }, ['play_game'], ['quiz_included_media']],
    [{ ...TASK, includedMedia: [{ mime: 'video/mp4', name: 'Pour' }] }, ['complete'], []],
  ])('for %j offers %j and shows %j', async (changes, buttons, blocks) => {
    const page = await open(changes);
    expect(page.texts('[card-buttons] :is(a, button)')).toEqual(buttons);
    expect(page.texts('.facts > section > h3')).toEqual(blocks);
  });

  it('ranks three, then all, and challenges only others who have finished', async () => {
    // "Me" stands in for the extra entry that the page drops from the start of the answer. That
    // leaves Ann, Ben, Cy and Di with the ranks 1 to 4, of which three are visible at first.
    const ranks = ['Me', 'Ann', 'Ben', 'Cy', 'Di'].map((screenName, rank) => ({
      ...{ rank, screenName, userId: rank, points: 10, hasFinishedGame: screenName !== 'Cy' },
    }));
    const server = new FakeServer().on('/leaderboard', () => ranks);
    const page = await open({ ...PLAYED, bestAttempt, playAgainstOpponent: true }, server);
    expect(page.texts('li .rank')).toEqual(['1', '2', '3']);
    await page.press('see_all');
    const challenges = [...page.host.querySelectorAll('.challenge button')].map(button => button.ariaLabel);
    // Cy is absent because of the unfinished game. Ann has finished but gets no button either,
    // since only others can be challenged.
    expect(challenges).toEqual(['Play Ben', 'Play Di']);
    await page.press('Play Di');
    // Navigation ends some time after the press, hence the wait. Di has the userId 4.
    await vi.waitFor(() => expect(page.address()).toBe('/learn/5/content/9/versus/4'));
  });

  // The stored settings are pairs of content id and value. Resetting content 9 must remove its
  // pair and keep that of 10. In the second case reading fails, so nothing may be written, yet the
  // learner still gets the notice.
  it.each([
    [
      'forgets its narration',
      of({ audioSettings: [9, 10].map(id => [id, {}]) }),
      [[{ audioSettings: [[10, {}]] }]],
    ],
    ['says so though the device’s storage fails', throwError(() => new Error('locked')), []],
  ])('resets a lesson after asking, and %s', async (_, stored, written) => {
    const server = new FakeServer().on('POST /apps/9/progress/reset?moduleId=5', () => playDetails());
    const page = await open(LESSON, server);
    const storage = TestBed.inject(AccountStorageService);
    // Has to be in place before the press, because the storage is read during the reset.
    vi.spyOn(storage, 'getAccountData').mockReturnValue(stored as never);
    const write = vi.spyOn(storage, 'setAccountData').mockReturnValue();

    await page.press('reset_progress');
    await (await page.dialog()).press('reset');
    await page.expectNotice('progress_has_been_reset_successfully');
    expect(page.texts('[card-buttons] a')).toEqual(['play_game']);
    // Once for opening the page and once more after the reset.
    expect(server.asked('/sidebar')).toHaveLength(2);
    // The first argument of the call is left out of the comparison; what counts is the data
    // written.
    expect(write.mock.calls.map(call => call.slice(1))).toEqual(written);
  });

  // Heading marks, emphasis, the blank line and the hard line break all have to vanish, with
  // single spaces left between the words.
  it('tells what was said of a past roleplay without its Markdown', async () => {
    const session = { channelId: 7, startTime: '2026-03-02 10:00:00' };
    const evaluationMessage = '## Well done\n\nYou were **calm**  \nand _clear_.';
    const page = await open({
      contentType: 'ROLEPLAY_CHATBOT',
      roleplayChatbotPastSession: [{ ...session, evaluationMessage }],
    });
    expect(page.text('trelva-past-sessions a')).toBe('Well done You were calm and clear.');
  });

  it('asks for the new state when a reset is answered with nothing', async () => {
    const page = await open(
      { ...TASK, ...PLAYED },
      new FakeServer().on('/progress/reset', () => null),
    );
    // Set only after opening, as the page must first load as completed and then find the open task
    // when it asks again.
    page.server.on('/quiz_details', () => playDetails(TASK));
    await page.press('reset_progress');
    await page.expectNotice('progress_has_been_reset_successfully');
    expect(page.texts('[card-buttons] button')).toEqual(['complete']);
  });

  it('announces nothing when a completed task leaves everything locked', async () => {
    // The one content in the answer is still locked, so filtering leaves an empty list and no
    // dialog may open.
    const locked = {
      id: 3,
      title: 'Later',
      quizType: 'QUIZ',
      isBonusContent: false,
      isLocked: true,
    } as const;
    const answer = playDetails({ ...TASK, ...PLAYED, unlockedLearningContent: [locked] });
    const page = await open(
      TASK,
      new FakeServer().on('/progress/complete', () => answer),
    );
    await page.press('complete');
    expect([page.text('[card-status]'), page.hasDialog()]).toEqual(['completed', false]);
  });

  it('counts a completed task once, though the answer to the first try was lost', async () => {
    // Status 0 is how Angular's HttpClient reports a request that got no response.
    const page = await open(TASK, new FakeServer().fail('/progress/complete', 0));
    await page.press('complete');
    page.server.on('/quiz_details', () => playDetails({ ...TASK, ...PLAYED }));
    await page.press('complete');
    // The count covers both presses: the second one learns from the quiz details that the task is
    // done and does not send the completion again.
    expect([page.text('[card-status]'), page.server.asked('/progress/complete').length]).toEqual([
      'completed',
      1,
    ]);
  });

  it('leads only to the past sessions in which the learner took part', async () => {
    const startTime = '2026-05-01T10:00:00';
    // One session with an evaluation, one without, and one in which the learner did nothing. The
    // last has no link but still a row with a duration.
    const roleplayChatbotPastSession = [
      { channelId: 1, startTime, duration: 3720, evaluationMessage: 'Kind' },
      { channelId: 2, startTime, duration: 59 },
      { channelId: 3, startTime, hasNoUserInteraction: true },
    ];
    const page = await open({ contentType: 'ROLEPLAY_CHATBOT', roleplayChatbotPastSession });
    expect(page.texts('trelva-past-sessions a[href*=review-session]')).toEqual([
      'Kind',
      'session_incomplete',
    ]);
    // 3720 seconds are one hour and 120 seconds. The third session has no duration, which is
    // treated as 0 and shown as a dash.
    expect(page.texts('.when trelva-content-duration')).toEqual([
      '1 hour 2 minutes',
      'less_than_a_minute',
      '–',
    ]);
  });
});
