import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import {
  DateAndTime,
  combineDateAndTime,
  plannedTimeForm,
} from '@app/shared/pickers/planned-time/planned-time';
import { PlannedTimeComponent } from '@app/shared/pickers/planned-time/planned-time.component';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';

export interface NewsSchedulePostDialogData {
  /** Translation key. */
  title: string;
  /** Translation key of what is planned, as a word within a sentence. */
  itemName: string;
  /** The time proposed. */
  inputDate: Date;
  minDate: Date;
}

/** Asks when something is to be published. Closes with that time, or without one. */
@Component({
  selector: 'trelva-news-schedule-post-dialog',
  imports: [
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    PlannedTimeComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title [text]="data.title" />
    <mat-dialog-content>
      <p>
        {{ 'schedule_message_without_timezone' | translate: { itemName: (data.itemName | translate) } }}
      </p>
      <trelva-planned-time [form]="form" [minimumDate]="data.minDate" />
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton mat-dialog-close>{{ 'cancel' | translate }}</button>
      <button matButton="filled" [disabled]="isInvalid()" (click)="schedule()">
        {{ 'schedule' | translate }}
      </button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsSchedulePostDialogComponent extends BaseDialog<NewsSchedulePostDialogData, Date> {
  protected readonly form = plannedTimeForm(this.data.inputDate);
  protected readonly isInvalid = controlSignal(
    () => this.form,
    form => form.invalid,
  );

  constructor() {
    super();
    // A proposal that lies in the past is said to do so at once.
    this.form.markAsDirty();
  }

  outputScheduleDate(value: DateAndTime): Date {
    return combineDateAndTime(value);
  }

  protected schedule(): void {
    // The proposed minute may have passed while the dialog stood open.
    this.form.updateValueAndValidity();
    if (this.form.valid) {
      this.close(this.outputScheduleDate(this.form.getRawValue() as DateAndTime));
    }
  }
}
