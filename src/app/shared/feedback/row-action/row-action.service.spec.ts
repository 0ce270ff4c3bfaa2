/*
 * Tests three ways of running a request from the page: row actions that may ask first, a button
 * that handles one click at a time, and long requests behind a waiting dialog. The services are
 * the real ones, and the tests look at what the user would see, namely notices, dialogs and
 * aria-busy, as well as at how often a request was made. Requests are mostly subjects, so that a
 * test decides when an answer, an error or the end comes. Each test calls setup first, because
 * that prepares the client before anything is injected.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatButtonHarness } from '@angular/material/button/testing';
import { Subject, of, throwError } from 'rxjs';
import { plainText } from '@app/core/language/text-key';
import { PendingWork } from '@app/core/events/pending-work';
import { setUpClient } from '@testing/client';
import { settle } from '@testing/harnesses';
import { AsyncClickDirective } from '../async-click.directive';
import { WaitingDialogService } from '../loading-spinner-dialog/waiting-dialog.service';
import { RowAction, RowActionService } from './row-action.service';

@Component({
  imports: [AsyncClickDirective],
  template: '<button [trelvaAsyncClick]="save">Save</button>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Host {
  /**
   * Each call gets a subject of its own that stays open, so the button remains busy until the test
   * ends that very subject.
   */
  readonly save = vi.fn(() => new Subject<void>());
}

