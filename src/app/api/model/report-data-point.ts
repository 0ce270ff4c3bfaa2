/** A figure of a report for one day, week or month. */
export interface ReportDataPoint {
  timestamp: string | number;
  value: number;
}
