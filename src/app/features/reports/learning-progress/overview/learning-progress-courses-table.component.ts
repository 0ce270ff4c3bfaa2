import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { CourseProgressOverviewDTO } from '@app/api/model/course-progress-overview-dto';
import { ReportingApiService } from '@app/api/reporting/reporting-api.service';
import { createPercentageFilter, toPercentageQuery } from '../../filters/percentage-filter';
import {
  ReportColumn,
  codeColumn,
  countColumn,
  createSearch,
  rateColumn,
  titleColumn,
} from '../../tables/report-column';
import { reportTable } from '../../tables/report-table';
import { ReportTableComponent } from '../../tables/report-table.component';

/** All courses, each with the share of its learners who have completed it. */
@Component({
  selector: 'trelva-learning-progress-courses-table',
  imports: [ReportTableComponent],
  template: '<trelva-report-table [table]="table" [columns]="columns" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LearningProgressCoursesTableComponent {
  private readonly reporting = inject(ReportingApiService).named;
  private readonly filters = {
    courseId: createSearch(),
    courseTitle: createSearch(),
    progress: createPercentageFilter(),
  };

  protected readonly table = reportTable({
    sortField: 'COURSE_ID',
    filters: new FormGroup(this.filters),
    load: ({ progress, ...searches }, page) =>
      this.reporting.getLearningProgressCoursesUsingGET({
        ...searches,
        ...toPercentageQuery('completionRate', progress),
        ...page,
      }),
    key: row => row.courseId,
  });
  protected readonly columns: ReportColumn<CourseProgressOverviewDTO>[] = [
    codeColumn('COURSE_ID', row => row.courseCode, this.filters.courseId),
    titleColumn(
      'COURSE_TITLE',
      row => [row.courseTitle, 'learning-progress', 'course', row.courseId],
      this.filters.courseTitle,
    ),
    countColumn('NUMBER_OF_MODULES', 'modules_count', row => row.numberOfModules),
    countColumn('ENROLLED_USERS', 'enrolled_users', row => row.enrolledUsers),
    rateColumn('COMPLETION_RATE', row => row.completionRate, this.filters.progress),
  ];
}
