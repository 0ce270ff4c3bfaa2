/*
 * Draws one row for each end of a linear scale, with a select for the number and a text field for
 * its meaning. Both are bound to controls of the question form that the parent passes in, so each
 * choice lands there directly, and the label of the text field repeats the chosen number.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatSelectModule } from '@angular/material/select';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { TranslatePipe } from '@ngx-translate/core';
import { QuestionForm } from '../data/survey-form';

/** The two ends of a scale, and what they mean. */
@Component({
  selector: 'trelva-surveys-scale-question',
  imports: [FormSimpleInputComponent, MatSelectModule, ReactiveFormsModule, TranslatePipe],
  template: `
    @let scale = questionForm().controls.linearScaleData.controls;
    @for (end of ends; track end.label) {
      <div>
        <mat-form-field>
          <mat-label>{{ end.label | translate }}</mat-label>
          <mat-select [formControl]="scale[end.bound]">
            @for (value of end.values; track value) {
              <mat-option [value]="value">{{ value }}</mat-option>
            }
          </mat-select>
        </mat-form-field>
        <trelva-form-simple-input
          placeholder="type_description_here"
          [inputField]="scale[end.meaning]"
          [labelText]="'scale_description' | translate: { number: scale[end.bound].value }"
        />
      </div>
    }
  `,
  styles: `
    :host,
    div {
      display: grid;
      gap: 12px 16px;
    }

    div {
      grid-template-columns: 72px minmax(0, 1fr);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SurveysScaleQuestionComponent {
  readonly questionForm = input.required<QuestionForm>();

  /**
   * The names have to match the controls of the scale, and `as const` keeps them as literal types
   * with which the template can look these up. The ranges don't overlap, so whatever is picked,
   * the lower end stays below the upper: at the closest it is 1 to 2.
   */
  protected readonly ends = [
    { label: 'scale', bound: 'minValue', meaning: 'minValueLabel', values: [0, 1] },
    { label: 'to', bound: 'maxValue', meaning: 'maxValueLabel', values: [2, 3, 4, 5, 6, 7, 8, 9, 10] },
  ] as const;
}
