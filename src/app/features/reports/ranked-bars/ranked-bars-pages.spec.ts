/*
 * Runs the three report pages against a fake server and checks both what they show and what they
 * ask for. The quizzes are chosen so that the edge cases meet on the first page: a missing title,
 * no answers, an unknown duration and one above the allowed time. Each test opens its own page
 * with a new server, so held or failing requests do not reach the next test.
 */
import { TestBed } from '@angular/core/testing';
import { FakeServer } from '@testing/fake-server';
import { openQuizReport, pagesOf } from '@testing/quiz-reports';
import { Settings } from '@app/core/session/settings/settings.service';

const EMPTY = 'No data to show with these filtering settings.';
const MINIMUM = 'Minimum № of answers:';
const [LISTED, QUESTIONS] = ['trelva-quiz-ranking li', 'trelva-opened-quiz li'];

/**
 * 21 quizzes, so pages of ten hold 10, 10 and 1, and pages of twenty hold 20 and 1. The ids run
 * from 1 without gaps, which the lookup by `id - 1` relies on.
 */
const QUIZZES = [
  { id: 1, title: 'Bread', answersCount: 8, correctAnswersCount: 1, avgDurationRatio: 0.285 },
  { id: 2, title: '', answersCount: 0, correctAnswersCount: 0, avgDurationRatio: null },
  ...Array.from({ length: 19 }, (_, index) => ({
    ...{ id: 3 + index, title: `Cake ${3 + index}` },
    ...{ answersCount: 3, correctAnswersCount: 3, avgDurationRatio: 1.2 },
  })),
];

/**
 * Two paragraphs, an entity and a nested tag test the plain text of the description. Of the two
 * questions of the first level one has no answers, and the second level has a single question, so
 * each level can be told by its rows.
 */
const BREAD = {
  id: 1,
  title: 'Bread',
  description: '<p>Flour &amp; <b>water</b></p><p>Salt</p>',
  participants: [{}, {}, {}],
  repeatingLevels: true,
  levelStats: [
    {
      title: 'Dough',
      questionStats: [
        {
          ...{ question: 'What rises?', avgDurationRatio: 0.5 },
          ...{ options: ['Salt', 'Yeast', 'Soda'], correctAnswerIndexes: [1, 2] },
          ...{ answersCount: 4, correctAnswersCount: 2, answerFrequencyMap: { '0': 1, '1,2': 2, '-1': 1 } },
        },
        { question: 'How long?', avgDurationRatio: null, answersCount: 0, correctAnswersCount: 0 },
      ],
    },
    { title: 'Oven', questionStats: [{ question: 'How hot?', avgDurationRatio: 0.1 }] },
  ],
};

/**
 * Only quiz 1 has levels. The others answer with id and title alone, so their card has no data to
 * show.
 */
const quizServer = () =>
  new FakeServer()
    .on('/quizzes/', ({ url }) => {
      const id = Number(/quizzes\/(\d+)/.exec(url)?.[1]);
      return id === 1 ? BREAD : { id, title: QUIZZES[id - 1]?.title };
    })
    .on('/quizzes/answers', pagesOf(QUIZZES));

