/*
 * Collects the audience, period and format for an export of engagement figures and starts the
 * request. The audience and period forms are filled from the data the dialog was opened with and
 * are read again on submit. The request goes to the inherited start(), whose loading state the
 * form displays. Metrics, daily bins and totals are fixed here and do not follow what the page
 * shows.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EngagementMetric } from '@app/api/model/engagement-details-dto';
import { ReportingApiService } from '@app/api/reporting/reporting-api.service';
import { Period, ReportPeriodComponent, createPeriodForm } from '../../filters/report-period.component';
import { ExportFormComponent } from '../../export/export-form.component';
import {
  ExportInfoPanelComponent,
  ExportOptionComponent,
  ExportOptionFormatComponent,
  ExportOptionShareTargetFilterComponent,
} from '../../export/export-options';
import { ReportExportDialog } from '../../export/report-export-dialog';
import {
  ShareTargetFilter,
  createShareTargetFilter,
  reportLimits,
  toAudienceQuery,
} from '../../filters/share-target-filter';
import { engagementQuery } from '../data/engagement-report.service';

/**
 * What the opener has to supply: the filters in force on the page.
 */
export interface EngagementExportDialogData {
  shareTargetFilter: ShareTargetFilter;
  dateRangeFilter: Period;
}

/** In the order of the file's columns. */
const EXPORTED_METRICS: EngagementMetric[] = [
  'LEARNING_TIME_SPENT',
  'CHAT_MESSAGES_SENT',
  'NEWS_CREATED',
  'NEWS_COMMENTED',
  'NEWS_LIKED',
  'STREAM_POSTS_CREATED',
  'STREAM_POSTS_COMMENTED',
  'STREAM_POSTS_LIKED',
  'LEARNING_CONTENTS_COMPLETED',
];

/** Begins with the page's audience and period; what is changed here is for the export alone. */
@Component({
  selector: 'trelva-export-dialog',
  imports: [
    ExportFormComponent,
    ExportInfoPanelComponent,
    ExportOptionComponent,
    ExportOptionFormatComponent,
    ExportOptionShareTargetFilterComponent,
    ReportPeriodComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-export-form [form]="period" [isLoading]="isLoading()" (submitted)="exportEngagementReport()">
      <trelva-export-info-panel [title]="'engagement' | translate" />
      <trelva-export-option-share-target-filter sourceType="ENGAGEMENT" [parentForm]="audience" />
      <trelva-export-option label="date_range"
        ><trelva-report-period [period]="period"
      /></trelva-export-option>
      <trelva-export-option-format />
    </trelva-export-form>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EngagementExportDialogComponent extends ReportExportDialog<EngagementExportDialogData> {
  /**
   * The client whose methods carry the names of the API's operations.
   */
  private readonly api = inject(ReportingApiService).named;
  /**
   * A signal, read only when the export is submitted, so the request carries the limit that holds
   * at that moment.
   */
  private readonly onlyReports = reportLimits().onlyReports;

  /**
   * The page's filter only sets the starting choice; the form built from it belongs to this
   * dialog.
   */
  protected readonly audience = createShareTargetFilter('all_users', this.data.shareTargetFilter);
  protected readonly period = createPeriodForm();

  /**
   * Field initializers run right after super(), so the period form exists by the time it is filled
   * here.
   */
  constructor() {
    super();
    this.period.setValue(this.data.dateRangeFilter);
  }

  /**
   * Runs on the form's submit and reads both forms afresh, so the last changes count.
   */
  protected exportEngagementReport(): void {
    // The query from the period is spread first, so the fields written after it win should a name
    // occur twice. Of the audience only the teamId is taken over. A page showing averages still
    // exports totals, because the mode is written out here.
    this.start(
      this.api.exportEngagementReportUsingGET({
        ...engagementQuery(this.period.getRawValue()),
        teamId: toAudienceQuery(this.audience.getRawValue()).teamId,
        binningMode: 'DAILY',
        metrics: EXPORTED_METRICS,
        calculationMode: 'TOTAL',
        onlyReports: this.onlyReports(),
      }),
    );
  }
}
