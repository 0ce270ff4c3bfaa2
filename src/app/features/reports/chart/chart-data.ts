import type { ChartDataset, ChartOptions } from 'chart.js';
import type {} from 'chartjs-plugin-datalabels';
import { isValid, parseISO } from 'date-fns';
import { ReportDataPoint } from '@app/api/model/report-data-point';
import { lacksZone } from '@app/core/util/parse-utc-timestamp';

/** The first two also mark the compared audiences beside a chart. */
export const REPORT_CHART_COLORS = ['#2497F2', '#FF7B16', '#95D459'] as const;

export type ReportChartType = 'line' | 'bar' | 'pie';

export interface ChartPoint {
  x: string | number;
  y: number;
}

/** Points, or one number for each label of the configuration. */
export type ReportDataset = ChartDataset<ReportChartType, (ChartPoint | number | null)[]>;

export interface ReportChartConfig {
  type: ReportChartType;
  /** The names of the bars or slices. */
  labels?: string[];
  /** Values are written into the drawing only where `plugins.datalabels` is set. */
  options?: ChartOptions<'line'> | ChartOptions<'bar'> | ChartOptions<'pie'>;
}

/** A time of the server; one that is only a date is that day wherever the reader is. */
export function dayOfBin(timestamp: string | number): Date {
  if (typeof timestamp === 'number') {
    return new Date(timestamp);
  }
  return parseISO(lacksZone(timestamp) ? `${timestamp}Z` : timestamp);
}

/** The server lists the newest first; a chart reads from left to right. */
export function toChartDataPoints(points: readonly ReportDataPoint[]): ChartPoint[] {
  return points
    .map(({ timestamp, value }) => {
      const day = dayOfBin(timestamp);
      return {
        x: isValid(day) ? `${day.getDate()}.${day.getMonth() + 1}.${day.getFullYear()}` : timestamp,
        y: value,
      };
    })
    .reverse();
}

/** For each previous dataset, whether the one in its place holds the same figures. */
export function compareDatasets(previous: readonly ReportDataset[], current: readonly ReportDataset[]) {
  // A point brings its place along; a bare number has it from the list.
  const keysOf = ({ data }: ReportDataset) =>
    data.map((point, index) => (isPoint(point) ? `${point.x} ${point.y}` : `${index} ${point}`));
  return previous.map((before, index) => {
    const now = current[index];
    const known = new Set(keysOf(before));
    return now?.data.length === before.data.length && keysOf(now).every(key => known.has(key));
  });
}

export const isPoint = (point: ChartPoint | number | null): point is ChartPoint =>
  typeof point === 'object' && point !== null;
