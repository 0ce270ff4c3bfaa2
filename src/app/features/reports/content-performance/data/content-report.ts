/*
 * Supplies what the general detail report needs for a content: its query, its request, its title
 * and its export. `query()` joins the content's id with the chosen scope and the limits on small
 * teams, and `load` passes such a query on unchanged. The export takes its audience from the
 * dialog instead.
 */
import { Injectable, inject } from '@angular/core';
import { LearningContentPerformanceDetailsDTO } from '@app/api/model/learning-content-performance-details-dto';
import { ReportingApiService } from '@app/api/reporting/reporting-api.service';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { DetailReport, ReportScope } from '../../details/detail-report';
import { toAudienceQuery } from '../../filters/share-target-filter';
import { PerformanceExportDialogComponent } from '../ui/performance-export-dialog.component';

type ContentQuery = ReportScope & { learningContentId: number; excludeSmallTeams: boolean };

@Injectable()
export class ContentReport extends DetailReport<LearningContentPerformanceDetailsDTO, ContentQuery> {
  private readonly reporting = inject(ReportingApiService).named;
  private readonly dialogs = inject(DialogService);

  constructor() {
    super('CONTENT');
  }

  query(): ContentQuery {
    return {
      learningContentId: this.id(),
      ...this.scope(),
      excludeSmallTeams: this.limits.isRestrictedReport(),
    };
  }

  async openExportDialog(): Promise<void> {
    const audience = await this.dialogs.open(PerformanceExportDialogComponent, { data: this.exportData() });
    // A dialog closed without an audience starts no export.
    if (audience) {
      // Just these three fields are taken over. Spreading the whole query would mix the page's
      // audience into the dialog's: with a team on the page and a user in the dialog, both ids
      // would be sent.
      const { learningContentId, excludeSmallTeams, onlyReports } = this.query();
      this.export.startAndWait(
        this.reporting.exportLearningContentPerformanceReportUsingGET({
          learningContentId,
          ...toAudienceQuery(audience),
          excludeSmallTeams,
          onlyReports,
        }),
      );
    }
  }

  protected load(query: ContentQuery) {
    return this.reporting.getLearningContentPerformanceDetailsUsingGET(query);
  }

  protected titleOf({ title }: LearningContentPerformanceDetailsDTO): string {
    return title;
  }
}
