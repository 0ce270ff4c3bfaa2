import { computed, inject } from '@angular/core';
import { ReportingApiService } from '@app/api/reporting/reporting-api.service';
import { DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { currentValue } from '../details/current-value';
import { DetailExportData, ReportScope } from '../details/detail-report';
import { ReportExportDialog } from '../export/report-export-dialog';
import { createShareTargetFilter, reportLimits, toAudienceQuery } from '../filters/share-target-filter';

/** What the exports of a course and of a module share. They work on copies of their page's filters. */
export abstract class ProgressExportDialog<Data extends DetailExportData> extends ReportExportDialog<Data> {
  static override readonly config: DialogConfig = { size: 'medium', panelClass: 'dialog-form' };

  protected readonly reporting = inject(ReportingApiService).named;
  private readonly limits = reportLimits();

  protected readonly shareTargetFilter = createShareTargetFilter(
    'all_enrolled_users',
    this.data.shareTargetFilter,
  );
  private readonly audience = currentValue(this.shareTargetFilter);
  protected readonly isAboutOneUser = computed(() => this.audience().type === 'USER');

  protected scope(): ReportScope {
    return { ...toAudienceQuery(this.audience()), onlyReports: this.limits.onlyReports() };
  }
}
