/*
 * Drives the search page through the real router, store and effects, with a FakeServer in place of
 * the backend. open() sets up the test module, fills the store, navigates to an address and
 * returns helpers for typing, waiting and reading. Typing has no effect on requests until settle()
 * moves the faked clock past the debounce, so tests type, settle and then compare. Each test gets
 * a fresh server that finds HITS unless the test gives it another answer.
 */
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatButtonHarness } from '@angular/material/button/testing';
import { MatButtonToggleHarness } from '@angular/material/button-toggle/testing';
import { Router, provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { GlobalSearchItem, GlobalSearchResult } from '@app/api/model/global-search-result';
import { CurrentEnterpriseActions, CurrentUserActions, selectChatSearchResults } from '@app/core/store';
import { provideRootStore } from '@app/core/store/root-store';
import { provideEffects } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { take } from 'rxjs';
import { FakeServer, Refusal } from '../../../../../testing/fake-server';
import { searchRoutes } from '../../search.routes';

/**
 * Stands behind the ** route, so that leaving for an address such as /home/1 succeeds without the
 * page that belongs there.
 */
@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class EmptyPage {}

const message = (messageId: number, channelId: number, text: string) =>
  ({ kind: 'MESSAGE', message: { messageId, channelId, message: text } }) as GlobalSearchItem;

/**
 * The file comes first and the news last, the reverse of their places on the page. Several entries
 * are edge cases: markup in a title and in a news text, a quiz without a module, and a message in
 * channel 9, which answerOf does not name.
 */
const HITS: GlobalSearchItem[] = [
  {
    kind: 'FILE',
    media: { mediaUUID: 'a', name: 'a.pdf' },
    highlightTitle: '<b>Soup</b>.pdf',
    highlightDescription: '',
  },
  { kind: 'QUIZ', quiz: { id: 5, title: 'Soups', moduleId: 4, moduleName: 'Kitchen' } },
  { kind: 'QUIZ', quiz: { id: 6, title: 'Old soups' } },
  { kind: 'CONTACT', contact: { userId: 7, screenName: 'Ann Soup' } },
  message(31, 3, 'Soup?'),
  message(91, 9, 'No soup'),
  { kind: 'STREAM_POST', streamPost: { id: 2, title: 'Soup of the day', message: '', stream: { id: 8 } } },
  { kind: 'NEWS', news: { id: 1, title: 'New soup', message: '<img src=x onerror=alert(1)>Hot' } },
];
const answerOf = (...items: GlobalSearchItem[]): GlobalSearchResult => ({
  allHighlightedTerms: [],
  channels: [{ channelId: 3, channelName: 'Lunch' }],
  items,
});

describe('the search page', () => {
  let server: FakeServer;

  beforeEach(() => {
    // Besides the steps that settle() takes, the faked clock moves on with real time.
    vi.useFakeTimers({ shouldAdvanceTime: true });
    server = new FakeServer().on('/rest/search', () => answerOf(...HITS));
  });
  afterEach(() => vi.useRealTimers());

  // enterprise is spread over the two flags, so a test can turn one off and keep the other.
  async function open(address: string, { enterprise = {}, role = 'ROLE_USER' } = {}) {
    TestBed.configureTestingModule({
      providers: [
        server.provide(),
        provideRootStore(),
        provideEffects(),
        provideRouter([
          { path: 'search', children: searchRoutes },
          { path: '**', component: EmptyPage },
        ]),
        provideTranslateService(),
      ],
    });
    const store = TestBed.inject(Store);
    // The store is filled before the harness is created, since create() already navigates and the
    // page reads the flags and the role as it renders.
    store.dispatch(
      CurrentEnterpriseActions.setCurrentEnterpriseData({
        enterprise: { chatEnabled: true, streamsEnabled: true, ...enterprise },
      }),
    );
    store.dispatch(
      CurrentUserActions.setCurrentUserData({ userProfile: { userId: 1, permissions: {}, role } as never }),
    );
    const router = await RouterTestingHarness.create(address);
    const { fixture } = router;
    const loader = TestbedHarnessEnvironment.loader(fixture);
    const host = fixture.nativeElement as HTMLElement;
    // Looked up once: after the page is left and opened again, this still points to the old input.
    const field = host.querySelector('input')!;
    // Without a harness: those wait for the answers that some tests hold back.
    const type = (text: string) => {
      field.value = text;
      field.dispatchEvent(new Event('input'));
    };
    // Has to outlast APP_CONSTANTS.debounceInMs; with a longer debounce the requests would not
    // have been sent yet.
    const settle = () => vi.advanceTimersByTimeAsync(600);
    const texts = (selector: string) =>
      [...host.querySelectorAll(selector)].map(({ textContent }) => textContent.trim());
    return {
      store,
      router,
      loader,
      host,
      field,
      texts,
      /** Types, and waits until the page takes the text for complete. */
      search: async (text: string) => {
        type(text);
        await settle();
      },
      type,
      settle,
      message: () => texts('trelva-empty-view p, trelva-loading-spinner').join(),
      address: () => TestBed.inject(Router).url,
      // Keeps the query string as it was sent, percent-encoding included. The base is there
      // because URL needs an absolute address.
      asked: () => server.asked('/rest/search').map(url => new URL(url, 'http://x').search),
    };
  }

  it('asks once typing pauses, and shows the answer to the latest text alone', async () => {
    // Each request leaves its resolve function here, so answers[0] settles the first request
    // whenever the test chooses.
    const answers: ((answer: GlobalSearchResult) => void)[] = [];
    server.on('/rest/search', () => new Promise(resolve => answers.push(resolve)));
    const { search, message, texts, asked, address } = await open('/search');
    await search('ab');
    expect(message()).toBe('Please enter at least 3 characters to start the search.');
    expect([asked(), address()]).toEqual([[], '/search?searchString=ab']);

    await search('soup');
    await search('soups & co');
    expect(message()).toBe('loading');
    // The answers arrive in reverse: the quiz for the latest text, then a contact for the older
    // one, which must not appear.
    answers[1]!(answerOf(HITS[1]!));
    answers[0]!(answerOf(HITS[3]!));
    await vi.waitFor(() => expect(texts('h2')).toEqual(['quiz_results']));
    expect(asked()).toEqual(['?searchString=soup', '?searchString=soups%20%26%20co']);

    // This text makes no request, which is why xyz is answered by answers[2].
    await search('so');
    await search('xyz');
    answers[2]!(answerOf());
    await vi.waitFor(() => expect(message()).toBe('No results found'));
  });

  it('follows the address, but never lets its own update overwrite what is being typed', async () => {
    const { field, type, settle, asked, address, router } = await open(
      '/search?searchString=soup&searchBy=NEWS',
    );
    expect(field.value).toBe('soup');
    await settle();
    type('soups');
    // Typing on at the first router event puts the longer text into the field while the address
    // for soups is still being written. If the page took that address for news, the field would
    // fall back to soups.
    TestBed.inject(Router)
      .events.pipe(take(1))
      .subscribe(() => type('soups and more'));
    await settle();
    expect(field.value).toBe('soups and more');
    await settle();
    expect(address()).toBe('/search?searchString=soups%20and%20more&searchBy=NEWS');

    await router.navigateByUrl('/search?searchString=tea');
    expect(field.value).toBe('tea');
    await settle();
    expect(asked().at(-1)).toBe('?searchString=tea');
  });

  it('leads each hit to its place, and the chat to the hits in messages', async () => {
    const { host, settle, texts, store } = await open('/search?searchString=soup', {
      enterprise: { chatEnabled: false },
    });
    await settle();
    // Message hits are listed even with chat disabled.
    expect(texts('h2')).toEqual([
      'news_results',
      'stream_post_results',
      'message_results',
      'contact_results',
      'quiz_results',
      'file_results',
    ]);
    const links = [...host.querySelectorAll<HTMLAnchorElement>('li a')];
    // Channel 9 has no name, so its link has no text, and quiz 6 has no module to lead to, so it
    // goes to the error page. The file is not among these links.
    expect(links.map(link => [link.textContent.trim(), link.getAttribute('href')])).toEqual([
      ['New soup', '/home/1'],
      ['Soup of the day', '/streams/subscribed/category/parent/details/8/posts/2'],
      ['Lunch', '/messages/3'],
      ['', '/messages/9'],
      ['Ann Soup', '/profile/7'],
      ['Soups', '/learn/4/content/5'],
      ['Old soups', '/error/unavailable'],
    ]);
    expect(host.querySelector('[onerror]')).toBeNull();

    // The link of message 91. The chat receives the hits of both channels, with the clicked one
    // active and the text of the field as the query.
    links[3]!.click();
    expect(store.selectSignal(selectChatSearchResults)()).toMatchObject({
      messages: [{ messageId: 31 }, { messageId: 91 }],
      activeMessageId: 91,
      query: 'soup',
    });
  });

  it('filters by kind without asking again', async () => {
    const { loader, settle, texts, address, asked, message, router } = await open(
      '/search?searchString=soup',
      {
        role: 'ROLE_GUEST_USER',
      },
    );
    await settle();
    const tabs = await loader.getAllHarnesses(MatButtonToggleHarness);
    // There is no toggle for stream posts here: streams are enabled, but the user is a guest.
    expect(await Promise.all(tabs.map(tab => tab.getText()))).toEqual([
      'All',
      'news',
      'messages',
      'contacts',
      'learn',
      'files',
    ]);
    // The fourth toggle is contacts. Checking it changes the address, and the hits are narrowed
    // from what the store holds.
    await tabs[3]!.check();
    expect(address()).toBe('/search?searchString=soup&searchBy=CONTACT');
    expect(texts('h2')).toEqual(['contact_results']);

    // From here on the server finds a file alone, which the NEWS filter hides, so the page says
    // that there are no results despite one hit.
    server.on('/rest/search', () => answerOf(HITS[0]!));
    await router.navigateByUrl('/search?searchString=pie&searchBy=NEWS');
    await settle();
    expect(message()).toBe('No results found');
    expect(asked()).toHaveLength(2);
  });

  it('says when a search fails, and tries again', async () => {
    server.on('/rest/search', () => {
      throw new Refusal(503);
    });
    const { search, message, loader, texts } = await open('/search');
    await search('soup');
    await vi.waitFor(() => expect(message()).toBe('loading_failed'));
    server.heal('/rest/search');
    // The field still holds soup; the button sends the same text again without any typing.
    await (await loader.getHarness(MatButtonHarness.with({ text: 'try_again' }))).click();
    await vi.waitFor(() => expect(texts('h2')).toHaveLength(6));
  });

  // Leaving removes the page but not the store, so the first answer is still there on return. For
  // HITS the headings stand before and after the refused request, with no message. For an empty
  // answer there is no heading at either point, and the failure is shown once the request has been
  // refused.
  it.each([
    ['keeps the hits', HITS, 'news_results', ''],
    ['says that it failed where there were none', [], undefined, 'loading_failed'],
  ])('asks again when the user comes back, and %s', async (_, items, heading, failure) => {
    server.on('/rest/search', () => answerOf(...items));
    const { router, settle, texts, message } = await open('/search?searchString=soup');
    await settle();
    await router.navigateByUrl('/home/1');
    server.on('/rest/search', () => {
      throw new Refusal(503);
    });
    await router.navigateByUrl('/search?searchString=soup');
    expect(texts('h2')[0]).toBe(heading);
    await settle();
    expect(server.asked('/rest/search')).toHaveLength(2);
    expect(texts('h2')[0]).toBe(heading);
    expect(message()).toBe(failure);
  });
});
