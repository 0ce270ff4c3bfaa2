/*
 * Holds what the page on a course, its tables and its export have in common. query joins the
 * course id with the audience; it is what load gets for the figures, and both tables spread it
 * into their own requests, so all of them are about the same course and people. The export dialog
 * is opened with the current rate filters.
 */
import { Injectable, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { CourseProgressDetailsDTO } from '@app/api/model/course-progress-details-dto';
import { ReportingApiService } from '@app/api/reporting/reporting-api.service';
import { DetailReport, ReportScope } from '../../details/detail-report';
import { PercentageFilterForm, createPercentageFilter } from '../../filters/percentage-filter';
import { createSearch } from '../../tables/report-column';
import { CourseLevelReportingExportDialogComponent } from './course-level-reporting-export-dialog.component';

type CourseQuery = ReportScope & { courseId: number };

/** The filters of both tables outlast the tables: the export starts from them. */
@Injectable()
export class CourseReport extends DetailReport<CourseProgressDetailsDTO, CourseQuery> {
  private readonly reporting = inject(ReportingApiService).named;

  readonly moduleFilters = new FormGroup({
    moduleId: createSearch(),
    moduleTitle: createSearch(),
    progress: createPercentageFilter(),
  });
  readonly userFilters = new FormGroup({ userName: createSearch(), progress: createPercentageFilter() });

  constructor() {
    super('COURSE');
  }

  query(): CourseQuery {
    return { courseId: this.id(), ...this.scope() };
  }

  clearSearches(): void {
    // patchValue leaves progress as it is; withoutProgressFilter resets that when a table is
    // created.
    this.moduleFilters.patchValue({ moduleId: '', moduleTitle: '' });
    this.userFilters.patchValue({ userName: '' });
  }

  openExportDialog(): void {
    this.export.open(CourseLevelReportingExportDialogComponent, {
      ...this.exportData(),
      moduleProgressFilter: this.moduleFilters.getRawValue().progress,
      userProgressFilter: this.userFilters.getRawValue().progress,
    });
  }

  protected load(query: CourseQuery) {
    return this.reporting.getLearningProgressCourseDetailsUsingGET(query);
  }

  protected titleOf({ courseTitle }: CourseProgressDetailsDTO): string {
    return courseTitle;
  }
}

/** A table that comes on screen shows all rates again; what was searched stays. */
export function withoutProgressFilter<Filters extends { controls: { progress: PercentageFilterForm } }>(
  filters: Filters,
): Filters {
  // The form itself is changed and then returned, so a table can do this right where it
  // initializes its field.
  filters.controls.progress.reset();
  return filters;
}
