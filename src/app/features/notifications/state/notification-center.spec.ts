/*
 * Runs the real reducer, effects and selectors against a fake server and checks what the store
 * shows afterwards. The server answers from `inbox`, which the tests change between requests to
 * imitate new arrivals and marks. Actions go in through small helpers, and `settled` waits for a
 * page to come or fail before the next step. Several tests hold an answer back, to check the order
 * in which late answers and newer requests meet.
 */
import { TestBed } from '@angular/core/testing';
import { NotificationDTO } from '@app/api/model/notification-dto';
import { provideEffects } from '@ngrx/effects';
import { Store, provideState } from '@ngrx/store';
import { FakeServer } from '@testing/fake-server';
import {
  NotificationCenterActions,
  NotificationCenterEffects,
  notificationCenterReducer,
  selectNotificationCenterHasFailed,
  selectNotificationCenterHasMore,
  selectNotificationCenterIsLoading,
  selectNotificationCenterNotifications,
  selectShowBellRedDot,
  selectUnreadNotificationsCount,
} from '.';
import { provideNoticeSpy } from '@testing/notice-spy';
import { setUpClient } from '@testing/client';

describe('the notification center', () => {
  /** What the server keeps, the latest first. */
  let inbox: Pick<NotificationDTO, 'notificationId' | 'read'>[];
  let server: FakeServer;
  const addSnackBarNotification = vi.fn();

  const store = () => TestBed.inject(Store);
  const shown = () => store().selectSignal(selectNotificationCenterNotifications)();
  const shownIds = () => shown().map(one => one.notificationId);
  const isLoading = () => store().selectSignal(selectNotificationCenterIsLoading)();
  const hasMore = () => store().selectSignal(selectNotificationCenterHasMore)();
  // `load` and `next` raise `isLoading` during the dispatch itself, so a wait right after them
  // can't end before the page has come or failed.
  const settled = () => vi.waitFor(() => expect(isLoading()).toBe(false));
  const load = (filterReadStatus: 'ALL' | 'UNREAD') =>
    store().dispatch(NotificationCenterActions.loadNotificationCenterList({ filterReadStatus }));
  const next = (filterReadStatus: 'ALL' | 'UNREAD') =>
    store().dispatch(NotificationCenterActions.nextNotificationCenterList({ filterReadStatus }));
  const markAsRead = (notificationId: number) =>
    store().dispatch(NotificationCenterActions.markNotificationAsRead({ notificationId }));
  // `to` is excluded: `numbers(0, 39)` ends with 38.
  const numbers = (from: number, to: number) => Array.from({ length: to - from }, (_, index) => from + index);

  beforeEach(() => {
    // With pages of 20 these make two full pages and a last one of 5, which is what ends
    // `hasMore`.
    inbox = numbers(0, 45).map(notificationId => ({ notificationId, read: false }));
    server = new FakeServer()
      .on('/rest/notifications?', ({ params }) => {
        const page = Number(params.get('page'));
        const size = Number(params.get('pageSize'));
        // The page is cut out of what passes the filter, so marking one as read moves all later
        // ones up by a place when only unread ones are asked for.
        const found = inbox.filter(one => params.get('filter') === 'ALL' || !one.read);
        // A copy, because the marks below change the inbox in place and would otherwise reach the
        // rows in the store without any action.
        return structuredClone(found.slice(page * size, (page + 1) * size));
      })
      .on('/mark-as-read', ({ url }) => {
        // The slashes on both sides keep 3 from matching an address with 13 or 30.
        inbox.find(one => url.includes(`/${one.notificationId}/`))!.read = true;
      })
      .on('/mark-all-read', () => inbox.forEach(one => (one.read = true)))
      .on('/update-red-dot-state', () => undefined);
    // The spy is made once for all tests, so calls from an earlier one would count here too.
    addSnackBarNotification.mockReset();
    setUpClient({
      server,
      user: { userId: 7 },
      providers: [
        provideState('notificationCenter', notificationCenterReducer),
        provideEffects(NotificationCenterEffects),
        provideNoticeSpy(addSnackBarNotification),
      ],
    });
  });

  // After 100 arrives on top, the second page holds 19 to 38. The 19 is shown already and is
  // dropped, which leaves 0 to 38. The third page brings the remaining six, 39 to 44, and as 6 is
  // no full page, `hasMore` ends. The new 100 itself stays out until the list is loaded afresh.
  it('grows page by page to the last one, and shows once what new arrivals push down', async () => {
    load('ALL');
    await settled();
    inbox.unshift({ notificationId: 100, read: false });
    next('ALL');
    await settled();
    expect(shownIds()).toEqual(numbers(0, 39));
    expect(hasMore()).toBe(true);
    next('ALL');
    await settled();
    expect(shownIds()).toEqual(numbers(0, 45));
    expect(hasMore()).toBe(false);
  });

  // Once 3 and 4 are read, 18 of the 20 loaded ones are unread, so the reducer puts the page back
  // from 1 to 0. That page now brings 20 and 21, the next one 22 to 41 and the last one 42 to 44.
  // Going on with page 1 directly would have missed 20 and 21.
  it('skips no unread one after some were read', async () => {
    load('UNREAD');
    await settled();
    markAsRead(3);
    markAsRead(4);
    // Both marks must be in the store before the next page is asked for, as they decide which page
    // that is.
    await vi.waitFor(() => expect(shown().filter(one => one.read)).toHaveLength(2));
    next('UNREAD');
    await settled();
    next('UNREAD');
    await settled();
    next('UNREAD');
    await settled();
    expect(shownIds()).toEqual(numbers(0, 45));
    expect(hasMore()).toBe(false);
  });

  // The second page of all notifications is held back while the list changes to unread ones. Were
  // its answer still taken, 30 would be appended to 0, 1 and 2.
  it('drops the late answer to what the list no longer shows', async () => {
    load('ALL');
    await settled();
    let answerLate = (_: unknown) => undefined as void;
    server.on('page=1', () => new Promise(resolve => (answerLate = resolve)));
    next('ALL');
    await vi.waitFor(() => expect(server.asked('page=1')).toHaveLength(1));
    inbox.forEach(one => (one.read = one.notificationId > 2));
    load('UNREAD');
    await settled();
    answerLate([{ notificationId: 30, read: true }]);
    // Lets the late answer pass through its promises first; without this turn the check would run
    // before it could do any harm.
    await new Promise(resolve => setTimeout(resolve));
    expect(shownIds()).toEqual([0, 1, 2]);
  });

  // Only a success raises the page, so after the failure the same page 1 is asked for again and
  // the list ends with 39, without a gap.
  it('ends loading when a page does not arrive, and asks for the same one again', async () => {
    load('ALL');
    await settled();
    server.fail('page=1', 503);
    next('ALL');
    await settled();
    expect(store().selectSignal(selectNotificationCenterHasFailed)()).toBe(true);
    server.heal('page=1');
    next('ALL');
    await settled();
    expect(store().selectSignal(selectNotificationCenterHasFailed)()).toBe(false);
    expect(shownIds()).toEqual(numbers(0, 40));
  });

  // Marking 3 a second time is expected to add no request, as the store holds it as read. Marking
  // all must go out although no unread report has come, since the count of 0 means nothing until
  // then.
  it('sends every mark, all of them also before anything is known to be unread', async () => {
    load('ALL');
    await settled();
    markAsRead(3);
    markAsRead(4);
    await vi.waitFor(() => expect(shown().filter(one => one.read)).toHaveLength(2));
    markAsRead(3);
    expect(server.asked('/mark-as-read')).toHaveLength(2);
    store().dispatch(NotificationCenterActions.markAllNotificationRead());
    await vi.waitFor(() => expect(shown().every(one => one.read)).toBe(true));
  });

  // The first request for the page is answered only after everything was marked, with rows from
  // before the mark. The page is expected to be asked for a second time, and the stale rows must
  // not bring unread ones back.
  it.each([0, 1])('shows nothing unread after a mark that overtook page %i', async page => {
    let answerLate = () => undefined as void;
    // Copied before the mark, which changes the objects of the inbox in place; otherwise the late
    // answer would say read as well.
    const before = structuredClone(inbox.slice(20 * page, 20 * (page + 1)));
    const address = `page=${page}`;
    server.on(address, () => new Promise(resolve => (answerLate = () => resolve(before))));
    load('ALL');
    if (page) {
      await settled();
      next('ALL');
    }
    await vi.waitFor(() => expect(server.asked(address)).toHaveLength(1));
    server.heal(address);
    store().dispatch(NotificationCenterActions.markAllNotificationRead());
    await vi.waitFor(() => expect(server.asked(address)).toHaveLength(2));
    answerLate();
    await settled();
    expect(shown().filter(one => !one.read)).toEqual([]);
    expect(shownIds()).toEqual(numbers(0, 20 * (page + 1)));
  });

  // The same action is sent twice, first to a failing address and then to a healed one. The second
  // round shows that an error doesn't end the effect that listens for the action.
  it.each([
    ['/mark-as-read', NotificationCenterActions.markNotificationAsRead({ notificationId: 3 })],
    ['/mark-all-read', NotificationCenterActions.markAllNotificationRead()],
  ])('says when %s fails, and goes on', async (address, action) => {
    load('ALL');
    await settled();
    server.fail(address, 500);
    store().dispatch(action);
    await vi.waitFor(() =>
      expect(addSnackBarNotification).toHaveBeenCalledExactlyOnceWith({ message: 'server_error' }, 'error'),
    );
    expect(shown().some(one => one.read)).toBe(false);
    server.heal(address);
    store().dispatch(action);
    // The list is in the order of the ids from 0, so index 3 is notification 3.
    await vi.waitFor(() => expect(shown()[3]!.read).toBe(true));
  });

  // The first report differs from the accepted ones only in its company and must leave the count
  // at 0. The server is told only when the list is loaded from its start while the red dot is on,
  // not for a further page.
  it('takes the unread marks of the current account only, and tells the server who has seen them', async () => {
    const report = (companyId: string, showBellRedDot: boolean) =>
      store().dispatch(
        NotificationCenterActions.wsUnreadNotification({
          userId: 7,
          companyId,
          showBellRedDot,
          hasUnreadNotification: true,
          unreadNotificationsCount: 3,
        }),
      );
    report('birch', true);
    expect(store().selectSignal(selectUnreadNotificationsCount)()).toBe(0);
    load('ALL');
    await settled();
    expect(server.asked('red-dot')).toHaveLength(0);

    report('acme', true);
    expect(store().selectSignal(selectUnreadNotificationsCount)()).toBe(3);
    next('ALL');
    await settled();
    expect(server.asked('red-dot')).toHaveLength(0);
    load('ALL');
    await settled();
    expect(server.asked('red-dot')).toHaveLength(1);
    // Loading alone doesn't clear the dot; it goes when the server reports it gone.
    expect(store().selectSignal(selectShowBellRedDot)()).toBe(true);
    report('acme', false);
    expect(store().selectSignal(selectShowBellRedDot)()).toBe(false);
  });
});
