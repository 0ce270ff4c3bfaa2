/*
 * Holds engagement figures by metric, each with its data points and their total.
 */
import { EnumValue, enumOf } from './enum-of';
import { ReportDataPoint } from './report-data-point';

/**
 * A metric that was not asked for has no key, so a lookup can give undefined.
 */
export interface EngagementDetailsDTO {
  /** The metrics that were asked for. */
  data: Partial<Record<EngagementMetric, { dataPoints: ReportDataPoint[]; total: number }>>;
}

/**
 * Derived from the list below, so a metric added there is accepted as a key at once.
 */
export type EngagementMetric = EnumValue<typeof EngagementDetailsDTO.EngagementMetric>;

export const EngagementDetailsDTO = {
  EngagementMetric: enumOf(
    'LEARNING_TIME_SPENT',
    'CHAT_MESSAGES_SENT',
    'ENGAGEMENT_SCORE_ACHIEVED',
    'NEWS_CREATED',
    'NEWS_COMMENTED',
    'NEWS_LIKED',
    'LEARNING_CONTENTS_COMPLETED',
    'STREAM_POSTS_CREATED',
    'STREAM_POSTS_COMMENTED',
    'STREAM_POSTS_LIKED',
  ),
};
