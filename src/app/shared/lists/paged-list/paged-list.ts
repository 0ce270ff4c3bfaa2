import { computed, effect, inject, signal, untracked } from '@angular/core';
import { ObservableInput, from } from 'rxjs';
import { PendingWork } from '@app/core/events/pending-work';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { LatestRequest } from './latest-request';

export interface PagedListOptions<Item, Query> {
  /**
   * What the list shows: a search text, a filter, the id of its owner. Each change of it loads page 0
   * anew; while it is undefined the list is empty and loads nothing.
   */
  query?: () => Query | undefined;
  /** Another query is another list, which begins empty. Otherwise the items stay, outdated, until it is answered. */
  startsEmpty?: boolean;
  load: (page: number, query: Query) => ObservableInput<Item[]>;
  /** What tells two items apart, as a rule their id. */
  key: (item: Item) => unknown;
  pageSize?: number;
}

/**
 * A list that grows page by page while the user scrolls. Make it where `inject()` works:
 *
 *     readonly search = settledValue(this.searchControl);
 *     readonly members = new PagedList({
 *       query: this.search,
 *       load: (page, search) => this.teamsApi.getTeamMembersUsingGET(…),
 *       key: member => member.userId,
 *     });
 *
 * `<trelva-paged-list-end [list]="members" />` below the items does the rest. Where the query can change, the
 * items stand in `[trelvaOutdated]="members.isOutdated()"`.
 */
export class PagedList<Item, Query = unknown> {
  private readonly request = new LatestRequest();
  private readonly work = inject(PendingWork);
  private readonly pageSize: number;
  private readonly held = signal<readonly Item[]>([]);
  private readonly lastWasFull = signal(false);
  private nextPage = 0;
  private query?: Query;
  private readonly isUnanswered = signal(false);

  readonly items = this.held.asReadonly();
  readonly hasMore = this.lastWasFull.asReadonly();
  readonly isLoading = this.request.isLoading;
  readonly hasFailed = this.request.hasFailed;
  /** The items shown answer an earlier query: nobody may take them for the result. */
  readonly isOutdated = computed(() => this.isUnanswered() && this.held().length > 0);
  readonly isEmpty = computed(() => this.request.isDone() && !this.held().length);
  /** Nothing until there is an answer to show, be it an empty one. */
  readonly results = computed(() => (this.held().length || this.isEmpty() ? this.held() : undefined));

  constructor(private readonly options: PagedListOptions<Item, Query>) {
    this.pageSize = options.pageSize ?? APP_CONSTANTS.pageSize;
    effect(() => {
      const query = options.query?.();
      untracked(() => this.start(query));
    });
  }

  /** Loads page 0 again; the items stay until its answer replaces them. */
  reload(): void {
    this.nextPage = 0;
    this.load();
  }

  /** Loads the next page, or again the one that failed. */
  loadMore(): void {
    if (!this.isLoading() && (this.hasMore() || this.hasFailed())) {
      this.load();
    }
  }

  /** Changes the items at hand, for example after one was deleted. */
  edit(change: (items: readonly Item[]) => readonly Item[]): void {
    const before = this.held().length;
    this.held.update(change);
    if (this.held().length < before) {
      // On the server the following items have moved up, some of them into a page already loaded.
      this.nextPage = Math.min(this.nextPage, Math.floor(this.held().length / this.pageSize));
    }
  }

  private start(query: Query | undefined): void {
    this.query = query;
    if (this.options.query && query === undefined) {
      this.request.abandon();
      this.clear();
      return;
    }
    if (this.options.startsEmpty) {
      this.clear();
    }
    this.isUnanswered.set(true);
    this.reload();
  }

  private load(): void {
    const page = this.nextPage;
    const answer = () => from(this.options.load(page, this.query as Query));
    this.request.run(
      () => (this.isOutdated() ? this.work.track('load', answer()) : answer()),
      items => this.take(page, items),
      () => this.isUnanswered() && this.clear(),
    );
  }

  private take(page: number, answer: readonly Item[]): void {
    const { key } = this.options;
    const kept = page === 0 ? [] : this.held();
    // What is new on the server pushes items that are shown already into the next page.
    const keys = new Set(kept.map(key));
    const added = answer.filter(item => !keys.has(key(item)) && keys.add(key(item)));
    this.held.set([...kept, ...added]);
    this.lastWasFull.set(answer.length >= this.pageSize);
    this.nextPage = page + 1;
    this.isUnanswered.set(false);
  }

  private clear(): void {
    this.held.set([]);
    this.lastWasFull.set(false);
  }
}
