/*
 * Prints a fraction such as 3/10, with missing earned points as 0. Without a total, or with a
 * total of 0, a translated word replaces the fraction.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Points earned of those that could be. */
@Component({
  selector: 'trelva-points',
  imports: [TranslatePipe],
  template: `{{ total() ? (earned() ?? 0) + '/' + total() : ('unscored' | translate) }}`,
  styles: `
    :host {
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PointsComponent {
  readonly earned = input<number>();
  readonly total = input<number>();
}
