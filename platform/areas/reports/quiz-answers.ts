/*
 * Turns the answers that people gave to quiz questions into three reports: a ranking of quizzes, a
 * breakdown of one quiz by level and question, and a count by hour of the day. The ranking and the
 * breakdown both draw on `answersTo`, which settles on one attempt per person and pairs its
 * answers with their questions, while the hourly count takes all attempts. The exports call the
 * same functions as the plain routes, so both show the same figures. Nothing is stored here; each
 * request computes its numbers afresh from the learning state.
 */
import type { ItemPublicDTO } from '../../../src/app/api/model/item-public-dto';
import type { QuestionStats, QuizAnswersReport } from '../../../src/app/api/model/quiz-answers-report';
import type { ResponseItem } from '../../../src/app/api/model/response-lot-list-dto';
import { reportingOperations } from '../../../src/app/api/reporting/reporting.operations';
import { answer } from '../../core/area';
import type { Call } from '../../core/call';
import type { Company } from '../../core/company';
import { refuse } from '../../core/refusal';
import { isQuestion, itemsOf, rightOptions } from '../learning/contents';
import type { Content } from '../learning/model';
import { standingOf } from '../learning/progress';
import { learningOf } from '../learning/state';
import { reportedPeople } from './audience';
import { averageOf, percentOf } from './completion';
import { exportFile } from './export-file';
import { askedQuizzes, attemptsAt } from './quiz-history';

/**
 * An answer joined with the question that it was given to. `quizReport` compares `item` by
 * identity, so it has to be the object from the quiz's own levels and not a copy.
 */
interface Answer extends ResponseItem {
  item: ItemPublicDTO;
}

/**
 * An answer without a verdict (`wasCorrect` undefined) raises the first number but not the second.
 */
const countsOf = (answers: ResponseItem[]) => ({
  answersCount: answers.length,
  correctAnswersCount: answers.filter(({ wasCorrect }) => wasCorrect).length,
});

/** Questions without a time limit have no share in it. */
const durationRatioOf = (answers: Answer[]) =>
  averageOf(answers.flatMap(({ item, duration }) => (item.duration ? duration / item.duration : [])));

/** The chosen options, or "-1" where the time ran out. */
function keyOf({ item, duration, answerIndex, answerIndexes = [] }: Answer): string {
  // Choosing nothing has two meanings: the time ran out, or the person handed in an empty choice.
  // With a limit of 20, an empty answer after 20 gives "-1", and one after 5 gives an empty key.
  const hasRunOut = !answerIndexes.length && !!item.duration && duration >= item.duration;
  // A single `answerIndex` wins, even when it is 0. Several options are sorted as numbers in a
  // copy and joined by commas, so choosing 2 and then 0 gives the same key "0,2" as choosing 0 and
  // then 2.
  return String(answerIndex ?? (hasRunOut ? -1 : [...answerIndexes].sort((a, b) => a - b)));
}

/** Of each person the best attempt counts, and until there is one, the attempt that they are in. */
function answersTo(company: Company, quiz: Content, people: Set<number>): Answer[] {
  const learning = learningOf(company);
  // Items that are not questions stay out of this map, and with them any answers that carry their
  // ids.
  const questions = new Map(itemsOf(quiz).flatMap(item => (isQuestion(item) ? [[item.itemId, item]] : [])));
  // A person with neither a best nor an open attempt adds nothing, so they lower no average and
  // are no participant.
  return [...people]
    .map(userId => standingOf(learning, quiz, userId))
    .flatMap(({ best, open }) => (best ?? open)?.levels ?? [])
    .flatMap(({ answers }) => answers)
    .flatMap(given => {
      // An answer whose question is not in the quiz is dropped, as there is nothing to compare it
      // with.
      const item = questions.get(given.itemId);
      return item ? { ...given, item } : [];
    });
}

/** The newest first, or the most answered. */
function rankedQuizzes(call: Call) {
  const { company, query } = call;
  const people = reportedPeople(call);
  const ranked = askedQuizzes(call)
    .filter(({ status }) => status !== 'CANCELLED' || !query.flag('excludeCancelled'))
    .filter(quiz => itemsOf(quiz).some(isQuestion))
    .map(quiz => {
      // The count depends on the reported people, so `minAnswers` can only be applied after this
      // step.
      const answers = answersTo(company, quiz, people);
      const avgDurationRatio = durationRatioOf(answers);
      return { id: quiz.appId, title: quiz.title, ...countsOf(answers), avgDurationRatio };
    })
    .filter(({ answersCount }) => answersCount >= (query.number('minAnswers') ?? 0));
  // The list arrives with the newest first and the sort is stable, so quizzes with equal counts
  // stay in that order.
  if (query.text('sortCriteria') === 'answersCount') {
    ranked.sort((a, b) => b.answersCount - a.answersCount);
  }
  // Ascending order is the whole list reversed, ties included. Any other value of `order` leaves
  // the list as it is.
  return query.text('order').toUpperCase() === 'ASC' ? ranked.reverse() : ranked;
}

