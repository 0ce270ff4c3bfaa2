/*
 * Turns the datasets of a chart into a table with one column per dataset and one row per label or
 * x value. The inputs feed the computed `rows`, which the template draws either as plain text or,
 * when `isPickable`, as buttons. A picked cell emits the dataset and point index it came from,
 * which are positions in the input and not in the table.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { ChartPoint, ReportDataset, isPoint } from './chart-data';
import { ChartElement } from './chart-library';

/** The figures of a chart for those who don't see it, or don't point at it. */
@Component({
  selector: 'trelva-chart-table',
  template: `
    <table>
      <caption>
        {{
          caption()
        }}
      </caption>
      <thead>
        <tr>
          <td></td>
          @for (dataset of datasets(); track $index) {
            <th scope="col">{{ dataset.label || caption() }}</th>
          }
        </tr>
      </thead>
      <tbody>
        <!-- Asked once, not in each of a few thousand cells. -->
        @if (isPickable()) {
          @for (row of rows(); track $index) {
            <tr>
              <th scope="row">{{ row.name }}</th>
              @for (cell of row.cells; track $index) {
                <td>
                  @if (cell) {
                    <button type="button" class="link" (click)="picked.emit(cell.element)">
                      {{ cell.text }}
                    </button>
                  }
                </td>
              }
            </tr>
          }
        } @else {
          @for (row of rows(); track $index) {
            <tr>
              <th scope="row">{{ row.name }}</th>
              @for (cell of row.cells; track $index) {
                <td>{{ cell?.text }}</td>
              }
            </tr>
          }
        }
      </tbody>
    </table>
  `,
  styles: `
    table {
      width: 100%;
      text-align: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartTableComponent {
  readonly caption = input.required<string>();
  readonly labels = input<readonly string[]>();
  readonly datasets = input.required<readonly ReportDataset[]>();
  readonly pointName = input<(x: ChartPoint['x']) => string>(String);
  readonly valueText = input<(value: number) => string>(String);
  readonly isPickable = input(false);

  readonly picked = output<ChartElement>();

  protected readonly rows = computed(() => {
    const datasets = this.datasets();
    // A Map keeps the order in which keys first appear: x values 1 and 3 in the first dataset and
    // 2 in the second give the rows 1, 3, 2.
    const rows = new Map<
      unknown,
      { name: string; cells: ({ text: string; element: ChartElement } | null)[] }
    >();
    datasets.forEach(({ data }, datasetIndex) =>
      data.forEach((point, index) => {
        // Points meet in a row by their x, plain values by their position. So [3, 4] and [5, null]
        // make two rows: 3 and 5, then 4 and an empty cell.
        const [key, value] = isPoint(point) ? [point.x, point.y] : [index, point];
        // A new row starts with null for every dataset, which keeps the columns aligned where a
        // dataset has no such point.
        const row = rows.get(key) ?? {
          name: isPoint(point) ? this.pointName()(point.x) : (this.labels()?.[index] ?? ''),
          cells: datasets.map(() => null),
        };
        // Zero is a number and gets its cell; null leaves the gap. If one dataset repeats an x,
        // the later number replaces the earlier.
        if (typeof value === 'number') {
          row.cells[datasetIndex] = { text: this.valueText()(value), element: { datasetIndex, index } };
        }
        rows.set(key, row);
      }),
    );
    return [...rows.values()];
  });
}
