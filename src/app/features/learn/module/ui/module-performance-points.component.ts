/*
 * Puts the point meter beside the same result in figures. Until the module is started, a text
 * takes the place of the figures, and the meter gets the same flag so that both agree.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PointMeterComponent } from './point-meter.component';
import { PointsComponent } from './points.component';

@Component({
  selector: 'trelva-module-performance-points',
  imports: [PointMeterComponent, PointsComponent, TranslatePipe],
  template: `
    <trelva-point-meter [isStarted]="isStarted()" [rotateDeg]="rotateDeg()" [totalPoints]="totalPoints()" />
    <div>
      <p class="details">{{ 'current_points_earned' | translate }}</p>
      <p class="value" [class.figure]="isStarted() && totalPoints()">
        @if (isStarted()) {
          <trelva-points [earned]="totalPointsEarned()" [total]="totalPoints()" />
        } @else {
          {{ 'not_started_yet' | translate }}
        }
      </p>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--page-gap);
    }

    .value {
      font: var(--mat-sys-title-medium);
    }

    .figure {
      font: var(--mat-sys-headline-small);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModulePerformancePointsComponent {
  /**
   * May stay undefined: the points component then shows 0.
   */
  readonly totalPointsEarned = input<number>();
  /**
   * The larger font needs a total as well as a start, because without a total a word stands there
   * instead of a fraction.
   */
  readonly totalPoints = input<number>();
  readonly rotateDeg = input(0);
  readonly isStarted = input(false);
}
