/*
 * Tests how a paged report times its requests, with fake timers and a loader that records each
 * filter and page it is asked for.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PagedReport } from './paged-report';

describe('PagedReport', () => {
  afterEach(() => vi.useRealTimers());

  it('asks once for filters that follow each other quickly, and at once for another page', async () => {
    vi.useFakeTimers();
    const filter = signal('a');
    const asked: string[] = [];
    const load = async (text: string, page: number) => {
      asked.push(text + page);
      return { total: 30, results: [text] };
    };
    const report = TestBed.runInInjectionContext(
      () => new PagedReport({ filter, pageSize: 10, load, delay: () => 200 }),
    );

    // Each change comes 199 ms after the last, 1 ms short of the delay, so the wait starts over
    // and nothing is asked in 597 ms.
    for (const text of ['a', 'b', 'c']) {
      filter.set(text);
      TestBed.tick();
      await vi.advanceTimersByTimeAsync(199);
    }
    expect(asked).toEqual([]);
    await vi.advanceTimersByTimeAsync(1);
    report.turnBy(1);
    expect(asked).toEqual(['c0', 'c1']);
    // A second click doesn't wait for the answer to the first, and there is no page after the last.
    report.turnBy(1);
    // 30 results at 10 a page make pages 0 to 2, so this turn stays on page 2 and asks for it
    // again.
    report.turnBy(1);
    expect(asked).toEqual(['c0', 'c1', 'c2', 'c2']);
  });
});
