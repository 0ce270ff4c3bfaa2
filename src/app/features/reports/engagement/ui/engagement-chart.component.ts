/*
 * Turns named metric series into the datasets and options of a line chart. Callers build the lines
 * with a helper that gives one name to all series of a metric; the datasets and the configuration
 * are then computed from the inputs and passed to the shared chart component. Both computations
 * ask whether there is at most one point per line, since a lone point needs a larger dot and space
 * beside it.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import type { ChartOptions } from 'chart.js';
import {
  REPORT_CHART_COLORS,
  ReportChartConfig,
  ReportDataset,
  toChartDataPoints,
} from '../../chart/chart-data';
import { ReportChartComponent } from '../../chart/report-chart.component';
import { EngagementMetricSeries } from '../data/engagement';

/** With more points than this, their dots would run together. */
const MOST_DOTS = 62;

/**
 * One line of the chart: a series with the name to fall back on.
 */
export interface Line {
  /** Translated; in compare mode the audience's name takes its place. */
  name: string;
  /**
   * Its teamName, when not empty, wins over the name as the label in the legend.
   */
  series: EngagementMetricSeries;
}

/**
 * Undefined series, as before figures have loaded, give no lines, so callers need no check of
 * their own. Two series under one name give two lines of that name, told apart by their teamName.
 */
export const linesOf = (name: string, series: EngagementMetricSeries[] = []): Line[] =>
  series.map(one => ({ name, series: one }));

/** Figures over time; the lines take the colours in their order. */
@Component({
  selector: 'trelva-engagement-chart',
  imports: [ReportChartComponent],
  template: `
    <trelva-report-chart
      [chartId]="chartId()"
      [label]="label()"
      [chartConfig]="config()"
      [chartDataset]="datasets()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EngagementChartComponent {
  readonly chartId = input.required<string>();
  readonly label = input.required<string>();
  readonly lines = input.required<Line[]>();
  /**
   * A bare attribute is enough to switch it on.
   */
  readonly hasLegend = input(false, { transform: booleanAttribute });
  readonly hasWholeTicks = input(false, { transform: booleanAttribute });
  /** The title of the value axis. */
  readonly unit = input('');

  /**
   * Dots depend on the length: a lone point gets radius 5, 62 points get 2 and 63 get 0. The
   * larger radius needs every line to be that short; beside a line of five points, a single point
   * keeps radius 2.
   */
  protected readonly datasets = computed(() =>
    this.lines().map(({ name, series }, place): ReportDataset => ({
      label: series.teamName || name,
      data: toChartDataPoints(series.dataPoints),
      borderColor: REPORT_CHART_COLORS[place],
      backgroundColor: REPORT_CHART_COLORS[place],
      borderWidth: 2,
      borderJoinStyle: 'round',
      pointRadius: this.isOnePoint() ? 5 : series.dataPoints.length > MOST_DOTS ? 0 : 2,
    })),
  );

  /** One day, week or month alone would sit on the axis. */
  private readonly isOnePoint = computed(() =>
    this.lines().every(({ series }) => series.dataPoints.length <= 1),
  );

  /**
   * Rebuilt when the legend, the ticks, the unit or the one-point state changes; new figures alone
   * leave it as it is.
   */
  protected readonly config = computed((): ReportChartConfig => {
    const options: ChartOptions<'line'> = {
      layout: { padding: { right: 32 } },
      interaction: { mode: 'nearest', intersect: false },
      plugins: { legend: { display: this.hasLegend(), position: 'bottom' } },
      scales: {
        x: {
          offset: this.isOnePoint(),
          grid: { display: false },
          ticks: { maxRotation: 0, autoSkipPadding: 24, sampleSize: 20 },
        },
        y: {
          beginAtZero: true,
          border: { display: false },
          ticks: this.hasWholeTicks() ? { precision: 0 } : {},
          title: { display: !!this.unit(), text: this.unit() },
        },
      },
    };
    return { type: 'line', options };
  });
}
