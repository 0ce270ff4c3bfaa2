/*
 * Checks which load events the filter menu sends and when. The first test walks through one
 * session: the event at the start, a delayed search, a switch of kind and the next page at the end
 * of the list. The second makes a load fail and shows that the next request waits for the button.
 * A faked intersection observer decides whether the end of the list is in view, and fake timers
 * control the pause after typing.
 */
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { TestBed } from '@angular/core/testing';
import { MatButtonToggleHarness } from '@angular/material/button-toggle/testing';
import { fakeIntersectionObserver } from '@testing/fake-intersection-observer';
import { SearchBoxHarness } from '@app/shared/forms/search-box/search-box.harness';
import { openPage } from '@testing/page';
import { setUpClient } from '@testing/client';
import { FilterDropdownComponent } from './filter-dropdown.component';

describe('FilterDropdownComponent', () => {
  // The fake clock also moves along with real time, so harnesses and `vi.waitFor` that wait on
  // timers don't hang.
  beforeEach(() => vi.useFakeTimers({ shouldAdvanceTime: true }));
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it('tells what to load: at once for a kind, after a pause for a text, and more at its end', async () => {
    setUpClient();
    const view = fakeIntersectionObserver({ isInView: false });
    const fixture = TestBed.createComponent(FilterDropdownComponent);
    const loader = TestbedHarnessEnvironment.loader(fixture);
    const events: string[] = [];
    // Subscribed before the first change detection, so the event that the component's effect sends
    // at the start is caught too.
    fixture.componentInstance.loadMore.subscribe(({ event, type, searchValue }) =>
      events.push(`${event} ${type} ${searchValue}`),
    );
    fixture.componentRef.setInput('filterTypes', ['TEAM', 'USER']);
    fixture.componentRef.setInput('hasFailed', false);
    fixture.componentRef.setInput('defaultType', 'TEAM');
    fixture.componentRef.setInput('placeholder', { USER: 'search_and_select_a_user' });

    const search = await loader.getHarness(SearchBoxHarness);
    // `splice(0)` empties the list as it returns it, so the next check sees new events alone.
    expect(events.splice(0)).toEqual(['ValueChanged TEAM ']);

    await search.search('an');
    // The typed text has not settled yet, so the effect has nothing new to send.
    expect(events).toEqual([]);
    await vi.advanceTimersByTimeAsync(500);
    await fixture.whenStable();
    expect(events.splice(0)).toEqual(['ValueChanged TEAM an']);

    const user = await loader.getHarness(MatButtonToggleHarness.with({ text: 'user' }));
    await user.check();
    // Checking a toggle that is already on does not click it, so one event is expected. It still
    // carries "an", as `clearsSearchOnSwitch` is off by default.
    await user.check();
    expect(events.splice(0)).toEqual(['ValueChanged USER an']);
    expect(await search.getPlaceholder()).toBe('search_and_select_a_user');

    fixture.componentRef.setInput('isLoading', true);
    await fixture.whenStable();
    view.scrollIntoView();
    // The end is in view, but `loadNextPage` sends nothing while a load runs.
    expect(events).toEqual([]);
    fixture.componentRef.setInput('isLoading', false);
    await fixture.whenStable();
    // The request follows once loading ends, without another scroll.
    await vi.waitFor(() => expect(events).toEqual(['LoadMore USER an']));
  });

  it('leaves it to the user to ask again after a failure', async () => {
    fakeIntersectionObserver({ isInView: true });
    const page = await openPage(FilterDropdownComponent, { inputs: { hasFailed: false, isLoading: true } });
    const asked = vi.fn();
    page.component.loadMore.subscribe(asked);
    await page.setInputs({ hasFailed: true, isLoading: false });
    await page.settle();
    // The end of the list is in view and nothing is loading, which would otherwise ask for the
    // next page. After a failure that would repeat without end.
    expect(asked).not.toHaveBeenCalled();
    await page.press('try_again');
    // No `defaultType` was given, so the type is undefined.
    expect(asked).toHaveBeenCalledExactlyOnceWith({ event: 'LoadMore', type: undefined, searchValue: '' });
  });
});
