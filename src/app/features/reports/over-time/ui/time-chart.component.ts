/*
 * Turns series of binned values into the datasets and options of a line chart, with a legend below
 * it. The datasets come first, because the value axis takes its upper end from them where none is
 * given. The time axis gets its marks and labels from the range and the binning mode, then chooses
 * the labels again whenever the chart builds its ticks, since the room for them depends on its
 * width.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { ChartOptions, Scale } from 'chart.js';
import { TextKey } from '@app/core/language/text-key';
import { ChartPoint, ReportChartConfig, dayOfBin } from '../../chart/chart-data';
import { liveText } from '@app/shared/text/live-text';
import { ReportChartComponent } from '../../chart/report-chart.component';
import { DateRange } from '../../filters/report-range';
import { BinningMode, Translator, binLabel, localDate } from '../data/binning';
import { Line, TimeChartSeries } from '../data/over-time-report';
import { labelsWithRoom, timeAxis } from '../data/time-axis';

export interface ValueAxis {
  label: TextKey;
  /** Without them it runs from 0 to the largest value. */
  min?: number;
  max?: number;
  /** A tooltip reads "12 likes". Otherwise it reads "Technique: 3.5". */
  isCount?: boolean;
}

const MOST_VALUE_TICKS = 16;
const MAJOR_TICK = 'rgb(0 0 0 / 0.5)';
const MINOR_TICK = 'rgb(0 0 0 / 0.15)';
/** In pixels, what stands beside the plot. */
const MARGINS = 80;

