/*
 * Splits the figures into data points that each pair one standing with its total; the permitted
 * standings are derived from the constant at the end.
 */
import { EnumValue, enumOf } from './enum-of';

/** How many learners stand where in the quizzes. */
export interface QuizPerformanceReportDTO {
  /**
   * The type promises neither an entry for every standing nor an order, so look entries up by
   * their type.
   */
  quizPerformanceDataPoints: QuizPerformanceDataPoint[];
}

export interface QuizPerformanceDataPoint {
  quizPerformanceType: QuizPerformanceType;
  total: number;
}

export type QuizPerformanceType = EnumValue<typeof QuizPerformanceReportDTO.QuizPerformanceTypeEnum>;

export const QuizPerformanceReportDTO = {
  QuizPerformanceTypeEnum: enumOf(
    'QUIZ_NOT_STARTED',
    'QUIZ_STARTED',
    'LESSON_QUIZ_COMPLETED',
    'TEST_FAILED',
    'TEST_PASSED',
  ),
};
