/*
 * Tests AuthenticationService together with the login caches, the main sign-in and the request
 * client, against FakeCompanies in place of the servers. Most tests sign Anna in first and then
 * look at the accounts, the token, the address or the requests that were sent. The tokens show how
 * often she has signed in: they read 'anna@acme:1' after the first time and 'anna@acme:2' after a
 * renewal. Caches must be filled before the service is first asked for, since it reads them while
 * it is being built.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { EventBusService } from '@app/core/events/event-bus.service';
import { ngAuthenticationService } from '@app/core/session/ng-authentication.service';
import { TokenStore } from '@app/core/session/token-store';
import { setUpClient } from '@testing/client';
import { FakeCompanies } from '@testing/fake-companies';
import { Refusal } from '@testing/fake-server';
import { AuthApiService } from '../../api/auth-api.service';
import { Rest } from '../rest.service';
import { Settings } from '@app/core/session/settings/settings.service';
import { UsersService } from '../users.service';
import { AuthenticationService } from './authentication.service';
import { CacheService, SessionStorageCache } from './login-caches';

const ANNA = { companyId: 'acme', username: 'anna' };

describe('The sign-in of the older layer', () => {
  let companies: FakeCompanies;
  // Looked up on each call and not in beforeEach, so that a test can prepare the caches before the
  // service exists.
  const service = () => TestBed.inject(AuthenticationService);
  const addAnna = () => service().addAccount({ ...ANNA, password: 'secret' });

  beforeEach(() => {
    companies = new FakeCompanies();
    setUpClient({ server: companies, user: null });
    // Failed sign-ins are logged. The spy keeps them out of the test output and records them for
    // the check on passwords.
    vi.spyOn(console, 'error').mockReturnValue();
  });

  afterEach(() => {
    // Both storages outlive the injector of a test, so accounts left in them would turn up in the
    // next one.
    localStorage.clear();
    sessionStorage.clear();
    vi.restoreAllMocks();
  });

  // Ben's entry names his company by `enterprise_name`, which has to arrive as companyId. In the
  // last case Anna has no lastLogin and Ben has 2, yet she is chosen because `active` outweighs
  // the time.
  it.each<[string, object[], object]>([
    ['nobody', [], { username: '', companyId: '', active: true, lastLogin: 0 }],
    [
      'the latest',
      [
        { ...ANNA, lastLogin: 1 },
        { username: 'ben', enterprise_name: 'birch', lastLogin: 2 },
      ],
      { companyId: 'birch' },
    ],
    [
      'the active one',
      [
        { username: 'ben', lastLogin: 2 },
        { ...ANNA, active: true },
      ],
      ANNA,
    ],
  ])('begins with %s', (_, entries, user) => {
    TestBed.inject(CacheService).addToCache('loginCache', 'users', entries);
    expect(service().user).toMatchObject(user);
    expect(service().users).toHaveLength(entries.length);
  });

  it('sends a password to the signed-in account’s server, though another one is remembered', async () => {
    // Ben is the sole cached account, so the service would begin with him. Anna signs in through
    // the main layer, which leaves this cache alone, and the constructor has to turn to her before
    // the password is sent.
    TestBed.inject(CacheService).addUser({ companyId: 'birch', username: 'ben', lastLogin: 2 });
    await TestBed.inject(ngAuthenticationService).loginWithPassword({ ...ANNA, password: 'secret' });
    await service().login('secret');
    expect(companies.asked('http://birch.localhost:3000')).toEqual([]);
    expect(service().user).toMatchObject(ANNA);
  });

  it('remembers an account once, the newest first', () => {
    const cache = TestBed.inject(CacheService);
    // The third entry is the first account again, so it replaces that one and moves to the front.
    // The same username at another company counts as another account.
    [ANNA, { ...ANNA, companyId: 'birch' }, { ...ANNA, lastLogin: 9 }].forEach(one => cache.addUser(one));
    expect(cache.getUsers()).toEqual([
      { ...ANNA, lastLogin: 9 },
      { ...ANNA, companyId: 'birch' },
    ]);
  });

  it('signs in through the main layer, in the user’s language, and keeps no password', async () => {
    const user = { userId: 4, username: 'anna', screenName: 'Anna', properties: { preferredLanguage: 'fr' } };
    // useSessionStorage decides the cache: the account has to appear in the one for the session,
    // while the lasting one has no list at all.
    companies.details = { user, enterprise: { useSessionStorage: true } };
    const languages: string[] = [];
    // Subscribed before the sign-in, because the language is set during it.
    TestBed.inject(EventBusService)
      .on('LANGUAGE_SET')
      .subscribe(({ payload }) => languages.push(payload));
    // login() takes just the password and reads the company and username from `user`, so they are
    // filled in there first.
    Object.assign(service().user, ANNA);
    await service().login('secret');

    expect(TestBed.inject(Rest).getUser()).toMatchObject({ ...ANNA, userId: 4 });
    expect(TestBed.inject(Settings).info().id).toBe('http://acme.localhost:3000::anna');
    expect(languages).toEqual(['fr']);
    expect(TestBed.inject(SessionStorageCache).getUsers()).toMatchObject([ANNA]);
    expect(TestBed.inject(CacheService).getUsers()).toBeUndefined();
    expect(JSON.stringify([service().users, localStorage, sessionStorage])).not.toContain('secret');
  });

  // A missing company or password is refused before any request is made, and such a refusal gets
  // status 500. A 400 from the server has no text of its own in explain(), so its `msg` is the
  // message of the LoginFailure.
  it.each([
    [{ companyId: '', password: 'hunter2' }, 500, 'enterprise_not_specified'],
    [{ password: '' }, 500, 'login_error_user'],
    [{ password: 'hunter2' }, 400, 'login_error_user'],
    [{ password: 'off' }, 400, 'login_error_disabled'],
    [{ companyId: 'a/b', password: 'hunter2' }, undefined, 'login_error_server'],
  ])('refuses %j and stays with the current account', async (typed, status, msg) => {
    await addAnna();
    await expect(service().addAccount({ ...ANNA, username: 'ben', ...typed })).rejects.toEqual({
      status,
      msg,
    });
    // Anna must remain both in the service and in Rest, since a refused account may not replace
    // either.
    expect([service().user.username, TestBed.inject(Rest).getUser()?.username]).toEqual(['anna', 'anna']);
    expect(JSON.stringify(vi.mocked(console.error).mock.calls)).not.toContain('hunter2');
  });

  it('renews the token, one sign-in at a time', async () => {
    await addAnna();
    // Not awaited on purpose: the first call marks the sign-in as running before it first waits,
    // so the second is refused at once.
    const running = service().relogin();
    await expect(service().relogin()).rejects.toThrow('login in progress');
    await running;
    expect(TestBed.inject(TokenStore).current?.access_token).toBe('anna@acme:2');

    // A 503 is passed on to the caller, whereas relogin() swallows a 403 and resolves.
    companies.fail('/oauth2/token', 503);
    await expect(service().relogin()).rejects.toEqual({ status: 503, msg: 'login_error_server' });
    companies.fail('/oauth2/token', 403);
    await expect(service().relogin()).resolves.toBeUndefined();
  });

  // The store knows Anna at acme alone. For birch no account is found, and the failed switch leads
  // to the login page.
  it.each([
    ['acme', '/auth/refresh'],
    ['birch', '/login'],
  ])('leads from a switch to the account at %s to %s', async (companyId, address) => {
    await addAnna();
    // Adding the account has already led to '/auth/refresh', so the test moves elsewhere first.
    // Otherwise the first case would pass without any switch.
    await TestBed.inject(Router).navigateByUrl('/home');
    await service().switchAccount(4, companyId);
    expect(TestBed.inject(Router).url).toBe(address);
  });

  it('sends the gateway’s requests with the token, and again after renewing it', async () => {
    await addAnna();
    companies.on('/rest/teams/hierarchy', ({ headers }) => {
      // The first request carries token 1 and gets a 401. The renewal yields token 2, with which
      // the repeated request passes, hence two requests in all.
      if (headers.get('Authorization') !== 'Bearer anna@acme:2') {
        throw new Refusal(401);
      }
      return [];
    });
    expect(await TestBed.inject(Rest).getTeamHierarchy()).toEqual([]);
    expect(companies.asked('http://acme.localhost:3000/rest/teams/hierarchy')).toHaveLength(2);
  });

  // Without a server the session's token replaces the caller's header. For another company's
  // server the caller's own token stays, so the session's token is not sent there.
  it.each([
    [undefined, 'Bearer anna@acme:1'],
    ['http://birch.localhost:3000', 'Bearer own'],
  ])('lets a request to the server %s, with a token of its own, carry %s', async (server, token) => {
    await addAnna();
    const headers = { Authorization: 'Bearer own' };
    await TestBed.inject(AuthApiService).oauth2LogoutSessionUsingPOST(undefined, server, { headers });
    expect(companies.requests.at(-1)?.headers.get('Authorization')).toBe(token);
  });

  it('signs in with a changed password, and blames no field when that fails', async () => {
    await addAnna();
    const users = TestBed.inject(UsersService);
    companies.on('/users/changePassword', () => '');
    await users.changePassword('old', 'secret');
    expect(TestBed.inject(TokenStore).current?.access_token).toBe('anna@acme:2');
    // The change itself is answered as before, so it is the sign-in with 'other' that fails, and
    // the error names no password field.
    await expect(users.changePassword('secret', 'other')).rejects.toMatchObject({
      errorField: 'server_error',
    });
  });
});
