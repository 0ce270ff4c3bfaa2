/*
 * Lets the user pick the day until which a post stays pinned and returns it as the dialog's
 * result. The control starts with the dialog's data, and `field` turns its state into what the
 * template needs: the value to save, the flag that disables the save button and the flag that
 * shows the error.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { DatePickerComponent } from '@app/shared/pickers/date-picker/date-picker.component';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { TranslatePipe } from '@ngx-translate/core';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';

/** Asks for the last day of a pin. The data is the day to begin with; closes with the chosen one. */
@Component({
  selector: 'trelva-news-pin-time-restriction-dialog',
  imports: [
    DatePickerComponent,
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title
      [text]="('Pinned News' | translate) + ' - ' + ('pinned_news_time_restriction' | translate)"
    />
    <mat-dialog-content>
      <trelva-date-picker
        errorMessage="invalid_date"
        labelText="pinned_news_time_until"
        showAsterisk
        [inputDate]="date"
        [minimumDate]="today"
        [showError]="field()?.showError"
      />
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton mat-dialog-close>{{ 'cancel' | translate }}</button>
      <button matButton="filled" [disabled]="field()?.isInvalid" (click)="close(field()?.value ?? undefined)">
        {{ 'save' | translate }}
      </button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsPinTimeRestrictionDialogComponent extends BaseDialog<Date, Date> {
  /**
   * Taken once when the dialog is created and used as the picker's minimum date, so it stays the
   * same however long the dialog is open.
   */
  protected readonly today = new Date();
  protected readonly date = new FormControl(this.data, Validators.required);
  /**
   * The error needs a dirty control as well as an invalid one. A control that starts empty
   * therefore disables saving without showing a message.
   */
  protected readonly field = controlSignal(
    () => this.date,
    ({ value, invalid, dirty }) => ({ value, isInvalid: invalid, showError: dirty && invalid }),
  );
}
