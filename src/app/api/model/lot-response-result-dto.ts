/*
 * Reports how a played level ended, what it unlocked and where the attempts stand, for the player
 * and an opponent, by level and by quiz. The status types are derived from the constant at the
 * end.
 */
import { EnumValue, enumOf } from './enum-of';
import { QuizAttemptDTO } from './quiz-attempt-dto';
import { UnlockedLearningContent } from './unlocked-learning-content';

/** What came of answering a level. */
export interface LotResponseResultDTO {
  /** Another level can be played. */
  isPlayable: boolean;
  playStatus: PlayStatus;
  playSuccess?: PlaySuccess;
  /** Shown as the server words it. */
  message?: string;
  responseLot: { lotId: number; sequence: number };
  unlockedLearningContent?: UnlockedLearningContent[];
  playerCurrentAttemptLevel?: QuizAttemptDTO;
  opponentCurrentAttemptLevel?: QuizAttemptDTO;
  playerCurrentAttemptQuiz?: QuizAttemptDTO;
  opponentCurrentAttemptQuiz?: QuizAttemptDTO;
}

export type PlayStatus = EnumValue<typeof LotResponseResultDTO.PlayStatusEnum>;
/**
 * LearningContentPerformanceDetailsDTO keeps this text in isPassed. Compare it by value, since
 * 'FAILED' is as truthy as 'PASSED'.
 */
export type PlaySuccess = EnumValue<typeof LotResponseResultDTO.PlaySuccessEnum>;

export const LotResponseResultDTO = {
  PlayStatusEnum: enumOf('START', 'CONTINUE', 'REPEAT', 'DONE'),
  PlaySuccessEnum: enumOf('PASSED', 'FAILED', 'FINISHED'),
};
