/*
 * Lets the user pick an audience for an export and hands the choice back as the dialog's result.
 * The form starts from the filter in the dialog's data, and submitting closes the dialog with the
 * form's raw value; the export itself is not requested here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DetailExportData } from '../../details/detail-report';
import { ExportFormComponent } from '../../export/export-form.component';
import { ExportSubjectComponent } from '../../export/export-subject.component';
import { ShareTargetFilter, createShareTargetFilter } from '../../filters/share-target-filter';

/** Closes with the audience to export. */
@Component({
  selector: 'trelva-performance-export-dialog',
  imports: [ExportFormComponent, ExportSubjectComponent],
  template: `
    <trelva-export-form
      [form]="shareTargetFilterForm"
      (submitted)="close(shareTargetFilterForm.getRawValue())"
    >
      <trelva-export-subject [subject]="data.subject" [audience]="shareTargetFilterForm" />
    </trelva-export-form>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PerformanceExportDialogComponent extends BaseDialog<DetailExportData, ShareTargetFilter> {
  static override readonly config: DialogConfig = { size: 'medium', panelClass: 'dialog-form' };

  /**
   * Reads `data` in a field initializer, which works because the fields of the base class are set
   * up first.
   */
  protected readonly shareTargetFilterForm = createShareTargetFilter(
    'all_shared_users',
    this.data.shareTargetFilter,
  );
}
