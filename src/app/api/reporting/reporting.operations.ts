/*
 * Declares the reporting endpoints, grouped by subject into tables that are merged into one
 * exported object at the end. Each entry gives a path and a row of builders, which turn positional
 * arguments into path ids, query values and marks for required ones. Many reports come in pairs,
 * one call for the data on screen and one for its export, and often share their filters. Most
 * exports use `GET_FILE`; a few are plain `GET()` calls without a result type. Builders used by
 * several tables stand at the top, those for one subject just above its table.
 */
import { GET, GET_FILE, dateTime, paging } from '../core/operation';
import { ContentStatus, ContentType } from '../model/app-public-dto';
import { ChatPollOptionDetails } from '../model/chat-poll-option-details';
import { ChatPollReport } from '../model/chat-poll-report';
import { CourseModuleProgressDTO } from '../model/course-module-progress-dto';
import { CourseProgressDetailsDTO } from '../model/course-progress-details-dto';
import { CourseProgressOverviewDTO } from '../model/course-progress-overview-dto';
import { EngagementDetailsDTO, EngagementMetric } from '../model/engagement-details-dto';
import { LearningContentPerformanceDetailsDTO } from '../model/learning-content-performance-details-dto';
import { LearningContentPerformanceDTO } from '../model/learning-content-performance-dto';
import { LearningContentQuestionsDetailsDTO } from '../model/learning-content-questions-details-dto';
import { LearningContentUserDetailsDTO } from '../model/learning-content-user-details-dto';
import { ModuleFilterItemDTO } from '../model/module-filter-item-dto';
import { ModuleProgressDetailsDTO } from '../model/module-progress-details-dto';
import { ModuleProgressOverviewDTO } from '../model/module-progress-overview-dto';
import { QuizAnswersReport } from '../model/quiz-answers-report';
import {
  QuizPerformanceDataPoint,
  QuizPerformanceReportDTO,
  QuizPerformanceType,
} from '../model/quiz-performance-report-dto';
import { ReportDataPoint } from '../model/report-data-point';
import { StreamMetricsDTO } from '../model/stream-metrics-dto';
import { TeamProfileDTO } from '../model/team-profile-dto';
import { UserCourseProgressDTO } from '../model/user-course-progress-dto';
import { UserModuleProgressDTO } from '../model/user-module-progress-dto';
import { UserProfileDTO } from '../model/user-profile-dto';

/**
 * Gives just the kind of comparison; the number to compare with travels in an argument of its own.
 */
type PercentageComparison = 'ALL' | 'EQUAL_TO' | 'LESS_THAN' | 'GREATER_THAN';
/**
 * Upper case, as used by `sorting` and `order`. The news popularity list takes 'asc' or 'desc'
 * instead, while its export goes through `sorting` and takes this type.
 */
type Order = 'ASC' | 'DESC';
/**
 * Wraps the rows of a paged report. `total` is a number of its own, so don't replace it with
 * `results.length`, which counts just the rows delivered.
 */
interface Page<Row> {
  total: number;
  results: Row[];
}
/**
 * Combined by intersection with a row's own figures, so one row names its quiz and carries the
 * data beside it.
 */
interface QuizMetric {
  quizMetricDTO: { id: number; title: string };
}
/**
 * Counterpart of `QuizMetric` for rows about people. The activity report on one quiz has rows of
 * this kind, and the report on one user has quiz rows.
 */
interface UserMetric {
  userMetricDTO: { userId: number; screenName: string };
}
/**
 * Either time may be missing on its own: a row can have a last activity and no successful attempt.
 */
interface Activity {
  lastActivityDateTime?: string;
  firstSuccessfulAttemptDateTime?: string;
}

/**
 * User first, then team. `teamAndUser` takes the same two numbers the other way round, and the
 * compiler can't notice a mix-up: `userAndTeam(5, 9)` asks for user 5 and team 9, `teamAndUser(5,
 * 9)` for team 5 and user 9.
 */
const userAndTeam = (userId?: number, teamId?: number) => ({ query: { userId, teamId } });
/**
 * Serves the learning content export and the learning progress reports, whose callers pass the
 * team first.
 */
