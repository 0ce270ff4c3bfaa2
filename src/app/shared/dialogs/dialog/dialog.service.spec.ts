/*
 * Checks DialogService.open with Material dialogs in the real document: its types, double clicks,
 * closing from outside, failing loads and the browser's "back". The tests hand over CountDialog
 * itself or load, which takes the lazy path, and judge by the returned promise and by what shown()
 * finds on the page. The last case is about HistoryEntry alone and opens no dialog.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EnvironmentInjector,
  createEnvironmentInjector,
  runInInjectionContext,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatDialog, MatDialogState } from '@angular/material/dialog';
import { TestClient, setUpClient } from '@testing/client';
import { HistoryEntry } from '@app/shared/layout/history-entry';
import { pageCover } from '@app/shared/layout/page-cover';
import { Subject } from 'rxjs';
import { BaseDialog, DialogConfig } from './base-dialog';
import { DialogService } from './dialog.service';
import { openerLeft } from './opener-left';

/**
 * Answers the length of its word when the button is pressed, so "three" gives 5.
 */
@Component({
  template: '<button type="button" class="count" (click)="close(data.word.length)">{{ data.word }}</button>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class CountDialog extends BaseDialog<{ word: string }, number> {
  /**
   * The service turns this into the panel class dialog-medium, which the selector in shown()
   * depends on.
   */
  static override readonly config: DialogConfig = { size: 'medium' };
}

describe('DialogService', () => {
  const data = { word: 'three' };
  // Has no static host, which is how open() tells a loader from a dialog class.
  const load = () => Promise.resolve(CountDialog);
  let client: TestClient;
  const shown = () => document.querySelectorAll<HTMLElement>('.dialog-medium .count');
  // Until the dialog is rendered item(0) is null and the click throws; waitFor then tries again.
  const press = () => vi.waitFor(() => shown().item(0).click());
  let dialogs: DialogService;

  beforeEach(() => {
    client = setUpClient();
    dialogs = TestBed.inject(DialogService);
  });

  it('takes the types of data and answer from the dialog', async () => {
    // The annotation is part of the test: it compiles only if the answer's type is inferred from
    // the class.
    const answer: Promise<number | undefined> = dialogs.open(CountDialog, { data });
    await press();
    expect(await answer).toBe(5);

    const wrongCalls = () => [
      // @ts-expect-error -- no data
      dialogs.open(CountDialog),
      // @ts-expect-error -- other data
      dialogs.open(load, { data: { titel: 7 } }),
      // @ts-expect-error -- another answer
      dialogs.open(load, { data }) satisfies Promise<Date | undefined>,
    ];
    void wrongCalls;
  });

  it('opens one dialog for two clicks while its code is loaded', async () => {
    // Both calls begin with nothing shown. The first one loaded puts the class on screen; the
    // second then finds it there although it was absent before its own load, and gives up.
    const first = dialogs.open(load, { data });
    expect(await dialogs.open(load, { data })).toBeUndefined();
    expect(shown()).toHaveLength(1);
    await press();
    expect(await first).toBe(5);
  });

  it.each([
    ['open', CountDialog],
    ['still being loaded', load],
  ])('is closed from outside while it is %s', async (_, dialog) => {
    // With the dialog open, the emission runs its close function. During loading it only ends the
    // subscription, which open() checks once the code has arrived, so nothing is shown.
    const until = new Subject<void>();
    const answer = dialogs.open(dialog, { data, until });
    until.next();
    expect(await answer).toBeUndefined();
    expect(shown()).toHaveLength(0);
  });

  it('goes with the page that alone can use its answer', async () => {
    const page = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
    // openerLeft ties itself to the injector it is called in. Destroying page completes the inner
    // stream, and endWith then emits the value that closes the dialog.
    const answer = dialogs.open(CountDialog, { data, until: runInInjectionContext(page, openerLeft) });
    page.destroy();
    expect(await answer).toBeUndefined();
    expect(shown()).toHaveLength(0);
  });

  it('reports code that could not be loaded, and answers nothing', async () => {
    // The service hands the rejection to the ErrorHandler, so the caller's promise resolves
    // instead of failing.
    const failure = new TypeError('Failed to fetch dynamically imported module');
    expect(await dialogs.open(() => Promise.reject<typeof CountDialog>(failure), { data })).toBeUndefined();
    expect(client.takeErrors()).toEqual([failure]);
  });

  // An alert has to be read, and changed terms to be accepted.
  it.each([false, true])(
    'above what covers the page stays at "back" only with disableClose: %s',
    disableClose => {
      const close = vi.fn();
      TestBed.runInInjectionContext(() => pageCover(close)).enter();
      void dialogs.open(CountDialog, { data, disableClose });
      window.dispatchEvent(new PopStateEvent('popstate'));
      const [above] = TestBed.inject(MatDialog).openDialogs;
      // A dialog that is fading out can still be listed among the open ones, so its state decides;
      // with none listed the comparison is false too.
      expect(above?.getState() === MatDialogState.OPEN).toBe(disableClose);
      expect(close).not.toHaveBeenCalled();
    },
  );

  it('over the whole window takes no second step back when the browser’s own comes late', async () => {
    const back = vi.spyOn(history, 'back');
    const entry = TestBed.runInInjectionContext(() => new HistoryEntry(vi.fn()));
    entry.enter();
    entry.remove();
    window.dispatchEvent(new PopStateEvent('popstate'));
    // Lets one timer turn pass, so that a step back put off to a later task would be noticed as
    // well.
    await new Promise(resolve => setTimeout(resolve));
    expect(back).not.toHaveBeenCalled();
  });
});
