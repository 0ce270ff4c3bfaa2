/*
 * Shows a title, a spinner with a message and a cancel button for as long as a request runs. Both
 * texts arrive as translation keys in the dialog data. The component does no work of its own:
 * cancel merely closes it, and the code that opened it takes that closing as the sign to drop the
 * request.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { TextKey } from '@app/core/language/text-key';
import { LoadingSpinnerComponent } from '../loading-spinner.component';

export interface LoadingSpinnerDialogData {
  title: TextKey;
  message: TextKey;
}

/** Blocks the page while a long request runs; `WaitingDialogService` opens it. */
@Component({
  selector: 'trelva-loading-spinner-dialog',
  imports: [
    DialogTitleComponent,
    LoadingSpinnerComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title [text]="data.title" />
    <mat-dialog-content><trelva-loading-spinner class="start" [text]="data.message" /></mat-dialog-content>
    <mat-dialog-actions>
      <button matButton class="danger" mat-dialog-close>{{ 'cancel' | translate }}</button>
    </mat-dialog-actions>
  `,
  styles: `
    .start {
      text-align: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadingSpinnerDialogComponent extends BaseDialog<LoadingSpinnerDialogData> {
  /**
   * With disableClose, Escape and a click on the backdrop leave the dialog open, so cancel remains
   * the user's way out. With closeOnNavigation off, a step in the browser history doesn't close it
   * under a running request.
   */
  static override readonly config: DialogConfig = { disableClose: true, closeOnNavigation: false };

  constructor() {
    super();
    this.closeOnBackUnless(() => true);
  }
}
