/*
 * Opens a dialog with one text field and dismisses it by a click on the backdrop and by Escape.
 * Untouched, it closes with no result; after typing, a confirmation comes first, and its "yes"
 * closes both dialogs.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { EmptyPage } from '@testing/client';
import { openPage } from '@testing/page';
import { DirtyModalWarning } from './dirty-modal-warning';

@Component({ imports: [ReactiveFormsModule], template: '<input aria-label="title" [formControl]="form" />' })
class FormDialog extends DirtyModalWarning<void> {
  protected readonly form = new FormControl('');
  /**
   * It is never saving, so the form's dirty state alone decides whether the dialog may close.
   */
  protected readonly loading = () => false;
}

describe('A dialog with a form that a click beside it may close', () => {
  const clickBeside = () => document.querySelector<HTMLElement>('.cdk-overlay-backdrop')!.click();
  const escape = () =>
    document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', keyCode: 27 }));

  it.each([clickBeside, escape])('asks once, and only after a change (%#)', async dismiss => {
    const page = await openPage(EmptyPage);
    // This overrides the `disableClose: true` of the base class, whose own Escape handler then
    // stands back and leaves the key to Material.
    const open = () => TestBed.inject(DialogService).open(FormDialog, { disableClose: false });
    const untouched = open();
    await page.dialog();
    dismiss();
    expect(await untouched).toBeUndefined();

    const changed = open();
    await (await page.dialog()).type('title', 'Hygiene');
    dismiss();
    await (await page.dialog()).press('yes');
    expect(await changed).toBe('close');
    await vi.waitFor(() => expect(page.hasDialog()).toBe(false));
  });
});
