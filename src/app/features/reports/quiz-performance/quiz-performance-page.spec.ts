/*
 * Opens the quiz performance page against a fake server and checks what it shows, which queries it
 * sends and what it exports. `performanceServer` answers the endpoints with figures that differ by
 * type and mode, so a pressed number identifies its segment. Single tests then fail, hold or
 * replace one answer. The last cases call `nameLines` without a page.
 */
import { FakeServer } from '@testing/fake-server';
import { openQuizReport, pagesOf } from '@testing/quiz-reports';
import { PERFORMANCE_TYPES } from './performance';
import { nameLines } from './performance-charts';

/**
 * Stands in the table while no segment is chosen, and in the charts when there is nothing to draw.
 */
const EMPTY = 'No data to show with these filtering settings.';
/**
 * Put before a selector, they confine a check to one section.
 */
const [OVERVIEW, DETAILS, TABLE] = [
  'trelva-performance-overview',
  'trelva-performance-details',
  'trelva-performance-details-table',
] as const;

/** Not started, started, completed, failed, passed; the server lists them in any order. */
const points = (...totals: number[]) =>
  totals.map((total, index) => ({ quizPerformanceType: PERFORMANCE_TYPES[index], total })).reverse();

/**
 * Two different days, so the date on the page tells which field was read: March 5 for passed,
 * March 20 for failed.
 */
const DATES = {
  lastActivityDateTime: '2024-03-20T12:00:00',
  firstSuccessfulAttemptDateTime: '2024-03-05T12:00:00',
};
const bob = { userMetricDTO: { userId: 5, screenName: 'Bob' } };
/**
 * One more than the ten bars of a page, so the second page holds just "Bread 10".
 */
const quizzes = Array.from({ length: 11 }, (_, index) => ({
  quizMetricDTO: { id: 100 + index, title: `Bread ${index}` },
  quizPerformanceDetails: points(1, 2, 3, 4, 5),
}));

/**
 * Users have 6 to 10 where contents have 1 to 5, so 9 can only be Bob's failed total. Cleo has no
 * dates, for which the table shows a dash.
 */
const performanceServer = () =>
  new FakeServer()
    .on('-overview', () => ({ quizPerformanceDataPoints: points(12.5, 20, 30, 7.5, 30) }))
    .on('-details-quiz', pagesOf(quizzes))
    .on('-details-user', pagesOf([{ ...bob, userPerformanceDetails: points(6, 7, 8, 9, 10) }]))
    .on(
      '-activity-quiz',
      pagesOf([{ ...bob, ...DATES }, { userMetricDTO: { userId: 6, screenName: 'Cleo' } }]),
    )
    .on('-activity-user', pagesOf([{ ...quizzes[0], ...DATES }]));

