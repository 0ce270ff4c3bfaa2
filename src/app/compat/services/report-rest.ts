/*
 * Turns the arguments of the older layer into queries for the reporting, chat, rating and word
 * count services. Small helpers build the shared parts of a query: the scope, the time span, and
 * the ranking and paging of quizzes. Most reports come as a pair, a call that fetches the data and
 * an export function that only returns an address. The operations are arrow functions held in
 * fields because Rest spreads an instance of this class into itself: a spread copies own fields
 * but no prototype methods, and the arrows keep their this.
 */
import { Injectable, inject } from '@angular/core';
import { reportingOperations } from '@app/api/reporting/reporting.operations';
import { Endpoint } from '@app/core/endpoint/endpoint';
import { buildUrl } from '@app/core/util/helpers';
import { ChatApiService } from '@app/core/rest/chat-api.service';
import { MAX_LISTED_USERS, calendarDay, timestamp } from '@app/core/rest/report-query';
import { ReportingApiService } from '@app/core/rest/reporting-api.service';
import { ReviewRatingCriteriaApiService } from '@app/core/rest/review-rating-criteria-api.service';
import { WordCountsApiService } from '@app/core/rest/word-counts-api.service';

/** What a report is narrowed to. Without one it covers the whole company. */
export type ReportScope =
  | readonly [kind: 'user', user: { userId: number }]
  | readonly [kind: 'team', team: { teamId: number }]
  | null
  | undefined;

/**
 * Gives at most one of the two ids, and an empty object without a scope, so that spreading the
 * result adds nothing. Only the id is taken from the record: ['team', { teamId: 3, name: 'x' }]
 * becomes { teamId: 3 }.
 */
export function scopeQuery(scope: ReportScope): { userId?: number; teamId?: number } {
  if (!scope) {
    return {};
  }
  return scope[0] === 'user' ? { userId: scope[1].userId } : { teamId: scope[1].teamId };
}

/** The arguments that all reports over time end with. */
export type OverTime = [start: Date, end: Date, timeZone: string, binningMode: string, scope?: ReportScope];

/**
 * Sends calendar days instead of moments, so an end of 31 March 23:59 becomes 2024-03-31. The
 * scope is spread in and not nested, since the server expects its id as a parameter of its own.
 */
export const overTimeQuery = (...[start, end, timeZone, binningMode, scope]: OverTime) => ({
  startDate: calendarDay(start),
  endDate: calendarDay(end),
  timeZone,
  binningMode,
  ...scopeQuery(scope),
});

type QuizSorting = 'creationDate' | 'answersCount';
/**
 * The scope comes third here and second in QuizRanking, because only a page starts with its
 * number.
 */
type QuizPage = [page: number, minAnswers?: number, scope?: ReportScope, pageSize?: number];
type QuizRanking = [minAnswers?: number, scope?: ReportScope, sortCriteria?: QuizSorting];

/**
 * The default applies only when sortCriteria is undefined. A call with just 2 gives minAnswers 2,
 * sortCriteria creationDate and order DESC; callers can't change the order.
 */
const rankingQuery = (...[minAnswers, scope, sortCriteria = 'creationDate']: QuizRanking) =>
  ({ minAnswers, sortCriteria, order: 'DESC', ...scopeQuery(scope) }) as const;

/**
 * The report fixes the sorting and the caller supplies the rest. [0, 1, user 7, 20] sorted by
 * answersCount asks for minAnswers=1, userId=7, page=0 and pageSize=20.
 */
const pageQuery = (sortCriteria: QuizSorting, [page, minAnswers, scope, pageSize]: QuizPage) => ({
  ...rankingQuery(minAnswers, scope, sortCriteria),
  page,
  pageSize,
});

/** The reports' share of the gateway. */
@Injectable({ providedIn: 'root' })
export class ReportRest {
  /**
   * The named form takes one object of parameters, which lets the queries built above be passed on
   * or spread as they are.
   */
  private readonly reporting = inject(ReportingApiService).named;
  private readonly wordCounts = inject(WordCountsApiService);
  private readonly teamChats = inject(ChatApiService).named;
  private readonly ratingCriteria = inject(ReviewRatingCriteriaApiService);
  private readonly exportServer = inject(Endpoint);

  readonly getDetailedUserActivity = (metrics: string[], ...time: OverTime) =>
    this.reporting.getDetailedUserActivitiesUsingGET({ metrics, ...overTimeQuery(...time) });
  readonly detailedUserActivityExportEndpoint = (metrics: string[], ...time: OverTime) =>
    this.exportAddress('exportDetailedUserActivitiesUsingGET', { metrics, ...overTimeQuery(...time) });

  readonly getTagsForNewsReports = (prefix: string) => this.reporting.proposeTagsUsingGET1({ prefix });
  readonly getNewsVisibilityReportData = (tagIds: number[], ...time: OverTime) =>
    this.reporting.getNewsVisibilityOverTimeUsingGET({ tagIds, ...overTimeQuery(...time) });
  readonly getNewsVisibilityReportDataExportEndpoint = (tagIds: number[], ...time: OverTime) =>
    this.exportAddress('exportNewsVisibilityOverTimeUsingGET', { tagIds, ...overTimeQuery(...time) });
  readonly getNewsPopularityReportData = (
    metric: string,
    sortField?: string,
    order?: 'asc' | 'desc',
    page?: number,
    pageSize?: number,
  ) => this.reporting.getNewsPopularityUsingGET({ metric, sortField, order, page, pageSize });
  /**
   * The file depends on the metric alone; sorting and paging apply only to the listing.
   */
  readonly getNewsPopularityReportDataExportEndpoint = (metric: string) =>
    this.exportAddress('exportNewsPopularityUsingGET', { metric });

