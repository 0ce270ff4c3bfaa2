/*
 * Shows a checkbox for each boolean control and takes its text from the option at the same index.
 * The answer is the set of controls that hold true.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatCheckbox } from '@angular/material/checkbox';
import { SurveyOption } from './survey-option';

@Component({
  selector: 'trelva-news-survey-multiple-choice',
  imports: [MatCheckbox, ReactiveFormsModule],
  template: `
    @for (control of selectOptions(); track control) {
      <mat-checkbox [formControl]="control">{{ options()[$index]?.optionText }}</mat-checkbox>
    }
  `,
  styles: ':host { display: grid; }',
  host: { role: 'group', '[attr.aria-label]': 'label()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsSurveyMultipleChoiceComponent {
  /**
   * Must be in the order of selectOptions: the control at index 2 gets the text of options()[2],
   * and a control without an option gets none.
   */
  readonly options = input.required<readonly SurveyOption[]>();
  /** One for each option. */
  readonly selectOptions = input.required<readonly FormControl<boolean>[]>();
  /** The question, for screen readers. */
  readonly label = input('');
}
