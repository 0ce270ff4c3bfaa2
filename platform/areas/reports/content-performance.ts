/*
 * Reports how learners did in learning contents: a table of contents, then the details, learners,
 * questions and export of a single one. The routes for a single content start from
 * `performanceIn`, which checks the caller, finds the content and works out a row per learner.
 * Rates are fractions from 0 to 1; `passes` compares them as percentages, and `percentOf` converts
 * them for the export. In a learner's row, an undefined figure means that there is nothing to
 * measure, which is not the same as 0.
 */
import type { LearningContentPerformanceDetailsDTO } from '../../../src/app/api/model/learning-content-performance-details-dto';
import type { UserPerformance } from '../../../src/app/api/model/learning-content-user-details-dto';
import { reportingOperations } from '../../../src/app/api/reporting/reporting.operations';
import { answer } from '../../core/area';
import type { Call } from '../../core/call';
import { card } from '../../core/profiles';
import { matches } from '../../core/query';
import { refuse } from '../../core/refusal';
import { isPublished, isQuestion, quizTypeOf, totalPointsOf } from '../learning/contents';
import type { Attempt } from '../learning/model';
import { attemptsOf, linkedContents, secondsIn, standingOf } from '../learning/progress';
import { learningOf } from '../learning/state';
import { averageOf, hasCompleted, passes, percentOf, reportedAmong, shareOf } from './completion';
import { startExport } from './jobs';
import { sortedPage } from './sorting';
import { enrolled } from './targets';

/**
 * Answers without a verdict are dropped, because `Number(undefined)` is NaN and would spoil the
 * average in `rightShare`. Without an attempt the list is empty.
 */
const answersIn = (attempt?: Attempt) =>
  (attempt?.levels ?? [])
    .flatMap(({ answers }) => answers)
    .filter(({ wasCorrect }) => wasCorrect !== undefined);

/**
 * Three right answers out of four give 0.75; no answers give undefined.
 */
const rightShare = (answers: ReturnType<typeof answersIn>) =>
  averageOf(answers.map(one => Number(one.wasCorrect)));

/** The content of a request and its learners, by name. Results are those of the best attempt, time that of all. */
function performanceIn(call: Call) {
  const { company } = call;
  // Comes before the content lookup, so a caller who may read no reports is refused before an
  // unknown id can answer 404.
  const among = reportedAmong(call);
  const learning = learningOf(company);
  const content = learning.contents.get(call.id('learningContentId')) ?? refuse(404);
  const totalPoints = totalPointsOf(content);
  const people = among(enrolled.content(company, content.appId))
    .map(userId => ({ person: company.person(userId), ...standingOf(learning, content, userId) }))
    .sort((a, b) => a.person.screenName.localeCompare(b.person.screenName));
  // Without a best attempt the learner counts as not completed, and points, test result and answer
  // rate stay undefined, while the time spent on attempts is still summed. Points stay undefined
  // as well if the content has none to give, and the test result if it is no test.
  const users = people.map(({ person, best, points, playSuccess }): UserPerformance => ({
    userProfile: card(person),
    completed: !!best,
    learningTimeSpent: secondsIn(
      attemptsOf(learning, content.appId, person.userId).flatMap(({ levels }) => levels),
    ),
    achievedPoints: best && totalPoints ? points : undefined,
    totalPoints,
    testPassed: best && content.isTest ? playSuccess === 'PASSED' : undefined,
    correctAnswerRate: rightShare(answersIn(best)),
  }));
  // Pools the answers of all best attempts, so a rate over them weighs each answer the same, not
  // each learner.
  return { content, totalPoints, users, answers: people.flatMap(({ best }) => answersIn(best)) };
}

