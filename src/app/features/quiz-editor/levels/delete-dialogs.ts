/*
 * Asks before a level or an item is deleted, with one base class for both dialogs. The opener
 * hands in the deletion itself and a function that explains a failure, so nothing here knows what
 * is deleted. While the deletion runs the dialog is locked; success closes it, and a failure shows
 * its reason and unlocks it for another go.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, ErrorHandler, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { TextKey } from '@app/core/language/text-key';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { TranslatePipe } from '@ngx-translate/core';

interface Deletion {
  delete: () => Promise<void>;
  whyNotSaved: (failure: unknown) => Promise<TextKey>;
}

/** Asks, and stays until the deletion that it was given has succeeded. */
abstract class DeleteDialog extends BaseDialog<Deletion> {
  private readonly errors = inject(ErrorHandler);

  protected readonly loading = signal(false);
  protected readonly failure = signal<TextKey | undefined>(undefined);

  protected async delete(): Promise<void> {
    // A second click while the first deletion runs must not send it again.
    if (this.loading()) {
      return;
    }
    this.setLoading(true);
    this.failure.set(undefined);
    try {
      await this.data.delete();
      // `loading` stays true here, so no further deletion can start while the dialog goes away.
      this.close();
    } catch (error) {
      // The reason may take a request of its own; the dialog is unlocked after it has come.
      this.failure.set(await this.data.whyNotSaved(error));
      this.setLoading(false);
      // A failed request is explained by the text alone; any other error is unexpected and goes to
      // the global handler as well.
      if (!(error instanceof HttpErrorResponse)) {
        this.errors.handleError(error);
      }
    }
  }

  private setLoading(isLoading: boolean): void {
    this.loading.set(isLoading);
    this.setLocked(isLoading);
  }
}

const IMPORTS = [
  DialogTitleComponent,
  FormControlErrorComponent,
  KeepFocusDirective,
  MatButton,
  MatDialogModule,
  TranslatePipe,
];

@Component({
  selector: 'trelva-delete-level',
  imports: IMPORTS,
  templateUrl: './delete-dialogs.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeleteLevelComponent extends DeleteDialog {
  protected readonly title = 'delete_level';
  protected readonly offersSecondTry = true;
}

@Component({
  selector: 'trelva-delete-item',
  imports: IMPORTS,
  templateUrl: './delete-dialogs.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeleteItemComponent extends DeleteDialog {
  protected readonly title = 'delete_item';
  protected readonly offersSecondTry = false;
}