const teamAndUser = (teamId?: number, userId?: number) => ({ query: { teamId, userId } });
const userName = (userName?: string) => ({ query: { userName } });
const excludeSmallTeams = (excludeSmallTeams?: boolean) => ({ query: { excludeSmallTeams } });
/**
 * Takes an optional flag just like `excludeSmallTeams`, so the two are easily swapped. The team
 * searches for a course or module place `onlyReports` first, the one for learning content places
 * it second.
 */
const onlyReports = (onlyReports?: boolean) => ({ query: { onlyReports } });
/**
 * The text is mandatory, unlike the name filter in `userName`, so each target search needs
 * something to look for.
 */
const search = (filter: string) => ({ required: { filter }, query: { filter } });
/**
 * The direction is checked against `Order`, but the field is free text, so a misspelt field name
 * still compiles.
 */
const sorting = (sortField?: string, order?: Order) => ({ query: { sortField, order } });
/**
 * Type and value describe one condition but are optional separately. The compiler accepts one
 * without the other, so callers have to keep the pair together.
 */
const completionRate = (
  completionRateFilterType?: PercentageComparison,
  completionRateFilterValue?: number,
) => ({ query: { completionRateFilterType, completionRateFilterValue } });
/** Days as yyyy-MM-dd, placed in the time zone. */
const period = (startDate: string, endDate: string, timeZone: string, binningMode: string) => ({
  required: { startDate, endDate, timeZone, binningMode },
  query: { startDate, endDate, timeZone, binningMode },
});
/**
 * Calls `dateTime` even when no date is given, so that function has to go on accepting undefined.
 */
const since = (since?: Date | string) => ({ query: { since: dateTime(since) } });
const to = (to?: Date | string) => ({ query: { to: dateTime(to) } });
/**
 * Used alone where the caller chooses a direction but no sort field, as for quiz plays and user
 * activities. The stream metrics add the field in a separate builder after it, the reverse of
 * `sorting`.
 */
const order = (order?: Order) => ({ query: { order } });
/** "XLSX" or "CSV". */
const format = (format: string) => ({ required: { format }, lastQuery: { format } });
/** Seconds since 1970, newest first, and a label for each period between them. */
const buckets = (buckets?: (number | string)[], bucketNames?: string[]) => ({
  query: { buckets, bucketNames },
});

/**
 * Puts a numeric id into the path, under the key that the `{learningContentId}` placeholder
 * expects.
 */
const content = (learningContentId: number) => ({ path: { learningContentId } });
/**
 * Eleven optional arguments, shared by the details, the users and the questions of one learning
 * content, so equal arguments describe the same audience in all three. Mind the order:
 * `testPassedFilter` sits between `sortField` and `order`, which stand side by side elsewhere. A
 * change of position here moves the arguments for the callers of all three entries.
 */
const contentAudience = (
  teamId?: number,
  userId?: number,
  userName?: string,
  completionFilter?: 'COMPLETED' | 'NOT_COMPLETED',
  correctAnswerRateFilterType?: PercentageComparison,
  correctAnswerRateFilterValue?: number,
  sortField?: string,
  testPassedFilter?: 'PASSED' | 'FAILED',
  order?: Order,
  excludeSmallTeams?: boolean,
  onlyReports?: boolean,
) => ({
  query: {
    teamId,
    userId,
    userName,
    completionFilter,
    correctAnswerRateFilterType,
    correctAnswerRateFilterValue,
    sortField,
    testPassedFilter,
    order,
    excludeSmallTeams,
    onlyReports,
  },
});

/**
 * Two kinds of id meet in this table: the list takes a text in the query, the other entries take a
 * number in the path. The export accepts just team, user and the two flags, so completion, answer
 * rate or test filters used for the details aren't passed on to it.
 */
