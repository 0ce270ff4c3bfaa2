/*
 * Lays out the datasets of a chart as a table, with one column for each dataset and one row for
 * each place on the chart. A computed value merges the datasets into rows, and the template prints
 * them in one of two forms: plain text, or buttons that emit which element of the chart was
 * picked. Each filled cell carries its position in the original datasets, so that a pick can be
 * traced back after the merge.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { ChartPoint, ReportDataset, isPoint } from './chart-data';
import { ChartElement } from './chart-library';

/**
 * Stands only for a real number; a place where a dataset has no value is null in its row and
 * prints as an empty cell.
 */
interface Cell {
  value: number;
  text: string;
  /**
   * Where the value sits in the datasets, which may differ from its row: a dataset that starts on
   * a later day has its index 0 further down the table.
   */
  element: ChartElement;
}

/** The figures of a chart for those who don't see it, or don't point at it. */
@Component({
  selector: 'trelva-chart-table',
  template: `
    <table [class.pickable]="isPickable()">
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
                  <!-- A 0 has no bar or slice to pick. -->
                  @if (cell?.value) {
                    <button
                      #pick
                      type="button"
                      class="link"
                      (click)="picked.emit(cell!.element)"
                      (focus)="pick.scrollIntoView({ block: 'nearest' })"
                    >
                      {{ cell!.text }}
                    </button>
                  } @else {
                    {{ cell?.text }}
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
    // Only this kind is ever seen, in the place of its drawing.
    .pickable {
      width: 100%;
      height: 100%;
      border-collapse: collapse;
      font-variant-numeric: tabular-nums;
      text-align: end;

      caption {
        height: 0;
        overflow: hidden;
      }

      :is(th, td) {
        padding: 4px 8px;
        border-block-end: 1px solid var(--mat-sys-outline-variant);
      }

      [scope='col'] {
        color: var(--mat-sys-on-surface-variant);
        font: var(--mat-sys-label-medium);
      }

      [scope='row'] {
        font-weight: inherit;
        text-align: start;
      }

      // On phones the columns scroll, and browsers leave a half-hidden button where it is.
      button {
        scroll-margin: 8px;
      }

      tbody tr:focus-within {
        background: var(--mat-sys-background);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartTableComponent {
  readonly caption = input.required<string>();
  readonly labels = input<readonly string[]>();
  readonly datasets = input.required<readonly ReportDataset[]>();
  /**
   * Used for points only; bare numbers take their row name from the labels.
   */
  readonly pointName = input<(x: ChartPoint['x']) => string>(String);
  readonly valueText = input<(value: number) => string>(String);
  readonly isPickable = input(false);

  readonly picked = output<ChartElement>();

  /**
   * Datasets with the data [3, 4] and [1, null] and the labels Ann and Ben give two rows: Ann with
   * 3 and 1, Ben with 4 and null. The other inputs are read in here too, so a new formatter or new
   * labels also rebuild the rows.
   */
  protected readonly rows = computed(() => {
    const datasets = this.datasets();
    const rows = new Map<unknown, { name: string; cells: (Cell | null)[] }>();
    datasets.forEach(({ data }, datasetIndex) =>
      data.forEach((point, index) => {
        // Points meet in a row when they share their x, even at different indexes; bare numbers
        // meet by index. If one dataset holds the same x twice, the later value replaces the
        // earlier one in the cell.
        const [key, value] = isPoint(point) ? [point.x, point.y] : [index, point];
        // The first dataset that brings a key names the row. The cells start as one null per
        // dataset, which keeps the columns under their headers when a dataset lacks this place.
        const row = rows.get(key) ?? {
          name: isPoint(point) ? this.pointName()(point.x) : (this.labels()?.[index] ?? ''),
          cells: datasets.map(() => null),
        };
        // A null still creates its row, but no cell. A 0 does get a cell, so it is printed, though
        // without a button.
        if (typeof value === 'number') {
          row.cells[datasetIndex] = {
            value,
            text: this.valueText()(value),
            element: { datasetIndex, index },
          };
        }
        rows.set(key, row);
      }),
    );
    // A Map keeps the order in which keys were first set, so rows follow the first dataset, and
    // places found only in later ones come at the end.
    return [...rows.values()];
  });
}
