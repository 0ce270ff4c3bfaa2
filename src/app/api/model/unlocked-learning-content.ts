import { MediaDTO } from './media-dto';
import { QuizType } from './quiz-play-details';

/** A content whose lock a play has opened, or not yet. */
export interface UnlockedLearningContent {
  id: number;
  title: string;
  logo?: MediaDTO;
  quizType: QuizType;
  isBonusContent: boolean;
  isLocked: boolean;
}