const contentPerformanceOperations = {
  /** `learningContentId` searches the company's own ids. */
  getLearningContentPerformanceUsingGET: GET<LearningContentPerformanceDTO[]>()(
    '/rest/reports/learning-content-performance/content',
    (learningContentId?: string, learningContentTitle?: string, learningContentFilterType?: ContentType) => ({
      query: { learningContentId, learningContentTitle, learningContentFilterType },
    }),
    completionRate,
    sorting,
    paging,
  ),
  getLearningContentPerformanceDetailsUsingGET: GET<LearningContentPerformanceDetailsDTO>()(
    '/rest/reports/learning-content-performance/content/{learningContentId}',
    content,
    contentAudience,
  ),
  getLearningContentUserDetailsUsingGET: GET<LearningContentUserDetailsDTO>()(
    '/rest/reports/learning-content-performance/content/{learningContentId}/users',
    content,
    contentAudience,
    paging,
  ),
  getLearningContentQuestionsDetailsUsingGET: GET<LearningContentQuestionsDetailsDTO>()(
    '/rest/reports/learning-content-performance/content/{learningContentId}/questions',
    content,
    contentAudience,
  ),
  /** The file is announced over the socket. */
  exportLearningContentPerformanceReportUsingGET: GET()(
    '/rest/reports/learning-content-performance/content/{learningContentId}/export',
    content,
    teamAndUser,
    excludeSmallTeams,
    onlyReports,
  ),
};

/**
 * This number goes into the path. It is not interchangeable with the text `courseId` of
 * `courseAndModule`, which goes into the query.
 */
const course = (courseId: number) => ({ path: { courseId } });
const module = (moduleId: number) => ({ path: { moduleId } });

/** The teams and users that a report can be narrowed to. */
const targetOperations = {
  searchCourseTargetTeamsUsingGET: GET<TeamProfileDTO[]>()(
    '/rest/reports/learning-progress/courses/{courseId}/targets/teams',
    course,
    search,
    onlyReports,
    excludeSmallTeams,
    paging,
  ),
  searchCourseTargetUsersUsingGET: GET<UserProfileDTO[]>()(
    '/rest/reports/learning-progress/courses/{courseId}/targets/users',
    course,
    search,
    onlyReports,
    paging,
  ),
  searchModuleTargetTeamsUsingGET: GET<TeamProfileDTO[]>()(
    '/rest/reports/learning-progress/modules/{moduleId}/targets/teams',
    module,
    search,
    onlyReports,
    excludeSmallTeams,
    paging,
  ),
  searchModuleTargetUsersUsingGET: GET<UserProfileDTO[]>()(
    '/rest/reports/learning-progress/modules/{moduleId}/targets/users',
    module,
    search,
    onlyReports,
    paging,
  ),
  searchLearningContentTargetTeamsUsingGET: GET<TeamProfileDTO[]>()(
    '/rest/reports/learning-content-performance/content/{learningContentId}/targets/teams',
    content,
    search,
    excludeSmallTeams,
    onlyReports,
    paging,
  ),
  searchLearningContentTargetUsersUsingGET: GET<UserProfileDTO[]>()(
    '/rest/reports/learning-content-performance/content/{learningContentId}/targets/users',
    content,
    search,
    onlyReports,
    paging,
  ),
};

/**
 * For paths that contain `{quizId}`. `anyQuiz` and `oneQuiz` send the id in the query instead, the
 * first as optional, the second as mandatory.
 */
const quiz = (quizId: number) => ({ path: { quizId } });
const anyQuiz = (quizId?: number) => ({ query: { quizId } });
/**
 * The id appears twice on purpose: `required` marks it as mandatory, and `query` sends it.
 */
const oneQuiz = (quizId: number) => ({ required: { quizId }, query: { quizId } });
/**
 * With the user already fixed by this builder, entries pair it with `anyTeam`; `userAndTeam` would
 * bring in a second `userId`.
 */
const oneUser = (userId: number) => ({ required: { userId }, query: { userId } });
const anyTeam = (teamId?: number) => ({ query: { teamId } });
/** The ids are the codes that managers see. */
const courseAndModule = (
  courseTitle?: string,
  courseId?: string,
  moduleTitle?: string,
  moduleId?: string,
) => ({ query: { courseTitle, courseId, moduleTitle, moduleId } });
/**
 * `as const` makes this a tuple, which keeps the position and the parameter types of each builder
 * when it is spread into an entry; a plain array type would lose both. Spread out, it stands for
 * userId, teamId, quizId, courseTitle, courseId, moduleTitle and moduleId, in that order.
 */
