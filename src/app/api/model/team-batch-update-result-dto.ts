/*
 * Tells how one team fared in a batch update, identifying it by its name and not by an id.
 */
import { EnumValue, enumOf } from './enum-of';

export interface TeamBatchUpdateResultDTO {
  teamName: string;
  status: EnumValue<typeof TeamBatchUpdateResultDTO.StatusEnum>;
  errorCode?: EnumValue<typeof TeamBatchUpdateResultDTO.ErrorCodeEnum>;
}

/**
 * Both error codes refuse a parent that would close a loop in the hierarchy: the team itself or
 * one of its children.
 */
export const TeamBatchUpdateResultDTO = {
  StatusEnum: enumOf('SUCCESSFUL', 'FAILED'),
  ErrorCodeEnum: {
    CURRENT_TEAM_AS_PARENT_TEAM: 'CAN_NOT_SET_CURRENT_TEAM_AS_PARENT_TEAM',
    CHILD_TEAM_AS_PARENT_TEAM: 'CAN_NOT_SET_CHILD_TEAM_AS_PARENT_TEAM',
  },
} as const;
