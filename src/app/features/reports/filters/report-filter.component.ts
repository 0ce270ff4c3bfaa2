/*
 * Draws a translated label above the content that its user projects into it, and joins both in one
 * group for screen readers. The visible label is hidden from them because the group already bears
 * the same text as its name.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';

/** One filter of a report under its label. */
@Component({
  selector: 'trelva-report-filter',
  imports: [TranslatePipe],
  template: `
    <div role="group" [attr.aria-label]="label() | translate">
      <p aria-hidden="true" class="ellipsis">{{ label() | translate }}</p>
      <ng-content />
    </div>
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }

    p {
      margin-block-end: 6px;
      font: var(--mat-sys-label-large);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportFilterComponent {
  readonly label = input.required<TextKey>();
}