const quizScope = [userAndTeam, anyQuiz, courseAndModule] as const;
/**
 * Selects the performance type whose activity is listed. It is mandatory and follows directly
 * after the quiz or user id.
 */
const segment = (quizPerformanceType: QuizPerformanceType) => ({
  required: { quizPerformanceType },
  query: { quizPerformanceType },
});
/**
 * Shared by the answer counts, the answer durations and their exports, so a file can be limited
 * and sorted like the list on screen.
 */
const answers = (
  excludeCancelled?: boolean,
  minAnswers?: number,
  sortCriteria?: 'creationDate' | 'answersCount',
  order?: Order,
) => ({ query: { excludeCancelled, minAnswers, sortCriteria, order } });
/**
 * An hour of the day means nothing without a time zone: an answer given at 23:30 UTC falls into
 * hour 23 there, but into hour 0 at UTC+1. Like `format`, it uses `lastQuery`, so its place among
 * the arguments is independent of its place in the query.
 */
const hoursOf = (timeZone: string) => ({ required: { timeZone }, lastQuery: { timeZone } });

/**
 * The reports by quiz and by user mirror each other. Activity reports need one quiz or one user
 * and a performance type, and these come before the optional filters, because TypeScript allows no
 * required parameter after an optional one. For the same reason `format` stands in front of the
 * filters in each export: first in the overview and details exports, third in the activity
 * exports.
 */
const quizPerformanceOperations = {
  getQuizPerformanceCountUsingGET: GET<QuizPerformanceReportDTO>()(
    '/rest/reports/quizzes/quiz-performance-overview',
    ...quizScope,
  ),
  getQuizPerformanceDetailsByQuizUsingGET: GET<
    Page<QuizMetric & { quizPerformanceDetails: QuizPerformanceDataPoint[] }>
  >()('/rest/reports/quizzes/quiz-performance-details-quiz', userAndTeam, anyQuiz, courseAndModule, paging),
  getQuizPerformanceDetailsByUserUsingGET: GET<
    Page<UserMetric & { userPerformanceDetails: QuizPerformanceDataPoint[] }>
  >()('/rest/reports/quizzes/quiz-performance-details-user', userAndTeam, anyQuiz, courseAndModule, paging),
  getQuizPerformanceActivityByQuizUsingGET: GET<Page<UserMetric & Activity>>()(
    '/rest/reports/quizzes/quiz-performance-activity-quiz',
    oneQuiz,
    segment,
    userAndTeam,
    courseAndModule,
    paging,
  ),
  getQuizPerformanceActivityByUserUsingGET: GET<Page<QuizMetric & Activity>>()(
    '/rest/reports/quizzes/quiz-performance-activity-user',
    oneUser,
    segment,
    anyTeam,
    anyQuiz,
    courseAndModule,
    paging,
  ),
  exportQuizPerformanceOverviewUsingGET: GET_FILE(
    '/rest/reports/quizzes/quiz-performance-overview/export',
    format,
    ...quizScope,
  ),
  exportQuizPerformanceDetailsUsingGET: GET_FILE(
    '/rest/reports/quizzes/quiz-performance-details/export',
    format,
    ...quizScope,
  ),
  exportQuizPerformanceDetailsByQuizUsingGET: GET_FILE(
    '/rest/reports/quizzes/quiz-performance-details-quiz/export',
    format,
    ...quizScope,
  ),
  exportQuizPerformanceDetailsByUserUsingGET: GET_FILE(
    '/rest/reports/quizzes/quiz-performance-details-user/export',
    format,
    ...quizScope,
  ),
  exportQuizPerformanceActivityByQuizUsingGET: GET_FILE(
    '/rest/reports/quizzes/quiz-performance-activity-quiz/export',
    oneQuiz,
    segment,
    format,
    userAndTeam,
    courseAndModule,
  ),
  exportQuizPerformanceActivityByUserUsingGET: GET_FILE(
    '/rest/reports/quizzes/quiz-performance-activity-user/export',
    oneUser,
    segment,
    format,
    anyTeam,
    anyQuiz,
    courseAndModule,
  ),
};

