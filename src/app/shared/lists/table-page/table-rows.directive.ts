import { Directive, OnInit, computed, inject, input } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { MatSort } from '@angular/material/sort';
import { MatTable } from '@angular/material/table';
import { TablePage } from './table-page';

type Rows<Row> = Pick<TablePage<Row>, 'initialSort' | 'rows' | 'sortBy'>;

/** Gives a table its rows and sorts by its headers: `<table mat-table [trelvaTableRows]="users">`. */
@Directive({ selector: 'table[trelvaTableRows]', hostDirectives: [MatSort] })
export class TableRowsDirective<Row> implements OnInit {
  private readonly sort = inject(MatSort);

  readonly table = input.required<Rows<Row>>({ alias: 'trelvaTableRows' });

  constructor() {
    inject<MatTable<Row>>(MatTable).dataSource = toObservable(computed(() => this.table().rows()));
    this.sort.disableClear = true;
    this.sort.sortChange.pipe(takeUntilDestroyed()).subscribe(sort => this.table().sortBy(sort));
  }

  ngOnInit(): void {
    const { active, direction } = this.table().initialSort;
    this.sort.active = active;
    this.sort.direction = direction;
  }
}
