/*
 * Draws one stacked bar per row of the shared report, with a part for each performance type, and
 * turns a click on a part into a chosen segment. Rows and series are joined by position alone:
 * labels and data follow the order of the rows, datasets the order of SERIES, and onSegmentClick()
 * reads both orders backwards. Choosing, paging and switching the metric are passed to
 * QuizPerformanceReport, whose signals then bring the new rows back here. The list behind a
 * segment is not drawn by this component.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ChartOptions } from 'chart.js';
import { QuizPerformanceType } from '@app/api/model/quiz-performance-report-dto';
import { TextKey } from '@app/core/language/text-key';
import { liveText } from '@app/shared/text/live-text';
import { ReportChartConfig, ReportDataset } from '../chart/chart-data';
import { ChartElement } from '../chart/chart-library';
import { ReportChartComponent } from '../chart/report-chart.component';
import { colorTokens } from '../palette/color-tokens.data';
import { ReportSectionComponent } from '../common/report-section.component';
import { ReportSelectComponent } from '../filters/report-select.component';
import { ReportsExportBarComponent } from '../export/reports-export-bar.component';
import { QuizListPagerComponent } from '../quiz-filter/quiz-list-pager.component';
import { BAR_SHARE, CHART_TEXT, namesAxis } from './performance-charts';
import { QuizPerformanceReport } from './quiz-performance-report';

/**
 * Taken straight from the base colours, so no palette links are followed here.
 */
const { rhino, casablanca, skeptic, scooter, cinnabar } = colorTokens.colors;

/** From the left end of a bar. */
const SERIES: { type: QuizPerformanceType; label: TextKey; color: string }[] = [
  { type: 'QUIZ_NOT_STARTED', label: 'not_yet_started', color: rhino },
  { type: 'QUIZ_STARTED', label: 'in_progress', color: casablanca },
  { type: 'LESSON_QUIZ_COMPLETED', label: 'completed', color: skeptic },
  { type: 'TEST_PASSED', label: 'passed', color: scooter },
  { type: 'TEST_FAILED', label: 'failed', color: cinnabar },
];

/** Below this many pixels the figures are written smaller. */
const NARROW = 500;

/**
 * `stacked` on both axes puts the five datasets into one bar per row instead of side by side.
 * `bounds` ends the x axis at the data rather than at a round tick, so the longest bar fills the
 * width. `suggestedMax` still gives the axis a length of 1 when the totals are all 0.
 */
const OPTIONS: ChartOptions<'bar'> = {
  indexAxis: 'y',
  layout: { padding: { right: 16 } },
  plugins: {
    legend: {
      position: 'bottom',
      labels: { color: CHART_TEXT.color, padding: 20 },
      // The legend is painted on the canvas, so its items can't have a cursor from the stylesheet;
      // it has to be set on the canvas itself.
      onHover: (_event, _item, { chart }) => (chart.canvas.style.cursor = 'pointer'),
      // An empty value removes the inline style, and the stylesheet's cursor applies again.
      onLeave: (_event, _item, { chart }) => (chart.canvas.style.cursor = ''),
    },
    tooltip: { enabled: false },
    datalabels: {
      ...CHART_TEXT,
      anchor: 'center',
      align: 'top',
      offset: 10,
      padding: { top: 1, bottom: 1, left: 2, right: 2 },
      // A function, because the width changes with the window: at 499 pixels the size is 11, at
      // 500 it is 14.
      font: ({ chart }) => (chart.width < NARROW ? { size: 11 } : CHART_TEXT.font),
      // Where two would touch, one gives way: 47 and 7 must not read 477.
      display: ({ dataset, dataIndex }) => Number(dataset.data[dataIndex]) >= 1 && 'auto',
    },
  },
  scales: {
    x: {
      stacked: true,
      bounds: 'data',
      suggestedMax: 1,
      border: { display: false },
      grid: { drawTicks: false },
      ticks: { display: false },
    },
    y: { stacked: true, ...namesAxis },
  },
};

