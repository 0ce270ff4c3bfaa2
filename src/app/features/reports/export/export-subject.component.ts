import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ReportSourceType, ShareTargetFilterForm } from '../filters/share-target-filter';
import {
  ExportInfoPanelComponent,
  ExportOptionFormatComponent,
  ExportOptionShareTargetFilterComponent,
} from './export-options';

/** The course, module or content that an export is about. */
export interface ExportSubject {
  type: ReportSourceType;
  id: number;
  title: string;
}

/** How the export of a course, module or content begins: what, for whom, in which format. */
@Component({
  selector: 'trelva-export-subject',
  imports: [ExportInfoPanelComponent, ExportOptionFormatComponent, ExportOptionShareTargetFilterComponent],
  template: `
    <trelva-export-info-panel [title]="subject().title" />
    <trelva-export-option-share-target-filter
      [sourceType]="subject().type"
      [sourceId]="subject().id"
      [parentForm]="audience()"
    />
    <trelva-export-option-format />
  `,
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExportSubjectComponent {
  readonly subject = input.required<ExportSubject>();
  readonly audience = input.required<ShareTargetFilterForm>();
}
