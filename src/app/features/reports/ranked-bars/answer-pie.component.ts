/*
 * Draws the answers to one question as a pie with labels around it. `answerSlices` turns the
 * question into slices, from which both the datasets and the options are computed, so that
 * colours, labels and counts share one index. The first slice is treated as the correct answer
 * throughout.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ChartOptions } from 'chart.js';
import { QuestionStats } from '@app/api/model/quiz-answers-report';
import { liveText } from '@app/shared/text/live-text';
import { ReportChartConfig, ReportDataset } from '../chart/chart-data';
import { ReportChartComponent } from '../chart/report-chart.component';
import { colorTokens } from '../palette/color-tokens.data';
import { answerSlices } from './knowledge';

/**
 * The label has a darker green than the slice.
 */
const CORRECT = { slice: '#55cc11', label: '#3e9010' };
/** They begin again after the last; only the correct answer is ever green. */
const OTHERS = ['#5DA5DA', '#FAA43A', '#F17CB0', '#B2912F', '#B276B2', '#DECF3F', '#F15854', '#4D4D4D'];
/** The alpha of a slice that is not pointed at: 60 %. */
const FAINT = '99';
/** About the width of a letter of the labels, in pixels. */
const LETTER_WIDTH = 6.5;
const { night, snowflake } = colorTokens.colors;

/** The answers that were given to one question. */
@Component({
  selector: 'trelva-answer-pie',
  imports: [ReportChartComponent, TranslatePipe],
  template: `
    <trelva-report-chart
      chartId="answerPieChart"
      [label]="'answers' | translate"
      [chartConfig]="config()"
      [chartDataset]="datasets()"
    />
  `,
  styles: 'trelva-report-chart { height: 240px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AnswerPieComponent {
  private readonly text = liveText();

  readonly question = input.required<QuestionStats>();

  /**
   * The order matters: index 0 gets the green, the larger bold label and no colour from `OTHERS`.
   */
  private readonly slices = computed(() => answerSlices(this.question(), this.text));

  protected readonly datasets = computed((): ReportDataset[] => {
    // Slice 1 takes the first of the eight other colours, slice 8 the last, and slice 9 the first
    // again, as (9 - 1) % 8 is 0.
    const colors = this.slices().map((_, index) =>
      index ? OTHERS[(index - 1) % OTHERS.length] : CORRECT.slice,
    );
    // Appending the alpha works only with six-digit colours: `#55cc11` becomes `#55cc1199`.
    // Pointing at a slice brings its full colour.
    return [
      {
        data: this.slices().map(({ count }) => count),
        backgroundColor: colors.map(color => color + FAINT),
        hoverBackgroundColor: colors,
        borderColor: snowflake,
        hoverBorderColor: snowflake,
        hoverOffset: 10,
      },
    ];
  });

  protected readonly config = computed((): ReportChartConfig => {
    const slices = this.slices();
    // One word per line keeps the labels narrow.
    const lines = slices.map(({ label }) => label.split(' '));
    // Leaves room for the longest single word on both sides: nine letters need 14 + 6.5 × 9 = 72.5
    // pixels. At least two letters are reckoned with, which gives 27 and also covers a pie without
    // slices.
    const beside = 14 + LETTER_WIDTH * Math.max(2, ...lines.flat().map(({ length }) => length));
    const options: ChartOptions<'pie'> = {
      layout: { padding: { left: beside, right: beside, top: 32, bottom: 32 } },
      plugins: {
        legend: { display: false },
        datalabels: {
          anchor: 'end',
          color: night,
          padding: { left: 3, right: 3, top: 0, bottom: 0 },
          // The labels of thin slices would lie on each other; the tooltip still names each.
          display: ({ dataIndex }) => !!slices[dataIndex]?.count && 'auto',
          labels: {
            count: { align: 'start', offset: 9 },
            answer: {
              align: 'end',
              offset: 7,
              color: ({ dataIndex }) => (dataIndex ? night : CORRECT.label),
              font: ({ dataIndex }) => (dataIndex ? { size: 10 } : { size: 12, weight: 'bold' }),
              // An array is drawn as several lines.
              formatter: (_, { dataIndex }) => lines[dataIndex],
              textAlign: 'center',
            },
          },
        },
      },
    };
    // Whole labels here, not split ones: the tooltip takes its text from them.
    return { type: 'pie', labels: slices.map(({ label }) => label), options };
  });
}
