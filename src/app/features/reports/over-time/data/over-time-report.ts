import { computed, linkedSignal, untracked } from '@angular/core';
import { startOfMonth, subDays, subMonths } from 'date-fns';
import { ReportDataPoint } from '@app/api/model/report-data-point';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { OverTime, overTimeQuery } from '@app/core/rest/report-query';
import { ExportFormat, saveExport, upperCase } from '../../export/export-file';
import { ReportAudience } from '../../filters/report-audience';
import { ReportRange } from '../../filters/report-range';
import { BinningMode, binningModesForRange } from './binning';

export type TimeChartSeries = Partial<Record<string, ReportDataPoint[]>>;

export interface Line<Key = string | number> {
  /** What the server calls the series. */
  key: Key;
  /** Translated. */
  name: string;
  color: string;
}

const AVAILABLE_COLORS = ['#2F9ABD', '#2BB02B', '#B0B036', '#C7314D', '#8F8F8F'];

/** Lines that have no colour of their own take that of their place. */
export const colouredByPlace = <Key>(lines: Omit<Line<Key>, 'color'>[]): Line<Key>[] =>
  lines.map((line, place) => ({ ...line, color: AVAILABLE_COLORS[place] ?? '' }));

export type ExportQuery = ReturnType<typeof overTimeQuery> & { format: Uppercase<ExportFormat> };

export interface OverTimeOptions<Key> {
  lines: () => Line<Key>[];
  /** Whether there is anything to ask for; as a rule when there is a line. */
  isWanted?: () => boolean;
  load: (keys: Key[], ...time: OverTime) => Promise<TimeChartSeries>;
  fetchExport: (keys: Key[], query: ExportQuery) => Promise<unknown>;
  /** Without its extension. */
  fileName: string;
  hideUserTab?: boolean;
}

interface Request<Key> {
  keys: Key[];
  time: OverTime | undefined;
}

/** Lines over a range of days, for an audience. Make it where `inject()` works. */
export class OverTimeReport<Key extends string | number> {
  readonly audience: ReportAudience;
  readonly range = new ReportRange(startOfMonth(subMonths(new Date(), 6)), subDays(new Date(), 1));
  readonly lines = computed(() => this.options.lines());

  readonly availableModes = computed(() => this.modesFor('monthly').availableModes);
  readonly mode = linkedSignal<BinningMode[], BinningMode>({
    source: this.availableModes,
    computation: (_, previous) => this.modesFor(previous?.value ?? 'monthly').currentMode,
  });

  private readonly keys = computed(() => this.lines().map(({ key }) => key));
  private readonly time = computed((): OverTime | undefined => {
    const { startDate, endDate } = this.range.value();
    const { timeZone } = Intl.DateTimeFormat().resolvedOptions();
    return (
      this.audience.query() && [startDate, endDate, timeZone, this.mode(), untracked(this.audience.selection)]
    );
  });

  /** Dropping a line asks for nothing: the others are drawn from the answer at hand, or the one on its way. */
  private readonly request = linkedSignal<Request<Key>, { keys: Key[]; time: OverTime } | undefined>({
    source: () => ({ keys: this.keys(), time: this.time() }),
    computation: ({ keys, time }, previous) => {
      if (
        previous &&
        previous.source.time === time &&
        keys.every(key => previous.source.keys.includes(key))
      ) {
        return previous.value;
      }
      return time && (this.options.isWanted?.() ?? keys.length > 0) ? { keys, time } : undefined;
    },
  });

  readonly series = new LoadedRecord({
    query: this.request,
    load: ({ keys, time }) => this.options.load(keys, ...time),
  });

  constructor(private readonly options: OverTimeOptions<Key>) {
    this.audience = new ReportAudience({ hideUserTab: options.hideUserTab });
  }

  readonly exportReport = async (format: ExportFormat): Promise<void> => {
    const time = this.time();
    if (time) {
      const query = { ...overTimeQuery(...time), format: upperCase(format) };
      await saveExport(this.options.fetchExport(this.keys(), query), `${this.options.fileName}.${format}`);
    }
  };

  private modesFor(chosen: BinningMode) {
    const { startDate, endDate } = this.range.value();
    return binningModesForRange(startDate, endDate, chosen);
  }
}
