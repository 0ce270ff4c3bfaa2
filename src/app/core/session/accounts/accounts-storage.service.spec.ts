/*
 * Checks how account records are kept in the browser's two storages and in the mobile shell, and
 * how tabs pass renewed tokens to each other. The browser tests look at the raw storage as well as
 * at the service's answers, because a record in the wrong place would not show in the merged list.
 * Other tabs are played by a second instance, by hand-made storage events or by a broadcast
 * channel. The last tests cover the separate data that is remembered for each account.
 */
import { TestBed } from '@angular/core/testing';
import { TokenStore } from '../token-store';
import { BusEvent } from '../../events/bus-event';
import { EventBusService } from '../../events/event-bus.service';
import { SecureStorage } from '../../mobile/shell-plugins';
import { ShellPluginsService } from '../../mobile/shell-plugins.service';
import { AccountStorageService } from './account-storage.service';
import { AccountsStorageService } from './accounts-storage.service';
import { CopiedTabsService } from './copied-tabs.service';
import { StoredAccount, accountId } from './stored-account';

const KEY = 'marlune-accounts';

/**
 * A lasting account of the company `acme`, so `account('ann')` has the id `acme-ann` and the
 * tokens `ann-1` and `ann-r1`. `changes` comes last and wins over these defaults.
 */
const account = (username: string, changes: Partial<StoredAccount> = {}): StoredAccount => ({
  id: accountId('acme', username),
  accessToken: `${username}-1`,
  refreshToken: `${username}-r1`,
  lastLogin: 1,
  isSession: false,
  companyId: 'acme',
  username,
  ...changes,
});

const names = (accounts: StoredAccount[]) => accounts.map(({ username }) => username);
/**
 * Reads past the service, in the order of the stored list. A missing key counts as an empty list.
 */
const stored = (storage: Storage) => names(JSON.parse(storage.getItem(KEY) ?? '[]'));

