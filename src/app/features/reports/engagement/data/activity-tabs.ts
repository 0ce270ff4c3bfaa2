/*
 * Lists the tabs of user activity with the metrics that each asks for and the text keys that name
 * them.
 */
import { EngagementMetric } from '@app/api/model/engagement-details-dto';
import { TextKey } from '@app/core/language/text-key';

export interface ActivityTab {
  label: TextKey;
  /** How the chart's title calls it. */
  activity: TextKey;
  metrics: { metric: EngagementMetric; name: TextKey }[];
}

/**
 * News and streams share these three names. The metrics go by position, so they must be passed in
 * the order created, commented, liked.
 */
const posts = (...[created, commented, liked]: [EngagementMetric, EngagementMetric, EngagementMetric]) =>
  [
    { metric: created, name: 'posts_created' },
    { metric: commented, name: 'comments' },
    { metric: liked, name: 'posts_liked' },
  ] satisfies ActivityTab['metrics'];

/**
 * The type demands at least one tab, so the first can be read without a check for undefined.
 */
export const ACTIVITY_TABS: [ActivityTab, ...ActivityTab[]] = [
  {
    label: 'chat',
    activity: 'chat_activity',
    metrics: [{ metric: 'CHAT_MESSAGES_SENT', name: 'messages_sent' }],
  },
  {
    label: 'news',
    activity: 'news_activity',
    metrics: posts('NEWS_CREATED', 'NEWS_COMMENTED', 'NEWS_LIKED'),
  },
  {
    label: 'learning',
    activity: 'learning_activity',
    metrics: [{ metric: 'LEARNING_CONTENTS_COMPLETED', name: 'content_completed' }],
  },
  {
    label: 'streams',
    activity: 'streams_activity',
    metrics: posts('STREAM_POSTS_CREATED', 'STREAM_POSTS_COMMENTED', 'STREAM_POSTS_LIKED'),
  },
];
