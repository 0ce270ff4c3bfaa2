/*
 * Draws the slices of a report as a pie and as a row of legend buttons that share one selection. A
 * pick in the pie and a click in the legend write the same index to `selected`, from which the pie
 * is drawn anew with that slice set off. Slices, names and selection are matched by position
 * alone, so they have to keep one order.
 */
import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';
import { ReportChartComponent } from '../chart/report-chart.component';
import { liveText } from '@app/shared/text/live-text';
import { nameOf } from './age-buckets';
import { drawAgePie } from './age-pie';
import { AgeSlice } from './age-report';

/** The pie of a report by age and its legend. A slice is chosen in either; keyboards and screen readers have the legend. */
@Component({
  selector: 'trelva-age-chart',
  imports: [ReportChartComponent],
  template: `
    <trelva-report-chart
      chartId="ageChart"
      isPickable
      hideTable
      [label]="label()"
      [chartConfig]="pie().config"
      [chartDataset]="pie().datasets"
      (picked)="selected.set($event.index)"
    />
    <div class="legend" role="group" [attr.aria-label]="label()">
      @for (slice of slices(); track slice.label) {
        <button type="button" [attr.aria-pressed]="$index === selected()" (click)="selected.set($index)">
          <span class="dot" [style.background]="slice.color"></span>
          <span class="name">{{ names()[$index] }}</span>&ngsp;
          <span class="count">{{ slice.count }}</span>
        </button>
      }
    </div>
  `,
  styleUrl: './age-chart.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgeChartComponent {
  private readonly text = liveText();

  /** Translated. */
  readonly label = input.required<string>();
  readonly slices = input.required<AgeSlice[]>();
  readonly showsAllCounts = input(false);
  /**
   * A position in `slices`, from 0. As a model it also tells the parent of each new choice.
   */
  readonly selected = model.required<number>();

  protected readonly names = computed(() => this.slices().map(slice => nameOf(slice, this.text)));
  protected readonly pie = computed(() => {
    const users = this.text('users');
    return drawAgePie({
      slices: this.slices(),
      names: this.names(),
      selected: this.selected(),
      // With 4 and the word "Users" it gives "4 Users", for the tooltip and for labels where the
      // drawing is wide enough.
      countText: count => `${count} ${users}`,
      showsAllCounts: this.showsAllCounts(),
    });
  });
}
