import { Signal, computed, effect, signal, untracked } from '@angular/core';
import type { Sort } from '@angular/material/sort';
import { Observable } from 'rxjs';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { LatestRequest } from '../paged-list/latest-request';

export interface TablePageRequest<Query> {
  page: number;
  /** The column's id and "asc" or "desc". */
  sort: Sort;
  query: Query;
}

export interface TablePageOptions<Row, Query> {
  sort: Sort;
  /** The filters, as a rule `settledValue(filterForm)`. While they are undefined, nothing is loaded. */
  query?: () => Query | undefined;
  load: (request: TablePageRequest<Query>) => Observable<Row[]>;
  key: (row: Row) => unknown;
  pageSize?: number;
  /** Another order or filter is shown at the same page, not from its beginning. */
  keepsPage?: boolean;
}

/**
 * A table that the server sorts, filters and pages. Make it where `inject()` works:
 *
 *     readonly filters = new FormGroup({ filter: new FormControl('') });
 *     readonly users = new TablePage({
 *       sort: { active: 'lastname', direction: 'asc' },
 *       query: settledValue(this.filters),
 *       load: ({ page, sort, query }) => this.usersApi.getListUsersSearchSimpleUsingGET(…),
 *       key: user => user.userId,
 *     });
 *
 * `<trelva-table-page>` shows it.
 */
export class TablePage<Row, Query = unknown> {
  private readonly request = new LatestRequest();
  private readonly wanted: {
    -readonly [Field in keyof TablePageRequest<Query>]: TablePageRequest<Query>[Field];
  };
  private readonly shown = signal<{ rows: Row[]; page: number; hasMore: boolean }>({
    rows: [],
    page: 0,
    hasMore: false,
  });
  private arrived?: TablePageRequest<Query>;
  private readonly selectedKeys = signal<ReadonlySet<unknown>>(new Set());

  readonly key: (row: Row) => unknown;
  readonly rows = computed(() => this.shown().rows);
  readonly page = computed(() => this.shown().page);
  readonly hasMore = computed(() => this.shown().hasMore);
  readonly isLoading: Signal<boolean> = this.request.isLoading;
  readonly hasFailed: Signal<boolean> = this.request.hasFailed;
  readonly isEmpty = computed(() => this.request.isDone() && !this.rows().length);

  /** Rows are selected on the page shown only; each load begins anew. */
  readonly selectedRows = computed(() => this.rows().filter(row => this.isSelected(row)));
  readonly isAllSelected = computed(
    () => this.rows().length > 0 && this.selectedRows().length === this.rows().length,
  );
  readonly isSomeSelected = computed(() => this.selectedRows().length > 0 && !this.isAllSelected());

  constructor(private readonly options: TablePageOptions<Row, Query>) {
    this.key = options.key;
    this.wanted = { page: 0, sort: options.sort, query: undefined as Query };
    effect(() => {
      const query = options.query?.();
      if (!options.query || query !== undefined) {
        untracked(() => this.load({ page: this.startPage(), query: query as Query }));
      }
    });
  }

  /** The order asked for last: headers that are drawn anew begin with it. */
  get sort(): Sort {
    return this.wanted.sort;
  }

  sortBy(sort: Sort): void {
    this.load({ page: this.startPage(), sort });
  }

  showFirst(): void {
    this.load({ page: 0 });
  }

  showNext(): void {
    this.turn(1);
  }

  showPrevious(): void {
    this.turn(-1);
  }

  /** Loads the page shown again, for example after a row was changed. */
  reload(): void {
    this.turn(0);
  }

  /** Repeats what has failed. */
  retry(): void {
    this.load({});
  }

  isSelected(row: Row): boolean {
    return this.selectedKeys().has(this.options.key(row));
  }

  toggle(row: Row): void {
    const key = this.options.key(row);
    this.selectedKeys.update(
      keys => new Set(keys.has(key) ? [...keys].filter(one => one !== key) : [...keys, key]),
    );
  }

  toggleAll(): void {
    this.selectedKeys.set(new Set(this.isAllSelected() ? [] : this.rows().map(this.options.key)));
  }

  clearSelection(): void {
    this.selectedKeys.set(new Set());
  }

  private startPage(): number {
    return this.options.keepsPage ? this.page() : 0;
  }

  /** The page shown says nothing about the pages of an order or filter that has not arrived: they begin at 0. */
  private turn(pages: number): void {
    const isSameList = this.arrived?.sort === this.wanted.sort && this.arrived.query === this.wanted.query;
    this.load({ page: isSameList || this.options.keepsPage ? this.page() + pages : 0 });
  }

  private load(change: Partial<TablePageRequest<Query>>): void {
    Object.assign(this.wanted, change);
    if (this.options.query && this.wanted.query === undefined) {
      return;
    }
    const request = { ...this.wanted };
    this.request.run(
      () => this.options.load(request),
      rows => {
        this.arrived = request;
        if (!rows.length && request.page > 0 && request.page === this.page()) {
          // The last row of the last page is gone, and the page with it.
          this.showPrevious();
          return;
        }
        const pageSize = this.options.pageSize ?? APP_CONSTANTS.pageSize;
        this.shown.set({ rows, page: request.page, hasMore: rows.length >= pageSize });
        this.clearSelection();
      },
    );
  }
}
