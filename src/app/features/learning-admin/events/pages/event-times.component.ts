/*
 * Shows the day and the two times of an event and picks the error text for each. Two kinds of
 * errors meet here. Those about the past or a wrong order appear at once, while an otherwise
 * invalid field waits until it is dirty or the page was submitted. Angular's controls are not
 * tracked by signals, so `state` follows the form and makes the computed texts run again.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { TextKey } from '@app/core/language/text-key';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { SubmittedForm } from '@app/shared/forms/field/shown-errors';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { DatePickerComponent } from '@app/shared/pickers/date-picker/date-picker.component';
import { TimePickerComponent } from '@app/shared/pickers/time-picker.component';
import { TranslatePipe } from '@ngx-translate/core';
import { EventForm } from '../data/event-form';

/** The day of an event, its start and its end. What lies in the past says so at once, also when it was stored. */
@Component({
  selector: 'trelva-event-times',
  imports: [DatePickerComponent, FormControlErrorComponent, TimePickerComponent, TranslatePipe],
  template: `
    <trelva-date-picker
      labelText="event_date"
      placeholder="select_a_date"
      showAsterisk
      [inputDate]="form().controls.startDate"
      [minimumDate]="minDate"
      [showError]="!!dateError()"
      [errorMessage]="dateError()"
    />
    @for (time of times(); track time.label) {
      <div role="group" [attr.aria-labelledby]="time.label">
        <span class="field-label" [id]="time.label">{{ time.label | translate }}*</span>
        <trelva-time-picker
          [inputHours]="time.group.controls.hours"
          [inputMinutes]="time.group.controls.minutes"
          [showError]="!!time.error"
        />
        <div role="alert">
          @if (time.error; as error) {
            <trelva-form-control-error [errorMessage]="error | translate" />
          }
        </div>
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: inherit;
    }

    // The two times stay in line when only one label needs a second row.
    [role='group'] {
      display: grid;
      grid-row: span 3;
      grid-template-rows: subgrid;
      row-gap: 0;
    }

    trelva-date-picker {
      grid-column: 1 / -1;

      @media (min-width: 1194px) {
        width: calc(50% - 8px);
      }
    }
  `,
  host: { class: 'wide' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventTimesComponent {
  /**
   * Comes from the surrounding injector and tells whether the user has tried to submit.
   */
  private readonly page = inject(SubmittedForm);

  readonly form = input.required<EventForm>();

  protected readonly minDate = new Date();
  /**
   * Spreading makes a new object on each run, `{}` when there are no errors. Under the default
   * equality of signals it counts as changed, so the readers run again even if the form's own
   * errors are the same.
   */
  private readonly state = controlSignal(this.form, ({ errors }) => ({ ...errors }));

  protected readonly dateError = computed(() => {
    // Read for the dependency alone; `hasError` below would not trigger a new run.
    this.state();
    const { startDate } = this.form().controls;
    // Asked first, because a past day also makes the control invalid and would otherwise get the
    // general text, and later.
    return startDate.hasError('isDatePast')
      ? 'date_must_not_be_in_the_past'
      : this.errorOf(startDate, 'invalid_date');
  });
  /**
   * The label is the text key, the track key and the element's id in one, so the two must differ.
   */
  protected readonly times = computed(() => {
    // Both errors sit on the whole form, as they involve more than one field. With a start at
    // 10:00 and an end at 09:00, `isBeforeStartTime` puts its text under the end.
    const { isTimePast, isBeforeStartTime } = this.state() ?? {};
    const { startTime, endTime } = this.form().controls;
    return [
      {
        label: 'start_time_24_hour_format',
        group: startTime,
        error: isTimePast ? 'time_must_not_be_in_the_past' : this.errorOf(startTime, 'invalid_time'),
      },
      {
        label: 'end_time_24_hour_format',
        group: endTime,
        error: isBeforeStartTime
          ? 'end_time_cannot_be_before_start_time'
          : this.errorOf(endTime, 'invalid_time'),
      },
    ];
  });

  /**
   * Also takes a group such as `startTime`, which is dirty as soon as its hours or its minutes
   * are.
   */
  private errorOf({ invalid, dirty }: AbstractControl, text: TextKey): TextKey | undefined {
    return invalid && (dirty || this.page.isSubmitted()) ? text : undefined;
  }
}
