/*
 * Reports how far people have come in the quizzes that are shared with them. `performancesIn`
 * makes one record for each pair of quiz and reported learner, and everything else counts, groups
 * or filters those records. A `Kind` says whether the rows stand for quizzes or for people, so one
 * set of functions serves both views. The exports use the same rows as the plain routes, without
 * paging.
 */
import type { QuizPerformanceType } from '../../../src/app/api/model/quiz-performance-report-dto';
import { reportingOperations } from '../../../src/app/api/reporting/reporting.operations';
import { answer } from '../../core/area';
import type { Call } from '../../core/call';
import { refuse } from '../../core/refusal';
import { attemptsOf, linkedContents, pointsIn, standingOf, successOf } from '../learning/progress';
import { learningOf } from '../learning/state';
import { reportedAmong } from './completion';
import { exportFile } from './export-file';
import { askedQuizzes, isAskedModule } from './quiz-history';
import { enrolledIn } from './targets';

/** Each type's name in the exports. */
const NAMES: Record<QuizPerformanceType, string> = {
  QUIZ_NOT_STARTED: 'Not yet started',
  QUIZ_STARTED: 'In progress',
  LESSON_QUIZ_COMPLETED: 'Completed',
  TEST_FAILED: 'Failed',
  TEST_PASSED: 'Passed',
};
/**
 * The order of `NAMES` is also that of the counts. `exportDetails` relies on it: its headings come
 * from `NAMES` and its numbers from `countsOf`, matched by position alone.
 */
const TYPES = Object.keys(NAMES) as QuizPerformanceType[];
/**
 * From the success of a person's play to the type that is reported for it.
 */
const OUTCOMES = { FINISHED: 'LESSON_QUIZ_COMPLETED', FAILED: 'TEST_FAILED', PASSED: 'TEST_PASSED' } as const;

/** Where one person stands in one quiz that is shared with them. */
interface Performance {
  quizMetricDTO: { id: number; title: string };
  userMetricDTO: { userId: number; screenName: string };
  type: QuizPerformanceType;
  /**
   * When the last level of the latest attempt was played; undefined if there is no such level.
   */
  lastActivityDateTime?: string;
  firstSuccessfulAttemptDateTime?: string;
}

/** What the rows of a report are. */
interface Kind {
  column: string;
  /**
   * Rows are grouped by id and only sorted and labelled by name, so two people of the same name
   * keep separate rows.
   */
  idOf: (one: Performance) => number;
  nameOf: (one: Performance) => string;
}

const QUIZZES: Kind = {
  column: 'Learning content',
  idOf: one => one.quizMetricDTO.id,
  nameOf: one => one.quizMetricDTO.title,
};
const USERS: Kind = {
  column: 'Name',
  idOf: one => one.userMetricDTO.userId,
  nameOf: one => one.userMetricDTO.screenName,
};

function performancesIn(call: Call): Performance[] {
  const { company } = call;
  const among = reportedAmong(call);
  const learning = learningOf(company);
  return askedQuizzes(call).flatMap(quiz => {
    // A person counts for a quiz only if one of the asked modules brings it to them. Having a
    // module that was not asked for is not enough.
    const learners = enrolledIn(
      company,
      module => isAskedModule(call, module) && linkedContents(learning, module).includes(quiz),
    );
    return among(learners).map((userId): Performance => {
      // Taken to be in order of time: the first match below is the earliest success, and the last
      // entry is the latest activity.
      const attempts = attemptsOf(learning, quiz.appId, userId);
      const { playSuccess, open } = standingOf(learning, quiz, userId);
      // Anything but a failure is a success here, so a finished quiz that cannot be failed counts
      // as well. Attempts that are still open are passed over.
      const firstSuccess = attempts.find(
        ({ finishedAt, levels }) => finishedAt && successOf(quiz, pointsIn(levels)) !== 'FAILED',
      );
      // A result outweighs an open attempt: someone who has passed and is playing again still
      // counts as passed.
      return {
        quizMetricDTO: { id: quiz.appId, title: quiz.title },
        userMetricDTO: { userId, screenName: company.person(userId).screenName },
        type: playSuccess ? OUTCOMES[playSuccess] : open ? 'QUIZ_STARTED' : 'QUIZ_NOT_STARTED',
        lastActivityDateTime: attempts.at(-1)?.levels.at(-1)?.playedAt,
        firstSuccessfulAttemptDateTime: firstSuccess?.finishedAt,
      };
    });
  });
}

