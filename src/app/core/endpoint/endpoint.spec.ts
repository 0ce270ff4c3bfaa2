/*
 * Checks how a company id becomes a server address, when that address becomes the active one, and
 * how long a fetched server time is reused. The endpoint cases get a fresh fake server and client
 * each, because activating an address changes what later calls return. The rule table is tested
 * through `applyRules` alone, with rules of its own, so those cases need no client.
 */
import { TestBed } from '@angular/core/testing';
import { FakeServer } from '@testing/fake-server';
import { setUpClient } from '@testing/client';
import { settings } from '../start/settings';
import { Endpoint, applyRules } from './endpoint';
import { TimeService } from './time.service';

describe('Endpoint', () => {
  let server: FakeServer;
  let endpoint: Endpoint;

  beforeEach(() => {
    // Activating an endpoint depends on this answer: where a case makes the request fail, the
    // activation is rejected.
    server = new FakeServer().on('/rest/time', () => 1_700_000_000);
    setUpClient({ server });
    endpoint = TestBed.inject(Endpoint);
    vi.spyOn(console, 'error').mockReturnValue(undefined);
  });

  afterEach(() => vi.restoreAllMocks());

  it.each([
    [' Acme.TrialDev ', 'http://trialdev.localhost:3000/acme.trialdev'],
    ['acme.trial', 'http://trial.localhost:3000/acme.trial'],
    ['acme.demodev', 'http://demodev.localhost:3000/acme.demodev'],
    ['devnossl', 'http://devnossl.localhost:3000'],
    ['devnossl2', 'http://devnossl2.localhost:3000'],
    ['Acme', 'http://acme.localhost:3000'],
  ])('leads company "%s" to %s', async (companyId, address) => {
    await expect(endpoint.resolveEndpoint(companyId, false)).resolves.toBe(address);
    // With `false` the address is only looked up, so the active endpoint keeps its initial empty
    // value.
    expect(endpoint.activeEndpoint).toBe('');
  });

  it.each(['evil.example/', 'evil.example#', 'a?b', 'a@evil.example', 'a:1', 'a b', 'a\\b', ''])(
    'refuses the id "%s", which would change the server of the address',
    async companyId => {
      // Even an id marked as typed by the user, the third argument, is refused. Put before
      // '.localhost:3000', 'evil.example/' would end the host name there and turn the rest into a
      // path.
      await expect(endpoint.resolveEndpoint(companyId, false, true)).rejects.toThrow(
        'endpoint_resolution_failure_DNS',
      );
    },
  );

  // The order of the calls matters: the address is refused until it has been given once as typed,
  // and is accepted without that mark from then on. Another address is still refused.
  it('accepts an address as company id only where the user typed it', async () => {
    await expect(endpoint.resolveEndpoint('@https://own.example', false)).rejects.toThrow();
    await expect(endpoint.resolveEndpoint('@HTTPS://own.example', false, true)).resolves.toBe(
      'https://own.example',
    );
    await expect(endpoint.resolveEndpoint('@https://own.example', false)).resolves.toBe(
      'https://own.example',
    );
    await expect(endpoint.resolveEndpoint('@https://other.example', false)).rejects.toThrow();
  });

  it('turns to the new server at once, and stays there when it does not answer', async () => {
    server.fail('/rest/time', 0);
    // Not awaited, so that the next two checks run before the time request has failed: the switch
    // must not wait for the answer.
    const activation = endpoint.resolveEndpoint('Acme', true);
    expect(endpoint.activeEndpoint).toBe('http://acme.localhost:3000');
    expect(endpoint.getCompanyId()).toBe('acme');
    await expect(activation).rejects.toMatchObject({ status: 0 });
    expect(endpoint.activeEndpoint).toBe('http://acme.localhost:3000');
    expect(() => TestBed.inject(TimeService).getTimeImmediate()).toThrow(
      'getTimeImmediate before a successful update',
    );
  });

  it('has no server after an id without one', async () => {
    // Starts from a working endpoint, so that the undefined address below shows that the failed
    // activation cleared it.
    await endpoint.resolveEndpoint('acme', true);
    await expect(endpoint.resolveEndpoint('no/such', true)).rejects.toThrow();
    expect(endpoint.activeEndpoint).toBeUndefined();
    expect(endpoint.getResolutionError()).toBe('ROUTING_FAILED');
    expect(endpoint.getRESTEndpoint()).toBeUndefined();
  });

  it('derives the addresses of requests and sockets', () => {
    expect(endpoint.getWSEndpoint()).toBeUndefined();
    // Only the scheme at the start may change; the 'http' in the path has to stay.
    expect(endpoint.getWSEndpoint('https://a.example/http')).toBe('wss://a.example/http/ws');
    expect(endpoint.getWSEndpoint('http://a.example')).toBe('ws://a.example/ws');
    expect(endpoint.getRESTEndpoint('https://a.example')).toBe('https://a.example/rest');
  });
});

describe('the table of servers', () => {
  // Each row holds a title, an id, the rules and the expected address. "$" takes the part of the
  // id that the pattern leaves open: 'ab' under 'a$' gives 'b', so '1$' becomes '1b'. 'aba' is too
  // short for 'ab$ba', which needs four characters. The id 'x$&y' must be copied as it stands,
  // although '$&' has a meaning of its own in the replacement text of `String.replace`.
  it.each([
    [
      'the first pattern that fits',
      'ab',
      [
        ['a$', '1$'],
        ['$b', '2$'],
      ],
      '1b',
    ],
    [
      'prefix and suffix must not overlap',
      'aba',
      [
        ['ab$ba', '1'],
        ['$', '2'],
      ],
      '2',
    ],
    [
      'a pattern without "$" names one id',
      'ab',
      [
        ['a', '1'],
        ['ab', '2'],
      ],
      '2',
    ],
    ['nothing to put in for "$"', 'ab', [['ab', '1$']], undefined],
    ['two "$" in a pattern', 'ab', [['$a$', '1']], undefined],
    ['"$" more than once in the address', 'x$&y', [['$', '$/$']], 'x$&y/x$&y'],
  ] as [string, string, typeof settings.endpointRules, string | undefined][])(
    '%s',
    (_, id, rules, address) => {
      expect(applyRules(id, rules)).toBe(address);
    },
  );
});

describe('TimeService', () => {
  it('asks the server again after a minute', async () => {
    vi.useFakeTimers({ now: 1_000_000_000_000, toFake: ['Date'] });
    // The server runs 500 seconds ahead of the client, so an answer taken from the local clock
    // alone would show.
    const server = new FakeServer().on('/rest/time', () => Date.now() / 1000 + 500);
    setUpClient({ server });
    const time = TestBed.inject(TimeService);
    const read = () => new Promise(resolve => time.getTime().subscribe(resolve));

    await expect(read()).resolves.toBe(1_000_000_500);
    vi.setSystemTime(1_000_000_030_900);
    // 30.9 seconds later the kept time has moved on by 30 whole seconds, from 1,000,000,500 to
    // 1,000,000,530, without a second request.
    await expect(read()).resolves.toBe(1_000_000_530);
    expect(server.requests).toHaveLength(1);
    vi.setSystemTime(1_000_000_061_000);
    await read();
    expect(server.requests).toHaveLength(2);
    vi.useRealTimers();
  });
});
