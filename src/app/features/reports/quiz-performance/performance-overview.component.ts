/*
 * Draws one bar for each performance type, as long as its percentage in the report's overview. The
 * figures come from the shared QuizPerformanceReport; labels and data both run through
 * PERFORMANCE_TYPES, which keeps a bar beside its own name. datasets() also steers the template:
 * while it is undefined there is no chart, no export and no explanation, and the section counts as
 * empty. One formatter writes the axis, the figures at the bars and the chart's value texts.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ChartOptions } from 'chart.js';
import { QuizPerformanceType } from '@app/api/model/quiz-performance-report-dto';
import { TextKey } from '@app/core/language/text-key';
import { liveText } from '@app/shared/text/live-text';
import { ReportChartConfig, ReportDataset } from '../chart/chart-data';
import { ReportChartComponent } from '../chart/report-chart.component';
import { ReportSectionComponent } from '../common/report-section.component';
import { ReportsExportBarComponent } from '../export/reports-export-bar.component';
import { writePercent } from '../percent';
import { BAR_SHARE, CHART_TEXT, namesAxis } from './performance-charts';
import { PERFORMANCE_TYPES } from './performance';
import { QuizPerformanceReport } from './quiz-performance-report';

/**
 * As a Record it must name every type, so a type added to the report does not compile until it has
 * a text here.
 */
const LABELS: Record<QuizPerformanceType, TextKey> = {
  QUIZ_NOT_STARTED: 'not_yet_started',
  QUIZ_STARTED: 'in_progress',
  LESSON_QUIZ_COMPLETED: 'completed_lessons_and_quizzes',
  TEST_FAILED: 'failed_tests',
  TEST_PASSED: 'passed_tests',
};
const STEEL_BLUE = 'rgba(70, 130, 180, 1)';

/**
 * Takes percentages, not rates: 12.5 becomes "12.5%" on an English page. The wrapper also drops
 * the further arguments that Chart.js passes to a tick callback, and turns a tick given as text
 * into a number.
 */
const asPercentage = (value: number | string) => writePercent(Number(value));

/**
 * With no events the chart does not react to the pointer. The figures stand beyond the ends of the
 * bars, and the padding on the right leaves them room at the longest one.
 */
const OPTIONS: ChartOptions<'bar'> = {
  indexAxis: 'y',
  events: [],
  layout: { padding: { right: 60 } },
  plugins: {
    legend: { display: false },
    tooltip: { enabled: false },
    datalabels: { ...CHART_TEXT, anchor: 'end', align: 'end', formatter: asPercentage },
  },
  scales: {
    x: {
      beginAtZero: true,
      grid: { display: false },
      border: { display: false },
      ticks: { color: CHART_TEXT.color, maxRotation: 0, callback: asPercentage },
    },
    y: namesAxis,
  },
};

/** The share of each performance type in all that the filters select. */
@Component({
  selector: 'trelva-performance-overview',
  imports: [ReportChartComponent, ReportSectionComponent, ReportsExportBarComponent, TranslatePipe],
  template: `
    <trelva-report-section
      heading="performance_overview_subtitle"
      emptyHint="report_quiz_performance_empty_warning"
      [record]="report.overview"
      [isEmpty]="!datasets()"
      [description]="datasets() && 'performance_overview_explanation'"
    >
      @if (datasets()) {
        <trelva-reports-export-bar actions [downloadClicked]="report.exportOverview" />
      }
      @if (datasets(); as datasets) {
        <trelva-report-chart
          chartId="performanceOverviewChart"
          [label]="'performance_overview_subtitle' | translate"
          [chartConfig]="config()"
          [chartDataset]="datasets"
          [valueText]="asPercentage"
        />
      }
    </trelva-report-section>
  `,
  styles: 'trelva-report-chart { height: 260px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PerformanceOverviewComponent {
  private readonly text = liveText();
  protected readonly report = inject(QuizPerformanceReport);

  /**
   * A template sees members of the class but not the file's constants.
   */
  protected readonly asPercentage = asPercentage;
  /**
   * The texts are looked up inside computed(), while the options are shared and never rebuilt.
   */
  protected readonly config = computed((): ReportChartConfig => ({
    type: 'bar',
    labels: PERFORMANCE_TYPES.map(type => this.text(LABELS[type])),
    options: OPTIONS,
  }));

  /** Nothing while all five are 0. */
  protected readonly datasets = computed((): ReportDataset[] | undefined => {
    // Before a report is there, each type counts as 0, which leads to undefined below just as a
    // report full of zeros does.
    const data = PERFORMANCE_TYPES.map(type => this.report.overview.value()?.[type] ?? 0);
    const look = { backgroundColor: STEEL_BLUE, borderColor: STEEL_BLUE, borderWidth: 1, ...BAR_SHARE };
    // One figure other than 0 is enough: [0, 0, 12.5, 0, 0] gives a single dataset with five bars,
    // four of them without length.
    return data.some(Boolean) ? [{ data, ...look }] : undefined;
  });
}
