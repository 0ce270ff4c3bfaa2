import { ContentType } from './app-public-dto';
import { PlayStatus, PlaySuccess } from './lot-response-result-dto';
import { MediaDTO } from './media-dto';
import { Badge } from './quiz-play-details';

/** A content of a module or section as learners see it. */
export interface ModuleContentDTO {
  appId: number;
  title: string;
  /** HTML. */
  description?: string;
  logo?: MediaDTO;
  durationInSeconds?: number;
  contentType: ContentType;
  isLesson: boolean;
  isPlayable: boolean;
  playAgainstOpponent: boolean;
  forceBotOpponents: boolean;
  playStatus: PlayStatus;
  /** From 0 to 1. */
  progress: number;
  isLocked: boolean;
  badge?: Badge;
  playSuccess?: PlaySuccess;
  /** In percent. */
  ratingRounded?: number;
  isBonusContent: boolean;
  bonusContentEndDate?: string;
  bonusContentExpired: boolean;
}
