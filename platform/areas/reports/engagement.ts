/*
 * Answers one chart request and one export of engagement figures. Both handlers start from
 * figuresOf, which limits activities to the reported people, spreads them over time bins and
 * returns one series per requested metric. The values of a series run parallel to firstDays, so
 * the two are paired by index. A metric is either a single kind of activity or a score that blends
 * all kinds by their points.
 */
import {
  EngagementDetailsDTO,
  type EngagementMetric,
} from '../../../src/app/api/model/engagement-details-dto';
import { reportingOperations } from '../../../src/app/api/reporting/reporting.operations';
import { answer } from '../../core/area';
import type { Call } from '../../core/call';
import type { Company } from '../../core/company';
import { refuse } from '../../core/refusal';
import { ACTIVITIES, type Activity, type ActivityKind } from './activities';
import { reportedPeople } from './audience';
import { Bins } from './bins';
import { startExport } from './jobs';

/** Each kind's column in the export, and what one of it adds to the engagement score. */
const KINDS: Record<ActivityKind, [column: string, points: number]> = {
  LEARNING_TIME_SPENT: ['Learning time (minutes)', 0.2],
  LEARNING_CONTENTS_COMPLETED: ['Contents completed', 5],
  CHAT_MESSAGES_SENT: ['Chat messages', 1],
  NEWS_CREATED: ['News posts', 5],
  NEWS_COMMENTED: ['News comments', 2],
  NEWS_LIKED: ['News likes', 1],
  STREAM_POSTS_CREATED: ['Stream posts', 5],
  STREAM_POSTS_COMMENTED: ['Stream comments', 2],
  STREAM_POSTS_LIKED: ['Stream likes', 1],
};

export const engagementRoutes = answer(reportingOperations, {
  getEngagementDetailsUsingGET: call => {
    const { firstDays, series } = figuresOf(call);
    const data = series.map(({ metric, values, total }) => {
      // Pairs by index first and reverses afterwards. map makes a new array, so the reversal
      // leaves firstDays, which all series share, untouched.
      const dataPoints = firstDays
        .map((timestamp, index) => ({ timestamp, value: values[index]! }))
        .reverse();
      return [metric, { dataPoints, total }];
    });
    return { data: Object.fromEntries(data) };
  },
  exportEngagementReportUsingGET: call => {
    const { firstDays, series } = figuresOf(call);
    const columns = series.map(({ metric }) => (isKind(metric) ? KINDS[metric][0] : 'Engagement score'));
    return startExport(call, { messageType: 'ENGAGEMENT_REPORT_EXPORT_FINISHED' }, [
      ['Date', ...columns],
      ...firstDays.map((day, index) => [day, ...series.map(({ values }) => values[index])]),
    ]);
  },
});

const isKind = (metric: string): metric is ActivityKind => metric in KINDS;

/** An average is that of one person of the audience. */
function figuresOf(call: Call) {
  const { company, query } = call;
  const people = reportedPeople(call);
  const bins = new Bins(query);
  // An empty audience divides by 1, not by 0.
  const divisor = query.text('calculationMode') === 'AVERAGE' ? people.size || 1 : 1;
  // Keeps two decimals: amounts 5 and 2 over 3 people give 700 / 3, rounded to 233, so 2.33.
  const valueOf = (activities: Activity[]) =>
    Math.round((100 * activities.reduce((sum, { amount }) => sum + amount, 0)) / divisor) / 100;
  const series = query.list('metrics').map(name => {
    const metric =
      Object.values(EngagementDetailsDTO.EngagementMetric).find(one => one === name) ?? refuse(400);
    const sorted = bins.sort(activitiesFor(company, metric).filter(({ userId }) => people.has(userId)));
    // The total is taken from the raw amounts, since adding rounded values would drift: two bins
    // of 1 over 3 people show 0.33 each but total 0.67.
    return { metric, values: sorted.map(valueOf), total: valueOf(sorted.flat()) };
  });
  return { firstDays: bins.firstDays, series };
}

/**
 * For the score each activity is copied before it is weighted, so the source amounts stay as they
 * are. 30 minutes of learning and one like give 6 + 1 = 7.
 */
function activitiesFor(company: Company, metric: EngagementMetric): Activity[] {
  return isKind(metric)
    ? ACTIVITIES[metric](company)
    : Object.keys(KINDS)
        .filter(isKind)
        .flatMap(kind =>
          ACTIVITIES[kind](company).map(one => ({ ...one, amount: one.amount * KINDS[kind][1] })),
        );
}
