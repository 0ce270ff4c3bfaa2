/*
 * Shows a title, a message and a single button that closes the dialog. The caller supplies all
 * three texts as data, and BaseDialog makes them available to the template.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { UiText } from '@app/core/language/text-key';
import { DialogTitleComponent } from './dialog/dialog-title.component';
import { BaseDialog } from './dialog/base-dialog';

export interface AcknowledgementDialogData {
  title: UiText;
  /**
   * Goes through the translate pipe, which returns a text unchanged if it knows no such key, so a
   * message that is already translated can be passed, too. It is interpolated, so markup in it
   * shows as text.
   */
  message: UiText;
  buttonText: UiText;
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
export class AcknowledgementDialogComponent extends BaseDialog<AcknowledgementDialogData> {}
