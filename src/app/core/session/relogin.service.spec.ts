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
  const renewed = vi.fn();
  const lost = vi.fn();
  let store: Store;
  let companies: FakeCompanies;
  let authentication: ngAuthenticationService;

  const bus = () => TestBed.inject(EventBusService);
  const breakDown = (address: string) => companies.fail(address, 0);
  const signIn = (username: string, companyId: string) =>
    authentication.loginWithPassword({ companyId, username, password: 'secret' });
  /** The names of the accounts that were announced with new tokens since the last look. */
  const takeRenewed = () => {
    const names = renewed.mock.calls.flat().sort();
    renewed.mockClear();
    return names;
  };

  beforeEach(async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] });
    vi.spyOn(console, 'error').mockReturnValue(undefined);
    vi.spyOn(console, 'debug').mockReturnValue(undefined);
    companies = new FakeCompanies();
    const notices = { showUnauthorised: () => new Promise(() => undefined) };
    ({ store } = setUpClient({
      server: companies,
      user: null,
      providers: [{ provide: UserNotices, useValue: notices }],
    }));
    authentication = TestBed.inject(ngAuthenticationService);
    bus()
      .on('TOKEN_REFRESHED')
      .subscribe(({ payload }) => renewed(payload.username));
    bus().on('connection-lost').subscribe(lost);
    await signIn('cem', 'cedar');
    await signIn('ben', 'birch');
    await signIn('anna', 'acme');
  });

  afterEach(() => {
    localStorage.clear();
    vi.useRealTimers();
    vi.restoreAllMocks();
    renewed.mockReset();
    lost.mockReset();
  });

  it('signs all accounts in again soon, once for all sockets that failed together', async () => {
    bus().emit({ type: 'ws-connection-lost' });
    bus().emit({ type: 'ws-connection-lost' });
    await vi.advanceTimersByTimeAsync(2000);
    expect(takeRenewed()).toEqual(['anna', 'ben', 'cem']);
    await vi.advanceTimersByTimeAsync(60_000);
    expect(takeRenewed()).toEqual([]);
    expect(lost).not.toHaveBeenCalled();
  });

  it('tries again every 10 to 15 seconds until the server is back', async () => {
    breakDown('acme.localhost');
    bus().emit({ type: 'ws-connection-lost' });
    await vi.advanceTimersByTimeAsync(2000);
    expect(lost).toHaveBeenCalledTimes(1);
    const attempts = () => companies.asked('acme.localhost:3000/rest/oauth2/token').length;
    const before = attempts();
    await vi.advanceTimersByTimeAsync(60_000);
    expect(attempts() - before).toBeGreaterThanOrEqual(4);
    expect(attempts() - before).toBeLessThanOrEqual(6);

    companies.heal('acme.localhost');
    await vi.advanceTimersByTimeAsync(15_000);
    expect(takeRenewed()).toEqual(['anna', 'ben', 'cem']);
    await vi.advanceTimersByTimeAsync(60_000);
    expect(takeRenewed()).toEqual([]);
  });

  it('slows down and says so when new tokens bring no socket back, and leaves open sockets alone', async () => {
    const setOnline = (userId: number, companyId: string) =>
      store.dispatch(AccountActions.setUserSocketOnline({ userId, companyId }));
    const refusals = bus()
      .on('TOKEN_REFRESHED')
      .subscribe(({ payload }) => {
        if (payload.username === 'anna') {
          setTimeout(() => bus().emit({ type: 'ws-connection-lost' }), 50);
        }
      });
    setOnline(3, 'birch');
    setOnline(3, 'cedar');
    bus().emit({ type: 'ws-connection-lost' });
    await vi.advanceTimersByTimeAsync(3000);
    expect(takeRenewed()).toEqual(['anna', 'ben', 'cem']);
    expect(lost).toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(15_000);
    expect(takeRenewed()).toEqual(['anna']);

    refusals.unsubscribe();
    bus()
      .on('TOKEN_REFRESHED')
      .subscribe(() => setOnline(4, 'acme'));
    await vi.advanceTimersByTimeAsync(30_000);
    takeRenewed();
    bus().emit({ type: 'ws-connection-lost' });
    await vi.advanceTimersByTimeAsync(2000);
    expect(takeRenewed()).toContain('anna');
  });

  it('does not wait for an account that has never been connected', async () => {
    const accounts = TestBed.inject(AccountsStorageService);
    const ben = (await accounts.getAccountById('birch-ben'))!;
    await accounts.saveAccount({ ...ben, id: 'dead-ben', companyId: 'dead' });
    breakDown('dead.localhost');
    bus().emit({ type: 'ws-connection-lost' });
    await vi.advanceTimersByTimeAsync(2000);
    expect(takeRenewed()).toEqual(['anna', 'ben', 'cem']);
    expect(lost).not.toHaveBeenCalled();
  });

  it('waits only for the account whose server is down', async () => {
    breakDown('birch.localhost');
    bus().emit({ type: 'connection-lost' });
    await vi.advanceTimersByTimeAsync(15_000);
    expect(takeRenewed()).toEqual(['anna', 'cem']);
    await vi.advanceTimersByTimeAsync(30_000);
    expect(takeRenewed()).toEqual([]);
    companies.heal('birch.localhost');
    await vi.advanceTimersByTimeAsync(15_000);
    expect(takeRenewed()).toEqual(['ben']);
  });

  it('forgets a background account that its server refuses, and goes on with the others', async () => {
    companies.end('ben', 'birch');
    await authentication.relogin();
    expect(takeRenewed()).toEqual(['anna', 'cem']);
    const accounts = await TestBed.inject(AccountsStorageService).getAccounts();
    expect(accounts.map(({ username }) => username)).toEqual(['anna', 'cem']);
  });

  it('makes one more attempt when a socket fails meanwhile', async () => {
    const relogin = authentication.relogin();
    bus().emit({ type: 'ws-connection-lost' });
    await authentication.relogin();
    expect(takeRenewed()).toEqual([]);
    await relogin;
    expect(takeRenewed()).toEqual(['anna', 'ben', 'cem']);
    await vi.advanceTimersByTimeAsync(15_000);
    expect(takeRenewed()).toEqual(['anna', 'ben', 'cem']);
    await vi.advanceTimersByTimeAsync(60_000);
    expect(takeRenewed()).toEqual([]);
  });

  it('stops when the server refuses the current account', async () => {
    companies.end('anna', 'acme');
    bus().emit({ type: 'connection-lost' });
    await vi.advanceTimersByTimeAsync(60_000);
    expect(companies.asked('acme.localhost:3000/rest/oauth2/token')).toHaveLength(2);
  });

  it('says that the connection is still lost when the user asked for the attempt', async () => {
    breakDown('localhost');
    await expect(authentication.relogin()).rejects.toMatchObject({ status: 0 });
    expect(lost).not.toHaveBeenCalled();
    await expect(authentication.relogin(true)).rejects.toMatchObject({ status: 0 });
    expect(lost).toHaveBeenCalledTimes(1);

    const running = authentication.relogin();
    await authentication.relogin(true);
    await expect(running).rejects.toMatchObject({ status: 0 });
    expect(lost).toHaveBeenCalledTimes(2);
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
  vi.useRealTimers();
});
