/** How the questions of one quiz are answered, level by level. */
export interface QuizAnswersReport {
  id: number;
  title: string;
  description?: string;
  participants: unknown[];
  repeatingLevels: boolean;
  levelStats: { title: string; questionStats: QuestionStats[] }[];
}

export interface QuestionStats {
  question: string;
  /** The share of the allowed time that learners take, from 0 to 1. */
  avgDurationRatio?: number | null;
  options?: string[];
  correctAnswerIndexes?: number[];
  answersCount?: number;
  correctAnswersCount?: number;
  /** By the chosen options' indexes, joined by commas; "-1" when time ran out. */
  answerFrequencyMap?: Record<string, number>;
}