/**
 * Reports across quizzes have fixed paths, while those on a single quiz carry its id in the path.
 * Durations across quizzes accept neither a quiz nor a course filter, unlike the counts, and their
 * `avgDurationRatio` can be missing or null, so check it before calculating. Entries typed
 * `unknown` force callers to narrow the result before they read it.
 */
const quizAnswersOperations = {
  getQuizzesAnswersCountsUsingGET: GET<
    Page<{ id: number; title: string; answersCount: number; correctAnswersCount: number }>
  >()('/rest/reports/quizzes/answerscount', userAndTeam, anyQuiz, courseAndModule, answers, paging),
  exportQuizzesAnswersCountsUsingGET: GET_FILE(
    '/rest/reports/quizzes/answerscount/export',
    format,
    ...quizScope,
    answers,
  ),
  getQuizzesAnswersDurationUsingGET: GET<
    Page<{ id: number; title: string; avgDurationRatio?: number | null }>
  >()('/rest/reports/quizzes/answersduration', userAndTeam, answers, paging),
  exportQuizzesAnswersDurationUsingGET: GET_FILE(
    '/rest/reports/quizzes/answersduration/export',
    format,
    userAndTeam,
    answers,
  ),
  getQuizAnswersCountsUsingGET: GET<QuizAnswersReport>()(
    '/rest/reports/quizzes/{quizId}/answerscount',
    quiz,
    userAndTeam,
  ),
  getQuizAnswersDurationUsingGET: GET<QuizAnswersReport>()(
    '/rest/reports/quizzes/{quizId}/answersduration',
    quiz,
    userAndTeam,
  ),
  getQuizAnswersStatisticsUsingGET: GET<unknown>()(
    '/rest/reports/quizzes/{quizId}/answersstats',
    quiz,
    userAndTeam,
  ),
  getQuizAnswersUsingGET: GET<unknown>()('/rest/reports/quizzes/{quizId}/answers', quiz, userAndTeam),
  exportQuizAnswersUsingGET: GET_FILE(
    '/rest/reports/quizzes/{quizId}/answers/export',
    quiz,
    format,
    userAndTeam,
  ),
  getQuizzesDailyAnswersCountsUsingGET: GET<unknown>()(
    '/rest/reports/quizzes/dailyanswerscount',
    userAndTeam,
    since,
    order,
    paging,
  ),
  /** One entry for each hour of the day. */
  getQuizHourOfDayAnswersCountUsingGET: GET<{ answersCount: number; correctAnswersCount: number }[]>()(
    '/rest/reports/quizzes/hourofdayanswerscount',
    hoursOf,
    anyQuiz,
    userAndTeam,
  ),
  exportQuizHourOfDayAnswersCountUsingGET: GET_FILE(
    '/rest/reports/quizzes/hourofdayanswerscount/export',
    hoursOf,
    format,
    anyQuiz,
    userAndTeam,
  ),
};

/**
 * The export takes no dates and no direction, so limits set through `since` and `to` for the list
 * don't carry over to the file. Argument order varies as well: the list and the export take the
 * quiz before user and team, the count by bucket takes it after them.
 */
const quizPlayOperations = {
  getQuizPlaysByDateUsingGET: GET<{
    /**
     * A row without `lastPlayDateTime` is legal, so check for it before formatting the time.
     */
    results: { userId: number; screenName: string; lastPlayDateTime?: string }[];
  }>()('/rest/reports/quizzes/quizplays', since, to, anyQuiz, userAndTeam, order, paging),
  exportQuizPlaysUsingGET: GET_FILE('/rest/reports/quizzes/quizplays/export', format, anyQuiz, userAndTeam),
  getQuizPlayCountByBucketUsingGET: GET<{ buckets: number[]; usersCount: number }>()(
    '/rest/reports/quizzes/quizplaycount',
    buckets,
    userAndTeam,
    anyQuiz,
  ),
  searchSimpleUsingGET: GET<{ id: number; title: string; categoryId?: number }[]>()(
    '/rest/reports/quizzes/search',
    (
      status?: ContentStatus[],
      sortField?: string,
      order?: string,
      creatorFilter?: string,
      titleFilter?: string,
    ) => ({ query: { status, sortField, order, creatorFilter, titleFilter } }),
    paging,
  ),
};