function rankedPage(call: Call) {
  const ranked = rankedQuizzes(call);
  // The total is that of all ranked quizzes, not of the page.
  return { total: ranked.length, results: call.query.page(ranked) };
}

function statsOf(item: ItemPublicDTO, answers: Answer[]): QuestionStats {
  const answerFrequencyMap: Record<string, number> = {};
  for (const key of answers.map(keyOf)) {
    // Three answers that chose 0, then 0 and 2, then 2 and 0 end up as {"0": 1, "0,2": 2}.
    answerFrequencyMap[key] = (answerFrequencyMap[key] ?? 0) + 1;
  }
  return {
    question: item.question ?? '',
    options: item.options,
    correctAnswerIndexes: rightOptions(item),
    ...countsOf(answers),
    avgDurationRatio: durationRatioOf(answers) ?? null,
    answerFrequencyMap,
  };
}

function quizReport(call: Call): QuizAnswersReport {
  const people = reportedPeople(call);
  // The quiz is looked up directly and not through `askedQuizzes`, so its status and the course or
  // module filters play no part.
  const quiz = learningOf(call.company).contents.get(call.id('quizId')) ?? refuse(404);
  const answers = answersTo(call.company, quiz, people);
  const answersOf = (item: ItemPublicDTO) => answers.filter(one => one.item === item);
  // Participants are those with at least one counted answer, each named once. Levels without a
  // question are left out.
  return {
    id: quiz.appId,
    title: quiz.title,
    description: quiz.description,
    participants: [...new Set(answers.map(({ userId }) => userId))],
    repeatingLevels: !!quiz.isRepetitionAllowed,
    levelStats: quiz.levels
      .map(({ title, itemList }) => ({
        title,
        questionStats: itemList.filter(isQuestion).map(item => statsOf(item, answersOf(item))),
      }))
      .filter(({ questionStats }) => questionStats.length),
  };
}

function clockIn(timeZone: string): Intl.DateTimeFormat {
  try {
    // With `h23` midnight is hour 0 and not 24, which would have no place among the 24 lists of
    // `answersByHour`.
    return new Intl.DateTimeFormat('en', { timeZone, hour: 'numeric', hourCycle: 'h23' });
  } catch {
    // The constructor throws on a time zone that it does not know, which is the caller's mistake.
    return refuse(400);
  }
}

/** Here every attempt counts. An answer has the time at which its level was handed in. */
function answersByHour(call: Call) {
  const attempts = attemptsAt(call.company, askedQuizzes(call), reportedPeople(call));
  const clock = clockIn(call.query.text('timeZone'));
  const hours = Array.from({ length: 24 }, (): ResponseItem[] => []);
  for (const { playedAt, answers } of attempts.flatMap(({ levels }) => levels)) {
    // A level handed in at 22:30 UTC in summer counts for hour 0 in Europe/Berlin.
    const hour = Number(clock.format(new Date(playedAt)));
    // Unlike in the other reports, answers without a verdict are not counted at all.
    hours[hour]!.push(...answers.filter(({ wasCorrect }) => wasCorrect !== undefined));
  }
  return hours.map(countsOf);
}

export const quizAnswerRoutes = answer(reportingOperations, {
  getQuizzesAnswersCountsUsingGET: rankedPage,
  // The export takes the ranking without paging, so it holds all rows.
  exportQuizzesAnswersCountsUsingGET: call =>
    exportFile(call, [
      ['Learning content', 'Answers', 'Correct answers'],
      ...rankedQuizzes(call).map(quiz => [quiz.title, quiz.answersCount, quiz.correctAnswersCount]),
    ]),
  getQuizzesAnswersDurationUsingGET: rankedPage,
  exportQuizzesAnswersDurationUsingGET: call =>
    exportFile(call, [
      ['Learning content', 'Answers', 'Time used (%)'],
      ...rankedQuizzes(call).map(quiz => [quiz.title, quiz.answersCount, percentOf(quiz.avgDurationRatio)]),
    ]),

  getQuizAnswersCountsUsingGET: quizReport,
  getQuizAnswersDurationUsingGET: quizReport,
  // `statsOf` gives null for a missing ratio, which is turned back into undefined for `percentOf`.
  exportQuizAnswersUsingGET: call =>
    exportFile(call, [
      ['Level', 'Question', 'Answers', 'Correct answers', 'Time used (%)'],
      ...quizReport(call).levelStats.flatMap(({ title, questionStats }) =>
        questionStats.map(({ question, answersCount, correctAnswersCount, avgDurationRatio }) => [
          ...[title, question, answersCount, correctAnswersCount],
          percentOf(avgDurationRatio ?? undefined),
        ]),
      ),
    ]),

  getQuizHourOfDayAnswersCountUsingGET: answersByHour,
  exportQuizHourOfDayAnswersCountUsingGET: call =>
    exportFile(call, [
      ['Hour', 'Answers', 'Correct answers'],
      ...answersByHour(call).map((counts, hour) => [hour, counts.answersCount, counts.correctAnswersCount]),
    ]),
});
