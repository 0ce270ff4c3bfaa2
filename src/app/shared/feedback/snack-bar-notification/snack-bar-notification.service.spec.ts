/*
 * Tests how long a notice stays, what closes it and what its caller is told. Fake timers make the
 * four seconds exact, and a fake server lets requests fail and recover on demand. The notify
 * helper shows a notice, renders it and records both its result and its completion, so a test can
 * prove that a notice was closed exactly once.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { plainText } from '@app/core/language/text-key';
import { ErrorHandler } from '@angular/core';
import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { setUpClient } from '@testing/client';
import { FakeServer } from '@testing/fake-server';
import { firstValueFrom } from 'rxjs';
import {
  SnackBarNotificationResult,
  SnackBarNotificationService,
  SnackBarNotificationType,
} from './snack-bar-notification.service';

describe('SnackBarNotificationService', () => {
  // Searches the whole document, because the service appends notices to the body and not to a
  // fixture.
  const onScreen = () => [...document.querySelectorAll<HTMLElement>('trelva-snack-bar-notification')];
  const texts = () => onScreen().map(notice => notice.querySelector('.message')?.textContent);

  let server: FakeServer;

  beforeEach(() => {
    // Set before any notice exists, so that its timeout is created on the fake clock.
    vi.useFakeTimers();
    server = new FakeServer();
    setUpClient({ server });
  });
  afterEach(() => vi.useRealTimers());

  function notify(message: string, type: SnackBarNotificationType, keepOnNavigation?: boolean) {
    const service = TestBed.inject(SnackBarNotificationService);
    const results: (SnackBarNotificationResult | 'complete')[] = [];
    const notice = service.addSnackBarNotification(
      { message: plainText(message), action: 'refresh_now' },
      type,
      keepOnNavigation,
    );
    notice.subscribe({ next: result => results.push(result), complete: () => results.push('complete') });
    // The data reaches the component through an input binding, so the texts exist only after
    // change detection has run.
    TestBed.tick();
    return { notice, results, remove: () => service.removeSnackBarNotification(notice) };
  }
  const closed = (dismissedByAction: boolean) => [{ dismissedByAction }, 'complete'];

  it('shows one notice at a time, for four seconds', () => {
    const first = notify('Copied', 'action');
    const second = notify('Saved', 'success');
    // Showing the second closed the first at once, as not taken by its action.
    expect(first.results).toEqual(closed(false));
    expect(texts()).toEqual(['Saved']);
    // Checks both sides of the limit: open at 3999 ms, closed at 4000.
    vi.advanceTimersByTime(3999);
    expect(second.results).toEqual([]);
    vi.advanceTimersByTime(1);
    expect(second.results).toEqual(closed(false));
    expect(texts()).toEqual([]);
  });

  // Both get the same notice, but only what is no HttpErrorResponse goes on to the ErrorHandler.
  it.each([
    ['a failed request', new HttpErrorResponse({ status: 503 }), 0],
    ['a fault of ours', new TypeError('x is undefined'), 1],
  ])('tells of %s, and reports only what is ours', (_, error, reports) => {
    const report = vi.spyOn(TestBed.inject(ErrorHandler), 'handleError').mockReturnValue();
    TestBed.inject(SnackBarNotificationService).failure(error);
    TestBed.tick();
    expect(texts()).toEqual(['server_error']);
    expect(report).toHaveBeenCalledTimes(reports);
  });

  it('takes back what it said of a failure once the same succeeds', async () => {
    server.on('/rest/alerts', () => ({})).fail('PUT /rest/alerts');
    const notices = TestBed.inject(SnackBarNotificationService);
    const send = (method: string, url: string) =>
      firstValueFrom(TestBed.inject(HttpClient).request(method, url));

    await send('PUT', '/rest/alerts?id=1').catch((failure: unknown) => notices.failure(failure));
    // None of the next three may clear the notice: a GET of the same address, a PUT that fails
    // again, and a PUT that succeeds at a longer path.
    await send('GET', '/rest/alerts');
    await send('PUT', '/rest/alerts').catch(() => undefined);
    server.heal('PUT /rest/alerts');
    await send('PUT', '/rest/alerts/unread');
    expect(onScreen()).toHaveLength(1);
    // The same method and path succeed, which removes the notice even though the failed request
    // had a query and this one has none.
    await send('PUT', '/rest/alerts');
    expect(onScreen()).toEqual([]);
  });

  it('does not close a notice when the time of the one before it is up', () => {
    notify('First', 'error');
    vi.advanceTimersByTime(3000);
    notify('Second', 'error');
    // Six seconds in, the first timer would have fired at 4000, while the second notice, shown at
    // 3000, has until 7000.
    vi.advanceTimersByTime(3000);
    expect(texts()).toEqual(['Second']);
  });

  it.each([
    ['.action', true],
    ['.close', false],
  ])('tells whether its action was taken: %s', (button, dismissedByAction) => {
    const { results } = notify('New version', 'action');
    onScreen()[0]!.querySelector<HTMLElement>(button)!.click();
    expect(results).toEqual(closed(dismissedByAction));
  });

  // Only an "action" notice listens to the router. An error ignores the page change and would go
  // by its timer, which stands still here.
  it.each([
    ['action', false, false],
    ['action', true, true],
    ['error', false, true],
  ] as const)('on another page, "%s" with keepOnNavigation %s stays: %s', async (type, keep, stays) => {
    notify('Notice', type, keep);
    await TestBed.inject(Router).navigateByUrl('/elsewhere');
    expect(onScreen()).toHaveLength(stays ? 1 : 0);
  });

  it('stays with its action when something opens beside the page', async () => {
    notify('New version', 'action');
    // The navigation ends as usual, but with skipLocationChange the service doesn't count it as
    // leaving the page.
    await TestBed.inject(Router).navigateByUrl('/elsewhere', { skipLocationChange: true });
    expect(onScreen()).toHaveLength(1);
  });

  it('lets what can wait come after the notices on screen', async () => {
    const free = vi.fn();
    void TestBed.inject(SnackBarNotificationService).whenFree().then(free);
    await vi.waitFor(() => expect(free).toHaveBeenCalledTimes(1));
    notify('First', 'error');
    void TestBed.inject(SnackBarNotificationService).whenFree().then(free);
    // Replacing the first notice wakes the waiting call, which finds the second on screen and must
    // wait again, for its full four seconds.
    notify('Second', 'error');
    await vi.advanceTimersByTimeAsync(3999);
    expect(free).toHaveBeenCalledTimes(1);
    await vi.advanceTimersByTimeAsync(1);
    expect(free).toHaveBeenCalledTimes(2);
  });

  it("removes its caller's notice only", () => {
    const offline = notify('Offline', 'action', true);
    notify('Saved', 'success');
    // This notice was already replaced, so its removal must not touch the one now on screen.
    offline.remove();
    expect(texts()).toEqual(['Saved']);

    const again = notify('Offline', 'action', true);
    again.remove();
    // A second removal finds nothing of its own and does nothing, so the result is still told only
    // once.
    again.remove();
    expect(texts()).toEqual([]);
    expect(again.results).toEqual(closed(false));
  });
});
