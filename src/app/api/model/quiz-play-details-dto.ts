import { ContentType } from './app-public-dto';
import { LotDetailsDTO } from './lot-details-dto';
import { PlayStatus, PlaySuccess } from './lot-response-result-dto';
import { MediaDTO } from './media-dto';
import { QuizAttemptDTO } from './quiz-attempt-dto';
import { QuizType } from './quiz-play-details';
import { UnlockConditionType } from './unlock-condition-dto';
import { UnlockedLearningContent } from './unlocked-learning-content';

/** One content as a learner sees it. */
export interface QuizPlayDetailsDTO {
  quizId: number;
  title: string;
  /** HTML. */
  description: string;
  logo?: MediaDTO;
  contentType: ContentType;
  quizType: QuizType;
  app: {
    appId: number;
    title: string;
    contentType: ContentType;
    isTest: boolean;
    isLocked: boolean;
    playAgainstOpponent: boolean;
    availableTotalPoints: number;
    launchUrl?: string;
    /** The levels, in their order. */
    lotListIds: number[];
  };
  launchUrl?: string;
  learningContentUUID?: string;
  /** From the narrator's voice to its recording. */
  narrationAudio?: Record<string, string>;
  durationInSeconds?: number;
  /** How many levels it has. */
  totalCount: number;
  questionCount: number;
  includedMedia?: { mime: string; name: string; lengthMinutes?: number }[];

  playStatus: PlayStatus;
  playSuccess?: PlaySuccess;
  playCount: number;
  /** From 0 to 1. */
  progress: number;
  isPlayable: boolean;
  hasBeenPlayedAtLeastOnce: boolean;
  questionsLeftToAnswer?: number;
  isRepetitionAllowed: boolean;
  /** -1 for no limit. */
  availableRepetitions: number;
  alwaysShowExplanation: boolean;
  playAgainstOpponent: boolean;
  forceBotOpponents: boolean;
  minimumRequiredPoints?: number;
  bestAttempt?: QuizAttemptDTO;
  lastAttemptLevels?: LotDetailsDTO[];

  isBonusContent: boolean;
  bonusContentEndDate?: string;
  bonusContentExpired: boolean;

  /** The content that opens this one's lock. */
  unlockingLearningContent?: {
    id: number;
    title: string;
    logo?: MediaDTO;
    progress: number;
    isBonusContent: boolean;
    unlockCondition: { type: UnlockConditionType; minPoints?: number };
  };
  /** Only in the answer to a completed progress. */
  unlockedLearningContent?: UnlockedLearningContent[];
  roleplayChatbotPastSession?: RoleplayChatbotPastSession[];
}

export interface RoleplayChatbotPastSession {
  channelId: number;
  startTime: string;
  /** In seconds. */
  duration?: number;
  /** Markdown; absent when the session was broken off. */
  evaluationMessage?: string;
  hasNoUserInteraction?: boolean;
}
