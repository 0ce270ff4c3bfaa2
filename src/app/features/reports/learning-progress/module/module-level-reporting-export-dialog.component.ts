/*
 * Asks for the limits of a module export and starts it. The data given to the dialog fill two
 * separate forms, one for the users' progress and one for a section or content. On submission both
 * become query parameters next to the module id and the audience, and start of the base class
 * takes the request. For one user both forms are hidden, and the export form checks the audience
 * instead.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DetailExportData } from '../../details/detail-report';
import { ExportFormComponent } from '../../export/export-form.component';
import { ExportOptionPercentageFilterComponent } from '../../export/export-option-percentage-filter.component';
import { ExportOptionComponent } from '../../export/export-options';
import { ExportSubjectComponent } from '../../export/export-subject.component';
import {
  NO_PERCENTAGE_FILTER,
  PercentageFilter,
  createEditablePercentageFilter,
  toPercentageQuery,
} from '../../filters/percentage-filter';
import { ProgressExportDialog } from '../progress-export-dialog';
import { ReportsSectionContentFilterComponent } from './reports-section-content-filter.component';
import {
  ModulePart,
  SectionContentFilter,
  createSectionContentFilter,
  toPartQuery,
} from './section-content-filter';

export interface ModuleExportDialogData extends DetailExportData {
  /**
   * Passed on to the section and content filter as the types it works with.
   */
  partTypes: ModulePart[];
  userProgress: PercentageFilter;
  sectionContentFilter: SectionContentFilter;
}

@Component({
  selector: 'trelva-module-level-reporting-export-dialog',
  imports: [
    ExportFormComponent,
    ExportOptionComponent,
    ExportOptionPercentageFilterComponent,
    ExportSubjectComponent,
    ReportsSectionContentFilterComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-export-form
      [form]="isAboutOneUser() ? shareTargetFilter : userProgress"
      [isLoading]="isLoading()"
      (submitted)="exportModuleReport()"
    >
      <trelva-export-subject [subject]="data.subject" [audience]="shareTargetFilter" />
      @if (!isAboutOneUser()) {
        <h3>{{ 'data_filtering' | translate }}</h3>
        <trelva-export-option label="section_content_display">
          <trelva-reports-section-content-filter
            [moduleId]="data.subject.id"
            [filterTypes]="data.partTypes"
            [parentForm]="sectionContentFilter"
          />
        </trelva-export-option>
        <trelva-export-option-percentage-filter title="users_progress" [parentForm]="userProgress" />
      }
    </trelva-export-form>
  `,
  styleUrl: '../progress-export-dialog.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleLevelReportingExportDialogComponent extends ProgressExportDialog<ModuleExportDialogData> {
  /**
   * Left at a comparison without a percentage, this form is invalid. The template therefore swaps
   * it for shareTargetFilter once one user hides it, or it would block the export unseen.
   */
  protected readonly userProgress = createEditablePercentageFilter(this.data.userProgress);
  /**
   * Starts from the part in the dialog's data and is edited by the filter in the template.
   */
  protected readonly sectionContentFilter = createSectionContentFilter(this.data.sectionContentFilter);

  /**
   * Validity is looked at again here because for one user the button doesn't depend on this form.
   * Less than 40 is sent even when hidden; less than nothing at all is replaced by
   * NO_PERCENTAGE_FILTER.
   */
  protected exportModuleReport(): void {
    // Hidden filters are sent too, except one that was left half filled in.
    const progress = this.userProgress.valid ? this.userProgress.getRawValue() : NO_PERCENTAGE_FILTER;
    // A limit of less than 40 adds completionRateFilterType LESS_THAN and
    // completionRateFilterValue 40.
    this.start(
      this.reporting.exportModuleCompletionRateReportUsingGET({
        moduleId: this.data.subject.id,
        ...this.scope(),
        ...toPartQuery(this.sectionContentFilter.value),
        ...toPercentageQuery('completionRate', progress),
      }),
    );
  }
}
