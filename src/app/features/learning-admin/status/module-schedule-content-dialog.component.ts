/*
 * Lets the user pick a date and time for the listed contents and returns them as one timestamp.
 * The button follows the form's validity, and schedule() checks it once more before closing, since
 * a time that was valid at first can become too early. Cancelling closes the dialog without a
 * result of this type.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import {
  DateAndTime,
  combineDateAndTime,
  plannedTimeForm,
} from '@app/shared/pickers/planned-time/planned-time';
import { PlannedTimeComponent } from '@app/shared/pickers/planned-time/planned-time.component';
import { TranslatePipe } from '@ngx-translate/core';
import { BatchStatusDialogData, SelectedContent } from './batch-status';
import { LearnersContentListComponent } from './learners-content-list.component';

/**
 * What the dialog closes with; the batch change sends timestamp on as the start time.
 */
export interface BatchScheduleResult {
  timestamp: Date;
  contents?: SelectedContent[];
}

/** Asks when many contents are to be published. */
@Component({
  selector: 'trelva-module-schedule-content-dialog',
  imports: [
    DialogTitleComponent,
    LearnersContentListComponent,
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
      <p>{{ 'schedule_message_without_timezone' | translate: { itemName: ('contents' | translate) } }}</p>
      <trelva-planned-time [form]="form" [minimumDate]="openedAt" />
      <trelva-learners-content-list [learningContents]="data.contents ?? []" />
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton mat-dialog-close>{{ 'cancel' | translate }}</button>
      <button matButton="filled" [disabled]="!isValid()" (click)="schedule()">
        {{ 'schedule' | translate }}
      </button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleScheduleContentDialogComponent extends BaseDialog<
  BatchStatusDialogData,
  BatchScheduleResult
> {
  static override readonly config: DialogConfig = { size: 'medium', panelClass: 'dialog-form' };

  /**
   * Fixed when the dialog is made, so the earliest date offered doesn't move while it is open.
   */
  protected readonly openedAt = new Date();
  protected readonly form = plannedTimeForm();
  /**
   * A signal, because with OnPush a plain read of form.valid in the template wouldn't by itself
   * cause a new check.
   */
  protected readonly isValid = controlSignal(
    () => this.form,
    ({ valid }) => valid,
  );

  protected schedule(): void {
    // The minute may have passed while the list was read.
    this.form.updateValueAndValidity();
    // If the second check fails, the dialog stays open with the user's entries.
    if (this.form.valid) {
      // The cast relies on that check: it takes a valid form to have both a date and a time, which
      // the type of `value` leaves open.
      this.close({
        timestamp: combineDateAndTime(this.form.value as DateAndTime),
        contents: this.data.contents,
      });
    }
  }
}
