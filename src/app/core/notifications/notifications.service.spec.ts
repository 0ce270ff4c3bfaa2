import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NEVER } from 'rxjs';
import { setUpClient } from '@testing/client';
import { ngAuthenticationService } from '../session/ng-authentication.service';
import { EventBusService } from '../events/event-bus.service';
import { NotificationPrompts } from './notification-prompts';
import { NotificationsService } from './notifications.service';

/**
 * Stands in for the browser's `Notification`, with static fields that a test sets to play a
 * certain browser or user.
 */
class FakeNotification {
  static permission: NotificationPermission;
  static answer: NotificationPermission;
  /** On Android only service workers may show notifications. */
  static isForPages: boolean;
  /**
   * The answer goes into `permission`, since the service reads that again and ignores what the
   * request returns.
   */
  static readonly requestPermission = vi.fn(async () => {
    FakeNotification.permission = FakeNotification.answer;
  });
  static readonly shown: FakeNotification[] = [];
  onclick?: () => unknown;

  constructor(
    readonly title: string,
    readonly options: NotificationOptions,
  ) {
    if (!FakeNotification.isForPages) {
      throw new TypeError('Illegal constructor');
    }
    // Without permission the constructor succeeds but shows nothing. The service uses this to find
    // out whether pages can notify, so that attempt must not be recorded.
    if (FakeNotification.permission === 'granted') {
      FakeNotification.shown.push(this);
    }
  }
}

/** Locks as the browser shares them between tabs. */
class FakeLocks {
  private readonly held = new Set<string>();

  /**
   * A name is never released, and a second request gets null at once instead of waiting. The
   * options are ignored.
   */
  async request(name: string, _: object, work: (lock: object | null) => unknown): Promise<void> {
    const isFree = !this.held.has(name);
    this.held.add(name);
    await work(isFree ? {} : null);
  }
}

