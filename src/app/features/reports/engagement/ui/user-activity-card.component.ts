/*
 * Shows the activity figures of one tab at a time, as sums and as a chart. Changing the tab or
 * mode goes through one method, which stores the tab and a request for its metrics; the service
 * derives the figures from that request. The figures are then matched to the tab's metrics. For
 * one audience all metrics share the chart, while a comparison shows a single selected metric with
 * a line per audience.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { MatTabLink, MatTabNav, MatTabNavPanel } from '@angular/material/tabs';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { ReportMetricCardComponent } from '../../filters/report-metric-card.component';
import { ACTIVITY_TABS, ActivityTab } from '../data/activity-tabs';
import { CalculationMode, MetricsCardData } from '../data/engagement';
import { EngagementReportService } from '../data/engagement-report.service';
import { CalculationModeFilterComponent } from './calculation-mode-filter.component';
import { CardTexts } from './card-texts';
import { EngagementCardComponent } from './engagement-card.component';
import { EngagementChartComponent, linesOf } from './engagement-chart.component';

/** How often people did what, one area at a time. */
@Component({
  selector: 'trelva-user-activity-card',
  imports: [
    CalculationModeFilterComponent,
    EngagementCardComponent,
    EngagementChartComponent,
    MatTabLink,
    MatTabNav,
    MatTabNavPanel,
    RecordStateComponent,
    ReportMetricCardComponent,
  ],
  templateUrl: './user-activity-card.component.html',
  styleUrl: './card-body.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserActivityCardComponent {
  protected readonly texts = new CardTexts();
  protected readonly tabs = ACTIVITY_TABS;

  /**
   * Starts on the first tab, with no request set yet.
   */
  protected readonly tab = signal(ACTIVITY_TABS[0]);
  private readonly wanted = signal<MetricsCardData | undefined>(undefined);
  protected readonly figures = inject(EngagementReportService).figuresOf(this.wanted);
  protected readonly mode = computed(() => this.wanted()?.calculationMode ?? 'TOTAL');

  /**
   * Undefined without data. A metric the data lacks keeps its place with an empty series, so the
   * order of the tab is preserved.
   */
  protected readonly metrics = computed(() => {
    const data = this.figures.data();
    return data && this.tab().metrics.map(({ metric, name }) => ({ name, series: data[metric] ?? [] }));
  });
  /**
   * Judged by the first metric alone: exactly two series mean two audiences. Missing data counts
   * as no comparison.
   */
  protected readonly isCompareMode = computed(() => this.metrics()?.[0]?.series.length === 2);
  /** Two audiences take the colours, so the chart has room for one metric; each load begins with the first. */
  protected readonly selected = linkedSignal(() => (this.isCompareMode() ? this.metrics()?.[0] : undefined));
  /**
   * A tab with three metrics of one series each gives three lines. In a comparison the selected
   * metric with its two series gives two, labelled by audience.
   */
  protected readonly lines = computed(() => {
    const selected = this.selected();
    const shown = selected ? [selected] : (this.metrics() ?? []);
    return shown.flatMap(({ name, series }) => linesOf(this.texts.of(name), series));
  });

  /**
   * Repeating the current tab and mode does nothing, which spares a reload and keeps the selected
   * metric. Tabs are compared by identity, so pass an entry of the tabs list and not a copy.
   */
  protected show(tab: ActivityTab, calculationMode: CalculationMode): void {
    if (tab !== this.tab() || calculationMode !== this.mode()) {
      this.tab.set(tab);
      // Names only this tab's metrics, so each change of tab needs a new request.
      this.wanted.set({ metrics: tab.metrics.map(({ metric }) => metric), calculationMode });
    }
  }
}
