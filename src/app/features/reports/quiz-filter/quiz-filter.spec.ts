/*
 * Drives the two filters and the pager as a user would, against a fake server, and compares what
 * their outputs emit. The filters' menus are operated through `screen`, which spans the document's
 * body, while `page` serves for the opened component. The choices of the second filter also pass
 * through contentQuery(), so the test covers the way from a server entry to the report's query.
 */
import { FakeServer } from '@testing/fake-server';
import { ViewHarness } from '@testing/harnesses';
import { openPage } from '@testing/page';
import { ContentChoice, contentQuery } from './content-choice';
import { QuizFilterComponent } from './quiz-filter.component';
import { QuizListPagerComponent } from './quiz-list-pager.component';
import { ReportsQuizFilterComponent } from './reports-quiz-filter.component';

const screen = new ViewHarness(document.body);

describe('The quiz filter', () => {
  it("searches running and cancelled quizzes, and hands on an entry's category from the second tab", async () => {
    const server = new FakeServer().on('/quizzes/search', () => [{ id: 9, title: 'Hygiene', categoryId: 2 }]);
    const page = await openPage(QuizFilterComponent, { server });
    const categories: unknown[] = [];
    page.component.quizCategoryChosen.subscribe(id => categories.push(id));

    await page.press(/^quiz: /);
    await screen.type('Filter by quiz', 'hyg');
    // The search is delayed and asynchronous, hence the wait. The latest request is read, since an
    // earlier one may lack the typed text.
    await vi.waitFor(() =>
      expect(server.asked('/search').at(-1)).toContain(
        '?status=PLAY%2CCANCELLED&order=desc&titleFilter=hyg&page=0&pageSize=20',
      ),
    );
    await screen.press('quiz_category');
    await screen.press('Hygiene');
    // 2 is the category of the entry; its own id, 9, must not come out here.
    expect(categories).toEqual([2]);
  });
});

describe('The filter by course, module or content', () => {
  it.each([
    [
      'course',
      { id: 1, code: 'C1', title: 'Coffee' },
      'C1 - Coffee',
      { courseTitle: 'Coffee', courseId: 'C1' },
    ],
    ['module', { id: 2, title: 'Milk' }, 'Milk', { moduleTitle: 'Milk' }],
    ['content', { id: null, appId: 3, externalId: 'Q3', title: 'Foam' }, 'Q3 - Foam', { quizId: 3 }],
  ])('narrows a report to a %s until it is reset', async (type, entry, label, query) => {
    // The content entry has a null id, so its appId 3 must become the quizId.
    const server = new FakeServer().on('/search', () => []).on(`/management/${type}`, () => [entry]);
    const page = await openPage(ReportsQuizFilterComponent, { server });
    const choices: (ContentChoice | undefined)[] = [];
    page.component.itemSelected.subscribe(choice => choices.push(choice));
    page.component.resetFilter.subscribe(() => choices.push(undefined));

    await page.press('content: All');
    await screen.press(type);
    // The menu joins code and title with a dash, the trigger with a hyphen. "Milk" has no code and
    // stays as it is.
    await screen.press(label.replace(' - ', ' – '));
    await page.press(`content: ${label}`);
    await screen.press('news_feed_filters_reset_all');

    // toEqual() ignores undefined properties, so a module without a code matches although its
    // moduleId is there as undefined. The reset adds the undefined choice that gives {}.
    expect(choices.map(contentQuery)).toEqual([query, {}]);
    expect(page.text('.trigger')).toBe('All');
  });
});

describe('The pager of the quiz reports', () => {
  // Page 2 of 57 at 20 a page starts at 2 × 20 + 1 = 41 and ends at 57 rather than 60. With 40
  // entries page 1 is the last, as 40 is not below 40.
  it.each([
    [{ page: 0, total: 57 }, 'Quizzes № 1–20 of 57', [1]],
    [{ page: 1, total: 40, pageType: 'user' }, 'users 21–40 of 40', [-1]],
    [{ page: 1, total: 57 }, 'Quizzes № 21–40 of 57', [-1, 1]],
    [{ page: 2, total: 57 }, 'Quizzes № 41–57 of 57', [-1]],
    [{ page: 0, total: 0 }, '', []],
  ])('at %j reads "%s" and leads on by %j', async (inputs, text, steps) => {
    const page = await openPage(QuizListPagerComponent, {
      inputs: { pageSize: 20, ...inputs },
      texts: { 'first-last of total [indication of view position]': '{{first}}–{{last}} of {{total}}' },
    });
    const asked: number[] = [];
    page.component.turned.subscribe(step => asked.push(step));
    // Both buttons are tried on every page, also at the ends of the list; `asked` shows which of
    // them led anywhere.
    ['previous_page', 'next_page'].forEach(name => page.button(name)?.click());

    expect([page.text(), asked]).toEqual([text, steps]);
    // The keyboard would lose its place on a button that is switched off under it.
    expect(page.host.querySelector(':disabled')).toBeNull();
  });
});
