/*
 * Lists the modules of a course with their completion rates. As in the users' table, the controls
 * belong to the shared CourseReport and serve both the query and the columns, so a search survives
 * a change of tab although the table doesn't.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CourseModuleProgressDTO } from '@app/api/model/course-module-progress-dto';
import { ReportingApiService } from '@app/api/reporting/reporting-api.service';
import { toPercentageQuery } from '../../filters/percentage-filter';
import { progressColumns } from '../../tables/report-column';
import { reportTable } from '../../tables/report-table';
import { ReportTableComponent } from '../../tables/report-table.component';
import { moduleColumns } from '../module-columns';
import { CourseReport, withoutProgressFilter } from './course-report';

/** The modules of the course. */
@Component({
  selector: 'trelva-module-progress-table',
  imports: [ReportTableComponent],
  template: '<trelva-report-table [table]="table" [columns]="columns" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleProgressTableComponent {
  private readonly reporting = inject(ReportingApiService).named;
  private readonly report = inject(CourseReport);
  private readonly filters = withoutProgressFilter(this.report.moduleFilters);

  protected readonly table = reportTable({
    sortField: 'MODULE_ID',
    filters: this.filters,
    // The rest holds moduleId and moduleTitle, which are sent under their own names, as would be a
    // further control in moduleFilters. progress is taken out because it must first be split into
    // a type and a value. Unfiltered, the query has two empty searches and
    // completionRateFilterType ALL.
    load: ({ progress, ...searches }, page) =>
      this.reporting.getModulesLearningProgressByCourseUsingGET({
        ...this.report.query(),
        ...searches,
        ...toPercentageQuery('completionRate', progress),
        ...page,
      }),
    // Rows are told apart by moduleId, while the first column shows moduleCode.
    key: row => row.moduleId,
  });
  protected readonly columns = [
    ...moduleColumns(this.filters.controls),
    ...progressColumns<CourseModuleProgressDTO>(
      'MODULE_PROGRESS',
      row => row.completionRate,
      this.filters.controls.progress,
    ),
  ];
}
