/*
 * Draws a chart on a canvas and keeps it in step with its inputs. The drawing code is loaded on
 * demand; once it is there, an effect compares the inputs with what was last drawn and creates the
 * chart, updates it or leaves it alone. Picks come from the mouse on the canvas or from the
 * buttons of the table, and leave through the same output. The table waits until loading has ended
 * and the browser is idle.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  afterRenderEffect,
  booleanAttribute,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { LoadingFailedComponent } from '@app/shared/feedback/loading-failed.component';
import { MissingCodeComponent } from '@app/shared/feedback/missing-code.component';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { ChartPoint, ReportChartConfig, ReportDataset, compareDatasets } from './chart-data';
import { CHART_LIBRARY, ChartElement, DrawChart, DrawnChart } from './chart-library';
import { ChartTableComponent } from './chart-table.component';

/**
 * Lines, bars or a pie, with their figures as a table for screen readers. It is 400 px high unless its
 * caller sets a height. Another configuration draws it anew; other datasets do so only when they hold
 * other figures or names.
 */
@Component({
  selector: 'trelva-report-chart',
  imports: [ChartTableComponent, LoadingFailedComponent, MissingCodeComponent],
  template: `
    <!-- Keyboards pick from the table. -->
    <canvas
      #canvas
      aria-hidden="true"
      [id]="chartId()"
      [class.pickable]="isOverElement()"
      (mousemove)="isOverElement.set(!!elementAt($event))"
      (click)="pick($event)"
    ></canvas>
    @if (library.hasFailed()) {
      <trelva-loading-failed (retry)="library.reload()" />
    }
    <!-- The table of years by day takes longer than the drawing, and so comes after it. -->
    @if (!library.isLoading() && !hideTable()) {
      @defer (on idle) {
        <trelva-chart-table
          [caption]="label()"
          [labels]="chartConfig().labels"
          [datasets]="chartDataset() ?? []"
          [pointName]="pointName()"
          [valueText]="valueText()"
          [isPickable]="isPickable()"
          (picked)="picked.emit($event)"
        />
      } @error {
        <trelva-missing-code />
      }
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      min-width: 0;
      height: 400px;
    }

    // Out of the flow, so that the chart shrinks with its box.
    canvas,
    trelva-loading-failed,
    trelva-chart-table {
      position: absolute;
      inset: 0;
      align-content: center;
    }

    .pickable {
      cursor: pointer;
    }

    // It covers the drawing while the keyboard is in it.
    trelva-chart-table {
      contain: strict;
      overflow: auto;
      background: var(--mat-sys-surface);

      &:not(:focus-within) {
        overflow: hidden;
        clip-path: inset(50%);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportChartComponent {
  readonly chartId = input.required<string>();
  readonly chartConfig = input.required<ReportChartConfig>();
  /**
   * While undefined, it is drawn as an empty list, so axes can appear before the figures arrive.
   */
  readonly chartDataset = input<readonly ReportDataset[]>();
  /** What the chart shows, translated. */
  readonly label = input.required<string>();
  /** How the table writes the place of a point, and a value. */
  readonly pointName = input<(x: ChartPoint['x']) => string>(String);
  readonly valueText = input<(value: number) => string>(String);
  readonly isPickable = input(false, { transform: booleanAttribute });
  /** For a caller that lists the figures itself, and lets keyboards pick from them. */
  readonly hideTable = input(false, { transform: booleanAttribute });

  readonly picked = output<ChartElement>();

  /**
   * Until this has a value nothing is drawn; retrying after a failure loads it again, and the
   * effect below then draws.
   */
  protected readonly library = new LoadedRecord({ load: inject(CHART_LIBRARY) });
  protected readonly isOverElement = signal(false);
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  /**
   * What the canvas shows now, kept for comparison with the next inputs. It is no signal, so the
   * effect can write it without setting itself off again.
   */
  private drawn?: { chart: DrawnChart; config: ReportChartConfig; datasets: readonly ReportDataset[] };

  constructor() {
    // Runs after rendering, when the canvas is in the page and its computed styles can be read. It
    // runs again when the library, the configuration or the datasets change.
    afterRenderEffect(() => {
      const draw = this.library.value();
      if (draw) {
        this.redraw(draw, this.chartConfig(), this.chartDataset() ?? []);
      }
    });
    // The chart lives outside Angular and has to be released by hand; there is none if the library
    // never arrived.
    inject(DestroyRef).onDestroy(() => this.drawn?.chart.destroy());
  }

  /**
   * Returns undefined for a chart that isn't pickable, which switches off both the click and the
   * pointer cursor.
   */
  protected elementAt(event: MouseEvent): ChartElement | undefined {
    return this.isPickable() ? this.drawn?.chart.elementAt(event) : undefined;
  }

  protected pick(event: MouseEvent): void {
    const element = this.elementAt(event);
    if (element) {
      // Passes on a plain pair of indexes, as the library's own element may carry more than the
      // interface names.
      this.picked.emit({ datasetIndex: element.datasetIndex, index: element.index });
    }
  }

  /**
   * Configurations are compared by identity, so a caller should keep the same object while nothing
   * in it changes; a fresh but equal one destroys and rebuilds the chart. Datasets are compared by
   * content. Their number is checked separately because compareDatasets looks only at the previous
   * ones: going from one line to that line plus a second, it returns [true] and would miss the
   * addition.
   */
  private redraw(draw: DrawChart, config: ReportChartConfig, datasets: readonly ReportDataset[]): void {
    const { drawn } = this;
    if (drawn?.config !== config) {
      // The old chart must go first, since Chart.js refuses a canvas that another chart still
      // uses.
      drawn?.chart.destroy();
      this.drawn = { chart: draw(this.canvas().nativeElement, config, datasets), config, datasets };
    } else if (
      drawn.datasets.length !== datasets.length ||
      drawn.datasets.some(({ label }, index) => label !== datasets[index]?.label) ||
      compareDatasets(drawn.datasets, datasets).includes(false)
    ) {
      // Recorded only when shown, so the next comparison is made against what is on the canvas.
      drawn.datasets = datasets;
      drawn.chart.show(datasets);
    }
  }
}
