import { enumOf } from './enum-of';

export const RoleplayChatbotParameter = {
  InputTypeEnum: enumOf('FREE_TEXT', 'ENUMERATION'),
  ResponseModeEnum: enumOf('USER', 'SYSTEM'),
  ReplacementStageEnum: enumOf('PROMPT', 'COMPLETION'),
};
