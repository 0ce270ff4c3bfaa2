import { Signal, WritableSignal, computed, effect, signal, untracked } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import type { Sort } from '@angular/material/sort';
import { Observable } from 'rxjs';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { onOpenedAnew } from '@app/core/util/open-anew';
import { settledValue } from '@app/shared/forms/field/settled-value';
import { keptInHistory } from '@app/shared/layout/kept-in-history';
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
  /**
   * The form of the filters, in place of `query`: with it the list belongs to its entry in the browser's history,
   * so that "back" finds it as it was left. Only for a page with one table; one without filters gives an empty group.
   */
  filters?: AbstractControl & { getRawValue(): Query };
  /** Another query is another list, which begins empty. Otherwise the rows stay, outdated, until it is answered. */
  startsEmpty?: boolean;
  /** Whether the filters can be sent as they are now. */
  isComplete?: () => boolean;
  load: (request: TablePageRequest<Query>) => Observable<Row[]>;
  key: (row: Row) => unknown;
  pageSize?: number;
  /** Another order or filter is shown at the same page, not from its beginning. */
  keepsPage?: boolean;
}

/** What "back" brings back. */
interface Place<Query> extends TablePageRequest<Query> {
  isFiltered: boolean;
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
  private readonly query?: () => Query | undefined;
  private place?: WritableSignal<Place<Query> | undefined>;
  private readonly selectedKeys = signal<ReadonlySet<unknown>>(new Set());

  readonly key: (row: Row) => unknown;
  readonly rows = computed(() => this.shown().rows);
  readonly page = computed(() => this.shown().page);
  readonly hasMore = computed(() => this.shown().hasMore);
  readonly isLoading: Signal<boolean> = this.request.isLoading;
  readonly hasFailed: Signal<boolean> = this.request.hasFailed;
  private readonly answered = signal<Query | undefined>(undefined);
  private readonly asked = signal<Query | undefined>(undefined);
  /** The rows shown answer other filters, or stand below a failure: nobody may take them for the result. */
  readonly isOutdated = computed(() => this.hasFailed() || this.answered() !== this.asked());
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
    this.query = options.filters ? this.keepPlace(options.filters) : options.query;
    onOpenedAnew(() => this.reload());
    let isFirst = true;
    effect(() => {
      const query = this.query?.();
      if (!this.query || query !== undefined) {
        const page = isFirst ? this.wanted.page : untracked(() => this.startPage());
        isFirst = false;
        if (options.startsEmpty) {
          this.shown.set({ rows: [], page, hasMore: false });
        }
        untracked(() => this.load({ page, query: query as Query }));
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

  private keepPlace(filters: AbstractControl & { getRawValue(): Query }): () => Query {
    this.place = keptInHistory<Place<Query> | undefined>('list', undefined);
    const place = this.place();
    if (place) {
      filters.reset(place.query, { emitEvent: false });
      if (place.isFiltered) {
        filters.markAsDirty();
      }
      Object.assign(this.wanted, { page: place.page, sort: place.sort });
      this.shown.update(shown => ({ ...shown, page: place.page }));
    }
    return settledValue(filters, this.options.isComplete);
  }

  private startPage(): number {
    return this.options.keepsPage ? this.page() : 0;
  }

  /** The page shown says nothing about the pages of an order or filter that has not arrived: they begin at 0. */
  private turn(pages: number): void {
    const isSameList = this.arrived?.sort === this.wanted.sort && this.arrived.query === this.wanted.query;
    // Who turns again before a page has come means the one after it.
    const from = this.isLoading() ? this.wanted.page : this.page();
    this.load({ page: isSameList || this.options.keepsPage ? Math.max(from + pages, 0) : 0 });
  }

  private load(change: Partial<TablePageRequest<Query>>): void {
    Object.assign(this.wanted, change);
    if (this.query && this.wanted.query === undefined) {
      return;
    }
    const request = { ...this.wanted };
    this.asked.set(request.query);
    this.place?.set({ ...request, isFiltered: !!this.options.filters?.dirty });
    this.request.run(
      () => this.options.load(request),
      rows => {
        this.arrived = request;
        this.answered.set(request.query);
        if (!rows.length && request.page > 0 && request.page !== this.page() + 1) {
          // The last rows are gone, and their pages with them.
          this.load({ page: request.page - 1 });
          return;
        }
        const pageSize = this.options.pageSize ?? APP_CONSTANTS.pageSize;
        this.shown.set({ rows, page: request.page, hasMore: rows.length >= pageSize });
        this.clearSelection();
      },
      // Nobody may change the rows below a failure, which are not what was asked for.
      () => this.clearSelection(),
    );
  }
}
