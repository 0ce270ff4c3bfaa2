/*
 * Tests the end marker with a real PagedList and a fake IntersectionObserver. The list asks for
 * page 0 by itself; further pages are asked for by the marker or its retry button, not by the
 * test.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { fakeIntersectionObserver } from '@testing/fake-intersection-observer';
import { setUpClient } from '@testing/client';
import { PagedList } from './paged-list';
import { PagedListEndComponent } from './paged-list-end.component';

@Component({
  imports: [PagedListEndComponent],
  template: '<trelva-paged-list-end [list]="list" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Host {
  /**
   * Static, because the first page is asked for while `setup` still waits, before a test holds the
   * instance. `load` reads both fields anew for each request.
   */
  static pages = 0;
  static isBroken = false;
  readonly list = new PagedList<number>({
    load: page =>
      Host.isBroken
        ? throwError(() => new HttpErrorResponse({ status: 503 }))
        : of(page < Host.pages ? [2 * page, 2 * page + 1] : []),
    key: item => item,
    pageSize: 2,
  });
}

describe('PagedListEndComponent', () => {
  const setup = async (pages: number, isInView: boolean) => {
    Host.pages = pages;
    Host.isBroken = false;
    setUpClient();
    const view = fakeIntersectionObserver({ isInView });
    const fixture = TestBed.createComponent(Host);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    return { fixture, view, element, list: fixture.componentInstance.list };
  };

  afterEach(() => vi.unstubAllGlobals());

  it('loads on while the screen is taller than what was loaded', async () => {
    const { list, element } = await setup(4, true);
    await vi.waitFor(() => expect(list.hasMore()).toBe(false));
    // Pages 0 to 3 bring two items each and are all full, so only the empty answer for page 4 ends
    // the list.
    expect(list.items()).toHaveLength(8);
    expect(element.textContent).toBe('');
  });

  it('loads the next page when it scrolls into view, and again after a failure', async () => {
    const { fixture, view, list, element } = await setup(2, false);
    expect(list.items()).toEqual([0, 1]);
    Host.isBroken = true;
    view.scrollIntoView();
    await fixture.whenStable();
    expect(element.querySelector('[role=alert]')?.textContent).toBe('loading_failed');
    Host.isBroken = false;
    element.querySelector('button')?.click();
    // Needs no waiting: the click calls `loadMore()`, which asks for the failed page 1 again, and
    // `of` answers synchronously.
    expect(list.items()).toEqual([0, 1, 2, 3]);
  });
});
