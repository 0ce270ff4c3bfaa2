import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import {
  MAT_DIALOG_DATA,
  MatDialogActions,
  MatDialogClose,
  MatDialogContent,
} from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogTitleComponent } from './dialog/dialog-title.component';

/** Translation keys, or texts that are translated already. */
export interface AcknowledgementDialogData {
  title: string;
  message: string;
  buttonText: string;
}

/** Tells something that the user has to take note of. */
@Component({
  selector: 'trelva-acknowledgement-dialog',
  imports: [
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title [text]="data.title" />
    <mat-dialog-content>
      <p>{{ data.message | translate }}</p>
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton="filled" mat-dialog-close>{{ data.buttonText | translate }}</button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AcknowledgementDialogComponent {
  protected readonly data = inject<AcknowledgementDialogData>(MAT_DIALOG_DATA);
}