  readonly quizzesAnswersPopularity = (...page: QuizPage) =>
    this.reporting.getQuizzesAnswersCountsUsingGET(pageQuery('answersCount', page));
  /**
   * Without a sortCriteria the file is sorted by creationDate, while the paged report above is
   * sorted by answersCount. Pass 'answersCount' to get the same order in both.
   */
  readonly quizzesAnswersCountExportEndpoint = (...ranking: QuizRanking) =>
    this.exportAddress('exportQuizzesAnswersCountsUsingGET', rankingQuery(...ranking));
  readonly quizzesAnswersDuration = (...page: QuizPage) =>
    this.reporting.getQuizzesAnswersDurationUsingGET(pageQuery('creationDate', page));
  readonly quizzesAnswersDurationExportEndpoint = (...ranking: QuizRanking) =>
    this.exportAddress('exportQuizzesAnswersDurationUsingGET', rankingQuery(...ranking));

  readonly quizAnswersDuration = (quizId: number, scope?: ReportScope) =>
    this.reporting.getQuizAnswersDurationUsingGET({ quizId, ...scopeQuery(scope) });
  /**
   * The path of this operation contains the placeholder {quizId}, which is filled in after the
   * address is built. For quiz 5 and user 7 the result ends in quizzes/5/answers/export?userId=7.
   */
  readonly quizAnswersExportEndpoint = (quizId: number, scope?: ReportScope) =>
    this.exportAddress('exportQuizAnswersUsingGET', scopeQuery(scope)).replace('{quizId}', String(quizId));

  readonly quizPlayCount = (buckets: number[], scope?: ReportScope, quizId?: number) =>
    this.reporting.getQuizPlayCountByBucketUsingGET({ buckets, quizId, ...scopeQuery(scope) });
  /**
   * Both limits are optional, and a missing one is left out of the address. The page size is fixed
   * at MAX_LISTED_USERS and no page is sent, so a caller gets one page of at most that many
   * entries.
   */
  readonly quizPlays = (since?: Date, to?: Date, scope?: ReportScope, quizId?: number) =>
    this.reporting.getQuizPlaysByDateUsingGET({
      since: timestamp(since),
      to: timestamp(to),
      quizId,
      pageSize: MAX_LISTED_USERS,
      ...scopeQuery(scope),
    });
  readonly quizActivityExportEndpoint = (scope?: ReportScope, quizId?: number) =>
    this.exportAddress('exportQuizPlaysUsingGET', { quizId, ...scopeQuery(scope) });

  /**
   * The scope comes first and can't be omitted here, so pass null for the whole company.
   */
  readonly hourOfDayAnswersCount = (scope: ReportScope, timeZone: string) =>
    this.reporting.getQuizHourOfDayAnswersCountUsingGET({ timeZone, ...scopeQuery(scope) });
  readonly hourOfDayAnswersCountExportEndpoint = (scope: ReportScope, timeZone: string) =>
    this.exportAddress('exportQuizHourOfDayAnswersCountUsingGET', { timeZone, ...scopeQuery(scope) });

  readonly getReviewCriteria = () => this.ratingCriteria.getCriteriaUsingGET1();
  readonly getReviewCriteriaReportData = (criteriaIds: number[], ...time: OverTime) =>
    this.reporting.getRatingCriteriaOverTimeUsingGET({ criteriaIds, ...overTimeQuery(...time) });
  readonly getReviewCriteriaReportDataExportEndpoint = (criteriaIds: number[], ...time: OverTime) =>
    this.exportAddress('exportRatingCriteriaOverTimeUsingGET', { criteriaIds, ...overTimeQuery(...time) });
  readonly getReviewCountsReportData = (...time: OverTime) =>
    this.reporting.getReviewCountsOverTimeUsingGET(overTimeQuery(...time));
  readonly getReviewCountsReportDataExportEndpoint = (...time: OverTime) =>
    this.exportAddress('exportReviewCountsOverTimeUsingGET', overTimeQuery(...time));

  readonly getListAllChannels = (
    filter?: string,
    page?: number,
    sortField?: string,
    order?: string,
    pageSize?: number,
  ) => this.teamChats.listManagedChannelsUsingGET({ filter, page, sortField, order, pageSize });
  /**
   * This service takes its arguments by position: channels, filter words, then the two days. The
   * days are both strings by then, so the compiler wouldn't notice if they were swapped.
   */
  readonly getWordCloudData = (channelIds: number[], start: Date, end: Date, customFilterWords: string[]) =>
    this.wordCounts.getWordCountsUsingGET(
      channelIds,
      customFilterWords,
      calendarDay(start),
      calendarDay(end),
    );

  /** Where the active server has the file. Whoever links to it adds the format. */
  private exportAddress(operation: keyof typeof reportingOperations, query: Record<string, unknown>): string {
    // Without a web base the address starts with the path and is relative to the current page. The
    // operation's name is checked against reportingOperations, so a misspelt one doesn't compile.
    return buildUrl(`${this.exportServer.getWebBase() ?? ''}${reportingOperations[operation].path}`, query);
  }
}
