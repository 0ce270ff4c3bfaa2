import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { DatePickerComponent } from '../date-picker/date-picker.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { TimePickerComponent } from '../time-picker.component';
import { PlannedTimeForm } from './planned-time';

/** Day, hours and minutes side by side, with one line for what is wrong with them. */
@Component({
  selector: 'trelva-planned-time',
  imports: [DatePickerComponent, TimePickerComponent],
  template: `
    @let controls = form().controls;
    <trelva-date-picker
      [inputDate]="controls.date"
      [minimumDate]="minimumDate()"
      [placeholder]="placeholder()"
      [showError]="!!error()"
      [errorMessage]="error()"
    />
    <trelva-time-picker
      [inputHours]="controls.hours"
      [inputMinutes]="controls.minutes"
      [hint]="timeHint()"
      [showError]="!!error()"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: start;
      gap: 8px 16px;
    }

    trelva-date-picker {
      flex: 1 1 150px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlannedTimeComponent {
  readonly form = input.required<PlannedTimeForm>();
  readonly minimumDate = input<Date | null>();
  readonly placeholder = input('select_a_date');
  /** Where the time is optional: the one that counts without it. */
  readonly timeHint = input<readonly [hours: string, minutes: string]>(['23', '59']);
  /** What to say of a time that has passed. */
  readonly pastMessage = input('schedule_in_the_past');

  private readonly problem = controlSignal(this.form, form => {
    if (form.valid || form.disabled || form.pristine) {
      return 'none';
    }
    // A day before the first one makes the date itself invalid.
    const isPast = form.hasError('isDatePast') || form.controls.date.hasError('matDatepickerMin');
    return isPast ? 'past' : 'invalid';
  });
  protected readonly error = computed(() => {
    const problem = this.problem();
    return problem === 'past' ? this.pastMessage() : problem === 'invalid' ? 'invalid_date_time' : null;
  });
}
