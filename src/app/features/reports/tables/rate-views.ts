/*
 * Draws a rate in two ways, as a bar and as a number beside a ring. Both accept an undefined rate
 * but treat it differently: `RateBarComponent` shows it as 0, whereas `ScoreComponent` keeps
 * "unknown" apart from 0.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ProgressSpinnerComponent } from '@app/shared/feedback/progress-spinner.component';
import { RatePipe, toPercent, writePercent } from '../percent';

/** How much of something is done. */
@Component({
  selector: 'trelva-rate-bar',
  template: '<span [style.width.%]="percent()"></span>',
  styles: `
    :host {
      display: flex;
      height: 6px;
      overflow: hidden;
      border-radius: 3px;
      background: var(--mat-sys-outline-variant);
    }

    span {
      border-radius: inherit;
      background: var(--mat-sys-primary);
    }
  `,
  host: { role: 'progressbar', '[attr.aria-valuenow]': 'percent()', '[attr.aria-label]': 'text()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RateBarComponent {
  readonly rate = input.required<number | undefined>();

  /**
   * Also sets the width of the inner span and `aria-valuenow`, so the bar and what is read out
   * can't drift apart.
   */
  protected readonly percent = computed(() => toPercent(this.rate() ?? 0));
  /**
   * Written from `percent` and not from `rate`, which keeps the label in step with the width.
   */
  protected readonly text = computed(() => writePercent(this.percent()));
}

/** The share of right answers, green on red; without answers a dash and a grey ring. */
@Component({
  selector: 'trelva-score',
  imports: [ProgressSpinnerComponent, RatePipe],
  template: `
    @let isKnown = rate() !== undefined;
    <span [class.details]="!isKnown">{{ (rate() | rate) || '-' }}</span>
    <trelva-progress-spinner
      aria-hidden="true"
      [displayValue]="false"
      [isColored]="isKnown"
      [spinnerDiameter]="24"
      [spinnerStrokeWidth]="4"
      [spinnerValue]="rate() ?? 0"
    />
  `,
  styles: ':host { display: flex; align-items: center; justify-content: end; gap: 8px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScoreComponent {
  /**
   * Only undefined counts as unknown. A rate of 0 means that all answers were wrong, so the ring
   * stays coloured and the text isn't greyed as a detail.
   */
  readonly rate = input.required<number | undefined>();
}
