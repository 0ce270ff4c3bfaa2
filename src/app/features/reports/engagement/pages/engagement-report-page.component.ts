/*
 * Builds the engagement page on the form of `EngagementReportService`, which it provides for
 * itself and the cards inside it. The controls write into that form, and the service loads the
 * figures once the form's value has settled and is valid. Comparing and exporting go through
 * dialogs: the first writes its result back into the form, the second starts from the form's
 * present value.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatSelectModule } from '@angular/material/select';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { ReportPeriodComponent } from '../../filters/report-period.component';
import { TitleCasePipe } from '@app/shared/text/pipes/title-case.pipe';
import { ReportExport } from '../../export/report-export';
import { AudienceMarkerComponent } from '../../filters/audience-marker.component';
import { ReportsShareTargetFilterComponent } from '../../filters/reports-share-target-filter.component';
import { GRANULARITY_TEXTS, NO_COMPARISON } from '../data/engagement';
import { EngagementReportService } from '../data/engagement-report.service';
import { CompareModeDialogComponent } from '../ui/compare-mode-dialog.component';
import { EngagementExportDialogComponent } from '../ui/engagement-export-dialog.component';
import { EngagementScoreCardComponent } from '../ui/engagement-score-card.component';
import { LearningTimeSpentCardComponent } from '../ui/learning-time-spent-card.component';
import { UserActivityCardComponent } from '../ui/user-activity-card.component';

/** How actively everybody or a team takes part, or two audiences side by side. */
@Component({
  selector: 'trelva-engagement-report-page',
  imports: [
    AudienceMarkerComponent,
    EngagementScoreCardComponent,
    KeepFocusDirective,
    LearningTimeSpentCardComponent,
    LoadingSpinnerComponent,
    MatButton,
    MatSelectModule,
    ReactiveFormsModule,
    RecordStateComponent,
    ReportPeriodComponent,
    ReportsShareTargetFilterComponent,
    SvgIconComponent,
    TitleCasePipe,
    TranslatePipe,
    UserActivityCardComponent,
  ],
  providers: [EngagementReportService],
  templateUrl: './engagement-report-page.component.html',
  styleUrl: './engagement-report-page.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EngagementReportPageComponent {
  private readonly dialogs = inject(DialogService);
  protected readonly report = inject(EngagementReportService);
  private readonly export = new ReportExport({
    messageType: 'ENGAGEMENT_REPORT_EXPORT_FINISHED',
    name: () => 'engagement-report',
  });

  protected readonly filters = this.report.form.controls;
  /**
   * Pairs of interval and text key, such as ['WEEKLY', 'weekly'], in the order in which the record
   * declares them.
   */
  protected readonly granularities = Object.entries(GRANULARITY_TEXTS);
  /**
   * An invalid form doesn't clear the page: the service keeps to the last valid filters.
   */
  protected readonly isValid = controlSignal(
    () => this.report.form,
    ({ valid }) => valid,
  );
  /**
   * Both audiences as a pair, or null as soon as one is missing, so a comparison is never half
   * shown.
   */
  protected readonly compared = controlSignal(
    () => this.filters.compareModeData,
    ({ value: { targetAudience1: first, targetAudience2: second } }) => first && second && [first, second],
  );

  protected async openCompareModeDialog(): Promise<void> {
    const { compareModeData } = this.filters;
    const result = await this.dialogs.open(CompareModeDialogComponent, { data: compareModeData.value });
    // Without a result the comparison stays as it was.
    if (result) {
      compareModeData.setValue(result);
    }
  }

  /**
   * The share target filter is not touched by a comparison, so the report falls back to the
   * audience chosen there.
   */
  protected removeComparison(): void {
    this.filters.compareModeData.setValue(NO_COMPARISON);
  }

  /**
   * Takes the raw value of the form and not the service's settled filters. The dialog therefore
   * starts from what the page shows at this moment, including a period that is still invalid and
   * has to be corrected there.
   */
  protected openExportDialog(): void {
    this.export.open(EngagementExportDialogComponent, this.report.form.getRawValue());
  }
}