/**
 * Six mandatory arguments come first, then three optional ones, and `required` repeats just the
 * six. The query has an order of its own, with `teamId` and `teamHierarchy` ahead of `metrics`, so
 * don't read the argument order from it. `binningMode` is limited to three values here, whereas
 * `period` accepts any text.
 */
const engagement = (
  startDate: string,
  endDate: string,
  timeZone: string,
  binningMode: 'DAILY' | 'WEEKLY' | 'MONTHLY',
  metrics: EngagementMetric[],
  calculationMode: 'TOTAL' | 'AVERAGE',
  teamId?: number,
  teamHierarchy?: boolean,
  onlyReports?: boolean,
) => ({
  required: { startDate, endDate, timeZone, binningMode, metrics, calculationMode },
  query: {
    startDate,
    endDate,
    timeZone,
    binningMode,
    teamId,
    teamHierarchy,
    metrics,
    calculationMode,
    onlyReports,
  },
});

/**
 * Both entries use the same builder, so the arguments of the report on screen can be passed
 * unchanged to its export.
 */
const engagementOperations = {
  getEngagementDetailsUsingGET: GET<EngagementDetailsDTO>()('/rest/reports/engagement', engagement),
  /** The file is announced over the socket. */
  exportEngagementReportUsingGET: GET()('/rest/reports/engagement/export', engagement),
};

/** Here the format stands first in the query, too. */
const leadingFormat = (format: string) => ({ required: { format }, query: { format } });
/**
 * Plain strings, so a misspelt metric still compiles; the metrics of `engagement` are checked
 * against `EngagementMetric`.
 */
const activityMetrics = (metrics: string[]) => ({ required: { metrics }, query: { metrics } });

/**
 * Exports place the format differently here. The one by date and the one by team begin with
 * `leadingFormat`, while the detailed export takes `format` after metrics and period. That works
 * because metrics and period are mandatory, too, and the optional user and team come last.
 */
const userActivityOperations = {
  getUserActivitiesByDateUsingGET: GET<{
    results: { userId: number; screenName: string; lastActivityDateTime?: string }[];
  }>()('/rest/reports/users/activities', since, to, userAndTeam, order, paging),
  exportUserActivitiesUsingGET: GET_FILE(
    '/rest/reports/users/activities/export',
    leadingFormat,
    since,
    to,
    userAndTeam,
    order,
  ),
  getUserActivityCountByBucketUsingGET: GET<{
    buckets: number[];
    usersCount: number;
    /**
     * Kept apart from `usersCount` and `buckets`; the similar count of quiz plays has no such
     * field.
     */
    usersWithNoActivityCount: number;
  }>()('/rest/reports/users/activitycount', buckets, userAndTeam),
  exportUserActivitiesByTeamUsingGET: GET_FILE(
    '/rest/reports/users/activities/export-by-teams',
    leadingFormat,
    buckets,
    userAndTeam,
  ),
  getDetailedUserActivitiesUsingGET: GET<{
    /**
     * One series of points for each key. The type promises a value for any string, yet a look-up
     * with an absent key gives undefined.
     */
    detailedUserActivityOverTime: Record<string, ReportDataPoint[]>;
  }>()('/rest/reports/users/detailed_activities', activityMetrics, period, userAndTeam),
  exportDetailedUserActivitiesUsingGET: GET_FILE(
    '/rest/reports/users/detailed_activities/export',
    activityMetrics,
    period,
    format,
    userAndTeam,
  ),
};

/**
 * Follows the sorting arguments in both the list and the export, so choosing a metric alone means
 * passing undefined for field and direction.
 */
const popularity = (metric?: string) => ({ query: { metric } });
/**
 * Expects ids and not names. `proposeTagsUsingGET1` finds tags by prefix and returns an id with
 * each name.
 */
const newsTags = (tagIds: number[]) => ({ required: { tagIds }, query: { tagIds } });

/**
 * Stays local, so it doesn't clash with the exported table of the same name for news posts. Its
 * tag search returns objects with id and name, where the one for posts returns plain strings.
 */