describe('the quiz duration report', () => {
  const LIST = '/quizzes/answersduration?';
  const NEWEST = { sortCriteria: 'creationDate', order: 'DESC', pageSize: '10' };

  // 0.285 is rounded to 29%. The unknown duration of quiz 2 reads 0% in the list, while that of a
  // question reads N/A.
  it('opens the first quiz, goes through its levels, and opens another', async () => {
    const page = await openQuizReport('/quiz-duration', quizServer());
    await page.expectTexts(QUESTIONS, ['What rises? 50%', 'How long? N/A']);
    expect(page.texts(LISTED).slice(0, 3)).toEqual(['Bread 29%', 'Quiz #2 0%', 'Cake 3 120%']);
    // The axis reaches beyond 1 because the longest bar of the page stands at 1.2.
    expect(page.charts.drawn.get('quizRankingChart')?.config.options).toMatchObject({
      scales: { x: { max: 1.2 } },
    });
    expect(page.texts('trelva-opened-quiz :is(header p, .tag, h3)')).toEqual([
      'Flour & water Salt',
      'Participants: 3',
      'Best Attempt',
      'Dough (1 / 2)',
    ]);

    await page.press('next_level');
    // This click falls on the last level and must change nothing. `nextLevel()` has no upper limit
    // of its own, and an index of 2 would find no level.
    page.button('next_level')?.click();
    await page.settle();
    expect(page.texts(QUESTIONS)).toEqual(['How hot? 10%']);

    await page.press('Quiz #2');
    expect(page.text('[aria-current]')).toBe('Quiz #2');
    expect(page.text('trelva-opened-quiz')).toContain(EMPTY);
    // Bread was left at its second level. Opened again, it starts at the first, because the index
    // goes back to 0 with each new set of levels.
    await page.press('Bread');
    expect(page.text('h3')).toBe('Dough (1 / 2)');
  });

  it('stays on its page when the next one fails, and begins at the first for another minimum', async () => {
    const page = await openQuizReport('/quiz-duration', quizServer());
    // Only the list's request fails, so the rows of the first page stay and the pager must still
    // stand at the start.
    page.server.fail(LIST);
    await page.press('next_page');
    expect(page.text('[role=alert]')).toBe('server_error');
    expect(page.text(LISTED)).toBe('Bread 29%');
    expect(page.button('previous_page')?.getAttribute('aria-disabled')).toBe('true');

    page.server.heal(LIST);
    // The retry asks for the page that failed: the second one begins with quiz 11, which is then
    // opened as its first.
    await page.press('try_again');
    await page.expectTexts('trelva-opened-quiz h2', ['Cake 11']);

    await page.type(MINIMUM, '5');
    await page.expectQuery(LIST, { ...NEWEST, minAnswers: '5', page: '0' });
    expect(TestBed.inject(Settings).get('filters.minAnswers')).toBe(5);
    // 0 is a whole number but below 1, so the minimum becomes undefined and drops out of the
    // query.
    await page.type(MINIMUM, '0');
    await page.expectQuery(LIST, { ...NEWEST, page: '0' });
  });

  // 2.5 is rounded up to 3, and -4 is below 1 and empties the field. Only a change event is sent,
  // so the value counts without the typing pause.
  it.each([
    ['2.5', '3'],
    ['7', '7'],
    ['-4', ''],
  ])('takes a minimum of %s as "%s" at once when it is confirmed, and says so', async (typed, minimum) => {
    const page = await openQuizReport('/quiz-duration', quizServer());
    const field = page.field(MINIMUM)!;
    field.value = typed;
    field.dispatchEvent(new Event('change'));
    expect(field.value).toBe(minimum);
    // Spreading an empty string adds nothing, so for -4 the query is expected without a minimum.
    await page.expectQuery(LIST, { ...NEWEST, page: '0', ...(minimum && { minAnswers: minimum }) });
  });

  it('shows neither old figures nor a late answer under another filter', async () => {
    const page = await openQuizReport('/quiz-duration', quizServer());
    const held = page.server.hold(LIST);
    await page.type(MINIMUM, '5');
    expect(page.texts('li')).toEqual([]);
    await page.chooseBakery();
    // The two held requests are answered in reverse order: first the newer one for the bakery,
    // then the older one for the minimum of 5. The late row must not replace the empty result.
    held[1]?.answer({ total: 0, results: [] });
    held[0]?.answer({ total: 1, results: QUIZZES.slice(0, 1) });
    await page.expectTexts('[role=status] p', [EMPTY]);
    expect(page.texts('li, trelva-reports-export-bar')).toEqual([]);
  });

  it('exports the list and the opened quiz for the audience', async () => {
    const page = await openQuizReport('/quiz-duration', quizServer());
    await page.chooseBakery();
    await page.press('Cake 3');
    // The list's export carries the minimum but no sort order, as this page adds that only when it
    // loads the list.
    expect(await page.exported('trelva-quiz-ranking')).toBe(
      'answersduration/export?teamId=3&minAnswers=1&format=XLSX',
    );
    // The opened quiz is exported by its id and the audience, without the minimum.
    expect(await page.exported('trelva-opened-quiz')).toBe('3/answers/export?teamId=3&format=XLSX');
  });
});