// Both storages and all stubs outlive a test, so they are cleared here to keep the tests
// independent.
afterEach(() => {
  localStorage.clear();
  sessionStorage.clear();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

describe('the stored accounts in a browser', () => {
  it('lists the newest sign-in first, from both storages', async () => {
    const accounts = TestBed.inject(AccountsStorageService);
    await expect(accounts.getAccounts()).resolves.toEqual([]);
    // The three saves start together, and none may overwrite the result of another.
    await Promise.all([
      accounts.saveAccount(account('ann', { lastLogin: 2 })),
      accounts.saveAccount(account('ben', { lastLogin: 3, isSession: true })),
      accounts.saveAccount(account('cem', { lastLogin: 1 })),
    ]);
    // The sign-ins are 3, 2 and 1, so Ben comes first although his record lies in the other
    // storage.
    expect(names(await accounts.getAccounts())).toEqual(['ben', 'ann', 'cem']);
    expect([stored(localStorage), stored(sessionStorage)]).toEqual([['ann', 'cem'], ['ben']]);
  });

  it('moves a record to the other storage without leaving a copy', async () => {
    const accounts = TestBed.inject(AccountsStorageService);
    await accounts.saveAccount(account('ann'));
    // The same id with `isSession` changed must also delete the record from `localStorage`, or the
    // account would be listed twice.
    await accounts.saveAccount(account('ann', { isSession: true }));
    expect([stored(localStorage), stored(sessionStorage)]).toEqual([[], ['ann']]);
    await accounts.removeAccount('acme-ann');
    await expect(accounts.getAccounts()).resolves.toEqual([]);
  });

  it('changes only records that are still there', async () => {
    const accounts = TestBed.inject(AccountsStorageService);
    await accounts.saveAccount(account('ann'));
    await expect(accounts.updateAccount('acme-ann', { lastLogin: 9 })).resolves.toEqual(
      account('ann', { lastLogin: 9 }),
    );
    await accounts.removeAccount('acme-ann');
    // An update that comes after the removal must not bring the account back.
    await expect(accounts.updateAccount('acme-ann', { lastLogin: 10 })).resolves.toBeUndefined();
    await expect(accounts.getAccounts()).resolves.toEqual([]);
  });

  it('changes the list only when the tab sees what another has written, but its own changes at once', async () => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    // Stands in for the browser's locks: each piece of work starts when the one before has ended,
    // across both instances.
    let end: Promise<unknown> = Promise.resolve();
    const request = (_: string, work: () => unknown) => (end = end.then(work));
    vi.stubGlobal('navigator', { locks: { request } });
    // Built by hand, as the injector would give the same instance twice.
    const [tab, other] = [1, 2].map(() =>
      TestBed.runInInjectionContext(() => new AccountsStorageService()),
    ) as [AccountsStorageService, AccountsStorageService];
    await tab.saveAccount(account('ann'));
    // Not awaited: this save stays pending until the timers move on.
    const later = other.saveAccount(account('ben'));
    await vi.advanceTimersByTimeAsync(200);
    // The clock stands still during this await, so Cem's save has to finish while Ben's is still
    // waiting.
    await tab.saveAccount(account('cem'));
    await vi.advanceTimersByTimeAsync(200);
    // After 400 ms Ben is still missing.
    expect(stored(localStorage)).toEqual(['ann', 'cem']);
    await vi.advanceTimersByTimeAsync(50);
    await later;
    // Ben arrives by 450 ms, which is 250 ms after Cem's write, and Cem's record is kept.
    expect(stored(localStorage)).toEqual(['ann', 'cem', 'ben']);
  });

  // Each row gives the stored text and the names that can still be read from it. In the last row,
  // `null` and a record with nothing but an id are dropped, while Ann stays.
  it.each([
    ['no JSON', '[{"id":', []],
    ['no list', '{"id":1}', []],
    ['one damaged record', JSON.stringify([null, { id: 'x' }, account('ann')]), ['ann']],
  ])('reads what is readable: %s', async (_, text, readable) => {
    vi.spyOn(console, 'error').mockReturnValue(undefined);
    localStorage.setItem(KEY, text);
    const accounts = TestBed.inject(AccountsStorageService);
    expect(names(await accounts.getAccounts())).toEqual(readable);
    // Saving has to work on top of damaged text, and must keep the records that were readable.
    await accounts.saveAccount(account('new'));
    expect(names(await accounts.getAccounts())).toEqual([...readable, 'new']);
  });

  it('takes over the tokens that another tab renewed, for its own account only', () => {
    const tokens = TestBed.inject(TokenStore);
    const current = { id: 'acme-ann', companyId: 'acme', username: 'ann', server: 'https://acme.example' };
    tokens.current = { ...current, access_token: 'ann-1', refresh_token: 'ann-r1' };
    const events: BusEvent[] = [];
    TestBed.inject(EventBusService)
      .on('TOKEN_REFRESHED')
      .subscribe(event => events.push(event));
    const accounts = TestBed.inject(AccountsStorageService);
    // Called twice on purpose: a second listener would double the events counted at the end.
    accounts.init();
    accounts.init();
    // A browser sends storage events only to the other tabs, so the test dispatches them itself.
    // Nothing is written to `localStorage`, which leaves the event's old and new values as the
    // source.
    const change = (before: StoredAccount[], after: StoredAccount[]) =>
      window.dispatchEvent(
        new StorageEvent('storage', {
          key: KEY,
          storageArea: localStorage,
          oldValue: JSON.stringify(before),
          newValue: JSON.stringify(after),
        }),
      );

    const ann = account('ann');
    const ben = account('ben');
    // An account that is new in the list is not a renewal, so this change raises no event.
    change([], [ann]);
    // The other tab works as Ben, whose record stands first.
    const renewedBen = account('ben', { accessToken: 'ben-2', lastLogin: 5 });
    // Ben moves from second to first place, so records have to be compared by id. By position,
    // Ben's new token would be taken for Ann's.
    change([ann, ben], [renewedBen, ann]);
    expect(tokens.current.access_token).toBe('ann-1');
    // Now only Ann's record differs, and both of its tokens have to reach the store together.
    change([renewedBen, ann], [renewedBen, account('ann', { accessToken: 'ann-2', refreshToken: 'ann-r2' })]);
    expect(tokens.current).toMatchObject({ access_token: 'ann-2', refresh_token: 'ann-r2' });
    // Ben's renewal is announced too, although it leaves this tab's own tokens alone.
    expect(events.map(({ payload }) => payload)).toEqual([
      { companyId: 'acme', username: 'ben', accessToken: 'ben-2' },
      { companyId: 'acme', username: 'ann', accessToken: 'ann-2' },
    ]);
  });
});

describe('the copies of a tab', () => {
  // The number marks both age and content: `tokens(2)` holds `ann-2` and `ann-r2`, and a higher
  // `issuedAt` is newer.
  const tokens = (issuedAt: number) => ({
    accessToken: `ann-${issuedAt}`,
    refreshToken: `ann-r${issuedAt}`,
    issuedAt,
  });

  it('share the latest tokens of an account that ends with the tab', async () => {
    // Plays the copied tab. A channel doesn't hear its own messages, so `heard` gets only what the
    // service sends.
    const copy = new BroadcastChannel('marlune-account acme-ann');
    onTestFinished(() => copy.close());
    const heard = vi.fn();
    copy.onmessage = ({ data }) => heard(data);
    const accounts = TestBed.inject(AccountsStorageService);
    await accounts.saveAccount(account('ann', { isSession: true, ...tokens(2) }));
    await accounts.saveAccount(account('ben'));
    const renewed = vi.fn();
    TestBed.inject(EventBusService)
      .on('TOKEN_REFRESHED')
      .subscribe(({ payload }) => renewed(payload.accessToken));

    await TestBed.inject(CopiedTabsService).init();
    // The tab sends the tokens it holds without being asked.
    await vi.waitFor(() => expect(heard).toHaveBeenLastCalledWith(tokens(2)));
    // 3 is newer than the stored 2, so these tokens are saved and announced once.
    copy.postMessage(tokens(3));
    await vi.waitFor(() => expect(renewed).toHaveBeenCalledExactlyOnceWith('ann-3'));
    await expect(accounts.getAccountById('acme-ann')).resolves.toMatchObject(tokens(3));

    // The browser had put this copy to sleep.
    copy.postMessage(tokens(1));
    // 1 is older than 3: the tab keeps its tokens and answers with them, so that the copy can
    // catch up.
    await vi.waitFor(() => expect(heard).toHaveBeenLastCalledWith(tokens(3)));
    await expect(accounts.getAccountById('acme-ann')).resolves.toMatchObject(tokens(3));
  });
});

describe('the stored accounts in the mobile shell', () => {
  const entries = new Map<string, string>();
  // Waits for a timer, so that reads and writes really take time and overlapping saves could mix.
  const turn = () => new Promise(resolve => setTimeout(resolve));
  const storage: SecureStorage = {
    get: async key => (await turn(), entries.get(key) ?? null),
    set: async (key, text) => (await turn(), void entries.set(key, text)),
    remove: async key => void entries.delete(key),
  };

  beforeEach(() => {
    entries.clear();
    // Makes the page look like the Android shell.
    vi.stubGlobal('Capacitor', { getPlatform: () => 'android' });
    TestBed.configureTestingModule({
      providers: [{ provide: ShellPluginsService, useValue: { getSecureStorage: () => storage } }],
    });
  });

  it('keeps both of two saves that overlap', async () => {
    const accounts = TestBed.inject(AccountsStorageService);
    // If both saves read the empty list before either wrote, the later write would drop the other
    // account.
    await Promise.all([accounts.saveAccount(account('ann')), accounts.saveAccount(account('ben'))]);
    expect(names(await accounts.getAccounts())).toEqual(['ann', 'ben']);
    expect(localStorage).toHaveLength(0);
  });

  it('writes nothing after a failed read, which would drop the other accounts', async () => {
    const log = vi.spyOn(console, 'error').mockReturnValue(undefined);
    const accounts = TestBed.inject(AccountsStorageService);
    await accounts.saveAccount(account('ann'));
    const locked = new Error('locked');
    // Two failures are prepared: the first hits the save, the second the listing after it. Later
    // reads work again.
    vi.spyOn(storage, 'get').mockRejectedValueOnce(locked).mockRejectedValueOnce(locked);
    await expect(accounts.saveAccount(account('ben'))).rejects.toBe(locked);
    expect(log).toHaveBeenCalledWith('Secure storage: Failed to get item on save account', locked);
    // A failed read also gives an empty list, so an empty list doesn't prove that there are no
    // accounts. Ann is still there on the next read.
    await expect(accounts.getAccounts()).resolves.toEqual([]);
    expect(names(await accounts.getAccounts())).toEqual(['ann']);
    await accounts.saveAccount(account('cem'));
    expect(names(await accounts.getAccounts())).toEqual(['ann', 'cem']);
  });
});

describe('AccountStorageService', () => {
  const ann = { companyId: 'acme', username: 'ann' };
  const read = () =>
    new Promise(resolve => TestBed.inject(AccountStorageService).getAccountData(ann).subscribe(resolve));

  it('merges what it is given into what it has', async () => {
    const data = TestBed.inject(AccountStorageService);
    await expect(read()).resolves.toBeUndefined();
    // Neither call is awaited. The second must still find the first one's field, and the read must
    // wait for both.
    data.setAccountData(ann, { audioSettings: [[3, { pausedTime: 7 }]] });
    data.setAccountData(ann, { releaseNoteDate: '2024-08-12' });
    await expect(read()).resolves.toEqual({
      audioSettings: [[3, { pausedTime: 7 }]],
      releaseNoteDate: '2024-08-12',
    });
    // `acme-ann` is the account's id and also the key of its data. Broken text there reads as
    // nothing instead of failing.
    localStorage.setItem('acme-ann', '{damaged');
    await expect(read()).resolves.toBeUndefined();
  });
});
