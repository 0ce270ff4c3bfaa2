/*
 * Checks the external content view from both sides of its frame: against a fake server, and with
 * the test speaking in place of the framed page. Messages from that page are simulated as events
 * on the window, while those to it are caught by a mock of its `postMessage`. The annotation specs
 * start from a frame that has reported its load and been given the stored annotations, then
 * compare what the server was asked with what the frame was told. The earlier specs build the view
 * themselves, since they look at the time before that report or at loads that fail.
 */
import { HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { LearningContentAnnotationsApiService } from '@app/api/learning-content-annotations/learning-content-annotations-api.service';
import { QuizLogicApiService } from '@app/api/quiz-logic/quiz-logic-api.service';
import { NEVER, firstValueFrom, of } from 'rxjs';
import { MessageToClient } from '@app/core/content-frame/frame-protocol';
import { AccountStorageService } from '@app/core/session/accounts/account-storage.service';
import { AudioPlayerComponent } from '@app/shared/media/audio-player/audio-player.component';
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { AnnotationsService } from './data/annotations.service';
import { QuizExternalContentComponent } from './quiz-external-content.component';

/**
 * Has to differ from the client's own origin, or `frameSrc` would refuse the address and there
 * would be no frame to test.
 */
const ORIGIN = 'https://contents.trelva.example';
/**
 * Holds the script name that `findAddress` looks for in the body. With it the view keeps its tools
 * and waits for the page's report.
 */
const HOST_PAGE = '<script type="module">import "./marlune-annotation.js"</script>';
const ANNOTATIONS = '/rest/learning/content/9/annotations';
const NOTE = {
  id: 3,
  learningContentId: 9,
  selectedText: 'beans',
  position: '{}',
  highlighted: true,
  comment: '<p>Hm</p>',
};
/**
 * In the order 3, 5, 4, 6 the bookmarks come last, so putting them first is a visible change. 3 is
 * a note, 5 a highlight without a comment.
 */
const STORED = [
  NOTE,
  { ...NOTE, id: 5, comment: undefined },
  ...[4, 6].map(id => ({ id, learningContentId: 9, selectedText: 'tea', position: '{}', bookmark: true })),
];

/**
 * Without a `learningContentUUID` the address is simply `contentUrl` and no host page is asked
 * for. `inputs` comes last in the spread, so a test can override any of the defaults.
 */
function open(inputs: object, server = new FakeServer()) {
  const content = { quizId: 9, moduleId: 5, contentType: 'HTML', contentUrl: `${ORIGIN}/page.html` };
  const user = { companyId: 'acme', username: 'ann' };
  return openPage(QuizExternalContentComponent, { server, user, inputs: { ...content, ...inputs } });
}

/** The view, with the test in the place of the page in its frame, which has drawn what the server has. */
async function openFrame(server = new FakeServer(), inputs = {}) {
  const page = await open(
    inputs,
    server.on(`GET ${ANNOTATIONS}?`, () => STORED),
  );
  const source = page.host.querySelector('iframe')!.contentWindow!;
  // Keeps the messages from the real window and records the arguments of each call: the JSON text,
  // then the target origin.
  const posted = vi.spyOn(source, 'postMessage').mockImplementation(() => undefined);
  const say = async (message: object & Pick<MessageToClient, 'key'>) => {
    window.dispatchEvent(
      new MessageEvent('message', { source, origin: ORIGIN, data: JSON.stringify(message) }),
    );
    await page.settle();
  };
  // The extra fields are spread in because TypeScript reports unknown properties in an object
  // literal, but not in what is spread into it.
  const click = (annotation: object) => say({ key: 'MARLUNE_HIGHLIGHT_MENU', ...{ annotation } });
  const select = (selection: string, existingAnnotation: object[] = []) =>
    say({ key: 'MARLUNE_TRIGGER_MENU', ...{ selection, range: { selection }, existingAnnotation } });
  const heard = () => posted.mock.calls.map(([text]) => JSON.parse(String(text)) as Record<string, unknown>);
  // The report of the load has to come first: opened without a UUID, the view has no tools until
  // then.
  await say({ key: 'MARLUNE_IFRAME_LOADED' });
  await say({ key: 'MARLUNE_LOAD_ANNOTATION' });
  // `splice(0)` takes the first message and empties the record at once, so `heard()` later tells
  // just what was posted after the opening.
  const [drawn] = posted.mock.calls.splice(0);
  return { page, say, click, select, heard, drawn };
}

afterEach(() => localStorage.clear());

describe('the frame’s address', () => {
  // The first two have the opaque origin "null", which differs from the client's, so comparing
  // origins alone would let them through; the check for a web address has to stop them. The last
  // is a proper web address and fails on its origin.
  it.each([
    ['XAPI', 'javascript:alert(1)'],
    ['LTI', 'data:text/html,a'],
    ['TASKBASE', undefined],
    ['HTML', `${location.origin}/page.html`],
  ])('of a %s content is not loaded when it is %s', async (contentType, contentUrl) => {
    const page = await open({ contentType, contentUrl, isFormPost: contentType === 'LTI' });
    expect(page.host.querySelector('iframe, form')).toBeNull();
    expect(page.text()).toBe('content_cannot_be_shown');
  });

  // Both have a UUID, but `allowPrint` is looked at first in `findAddress`, so the second asks for
  // the printable copy. Two requests are the failed one and its repetition.
  it.each([
    [{ learningContentUUID: 'abc' }, '/rest/learning/content/annotations/abc'],
    [{ learningContentUUID: 'abc', allowPrint: true }, '/rest/apps/9/print'],
  ])('can be asked for again after a failure', async (inputs, address) => {
    const page = await open(inputs, new FakeServer().fail(address));
    expect(page.host.querySelector('iframe, trelva-loading-spinner')).toBeNull();
    await page.press('try_again');
    expect(page.server.asked(address)).toHaveLength(2);
  });
});

it('shows the printable copy without waiting for a report of its load', async () => {
  const printable = new HttpResponse({ body: '', url: `${ORIGIN}/print.html` });
  vi.spyOn(QuizLogicApiService.prototype, 'printHtmlContentUsingGET').mockReturnValueOnce(
    of(printable) as never,
  );
  const page = await open({ allowPrint: true });
  expect(page.host.querySelector('iframe')?.src).toBe(printable.url);
  expect(page.host.querySelector('.waiting, trelva-loading-spinner')).toBeNull();
});

it.each([
  ['no host page', {}],
  ['a page of another site', { learningContentUUID: 'abc' }],
])('shows a content with %s, and its tools as soon as that reports its load', async (_, inputs) => {
  // Has a script and the text of an iframe, but not the name of the host script. That name alone
  // decides, so `hasTools` turns false and nothing waits.
  const body = '<script>const player = "<iframe></iframe>";</script>';
  const hostPage = new HttpResponse({ body, url: `${ORIGIN}/marlune-frame.html` });
  const api = LearningContentAnnotationsApiService.prototype;
  vi.spyOn(api, 'getLearningContentForAnnotationUsingGET').mockReturnValue(of(hostPage) as never);
  const page = await open(inputs);
  const frame = page.host.querySelector('iframe')!;
  const waiting = () => page.host.querySelector('.waiting, trelva-loading-spinner, trelva-content-toolbar');
  expect(waiting(), 'while its pictures load').toBeNull();
  frame.dispatchEvent(new Event('load'));
  await page.settle();
  expect(waiting()).toBeNull();
  const { origin } = new URL(frame.src);
  const data = '{"key":"MARLUNE_IFRAME_LOADED"}';
  // The report gives the tools back even after `findAddress` or the load event has taken them
  // away.
  window.dispatchEvent(new MessageEvent('message', { source: frame.contentWindow, origin, data }));
  await page.settle();
  expect(page.button('more_actions')).toBeDefined();
});

it('offers to load an article again that has not arrived after half a minute', async () => {
  const hostPage = new HttpResponse({ body: HOST_PAGE, url: `${ORIGIN}/marlune-frame.html` });
  const api = LearningContentAnnotationsApiService.prototype;
  const asked = vi
    .spyOn(api, 'getLearningContentForAnnotationUsingGET')
    .mockReturnValue(of(hostPage) as never);
  // Must precede `open`, which starts the timer of `PATIENCE_MS`. Faking just these two functions
  // leaves the other clocks running.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const page = await open({ learningContentUUID: 'abc' });
  expect(page.button('try_again')).toBeUndefined();
  await vi.advanceTimersByTimeAsync(30_000);
  vi.useRealTimers();
  await page.settle();
  asked.mockClear();
  // The address is the same as before, so a plain comparison would leave the frame alone. `loads`
  // goes up with each answer and makes `frameSrc` a new object, which sets `src` once more.
  const filled = vi.spyOn(page.host.querySelector('iframe')!, 'src', 'set');
  await page.press('try_again');
  expect([asked.mock.calls.length, filled.mock.calls.length]).toEqual([1, 1]);
  expect([!!page.host.querySelector('trelva-loading-spinner'), page.button('try_again')]).toEqual([
    true,
    undefined,
  ]);
});

it('says that an article could not be loaded in whose frame the browser shows a page of its own', async () => {
  const hostPage = new HttpResponse({ body: HOST_PAGE, url: `${ORIGIN}/marlune-frame.html` });
  const api = LearningContentAnnotationsApiService.prototype;
  vi.spyOn(api, 'getLearningContentForAnnotationUsingGET').mockReturnValue(of(hostPage) as never);
  const page = await open({ learningContentUUID: 'abc' });
  // A load without a report, while the tools are still expected, and a window that contains no
  // frame of its own: `showWithoutTools` takes that as broken. The retry raises `loads`, which
  // resets `isBroken`.
  page.host.querySelector('iframe')!.dispatchEvent(new Event('load'));
  await page.settle();
  expect(page.text('[role=alert]')).toBe('loading_failed');
  await page.press('try_again');
  expect([page.text('[role=alert]'), !!page.host.querySelector('trelva-loading-spinner')]).toEqual([
    undefined,
    true,
  ]);
});

it('offers the same for an article of which not even the address has arrived', async () => {
  const api = LearningContentAnnotationsApiService.prototype;
  // No address ever comes, yet the time runs: the UUID alone makes `hasTools` true, and so
  // `isWaiting`.
  vi.spyOn(api, 'getLearningContentForAnnotationUsingGET').mockReturnValue(NEVER as never);
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const page = await open({ learningContentUUID: 'abc' });
  await vi.advanceTimersByTimeAsync(30_000);
  vi.useRealTimers();
  await page.settle();
  expect(page.button('try_again')).toBeDefined();
});

// Entering the mode leaves the counter at 0, which `setBookmarksOrder` reads as 1 and caps at the
// number of ids. [6, 4, 4] becomes 6 and 4, so 1/2. Of the invented ones, {} and ".." become NaN,
// null becomes 0 and 99 is unknown; none has a record, so the cap gives 0/0.
it.each([
  ['each once', [6, 4, 4], '1/2'],
  ['but none that it invents', [{}, null, '..', 99], '0/0'],
  ['but no text in place of a list', '46', '0/0'],
])('counts the bookmarks that the frame reports, %s', async (_, bookmarkIds, counter) => {
  const { page, say } = await openFrame();
  await page.press('more_actions');
  await page.press('bookmark');
  await say({ key: 'MARLUNE_ANNOTATION_SORT_BOOKMARKS', ...{ bookmarkIds } });
  expect(page.text('.counter')).toBe(counter);
});

describe('annotating', () => {
  it('hands the stored annotations to the frame’s origin only, the bookmarks first', async () => {
    const [message, origin] = (await openFrame()).drawn!;
    expect(JSON.parse(String(message))).toMatchObject({
      key: 'MARLUNE_ANNOTATION_LOADED',
      annotations: [{ id: 4 }, { id: 6 }, { id: 3 }, { id: 5 }],
    });
    expect(origin).toBe(ORIGIN);
  });

  it('draws every highlight that was saved, and leaves the menu of a newer selection open', async () => {
    const { page, select, heard } = await openFrame();
    const requests = page.server.hold(`POST ${ANNOTATIONS}?moduleId=5`);
    for (const text of ['one', 'two']) {
      await select(text);
      await page.press('highlight');
      await page.press('highlight');
    }
    await select('three');
    // The index serves as the id, so the first highlight gets 0, which must count as an id like
    // any other.
    requests.forEach((request, id) => request.answer({ id }));
    await vi.waitFor(() =>
      expect(heard()).toMatchObject([{ annotation: { id: 0 } }, { annotation: { id: 1 } }]),
    );
    await page.settle();
    expect(page.button('highlight')).toBeDefined();
  });

  it.each([
    ['cancel', 0],
    ['replace', 1],
  ])('keeps an overlapped note after "%s" when no highlight comes of it', async (answer, requests) => {
    const { page, select, heard } = await openFrame(new FakeServer().fail(`POST ${ANNOTATIONS}`));
    // The id arrives as text, and `find` turns it into the number 3. Whether the question is
    // cancelled or the saving fails, the frame must hear nothing, for the old note still stands.
    await select('beans', [{ id: '3', highlighted: 'true' }]);
    await page.press('highlight');
    const dialog = await page.dialog();
    await dialog.press(answer);
    await vi.waitFor(() => expect(dialog.isOpen()).toBe(false));
    await page.settle();
    expect(page.server.asked(`POST ${ANNOTATIONS}`)).toHaveLength(requests);
    expect(heard()).toEqual([]);
  });

  it.each([
    ['highlight', { highlighted: true }],
    ['bookmark', { bookmark: true }],
  ])('"%s" sets no second mark when only the answer to the first was lost', async (button, kind) => {
    // Status 0 means that no answer came, so the server may have saved the mark all the same.
    const { page, select, heard } = await openFrame(new FakeServer().fail(`POST ${ANNOTATIONS}`, 0));
    await select('milk');
    await page.press(button);
    await page.expectNotice('server_error');
    // The same text and position as the lost request: `select` sends the range {selection:
    // "milk"}, and this is its JSON. Dated a second ahead, it is later than the first attempt. The
    // second press finds it and draws 7 without another POST.
    const mark = { id: 7, selectedText: 'milk', position: '{"selection":"milk"}', ...kind };
    const modifiedAt = new Date(Date.now() + 1000).toISOString();
    page.server.on(`GET ${ANNOTATIONS}?`, () => [...STORED, { ...mark, modifiedAt }]);
    await page.press(button);
    expect([heard().at(-1), page.server.asked(`POST ${ANNOTATIONS}`).length]).toMatchObject([
      { annotation: { id: 7 } },
      1,
    ]);
  });

  it('changes a note of which only the answer was lost', async () => {
    const { page } = await openFrame(new FakeServer().fail(`POST ${ANNOTATIONS}`, 0));
    const annotation = { selectedText: 'milk', position: '{}' };
    const passage = { learningContentId: 9, contentFrame: null, annotation, existingAnnotation: [] };
    const save = (comment: string) =>
      firstValueFrom(TestBed.inject(AnnotationsService).createInPlaceOfOverlapped(passage, comment));
    await expect(save('<p>Warm</p>')).rejects.toMatchObject({ status: 0 });
    const stored = { ...annotation, id: 7, highlighted: true, comment: '<p>Warm</p>' };
    const modifiedAt = new Date(Date.now() + 1000).toISOString();
    // Echoes the body, so the resolved comment is the one that was sent. The two POSTs are the
    // lost creation and this change of 7.
    page.server
      .on(`GET ${ANNOTATIONS}?`, () => [...STORED, { ...stored, modifiedAt }])
      .on(`POST ${ANNOTATIONS}/7`, ({ body }) => body);
    await expect(save('<p>Hot</p>')).resolves.toMatchObject({ annotation: { id: 7, comment: '<p>Hot</p>' } });
    expect(page.server.asked('POST ')).toHaveLength(2);
  });

  it('takes nothing but the id from a clicked mark', async () => {
    const { page, click } = await openFrame(new FakeServer().on('DELETE ', () => null));
    await click({ id: '..', learningContentId: '..', highlighted: true });
    expect(page.button('delete')).toBeUndefined();
    // The frame calls 5 a bookmark of the content "..", but the record behind the id says
    // highlight of content 9. The DELETE goes to the address from the record.
    await click({ id: 5, learningContentId: '..', bookmark: true });
    await page.press('delete');
    expect(page.server.asked('DELETE ')).toEqual([expect.stringMatching(`${ANNOTATIONS}/5$`)]);
  });

  it.each([
    ['highlight', 5],
    ['note', 3],
  ])('a %s that is deleted elsewhere disappears here when it is wanted', async (kind, id) => {
    // No answer is registered for deleting 5 or for reading 3. The click is enough for the note,
    // whose details are read from the server; the highlight is missed when it is to be deleted.
    const { page, click, heard } = await openFrame();
    await click({ id });
    if (kind === 'highlight') {
      await page.press('delete');
    }
    expect(heard()).toMatchObject([{ key: 'MARLUNE_TRIGGER_DELETE', annotation: { id } }]);
  });

  it('shows a clicked note as the server has it, and deletes it after a question', async () => {
    // The list says "beans" and the single record "fresh", which shows that the dialog reads the
    // note anew.
    const server = new FakeServer()
      .on(`GET ${ANNOTATIONS}/3`, () => ({ ...NOTE, selectedText: 'fresh' }))
      .on(`DELETE ${ANNOTATIONS}/3`, () => null);
    const { page, click, heard } = await openFrame(server);
    await click({ id: 3 });
    const dialog = await page.dialog();
    expect([dialog.title(), dialog.text('blockquote')]).toEqual(['note_details', 'fresh']);
    expect(dialog.button('update')).toHaveProperty('disabled', true);
    await dialog.press('delete_note');
    // Until the question opens, `page.dialog()` may still give the details, hence the wait for the
    // title.
    await vi.waitFor(async () => expect((await page.dialog()).title()).toBe('delete_note'));
    await (await page.dialog()).press('delete');
    await page.expectNotice('annotation_removed');
    expect(heard().map(({ key }) => key)).toEqual([
      'MARLUNE_ANNOTATION_REMOVE_ACTIVE',
      'MARLUNE_TRIGGER_DELETE',
    ]);
  });
});

describe('the narrator', () => {
  const account = { companyId: 'acme', username: 'ann' };
  const other = [8, { narratorVoice: 'Bea' }] as const;

  // "#t=42" is a media fragment that starts playback at second 42. The pause belongs to the voice
  // it was made in, so the first voice, Al, starts without it.
  it.each([
    ['goes on where it stopped', 'Bea', 'bea.mp3#t=42'],
    ['begins with the first voice when its own is gone', 'Gone', 'al.mp3'],
  ])('%s, and is remembered for its content alone', async (_, narratorVoice, address) => {
    const { page } = await openFrame();
    const storage = TestBed.inject(AccountStorageService);
    storage.setAccountData(account, { audioSettings: [[9, { narratorVoice, pausedTime: 42 }], [...other]] });
    await page.setInputs({ narratorVoices: { Al: 'al.mp3', Bea: 'bea.mp3' } });
    await vi.waitFor(() => expect(page.host.querySelector('audio')?.getAttribute('src')).toBe(address));

    const player = page.fixture.debugElement.query(By.directive(AudioPlayerComponent));
    player.triggerEventHandler('saveSettings', { pausedTime: 50 });
    await page.settle();
    const { audioSettings } = (await firstValueFrom(storage.getAccountData(account)))!;
    // The entry of content 9 is replaced as a whole, so its `narratorVoice` goes; that of content
    // 8 stays as it was.
    expect(audioSettings).toEqual([[9, { pausedTime: 50 }], other]);
  });
});
