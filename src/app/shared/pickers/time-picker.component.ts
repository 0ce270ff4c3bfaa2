/*
 * Renders two short text fields, for hours and for minutes, around form controls that the parent
 * owns. The component keeps no value of its own: what is typed goes straight into those controls,
 * and their validators decide what is valid. The template loops over one computed list that pairs
 * each control with its label and placeholder. Leaving a field rewrites a valid entry in two
 * digits, while the parent alone decides when errors show.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatFormFieldModule } from '@angular/material/form-field';
import { MatInputModule } from '@angular/material/input';
import { TranslatePipe } from '@ngx-translate/core';
import { padTwoDigits } from './planned-time/planned-time';

/** Hours and minutes, each in a field of its own. */
@Component({
  selector: 'trelva-time-picker',
  imports: [MatFormFieldModule, MatInputModule, ReactiveFormsModule, TranslatePipe],
  template: `
    @for (field of fields(); track field.label) {
      @if (!$first) {
        <span aria-hidden="true">:</span>
      }
      <mat-form-field>
        <input
          matInput
          inputmode="numeric"
          autocomplete="off"
          maxlength="2"
          [formControl]="field.control"
          [placeholder]="field.placeholder"
          [errorStateMatcher]="errorState()"
          [attr.aria-label]="field.label | translate"
          (blur)="pad(field.control)"
        />
      </mat-form-field>
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      gap: 4px;
    }

    mat-form-field {
      width: 64px;
    }

    // Beside the frames, not beside the room for errors below them.
    span {
      margin-block-end: 4px;
    }

    input {
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimePickerComponent {
  readonly inputHours = input.required<FormControl<string | null>>();
  readonly inputMinutes = input.required<FormControl<string | null>>();
  /** What stands in the empty fields. */
  readonly hint = input<readonly [hours: string, minutes: string]>(['23', '59']);
  readonly showError = input(false, { transform: booleanAttribute });

  /**
   * The label is also the key of the loop, so the two must differ. A new hint or control then
   * updates the field in place.
   */
  protected readonly fields = computed(() => [
    { control: this.inputHours(), label: 'hours', placeholder: this.hint()[0] },
    { control: this.inputMinutes(), label: 'minutes_label', placeholder: this.hint()[1] },
  ]);
  /**
   * Replaces Material's own rule, so an invalid control alone doesn't mark its field. The flag is
   * read outside the inner function: a change of it makes a new matcher object, which the inputs
   * receive as a changed binding.
   */
  protected readonly errorState = computed(() => {
    const showError = this.showError();
    return { isErrorState: () => showError };
  });

  protected pad(control: FormControl<string | null>): void {
    // Empty, invalid and disabled controls keep their text as typed, since `valid` is false for a
    // disabled one too.
    if (control.value && control.valid) {
      control.setValue(padTwoDigits(control.value));
    }
  }
}
