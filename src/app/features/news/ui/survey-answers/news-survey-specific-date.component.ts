/*
 * Lets the reader answer a survey question with a date. The picker works on the parent's control,
 * and a signal derived from that control decides when the error is shown.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { DatePickerComponent } from '@app/shared/pickers/date-picker/date-picker.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';

@Component({
  selector: 'trelva-news-survey-specific-date',
  imports: [DatePickerComponent],
  template: `
    <trelva-date-picker
      errorMessage="invalid_date"
      labelText="answer"
      placeholder="select_a_date"
      [inputDate]="date()"
      [showError]="!!isInvalid()"
    />
  `,
  styles: ':host { display: block; max-width: 280px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsSurveySpecificDateComponent {
  readonly date = input.required<FormControl<Date | null>>();

  /**
   * An invalid control that is still pristine shows no error, so an empty required date isn't
   * marked at once.
   */
  protected readonly isInvalid = controlSignal(this.date, date => date.dirty && date.invalid);
}