describe('the quiz performance report', () => {
  it('draws overview and details, each in its order of types, and lists the users behind a segment', async () => {
    const page = await openQuizReport('/quiz-performance', performanceServer());
    await page.expectTexts(`${OVERVIEW} tbody td`, ['12.5%', '20%', '30%', '7.5%', '30%']);
    // The details put passed before failed, hence 5 before 4; the overview keeps the order of
    // `PERFORMANCE_TYPES`.
    await page.expectTexts(`${DETAILS} tbody tr:first-child td`, ['1', '2', '3', '5', '4']);
    expect(page.text(TABLE)).toBe(EMPTY);

    // The passed total of the first bar, Bread 0, whose id is 100.
    await page.press('5');
    expect(page.queries('-activity-quiz')).toEqual([
      { quizId: '100', quizPerformanceType: 'TEST_PASSED', page: '0', pageSize: '20' },
    ]);
    expect(page.texts(`${TABLE} :is(h2, header p, th, td)`)).toEqual([
      ...[
        'performance_by_quiz_passed_title',
        'selected_quiz Bread 0',
        'user',
        'first_time_passed_completed_on',
      ],
      ...['Bob', 'March 5, 2024', 'Cleo', '—'],
    ]);
    expect(page.button('Bob')?.getAttribute('href')).toBe('/profile/5');

    // The earlier rows must give way to the error, not stay below the new heading.
    page.server.fail('-activity-quiz');
    await page.press('4');
    expect(page.texts(`${TABLE} :is(h2, [role=alert], td)`)).toEqual([
      'performance_by_quiz_failed_title',
      'server_error',
    ]);

    // Turning the page removes the bar that the segment belonged to, so the table empties as well.
    await page.press('next_page');
    await page.expectTexts(`${DETAILS} tbody th`, ['Bread 10']);
    expect(page.text(TABLE)).toBe(EMPTY);
  });

  it('keeps its mode under other filters, and asks for one person’s contents without the team', async () => {
    const page = await openQuizReport('/quiz-performance', performanceServer());
    // Leaves the first page on purpose: Bob is the only user, so he appears only if the change of
    // mode goes back to page 0.
    await page.press('next_page');
    await page.select('select_news_post_metric_type', 'performance_by_user');
    await page.chooseBakery();
    await page.chooseBaking();
    await page.press('9');
    expect(page.texts(`${TABLE} :is(h2, th, td, a)`)).toEqual([
      ...['performance_by_user_failed_title', 'quiz', 'Last Play', 'Bread 0', 'March 20, 2024'],
    ]);

    const course = 'courseTitle=Baking&courseId=BAK';
    const segment = `userId=5&quizPerformanceType=TEST_FAILED&${course}`;
    // Bakery is team 3. The overview and details exports below carry it, while the queries for
    // Bob's segment have the course alone.
    expect(page.server.asked('-activity-user').at(-1)).toContain(`?${segment}&page=0`);
    expect([await page.exported(OVERVIEW), await page.exported(DETAILS), await page.exported(TABLE)]).toEqual(
      [
        `quiz-performance-overview/export?teamId=3&${course}&format=xlsx`,
        `quiz-performance-details-user/export?teamId=3&${course}&format=xlsx`,
        `quiz-performance-activity-user/export?${segment}&format=xlsx`,
      ],
    );
  });

  // Four totals leave out the fifth type, passed, which counts as a failed request. A canvas or
  // export bar would add an entry to the texts, so the exact lists prove that there is none.
  it.each([
    ['five zeros', points(0, 0, 0, 0, 0), [EMPTY, 'report_quiz_performance_empty_warning']],
    ['a missing type', points(10, 20, 30, 40), ['server_error']],
  ])('has neither chart nor export for %s', async (_, quizPerformanceDataPoints, texts) => {
    const server = performanceServer().on('-overview', () => ({ quizPerformanceDataPoints }));
    const page = await openQuizReport('/quiz-performance', server);
    await page.expectTexts(`${OVERVIEW} :is(p, canvas, trelva-reports-export-bar)`, texts);
  });

  it('shows nothing before both the overview and the details have come', async () => {
    const server = performanceServer();
    const held = server.hold('-details-quiz');
    const page = await openQuizReport('/quiz-performance', server);
    await page.expectQuery('-overview', {});
    // Without this wait the check for no headings could pass before the details were even asked
    // for.
    await vi.waitFor(() => expect(held).toHaveLength(1));
    expect(page.texts('h2')).toEqual([]);
    held[0]?.answer({ total: 0, results: [] });
    await page.expectTexts('h2', ['performance_overview_subtitle', 'performance_details_title']);
    expect(page.texts(`${DETAILS} :is(p, mat-select)`)).toEqual([
      EMPTY,
      'report_quiz_performance_empty_warning',
    ]);
  });

  // At ten characters a line, the second name breaks at a space; the third has none, so it is cut
  // after ten and its second line ends in an ellipsis.
  it.each([
    ['Rye bread', ['Rye bread']],
    ['Rye bread and rolls', ['Rye bread', 'and rolls']],
    ['Sauerteigführungsregeln', ['Sauerteigf', 'ührungsre…']],
  ])('fits the name "%s" beside its bar', (name, lines) => {
    expect(nameLines(name, 10)).toEqual(lines);
  });
});
