/*
 * Renders an attempt and compares the joined texts of its labels and values, so a missing, extra
 * or misplaced column fails the test.
 */
import { QuizBestAttemptComponent } from './quiz-best-attempt.component';
import { openPage } from '@testing/page';

/**
 * Has no badge and no leaderboard, which leaves just score and points.
 */
const nothing = {
  ratingRounded: 0,
  numberOfReachedPoints: 0,
  availableTotalPoints: 0,
  leaderboardEnabled: false,
};

// The middle row shows that 'FINISHED' adds no verdict column, while a 'NOTHING' badge keeps its
// column with a dash.
it.each([
  [nothing, '', 'score 0% points 0/0'],
  [{ ...nothing, badge: 'NOTHING' }, 'FINISHED', 'score 0% achievement - points 0/0'],
  [
    {
      ratingRounded: 70,
      badge: 'BRONZE',
      numberOfReachedPoints: 7,
      availableTotalPoints: 10,
      leaderboardEnabled: true,
      leaderBoardRank: 3,
    },
    'FAILED',
    'score 70% achievement badge_bronze quiz_test_result test_not_passed Rank 3 points 7/10',
  ],
])('an attempt shows only the columns that apply (%#)', async (attempt, playSuccess, shown) => {
  const page = await openPage(QuizBestAttemptComponent, { inputs: { attempt, playSuccess } });
  expect(page.texts('dt, dd').join(' ')).toBe(shown);
});
