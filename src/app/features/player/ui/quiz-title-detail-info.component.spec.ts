/*
 * Checks the line of details as a reader sees it, with kind, size and repetitions joined by
 * spaces.
 */
import { QuizPlayDetailsDTO } from '@app/api/model/quiz-play-details-dto';
import { QuizTitleDetailInfoComponent } from './quiz-title-detail-info.component';
import { playDetails } from '@testing/learning';
import { openPage } from '@testing/page';

const texts = {
  quiz_level_count: '{levelCount} levels',
  quiz_question_count: '{questionCount} questions',
  quiz_repetition_left: '{availableRepetitions} left',
};

// Covers repetition switched off, no levels with unlimited repetitions (-1), and a lesson, which
// shows neither its size nor the separator although it has 12 questions.
it.each<[Partial<QuizPlayDetailsDTO>, string]>([
  [{ quizType: 'TEST', totalCount: 3, isRepetitionAllowed: false }, 'quiz_type_test 3 levels - 12 questions'],
  [{ totalCount: 0, availableRepetitions: -1 }, 'quiz 12 questions | quiz_unlimited_repetitions'],
  [{ quizType: 'LESSON', availableRepetitions: 2 }, 'quiz_type_lesson 2 left'],
])('%o reads "%s"', async (details, line) => {
  const quiz = playDetails({ questionCount: 12, ...details });
  const page = await openPage(QuizTitleDetailInfoComponent, { texts, inputs: { quiz } });
  expect(page.texts('p > span').join(' ')).toBe(line);
});
