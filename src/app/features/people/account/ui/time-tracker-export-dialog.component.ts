/*
 * Asks for confirmation before learning time is exported, showing the range of days and the total.
 * The opener passes in the finished figures and gets the answer when the dialog closes: `{
 * toPrintProfile: true }` for export, and no value for cancel. The dialog itself prints nothing,
 * so the opener has to act on that answer.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { DurationFormatPipe } from '@app/shared/text/pipes/duration-format.pipe';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * What the opener has to provide; it is shown as it comes, without a check that the start lies
 * before the end.
 */
interface LearningTime {
  startDate: Date;
  endDate: Date;
  /**
   * Not worked out from the two dates, so the opener has to pass the total that belongs to exactly
   * this range.
   */
  totalMinutes: number;
}

/** Sums up what will be printed. */
@Component({
  selector: 'trelva-time-tracker-export-dialog',
  imports: [
    AsyncPipe,
    DialogTitleComponent,
    DurationFormatPipe,
    MatButton,
    MatDialogModule,
    NgxDatePipe,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title text="export_learning_time_tracker" />
    <mat-dialog-content>
      <p>
        {{ 'date_range' | translate }}{{ ':' | translate }}
        {{ data.startDate | ngxDate: 'shortDate' | async }} -
        {{ data.endDate | ngxDate: 'shortDate' | async }}
      </p>
      <p>
        {{ 'total_learning_active_time' | translate }}{{ ':' | translate }}
        {{ data.totalMinutes | durationFormat | async }}
      </p>
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton (click)="close()">{{ 'cancel' | translate }}</button>
      <button matButton="filled" (click)="close({ toPrintProfile: true })">{{ 'export' | translate }}</button>
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimeTrackerExportDialogComponent extends BaseDialog<LearningTime, { toPrintProfile: true }> {}
