/*
 * Runs startInMobileShell() against fake plugins and plays the part of the device. The fakes
 * record the listeners that the code registers, and raise() then calls them as the shell would.
 * What the code does in return is read from mocks and from a small in-memory storage.
 */
import { Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ShellEventsService } from '@app/core/mobile/shell-events.service';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { startInMobileShell } from './mobile-shell';

describe('startInMobileShell', () => {
  // One listener per event name, shared by all the fake plugins. A later registration under the
  // same name replaces the earlier one, so each start() puts its own listeners in place.
  const listeners: Record<string, (event: never) => unknown> = {};
  const addListener = (event: string, listener: (event: never) => unknown) => {
    listeners[event] = listener;
    return Promise.resolve();
  };
  // Hands back the listener's result, so a test can await an asynchronous one. An event without a
  // listener does nothing.
  const raise = (event: string, data: unknown) => listeners[event]?.(data as never);
  const store = new Map<string, string>();
  const push = {
    addListener,
    requestPermissions: vi.fn(),
    checkPermissions: vi.fn(),
    register: vi.fn(),
    removeAllDeliveredNotifications: vi.fn(),
  };
  const schedule = vi.fn();
  const navigateByUrl = vi.fn();
  // Read when getState() is called, so a test can change the answer after the start.
  let isActive = true;

  // The first argument is the answer to the request for permission, the second what a check
  // reports. Mocks and storage outlive a single test and are emptied first, so that the counts
  // begin at zero.
  async function start(requested: string, current: string): Promise<void> {
    vi.clearAllMocks();
    store.clear();
    push.requestPermissions.mockResolvedValue({ receive: requested });
    push.checkPermissions.mockResolvedValue({ receive: current });
    const plugins: Partial<Record<keyof ShellPluginsService, () => unknown>> = {
      getApp: () => ({ addListener, getState: async () => ({ isActive }) }),
      getStorage: () => ({
        // A missing key gives null, not undefined.
        get: async ({ key }: { key: string }) => ({ value: store.get(key) ?? null }),
        set: async ({ key, value }: { key: string; value: string }) => store.set(key, value),
      }),
      getPushNotifications: () => push,
      getLocalNotifications: () => ({ addListener, schedule }),
      getSplashScreen: () => ({ hide: vi.fn() }),
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: ShellPluginsService, useValue: plugins },
        { provide: ShellEventsService, useValue: { initEventListeners: vi.fn() } },
        { provide: Router, useValue: { navigateByUrl } },
      ],
    });
    startInMobileShell(TestBed.inject(Injector));
    // The start returns before its asynchronous steps are done, so the test waits for the request
    // to be made. The timer after it lets the pending promises finish; without it the case that
    // expects no registration could pass too early.
    await vi.waitFor(() => expect(push.requestPermissions).toHaveBeenCalled());
    await new Promise(resolve => setTimeout(resolve));
  }

  // One 'granted' is enough, whether it comes from the request or from the check; only two
  // refusals leave the device unregistered.
  it.each([
    ['granted', 'denied', 1],
    ['prompt', 'granted', 1],
    ['denied', 'denied', 0],
  ])('asked: %s, now: %s, registers the device %i times', async (requested, current, times) => {
    await start(requested, current);
    expect(push.register).toHaveBeenCalledTimes(times);
  });

  // The expected counts after front, back and front again are 0, 0 and 1: the tray is cleared on
  // the return to the front, not on the first report. The token lands in the storage under
  // 'fcm_token'.
  it('keeps the device’s token, and clears the tray only while the app is in front', async () => {
    await start('granted', 'granted');
    isActive = false;
    await raise('appStateChange', { isActive: true });
    await raise('registration', { value: 'token-1' });
    expect(store.get('fcm_token')).toBe('token-1');
    expect(push.removeAllDeliveredNotifications).toHaveBeenCalledTimes(0);
    await raise('appStateChange', { isActive: false });
    expect(push.removeAllDeliveredNotifications).toHaveBeenCalledTimes(0);
    await raise('appStateChange', { isActive: true });
    expect(push.removeAllDeliveredNotifications).toHaveBeenCalledTimes(1);
  });

  it('repeats a notification that arrives while the app is open, and follows a tap on it', async () => {
    await start('granted', 'granted');
    const data = { messageType: 'CHAT', channelId: 42 };
    raise('pushNotificationReceived', { title: 'Ann', body: 'Hi', data });
    // The id may be any number, but the data must come along as extra, because a tap on the
    // repeated notification gives only that back.
    expect(schedule.mock.calls[0]?.[0].notifications).toEqual([
      { id: expect.any(Number), title: 'Ann', body: 'Hi', extra: data },
    ]);
    raise('localNotificationActionPerformed', { notification: { extra: data } });
    raise('localNotificationActionPerformed', { notification: { extra: { messageType: 'NEWS_UPDATED' } } });
    raise('localNotificationActionPerformed', { notification: {} });
    // Compares the whole list of calls, which proves that of the three taps only the chat one
    // navigates. Its channelId 42 ends up in the redirect of the login page; the news message and
    // the notification without data lead nowhere.
    expect(navigateByUrl.mock.calls).toEqual([['/login?redirect=/messages/42']]);
  });
});
