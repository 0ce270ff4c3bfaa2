/*
 * Builds a two-date form, turns its dates into strings for a request, and shows it as a date range
 * picker with error lines below. The form comes from the parent, and the component reads the
 * errors off its two controls. The lines are held back while the user is still picking. After the
 * first render the component checks the starting dates itself.
 */
import { ChangeDetectionStrategy, Component, afterNextRender, input } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { subDays } from 'date-fns';
import { TextKey } from '@app/core/language/text-key';
import { calendarDay } from '@app/core/rest/report-query';
import { today } from '@app/core/util/today';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { DateRangePickerComponent } from '@app/shared/pickers/date-range-picker.component';

/**
 * Either date may be null, as a picker field can be empty.
 */
export type Period = Record<'startDate' | 'endDate', Date | null>;
export type PeriodForm = FormGroup<Record<keyof Period, FormControl<Date | null>>>;

/** From so many days ago until today. */
export function createPeriodForm(daysBack = 0): PeriodForm {
  // With daysBack = 6 the form starts six days before today and spans seven calendar days,
  // counting both ends. With 0 both dates are today.
  return new FormGroup({
    startDate: new FormControl<Date | null>(subDays(today(), daysBack), Validators.required),
    endDate: new FormControl<Date | null>(today(), Validators.required),
  });
}

/** A valid period as the server takes it: the days that were picked, wherever the browser is. */
export function toDays({ startDate, endDate }: Period): Record<keyof Period, string> {
  // A null date becomes an empty string. The required validators above keep that out of a valid
  // form.
  const day = (date: Date | null) => (date ? calendarDay(date) : '');
  return { startDate: day(startDate), endDate: day(endDate) };
}

/**
 * Several codes share one text, so two empty fields still give a single "invalid_date" line. The
 * order here is the order on the screen.
 */
const ERROR_LINES: [TextKey, string[]][] = [
  ['invalid_date', ['required', 'matDatepickerParse']],
  ['date_cannot_be_in_the_future', ['matDatepickerMax']],
  ['end_date_cannot_be_before_start_date', ['matStartDateInvalid', 'matEndDateInvalid']],
];

/** The period of a report, which ends today at the latest, and what is wrong with it. */
@Component({
  selector: 'trelva-report-period',
  imports: [DateRangePickerComponent, FormControlErrorComponent, TranslatePipe],
  template: `
    <trelva-date-range-picker
      #picker
      [startDateControl]="period().controls.startDate"
      [endDateControl]="period().controls.endDate"
      [maxDate]="today()"
    />
    <div role="alert">
      @for (error of picker.isPicking() ? [] : errors(); track error) {
        <trelva-form-control-error [errorMessage]="error | translate" />
      }
    </div>
  `,
  styles: `
    :host,
    trelva-form-control-error {
      display: block;
    }

    trelva-form-control-error {
      margin-block-start: 4px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportPeriodComponent {
  readonly period = input.required<PeriodForm>();

  protected readonly today = today;
  protected readonly errors = controlSignal(this.period, ({ controls: { startDate, endDate } }) =>
    ERROR_LINES.filter(([, codes]) =>
      codes.some(code => startDate.hasError(code) || endDate.hasError(code)),
    ).map(([text]) => text),
  );

  /**
   * The picker's directives must be attached to the controls before the check, hence the wait for
   * a render. It runs once.
   */
  constructor() {
    // The calendar says nothing about the days that it begins with.
    afterNextRender(() => {
      const period = this.period();
      // Validates the end date and then its parent group, so that the test below reads a current
      // state. Subscribers to value changes hear nothing, as no date has changed.
      period.controls.endDate.updateValueAndValidity({ emitEvent: false });
      if (period.invalid) {
        // Material fields by default hold back their error look until a control is touched.
        period.markAllAsTouched();
      }
    });
  }
}