export const contentPerformanceRoutes = answer(reportingOperations, {
  getLearningContentPerformanceUsingGET: call => {
    const { company, query } = call;
    // Made once, outside the loop: the people are worked out a single time, and rights are checked
    // even if no content matches.
    const among = reportedAmong(call);
    const learning = learningOf(company);
    const modules = [...learning.modules.values()];
    const type = query.text('learningContentFilterType');
    const found = [...learning.contents.values()]
      .filter(({ externalId }) => matches(query.text('learningContentId'), externalId))
      .filter(({ title }) => matches(query.text('learningContentTitle'), title))
      .filter(({ contentType }) => !type || contentType === type)
      .map(content => {
        // Counts only enrolled learners whom the caller may see, so the number and the completion
        // rate can differ between callers.
        const learners = among(enrolled.content(company, content.appId));
        return {
          id: content.appId,
          learningContentId: content.externalId,
          learningContentTitle: content.title,
          quizContentType: content.contentType,
          numberOfModules: modules.filter(module => linkedContents(learning, module).includes(content))
            .length,
          sharedUsers: learners.length,
          completionRate: shareOf(learners, userId => hasCompleted(learning, content, userId)),
        };
      })
      .filter(row => passes(query, 'completionRate', row.completionRate));
    return sortedPage(query, found, {
      LEARNING_CONTENT_ID: row => row.learningContentId,
      LEARNING_CONTENT_TITLE: row => row.learningContentTitle,
      LEARNING_CONTENT_TYPE: row => row.quizContentType,
      NUMBER_OF_MODULES: row => row.numberOfModules,
      SHARED_USERS: row => row.sharedUsers,
      COMPLETION_RATE: row => row.completionRate,
    });
  },

  getLearningContentPerformanceDetailsUsingGET: (call): LearningContentPerformanceDetailsDTO => {
    // Both rates below are shares of all learners, finished or not. If 3 of 4 completed a test and
    // 2 passed, completion is 0.75 and passing 0.5.
    const { content, totalPoints, users } = performanceIn(call);
    // Personal results appear only when the query names a `userId`. `users` then has one row at
    // most, and none if that person is not enrolled, which leaves `isCompleted` and `isPassed`
    // undefined.
    const [one] = call.query.number('userId') === undefined ? [] : users;
    return {
      title: content.title,
      contentType: content.contentType,
      isBonusContent: !!content.isBonusContent,
      status: isPublished(content) ? 'PLAY' : content.status,
      isTest: !!content.isTest,
      isLesson: quizTypeOf(content) === 'LESSON',
      isCompleted: one?.completed,
      isPassed: one?.testPassed === undefined ? undefined : one.testPassed ? 'PASSED' : 'FAILED',
      userCompletionRate: shareOf(users, ({ completed }) => completed),
      userPassingRate: shareOf(users, ({ testPassed }) => !!testPassed),
      minRequiredPoints: content.minimumRequiredPoints ?? undefined,
      maxPoints: totalPoints,
    };
  },

  // The averages are those of the whole audience, whatever the table is filtered by.
  getLearningContentUserDetailsUsingGET: call => {
    const { query } = call;
    const { totalPoints, users } = performanceIn(call);
    // An empty filter lets everybody through. With a result filter set, learners without a test
    // result drop out, because undefined equals neither true nor false.
    const [completion, result] = [query.text('completionFilter'), query.text('testPassedFilter')];
    const found = users
      .filter(({ userProfile }) => matches(query.text('userName'), userProfile.screenName))
      .filter(({ completed }) => !completion || completed === (completion === 'COMPLETED'))
      .filter(({ testPassed }) => !result || testPassed === (result === 'PASSED'))
      .filter(({ correctAnswerRate }) => passes(query, 'correctAnswerRate', correctAnswerRate));
    const finishers = users.filter(({ completed }) => completed);
    // A missing figure counts as 0, so 10, 20 and undefined average to 10. Without finishers the
    // average is undefined, which the rounded figures below turn into 0.
    const average = (figure: (user: UserPerformance) => number | undefined) =>
      averageOf(finishers.map(user => figure(user) ?? 0));
    // `correctAnswerRate` is here the share of finishers with every judged answer right, not the
    // mean of their rates: 1, 0.5, 1 and 0 give 0.5.
    return {
      learningContentPerformanceUserDetails: sortedPage(query, found, {
        USERNAME: row => row.userProfile.screenName,
        // Learners without points sort below those who achieved 0.
        POINTS: row => row.achievedPoints ?? -1,
        CORRECT_ANSWER: row => row.correctAnswerRate ?? -1,
      }),
      averageTimeSpent: Math.round(average(user => user.learningTimeSpent) ?? 0),
      averagePoints: Math.round(average(user => user.achievedPoints) ?? 0),
      totalPoints,
      correctAnswerRate: average(user => Number(user.correctAnswerRate === 1)),
    };
  },

  getLearningContentQuestionsDetailsUsingGET: call => {
    // The answers are matched to questions by `itemId`. A question that nobody answered gets an
    // undefined rate instead of 0.
    const { content, answers } = performanceIn(call);
    return {
      averageCorrectResponseRate: rightShare(answers),
      learningContentPerformanceLevel: content.levels.map(({ title, itemList }) => ({
        levelTitle: title,
        learningContentPerformanceLevelQuestion: itemList.filter(isQuestion).map(item => ({
          questionTitle: item.question ?? '',
          correctResponseRate: rightShare(answers.filter(({ itemId }) => itemId === item.itemId)),
        })),
      })),
    };
  },

  exportLearningContentPerformanceReportUsingGET: call => {
    // Takes all reported learners; the filters of the learner table do not apply to the export. A
    // rate of two thirds is written as 67.
    const { content, users } = performanceIn(call);
    const messageType = 'LEARNING_CONTENT_PERFORMANCE_REPORT_EXPORT_FINISHED';
    return startExport(call, { messageType, learningContentId: content.appId }, [
      ['Name', 'Completed', 'Time spent (s)', 'Points', 'Passed', 'Correct (%)'],
      ...users.map(user => [
        user.userProfile.screenName,
        user.completed,
        user.learningTimeSpent,
        user.achievedPoints,
        user.testPassed,
        percentOf(user.correctAnswerRate),
      ]),
    ]);
  },
});
