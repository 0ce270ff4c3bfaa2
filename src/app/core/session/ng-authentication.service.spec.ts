/*
 * Drives the sign-in service against fake company servers and checks what each way in or out
 * leaves in the store, the browser's storage, the router and the socket. Tests seed accounts as an
 * earlier visit would leave them, call the service and read the results through small helpers. A
 * page load is played by building the test module anew while storage and servers stay. Work that
 * the service starts without awaiting it, such as background accounts, has to be polled for. Token
 * numbers count the pairs issued to an account, so anna@acme:2 belongs to the second pair.
 */
import { TestBed } from '@angular/core/testing';
import { RedirectCommand, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { FakeSocket } from '@testing/fake-socket';
import { FakeCompanies } from '@testing/fake-companies';
import { EmptyPage, setUpClient } from '@testing/client';
import { AccountsStorageService } from './accounts/accounts-storage.service';
import { accountId, draftsKey } from './accounts/stored-account';
import { Endpoint } from '../endpoint/endpoint';
import { selectBackgroundAccounts, selectCurrentUserInfo } from '../store';
import { LoginRequest, ngAuthenticationService } from './ng-authentication.service';
import { VisitService } from './visit.service';
import { UserNotices } from './user-notices';

describe('ngAuthenticationService', () => {
  // One set of mocks serves all tests, so their calls are cleared after each. Without an answer
  // set by the test, confirmOtherAccount yields undefined, which the service takes as a no.
  const notices = {
    showUnauthorised: vi.fn(() => Promise.resolve()),
    showReleaseNote: vi.fn(),
    showError: vi.fn(),
    showOtherCompany: vi.fn(),
    confirmOtherAccount: vi.fn(),
    offerReload: vi.fn(),
  };
  let socket: FakeSocket;
  let companies: FakeCompanies;
  let authentication: ngAuthenticationService;
  let accounts: AccountsStorageService;

  // The capitals are deliberate: the service has to lower-case both names, so that Acme and Anna
  // end up as the record acme-anna.
  const anna: LoginRequest = { companyId: 'Acme', username: 'Anna', password: 'secret' };
  // Looks the store up at every call, because openPage replaces it; a signal kept from before
  // would go on showing the old page's user.
  const currentUser = () => TestBed.inject(Store).selectSignal(selectCurrentUserInfo)();
  const background = () =>
    TestBed.inject(Store)
      .selectSignal(selectBackgroundAccounts)()
      .map(({ username }) => username);
  const storedNames = async () => (await accounts.getAccounts()).map(({ username }) => username);
  // A missing key is parsed as the text null, so that nobody remembered reads as null instead of
  // making the parser fail.
  const prefilled = () => JSON.parse(localStorage.getItem('PREFILL_KEY') ?? 'null');

  /** An account of an earlier visit; the later one is the current account. */
  const store = async (username: string, companyId: string, lastLogin: number, sessionType?: string) => {
    // Each call issues a fresh pair. Storing the same account a second time therefore gives it
    // other tokens, which is how tests play another tab that has signed in again.
    const { access_token: accessToken, refresh_token: refreshToken } = companies.issue(username, companyId);
    const id = accountId(companyId, username);
    const record = { id, companyId, username, accessToken, refreshToken, lastLogin, sessionType };
    await accounts.saveAccount({ ...record, isSession: false });
  };

  // Plays a page load in the same tab: all services start empty, while localStorage,
  // sessionStorage and the fake servers keep what they hold. The variables must be assigned again
  // here, since instances from before belong to the page that is gone.
  const openPage = () => {
    TestBed.resetTestingModule();
    const providers = [{ provide: UserNotices, useValue: notices }];
    const routes = [{ path: 'contacts', outlet: 'header-side', component: EmptyPage }];
    // The parentheses are needed because a statement that begins with a brace would be read as a
    // block, not as an assignment to the outer variable.
    ({ socket } = setUpClient({ server: companies, user: null, routes, providers }));
    authentication = TestBed.inject(ngAuthenticationService);
    accounts = TestBed.inject(AccountsStorageService);
  };

  beforeEach(() => {
    // The servers have to exist before the page, which is handed them as its backend. Only a new
    // test gets new ones; a reload within a test keeps the tokens already issued.
    companies = new FakeCompanies();
    openPage();
    // The service logs the failures of background accounts and of saving, which several tests
    // bring about on purpose.
    vi.spyOn(console, 'error').mockReturnValue(undefined);
  });

  // Storage outlives the test module, so accounts, drafts and the tab's own account would
  // otherwise leak into the next test. Real timers come back here even when a test with a faked
  // clock has failed halfway.
  afterEach(() => {
    localStorage.clear();
    sessionStorage.clear();
    vi.useRealTimers();
    vi.restoreAllMocks();
    Object.values(notices).forEach(mock => mock.mockClear());
  });

  describe('with a password', () => {
    it('enters the account, stores it and opens its socket', async () => {
      const details = await authentication.loginWithPassword(anna);
      expect(details.user.username).toBe('anna');
      expect(currentUser()).toMatchObject({ userId: 4, companyId: 'acme', username: 'anna' });
      expect(TestBed.inject(Endpoint).activeEndpoint).toBe('http://acme.localhost:3000');
      await expect(accounts.getAccountById('acme-anna')).resolves.toMatchObject({
        accessToken: 'anna@acme:1',
        refreshToken: 'anna@acme:r1',
        isSession: false,
      });
      // The socket gets the token of the sign-in itself, and its key joins company and name with
      // three underscores, unlike the hyphen in the record's id.
      expect(socket.connect).toHaveBeenCalledExactlyOnceWith(
        'acme___anna',
        'http://acme.localhost:3000',
        'anna@acme:1',
        expect.objectContaining({ userId: 4 }),
      );
    });

    // Each row overrides part of a valid request. Passwords must reach the server untouched, so
    // neither case nor blanks are evened out. The impossible company fails while its address is
    // resolved, before any HTTP answer, hence no status; the dead server yields 0, as Angular
    // reports a request without a response.
    it.each([
      ['a wrong password', { password: 'Secret' }, 'login_error_user', 400],
      ['a password with blanks around it', { password: ' secret ' }, 'login_error_user', 400],
      ['a disabled account', { password: 'off' }, 'login_error_disabled', 400],
      ['an impossible company', { companyId: 'a/b' }, 'login_error_server', undefined],
      ['a dead server', { companyId: 'dead' }, 'login_error_server', 0],
    ])('refuses %s and leaves the current account as it is', async (_, change, message, status) => {
      // Somebody has to be signed in first, or there would be no user, endpoint and token that a
      // failed attempt could damage.
      await authentication.loginWithPassword(anna);
      companies.fail('dead.localhost', 0);
      await expect(
        authentication.addAccount({ companyId: 'birch', username: 'ben', password: 'secret', ...change }),
      ).rejects.toMatchObject({ message, status });
      expect(currentUser().username).toBe('anna');
      expect(TestBed.inject(Endpoint).activeEndpoint).toBe('http://acme.localhost:3000');
      expect(authentication.getUserAccessToken()).toBe('anna@acme:1');
      await expect(storedNames()).resolves.toEqual(['anna']);
    });

    // Here the password grant succeeds and only a later request fails. The new account is saved
    // and entered after the endpoint has changed over, so a failure up to that point must leave
    // both the endpoint and the user with acme.
    it('goes on with the current server when the new one fails after the password', async () => {
      await authentication.loginWithPassword(anna);
      companies.fail('birch.localhost:3000/rest/time', 0);
      await expect(
        authentication.addAccount({ companyId: 'birch', username: 'ben', password: 'secret' }),
      ).rejects.toMatchObject({ message: 'login_error_server' });
      expect(TestBed.inject(Endpoint).activeEndpoint).toBe('http://acme.localhost:3000');
      expect(currentUser().username).toBe('anna');
    });

    // The typed name is compared in lower case with the e-mail address of the account. As they
    // match, the real username is stored beside the address, so that a later sign-in as anna is
    // recognised as the same person. Not wanting to be remembered keeps a matching entry, whereas
    // ben's sign-in clears it.
    it('remembers the user with name and e-mail address, or keeps who was remembered before', async () => {
      await authentication.loginWithPassword({
        ...anna,
        username: 'Anna@Mail.example',
        rememberUser: true,
      });
      expect(prefilled()).toEqual({ companyId: 'acme', username: 'anna', email: 'anna@mail.example' });
      await authentication.loginWithPassword({ ...anna, rememberUser: false });
      expect(prefilled()).toMatchObject({ username: 'anna' });
      await authentication.loginWithPassword({ ...anna, username: 'ben', rememberUser: false });
      expect(prefilled()).toBeNull();
      // Three sign-ins ask three times, and the third also connects anna in the background, which
      // makes four. Waiting for it keeps that unawaited work from running on into the cleanup.
      await vi.waitFor(() => expect(companies.asked('/userinfo')).toHaveLength(4));
    });

    // Drafts stay for the account that signs in and for those still stored. Ben has a record and
    // keeps his; cleo has none, so hers go.
    it('leaves nothing in the tab that somebody wrote whose session has ended', async () => {
      await store('ben', 'birch', 1);
      ['acme-anna', 'birch-ben', 'acme-cleo'].forEach(id => sessionStorage.setItem(draftsKey(id), '{}'));
      await authentication.loginWithPassword(anna);
      const drafts = Object.keys(sessionStorage).filter(key => key.includes('drafts'));
      expect(drafts).toEqual(['acme-anna', 'birch-ben'].map(draftsKey));
    });

    // The difference lies in rememberUser: left out, as by addAccount, it means that the page is
    // about to reload and would drop the connections at once; with true or false the other
    // accounts are connected right away.
    it('brings back the other accounts, unless an account is only added', async () => {
      await store('ben', 'birch', 1);
      await authentication.addAccount(anna);
      expect(background()).toEqual([]);
      await authentication.loginWithPassword({ ...anna, rememberUser: false });
      await vi.waitFor(() => expect(background()).toEqual(['ben']));
    });
  });

  describe('at the next visit', () => {
    it('has nothing to do without an account', async () => {
      await expect(authentication.init()).resolves.toEqual({ outcome: 'nobody' });
      expect(companies.requests).toEqual([]);
    });

    // Accounts are tried by latest sign-in, here 3, 2, 1, which gives anna, cem, ben. All three
    // get their second pair of tokens, but a background connection must not touch lastLogin, or
    // the order at the next visit would change.
    it('enters the latest account, then the others, and only it counts as used now', async () => {
      await store('ben', 'birch', 1);
      await store('anna', 'acme', 3, 'PARTNER');
      await store('cem', 'cedar', 2);
      await expect(authentication.init()).resolves.toMatchObject({ sessionType: 'PARTNER' });
      expect(currentUser()).toMatchObject({ username: 'anna', companyId: 'acme' });
      await vi.waitFor(() => expect(background()).toEqual(['cem', 'ben']));
      const [first, second, third] = await accounts.getAccounts();
      expect(first).toMatchObject({ username: 'anna', accessToken: 'anna@acme:2', sessionType: 'PARTNER' });
      // Any real clock time is far above 1000, so this tells a fresh value from the stored 3.
      expect(first!.lastLogin).toBeGreaterThan(1000);
      expect(second).toMatchObject({ username: 'cem', accessToken: 'cem@cedar:2', lastLogin: 2 });
      expect(third).toMatchObject({ username: 'ben', accessToken: 'ben@birch:2', lastLogin: 1 });
    });

    // The record changes between the renewal and the answer about the user. In the first row the
    // seed holds pair 1, init renews to 2 and the other tab stores 3, so 3 must win over the 2
    // that init has in hand. In the second the record is gone, and entering would bring back an
    // account that was signed out.
    it.each([
      ['renews the tokens', 'anna@acme:3', ['anna@acme:r3']],
      ['signs out', undefined, []],
    ])('leaves it to another tab that %s meanwhile', async (_, accessToken, refreshTokens) => {
      await store('anna', 'acme', 1);
      const userinfo = companies.hold('/userinfo');
      const restore = authentication.init();
      // Once this request is held, the tokens are already renewed; changing the record earlier
      // would test another order of events.
      await vi.waitFor(() => expect(userinfo).toHaveLength(1));
      await (accessToken ? store('anna', 'acme', 2) : accounts.removeAccount('acme-anna'));
      userinfo[0]!.answer(companies.describe(userinfo[0]!.request));
      await restore;
      expect(authentication.getUserAccessToken()).toBe(accessToken);
      expect((await accounts.getAccounts()).map(({ refreshToken }) => refreshToken)).toEqual(refreshTokens);
    });

    // The server accepts the tokens, yet the account doesn't belong to this visit, so init stops
    // before it enters. The record stays, because nobody has refused it.
    it('keeps out of the account where the company wants the password every time', async () => {
      companies.details = { enterprise: { automaticLogin: false } };
      await store('anna', 'acme', 1);
      await expect(authentication.init()).resolves.toMatchObject({ outcome: 'needs the password' });
      expect(currentUser().userId).toBeUndefined();
      expect(authentication.getUserAccessToken()).toBeUndefined();
      expect(socket.connect).not.toHaveBeenCalled();
      await expect(storedNames()).resolves.toEqual(['anna']);
    });

    it('asks nobody twice for the password when a change of accounts loads the page anew', async () => {
      companies.details = { enterprise: { automaticLogin: false } };
      await authentication.addAccount(anna);
      await vi.waitFor(async () => expect(await storedNames()).toEqual(['anna']));
      // Marks the coming load as part of the same visit. The second load below goes without it,
      // and the password is wanted again.
      TestBed.inject(VisitService).goOn();
      openPage();
      await authentication.init();
      expect(currentUser().username).toBe('anna');
      // A reload by the user is another visit.
      openPage();
      await authentication.init();
      expect(currentUser().userId).toBeUndefined();
    });

    // The launch is tied to the tab, so it passes without goOn although automatic login is off.
    // Clearing sessionStorage plays a new tab: the record is still there, but nothing says that
    // this tab was launched.
    it('lets a launch from a learning platform go on in its tab, for whoever has no password', async () => {
      companies.details = { enterprise: { automaticLogin: false } };
      await authentication.proceedAppLoginForTokenFlow('acme', companies.issue('anna', 'acme'), 'LTI');
      openPage();
      await expect(authentication.init()).resolves.toMatchObject({ outcome: 'entered' });
      sessionStorage.clear();
      openPage();
      await expect(authentication.init()).resolves.toMatchObject({ outcome: 'needs the password' });
    });

    // The record says how the account last signed in, the tab whether it was launched itself. A
    // tab without the launch enters as an ordinary one, but isn't sent to change the initial
    // password, which a launched user may not know. The record keeps LTI until a password sign-in
    // overwrites it, and even then the launched tab stays LTI.
    it('keeps the way a learning platform shows the client to the tab that it has launched', async () => {
      companies.details = { initialPassword: true };
      await authentication.proceedAppLoginForTokenFlow('acme', companies.issue('anna', 'acme'), 'LTI');
      const launched = { ...sessionStorage };
      sessionStorage.clear();
      openPage();
      await expect(authentication.init()).resolves.toMatchObject({ sessionType: undefined });
      expect(authentication.enterClient()).toBe('client');
      await expect(accounts.getAccountById('acme-anna')).resolves.toMatchObject({ sessionType: 'LTI' });
      // In the other tab the same person signs in by password.
      await authentication.loginWithPassword(anna);
      // Writes the launched tab's entries back, so that the next page load happens in that tab
      // while localStorage already holds the record of the password sign-in.
      Object.assign(sessionStorage, launched);
      openPage();
      await expect(authentication.init()).resolves.toMatchObject({ sessionType: 'LTI' });
    });

    // OAuth lets a server leave the refresh token out of its answer. Storing undefined in its
    // place would end the session at the following renewal, so r1 has to remain beside the new
    // access token.
    it('keeps the refresh token that its server doesn’t replace', async () => {
      await store('anna', 'acme', 1);
      companies.on('/rest/oauth2/token', () => ({ access_token: 'anna@acme:7' }));
      await authentication.init();
      await expect(accounts.getAccountById('acme-anna')).resolves.toMatchObject({
        accessToken: 'anna@acme:7',
        refreshToken: 'anna@acme:r1',
      });
    });

    it('asks a copied tab for the tokens that it has renewed while this one was asleep', async () => {
      // Only the timeouts are faked; Date goes on, since lastLogin is taken from it.
      vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
      await store('anna', 'acme', 1);
      await accounts.updateAccount('acme-anna', { isSession: true, issuedAt: 1 });
      const { access_token: accessToken, refresh_token: refreshToken } = companies.issue('anna', 'acme');
      // A channel doesn't receive its own messages but those of others with the same name, so this
      // one can stand in for a second tab. It has to be closed, or it would answer later tests as
      // well.
      const copy = new BroadcastChannel('marlune-account acme-anna');
      onTestFinished(() => copy.close());
      // Replies only to a question about the tokens issued at 1, which this tab still holds, and
      // offers the newer pair as issued at 2.
      copy.onmessage = ({ data }) =>
        data.issuedAt === 1 && copy.postMessage({ accessToken, refreshToken, issuedAt: 2 });
      // Not awaited, because the faked clock stands still until waitFor moves it on between its
      // checks.
      void authentication.init();
      await vi.waitFor(() => expect(currentUser().username).toBe('anna'));
      expect(notices.showUnauthorised).not.toHaveBeenCalled();
    });

    // Ben's sign-in lies a second ahead of now, so by time alone he would come first. The tab's
    // own account is ranked above the order by time.
    it('goes on with the account of this tab, whoever another tab has signed in since', async () => {
      await authentication.loginWithPassword(anna);
      await store('ben', 'birch', Date.now() + 1000);
      openPage();
      await authentication.init();
      expect(currentUser().username).toBe('anna');
    });

    // Both 0 and 503 count as out of reach, so init moves on twice. It reports the first company
    // that failed, not the last, and cem's new lastLogin puts him in front of the two that keep 3
    // and 2.
    it('puts the next account in the place of one whose server is down', async () => {
      await store('anna', 'acme', 3);
      await store('ben', 'birch', 2);
      await store('cem', 'cedar', 1);
      companies.fail('acme.localhost', 0);
      companies.fail('birch.localhost', 503);
      await expect(authentication.init()).resolves.toMatchObject({ outcome: 'entered', outOfReach: 'acme' });
      expect(currentUser().username).toBe('cem');
      await expect(storedNames()).resolves.toEqual(['cem', 'anna', 'ben']);
    });

    // An answer such as 500 or 401 shows that the server is there, so init stops at once instead
    // of opening somebody else's account. In the last row every server is down: both accounts are
    // tried, and the failure of the first, acme, is the one reported.
    it.each([
      ['/rest/oauth2/token', 500, 'login_error_server'],
      ['/rest/connect/userinfo', 401, 'login_error_server'],
      ['localhost', 0, 'company_out_of_reach'],
    ])('enters no other account when %s answers with status %i', async (address, status, message) => {
      await store('anna', 'acme', 2);
      await store('ben', 'birch', 1);
      companies.fail(address, status);
      await expect(authentication.init()).rejects.toMatchObject({ message, status, company: 'acme' });
      expect(currentUser().userId).toBeUndefined();
    });

    // Ben's server would accept him, but a refusal isn't an outage, so he only stays stored. The
    // notice and the navigation aren't awaited by init, hence the wait for the address.
    it('tells the user once when the server refuses the account, and forgets it', async () => {
      await store('anna', 'acme', 2);
      await store('ben', 'birch', 1);
      companies.end('anna', 'acme');
      await expect(authentication.init()).rejects.toMatchObject({ status: 400 });
      await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/auth/refresh'));
      expect(notices.showUnauthorised).toHaveBeenCalledTimes(1);
      await expect(storedNames()).resolves.toEqual(['ben']);
    });

    it('leaves an account alone that another tab has signed in anew meanwhile', async () => {
      await store('anna', 'acme', 1);
      await TestBed.inject(Router).navigateByUrl('/home');
      companies.end('anna', 'acme');
      let close = (): void => undefined;
      // Holds the notice open until the test calls close. The promise runs its callback at once,
      // so close is already the real one when init starts.
      notices.showUnauthorised.mockReturnValueOnce(new Promise(resolve => (close = resolve)));
      await expect(authentication.init()).rejects.toMatchObject({ message: 'unauthorized_message' });
      // The account is forgotten before the notice closes. What is stored after that belongs to a
      // new sign-in, and closing the notice must not remove it again.
      await expect(storedNames()).resolves.toEqual([]);
      await store('anna', 'acme', 2);
      close();
      await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/auth/refresh?redirect=%2Fhome'));
      await expect(storedNames()).resolves.toEqual(['anna']);
    });

    // The page goes into the redirect with its query, but without the side outlet:
    // /home(header-side:contacts)?a=b becomes /home?a=b. From the sign-in page its own redirect is
    // carried over rather than wrapped once more, and without one nothing is added.
    it.each([
      ['on a page', '/home/create?a=b', '/auth/refresh?redirect=%2Fhome%2Fcreate%3Fa%3Db'],
      ['beside the contacts', '/home(header-side:contacts)?a=b', '/auth/refresh?redirect=%2Fhome%3Fa%3Db'],
      ['on the way to one', '/login?redirect=%2Fhome%3Fa%3Db', '/auth/refresh?redirect=%2Fhome%3Fa%3Db'],
      ['at the sign-in', '/login', '/auth/refresh'],
    ])('lets whoever signs in again go on where they were: %s', async (_, address, next) => {
      await store('anna', 'acme', 1);
      await TestBed.inject(Router).navigateByUrl(address);
      companies.end('anna', 'acme');
      await expect(authentication.init()).rejects.toMatchObject({ status: 400 });
      await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(next));
    });

    // The resolver fails and the router ends on the error page while the notice is still open.
    // Taking the address at the moment of closing would lead back to that error page, so the page
    // first asked for has to be remembered.
    it('leads whoever signs in again to the page that could not open any more', async () => {
      const router = TestBed.inject(Router);
      const error = new RedirectCommand(router.parseUrl('/error/unavailable'));
      const open = () => authentication.init().catch(() => error);
      // Angular takes the first route that matches, so the test's route goes in front of the
      // existing ones.
      router.resetConfig([{ path: 'module', component: EmptyPage, resolve: { open } }, ...router.config]);
      await store('anna', 'acme', 1);
      companies.end('anna', 'acme');
      let close = (): void => undefined;
      notices.showUnauthorised.mockReturnValueOnce(new Promise(resolve => (close = resolve)));
      await router.navigateByUrl('/module');
      expect(router.url).toBe('/error/unavailable');
      close();
      await vi.waitFor(() => expect(router.url).toBe('/auth/refresh?redirect=%2Fmodule'));
    });

    // The guard turns a failed init into false, which cancels the way to /home. The user is still
    // on the article, so the redirect has to name it and not the target that was never reached.
    it('leads whoever signs in again back to the page that could not be left without its server', async () => {
      const router = TestBed.inject(Router);
      const save = () =>
        authentication.init().then(
          () => true,
          () => false,
        );
      router.resetConfig([
        { path: 'article', component: EmptyPage, canDeactivate: [save] },
        ...router.config,
      ]);
      await store('anna', 'acme', 1);
      await router.navigateByUrl('/article');
      companies.end('anna', 'acme');
      await router.navigateByUrl('/home');
      await vi.waitFor(() => expect(router.url).toBe('/auth/refresh?redirect=%2Farticle'));
    });

    // None of these is a refusal of the refresh token. Even a 400 counts only when it comes from
    // the token request; from the user information it says nothing about the stored account.
    it.each([
      ['the token request', '/rest/oauth2/token', 0],
      ['the user information', '/rest/connect/userinfo', 400],
      ['the time', '/rest/time', 503],
    ])('keeps the account when %s fails', async (_, address, status) => {
      await store('anna', 'acme', 1);
      companies.fail(address, status);
      await expect(authentication.init()).rejects.toMatchObject({ status });
      expect(notices.showUnauthorised).not.toHaveBeenCalled();
      await expect(storedNames()).resolves.toEqual(['anna']);
    });

    // One failure must not stop the ones after it: ben is refused and forgotten, cem is put off,
    // and dan still gets connected.
    it('drops a refused background account, and tries an unreachable one again later', async () => {
      vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
      await store('anna', 'acme', 9);
      await store('ben', 'birch', 3);
      await store('cem', 'cedar', 2);
      await store('dan', 'dogwood', 1);
      companies.end('ben', 'birch');
      companies.fail('cedar.localhost:3000/rest/connect/userinfo', 0);
      await authentication.init();
      await vi.waitFor(() => expect(background()).toEqual(['dan']));
      await expect(storedNames()).resolves.toEqual(['anna', 'cem', 'dan']);

      companies.heal('cedar.localhost:3000/rest/connect/userinfo');
      // The retry is set from a base of 60,000 ms that is spread out, so 90,000 leaves room for a
      // longer wait. Cem joins behind dan because he was connected later.
      await vi.advanceTimersByTimeAsync(90_000);
      expect(background()).toEqual(['dan', 'cem']);
      // The token of the first attempt may have expired by now.
      await expect(accounts.getAccountById('cedar-cem')).resolves.toMatchObject({
        accessToken: 'cem@cedar:3',
      });
    });
  });

  describe('by a link', () => {
    // The tokens are anna's at acme whatever company the link names, so a test can vary the link
    // alone.
    const enterByLink = (companyId: string) =>
      authentication.proceedAppLoginForTokenFlow(companyId, companies.issue('anna', 'acme'), 'LTI');

    it('knows the company like a typed one', async () => {
      await enterByLink(' ACME ');
      expect(currentUser()).toMatchObject({ companyId: 'acme', username: 'anna' });
      await expect(accounts.getAccountById('acme-anna')).resolves.toMatchObject({ sessionType: 'LTI' });
    });

    // Ben is only stored, not entered in this tab, and still counts as signed in. After a no, the
    // session that the link brought is ended at its server, which is the one logout request, and
    // neither store nor storage changes.
    it.each([true, false])('asks first when somebody else is signed in: %s', async isWanted => {
      await store('ben', 'birch', 1);
      notices.confirmOtherAccount.mockResolvedValueOnce(isWanted);
      await enterByLink('acme');
      expect(notices.confirmOtherAccount).toHaveBeenCalledExactlyOnceWith('anna', 'acme AG');
      await expect(storedNames()).resolves.toEqual(isWanted ? ['anna', 'ben'] : ['ben']);
      expect(currentUser().username).toBe(isWanted ? 'anna' : undefined);
      expect(companies.asked('logout-session')).toHaveLength(isWanted ? 0 : 1);
    });

    // Only the latest account is compared with the link's user. Anna's 2 is above ben's 1, so she
    // is the one signed in.
    it('asks nothing while only accounts in the background are others', async () => {
      await store('ben', 'birch', 1);
      await store('anna', 'acme', 2);
      await enterByLink('acme');
      expect(notices.confirmOtherAccount).not.toHaveBeenCalled();
      expect(currentUser().username).toBe('anna');
    });

    // The name fails when it is resolved, before any request, so the tokens are not sent to a host
    // taken from the link. This way in passes the error on as it is, unlike the password sign-in
    // with its own messages.
    it('never follows a link to a server of its own', async () => {
      await expect(enterByLink('@http://evil.example')).rejects.toThrow('endpoint_resolution_failure_DNS');
      expect(companies.asked('evil')).toEqual([]);
    });
  });

  describe('signing out', () => {
    it('ends the session at the server, forgets the account and starts again', async () => {
      await authentication.loginWithPassword({ ...anna, rememberUser: true });
      await authentication.logout(4, 'anna', 'acme');
      const [request] = companies.requests.filter(({ url }) => url.includes('logout-session'));
      expect(new URLSearchParams(String(request!.body)).get('token')).toBe('anna@acme:1');
      await expect(storedNames()).resolves.toEqual([]);
      expect(localStorage.getItem('acmeanna')).toBeNull();
      expect(TestBed.inject(Router).url).toBe('/auth/refresh');
    });

    // The lookup for the record finds nothing here, and the page must still start again, or the
    // tab would go on showing an account that is gone.
    it('starts again also when another tab has removed the record', async () => {
      await authentication.loginWithPassword(anna);
      await accounts.removeAccount('acme-anna');
      await authentication.logout(4, 'anna', 'acme');
      expect(TestBed.inject(Router).url).toBe('/auth/refresh');
    });

    it('in another tab takes a background account away, and leaves the current one', async () => {
      await store('ben', 'birch', 1);
      await authentication.loginWithPassword({ ...anna, rememberUser: false });
      await vi.waitFor(() => expect(background()).toEqual(['ben']));
      // Browsers raise this event only in the other tabs of an origin, never in the one that
      // writes, so the test has to send it by hand.
      window.dispatchEvent(new StorageEvent('storage', { key: 'marlune-signed-out', newValue: 'birch-ben' }));
      await vi.waitFor(() => expect(background()).toEqual([]));
      expect(socket.disconnect).toHaveBeenCalledExactlyOnceWith('birch___ben');
      expect(TestBed.inject(Router).url).toBe('/');
    });

    // The session is still valid at the server, so forgetting the account would hide it from its
    // user. The failure stays in force for the second sign-out too, where the page reloads
    // nevertheless.
    it('says so when the server cannot end the session, and changes nothing', async () => {
      await authentication.loginWithPassword(anna);
      companies.fail('logout-session', 500);
      await authentication.logout(4, 'anna', 'acme');
      expect(notices.showError).toHaveBeenCalledExactlyOnceWith('server_error');
      await expect(storedNames()).resolves.toEqual(['anna']);
      expect(TestBed.inject(Router).url).toBe('/');
      // An added account that stays has to have a page of its own.
      await authentication.addAccount({ companyId: 'birch', username: 'ben', password: 'secret' });
      await authentication.logout(3, 'ben', 'birch');
      expect(TestBed.inject(Router).url).toBe('/auth/refresh');
    });
  });

  describe('switching', () => {
    // Ben is stored before anna signs in, so she is the current and the latest account when the
    // switch is asked for.
    const switchToBen = async () => {
      await store('ben', 'birch', 1);
      await authentication.loginWithPassword(anna);
      await authentication.switchAccount('birch', 'ben');
    };
    // Counts as another visit unless the test has called goOn just before.
    const reload = () => {
      openPage();
      return authentication.init();
    };

    // The first load ranks the chosen ben above anna, the account of the tab. Entering him makes
    // him the tab's account and the latest one, so the second load finds him without any choice.
    it('makes another account the current one, also of later visits', async () => {
      await switchToBen();
      expect(TestBed.inject(Router).url).toBe('/auth/refresh');
      TestBed.inject(VisitService).goOn();
      await reload();
      expect(currentUser().username).toBe('ben');
      await expect(storedNames()).resolves.toEqual(['ben', 'anna']);
      await reload();
      expect(currentUser().username).toBe('ben');
    });

    it('leaves the tab and the latest place to the account before until the password is accepted', async () => {
      companies.on('birch.localhost:3000/rest/connect/userinfo', request => {
        // The details are shared by all the fake companies, so they are changed only while birch's
        // answer is built; otherwise anna would need her password as well.
        companies.details = { enterprise: { automaticLogin: false } };
        const answer = companies.describe(request);
        companies.details = {};
        return answer;
      });
      await switchToBen();
      TestBed.inject(VisitService).goOn();
      const chosen = { companyId: 'birch', username: 'ben' };
      await expect(reload()).resolves.toMatchObject({ outcome: 'needs the password', chosen });
      // Init returned before writing lastLogin, so anna is still first, and the next load goes
      // back to her.
      await expect(storedNames()).resolves.toEqual(['anna', 'ben']);
      await expect(reload()).resolves.toMatchObject({ outcome: 'entered', chosen: undefined });
      expect(currentUser().username).toBe('anna');
    });

    it('changes nothing when the user stays for unsaved changes', async () => {
      await store('ben', 'birch', 1);
      await authentication.loginWithPassword(anna);
      // The router answers false when a guard keeps the user on the page. The switch must then
      // take its choice back; goOn is called all the same, so that a choice left behind would show
      // after the reload.
      vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(false);
      await authentication.switchAccount('birch', 'ben');
      TestBed.inject(VisitService).goOn();
      await reload();
      expect(currentUser().username).toBe('anna');
    });
  });

  // The new pair has to reach both the tokens in use and the record; with the old one in either
  // place, requests or the next visit would go on with tokens from before the change.
  it('goes on with new tokens after the password was changed', async () => {
    await authentication.loginWithPassword(anna);
    await expect(firstValueFrom(authentication.reloginWithNewPassword('secret'))).resolves.toEqual({
      accessToken: 'anna@acme:2',
      refreshToken: 'anna@acme:r2',
    });
    expect(authentication.getUserAccessToken()).toBe('anna@acme:2');
    await expect(accounts.getAccountById('acme-anna')).resolves.toMatchObject({ accessToken: 'anna@acme:2' });
  });

  it('offers the release note to each account once', async () => {
    // Without an account this returns before the check is marked as done, so it doesn't use up the
    // showing after the sign-in. The last of the three calls is stopped by that mark.
    await authentication.openReleaseNoteDialog();
    await authentication.loginWithPassword(anna);
    await authentication.openReleaseNoteDialog();
    await authentication.openReleaseNoteDialog();
    expect(notices.showReleaseNote).toHaveBeenCalledTimes(1);
    await vi.waitFor(() =>
      expect(localStorage.getItem('acme-anna')).toBe('{"releaseNoteDate":"2024-08-12"}'),
    );
  });
});
