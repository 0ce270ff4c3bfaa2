import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { TextKey } from '@app/core/language/text-key';
import { ReportPageComponent } from '../../common/report-page.component';
import { ReportRangeComponent } from '../../filters/report-range.component';
import { ReportSectionComponent } from '../../common/report-section.component';
import { ReportRecord } from '../../common/report-state.component';
import { ReportsExportBarComponent } from '../../export/reports-export-bar.component';
import { OverTimeReport } from '../data/over-time-report';
import { BinningModeSelectorComponent } from './binning-mode-selector.component';
import { TimeChartComponent, ValueAxis } from './time-chart.component';

/** What tells one report over time from another on the screen. */
export interface OverTimeLook {
  heading: TextKey;
  chartTitle?: TextKey;
  description: TextKey;
  audienceLabel?: TextKey;
  binningLabel: TextKey;
  valueAxis: ValueAxis;
}

/** The page of all reports over time. It takes a `trelva-tick-chooser`, and what goes below the filters. */
@Component({
  selector: 'trelva-over-time-page',
  imports: [
    BinningModeSelectorComponent,
    ReportPageComponent,
    ReportRangeComponent,
    ReportSectionComponent,
    ReportsExportBarComponent,
    TimeChartComponent,
  ],
  templateUrl: './over-time-page.component.html',
  // As high as chart and legend, so that the page stays in place while they load.
  styles: ':host { --report-state-height: 432px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OverTimePageComponent<Key extends string | number> {
  readonly report = input.required<OverTimeReport<Key>>();
  readonly look = input.required<OverTimeLook>();
  /** What the lines are chosen from, where that comes from the server. */
  readonly choices = input<ReportRecord>();
  readonly exportsEverybody = input(false, { transform: booleanAttribute });

  protected readonly awaited = computed((): ReportRecord => {
    const choices = this.choices();
    return choices && choices.value() === undefined ? choices : this.report().series;
  });
  protected readonly data = computed(() => this.report().series.value() ?? {});
}
