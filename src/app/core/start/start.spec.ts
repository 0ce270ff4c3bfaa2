/*
 * Checks the small steps around the start: turning a fragment address into a path, reading the
 * configuration and the build's name, showing a failed start and filling the data layer. The
 * network is a replaced global fetch, which a test sets before it calls the code, and the page is
 * the test document itself. Both are shared by all tests here, so they are reset after each one.
 */
import { pushToDataLayer } from './data-layer';
import { leaveFragment } from './leave-fragment';
import { loadConfig, loadWebVersion } from './load-config';
import { showStartFailure } from './start-failure';

/**
 * The replacement ignores the requested address, so loadConfig and loadWebVersion get the same
 * answer until the next call. It builds a new Response per request, because a body can be read
 * only once.
 */
const answerWith = (body: string, type = 'application/json', status = 200) =>
  vi.stubGlobal('fetch', async () => new Response(body, { status, headers: { 'Content-Type': type } }));

// Without this, a replaced fetch, the mocked browser languages or an old loader would reach into
// the next test.
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  document.body.replaceChildren();
});

describe('an address with a fragment', () => {
  it.each([
    ['#/home?tab=2', 'https://client.example/home?tab=2'],
    ['#news', 'https://client.example/news'],
    ['#//evil.example', 'https://client.example//evil.example'],
    ['#https://evil.example', 'https://client.example/https://evil.example'],
    ['#@evil.example', 'https://client.example/@evil.example'],
    ['#', undefined],
    ['', undefined],
  ])('%s is replaced by %s', (hash, address) => {
    // Only the hash, the origin and a recording replace are handed over, so the test page itself
    // never navigates.
    const replace = vi.fn();
    const isLeaving = leaveFragment({
      hash,
      origin: 'https://client.example',
      replace,
    } as unknown as Location);
    expect(isLeaving).toBe(!!address);
    expect(replace.mock.calls).toEqual(address ? [[address]] : []);
    if (address) {
      expect(new URL(address).origin).toBe('https://client.example');
    }
  });
});

describe('the configuration', () => {
  it.each([
    ['is read, whatever else it holds', '{"pageTitle":"A","more":1}', { pageTitle: 'A', more: 1 }],
    ['may be empty', '{}', {}],
  ])('%s', async (_, body, config) => {
    answerWith(body);
    await expect(loadConfig()).resolves.toEqual(config);
  });

  // The second answer has status 200, so only its HTML content type shows that there is no such
  // file.
  it('may be missing, also where the server answers with the start page', async () => {
    answerWith('Not found', 'text/plain', 404);
    await expect(loadConfig()).resolves.toEqual({});
    answerWith('<!doctype html>', 'text/html; charset=utf-8');
    await expect(loadConfig()).resolves.toEqual({});
    await expect(loadWebVersion()).resolves.toBe('unknown');
  });

  // The last three are valid JSON but no plain objects, so parsing alone doesn't reject them.
  it.each(['{"pageTitle":', '[]', 'null', '"text"'])('stops the start when it is damaged: %s', async body => {
    answerWith(body);
    await expect(loadConfig()).rejects.toThrow();
  });

  // The body would pass as a configuration; the status alone must stop the start, unlike the 404
  // above.
  it('stops the start when the server fails', async () => {
    answerWith('{}', 'application/json', 503);
    await expect(loadConfig()).rejects.toThrow('503');
  });
});

it('reads the build’s name without its line break', async () => {
  answerWith('M64.Final\n', 'text/plain');
  await expect(loadWebVersion()).resolves.toBe('M64.Final');
});

describe('a failed start', () => {
  beforeEach(() => {
    // The loader starts hidden, so that the check for "flex" proves that the failure makes it
    // visible.
    document.body.innerHTML = '<div class="start-loader" style="display: none"><i></i></div>';
    vi.spyOn(navigator, 'languages', 'get').mockReturnValue(['de-DE']);
  });

  it.each([
    [
      'in the user’s language',
      () => answerWith('{"start_failed":"Kein Start","try_again":"Nochmals"}'),
      'Kein StartNochmals',
    ],
    [
      'in English without the texts',
      () => vi.stubGlobal('fetch', () => Promise.reject(new TypeError('offline'))),
      'Marlune couldn’t start. Please check your connection.Try again',
    ],
  ])('says so %s, and offers to try again', async (_, prepare, text) => {
    prepare();
    await showStartFailure();
    const message = document.querySelector<HTMLElement>('[role=alert]');
    // textContent joins the paragraph and the button without a space, hence "Kein StartNochmals".
    expect(message?.textContent).toBe(text);
    expect(message?.style.display).toBe('flex');
    expect(document.activeElement?.tagName).toBe('BUTTON');
  });
});

it('adds to the data layer of the page, or begins one', () => {
  const target = {} as Window & { dataLayer?: unknown[] };
  pushToDataLayer(target, { a: 1 });
  pushToDataLayer(target, { b: 2 });
  expect(target.dataLayer).toEqual([{ a: 1 }, { b: 2 }]);
});
