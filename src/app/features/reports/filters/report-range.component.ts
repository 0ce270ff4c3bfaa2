/*
 * Binds the two date controls of a report range to a picker under a label, and shows the range's
 * error below it. The dates, the checks and the last valid range live in the bound object, so this
 * component keeps no copy.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { today } from '@app/core/util/today';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { DateRangePickerComponent } from '@app/shared/pickers/date-range-picker.component';
import { ReportFilterComponent } from './report-filter.component';
import { ReportRange } from './report-range';

@Component({
  selector: 'trelva-report-range',
  imports: [DateRangePickerComponent, FormControlErrorComponent, ReportFilterComponent, TranslatePipe],
  template: `
    @let dates = range().form.controls;
    <trelva-report-filter label="report_date_range">
      <trelva-date-range-picker
        #picker
        [startDateControl]="dates.startDate"
        [endDateControl]="dates.endDate"
        [maxDate]="today()"
      />
      <div role="alert">
        @if (!picker.isPicking() && range().error(); as error) {
          <trelva-form-control-error [errorMessage]="error | translate" />
        }
      </div>
    </trelva-report-filter>
  `,
  styles: `
    trelva-form-control-error {
      display: block;
      margin-block-start: 4px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportRangeComponent {
  /**
   * The parent creates it and reads the result from it. Its error is an empty string when nothing
   * is wrong, which leaves the alert empty.
   */
  readonly range = input.required<ReportRange>();

  /**
   * Templates reach class members, not imports.
   */
  protected readonly today = today;
}
