import type { Query } from '../../core/query';
import { refuse } from '../../core/refusal';
import { DAY } from '../../core/time';

const MOST_DAYS = 30 * 366;

const dayAt = (time: number) => new Date(time).toISOString().slice(0, 10);

/** The first day of the bin that a day lies in. Weeks begin on Monday. */
const BIN_OF: Record<string, (day: string) => string> = {
  DAILY: day => day,
  WEEKLY: day => dayAt(Date.parse(day) - ((new Date(day).getUTCDay() + 6) % 7) * DAY),
  MONTHLY: day => `${day.slice(0, 8)}01`,
};

/** The days, weeks or months of a query's `startDate`, `endDate`, `timeZone` and `binningMode`. */
export class Bins {
  /** Each bin's first day as yyyy-MM-dd, the oldest first. */
  readonly firstDays: string[];
  /** Those of them whose week or month lies in the period from its first day to its last. */
  readonly whole: Set<string>;
  private readonly binByDay = new Map<string, string>();
  private readonly calendar: Intl.DateTimeFormat;

  constructor(query: Query) {
    const binOf = BIN_OF[query.text('binningMode').toUpperCase()] ?? refuse(400);
    const [start, end] = [Date.parse(query.text('startDate')), Date.parse(query.text('endDate'))];
    if (!(start <= end && end - start < MOST_DAYS * DAY)) {
      refuse(400);
    }
    for (let time = start; time <= end; time += DAY) {
      this.binByDay.set(dayAt(time), binOf(dayAt(time)));
    }
    this.firstDays = [...new Set(this.binByDay.values())];
    const cut = [start - DAY, end + DAY].map(time => binOf(dayAt(time)));
    this.whole = new Set(this.firstDays.filter(day => !cut.includes(day)));
    try {
      // Sweden writes days as yyyy-MM-dd.
      this.calendar = new Intl.DateTimeFormat('sv-SE', { timeZone: query.text('timeZone') });
    } catch {
      refuse(400);
    }
  }

  /** What happened in each bin, in the order of `firstDays`; what lies outside the period is dropped. */
  sort<Item extends { time: number }>(items: Item[]): Item[][] {
    const bins = new Map(this.firstDays.map(day => [day, [] as Item[]]));
    for (const item of items) {
      bins.get(this.binByDay.get(this.calendar.format(item.time)) ?? '')?.push(item);
    }
    return [...bins.values()];
  }
}
