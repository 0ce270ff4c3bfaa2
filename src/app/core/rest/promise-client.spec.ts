/*
 * Checks the clients built by `promiseClient` against a fake server, from the address they ask to
 * the value or error they give back. Each test gets a new server and an `Endpoint` that names
 * `ACTIVE` unless told otherwise. The clients come from the injector, so the real path through
 * `HttpClient` is used.
 */
import { TestBed } from '@angular/core/testing';
import { Endpoint } from '@app/core/endpoint/endpoint';
import { setUpClient } from '@testing/client';
import { FakeServer } from '@testing/fake-server';
import { AuthApiService } from '@app/compat/api/auth-api.service';
import { ChatApiService } from './chat-api.service';
import { NewsApiService } from '@app/compat/api/news-api.service';
import { ReportingApiService } from './reporting-api.service';

const ACTIVE = 'https://acme.example';

describe('A client that answers with promises', () => {
  let server: FakeServer;
  const client = <T>(type: new () => T) => TestBed.inject(type);
  const answer = (body: unknown) => server.on('/', () => body);

  beforeEach(() => {
    // The client passes `undefined` when no server is named, and the default parameter turns that
    // into `ACTIVE`.
    const endpoint = { getWebBase: (server = ACTIVE) => server };
    ({ server } = setUpClient({ providers: [{ provide: Endpoint, useValue: endpoint }] }));
  });

  // The calls are wrapped in functions because this table is built before `beforeEach` has set up
  // the injector.
  it.each<[string, () => unknown, string]>([
    [
      'joins lists by commas',
      () => client(NewsApiService).listNewsForUserUsingGET([3, 5], ['IMAGE', 'VIDEO']),
      `${ACTIVE}/rest/news/list?teamIds=3%2C5&attachmentTypes=IMAGE%2CVIDEO`,
    ],
    [
      'sends an empty list',
      () => client(NewsApiService).listNewsForUserUsingGET([]),
      `${ACTIVE}/rest/news/list?teamIds=`,
    ],
    [
      'encodes more than the main clients',
      () => client(NewsApiService).proposeTagsUsingGET("it's (1)*"),
      `${ACTIVE}/rest/news/tags?prefix=it%27s%20%281%29%2A`,
    ],
    [
      'leaves out what is absent',
      () => client(ChatApiService).listChannelsUsingGET(undefined, 20),
      `${ACTIVE}/rest/chat/channels?pageSize=20`,
    ],
    [
      'asks another server when told to',
      () => client(ChatApiService).getChannelUsingGET(0, 'https://other.example'),
      'https://other.example/rest/chat/channel/0/get',
    ],
  ])('%s', (_, call, address) => {
    // Only the address matters here, so the promise of the call is not awaited.
    server.hold('/');
    call();
    expect(server.asked('/')).toEqual([address]);
  });

  it('resolves with what the answer holds: JSON, text or a file', async () => {
    // The quotes belong to the JSON text, and parsing takes them off.
    answer('"WEAK"');
    expect(await client(AuthApiService).calculateStrengthUsingPOST({ newPassword: 'x' })).toBe('WEAK');

    // This is not valid JSON, so the content is passed on as it came.
    answer('https://login.example');
    expect(await client(AuthApiService).samlLoginUsingGET()).toBe('https://login.example');

    const file = new Blob(['a,b']);
    answer(file);
    // Server and settings come after the operation's own parameters, so an `undefined` has to hold
    // the server's place.
    const report = client(ReportingApiService).exportQuizPlaysUsingGET(
      'CSV',
      undefined,
      7,
      undefined,
      undefined,
      {
        responseType: 'blob',
      },
    );
    // It is the same object: with a `responseType` the content is neither parsed nor converted.
    expect(await report).toBe(file);
    expect(server.asked('/export')).toEqual([
      `${ACTIVE}/rest/reports/quizzes/quizplays/export?userId=7&format=CSV`,
    ]);
  });

  it('rejects with the record in which the server says why', async () => {
    // The body arrives as text, and the client replaces it with the parsed record in `error`.
    server.fail('/', 429, '{"errorCode":"RATE_LIMITED"}');
    await expect(client(ChatApiService).getChannelUsingGET(7)).rejects.toMatchObject({
      status: 429,
      error: { errorCode: 'RATE_LIMITED' },
    });
  });

  it('throws for a missing parameter before there is a promise', () => {
    // The check runs before any promise exists, so a `.catch` on the result would miss this error.
    expect(() => client(ChatApiService).getChannelUsingGET(undefined as never)).toThrow(
      'Required parameter channelId was null or undefined when calling getChannelUsingGET.',
    );
    expect(server.requests).toEqual([]);
  });
});
