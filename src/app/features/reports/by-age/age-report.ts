import { HttpErrorResponse } from '@angular/common/http';
import { computed, signal } from '@angular/core';
import { Observable, ObservableInput, defer, of, shareReplay, switchMap } from 'rxjs';
import { TextKey } from '@app/core/language/text-key';
import { MAX_LISTED_USERS } from '@app/core/rest/report-query';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { toPercent, writePercent } from '../percent';
import { AGE_BUCKETS, AgeBucket, Period, boundsOf, periodsAt } from './age-buckets';

export interface AgeUser {
  userId: number;
  screenName: string;
  lastDateTime?: string;
}

export interface AgeCounts {
  buckets: number[];
  usersCount: number;
  /** Those who never did what the report is about. */
  neverCount?: number;
}

export interface AgeSlice extends AgeBucket {
  /** What stands above its users. */
  title: TextKey;
  count: number;
  percent: string;
  users: Observable<AgeUser[]>;
}

export interface AgeReportOptions<Query> {
  /** The filters. Nothing is asked for while they are undefined. */
  query: () => Query | undefined;
  count: (bounds: number[], query: Query) => Promise<AgeCounts>;
  /** One page of them. */
  list: (period: Period, query: Query, page?: number) => Promise<AgeUser[]>;
  titles: readonly [TextKey, TextKey, TextKey, TextKey, TextKey];
  /** A last slice for `neverCount`. With it the shares are of all users, without it of those in the buckets. */
  never?: AgeBucket;
}

/** Users by how long ago they last did something, and those of one slice. Make it where `inject()` works. */
export class AgeReport<Query = unknown> {
  /** It outlasts a change of the filters. */
  readonly selectedPeriod = signal(1);
  readonly figures: LoadedRecord<{ slices: AgeSlice[]; usersCount: number }, Query>;
  readonly selected = computed(() => this.figures.value()?.slices[this.selectedPeriod()]);
  readonly users = new LoadedRecord({ query: this.selected, load: slice => slice.users });

  constructor(private readonly options: AgeReportOptions<Query>) {
    this.figures = new LoadedRecord({ query: options.query, load: query => this.load(query) });
  }

  private async load(query: Query) {
    const { count, list, titles, never } = this.options;
    const periods = periodsAt(Date.now());
    const { buckets, usersCount, neverCount = 0 } = await count(boundsOf(periods), query);
    if (buckets.length !== AGE_BUCKETS.length) {
      throw new HttpErrorResponse({ error: 'Wrong number of buckets returned' });
    }

    const whole = never ? usersCount : buckets.reduce((sum, one) => sum + one, 0);
    const slice = (
      bucket: AgeBucket,
      title: TextKey,
      count: number,
      ask: () => ObservableInput<AgeUser[]>,
    ) => ({
      ...bucket,
      title,
      count,
      percent: writePercent(toPercent(whole ? count / whole : 0)),
      // Asked for when first shown, and again only when no answer has come.
      users: defer(ask).pipe(shareReplay({ bufferSize: 1, refCount: true })),
    });
    const slices = AGE_BUCKETS.map((bucket, index) =>
      slice(bucket, titles[index] ?? bucket.label, buckets[index] ?? 0, () =>
        list(periods[index] ?? {}, query),
      ),
    );
    if (never) {
      slices.push(slice(never, never.label, neverCount, () => this.undated(query, neverCount)));
    }
    return { slices, usersCount };
  }

  /** Without bounds the server lists everybody, and those without a date may stand on any page. */
  private undated(
    query: Query,
    count: number,
    known: ReadonlyMap<number, AgeUser> = new Map(),
    page = 0,
  ): Observable<AgeUser[]> {
    return defer(() => this.options.list({}, query, page || undefined)).pipe(
      switchMap(users => {
        const all = new Map([...known, ...users.map(user => [user.userId, user] as const)]);
        const found = [...all.values()].filter(({ lastDateTime }) => !lastDateTime);
        const isEnough = found.length >= Math.min(count, MAX_LISTED_USERS) || all.size === known.size;
        return isEnough ? of(found.slice(0, MAX_LISTED_USERS)) : this.undated(query, count, all, page + 1);
      }),
    );
  }
}