/** A bar for each content or user, parted by performance type. A click on a part lists what is behind it. */
@Component({
  selector: 'trelva-performance-details',
  imports: [
    QuizListPagerComponent,
    ReportChartComponent,
    ReportSectionComponent,
    ReportSelectComponent,
    ReportsExportBarComponent,
    TranslatePipe,
  ],
  template: `
    @let hasRows = details.rows().length > 0;
    <trelva-report-section
      heading="performance_details_title"
      emptyHint="report_quiz_performance_empty_warning"
      [record]="details.record"
      [isEmpty]="!hasRows"
      [description]="hasRows ? 'performance_details_explanation' : undefined"
    >
      @if (hasRows) {
        <trelva-reports-export-bar actions [downloadClicked]="report.exportDetails" />
      }
      @if (hasRows || !details.record.value()) {
        <trelva-report-select
          controls
          label="select_news_post_metric_type"
          [options]="metricTypes"
          [value]="report.metricType()"
          (valueChange)="report.showDetailsBy($event)"
        />
      }
      @if (hasRows) {
        <trelva-report-chart
          chartId="performanceDetailsChart"
          isPickable
          [style.--rows]="details.rows().length"
          [attr.aria-busy]="details.record.isLoading()"
          [label]="'performance_details_title' | translate"
          [chartConfig]="config()"
          [chartDataset]="datasets()"
          (picked)="onSegmentClick($event)"
        />
      }
      <trelva-quiz-list-pager
        [page]="details.page()"
        [pageSize]="details.pageSize"
        [total]="details.total()"
        [pageType]="report.metricType()"
        (turned)="report.turnDetailsBy($event)"
      />
    </trelva-report-section>
  `,
  styles: `
    trelva-report-select {
      max-width: 340px;
    }

    // On phones the legend takes three lines.
    trelva-report-chart {
      height: calc(var(--rows) * 56px + 110px);

      @media (min-width: 600px) {
        height: calc(var(--rows) * 56px + 60px);
      }

      &[aria-busy='true'] {
        opacity: 0.5;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PerformanceDetailsComponent {
  private readonly text = liveText();
  protected readonly report = inject(QuizPerformanceReport);
  protected readonly details = this.report.details;
  /**
   * The keys are the metric types that the select hands to showDetailsBy(), the values the texts
   * shown for them.
   */
  protected readonly metricTypes = { quiz: 'performance_by_quiz', user: 'performance_by_user' } as const;

  /**
   * The labels must keep the order of the rows, since a click reports just a position. OPTIONS
   * stays the same object, so new rows change no more than the labels.
   */
  protected readonly config = computed((): ReportChartConfig => ({
    type: 'bar',
    labels: this.details.rows().map(({ label }) => label),
    options: OPTIONS,
  }));
  /**
   * Turns the rows by a quarter: each dataset holds one type across the rows. Two rows with 4 and
   * 7 passed tests give the passed series the data [4, 7]. The same colour on hover keeps Chart.js
   * from shading the part under the pointer.
   */
  protected readonly datasets = computed(() =>
    SERIES.map(({ type, label, color }): ReportDataset => ({
      label: this.text(label),
      data: this.details.rows().map(({ totals }) => totals[type]),
      backgroundColor: color,
      hoverBackgroundColor: color,
      ...BAR_SHARE,
    })),
  );

  /**
   * `index` is the row and `datasetIndex` the series: 1 and 3 mean the second row and its passed
   * tests.
   */
  protected onSegmentClick({ index, datasetIndex }: ChartElement): void {
    const [row, series] = [this.details.rows()[index], SERIES[datasetIndex]];
    // A position outside the rows or the series leaves one of the two undefined, and choose() then
    // gets undefined instead of a half-filled segment.
    this.report.choose(row && series && { id: row.id, label: row.label, type: series.type });
  }
}
