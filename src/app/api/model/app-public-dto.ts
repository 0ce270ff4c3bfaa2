import { EnumValue, enumOf } from './enum-of';

export type ContentType = EnumValue<typeof AppPublicDTO.ContentTypeEnum>;
export type ContentStatus = EnumValue<typeof AppPublicDTO.StatusEnum>;

export const AppPublicDTO = {
  StatusEnum: enumOf('APPROVED', 'ARCHIVED', 'CANCELLED', 'DRAFT', 'DRAW', 'FINISHED', 'PLAY', 'SCHEDULED'),
  LeaderboardTypeEnum: enumOf('BOTTOM', 'TOP'),
  ContentTypeEnum: enumOf(
    'TRELVA',
    'XAPI',
    'SBL',
    'TASKBASE',
    'HTML',
    'LTI',
    'MANUAL_TASK',
    'ROLEPLAY_CHATBOT',
  ),
};
