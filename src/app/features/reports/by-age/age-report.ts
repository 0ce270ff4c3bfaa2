import { HttpErrorResponse } from '@angular/common/http';
import { computed, signal } from '@angular/core';
import { Observable, defer, shareReplay } from 'rxjs';
import { TextKey } from '@app/core/language/text-key';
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
  list: (period: Period, query: Query) => Promise<AgeUser[]>;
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
    const slice = (bucket: AgeBucket, title: TextKey, count: number, ask: () => Promise<AgeUser[]>) => ({
      ...bucket,
      title,
      count,
      percent: writePercent(toPercent(whole ? count / whole : 0)),
      // Asked for when first shown, and again only after a failure.
      users: defer(ask).pipe(shareReplay(1)),
    });
    const slices = AGE_BUCKETS.map((bucket, index) =>
      slice(bucket, titles[index] ?? bucket.label, buckets[index] ?? 0, () =>
        list(periods[index] ?? {}, query),
      ),
    );
    if (never) {
      // Without bounds the server lists everybody.
      const undated = async () => (await list({}, query)).filter(user => !user.lastDateTime);
      slices.push(slice(never, never.label, neverCount, undated));
    }
    return { slices, usersCount };
  }
}
