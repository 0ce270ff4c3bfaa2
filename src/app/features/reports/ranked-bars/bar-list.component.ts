/*
 * Shows ranked bars as a list of titles and values, with a chart that draws the bars themselves.
 * Both parts come from `bars` in the same order, so a row and its bar match by position alone.
 * Titles with an `id` are buttons that emit it through `opened`; the parent answers with
 * `openedId`, which marks the row.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ChartOptions } from 'chart.js';
import { ReportChartConfig, ReportDataset } from '../chart/chart-data';
import { ReportChartComponent } from '../chart/report-chart.component';
import { toPercent, writePercent } from '../percent';
import { RankedBar } from './quiz-ranking';

/**
 * For bars that bring no colour of their own.
 */
const STEEL_BLUE = '#4682b4';
/** In pixels. Rows and drawing line up by these, which the style sheet repeats. */
const SIZES = { axis: 30, bar: 8, start: 12, end: 20 };

/** Titles, bars and values, row by row. Ratios fill their track at 1, counts at the largest of them. */
@Component({
  selector: 'trelva-bar-list',
  imports: [ReportChartComponent, TranslatePipe],
  template: `
    <ul [attr.aria-label]="label()">
      @for (bar of bars(); track $index) {
        <li>
          @if (bar.id !== undefined) {
            <button
              type="button"
              class="title link ellipsis"
              [title]="bar.title"
              [attr.aria-current]="bar.id === openedId() || null"
              (click)="opened.emit(bar.id)"
            >
              {{ bar.title }}
            </button>
          } @else {
            <span class="title ellipsis" [title]="bar.title">{{ bar.title }}</span>
          }
          <span class="track"></span>&ngsp;
          <span class="value">{{ bar.text ?? ('N/A' | translate) }}</span>
        </li>
      }
    </ul>
    <!-- The rows say all that it draws. -->
    <trelva-report-chart
      aria-hidden="true"
      [chartId]="chartId()"
      [label]="label()"
      [chartConfig]="config()"
      [chartDataset]="datasets()"
    />
  `,
  styleUrl: './bar-list.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BarListComponent {
  readonly chartId = input.required<string>();
  /** Translated. */
  readonly label = input.required<string>();
  /**
   * Without `id` a title is plain text, and without `text` the value reads "N/A".
   */
  readonly bars = input.required<RankedBar[]>();
  /**
   * Decides on the ticks alone; the length of the axis follows from the values in both cases.
   */
  readonly scale = input<'ratio' | 'count'>('ratio');
  readonly openedId = input<number>();

  readonly opened = output<number>();

  protected readonly datasets = computed((): ReportDataset[] => [
    {
      data: this.bars().map(({ value }) => value),
      backgroundColor: this.bars().map(({ color }) => color ?? STEEL_BLUE),
      barThickness: SIZES.bar,
      borderRadius: 5,
      borderSkipped: false,
    },
  ]);

  protected readonly config = computed((): ReportChartConfig => {
    // Ratios up to 1 leave it at 1. Counts of 3 and 7 give 7, so the longest bar fills its track.
    // The 1 also keeps the axis from having no length when the list is empty or all counts are 0.
    const max = Math.max(1, ...this.bars().map(({ value }) => value));
    // Ratios get a tick at each tenth, written as a percentage. Counts get whole numbers: below 10
    // the step is fixed at 1, from 10 on Chart.js chooses it.
    const steps =
      this.scale() === 'ratio'
        ? { stepSize: 0.1, callback: (ratio: number | string) => writePercent(toPercent(Number(ratio))) }
        : { precision: 0, stepSize: max < 10 ? 1 : undefined };
    // No events and no tooltip, as the rows already give title and value. `autoPadding` is off
    // because extra room would move the bars away from their tracks.
    const options: ChartOptions<'bar'> = {
      indexAxis: 'y',
      events: [],
      layout: { autoPadding: false, padding: { left: SIZES.start, right: SIZES.end } },
      plugins: { legend: { display: false }, tooltip: { enabled: false } },
      scales: {
        x: {
          min: 0,
          max,
          grid: { drawOnChartArea: false },
          ticks: { ...steps, maxRotation: 0, includeBounds: false, autoSkipPadding: 3 },
          // Overrides what Chart.js has measured: its height would vary with the tick labels, and
          // its side padding would shorten the bars, so neither would fit the rows any more.
          afterFit: axis => Object.assign(axis, { height: SIZES.axis, paddingLeft: 0, paddingRight: 0 }),
        },
        y: { display: false },
      },
    };
    // The y axis that would show these titles is hidden; the list writes them.
    return { type: 'bar', labels: this.bars().map(({ title }) => title), options };
  });
}
