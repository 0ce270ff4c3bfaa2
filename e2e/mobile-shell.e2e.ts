/*
 * Runs the app on a phone's screen with an imitation of the native bridge, and checks registration
 * for push messages, tapped notifications and links that open the app. `fakeBridge` runs in the
 * page before the app's own code and answers its plugin calls from a table. Listeners that the app
 * adds are kept by event name, and `tell` plays the device by calling them from the test.
 */
import type { Page } from '@playwright/test';
import { PHONE, TestCompany, expect, signIn, test } from './support';

test.use(PHONE);

interface Shell {
  tell(event: string, data: object): boolean;
}

/** The bridge of the native app. Its stores outlive the page, as the device's do. */
function fakeBridge(): void {
  interface Entry {
    key: string;
    value: string;
  }
  // Both stores share the page's localStorage; the prefix keeps equal keys apart, so `token` would
  // become `preferences token` in one and stay `token` in the other.
  const store = (prefix: string) => ({
    get: ({ key }: Entry) => ({ value: localStorage.getItem(prefix + key) }),
    set: ({ key, value }: Entry) => localStorage.setItem(prefix + key, value),
    remove: ({ key }: Entry) => localStorage.removeItem(prefix + key),
    keys: () => ({ value: Object.keys(localStorage) }),
  });
  const listeners = new Map<string, (data: object) => void>();
  const shell: Shell = {
    tell(event, data) {
      listeners.get(event)?.(data);
      // False as long as nobody listens, which makes `tell` try again.
      return listeners.has(event);
    },
  };
  const nothing = () => ({});
  const plugins: Record<string, Record<string, (entry: Entry) => unknown>> = {
    App: {
      getInfo: () => ({ version: '1.0', build: '1' }),
      getLaunchUrl: nothing,
      getState: () => ({ isActive: true }),
    },
    InAppBrowser: { close: nothing },
    LocalNotifications: { schedule: nothing },
    Network: { getStatus: () => ({ connected: true }) },
    Preferences: store('preferences '),
    PushNotifications: {
      requestPermissions: () => ({ receive: 'granted' }),
      // The token follows as an event of its own, after the call to `register` has returned, and
      // is dropped if no listener is there by then.
      register: () => setTimeout(() => shell.tell('registration', { value: 'device-1' })),
      removeAllDeliveredNotifications: nothing,
    },
    SecureStoragePlugin: store(''),
    SplashScreen: { hide: nothing },
  };
  const Capacitor = {
    getPlatform: () => 'android',
    PluginHeaders: Object.entries(plugins).map(([name, methods]) => ({
      name,
      methods: [...Object.keys(methods).map(name => ({ name, rtype: 'promise' })), { name: 'addListener' }],
    })),
    // Being async, it turns plain values into promises, and a method missing from the table into a
    // rejection.
    nativePromise: async (plugin: string, method: string, entry: Entry) => plugins[plugin]![method]!(entry),
    nativeCallback: (
      _plugin: string,
      _method: string,
      { eventName }: { eventName: string },
      listener: (data: object) => void,
    ) => {
      // One listener for each event name, whatever the plugin: a later one replaces the earlier.
      listeners.set(eventName, listener);
      return eventName;
    },
  };
  Object.assign(window, { androidBridge: {}, Capacitor, shell });
}

/**
 * Repeats until the app has added its listener, so an event sent during start-up is not lost. The
 * first call that finds one ends the wait, so the event is delivered once.
 */
const tell = (page: Page, event: string, data: object) =>
  page.waitForFunction(([event, data]) => (window as unknown as { shell: Shell }).shell.tell(event, data), [
    event,
    data,
  ] as const);
const serverOf = ({ id }: TestCompany) => `http://${id}.localhost:3000`;

test.beforeEach(({ page }) => page.addInitScript(fakeBridge));

test('the device is registered with the sign-in, follows a tapped message, and is unregistered at a server that refuses the account', async ({
  page,
  company,
  allowError,
}) => {
  allowError(/40[01]|HttpErrorResponse/);
  const registration = page.waitForRequest('**/rest/notification/subscribe');
  await signIn(page, company, 'jonas.keller', '/account/my-profile/language');
  expect((await registration).postDataJSON()).toEqual({ token: 'device-1', deviceType: 'CAPACITOR' });

  await tell(page, 'pushNotificationActionPerformed', {
    notification: { data: { messageType: 'SURVEY_AVAILABLE' } },
  });
  await page.waitForURL('/home');

  await company.expire('jonas.keller', true);
  await page.reload();
  // Starts before the dialog is confirmed, as the confirmation sets off the request. The full
  // address is compared afterwards, because the removal has to reach the server of the account
  // that is being given up.
  const removal = page.waitForRequest('**/rest/notification/unsubscribe');
  await page.getByRole('dialog').getByRole('button', { name: 'OK' }).click();
  expect((await removal).url()).toBe(`${serverOf(company)}/rest/notification/unsubscribe`);
});

test('a login link of another company leaves nothing of the first one', async ({ page, company }) => {
  const other = new TestCompany(`${company.id}-2`);
  const alert = page.getByRole('dialog').filter({ hasText: 'Burst water pipe' });
  await signIn(page, company, 'amelie.laurent', '/account/my-profile/language');
  await expect(alert).toBeVisible();

  const link = new URLSearchParams({ c: other.id, t: await other.loginToken('jonas.keller', 'magic') });
  // These waits are set up before the link arrives, so neither the reload nor the first request to
  // the other company can be missed.
  const reloaded = page.waitForEvent('load');
  const feed = page.waitForRequest(`${serverOf(other)}/rest/news/**`);
  const question = page.getByRole('dialog').filter({ hasText: 'as Jonas Keller' });
  await tell(page, 'appUrlOpen', { url: `http://localhost:4300/hi?${link}` });
  await question.getByRole('button', { name: 'Switch Account' }).click();
  await Promise.all([reloaded, feed]);
  await expect(page).toHaveURL('/home');
  // Once the second account's own dialog stands, a missing alert means something; before that it
  // might just not have loaded.
  await expect(page.getByRole('dialog', { name: 'Release notes' })).toBeVisible();
  await expect(alert).toBeHidden();
});
