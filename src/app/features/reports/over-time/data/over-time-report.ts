import { computed, linkedSignal } from '@angular/core';
import { startOfMonth, subDays, subMonths } from 'date-fns';
import { ReportDataPoint } from '@app/api/model/report-data-point';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { calendarDay } from '@app/core/rest/report-query';
import { ExportFormat, saveExport, upperCase } from '../../export/export-file';
import { AudienceQuery, ReportAudience } from '../../filters/report-audience';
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

/** What every request of a report over time is narrowed by. */
export interface OverTimeQuery extends AudienceQuery {
  startDate: string;
  endDate: string;
  timeZone: string;
  binningMode: BinningMode;
}

export interface OverTimeOptions<Key> {
  lines: () => Line<Key>[];
  /** Whether there is anything to ask for; as a rule when there is a line. */
  isWanted?: () => boolean;
  load: (keys: Key[], query: OverTimeQuery) => Promise<TimeChartSeries>;
  fetchExport: (keys: Key[], query: OverTimeQuery & { format: Uppercase<ExportFormat> }) => Promise<unknown>;
  /** Without its extension. */
  fileName: string;
  hideUserTab?: boolean;
}

interface Request<Key> {
  keys: Key[];
  query: OverTimeQuery | undefined;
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
  private readonly query = computed((): OverTimeQuery | undefined => {
    const { startDate, endDate } = this.range.value();
    const { timeZone } = Intl.DateTimeFormat().resolvedOptions();
    const audience = this.audience.query();
    return (
      audience && {
        ...{ startDate: calendarDay(startDate), endDate: calendarDay(endDate), timeZone },
        ...{ binningMode: this.mode(), ...audience },
      }
    );
  });

  /** Dropping a line asks for nothing: the others are drawn from the answer at hand, or the one on its way. */
  private readonly request = linkedSignal<Request<Key>, { keys: Key[]; query: OverTimeQuery } | undefined>({
    source: () => ({ keys: this.keys(), query: this.query() }),
    computation: ({ keys, query }, previous) => {
      if (
        previous &&
        previous.source.query === query &&
        keys.every(key => previous.source.keys.includes(key))
      ) {
        return previous.value;
      }
      return query && (this.options.isWanted?.() ?? keys.length > 0) ? { keys, query } : undefined;
    },
  });

  readonly series = new LoadedRecord({
    query: this.request,
    load: ({ keys, query }) => this.options.load(keys, query),
  });

  constructor(private readonly options: OverTimeOptions<Key>) {
    this.audience = new ReportAudience({ hideUserTab: options.hideUserTab });
  }

  readonly exportReport = async (format: ExportFormat): Promise<void> => {
    const query = this.query();
    if (query) {
      const file = this.options.fetchExport(this.keys(), { ...query, format: upperCase(format) });
      await saveExport(file, `${this.options.fileName}.${format}`);
    }
  };

  private modesFor(chosen: BinningMode) {
    const { startDate, endDate } = this.range.value();
    return binningModesForRange(startDate, endDate, chosen);
  }
}
