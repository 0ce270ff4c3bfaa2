import { ChangeDetectionStrategy, Component, OnInit, inject, input, viewChild } from '@angular/core';
import { MatCheckbox } from '@angular/material/checkbox';
import {
  MatCellDef,
  MatColumnDef,
  MatHeaderCellDef,
  MatTable,
  MatTableModule,
} from '@angular/material/table';
import { TranslatePipe } from '@ngx-translate/core';
import { TablePage } from './table-page';

/** The column "select" of a table: a box for each row, and one for all in its header. */
@Component({
  selector: 'trelva-select-column',
  imports: [MatCheckbox, MatTableModule, TranslatePipe],
  template: `
    <ng-container matColumnDef="select">
      <th *matHeaderCellDef mat-header-cell [attr.data-label]="'select_all' | translate">
        <mat-checkbox
          [aria-label]="'select_all' | translate"
          [checked]="table().isAllSelected()"
          [indeterminate]="table().isSomeSelected()"
          [disabled]="!table().rows().length || table().isOutdated()"
          (change)="table().toggleAll()"
        />
      </th>
      <td *matCellDef="let row" mat-cell>
        <mat-checkbox
          [aria-label]="nameOf()(row) || ('select' | translate)"
          [checked]="table().isSelected(row)"
          (change)="table().toggle(row)"
        />
      </td>
    </ng-container>
  `,
  styles: 'th, td { padding-inline-end: 0; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectColumnComponent<Row> implements OnInit {
  private readonly host = inject(MatTable);

  readonly table =
    input.required<
      Pick<
        TablePage<Row>,
        'isOutdated' | 'isAllSelected' | 'isSelected' | 'isSomeSelected' | 'rows' | 'toggle' | 'toggleAll'
      >
    >();
  /** What screen readers call a row's box. */
  readonly nameOf = input.required<(row: Row) => string>();

  private readonly column = viewChild.required(MatColumnDef);
  private readonly headerCell = viewChild.required(MatHeaderCellDef);
  private readonly cell = viewChild.required(MatCellDef);

  ngOnInit(): void {
    // The table asks for its columns before this one has found its own cells.
    this.host.addColumnDef(
      Object.assign(this.column(), { headerCell: this.headerCell(), cell: this.cell() }),
    );
  }
}
