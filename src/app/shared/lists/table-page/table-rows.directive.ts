import {
  ChangeDetectorRef,
  Directive,
  ElementRef,
  OnInit,
  afterRenderEffect,
  computed,
  inject,
  input,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { MatSort } from '@angular/material/sort';
import { MatTable } from '@angular/material/table';
import { tap } from 'rxjs';
import { PhoneRowsDirective } from '../phone-rows/phone-rows.directive';
import { TablePage } from './table-page';

type Rows<Row> = Pick<TablePage<Row>, 'isOutdated' | 'key' | 'rows' | 'sort' | 'sortBy'>;

/** Gives a table its rows and sorts by its headers: `<table mat-table [trelvaTableRows]="users">`. */
@Directive({
  selector: 'table[trelvaTableRows]',
  hostDirectives: [MatSort, { directive: PhoneRowsDirective, inputs: ['keepsColumns'] }],
})
export class TableRowsDirective<Row> implements OnInit {
  private readonly sort = inject(MatSort);

  readonly table = input.required<Rows<Row>>({ alias: 'trelvaTableRows' });

  constructor() {
    const table = inject<MatTable<Row>>(MatTable);
    const view = inject(ChangeDetectorRef);
    // A row that is loaded again keeps its elements, and with them the keyboard's place. The table gives
    // such a row its new values, but doesn't have it drawn again.
    table.trackBy = (_, row) => this.table().key(row);
    table.dataSource = toObservable(computed(() => this.table().rows())).pipe(tap(() => view.markForCheck()));
    const { nativeElement } = inject<ElementRef<HTMLTableElement>>(ElementRef);
    afterRenderEffect(() => {
      // Only the rows: the headers and filters ask for others.
      const isOutdated = this.table().isOutdated();
      nativeElement.tBodies[0]?.classList.toggle('outdated', isOutdated);
      nativeElement.tBodies[0]?.toggleAttribute('inert', isOutdated);
    });
    this.sort.disableClear = true;
    this.sort.sortChange.pipe(takeUntilDestroyed()).subscribe(sort => this.table().sortBy(sort));
  }

  ngOnInit(): void {
    const { active, direction } = this.table().sort;
    this.sort.active = active;
    this.sort.direction = direction;
  }
}
