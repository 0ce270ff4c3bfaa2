/*
 * Checks how answers of the server are mended or refused before a caller sees them, by way of the
 * API services themselves. A case names a call and an answer; ask sets up a client whose fake
 * server gives that answer under /rest/, makes the call and promises the first value.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { NewsApiService as LegacyNewsApiService } from '@app/compat/api/news-api.service';
import { setUpClient } from '@testing/client';
import { FakeServer } from '@testing/fake-server';
import { Observable, firstValueFrom, from } from 'rxjs';
import { EnterprisesApiService } from '../enterprises/enterprises-api.service';
import { NewsApiService } from '../news/news-api.service';

describe('what the server answers', () => {
  const news = () => TestBed.inject(NewsApiService);
  // Functions rather than Observables, since TestBed.inject has to wait until ask has called
  // setUpClient.
  const CALLS = {
    feed: () => news().listNewsForUserWithWebclientDataUsingGET(),
    posts: () => news().listNewsForUserUsingGET(),
    post: () => news().getDetailsUsingGET(1),
    response: () => news().getDetailsUsingGET(1, 'response'),
    count: () => news().countNewsForUserUsingGET(),
    deletion: () => news().deleteNewsUsingPOST(1),
    company: () => TestBed.inject(EnterprisesApiService).getEnterprisePublicProfileUsingGET(1),
    'older posts': () => from(TestBed.inject(LegacyNewsApiService).listNewsForUserUsingGET()),
  } satisfies Record<string, () => Observable<unknown>>;
  type Call = keyof typeof CALLS;

  function ask(call: Call, answer: unknown): Promise<unknown> {
    setUpClient({ server: new FakeServer().on('/rest/', () => answer) });
    return firstValueFrom<unknown>(CALLS[call]());
  }

  // What the required fields of a post read as when they are absent: an empty text, list or
  // record.
  const bare = { message: '', tags: [], attachedMedia: [], user: {}, target: {} };

  it.each<[Call, unknown, object]>([
    ['feed', { ravlexSurveys: null }, { news: [], ravlexSurveys: undefined }],
    ['feed', { news: [null, { messageId: 1, tags: null }] }, { news: [{ messageId: 1, ...bare }] }],
    ['post', { icon: null, extra: { deep: null } }, { icon: undefined, extra: { deep: undefined }, ...bare }],
    ['response', { message: null }, { body: bare }],
    ['feed', {}, { news: [] }],
    ['posts', null, []],
    ['older posts', '[{"user":null}]', [bare]],
    ['older posts', '', []],
    ['company', { baseColour: null }, { baseColour: null }],
  ])('%s: %j is read as its type promises', async (call, answer, expected) => {
    expect(await ask(call, answer)).toMatchObject(expected);
  });

  // An empty record passes as a feed but not as a post, whose shape has text fields. In a list of
  // posts, 7 is refused because it is no record.
  it.each<[Call, unknown]>([
    ['feed', []],
    ['feed', { news: {} }],
    ['feed', { news: [], pendingSurveys: 'none' }],
    ['posts', {}],
    ['posts', [7]],
    ['post', null],
    ['post', {}],
    ['post', { user: [] }],
    ['count', {}],
    ['older posts', '<html>'],
  ])('%s: %j is a failed request', async (call, answer) => {
    await expect(ask(call, answer)).rejects.toBeInstanceOf(HttpErrorResponse);
  });

  // Null passes unchanged here because the verb is POST; the same null for a post read by GET
  // fails above.
  it('may be nothing after a change', async () => {
    expect(await ask('deletion', null)).toBeNull();
  });
});
