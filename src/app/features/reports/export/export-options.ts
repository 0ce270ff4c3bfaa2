/*
 * Holds the building blocks of an export dialog: a panel that names the report, a labelled frame
 * for one option, and two options set in that frame. They only display or pass on what they are
 * given. Loading, validity and submitting are left to the dialog around them.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { ReportsShareTargetFilterComponent } from '../filters/reports-share-target-filter.component';
import { ReportSourceType, ShareTargetFilterForm } from '../filters/share-target-filter';

/** Says which report is being exported. */
@Component({
  selector: 'trelva-export-info-panel',
  imports: [SvgIconComponent, TranslatePipe],
  template: `
    <trelva-svg-icon icon="report--medium" />
    <div>
      <p class="details">{{ 'you_are_exporting' | translate }}</p>
      <h3>{{ title() }}</h3>
    </div>
  `,
  styles: ':host { display: flex; align-items: center; gap: 12px; }',
  host: { class: 'hint-box' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExportInfoPanelComponent {
  /**
   * Shown as it is, unlike the labels of the options, which are keys to translate.
   */
  readonly title = input.required<string>();
}

/** One option of an export, under its name. */
@Component({
  selector: 'trelva-export-option',
  imports: [TranslatePipe],
  template: `
    <div role="group" [attr.aria-label]="label() | translate">
      <p aria-hidden="true">{{ label() | translate }}</p>
      <ng-content />
    </div>
  `,
  styles: 'p { margin-block-end: 6px; font: var(--mat-sys-label-large); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExportOptionComponent {
  /**
   * The text is both the group's accessible name and a visible paragraph. The paragraph is hidden
   * from screen readers, which would otherwise read it twice.
   */
  readonly label = input.required<TextKey>();
}

/**
 * Puts the audience filter under a fixed label and hands its inputs on unchanged. It has no
 * output: `parentForm` is shared with the owner, who reads the choice there.
 */
@Component({
  selector: 'trelva-export-option-share-target-filter',
  imports: [ExportOptionComponent, ReportsShareTargetFilterComponent],
  template: `
    <trelva-export-option label="target_audience">
      <trelva-reports-share-target-filter
        [sourceType]="sourceType()"
        [sourceId]="sourceId()"
        [parentForm]="parentForm()"
      />
    </trelva-export-option>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExportOptionShareTargetFilterComponent {
  readonly sourceType = input.required<ReportSourceType>();
  /**
   * Optional, since not every source has one: `AudienceSearchService` asks for no id when the type
   * is 'ENGAGEMENT'.
   */
  readonly sourceId = input<number>();
  readonly parentForm = input.required<ShareTargetFilterForm>();
}

/** There is one format. */
@Component({
  selector: 'trelva-export-option-format',
  imports: [ExportOptionComponent, TranslatePipe],
  template: `<trelva-export-option label="export_as">{{ 'excel_xlsx' | translate }}</trelva-export-option>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExportOptionFormatComponent {}
