import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { LearnersRouteHistoryService } from './learners-route-history.service';

describe('the learner’s way back', () => {
  let isRefused: boolean;
  let router: Router;
  let history: LearnersRouteHistoryService;

  beforeEach(() => {
    isRefused = false;
    const routes = [{ path: '**', children: [], canActivate: [() => !isRefused] }];
    TestBed.configureTestingModule({ providers: [provideRouter(routes)] });
    router = TestBed.inject(Router);
    history = TestBed.inject(LearnersRouteHistoryService);
    history.begins();
    history.begins();
  });

  /** "=" replaces the page, "!" is a move that a guard refuses, "<" is back. */
  async function walk(step: string): Promise<string> {
    isRefused = step.startsWith('!');
    const move = step.replace('!', '');
    if (move === '<') {
      history.goBack();
      await vi.waitFor(() => expect(router.currentNavigation()).toBeNull());
    } else {
      await (move.startsWith('=') ? history.replaceUrl(move.slice(1)) : router.navigateByUrl(move));
    }
    return router.url;
  }

  it.each([
    ['goes back page by page', '/learn/a /learn/b /learn/c', ['/learn/b', '/learn/a', '/learn']],
    ['ends at the first page of its own area', '/home /game/a', ['/game']],
    ['skips what was replaced', '/learn/a /learn/b =/learn/c', ['/learn/a']],
    ['skips the page that it is on', '/learn/a /learn/b /learn/play =/learn/b', ['/learn/a']],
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
});
