/*
 * Lists users with their progress in a module. The rate filter is a control of the shared
 * ModuleReport, while the name search is created here and ends with the table. load adds both to
 * the report's query, and the columns get the same two controls for editing.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { UserModuleProgressDTO } from '@app/api/model/user-module-progress-dto';
import { ReportingApiService } from '@app/api/reporting/reporting-api.service';
import { toPercentageQuery } from '../../filters/percentage-filter';
import { createSearch, progressColumns, userColumn } from '../../tables/report-column';
import { reportTable } from '../../tables/report-table';
import { ReportTableComponent } from '../../tables/report-table.component';
import { ModuleReport } from './module-report';

/** How far each learner is in the module, or in the chosen part of it. */
@Component({
  selector: 'trelva-learning-user-progress',
  imports: [ReportTableComponent],
  template: '<trelva-report-table [table]="table" [columns]="columns" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LearningUserProgressComponent {
  private readonly reporting = inject(ReportingApiService).named;
  private readonly report = inject(ModuleReport);
  /**
   * Kept as a plain object so that the columns can take each control by its name. The FormGroup
   * below wraps these very controls, hence a change made in a column reaches load.
   */
  private readonly filters = { userName: createSearch(), progress: this.report.userProgress };

  protected readonly table = reportTable({
    sortField: 'USERNAME',
    filters: new FormGroup(this.filters),
    // The report's query is read on each load instead of being stored, so a later load uses its
    // current state.
    load: ({ userName, progress }, page) =>
      this.reporting.getLearningProgressModuleDetailsForUsersUsingGET({
        ...this.report.query(),
        userName,
        ...toPercentageQuery('completionRate', progress),
        ...page,
      }),
    key: row => row.userProfile.userId,
  });
  protected readonly columns = [
    userColumn(this.filters.userName),
    ...progressColumns<UserModuleProgressDTO>(
      'USER_PROGRESS',
      row => row.learningModuleProgress,
      this.filters.progress,
      'progress_title',
    ),
  ];
}
