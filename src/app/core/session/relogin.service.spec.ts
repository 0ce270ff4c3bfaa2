/*
 * Drives the relogin through a signed-in client on fake timers, against the fake servers of three
 * companies. A test marks sockets as lost in the store and announces it on the bus; listeners set
 * up beforehand note new tokens and reported losses, and answer new tokens with a socket that
 * opens or fails. Timers fire only when a test advances them, so the chosen time spans decide
 * which attempts have run.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AccountActions } from '@app/core/store';
import { FakeCompanies } from '@testing/fake-companies';
import { setUpClient } from '@testing/client';
import { AccountsStorageService } from './accounts/accounts-storage.service';
import { EventBusService } from '../events/event-bus.service';
import { ngAuthenticationService } from './ng-authentication.service';
import { UserNotices } from './user-notices';

describe('after the connection was lost', () => {
  const USERS = { anna: 'acme', ben: 'birch', cem: 'cedar' };
  type User = keyof typeof USERS;

  const renewed = vi.fn();
  const lost = vi.fn();
  /** Whose sockets fail although their tokens are new. */
  const refused = new Set<User>();
  let store: Store;
  let companies: FakeCompanies;
  let authentication: ngAuthenticationService;

  const bus = () => TestBed.inject(EventBusService);
  // Ben and Cem share the number 3 here, so only the company tells their ids apart.
  const idsOf = (user: User) => ({ userId: user.length, companyId: USERS[user] });
  const open = (user: User) => store.dispatch(AccountActions.setUserSocketOnline(idsOf(user)));
  const lose = (...users: User[]) =>
    users.forEach(user => {
      // The store comes first, as the event makes the service read the lost accounts from it. With
      // Anna and Ben, the second event finds both, and Anna's attempt, already under way, ignores
      // the repeat.
      store.dispatch(AccountActions.setUserSocketOffline(idsOf(user)));
      bus().emit({ type: 'ws-connection-lost' });
    });
  /** Of whom this was said since the last look. */
  const take = (said: typeof renewed) => {
    const names = said.mock.calls.flat().sort();
    said.mockClear();
    return names;
  };

  beforeEach(async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] });
    vi.spyOn(console, 'error').mockReturnValue(undefined);
    companies = new FakeCompanies();
    // Never settles, like a notice that nobody closes, so whatever waits for it goes no further.
    const notices = { showUnauthorised: () => new Promise(() => undefined) };
    ({ store } = setUpClient({
      server: companies,
      user: null,
      providers: [{ provide: UserNotices, useValue: notices }],
    }));
    authentication = TestBed.inject(ngAuthenticationService);
    // Anna signs in last and so is the current account; the tests of refused sessions rely on
    // this, with Ben in the background.
    for (const username of ['cem', 'ben', 'anna'] as const) {
      await authentication.loginWithPassword({ companyId: USERS[username], username, password: 'secret' });
      open(username);
    }
    bus()
      .on('TOKEN_REFRESHED')
      .subscribe(({ payload }) => {
        const user = payload.username as User;
        renewed(user);
        // Plays the socket's part: 50 ms after new tokens it opens, or fails again for a refused
        // user.
        setTimeout(() => (refused.has(user) ? lose(user) : open(user)), 50);
      });
    bus()
      .on('connection-lost')
      .subscribe(({ payload }) => lost(payload?.username));
  });

  afterEach(() => {
    localStorage.clear();
    sessionStorage.clear();
    vi.useRealTimers();
    vi.restoreAllMocks();
    refused.clear();
    renewed.mockReset();
    lost.mockReset();
  });

  it('signs those accounts in again soon that have lost their socket, and no others', async () => {
    lose('anna', 'ben');
    // The first attempt starts after a random delay below 2000 ms.
    await vi.advanceTimersByTimeAsync(2000);
    expect(take(renewed)).toEqual(['anna', 'ben']);
    await vi.advanceTimersByTimeAsync(60_000);
    expect(take(renewed)).toEqual([]);
    expect(lost).not.toHaveBeenCalled();
  });

  it('tries every 10 to 15 seconds until the server is back, and keeps no other account waiting', async () => {
    companies.fail('birch.localhost', 0);
    lose('ben');
    await vi.advanceTimersByTimeAsync(2000);
    expect(take(lost)).toEqual(['ben']);
    const attempts = () => companies.asked('birch.localhost:3000/rest/oauth2/token').length;
    const before = attempts();
    await vi.advanceTimersByTimeAsync(60_000);
    // Waits of 10 to 15 seconds fit into a minute 60 / 15 = 4 to 60 / 10 = 6 times.
    expect(attempts() - before).toBeGreaterThanOrEqual(4);
    expect(attempts() - before).toBeLessThanOrEqual(6);

    lose('anna');
    await vi.advanceTimersByTimeAsync(2000);
    expect(take(renewed)).toEqual(['anna']);

    companies.heal('birch.localhost');
    await vi.advanceTimersByTimeAsync(15_000);
    expect(take(renewed)).toEqual(['ben']);
    await vi.advanceTimersByTimeAsync(60_000);
    expect(take(renewed)).toEqual([]);
  });

  it('slows down and says so when new tokens bring no socket back', async () => {
    refused.add('anna');
    lose('anna');
    // At most 2 s until the attempt and 5 s of waiting for the socket make 7, so the loss has been
    // said by now; the next attempt is at least 10 s further off.
    await vi.advanceTimersByTimeAsync(8000);
    expect(take(renewed)).toEqual(['anna']);
    expect(take(lost)).toEqual(['anna']);
    refused.clear();
    await vi.advanceTimersByTimeAsync(15_000);
    expect(take(renewed)).toEqual(['anna']);
    await vi.advanceTimersByTimeAsync(60_000);
    expect(take(renewed)).toEqual([]);
  });

  it('forgets a background account that its server refuses, and goes on with the others', async () => {
    companies.end('ben', 'birch');
    lose('anna', 'ben', 'cem');
    await vi.advanceTimersByTimeAsync(60_000);
    expect(take(renewed)).toEqual(['anna', 'cem']);
    const accounts = await TestBed.inject(AccountsStorageService).getAccounts();
    expect(accounts.map(({ username }) => username)).toEqual(['anna', 'cem']);
  });

  it('stops when the server refuses the current account', async () => {
    companies.end('anna', 'acme');
    lose('anna');
    await vi.advanceTimersByTimeAsync(60_000);
    // One request for the sign-in in `beforeEach`, one for the refused refresh; a retry would make
    // a third.
    expect(companies.asked('acme.localhost:3000/rest/oauth2/token')).toHaveLength(2);
    expect(lost).not.toHaveBeenCalled();
  });

  it('says that the connection is still lost when the user asked for the attempt', async () => {
    companies.fail('acme.localhost', 0);
    // No event is sent here, so the service's own attempts don't start and the failures come from
    // `relogin` alone.
    store.dispatch(AccountActions.setUserSocketOffline(idsOf('anna')));
    await expect(authentication.relogin()).rejects.toMatchObject({ status: 0 });
    expect(lost).not.toHaveBeenCalled();
    await expect(authentication.relogin(true)).rejects.toMatchObject({ status: 0 });
    expect(take(lost)).toEqual(['anna']);
  });
});

it('does nothing while nobody is signed in', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const companies = new FakeCompanies();
  setUpClient({ server: companies, user: null });
  TestBed.inject(ngAuthenticationService);
  TestBed.inject(EventBusService).emit({ type: 'connection-lost' });
  await vi.advanceTimersByTimeAsync(60_000);
  expect(companies.requests).toEqual([]);
  // The `afterEach` above belongs to its `describe` block and doesn't run for this test.
  vi.useRealTimers();
});
