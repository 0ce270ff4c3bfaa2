import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import {
  MAT_DIALOG_DATA,
  MatDialogActions,
  MatDialogClose,
  MatDialogContent,
} from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { LoadingSpinnerComponent } from '../loading-spinner.component';

/** Translation keys. */
export interface LoadingSpinnerDialogData {
  title: string;
  message: string;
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
export class LoadingSpinnerDialogComponent {
  protected readonly data = inject<LoadingSpinnerDialogData>(MAT_DIALOG_DATA);
}
