import { EnumValue, enumOf } from './enum-of';

/** What a learner must do elsewhere before a content opens. */
export interface UnlockConditionDTO {
  /** Null for a new condition. */
  id: number | null;
  type: UnlockConditionType;
  /** The content to complete, to pass or to score in. */
  learningContentId: number;
  minPoints?: number | null;
  /** Only sent. */
  moduleId?: number;
  /** Only read: that content. */
  externalId?: string;
  title?: string;
  availableTotalPoints?: number;
}

export type UnlockConditionType = EnumValue<typeof UnlockConditionDTO.UnlockConditionTypeEnum>;

export const UnlockConditionDTO = {
  UnlockConditionTypeEnum: enumOf('COMPLETED_PROGRESS', 'COMPLETED_POINTS', 'TEST_PASSED'),
};
