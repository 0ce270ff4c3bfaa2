/*
 * Draws one star per possible score, filled up to the score shown, either as radio buttons or as
 * one image with a label. A form control decides which: with one, a click writes the score into
 * the control, and the stars follow its value; without one, the component displays the score it
 * was handed. Both forms share the same icon choice and the same shown score.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { IconName } from '@app/shared/media/svg-icon/icon-set';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * Shared by the instances of the component and raised by each, so that two ratings on one page get
 * different radio names.
 */
let groups = 0;

/** A row of stars. With a control to write to they are radio buttons. */
@Component({
  selector: 'trelva-coaching-rating',
  imports: [SvgIconComponent, TranslatePipe],
  template: `
    @let max = ratings.length;
    @if (selectedRateForm(); as control) {
      <div role="radiogroup" [attr.aria-label]="label()">
        @for (score of ratings; track score) {
          <label>
            <input
              type="radio"
              [name]="group"
              [checked]="score === shown()"
              [attr.aria-label]="'stars_out_of' | translate: { score, max }"
              (change)="control.setValue(score)"
            />
            <trelva-svg-icon [class.full]="score <= shown()" [icon]="icon(score)" />
          </label>
        }
      </div>
    } @else {
      <div role="img" [attr.aria-label]="'stars_out_of' | translate: { score: shown(), max }">
        @for (score of ratings; track score) {
          <trelva-svg-icon [class.full]="score <= shown()" [icon]="icon(score)" />
        }
      </div>
    }
  `,
  styles: `
    div {
      display: flex;
      color: var(--mat-sys-outline);
    }

    .full {
      color: var(--star);
    }

    label {
      position: relative;
      display: grid;
      place-items: center;
      width: 40px;
      height: 40px;
    }

    input {
      position: absolute;
      inset: 0;
      margin: 0;
      width: 100%;
      height: 100%;
      border-radius: 50%;
      appearance: none;
      cursor: pointer;

      &:hover {
        background: var(--mat-sys-surface-variant);
      }
    }

    label > trelva-svg-icon {
      position: relative;
      pointer-events: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoachingRatingComponent {
  readonly rateGiven = input(0);
  /**
   * Left undefined, it makes the stars read-only.
   */
  readonly selectedRateForm = input<FormControl<number>>();
  /** What is being rated, for screen readers. */
  readonly label = input<string>();
  /**
   * The bare attribute is enough to turn it on, and the stars are then medium instead of small.
   */
  readonly isDetails = input(false, { transform: booleanAttribute });

  /**
   * Radio buttons of the same name exclude each other, so a name shared by two ratings would let a
   * choice in one clear the other.
   */
  protected readonly group = `stars-${groups++}`;
  protected readonly ratings = Array.from(
    { length: APP_CONSTANTS.coachingMaxRating },
    (_, index) => index + 1,
  );
  /**
   * The template writes a click to the control and nowhere else, so this signal is what brings the
   * new value back to the stars.
   */
  private readonly chosen = controlSignal(this.selectedRateForm, control => control.value);
  /**
   * Falls back for null and undefined but not for 0: a control that holds 0 shows no full star,
   * whatever rateGiven says.
   */
  protected readonly shown = computed(() => this.chosen() ?? this.rateGiven());

  /**
   * With 3 shown and isDetails set, score 3 gives "rating-star-full--medium" and score 4 gives
   * "rating-star--medium". The result has to be a name in the icon set, which the return type
   * checks.
   */
  protected icon(score: number): IconName {
    return `rating-star${score <= this.shown() ? '-full' : ''}--${this.isDetails() ? 'medium' : 'small'}`;
  }
}