const newsOperations = {
  getNewsPopularityUsingGET: GET<{ title: string; timestamp: string; value: number }[]>()(
    '/rest/reports/news/popularity',
    (sortField?: string, order?: 'asc' | 'desc') => ({ query: { sortField, order } }),
    popularity,
    paging,
  ),
  exportNewsPopularityUsingGET: GET_FILE('/rest/reports/news/popularity/export', format, sorting, popularity),
  getNewsVisibilityOverTimeUsingGET: GET<{ newsVisibilityOverTime: Record<string, ReportDataPoint[]> }>()(
    '/rest/reports/news/visibility_over_time',
    newsTags,
    period,
    userAndTeam,
  ),
  exportNewsVisibilityOverTimeUsingGET: GET_FILE(
    '/rest/reports/news/visibility_over_time/export',
    newsTags,
    period,
    format,
    userAndTeam,
  ),
  proposeTagsUsingGET1: GET<{ id: number; name: string }[]>()(
    '/rest/reports/news/tags',
    (prefix: string) => ({ required: { prefix }, query: { prefix } }),
  ),
};

/**
 * The ids are mandatory, and as in `newsTags` they come before the period, so both kinds of report
 * open with the ids of what is measured.
 */
const criteria = (criteriaIds: number[]) => ({ required: { criteriaIds }, query: { criteriaIds } });

/**
 * The criteria reports need ids, the review counts just a period. In each export `format` follows
 * the mandatory period and precedes the optional user and team.
 */
const ratingOperations = {
  getRatingCriteriaOverTimeUsingGET: GET<{ ratingsCriteriaOverTime: Record<string, ReportDataPoint[]> }>()(
    '/rest/reports/ratings/criteria_over_time',
    criteria,
    period,
    userAndTeam,
  ),
  exportRatingCriteriaOverTimeUsingGET: GET_FILE(
    '/rest/reports/ratings/criteria_over_time/export',
    criteria,
    period,
    format,
    userAndTeam,
  ),
  getReviewCountsOverTimeUsingGET: GET<{
    videosSubmitted: ReportDataPoint[];
    reviewsReceived: ReportDataPoint[];
  }>()('/rest/reports/ratings/review_counts_over_time', period, userAndTeam),
  exportReviewCountsOverTimeUsingGET: GET_FILE(
    '/rest/reports/ratings/review_counts_over_time/export',
    period,
    format,
    userAndTeam,
  ),
};

/**
 * Both poll paths name their placeholder `{appId}`, so the key has to be `appId`.
 */
const poll = (appId: number) => ({ path: { appId } });

/**
 * The poll paths lie under `/rest/chat`, although they belong to the reporting service. Stream
 * metrics take the direction before the sort field, poll options take the field first through
 * `sorting`.
 */
const streamAndPollOperations = {
  getStreamMetricsUsingGET: GET<StreamMetricsDTO[]>()(
    '/rest/reports/streams',
    order,
    (sortField?: string) => ({ query: { sortField } }),
    paging,
  ),
  getChatPollReportUsingGET: GET<ChatPollReport>()('/rest/chat/polls/{appId}', poll),
  getChatPollOptionUsingGET: GET<ChatPollOptionDetails>()(
    '/rest/chat/polls/{appId}/option/{optionId}',
    poll,
    (optionId: number) => ({ path: { optionId } }),
    sorting,
    paging,
  ),
};

/**
 * Both are texts, and the id comes before the title, the reverse of `courseAndModule`. A swap
 * compiles unnoticed: `moduleSearch('A1', 'Safety')` looks for id A1 and title Safety, while the
 * reverse looks for a title A1.
 */
const moduleSearch = (moduleId?: string, moduleTitle?: string) => ({ query: { moduleId, moduleTitle } });
/**
 * To narrow a module's report by content alone, pass undefined first: `sectionOrContent(undefined,
 * 12)` leaves the section open and asks for content 12.
 */
const sectionOrContent = (sectionId?: number, learningContentId?: number) => ({
  query: { sectionId, learningContentId },
});

/**
 * Gives a course's details, modules and users the same filter. Spread out, the arguments are
 * courseId, teamId, userId, userName, moduleId, moduleTitle, rate type, rate value, sortField,
 * order and onlyReports. Inserting a builder in the middle shifts the later arguments for the
 * callers of all three entries. `as const` is needed for the same reason as in `quizScope`.
 */
