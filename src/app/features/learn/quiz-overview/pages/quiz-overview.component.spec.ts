/*
 * Drives the quiz routes through a test page and checks the redirects, the unavailable address and
 * the way from category to sorted contents on a phone. Only the phone test replaces the page
 * source, since the default one has no contents to show.
 */
import { TestBed } from '@angular/core/testing';
import { EventBusService } from '@app/core/events/event-bus.service';
import { openPage } from '@testing/page';
import { of } from 'rxjs';
import { quizRoutes } from '../quiz.routes';
import { QUIZ_PAGE_SOURCE } from './quiz-content-container.component';

/**
 * The components use absolute addresses that begin with /game, so the routes have to be mounted
 * there.
 */
const routes = [{ path: 'game', children: quizRoutes }];
/**
 * Contents follow the address only after a debounce, so checks on them are repeated for up to five
 * seconds.
 */
const AFTER_DEBOUNCE = { timeout: 5000 };

describe('the quiz overview', () => {
  // The first address gains the id of all quizzes; the second already names a category and has to
  // stay.
  it.each([
    ['/game', '/game/category/all/-1'],
    ['/game/category/all/-2', '/game/category/all/-2'],
  ])('on a large screen turns %s into %s', async (address, opened) => {
    const page = await openPage(address, { routes, isLarge: true });
    await page.settle();
    expect(page.address()).toBe(opened);
    await vi.waitFor(
      () => expect(page.text('.contents')).toBe('please_select_category_to_see_quizzes'),
      AFTER_DEBOUNCE,
    );
  });

  it.each(['/game/7', '/game/7/play'])(
    'says that %s, a content without a module, is unavailable',
    async address => {
      expect((await openPage(address, { routes })).address()).toBe('/error/unavailable');
    },
  );

  it('on a phone shows the categories first, then the chosen one in the same order', async () => {
    const source = vi.fn(() =>
      of([
        { appId: 1, playStatus: 'START', progress: 0 },
        { appId: 2, playStatus: 'CONTINUE', progress: 0.996 },
        { appId: 3, playStatus: 'REPEAT', progress: 1, isLesson: true },
      ]),
    );
    const page = await openPage('/game/category/all?sortBy=a_to_z', {
      routes,
      providers: [{ provide: QUIZ_PAGE_SOURCE, useValue: source }],
      texts: { learning_content_in_progress: 'At {{percent}}', percent_completed: 'Done' },
    });
    expect(page.texts('.page > div:not([hidden]) trelva-category-card')).toEqual([
      'all_quizzes',
      'bookmarked_quizzes',
    ]);

    await page.press('bookmarked_quizzes');
    await vi.waitFor(
      () => expect(page.text('.page > div:not([hidden]) h2')).toBe('bookmarked_quizzes'),
      AFTER_DEBOUNCE,
    );
    // A single call shows that choosing a category loads once and keeps the order from the
    // address.
    expect(source.mock.calls).toEqual([[0, { parentId: -2, sortBy: 'a_to_z' }]]);
    // Three contents give two texts, because START shows no status. 0.996 rounds to 100 but is not
    // yet completed.
    expect(page.texts('[card-status]')).toEqual(['At 100', 'Done']);

    // The bus event opens the sort menu, where index 3 is the entry for best_rated_last.
    TestBed.inject(EventBusService).emit({ type: 'sort' });
    await page.settle();
    document.querySelectorAll<HTMLElement>('[role=menuitemradio]')[3]!.click();
    await vi.waitFor(() => expect(page.address()).toBe('/game/category/all/-2?sortBy=best_rated_last'));
  });
});
