/*
 * Places a criterion's title and description beside its stars. Score and control are both handed
 * on to the rating component, and a caller sets the one it needs: the score for a finished rating,
 * the control while the rating is being filled in.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { Criterion } from '../data/criteria-order';
import { CoachingRatingComponent } from './coaching-rating.component';

/** One criterion with its stars: a score that was given, or a control to give one. */
@Component({
  selector: 'trelva-coaching-rating-criteria',
  imports: [CoachingRatingComponent],
  template: `
    <div>
      <h3>{{ criterion().title }}</h3>
      <p class="details">{{ criterion().description }}</p>
    </div>
    <trelva-coaching-rating
      isDetails
      [label]="criterion().title"
      [rateGiven]="score()"
      [selectedRateForm]="control()"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 4px 16px;
    }

    div {
      flex: 1 1 240px;
      overflow-wrap: anywhere;
    }

    h3 {
      font: var(--mat-sys-title-small);
    }

    p {
      white-space: pre-line;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoachingRatingCriteriaComponent {
  readonly criterion = input.required<Criterion>();
  readonly score = input(0);
  /**
   * Left undefined for a rating that is merely shown. When set, it is the caller's own control, so
   * validity and value stay with the caller's form.
   */
  readonly control = input<FormControl<number>>();
}
