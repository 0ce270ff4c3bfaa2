/*
 * Plays connection losses and returns against the real service, store and event bus, and reads the
 * outcome from the snack bar in the document. Two accounts are signed in, of which 'acme' is the
 * current one and 'birch' is in the background. After each step `settle` gives the promises and
 * the rendering time to finish before the notice is checked.
 */
import { TestBed } from '@angular/core/testing';
import { ngAuthenticationService } from '@app/core/session/ng-authentication.service';
import { EventBusService } from '@app/core/events/event-bus.service';
import { AccountActions, CurrentUserActions } from '@app/core/store';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { Store } from '@ngrx/store';
import { plainText } from '@app/core/language/text-key';
import { setUpClient } from '@testing/client';
import { ConnectivityService } from './connectivity.service';

describe('ConnectivityService', () => {
  // Signing in again fails here, as it would without a network, so the service has to cope with
  // the rejection.
  const relogin = vi.fn().mockRejectedValue(new Error('offline'));
  const ann = { userId: 7, companyId: 'acme', username: 'ann' };
  // Has the same user id and user name as `ann`. The company alone tells the two apart, so a
  // comparison that left it out would fail these tests.
  const twin = { userId: 7, companyId: 'birch', username: 'ann' };
  // Gives undefined when no notice is open, which is what the tests for silence expect.
  const notice = () => document.querySelector('trelva-snack-bar-notification')?.textContent;
  // Without a company the event carries no payload, which the service takes as a loss of the whole
  // network and not of one account.
  const lose = (companyId?: string) =>
    TestBed.inject(EventBusService).emit({
      type: 'connection-lost',
      payload: companyId ? { companyId, username: 'ann' } : undefined,
    });
  const setOnline = (...accounts: (typeof ann)[]) =>
    accounts.forEach(ids => TestBed.inject(Store).dispatch(AccountActions.setUserSocketOnline(ids)));
  // A timer runs after the promise callbacks that are already queued, so the steps by which a
  // notice comes back are through by then.
  const settle = () => new Promise(resolve => setTimeout(resolve));

  beforeEach(() => {
    // Starts with nobody signed in; the tests that need a user call `signIn`.
    setUpClient({ user: null, providers: [{ provide: ngAuthenticationService, useValue: { relogin } }] });
    TestBed.inject(ConnectivityService).init();
  });

  function signIn(): void {
    const store = TestBed.inject(Store);
    store.dispatch(CurrentUserActions.setCurrentUserData({ userProfile: { ...ann, permissions: {} } }));
    for (const { companyId } of [ann, twin]) {
      const account = { username: 'ann', companyId, token: '', ecdhSharedSecret: '' };
      const user = { userId: 7, screenName: 'Ann' };
      store.dispatch(AccountActions.connectCurrentAccountSuccess({ account, user }));
    }
  }

  it.each([undefined, 'acme'])('keeps its notice until the current account is back: %s', async companyId => {
    signIn();
    lose(companyId);
    await settle();
    expect(notice()).toContain('offline_error_alert');
    // The account in the background is online again, which must not clear the notice of the
    // current one.
    setOnline(twin);
    await settle();
    expect(notice()).toContain('offline_error_alert');
    setOnline(ann);
    await settle();
    expect(notice()).toBeUndefined();
  });

  it('says nothing of an account in the background', async () => {
    signIn();
    lose('birch');
    await settle();
    expect(notice()).toBeUndefined();
  });

  it('leaves the notices of others alone', async () => {
    signIn();
    lose();
    // Takes the place of the offline notice. When the connection returns, the service may remove
    // its own notice but not this one.
    TestBed.inject(SnackBarNotificationService).success(plainText('saved'));
    setOnline(ann, twin);
    await settle();
    expect(notice()).toContain('saved');
  });

  it('comes back after the notice of a failed action, but not after the user has closed it', async () => {
    signIn();
    lose();
    const notices = TestBed.inject(SnackBarNotificationService);
    const failure = notices.addSnackBarNotification({ message: 'server_error' }, 'error');
    await settle();
    expect(notice()).toContain('server_error');
    // Frees the place for the offline notice, which has been waiting since the error pushed it
    // out.
    notices.removeSnackBarNotification(failure);
    await settle();
    expect(notice()).toContain('offline_error_alert');
    document.querySelector<HTMLElement>('trelva-snack-bar-notification .close')?.click();
    await settle();
    // The same loss reported once more: the service still holds the notice that the user has
    // closed, and so stays silent.
    lose('acme');
    await settle();
    expect(notice()).toBeUndefined();
    // Being online ends that loss, so the next one counts as new and is shown.
    setOnline(ann);
    lose('acme');
    await settle();
    expect(notice()).toContain('offline_error_alert');
  });

  it('says nothing while nobody is signed in', async () => {
    lose();
    await settle();
    expect(notice()).toBeUndefined();
  });

  it('signs in again when the user asks for it', async () => {
    // The rejected `relogin` is logged as a warning, which would only clutter the test output.
    vi.spyOn(console, 'warn').mockReturnValue(undefined);
    signIn();
    lose();
    await settle();
    document.querySelector<HTMLElement>('trelva-snack-bar-notification button')?.click();
    await settle();
    expect(relogin).toHaveBeenCalledWith(true);
  });
});
