/*
 * Keeps outcome and error code per content, so a batch change can succeed for some contents and
 * fail for others.
 */
import { EnumValue, enumOf } from './enum-of';

/** How one content fared in a change of many. */
export interface QuizBatchStatusUpdateResultDTO {
  id: number;
  title: string;
  externalId?: string;
  status: EnumValue<typeof QuizBatchStatusUpdateResultDTO.StatusEnum>;
  /**
   * The type doesn't tie this to the status 'FAILED', so a failure without a code must be handled
   * too.
   */
  errorCode?: EnumValue<typeof QuizBatchStatusUpdateResultDTO.ErrorCodeEnum>;
}

/**
 * The NOT_ALLOW codes name the refused change as from and to: NOT_ALLOW_PLAY_TO_DRAFT refuses
 * going from PLAY to DRAFT.
 */
export const QuizBatchStatusUpdateResultDTO = {
  StatusEnum: enumOf('SUCCESSFUL', 'FAILED'),
  ErrorCodeEnum: enumOf(
    'NOT_ALLOW_PLAY_TO_DRAFT',
    'NOT_ALLOW_CANCELLED_TO_DRAFT',
    'NOT_ALLOW_PLAY_TO_SCHEDULE',
    'NOT_ALLOW_CANCELLED_TO_SCHEDULE',
    'NOT_ALLOW_DRAFT_TO_CANCELLED',
    'NOT_ALLOW_SCHEDULE_TO_CANCELLED',
    'INVALID_LEARNING_CONTENT',
  ),
};
