import { ContentStatus } from './app-public-dto';
import { UnlockConditionDTO } from './unlock-condition-dto';

/** A content of a module or section as its managers see it. */
export interface LinkedContentDTO {
  id: number;
  title: string;
  externalId?: string;
  isBonusContent: boolean;
  status: ContentStatus;
  /** It has an unlock condition. */
  isUnlockableContent: boolean;
  /** False for a section's only content without one. */
  canBeLocked: boolean;
  unlockCondition?: UnlockConditionDTO;
}