describe('the quiz popularity report', () => {
  // The first page's largest count is 8, from Bread; the second holds only quiz 21 with 3 answers,
  // so its axis ends at 3 with steps of 1.
  it('scales each page to its own largest count, and opens no quiz', async () => {
    const page = await openQuizReport('/quiz-popularity', quizServer());
    const axis = () => page.charts.drawn.get('quizRankingChart')?.config.options;
    await vi.waitFor(() => expect(axis()).toMatchObject({ scales: { x: { max: 8 } } }));
    expect(page.button('Bread')).toBeUndefined();

    await page.press('next_page');
    expect(page.texts(LISTED)).toEqual(['Cake 21 3']);
    await vi.waitFor(() =>
      expect(axis()).toMatchObject({ scales: { x: { max: 3, ticks: { stepSize: 1 } } } }),
    );
    expect(await page.exported('')).toBe(
      'answerscount/export?minAnswers=1&sortCriteria=answersCount&order=DESC&format=XLSX',
    );
  });
});

describe('the knowledge analysis', () => {
  it('shows how the questions are answered, and the given answers of one at a time', async () => {
    const page = await openQuizReport('/knowledge-analysis', quizServer());
    await page.expectTexts('button .rate', ['50%', 'N/A']);
    // 1 of 8 is 12.5% and is written as 13%. Quiz 2 has no answers and reads N/A here, not 0%.
    expect(page.texts(LISTED).slice(0, 3)).toEqual(['Bread 13%', 'Quiz #2 N/A', 'Cake 3 100%']);
    // 2 of 4 gives exactly 0.5, which already counts as well known; the question without answers
    // does not.
    expect(page.texts('.well-known :is(.question, .option)')).toEqual(['What rises?', 'Yeast', 'Soda']);
    expect(page.charts.drawn.has('answerPieChart')).toBe(false);

    await page.press(/^What rises/);
    expect(page.texts('ol strong')).toEqual(['Yeast', 'Soda']);
    // The correct answer "B,C" comes first with its 2, and its key "1,2" is not repeated among the
    // others.
    await vi.waitFor(() =>
      expect(page.charts.drawn.get('answerPieChart')).toMatchObject({
        config: { labels: ['B,C', 'A', 'TIMEOUT'] },
        datasets: [{ data: [2, 1, 1] }],
      }),
    );
    // The next level brings other questions, so the open row closes.
    await page.press('next_level');
    expect(page.texts('ol')).toEqual([]);
  });

  it('narrows the list and its export to a course, but the opened quiz only to the audience', async () => {
    const page = await openQuizReport('/knowledge-analysis', quizServer());
    await page.chooseBakery();
    await page.chooseBaking();
    await page.expectTexts('h3', ['Dough (1 / 2)']);
    // The order of the parameters follows the order in which the page spreads audience, content,
    // minimum and sort order into its filter.
    const filter =
      'teamId=3&courseTitle=Baking&courseId=BAK&minAnswers=1&sortCriteria=creationDate&order=DESC';
    expect(page.server.asked('/quizzes/answerscount').at(-1)).toContain(`?${filter}&page=0&pageSize=10`);
    expect(page.queries('/1/answerscount').at(-1)).toEqual({ teamId: '3' });
    // The export has the list's whole filter but no page, and this report sends the format in
    // lower case.
    expect(await page.exported('trelva-quiz-ranking')).toBe(`answerscount/export?${filter}&format=xlsx`);
    expect(await page.exported('trelva-opened-quiz')).toBe('1/answers/export?teamId=3&format=xlsx');
  });
});