const courseFilter = [
  course,
  teamAndUser,
  userName,
  moduleSearch,
  completionRate,
  sorting,
  onlyReports,
] as const;
/**
 * Differs from `courseFilter` in its first and fourth builders. The module export spreads the
 * whole tuple and so accepts the same filters as the details, whereas the course export has its
 * own builder with separate rates for modules and users.
 */
const moduleFilter = [
  module,
  teamAndUser,
  userName,
  sectionOrContent,
  completionRate,
  sorting,
  onlyReports,
] as const;

/** Where ids are texts, they search the codes that managers see. */
const learningProgressOperations = {
  getLearningProgressCoursesUsingGET: GET<CourseProgressOverviewDTO[]>()(
    '/rest/reports/learning-progress/courses',
    (courseId?: string, courseTitle?: string) => ({ query: { courseId, courseTitle } }),
    completionRate,
    sorting,
    paging,
  ),
  getLearningProgressCourseDetailsUsingGET: GET<CourseProgressDetailsDTO>()(
    '/rest/reports/learning-progress/courses/{courseId}',
    ...courseFilter,
  ),
  getModulesLearningProgressByCourseUsingGET: GET<CourseModuleProgressDTO[]>()(
    '/rest/reports/learning-progress/courses/{courseId}/modules',
    ...courseFilter,
    paging,
  ),
  getUsersLearningProgressByCourseUsingGET: GET<UserCourseProgressDTO[]>()(
    '/rest/reports/learning-progress/courses/{courseId}/users',
    ...courseFilter,
    paging,
  ),
  /** The file is announced over the socket. */
  exportCourseCompletionRateReportUsingGET: GET()(
    '/rest/reports/learning-progress/courses/{courseId}/export',
    course,
    teamAndUser,
    (
      moduleCompletionRateFilterType?: PercentageComparison,
      moduleCompletionRateFilterValue?: number,
      userCompletionRateFilterType?: PercentageComparison,
      userCompletionRateFilterValue?: number,
    ) => ({
      query: {
        moduleCompletionRateFilterType,
        moduleCompletionRateFilterValue,
        userCompletionRateFilterType,
        userCompletionRateFilterValue,
      },
    }),
    onlyReports,
  ),
  getLearningProgressModulesUsingGET: GET<ModuleProgressOverviewDTO[]>()(
    '/rest/reports/learning-progress/modules',
    moduleSearch,
    (courseTitle?: string) => ({ query: { courseTitle } }),
    completionRate,
    sorting,
    paging,
  ),
  getLearningProgressModuleDetailsUsingGET: GET<ModuleProgressDetailsDTO>()(
    '/rest/reports/learning-progress/modules/{moduleId}',
    ...moduleFilter,
  ),
  getLearningProgressModuleDetailsForUsersUsingGET: GET<UserModuleProgressDTO[]>()(
    '/rest/reports/learning-progress/modules/{moduleId}/users',
    ...moduleFilter,
    paging,
  ),
  getSectionsByModuleForLearningProgressUsingGET: GET<ModuleFilterItemDTO[]>()(
    '/rest/reports/learning-progress/modules/{moduleId}/sections',
    module,
    search,
    paging,
  ),
  getLearningContentByModuleUsingGET: GET<ModuleFilterItemDTO[]>()(
    '/rest/reports/learning-progress/modules/{moduleId}/content',
    module,
    search,
    paging,
  ),
  /** The file is announced over the socket. */
  exportModuleCompletionRateReportUsingGET: GET()(
    '/rest/reports/learning-progress/modules/{moduleId}/export',
    ...moduleFilter,
  ),
};

/**
 * Keys have to be unique across the tables: when objects are spread, a later entry replaces an
 * earlier one of the same name without an error. The tables aren't exported themselves, so a new
 * one stays out of the service's reach until it is spread here.
 */
export const reportingOperations = {
  ...contentPerformanceOperations,
  ...targetOperations,
  ...quizPerformanceOperations,
  ...quizAnswersOperations,
  ...quizPlayOperations,
  ...engagementOperations,
  ...userActivityOperations,
  ...newsOperations,
  ...ratingOperations,
  ...streamAndPollOperations,
  ...learningProgressOperations,
};
