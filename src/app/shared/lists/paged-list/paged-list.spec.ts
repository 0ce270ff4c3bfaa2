/*
 * Tests PagedList without a component, so the injection context and the ticks come from TestBed.
 * Each load hands out a Subject and is recorded with its page and query; `asked()` turns these
 * into texts such as "a0" for page 0 of query "a". `answer` and `fail` go to the latest request,
 * so after a change of the query a tick has to come first.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { PendingWork } from '@app/core/events/pending-work';
import { PagedList } from './paged-list';

describe('PagedList', () => {
  const setup = () => {
    const query = signal<string | undefined>('a');
    const requests: { page: number; query: string; answer: Subject<number[]> }[] = [];
    const list = TestBed.runInInjectionContext(
      () =>
        new PagedList<number, string>({
          query,
          load: (page, query) => {
            const answer = new Subject<number[]>();
            requests.push({ page, query, answer });
            return answer;
          },
          key: item => item,
          pageSize: 3,
        }),
    );
    // Runs the effect that asks for page 0; before it there is no request to answer.
    TestBed.tick();
    const answer = (...items: number[]) => requests.at(-1)!.answer.next(items);
    const fail = () => requests.at(-1)!.answer.error(new HttpErrorResponse({ status: 500 }));
    const asked = () => requests.map(({ page, query }) => `${query}${page}`);
    return { list, query, requests, answer, fail, asked };
  };

  it('appends page after page until one is not full', () => {
    const { list, answer, asked } = setup();
    expect(list.isLoading()).toBe(true);
    // Ignored, because page 0 is still loading: "a1" is asked for only by the later call.
    list.loadMore();
    answer(1, 2, 3);
    expect(list.hasMore()).toBe(true);
    list.loadMore();
    answer(4, 5, 6);
    list.loadMore();
    // Six items fill two pages of 3 exactly, so it takes this empty answer to show that nothing
    // follows.
    answer();
    expect(list.hasMore()).toBe(false);
    list.loadMore();
    expect(list.items()).toEqual([1, 2, 3, 4, 5, 6]);
    expect(asked()).toEqual(['a0', 'a1', 'a2']);
  });

  it('shows nothing twice when new items pushed others into the next page', () => {
    const { list, answer } = setup();
    answer(1, 2, 3);
    list.loadMore();
    // Item 3 is held already, so only 4 and 5 are added.
    answer(3, 4, 5);
    expect(list.items()).toEqual([1, 2, 3, 4, 5]);
  });

  it('leaves out nothing after items were removed', () => {
    const { list, answer, asked } = setup();
    answer(1, 2, 3);
    list.loadMore();
    answer(4, 5, 6);
    // Five items are left, so the next page falls from 2 to floor(5 / 3) = 1.
    list.edit(items => items.filter(item => item !== 2));
    list.loadMore();
    // Page 1 as it is after the removal: 5 and 6 are known and dropped, 7 is new. Going on with
    // page 2 would have skipped 7.
    answer(5, 6, 7);
    expect(list.items()).toEqual([1, 3, 4, 5, 6, 7]);
    expect(asked()).toEqual(['a0', 'a1', 'a1']);
  });

  it('holds outdated items until another query is answered, and says that it loads', () => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    const { list, query, answer } = setup();
    let hasSign = false;
    TestBed.inject(PendingWork).isNoticeable.subscribe(value => (hasSign = value));
    const state = () => [list.items(), list.isOutdated(), hasSign];
    answer(1, 2, 3);
    // The same query again: its items are not outdated, so the request isn't tracked as pending
    // work and gives no sign.
    list.reload();
    vi.advanceTimersByTime(300);
    expect(state()).toEqual([[1, 2, 3], false, false]);

    query.set('b');
    TestBed.tick();
    vi.advanceTimersByTime(300);
    // Query "b" is unanswered while items of "a" are held, so they are outdated and the load is
    // tracked.
    expect(state()).toEqual([[1, 2, 3], true, true]);
    answer(4);
    expect(state()).toEqual([[4], false, true]);
  });

  it('drops the late answer to an earlier query', () => {
    const { list, query, requests, answer } = setup();
    query.set('ab');
    TestBed.tick();
    answer(7);
    // This request was unsubscribed when "ab" was asked for. Had its three items counted, they
    // would also have set `hasMore`.
    requests[0]!.answer.next([1, 2, 3]);
    expect(list.items()).toEqual([7]);
    expect(list.hasMore()).toBe(false);
  });

  it('asks for the same page again after a failure', () => {
    const { list, answer, fail, asked } = setup();
    answer(1, 2, 3);
    list.loadMore();
    fail();
    expect(list.hasFailed()).toBe(true);
    expect(list.items()).toEqual([1, 2, 3]);
    // The next page moves on only with an answer, so this asks for page 1 once more.
    list.loadMore();
    answer(4);
    expect(list.hasFailed()).toBe(false);
    expect(list.items()).toEqual([1, 2, 3, 4]);
    expect(asked()).toEqual(['a0', 'a1', 'a1']);
  });

  it('keeps its items when a reload fails, but not those of another query', () => {
    const { list, query, answer, fail } = setup();
    answer(1, 2);
    list.reload();
    // Query "a" was answered before, so a failure leaves its items alone.
    fail();
    expect(list.items()).toEqual([1, 2]);
    query.set('b');
    TestBed.tick();
    fail();
    expect(list.items()).toEqual([]);
    // Empty means answered without items; after a failure the list can't say that.
    expect(list.isEmpty()).toBe(false);
  });

  it('is empty and quiet without a query', () => {
    const { list, query, answer, asked } = setup();
    answer(1, 2, 3);
    query.set(undefined);
    TestBed.tick();
    // Asks for nothing although page 0 was full, because losing the query also cleared `hasMore`.
    list.loadMore();
    expect(list.items()).toEqual([]);
    expect(list.isLoading()).toBe(false);
    expect(asked()).toEqual(['a0']);
  });
});
