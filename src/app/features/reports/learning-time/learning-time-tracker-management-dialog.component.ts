import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { QuizManagementApiService } from '@app/api/quiz-management/quiz-management-api.service';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { saveFile } from '@app/shared/files/file/save-file';
import { ShareTargetSelection, getTargetNames } from '@app/shared/pickers/share-target/share-target-form';
import { ShareTargetLinkComponent } from '@app/shared/pickers/share-target/share-target-link.component';
import { ReportPeriodComponent, createPeriodForm, toDays } from '../filters/report-period.component';
import { ExportFormComponent } from '../export/export-form.component';
import { ExportOptionComponent } from '../export/export-options';

/** Exports the learning time of chosen teams or users. The server answers with the file itself. */
@Component({
  selector: 'trelva-learning-time-tracker-management-dialog',
  imports: [ExportFormComponent, ExportOptionComponent, ReportPeriodComponent, ShareTargetLinkComponent],
  template: `
    <trelva-export-form
      heading="export_learning_time_tracker"
      [form]="form"
      [isLoading]="isLoading()"
      (submitted)="exportLearningTime()"
    >
      <trelva-export-option label="date_range">
        <trelva-report-period [period]="form.controls.period" />
      </trelva-export-option>
      <trelva-export-option label="export_from">
        <trelva-share-target-link
          showUsersTab
          onlyOneParty
          [selectedTarget]="form.controls.audience.value"
          (sendTargets)="form.controls.audience.setValue($event)"
        />
      </trelva-export-option>
    </trelva-export-form>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LearningTimeTrackerManagementDialogComponent extends BaseDialog {
  static override readonly config: DialogConfig = { closeOnNavigation: false };

  private readonly api = inject(QuizManagementApiService).named;
  private readonly notices = inject(SnackBarNotificationService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly isLoading = signal(false);
  protected readonly form = new FormGroup({
    period: createPeriodForm(),
    audience: new FormControl<ShareTargetSelection>(
      { teams: [], users: [], target: 'TEAMS' },
      {
        nonNullable: true,
        validators: ({ value }) => (getTargetNames(value).length ? null : { required: true }),
      },
    ),
  });

  constructor() {
    super();
    // The file would be lost without a word.
    this.closeOnBackUnless(this.isLoading);
  }

  protected exportLearningTime(): void {
    const { period, audience } = this.form.getRawValue();
    const { startDate: from, endDate: to } = toDays(period);
    this.setLoading(true);
    this.api
      .exportLearningTimeUsingGET({
        teamIds: audience.teams.map(({ teamId }) => teamId),
        userIds: audience.users.map(({ userId }) => userId),
        from,
        to,
      })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: file => {
          this.close();
          saveFile(file, 'learning_time.xlsx');
        },
        error: (failure: unknown) => {
          this.setLoading(false);
          this.notices.failure(failure);
        },
      });
  }

  private setLoading(isLoading: boolean): void {
    this.isLoading.set(isLoading);
    this.setLocked(isLoading);
  }
}
