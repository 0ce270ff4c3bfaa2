/*
 * Wraps a date range picker for two controls that the parent owns and lists the messages for their
 * errors. The names of the errors on both controls become signals, and a computed list turns them
 * into text keys that the template translates. Nothing is validated or written here.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TextKey } from '@app/core/language/text-key';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { DateRangePickerComponent } from '@app/shared/pickers/date-range-picker.component';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * Null stands for a day that isn't chosen.
 */
export type DayControl = FormControl<Date | null>;

/** A range of days under its label, and what is wrong with it. */
@Component({
  selector: 'trelva-day-range-field',
  imports: [DateRangePickerComponent, FormControlErrorComponent, TranslatePipe],
  template: `
    <span class="field-label"><ng-content /></span>
    <trelva-date-range-picker [startDateControl]="start()" [endDateControl]="end()" [maxDate]="maxDate()" />
    <div role="alert">
      @for (error of errors(); track $index) {
        <trelva-form-control-error [errorMessage]="error | translate" />
      }
    </div>
  `,
  styles: `
    trelva-form-control-error {
      display: block;
      margin-block-start: 4px;
    }
  `,
  host: { class: 'wide' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DayRangeFieldComponent {
  readonly start = input.required<DayControl>();
  readonly end = input.required<DayControl>();
  readonly maxDate = input.required<Date>();
  /** What to say about a day after `maxDate`. */
  readonly tooLateText = input.required<TextKey>();
  /** A day is missing that has to be there. */
  readonly isIncomplete = input(false);

  /**
   * Only the names of the errors are kept, as the messages don't need their details. A valid
   * control has null errors, which becomes an empty list.
   */
  private readonly startErrors = controlSignal(this.start, ({ errors }) => Object.keys(errors ?? {}));
  private readonly endErrors = controlSignal(this.end, ({ errors }) => Object.keys(errors ?? {}));

  /**
   * Each message appears at most once, however many errors lead to it, and in a fixed order. If
   * the start has `required` and the end `matDatepickerParse`, the result is just `invalid_date`.
   * If the end is also past the maximum, `tooLateText` follows it. `isIncomplete` gives
   * `invalid_date` even when neither control has an error.
   */
  protected readonly errors = computed(() => {
    const found = [this.startErrors(), this.endErrors()].flat();
    const has = (...keys: string[]) => keys.some(key => found.includes(key));
    return [
      ...(this.isIncomplete() || has('required', 'matDatepickerParse') ? ['invalid_date'] : []),
      ...(has('matStartDateInvalid', 'matEndDateInvalid') ? ['end_date_cannot_be_before_start_date'] : []),
      ...(has('matDatepickerMax') ? [this.tooLateText()] : []),
    ];
  });
}
