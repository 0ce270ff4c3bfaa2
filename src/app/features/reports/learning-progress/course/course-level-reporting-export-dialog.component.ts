/*
 * Asks for the limits of a course export and starts it. The filters in the dialog's data fill two
 * editable forms; on submission these become query parameters next to the course id and the
 * audience, and the request goes to start of the base class. While the audience is one user, the
 * users' filter is neither shown, nor checked, nor sent.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { DetailExportData } from '../../details/detail-report';
import { ExportFormComponent } from '../../export/export-form.component';
import { ExportOptionPercentageFilterComponent } from '../../export/export-option-percentage-filter.component';
import { ExportSubjectComponent } from '../../export/export-subject.component';
import {
  PercentageFilter,
  createEditablePercentageFilter,
  toPercentageQuery,
} from '../../filters/percentage-filter';
import { ProgressExportDialog } from '../progress-export-dialog';

export interface CourseExportDialogData extends DetailExportData {
  moduleProgressFilter: PercentageFilter;
  userProgressFilter: PercentageFilter;
}

@Component({
  selector: 'trelva-course-level-reporting-export-dialog',
  imports: [
    ExportFormComponent,
    ExportOptionPercentageFilterComponent,
    ExportSubjectComponent,
    TranslatePipe,
  ],
  template: `
    <!-- A filter that is hidden doesn't stand in the way. -->
    <trelva-export-form
      [form]="isAboutOneUser() ? filters.controls.modules : filters"
      [isLoading]="isLoading()"
      (submitted)="exportCourseCompletionRateReport()"
    >
      <trelva-export-subject [subject]="data.subject" [audience]="shareTargetFilter" />
      <h3>{{ 'data_filtering' | translate }}</h3>
      <trelva-export-option-percentage-filter
        title="modules_completion_rate"
        [parentForm]="filters.controls.modules"
      />
      @if (!isAboutOneUser()) {
        <trelva-export-option-percentage-filter
          title="users_completion_rate"
          [parentForm]="filters.controls.users"
        />
      }
    </trelva-export-form>
  `,
  styleUrl: '../progress-export-dialog.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CourseLevelReportingExportDialogComponent extends ProgressExportDialog<CourseExportDialogData> {
  /**
   * One group lets the export form check both filters together. For one user the template hands
   * over the modules' form by itself.
   */
  protected readonly filters = new FormGroup({
    modules: createEditablePercentageFilter(this.data.moduleProgressFilter),
    users: createEditablePercentageFilter(this.data.userProgressFilter),
  });

  protected exportCourseCompletionRateReport(): void {
    // getRawValue includes disabled controls, which value would leave out; the percentage field is
    // disabled while the comparison is ALL.
    const { modules, users } = this.filters.getRawValue();
    // For one user the last spread gets false, which adds nothing. Otherwise a users' filter of
    // less than 40 adds userCompletionRateFilterType LESS_THAN and userCompletionRateFilterValue
    // 40, and one without a limit adds just the type ALL.
    this.start(
      this.reporting.exportCourseCompletionRateReportUsingGET({
        courseId: this.data.subject.id,
        ...this.scope(),
        ...toPercentageQuery('moduleCompletionRate', modules),
        ...(!this.isAboutOneUser() && toPercentageQuery('userCompletionRate', users)),
      }),
    );
  }
}
