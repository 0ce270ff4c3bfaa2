/*
 * Checks the behaviour that the clients built by legacyClient share, using four of them as
 * samples. A fake HTTP backend catches the requests, so a test makes a call, takes the request
 * with sent() and then looks at its address or answers it. The cases cover the encoding of
 * queries, the choice of server, the reading of answers and both ways of failing.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Endpoint } from '@app/core/endpoint/endpoint';
import { AuthApiService } from './auth-api.service';
import { ChatApiService } from './chat-api.service';
import { NewsApiService } from './news-api.service';
import { ReportingApiService } from './reporting-api.service';

const ACTIVE = 'https://acme.example';

describe('A client of the older pages', () => {
  let http: HttpTestingController;
  // Injects only when called, which must be after beforeEach has configured the module.
  const client = <T>(type: new () => T) => TestBed.inject(type);
  // Throws unless exactly one request is open, and takes it off the open ones, so a test can use
  // it again for its next call.
  const sent = () => http.expectOne(() => true);

  beforeEach(() => {
    // The testing provider has to follow provideHttpClient, because it replaces the backend set
    // there. The fake Endpoint returns the server it is given, or ACTIVE when that is undefined.
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: Endpoint, useValue: { getWebBase: (server = ACTIVE) => server } },
      ],
    });
    http = TestBed.inject(HttpTestingController);
  });

  // Each row holds a title, a call and the expected address. The calls are wrapped in functions
  // because the table is built before beforeEach runs. The list [3, 5] becomes "3,5" and then
  // 3%2C5, while an undefined argument leaves no trace in the query.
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
    // The request is out as soon as the call returns, so nothing is awaited before sent().
    call();
    expect(sent().request.urlWithParams).toBe(address);
  });

  it('resolves with what the answer holds: JSON, text or a file', async () => {
    const strength = client(AuthApiService).calculateStrengthUsingPOST({ newPassword: 'x' });
    // The quotes belong to the body, which is read as JSON; the address flushed further down is
    // not JSON and stays text.
    sent().flush('"WEAK"');
    expect(await strength).toBe('WEAK');

    // The answer must be flushed before the await, which would otherwise wait forever.
    const text = client(AuthApiService).samlLoginUsingGET();
    sent().flush('https://login.example');
    expect(await text).toBe('https://login.example');

    const file = new Blob(['a,b']);
    const reporting = client(ReportingApiService);
    // The arguments go by position, with undefined for filters left out and the request settings
    // last.
    const report = reporting.exportQuizPlaysUsingGET('CSV', undefined, 7, undefined, undefined, {
      responseType: 'blob',
    });
    const request = sent();
    expect(request.request.urlWithParams).toBe(
      `${ACTIVE}/rest/reports/quizzes/quizplays/export?userId=7&format=CSV`,
    );
    request.flush(file);
    expect(await report).toBe(file);
  });

  it('rejects with the record in which the server says why', async () => {
    const answer = client(ChatApiService).getChannelUsingGET(7);
    // The body is flushed as a string, yet the rejection carries it as a parsed record.
    sent().flush('{"errorCode":"RATE_LIMITED"}', { status: 429, statusText: 'Too Many Requests' });
    await expect(answer).rejects.toMatchObject({ status: 429, error: { errorCode: 'RATE_LIMITED' } });
  });

  it('throws for a missing parameter before there is a promise', () => {
    // The error is thrown by the call itself and not through a rejected promise, hence the
    // wrapping function.
    expect(() => client(ChatApiService).getChannelUsingGET(undefined as never)).toThrow(
      'Required parameter channelId was null or undefined when calling getChannelUsingGET.',
    );
    // No request may be left open, which proves that the failed call sent none.
    http.verify();
  });
});