/** Series of values over a range of days, as lines with their legend. */
@Component({
  selector: 'trelva-time-chart',
  imports: [ReportChartComponent],
  template: `
    <trelva-report-chart
      chartId="time-chart"
      [label]="caption()"
      [chartConfig]="config()"
      [chartDataset]="datasets()"
      [pointName]="binName"
      [valueText]="valueText"
    />
    <ul>
      @for (line of lines(); track line.key) {
        <li><span class="dot" [style.background]="line.color"></span>{{ line.name }}</li>
      }
    </ul>
  `,
  styleUrl: './time-chart.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimeChartComponent {
  private readonly translate = inject(TranslateService);
  private readonly text = liveText();
  /**
   * Lets the plain date functions translate without injection. The language is asked for at each
   * call, so it isn't fixed at construction.
   */
  private readonly translator: Translator = {
    instant: this.text,
    getCurrentLang: () => this.translate.getCurrentLang(),
  };

  readonly data = input.required<TimeChartSeries>();
  readonly lines = input.required<Line[]>();
  readonly range = input.required<DateRange>();
  readonly binningMode = input.required<BinningMode>();
  readonly valueAxis = input.required<ValueAxis>();

  protected readonly caption = computed(() => this.text(this.valueAxis().label));

  protected readonly datasets = computed(() =>
    this.lines().map(({ key, name, color }) => {
      // A line without data gives an empty list. Points whose day or value is missing or not a
      // finite number are dropped, as they have no place on the axes and would spoil the largest
      // value.
      const data = (this.data()[key] ?? [])
        .map(({ timestamp, value }) => ({ x: dayOfBin(timestamp ?? '').getTime(), y: value }))
        .filter(({ x, y }) => Number.isFinite(x) && Number.isFinite(y));
      // A single point has no line to show it, so it gets a dot of radius 4. From two points on,
      // the line is enough.
      return {
        label: name,
        data,
        borderColor: color,
        backgroundColor: color,
        borderWidth: 2,
        borderJoinStyle: 'round' as const,
        pointRadius: data.length > 1 ? 0 : 4,
        // What lies on the edge of the plot is drawn whole.
        clip: 8,
      };
    }),
  );

  protected readonly config = computed((): ReportChartConfig => {
    // The largest value counts only where the look sets no maximum. If it is 0, the axis ends at
    // 1, so that it keeps some height. The tick limit below allows about one tick per whole
    // number: a maximum of 7 gives 8, and 40 is capped at 17.
    const { min = 0, max = this.largestValue() || 1 } = this.valueAxis();
    const options: ChartOptions<'line'> = {
      // The last label may stand at the very end of the axis.
      layout: { padding: { top: 8, right: 28 } },
      interaction: { mode: 'nearest', intersect: false },
      plugins: {
        legend: { display: false },
        tooltip: {
          callbacks: {
            title: ([point]) => `${this.binName(point?.parsed.x ?? 0)}${this.text(':')}`,
            label: ({ dataset, parsed }) => this.hoverLabel(dataset.label ?? '', parsed.y ?? 0),
          },
        },
      },
      scales: {
        x: this.timeScale(),
        y: {
          min,
          max,
          border: { display: false },
          ticks: {
            precision: 0,
            includeBounds: false,
            maxTicksLimit: Math.min(Math.ceil(max), MOST_VALUE_TICKS) + 1,
          },
          title: { display: true, text: this.caption() },
        },
      },
    };
    return { type: 'line', options };
  });

  /**
   * An arrow function, as it is handed to the chart component as a value and must keep its `this`.
   */
  protected readonly binName = (time: ChartPoint['x']) =>
    binLabel(this.binningMode(), Number(time), this.translator);

  /**
   * In English, 3.46 reads "3.5" as a rating, and a count is rounded to a whole number.
   */
  protected readonly valueText = (value: number) =>
    value.toLocaleString(this.translate.getCurrentLang() ?? undefined, {
      maximumFractionDigits: this.valueAxis().isCount ? 0 : 1,
    });

  private hoverLabel(name: string, value: number): string {
    const text = this.valueText(value);
    return this.valueAxis().isCount ? `${text} ${name}` : `${name}${this.text(':')} ${text}`;
  }

  /**
   * The leading 0 is the result when there are no points; without it, the maximum of nothing would
   * be minus infinity.
   */
  private largestValue(): number {
    return Math.max(0, ...this.datasets().flatMap(({ data }) => data.map(({ y }) => y)));
  }

  /** The library writes labels only at ticks, so a label between two marks gets a tick that isn't drawn. */
  private timeScale(): NonNullable<ChartOptions<'line'>['scales']>[string] {
    const { startDate, endDate } = this.range();
    const { caption, major, minor, labels, labelPattern } = timeAxis(this.range(), this.binningMode());
    // Keyed by milliseconds, since two Date objects for the same day would be different keys. The
    // major marks come last, so a day in both lists keeps the darker colour.
    const marks = new Map([
      ...minor.map(day => [+day, MINOR_TICK] as const),
      ...major.map(day => [+day, MAJOR_TICK] as const),
    ]);
    const written = (pattern: string) =>
      labels.map(place => [+place, localDate(place, pattern, this.translator)] as const);
    const texts = written(labelPattern);
    // Full month names have a short form to fall back on when room is scarce. Other patterns use
    // the same texts for both.
    const shortTexts = labelPattern === 'LLLL' ? written('LLL') : texts;
    // Shared by the two callbacks below: the chart builds its ticks first, which refills this map,
    // and then asks for the text of each tick.
    let shown = new Map(texts);

    return {
      type: 'linear',
      min: +startDate,
      max: +endDate,
      afterBuildTicks: (scale: Scale) => {
        // Milliseconds per pixel. A range of 30 days on a chart 880 pixels wide leaves 800 for the
        // plot, so one pixel stands for 3,240,000 ms, or 54 minutes.
        const pixel = (+endDate - +startDate) / (scale.chart.width - MARGINS);
        shown = new Map(labelsWithRoom(texts, shortTexts, pixel));
        // The set merges a mark and a label at the same time into one tick.
        scale.ticks = [...new Set([...marks.keys(), ...shown.keys()])]
          .sort((a, b) => a - b)
          .map(value => ({ value }));
      },
      grid: {
        drawOnChartArea: false,
        tickLength: 10,
        tickColor: ({ tick }) => marks.get(tick?.value) ?? 'transparent',
      },
      ticks: { autoSkip: false, maxRotation: 0, callback: value => shown.get(Number(value)) ?? '' },
      title: { display: true, text: this.text(caption) },
    };
  }
}
