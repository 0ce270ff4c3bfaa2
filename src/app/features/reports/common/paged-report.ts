import { computed, linkedSignal } from '@angular/core';
import { map, of, switchMap, timer } from 'rxjs';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';

export interface PagedReportOptions<Row, Filter> {
  /** Each change of it drops the rows and begins at the first page. While it is undefined nothing loads. */
  filter: () => Filter | undefined;
  pageSize: number;
  load: (filter: Filter, page: number, pageSize: number) => Promise<{ total: number; results: Row[] }>;
  /** How long a changed filter waits for a further change, in milliseconds. */
  delay?: (filter: Filter, before: Filter | undefined) => number;
}

/**
 * One page of a list that the server counts. Rows and page number change together, when the answer has
 * come; after a failure `record.reload()` asks for the same page again. Make it where `inject()` works.
 */
export class PagedReport<Row, Filter> {
  private readonly wantedPage = linkedSignal({ source: () => this.options.filter(), computation: () => 0 });
  private loadedFilter?: Filter;

  readonly pageSize: number;
  readonly record = new LoadedRecord({
    query: () => this.options.filter(),
    load: (filter: Filter) => this.load(filter),
  });
  readonly rows = computed(() => this.record.value()?.results ?? []);
  readonly total = computed(() => this.record.value()?.total ?? 0);
  readonly page = computed(() => this.record.value()?.page ?? 0);

  constructor(private readonly options: PagedReportOptions<Row, Filter>) {
    this.pageSize = options.pageSize;
  }

  /** To the next page, or with -1 back. A second click while a page is on its way leads on from that one. */
  turnBy(step: 1 | -1): void {
    const page = (this.record.isLoading() ? this.wantedPage() : this.page()) + step;
    const last = Math.max(0, Math.ceil(this.total() / this.pageSize) - 1);
    this.wantedPage.set(Math.min(Math.max(page, 0), last));
    this.record.reload();
  }

  private load(filter: Filter) {
    const delay = filter === this.loadedFilter ? 0 : this.options.delay?.(filter, this.loadedFilter);
    const page = this.wantedPage();
    this.loadedFilter = filter;
    return (delay ? timer(delay) : of(0)).pipe(
      switchMap(() => this.options.load(filter, page, this.pageSize)),
      map(answer => ({ ...answer, page })),
    );
  }
}
