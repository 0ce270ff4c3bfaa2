/*
 * Runs the notification routes with their reducer and effects against a fake server, and checks
 * which requests go out. Unread counts are dispatched straight into the store, and notices are
 * replaced by subjects, so a test decides when and how each one is dismissed.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { EventBusService } from '@app/core/events/event-bus.service';
import { provideEffects } from '@ngrx/effects';
import { Store, provideState } from '@ngrx/store';
import { Subject } from 'rxjs';
import { fakeIntersectionObserver } from '@testing/fake-intersection-observer';
import { FakeServer } from '@testing/fake-server';
import { notificationsRoutes } from '../notifications.routes';
import { NotificationCenterActions, NotificationCenterEffects, notificationCenterReducer } from '../state';
import { provideNoticeSpy } from '@testing/notice-spy';
import { setUpClient } from '@testing/client';

describe('the notification pages', () => {
  let server: FakeServer;
  let notices: Subject<{ dismissedByAction: boolean }>[];
  // Stands in for the effect that passes on the socket's message, so no socket is needed.
  const report = (unreadNotificationsCount: number) =>
    TestBed.inject(Store).dispatch(
      NotificationCenterActions.updateUnreadNotification({
        unreadNotificationsCount,
        hasUnreadNotification: unreadNotificationsCount > 0,
        showBellRedDot: false,
      }),
    );
  // Keeps what follows the common path: a query such as "?filter=ALL&page=0&pageSize=20" for a
  // list, or "/mark-all-read".
  const asked = () => server.asked('/rest/notifications').map(url => url.split('/rest/notifications')[1]);

  beforeEach(async () => {
    fakeIntersectionObserver({ isInView: false });
    notices = [];
    server = new FakeServer().on('/rest/notifications', () => []);
    // Each offer gets its own subject, so the length of notices counts the offers and an index
    // picks the one to answer.
    const addSnackBarNotification = () => {
      notices.push(new Subject());
      return notices.at(-1);
    };
    setUpClient({
      server,
      routes: [{ path: 'notification', children: notificationsRoutes }],
      providers: [
        provideState('notificationCenter', notificationCenterReducer),
        provideEffects(NotificationCenterEffects),
        provideNoticeSpy(addSnackBarNotification),
      ],
    });
  });

  // Globals stubbed through vi would otherwise leak into later tests.
  afterEach(() => vi.unstubAllGlobals());

  it('offer what is new whenever more is unread than before, and load it into the open tab', async () => {
    await RouterTestingHarness.create('/notification/unread');
    await vi.waitFor(() => expect(asked()).toEqual(['?filter=UNREAD&page=0&pageSize=20']));
    // 3 has nothing before it, 4 is more than 3, 2 and 0 are less, and the last 2 is more than 0:
    // two offers in total.
    const counts = [3, 4, 2, 0, 2];
    expect(
      counts.map(count => {
        report(count);
        return notices.length;
      }),
    ).toEqual([0, 1, 1, 1, 2]);

    // The second offer is the one being listened to by now. Dismissed without its action, it must
    // cause no request.
    notices[1]!.next({ dismissedByAction: false });
    expect(asked()).toHaveLength(1);
    // 5 follows 2, so a third offer appears at index 2.
    report(5);
    notices[2]!.next({ dismissedByAction: true });
    await vi.waitFor(() => expect(asked()).toHaveLength(2));
    expect(asked()[1]).toBe('?filter=UNREAD&page=0&pageSize=20');
  });

  it('begin with all of them, and mark them as read when the bar of phones says so', async () => {
    await RouterTestingHarness.create('/notification');
    expect(TestBed.inject(Router).url).toBe('/notification/all');
    TestBed.inject(EventBusService).emit({ type: 'mark_all_as_read' });
    await vi.waitFor(() => expect(asked()).toEqual(['?filter=ALL&page=0&pageSize=20', '/mark-all-read']));
  });
});
