import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { ModuleProgressOverviewDTO } from '@app/api/model/module-progress-overview-dto';
import { ReportingApiService } from '@app/api/reporting/reporting-api.service';
import { createPercentageFilter, toPercentageQuery } from '../../filters/percentage-filter';
import { ReportColumn, countColumn, createSearch, rateColumn } from '../../tables/report-column';
import { reportTable } from '../../tables/report-table';
import { ReportTableComponent } from '../../tables/report-table.component';
import { moduleColumns } from '../module-columns';

/** All modules, each with the share of its learners who have completed it. */
@Component({
  selector: 'trelva-learning-progress-modules-table',
  imports: [ReportTableComponent],
  template: '<trelva-report-table [table]="table" [columns]="columns" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LearningProgressModulesTableComponent {
  private readonly reporting = inject(ReportingApiService).named;
  private readonly filters = {
    moduleId: createSearch(),
    moduleTitle: createSearch(),
    courseTitle: createSearch(),
    progress: createPercentageFilter(),
  };

  protected readonly table = reportTable({
    sortField: 'MODULE_ID',
    filters: new FormGroup(this.filters),
    load: ({ progress, ...searches }, page) =>
      this.reporting.getLearningProgressModulesUsingGET({
        ...searches,
        ...toPercentageQuery('completionRate', progress),
        ...page,
      }),
    key: row => row.moduleId,
  });
  protected readonly columns: ReportColumn<ModuleProgressOverviewDTO>[] = [
    ...moduleColumns(this.filters),
    {
      id: 'COURSE_TITLE',
      header: 'course',
      look: 'title',
      cell: row => ({ as: 'text', text: row.courseTitle }),
      filter: { by: 'text', control: this.filters.courseTitle },
    },
    countColumn('ENROLLED_USERS', 'enrolled_users', row => row.enrolledUsers),
    rateColumn('COMPLETION_RATE', row => row.completionRate, this.filters.progress),
  ];
}