describe('actions that talk to the server', () => {
  const notice = () => document.querySelector('trelva-snack-bar-notification .message')?.textContent;
  const busy = new HttpErrorResponse({ status: 503 });

  function setup() {
    setUpClient();
    // Dialogs are rendered outside the fixture's element, so the loader starts at the document
    // root.
    const fixture = TestBed.createComponent(Host);
    const loader = TestbedHarnessEnvironment.documentRootLoader(fixture);
    // Waits for the button, because the row action's dialogs are imported only when they are
    // needed and appear some time after the call.
    const press = async (text: string) =>
      (await vi.waitFor(() => loader.getHarness(MatButtonHarness.with({ text })))).click();
    return { fixture, press };
  }

  describe('of a row', () => {
    // The given action is spread last, so it can replace the name, the request or the success
    // text. The reload spy is the next handler: it counts answers, not mere completion.
    const run = (action: Partial<RowAction<string>>) => {
      const reload = vi.fn();
      const request = vi.fn(() => of('answer'));
      TestBed.inject(RowActionService)
        .run({ once: 'delete 1', request, success: plainText('deleted'), ...action })
        .subscribe(reload);
      return { reload, request };
    };
    const confirmDeletion = { title: 'delete_news' } as const;

    it('asks, sends, tells and lets the table reload', async () => {
      const { press } = setup();
      const { reload, request } = run({ confirmDeletion });
      expect(request).not.toHaveBeenCalled();
      await press('delete');
      await vi.waitFor(() => expect(reload).toHaveBeenCalledExactlyOnceWith('answer'));
      await vi.waitFor(() => expect(notice()).toBe('deleted'));
    });

    // Both questions open the same dialog, but only confirmDeletion wraps the request in ifGone. A
    // 404 then becomes an answer of undefined, which brings the success notice and one reload;
    // after confirmLoss it stays a failure and nothing reloads.
    it.each([
      ['confirmDeletion', 'deleted', 1],
      ['confirmLoss', 'record_or_link_gone', 0],
    ])('takes what is gone for deleted, after %s: %s', async (question, message, reloads) => {
      const { press } = setup();
      const gone = new HttpErrorResponse({ status: 404 });
      const { reload } = run({ [question]: { title: 'delete_news' }, request: () => throwError(() => gone) });
      await press('delete');
      await vi.waitFor(() => expect(notice()).toBe(message));
      expect(reload).toHaveBeenCalledTimes(reloads);
    });

    it('sends nothing while one of the same name runs', () => {
      setup();
      const answer = new Subject<string>();
      run({ once: 'like 1', request: () => answer });
      // The first "like 1" still waits for its answer, so its name is taken and this call ends
      // empty. "like 2" is another name and goes out.
      expect(run({ once: 'like 1' }).request).not.toHaveBeenCalled();
      expect(run({ once: 'like 2' }).request).toHaveBeenCalled();
      // A failure has to free the name too, or the action could not be tried again.
      answer.error(busy);
      expect(run({ once: 'like 1' }).request).toHaveBeenCalled();
    });

    it('asks the same only once, and shows a slow request, but no question', async () => {
      setup();
      const isShown: boolean[] = [];
      // Records each change of the busy sign; the first false is there from the start.
      TestBed.inject(PendingWork).isNoticeable.subscribe(value => isShown.push(value));
      const [choice, answer] = [new Subject<string>(), new Subject<string>()];
      const [ask, request] = [vi.fn(() => choice), vi.fn(() => answer)];
      const start = () => TestBed.inject(RowActionService).run({ once: 'move 1', ask, request }).subscribe();
      vi.useFakeTimers();
      start();
      TestBed.tick();
      await vi.advanceTimersByTimeAsync(1000);
      // A whole second with the question open shows nothing, because only the request is tracked
      // as pending work, not the asking.
      expect(isShown).toEqual([false]);

      choice.next('there');
      // The name is held from the question to the end of the request, so this second start neither
      // asks nor sends.
      start();
      expect([ask.mock.calls.length, request.mock.calls]).toEqual([1, [['there']]]);
      await vi.advanceTimersByTimeAsync(250);
      // The sign comes late so that quick requests don't flicker: not yet at 250 ms after the
      // choice, but by 350 ms.
      expect(isShown).toEqual([false]);
      await vi.advanceTimersByTimeAsync(100);
      // Both subjects must complete: switchMap ends only when its source and the inner request
      // have ended.
      choice.complete();
      answer.complete();
      vi.useRealTimers();
      expect(isShown).toEqual([false, true, false]);
    });

    it('does nothing after a no', async () => {
      const { press } = setup();
      const { reload, request } = run({ confirm: { title: 'publish' } });
      await press('cancel');
      // Awaiting another action under a name of its own gives the refused one time to settle
      // before the checks that nothing happened.
      await TestBed.inject(RowActionService)
        .run({ once: 'delete 2', request: () => of(1) })
        .toPromise();
      expect(request).not.toHaveBeenCalled();
      expect(reload).not.toHaveBeenCalled();
    });

    // An error of undefined falls back to the default text, as a destructuring default does; a
    // function gets the error itself and can build the text from its status.
    it.each([
      [undefined, 'server_error'],
      [(error: unknown) => plainText(`failed_${(error as HttpErrorResponse).status}`), 'failed_503'],
    ])('tells that it failed, and does not reload', (error, message) => {
      setup();
      const { reload } = run({ request: () => throwError(() => busy), error });
      TestBed.tick();
      expect(notice()).toBe(message);
      expect(reload).not.toHaveBeenCalled();
    });
  });

  it('of a button run once at a time, and once more after a failure', async () => {
    const { fixture } = setup();
    await fixture.whenStable();
    const { save } = fixture.componentInstance;
    const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;
    button.click();
    // The second click comes while the first save is still open, and must not start another.
    button.click();
    await fixture.whenStable();
    expect(save).toHaveBeenCalledTimes(1);
    expect(button.getAttribute('aria-busy')).toBe('true');

    // Fails the subject that the first click received. This must clear aria-busy and make the
    // button usable again.
    save.mock.results[0]!.value.error(busy);
    await fixture.whenStable();
    expect(notice()).toBe('server_error');
    expect(button.hasAttribute('aria-busy')).toBe(false);
    button.click();
    expect(save).toHaveBeenCalledTimes(2);
  });

  it('that take long show a dialog until they end, or until the user cancels them', async () => {
    const { press } = setup();
    const dialogs = () => document.querySelectorAll('trelva-loading-spinner-dialog').length;
    const start = () => {
      const request = new Subject<string>();
      const seen: unknown[] = [];
      TestBed.inject(WaitingDialogService)
        .waitFor(request)
        .subscribe({ next: value => seen.push(value), complete: () => seen.push('end') });
      return { request, seen };
    };

    const finished = start();
    expect(dialogs()).toBe(1);
    // Imitates the browser's back button: the dialog must outlast it, and the request must still
    // deliver its file afterwards.
    window.dispatchEvent(new PopStateEvent('popstate'));
    await settle();
    finished.request.next('file');
    finished.request.complete();
    expect(finished.seen).toEqual(['file', 'end']);
    await vi.waitFor(() => expect(dialogs()).toBe(0));

    const cancelled = start();
    await press('cancel');
    // Closing the dialog unsubscribes from the request. The caller sees a plain completion with no
    // value, so "end" stands alone.
    await vi.waitFor(() => expect(cancelled.request.observed).toBe(false));
    expect(cancelled.seen).toEqual(['end']);
  });

  it('that make a file save it, or say why there is none', async () => {
    setup();
    const names: string[] = [];
    // Saving clicks a link with a download name; the spy notes that name instead of starting a
    // download.
    vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
      names.push(this.download);
    });
    URL.createObjectURL = () => 'blob:file';
    const waiting = TestBed.inject(WaitingDialogService);
    waiting.export({ request: of(new Blob(['a'])), fileName: 'users.xlsx' });
    expect(names).toEqual(['users.xlsx']);

    const error = (failure: unknown) => plainText(`failed_${(failure as HttpErrorResponse).status}`);
    waiting.export({ request: throwError(() => busy), fileName: 'survey.xlsx', error });
    TestBed.tick();
    expect(notice()).toBe('failed_503');
    // Still the one name from before: a failed export saves nothing.
    expect(names).toEqual(['users.xlsx']);
    // The dialog must also go after a failure, which waitFor ensures by ending it in finalize.
    await vi.waitFor(() => expect(document.querySelector('trelva-loading-spinner-dialog')).toBeNull());
  });
});
