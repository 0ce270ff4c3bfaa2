/*
 * Lays out the text, date, planned time and tag inputs in their usual, invalid, locked and full
 * states. The class builds one form control or group per state, and the template hands them to the
 * inputs, which edit them in place. Error looks are mostly forced through template attributes and
 * not by validators, so they show without any typing. Some controls are bound to two inputs at
 * once, so an edit in one also reaches the other.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ChipsInputComponent } from '@app/shared/forms/chips-input/chips-input.component';
import { DatePickerComponent } from '@app/shared/pickers/date-picker/date-picker.component';
import { DateRangePickerComponent } from '@app/shared/pickers/date-range-picker.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { nextMinute, plannedTimeForm } from '@app/shared/pickers/planned-time/planned-time';
import { PlannedTimeComponent } from '@app/shared/pickers/planned-time/planned-time.component';
import { StateComponent } from '../state.component';

const HELP = 'It stands on every post and can be changed later.';

@Component({
  selector: 'trelva-fields-showcase',
  imports: [
    ChipsInputComponent,
    DatePickerComponent,
    DateRangePickerComponent,
    FormSimpleInputComponent,
    FormSimpleTextAreaComponent,
    PlannedTimeComponent,
    StateComponent,
  ],
  template: `
    <trelva-state name="text">
      <trelva-form-simple-input labelText="First name" [inputField]="name" />
      <trelva-form-simple-input
        labelText="Title"
        showAsterisk
        [inputField]="title"
        [tooltipMessage]="help"
        [textLimit]="90"
      />
      <trelva-form-simple-input
        labelText="Email"
        isInvalid
        errorMessage="Email is invalid"
        [inputField]="email"
        [textLimit]="10"
        [errorConditions]="conditions"
      />
      <trelva-form-simple-input labelText="Username" [inputField]="locked" />
      <trelva-form-simple-text-area
        labelText="Message"
        placeholder="Write your message here"
        isResizable
        [inputField]="message"
        [textLimit]="1000"
      />
    </trelva-state>
    <trelva-state name="dates">
      <trelva-date-picker labelText="Date of birth" [inputDate]="date" [maximumDate]="today" />
      <trelva-date-picker
        placeholder="select_a_date"
        showError
        errorMessage="Invalid date"
        [inputDate]="noDate"
      />
      <trelva-date-picker labelText="Locked" [inputDate]="lockedDate" />
      <trelva-date-range-picker [startDateControl]="date" [endDateControl]="noDate" [maxDate]="today" />
    </trelva-state>
    <trelva-state name="planned time">
      <trelva-planned-time [form]="planned" [minimumDate]="today" />
      <trelva-planned-time [form]="passed" />
    </trelva-state>
    <trelva-state name="chips">
      <trelva-chips-input
        labelText="Tag"
        placeholder="Create or select up to 4 tags"
        [parentForm]="tags"
        [maxItems]="4"
        [suggestionResult]="['Summer', 'Harbour', 'Coffee']"
      />
      <trelva-chips-input
        labelText="Full"
        isInvalid
        errorMessage="No more than 2 tags"
        [parentForm]="fullTags"
        [maxItems]="2"
      />
    </trelva-state>
  `,
  styles: `
    trelva-state > * {
      width: 100%;
      max-width: 420px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class FieldsShowcase {
  protected readonly help = HELP;
  /**
   * Taken once when the component is created. It is the latest day for the birth date and the
   * range, and the earliest day for the first planned time.
   */
  protected readonly today = new Date();

  protected readonly name = new FormControl('Sofia');
  protected readonly title = new FormControl('Summer party at the harbour');
  /**
   * At 22 characters this is well over the limit of 10 set in the template, so the field starts
   * out beyond its limit.
   */
  protected readonly email = new FormControl('sofia.ferreira@harbour');
  /**
   * The lock lies in the control itself; the template passes no attribute for it.
   */
  protected readonly locked = new FormControl({ value: 'sofia.ferreira', disabled: true });
  protected readonly message = new FormControl('');
  /**
   * The condition is constantly true, so this message applies whatever is typed.
   */
  protected readonly conditions = [{ condition: true, message: 'The email is already in use' }];

  /**
   * Months count from zero, so 3 is April and the date is 18 April 1997. The control also serves
   * as the start of the date range.
   */
  protected readonly date = new FormControl(new Date(1997, 3, 18));
  /**
   * Starts empty for the picker that shows an error, and doubles as the open end of the range. The
   * explicit type is needed because null alone would not let a Date in later.
   */
  protected readonly noDate = new FormControl<Date | null>(null);
  protected readonly lockedDate = new FormControl({ value: new Date(1997, 3, 18), disabled: true });
  protected readonly planned = plannedTimeForm(nextMinute());
  /**
   * 1 January 2020 lies in the past, which gives the second planned time form a moment that has
   * gone by.
   */
  protected readonly passed = plannedTimeForm(new Date(2020, 0, 1));

  /**
   * Two of the four permitted tags are set, which leaves room to add two more.
   */
  protected readonly tags = this.buildTags(['Harbour', 'Coffee']);
  /**
   * Two tags meet the template's maximum of two, so this input starts full.
   */
  protected readonly fullTags = this.buildTags(['Summer', 'Party']);

  constructor() {
    // A new form counts as untouched by the user until something is edited. Marking it dirty puts
    // it in the edited state from the start.
    this.passed.markAsDirty();
  }

  /**
   * Each call builds a new group, so the two tag inputs share no state. The minimum length applies
   * to the text being typed and not to the finished chips: "ab" is invalid, "abc" is valid, and an
   * empty text passes because minLength ignores empty values.
   */
  private buildTags(chips: string[]) {
    return new FormGroup({
      chipsItem: new FormControl<string[] | null>(chips),
      inputText: new FormControl('', Validators.minLength(3)),
    });
  }
}
