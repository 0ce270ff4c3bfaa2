import { EnvironmentInjector, inject } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { MatDialogRef } from '@angular/material/dialog';
import { ConfirmationDialogComponent } from '@app/shared/dialogs/confirmation-dialog.component';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { filter } from 'rxjs';

/**
 * A dialog with a form: closing it after a change asks first. A click beside it does nothing, unless it is
 * opened with `disableClose: false`. The browser's "back" leaves it open after a change, for the page to ask.
 */
export abstract class DirtyModalWarning<Data> extends BaseDialog<Data, 'close'> implements PageWithForm {
  static override readonly config: DialogConfig = {
    disableClose: true,
    closeOnNavigation: false,
    closePredicate: (result, _config, dialog) =>
      result === 'close' || (dialog as DirtyModalWarning<unknown> | null)?.mayDismiss() !== false,
  };

  private readonly dialogs = inject(DialogService);
  private readonly application = inject(EnvironmentInjector);

  protected abstract readonly form: AbstractControl;
  /** While it saves, the dialog stays. */
  protected abstract readonly loading: () => boolean;

  constructor() {
    super();
    const dialog = inject(MatDialogRef);
    dialog
      .keydownEvents()
      .pipe(filter(({ key }) => key === 'Escape' && !!dialog.disableClose))
      .subscribe(() => this.close());
    this.closeOnBackUnless(() => this.loading() || this.form.dirty);
  }

  isFormDirty(): boolean {
    return this.form.dirty;
  }

  /** Closes it without a question. */
  discard(): void {
    this.close('close');
  }

  private mayDismiss(): boolean {
    if (this.application.destroyed) {
      return true; // It closes all dialogs when it ends, and can't ask any more.
    }
    if (!this.loading() && this.form.dirty) {
      void this.ask();
    }
    return !this.loading() && !this.form.dirty;
  }

  private async ask(): Promise<void> {
    const isDiscarded = await this.dialogs.open(ConfirmationDialogComponent, {
      data: {
        title: 'warning',
        message: 'dirty_modal_warning',
        primaryButtonText: 'yes',
        secondaryButtonText: 'no',
      },
    });
    if (isDiscarded) {
      this.discard();
    }
  }
}
