/*
 * Draws a half circle of three coloured zones with a needle over it. The zones share one arc, and
 * a dash pattern lets each paint only its own stretch, while the needle is a line turned about the
 * hub.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Where each zone begins and how wide it is, in degrees, with a gap between two. */
const ZONES = [
  { name: 'insufficient', from: 0, width: 44 },
  { name: 'decent', from: 46, width: 88 },
  { name: 'excellent', from: 136, width: 44 },
];

/** A gauge for the points that stand beside it in figures. */
@Component({
  selector: 'trelva-point-meter',
  template: `
    <svg viewBox="0 0 160 88" aria-hidden="true" [class.empty]="!isStarted() || !totalPoints()">
      @for (zone of zones; track zone) {
        <path
          d="M6 80a74 74 0 0 1 148 0"
          pathLength="180"
          [class]="zone.name"
          [attr.stroke-dasharray]="zone.width + ' 360'"
          [attr.stroke-dashoffset]="-zone.from"
        />
      }
      <line x1="80" y1="80" x2="30" y2="80" [attr.transform]="'rotate(' + rotateDeg() + ' 80 80)'" />
      <circle cx="80" cy="80" r="6" />
    </svg>
  `,
  styles: `
    :host {
      flex: 0 0 min(160px, 45%);
    }

    svg {
      display: block;
      fill: currentcolor;
    }

    path {
      fill: none;
      stroke: oklch(from var(--zone) var(--lightness, 0.62) 0.15 h);
      stroke-width: 12;
    }

    .insufficient {
      --zone: var(--mat-sys-error);
    }

    .decent {
      --zone: var(--warning);
      --lightness: 0.76;
    }

    .excellent {
      --zone: var(--success);
    }

    .empty path {
      stroke: var(--mat-sys-outline-variant);
    }

    line {
      stroke: currentcolor;
      stroke-width: 3;
      stroke-linecap: round;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PointMeterComponent {
  readonly isStarted = input(false);
  /**
   * At 0 the needle points left, at 90 straight up and at 180 right. The value is used as given,
   * so it has to lie within that range to stay on the arc.
   */
  readonly rotateDeg = input(0);
  /**
   * Undefined or 0 turns the zones grey, just as a module that is not started does.
   */
  readonly totalPoints = input<number>();

  /**
   * The arc counts as 180 long, so one unit is one degree. The dash of decent, 88 long and shifted
   * by 46, covers 46 to 134, and the gap of 360 keeps it from repeating.
   */
  protected readonly zones = ZONES;
}
