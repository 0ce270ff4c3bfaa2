/*
 * Runs the three question dialogs through DialogService and checks what they answer, when deletion
 * is allowed and how their texts are shown. open() starts a dialog and collects its answer, while
 * Material's harnesses find and press the buttons as a user would. Buttons are looked up by the
 * text they show, which is the bare translation key wherever the test supplies no text of its own.
 */
import { HarnessLoader } from '@angular/cdk/testing';
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { ChangeDetectionStrategy, Component, TemplateRef, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatButtonHarness } from '@angular/material/button/testing';
import { MatCheckboxHarness } from '@angular/material/checkbox/testing';
import { MatDialogHarness } from '@angular/material/dialog/testing';
import { TranslateService } from '@ngx-translate/core';
import { setUpClient } from '@testing/client';
import { AcknowledgementDialogComponent } from '../acknowledgement-dialog.component';
import { ConfirmationDialogComponent } from '../confirmation-dialog.component';
import { DeleteDialogComponent } from '../delete-dialog.component';
import { DialogService } from './dialog.service';

const DIALOGS = {
  confirmation: ConfirmationDialogComponent,
  delete: DeleteDialogComponent,
  acknowledgement: AcknowledgementDialogComponent,
};

/**
 * Gives the harness loader a fixture to start from, and supplies the template that a dialog shows
 * below its message.
 */
@Component({
  template: '<ng-template><em>(3 posts)</em></ng-template>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Caller {
  readonly template = viewChild.required(TemplateRef);
}

describe('question dialogs', () => {
  let loader: HarnessLoader;

  beforeEach(() => {
    setUpClient();
    // Dialogs are attached to the document outside the fixture's element, so the loader has to
    // search from the document root.
    loader = TestbedHarnessEnvironment.documentRootLoader(TestBed.createComponent(Caller));
  });

  // Returns a list that stays empty until the dialog has closed. That tells an answer of
  // undefined, which gives a list with one entry, from no answer yet.
  function open(dialog: keyof typeof DIALOGS, data: object) {
    const results: unknown[] = [];
    // The cast gives the three classes one signature, since the call can't infer its types from a
    // union; it changes nothing at run time.
    void TestBed.inject(DialogService)
      .open(DIALOGS[dialog] as typeof ConfirmationDialogComponent, { data: { title: 'warning', ...data } })
      .then(result => results.push(result));
    return results;
  }
  const press = async (text: string) => (await loader.getHarness(MatButtonHarness.with({ text }))).click();
  // The icon has no text, so its aria-label identifies it: the untranslated key "close".
  const pressClose = async () =>
    (await loader.getHarness(MatButtonHarness.with({ selector: '[aria-label=close]' }))).click();

  // Columns are the dialog, its data, the button to press and the expected answer. A button of
  // undefined means the icon in the title. "Cancel" in a confirmation answers false, whereas the
  // second button of the delete dialog answers undefined, so callers can't treat the two alike.
  it.each<[keyof typeof DIALOGS, object, string | undefined, unknown]>([
    ['confirmation', { primaryButtonText: 'Publish' }, 'Publish', true],
    ['confirmation', { primaryButtonText: 'Publish' }, 'cancel', false],
    ['confirmation', { secondaryButtonText: 'No' }, 'No', false],
    ['confirmation', {}, undefined, undefined],
    ['delete', { primaryButtonText: 'Delete' }, 'Delete', true],
    ['delete', { primaryButtonText: 'Delete' }, 'not_now', undefined],
    ['delete', { primaryButtonText: 'Delete' }, undefined, undefined],
    ['acknowledgement', { buttonText: 'OK' }, 'OK', undefined],
  ])('%s with %o closes by "%s" with %o', async (dialog, data, button, result) => {
    const results = open(dialog, data);
    await (button ? press(button) : pressClose());
    // The answer arrives only after the dialog has closed, hence the wait.
    await vi.waitFor(() => expect(results).toEqual([result]));
  });

  it('wants the box ticked before something is deleted, if asked to', async () => {
    open('delete', { showCheckbox: true, primaryButtonText: 'Delete' });
    const button = await loader.getHarness(MatButtonHarness.with({ text: 'Delete' }));
    const box = await loader.getHarness(MatCheckboxHarness.with({ label: 'category_delete_confirm' }));
    // Checked before, during and after the tick: the button has to follow the box both ways, not
    // just unlock once.
    expect(await button.isDisabled()).toBe(true);
    await box.check();
    expect(await button.isDisabled()).toBe(false);
    await box.uncheck();
    expect(await button.isDisabled()).toBe(true);
  });

  // The number counts the italic elements in the content. The confirmation formats the markup of
  // the translation, giving 1; the delete dialog shows it as characters, giving 0. The bold tags
  // in the name must stay characters in both.
  it.each<[keyof typeof DIALOGS, string, number]>([
    ['confirmation', 'Ann <b>Lee</b>, now(3 posts)', 1],
    ['delete', '<i>Ann <b>Lee</b></i>, now(3 posts)', 0],
  ])('%s shows names as they are, and its template below', async (dialog, text, formatted) => {
    const { template } = TestBed.createComponent(Caller).componentInstance;
    TestBed.inject(TranslateService).setTranslation('en', { farewell: '<i>{{name}}</i>, now' });
    TestBed.inject(TranslateService).use('en');
    // The translation puts the name inside italics, so the markup of the text and that of a value
    // can be told apart in the result.
    open(dialog, {
      message: 'farewell',
      messageParams: { name: 'Ann <b>Lee</b>' },
      messageTemplate: template(),
    });
    const shown = await loader.getHarness(MatDialogHarness);
    expect(await shown.getContentText()).toBe(text);
    expect(document.querySelectorAll('mat-dialog-content i')).toHaveLength(formatted);
    expect(document.querySelectorAll('mat-dialog-content b')).toHaveLength(0);
  });
});
