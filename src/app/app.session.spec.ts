/*
 * Runs `startSession` in a real application with the real store and effects, while sockets,
 * authentication, push requests and device storage are mocks. Each test dispatches actions and
 * then looks at what the effects called or what the selectors report, so the wiring of the
 * providers is tested along with the effects. Before each test Ann of the company `acme` becomes
 * the current user; the tests rely on that.
 */
import { EnvironmentInjector, PlatformRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { createApplication } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { PushNotificationApiService } from '@app/api/push-notification/push-notification-api.service';
import { Action, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { of, throwError } from 'rxjs';
import { startSession } from './app.session';
import { ngAuthenticationService } from '@app/core/session/ng-authentication.service';
import { LateProviders } from '@app/core/start/late-providers';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { loadNotices } from '@app/shell/shell-notices';
import {
  AccountActions,
  CurrentUserActions,
  EmergencyAlertActions,
  MuteChannelsActions,
  selectAllChannelsMuted,
  selectFirstPendingAlert,
} from '@app/core/store';
import { WebsocketService } from '@app/core/websocket/websocket.service';

describe('a session', () => {
  const connect = vi.fn();
  const logout = vi.fn();
  const subscribeUsingPOST = vi.fn();
  const unsubscribeUsingPOST = vi.fn();
  const getToken = vi.fn();
  let injector: EnvironmentInjector;
  // Looks the store up on each call, because every test has a new application and with it a new
  // injector.
  const dispatch = (action: Action) => injector.get(Store).dispatch(action);
  const ann = { userId: 7, companyId: 'acme' };
  // What a registration has to send: the token is the one the storage mock returns, and the type
  // is 'CAPACITOR' although the stubbed platform is `ios`.
  const device = { token: 'device-1', deviceType: 'CAPACITOR' };
  const account = { username: 'ann', companyId: 'acme', token: 'token-1', ecdhSharedSecret: '' };
  const user = { userId: 7, screenName: 'Ann' };

  beforeEach(async () => {
    // Lets the code take the test for the mobile client. One of the sign-out cases removes this
    // again to act as a browser.
    vi.stubGlobal('Capacitor', { getPlatform: () => 'ios' });
    vi.spyOn(console, 'warn').mockReturnValue(undefined);
    subscribeUsingPOST.mockReturnValue(of({}));
    unsubscribeUsingPOST.mockReturnValue(of({}));
    // The storage answers with an object around the value, so a missing token is `{ value: null }`
    // and not null itself.
    getToken.mockResolvedValue({ value: 'device-1' });
    // One object has two jobs: the application is created with it, and `startSession` adds the
    // session's services to it. That is why it is built by hand and not left to the injector.
    const late = new LateProviders(TestBed.inject(PlatformRef));
    const providers = [
      provideRouter([]),
      provideTranslateService(),
      { provide: LateProviders, useValue: late },
      { provide: WebsocketService, useValue: { connect } },
      { provide: ngAuthenticationService, useValue: { logout } },
      { provide: PushNotificationApiService, useValue: { subscribeUsingPOST, unsubscribeUsingPOST } },
      {
        provide: ShellPluginsService,
        useValue: { getSecureStorage: () => ({}), getStorage: () => ({ get: getToken }) },
      },
    ];
    ({ injector } = await createApplication({ providers }, late));
    startSession(injector);
    // `startSession` does not wait for the notices, so the test waits for them itself before it
    // dispatches anything.
    await loadNotices();
    // From here on user 7 of `acme` is the current user, against whom the alerts and muted
    // channels are compared.
    dispatch(
      CurrentUserActions.setCurrentUserData({ userProfile: { ...ann, username: 'ann', permissions: {} } }),
    );
  });

  afterEach(() => {
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
    // These mocks live as long as the whole suite. Without the reset, calls counted in one test
    // would show up in the next, and so would changed answers.
    [connect, logout, subscribeUsingPOST, unsubscribeUsingPOST, getToken].forEach(mock => mock.mockReset());
  });

  it('registers the device for the current account, also after a failure', async () => {
    // Fails once only; the second request gets the successful answer from `beforeEach`.
    subscribeUsingPOST.mockReturnValueOnce(throwError(() => new Error('offline')));
    dispatch(AccountActions.connectCurrentAccountSuccess({ account, user }));
    // The first request has to be made before the second dispatch, so that the failure really
    // comes first. The second request then shows that the error has not ended the effect.
    await vi.waitFor(() => expect(subscribeUsingPOST).toHaveBeenCalledTimes(1));
    dispatch(AccountActions.connectCurrentAccountSuccess({ account, user }));
    await vi.waitFor(() => expect(subscribeUsingPOST).toHaveBeenCalledTimes(2));
    expect(subscribeUsingPOST).toHaveBeenLastCalledWith(device);
  });

  // Each row holds a name, a preparation and the number of unregister requests expected. An
  // unreachable server still counts 1, because the request is attempted; without a token, a
  // readable storage or the mobile client there is nothing to unregister, hence 0.
  it.each([
    ['the device is unregistered', () => undefined, 1],
    [
      'the server cannot be reached',
      () => unsubscribeUsingPOST.mockReturnValue(throwError(() => new Error('offline'))),
      1,
    ],
    ['the device has no token', () => getToken.mockResolvedValue({ value: null }), 0],
    ['the storage fails', () => getToken.mockRejectedValue(new Error('locked')), 0],
    ['the client runs in a browser', () => vi.stubGlobal('Capacitor', undefined), 0],
  ])('signs out once when %s', async (_, prepare, requests) => {
    // Runs after `beforeEach` and so replaces the answers set there.
    prepare();
    dispatch(AccountActions.unsubscribePNAndLogout());
    await vi.waitFor(() => expect(logout).toHaveBeenCalled());
    // Comparing the whole list of calls, not just the last, also catches a second sign-out.
    expect(logout.mock.calls).toEqual([[7, 'ann', 'acme']]);
    expect(unsubscribeUsingPOST).toHaveBeenCalledTimes(requests);
  });

  it('opens the sockets of accounts in the background', () => {
    dispatch(
      AccountActions.connectBackgroundAccountSuccess({
        account: { ...account, companyId: 'birch' },
        user,
        endpoint: 'https://birch.example',
      }),
    );
    // The key consists of company, three underscores and user name. Nothing is awaited before this
    // check, so the socket has to be opened during the dispatch.
    expect(connect).toHaveBeenCalledWith('birch___ann', 'https://birch.example', 'token-1', user);
  });

  it('applies alerts and muted channels of the current account only', () => {
    const alert = { id: 5, message: 'Fire' };
    // Keeps user id 7 and changes only the company: ids may repeat between companies, so comparing
    // the user alone would let these actions through.
    const other = { ...ann, companyId: 'birch' };
    const store = injector.get(Store);
    const isMuted = store.selectSignal(selectAllChannelsMuted);
    const firstAlert = store.selectSignal(selectFirstPendingAlert);

    dispatch(EmergencyAlertActions.wsAddPendingAlert({ ...other, alert }));
    dispatch(MuteChannelsActions.muteChannelsForUser({ ...other, isMuted: true }));
    // Undefined, not false: nothing has been stored for the current user yet.
    expect([firstAlert(), isMuted()]).toEqual([undefined, undefined]);

    dispatch(EmergencyAlertActions.wsAddPendingAlert({ ...ann, alert }));
    dispatch(MuteChannelsActions.muteChannelsForUser({ ...ann, isMuted: true }));
    expect([firstAlert(), isMuted()]).toEqual([alert, true]);

    // The id is that of the alert added above, so the list of pending alerts is empty again.
    dispatch(EmergencyAlertActions.wsRemovePendingAlert({ ...ann, alertId: 5 }));
    expect(firstAlert()).toBeUndefined();
  });
});
