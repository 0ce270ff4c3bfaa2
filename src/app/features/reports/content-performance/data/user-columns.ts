/*
 * Builds the filters and columns for the users of a content. `createUserFilters` comes first, and
 * its group goes into `userColumns`, so that the column headers change the same controls that the
 * owner of the group reads. The columns are declared in the order they are shown, and those whose
 * measure the content lacks are taken out at the end. Their controls stay in the group.
 */
import { FormControl, FormGroup } from '@angular/forms';
import { UserPerformance } from '@app/api/model/learning-content-user-details-dto';
import { TimerPipe } from '@app/shared/text/pipes/timer.pipe';
import { createPercentageFilter } from '../../filters/percentage-filter';
import { ReportCell, ReportColumn, createSearch, userColumn } from '../../tables/report-column';
import { Measures } from './measures';

const NOTHING: ReportCell = { as: 'text', text: '-' };
/**
 * Its value has to match the initial value of the two choice controls below.
 */
const ALL = { value: 'ALL', text: 'All' };
const timer = new TimerPipe();

/**
 * Makes a new group on each call, so two tables never share their filters. With `nonNullable` a
 * reset leads back to 'ALL' and not to null.
 */
export const createUserFilters = () =>
  new FormGroup({
    userName: createSearch(),
    completion: new FormControl<'ALL' | 'COMPLETED' | 'NOT_COMPLETED'>('ALL', { nonNullable: true }),
    testPassed: new FormControl<'ALL' | 'PASSED' | 'FAILED'>('ALL', { nonNullable: true }),
    correctPercentage: createPercentageFilter(),
  });

/** Name and completion, and a column for each thing that the content records. */
export function userColumns(
  measures: Measures,
  { controls }: ReturnType<typeof createUserFilters>,
): ReportColumn<UserPerformance>[] {
  const columns: (ReportColumn<UserPerformance> & { needs?: keyof Measures })[] = [
    userColumn(controls.userName),
    {
      id: 'COMPLETION',
      header: 'completion',
      isUnsorted: true,
      cell: ({ completed }) =>
        completed ? { as: 'tag', key: 'completed', tone: 'success' } : { as: 'tag', key: 'not_completed' },
      filter: {
        by: 'choice',
        control: controls.completion,
        options: [
          ALL,
          { value: 'NOT_COMPLETED', text: 'not_completed' },
          { value: 'COMPLETED', text: 'completed' },
        ],
      },
    },
    {
      needs: 'time',
      id: 'TIME_SPENT',
      header: 'time_spent',
      look: 'number',
      isUnsorted: true,
      // 3725 seconds are 1 hour, 2 minutes and 5 seconds, shown as 01:02:05.
      cell: ({ learningTimeSpent }) => ({ as: 'text', text: timer.transform(learningTimeSpent) }),
    },
    {
      needs: 'points',
      id: 'POINTS',
      header: 'points',
      look: 'number',
      // The test is for undefined and not for a falsy value, so that 0 of 30 points reads 0/30 and
      // not a dash.
      cell: ({ achievedPoints, totalPoints = 0 }) =>
        achievedPoints === undefined ? NOTHING : { as: 'text', text: `${achievedPoints}/${totalPoints}` },
    },
    {
      needs: 'result',
      id: 'TEST_PASSED',
      header: 'pass_fail',
      isUnsorted: true,
      // Three outcomes: a missing result is a dash, while false is a real failure and gets the red
      // tag.
      cell: ({ testPassed }) =>
        testPassed === undefined
          ? NOTHING
          : { as: 'tag', key: testPassed ? 'passed' : 'failed', tone: testPassed ? 'success' : 'error' },
      filter: {
        by: 'choice',
        control: controls.testPassed,
        isTitleCase: true,
        options: [ALL, { value: 'PASSED', text: 'passed' }, { value: 'FAILED', text: 'failed' }],
      },
    },
    {
      needs: 'answers',
      id: 'CORRECT_ANSWER',
      header: 'correct',
      unit: '%',
      look: 'number',
      cell: ({ correctAnswerRate }) => ({ as: 'score', rate: correctAnswerRate }),
      filter: { by: 'percentage', control: controls.correctPercentage },
    },
  ];
  // Name and completion have no `needs` and so remain for any content. A manual task keeps just
  // these two.
  return columns.filter(({ needs }) => !needs || measures[needs]);
}
