/*
 * Shows the options of a question as radio buttons in one group. The group is bound to a form
 * control of the parent, which receives the id of the chosen option.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatRadioButton, MatRadioGroup } from '@angular/material/radio';
import { SurveyOption } from './survey-option';

@Component({
  selector: 'trelva-news-survey-single-choice',
  imports: [MatRadioButton, MatRadioGroup, ReactiveFormsModule],
  template: `
    <mat-radio-group [attr.aria-label]="label()" [formControl]="answer()">
      @for (option of options(); track option.id) {
        <mat-radio-button [value]="option.id">{{ option.optionText }}</mat-radio-button>
      }
    </mat-radio-group>
  `,
  styles: 'mat-radio-group { display: grid; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsSurveySingleChoiceComponent {
  readonly options = input.required<readonly SurveyOption[]>();
  /**
   * Holds an option's id, not its index: choosing the option with id 7 writes 7. Null matches no
   * button.
   */
  readonly answer = input.required<FormControl<number | null>>();
  /** The question, for screen readers. */
  readonly label = input('');
}
