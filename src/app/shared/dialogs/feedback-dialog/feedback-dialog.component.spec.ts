/*
 * Covers feedback from the dialog down to the request: a failed and a repeated sending, the upload
 * of a picture, and the description of the device. The first test works through the page, the
 * second calls FeedbackService directly, and the last calls buildDeviceInfo alone. FakeServer
 * answers the requests and records what was sent.
 */
import { TestBed } from '@angular/core/testing';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { firstValueFrom } from 'rxjs';
import { setUpClient } from '@testing/client';
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { buildDeviceInfo } from './device-info';
import { FeedbackDialogComponent } from './feedback-dialog.component';
import { FeedbackService } from './feedback.service';

describe('feedback', () => {
  const SEND = '/rest/feedback/create';
  let server: FakeServer;

  beforeEach(() => {
    server = new FakeServer().on('build-version.txt', () => 'M64').on(SEND, () => undefined);
  });

  it('keeps the text when sending fails, and closes when it succeeds', async () => {
    const page = await openPage('/home', { server });
    void TestBed.inject(DialogService).open(FeedbackDialogComponent);
    const dialog = await page.dialog();
    // True for the empty message at the start, and again while a request is under way.
    const isLocked = () => dialog.button('submit')?.matches(':disabled');
    expect(isLocked()).toBe(true);

    const text = dialog.host.querySelector('textarea')!;
    text.value = 'The menu hides my logo';
    // Setting the value from code raises no event, and Angular's form control learns of the text
    // only through "input".
    text.dispatchEvent(new Event('input', { bubbles: true }));
    // Keeps the request unanswered, so the state during sending can be checked before it is made
    // to fail.
    const requests = server.hold(SEND);
    await dialog.press('submit');
    expect(isLocked()).toBe(true);
    requests[0]!.fail();
    await page.expectNotice('feedback_error');
    expect(text.value).toBe('The menu hides my logo');

    server.heal(SEND);
    await dialog.press('submit');
    await page.expectNotice('feedback_success');
    await vi.waitFor(() => expect(dialog.isOpen()).toBe(false));
  });

  it('sends the picture first and names it in the message', async () => {
    setUpClient({ server: server.on('/rest/media/upload', () => ({ mediaUUID: 'menu' })) });
    await firstValueFrom(
      TestBed.inject(FeedbackService).send({ message: 'Look', image: [new File(['x'], 'menu.png')] }),
    );
    // An empty version stands for the browser, so the text about the native app is left out.
    const diagnosticInformation = buildDeviceInfo({
      webVersion: 'M64',
      shellAppInfo: { version: '', build: '' },
    });
    // The upload's mediaUUID is part of this body, so the message can't go out before the upload
    // has answered.
    expect(server.sent(SEND)).toEqual([
      { message: 'Look', attachedMedia: [{ mediaUUID: 'menu' }], diagnosticInformation },
    ]);
  });

  it.each([
    ['', '', ''],
    ['3.1', '77', ' App Version: 3.1(77)'],
  ])('names the native app %s', (appVersion, build, text) => {
    const info = buildDeviceInfo({ webVersion: 'M64', shellAppInfo: { version: appVersion, build } });
    expect(info.appVersion).toBe(`${navigator.userAgent} Build Version: M64${text}`);
  });
});
