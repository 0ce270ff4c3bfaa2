import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { FeedbackApiService } from '@app/api/feedback/feedback-api.service';
import { MediaApiService } from '@app/api/media/media-api.service';
import { VersionService } from '@app/core/start/version.service';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { provideMockStore } from '@ngrx/store/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject, of } from 'rxjs';
import { buildDeviceInfo } from './device-info';
import { FeedbackDialogComponent } from './feedback-dialog.component';
import { FeedbackService } from './feedback.service';

describe('feedback', () => {
  const feedbackApi = { createMessageUsingPOST: vi.fn() };
  const mediaApi = {
    handleFileUploadUsingPOST: vi.fn((file: File) => of({ mediaUUID: `id of ${file.name}` })),
  };
  const version = { webVersion: 'M64', shellAppInfo: { version: '', build: '' } };

  beforeEach(() =>
    TestBed.configureTestingModule({
      providers: [
        provideMockStore({ initialState: { currentEnterprise: {} } }),
        provideRouter([]),
        provideTranslateService(),
        { provide: FeedbackApiService, useValue: feedbackApi },
        { provide: MediaApiService, useValue: mediaApi },
        { provide: VersionService, useValue: { getVersion: () => of(version) } },
      ],
    }),
  );

  it('keeps the text when sending fails, and closes when it succeeds', async () => {
    void TestBed.inject(DialogService).open(FeedbackDialogComponent);
    const dialog = () => document.querySelector('mat-dialog-container');
    const submit = () =>
      [...(dialog()?.querySelectorAll('button') ?? [])].find(
        ({ textContent }) => textContent.trim() === 'submit',
      );
    const notice = (text: string) =>
      vi.waitFor(() =>
        expect(document.querySelector('trelva-snack-bar-notification')?.textContent).toContain(text),
      );
    await vi.waitFor(() => expect(submit()?.disabled).toBe(true));

    const text = dialog()?.querySelector('textarea');
    text!.value = 'The menu hides my logo';
    text!.dispatchEvent(new Event('input', { bubbles: true }));
    await vi.waitFor(() => expect(submit()?.disabled).toBe(false));

    const answer = new Subject<void>();
    feedbackApi.createMessageUsingPOST.mockReturnValueOnce(answer);
    submit()?.click();
    await vi.waitFor(() => expect(submit()?.disabled).toBe(true));
    answer.error(new Error('offline'));
    await notice('feedback_error');
    expect(text?.value).toBe('The menu hides my logo');

    feedbackApi.createMessageUsingPOST.mockReturnValueOnce(of(undefined));
    await vi.waitFor(() => expect(submit()?.disabled).toBe(false));
    submit()?.click();
    await notice('feedback_success');
    await vi.waitFor(() => expect(dialog()).toBeNull());
  });

  it('sends the picture first and names it in the message', () => {
    feedbackApi.createMessageUsingPOST.mockReturnValue(of(undefined));
    TestBed.inject(FeedbackService)
      .send({ message: 'Look', image: [new File(['x'], 'menu.png')] })
      .subscribe();
    expect(feedbackApi.createMessageUsingPOST).toHaveBeenLastCalledWith({
      message: 'Look',
      attachedMedia: [{ mediaUUID: 'id of menu.png' }],
      diagnosticInformation: buildDeviceInfo(version),
    });
  });

  it.each([
    ['', '', ''],
    ['3.1', '77', ' App Version: 3.1(77)'],
  ])('names the native app %s', (appVersion, build, text) => {
    const info = buildDeviceInfo({ webVersion: 'M64', shellAppInfo: { version: appVersion, build } });
    expect(info.appVersion).toBe(`${navigator.userAgent} Build Version: M64${text}`);
  });
});
