/*
 * Runs the search page in its routes against a FakeServer, from a typed text or an address to the
 * headings, links, messages and requests that follow. open() builds the page and returns helpers
 * that act on it and read it. Time is faked, so a text entered with type() stays pending until
 * pause() or search() moves the clock past the debounce. A test that needs other answers changes
 * the server before the request they are meant for.
 */
import { MatButtonToggleHarness } from '@angular/material/button-toggle/testing';
import { GlobalSearchItem, GlobalSearchResult } from '@app/api/model/global-search-result';
import { selectChatSearchResults } from '@app/core/store';
import { FakeServer } from '@testing/fake-server';
import { PageSetUp, openPage } from '@testing/page';
import { take } from 'rxjs';
import { searchRoutes } from '../search.routes';

const message = (messageId: number, channelId: number, text: string) =>
  ({ kind: 'MESSAGE', message: { messageId, channelId, message: text } }) as GlobalSearchItem;

/**
 * The kinds stand in another order than the page's headings, so the order seen there comes from
 * the page. Quiz 6 has no module, and channel 9 has no name in answerOf, which covers links with
 * missing data.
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
    // The faked clock also runs along with real time, so timers that no test advances still fire.
    vi.useFakeTimers({ shouldAdvanceTime: true });
    server = new FakeServer().on('/rest/search', () => answerOf(...HITS));
  });
  afterEach(() => vi.useRealTimers());

  // setUp replaces whole entries: a test that passes enterprise loses both flags set here and must
  // name those it needs.
  async function open(address: string, setUp?: PageSetUp) {
    const page = await openPage(address, {
      routes: [{ path: 'search', children: searchRoutes }],
      server,
      enterprise: { chatEnabled: true, streamsEnabled: true },
      ...setUp,
    });
    const field = page.host.querySelector('input')!;
    const type = (text: string) => {
      field.value = text;
      field.dispatchEvent(new Event('input'));
    };
    // 600 ms has to stay longer than APP_CONSTANTS.debounceInMs, or the tests would look before
    // the search is sent.
    const pause = () => vi.advanceTimersByTimeAsync(600);
    return {
      ...page,
      field,
      /** Types, and waits until the page takes the text for complete. */
      search: async (text: string) => {
        type(text);
        await pause();
      },
      type,
      pause,
      // Gives an empty string when the page shows neither, as it does beside hits.
      message: () => page.texts('trelva-empty-view p, trelva-loading-spinner').join(),
      asked: () => server.asked('/rest/search').map(url => new URL(url, 'http://x').search),
    };
  }

  it('asks once typing pauses, and shows the answer to the latest text alone', async () => {
    const requests = server.hold('/rest/search');
    const { search, message, texts, asked, address } = await open('/search');
    await search('ab');
    expect(message()).toBe('Please enter at least 3 characters to start the search.');
    expect([asked(), address()]).toEqual([[], '/search?searchString=ab']);

    await search('soup');
    await search('soups & co');
    expect(message()).toBe('loading');
    // The second request is answered first. The late answer to soup holds a contact, so a contact
    // heading would show if that answer were still heard.
    requests[1]!.answer(answerOf(HITS[1]!));
    requests[0]!.answer(answerOf(HITS[3]!));
    await vi.waitFor(() => expect(texts('h2')).toEqual(['quiz_results']));
    expect(asked()).toEqual(['?searchString=soup', '?searchString=soups%20%26%20co']);

    await search('so');
    await search('xyz');
    // Index 2 belongs to xyz, since so is too short to make a request.
    requests[2]!.answer(answerOf());
    await vi.waitFor(() => expect(message()).toBe('No results found'));
  });

  it('follows the address, but never lets its own update overwrite what is being typed', async () => {
    const { field, type, pause, asked, address, router, goTo, message, texts } = await open(
      '/search?searchString=soup&searchBy=NEWS',
    );
    expect(field.value).toBe('soup');
    await pause();
    type('soups');
    // The first router event comes while the address for soups is being written, so the longer
    // text is typed in the middle of that navigation.
    router.events.pipe(take(1)).subscribe(() => type('soups and more'));
    await pause();
    expect(field.value).toBe('soups and more');
    await pause();
    expect(address()).toBe('/search?searchString=soups%20and%20more&searchBy=NEWS');

    await goTo('/search?searchString=tea');
    expect(field.value).toBe('tea');
    // The debounce is not over yet: the page is loading because the field no longer matches the
    // answered text, not because a request is on its way.
    expect([message(), texts('h2')]).toEqual(['loading', []]);
    await pause();
    expect(asked().at(-1)).toBe('?searchString=tea');
  });

  it('leads each hit to its place, and the chat to the hits in messages', async () => {
    const { host, pause, texts, store } = await open('/search?searchString=soup', {
      enterprise: { streamsEnabled: true },
    });
    await pause();
    expect(texts('h2')).toEqual([
      'news_results',
      'stream_post_results',
      'message_results',
      'contact_results',
      'quiz_results',
      'file_results',
    ]);
    const links = [...host.querySelectorAll<HTMLAnchorElement>('li a')];
    // The file hit has no link here, which leaves 7 links for 8 hits. The blank text belongs to
    // channel 9, and the quiz without a module leads to the error page.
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

    // This is message 91. Both message hits are handed over, also the one from channel 3.
    links[3]!.click();
    expect(store.selectSignal(selectChatSearchResults)()).toMatchObject({
      messages: [{ messageId: 31 }, { messageId: 91 }],
      activeMessageId: 91,
      query: 'soup',
    });
  });

  it('names a file that is gone, beside the others', async () => {
    // The first file has no media, yet it keeps its place and its title.
    server.on('/rest/search', () => answerOf({ kind: 'FILE', highlightTitle: 'Old.pdf' }, HITS[0]!));
    const { search, texts } = await open('/search');
    await search('soup');
    expect(texts('trelva-global-search-file-item .text')).toEqual(['Old.pdf', 'Soup.pdf']);
  });

  it('filters by kind without asking again', async () => {
    const { loader, pause, texts, address, asked, message, goTo } = await open('/search?searchString=soup', {
      user: { role: 'ROLE_GUEST_USER' },
    });
    await pause();
    const tabs = await loader.getAllHarnesses(MatButtonToggleHarness);
    // A guest gets no toggle for stream posts although streams are enabled.
    expect(await Promise.all(tabs.map(tab => tab.getText()))).toEqual([
      'All',
      'news',
      'messages',
      'contacts',
      'learn',
      'files',
    ]);
    await tabs[3]!.check();
    expect(address()).toBe('/search?searchString=soup&searchBy=CONTACT');
    expect(texts('h2')).toEqual(['contact_results']);

    server.on('/rest/search', () => answerOf(HITS[0]!));
    await goTo('/search?searchString=pie&searchBy=NEWS');
    await pause();
    expect(message()).toBe('No results found');
    // One request was for soup and one for pie; the toggle made none. The lone file found for pie
    // is not news, hence the empty result above.
    expect(asked()).toHaveLength(2);
  });

  it('says when a search fails, and tries again', async () => {
    server.fail('/rest/search');
    const { search, message, press, texts } = await open('/search');
    await search('soup');
    await vi.waitFor(() => expect(message()).toBe('loading_failed'));
    server.heal('/rest/search');
    await press('try_again');
    await vi.waitFor(() => expect(texts('h2')).toHaveLength(6));
  });

  // The store outlives the page, so on return the old answer is there at once. Its hits outlast
  // the failed second request, while an empty answer has nothing to keep and gives way to the
  // failure message.
  it.each([
    ['keeps the hits', HITS, 'news_results', ''],
    ['says that it failed where there were none', [], undefined, 'loading_failed'],
  ])('asks again when the user comes back, and %s', async (_, items, heading, failure) => {
    server.on('/rest/search', () => answerOf(...items));
    const { goTo, pause, texts, message } = await open('/search?searchString=soup');
    await pause();
    await goTo('/home/1');
    server.fail('/rest/search');
    await goTo('/search?searchString=soup');
    expect(texts('h2')[0]).toBe(heading);
    await pause();
    expect(server.asked('/rest/search')).toHaveLength(2);
    expect(texts('h2')[0]).toBe(heading);
    expect(message()).toBe(failure);
  });
});