describe('NotificationsService', () => {
  const offerNotifications = vi.fn();
  const mayReload = vi.fn(async () => true);
  const switchAccount = vi.fn();
  // The address that a tab shows. A value set once is used up by the first tab that reads it, so
  // tabs can differ although they share one router.
  const onScreen = vi.fn(() => '/home');
  const router = {
    get url() {
      return onScreen();
    },
    navigateByUrl: vi.fn(),
    currentNavigation: () => null,
    events: NEVER,
  };
  let visibility: DocumentVisibilityState;
  const shown = () => FakeNotification.shown;

  beforeEach(() => {
    // Only these two are faked: `Date` stays real, and with it the day stored for an answered
    // offer.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    FakeNotification.permission = 'granted';
    FakeNotification.answer = 'granted';
    FakeNotification.isForPages = true;
    FakeNotification.shown.length = 0;
    localStorage.clear();
    visibility = 'visible';
    vi.stubGlobal('Notification', FakeNotification);
    // New locks for each test, as names taken in an earlier one would silence the same message
    // here.
    vi.stubGlobal('navigator', { locks: new FakeLocks() });
    vi.spyOn(document, 'visibilityState', 'get').mockImplementation(() => visibility);
    vi.spyOn(window, 'focus').mockReturnValue(undefined);
    setUpClient({
      user: { userId: 7 },
      providers: [
        { provide: Router, useValue: router },
        { provide: ngAuthenticationService, useValue: { switchAccount } },
        { provide: NotificationPrompts, useValue: { offerNotifications, mayReload } },
      ],
    });
    // `openTab` is defined further down, which works because this runs only after the whole
    // `describe` body has.
    openTab();
  });

  /** The tabs of a test share their bus, as those of a browser receive the same messages. */
  const openTab = () => TestBed.runInInjectionContext(() => new NotificationsService()).init();

  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
    offerNotifications.mockReset();
    switchAccount.mockReset();
    router.navigateByUrl.mockReset();
    FakeNotification.requestPermission.mockClear();
  });

  // Another `companyId` than `acme` makes it a message for an account that isn't the current one.
  async function receive(message: string, companyId = 'acme', channelTitle?: string): Promise<void> {
    TestBed.inject(EventBusService).emit({
      type: 'MessageDTO',
      payload: {
        messageType: 'CHAT',
        channelId: 3,
        message,
        channelTitle,
        user: { userId: 8, screenName: 'Ben' },
        showNotification: true,
        showMessageInNotifications: true,
        receivedForUser: { userId: 7, screenName: 'Ann', username: 'ann', companyId },
      },
    });
    // Longer than the longest patience of a tab, 300 + 100 = 400 ms for a hidden tab and another
    // account, so the claim is settled afterwards.
    await vi.advanceTimersByTimeAsync(500);
  }

  it('shows each message once, however many tabs receive it', async () => {
    openTab();
    await receive('Soup?');
    await receive('Soup?');
    // This tab has missed the first two.
    openTab();
    await receive('Soup?');
    await receive('Or salad?');
    // Equal messages are still separate ones: three times `Soup?` arrived, and each gives one
    // notification, whether two or three tabs were open.
    expect(shown().map(({ options }) => options.body)).toEqual(['Soup?', 'Soup?', 'Soup?', 'Or salad?']);
  });

  it('leaves it to the chat that is on screen, also for other tabs', async () => {
    openTab();
    // The first tab has a chat open and claims the message with patience 0; the second is at
    // `/home` and waits 100 ms, too late to show it. The open channel needn't be that of the
    // message, which is 3.
    onScreen.mockReturnValueOnce('/messages/5');
    await receive('Soup?');
    expect(shown()).toEqual([]);
    await receive('Or salad?');
    expect(shown()).toHaveLength(1);
  });

  // With `default` the trial notification fails, so no offer is made; with `granted` the real one
  // fails and is dropped.
  it.each(['default', 'granted'] as const)(
    'offers and reports nothing where pages cannot notify, with permission %s',
    async permission => {
      FakeNotification.permission = permission;
      FakeNotification.isForPages = false;
      await receive('Soup?');
      expect(offerNotifications).not.toHaveBeenCalled();
      expect(shown()).toEqual([]);
    },
  );

  // 95 characters are the limit. From 96 on, 95 remain and three dots follow, which makes 98.
  it.each([
    [95, 95],
    [96, 98],
  ])('shortens a text of %i characters to %i', async (length, expected) => {
    await receive('x'.repeat(length));
    expect(shown()[0]?.options.body).toHaveLength(expected);
  });

  it('opens the page behind a notification, or the account that it is for unless the user stays', async () => {
    await receive('Soup?');
    await receive('Soup?', 'birch');
    await shown()[0]?.onclick?.();
    expect(router.navigateByUrl).toHaveBeenCalledWith(
      '/messages/3',
      expect.objectContaining({ replaceUrl: true }),
    );
    // The first click on the other account's notification is declined and must not switch; the
    // next one gets the usual yes.
    mayReload.mockResolvedValueOnce(false);
    await shown()[1]?.onclick?.();
    expect(switchAccount).not.toHaveBeenCalled();
    await shown()[1]?.onclick?.();
    expect(switchAccount).toHaveBeenCalledWith('birch', 'ann');
    // The one call is from the first notification: switching accounts doesn't navigate through the
    // router.
    expect(router.navigateByUrl).toHaveBeenCalledTimes(1);
  });

  it('asks the browser only after the user has agreed', async () => {
    FakeNotification.permission = 'default';
    offerNotifications.mockResolvedValue(false);
    await receive('Soup?');
    await receive('Or salad?');
    // The answer was stored with today's date, so the second message asks nothing, though the
    // answer was no.
    expect(offerNotifications).toHaveBeenCalledTimes(1);
    expect(FakeNotification.requestPermission).not.toHaveBeenCalled();

    // Forgetting the date acts like the start of a new day.
    localStorage.clear();
    offerNotifications.mockResolvedValue(true);
    await receive('Or pizza?');
    expect(FakeNotification.requestPermission).toHaveBeenCalledTimes(1);
    // The two earlier messages were dropped with the refusal and don't come back once permission
    // is given.
    expect(shown().map(({ options }) => options.body)).toEqual(['Or pizza?']);
  });

  it('keeps what arrives while the offer is open, and counts only an answered offer', async () => {
    FakeNotification.permission = 'default';
    let agree = (_: boolean): void => undefined;
    // The offer stays open until the test calls `agree`, which the promise sets as soon as it is
    // made.
    offerNotifications.mockReturnValue(new Promise(resolve => (agree = resolve)));
    await receive('Soup?');
    await receive('Or salad?');
    // The day is written only after an answer, so closing the page before it leaves the offer to
    // be made again.
    expect(localStorage).toHaveLength(0);
    agree(true);
    // No time has to pass, but the steps that follow the answer run as promises and need a turn.
    await vi.advanceTimersByTimeAsync(0);
    expect(offerNotifications).toHaveBeenCalledTimes(1);
    expect(shown().map(({ options }) => options.body)).toEqual(['Soup?', 'Or salad?']);
  });

  it('stays silent after a refusal', async () => {
    FakeNotification.permission = 'denied';
    await receive('Soup?');
    expect(offerNotifications).not.toHaveBeenCalled();
    expect(shown()).toEqual([]);
  });
});
