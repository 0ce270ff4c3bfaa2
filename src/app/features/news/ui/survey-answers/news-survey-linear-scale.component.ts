/*
 * Draws a slider between two labelled ends and shows the chosen number beside it. The thumb is
 * bound to a form control that the parent owns, so a move goes into the control and from there,
 * through a signal, to the output tag.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatSliderModule } from '@angular/material/slider';
import { SurveyQuestionDTO } from '@app/api/model/survey-question-dto';
import { controlSignal } from '@app/shared/forms/field/control-signal';

@Component({
  selector: 'trelva-news-survey-linear-scale',
  imports: [MatSliderModule, ReactiveFormsModule],
  template: `
    @let scale = linearScaleData();
    <span>{{ scale.minValueLabel }}</span>
    <mat-slider discrete showTickMarks step="1" [max]="scale.maxValue" [min]="scale.minValue">
      <input matSliderThumb [attr.aria-label]="label()" [formControl]="points()" />
    </mat-slider>
    <span>{{ scale.maxValueLabel }}</span>
    <output class="tag">{{ value() }}</output>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 16px;
    }

    mat-slider {
      flex: 1;
      min-width: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsSurveyLinearScaleComponent {
  readonly linearScaleData = input.required<NonNullable<SurveyQuestionDTO['linearScaleData']>>();
  readonly points = input.required<FormControl<number>>();
  /** The question, for screen readers. */
  readonly label = input('');

  /**
   * A signal, because a plain read of the control's value in the template wouldn't tell an OnPush
   * view to redraw when the slider moves.
   */
  protected readonly value = controlSignal(this.points, points => points.value);
}
