/*
 * Lists the users of a course with their completion rates. The controls come from the shared
 * CourseReport and go to two places: to the table, which hands their values to load, and to the
 * columns, where they are edited. So what is typed above a column ends up in the next query.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { UserCourseProgressDTO } from '@app/api/model/user-course-progress-dto';
import { ReportingApiService } from '@app/api/reporting/reporting-api.service';
import { toPercentageQuery } from '../../filters/percentage-filter';
import { progressColumns, userColumn } from '../../tables/report-column';
import { reportTable } from '../../tables/report-table';
import { ReportTableComponent } from '../../tables/report-table.component';
import { CourseReport, withoutProgressFilter } from './course-report';

/** The learners of the course. */
@Component({
  selector: 'trelva-learning-progress-users-table',
  imports: [ReportTableComponent],
  template: '<trelva-report-table [table]="table" [columns]="columns" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LearningProgressUsersTableComponent {
  private readonly reporting = inject(ReportingApiService).named;
  private readonly report = inject(CourseReport);
  /**
   * Has to stand before table: the rate is reset by the time reportTable gets the form, so the
   * first query asks for all rates.
   */
  private readonly filters = withoutProgressFilter(this.report.userFilters);

  protected readonly table = reportTable({
    sortField: 'USERNAME',
    filters: this.filters,
    // The rate filter is split into parameters that begin with completionRate; unfiltered, that is
    // completionRateFilterType ALL.
    load: ({ userName, progress }, page) =>
      this.reporting.getUsersLearningProgressByCourseUsingGET({
        ...this.report.query(),
        userName,
        ...toPercentageQuery('completionRate', progress),
        ...page,
      }),
    key: row => row.userProfile.userId,
  });
  protected readonly columns = [
    userColumn(this.filters.controls.userName),
    ...progressColumns<UserCourseProgressDTO>(
      'USER_PROGRESS',
      row => row.completionRate,
      this.filters.controls.progress,
    ),
  ];
}
