/*
 * Checks which page the client opens for links, in-app browser addresses, tapped push messages and
 * the link that launched the app. One fake plugin stands for all three that the service uses, and
 * it puts their listeners into one map by event name. A test calls start(), fires an event through
 * openedBy() and compares the first address given to the router. The mocks and the fake router
 * outlive a single test, so their state is reset around each one.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ShellEventsService } from './shell-events.service';
import { ShellPluginsService } from './shell-plugins.service';

describe('ShellEventsService', () => {
  const listeners = new Map<string, (event: unknown) => void>();
  const addListener = vi.fn(async (name: string, listener: (event: never) => void) => {
    listeners.set(name, listener as (event: unknown) => void);
  });
  // Fails on purpose: the sign-on test thereby shows that the navigation goes on when there is no
  // browser to close.
  const close = vi.fn(() => Promise.reject(new Error('not open')));
  const navigateByUrl = vi.fn();
  const router = { url: '/login', navigateByUrl };
  let launchUrl: string | undefined;

  const start = (platform?: string) => {
    // Without a platform the global is undefined, which the service takes for a plain browser.
    vi.stubGlobal('Capacitor', platform && { getPlatform: () => platform });
    TestBed.inject(ShellEventsService).initEventListeners();
  };
  /** What the app opens after this event. */
  const openedBy = async (event: string, payload: unknown) => {
    // Runs before any promise callback of start(), so a navigation to the launch link still counts
    // as this event's.
    navigateByUrl.mockClear();
    listeners.get(event)?.(payload);
    // A real timeout lets the whole chain of closing, becoming stable and navigating finish first.
    await new Promise(resolve => setTimeout(resolve));
    return navigateByUrl.mock.calls[0]?.[0] as string | undefined;
  };

  beforeEach(() => {
    launchUrl = undefined;
    router.url = '/login';
    // Without a launch link this resolves to undefined, as the service must expect.
    const plugin = { addListener, close, getLaunchUrl: async () => launchUrl && { url: launchUrl } };
    const get = () => plugin;
    TestBed.configureTestingModule({
      providers: [
        {
          provide: ShellPluginsService,
          useValue: { getApp: get, getInAppBrowser: get, getPushNotifications: get },
        },
        { provide: Router, useValue: router },
      ],
    });
    vi.spyOn(console, 'error').mockReturnValue(undefined);
  });

  afterEach(() => {
    listeners.clear();
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
    [addListener, close, navigateByUrl].forEach(mock => mock.mockClear());
  });

  it('listens once, and only inside the shell', () => {
    start();
    expect(addListener).not.toHaveBeenCalled();
    start('ios');
    start('ios');
    // One listener each for opened links, in-app browser addresses and tapped messages; the second
    // start in the shell adds none.
    expect(addListener).toHaveBeenCalledTimes(3);
  });

  // The token a%26b%23 is decoded to "a&b#" and must be encoded again, or its "&" would end the
  // parameter. "/authors" shows that a path has to match a whole segment, not just begin with
  // "auth".
  it.each([
    ['https://client.example/hi?c=acme&t=a%26b%23', '/auth/hi?companyId=acme&token=a%26b%23'],
    ['https://client.example/hi?c=acme', undefined],
    ['https://client.example/login?redirect=%2Fhome', '/login?redirect=%2Fhome'],
    ['https://client.example/auth/reset-password?token=1', '/auth/reset-password?token=1'],
    ['https://client.example/jwt-login?jwt=1', '/jwt-login?jwt=1'],
    ['https://client.example/home', undefined],
    ['https://client.example/authors', undefined],
    ['https://evil.example/hi?c=acme&t=1', undefined],
    ['https://evil.example/login', undefined],
    ['not an address', undefined],
  ])('opens for the link %s: %s', async (url, address) => {
    vi.stubGlobal('location', { host: 'client.example' });
    start('android');
    await expect(openedBy('appUrlOpen', { url })).resolves.toBe(address);
  });

  it('closes the in-app browser where a sign-on ends', async () => {
    start('android');
    const url = 'http://localhost:4200/jwt-login?jwt=1';
    await expect(openedBy('urlChangeEvent', { url })).resolves.toBe('/jwt-login?jwt=1');
    expect(close).toHaveBeenCalledTimes(1);
  });

  it('opens the page of a tapped push message', async () => {
    start('android');
    const tap = (data: unknown) => openedBy('pushNotificationActionPerformed', { notification: { data } });
    await expect(tap({ messageType: 'CHAT', channelId: 42 })).resolves.toBe('/login?redirect=/messages/42');
    await expect(tap({ messageType: 'NEWS_UPDATED' })).resolves.toBeUndefined();
  });

  it.each([
    ['/auth/redirect', '/login?redirect=%2Fhome'],
    ['/login', undefined],
  ])('follows the link that launched the app while the page is %s: %s', async (page, address) => {
    // The launch link counts just while the redirect page is open; on the login page it is
    // ignored.
    launchUrl = 'http://localhost:4200/login?redirect=%2Fhome';
    router.url = page;
    start('ios');
    // No listener has the name "none", so this merely waits for the launch link to be handled.
    await expect(openedBy('none', undefined)).resolves.toBe(address);
  });
});