/**
 * Types that nobody has are kept with a total of 0, so the result has the same length and order
 * for any group.
 */
const countsOf = (all: Performance[]) =>
  TYPES.map(type => ({ quizPerformanceType: type, total: all.filter(one => one.type === type).length }));

/** In percent, with one decimal. */
function overview(call: Call) {
  const all = performancesIn(call);
  // One of three people gives 1000 / 3, rounded to 333, and so 33.3. Rounded shares need not add
  // up to 100. With no records, dividing by 1 gives 0 instead of NaN.
  return countsOf(all).map(point => ({
    ...point,
    total: Math.round((1000 * point.total) / (all.length || 1)) / 10,
  }));
}

/**
 * This sorts the given array itself, which is harmless for the new one that `performancesIn`
 * builds.
 */
const byName = ({ nameOf }: Kind, all: Performance[]) =>
  all.sort((a, b) => nameOf(a).localeCompare(nameOf(b)));

/** One row for each quiz or each person, by name. */
function details(call: Call, kind: Kind) {
  // A Map keeps the order in which its keys came in, so groups made from sorted records are sorted
  // by name too.
  const groups = new Map<number, Performance[]>();
  for (const one of byName(kind, performancesIn(call))) {
    groups.set(kind.idOf(one), [...(groups.get(kind.idOf(one)) ?? []), one]);
  }
  // A group is made together with its first record, so it is never empty. A quiz without reported
  // learners has no records and thus no row.
  return [...groups.values()].map(group => ({ of: group[0]!, counts: countsOf(group) }));
}

/** The query names the one quiz or person; `kind` is the other. */
function segment(call: Call, kind: Kind): Performance[] {
  // An unknown or absent type is refused, not treated as a wish for all types.
  const type = TYPES.find(one => one === call.query.text('quizPerformanceType')) ?? refuse(400);
  return byName(kind, performancesIn(call)).filter(one => one.type === type);
}

/**
 * The total counts the rows before paging.
 */
const pageOf = <Row>({ query }: Call, rows: Row[]) => ({ total: rows.length, results: query.page(rows) });

const exportDetails = (kind: Kind) => (call: Call) =>
  exportFile(call, [
    [kind.column, ...Object.values(NAMES)],
    ...details(call, kind).map(({ of, counts }) => [kind.nameOf(of), ...counts.map(({ total }) => total)]),
  ]);

const exportSegment = (kind: Kind) => (call: Call) =>
  exportFile(call, [
    [kind.column, 'Last activity', 'First successful completion'],
    ...segment(call, kind).map(one => [
      kind.nameOf(one),
      one.lastActivityDateTime,
      one.firstSuccessfulAttemptDateTime,
    ]),
  ]);

export const quizPerformanceRoutes = answer(reportingOperations, {
  getQuizPerformanceCountUsingGET: call => ({ quizPerformanceDataPoints: overview(call) }),
  exportQuizPerformanceOverviewUsingGET: call =>
    exportFile(call, [
      ['State', 'Share (%)'],
      ...overview(call).map(({ quizPerformanceType, total }) => [NAMES[quizPerformanceType], total]),
    ]),

  getQuizPerformanceDetailsByQuizUsingGET: call =>
    pageOf(
      call,
      details(call, QUIZZES).map(row => ({
        quizMetricDTO: row.of.quizMetricDTO,
        quizPerformanceDetails: row.counts,
      })),
    ),
  getQuizPerformanceDetailsByUserUsingGET: call =>
    pageOf(
      call,
      details(call, USERS).map(row => ({
        userMetricDTO: row.of.userMetricDTO,
        userPerformanceDetails: row.counts,
      })),
    ),
  exportQuizPerformanceDetailsByQuizUsingGET: exportDetails(QUIZZES),
  exportQuizPerformanceDetailsByUserUsingGET: exportDetails(USERS),

  // The rows are people here, because the quiz is the fixed side; the next route has it the other
  // way round.
  getQuizPerformanceActivityByQuizUsingGET: call => pageOf(call, segment(call, USERS)),
  getQuizPerformanceActivityByUserUsingGET: call => pageOf(call, segment(call, QUIZZES)),
  exportQuizPerformanceActivityByQuizUsingGET: exportSegment(USERS),
  exportQuizPerformanceActivityByUserUsingGET: exportSegment(QUIZZES),
});
