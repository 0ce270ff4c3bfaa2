/*
 * Draws two SVG circles on top of each other, a full track and an arc for the share that is done,
 * and sets the percentage over them. Stroke, radius, arc and text are all computed from the
 * inputs, so a change of value or diameter redraws them together. The host element carries the
 * progressbar role and its values, which is why the SVG is hidden from screen readers.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';

/** A ring that shows how much is done, with the percentage in its middle. */
@Component({
  selector: 'trelva-progress-spinner',
  template: `
    <svg aria-hidden="true" [attr.stroke-width]="strokeWidth()">
      <circle class="track" cx="50%" cy="50%" [attr.r]="radius()" />
      <circle
        class="done"
        cx="50%"
        cy="50%"
        pathLength="100"
        [attr.r]="radius()"
        [attr.stroke-dasharray]="share() + ' 100'"
      />
    </svg>
    @if (displayValue()) {
      <span [class]="spinnerCSS()">{{ percentage() }}%</span>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: inline-grid;
      place-items: center;
      flex: none;

      --track: var(--mat-sys-surface-variant);
      --done: var(--mat-sys-primary);
    }

    :host(.complete) {
      --done: var(--success);
    }

    :host(.colored) {
      --track: var(--mat-sys-error);
      --done: var(--success);
    }

    svg {
      position: absolute;
      inset: 0;
      width: 100%;
      height: 100%;
      fill: none;
      rotate: -90deg;
    }

    .track {
      stroke: var(--track);
    }

    .done {
      stroke: var(--done);
    }

    span {
      font-weight: 600;
    }
  `,
  host: {
    role: 'progressbar',
    'aria-valuemin': '0',
    'aria-valuemax': '100',
    '[attr.aria-valuenow]': 'percentage()',
    '[attr.aria-label]': 'percentage() + "%"',
    '[class.complete]': 'spinnerValue() === 1',
    '[class.colored]': 'isColored()',
    '[style.width.px]': 'spinnerDiameter()',
    '[style.height.px]': 'spinnerDiameter()',
    '[style.font-size.px]': 'spinnerDiameter() / 4.8',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProgressSpinnerComponent {
  /** From 0 to 1. */
  readonly spinnerValue = input.required<number>();
  /**
   * In pixels; the font grows with it, so 48 gives a text of 10px.
   */
  readonly spinnerDiameter = input.required<number>();
  /** Classes of the percentage. */
  readonly spinnerCSS = input('');
  readonly displayValue = input(true);
  readonly spinnerStrokeWidth = input<number>();
  /** What is missing shows in red. */
  readonly isColored = input(false, { transform: booleanAttribute });

  /**
   * Falls back to a tenth of the diameter, for 0 as well as for no value: a diameter of 48 gives
   * 4.8.
   */
  protected readonly strokeWidth = computed(() => this.spinnerStrokeWidth() || this.spinnerDiameter() / 10);
  /**
   * A stroke lies half outside its circle, so the radius leaves room for it: (48 - 4.8) / 2 =
   * 21.6, and the outer edge ends at 24, just inside the box.
   */
  protected readonly radius = computed(() => (this.spinnerDiameter() - this.strokeWidth()) / 2);
  /**
   * Clamped, since it is the length of the dash on a path declared 100 long: 0.25 draws "25 100",
   * a quarter of the ring.
   */
  protected readonly share = computed(() => 100 * Math.min(Math.max(this.spinnerValue(), 0), 1));
  /**
   * Rounded, so 0.996 already reads 100%, while the complete class waits for exactly 1.
   */
  protected readonly percentage = computed(() => Math.round(100 * this.spinnerValue()));
}
