import { HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { QuizLogicApiService } from '@app/api/quiz-logic/quiz-logic-api.service';
import { firstValueFrom, of } from 'rxjs';
import { MessageToClient } from '@app/core/content-frame/frame-protocol';
import { AccountStorageService } from '@app/core/session/accounts/account-storage.service';
import { AudioPlayerComponent } from '@app/shared/media/audio-player/audio-player.component';
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { QuizExternalContentComponent } from './quiz-external-content.component';

const ORIGIN = 'https://contents.trelva.example';
const ANNOTATIONS = '/rest/learning/content/9/annotations';
const NOTE = {
  id: 3,
  learningContentId: 9,
  selectedText: 'beans',
  position: '{}',
  highlighted: true,
  comment: '<p>Hm</p>',
};

function open(inputs: object, server = new FakeServer()) {
  const content = { quizId: 9, moduleId: 5, contentType: 'HTML', contentUrl: `${ORIGIN}/page.html` };
  const user = { companyId: 'acme', username: 'ann' };
  return openPage(QuizExternalContentComponent, { server, user, inputs: { ...content, ...inputs } });
}

/** The view, with the test in the place of the page in its frame. */
async function openFrame(server = new FakeServer(), inputs = {}) {
  const page = await open(inputs, server);
  const source = page.host.querySelector('iframe')!.contentWindow!;
  const posted = vi.spyOn(source, 'postMessage').mockImplementation(() => undefined);
  const say = async (message: object & Pick<MessageToClient, 'key'>) => {
    window.dispatchEvent(
      new MessageEvent('message', { source, origin: ORIGIN, data: JSON.stringify(message) }),
    );
    await page.settle();
  };
  const select = (selection: string, existingAnnotation: object[] = []) =>
    say({ key: 'MARLUNE_TRIGGER_MENU', ...{ selection, range: { selection }, existingAnnotation } });
  const heard = () => posted.mock.calls.map(([text]) => JSON.parse(String(text)) as Record<string, unknown>);
  await say({ key: 'MARLUNE_IFRAME_LOADED' });
  return { page, posted, say, select, heard };
}

afterEach(() => localStorage.clear());

describe('the frame’s address', () => {
  it.each([
    ['XAPI', 'javascript:alert(1)'],
    ['LTI', 'data:text/html,a'],
    ['TASKBASE', undefined],
  ])('of a %s content is not loaded when it is %s', async (contentType, contentUrl) => {
    const page = await open({ contentType, contentUrl, isFormPost: contentType === 'LTI' });
    expect(page.host.querySelector('iframe, form')).toBeNull();
    expect(page.text()).toBe('content_cannot_be_shown');
  });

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

it('counts the bookmarks that the frame reports after their mode has begun', async () => {
  const { page, say } = await openFrame();
  await page.press('more_actions');
  await page.press('bookmark');
  await say({ key: 'MARLUNE_ANNOTATION_SORT_BOOKMARKS', ...{ bookmarkIds: [4, 6] } });
  expect(page.text('.counter')).toBe('1/2');
});

describe('annotating', () => {
  it('hands the stored annotations to the frame’s origin only, the bookmarks first', async () => {
    const { say, posted, heard } = await openFrame(
      new FakeServer().on(ANNOTATIONS, () => [NOTE, { ...NOTE, id: 4, bookmark: true }]),
    );
    await say({ key: 'MARLUNE_LOAD_ANNOTATION' });
    expect(heard()).toMatchObject([
      { key: 'MARLUNE_ANNOTATION_LOADED', annotations: [{ id: 4 }, { id: 3 }] },
    ]);
    expect(posted.mock.calls[0]?.[1]).toBe(ORIGIN);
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
    await select('beans', [{ id: '3', highlighted: null }]);
    await page.press('highlight');
    const dialog = await page.dialog();
    await dialog.press(answer);
    await vi.waitFor(() => expect(dialog.isOpen()).toBe(false));
    await page.settle();
    expect(page.server.asked(ANNOTATIONS)).toHaveLength(requests);
    expect(heard()).toEqual([]);
  });

  it('shows a clicked note as the server has it, and deletes it after a question', async () => {
    const server = new FakeServer()
      .on(`GET ${ANNOTATIONS}/3`, () => ({ ...NOTE, selectedText: 'fresh' }))
      .on(`DELETE ${ANNOTATIONS}/3`, () => null);
    const { page, say, heard } = await openFrame(server);
    await say({ key: 'MARLUNE_HIGHLIGHT_MENU', ...{ annotation: NOTE } });
    const dialog = await page.dialog();
    expect([dialog.title(), dialog.text('blockquote')]).toEqual(['note_details', 'fresh']);
    expect(dialog.button('update')).toHaveProperty('disabled', true);
    await dialog.press('delete_note');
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
    expect(audioSettings).toEqual([[9, { pausedTime: 50 }], other]);
  });
});
