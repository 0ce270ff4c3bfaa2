/*
 * Sends requests through the client's interceptors to fake company servers and checks which server
 * each one reaches, with which token, and what happens after a refusal. Before each test anna
 * signs in at acme with a password, so the tests begin with the token 'anna@acme:1' and one
 * request to the token address already counted. A renewal adds a second such request and yields
 * 'anna@acme:2'. The counts and token numbers further down rest on this start.
 */
import { DOCUMENT, Injector, runInInjectionContext } from '@angular/core';
import { HttpClient, HttpRequest } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { FakeCompanies } from '@testing/fake-companies';
import { Refusal } from '@testing/fake-server';
import { setUpClient } from '@testing/client';
import { AccountsStorageService } from './accounts/accounts-storage.service';
import { Endpoint } from '../endpoint/endpoint';
import { EventBusService } from '../events/event-bus.service';
import { ngAuthenticationService } from './ng-authentication.service';
import { UserNotices } from './user-notices';
import { accessRestrictedInterceptor } from './access-restricted.interceptor';

describe('requests', () => {
  const notices = { showUnauthorised: vi.fn(() => Promise.resolve()) };
  const announced = vi.fn();
  let companies: FakeCompanies;

  const get = (url: string, headers: Record<string, string> = {}) =>
    firstValueFrom(TestBed.inject(HttpClient).get(url, { headers }));
  // Pairs each address with its Authorization header, in the order of sending; null means that the
  // request carried none.
  const sentTo = (address: string) =>
    companies.requests
      .filter(({ url }) => url.includes(address))
      .map(({ url, headers }) => [url, headers.get('Authorization')]);
  /** The server accepts only the latest access token. */
  const expire = (path: string) =>
    companies.on(path, ({ headers }) => {
      // The sign-in was given number 1, so from here on the current token is refused until one
      // renewal brings number 2.
      if (headers.get('Authorization') !== 'Bearer anna@acme:2') {
        throw new Refusal(401);
      }
      return 'answer';
    });

  beforeEach(async () => {
    companies = new FakeCompanies().on('/rest/news', () => 'answer').on('/rest/files', () => 'answer');
    setUpClient({ server: companies, user: null, providers: [{ provide: UserNotices, useValue: notices }] });
    // Collects the token of every renewal that is announced, so that a test can tell one shared
    // renewal from several.
    TestBed.inject(EventBusService)
      .on('TOKEN_REFRESHED')
      .subscribe(({ payload }) => announced(payload.accessToken));
    await TestBed.inject(ngAuthenticationService).loginWithPassword({
      companyId: 'acme',
      username: 'anna',
      password: 'secret',
    });
  });

  afterEach(() => {
    localStorage.clear();
    announced.mockClear();
    notices.showUnauthorised.mockClear();
    // One test replaces the global navigator; left in place, its locks would serve the tests after
    // it too.
    vi.unstubAllGlobals();
  });

  it('reach the current server with its token', async () => {
    await get('API_BASE_PATH/rest/news/list');
    expect(sentTo('/rest/news')).toEqual([
      ['http://acme.localhost:3000/rest/news/list', 'Bearer anna@acme:1'],
    ]);
  });

  // The first three addresses belong to no account that the token store knows. The last two are on
  // anna's own server, but their paths are among those that are sent without a token.
  it.each([
    ['another company', 'http://birch.localhost:3000/rest/news'],
    ['a host whose name begins the same', 'http://acme.localhost:3000.evil.example/rest/news'],
    ['the page’s own files', '/rest/news'],
    ['the time', 'http://acme.localhost:3000/rest/time'],
    ['a login by link', 'http://acme.localhost:3000/rest/oauth2/login/jwt-login'],
  ])('to %s carry no token', async (_, url) => {
    companies.on(url, () => 'answer');
    // Forgets what the sign-in has sent, so that only the request below is compared.
    companies.requests.length = 0;
    await get(url);
    expect(sentTo(url)).toEqual([[url, null]]);
  });

  it('go to another company’s server once, without a token', async () => {
    const endpoint = TestBed.inject(Endpoint);
    endpoint.addOverride('/rest/news/list', 'birch');
    await get('API_BASE_PATH/rest/news/list');
    // The same address again: the first request has used up the override, so this one goes to acme
    // with anna's token.
    await get('API_BASE_PATH/rest/news/list');
    expect(sentTo('/rest/news')).toEqual([
      ['http://birch.localhost:3000/rest/news/list', null],
      ['http://acme.localhost:3000/rest/news/list', 'Bearer anna@acme:1'],
    ]);

    vi.spyOn(console, 'error').mockReturnValue(undefined);
    endpoint.addOverride('/rest/news/list', '@http://evil.example');
    // The server is resolved before anything is sent, so a company that cannot be resolved fails
    // the request itself.
    await expect(get('API_BASE_PATH/rest/news/list')).rejects.toThrow('endpoint_resolution_failure_DNS');
  });

  it('of the page go to its account, and never to one that is added', async () => {
    companies.on('/rest/users', () => 'answer');
    // Holds back the answer that adding an account waits for, which leaves time to send a request
    // halfway through.
    const clock = companies.hold('birch.localhost:3000/rest/time');
    const adding = TestBed.inject(ngAuthenticationService).addAccount({
      companyId: 'birch',
      username: 'ben',
      password: 'secret',
    });
    // Once the held request has arrived, ben's sign-in is under way while anna is still the
    // current account.
    await vi.waitFor(() => expect(clock).toHaveLength(1));
    await get('API_BASE_PATH/rest/news/early');
    // Lets the sign-in finish. From then on ben's account is the current one, on a page that was
    // loaded for anna's.
    clock[0]?.answer(0);
    await adding;

    const answered = vi.fn();
    const http = TestBed.inject(HttpClient);
    // Both requests are left waiting by the interceptor, whether the server comes from the
    // placeholder or is written out. Handing the same mock to success and failure catches either
    // outcome.
    http.post('API_BASE_PATH/rest/news/late', {}).subscribe({ next: answered, error: answered });
    http.put('http://birch.localhost:3000/rest/news/late', {}).subscribe({ next: answered, error: answered });
    // The new account may have to settle this before the page loads anew.
    await get('API_BASE_PATH/rest/users/changePassword');
    // Neither late request is in the list, so they were held back before they reached a server.
    // The change of password went out with ben's token.
    expect([...sentTo('/rest/news'), ...sentTo('/rest/users')]).toEqual([
      ['http://acme.localhost:3000/rest/news/early', 'Bearer anna@acme:1'],
      ['http://birch.localhost:3000/rest/users/changePassword', 'Bearer ben@birch:1'],
    ]);
    expect(answered).not.toHaveBeenCalled();
  });

  it('that are refused together are repeated with one new token', async () => {
    expire('/rest/news');
    // Both go out with token 1 and are refused, and both have to wait for the same renewal: a
    // second one would bring number 3, which the server above doesn't accept.
    const answers = await Promise.all([get('API_BASE_PATH/rest/news/1'), get('API_BASE_PATH/rest/news/2')]);
    expect(answers).toEqual(['answer', 'answer']);
    // One request is the sign-in's, the other the renewal's.
    expect(companies.asked('/rest/oauth2/token')).toHaveLength(2);
    expect(announced.mock.calls).toEqual([['anna@acme:2']]);
  });

  it('that come back refused after the token was renewed use the new one', async () => {
    // Holds the means to refuse the slow request later; it is set when the server receives that
    // request.
    let refuseSlowly: (refusal: Refusal) => void = () => undefined;
    companies.on('/rest/files', ({ headers }) =>
      headers.get('Authorization') === 'Bearer anna@acme:1'
        ? new Promise((_, reject) => (refuseSlowly = reject))
        : 'answer',
    );
    // Sent with token 1 and left unanswered while the next request, refused in the meantime, has
    // the token renewed.
    const slow = get('API_BASE_PATH/rest/files');
    expire('/rest/news');
    await get('API_BASE_PATH/rest/news/1');
    // The refusal now meets a current token that differs from the one sent, so the request is
    // repeated with number 2 and nothing is renewed again.
    refuseSlowly(new Refusal(401));
    await expect(slow).resolves.toBe('answer');
    expect(companies.asked('/rest/oauth2/token')).toHaveLength(2);
  });

  it('take over the token that another tab has renewed meanwhile', async () => {
    expire('/rest/news');
    const accounts = TestBed.inject(AccountsStorageService);
    const renewInOtherTab = async () => {
      // Has the server issue the next pair, number 2, without a request from this tab, and stores
      // it as another tab would.
      const { access_token: accessToken, refresh_token: refreshToken } = companies.issue('anna', 'acme');
      await accounts.updateAccount('acme-anna', { accessToken, refreshToken });
    };
    // The other tab holds the lock: this one's turn comes when the tokens are stored.
    vi.stubGlobal('navigator', {
      locks: {
        request: async (name: string, work: () => unknown) => {
          // The lock for the stored accounts, 'marlune-accounts', has to pass straight through:
          // the update in renewInOtherTab takes it as well and would otherwise start another
          // renewal.
          if (name.includes('tokens')) {
            await renewInOtherTab();
          }
          return work();
        },
      },
    });
    await expect(get('API_BASE_PATH/rest/news/1')).resolves.toBe('answer');
    // Only the sign-in has asked for tokens; the repeated request used the stored ones.
    expect(companies.asked('/rest/oauth2/token')).toHaveLength(1);
  });

  it.each([
    ['acme', [['/access-restricted.html']]],
    ['birch', []],
  ])('that %s refuses for legal reasons lead to %j', async (company, pages) => {
    const assign = vi.fn();
    const injector = Injector.create({
      providers: [{ provide: DOCUMENT, useValue: { location: { assign } } }],
      parent: TestBed.inject(Injector),
    });
    const request = new HttpRequest('GET', `http://${company}.localhost:3000/rest/time`);
    companies.fail('/rest/time', 451);
    const answer = runInInjectionContext(injector, () =>
      accessRestrictedInterceptor(request, sent => companies.handle(sent)),
    );
    // The refusal reaches the caller in both cases; only the one from the signed-in company also
    // opens the page.
    await expect(firstValueFrom(answer)).rejects.toMatchObject({ status: 451 });
    expect(assign.mock.calls).toEqual(pages);
  });

  it('are repeated only once', async () => {
    // Refuses whatever token is sent, so the repeated request fails as well. Its failure goes to
    // the caller, because only the first attempt is followed by a renewal.
    companies.fail('/rest/news', 401);
    await expect(get('API_BASE_PATH/rest/news/1')).rejects.toMatchObject({ status: 401 });
    expect(companies.asked('/rest/news')).toHaveLength(2);
    expect(companies.asked('/rest/oauth2/token')).toHaveLength(2);
  });

  // The first case shows that a header of its own is enough to keep the interceptor out, whatever
  // it holds. In the second no account belongs to the server. Neither refusal may lead to a
  // renewal.
  it.each([
    ['an authorisation of its own', 'API_BASE_PATH/rest/news/1', { Authorization: '' }],
    ['another server', 'http://birch.localhost:3000/rest/news/1', {}],
  ])('with %s get their refusal back', async (_, url, headers) => {
    companies.fail('/rest/news', 401);
    await expect(get(url, headers)).rejects.toMatchObject({ status: 401 });
    expect(companies.asked('/rest/oauth2/token')).toHaveLength(1);
  });

  it('fail when the account is refused, which the user is told once', async () => {
    expire('/rest/news');
    // With the account ended, the renewal is refused too. The callers therefore see its status 400
    // and not the 401 of their own requests.
    companies.end('anna', 'acme');
    const refused = [1, 2].map(id => get(`API_BASE_PATH/rest/news/${id}`));
    await expect(Promise.allSettled(refused)).resolves.toMatchObject([
      { reason: { status: 400 } },
      { reason: { status: 400 } },
    ]);
    // A request sent after the loss fails in the same way, but must not bring up the notice a
    // second time.
    await expect(get('API_BASE_PATH/rest/news/3')).rejects.toMatchObject({ status: 400 });
    expect(notices.showUnauthorised).toHaveBeenCalledTimes(1);
  });
});
