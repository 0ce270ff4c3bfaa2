/*
 * Walks a real router with a mocked location through a string of steps, then goes back again and
 * again and compares the address after each move. The function walk carries out one step and waits
 * until the router has settled, so the steps of a case run strictly one after another. The routes'
 * guard reads isRefused, which walk sets anew for each step.
 */
import { Location } from '@angular/common';
import { provideLocationMocks } from '@angular/common/testing';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { EmptyPage } from '@testing/client';
import { LearnersRouteHistoryService } from './learners-route-history.service';

describe('the learner’s way back', () => {
  let isRefused: boolean;
  let router: Router;
  let history: LearnersRouteHistoryService;

  beforeEach(() => {
    isRefused = false;
    const drawer = { path: 'notes', outlet: 'side', component: EmptyPage };
    // The last route takes any other address and is the only one with a guard, so a "!" step has
    // to lead to an address that it handles, such as /learn/c.
    const routes = [
      { path: 'learn/play', children: [drawer] },
      { path: 'news', outlet: 'header-side', component: EmptyPage },
      { path: 'learn/events', pathMatch: 'full' as const, redirectTo: 'learn/events/upcoming' },
      { path: '**', children: [], canActivate: [() => !isRefused] },
    ];
    TestBed.configureTestingModule({ providers: [provideRouter(routes), provideLocationMocks()] });
    router = TestBed.inject(Router);
    history = TestBed.inject(LearnersRouteHistoryService);
    // No application is started here, so the router has to be told to follow the location; without
    // this the browser's way back would not reach it.
    router.setUpLocationChangeListener();
    history.begins();
    // A second call must change nothing: every case below runs with both.
    history.begins();
  });

  /** "=" replaces the page, "!" is a move that a guard refuses, "<" is back, "«" the browser’s. */
  async function walk(step: string): Promise<string> {
    // Set for every step, so a refusal lasts for one move only: after "!<" the next "<" is let
    // through.
    isRefused = step.startsWith('!');
    // What is left keeps its own kind: "!=/learn/c" becomes "=/learn/c", a refused replacement.
    const move = step.replace('!', '');
    if (move === '<') {
      history.goBack();
      // Waits for the end of the navigation and not for a new address, since a refused way back
      // leaves the address as it was.
      await vi.waitFor(() => expect(router.currentNavigation()).toBeNull());
    } else if (move === '«') {
      const left = router.url;
      TestBed.inject(Location).back();
      // The location reports the move later, so only a changed address shows that it has arrived.
      await vi.waitFor(() => expect(router.url).not.toBe(left));
    } else {
      await (move.startsWith('=') ? history.replaceUrl(move.slice(1)) : router.navigateByUrl(move));
    }
    return router.url;
  }

  // Each case gives the steps and then the address expected after each "<". With /learn/a,
  // /learn/b and "=/learn/c", the last takes the place of /learn/b, so one step back gives
  // /learn/a. Where no earlier page of the area is left, the way ends at its first page, such as
  // /learn.
  it.each([
    ['goes back page by page', '/learn/a /learn/b /learn/c', ['/learn/b', '/learn/a', '/learn']],
    ['ends at the first page of its own area', '/home /game/a', ['/game']],
    [
      'ends a content’s review at the content',
      '/learn/5/content/9/review-answers',
      ['/learn/5/content/9', '/learn'],
    ],
    ['skips what was replaced', '/learn/a /learn/b =/learn/c', ['/learn/a']],
    ['skips the page that it is on', '/learn/a /learn/b /learn/play =/learn/b', ['/learn/a']],
    ['follows the browser’s way back', '/learn/a /learn/b /learn/play «', ['/learn/a']],
    ['follows it to a redirected page', '/learn/a /learn/events /learn/b «', ['/learn/a']],
    ['closes a drawer first', '/learn/a /learn/play /learn/play/(side:notes)', ['/learn/play', '/learn/a']],
    [
      'skips a replaced page with its drawers',
      '/learn/a /learn/play /learn/play/(side:notes) /learn/play =/learn/b',
      ['/learn/a'],
    ],
    ['opens no panel again', '/learn/a /learn/b /learn/b(header-side:news) /learn/b', ['/learn/a']],
    ['forgets everything outside the area', '/learn/a /messages /learn/b', ['/learn']],
    ['is the same after a refused replacement', '/learn/a /learn/b !=/learn/c', ['/learn/a']],
    ['is the same after a refused way back', '/learn/a /learn/b /learn/c !<', ['/learn/b', '/learn/a']],
  ])('%s', async (_, steps, wayBack) => {
    for (const step of steps.split(' ')) {
      await walk(step);
    }
    for (const address of wayBack) {
      expect(await walk('<')).toBe(address);
    }
  });

  it('hands over what the page before had kept', async () => {
    const location = TestBed.inject(Location);
    const kept = { openSections: [7] };
    await walk('/learn/a');
    // Spreads the present state first, because the router keeps its own entries there, and
    // replacing them would lose them.
    location.replaceState('/learn/a', '', { ...(location.getState() as object), kept });
    await walk('/learn/b');
    await walk('<');
    expect(location.getState()).toMatchObject({ kept });
  });
});
