/*
 * Runs the tracker against a fake server and clock, and counts the stamps that short scripts of
 * visits, key presses and minutes produce. live() plays a script step by step and lets pending
 * work settle in between. The tracker starts before the first step, since it sees just the
 * navigations that end after init().
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { CurrentEnterpriseActions } from '@app/core/store';
import { TestClient, setUpClient } from '@testing/client';
import { FakeServer } from '@testing/fake-server';
import { LearningTimeTrackerService } from './learning-time-tracker.service';

describe('the learning time tracker', () => {
  const TRACK = 'POST /rest/apps/track';
  let client: TestClient;

  beforeEach(() => {
    // RxJS timers run on setInterval, so the tracker's pause follows the fake clock. setTimeout
    // stays real, because live() waits on it.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
    client = setUpClient({
      server: new FakeServer().on(TRACK, () => undefined),
      enterprise: { learningTimeTrackerEnabled: true },
    });
    TestBed.inject(LearningTimeTrackerService).init();
  });

  afterEach(() => vi.useRealTimers());

  /** An address is visited, a number is minutes that pass. */
  async function live(steps: string): Promise<void> {
    const acts: Record<string, () => unknown> = {
      key: () => document.dispatchEvent(new Event('keydown')),
      off: () =>
        client.store.dispatch(
          CurrentEnterpriseActions.setCurrentEnterpriseData({
            enterprise: { learningTimeTrackerEnabled: false },
          }),
        ),
      fail: () => client.server.fail(TRACK),
    };
    for (const step of steps.split(' ')) {
      if (step.startsWith('/')) {
        await TestBed.inject(Router).navigateByUrl(step);
      } else {
        // A step that is neither an address nor a named act counts as minutes: 15 gives 900,000
        // ms, exactly the tracker's pause.
        (acts[step] ?? (() => vi.advanceTimersByTime(Number(step) * 60_000)))();
      }
      // By then the tracker has this file too.
      await import('./send-time-stamp');
      await new Promise(resolve => setTimeout(resolve));
    }
  }

  // In "/learn 15 key key 15 key" the visit stamps, the first key after the pause stamps, the
  // second falls into the new pause and the last stamps again: 3. A failed stamp is followed by
  // the pause too.
  it.each([
    ['/home key', 0],
    ['/management/learners', 1],
    ['/learn 14 /learn/a key', 1],
    ['/learn 15 /coaching', 2],
    ['/learn 60', 1],
    ['/learn 15 key key 15 key', 3],
    ['/learn /home 15 key', 1],
    ['fail /learn key 15 key', 2],
    ['off /learn', 0],
    ['/learn off 15 key /game', 1],
    ['/auth/refresh /learn', 0],
  ])('after "%s" has sent %i stamps', async (steps, stamps) => {
    await live(steps);
    expect(client.server.sent(TRACK)).toHaveLength(stamps);
  });

  it('sends the local time with its offset', async () => {
    // Months count from 0, so 4 is May. The milliseconds are dropped, and the offset depends on
    // the zone of the machine.
    vi.setSystemTime(new Date(2024, 4, 3, 14, 5, 9, 123));
    await live('/learn');
    expect(client.server.sent(TRACK)).toEqual([
      {
        zonedDateTime: expect.stringMatching(/^2024-05-03T14:05:09(Z|[+-]\d\d:\d\d)$/),
      },
    ]);
  });
});
