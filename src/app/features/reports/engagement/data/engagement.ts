import { EngagementMetric } from '@app/api/model/engagement-details-dto';
import { ReportDataPoint } from '@app/api/model/report-data-point';
import { TextKey } from '@app/core/language/text-key';
import { Choice } from '@app/shared/pickers/single-choice/single-choice.component';

export type CalculationMode = 'TOTAL' | 'AVERAGE';
export type ReportGranularity = 'DAILY' | 'WEEKLY' | 'MONTHLY';

export const MODE_TEXTS: Record<CalculationMode, TextKey> = { TOTAL: 'total', AVERAGE: 'average' };
export const GRANULARITY_TEXTS: Record<ReportGranularity, TextKey> = {
  DAILY: 'daily',
  WEEKLY: 'weekly',
  MONTHLY: 'monthly',
};

/** Which figures a card asks for, and how they are worked out. */
export interface MetricsCardData {
  metrics: EngagementMetric[];
  calculationMode: CalculationMode;
}

/** One side of a comparison: a team, or without `teamId` all users. */
export interface TargetAudience extends Choice {
  teamId?: number;
}

/** Compare mode is on when both are set. */
export type CompareModeData = Record<'targetAudience1' | 'targetAudience2', TargetAudience | null>;

export const NO_COMPARISON: CompareModeData = { targetAudience1: null, targetAudience2: null };

/** One audience's figures for one metric. */
export interface EngagementMetricSeries {
  dataPoints: ReportDataPoint[];
  total?: number;
  /** In compare mode only. */
  teamName?: string;
}

/** For each metric that was asked for, one series for each audience, in their order. */
export type EngagementReportData = Partial<Record<EngagementMetric, EngagementMetricSeries[]>>;
