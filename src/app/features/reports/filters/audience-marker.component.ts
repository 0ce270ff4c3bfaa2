import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { REPORT_CHART_COLORS } from '../chart/chart-data';

/** The dot in the colour that the first or second of two compared audiences has in the charts. */
@Component({
  selector: 'trelva-audience-marker',
  template: '',
  styles: ':host { flex: none; width: 10px; height: 10px; border-radius: 50%; }',
  host: { '[style.background]': 'colours[place()]' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AudienceMarkerComponent {
  /** From 0. */
  readonly place = input.required<number>();

  protected readonly colours: readonly string[] = REPORT_CHART_COLORS;
}
