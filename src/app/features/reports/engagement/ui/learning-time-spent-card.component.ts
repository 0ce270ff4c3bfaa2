/*
 * Shows the time spent learning as one or two sums above a chart, with a choice of calculation
 * mode. Choosing a mode writes a request into a signal, the service derives the figures from that
 * signal, and the series, lines and title follow. Nothing is passed on by hand: the request signal
 * is the only state the card sets. Two series mean a comparison, which adds the second sum and the
 * legend.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { DurationFormatPipe } from '@app/shared/text/pipes/duration-format.pipe';
import { ReportMetricCardComponent } from '../../filters/report-metric-card.component';
import { CalculationMode, MetricsCardData } from '../data/engagement';
import { EngagementReportService } from '../data/engagement-report.service';
import { CalculationModeFilterComponent } from './calculation-mode-filter.component';
import { CardTexts } from './card-texts';
import { EngagementCardComponent } from './engagement-card.component';
import { EngagementChartComponent, linesOf } from './engagement-chart.component';

/**
 * An empty list of series still counts as present in the template, so the body is drawn with sums
 * of 0; only undefined hides it. With one series the second sum is also 0, but the flag for
 * several values is off.
 */
@Component({
  selector: 'trelva-learning-time-spent-card',
  imports: [
    AsyncPipe,
    CalculationModeFilterComponent,
    DurationFormatPipe,
    EngagementCardComponent,
    EngagementChartComponent,
    RecordStateComponent,
    ReportMetricCardComponent,
  ],
  template: `
    <trelva-engagement-card heading="learning_time_spent" help="learning_time_spent_tooltip">
      <trelva-calculation-mode-filter [mode]="mode()" (modeChange)="reloadMetricData($event)" />
      <div class="body">
        <trelva-record-state [record]="figures.request" />
        @if (series(); as series) {
          @let title = texts.chartTitle('learning_time_spent_chart_title', mode());
          <div class="metrics">
            <trelva-report-metric-card
              [primaryMetricValue]="series[0]?.total ?? 0 | durationFormat | async"
              [secondaryMetricValue]="series[1]?.total ?? 0 | durationFormat | async"
              [showMultipleMetricValues]="series.length === 2"
              [audienceNames]="[series[0]?.teamName, series[1]?.teamName]"
              [metricName]="texts.metricName('time_spent')"
            />
          </div>
          <h3>{{ title }}</h3>
          <trelva-engagement-chart
            chartId="learningTimeSpentChart"
            [label]="title"
            [lines]="lines()"
            [unit]="texts.of('minutes')"
            [hasLegend]="series.length === 2"
          />
        }
      </div>
    </trelva-engagement-card>
  `,
  styleUrl: './card-body.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LearningTimeSpentCardComponent {
  protected readonly texts = new CardTexts();

  /**
   * Undefined until the user picks a mode.
   */
  private readonly wanted = signal<MetricsCardData | undefined>(undefined);
  /**
   * Hands over the signal itself, not its value, so a later choice reaches the service without
   * another call.
   */
  protected readonly figures = inject(EngagementReportService).figuresOf(this.wanted);
  /**
   * Derived from the request, so the toggle and the chart title cannot disagree with what was
   * asked for. Before any choice it is TOTAL.
   */
  protected readonly mode = computed(() => this.wanted()?.calculationMode ?? 'TOTAL');
  /**
   * Undefined while there is no data; the sums, title and chart are then left out.
   */
  protected readonly series = computed(() => this.figures.data()?.LEARNING_TIME_SPENT);
  protected readonly lines = computed(() => linesOf(this.texts.of('time_spent'), this.series()));

  /**
   * Sets a new object each time, which the signal treats as a change even if the mode is the same.
   */
  protected reloadMetricData(calculationMode: CalculationMode): void {
    this.wanted.set({ metrics: ['LEARNING_TIME_SPENT'], calculationMode });
  }
}
