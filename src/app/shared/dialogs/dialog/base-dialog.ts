import { Location } from '@angular/common';
import { DestroyRef, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialog, MatDialogConfig, MatDialogRef } from '@angular/material/dialog';
import { holdReloadsWhile } from '../unsaved-changes/hold-reload';

export interface DialogConfig extends Omit<MatDialogConfig, 'data'> {
  /** "medium" is for lists and forms: 60 % of a large window, all of a small one. */
  size?: 'small' | 'medium';
}

/**
 * What every dialog extends. It says what the dialog is given and what it answers, and
 * `DialogService.open` holds its callers to that.
 */
export abstract class BaseDialog<Data = void, Result = void> {
  /** How this dialog looks and behaves wherever it is opened. */
  static readonly config: DialogConfig = {};
  /** Travels with the dialogs, so that who only opens one loads none of their code. */
  static readonly host = MatDialog;

  // Optional, because some dialogs also stand on a page.
  readonly #ref = inject<MatDialogRef<unknown, Result>>(MatDialogRef, { optional: true });
  protected readonly data = inject(MAT_DIALOG_DATA, { optional: true }) as Data;

  protected close(result?: Result): void {
    this.#ref?.close(result);
  }

  /**
   * With `closeOnNavigation: false`: the browser's "back" closes it as it does every dialog, unless it is busy. Then the
   * page isn't loaded anew unasked either.
   */
  protected closeOnBackUnless(isBusy: () => boolean): void {
    holdReloadsWhile(isBusy);
    const steps = inject(Location).subscribe(() => isBusy() || this.close());
    inject(DestroyRef).onDestroy(() => steps.unsubscribe());
  }

  /** While it is locked, neither Escape nor a click beside the dialog closes it. */
  protected setLocked(isLocked: boolean): void {
    if (this.#ref) {
      this.#ref.disableClose = isLocked;
    }
  }
}
