/*
 * Opens the real upload dialog against a fake server and plays the import's outcome onto the event
 * bus. The helper upload() prepares the client, marks the account's socket as online, opens the
 * dialog and returns what a test needs to go on. A test then sends outcomes through finish() or
 * changes the connection, and reads the texts on screen. The last test leaves the dialog aside and
 * checks the progress arithmetic directly.
 */
import { HttpEventType } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ReceivedMessage } from '@app/core/events/bus-event';
import { EventBusService } from '@app/core/events/event-bus.service';
import { AccountActions } from '@app/core/store';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { Store } from '@ngrx/store';
import { setUpClient } from '@testing/client';
import { FakeServer } from '@testing/fake-server';
import { DialogHarness, settle } from '@testing/harnesses';
import { mayReload } from '@testing/page';
import { UploadMode, toUploadStatus } from './package-upload';
import { QuizUploadDialogComponent } from './quiz-upload-dialog.component';

/**
 * The bus event that ends the wait for each mode. The types differ, so an outcome of one kind can
 * be shown not to end the wait for another.
 */
const TYPES = {
  general: 'LEARNING_CONTENT_IMPORT_FINISHED',
  xapi: 'XAPI_QUIZ_IMPORT_FINISHED',
  html: 'HTML_QUIZ_IMPORT_FINISHED',
  course: 'LEARNING_COURSE_IMPORT_FINISHED',
} as const;

const ANN = { userId: 1, companyId: 'acme' };

/**
 * Expects the socket to be online before the dialog opens: an answered request with the socket
 * offline would at once count as a possibly missed outcome, and the dialog would keep saying so.
 */
async function upload(mode: UploadMode, server = new FakeServer().on('/upload', () => ({}))) {
  setUpClient({ server });
  TestBed.inject(Store).dispatch(AccountActions.setUserSocketOnline(ANN));
  // Not awaited, since the tests work with the dialog while it is still open.
  void TestBed.inject(DialogService).open(QuizUploadDialogComponent, {
    data: { file: new File([''], 'a.zip'), mode, successMsg: 'quiz_upload_xapi_success' },
  });
  // Both the kind and the company can differ from those of the dialog, which lets a test send
  // outcomes that are not meant for it. The settling afterwards gives the screen time to follow.
  const finish = (of: UploadMode, message: object, companyId = 'acme') => {
    const payload = { ...message, receivedForUser: { userId: 1, companyId } } as ReceivedMessage;
    TestBed.inject(EventBusService).emit({ type: TYPES[of], payload });
    return settle();
  };
  return { dialog: await DialogHarness.find(), finish, server };
}

describe('the upload of a package', () => {
  it('waits for the import of its own kind and account', async () => {
    const { dialog, finish } = await upload('html');
    await finish('xapi', { status: 'SUCCESSFUL' });
    // The right kind, but for company "other" instead of "acme", so it must be ignored as well.
    await finish('html', { status: 'SUCCESSFUL' }, 'other');
    // The file has arrived in full, yet no outcome has been accepted, so the percentage still
    // stands where the success text would be.
    expect(dialog.text('.percent')).toBe('100%');
    await finish('html', { status: 'SUCCESSFUL' });
    expect(dialog.texts('p, mat-dialog-actions')).toEqual(['quiz_upload_xapi_success', 'done']);
  });

  it('says after a lost connection that the outcome may have been missed, and goes on listening', async () => {
    const { dialog, finish } = await upload('html');
    const store = TestBed.inject(Store);
    // The request is already answered here, so being offline means that the outcome could pass by
    // unheard. Coming online again does not take the warning back; an outcome that arrives after
    // all does.
    store.dispatch(AccountActions.setUserSocketOffline(ANN));
    await settle();
    store.dispatch(AccountActions.setUserSocketOnline(ANN));
    await settle();
    expect(dialog.texts('p, mat-dialog-actions')).toEqual(['import_outcome_missed', 'close']);
    await finish('html', { status: 'SUCCESSFUL' });
    expect(dialog.texts('p, mat-dialog-actions')).toEqual(['quiz_upload_xapi_success', 'done']);
  });

  it('goes on at "back", and is not reloaded away unasked, until its outcome is there', async () => {
    const { dialog, finish } = await upload('html');
    const back = () => window.dispatchEvent(new PopStateEvent('popstate'));
    // The button still says "cancel" at this point, and that is what keeps the dialog open at
    // "back".
    back();
    await settle();
    expect([dialog.isOpen(), mayReload()]).toEqual([true, false]);
    await finish('html', { status: 'SUCCESSFUL' });
    expect(mayReload()).toBe(true);
    back();
    await vi.waitFor(() => expect(dialog.isOpen()).toBe(false));
  });

  it('says when the file does not arrive', async () => {
    const { dialog } = await upload('html', new FakeServer().fail('/upload'));
    expect(dialog.texts('p, mat-dialog-actions')).toEqual(['package_upload_failed', 'close']);
  });

  // The first problem has a row and a column and shows its code. The second has row 0 and no
  // column, which both become "-", and its own message "Gone" takes the place of the code.
  const errors = [
    { filename: 'a.csv', row: 3, column: 'ID', error: 'ERROR_INVALID_VALUE' },
    { filename: 'b.csv', row: 0, error: 'ERROR_MISSING_FILE', errorMessage: 'Gone' },
  ];
  // Holds the mode, the address, the outcome and the expected cells joined by spaces. ERROR_NEW
  // stands for a status without a text of its own, which falls back to the general one. The same
  // two problems fill four columns for "general" but one for "course".
  it.each<[UploadMode, string, object, string]>([
    ['xapi', '/game/xapi/upload', { status: 'ERROR_INVALID_TINCAN_XML' }, 'quiz_upload_xapi_error_tincan'],
    ['html', '/game/html/upload', { status: 'ERROR_INDEX_HTML_MISSING' }, 'quiz_upload_html_error_index'],
    ['html', '/game/html/upload', { status: 'ERROR_NEW' }, 'quiz_upload_error_general'],
    [
      'general',
      '/learning-content/upload',
      { status: 'ERROR', errors },
      'a.csv 3 ID ERROR_INVALID_VALUE b.csv - - Gone',
    ],
    ['course', '/course/upload', { status: 'ERROR', errors }, 'ERROR_INVALID_VALUE Gone'],
  ])('shows the problems of a package for %s, sent to %s', async (mode, address, message, cells) => {
    const { dialog, finish, server } = await upload(mode);
    await finish(mode, message);
    expect(dialog.texts('td').join(' ')).toBe(cells);
    expect(server.asked(address)).toHaveLength(1);
  });

  it.each([
    [3, 67],
    [undefined, 10],
  ])('counts 2 bytes of %s as %i percent', (total, progress) => {
    // 2 of 3 bytes are 66.7 percent, rounded to 67. Without a total no share can be worked out, so
    // the former 10 stays.
    const event = { type: HttpEventType.UploadProgress, loaded: 2, total } as const;
    expect(toUploadStatus({ progress: 10, status: 'PENDING' }, event)).toEqual({
      progress,
      status: 'IN_PROGRESS',
    });
  });
});
